#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** A position in the engine's world. It is drawn at (x, y - z) on the screen. */
struct Coord {
    Coord(double x = 0, double y = 0, double z = 0)
        : x(x)
        , y(y)
        , z(z)
    {
    }

    // From a record with the fields x, y and z.
    explicit Coord(const Value& data)
        : Coord(data["x"].toNumber(), data["y"].toNumber(), data["z"].toNumber())
    {
    }
    operator Value() const { return record({ { "x", x }, { "y", y }, { "z", z } }); }

    bool operator==(const Coord&) const = default;
    Coord operator+(const Coord& other) const { return { x + other.x, y + other.y, z + other.z }; }

    double x; // across the screen
    double y; // depth on the ground, growing down the screen
    double z; // height above the ground
};

}
