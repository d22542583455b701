/*
 * Switches one guild page between a list of three events and a pane for offering incense.
 * Selecting a row gives the list a button whose label depends on whether a reward is waiting;
 * pressing it opens the incense pane, requests the reward or goes to the fight. onSelected makes
 * that choice and leaves it in `collects` for onButton, so a selection has to come before the
 * button. The order of the rows is shared by showEvents, fightEvents and incenseRow, and they must
 * change together.
 */
#include "ShangXiangView.h"

#include "GroupView.h"
#include "app/BusinessType.h"
#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "module/group/ui/GuildLayouts.h"
#include "services/Resource.h"
#include "toolkit/kit/RadioGroup.h"
#include "toolkit/kit/UIEvent.h"

namespace game {

namespace {

struct FightEvent {
    const char* activity;
    const char* eventType;
};
// Indexed by list row: row 0 is the group_huoyueDes text, row 1 the group_gongxianDes text.
constexpr FightEvent fightEvents[] { { "86400126", UIEvent::TOHUOYUE }, { "86400125", UIEvent::TOGONGXIAN } };
constexpr int incenseRow = 2;

}

ShangXiangView::ShangXiangView(GroupView& root)
    : GuildPage(root, ShangXiangUI)
    , events(make<GroupList>(GroupList::Columns { "text", "10", "500" }, Point { 600, 415 }))
{
    events->y = 36;
    events->setWidth(600);
    events->setBkHeight(100);
    events->setAlign("left");
    events->onSelected = handler(this, &ShangXiangView::onSelected);
    events->onButton = handler(this, &ShangXiangView::onButton);
    add(events);
    onClick("btn_fanhui", handler(this, &ShangXiangView::showEvents));
    onClick("btn_queding", handler(this, &ShangXiangView::offer));
    showEvents();
}

void ShangXiangView::showEvents()
{
    label("titleTxt").text = LanguageInfo::text("group_huodonglist");
    controls.get("pane").visible = false;
    events->visible = true;
    const auto rows = list();
    for (const auto* key : { "group_huoyueDes", "group_gongxianDes", "group_shangxiangDes" })
        rows.push(record({ { "text", LanguageInfo::text(key) } }));
    events->setData(rows);
}

void ShangXiangView::showIncense()
{
    label("titleTxt").text = LanguageInfo::text("group_shangxiang");
    controls.get("pane").visible = true;
    events->visible = false;
    // The picture is requested once; a second load would add another Bitmap on top of the first.
    if (loads)
        return;
    loads = make<PictureLoads>();
    loads->load(Resource::getInstance().GetTruePath("res/showpic/pray.jpg"), handler(this, &ShangXiangView::onPicture));
}

void ShangXiangView::onPicture(const Ref<Picture>& picture)
{
    controls.get<Sprite>("picture").add(make<Bitmap>(picture));
}

bool ShangXiangView::hasReward(int row) const
{
    // Valid for rows 0 and 1 alone, since fightEvents has no entry for the incense row.
    const auto fought = root.userData8["actWarRecord"][std::string("s") + fightEvents[row].activity];
    const auto today = ConstInfo::getInstance().GET_SYSTEMTIME().local();
    // `lastS` is in seconds and Date takes milliseconds. A record from today with cycleNum 1 and
    // isGetGift 0 has a reward; one from yesterday has none.
    return fought && Date { fought["lastS"].toNumber() * 1000 }.local().isDayOf(today) && fought["cycleNum"].toInt() > 0
        && fought["isGetGift"].toInt() == 0;
}

void ShangXiangView::onSelected()
{
    const int row = events->selectedIndex();
    // onButton resets the selection to -1, which stands for no row.
    if (row < 0)
        return;
    // The incense test must come first, as it keeps hasReward from reading past fightEvents.
    collects = row != incenseRow && hasReward(row);
    events->setBtnObj({ LanguageInfo::text(collects ? "group_lingqujiangli" : "group_canjiahuodong"), "480", "35",
        "110", "35", "Cmsmallbluebtn" });
}

void ShangXiangView::onButton()
{
    const int row = events->selectedIndex();
    if (row == incenseRow)
        showIncense();
    else if (collects)
        request(BusinessType::group_lingqujiangli, { { "actid", fightEvents[row].activity } });
    else
        root.gotoHuoDong(fightEvents[row].eventType);
    events->setSelectedIndex(-1);
}

void ShangXiangView::offer()
{
    request(BusinessType::group_pray, { { "type", controls.get<kit::RadioGroup>("kinds").selectedIndex() } });
}

}
