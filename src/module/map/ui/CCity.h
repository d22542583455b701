#pragma once

#include "map/CityVo.h"
#include "runtime/display/Geometry.h"

namespace game {

class CCityDB;

/** How a city's name is shown. */
namespace NameState {
constexpr int hidden = 0;
constexpr int faint = 1;
constexpr int shown = 2;
}

/** The model of one city on the map: its records, its state, and the area that it covers. */
class CCity final : public Object {
public:
    // The groups to which `refresh` can be limited.
    static constexpr auto Refresh_Name = "name";
    static constexpr auto Refresh_City = "city";
    static constexpr auto Refresh_Time = "time";

    /** `cid` is the city's id in the table of cities. */
    explicit CCity(int cid);

    const int cid;
    Value cityData; // its record; absent if the shown lord has none
    Value cityConData; // its row in the table of cities
    int clickState = NameState::hidden; // how its name shows: a `NameState`
    // In map coordinates.
    Rectangle rct; // the picture with its flag and icon
    Rectangle nameSaveRct; // the name plate, above the picture
    Value specialAction; // replaces the usual action of a tap: action, moduleName, switchData
    Value CloudShowCity; // the cities that show through the cloud

    /** Reads the city's record again, and updates everything or one group. */
    void refresh(const std::string& group = "");
    /** The city's state has changed since the last full refresh, as when a timer has run out. */
    bool isOutdated() const;
    /** Clears the city if the shown lord has no record of it. */
    void isShowCityIcon(bool hasRecord);

private:
    /** The inputs that decide the city's picture and area. */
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

    bool isOrdinary() const; // a special city, unlike this, has a picture of its own
    bool isInCloud() const;
    std::string picKey() const;
    int color() const;

    void setRct(std::optional<Point> picture);
    Point sizeWithFlag(Point picture) const;
    void placeName();

    CCityDB& store;
    const std::string typeKey;
    const Ref<CityVo> now = make<CityVo>(); // the parsed record
    int nameColor = -2;
    Look look;
    std::optional<Point> plate; // the size of the name plate; set by the first `refreshName`
};

}
