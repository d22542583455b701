#pragma once

#include "stage/Coord.h"

/**
 * Weights tell what is drawn in front of what: first by their level, which is a whole number of units, then by the
 * rest. An object weighs what its band does, and a little more the lower it stands on the ground.
 */
namespace game::WeightinessClass {

constexpr double weightDis = 1000; // one unit
constexpr double LEV_WEIGHTINESS_COEF = 1 / weightDis; // makes a level of a weight
constexpr int WEIGHTINESS_ABOVE_ALL = 1000000;

/** At a place, by the name of the band; 0 for an unknown one. */
int getWeightiness(std::string_view band, const Coord& coordinate = {});

constexpr int GET_WEIGHTINESS_TYPE_EQUAL_ROLE_BODY = 0;
constexpr int GET_WEIGHTINESS_TYPE_MORE_THAN_ROLE_BODY_LITTLE = 1;
constexpr int GET_WEIGHTINESS_TYPE_MORE_THAN_ROLE_SHADOW_LITTLE = 2;
constexpr int GET_WEIGHTINESS_TYPE_EQUAL_SHADOWMASK = 3;
constexpr int GET_WEIGHTINESS_TYPE_EQUAL_ABOVE_SCENE = 4;
constexpr int GET_WEIGHTINESS_TYPE_LESS_THAN_ROLE_BODY_LITTLE = 5;
constexpr int GET_WEIGHTINESS_TYPE_MORE_THAN_ALLL = 6;
constexpr int GET_WEIGHTINESS_TYPE_EQUAL_FOREGROUND = 7;

/** At a place, by one of the types; 0 for an unknown one. */
int getObjectWeightiness(int type, const Coord& coordinate = {});

}
