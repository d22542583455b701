#pragma once

#include "MapVo.h"
#include "runtime/core/App.h"

namespace rt::gpu {

class Atlas;
class Texture;

}

namespace game {

/**
 * Holds the layout and the atlas of the map's ground. A layout ("description") is a record with the `width` and
 * `height` of the scene; each of its other fields is a picture: `name`, `x`, `y`, `scaleX`, `scaleY` and `index`.
 */
class MapResConfigManager final : public Object {
public:
    static MapResConfigManager& instance() { return single<MapResConfigManager>(); }

    MapResConfigManager();
    ~MapResConfigManager() override;

    // The result of the last `parse`.
    double curWidth = 0; // scene units
    double curHeight = 0;
    std::vector<Ref<MapVo>> mapResArr;

    void parse(const Value& description);

    /** The picture names of all descriptions given to `parseAllMap`, without duplicates. */
    std::vector<std::string> mapAllResArr;
    void parseAllClear() { mapAllResArr.clear(); }
    void parseAllMap(const Value& description);

    /**
     * Builds the atlas, unless there is one already: it is kept while the map is closed, because reading it takes
     * longer than a frame. See gpu/Atlas.h for the format of `description`.
     */
    void setupAtlas(std::string_view texture, std::string_view description);
    /** Null for an unknown name. */
    Ref<gpu::Texture> getTextuerWithName(const std::string& name) const;

private:
    Ref<gpu::Atlas> atlas;
};

}
