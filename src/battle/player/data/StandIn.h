#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/gpu/Texture.h"

/** The fallback for a missing or damaged file: a plain scene, and a fighter that is a silhouette. */
namespace game::StandIn {

Value sceneRecord();
Ref<gpu::Texture> sceneTexture();

inline constexpr const char* fighterAtlas
    = R"(<TextureAtlas><SubTexture name="fighter/fighter1" x="0" y="0" width="120" height="160"/></TextureAtlas>)";
Value fighterDescription();
Ref<gpu::Texture> fighterTexture();

}
