#pragma once

#include <string>

/** What the machine tells of itself. The density of its screen stands at the stage. */
namespace rt::Device {

/** Of the first network card, as "00:1A:2B:3C:4D:5E"; empty when there is none. */
std::string hardwareAddress();
/** Keeps the screen on while the game shows. */
void keepAwake();

}
