#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/display/Clip.h"
#include "runtime/display/Picture.h"
#include "services/BaseCfg.h"

namespace game {

/** Cities that are painted in one colour. */
struct ForceGroup {
    std::vector<std::string> cityConfIDs;
    std::uint32_t color;
};

/** Where a tap on a small map of the forces belongs to a city: where the picture has the colour of its number. */
struct ForceClickArea {
    Ref<Picture> bmd;
    std::string cityid; // a city key
    std::string name;
    double x; // on the large map, as all that follows
    double y;
    double w;
    double h;
};

/** What a small map of the forces shows. */
struct SmallForcesMap {
    double x;
    double y;
    double w;
    double h;
    double scale;
    std::map<std::string, ForceClickArea> mapclickbmdArr; // by number
};

/** Paints the lands around the cities in the colours of their lords. */
class DrawForcesColor final : public Object {
public:
    static DrawForcesColor& getInstance() { return single<DrawForcesColor>(); }

    DrawForcesColor();

    /** Paints each land in its own place. */
    void DrawAllGroupSingle(const Ref<Picture>& target, const std::vector<ForceGroup>& groups) const;
    /** Paints the lands as large as the picture allows, but no larger than they are. Nothing without a picture. */
    std::optional<SmallForcesMap> DrawAllGroupSingle_smap(
        const Ref<Picture>& target, const std::vector<ForceGroup>& groups) const;

private:
    /** The land of a city. */
    struct Area {
        std::string name;
        Ref<DisplayObject> land;
        Ref<DisplayObject> rim;
        Ref<DisplayObject> clickShape;
        double tx;
        double ty;
        double tw;
        double th;
    };

    const Area* find(const std::string& cityConfID) const;
    Ref<Sprite> arrange(const std::vector<ForceGroup>& groups) const;
    static ForceClickArea makeClickArea(const Area& area, const std::string& cityConfID, int number);

    OnlyOne<DrawForcesColor> onlyOne { BaseCfg::SINGLETON_MSG };
    std::map<std::string, Area> areas; // by name
};

}
