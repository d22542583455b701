#pragma once

#include "stage/Coord.h"

/**
 * A weight ("weightiness") gives the drawing order: higher is in front. An object's weight is the base of its band
 * (such as "RoleBody") plus its y. The root view groups weights into levels of `weightDis`.
 */
namespace game::WeightinessClass {

constexpr double weightDis = 1000; // the range of weights in one level
constexpr double LEV_WEIGHTINESS_COEF = 1 / weightDis; // converts a weight to a level
constexpr int WEIGHTINESS_ABOVE_ALL = 1000000;

/** The weight of a position in the named band; 0 for an unknown band. */
int getWeightiness(std::string_view band, const Coord& coordinate = {});

constexpr int GET_WEIGHTINESS_TYPE_EQUAL_ROLE_BODY = 0;
constexpr int GET_WEIGHTINESS_TYPE_MORE_THAN_ROLE_BODY_LITTLE = 1;
constexpr int GET_WEIGHTINESS_TYPE_MORE_THAN_ROLE_SHADOW_LITTLE = 2;
constexpr int GET_WEIGHTINESS_TYPE_EQUAL_SHADOWMASK = 3;
constexpr int GET_WEIGHTINESS_TYPE_EQUAL_ABOVE_SCENE = 4;
constexpr int GET_WEIGHTINESS_TYPE_LESS_THAN_ROLE_BODY_LITTLE = 5;
constexpr int GET_WEIGHTINESS_TYPE_MORE_THAN_ALLL = 6;
constexpr int GET_WEIGHTINESS_TYPE_EQUAL_FOREGROUND = 7;

/** The weight of a position for one of the types above; 0 for an unknown type. */
int getObjectWeightiness(int type, const Coord& coordinate = {});

}
