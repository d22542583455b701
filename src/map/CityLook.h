#pragma once

#include "CityVo.h"
#include "runtime/display/Geometry.h"

#include <optional>

namespace game {

/** How a city is drawn, apart from its title and the progress of its time bar. */
struct CityLook {
    std::string tower; // name of the city's picture; empty if none is drawn
    std::uint32_t towerColor = 0xFFFFFF;
    std::optional<std::uint32_t> flagColor; // no value if there is no flag
    double flagScale = 1;
    Point flagAt; // relative to the tower's top left corner
    int state = 0; // this and the next two come from `CitySigns`
    int mark = 0;
    int line = 0;

    bool operator==(const CityLook&) const = default;

    static CityLook of(const CityVo& city);

private:
    void addFlag(std::uint32_t color, std::optional<Point> place);
};

}
