/*
 * Paints the lands of cities in given colours, using art whose named children are the shapes of
 * the lands. The constructor takes three copies of it apart into areas, arrange colours the stored
 * parts and stacks them in a sprite, and the two drawing methods put that sprite into a picture.
 * The small map is also scaled to fit, and gets a numbered hit area for each city that has a land.
 */
#include "DrawForcesColor.h"

#include "runtime/display/GlowFilter.h"
#include "services/CalculateColor.h"
#include "services/Drawing.h"

namespace game {

namespace {

/** Replaces every colour by `color`, and multiplies the opacity by `alpha`. */
ColorTransform inColor(std::uint32_t color, double alpha = 1)
{
    // The colour channels are multiplied by 0 and then get the wanted value added: 0x336699 gives
    // 51, 102 and 153 for any source pixel.
    return { 0, 0, 0, alpha, double(CalculateColor::getRedColor(color)), double(CalculateColor::getGreenColor(color)),
        double(CalculateColor::getBlueColor(color)), 0 };
}

Ref<Filter> rimGlow(std::uint32_t color)
{
    const auto glow = make<GlowFilter>(color, 30, 1.32);
    // An inner glow with knockout hides the shape itself, so only a coloured rim along its inside
    // remains.
    glow->inner = glow->knockout = true;
    return glow;
}

Ref<DisplayObject> stopped(const Ref<DisplayObject>& part)
{
    if (auto* clip = dynamic_cast<Clip*>(part.get()))
        clip->stop();
    return part;
}

}

DrawForcesColor::DrawForcesColor()
{
    // Three copies are needed because a display object has one parent at a time, while a land and
    // its rim appear together under different sprites.
    const auto makeLands = [] { return app().classes.get<Sprite>("CMap_mask"); };
    const auto lands = makeLands(), rims = makeLands(), clickShapes = makeLands();
    if (!lands)
        return;
    for (const auto& land : lands->children())
        if (const auto name = land->name; !name.empty())
            areas[name] = { name, stopped(land), stopped(rims->child(name)), stopped(clickShapes->child(name)), land->x,
                land->y, land->width(), land->height() };
    // Emptied only after the loop, which still walks the children. The parts live on through the
    // references in areas.
    for (const auto& emptied : { lands, rims, clickShapes })
        emptied->removeAll();
}

const DrawForcesColor::Area* DrawForcesColor::find(const std::string& cityConfID) const
{
    const auto area = areas.find("D" + cityConfID);
    return area == areas.end() ? nullptr : &area->second;
}

// Works on the stored parts themselves, so the result must be drawn before the next call recolours
// them. Lands share the lowest sprite, below all rims; each group needs its own rim sprite, since
// the glow has a single colour. Cities without an area are left out.
Ref<Sprite> DrawForcesColor::arrange(const std::vector<ForceGroup>& groups) const
{
    const auto all = make<Sprite>(), lands = make<Sprite>();
    all->add(lands);
    for (const auto& [cities, color] : groups) {
        const auto rims = make<Sprite>();
        rims->filters = { rimGlow(color) };
        all->add(rims);
        for (const auto& city : cities) {
            const auto* area = find(city);
            if (!area)
                continue;
            area->land->colorTransform = inColor(color, 0.2);
            lands->add(area->land);
            rims->add(area->rim);
        }
    }
    return all;
}

void DrawForcesColor::DrawAllGroupSingle(const Ref<Picture>& target, const std::vector<ForceGroup>& groups) const
{
    if (target)
        target->draw(*arrange(groups));
}

std::optional<SmallForcesMap> DrawForcesColor::DrawAllGroupSingle_smap(
    const Ref<Picture>& target, const std::vector<ForceGroup>& groups) const
{
    if (!target || areas.empty() || groups.empty())
        return {};
    constexpr double margin = 15;
    SmallForcesMap map {};
    std::vector<const Area*> shown;
    int number = 0;
    for (const auto& group : groups)
        for (const auto& city : group.cityConfIDs) {
            // Counts cities without an area too: if the second of three has none, the keys are 1
            // and 3.
            ++number;
            if (const auto* area = find(city)) {
                shown.push_back(area);
                map.mapclickbmdArr[std::to_string(number)] = makeClickArea(*area, city, number);
            }
        }
    if (shown.empty())
        return map;
    const auto largest = [&](double Area::*side) { return std::ranges::max(shown, {}, side)->*side; };
    const auto smallest = [&](double Area::*side) { return std::ranges::min(shown, {}, side)->*side; };
    map.x = smallest(&Area::tx);
    map.y = smallest(&Area::ty);
    // The widest land is added to the distance between the outermost left edges, so the right edge
    // always fits. Lands at x 100 with width 50 and at x 300 with width 20 give 300 - 100 + 50 =
    // 250. Heights work alike.
    map.w = largest(&Area::tx) - map.x + largest(&Area::tw);
    map.h = largest(&Area::ty) - map.y + largest(&Area::th);
    // Never enlarges. A 200 by 150 picture for an area of 400 by 200 gives min(1, 0.5, 0.75) =
    // 0.5.
    map.scale = std::min({ 1., target->width / map.w, target->height / map.h });
    target->draw(*arrange(groups),
        Matrix { .tx = margin - map.x, .ty = margin - map.y }.then({ map.scale, 0, 0, map.scale, 0, 0 }),
        { .clip = Rectangle { 0, 0, map.w + margin, map.h + margin } });
    return map;
}

ForceClickArea DrawForcesColor::makeClickArea(const Area& area, const std::string& cityConfID, int number)
{
    const auto picture = make<Picture>(area.tw, area.th);
    // The number itself serves as the colour, so 258 becomes red 0, green 1, blue 2, and a pixel's
    // colour leads back to the key in mapclickbmdArr.
    picture->draw(*area.clickShape, {}, { inColor(std::uint32_t(number)) });
    return { picture, "city" + cityConfID, area.name, area.tx, area.ty, area.tw, area.th };
}

}
