/*
 * Turns formula texts from the tables into whole numbers and applies the effects of orders to a
 * general's record, where changes go through `Lord` so that the client learns of them.
 */
#include "Orders.h"

#include "Generals.h"
#include "services/Arithmetic.h"
#include "services/Utilities.h"

namespace sandbox {

int evaluateWork(const World& world, const std::string& path, const std::vector<Field>& placeholders)
{
    return evaluate(valueAt(world.pubinfo()["work"], path).toText(), placeholders);
}

int evaluate(std::string formula, const std::vector<Field>& placeholders)
{
    // A placeholder stands between two @ signs: with `opt` = 8, "@opt@*20" becomes "8*20". Its
    // value is cut to a whole number first.
    for (const auto& [name, value] : placeholders)
        formula = game::BaseFun::ReplaceString({ '@' + name.toText() + '@' }, { value.toInt() }, formula);
    return Value(game::Arithmetic::getStrResult(formula)).toInt();
}

bool succeeds(World& world, int percent) { return world.random.fraction() * 100 < percent; }

int offered(const Value& choice, const Value& offers)
{
    require(holds(offers, choice.toInt()), "没有这种选择");
    return choice.toInt();
}

void tipOnRow(const Call& call, const Value& gid, const std::string& text)
{
    call.reply.set("userAndGenObj",
        record({ { "userId", "-1" }, { "genId", keyOf("g", gid) }, { "msg", Call::withoutBars(text) } }));
}

int changeLoyalty(Lord& lord, const Value& gid, int amount)
{
    // An unknown general is refused here, before anything is set.
    const int loyalty = std::clamp(lord.general(gid)["loyalty"].toInt() + amount, 0, 100);
    lord.set(generalPath(gid) + ".loyalty", loyalty);
    return loyalty;
}

void takeIntoService(Lord& lord, const Value& gid, const Value& cityId)
{
    // Loyalty starts again from the table's row for this general, whatever it was under the former
    // master.
    lord.change(generalPath(gid),
        { { "gtype", 0 }, { "unem", Standing::serving }, { "masterID", "-1" }, { "cityID", cityId }, { "isAtt", 0 },
            { "workType", 0 }, { "loyalty", lord.world.general(lord.general(gid)["id"])["loyalty"] } });
    // Must follow the change, as the totals depend on who serves.
    lord.recount();
}

}
