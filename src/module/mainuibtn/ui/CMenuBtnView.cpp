/*
 * Builds a menu button as one bitmap, painted in the constructor from the art class and the size
 * type in its data.
 */
#include "CMenuBtnView.h"

#include "app/ConstInfo.h"
#include "runtime/display/Picture.h"
#include "services/Drawing.h"

namespace game {

CMenuBtnView::CMenuBtnView(const MenuBtnData& data)
    : btnData(data)
{
    mouseChildren = false;
    add(make<Bitmap>(paint()));
}

Ref<Picture> CMenuBtnView::paint() const
{
    const auto icon = btnData.icon.empty() ? nullptr : BaseFun::GetObjByClassName(btnData.icon);
    if (icon && btnData.type == MenuBtnData::MenuBtn_Big)
        return BaseFun::pictureOf(icon, 100, 100);
    const int smallSide = ConstInfo::getInstance().HighQuality() ? 50 : 70;
    if (icon && btnData.type == MenuBtnData::MenuBtn_Small)
        return BaseFun::pictureOf(icon, smallSide, smallSide);
    // Reached for an empty icon, a class that gives no object, or a type that is neither big nor
    // small.
    return make<Picture>(100, 100, false, 0xFF000000);
}

}
