// Practices: the kinds of work that take hours. Those that take minutes are in Errands.cpp.
#include "Work.h"
#include "services/Arithmetic.h"

namespace sandbox {

namespace {

constexpr int longestPractice = 24; // hours
constexpr int experienceOfHour = 20;

/** The field and table names for a city tax that a practice can raise. */
struct Tax {
    // The city's field that holds the present level of this tax.
    const char* level;
    // A table in "pubinfo": by the level to reach, then by hours such as "8h", the props to bring.
    // A level without an entry is beyond the highest.
    const char* needs;
    // A table in "pubinfo": by hours such as "8h", the chance of success as a fraction.
    const char* chances;
    const char* name;
};

// These are template arguments of `beginTaxed`, so they need static storage and can't be locals.
constexpr Tax moneyTax { "moneyTaxLevel", "businessNeedProp", "businessTaxRatio", "铜钱" };
constexpr Tax foodTax { "foodsTaxLevel", "collectionNeedProp", "collectionTaxRatio", "粮草" };

// Evaluates a formula of this kind of work, such as "w101.needLife" for type 101. Formulas that
// depend on the length must be given `hours`, as `opt` is 0 otherwise.
int figureOf(const Job& job, const std::string& formula, int hours = 0)
{
    return evaluateWork(job.lord.world, keyOf("w", job.workType) + '.' + formula,
        { { "opt", hours }, { "level", job.general()["level"] } });
}

// The length is read back from the general's record in seconds; the division drops a part of an
// hour, so 90 minutes count as 1.
int hoursOf(const Job& job) { return job.general()["workObj"]["needtime"].toInt() / hour; }
int yieldOf(const Job& job, const char* formula) { return figureOf(job, formula, hoursOf(job)); }

void requireRoomForWork(const Job& job)
{
    const auto limits = job.lord.world.pubinfo()["cityGenDoWorkNum"].items();
    const auto atWork = std::ranges::count_if(job.lord.ownGenerals(), [&](const Field& general) {
        return general.value["cityID"] == job.cityId() && general.value["workType"].toInt() != 0;
    });
    // Levels beyond the list use its last limit: with 5 limits, level 7 reads index 4. For an
    // empty list, size() - 1 wraps around to a huge number, which is why the next line tests for
    // emptiness before it uses the index.
    const auto level = std::min<std::size_t>(job.lord.city(job.cityId())["level"].toInt(), limits.size() - 1);
    require(limits.empty() || atWork < limits[level].toInt(), "这座城池里同时工作的武将已满");
}

Seconds beginTimed(const Job& job)
{
    const int hours = job.order["time"].toInt();
    require(hours > 0 && hours <= longestPractice, "没有这种选择");
    requireRoomForWork(job);
    job.tire(figureOf(job, "needLife", hours));
    return hours * hour;
}

// Takes the props for the next tax level before the work begins. If `beginTimed` then refuses, the
// rollback of the request returns them.
template <const Tax& tax> Seconds beginTaxed(const Job& job)
{
    const auto pubinfo = job.lord.world.pubinfo();
    const auto hours = job.order["time"].toText() + 'h';
    const int nextLevel = job.lord.city(job.cityId())[tax.level].toInt() + 1;
    require(pubinfo[tax.chances].has(hours), "没有这种选择");
    const auto props = pubinfo[tax.needs][nextLevel][hours].otherwise(record()); // none at the highest level
    for (const auto& [prop, count] : props.fields())
        job.lord.takeProps(prop, count.toInt());
    // The order keeps the props and the chance for `raise`, which runs when the general comes back
    // and must return exactly what was taken.
    job.order.set("props", props);
    // From a fraction to the percentage that `succeeds` expects: 0.5 becomes 50.
    job.order.set("chance", game::Arithmetic::wholePart(pubinfo[tax.chances][hours].toNumber() * 100));
    return beginTimed(job);
}

// For work whose length, effort and price come from formulas alone; the order has no say in them.
Seconds beginFixed(const Job& job)
{
    const int ingots = figureOf(job, "needUserMoney");
    if (ingots == 0) // paid work doesn't count toward the city's limit
        requireRoomForWork(job);
    job.tire(figureOf(job, "needLife"));
    job.lord.pay({ .ingots = ingots });
    return figureOf(job, "needtime");
}

/** A trial brings nothing but experience. */
Seconds beginTrial(const Job& job)
{
    require(job.general()["exp"].toNumber() < job.lord.highestExperience(), job.name() + "现在无法再升级，不必历练");
    return beginFixed(job);
}

/** Gives the experience that every practice brings, and returns the message with `gain` in it. */
std::string brings(const Job& job, const std::string& gain)
{
    // 8 hours bring 160. The message shows what was really gained, which is less when the general
    // reaches the highest level.
    const int experience = job.lord.giveExperience(job.gid, hoursOf(job) * experienceOfHour);
    return job.name() + job.lord.world.pubinfo()["workType_name"][std::to_string(job.workType)].toText() + "归来，获得"
        + gain + (gain.empty() ? "" : "、") + "经验" + std::to_string(experience);
}

/** Returns the props if others have raised the tax to its highest level meanwhile. */
std::string raise(const Job& job, const Tax& tax)
{
    // Based on the level at the return, not at the start: if a tax at level 3 has risen to 4
    // meanwhile, success makes it 5, still with the chance of the start.
    const int level = job.lord.city(job.cityId())[tax.level].toInt() + 1;
    if (!job.lord.world.pubinfo()[tax.needs].has(level)) {
        Goods unused;
        for (const auto& [prop, count] : job.order["props"].fields())
            unused.props.push_back({ prop, count.toInt() });
        return unused.props.empty() ? "" : "，带回" + job.lord.give(unused);
    }
    if (!succeeds(job.lord.world, job.order["chance"].toInt()))
        return "";
    job.lord.set(cityPath(job.cityId()) + '.' + tax.level, level);
    return std::string("，") + tax.name + "税收升到" + std::to_string(level) + "级";
}

// The reward is given while the argument is evaluated; `brings` only puts its description into the
// message.
std::string earnCopper(const Job& job) { return brings(job, job.lord.give({ .copper = yieldOf(job, "getMoney") })); }

std::string finishTrade(const Job& job) { return earnCopper(job) + raise(job, moneyTax); }

std::string finishForage(const Job& job)
{
    return brings(job, job.lord.give({ .food = yieldOf(job, "getFood") })) + raise(job, foodTax);
}

// `Goods` has no merit, so it is added to the general's record directly and described by hand.
std::string earnMerit(const Job& job)
{
    const int merit = yieldOf(job, "getMer");
    job.lord.add(generalPath(job.gid) + ".mer", merit);
    return brings(job, "功勋" + std::to_string(merit));
}

std::string settlePeople(const Job& job)
{
    const int people = yieldOf(job, "getNum");
    job.lord.add(cityPath(job.cityId()) + ".pNum", people);
    return brings(job, "人口" + std::to_string(people));
}

std::string findTreasure(const Job& job)
{
    auto& world = job.lord.world;
    const auto treasures = world.sample["treasures"];
    // The cast cuts the index down: with 5 treasures, 0.79 gives 3.95 and thus index 3.
    return brings(job, job.lord.give({ .props = { { treasures[int(world.random.fraction() * treasures.size())] } } }));
}

std::string finishTrial(const Job& job) { return brings(job, ""); }

std::string finishBook(const Job& job)
{
    constexpr int book = 12;
    return brings(job, job.lord.give({ .props = { { book } } }));
}

std::string earnRenown(const Job& job) { return brings(job, job.lord.give({ .renown = figureOf(job, "addRenown") })); }

}

// Returns null for a type that isn't a practice. The pointer stays valid, as the table is static.
const Work* practiceOf(int workType)
{
    // The position decides the type: the first entry belongs to `firstPractice` + 1. Inserting or
    // reordering entries would change what the later types do.
    static constexpr Work practices[] { { beginTaxed<moneyTax>, finishTrade }, { beginTimed, earnMerit },
        { beginTimed, settlePeople }, { beginTaxed<foodTax>, finishForage }, { beginTimed, earnMerit },
        { beginFixed, findTreasure }, { beginTimed, earnCopper }, { beginTrial, finishTrial },
        { beginFixed, finishBook }, { beginFixed, earnRenown }, { beginFixed, earnRenown } };
    const int index = workType > firstPractice ? workType - firstPractice - 1 : -1;
    return index >= 0 && index < std::ssize(practices) ? &practices[index] : nullptr;
}

}
