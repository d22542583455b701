#pragma once

#include <string>

/** Facts about the machine. The screen's density is in `Stage::dotsPerInch`. */
namespace rt::Device {

/** Of the first network card, as "00:1A:2B:3C:4D:5E"; empty when there is none. */
std::string hardwareAddress();
/** Keeps the screen on while the game shows. */
void keepAwake();

}
