/*
 * Lists all guilds, sorted by the chosen column, and lets a player without a guild apply to one or
 * found one. refreshPage asks for the list, which is kept in groupListData; showSorted turns it
 * into display rows and hands them to the list control. A selected row gets two buttons, and
 * onButton reads that row again to decide between withdrawing, applying and viewing. Whether the
 * player is a member is taken from the root's shared membership each time, so buttons and
 * selection follow it at the next refresh.
 */
#include "AllGroupView.h"

#include "GroupView.h"
#include "MyGroupView.h"
#include "app/BusinessType.h"
#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "module/group/constInfo/GroupCfg.h"
#include "module/group/ui/GuildLayouts.h"
#include "runtime/text/Markup.h"
#include "toolkit/ObjectUtils.h"
#include "toolkit/kit/KivRankTab.h"

namespace game {

namespace {

constexpr double listTop = 84;
constexpr double footerHeight = 54;

// Seven columns share the given colour and the eighth, "info", has its own. The count has to match
// the columns of makeGuildList.
std::string rowColors(const std::string& color)
{
    std::string colors;
    for (int column = 0; column < 7; ++column)
        colors += color + ',';
    return colors + "0xFF7A68";
}

Ref<GroupList> makeGuildList()
{
    const auto stage = ConstInfo::getInstance().gameSize();
    // The list fills what the top area and the footer leave: a stage 640 high gives 640 - 84 - 54
    // = 502.
    const auto guilds = make<GroupList>(
        GroupList::Columns { "rank,gangName,bossName,groupNationalPower,huoyue,gongxian,member,info",
            "10,100,290,430,550,650,750,840", "70,190,140,120,100,100,100,80", rowColors("0xFFFFFF") },
        Point { stage.x, stage.y - listTop - footerHeight });
    guilds->x = half(stage.x - GroupCfg::stageW) + 20;
    guilds->y = listTop;
    return guilds;
}

}

AllGroupView::AllGroupView(GroupView& root)
    : GuildPage(root, AllGroupUI)
    , createDialog(make<CreateGroupView>(root))
    , guilds(makeGuildList())
    , applyDialog(make<ApplyView>(root))
{
    followStage();
    add(guilds);
    guilds->renderHandler = handler(this, &AllGroupView::markOwnGuild);
    guilds->onSelected = handler(this, &AllGroupView::onSelected);
    guilds->onButton = handler(this, &AllGroupView::onButton);
    controls.get<KivRankTab>("tab_btn").selectHandler = handler(this, &AllGroupView::onHeader);
    onClick("btn_help", handler(&root, &GroupView::goToHelp));
    onClick("btn_create", handler(this, &AllGroupView::openCreation));
    onClick("btn_close", handler(this, &AllGroupView::hide));
    showButtons();
}

void AllGroupView::followStage()
{
    const auto stage = ConstInfo::getInstance().gameSize();
    controls.get("header").x = label("emptyTxt").x = half(stage.x - GroupCfg::stageW);
    label("emptyTxt").y = half(stage.y - 60);
    controls.get("board").x = half(stage.x - GroupCfg::stageW) + 10;
    controls.get("board").setHeight(stage.y - listTop - footerHeight + 8);
    controls.get("footer").y = stage.y - footerHeight;
    controls.get("strip").setWidth(stage.x);
    controls.get("btn_create").x = stage.x - 175;
}

// The list already held stays in groupListData while the request for up to 1000 guilds is under
// way.
void AllGroupView::refreshPage()
{
    showButtons();
    request(BusinessType::group_getAll, { { "start", 0 }, { "len", 1000 }, { "type", "list" } });
}

void AllGroupView::showSorted(int column, bool isDescending)
{
    // GroupView shows this page right after asking for the list, so on the first opening there may
    // be nothing to sort yet. Returning here also keeps the "empty" text from being switched on
    // too early.
    if (!groupListData)
        return;
    // Indexed by the tab's column, so the column has to be 0 to 5, and the order has to follow the
    // tabs.
    constexpr const char* sortFields[] { "groupNationalPower", "", "groupNationalPower", "huoyue", "gongxian",
        "membernum" };
    const auto rows = list();
    for (const auto& guild : groupListData.fields())
        rows.push(rowOf(guild.value));
    label("emptyTxt").visible = rows.size() == 0;
    guilds->selectedEnable = !isMember();
    guilds->setData(ObjectUtils::sortByName(rows, sortFields[column], isDescending));
    // Sorting moves the guilds, so an old index could point at another guild.
    guilds->setSelectedIndex(-1);
    label("helpTxt").text = LanguageInfo::getInstance().info["group_listHelp"][column].toText();
    showButtons();
}

// Builds the display row of one guild. The row keeps isRequested beside its visible text, because
// onSelected and onButton choose their action by it.
Value AllGroupView::rowOf(const Value& guild) const
{
    const auto applications = root.myGroup["requestlist"].items();
    const bool isRequested
        = std::ranges::any_of(applications, [&](const Value& one) { return one["groupID"] == guild["id"]; });
    const auto row = record({ { "id", guild["id"] }, { "isRequested", isRequested },
        { "info", isRequested ? LanguageInfo::text("group_applied") : "" } });
    for (const auto* name : { "gangName", "bossName" })
        row.set(name, escaped(guild[name].toText()));
    // These stay numbers because showSorted sorts by them; "member" is the text made of two of
    // them, such as "12/30".
    for (const auto* figure : { "groupNationalPower", "huoyue", "gongxian", "membernum", "maxmembernum" })
        row.set(figure, guild[figure].toNumber());
    row.set("member", row["membernum"].toText() + '/' + row["maxmembernum"].toText());
    // The score comes from the battle information in the own guild's record, so it is added for
    // members alone.
    if (isMember())
        row.set("chouhenNum",
            GroupCfg::getBattleStr(root._myGroupUI->groupData["battleInfo"][guild["id"]]["score"].toInt()));
    return row;
}

void AllGroupView::markOwnGuild()
{
    // The own guild may have no row here, in which case the pointer is null and nothing is
    // coloured.
    if (auto* row = guilds->getItemByNode("id", root.ownGuildId()))
        row->labelsColor = rowColors("0xFFFF00");
}

// Both a guild ID and a post of at least 0 are needed: with an ID and post -1 the player still
// counts as having no guild here. GroupView::hideHandler looks at the ID alone.
bool AllGroupView::isMember() const { return !root.ownGuildId().empty() && root.ownPost() >= 0; }

void AllGroupView::showButtons() { controls.get("btn_create").visible = !isMember(); }

// The first button's label depends on isRequested: it withdraws an application or opens the dialog
// for a new one. Members get no row buttons.
void AllGroupView::onSelected()
{
    showButtons();
    if (isMember())
        guilds->setBtnObj({});
    else if (const auto guild = guilds->selectedData())
        guilds->setBtnObj({ LanguageInfo::text(guild["isRequested"] ? "group_appliedButtons" : "group_rowButtons"),
            "650,780", "44,44", "115,115", "50,50", "Cmredbtn,Cmbluebtn" });
}

void AllGroupView::onButton(int index)
{
    // Read before the page changes, since the branches below may take this view off the stage.
    const auto guild = guilds->selectedData();
    if (index == 0 && guild["isRequested"]) {
        // The same request type applies and withdraws; "cancle" 1 withdraws.
        request(BusinessType::group_request, { { "groupID", guild["id"] }, { "cancle", 1 } });
    } else if (index == 0) {
        applyDialog->createUI(guild["id"]);
        add(applyDialog);
    } else if (root.isOwnGuild(guild["id"])) {
        root.showMyGroupUI();
    } else {
        // The page has to know the guild before the request goes out, because GroupInfoView::take
        // drops a record whose ID is not the one it was opened with.
        root.showGroupInfoUI(guild["id"]);
        request(BusinessType::group_getAll, { { "id", guild["id"] }, { "type", "id" } });
    }
}

void AllGroupView::openCreation()
{
    add(createDialog);
    createDialog->createUI();
}

void AllGroupView::closeDialogs() const
{
    createDialog->hide();
    applyDialog->hide();
}

// Going through the root with its default notify lets hideHandler choose what follows: the own
// guild's page for a member, otherwise the end of the screen.
void AllGroupView::hide() { root.showAllGroupUI(false); }

}
