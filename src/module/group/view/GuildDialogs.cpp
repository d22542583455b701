/*
 * Implements the dialogs for founding, renaming, mailing, editing texts, applying and spending
 * points. Their constructors fill in what comes from the configuration and attach the buttons; the
 * page that opens a dialog then calls its method for resetting the input or building the options.
 * Confirming sends a request through GuildPage::request. Some dialogs hide at once, while others
 * stay on the stage until their hide is called from outside or by the cancel button.
 */
#include "GuildDialogs.h"

#include "GroupView.h"
#include "MyGroupView.h"
#include "app/BusinessType.h"
#include "app/DoubleTapGuard.h"
#include "app/LanguageInfo.h"
#include "module/group/ui/GuildLayouts.h"
#include "services/Split.h"
#include "toolkit/kit/RadioGroup.h"

namespace game {

namespace {

constexpr Point optionWindow { 610, 300 };
constexpr double optionPitch = 35;

/** The text has a fixed VIP level and number of cities, which are replaced by the configured ones. */
std::string foundingCondition(const Value& configuration)
{
    auto text = LanguageInfo::text("group_creat0");
    std::map<std::size_t, std::pair<std::size_t, std::string>, std::greater<>> changes {
        // by descending position, so that a replacement does not move the others
        { text.find("vip5"), { 4, "vip" + configuration["bossVip"].toText() } },
        { text.find("19"), { 2, configuration["needCity"].toText() } },
    };
    // A marker that is missing from the text has npos as its key, and two missing ones share that
    // key. Erasing it leaves the replacements that can be made, so a translation without the
    // markers is shown unchanged.
    changes.erase(text.npos);
    for (const auto& [index, change] : changes)
        text.replace(index, change.first, change.second);
    return text;
}

}

CreateGroupView::CreateGroupView(GroupView& root)
    : GuildDialog(root, CreateGroupUI)
{
    label("conditionTxt").text = foundingCondition(root.groupCfg);
    const auto costs = BaseFun::split(root.groupCfg["createNeedValue"].toText(), '|'); // "ingots|@|copper|@|food"
    // The separators take up the odd places: "5|@|6|@|7" splits into five parts, and costs 0, 1
    // and 2 read parts 0, 2 and 4. With fewer parts, the remaining labels keep their layout text.
    for (std::size_t cost = 0; cost < 3 && 2 * cost < costs.size(); ++cost)
        label("cost" + std::to_string(cost)).text = costs[2 * cost];
    onClick("btn_ok", handler(this, &CreateGroupView::confirm));
    onClick("btn_cancel", handler(this, &CreateGroupView::hide));
}

void CreateGroupView::createUI() { label("nameTxt").text = ""; }

// The dialog is not hidden here, so the typed name is still there if the founding is refused.
void CreateGroupView::confirm() { request(BusinessType::group_create, { { "groupname", *label("nameTxt").text } }); }

ModifyGroupNameView::ModifyGroupNameView(GroupView& root)
    : GuildDialog(root, ModifyGroupNameUI)
{
    // Set once, as the cost comes from the configuration; createUI resets just the name.
    label("costTxt").text = root.groupCfg["modifyNameCost"].toText();
    onClick("btn_ok", handler(this, &ModifyGroupNameView::confirm));
    onClick("btn_cancel", handler(this, &ModifyGroupNameView::hide));
}

void ModifyGroupNameView::createUI() { label("nameTxt").text = ""; }

void ModifyGroupNameView::confirm()
{
    request(BusinessType::group_modifyName, { { "groupName", *label("nameTxt").text } });
    // Closes without waiting for the answer, so a refused name has to be typed again after
    // reopening.
    hide();
}

GroupEmailView::GroupEmailView(GroupView& root)
    : GuildDialog(root, GroupEmailUI)
{
    label("costTxt").text
        = LanguageInfo::text("group_emailCost", { { "[param]", root.groupCfg["mailCost"].toText() } });
    onClick("btn_send", handler(this, &GroupEmailView::send));
    onClick("btn_close", handler(this, &GroupEmailView::hide));
}

// Runs at each opening from MyGroupView::openMail: the title goes back to its default and the text
// of an earlier mail is dropped.
void GroupEmailView::update()
{
    label("titleTxt").text = LanguageInfo::text("group_email");
    label("contentTxt").text = " ";
}

void GroupEmailView::send()
{
    request(BusinessType::group_email, { { "title", *label("titleTxt").text }, { "text", *label("contentTxt").text } });
}

InfoEditDialogView::InfoEditDialogView(GroupView& root)
    : GuildDialog(root, InfoEditDialogUI)
{
    onClick("btn_ok", handler(this, &InfoEditDialogView::confirm));
    onClick("btn_cancel", handler(this, &InfoEditDialogView::hide));
}

// The title names the text that is selected on the own guild's page, so that page's tab decides
// what is being edited.
void InfoEditDialogView::createUI()
{
    label("titleTxt").text
        = LanguageInfo::text(root._myGroupUI->tabInfoIndex() == 0 ? "group_gonggao" : "group_jieshao");
    label("gonggaoTxt").text = "";
}

void InfoEditDialogView::confirm()
{
    const auto& page = *root._myGroupUI;
    const Value typed = *label("gonggaoTxt").text;
    const bool isBulletin = page.tabInfoIndex() == 0;
    // The request carries both texts. The one that is not edited is sent back from the cached
    // record, or it would be missing from the request: with tab 0 the typed text is the bulletin
    // and "desc" is repeated.
    request(BusinessType::group_setBulletin,
        { { "bulletin", isBulletin ? typed : page.groupData["bulletin"] },
            { "desc", isBulletin ? page.groupData["desc"] : typed } });
}

ApplyView::ApplyView(GroupView& root)
    : GuildDialog(root, ApplyUI)
{
    onClick("btn_ok", handler(this, &ApplyView::confirm));
    onClick("btn_cancel", handler(this, &ApplyView::hide));
}

void ApplyView::createUI(const Value& guildId)
{
    // Kept for confirm, which runs later and has no other way to know the guild.
    groupID = guildId;
    label("applyDes").text = LanguageInfo::text("group_application");
}

void ApplyView::confirm()
{
    request(
        BusinessType::group_request, { { "groupID", groupID }, { "msg", *label("applyDes").text }, { "cancle", 0 } });
    hide();
}

jifenView::jifenView(GroupView& root)
    : GuildDialog(root, jifenUI)
{
    // The gap is 35 - 34 = 1, so one option takes up exactly optionPitch. The height computed in
    // showRaioGroup relies on that.
    controls.get<kit::RadioGroup>("options").gap = optionPitch - 34; // 34 is a radio button's height
    controls.get<Sprite>("window").add(scrollArea);
    scrollArea->setUp(IOSScrollArea::VERTICAL, Ref<DisplayObject>(&controls.get("page")), optionWindow, optionWindow);
    onClick("btn_ok", handler(this, &jifenView::confirm));
    onClick("btn_cancel", handler(this, &jifenView::hide));
}

// Builds two parallel sequences: the comma-separated labels of the radio group and the entries of
// options. The selected index is used for both, so each label needs its option at the same place.
void jifenView::showRaioGroup()
{
    const auto& guild = root._myGroupUI->groupData;
    const auto kindNames = LanguageInfo::getInstance().info["group_typeArr"];
    const int level = guild["level"].toInt();
    label("pointsTxt").text = guild["integrated"].toText();

    const auto levelUp = root.groupCfg["levelUp"];
    // levelUp[level] is the step to the next level: at level 3 it holds the price of level 4. Once
    // the level reaches the table's size there is no such entry, and a text about the highest
    // level takes its place.
    auto texts = level >= static_cast<int>(levelUp.size())
        ? LanguageInfo::text("group_maxLevelStr", { { "[param0]", std::to_string(level) } })
        : kindNames[0].toText()
            + LanguageInfo::text("group_modeStr0",
                { { "[param0]", std::to_string(level + 1) }, { "[param1]", levelUp[level]["intergrated"].toText() } });
    // The level option is first even at the highest level, because its label is there too and the
    // indexes have to agree.
    options = { { 0, 0 } };
    constexpr const char* tables[] { "levelUp", "yuwai", "wuhu", "expDouble" };
    constexpr int doubleExperience = 3;
    // Starts at 1, since table 0, the levels, has been handled above as a single option.
    for (int kind = 1; kind < std::ssize(tables); ++kind)
        for (const auto& [index, entry] : root.groupCfg[tables[kind]].fields()) {
            // Entries that need a higher guild level are left out, so positions in this list
            // differ from the indexes in the tables. That is why each option stores its own index.
            if (entry["level"].toInt() > level)
                continue;
            options.push_back({ kind, index.toInt() });
            texts += ',' + kindNames[kind].toText()
                + LanguageInfo::text(kind == doubleExperience ? "group_modeStr2" : "group_modeStr1",
                    { { "[param0]", entry["upNum"].toText() }, { "[param1]", entry["intergrated"].toText() },
                        { "[param2]", entry["level"].toText() } });
        }

    auto& group = controls.get<kit::RadioGroup>("options");
    group.labels = texts;
    group.setSelectedIndex(0);
    // Eight options need 280 and are raised to the window's 300; ten need 350 and can be scrolled.
    const double height = std::max(optionWindow.y, optionPitch * options.size());
    controls.get("room").setHeight(height);
    scrollArea->setItemSize(0, 0, static_cast<int>(optionWindow.x), static_cast<int>(height));
}

void jifenView::renew()
{
    auto& group = controls.get<kit::RadioGroup>("options");
    // Copied, not referenced, because showRaioGroup replaces the whole vector.
    const auto chosen = options.at(group.selectedIndex());
    const double scrolled = scrollArea->itemScrolY();
    showRaioGroup();
    // A new level can insert options before the chosen one, so it is searched by kind and entry: a
    // choice at 3 may now be at 4. If it is gone, the first option stays selected.
    if (const auto same = std::ranges::find(options, chosen); same != options.end())
        group.setSelectedIndex(static_cast<int>(same - options.begin()));
    scrollArea->setItemScrolY(scrolled);
}

void jifenView::confirm()
{
    // at throws if the index is outside the options, for example -1 for no selection.
    const auto [kind, entry] = options.at(controls.get<kit::RadioGroup>("options").selectedIndex());
    single<DoubleTapGuard>().waitForPause(); // the answer selects the first option, which another tap would pay for
    // The request counts kinds from 1: a new level is type 1 and double experience is type 4.
    request(BusinessType::group_Integrated, { { "type", kind + 1 }, { "select", entry } });
}

}
