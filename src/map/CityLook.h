#pragma once

#include "CityVo.h"
#include "runtime/display/Geometry.h"

#include <optional>

namespace game {

/** All that shows of a city beside its title and how far its time is. */
struct CityLook {
    std::string tower; // its picture; empty when nothing stands there
    std::uint32_t towerColor = 0xFFFFFF;
    std::optional<std::uint32_t> flagColor; // none without a flag
    double flagScale = 1;
    Point flagAt; // from the left top of the tower
    int state = 0; // by the names of `CCityDB`
    int mark = 0;
    int line = 0;

    bool operator==(const CityLook&) const = default;

    static CityLook of(const CityVo& city);

private:
    void addFlag(std::uint32_t color, std::optional<Point> place);
};

}
