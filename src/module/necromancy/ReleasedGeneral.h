#pragma once

#include "game.h"
#include "services/GeneralStats.h"

#include <array>
#include <optional>

namespace game {

/** A released general as the market offers him: without what stays with his former lord, and with his price. */
struct ReleasedGeneral {
    /** Nothing for a general whom the table lacks. The stored record is not changed. */
    static std::optional<ReleasedGeneral> GetGenData(
        const std::string& genID, const std::string& owner, const Value& stored);

    bool isOwn() const;
    bool IsCanFreeBuy() const;
    /** The fields of that order of the market. */
    Value order(const std::string& type) const;

    std::string genID;
    std::string owner; // his lord's id
    Value general; // his record
    Value row; // of the table
    bool isLocked = false;
    std::array<std::string, 3> figures = {}; // attack, defence and speed, as shown
    std::array<std::string, 3> mostFigures = {};
    std::string zhanli = {}; // power
    double maxzhanli = 0;
    BaseFun::Awakening awakenCN = {};
    BaseFun::Quality quality = {};
    int cost = 0;

private:
    void strip();
    void measure();
    int price() const;
};

}
