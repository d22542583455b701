/*
 * Holds a colour as four doubles and derives new ones by value, so a shared constant such as white
 * can be faded or mixed without changing it. Channels are not clamped here, so shares stay within
 * 0 to 1 by the caller's care.
 */
#pragma once

#include <algorithm>
#include <cstdint>

namespace rt::art {

/** Each channel from 0 to 1. */
struct Color {
    double red = 0;
    double green = 0;
    double blue = 0;
    double alpha = 1;

    static constexpr Color of(std::uint32_t rgb, double alpha = 1)
    {
        return { (rgb >> 16 & 255) / 255.0, (rgb >> 8 & 255) / 255.0, (rgb & 255) / 255.0, alpha };
    }

    constexpr Color faded(double share) const { return { red, green, blue, alpha * share }; }
    constexpr Color mixed(const Color& other, double share) const
    {
        const auto mix = [share](double own, double others) { return own + (others - own) * share; };
        return { mix(red, other.red), mix(green, other.green), mix(blue, other.blue), mix(alpha, other.alpha) };
    }
    /** Below 1 toward black, above 1 toward white. */
    constexpr Color lit(double light) const
    {
        /* Light 0.6 keeps 60% of each channel, 1.3 mixes in 30% white, and 2 or more gives full
           white. */
        return light < 1 ? Color { red * light, green * light, blue * light, alpha }
                         : mixed({ 1, 1, 1, alpha }, std::min(1.0, light - 1));
    }
};

inline constexpr Color black { 0, 0, 0 };
inline constexpr Color white { 1, 1, 1 };

}
