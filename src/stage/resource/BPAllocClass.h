#pragma once

#include "game.h"

#include <string>
#include <string_view>

/** Tells from an object's name alone what the engine needs to make it: "scene1001" is a scene, and so on. */
namespace game::BPAllocClass {

/** "fighter", "scene", "shadowMask", "appendant", "skillEffect" or "fightEffect"; empty for any other name. */
std::string getClassNameMode(std::string_view name);
/** The resource that the object uses. Objects of one name share it. */
std::string getObjectResName(std::string_view objectName);

// Empty for a name without a kind.

std::string getObjectClassPath(std::string_view objectName);
/** The class path's last part. */
std::string getObjectRealClassName(std::string_view objectName);
/** Where the resource's file lies below the folder of the game. */
std::string getResClassURL(std::string_view resName);
std::string getResClassLoadMode(std::string_view resName);

// The objects behind the keys that fighters and callers use; empty for an unknown key.

std::string getAppendantName(std::string_view key);
std::string getFightEffectName(std::string_view key);

}
