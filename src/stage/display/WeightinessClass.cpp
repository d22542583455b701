/*
 * Computes weights from the base of a band and an object's y, so that within a band a greater y is
 * in front. `getObjectWeightiness` translates a type into a band, and adds or subtracts 1 where
 * the object belongs just in front of or behind another at the same y.
 */
#include "WeightinessClass.h"

namespace game::WeightinessClass {

int getWeightiness(std::string_view band, const Coord& coordinate)
{
    // The gaps limit y: at 5000, a "RoleShadow" reaches the base of "RoleBody".
    static const std::map<std::string_view, int> WEIGHTNESS_INFO {
        { "BackScene", 0 },
        { "AboveScene", 1000 },
        { "RoleShadow", 10000 },
        { "RoleBody", 15000 },
        { "RoleName", 15000 },
        { "ForeGround", 30000 },
        { "ShadowMask", 40000 },
    };
    const auto found = WEIGHTNESS_INFO.find(band);
    // "RoleBody" at y 320 gives 15320; for an unknown band, y is ignored too.
    return found == WEIGHTNESS_INFO.end() ? 0 : Value(found->second + coordinate.y).toInt();
}

int getObjectWeightiness(int type, const Coord& coordinate)
{
    switch (type) {
    case GET_WEIGHTINESS_TYPE_EQUAL_ROLE_BODY:
        return getWeightiness("RoleBody", coordinate);
    case GET_WEIGHTINESS_TYPE_MORE_THAN_ROLE_BODY_LITTLE:
        // At y 320 this is 15321, the same as a body at y 321.
        return getWeightiness("RoleBody", coordinate) + 1;
    case GET_WEIGHTINESS_TYPE_MORE_THAN_ROLE_SHADOW_LITTLE:
        return getWeightiness("RoleShadow", coordinate) + 1;
    case GET_WEIGHTINESS_TYPE_EQUAL_SHADOWMASK:
        return getWeightiness("ShadowMask", coordinate);
    case GET_WEIGHTINESS_TYPE_EQUAL_ABOVE_SCENE:
        return getWeightiness("AboveScene", coordinate);
    case GET_WEIGHTINESS_TYPE_LESS_THAN_ROLE_BODY_LITTLE:
        return getWeightiness("RoleBody", coordinate) - 1;
    case GET_WEIGHTINESS_TYPE_MORE_THAN_ALLL:
        return WEIGHTINESS_ABOVE_ALL;
    case GET_WEIGHTINESS_TYPE_EQUAL_FOREGROUND:
        return getWeightiness("ForeGround", coordinate);
    default:
        return 0;
    }
}

}
