#pragma once

#include "CityVo.h"
#include "HashMap.h"
#include "runtime/core/App.h"

namespace rt::gpu {

class Atlas;
class Texture;

}

namespace game {

/** Holds the data of all cities of the map, and the atlas that they are drawn from. */
class CityViewManager final : public Object {
public:
    static CityViewManager& instance() { return single<CityViewManager>(); }

    CityViewManager();
    ~CityViewManager() override;

    HashMap<Ref<CityVo>> cityVoHashMap; // by the city's id

    // Both are set once `parseMapVo` has run.
    bool isParse = false;
    bool isComplete = false;
    Signal<> onComplete;
    /** Reads the cities' fixed data. Only the first call has an effect. */
    void parseMapVo(const Value& cities);

    /** Builds the atlas from the files that `CCityDB` has loaded. */
    void initResource();
    /** Throws for an unknown name. */
    Ref<gpu::Texture> getResource(const std::string& name) const;
    /** Returns null for an unknown name. */
    Ref<gpu::Texture> findResource(const std::string& name) const;
    /** All textures whose names begin with the prefix, sorted by name. */
    std::vector<Ref<gpu::Texture>> getResourceAtlas(std::string_view prefix) const;
    void disposeResource();

private:
    Ref<gpu::Atlas> atlas;
};

}
