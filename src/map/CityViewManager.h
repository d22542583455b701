#pragma once

#include "CityVo.h"
#include "HashMap.h"
#include "runtime/core/App.h"

namespace rt::gpu {

class Atlas;
class Texture;

}

namespace game {

/** Knows all cities of the map, and holds the pictures that they are drawn with. */
class CityViewManager final : public Object {
public:
    static CityViewManager& instance() { return single<CityViewManager>(); }

    CityViewManager();
    ~CityViewManager() override;

    HashMap<Ref<CityVo>> cityVoHashMap; // by the city's id

    // What never changes about the cities is known.
    bool isParse = false;
    bool isComplete = false;
    Signal<> onComplete;
    /** Reads the configuration of the cities, once in a run. */
    void parseMapVo(const Value& cities);

    /** Makes the pictures from what `CCityDB` has loaded. */
    void initResource();
    /** Throws for an unknown name. */
    Ref<gpu::Texture> getResource(const std::string& name) const;
    /** Empty for an unknown name. */
    Ref<gpu::Texture> findResource(const std::string& name) const;
    /** All whose names begin with the prefix, in the order of their names. */
    std::vector<Ref<gpu::Texture>> getResourceAtlas(std::string_view prefix) const;
    void disposeResource();

private:
    Ref<gpu::Atlas> atlas;
};

}
