#pragma once

#include "map/CityVo.h"
#include "runtime/display/Geometry.h"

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
    Value CloudShowCity; // the cities that show through the cloud

    /** Looks the record up and does what its changes ask for: all of it, or one group. */
    void refresh(const std::string& group = "");
    /** Something has run out or begun since the last refresh of all. */
    bool isOutdated() const;
    /** Whether the shown lord has a record of it. Without one, it forgets what it knew. */
    void isShowCityIcon(bool hasRecord);

private:
    /** What the picture and the place follow from. */
    struct Look {
        std::string picKey;
        int color = -2;
        int state = -2;
        int icon = -2;

        bool operator==(const Look&) const = default;
    };

    void findRecord();
    void clean();
    void refreshName();
    void refreshCity();

    bool isOrdinary() const; // no special city, which has a picture of its own
    bool isInCloud() const;
    std::string picKey() const;
    int color() const;

    void setRct(std::optional<Point> picture);
    Point sizeWithFlag(Point picture) const;
    void placeName();

    CCityDB& store;
    const std::string typeKey;
    const Ref<CityVo> now = make<CityVo>(); // the record, as the rules read it
    int nameColor = -2;
    Look look;
    std::optional<Point> plate; // the size of the name's plate, from the first time that the name was worked out
};

}
