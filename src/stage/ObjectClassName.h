/*
 * Gives each kind of engine object a text name, and lists the names for code that goes through all
 * kinds.
 */
#pragma once

#include "game.h"

#include <array>

/** The kinds of engine objects. `ObjectRegistry` keeps a group for each. */
namespace game::ObjectClassName {

constexpr auto ROLE_OBJECT_CLASSNAME = "Role";
constexpr auto SCENE_OBJECT_CLASSNAME = "Scene";
constexpr auto SHADOWMASK_OBJECT_CLASSNAME = "ShadowMask";
constexpr auto APPENDANT_OBJECT_CLASSNAME = "Appendant";
constexpr auto FIGHTEFFECT_OBJECT_CLASSNAME = "FightEffect";
constexpr auto FIGHTGRAIN_OBJECT_CLASSNAME = "FightGrain";
constexpr auto SKILLEFFECT_OBJECT_CLASSNAME = "SkillEffect";

/* A new kind has to be added here as well as above; the array takes its size from the entries. */
constexpr std::array OBJECT_CLASSNAME_LIST { ROLE_OBJECT_CLASSNAME, SCENE_OBJECT_CLASSNAME, SHADOWMASK_OBJECT_CLASSNAME,
    APPENDANT_OBJECT_CLASSNAME, FIGHTEFFECT_OBJECT_CLASSNAME, FIGHTGRAIN_OBJECT_CLASSNAME,
    SKILLEFFECT_OBJECT_CLASSNAME };

}
