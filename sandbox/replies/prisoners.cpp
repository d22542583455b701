/*
 * Deals with generals in the lord's jail: amnesty, bribery, mistreatment, execution and release.
 * Building a Prisoner loads the general and refuses unless he sits in a jail of the sender and is
 * of the expected sort, so each act can start from a valid prisoner. The acts then check their own
 * conditions, charge the lord and change the general's loyalty, service or existence. Ordinary
 * prisoners and pirates arrive through separate requests.
 */
#include "app/BusinessType.h"
#include "server/Generals.h"
#include "server/Orders.h"
#include "words/words.h"

namespace sandbox {

namespace {

/** A general in the sender's jail. */
struct Prisoner {
    // Members are initialised in the order of their declaration, and each of general, row and name
    // needs the one before it; keep that order below.
    Prisoner(Call& call, bool mustBePirate)
        : call(call)
        , gid(call.info["gid"])
        , general(call.lord.general(gid))
        , row(call.world.general(general["id"]))
        , name(nameOf(call.world, general))
    {
        require(general["unem"].toInt() == Standing::jailed && game::isLordsCity(call.lord.city(general["cityID"])),
            name + "不在主公的牢中");
        // Keeps the two requests apart: a pirate can only be executed through killPirate, and
        // nobody else can.
        require(isPirate(general) == mustBePirate, "不能这样处置" + name);
    }

    void pay(const Value& cost) const { call.lord.pay(Goods::ofCost(cost.toInt())); }
    void requireMan() const { require(!game::isWoman(row), "不能这样对待女子"); }
    void requireLoyalty() const { require(general["loyalty"].toInt() > 0, name + "已经毫无忠诚可言"); }

    void weaken(int loyalty) const
    {
        tipOnRow(call, gid, "忠诚降为" + std::to_string(changeLoyalty(call.lord, gid, -loyalty)));
    }

    // Both conditions come before the payment, so nothing is charged for a woman or for a prisoner
    // without loyalty left.
    void mistreat(const char* costName, int loyalty) const
    {
        requireMan();
        requireLoyalty();
        pay(call.world.pubinfo()[costName]);
        weaken(loyalty);
    }

    void offerAmnesty() const
    {
        const int money = offered(call.info["money"], list({ 500, 1000, -20, -50, -99 }));
        // Paid before the chance is drawn: a refusal costs as much as a success.
        pay(money);
        // Negative offers use a formula of their own. The prisoner's present loyalty goes into
        // both, so weakening him first changes the chance.
        const int chance = evaluateWork(call.world, money < 0 ? "w300.rate01" : "w300.rate00",
            { { "opt", money }, { "aloyalty", general["loyalty"] } });
        if (!succeeds(call.world, chance))
            return tipOnRow(call, gid, "忠臣不事二主！");
        takeIntoService(call.lord, gid, general["cityID"]);
        call.say(name + "愿为主公效力");
    }

    void bribe() const
    {
        const int money = offered(call.info["money"], list({ -1, -5, -20, -50 }));
        requireLoyalty();
        pay(money);
        // Unlike the amnesty, this uses the loyalty in the table row of his kind, which
        // mistreatment doesn't change.
        if (succeeds(
                call.world, evaluateWork(call.world, "w300.rate1", { { "opt", money }, { "loy", row["loyalty"] } })))
            weaken(10);
        else
            tipOnRow(call, gid, "富贵于我如浮云！");
    }

    void execute(const Value& cost) const
    {
        // An unknown kind of execution finds no cost. A cost of 0 would still be valid, hence the
        // test for absence and not for truth.
        require(!cost.isAbsent(), "没有这种刑罚");
        requireMan();
        pay(cost);
        call.lord.removeGeneral(gid);
        // Renown is 10 plus the level: a prisoner of level 20 brings 30.
        call.say(name + "已被处死，主公获得" + call.lord.give({ .renown = 10 + general["level"].toInt() }));
    }

    /** A player's general returns to that player. Any other stays in the city, unemployed. */
    void release() const
    {
        pay(call.world.pubinfo()["relaxManMoney"]);
        call.say(name + "已被释放");
        // Without a known former master he stays in this city, with his ties cut by the masterID
        // "-1".
        if (!isLordsGeneral(general) || !call.world.knows(general["masterID"].toText()))
            return call.lord.change(
                generalPath(gid), { { "gtype", 1 }, { "unem", Standing::free }, { "masterID", "-1" } });
        auto& master = call.world.knownLord(general["masterID"]);
        // The key that addGeneral returns is used from here on, because gid belongs to the
        // jailer's generals.
        takeIntoService(master, master.addGeneral(call.lord.removeGeneral(gid)), 0);
    }

    // A reference, so a Prisoner must not outlive the request it was built from.
    Call& call;
    const Value gid;
    const Value general;
    const Value row;
    const std::string name;
};

void dealWithPrisoner(Call& call)
{
    // The order is the protocol: dotype 0 is amnesty and 6 is release. A new act belongs at the
    // end.
    enum { amnesty, bribery, humiliation, honeyTrap, torture, execution, release };
    const Prisoner prisoner(call, false);
    switch (call.info["dotype"].toInt()) {
    case amnesty:
        return prisoner.offerAmnesty();
    case bribery:
        return prisoner.bribe();
    case humiliation:
        return prisoner.mistreat("newEveryInsultNeed", 3);
    case honeyTrap:
        return prisoner.mistreat("newEverySeduceNeed", 15);
    case torture:
        return prisoner.mistreat("newEveryPenaltyNeed", 8);
    case execution:
        // The cost is looked up by killType; execute refuses if there is none.
        return prisoner.execute(call.world.pubinfo()["newEveryKillNeedArr"][call.info["killType"]]);
    case release:
        return prisoner.release();
    default:
        refuse("没有这种处置");
    }
}

void killPirate(Call& call) { Prisoner(call, true).execute(call.world.pubinfo()["killWokouCost"]); }

const Replies prisoners { {
    { game::BusinessType::Gen_Act_To_Cell, &dealWithPrisoner },
    { game::BusinessType::KillPirate, &killPirate },
} };

}

}
