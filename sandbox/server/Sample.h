#pragma once

#include "World.h"

/** Generates most of the sample world from the short lists in its files. */
namespace sandbox {

constexpr int firstSampleLord = 1101;

/** Generates the rows of all generals and cities, and fills in the missing fields of the props' rows. */
void completeTables(World& world);
/** How a sample lord (one whom nobody plays) differs from the default tree; absent for any other uid. */
Value sampleLord(const World& world, const std::string& uid);
/**
 * Fills in the missing fields of the lord's cities, and adds the generals. Fields given in the files take precedence.
 */
void completeLord(Lord& lord);
/** Adds those cities of the later chapters that the lord's tree lacks, with their defenders. */
void openCities(Lord& lord);

}
