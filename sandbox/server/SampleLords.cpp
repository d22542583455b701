/*
 * Fills a lord's tree with cities and generals from short lists. `sampleLord` yields only what
 * sets a sample lord apart, derived from the lord's index: the lower the index, the richer the
 * lord. `completeLord` then completes the cities before `Muster` places the generals, because
 * placing them depends on who holds each city. `openCities` later adds cities and defenders to a
 * tree in use, and therefore goes through `Lord::set`, which tells the client.
 */
#include "Generals.h"
#include "Sample.h"
#include "words/words.h"

namespace sandbox {

namespace {

// The sample lords with an index below this are in chapter 2, the others in chapter 0.
constexpr int lordsWithPets = 12;
constexpr int strongholdCity = 14, strongholdDefenders = 7;
// Keys must not collide: a defender's is 2000 + city * 10 + rank, so a city can have ten at most,
// and city numbers must stay below 200 to end before the released generals.
constexpr int firstDefender = 2000, firstReleased = 4000;

/** The index of a sample lord; -1 for any other uid. */
int sampleIndexOf(const World& world, const std::string& uid)
{
    // "1101" gives 0 and "1105" gives 4.
    const int index = Value(uid).toInt() - firstSampleLord;
    return index >= 0 && index < static_cast<int>(world.sample["lords"].size()) ? index : -1;
}

void completeCity(const Lord& lord, const Value& key, const Value& city)
{
    fillUp(city, lord.world.sample["usualCity"]);
    // Read only now, as the level may come from the usual city.
    const auto pubinfo = lord.world.pubinfo(), level = city["level"], walls = pubinfo["cityMaxLife"][level];
    // The people begin 200 below the table's number for the level: 1000 gives 800.
    fillUp(city,
        record({ { "id", numberOf(key) }, { "life", walls }, { "maxLife", walls },
            { "pNum", pubinfo["cityUpdatePeopleArr"][level].toInt() - 200 } }));
    // Comes last, as the kind of city may have been filled in above.
    if (game::isLordsCity(city))
        city.set("masterID", lord.uid);
}

// A computer's city with the master "-1" has no ruler, and so gets no defenders.
bool hasRuler(const Value& city) { return game::kindOf(city) == game::CityKind::computers && city["masterID"] != "-1"; }

/**
 * A computer ruler defends the capital or, if that is lost, the first remaining city. `others` are the generals that
 * have been placed so far.
 */
Value defendersOf(const Lord& lord, const Value& city, const Value& others)
{
    const auto& world = lord.world;
    const int id = city["id"].toInt();
    const auto master = city["masterID"], ruler = world.sample["rulers"][keyOf("g", master)];
    const bool holdsCapital = lord[cityPath(ruler["cityID"])]["masterID"] == master;
    // Once the capital is lost, the ruler goes to the first city asked about. Callers must
    // therefore add the returned generals to `others` before they ask for the next city, or the
    // ruler would appear twice.
    const bool isSeat = holdsCapital ? ruler["cityID"] == id : !others.has(keyOf("g", master));
    // City 6 gets one defender, city 7 two.
    const int count = id == strongholdCity ? strongholdDefenders : 1 + id % 2;
    const auto pool = world.sample["defendersOfRulers"][keyOf("g", master)].otherwise(world.sample["defenders"]),
               defenders = record();
    for (int rank = 0; rank < count; ++rank) {
        const bool isRuler = isSeat && rank == 0;
        // City 7 with a pool of 5 takes index 14 % 5 = 4, then 0.
        const auto configuration = isRuler ? ruler["id"] : pool[(id * 2 + rank) % pool.size()];
        const auto general = makeGeneral(world, configuration.toInt(), city["level"].toInt() / 2, id);
        merge(general, record({ { "gtype", 1 }, { "masterID", master }, { "isAtt", rank + 1 } }));
        // The ruler keeps the key that `masterID` refers to, by which `others` is searched above.
        // Others get keys such as "g2071" for city 7, rank 1.
        defenders.set(keyOf("g", isRuler ? master : Value(firstDefender + id * 10 + rank)), general);
    }
    return defenders;
}

/** Puts the generals into a new tree. */
class Muster {
public:
    explicit Muster(Lord& lord)
        : lord(lord)
        , world(lord.world)
        , index(sampleIndexOf(world, lord.uid))
    {
    }

    void run()
    {
        // Listed generals come first, so that a ruler among them isn't placed again.
        for (const auto& [key, entry] : world.sample["generals"].fields())
            if (isWanted(key))
                addListed(key, entry);
        for (const auto& [key, city] : lord["1.citys"].fields())
            if (hasRuler(city))
                for (const auto& [gid, defender] : defendersOf(lord, city, generals).fields())
                    generals.set(gid, defender);
        // Replaces the tree's generals only now, as `addListed` still reads the old records there.
        lord.tree["2"].set("gens", generals);
        for (const auto& [key, city] : lord["1.citys"].fields())
            for (const auto* post : { "arr0", "arr1", "arr2" })
                if (std::ranges::any_of(city[post].items(), [&](const auto& key) { return key && !generals.has(key); }))
                    city.set(post, list());
        addReleased();
        // Needs the generals in the tree, as `ownGenerals` reads them there.
        if (index >= 0)
            pickArenaTeam();
    }

private:
    /** A sample lord has the five best generals, and a sixth of the others, chosen by the lord's index. */
    bool isWanted(const Value& key) const
    {
        // With index 2, 1000 and 1006 are wanted, as 1002 and 1008 are divisible by 6.
        const int gid = numberOf(key);
        return index < 0 || gid < 1000 || (gid + index) % 6 == 0;
    }

    /** An entry is a partial record, and may use the shorthands `tired`, `worn`, `followers` and `seasoned`. */
    void addListed(const Value& key, const Value& listed)
    {
        // A copy, as the list serves all lords and the shorthands are erased below.
        const auto entry = copyOf(listed);
        merge(entry, lord["2.gens"][key]);
        const auto seasoned = entry["seasoned"];
        if (lord.chapter() > 0)
            merge(entry, seasoned);
        // Sample lords lose a level for every four places: index 9 turns level 20 into 18.
        const int level = std::max(0, entry["level"].toInt() - (index < 0 ? 0 : index / 4));
        const auto general = makeGeneral(world, entry["id"].toInt(), level);
        const int life = world.pubinfo()["offMaxLife"][entry["post"].otherwise(general["post"])].toInt();
        general.set("maxLife", life);
        // Tired generals have 20 to 80 percent of their life, depending on the key: 1003 % 7 = 2
        // gives 40.
        general.set("life", entry["tired"] ? life * (2 + numberOf(key) % 7) / 10 : life);
        for (const auto& prop : entry["worn"].items())
            general[keyOf("props", world.prop(prop)["slot"])].set("id", keyOf("prop", prop));
        for (const auto& [group, ids] : entry["followers"].fields())
            merge(general[group], makeFollowers(world, { ids.toInt() }, 1));
        // Must precede the merge, or the listed level would undo the reduction above and the
        // shorthands would end up in the record.
        for (const auto* shortForm : { "level", "tired", "worn", "followers", "seasoned" })
            entry.erase(shortForm);
        merge(general, entry);
        // After the merge, so that it also overrides what the entry says.
        if (lord.chapter() < 2)
            general.set("wochong", record({ { "liNum", 0 }, { "li0id", -1 } }));
        if (isAtHome(general))
            generals.set(key, general);
    }

    /**
     * Whether the general's city fits: the lord's captured generals must be in a foreign city, all others in an own
     * one.
     */
    bool isAtHome(const Value& general) const
    {
        const bool isCaptive
            = isLordsGeneral(general) && general["unem"] == Standing::jailed && general["masterID"] == "-1";
        // True for a captive in a foreign city and for anyone else in an own one; `addListed`
        // drops the rest.
        return (lord[cityPath(general["cityID"])]["ctype"] == 0) != isCaptive;
    }

    void addReleased()
    {
        const auto pool = world.sample["defenders"];
        for (int number = 0; number < (index < 0 ? 12 : 1); ++number) {
            // A player's seeds run from 0 to 11. A sample lord has one released general, whose
            // seed is index + 1, so that neighbours differ.
            const int seed = number + index + 1;
            const auto general = makeGeneral(world, pool[seed * 5 % pool.size()].toInt(), 2 + seed % 15);
            // Numbers 1, 5 and 9 are locked for a day, the others not at all.
            general.set("lockEndTime", number % 4 == 1 ? now() + day : 0);
            lord["8.backG"].set(keyOf("g", firstReleased + number), general);
        }
    }

    /** Begins at another general for each lord, so that the teams differ. */
    void pickArenaTeam()
    {
        std::vector<Value> fit;
        for (const auto& [key, general] : lord.ownGenerals())
            if (isInService(general) && world.general(general["id"])["styleRes"] != -1)
                fit.push_back(key);
        const auto team = lord["2.jjcGens.gens"];
        // With index 2 and 8 fit generals, the first slot gets number 5. The slots never outnumber
        // the fit, so nobody is chosen twice, and an empty list skips the loop instead of dividing
        // by zero.
        for (std::size_t slot = 0; slot < std::min(team.size(), fit.size()); ++slot)
            team.set(slot, fit[(index + 3 + slot) % fit.size()]);
    }

    Lord& lord;
    const World& world;
    const int index;
    const Value generals = record();
};

}

Value sampleLord(const World& world, const std::string& uid)
{
    const int index = sampleIndexOf(world, uid);
    if (index < 0)
        return {};
    const bool isWoman = index % 4 == 3, hasPets = index < lordsWithPets;
    const auto heads = world.pubinfo()[isWoman ? "userHeadArr0" : "userHeadArr1"];
    const auto cities = record();
    const auto conquests = world.sample["conquests"];
    // Index 10 holds three quarters: 15 of 20 conquests. The index must not exceed 40, as the
    // product is unsigned.
    for (std::size_t count = 0; count < conquests.size() * (40 - index) / 40; ++count)
        cities.set(keyOf("city", conquests[count]), record({ { "ctype", int(game::CityKind::lords) } }));
    // Index 0 has VIP level 8 and renown 10000, index 39 has 0 and 250. Men and women are counted
    // separately for the portraits: the men at 2 and 4 get the heads 3 and 4.
    return record({
        { "0",
            record({ { "aidesClaimID", "5" }, { "isTwo", hasPets ? 2 : 0 }, { "vipLevel", (40 - index) / 5 },
                { "renown", (40 - index) * 250 } }) },
        { "1", record({ { "citys", cities } }) },
        { "2", record({ { "jjcRank", index } }) },
        { "server", record({ { "arenaTrend", index * index % 7 % 3 } }) },
        { "4",
            record({ { "nickName", encoded(world.sample["lords"][index].toText()) },
                { "headPic", heads[(isWoman ? index / 4 : 1 + index - index / 4) % heads.size()] },
                { "userSex", isWoman ? 0 : 1 } }) },
    });
}

void completeLord(Lord& lord)
{
    const auto cities = lord["1.citys"];
    if (lord.chapter() > 0)
        for (const auto& [key, city] : lord.world.sample["laterCities"].fields()) {
            // Keeps a city that is already there, such as a conquest with nothing but its kind,
            // and fills in only what it lacks.
            cities.set(key, cities[key].otherwise(record()));
            fillUp(cities[key], city);
        }
    for (const auto& [key, city] : cities.fields())
        completeCity(lord, key, city);
    Muster(lord).run();
    // A prop in several stacks just gets the same total again.
    for (const auto& [key, stack] : lord["3.props"].fields())
        lord["3.selfNums"].set(stack["id"], lord.countProps(stack["id"]));
    // A VIP level implies a payment, so one of the level's cost is recorded; a cost of 0 leaves
    // none.
    if (const int paid = lord.world.pubinfo()["vipCost"][lord.vipLevel()].toInt())
        lord.append("8.pays", record({ { "rmb", paid }, { "addMoney", paid * 10 } }));
}

void openCities(Lord& lord)
{
    // A copy, as `completeCity` changes the records in place and the list is shared by all lords.
    for (const auto& [key, city] : copyOf(lord.world.sample["laterCities"]).fields()) {
        // Existing cities stay untouched, so a repeated call adds nothing.
        if (lord[cityPath(key)])
            continue;
        completeCity(lord, key, city);
        // Must precede `defendersOf`, which looks in the tree for the ruler's capital; that may be
        // this very city.
        lord.set(cityPath(key), city);
        if (hasRuler(city))
            for (const auto& [gid, defender] : defendersOf(lord, city, lord["2.gens"]).fields())
                lord.set(generalPath(gid), defender);
    }
}

}
