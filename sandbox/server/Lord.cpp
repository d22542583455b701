/*
 * Carries out the changes to one lord's tree: money, props, cities, generals and experience. Most
 * writes go by path through set, add or remove, and larger operations are built from them. Two
 * derived figures need care: changeStack keeps the prop counts in "3.selfNums", and recount keeps
 * the totals in "4", so code that changes stacks, cities or generals must call them. Failed
 * conditions are reported through require, with a message for the player.
 */
#include "Lord.h"

#include "Generals.h"
#include "Replies.h"

#include "services/GeneralStats.h"
#include "words/words.h"

namespace sandbox {

namespace {

constexpr int firstNewGeneral = 5000; // the sample generals have lower numbers
constexpr int highestLevelOfFirstChapter = 24;
constexpr int pointsOfLevel = 15;

// Ties each currency in Goods to its path in the tree and its name in messages. pay and give both
// loop over this table, so a new currency needs just one row here.
constexpr struct {
    int Goods::*amount;
    const char* path;
    const char* name;
} purses[] { { &Goods::copper, "0.gameMoney", "铜钱" }, { &Goods::ingots, "0.userMoney", "元宝" },
    { &Goods::food, "0.foods", "粮草" }, { &Goods::renown, "0.renown", "声望" } };

std::string lackOf(const std::string& name) { return "主公的财力还不够：" + name + "不足"; }

/** Blanks the key's entry, so that the others keep their indexes, and trims blanks from the end. */
Value without(const Value& keys, const std::string& key)
{
    // From g1, g2, g3, removing g2 leaves g1, "", g3, while removing g3 leaves g1, g2.
    auto rest = keys.items();
    std::ranges::replace(rest, Value(key), Value(""));
    while (!rest.empty() && !rest.back())
        rest.pop_back();
    return list(rest);
}

}

Goods Goods::ofAmounts(const Value& amounts)
{
    // The order is copper, food, ingots, and signs are dropped: [-100, 50, -2] means 100 copper,
    // 50 food and 2 ingots.
    const auto amount = [&](int index) { return std::abs(amounts[index].toInt()); };
    return { .copper = amount(0), .ingots = amount(2), .food = amount(1) };
}

Lord::Lord(World& world, const std::string& uid, const Value& tree)
    : world(world)
    , uid(uid)
    , tree(tree)
    , updates(tree)
{
}

// Sets the fields one by one, so other fields of the record at `path` remain.
void Lord::change(const std::string& path, std::vector<Field> fields)
{
    for (const auto& [key, value] : fields)
        set(path + '.' + key.toText(), value);
}

// Builds a longer list and stores it with set, instead of pushing to the stored list behind the
// back of the update mechanism.
void Lord::append(const std::string& listPath, const Value& item)
{
    const auto longer = list((*this)[listPath].items());
    longer.push(item);
    set(listPath, longer);
}

// A count with an older date reads as 0, so nothing has to reset the counters at midnight.
int Lord::countOfToday(const std::string& countPath, const std::string& datePath) const
{
    return isToday((*this)[datePath]) ? (*this)[countPath].toInt() : 0;
}

// The count must be written before the date. With the date first, countOfToday would take
// yesterday's count for today's and add to it.
void Lord::countToday(const std::string& countPath, const std::string& datePath, int steps)
{
    set(countPath, countOfToday(countPath, datePath) + steps);
    set(datePath, dateOf(now()));
}

double Lord::privilege(int number) const
{
    return world.pubinfo()["privilegeObj"][keyOf("privilege", number)]["ratio"][vipLevel()].toNumber();
}

// The stored time is when the blessing ends.
bool Lord::isBlessedBy(int god) const { return !hasCome(tree["0"]["myGodData"]["godData"][keyOf("god", god)]); }

void Lord::pay(const Goods& price)
{
    for (const auto& [amount, path, name] : purses) {
        // A negative price would add money instead of taking it.
        require(price.*amount >= 0, "数量不正确");
        if (price.*amount == 0)
            continue;
        require((*this)[path].toNumber() >= price.*amount, lackOf(name));
        add(path, -(price.*amount));
    }
    for (const auto& [id, count] : price.props)
        takeProps(id, count);
}

// Returns the reward in words for a message, with zero amounts left out: 100 copper and 50 food
// give "铜钱100、粮草50".
std::string Lord::give(const Goods& reward)
{
    std::string words;
    const auto mention = [&](const std::string& what) { words += (words.empty() ? "" : "、") + what; };
    for (const auto& [amount, path, name] : purses) {
        require(reward.*amount >= 0, "数量不正确");
        if (reward.*amount == 0)
            continue;
        add(path, reward.*amount);
        mention(name + std::to_string(reward.*amount));
    }
    for (const auto& [id, count] : reward.props) {
        giveProps(id, count);
        mention(world.prop(id)["name"].toText() + "×" + std::to_string(count));
    }
    return words;
}

int Lord::countProps(const Value& id) const { return game::BaseFun::GetPropNum(keyOf("prop", id), tree["3"]["props"]); }

void Lord::changeStack(const std::string& key, int amount)
{
    // The stack changes first, because the total below is counted from the stacks. A stack that
    // falls to 0 stays in the bag.
    add("3.props." + key + ".number", amount);
    const auto id = tree["3"]["props"][key]["id"];
    set("3.selfNums." + id.toText(), countProps(id));
}

// Adds to the first stack of this prop, or opens a new one if the lord has none.
void Lord::giveProps(const Value& id, int count)
{
    const auto prop = keyOf("prop", world.prop(id)["id"]);
    require(count >= 0, "数量不正确");
    int last = 0;
    for (const auto& [key, stack] : tree["3"]["props"].fields()) {
        if (stack["id"] == prop)
            return changeStack(key.toText(), count);
        last = std::max(last, numberOf(key));
    }
    // Numbered after the highest key, not by the number of stacks: with p1 and p4 in the bag, the
    // new one is p5.
    const auto key = keyOf("p", last + 1);
    set("3.props." + key, record({ { "id", prop }, { "number", 0 } }));
    // The new stack starts at 0, so the count is added here once and selfNums is updated as well.
    changeStack(key, count);
}

void Lord::takeProps(const Value& id, int count)
{
    require(count >= 0, "数量不正确");
    require(countProps(id) >= count, world.prop(id)["name"].toText() + "不足");
    for (const auto& [key, stack] : tree["3"]["props"].fields()) {
        // Takes from one stack after another: 6 props from stacks of 3 and 5 take 3 from the first
        // and 3 from the second.
        const int taken = stack["id"] == keyOf("prop", id) ? std::min(count, stack["number"].toInt()) : 0;
        if (taken > 0)
            changeStack(key.toText(), -taken);
        count -= taken;
    }
}

// `pid` names a stack in the bag, not a prop. Returns the prop's id, so the caller learns what was
// used. Unlike takeProps, it refuses a count of 0.
std::string Lord::takeFromStack(const Value& pid, int count)
{
    const auto key = keyOf("p", pid);
    const auto stack = tree["3"]["props"][key];
    require(stack, "没有这件道具");
    require(count > 0, "数量不正确");
    require(stack["number"].toInt() >= count, world.prop(stack["id"])["name"].toText() + "不足");
    changeStack(key, -count);
    return stack["id"].toText();
}

Value Lord::city(const Value& id) const
{
    const auto city = tree["1"]["citys"][keyOf("city", id)];
    require(city, "没有这座城池");
    return city;
}

Value Lord::ownCity(const Value& id) const
{
    require(game::isLordsCity(city(id)), "这不是主公的城池");
    return city(id);
}

Value Lord::general(const Value& gid) const
{
    const auto general = tree["2"]["gens"][keyOf("g", gid)];
    require(general, "没有这名武将");
    return general;
}

Value Lord::ownGeneral(const Value& gid) const
{
    require(isInService(general(gid)), "这名武将不在主公麾下");
    return general(gid);
}

// The checks build on each other: general tests that he exists, ownGeneral that he serves, and
// this one that he is idle, so the player is told the first reason that applies.
Value Lord::idleGeneral(const Value& gid) const
{
    require(ownGeneral(gid)["workType"].toInt() == 0, "这名武将正忙于别的事务");
    return general(gid);
}

std::vector<Field> Lord::ownGenerals() const
{
    auto generals = tree["2"]["gens"].fields();
    std::erase_if(generals, [](const Field& general) { return !isInService(general.value); });
    return generals;
}

std::string Lord::addGeneral(const Value& general)
{
    // The counter only goes up, so the number of a removed general is not given out again. The
    // first new general gets 5000.
    const int gid = tree["server"]["nextGeneral"].otherwise(firstNewGeneral).toInt();
    set("server.nextGeneral", gid + 1);
    set(generalPath(gid), general);
    recount();
    return keyOf("g", gid);
}

Value Lord::removeGeneral(const Value& gid)
{
    // His followers return to service first, one by one, since otherwise they would be lost with
    // his record. The general is looked up anew for each, because dismissFollower changes his
    // liNum.
    if (isInService(general(gid)))
        for (const auto* group : { "lieutenant", "piangiang", "wife", "smallwife" })
            while (general(gid)[group]["liNum"].toInt() > 0)
                dismissFollower(*this, gid, group);
    // Copied after the followers have left, so the returned record no longer lists them.
    const auto removed = copyOf(general(gid));
    takeOffPosts(gid);
    if (auto team = tree["2"]["jjcGens"]["gens"].items(); holds(list(team), keyOf("g", gid))) {
        // The place in the team becomes blank, so the others keep their positions.
        std::ranges::replace(team, Value(keyOf("g", gid)), Value(""));
        set("2.jjcGens.gens", list(team));
    }
    remove(generalPath(gid));
    recount();
    return removed;
}

// Removes the general from the three post lists of the lord's cities, and writes only the lists
// that contain him.
void Lord::takeOffPosts(const Value& gid)
{
    const auto key = keyOf("g", gid);
    for (const auto& [id, city] : tree["1"]["citys"].fields())
        for (const std::string post : { "arr0", "arr1", "arr2" })
            if (holds(city[post], key))
                set(cityPath(id) + '.' + post, without(city[post], key));
}

double Lord::highestExperience() const
{
    const auto pubinfo = world.pubinfo();
    // In chapter 0 experience stops at the threshold of level 24, later at that of maxLevel.
    return pubinfo["levelExp"][chapter() == 0 ? highestLevelOfFirstChapter : pubinfo["maxLevel"].toInt()].toNumber();
}

int Lord::giveExperience(const Value& gid, int experience)
{
    const auto learner = general(gid), thresholds = world.pubinfo()["levelExp"];
    const double before = learner["exp"].toNumber();
    // With a limit of 400, a general at 350 who earns 100 stops at 400, and the method returns 50.
    // One who is already above the limit keeps what he has and gains 0.
    const double total = std::max(before, std::min(before + experience, highestExperience()));
    const int level = game::BaseFun::GetLevel(total, thresholds), gained = level - learner["level"].toInt();
    set(generalPath(gid) + ".exp", total);
    // Two levels gained add 2 * 15 = 30 to urplus.
    if (gained > 0) {
        change(
            generalPath(gid), { { "level", level }, { "urplus", learner["urplus"].toInt() + gained * pointsOfLevel } });
        recount();
    }
    return static_cast<int>(total - before);
}

void Lord::recount()
{
    int cities = 0, generals = 0, levels = 0;
    for (const auto& [key, city] : tree["1"]["citys"].fields())
        cities += game::isLordsCity(city);
    for (const auto& [key, general] : tree["2"]["gens"].fields())
        if (isLordsGeneral(general)) {
            ++generals;
            // Levels start at 0, so one is added to let a new general count too.
            levels += general["level"].toInt() + 1;
        }
    for (const auto& [path, total] :
        { std::pair("4.getCityNum", cities), { "4.genTotalNum", generals }, { "4.genTotalLv", levels } })
        if ((*this)[path] != total)
            set(path, total);
}

void Lord::notify(Event event) { OnEvent::run(*this, event); }

void Lord::receive(const Mail& mail) { OnMail::run(*this, mail); }

}
