/*
 * Handles VIP levels: renting, extending and earning them, ending rents as time passes, and
 * describing the privileges to players. The lord's current level is a single field, whether rented
 * or earned; an end time beside it marks a rent, and the level to fall back to is saved when the
 * rent starts. Prices come from text formulas in the world's public settings, filled in with the
 * lord's state. The descriptions are built once when the world begins.
 */
#include "server/Replies.h"

#include "app/BusinessType.h"
#include "app/HelpType.h"
#include "services/Arithmetic.h"
#include "services/Utilities.h"

// A VIP level is earned permanently by payments of real money, or rented for some days with ingots.
namespace sandbox {

namespace {

constexpr auto rentEnd = "0.vipLevelEndTime";
constexpr auto levelAfterRent = "server.lastingVipLevel";

int levelOfPayments(const Lord& lord)
{
    double total = 0;
    for (const auto& pay : lord["8.pays"].items())
        total += pay["rmb"].toNumber();
    const auto costs = lord.world.pubinfo()["vipCost"].items();
    // Counts the thresholds reached and takes 1 off for level 0. With costs 0, 10 and 50, payments
    // of 30 reach two of them, which is level 1. This needs costs that rise with the level.
    return int(std::ranges::count_if(costs, [&](const Value& cost) { return cost.toNumber() <= total; })) - 1;
}

Seconds rentPeriod(const Lord& lord) { return lord.world.pubinfo()["vipKeeyTime"].toInt() * day; }
// Zero when the rent is over, never negative.
Seconds rentLeft(const Lord& lord) { return std::max<Seconds>(0, secondsOf(lord[rentEnd]) - now()); }

/** By the two formulas of "vipFormula" whose names begin with `deal`. */
Goods priceOfLevel(const Lord& lord, const std::string& deal, int level)
{
    const auto pubinfo = lord.world.pubinfo();
    // Placeholders and values are matched by position, so both lists must grow together. The days
    // left are whole days: 36 hours count as 1.
    std::vector<Value> placeholders { "@a@", "@b@", "@day@" }, values { lord.vipLevel(), level, rentLeft(lord) / day };
    for (const std::string setting : { "vpd", "vipKeeyTime", "maxVipLv", "maxVipUpPct", "maxVipKeepPct" }) {
        placeholders.push_back('@' + setting + '@');
        values.push_back(pubinfo[setting]);
    }
    const auto result = [&](const char* formula) {
        return game::Arithmetic::getStrResult(
            game::BaseFun::ReplaceString(placeholders, values, pubinfo["vipFormula"][deal + formula].toText()));
    };
    // The cost loses its fraction before the rebate and the result loses it after: a cost of 100.7
    // with a rebate of 0.25 gives 100 * 0.75 = 75. A negative price becomes 0.
    return { .ingots = std::max(0, static_cast<int>(std::trunc(result("Cost")) * (1 - result("Rebate")))) };
}

void congratulate(const Call& call) { call.say("恭喜主公成为VIP" + std::to_string(call.lord.vipLevel()) + "！"); }

void rentLevel(Call& call, int level)
{
    auto& lord = call.lord;
    require(level > lord.vipLevel() && level <= call.world.pubinfo()["maxVipLv"].toInt(), "不能开通这个贵宾等级");
    // Paid before the fields below change, as the price depends on the present level and the days
    // left.
    lord.pay(priceOfLevel(lord, "vipLvup", level));
    // Saved only when no rent is running, because vipLevel would otherwise be a rented level. A
    // lord of level 2 who rents 4 and then 6 still falls back to 2.
    if (!lord[rentEnd])
        lord.set(levelAfterRent, lord.vipLevel());
    lord.set("0.vipLevel", level);
    // The new period starts now; the days left are not added, unlike in renewRent, but the price
    // formula receives them.
    lord.set(rentEnd, dateOf(now() + rentPeriod(lord)));
    congratulate(call);
}

void renewRent(Call& call)
{
    auto& lord = call.lord;
    require(lord[rentEnd], "累计充值还没有达到下一个贵宾等级");
    lord.pay(priceOfLevel(lord, "vipKeep", lord.vipLevel()));
    // Adds a full period to the time left, so renewing early loses no days.
    lord.set(rentEnd, dateOf(now() + rentLeft(lord) + rentPeriod(lord)));
    call.say("贵宾的期限已经延长");
}

void setLastingLevel(Lord& lord, int level)
{
    lord.set("0.vipLevel", level);
    // Without an end time the level counts as lasting, and the next rent will save it anew.
    lord.remove(rentEnd);
    lord.remove(levelAfterRent);
}

/** Without a level in the request, grants the level that the payments have reached, or else renews the rented one. */
void handleVip(Call& call)
{
    if (call.info.has("vipLevel"))
        return rentLevel(call, call.info["vipLevel"].toInt());
    // The level may be a rented one. Payments that reach beyond it end the rent and make the
    // higher level lasting.
    if (levelOfPayments(call.lord) <= call.lord.vipLevel())
        return renewRent(call);
    setLastingLevel(call.lord, levelOfPayments(call.lord));
    congratulate(call);
}

void endRent(Lord& lord)
{
    // Payments made during the rent may have reached more than the saved level, so the higher of
    // the two is kept.
    if (lord[rentEnd] && hasCome(lord[rentEnd]))
        setLastingLevel(lord, std::max(lord[levelAfterRent].toInt(), levelOfPayments(lord)));
}

std::string textOf(const Value& privilege, const std::string& number)
{
    return game::BaseFun::ReplaceString({ "[num]" }, { number }, privilege["info"].toText());
}

/** A fraction is a share, and a negative number means that there is no limit. */
std::string numberAt(const Value& privilege, int level)
{
    const auto ratio = privilege["ratio"][level];
    // 0.25 becomes "25%" and -1 means no limit, while 1 and above are shown as they are, so 1 is a
    // plain number and not 100%.
    if (const double number = ratio.toNumber(); number < 1)
        return number < 0 ? "不限" : Value(std::round(number * 100)).toText() + "%";
    return ratio.toText();
}

/** Each level's text lists what it adds to the level below. */
void describePrivileges(World& world)
{
    const auto texts = record();
    for (int level = 0; level < static_cast<int>(world.pubinfo()["vipCost"].size()); ++level) {
        // Level 0 has no level below to compare with, so it shows the text of level 1.
        const int shown = std::max(level, 1);
        std::string text;
        int lines = 0;
        for (const auto& [name, privilege] : world.pubinfo()["privilegeObj"].fields())
            if (const auto ratio = privilege["ratio"][shown]; ratio != 0 && ratio != privilege["ratio"][shown - 1])
                text += std::to_string(++lines) + ". " + textOf(privilege, numberAt(privilege, shown)) + "<br>";
        texts.set(keyOf("lv", level), text);
    }
    world.pubinfo().set("privilegeInfo", texts);
}

/** A row of the table of levels: its title, and what `cell` writes for each level. */
template <class Cell> std::string levelsRow(const World& world, const std::string& title, const Cell& cell)
{
    auto row = "<tr><td style='text-align: left'>" + title + "</td>";
    // Level 0 gets no column, so a cell is asked for levels from 1 up.
    for (int level = 1; level < static_cast<int>(world.pubinfo()["vipCost"].size()); ++level)
        row += "<td>" + cell(level) + "</td>";
    return row + "</tr>";
}

/** The help page about VIP levels ends with a table of what each of them costs and grants. */
void completeHelp(World& world)
{
    const auto pubinfo = world.pubinfo();
    auto rows = levelsRow(world, "贵宾等级", [](int level) { return std::to_string(level); })
        + levelsRow(world, "累计充值（元）", [&](int level) {
              const int cost = pubinfo["vipCost"][level].toInt();
              // Whole multiples of 10000 are shortened: 20000 becomes "2万", while 15000 is written
              // out.
              return cost % 10000 == 0 ? std::to_string(cost / 10000) + "万" : std::to_string(cost);
          });
    for (const auto& field : pubinfo["privilegeObj"].fields()) {
        const auto privilege = field.value;
        const auto title = textOf(privilege, "X");
        // If putting in "X" changed nothing, the text has no "[num]", and a tick is shown instead
        // of a number.
        const bool hasNumber = privilege["info"] != title;
        rows += levelsRow(world, title, [&](int level) -> std::string {
            if (privilege["ratio"][level] == 0)
                return "－";
            return hasNumber ? numberAt(privilege, level) : "√";
        });
    }
    world.addHelp(game::HelpType::helpType_vip,
        "<table style='width: 100%; font-size: 18px; text-align: center'>" + rows + "</table>");
}

// This and the next may run in either order, as the help page reads privilegeObj and not the texts
// made here.
const OnWorldBegin privileges { &describePrivileges };
const OnWorldBegin vipHelp { &completeHelp };
const OnTimePassed vipRentEnds { &endRent };
const Replies vip { { { game::BusinessType::HandleVip, &handleVip } } };

}

}
