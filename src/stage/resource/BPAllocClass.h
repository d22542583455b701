#pragma once

#include "game.h"

#include <string>
#include <string_view>

/** Derives an object's kind, class and resource file from its name, such as "scene1001". */
namespace game::BPAllocClass {

/** "fighter", "scene", "shadowMask", "appendant", "skillEffect" or "fightEffect"; empty for any other name. */
std::string getClassNameMode(std::string_view name);
/** The resource that the object uses. Objects of one name share it. */
std::string getObjectResName(std::string_view objectName);

// Empty for a name without a kind.

std::string getObjectClassPath(std::string_view objectName);
/** The class path's last part. */
std::string getObjectRealClassName(std::string_view objectName);
/** The path of the resource's file, relative to the game's folder. */
std::string getResClassURL(std::string_view resName);
std::string getResClassLoadMode(std::string_view resName);

// The object name for a public key such as "WENHAO"; empty for an unknown key.

std::string getAppendantName(std::string_view key);
std::string getFightEffectName(std::string_view key);

}
