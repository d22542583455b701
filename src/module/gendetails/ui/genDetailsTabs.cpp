/*
 * Chooses, builds and fills the three tabs. `applyTabRules` decides which tabs the player may see,
 * and `showTab` then builds the selected page if necessary, swaps it in and refreshes it.
 * `RefreshGenDetail` writes the texts and panels of the equipment and detail pages, while the
 * skill page is left to `CSkillManager`. `nowShowSelectTab` is the index that all these steps
 * share, so it must be set before a page is used.
 */
#include "genDetails.h"

#include "CSkillManager.h"

#include "app/LanguageInfo.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/gendetails/constInfo/genDetailsConstInfo.h"
#include "module/gendetails/rules/detailTexts.h"
#include "module/gendetails/stateswitch/switchGenDetails.h"
#include "module/shell/lookUps.h"
#include "toolkit/AddGuideMovie.h"
#include "toolkit/DisplayUtils.h"
#include "words/words.h"

namespace game {

void genDetails::applyTabRules()
{
    const auto& opening = switchGenDetails::getInstance();
    const int index = mainSelect->nowSelected();
    // Someone else's general has no equipment tab, and his skills need `genDetailDB`. A player who
    // was on equipment is therefore moved to the detail tab.
    const bool stays = general.isShowMyGen || (index == switchGenDetails::SKILL && general.genDetailDB);
    SetSelectTab(
        { !opening.hideEquip && general.isShowMyGen, !opening.hideSkill && general.genDetailDB, !opening.hideDetail },
        stays ? index : switchGenDetails::DETAIL);
}

void genDetails::SetSelectTab(const std::vector<bool>& shownTabs, int index)
{
    constexpr int citiesForSkills = 3;
    mainSelect->SetShowTab(shownTabs);
    mainSelect->setNowSelected(index);
    // Counts the cities of the general's lord, not the player's. With 2 cities the skill tab
    // cannot be clicked, with 3 it can.
    const bool hasSkills = playerData("4.getCityNum", lastShowUID).toInt() >= citiesForSkills;
    mainSelect->SetClickable(list({ true, hasSkills, true }), LanguageInfo::text("gendetails_canotClickSkill"));
}

void genDetails::InitTabUI()
{
    using namespace genDetailsConstInfo;
    // The order must match the tab indices in `switchGenDetails`, because the selected index picks
    // both the layout and the place in `pages`.
    constexpr LayoutRow (*layouts[])() { &equipmentTabConfig, &skillTabConfig, &gendetailTabConfig };
    auto& page = pages[nowShowSelectTab];
    // A page is built once and kept until `release`; later showings only refresh it.
    if (page)
        return;
    page = make<DetailPage>(layouts[nowShowSelectTab](), handler(this, &genDetails::OnClickButton));
    if (nowShowSelectTab == switchGenDetails::EQUIP) {
        people = make<PeoplePanels>(page);
        shelf = make<EquipmentShelf>(page, general);
        shelf->onAction.add(handler(this, &genDetails::onPartsAction));
        shelf->selectList(switchGenDetails::getInstance().defaultBagSelect);
        shelf->RefreshBag();
    } else if (nowShowSelectTab == switchGenDetails::SKILL) {
        CSkillManager::getInstance().init();
        page->get<Sprite>("skillSp").add(Ref<CSkillManager>(&CSkillManager::getInstance()));
    } else {
        awakening = make<AwakeningPicture>();
        page->get<Sprite>("awakenPic").add(awakening);
    }
}

void genDetails::showTab()
{
    // An index beyond the last tab falls back to the detail tab, which keeps it within `pages`.
    nowShowSelectTab = std::min(mainSelect->nowSelected(), switchGenDetails::DETAIL);
    InitTabUI();
    // The shelf's buttons belong to the previous state, so they are hidden on every showing, also
    // when another tab opens.
    if (shelf) {
        shelf->hideUnwield();
        shelf->hideUseButtons();
    }
    // A page without a parent means that the tab has really changed. Showing another general on
    // the same tab skips this block, so the skill guide does not start again.
    if (const auto& page = pages[nowShowSelectTab]; !page->parent()) {
        for (const auto& other : pages)
            DisplayUtils::removeFromParent(other);
        genDetailsMainSp->add(page);
        if (nowShowSelectTab == switchGenDetails::SKILL) {
            auto& guide = AddGuideMovie::getInstance();
            AddDisObjInTopLevel(Ref<AddGuideMovie>(&guide));
            guide.init(app().stage, handler(this, &genDetails::PlayMcEnd), "AdviserSkill");
        }
    }
    if (nowShowSelectTab == switchGenDetails::SKILL)
        RefreshSkill();
    else
        RefreshGenDetail();
}

void genDetails::RefreshSkill() const
{
    // `DataChange` can call this from any tab, possibly before the skill page and its manager are
    // set up.
    if (!pages[switchGenDetails::SKILL])
        return;
    auto& skills = CSkillManager::getInstance();
    // The screen's `sleep` also puts the manager to sleep, so it is woken before it is refreshed.
    if (skills.sleeping)
        skills.awaken();
    skills.refresh();
    skills.SetMyGen(general.isShowMyGen);
}

void genDetails::RefreshGenDetail()
{
    // `DataChange` also gets here while the skill tab is open, which has none of the panels below.
    if (nowShowSelectTab == switchGenDetails::SKILL)
        return;
    const auto& page = *pages[nowShowSelectTab];
    for (const auto& [key, row] : page.texts)
        RefreshDataByKey(key);
    RefreshPossessHelpBut();
    if (nowShowSelectTab == switchGenDetails::EQUIP) {
        // The two help buttons exclude each other, so this must follow `RefreshPossessHelpBut`,
        // which sets the first one.
        page.get(ETGenDetails::awakenHelp).visible = !page.get("possessedHelp").visible;
        RefreshTalentShow();
        // Keeps the page that was really shown: page 1 becomes 0 when a woman is displayed.
        ligenChangeTabIndex = people->show(general, ligenChangeTabIndex);
    } else {
        page.get(ETGenDetails::gensXiaye).visible = general.isShowMyGen;
        awakening->show(general);
    }
}

void genDetails::RefreshDataByKey(const std::string& key)
{
    const auto& page = *pages[nowShowSelectTab];
    const auto row = page.texts.find(key);
    // `GetMasterNameComplete` asks for "junzhu" on whichever tab is open, and that page may have
    // no such text.
    if (row == page.texts.end())
        return;
    // Secrecy comes first and hides the value of a `diebao` row. Next, "junzhu" gets the lord's
    // name if there is a lord; everything else, including "junzhu" without one, takes the general
    // rule.
    if (row->second.diebao && general.isSecret())
        page.write(key, genDetailsConstInfo::hasNoDBString);
    else if (const auto lord = key == "junzhu" ? detailTexts::lordsUid(general) : ""; !lord.empty())
        page.write(key, GetMasterName(lord));
    else
        page.write(key, detailTexts::getGenDetailInfoByType(key, general, ligenChangeTabIndex));
}

void genDetails::RefreshPossessHelpBut() const
{
    auto& help = pages[nowShowSelectTab]->get("possessedHelp");
    help.visible = general.genDetailDB && general.equipment["possessed"]["level"].toInt() > 0;
    // The button's name is set to one of the action names, so it selects which help is opened. The
    // first match wins: a general who passes both tests gets `possessedHelp3`.
    help.name = genRules::isWohuaGen(general.record) ? ETGenDetails::possessedHelp3
        : genRules::isPuppet(general.record)         ? ETGenDetails::possessedHelp2
                                                     : ETGenDetails::possessedHelp1;
}

void genDetails::RefreshTalentShow() const
{
    const auto& page = *pages[switchGenDetails::EQUIP];
    page.showGated({ "tianfuMain", "talentUnopen", "talentOpenLevel", "genDetails_tianfuOpen", ETGenDetails::talentHelp,
                       genDetailsConstInfo::talentHelpPos },
        general);
    // At the highest level both buttons disappear. Below it, the player's own general shows
    // exactly one: levelling up if he has a talent, learning if not.
    const bool canGrow
        = general.isShowMyGen && general.record["talentLevel"].toInt() != pubinfo()["maxTalentLv"].toInt();
    page.get(ETGenDetails::talentLevelup).visible = canGrow && general.talent.exist;
    page.get(ETGenDetails::talentLearn).visible = canGrow && !general.talent.exist;
}

std::string genDetails::GetMasterName(const std::string& uid)
{
    if (!userNameObj.contains(uid))
        askData({ .player = "4.nickName", .uid = uid }, whileOpen(&genDetails::GetMasterNameComplete, uid));
    // Looks again because the answer may arrive within `askData`. Otherwise the text stays empty
    // for now and `GetMasterNameComplete` fills it in.
    return userNameObj.contains(uid) ? userNameObj[uid] : "";
}

void genDetails::GetMasterNameComplete(const std::string& uid, const Value& nodes)
{
    if (!nodes["4.nickName"])
        return;
    userNameObj[uid] = nameInMarkup(nodes["4.nickName"]);
    // Another general may have been opened in the meantime. The name is kept in any case, but
    // written only if it still belongs to the shown general's lord.
    if (general.record && detailTexts::lordsUid(general) == uid)
        RefreshDataByKey("junzhu");
}

}
