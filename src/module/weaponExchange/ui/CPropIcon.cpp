/*
 * Builds a prop's tile in layers: a background, the prop's picture, and the count and name, which
 * are rendered as pictures themselves. The prop's picture comes later from the loader, and the id
 * requested last decides whether it may still be shown.
 */
#include "CPropIcon.h"

#include "module/weaponExchange/constInfo/CWeaponExcConstinfo.h"
#include "toolkit/placed.h"

namespace game {

CPropIcon::CPropIcon(const Ref<PorpIconParent>& loader)
    : porpIconParent(loader)
{
    // Taps go to the object that contains the icon.
    mouseEnabled = mouseChildren = false;
    add(ornament("CPublic_bk_prop", { 0, 0, backSize, backSize }));
    add(placed(propIcon, { 1, 1 }));
    add(numBm);
    add(placed(nameBm, { 0, backSize + 1 }));
}

void CPropIcon::setPropNum(const std::string& text)
{
    numBm->picture = BaseFun::createStrCacheBmd(
        text, CWeaponExcConstinfo::PropTextformat(), CWeaponExcConstinfo::PropNameFilters());
    // This must follow the new picture, as the position depends on its size: a count of 20 by 18
    // goes to 44, 46, which puts its lower right corner at 64, 64.
    placed(numBm, { backSize - numBm->width(), backSize - numBm->height() });
}

/** A long name wraps into about two lines. The bonuses in brackets get the second one, if both parts fit. */
void CPropIcon::setPropName(const std::string& text)
{
    // Stores the new name and compares the old one, so an unchanged name isn't rendered again.
    if (std::exchange(propName, text) == text)
        return;
    auto format = CWeaponExcConstinfo::PropTextformat();
    const auto widthOf = [&](const std::string& part) { return BaseFun::createStrCacheBmd(part, format)->width; };
    // A text 200 wide wraps at 120, and one 120 wide at the minimum of 100.
    const int wrapWidth = std::max(100, widthOf(text) / 2 + 20);
    auto lines = text;
    // With a limit of 120, parts of 110 and 90 get a break between them. If one part were 130, the
    // text would be left to wrap by itself.
    if (const auto bonuses = text.find('(');
        bonuses != text.npos && std::max(widthOf(text.substr(0, bonuses)), widthOf(text.substr(bonuses))) <= wrapWidth)
        lines.insert(bonuses, "<br>");
    format.align = TextAlign::center;
    nameBm->picture = BaseFun::createStrCacheBmd(lines, format, CWeaponExcConstinfo::PropNameFilters(), wrapWidth);
    // A name wider than the tile gets a negative x and sticks out equally on both sides: 120 wide
    // gives -28.
    nameBm->x = half(backSize - nameBm->width());
}

void CPropIcon::propUrl(const std::string& id, int toolPic)
{
    // The id is stored before loading starts, so that a picture delivered at once is accepted.
    // Clearing the picture keeps a reused icon from showing the previous prop meanwhile.
    propId = id;
    propIcon->picture = nullptr;
    porpIconParent->LoadIcon(id, toolPic, handler(this, &CPropIcon::LoadIconOK));
}

void CPropIcon::LoadIconOK(const Ref<Picture>& picture, const std::string& id)
{
    // A picture for an id that has since been replaced is dropped.
    if (id == propId)
        DisplayUtils::show(*propIcon, picture, { backSize - 3, backSize - 3 });
}

}
