/*
 * Turns a stored general's record into the market's offer: figures for display, a price and the
 * fields of an order. GetGenData runs strip before measure, because the figures, the combat power
 * and the awakening must be taken after the followers' shares are gone. The price and the test for
 * a free purchase then combine what measure left in the object with the player's own data and the
 * public table.
 */
#include "ReleasedGeneral.h"

#include "module/necromancy/constInfo/NecromancyNames.h"
#include "module/shell/lookUps.h"
#include "runtime/data/ByteArray.h"
#include "services/Arithmetic.h"
#include "services/GeneralStats.h"
#include "services/Utilities.h"
#include "words/figures.h"

namespace game {

namespace {

constexpr std::pair<const char*, const char*> releasedFigures[] { { "attack", "maxatk" }, { "defense", "maxdfs" },
    { "speed", "maxspd" } };
constexpr int lowestNobleQuality = 3; // from this quality on, prices are in ingots

double vipPriceRatio() { return ownPrivilege("privilege27").toNumber(1); }
int freeBuysLeft()
{
    return pubinfo()["maxFreeBuyGensTimes"].toInt() - playerData("0.analytics.buyGensFreeTimes").toInt();
}

}

std::optional<ReleasedGeneral> ReleasedGeneral::GetGenData(
    const std::string& genID, const std::string& owner, const Value& stored)
{
    const auto row = stored.isRecord() ? generalRow(stored["id"]) : Value();
    if (!row)
        return {};
    ReleasedGeneral released { genID, owner, copy(stored), row };
    released.strip();
    released.measure();
    return released;
}

void ReleasedGeneral::strip()
{
    if (general["imking"])
        general.set("imking", 0);
    for (const auto* field : { "possessed", "possessed_prop", "wochong", "props0", "props1", "props2", "props3" })
        general.erase(field);
    general.set("life", 1);
    general.set("maxLife", 99);
    for (const auto& [kind, share] : { std::pair { "lieutenant", "genAddAssistantPer" }, { "wife", "genAddWifePer" },
             { "smallwife", "genAddSmallWifePer" }, { "piangiang", "genAddPianJiangPer" } }) {
        const auto followers = general[kind];
        // The count in liNum can differ from the number of entries, so the smaller of the two ends
        // the loop.
        for (int index = 0; index < std::min<int>(followers["liNum"].toInt(), followers.size()); ++index) {
            for (const auto* figure : { "attack", "defense", "speed", "mer" }) {
                // The share is truncated before it is subtracted: an attack of 500 and a
                // follower's 123 at a share of 0.25 leave 500 - 30 = 470. A result of zero or less
                // becomes 10, and the next follower is subtracted from that 10.
                const double brought
                    = followers["b" + std::to_string(index)][figure].toNumber() * pubinfo()[share].toNumber();
                const double left = general[figure].toNumber() - std::trunc(brought);
                general.set(figure, left > 0 ? left : 10);
            }
        }
    }
}

void ReleasedGeneral::measure()
{
    double power = 0, sum = 0, mostSum = 0;
    for (std::size_t index = 0; index < figures.size(); ++index) {
        const auto stored = general[releasedFigures[index].first], most = row[releasedFigures[index].second];
        mostFigures[index] = withDecimals(most.toNumber() * BaseFun::shownPart, 1);
        // A value above the table's maximum is displayed as the maximum, while sum below still
        // takes the full stored value.
        figures[index]
            = stored.toInt() > most.toNumber() ? mostFigures[index] : shortFigure(stored.toInt() * BaseFun::shownPart);
        // Adding up the displayed texts keeps the combat power equal to the sum of the three
        // figures that the player sees.
        power += Value(figures[index]).toNumber();
        sum += stored.toNumber();
        mostSum += most.toInt();
    }
    zhanli = withDecimals(power, 1);
    maxzhanli = mostSum * BaseFun::shownPart;
    // The degree is a whole percentage: 900 of a possible 1200 gives 75. Values above the maximum
    // can raise it past 100.
    awakenCN = BaseFun::GetGenAwakenByDegree(
        Arithmetic::wholePart(sum / mostSum * 100), pubinfo()["limitAbility"], pubinfo()["limitChinise"]);
    quality = BaseFun::GetGenNameColor(row);
}

// Fills the names in the table's formula with the values at the same positions and evaluates it.
// From the noble quality on, the truncated result is returned negated, so 120 becomes -120. Below
// it, the 120 is the base of a second formula, whose result is returned.
int ReleasedGeneral::price() const
{
    const auto table = pubinfo();
    const auto formula
        = BaseFun::ReplaceString({ "base", "quality", "awaken", "whos", "degree", "zhanli", "maxZhanli", "level" },
            { std::abs(table["buyGensBasecost"].toNumber()), table["buyGensQualityCost"][quality.index],
                table["buyGensAweakenDegree"][awakenCN.index], isOwn() ? 1 : table["buyGensAreaDegree"].toInt(),
                vipPriceRatio(), zhanli, maxzhanli, general["level"] },
            table["buyGensTotalCost"].toText());
    const double ingots = Value(Arithmetic::getStrResult(formula)).toInt();
    if (quality.index >= lowestNobleQuality)
        return Value(-ingots).toInt();
    return Value(Arithmetic::getStrResult(
                     BaseFun::ReplaceString({ "base" }, { std::abs(ingots) }, table["buyGensGongshi_low"].toText())))
        .toInt();
}

bool ReleasedGeneral::isOwn() const { return owner == ownUid(); }

bool ReleasedGeneral::isLocked() const { return general["lockEndTime"].toNumber() > serverSeconds(); }

// The limit applies to the maxima in the table of generals, not to his present figures: a single
// maximum of 700 rules him out. Where ct is 2, the last condition leaves quality 3 alone.
bool ReleasedGeneral::IsCanFreeBuy() const
{
    constexpr int tooStrongToBeFree = 700;
    const bool isModest = std::ranges::all_of(
        releasedFigures, [&](const auto& figure) { return row[figure.second].toInt() < tooStrongToBeFree; });
    return isOwn() && freeBuysLeft() > 0 && quality.index >= lowestNobleQuality && isModest
        && (row["ct"].toInt() != 2 || quality.index < 4);
}

// A type other than killing and locking gets the fields of a purchase. A free purchase carries the
// price too, and adds the count of free purchases left before this one.
Value ReleasedGeneral::order(const std::string& type) const
{
    const auto table = pubinfo();
    if (type == NecromancyEventType::killGens)
        return record({ { "gid", genID },
            { "cost", table[quality.index >= lowestNobleQuality ? "buyGensKillGenCost" : "buyGensKillGenCost_low"] } });
    if (type == NecromancyEventType::lockGen)
        return record({ { "gid", genID }, { "lockConfig", table["buyGensLockGen"] } });
    const auto fields = record({ { "cost", price() }, { "gid", genID }, { "uid", owner }, { "vipLevel", ownVipLevel() },
        { "maxVipLv", table["maxVipLv"].toInt() }, { "zhekou", vipPriceRatio() } });
    if (type == NecromancyEventType::buyGensFree) {
        fields.set("free", 1);
        fields.set("maxFreeTimes", table["maxFreeBuyGensTimes"].toInt());
        fields.set("remainFreeTimes", freeBuysLeft());
    }
    return fields;
}

}
