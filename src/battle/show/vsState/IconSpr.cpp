/*
 * Stacks the parts of a member's icon once, in the constructor, and afterwards only changes their
 * pictures, filters and visibility. `Refresh` passes the member's data to one setter for each
 * aspect. The slash and the element's mark are animated through `Tweens`, both by the goals of
 * `opaqueAt`.
 */
#include "IconSpr.h"

#include "battle/show/Tweens.h"
#include "battle/show/placing.h"
#include "runtime/display/ColorMatrixFilter.h"
#include "runtime/display/GlowFilter.h"
#include "services/CreateInstance.h"
#include "services/Drawing.h"
#include "toolkit/DisplayUtils.h"

namespace game {

using CreateInstance::getObjectByName;

namespace {

constexpr double markShare = 0.4; // of the icon's size
constexpr double raisedSlash = 1.5;
// Each colour becomes the same weighted sum of red, green and blue. The weights add up to 1, so
// white stays white; the last row keeps the opacity.
constexpr ColorMatrix grey { 0.3, 0.59, 0.11, 0, 0, 0.3, 0.59, 0.11, 0, 0, 0.3, 0.59, 0.11, 0, 0, 0, 0, 0, 1, 0 };

std::vector<Tweens::Goal> opaqueAt(double scale)
{
    return { { &DisplayObject::scaleX, scale }, { &DisplayObject::scaleY, scale }, { &DisplayObject::alpha, 1 } };
}

}

IconSpr::IconSpr(double size)
    : size(size)
{
    // The children take no touches themselves; the clear cover makes the whole square respond.
    mouseChildren = false;
    add(clearCover({ size, size }));
    frame = put(*this, getObjectByName("CWin"));
    DisplayUtils::cover(*frame, { 0, 0, size, size });
    put(*this, head, { 1, 1 });

    const double markSize = markShare * size;
    attributeMark->add(attributeBm);
    // Puts the centre of the mark in the lower left corner: for a size of 50 the mark is 20 wide
    // and its centre is at 10, 40.
    put(*this, attributeMark, { markSize / 2, size - int(markSize) + markSize / 2 });

    const auto stroke = getObjectByName("CXiegang");
    const Point middle { stroke->width() / 2, stroke->height() / 2 };
    put(*slash, stroke, { -middle.x, -middle.y });
    put(*this, slash, { middle.x - 2, middle.y + 2 });
    scaleTo(*slash, raisedSlash);
    slash->alpha = 0;

    protection = put(*this, getObjectByName("Ckmb_hsf"), { 0, -2 });
    scaleTo(*protection, markShare);
    lastingProtection = put(*this, getObjectByName("Ckmb_hsf_forver"));
    // Takes its place from the other amulet, which therefore has to be positioned and scaled
    // first.
    DisplayUtils::cover(*lastingProtection, protection->outerBounds());
    isUseHsf(0);
}

void IconSpr::Refresh(const VsMember& member, VsPictures& pictures)
{
    isUseHsf(member.protection);
    // The comparison is exact, so a large icon has to be created with `largeSize` itself.
    if (size != largeSize)
        setState(member);
    if (member.headPic != wjHeadPic)
        setIcon(pictures.takeIconFromMe(member.headPic), member.headPic);
    setAttributeBmd(pictures.attributeBmd(member));
}

void IconSpr::isUseHsf(int mark)
{
    // Any mark other than 1 or 2 hides both amulets.
    protection->visible = mark == 1;
    lastingProtection->visible = mark == 2;
}

void IconSpr::setState(const VsMember& member)
{
    const bool isOut = member.type == DuelMember::out;
    frame->filters = member.type == DuelMember::fighting ? Filters { make<GlowFilter>(0xFF6600, 5, 10) } : Filters();
    head->filters = attributeBm->filters = isOut ? Filters { make<ColorMatrixFilter>(grey) } : Filters();
    slash->visible = isOut;
    if (!isOut)
        return;
    // The slash drops in from 1.5 times its size. With `isDeath` set it isn't reset, so a slash
    // that has already landed stays as it is.
    if (!member.isDeath) {
        scaleTo(*slash, raisedSlash);
        slash->alpha = 0;
    }
    Tweens::getInstance().to(slash, 0.4, opaqueAt(1));
}

/** Without a picture the icon is cleared, since the previous head may be another member's. */
void IconSpr::setIcon(const Ref<Picture>& picture, const std::string& headPic)
{
    // The name is kept only together with a picture, so that `Refresh` asks again while it is
    // missing.
    wjHeadPic = picture ? headPic : "";
    head->picture = picture ? BaseFun::pictureOf(make<Bitmap>(picture), size - 4, size - 4) : nullptr;
}

void IconSpr::setAttributeBmd(const Ref<Picture>& picture)
{
    const double markSize = markShare * size;
    attributeBm->picture = picture;
    if (picture)
        DisplayUtils::cover(*attributeBm, { -markSize / 2, -markSize / 2, markSize, markSize });
}

void IconSpr::scaleAttributeBmd()
{
    if (attributeBm->picture)
        Tweens::getInstance().to(attributeMark, 0.7, opaqueAt(2), handler(this, &IconSpr::shrinkAttributeBmd));
}

void IconSpr::shrinkAttributeBmd() { Tweens::getInstance().to(attributeMark, 0.2, opaqueAt(1)); }

}
