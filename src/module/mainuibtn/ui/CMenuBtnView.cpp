#include "CMenuBtnView.h"

#include "app/ConstInfo.h"
#include "runtime/display/GlowFilter.h"
#include "runtime/display/Picture.h"
#include "services/Drawing.h"

namespace game {

namespace {

constexpr int nameTop = 60;
constexpr int nameShift = -4;

}

CMenuBtnView::CMenuBtnView(const MenuBtnData& data)
    : btnData(data)
{
    mouseChildren = false;
    bitmap->picture = paint();
    add(bitmap);
}

void CMenuBtnView::setSelected(bool selects)
{
    if (selects == std::exchange(isSelected, selects))
        return;
    if (btnData.type == MenuBtnData::MenuBtn_Old)
        bitmap->picture = paint();
}

Ref<Picture> CMenuBtnView::paint() const
{
    const auto icon = btnData.icon.empty() ? nullptr : BaseFun::GetObjByClassName(btnData.icon);
    if (icon && btnData.type == MenuBtnData::MenuBtn_Big)
        return BaseFun::pictureOf(icon, 100, 100);
    const int smallSide = ConstInfo::getInstance().HighQuality() ? 50 : 70;
    if (icon && btnData.type == MenuBtnData::MenuBtn_Small)
        return BaseFun::pictureOf(icon, smallSide, smallSide);
    if (!icon || btnData.type != MenuBtnData::MenuBtn_Old)
        return make<Picture>(100, 100, false, 0xFF000000);
    const auto canvas = BaseFun::pictureOf(icon);
    paintName(canvas);
    return canvas;
}

void CMenuBtnView::paintName(const Ref<Picture>& canvas) const
{
    static const Filters rim { make<GlowFilter>(0x000000, 5, 1) };
    const auto name = BaseFun::createStrCacheBmd(
        btnData.name, { ConstInfo::font_lishu.fontName, 30, isSelected ? 0xFFFF00u : 0xFFFFFFu }, rim);
    BaseFun::DrawToCanvas(canvas, name, half(canvas->width - name->width) + nameShift, nameTop);
}

}
