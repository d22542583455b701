#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** The data of a city's pop-up (`SCityDetail`). The map fills it before each showing. */
struct SCDDB {
    std::string UID; // whose world it is
    std::string cID; // the city's key
    std::string cName;
    Value cData = record(); // the city's record in that world
    Value cityConfData; // its entry in the table of cities
    Rectangle globalCenterPos; // of the city's title on the stage
    Value cMsg; // its description; null for none
    Value canAttackOther = list(); // numbers of the cities that can be attacked in worlds of others

    // Generals.
    int genJogs = 0; // in service
    int genOpps = 0; // free
    int genInJails = 0;

    // The cellar and the furnace: what each is making, the milliseconds left, and its level.
    int cellarStatus = 0;
    double cellarSurplusTime = -1;
    int cellarLv = 0;
    int alchemyStatus = 0;
    double alchemySurplusTime = -1;
    int alchemyLv = 0;

    // The player.
    int getCityNum = 0;
    int loginDays = 0;
    int fightTimes = 0; // attacks so far
    Value myGodData;

    // The rules that hold for the player.
    int fightNeedtime = 0; // seconds until a special city can be attacked again
    int vipTimeMinus = 0; // seconds that the VIP level takes off that wait
    int limitFightTimes = 0; // attacks without that wait
    int cityUpdatePeople = 0; // people that the next upgrade needs
    int maxCityLevel = 0;
    Value actWarConData = list(); // activities, each with its cities

    int cLevel() const { return cData["level"].toInt() + 1; }
};

}
