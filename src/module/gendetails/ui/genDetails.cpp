// The screen's life cycle, data and paging. The tabs are in genDetailsTabs.cpp, the touches in genDetailsTouches.cpp.

#include "genDetails.h"

#include "CSkillManager.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/gendetails/constInfo/genDetailsConstInfo.h"
#include "module/gendetails/stateswitch/switchGenDetails.h"
#include "module/shell/lookUps.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/StageCover.h"
#include "toolkit/bag/ETBag.h"
#include "words/words.h"

namespace game {

namespace {

// Looks the key up among the generals of the lord whose screen is open, who need not be the
// player. The result is empty if he has no such general.
Value listedGeneral(const Value& key)
{
    return playerData(Collection::generals, switchGenDetails::getInstance().UID)[key];
}

}

void genDetails::init()
{
    CUi::init();
    // Must come before `wakeup`, which already uses the pager and the main sprite built here.
    InitUI();
    if (ConstInfo::getInstance().isGameReady) // during the start-up the screen is only built
        wakeup();
}

// Builds only what all tabs share: title, tab bar, head panel, pager and pet layer. The tab pages
// follow in `InitTabUI` when they are first shown.
void genDetails::InitUI()
{
    constexpr double titleHeight = 70;
    const auto title = make<ScreenFrame>("", handler(this, &genDetails::goBack));
    title->reset(ConstInfo::getInstance().gameSize(), opaqueBackground());
    title->paintArt("CPublic_linew", { 0, titleHeight - 2, double(STAGE_WIDTH), 2 });
    title->onTap.add(handler(this, &genDetails::OnClickMainSp));
    mainSelect = UIMakerFunction::AddSelectTab(genDetailsConstInfo::mainUIConfig(), *title);
    mainSelect->onTap.add(handler(this, &genDetails::OnClickButton));
    add(title);

    genDetailsMainSp = make<Sprite>();
    genDetailsMainSp->y = titleHeight;
    genDetailsMainSp->add(stageCover());
    genDetailsMainSp->onTap.add(handler(this, &genDetails::OnClickMainSp));
    add(genDetailsMainSp);

    head = make<genHeadDetails>();
    head->isShowNickname = true;
    head->init();
    head->x = genDetailsConstInfo::genheadPostion.x + ScreenFrame::offset().x;
    head->y = genDetailsConstInfo::genheadPostion.y + ScreenFrame::offset().y;
    head->addEventListener(genHeadDetails::CLICKWEAP, handler(this, &genDetails::OnClickWeapen));
    head->onAction.add(handler(this, &genDetails::onHeadAction));
    genDetailsMainSp->add(head);

    pager = make<Pager>(genDetailsMainSp);
    // Paging skips keys whose general no longer exists, since the list of keys given to the screen
    // is not shortened when a general is deleted.
    pager->isPassedOver = [](const std::string& key) { return !listedGeneral(key); };
    pager->onTurn.add(handler(this, &genDetails::ChangePage));
    pager->arrows->x = -20;
    pager->arrows->y = 8;
    add(pager);

    pets = make<PetWindows>();
    pets->onAction.add(handler(this, &genDetails::onPartsAction));
    // Added last, so that the pet windows lie above the panels and the pager.
    add(pets);
}

void genDetails::release()
{
    // The page's existence tells that the skill manager was initialised. It is a singleton that
    // outlives the page, so it is detached here, before `pages` is emptied.
    if (pages[switchGenDetails::SKILL]) {
        CSkillManager::getInstance().removeFromParent();
        CSkillManager::getInstance().release();
    }
    if (shelf)
        shelf->release();
    // `InitUI` builds the head and the pager together, so one test covers both.
    if (head) {
        head->release();
        pager->release();
    }
    removeAll();
    pages = {};
    shelf = nullptr;
    people = nullptr;
    awakening = nullptr;
    pets = nullptr;
    head = nullptr;
    pager = nullptr;
    mainSelect = nullptr;
    genDetailsMainSp = nullptr;
    general = {};
    // Forgetting the owner makes the next `refresh` request his data again.
    lastShowUID.clear();
    userNameObj.clear();
    CUi::release();
}

void genDetails::sleep()
{
    if (pages[switchGenDetails::SKILL])
        CSkillManager::getInstance().fallAsleep();
    pets->removeAll();
    pager->release();
    // Clearing this forces a new request after waking, even for the same owner.
    lastShowUID.clear();
    SetSelectTab({ true, true, true }, switchGenDetails::EQUIP);
    // Handed back to `wakeup`, which reads it, so the follower page survives the sleep.
    switchGenDetails::getInstance().defaultLigen = ligenChangeTabIndex;
}

void genDetails::wakeup()
{
    const auto& opening = switchGenDetails::getInstance();
    AddRemoveDataChange();
    ligenChangeTabIndex = opening.defaultLigen;
    // There is no shelf until the equipment tab has been shown; `InitTabUI` then applies the same
    // default list.
    if (shelf) {
        shelf->selectList(opening.defaultBagSelect);
        shelf->RefreshBag(true);
    }
    refresh();
}

void genDetails::AddRemoveDataChange()
{
    watchData({ "3.props.*.number" }, whileAwake(&genDetails::onPropsChanged));
    AddListener(ModuleName::genDetails, ETGenDetails::getUserInfoOK, whileAwake(&genDetails::onOpponents));
    AddListener(ModuleName::genDetails, ETGenDetails::pet_setnotice, whileAwake(&genDetails::onPetButton));
    AddListener(ModuleName::bag, ETBag::SelectProp, whileAwake(&genDetails::OnClickBag));
}

void genDetails::refresh()
{
    const auto& owner = switchGenDetails::getInstance().UID;
    // No new request for the same owner. If his data are still under way, `showGeneral` returns at
    // once, and the answer shows the general later.
    if (lastShowUID == owner)
        return showGeneral(false);
    // The previous general stays visible, but takes no touches, until the data arrive; that may be within `askData`.
    lastShowUID = owner;
    hasOwnersData = genDetailsMainSp->mouseChildren = pager->arrows->visible = false;
    watchData({ Collection::generals }, whileAwake(&genDetails::DataChange), owner);
    askData({ .player = "2|1|4", .uid = owner }, whileAwake(&genDetails::loadUserInfoComplete));
}

void genDetails::loadUserInfoComplete(const Value& nodes)
{
    // An answer without generals leaves `hasOwnersData` false, so `showGeneral` and `DataChange`
    // go on doing nothing.
    if (!nodes[Root::generals])
        return;
    hasOwnersData = true;
    // Keeps the owner's name at hand, which spares `GetMasterName` a request when he is also the
    // lord to be named.
    userNameObj[lastShowUID] = nameInMarkup(nodes[Root::profile]["nickName"]);
    showGeneral(false);
}

// Reads the general again from the current key and owner. It also hides the main sprite if there
// is no record, and otherwise gives back the touches that `refresh` took away.
bool genDetails::InitCurGenData()
{
    const auto& opening = switchGenDetails::getInstance();
    general = ShownGeneral(opening.gid[opening.gidIndex].toText(), lastShowUID);
    genDetailsMainSp->visible = genDetailsMainSp->mouseChildren = bool(general.record);
    return bool(general.record);
}

/**
 * With `keepsTabs`, the tabs change only if the player's rights to this general differ from those to the previous one.
 */
void genDetails::showGeneral(bool keepsTabs)
{
    if (!hasOwnersData)
        return;
    // A copy, because `InitCurGenData` replaces `general` and the comparisons below need the
    // previous one.
    const auto before = general;
    // Done before the record is tested, so the pager has the current keys even when this general
    // is missing.
    RefreshTurnPage();
    InitCurGenData();
    pets->hideFightList();
    // The list of opponents closes at every showing, but the pet's pop-up only when another
    // general appears. A mere data change leaves it open.
    if (general.key != before.key)
        pets->removeAll();
    if (!general.record)
        return;
    head->genKey = general.key;
    head->Refresh(general.record, general.row, general.genDetailDB, general.isShowMyGen, pubinfo()["removeAmuletCost"]);
    // Paging between two of the player's own generals with equal `genDetailDB` keeps the chosen
    // tab; moving on to someone else's applies the rules again.
    if (!keepsTabs || general.isShowMyGen != before.isShowMyGen || general.genDetailDB != before.genDetailDB)
        applyTabRules();
    showTab();
}

void genDetails::RefreshTurnPage()
{
    const auto& opening = switchGenDetails::getInstance();
    std::vector<std::string> keys;
    for (const auto& key : opening.gid.items())
        keys.push_back(key.toText());
    // The callback supplies a neighbour's name from his key, or an empty text if he is no longer
    // listed.
    pager->setKeys(keys, opening.gidIndex, [](const std::string& key) {
        const auto neighbour = listedGeneral(key);
        return neighbour ? generalName(generalRow(neighbour["id"])) : "";
    });
}

void genDetails::ChangePage(int index)
{
    // The index is kept in `switchGenDetails`, where `InitCurGenData` and `RefreshTurnPage` read
    // it.
    switchGenDetails::getInstance().gidIndex = index;
    showGeneral(true);
}

// Redraws as little as the changed path allows. Deletion is tested first, because there is nothing
// left to redraw then. Changes to skills refresh only the skill tab, those to followers or wives
// only the page texts and panels, and the rest the whole general.
void genDetails::DataChange(const NoticeData& change)
{
    if (!hasOwnersData || !change.touches("2.gens." + general.key))
        return;
    // Searches for a part of the path, so "wife" also finds `swife0` and `swifeNum`, and one test
    // covers wives and concubines.
    const auto names = [&](const char* part) { return change.name.find(part) != change.name.npos; };
    if (general.record && !listedGeneral(general.key))
        onGeneralGone();
    else if (names("skill"))
        RefreshSkill();
    else if (!names("lieutenant") && !names("piangiang") && !names("wife"))
        showGeneral(true);
    else if (InitCurGenData())
        RefreshGenDetail();
}

void genDetails::onPropsChanged()
{
    if (shelf)
        shelf->RefreshBag(true);
}

/** The shown general was deleted: shows the next one, or closes the screen if none is left. */
void genDetails::onGeneralGone()
{
    // The pager passes over missing generals, so turning makes sense only if at least one key is
    // still listed.
    if (std::ranges::any_of(
            switchGenDetails::getInstance().gid.items(), [](const Value& key) { return bool(listedGeneral(key)); }))
        pager->turn(1);
    else
        View::getInstance().hideUi(ModuleName::genDetails);
}

}
