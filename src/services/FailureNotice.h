#pragma once

#include "game.h"
#include "runtime/display/Sprite.h"

namespace game::BaseFun {

/** Shows a full-screen message about why the game can't start. It needs none of the game's files. */
void showFailure(Sprite& screen, const std::string& markup);

}
