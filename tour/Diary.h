#pragma once

#include "Player.h"

namespace game::tour {

/** One thing that the player sets out to do. After it he must find his way back to the map. */
struct Errand {
    const char* name;
    void (*run)(Player&);
};
using Diary = std::vector<Errand>;

// In the order in which they are played. Each has a file of its name.
Diary firstDay();
Diary cities();
Diary generals();
Diary capital();
Diary company();
Diary laterChapters();

// What several of them do.
/** From the start screen to the page of the login. */
void passTheStartScreen(Player& player);
/** Taps whatever the adviser asks for, and saves a picture of each such thing under this name. */
void followTheTutorial(Player& player, const std::string& name);
/** Lets the program fight the duel that is about to begin, and saves pictures of it under this name. */
void watchTheDuel(Player& player, const std::string& name);
/** Draws one of the cards that a won fight brings. */
void drawACard(Player& player);
/** Picks the first general of the list that has opened. */
void pickTheFirstGeneral(Player& player);
/** Pays on the page of the sample world. */
void buyIngots(Player& player);
/** Has the capital search for the general, and taps his row. */
void findGeneral(Player& player, const std::string& name);

}
