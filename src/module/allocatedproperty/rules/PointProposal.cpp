/*
 * Draws one random way to spend a general's free points, and prices its double allocation. The
 * constructor reads the present stats and their limits into figures, then spends the points one by
 * one. ability() and priceText() only read the outcome, so another draw needs a new object.
 */
#include "PointProposal.h"

#include "app/LanguageInfo.h"
#include "module/shell/lookUps.h"
#include "runtime/core/App.h"
#include "services/GeneralStats.h"

namespace game {

PointProposal::PointProposal(const Value& general)
    : maxLife(general["maxLife"].toInt())
{
    const auto most = BaseFun::GetLigenData(
        general, tableData("generalConProp"), pubinfo()["genAddAssistantPer"].toNumber(), pubinfo());
    figures = { Figure { general["attack"].toInt(), most["maxgongjiOri"].toInt() },
        Figure { general["defense"].toInt(), most["maxfangyuOri"].toInt() },
        Figure { general["speed"].toInt(), most["maxsuduOri"].toInt() } };
    RefreshAddPointNum(general["urplus"].toInt());
}

void PointProposal::RefreshAddPointNum(int left)
{
    std::vector candidates { &figures[0], &figures[1], &figures[2] };
    // Each round either spends a point or drops a stat that has reached its limit, so the loop
    // ends. Points that fit nowhere stay unspent: with 5 points and room for 2, 3 are left over.
    while (left > 0 && !candidates.empty()) {
        auto* drawn = candidates[app().random.below(static_cast<int>(candidates.size()))];
        if (drawn->now + drawn->add >= drawn->max) {
            std::erase(candidates, drawn);
        } else {
            ++drawn->add;
            --left;
        }
    }
}

Value PointProposal::ability() const
{
    const auto values = list();
    for (const auto& figure : figures)
        values.push(figure.now + figure.add);
    values.push(maxLife);
    return values;
}

std::string PointProposal::priceText() const
{
    const int points = figures[0].add + figures[1].add + figures[2].add, perUnit = pubinfo()["oneLevPorps"].toInt();
    // Only full units count, but at least one is charged: at 10 points per unit, 25 points make 2
    // units and 7 points make 1. A perUnit of zero or less also gives one unit, without a division
    // by zero.
    const double units = std::max(1, perUnit > 0 ? points / perUnit : 1);
    const double saved = units * ownPrivilege("privilege10").toInt();
    return LanguageInfo::text("assignedAttribute_msg_info",
               { { "[money]", Value(units * pubinfo()["douAddAbbUserMoney"].toNumber()).toText() } })
        + LanguageInfo::text(saved ? "assignedAttribute_msg_info_vip" : "assignedAttribute_msg_info_novip",
            { { "[lv]", std::to_string(ownVipLevel()) }, { "[cost]", Value(saved).toText() } });
}

}
