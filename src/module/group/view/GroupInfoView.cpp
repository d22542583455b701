/*
 * Shows the name, figures, introduction and members of one guild and lets the player apply to it.
 * open remembers the wanted ID and clears the page; the record comes later through take, which
 * accepts it if the ID matches. Both end in showPage, which therefore has to cope with an empty
 * record.
 */
#include "GroupInfoView.h"

#include "GroupView.h"
#include "app/BusinessType.h"
#include "module/group/constInfo/GroupCfg.h"
#include "module/group/ui/GuildLayouts.h"
#include "runtime/data/Unicode.h"

namespace game {

GroupInfoView::GroupInfoView(GroupView& root)
    : GuildPage(root, GroupInfoUI)
    , members(make<GroupList>(
          GroupList::Columns { "name,zhiwu,contriNum", "0,180,360,520", "150,200,200,200" }, Point { 900, 445 }))
{
    members->x = 16;
    members->y = 44;
    members->setWidth(580);
    members->setHeight(40);
    members->setBkHeight(90);
    members->setAlign("left");
    // The member list is for reading here; the actions on members belong to MyGroupView.
    members->selectedEnable = false;
    controls.get<Sprite>("box_member").add(members);
    onClick("btn_shenqing", handler(this, &GroupInfoView::apply));
    onClick("btn_return", handler(this, &GroupInfoView::hide));
}

void GroupInfoView::open(const Value& guildId)
{
    shownId = guildId;
    groupData = {}; // or an application could go to the guild that was shown before
    showPage();
}

void GroupInfoView::take(const Value& guild)
{
    if (guild["id"] != shownId)
        return;
    groupData = guild;
    showPage();
}

void GroupInfoView::showPage()
{
    auto& title = label("titleTxt");
    title.text = groupData["gangName"].toText();
    // The title gets 55 per letter and at least four letters' width: two letters give 220, six
    // give 330. The position below is computed from this width to keep the title centred.
    const double width = 55.0 * std::max<std::size_t>(4, toLetters(*title.text).size());
    title.setWidth(width);
    title.x = half(GroupCfg::stageW - width);
    label("bangzhuTxt").text = groupData["bossName"].toText();
    // Without a record the label is left blank instead of showing a bare "Lv".
    label("dengjiTxt").text = groupData ? "Lv" + groupData["level"].toText() : "";
    label("paimingTxt").text = groupData["grouprank"].toText();
    label("jifenTxt").text = groupData["integrated"].toText();
    label("jieshaoTxt").text = groupData["desc"].toText();
    members->setData(memberRows(groupData));
}

void GroupInfoView::apply()
{
    // Until the record has arrived there is no ID to apply to, so the click does nothing. This
    // application carries no message, unlike the one from ApplyView.
    if (groupData)
        request(BusinessType::group_request, { { "groupID", groupData["id"] }, { "cancle", 0 } });
}

void GroupInfoView::hide() { root.hideHandler(*this); }

}
