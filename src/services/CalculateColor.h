#pragma once

#include <cstdint>
#include <initializer_list>

/** Colours are 0xAARRGGBB or, where alpha doesn't count, 0xRRGGBB. */
namespace game::CalculateColor {

/** Each value is the channel's bit shift. */
enum Channel { ChannelB = 0, ChannelG = 8, ChannelR = 16, ChannelA = 24 };

constexpr std::uint32_t channel(std::uint32_t color, Channel channel) { return color >> channel & 0xFF; }
constexpr std::uint32_t getAlpla(std::uint32_t color) { return channel(color, ChannelA); }
constexpr std::uint32_t getRedColor(std::uint32_t color) { return channel(color, ChannelR); }
constexpr std::uint32_t getGreenColor(std::uint32_t color) { return channel(color, ChannelG); }
constexpr std::uint32_t getBlueColor(std::uint32_t color) { return channel(color, ChannelB); }

constexpr std::uint32_t createColor24(std::uint32_t red, std::uint32_t green, std::uint32_t blue)
{
    return red << ChannelR | green << ChannelG | blue << ChannelB;
}
constexpr std::uint32_t createColor32(std::uint32_t alpha, std::uint32_t red, std::uint32_t green, std::uint32_t blue)
{
    return alpha << ChannelA | createColor24(red, green, blue);
}

/**
 * The first colour, with each of the given channels replaced by step / steps of its difference from the second; by the
 * whole difference at step 0.
 */
std::uint32_t changeColorBySteps(
    std::uint32_t first, std::uint32_t second, int step, std::initializer_list<Channel> channels, int steps);

/** Takes a hue from 0 to below 360 degrees; saturation and brightness go from 0 to 1. */
std::uint32_t HSB2RGB(double hue, double saturation, double brightness);

/** The colour at this angle in degrees: red, yellow, green, cyan, blue and magenta stand 72 apart. */
std::uint32_t wheelColor(int angle);

/** From red for nearly nothing to green for full life. */
std::uint32_t GetLifeColor(int life, int maximum);

}
