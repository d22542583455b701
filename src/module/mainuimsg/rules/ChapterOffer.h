#pragma once

#include "HudData.h"

/** When the player may go on to the next chapter. */
namespace game::ChapterOffer {

/** 1 for the second chapter and 2 for the third; 0 while the game offers none. */
int nextChapter(const HudData& data);

/** No offer until tomorrow. */
void hideToday();

}
