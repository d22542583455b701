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

/** A city's hit area on a small map of the forces: the pixels of `bmd` whose colour is the city's number. */
struct ForceClickArea {
    Ref<Picture> bmd;
    std::string cityid; // a city key
    std::string name;
    double x; // on the large map, like y, w and h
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

/** Paints the lands around the cities in the colours of their lords. The map doesn't show them today, only flags. */
class DrawForcesColor final : public Object {
public:
    static DrawForcesColor& getInstance() { return single<DrawForcesColor>(); }

    DrawForcesColor();

    /** Paints the lands at their positions on the large map. */
    void DrawAllGroupSingle(const Ref<Picture>& target, const std::vector<ForceGroup>& groups) const;
    /** Paints the lands scaled down to fit the picture. Returns nullopt without a picture or groups. */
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
