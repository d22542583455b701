/*
 * Paints the fixed table of posts once in the constructor; later refreshes only change the seat
 * texts and show, hide or move the buttons. A tap on a button passes its post's action name
 * through `act` to the owner's `onAction`. The refresh walks `lines` and the list of posts side by
 * side, so both must keep the same order and length.
 */
#include "CityPosts.h"

#include "app/LanguageInfo.h"
#include "module/shell/lookUps.h"
#include "toolkit/MainFont.h"
#include "toolkit/placed.h"

namespace game {

namespace {

constexpr Point appointBmdSize { 377, 120 };
constexpr double seatLeft[] { 87, 232 }, seatWidth = 105;
// A button starts where its seat's text ends: 232 + 105 = 337 for the second seat, and 87 + 105 =
// 192, less 2, for the first.
constexpr double seatButtonLeft[] { 190, 337 };

}

CityPosts::CityPosts(const OnAction& onAction)
    : onAction(onAction)
    , table(make<TapCanvas>(appointBmdSize))
    , notice(make<TapCanvas>(appointBmdSize))
    , noticeText(make<ValueBand>(Rectangle { 5, 0, 370, 116 }, mainFormat(24)))
{
    notice->paintArt("CPublic_bk_black", { 5, 0, 370, 116 });
    notice->add(noticeText);
    add(notice);
    add(table);

    double top = 0;
    for (const auto& post : cityDetailConstInfo::posts) {
        table->paintArt("C_CountDownBack", { 67, top, 310, 36 });
        const auto plate = table->paintArt("C_TextFieldBack4", { 5, top, 78, 36 });
        table->paintArt("CPublic_line_apart", { 228, top, 2, 36 });
        table->paintText(LanguageInfo::text(post.caption), mainFormat(24, cityDetailConstInfo::captionColor), plate);
        // The reference stays valid only until the next `emplace_back`, so it must not be kept
        // beyond this turn of the loop.
        auto& line = lines.emplace_back();
        for (const int seat : { 0, 1 }) {
            line.seats[seat] = make<ValueBand>(Rectangle { seatLeft[seat], top, seatWidth, 36 }, mainFormat(24));
            table->add(line.seats[seat]);
        }
        line.set = addButton("CPublic_btn_setting", post.setAction, top);
        line.remove = addButton("CPublic_btn_remove", post.removeAction, top);
        top += 40;
    }
}

Ref<DisplayObject> CityPosts::addButton(const char* art, const char* action, double top)
{
    const auto added = placed(BaseFun::GetObjByClassName(art), { 0, top });
    added->name = action;
    added->onTap.add(handler(this, &CityPosts::act, action));
    table->add(added);
    return added;
}

/** "Set" stands beside the first free seat, "remove" beside the last filled one. */
void CityPosts::RefreshGensSpeedup(const ShownCity& shown)
{
    table->visible = shown.showsPosts();
    notice->visible = !table->visible;
    const bool isMine = shown.showMyCityDetail();
    if (notice->visible) {
        noticeText->setText(isMine
                ? LanguageInfo::text("citydetail_noappointtip", { { "@num", pubinfo()["showAppointMinNum"].toText() } })
                : LanguageInfo::text("UnKnownPropertyStr"));
        return;
    }
    // Comes before the loop, which reads the holders for both texts and buttons.
    if (isMine && shown.uid == ConstInfo::getInstance().uid)
        shown.dropStaleHolders();

    bool hasButtons = isMine;
    auto line = lines.begin();
    for (const auto& post : cityDetailConstInfo::posts) {
        for (const int seat : { 0, 1 })
            line->seats[seat]->setText(shown.GetTextstring(post, seat));
        const bool hasOfficer = bool(shown.city[post.key][0]), hasCivilian = bool(shown.city[post.key][1]);
        // Once one post is missing from `cityAppend`, the posts after it get no buttons either.
        hasButtons = hasButtons && pubinfo()["cityAppend"][post.key];
        line->set->visible = hasButtons && !(hasOfficer && hasCivilian);
        // With only the first seat filled, "set" goes to 337 and "remove" to 190; with only the
        // second filled they swap, so the two never cover each other.
        line->set->x = seatButtonLeft[hasOfficer];
        line->remove->visible = hasButtons && (hasOfficer || hasCivilian);
        line->remove->x = seatButtonLeft[hasCivilian];
        ++line;
    }
}

}
