/*
 * Builds one reward card and changes its look on request. The constructor stacks the face, the
 * name, the removal mark and the take button, and a tap on a part goes to the owner's callback,
 * which decides what it means. The card keeps its state in its display objects: the stroke's
 * visibility tells whether it is removed, and the rotation of backBmSp how far it is turned.
 */
#include "CGiftGrid.h"

#include "app/LanguageInfo.h"
#include "runtime/data/Unicode.h"
#include "runtime/text/Markup.h"
#include "services/Drawing.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"
#include "toolkit/Tints.h"
#include "toolkit/button.h"

namespace game {

namespace {

constexpr double cardPictureSize = 80;
constexpr double markReach = 8; // pixels around the removal mark that still take its taps

}

CGiftGrid::CGiftGrid(const Handler<Part, Point>& callback)
    : callback(callback)
    , hongGouBm(BaseFun::GetObjByClassName("CXiegang"))
    , nameBm(make<ValueBand>(Rectangle { 0, size + 4, size, 0 }, mainFormat(20)))
    , lingquBut(make<button>())
{
    // The card itself takes no taps; its parts do, each reporting which one it is.
    mouseEnabled = false;
    const auto face = make<Sprite>();
    face->mouseChildren = false;
    face->add(BaseFun::GetObjByClassName("CPublic_bk_prop"));
    backBmSp->x = backBmSp->y = size / 2;
    backBmSp->add(backBm);
    face->add(backBmSp);
    DisplayUtils::cover(*hongGouBm, { 0, 0, size, size });
    hongGouBm->visible = false;
    face->add(hongGouBm);
    add(face);
    add(nameBm);

    const auto mark = BaseFun::GetObjByClassName("kmB_giftDelete_res");
    mark->x = mark->y = markReach;
    // An empty picture under the mark widens the area for taps: a mark 20 wide gets 20 + 2 * 8 =
    // 36. The whole is then centred on the card's top right corner.
    deleteSp->add(make<Bitmap>(make<Picture>(mark->width() + 2 * markReach, mark->height() + 2 * markReach)));
    deleteSp->add(mark);
    deleteSp->x = size - half(deleteSp->width());
    deleteSp->y = -half(deleteSp->height());
    deleteSp->mouseChildren = deleteSp->visible = false;
    add(deleteSp);

    lingquBut->setLabel(LanguageInfo::getInstance().kmInfo["kmB_giftBoxWin_getDift"].toText());
    DisplayUtils::cover(*lingquBut, { 0, size + 4, 85, 40 });
    lingquBut->visible = false;
    add(lingquBut);

    const auto listen = [&](DisplayObject& object, const char* touchName, Part part) {
        object.name = touchName;
        object.onTap.add(handler(this, &CGiftGrid::onPartTap, part));
    };
    listen(*face, "grid", Part::grid);
    listen(*deleteSp, "deleteSp", Part::deleteSp);
    listen(*lingquBut, "lingqu", Part::lingqu);
}

CGiftGrid::~CGiftGrid() = default;

void CGiftGrid::showProp(const Value& row, int count)
{
    // A prop without a row leaves the card without picture and name.
    if (!row)
        return;
    loads->load(propPath(row["toolPic"].toInt()), handler(this, &CGiftGrid::setPicture));
    nameBm->setText(escaped(shortName(row["name"].toText(), count)));
}

std::string CGiftGrid::shortName(const std::string& name, int count)
{
    constexpr std::size_t longest = 6;
    auto letters = toLetters(name);
    // Counts letters, not bytes, so no character is split. A longer name ends at its first wide
    // bracket, else at a plain one, and at six letters at the latest: "Gold(large)" with count 3
    // gives "GoldX3", "Longsword" with count 1 gives "Longsw".
    if (letters.size() > longest) {
        const auto wide = letters.find(U'（');
        letters = letters.substr(0, std::min(wide != letters.npos ? wide : letters.find(U'('), longest));
    }
    return toText(letters) + (count > 1 ? "X" + std::to_string(count) : "");
}

void CGiftGrid::setState(bool isRemoved)
{
    hongGouBm->visible = isRemoved;
    backBm->filters = isRemoved ? tint::grey() : Filters();
}

void CGiftGrid::setLingquState(bool isShown) { lingquBut->visible = isShown; }

void CGiftGrid::setGiftRotation(double degrees)
{
    // Tests the angle of the previous call. In steps of 30, the call for 90 still keeps the front,
    // and the call for 120 changes it to the back, once.
    if (giftRotation() >= 90 && !std::exchange(showsBack, true)) {
        // Otherwise a front picture that is still loading would replace the back when it arrives.
        loads->drop();
        setPicture(BaseFun::pictureOf(BaseFun::GetObjByClassName("kmB_giftFan_res")));
    }
    backBmSp->rotationY = degrees;
}

void CGiftGrid::setPicture(const Ref<Picture>& picture)
{
    backBm->picture = picture;
    // Spans -40 to 40 about the origin of backBmSp, so the picture turns about its own middle.
    DisplayUtils::cover(*backBm, { -cardPictureSize / 2, -cardPictureSize / 2, cardPictureSize, cardPictureSize });
}

}
