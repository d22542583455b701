#pragma once

#include "MapVo.h"
#include "runtime/core/App.h"

namespace rt::gpu {

class Atlas;
class Texture;

}

namespace game {

/**
 * Knows the ground of the map that is shown, and holds its pictures. A description is a record with the `width` and
 * `height` of the scene; each of its other fields is a picture: `name`, `x`, `y`, `scaleX`, `scaleY` and `index`.
 */
class MapResConfigManager final : public Object {
public:
    static MapResConfigManager& instance() { return single<MapResConfigManager>(); }

    MapResConfigManager();
    ~MapResConfigManager() override;

    // What was read last.
    double curWidth = 0; // units of the scene
    double curHeight = 0;
    std::vector<Ref<MapVo>> mapResArr;

    void parse(const Value& description);

    /** The names of the pictures of several descriptions, each once. */
    std::vector<std::string> mapAllResArr;
    void parseAllClear() { mapAllResArr.clear(); }
    void parseAllMap(const Value& description);

    /** Makes the pictures, unless there are some already. gpu/Atlas.h tells of the description. */
    void setupAtlas(std::string_view texture, std::string_view description);
    /** Empty when there is none of this name. */
    Ref<gpu::Texture> getTextuerWithName(const std::string& name) const;
    void disposeTextureAtlas();

private:
    Ref<gpu::Atlas> atlas;
};

}
