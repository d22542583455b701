#pragma once

#include "Refusal.h"
#include "Updates.h"
#include "WorldTime.h"

namespace sandbox {

class World;

/** A price or a reward: `{ .copper = 200, .props = { { 13, 2 } } }`. */
struct Goods {
    struct Props {
        Value id; // 13 or "prop13"
        int count = 1;
    };
    int copper = 0; // gameMoney
    int ingots = 0; // userMoney
    int food = 0; // foods
    int renown = 0;
    std::vector<Props> props = {};

    /** As most tables write a cost: copper, or ingots when it is below 0. */
    static Goods ofCost(int cost) { return cost < 0 ? Goods { .ingots = -cost } : Goods { .copper = cost }; }
};

struct Mail {
    std::string title;
    std::string text;
    std::string from = {}; // a uid; empty for the game itself
    Value more = {}; // whatever else its kind needs
};

/** What a lord has done, for `OnEvent`. */
enum class Event { taxCollected, appointed, cityTaken, giftTaken };

/**
 * One lord's data. What is changed through this class reaches his game: with the reply when he has asked himself, else
 * with his next one. Paths begin with their root: "0.gameMoney". Below the root "server" lies what the game never sees.
 * A general, city or prop may be named by its number or its key: 7, "7" or "city7".
 */
class Lord {
public:
    Lord(World& world, const std::string& uid, const Value& tree);

    World& world;
    const std::string uid;
    const Value tree; // to read
    Updates updates;

    Value operator[](const std::string& path) const { return valueAt(tree, path); }
    void set(const std::string& path, const Value& value) { updates.set(path, value); }
    /** Sets these fields of the record there, and leaves the others. */
    void change(const std::string& path, std::vector<Field> fields);
    void add(const std::string& path, double amount) { set(path, (*this)[path].toNumber() + amount); }
    void append(const std::string& listPath, const Value& item);
    void remove(const std::string& path) { set(path, {}); }

    /** A count that begins anew each day, and has the date of its last step beside it. */
    int countOfToday(const std::string& countPath, const std::string& datePath) const;
    void countToday(const std::string& countPath, const std::string& datePath, int steps = 1);

    std::string name() const { return decoded(tree["4"]["nickName"]); }
    int chapter() const { return tree["0"]["isTwo"].toInt(); }
    int vipLevel() const { return tree["0"]["vipLevel"].toInt(); }
    /** What the privilege of that number grants at his VIP level. */
    double privilege(int number) const;
    bool isBlessedBy(int god) const;

    /** Refuses when he lacks any of it. */
    void pay(const Goods& price);
    /** Gives the words for it: "铜钱200、药酒×2". */
    std::string give(const Goods& reward);
    int countProps(const Value& id) const;
    void giveProps(const Value& id, int count = 1);
    void takeProps(const Value& id, int count = 1);
    /** From the stack "p12". Gives the prop's key, "prop5". */
    std::string takeFromStack(const Value& pid, int count = 1);

    // These refuse when there is none such.
    Value city(const Value& id) const;
    Value ownCity(const Value& id) const;
    Value general(const Value& gid) const;
    Value ownGeneral(const Value& gid) const; // in his service, and not in jail
    Value idleGeneral(const Value& gid) const; // the same, and not at work

    /** Keys and records of those in his service. */
    std::vector<Field> ownGenerals() const;
    /** Takes a record, such as `makeGeneral` gives. Gives its new key, "g5000". */
    std::string addGeneral(const Value& general);
    /** Gives the record, with all that he wears. */
    Value removeGeneral(const Value& gid);
    void takeOffPosts(const Value& gid);
    /** Up to the chapter's highest level; each new level brings free points. */
    void giveExperience(const Value& gid, int experience);
    /** Makes the totals of cities and generals true, after a city or a general has changed sides. */
    void recount();

    void tell(Event event);
    void receive(const Mail& mail);

private:
    void changeStack(const std::string& key, int amount);
};

inline std::string generalPath(const Value& gid) { return "2.gens." + keyOf("g", gid); }
inline std::string cityPath(const Value& id) { return "1.citys." + keyOf("city", id); }

}
