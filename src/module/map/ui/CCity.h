#pragma once

#include "game.h"
#include "runtime/Geometry.h"
#include "runtime/Value.h"

namespace game {

class CCityDB;

/** What the map's screen knows of one city: its records, its state, and the place that it takes on the map. */
class CCity final : public Object {
public:
    // What a refresh can be limited to.
    static constexpr auto Refresh_Name = "name";
    static constexpr auto Refresh_City = "city";
    static constexpr auto Refresh_Time = "time";

    /** The number that the city has in the configuration. */
    explicit CCity(int cid);

    const int cid;
    Value cityData; // its record; nothing while the shown lord has none of it
    Value cityConData; // what the configuration says of it
    int clickState = 0; // its name is 0 hidden, 1 half transparent, 2 shown
    // Units of the map.
    Rectangle rct; // the picture with its flag and icon
    Rectangle nameSaveRct; // the plate with the name, on top of it
    Value specialAction; // what a tap on it does instead of the usual: action, moduleName, switchData
    Value CloudShowCity; // numbers of the cities that show through the cloud

    /** Looks up the record, and works out what has changed: all of it, or one group. */
    void refresh(const std::string& group = "");
    /** Whether the shown lord has a record of it. */
    void setShowCityIcon(bool isShown);
    bool isShowCityIcon() const { return isShown; }

private:
    /** What is watched. A group's action runs when one of its values has changed. */
    struct Look {
        std::string typeKey;
        std::string picKey;
        int color = -2;
        int state = -2;
        int icon = -2;
        bool operator==(const Look&) const = default;
    };
    struct Progress {
        int state = -2;
        double part = -1;
    };

    std::string typeKey() const;
    std::string picKey() const;
    int color() const;
    int state() const;
    int icon() const;
    int lineState() const;
    double linePart() const;
    int kind() const { return cityData["ctype"].toInt(); }
    bool isOwn() const; // the player's, on his own map

    void findRecord();
    void clean();
    void refreshName();
    void refreshCity();
    void refreshTime();
    void onPicture(const Value& answer);

    void setRct(Point picture, bool isPictured);
    void placeName();

    CCityDB& store;
    bool isShown = false;
    bool hasName = false; // from the first time that its name was worked out
    int nameColor = -2;
    Look look;
    Progress progress;
};

}
