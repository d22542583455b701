/*
 * Mixes and converts packed colours channel by channel; GetLifeColor takes its shades between red
 * and green from wheelColor.
 */
#include "CalculateColor.h"

#include <algorithm>
#include <cmath>

namespace game::CalculateColor {

std::uint32_t changeColorBySteps(
    std::uint32_t first, std::uint32_t second, int step, std::initializer_list<Channel> channels, int steps)
{
    if (steps == 0)
        return first;
    if (step > steps || step == 0)
        step = steps;
    auto color = first;
    for (const auto one : channels) {
        const int difference = int(channel(first, one)) - int(channel(second, one));
        color &= ~(0xFFu << one);
        // Multiplied before dividing, as step / steps alone would be cut to 0: a difference of 100
        // at step 1 of 4 gives 25.
        color |= std::uint32_t(difference * step / steps) << one;
    }
    return color;
}

std::uint32_t HSB2RGB(double hue, double saturation, double brightness)
{
    // Hue 90 lies in sector 1 with f = 0.5; at full saturation and brightness this gives 0x7FFF00.
    const int sector = static_cast<int>(hue / 60) % 6;
    const double f = hue / 60 - sector;
    const double p = brightness * (1 - saturation), q = brightness * (1 - f * saturation),
                 t = brightness * (1 - (1 - f) * saturation);
    const double sectors[6][3] = { { brightness, t, p }, { q, brightness, p }, { p, brightness, t },
        { p, q, brightness }, { t, p, brightness }, { brightness, p, q } };
    const auto whole = [](double part) { return static_cast<std::uint32_t>(part * 255); };
    const auto& [red, green, blue] = sectors[sector];
    return createColor24(whole(red), whole(green), whole(blue));
}

std::uint32_t wheelColor(int angle)
{
    constexpr std::uint32_t anchors[] = { 0xFF0000, 0xFFFF00, 0x00FF00, 0x00FFFF, 0x0000FF, 0xFF00FF };
    constexpr int between = 72; // degrees
    // Brings negative angles into range too: -72 becomes 288, which is blue. The highest, 359,
    // falls into span 4, so the upper anchor, number 5, still exists.
    angle = (angle % 360 + 360) % 360;
    const auto lower = anchors[angle / between], upper = anchors[angle / between + 1];
    const auto mixed = [&](Channel one) {
        const int from = channel(lower, one), to = channel(upper, one);
        return std::uint32_t(from + double(to - from) * (angle % between) / between);
    };
    return createColor24(mixed(ChannelR), mixed(ChannelG), mixed(ChannelB));
}

std::uint32_t GetLifeColor(int life, int maximum)
{
    if (maximum <= 0 || life <= 0.2 * maximum)
        return 0xFF0000;
    if (life == maximum)
        return 0x00FF00;
    // Green stands at 144 degrees on the wheel, so half of the life gives 72, yellow.
    return wheelColor(static_cast<int>(144.0 * life / maximum));
}

}
