/*
 * Runs a lord's war from the march to the rewards, while the client does the actual fighting.
 * Generals, garrisons and strangers become members with a "start" and a "now" record, and
 * `beginWar` stores them in the lord's tree under a random digit string. Reports must carry that
 * string: `keepProgress` copies interim figures into the stored war, and `endWar` checks the
 * outcome and removes it. For marches, `marchingGenerals` checks first, `march` pays, and
 * `returnFromWar` writes the results back to the generals.
 */
#include "War.h"

#include "Generals.h"
#include "Guilds.h"
#include "Orders.h"

#include "runtime/data/Json.h"
#include "services/GeneralStats.h"
#include "services/Split.h"

namespace sandbox {

namespace {

// The path begins with a letter, so `Updates` doesn't send the stored war to the client as an
// update.
constexpr auto warPath = "server.war";
constexpr int outOfTheWar = 2; // a member's `type`

constexpr auto freshMember = R"({
    "type": 0, "skill": [], "skillTimes": [], "probCorr": 1, "outTimes": 0, "stopTimes": 0, "stopSuperTimes": 0,
    "nearDoFps": 0, "caseAffect": 0, "caseAffectUp": 0, "caseAffectDown": 0
})";

constexpr auto freshWar = R"({
    "isAct": 1, "isFirstFight": 0, "hideTactics": 0, "hideFallBack": 0, "autoFight": 0, "alwaysAuto": 0,
    "canChangeFps": 1, "fightType": 0, "spaceID": 0, "rndIndex": 0, "listOBJ": [], "pcSkillArr": []
})";

/** What the skills' formulas read from a general: immunities and skill levels. */
Value traitsOf(const World& world, const Value& general)
{
    const auto traits = record();
    for (const auto& immunity : world.tables["fightParObj"]["invalidList"].items())
        traits.set(immunity, int(game::BaseFun::caseCanUseSkill(general["invalidSkill"], numberOf(immunity))));
    for (int talent = 0; talent <= 6; ++talent)
        traits.set(keyOf("fightTalent", talent), 1);
    for (const int skill : { 6, 7, 8, 9, 31, 32, 33, 34 })
        traits.set(keyOf("s", skill) + "Lev", general["skillDetail"][keyOf("s", skill)]["level"].toInt());
    return traits;
}

/** `figures` are life, attack and the like. They go into both the "start" and the "now" record. */
Value memberOf(const Value& start, const Value& figures)
{
    // The template is parsed anew for each member, so that no two members share a "now" record.
    const auto now = readJson(freshMember);
    fillUp(start, figures);
    fillUp(now, figures);
    return record({ { "start", start }, { "now", now } });
}

Value teamOf(const std::vector<Value>& members, int side)
{
    // Side 0 attacks and side 1 defends, and the same number serves as a value for three of the
    // team's fields.
    const auto team
        = record({ { "memNum", members.size() }, { "aiType", side }, { "canChangeAI", side }, { "banner", side } });
    for (const auto& [index, member] : list(members).fields()) {
        team.set(keyOf("memStart", index), member["start"]);
        team.set(keyOf("memNow", index), member["now"]);
    }
    return team;
}

/** Calls `visit` for each member of a side, with its "start" and "now" records and its record in the report. */
template <class Visitor> void eachMember(const Value& war, const Value& report, const char* side, Visitor visit)
{
    const auto team = war["teamObj"][side];
    // The loop follows the stored war's member count. A report that lacks a member is refused, and
    // surplus members in it are ignored.
    for (int index = 0; index < team["memNum"].toInt(); ++index) {
        const auto key = keyOf("memNow", index);
        const auto reported = report["teamObj"][side][key];
        require(reported.isRecord(), "战报有误");
        visit(team[keyOf("memStart", index)], team[key], reported);
    }
}

Value warOfReport(const Lord& lord, const Value& report)
{
    const auto war = runningWar(lord);
    // The digit string ties a report to its war, so a late report of an earlier war can't change
    // or end the current one.
    require(war && war["rndStr"].same(report["rndStr"]), "这场战斗已经结束");
    return war;
}

Goods priceOfMarch(const Lord& lord, const std::vector<Value>& keys)
{
    int life = 0;
    for (const auto& key : keys)
        life += lord.general(key)["life"].toInt();
    // Both formulas see the total life and the number of generals. `marchingGenerals` and `march`
    // both get the price here, so the sum that is checked is worked out like the sum that is paid.
    const auto by = [&](const char* formula) {
        return evaluate(lord.world.pubinfo()[formula].toText(), { { "couLife", life }, { "couNum", keys.size() } });
    };
    return { .copper = by("warRate0"), .food = by("warRate1") };
}

}

Value fighterOf(const Lord& lord, const Value& key, const Value& general)
{
    const auto& world = lord.world;
    const auto row = world.general(general["id"]), pubinfo = world.pubinfo(), rows = world.tables["generalConProp"];
    const auto present = game::BaseFun::GetGenEquipData(
        general, world.tables["propsConProp"], pubinfo, lord["2.possessedRatio"], rows);
    const auto highest = attributeLimits(world, general);
    // The level is capped at the last index of `genSkillNumArr`: with 12 entries, a general of
    // level 15 fights at level 11.
    const int level = std::min<int>(general["level"].toInt(), pubinfo["genSkillNumArr"].size() - 1);

    const auto start = record({ { "gid", keyOf("g", key) }, { "id", general["id"] }, { "name", nameOf(world, general) },
        { "z", row["z"] }, { "headPic", row["headPic"] }, { "styleRes", row["styleRes"] }, { "level", level },
        { "attribute", row["attribute"] }, { "skill", general["skill"] }, { "protectWar", general["protectWar"] },
        { "protectWarForver", general["protectWarForver"] } });
    const auto figures = traitsOf(world, general);
    fillUp(figures, record({ { "life", general["life"] }, { "maxLife", general["maxLife"] } }));
    for (const auto& [figure, most, shown, talent] : { std::tuple("attack", "maxAttack", std::string("gongji"), "1"),
             { "defense", "maxDefense", "fangyu", "2" }, { "speed", "maxSpeed", "sudu", "3" } }) {
        // Only the figure that matches the general's talent gets a bonus. With 120 on the screen
        // and a ratio of 0.1, the figure is 120 * 5 * 1.1 = 660.
        const auto gift
            = general["talentID"] == talent ? pubinfo["talentInfo"][talent]["ratio"][general["talentLevel"]] : 0;
        const auto whole
            = std::lround(present["p" + shown].toNumber() * 5 * (1 + gift.toNumber())); // screens show a fifth
        figures.set(figure, whole);
        // The maximum never falls below the current figure: if the limit is 130, thus 650, a
        // figure of 660 becomes its own maximum.
        start.set(most, std::max(whole, std::lround(highest["max" + shown].toNumber() * 5)));
    }
    return memberOf(start, figures);
}

Value garrisonOf(const World& world, const Value& city)
{
    const auto figures = traitsOf(world, record());
    // A city of level 5 gives 80 + 30 = 110 for attack, defense and speed alike. Its life is a
    // twentieth of the city's, so 1500 becomes 75, but it is at least 1 even for a city without
    // life.
    const int level = city["level"].toInt(), strength = 80 + 6 * level;
    fillUp(figures,
        record({ { "life", std::max(1, city["life"].toInt() / 20) },
            { "maxLife", std::max(1, city["maxLife"].toInt() / 20) }, { "attack", strength }, { "defense", strength },
            { "speed", strength } }));
    const auto member
        = memberOf(record({ { "gid", city["id"].toText() }, { "id", -1 },
                       { "name", world.tables["cityConProp"][keyOf("city", city["id"])]["name"] }, { "z", "" },
                       { "headPic", 20000 }, { "styleRes", 11 }, { "level", 0 }, { "attribute", "" },
                       { "skill", list({ 7 }) }, { "protectWar", 0 }, { "protectWarForver", 0 } }),
            figures);
    // This is set after `memberOf`, because the template already has a 0 here, which filling up
    // would leave in place.
    member["now"].set("outTimes", 100);
    return member;
}

std::vector<Value> strangers(const Lord& lord, const std::vector<Value>& ids, int level)
{
    std::vector<Value> members;
    for (const auto& id : ids)
        members.push_back(fighterOf(lord, 9000 + members.size(), makeGeneral(lord.world, id.toInt(), level)));
    // Keys count up from 9000, so two strangers with the same id still differ.
    return members;
}

Value beginWar(Lord& lord, const WarPlan& plan)
{
    require(!runningWar(lord), "主公还有一场战斗没有打完");
    const auto war = readJson(freshWar);
    // The plan's options are merged over the defaults, but `rndStr` and `teamObj` are set
    // afterwards and so can't come from a plan.
    merge(war, plan.options);
    std::string digits;
    while (digits.size() < 45)
        digits += std::to_string(lord.world.random.below(10));
    war.set("rndStr", digits);
    war.set("teamObj",
        record({ { "teamNum", 2 }, { "t0", teamOf(plan.attackers, 0) }, { "t1", teamOf(plan.defenders, 1) } }));
    lord.set(warPath, record({ { "kind", plan.kind }, { "details", plan.details }, { "object", war } }));
    return war;
}

Value runningWar(const Lord& lord) { return lord[warPath]["object"]; }

void keepProgress(Lord& lord, const Value& report)
{
    // The work is done on a copy, so a report that is refused halfway leaves the stored war as it
    // was, and the result goes through `lord.set` in one step.
    const auto war = copyOf(warOfReport(lord, report));
    // A field that the report lacks keeps its stored value. The last 0 is for `loopfps`, which a
    // fresh war doesn't have.
    for (const auto* field : { "rndIndex", "loopfps", "listOBJ", "pcSkillArr" })
        war.set(field, report[field].otherwise(war[field].otherwise(0)));
    for (const auto* side : { "t0", "t1" })
        eachMember(war, report, side, [](const Value&, const Value& now, const Value& reported) {
            // Only fields that the "now" record already has are taken over, so a report can't add
            // new ones.
            for (const auto& field : now.fields())
                if (reported.has(field.name))
                    now.set(field.name, reported[field.name]);
        });
    lord.set(std::string(warPath) + ".object", war);
}

WarResult endWar(Lord& lord, const Value& report)
{
    const auto war = warOfReport(lord, report);
    // The kind and the details are taken out here, before the war is removed below.
    WarResult result { lord[warPath]["kind"].toText(), lord[warPath]["details"], report["isFail"] == 0, {} };
    eachMember(war, report, "t0", [&](const Value& start, const Value&, const Value& reported) {
        // A general can't come home with more life than at the start: with 80 at the start and 95
        // reported, 80 counts.
        result.lives.push_back({ start["gid"], std::min(reported["life"].toInt(), start["life"].toInt()) });
    });
    eachMember(war, report, "t1", [&](const Value&, const Value&, const Value& reported) {
        // A victory is accepted only if each defender has left the war or has no life left. A
        // defeat isn't checked this way.
        require(!result.isWon || reported["type"] == outOfTheWar || reported["life"].toInt() <= 0, "战报有误");
    });
    lord.remove(warPath);
    return result;
}

std::vector<Value> marchingGenerals(const Call& call)
{
    const auto pubinfo = call.world.pubinfo(), keys = list();
    for (const auto& named : call.info["attackgidarr"].items()) {
        const auto general = call.lord.idleGeneral(named);
        const auto name = nameOf(call.world, general);
        const double life = general["life"].toNumber();
        require(canFight(call.world, general), name + "不能上阵");
        // Either condition is enough. A general whose maximum is 120 can never reach 120 * 1 by
        // the first rule below 100, but with a ratio of 0.5 may march with 60.
        require(life >= 100 || life >= general["maxLife"].toNumber() * pubinfo["genWarOutLifePer"].toNumber(),
            name + "体力不足");
        require(!holds(keys, keyOf("g", named)), name + "不能出征两次");
        // The key is added before the cities are compared, so that `keys[0]` exists for the first
        // general, who is compared with himself.
        keys.push(keyOf("g", named));
        require(general["cityID"] == call.lord.general(keys[0])["cityID"], "出征的武将必须在同一座城中");
    }
    // This must precede the lookup of the home city, which needs a first key.
    require(keys.size(), "请选择出征的武将");
    const auto home = call.lord.ownCity(call.lord.general(keys[0])["cityID"]);
    require(std::cmp_less_equal(keys.size(), pubinfo["cityActGenNumArr"][home["level"]].toInt()), "出征的武将太多了");
    const auto price = priceOfMarch(call.lord, keys.items());
    // The price is only checked here; `march` takes it.
    require(call.lord["0.gameMoney"].toNumber() >= price.copper && call.lord["0.foods"].toNumber() >= price.food,
        "铜钱或粮草不足，无法出征");
    return keys.items();
}

bool areNeighbours(const World& world, const Value& city, const Value& other)
{
    const auto roads = game::BaseFun::split(world.tables["cityConProp"][keyOf("city", city)]["traffic"].toText(), '@');
    // Whole entries are compared, so city 1 isn't found in "12@21".
    return std::ranges::count(roads, std::to_string(numberOf(other))) > 0;
}

std::vector<Value> march(Lord& lord, const std::vector<Value>& keys)
{
    lord.pay(priceOfMarch(lord, keys));
    std::vector<Value> members;
    for (const auto& key : keys)
        members.push_back(fighterOf(lord, key, lord.general(key)));
    return members;
}

void returnFromWar(Lord& lord, const WarResult& result, int experience)
{
    // With an experience of 100 and a factor of 1.1, a winner learns 110 and a loser 110 / 4 = 27.
    // Merit ignores the factor: it is 50, and for a victory only.
    const int learnt = static_cast<int>(experience * guildExperienceFactor(lord));
    for (const auto& [key, life] : result.lives) {
        // An attacker who has no entry in the lord's tree gets nothing, and mustn't be created by
        // the writes below.
        if (!lord[generalPath(key)])
            continue;
        // A general who fell comes home with a life of 1.
        lord.set(generalPath(key) + ".life", std::max(1, life.toInt()));
        lord.giveExperience(key, result.isWon ? learnt : learnt / 4);
        if (result.isWon)
            lord.add(generalPath(key) + ".mer", experience / 2);
    }
}

void dealCards(Lord& lord, const Value& props, int count)
{
    auto& random = lord.world.random;
    const auto cards = list();
    // The cards are neighbours in the list, from a random start and with wrapping: of 5 props, a
    // start at 3 and a count of 4 give 3, 4, 0, 1. Props repeat only if `count` exceeds their
    // number.
    for (int first = random.below(props.size()); std::cmp_less(cards.size(), count); ++first)
        cards.push(list({ props[first % props.size()], random.below(3) == 0 ? 2 : 1 }));
    lord.set("server.cards", cards);
}

}
