/*
 * Finds the default picture for an entry in a fixed table and makes its unit at first use.
 * getDefaultRes picks the row, and textureOf copies the whole picture or cuts out the row's area.
 * Units are kept by row number, so later requests for a row share one unit until Release.
 */
#include "defResBase.h"

#include "battle/player/BattlePools.h"

namespace game {

namespace {

struct DefaultFrame {
    const char* resName;
    const char* art;
    Point basePoint;
    int rectIndex = 0; // 0: the whole picture, for any index
    Rectangle area = {};
    bool isMask = false; // the frame is white, with the picture's green as its alpha
};

// Blood frames 2 and 3 show the same area, but as separate rows they get separate units.
constexpr DefaultFrame table[] {
    { defResBase::shadowName, "wup_defShadow_res", { 25, 12 } },
    { defResBase::bloodName, "wup_defBlood_res", { 38, 38 }, 1, { 0, 0, 76, 76 } },
    { defResBase::bloodName, "wup_defBlood_res", { 38, 38 }, 2, { 76, 0, 76, 76 } },
    { defResBase::bloodName, "wup_defBlood_res", { 38, 38 }, 3, { 76, 0, 76, 76 } },
    { defResBase::smokeName, "wup_defSmoke_res", { 8, 8 }, 1, { 0, 0, 16, 16 }, true },
    { defResBase::defenseName, "wup_defDefense_res", { 35, 72 } },
    { defResBase::dodgeName, "wup_defDodge_res", { 35, 72 } },
};

Ref<gpu::Texture> textureOf(const DefaultFrame& frame)
{
    const auto whole = BattlePools::getClassBmd(frame.art);
    if (!whole || frame.rectIndex == 0)
        return whole ? make<gpu::Texture>(*whole) : nullptr;
    // A mask starts as opaque white, and then its alpha is replaced: a pixel with green 128
    // becomes white with alpha 128. Other parts start transparent.
    Picture part(frame.area.width, frame.area.height, true, frame.isMask ? 0xFFFFFFFF : 0);
    if (frame.isMask)
        part.copyChannel(*whole, frame.area, {}, Picture::Channel::green, Picture::Channel::alpha);
    else
        part.copyPixels(*whole, frame.area, {});
    return make<gpu::Texture>(part);
}

}

Ref<SmallUnit> defResBase::getDefaultRes(const Value& entry)
{
    // A row with index 0 matches whatever index the entry has. Blood with index 4 matches no row
    // and gives null.
    const auto* row = std::ranges::find_if(table, [&](const DefaultFrame& frame) {
        return entry["resName"] == frame.resName && (frame.rectIndex == 0 || entry["rectIndex"] == frame.rectIndex);
    });
    if (row == std::end(table))
        return {};
    auto& unit = frames[static_cast<std::size_t>(row - table)];
    // The unit is kept even if its picture was not found; its texture is then null.
    if (!unit) {
        unit = make<SmallUnit>();
        unit->texture = textureOf(*row);
        unit->basePoint = row->basePoint;
    }
    return unit;
}

}
