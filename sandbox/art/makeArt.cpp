/*
 * Runs a table of named makers, handing each the same Output for the folder on the command line.
 * Makers run in the table's order, whatever the order of the names after the folder. The first
 * exception ends the run with code 1, so later makers do not get their turn; a missing folder
 * argument gives code 2.
 */
#include "Output.h"
#include "makers/makers.h"

#include <iostream>

using namespace sandbox;

namespace {

struct Maker {
    std::string_view name;
    void (*make)(const Output& output);
};

constexpr Maker makers[] {
    { "heads", makeHeads },
    { "generalMarks", makeGeneralMarks },
    { "plates", makePlates },
    { "duelShow", makeDuelShow },
    { "things", makeThings },
    { "cities", makeCities },
    { "roles", makeRoles },
    { "roleEffects", makeRoleEffects },
    { "fighters", makeFighters },
    { "battlefields", makeBattlefields },
    { "pages", makePages },
    { "orderPictures", makeOrderPictures },
    { "challenges", makeChallengePicture },
    { "worldMap", makeWorldMap },
    { "scenes", makeScenes },
    { "skillEffects", makeSkillEffects },
    { "shop", makeShop },
    { "incense", makeIncense },
    { "progress", makeProgress },
    { "lordLists", makeLordLists },
    { "sounds", makeSounds },
    { "videos", makeVideos },
};

}

/** Writes the pictures, textures, sounds and films that the game is delivered with: makeArt FOLDER [MAKER...] */
int main(int count, char** arguments)
{
    if (count < 2) {
        std::cerr << "makeArt FOLDER [MAKER...]\n";
        return 2;
    }
    const Output output(arguments[1]);
    // With just a folder, count is 2 and this range is empty, which selects all makers. A repeated
    // name still runs its maker once, since the loop goes over the table.
    const std::vector<std::string_view> wanted(arguments + 2, arguments + count);
    try {
        for (const auto& [name, make] : makers)
            if (wanted.empty() || std::count(wanted.begin(), wanted.end(), name))
                make(output);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
