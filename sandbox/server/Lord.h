#pragma once

#include "Refusal.h"
#include "Updates.h"
#include "WorldTime.h"

#include "runtime/text/Markup.h"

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

    /** Converts a cost as most tables write it: copper if positive, ingots if negative. */
    static Goods ofCost(int cost) { return cost < 0 ? Goods { .ingots = -cost } : Goods { .copper = cost }; }
    /** Converts a cost that is written as a list of copper, food and ingots, of either sign. */
    static Goods ofAmounts(const Value& amounts);
};

struct Mail {
    std::string title;
    std::string text;
    std::string from = {}; // a uid; empty for the game itself
    Value more = {}; // extra fields for this kind of mail
};

/** What a lord has done, for `OnEvent`. */
enum class Event { taxCollected, appointed, cityTaken, giftTaken, citySpiedOn };

/**
 * One lord's data. Changes made through this class are sent to that lord's client with its next reply. Paths begin with
 * their root: "0.gameMoney". The root "server" is never sent. A general, city or prop may be named by its number or its
 * key: 7, "7" or "city7".
 */
class Lord {
public:
    Lord(World& world, const std::string& uid, const Value& tree);

    World& world;
    const std::string uid;
    const Value tree; // for reading; direct changes aren't sent to the client
    Updates updates;

    Value operator[](const std::string& path) const { return valueAt(tree, path); }
    void set(const std::string& path, const Value& value) { updates.set(path, value); }
    /** Sets these fields of the record at `path`, and keeps the others. */
    void change(const std::string& path, std::vector<Field> fields);
    void add(const std::string& path, double amount) { set(path, (*this)[path].toNumber() + amount); }
    void append(const std::string& listPath, const Value& item);
    void remove(const std::string& path) { set(path, {}); }

    /** A counter that resets each day. `datePath` holds the date of its last change. */
    int countOfToday(const std::string& countPath, const std::string& datePath) const;
    void countToday(const std::string& countPath, const std::string& datePath, int steps = 1);

    std::string name() const { return decoded(tree["4"]["nickName"]); }
    /** For messages and mails of the game, which are markup: a name must not add links or pictures to them. */
    std::string nameInText() const { return escaped(name()); }
    int chapter() const { return tree["0"]["isTwo"].toInt(); }
    int vipLevel() const { return tree["0"]["vipLevel"].toInt(); }
    /** The value of this VIP privilege at the lord's VIP level. */
    double privilege(int number) const;
    bool isBlessedBy(int god) const;

    /** Refuses the request if the lord can't afford all of it. */
    void pay(const Goods& price);
    /** Returns a description of the reward: "铜钱200、药酒×2". */
    std::string give(const Goods& reward);
    int countProps(const Value& id) const;
    void giveProps(const Value& id, int count = 1);
    void takeProps(const Value& id, int count = 1);
    /** Takes props from a stack such as "p12". Returns the prop's key, such as "prop5". */
    std::string takeFromStack(const Value& pid, int count = 1);

    // These refuse the request if there is no such city or general.
    Value city(const Value& id) const;
    Value ownCity(const Value& id) const;
    Value general(const Value& gid) const;
    Value ownGeneral(const Value& gid) const; // in service, and not in jail
    Value idleGeneral(const Value& gid) const; // the same, and not at work

    /** The keys and records of the generals in service. */
    std::vector<Field> ownGenerals() const;
    /** Adds a record such as `makeGeneral` returns. Returns its new key, such as "g5000". */
    std::string addGeneral(const Value& general);
    /** Returns the removed record, including the equipment. Who followed the general serves the lord again. */
    Value removeGeneral(const Value& gid);
    void takeOffPosts(const Value& gid);
    double highestExperience() const; // of a general in the present chapter
    /** Up to the highest level; each new level brings free points. Returns what the general has gained. */
    int giveExperience(const Value& gid, int experience);
    /** Recomputes the totals of cities and generals. Call it after one has changed sides. */
    void recount();

    void notify(Event event);
    void receive(const Mail& mail);

private:
    void changeStack(const std::string& key, int amount);
};

inline std::string generalPath(const Value& gid) { return "2.gens." + keyOf("g", gid); }
inline std::string cityPath(const Value& id) { return "1.citys." + keyOf("city", id); }

}
