/*
 * Runs a lottery wheel, a shop for its points, and recipes that turn goods into others.
 * `playLottery` chooses between one spin, nine spins and the shop. Both kinds of spin pay first
 * and then meet in `winPrizes`, which gives the goods, adds points and counts the hits under the
 * day's key. `tellYesterdaysPrizes` reads these counts back, so both must build the same path.
 * Recipes use `makeRecipe`, which pays one side and gives the other.
 */
#include "app/BusinessType.h"
#include "runtime/core/Date.h"
#include "server/Generals.h"
#include "server/Replies.h"

namespace sandbox {

namespace {

const std::string lotteryPath = "8.activity.choujiang";

/** "2015305" for 5 March 2015. */
std::string drawDayKey(Seconds moment)
{
    // `Date` takes milliseconds, and the day changes at midnight UTC. Only the day is padded,
    // which keeps the keys distinct: 11 January gives "2015111" and 1 November "20151101".
    const auto date = Date { static_cast<double>(moment) * 1000 }.utc();
    return std::to_string(date.year) + std::to_string(date.month) + (date.day < 10 ? "0" : "")
        + std::to_string(date.day);
}

/** Returns a sector, with a chance proportional to its width. */
int spinWheel(World& world)
{
    const auto prizes = world.sample["lottery"]["prizes"];
    // Walks along the widths until the angle falls below zero. With widths 90 and 270, an angle of
    // 100 leaves 10 after the first sector and stops in sector 1. The widths must add up to at
    // least 360, or the walk would run past the last sector.
    int angle = world.random.below(360), sector = 0;
    while ((angle -= prizes[sector]["width"].toInt()) >= 0)
        ++sector;
    return sector;
}

/** Gives the prizes of all spins, and answers with the best sector that was hit. */
void winPrizes(Call& call, int spins, int points)
{
    const auto prizes = call.world.sample["lottery"]["prizes"];
    // The map is ordered by sector, so its first key is the lowest sector hit, which counts as the
    // best. Spins on 5, 2 and 2 give two hits for 2 and one for 5, and the answer names 2. At
    // least one spin is needed, since the first entry is read without a check.
    std::map<int, int> hits;
    for (int spin = 0; spin < spins; ++spin)
        ++hits[spinWheel(call.world)];

    Goods won;
    for (const auto& [sector, count] : hits) {
        const auto prize = prizes[sector];
        won.copper += count * prize["copper"].toInt();
        won.ingots += count * prize["ingots"].toInt();
        won.food += count * prize["food"].toInt();
        if (prize["prop"])
            won.props.push_back({ prize["prop"], count });
        // Sectors count from 0 but the stored boxes from 1.
        const auto path = "server.lotteryHits." + drawDayKey(now()) + ".box" + std::to_string(sector + 1);
        call.lord.add(path, count);
    }
    call.lord.add(lotteryPath + ".jifen", points);
    const auto text = "恭喜主公抽得" + call.lord.give(won) + "，积分+" + std::to_string(points) + "。";
    call.answer(record({ { "r", hits.begin()->first }, { "msg", text } }));
}

void drawOnce(Call& call)
{
    const auto costs = call.world.pubinfo()["lotteryCost"];
    const auto path = lotteryPath + ".chouDay." + drawDayKey(now());
    // The price follows the number of single draws already made today. With three prices, the
    // first draw takes index 0, and the third and all later ones take index 2. The list must have
    // at least one price.
    call.lord.pay({ .ingots = costs[std::min<std::size_t>(call.lord[path].toInt(), costs.size() - 1)].toInt() });
    call.lord.add(path, 1);
    winPrizes(call, 1, call.world.sample["lottery"]["points"].toInt());
}

// Nine spins have a fixed price, with the second entry for lords of a high enough VIP level, and
// bring ten times the points of one. They don't raise the day's count that sets the price of
// single draws.
void drawNine(Call& call)
{
    const auto rules = call.world.sample["lottery"];
    const bool isCheaper = call.lord.vipLevel() >= rules["cheaperFromVip"].toInt();
    call.lord.pay({ .ingots = call.world.pubinfo()["lotteryCost9chou"][isCheaper ? 1 : 0].toInt() });
    winPrizes(call, 9, 10 * rules["points"].toInt());
}

/** The time windows of the offers follow the device's clock, so only the client can check them. */
void exchangePoints(Call& call)
{
    const auto pubinfo = call.world.pubinfo();
    const auto id = call.info["index"].toText();
    // Generals are looked up before props, each in two lists. `general` stays unset when only a
    // prop matches, and this decides below what is given.
    const auto general = pubinfo["lotteryGensOfJifen_famous"][id].otherwise(pubinfo["lotteryGensOfJifen"][id]);
    const auto offer
        = general.otherwise(pubinfo["lotteryToolsOfJifen_new"][id]).otherwise(pubinfo["lotteryToolsOfJifen"][id]);
    require(offer, "没有这件奖品");
    require(call.lord[lotteryPath + ".jifen"].toInt() >= offer["cost"].toInt(), "积分不足");
    call.lord.add(lotteryPath + ".jifen", -offer["cost"].toInt());
    // A general's id stands inside the offer, while for a prop the requested index is itself the
    // id.
    if (general)
        call.lord.addGeneral(makeGeneral(call.world, general["property"]["id"].toInt()));
    else
        call.lord.giveProps(id);
    call.answer(record({ { "msg", "兑换成功，得到" + offer["name"].toText() + "。" } }));
}

void playLottery(Call& call)
{
    const int index = call.info["index"].toInt();
    // Any index except 0 and 1 goes to the shop, which reads it again as text. So 0 and 1 are
    // never looked up as offers.
    index == 0 ? drawOnce(call) : index == 1 ? drawNine(call) : exchangePoints(call);
}

void tellYesterdaysPrizes(Call& call)
{
    const auto hits = call.lord["server.lotteryHits." + drawDayKey(now() - day)];
    const auto counts = record();
    // Goes over all sectors and not just the stored hits, so that boxes nobody hit are sent as 0.
    for (std::size_t sector = 1; sector <= call.world.sample["lottery"]["prizes"].size(); ++sector)
        counts.set("box" + std::to_string(sector), hits["box" + std::to_string(sector)].toInt());
    call.answer(counts);
}

Goods goodsOfRecipe(const Value& entries)
{
    Goods goods;
    for (const auto& entry : entries.items()) {
        // Entries of this type are ingots. All others are taken as props with an id.
        if (entry["type"] == "userMoney")
            goods.ingots += entry["num"].toInt();
        else
            goods.props.push_back({ entry["id"], entry["num"].toInt() });
    }
    return goods;
}

void makeRecipe(Call& call, const Value& inputs, const Value& outputs, const std::string& success)
{
    call.lord.pay(goodsOfRecipe(inputs));
    call.answer(record({ { "msg", success + call.lord.give(goodsOfRecipe(outputs)) + "。" } }));
}

void exchangeEquipment(Call& call)
{
    const auto recipe = call.world.pubinfo()["exchangeWeaponCfg"][call.info["index"]];
    require(recipe, "没有这个配方");
    // This table holds single entries, so they are wrapped in lists for `makeRecipe`. The upgrade
    // table already has lists.
    makeRecipe(call, list({ recipe["origin1"], recipe["origin2"] }), list({ recipe["get"] }), "兑换成功，得到");
}

void upgradeEquipment(Call& call)
{
    const auto recipe = call.world.pubinfo()["weaponLevelupCfg"][call.info["index"]];
    require(recipe, "没有这个配方");
    makeRecipe(call, recipe["origin"], recipe["get"], "升级成功，得到");
}

const Replies lotteryAndRecipes { {
    { game::BusinessType::LotteryDraw, &playLottery },
    { game::BusinessType::LotteryRecord, &tellYesterdaysPrizes },
    { game::BusinessType::ExchangeEquipment, &exchangeEquipment },
    { game::BusinessType::UpgradeEquipment, &upgradeEquipment },
} };

}

}
