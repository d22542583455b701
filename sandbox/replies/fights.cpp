// The requests that all kinds of fights share: interim and final reports, and reward cards.

#include "server/War.h"

#include "app/BusinessType.h"

namespace sandbox {

namespace {

namespace BusinessType = game::BusinessType;

constexpr auto cardsPath = "server.cards";
constexpr auto takenCardsPath = "server.takenCards"; // what the last cards brought, as a text
constexpr auto endedWarPath = "server.endedWar"; // the "rndStr" of the last war that ended
constexpr auto warNewsPath = "server.warNews"; // the acts that told of its end

void takeInterimReport(Call& call) { keepProgress(call.lord, call.info); }

/** A repeated report gets the same answer and changes nothing, as the first answer was lost. */
void takeFinalReport(Call& call)
{
    // After a new start with the same seed, the running war may have the string of the one that ended last.
    const auto war = call.info["rndStr"];
    if (!war || !call.lord[endedWarPath].same(war) || runningWar(call.lord)["rndStr"].same(war)) {
        const auto result = endWar(call.lord, call.info);
        call.lord.set(endedWarPath, war);
        call.lord.remove(cardsPath);
        call.lord.remove(lootPath);
        OnWarEnd::run(call, result);
        call.lord.set(warNewsPath, list(call.acts.items()));
    } else {
        for (const auto& act : call.lord[warNewsPath].items())
            call.act(act.toText());
    }
    call.answer(record({ { "garbageArr", call.lord[cardsPath].otherwise(list()) } }));
}

void giveCards(Call& call)
{
    const bool takesAll = call.info["sec"] == 2; // also the struck ones, whose removal is then not paid
    const auto pubinfo = call.world.pubinfo(), cards = call.lord[cardsPath],
               struck = takesAll ? list() : call.info["buyArr"].otherwise(list());
    require(cards.size(),
        call.lord[takenCardsPath] ? "战利品已经领取过了：" + call.lord[takenCardsPath].toText()
                                  : "没有可以领取的战利品");
    require(struck.size() <= pubinfo["buyPropOneMoney"].size(), "不能排除这么多战利品");
    for (const auto& removal : struck.fields())
        call.lord.pay({ .ingots = pubinfo["buyPropOneMoney"][removal.name].toInt() });

    std::vector<Goods::Props> left;
    for (const auto& [index, card] : cards.fields())
        if (!holds(struck, index))
            left.push_back({ card[0], card[1].toInt() });
    require(!left.empty(), "至少要留下一件战利品");
    if (takesAll)
        call.lord.pay(Goods::ofCost(pubinfo["getAllFightGiftsCost"].toInt()));
    else
        left = { left[call.world.random.below(left.size())] };

    call.lord.remove(cardsPath);
    auto taken = call.lord.give({ .props = left });
    if (const auto loot = call.lord[lootPath])
        taken += "，此战另得" + loot.toText();
    call.lord.set(takenCardsPath, taken);
    call.say("得到" + taken, "战利品");
    call.answer(record({ { "buyArr", struck } }));
}

const Replies fights { {
    { BusinessType::FightSendData, &takeInterimReport },
    { BusinessType::FightSendOver, &takeFinalReport },
    { BusinessType::FightOverGetGift, &giveCards },
} };

const Branch waitingWar { BusinessType::GETINFO_USER,
    [](const Call& call) { return call.info["p"].size() == 1 && call.info["p"][0] == "7|"; },
    [](Call& call) {
        call.answer(record({ { "7", runningWar(call.lord).otherwise(record({ { "isAct", 0 } })) } }));
    } };

const OnHeartbeat callBackToTheWar { [](Call& call) {
    if (runningWar(call.lord))
        call.act("gotoWar");
} };

}

}
