/*
 * Runs the page of the player's own guild: its figures, two texts, and the tabs for members, log,
 * activities and applicants. createUI shows the cached record and asks for a new one, which
 * GroupView hands to showPage; from there showText and showTab refill the visible parts. The
 * root's membership, not the guild's record, decides which controls an officer gets. Selecting a
 * member stores the permitted actions in offered, and the button's index later picks one of them.
 * The dialogs are created once and added as children when they are opened.
 */
#include "MyGroupView.h"

#include "GroupView.h"
#include "app/BusinessType.h"
#include "app/LanguageInfo.h"
#include "module/group/ui/GuildLayouts.h"
#include "runtime/text/Markup.h"
#include "toolkit/StringUtils.h"
#include "toolkit/kit/Tab.h"
#include "words/figures.h"
#include "words/words.h"

namespace game {

namespace {

// The order is that of the labels set in showTab. reviewTab has to stay last, because plain
// members have no label for it and the other indexes must not move.
enum MainTab { detailsTab, logTab, activitiesTab, reviewTab };

constexpr Point panelWindow { 600, 402 };

// The column functions serve both the lists and the common header, so titles and cells stay
// aligned. The names are the fields of the rows: here those of memberRows, below those of logRows
// and applicantRows.
GroupList::Columns memberColumns()
{
    return { "name,zhiwu,huoyue,contriNum", "10,200,320,430", "190,120,110,170",
        "0xFFFFFF,0xFFFFFF,0xFFFFFF,0xFF7A68" };
}
GroupList::Columns logColumns() { return { "text,datetime", "10,480", "465,120" }; }
GroupList::Columns applicantColumns()
{
    return { "nameV,nationalPower,per,id,datetime", "6,150,215,295,358", "138,65,80,63,92" };
}

// The time in the record is multiplied by 1000 before it is formatted; log entries and
// applications share this conversion.
std::string ageOf(const Value& entry) { return StringUtils::strToDate(entry["time"].toNumber() * 1000); }

Value logRows(const Value& guild)
{
    const auto rows = list();
    for (const auto& entry : guild["log"].items())
        rows.push(record({ { "text", entry["text"] }, { "datetime", ageOf(entry) } }));
    return rows;
}

Value applicantRows(const Value& guild)
{
    const auto rows = list();
    for (const auto& [id, applicant] : guild["requestlist"].fields()) {
        auto name = escaped(applicant["name"].toText());
        std::string unified;
        // Without this list the percentage stays empty and the name gets no VIP mark.
        if (const auto capacities = applicant["canOwnCityNumArr"]) {
            const int most = capacities[applicant["isTwo"].toInt()].toInt();
            // The factor 1.0 avoids an integer division, which would turn 7 of 40 into 0 instead
            // of 17.5 percent. A capacity of 0 gives 0 instead of a division by zero.
            unified = withDecimals(most > 0 ? 1.0 * applicant["getCityNum"].toInt() / most * 100 : 0, 2) + '%';
            // Added after the name has been escaped, so this tag works as markup while the
            // player's own text stays plain.
            name += "<font color='#FFFF00'>V" + std::to_string(applicant["vip"].toInt()) + "</font>";
        }
        rows.push(record({ { "id", id }, { "nameV", name }, { "nationalPower", applicant["nationalPower"].toInt() },
            { "per", unified }, { "datetime", ageOf(applicant) }, { "msg", applicant["msg"] } }));
    }
    return rows;
}

}

// The order of the result is the order of the buttons. Against the leader any other post gets
// usurp; a deputy can expel those who are neither leader nor deputy, and plain members have no
// action on each other. The function does not know whether both posts belong to the same player:
// leader against leader would give promote and expel, so onMember has to sort out the own row.
std::vector<MemberAction> memberActions(int ownPost, int otherPost)
{
    using enum MemberAction;
    if (ownPost == GuildPost::leader)
        return otherPost == GuildPost::deputy ? std::vector { handOver, demote, expel }
                                              : std::vector { promote, expel };
    if (otherPost == GuildPost::leader)
        return { usurp };
    if (ownPost == GuildPost::deputy && otherPost != GuildPost::deputy)
        return { expel };
    return {};
}

MyGroupView::MyGroupView(GroupView& root)
    : GuildPage(root, MyGroupUI)
    , renameDialog(make<ModifyGroupNameView>(root))
    , editDialog(make<InfoEditDialogView>(root))
    , mailDialog(make<GroupEmailView>(root))
    , pointsPanel(make<jifenView>(root))
    , members(make<GroupList>(memberColumns(), panelWindow))
    , log(make<GroupList>(logColumns(), panelWindow))
    , applicants(make<GroupList>(applicantColumns(), panelWindow))
    , activities(make<ShangXiangView>(root))
{
    buildPanel();
    controls.get<kit::Tab>("tab_info").selectHandler = handler(this, &MyGroupView::showText);
    controls.get<kit::Tab>("tab_mainTitle").selectHandler = handler(this, &MyGroupView::showTab);
    onClick("btn_help", handler(&root, &GroupView::goToHelp));
    // Pairs each control with its method, so one loop can attach them; two of the controls open
    // the list of all guilds.
    const std::pair<const char*, void (MyGroupView::*)()> clicks[] {
        { "btn_nameEdit", &MyGroupView::openRenaming },
        { "btn_jifen", &MyGroupView::openPoints },
        { "btn_edit", &MyGroupView::openEditor },
        { "btn_email", &MyGroupView::openMail },
        { "btn_fafuli", &MyGroupView::handOutWelfare },
        { "btn_chakan", &MyGroupView::showOthers },
        { "otherT", &MyGroupView::showOthers },
        { "btn_quit", &MyGroupView::quit },
        { "btn_close", &MyGroupView::hide },
    };
    for (const auto& [var, onClicked] : clicks)
        onClick(var, handler(this, onClicked));
}

// Puts the header, the activities and the three lists into one box. The lists lie at the same
// place, and showTab decides which one is visible.
void MyGroupView::buildPanel()
{
    auto& panel = controls.get<Sprite>("box_member");
    header->x = activities->x = 6;
    header->setWidth(600);
    header->setHeight(40);
    header->allLabelAlign = "left";
    header->labelsSize = "22";
    header->labelsColor = "0xFFEA97,0xFFEA97,0xFFEA97,0xFFEA97,0xFFEA97";
    panel.add(header);
    panel.add(activities);
    activities->visible = false;
    for (const auto& rows : { members, log, applicants }) {
        rows->x = 6;
        rows->y = 44;
        rows->setWidth(panelWindow.x);
        rows->setAlign("left");
        panel.add(rows);
    }
    members->renderHandler = handler(this, &MyGroupView::markOwnRow);
    members->onSelected = handler(this, &MyGroupView::onMember);
    members->onButton = handler(this, &MyGroupView::onMemberButton);
    log->selectedEnable = false;
    log->setLabelsSize("22");
    applicants->setLabelsSize("20");
    // These two buttons are the same for each applicant, so they are set once. Those of the member
    // list depend on both posts and are set in onMember.
    applicants->setBtnObj({ LanguageInfo::text("group_jieshou") + ',' + LanguageInfo::text("group_jujue"), "450,524",
        "-3,-3", "70,70", "36,36", "Cmsmallbluebtn,Cmsmallbluebtn" });
    applicants->onSelected = handler(this, &MyGroupView::onApplicant);
    applicants->onButton = handler(this, &MyGroupView::onApplicantButton);
}

void MyGroupView::createUI()
{
    if (!root.isOwnGuild(groupData["id"])) { // the cached record is of a guild that the player has left
        groupData = {};
        closeDialogs();
    }
    // With no cached record the content stays hidden until showPage receives one, so no empty
    // labels appear.
    controls.get("content").visible = bool(groupData);
    request(BusinessType::group_rank);
    // A player without a membership has no guild to ask for.
    if (root.myGroup)
        request(BusinessType::group_getAll, { { "id", root.myGroup["groupID"] }, { "type", "id" } });
    showPage();
}

// A given record replaces the cached one; an empty argument redraws what is cached, and with
// nothing cached the page is left as it is.
void MyGroupView::showPage(const Value& guild)
{
    if (guild)
        groupData = guild;
    if (!groupData)
        return;
    controls.get("content").visible = true;
    label("bangpaiTxt").text = groupData["gangName"].toText();
    label("bangzhuTxt").text = groupData["bossName"].toText();
    label("dengjiTxt").text = "Lv" + groupData["level"].toText();
    label("jifenTxt").text = groupData["integrated"].toText();
    label("renshuTxt").text = groupData["membernum"].toText() + '/' + groupData["maxmembernum"].toText();
    // The table is read at 0 to 3. Rank 1 reads entry 0, rank 4 and all later ranks read entry 3,
    // and a missing rank, which counts as 0, is raised to 1.
    const auto bonus = root.groupCfg["addExp"][std::clamp(groupData["grouprank"].toInt(), 1, 4) - 1];
    label("paimingTxt").text = LanguageInfo::text(
        "group_paimingExp", { { "[param0]", groupData["grouprank"].toText() }, { "[param1]", bonus.toText() } });
    // Both methods keep the tabs that the player has selected, so a record that arrives while he
    // reads does not send him back to the first tab.
    showText();
    showTab();
    if (guild && pointsPanel->isOnStage()) // its prices depend on the guild's level
        pointsPanel->renew();
    for (const auto* forOfficers : { "btn_fafuli", "btn_nameEdit", "btn_jifen", "btn_edit", "btn_email" })
        controls.get(forOfficers).visible = root.ownPost() != GuildPost::member;
    // The label has to agree with quit, which disbands the guild for the leader and leaves it for
    // others.
    controls.get<kit::Button>("btn_quit").label
        = LanguageInfo::text(root.ownPost() == GuildPost::leader ? "group_jiesan" : "group_tuichu");
}

void MyGroupView::closeDialogs() const
{
    renameDialog->hide();
    editDialog->hide();
    mailDialog->hide();
    pointsPanel->hide();
}

// InfoEditDialogView uses this too, to know which of the two texts it edits: 0 is the bulletin,
// anything else the introduction.
int MyGroupView::tabInfoIndex() const { return controls.get<kit::Tab>("tab_info").selectedIndex(); }

void MyGroupView::showText()
{
    label("gonggaoTxt").text = groupData[tabInfoIndex() == 0 ? "bulletin" : "desc"].toText();
}

// Serves as the tab's handler and as the last part of showing a record, so it derives everything
// from the current tab, post and record.
void MyGroupView::showTab()
{
    auto& tabs = controls.get<kit::Tab>("tab_mainTitle");
    const bool isOfficer = root.ownPost() != GuildPost::member;
    tabs.labels = LanguageInfo::text("group_xiangqing") + ',' + LanguageInfo::text("group_rizhi") + ','
        + LanguageInfo::text("group_huodong") + (isOfficer ? ',' + LanguageInfo::text("group_shenhe") : "");
    // A player who loses his post while he reviews applicants would be left on a tab without a
    // label. This comes before the index is read below, so the rest works with the corrected tab.
    if (tabs.selectedIndex() == reviewTab && !isOfficer)
        tabs.setSelectedIndex(detailsTab);

    const int tab = tabs.selectedIndex();
    members->visible = tab == detailsTab;
    log->visible = tab == logTab;
    activities->visible = tab == activitiesTab;
    applicants->visible = tab == reviewTab;
    // The activities have no columns and therefore no header.
    header->visible = tab != activitiesTab;
    // Clear the selections: the new rows may put another lord into the selected slot.
    members->setSelectedIndex(-1);
    applicants->setSelectedIndex(-1);
    // The rows are built for the tab that is shown; the others are filled when they are selected.
    // The activities get no rows here.
    if (tab == detailsTab) {
        members->setData(memberRows(groupData));
        showHeader(memberColumns(), { "group_chengyuan", "group_zhiwu", "group_huoyue", "group_gongxian" });
    } else if (tab == logTab) {
        log->setData(logRows(groupData));
        showHeader(logColumns(), { "group_event", "group_time" });
    } else if (tab == reviewTab) {
        applicants->setData(applicantRows(groupData));
        showHeader(applicantColumns(),
            { "group_shenqingChengyuan", "group_guoli", "group_tongyidu", "group_playerID", "group_time" });
    }
}

// Turns the header, which is itself a list, into a single row of titles. The titles have to be in
// the order of the columns, and there may not be more of them than columns.
void MyGroupView::showHeader(const GroupList::Columns& columns, std::initializer_list<const char*> titles)
{
    header->labelName = columns.labelName;
    header->position = columns.labelPosition;
    header->labelWidth = columns.labelWidth;
    const auto keys = kit::commaList(columns.labelName), texts = record();
    // The number of titles already stored is the index of the next column: for the third title it
    // is 2, so keys[2] is filled.
    for (const auto* title : titles)
        texts.set(keys[texts.size()], LanguageInfo::text(title));
    header->setData(texts);
}

void MyGroupView::markOwnRow()
{
    // The pointer is null if the player's row is not found, and then no row is coloured.
    if (auto* row = members->getItemByNode("id", ownUid()))
        row->labelsColor = "0xFFFF00,0xFFFF00,0xFFFF00,0xFFFF00";
}

// Counts the members whose post is below the player's. Equal posts are left out, and with them the
// player himself; anyone but the leader and the deputies gets 0.
int MyGroupView::getDispatchNum() const
{
    const int own = root.ownPost();
    const auto isReached = [&](const Field& member) { return member.value["post"].toInt() < own; };
    const bool isOfficer = own == GuildPost::leader || own == GuildPost::deputy;
    return isOfficer ? static_cast<int>(std::ranges::count_if(groupData["member"].fields(), isReached)) : 0;
}

void MyGroupView::onMember()
{
    const auto member = members->selectedData();
    // Without a selected row there is no post to compare and nothing to offer.
    if (!member)
        return;
    // Kept as a member because onMemberButton gets just an index and looks it up here.
    offered = memberActions(root.ownPost(), member["post"].toInt());
    // The own row is refused even if the posts alone would permit something. Taking the selection
    // back leaves no row selected without buttons.
    if (offered.empty() || member["id"].toText() == ownUid()) {
        members->setSelectedIndex(-1);
        return;
    }
    // Indexed by the action's numeric value, so the order has to be that of MemberAction.
    constexpr const char* labels[] { "group_zhuanrang", "group_jiangzhi", "group_shengzhi", "group_tichu",
        "group_cuanwei" };
    std::string names;
    for (const auto action : offered)
        names += (names.empty() ? "" : ",") + LanguageInfo::text(labels[static_cast<int>(action)]);
    // There is room for three buttons, the most that memberActions returns. With two names, as for
    // promote and expel, the third position stays unused.
    members->setBtnObj(
        { names, "200,330,460", "44,44,44", "115,115,115", "50,50,50", "Cmbluebtn,Cmbluebtn,Cmbluebtn" });
}

void MyGroupView::onMemberButton(int index)
{
    // Read before the selection is cleared in the next step, after which the row could no longer
    // be asked for.
    const Field target { "target", members->selectedData()["id"] };
    members->setSelectedIndex(-1);
    // at throws if the index has no offered action, instead of sending an arbitrary request.
    switch (offered.at(index)) {
    case MemberAction::handOver:
        return request(BusinessType::group_transfer, { target });
    case MemberAction::demote:
        // Demoting and promoting share one request type and differ in the sign of "type".
        return request(BusinessType::group_setPost, { { "type", -1 }, target });
    case MemberAction::promote:
        return request(BusinessType::group_setPost, { { "type", 1 }, target });
    case MemberAction::expel:
        return request(BusinessType::group_letout, { target });
    case MemberAction::usurp:
        // Names the guild instead of the target, since usurping is offered against the leader
        // alone.
        return request(BusinessType::group_cuanwei, { { "groupID", root.myGroup["groupID"] } });
    }
}

// A row with a message gets double height, 100 instead of 50.
void MyGroupView::onApplicant() { applicants->setBkHeight(applicants->selectedData()["msg"] ? 100 : 50); }

void MyGroupView::onApplicantButton(int index)
{
    // The ID is taken first, because clearing the selection gives up access to the row.
    const auto target = applicants->selectedData()["id"];
    applicants->setSelectedIndex(-1);
    request(BusinessType::group_requestManager, { { "target", target }, { "type", index == 0 ? "accept" : "deny" } });
}

void MyGroupView::openRenaming()
{
    add(renameDialog);
    renameDialog->createUI();
}

// The options are rebuilt at each opening, so they fit the guild's present level and points. While
// the panel is open, showPage calls renew instead.
void MyGroupView::openPoints()
{
    pointsPanel->showRaioGroup();
    add(pointsPanel);
}

// createUI reads the selected text tab, so the dialog's title fits the text that was visible when
// the button was clicked.
void MyGroupView::openEditor()
{
    add(editDialog);
    editDialog->createUI();
}

void MyGroupView::openMail()
{
    add(mailDialog);
    mailDialog->update();
}

void MyGroupView::handOutWelfare() { request(BusinessType::group_dispatchMoney1); }
void MyGroupView::showOthers() { root.showAllGroupUI(); }
// Through hideHandler this closes the whole screen for a member and leads to the list of guilds
// otherwise.
void MyGroupView::hide() { root.showMyGroupUI(false); }

void MyGroupView::quit()
{
    request(root.ownPost() == GuildPost::leader ? BusinessType::group_disband : BusinessType::group_quit);
}

}
