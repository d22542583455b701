#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** A city as the map draws it: what never changes about it, and how it stands in the world that is shown. */
class CityVo final : public Object {
public:
    std::string id;
    double x = 0; // units of the scene, where the middle of the city's foot stands
    double y = 0;
    std::string name = "山海关";
    std::string traffic; // ids of the neighbours with "@" between them
    std::string intro;
    std::string status; // 0 while its time runs towards a tax, else towards a higher level
    Value joblessGenArr;
    int spyTime = 0;
    std::string level = "1";
    Value prisonGenArr;
    std::string masterID;
    Value onJobGenArr;
    int timeRe = 0; // seconds left; 0 when no time runs
    Value workGenArr;
    std::string pNum;
    std::string cid; // empty when the world's lord knows nothing of the city
    std::string ctype = "0"; // 0 is a city of the world's lord
    int life = 0;
    int maxLife = 0;
    bool spy = false;
    int isWar = 0;
    int timeAll = 0; // seconds
    double w = 0;
    double h = 0;

    /** The last number in a key like "city12". */
    static std::string getID(std::string_view key);

    /** Takes what never changes from the configuration of the city. */
    void parse3(const Value& city, const std::string& key);
    /** Takes how the city stands from the player's data. */
    void parse2(const Value& city);
    /** Takes place, size, name, neighbours and description. */
    void copyParse1(const CityVo& other);
    /** Leaves the city without a lord. */
    void clear();

    std::string toString() const;
};

}
