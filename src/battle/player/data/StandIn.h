#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/gpu/Texture.h"

/** What a duel is shown with when a file of it is missing or damaged: a plain scene, and a figure cut out of paper. */
namespace game::StandIn {

Value sceneRecord();
Ref<gpu::Texture> sceneTexture();

inline constexpr const char* fighterAtlas
    = R"(<TextureAtlas><SubTexture name="fighter/fighter1" x="0" y="0" width="120" height="160"/></TextureAtlas>)";
Value fighterDescription();
Ref<gpu::Texture> fighterTexture();

}
