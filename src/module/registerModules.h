#pragma once

namespace game {

/**
 * Adds the classes of all modules to the class table. The build writes this function: for each file
 * `<folder>/registerClasses.cpp` under `src/module` it calls `classesOf::<folder>()`.
 */
void registerModules();

}
