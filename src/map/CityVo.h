#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "words/words.h"

namespace game {

/** The data of a city on the map: its fixed data, and its state in the world that is shown. */
class CityVo final : public Object {
public:
    std::string id;
    double x = 0; // the city's bottom centre, in scene units
    double y = 0;
    std::string name = "山海关";
    std::string traffic; // ids of the neighbours with "@" between them
    std::string intro;
    std::string status; // 0 while the timer runs for taxes, else it runs for an upgrade
    Value joblessGenArr;
    int spyTime = 0;
    std::string level = "1";
    Value prisonGenArr;
    std::string masterID;
    Value onJobGenArr;
    int timeRe = 0; // seconds left; 0 if no timer is running
    Value workGenArr;
    std::string pNum;
    std::string cid; // empty if the city is not in the shown lord's data
    std::string ctype = "0"; // a `CityKind`
    int life = 0;
    int maxLife = 0;
    bool spy = false;
    int isWar = 0;
    int timeAll = 0; // seconds
    double w = 0;
    double h = 0;

    /** The last number in a key like "city12". */
    static std::string getID(std::string_view key);

    /** Reads the fixed data from the city's configuration. */
    void parse3(const Value& city, const std::string& key);
    /** Reads the city's state from the player's data. */
    void parse2(const Value& city);
    /** Copies position, size, name, neighbours and description. */
    void copyParse1(const CityVo& other);
    /** Marks the city as not being in the shown lord's data. */
    void clear();

    CityKind kind() const { return static_cast<CityKind>(Value(ctype).toInt()); }

    std::string toString() const;
};

}
