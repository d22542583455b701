#pragma once

#include "World.h"

/** The bulk of the sample world, made out of the short lists in its files. */
namespace sandbox {

constexpr int firstSampleLord = 1101;

/** The rows of all generals and cities, and what the files leave out of the props' rows. */
void completeTables(World& world);
/** How that lord differs from the usual beginning, if he is one of those whom nobody plays. */
Value sampleLord(const World& world, const std::string& uid);
/** Fills his cities up and puts the generals into them. What the files say of a general holds. */
void completeLord(Lord& lord);
/** Adds the cities of the later chapters, with their defenders, unless he knows them already. */
void openCities(Lord& lord);

}
