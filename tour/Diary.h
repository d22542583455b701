#pragma once

#include "Player.h"

namespace game::tour {

// The labels that are tapped most: 确定 OK, 取消 cancel, 返回 back, 详情 details.

/** One scene of the tour. After each, the player must find his way back to his own map. */
struct Errand {
    const char* name;
    void (*run)(Player&);
};
using Diary = std::vector<Errand>;

// The parts of the tour, in the order in which they are played. Each is in the file of its name.
Diary firstDay();
Diary cities();
Diary generals();
Diary capital();
Diary company();
Diary laterChapters();

// --- Steps that several parts share
/** Taps through the splash until the login page shows. */
void passTheStartScreen(Player& player);
/** Plays a tutorial to its end. Saves pictures of its first line and of each tap target under this name. */
void followTheTutorial(Player& player, const std::string& name);
/** Lets the program fight the duel that is about to begin, and saves pictures of it under this name. */
void watchTheDuel(Player& player, const std::string& name);
/** Draws one of the reward cards after a won fight. */
void drawACard(Player& player);
/** Picks the first general of the list that has opened. */
void pickTheFirstGeneral(Player& player);
/** Buys ingots in the shop, and pays on the sandbox's payment page. */
void buyIngots(Player& player);
/** Searches for the general by the capital's menu, and taps his row in the list. */
void findGeneral(Player& player, const std::string& name);

}
