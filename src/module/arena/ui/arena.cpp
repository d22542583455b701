/*
 * Runs the arena's screen: it owns the main page and the two pages that open over it, and keeps
 * them in step with the player's data. init builds the page, asks for the data, listens for
 * notices and then requests the opponents. From there on, notices from the proxy and data changes
 * from the shell each refresh only the parts they concern. release drops everything again,
 * including the portrait cache.
 */
#include "arena.h"

#include "ArenaMainView.h"
#include "UIFunction.h"
#include "app/BusinessType.h"
#include "app/Model.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "arenaPages.h"
#include "module/arena/constInfo/ArenaNames.h"
#include "module/arena/proxy/ProxyArena.h"
#include "module/arena/rules/arenaRules.h"
#include "services/Drawing.h"
#include "services/Utilities.h"
#include "toolkit/DisplayUtils.h"
#include "words/words.h"

namespace game {

arena::arena() = default;
arena::~arena() = default;

void arena::init()
{
    CUi::init();
    despiceIcon = BaseFun::pictureOf(BaseFun::GetObjByClassName("CDespiceIcon"));
    mainView = make<ArenaMainView>();
    root = make<Sprite>();
    root->onTap.add(handler(mainView.get(), &ArenaMainView::hideSelection));
    root->add(mainView);
    add(root);

    askData({ .player = Root::generals, .tables = "generalConProp.data|propsConProp.data|pubinfo.data" },
        whileOpen(&arena::onData));
    // The listeners are added before the opponents are requested, so that the answer cannot be
    // missed.
    AddListener(ModuleName::arena, ETArena::loadeMyrankOK, whileOpen(&arena::onOpponents));
    AddListener(ModuleName::arena, ETArena::openJJC, whileOpen(&arena::onTeam));
    AddListener(ModuleName::arena, ETArena::setmyGensOK, whileOpen(&arena::onTeamSet));
    fetchOpponents();
    wakeup();
}

// Bound to whileAwake, unlike the listeners in init, which are bound to whileOpen. init calls this
// itself for the first opening.
void arena::wakeup() { AddListener(ModuleName::shell, ShellEventType::DataChange, whileAwake(&arena::onDataChange)); }

void arena::release()
{
    removeAll();
    root = listView = detailView = nullptr;
    mainView = nullptr;
    UIFunction::getInstance().release();
    despiceIcon = nullptr;
    node = {};
    CUi::release();
}

void arena::onData(const Value& all)
{
    constexpr double secondsOfDay = 24 * 3600;
    node = all[Root::generals];
    // The setting counts days, the view wants seconds: 3 days become 259200.
    mainView->setData(node, Value(all["pubinfo.data"]["arenaGetRewardDay"].toInt() * secondsOfDay).toInt());
    refresh();
}

void arena::refresh() { mainView->RefreshArenaMainUI(true); }

void arena::fetchOpponents()
{
    Model::getInstance().retrieveProxy<ProxyArena>(moduleName + ProxyArenaType::arena)->LoadMyrankData();
}

// Fetches the opponents again if none are shown, or if a despise request is among the lost types,
// since its effect on the list is then unknown.
void arena::renew(const Value& lostTypes)
{
    refresh();
    if (mainView->hasNoOpponents() || BaseFun::holds(lostTypes, BusinessType::Arena_despise))
        fetchOpponents();
}

void arena::onOpponents(const NoticeEvent& notice) { mainView->RefreshRankuser(notice.body); }

void arena::onTeamSet(const NoticeEvent& notice)
{
    if (const auto team = notice.body["jjcGens"]) {
        // The team has to be stored first, because RefreshMyGens reads it from the player's data.
        storeTeam(team);
        mainView->RefreshMyGens();
    }
    if (notice.body["refresh"])
        fetchOpponents();
}

void arena::storeTeam(const Value& team)
{
    // A team may arrive before the player's data; there is no record to put it into then, and it
    // is ignored.
    if (node.isRecord())
        node.set("jjcGens", team);
}

void arena::onDataChange(const NoticeEvent& notice)
{
    const auto* change = notice.body.as<NoticeData>();
    // Searches for the field within the change's name, so one change can match several of the
    // checks below; they are therefore not alternatives. A notice with another kind of body
    // matches none.
    const auto names = [&](const char* field) { return change && change->name.find(field) != std::string::npos; };
    if (names("jjcGens.gens"))
        mainView->RefreshMyGens();
    if (names("jjcNum"))
        mainView->RefreshArenaMainUI(false);
    if (names("jjcTime"))
        mainView->RefreshFailtime();
    if (names("jjcPrizeTime"))
        mainView->RefreshRewardtime();
    if (names("jjcRank")) {
        mainView->RefreshArenaMainUI(false);
        // A new rank brings other opponents, so updating the number alone is not enough.
        fetchOpponents();
    }
}

void arena::ShowListMainUI(const Value& answer)
{
    if (isOpen())
        showPage(listView, make<ArenaListView>(ArenaRules::rankListOf(answer), node));
}

void arena::ShowDetailMainUI(const Value& entry)
{
    if (isOpen())
        showPage(detailView, make<ArenaDetailView>(entry));
}

void arena::showPage(Ref<Sprite>& shown, const Ref<Sprite>& page)
{
    // Replaces an earlier page of the same kind, so that at most one list and one detail page
    // exist. Adding the new one last puts it on top, and a list stays open under a detail page.
    DisplayUtils::removeFromParent(std::exchange(shown, page));
    root->add(page);
}

}
