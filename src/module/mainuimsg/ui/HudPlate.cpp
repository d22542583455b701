/*
 * Paints white text centred over a piece of art into a new picture, with size, font and glow taken
 * from a `Style`.
 */
#include "HudPlate.h"

#include "app/ConstInfo.h"
#include "runtime/display/GlowFilter.h"
#include "services/Drawing.h"

namespace game::HudPlate {

const Style name { "CMainUi_name_bk", 0, 0, ConstInfo::font_lishu.fontName, 24, true, false };
const Style time { "C_CountDownBack", 70, 25, ConstInfo::font_changchengzhonglishu.fontName, 22, false, false };
const Style number { "CMainUi_bk_msgnum", 0, 0, ConstInfo::font_fangzhencuyuan.fontName, 24, true, true };

Ref<Picture> paint(const Style& style, const std::string& text)
{
    const auto art = BaseFun::GetObjByClassName(style.art);
    const double artWidth = style.width > 0 ? style.width : art->width();
    const double artHeight = style.height > 0 ? style.height : art->height();
    Filters filters;
    if (style.glows)
        filters.push_back(make<GlowFilter>(0, 5, 1));
    const auto words = BaseFun::createStrCacheBmd(text, { style.font, style.fontSize, 0xFFFFFF }, filters);

    // A plate that isn't fixed grows to hold its text, while the art keeps its size and is
    // centred. For art of 70 by 25 and words of 90 by 20 the plate is 90 by 25, with the art at x
    // 10.
    const auto plate = style.isFixed
        ? make<Picture>(artWidth, artHeight)
        : make<Picture>(std::max<double>(artWidth, words->width), std::max<double>(artHeight, words->height));
    BaseFun::drawInto(plate, art,
        { double(half(plate->width - artWidth)), double(half(plate->height - artHeight)), artWidth, artHeight });
    BaseFun::DrawToCanvas(plate, words, half(plate->width - words->width), half(plate->height - words->height));
    return plate;
}

}
