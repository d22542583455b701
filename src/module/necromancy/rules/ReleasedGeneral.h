#pragma once

#include "game.h"
#include "services/GeneralStats.h"

#include <array>
#include <optional>

namespace game {

/** A released general as the market offers him: without equipment and followers' bonuses, and with a price. */
struct ReleasedGeneral {
    /** Empty for a general who is not in the table. `stored` is not changed. */
    static std::optional<ReleasedGeneral> GetGenData(
        const std::string& genID, const std::string& owner, const Value& stored);

    bool isOwn() const;
    bool isLocked() const;
    bool IsCanFreeBuy() const;
    int price() const;
    /** The fields for an order of this `NecromancyEventType`. */
    Value order(const std::string& type) const;

    std::string genID;
    std::string owner; // the uid of the lord who released him
    Value general; // a copy of the general's record
    Value row; // in the table of generals
    std::array<std::string, 3> figures = {}; // attack, defence and speed, as shown
    std::array<std::string, 3> mostFigures = {};
    std::string zhanli = {}; // combat power
    double maxzhanli = 0;
    BaseFun::Awakening awakenCN = {}; // the degree of awakening
    BaseFun::Quality quality = {};

private:
    void strip();
    void measure();
};

}
