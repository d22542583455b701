/*
 * Declares the makers of the game's art and data files. Each takes the Output through which it
 * saves its results and returns nothing.
 */
#pragma once

namespace sandbox {

// Naming the class is enough for references, so a file that calls save on an Output has to include
// Output.h itself.
class Output;

// Each is defined in one file of this folder, and has a row in the table in makeArt.cpp.
void makeHeads(const Output& output);
void makeGeneralMarks(const Output& output);
void makePlates(const Output& output);
void makeDuelShow(const Output& output);
void makeThings(const Output& output);
void makeCities(const Output& output);
void makeRoles(const Output& output);
void makeRoleEffects(const Output& output);
void makeFighters(const Output& output);
void makeBattlefields(const Output& output);
void makePages(const Output& output);
void makeOrderPictures(const Output& output);
void makeChallengePicture(const Output& output);
void makeWorldMap(const Output& output);
void makeScenes(const Output& output);
void makeSkillEffects(const Output& output);
void makeShop(const Output& output);
void makeIncense(const Output& output);
void makeProgress(const Output& output);
void makeLordLists(const Output& output);
void makeSounds(const Output& output);
void makeVideos(const Output& output);

}
