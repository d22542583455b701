/*
 * Answers the arena's requests: lists of rivals and ranks, the team, fights, rewards, and paying
 * to end a rest or to despise a lord. Ranks count from 0 and are stored with the lords; a Ladder
 * sorts them anew for a request, and its places are what the replies go by. A fight runs in two
 * parts: fightInArena checks, charges and begins the war, and settleArenaFight later handles its
 * result, finding the opponent by the uid kept in the plan. A hook refills the daily fights.
 */
#include "server/Generals.h"
#include "server/War.h"

#include "app/BusinessType.h"

namespace sandbox {

namespace {

namespace BusinessType = game::BusinessType;

constexpr auto arenaWar = "arena";
constexpr int teamSlots = 5, dailyFights = 10;
constexpr Seconds coolDown = 10 * minute;

/** All lords by arena rank, the best first. Among equal ranks, the sender of the request comes first. */
class Ladder {
public:
    explicit Ladder(const Call& call)
        : lords(call.world.lords())
    {
        // The sender has to be on the ladder: for a lord who isn't, rankOf gives the size, which
        // is no valid place for at.
        if (!std::ranges::count(lords, &call.lord))
            lords.push_back(&call.lord);
        std::ranges::stable_sort(
            lords, {}, [&](const Lord* lord) { return std::pair((*lord)["2.jjcRank"].toInt(), lord != &call.lord); });
    }

    int size() const { return static_cast<int>(lords.size()); }
    int rankOf(const Lord& lord) const { return static_cast<int>(std::ranges::find(lords, &lord) - lords.begin()); }
    const Lord& at(int rank) const { return *lords[rank]; }

    /** The winner changes places with a lord above him. Everybody's place is stored, as newcomers share one. */
    void settle(const Lord& winner, const Lord& loser)
    {
        // A winner at 7 who beats 4 swaps with him, while 5 and 6 stay. A winner already above the
        // loser keeps his place.
        if (const int from = rankOf(winner), to = rankOf(loser); from > to)
            std::swap(lords[from], lords[to]);
        for (int rank = 0; rank < size(); ++rank)
            if (at(rank)["2.jjcRank"] != rank)
                lords[rank]->set("2.jjcRank", rank);
    }

private:
    std::vector<Lord*> lords;
};

/** A copy of the general in that slot of the arena team, at full life; absent for an empty slot. */
Value teamMember(const Lord& lord, int slot)
{
    const auto key = lord["2.jjcGens.gens"][slot];
    // A stored team may name a general who is gone or no longer in service, so he is looked up
    // again each time. The copy keeps the healing below out of the lord's own data.
    const auto general = key ? copyOf(lord["2.gens"][key]) : Value();
    if (!general || !isInService(general))
        return {};
    general.set("life", general["maxLife"]);
    return general;
}

std::vector<Value> arenaTeam(const Lord& lord)
{
    std::vector<Value> members;
    for (int slot = 0; slot < teamSlots; ++slot)
        if (const auto general = teamMember(lord, slot))
            members.push_back(fighterOf(lord, lord["2.jjcGens.gens"][slot], general));
    return members;
}

Value lieutenantsOf(const Value& general)
{
    const auto keys = list();
    for (const auto* slot : { "li0id", "li1id" })
        if (const auto id = general["lieutenant"][slot]; id && id != -1)
            keys.push(keyOf("g", id));
    return keys;
}

Value arenaEntry(const Lord& lord, int rank)
{
    const auto kinds = list(), powers = list(), lieutenants = list();
    int total = 0; // five times what is shown
    // Each list gets one item per slot, even for an empty one, so that equal places in them mean
    // the same general. Powers are summed as whole numbers and divided last: 300 + 250 + 100 gives
    // 650, shown as 130.
    for (int slot = 0; slot < teamSlots; ++slot) {
        const auto general = teamMember(lord, slot);
        const auto now = general ? fighterOf(lord, slot, general)["now"] : Value();
        const int power = now["attack"].toInt() + now["defense"].toInt() + now["speed"].toInt();
        total += power;
        kinds.push(general ? keyOf("g", general["id"]) : "");
        powers.push(power / 5.0);
        lieutenants.push(lieutenantsOf(general));
    }
    return record(
        { { "id", lord.uid }, { "rank", rank }, { "name", lord["4.nickName"] }, { "headPic", lord["4.headPic"] },
            { "zhanli", Value(total / 5.0).toText() }, { "jjcDespiseing", int(!hasCome(lord["server.despisedUntil"])) },
            { "trend", lord["server.arenaTrend"].toInt() }, { "conf", kinds }, { "gzhanli", powers },
            { "ligen", lieutenants } });
}

/** Lists the four lords above the sender, the sender, and one below, shifted at the ends of the ladder. */
void giveOpponents(Call& call)
{
    const Ladder ladder(call);
    // Of 20 lords, a sender at 10 sees 6 to 11, one at 2 sees 0 to 5, and the last at 19 sees 14
    // to 19. With fewer than six lords, first becomes 0 and all are listed.
    const int own = ladder.rankOf(call.lord), first = std::max(0, std::min(own - 4, ladder.size() - 6));
    // giveArenaReward reads the stored rank, not a ladder, so the place shown here is stored.
    if (call.lord["2.jjcRank"] != own)
        call.lord.set("2.jjcRank", own);
    const auto entries = list();
    for (int rank = first; rank < std::min(first + 6, ladder.size()); ++rank)
        entries.push(arenaEntry(ladder.at(rank), rank));
    call.answer(entries);
}

/** The best comes last. */
void giveRankList(Call& call)
{
    const Ladder ladder(call);
    const auto entries = list();
    // A num of 3 lists ranks 2, 1 and 0. The clamp turns a negative number into an empty list and
    // limits a large one to the ladder.
    for (int rank = std::clamp(call.info["num"].toInt(), 0, ladder.size()); rank-- > 0;)
        entries.push(arenaEntry(ladder.at(rank), rank));
    call.answer(entries);
}

void setArenaTeam(Call& call)
{
    const auto team = list();
    // The team is stored after all slots have passed. Comparing with the slots before is enough to
    // find a general named twice, and an empty slot is kept as an empty text so that the others
    // don't move.
    for (int slot = 0; slot < teamSlots; ++slot) {
        const auto named = call.info["gens"][slot];
        if (named) {
            const auto general = call.lord.ownGeneral(named);
            require(canFight(call.world, general), nameOf(call.world, general) + "不能上阵");
            require(!holds(team, keyOf("g", named)), "一名武将只能上阵一次");
        }
        team.push(named ? keyOf("g", named) : "");
    }
    call.lord.set("2.jjcGens.gens", team);
    call.answer(record({ { "jjcGens", call.lord["2.jjcGens"] } }));
}

// Positive while the lord has to rest: a defeat 4 minutes ago leaves 6 minutes. A stored time of 0
// counts as long over.
Seconds coolDownLeft(const Lord& lord) { return secondsOf(lord["2.jjcTime"]) + coolDown - now(); }

void fightInArena(Call& call, bool isBought)
{
    auto& lord = call.lord;
    const Ladder ladder(call);
    const auto& opponent = call.world.knownLord(call.info["ontherUid"]);
    // The player chose from a list that may be out of date. Then nothing is charged, and the
    // client is told to refresh.
    if (call.info["targetRank"] != ladder.rankOf(opponent)) {
        call.say("对手的排名已经变化，请重新选择");
        return call.answer(record({ { "refresh", 1 } }));
    }
    // Five is the furthest that giveOpponents shows, to the last lord on the ladder.
    const int lead = ladder.rankOf(lord) - ladder.rankOf(opponent);
    require(lead > 0 && lead <= 5, "只能挑战排名稍高的对手");
    require(coolDownLeft(lord) <= 0, "刚刚战败，请休整片刻再来");
    // A free fight is used up first, even when the player has agreed to pay.
    if (lord["2.jjcNum"].toInt() > 0) { // midnight may have passed since the player agreed to pay
        lord.add("2.jjcNum", -1);
    } else {
        require(isBought, "今日的挑战次数已经用完");
        lord.pay(Goods::ofCost(call.world.pubinfo()["arenaBuyFightCost"].toInt()));
    }
    lord.set("server.arenaDay", now());

    WarPlan plan { arenaWar, record({ { "uid", opponent.uid } }), arenaTeam(lord), arenaTeam(opponent),
        record({ { "alwaysAuto", 1 }, { "autoFight", 1 }, { "spaceID", 9 } }) };
    require(!plan.attackers.empty(), "至少要有一名武将上阵");
    // An opponent without a usable team is replaced by strangers, so the war has defenders.
    if (plan.defenders.empty())
        plan.defenders = strangers(lord, { call.world.sample["defenders"][0] }, 0);
    beginWar(lord, plan);
    call.act("gotoWar");
}

void settleArenaFight(Call& call, const WarResult& result)
{
    constexpr int risen = 1, fallen = 2;
    // This is called for other wars as well, so the kind is checked first. A defeat just starts
    // the rest and leaves the ranks alone.
    if (result.kind != arenaWar)
        return;
    if (!result.isWon)
        return call.lord.set("2.jjcTime", now());
    auto& opponent = call.world.knownLord(result.details["uid"]);
    // Ranks may have changed since the fight began, so the ladder is built again.
    Ladder ladder(call);
    ladder.settle(call.lord, opponent);
    call.lord.set("server.arenaTrend", risen);
    opponent.set("server.arenaTrend", fallen);
    call.say("主公的排名升到了第" + std::to_string(ladder.rankOf(call.lord) + 1) + "名", "挑战成功");
}

void giveArenaReward(Call& call)
{
    const auto period = call.world.pubinfo()["arenaGetRewardDay"].toInt() * day;
    require(secondsOf(call.lord["2.jjcPrizeTime"]) + period <= now(), "每日领奖一次，请等倒计时结束");
    // Rank 0 gets 50 shares, that is 50000 copper and 500 renown; from rank 49 on, it stays at one
    // share.
    const int share = std::max(1, 50 - call.lord["2.jjcRank"].toInt());
    call.lord.set("2.jjcPrizeTime", now());
    call.say("得到" + call.lord.give({ .copper = 1000 * share, .renown = 10 * share }));
}

void endCoolDown(Call& call)
{
    const auto left = std::min(coolDownLeft(call.lord), coolDown);
    require(left > 0, "主公已经可以再战");
    // The price is one ingot for each full minute left, plus one: 6 minutes 30 seconds cost 7. The
    // limit above keeps it at 11 or less.
    call.lord.pay({ .ingots = static_cast<int>(left / minute) + 1 });
    call.lord.set("2.jjcTime", 0);
}

void despise(Call& call)
{
    const Ladder ladder(call);
    auto& target = call.world.knownLord(call.info["uid"]);
    require(ladder.rankOf(target) > ladder.rankOf(call.lord), "只能鄙视排名更低的主公");
    require(hasCome(target["server.despisedUntil"]), "这位主公正在遭人鄙视");
    call.lord.pay(Goods::ofAmounts(call.world.pubinfo()["arenaDespiseCost"]));
    target.set("server.despisedUntil", now() + day);
    target.receive({ "遭到鄙视", call.lord.nameInText() + "在武豪榜上鄙视了主公" });
    call.say("主公鄙视了" + target.nameInText()); // the open rank list isn't refreshed
    call.answer(record({ { "refresh", 1 } }));
}

void renewArenaFights(Lord& lord)
{
    // arenaDay holds the time of the last fight. Without one there is nothing to refill, and on
    // the same day it is too early. Removing it makes later calls return here until the next
    // fight; unused fights don't add up, as the number is set anew.
    if (!lord["server.arenaDay"] || isToday(lord["server.arenaDay"]))
        return;
    lord.remove("server.arenaDay");
    lord.set("2.jjcNum", dailyFights);
}

const Replies arenaReplies { {
    { BusinessType::Arena_myrank, &giveOpponents },
    { BusinessType::Arena_rank, &giveRankList },
    { BusinessType::Arena_setmygens, &setArenaTeam },
    { BusinessType::Arena_fight, [](Call& call) { fightInArena(call, false); } },
    { BusinessType::Arena_buyfighttime, [](Call& call) { fightInArena(call, true); } },
    { BusinessType::Arena_getreward, &giveArenaReward },
    { BusinessType::Arena_removefail, &endCoolDown },
    { BusinessType::Arena_despise, &despise },
} };
const OnWarEnd arenaFightEnds { &settleArenaFight };
const OnTimePassed arenaDays { &renewArenaFights };

}

}
