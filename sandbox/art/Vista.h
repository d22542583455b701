#pragma once

#include "runtime/art/Pen.h"
#include "runtime/core/Object.h"

namespace rt {
class Picture;
}

namespace sandbox {

/** The colours of a time of day. */
struct Daylight {
    rt::art::Color zenith;
    rt::art::Color haze; // at the horizon and on the water
    rt::art::Color sun;
    rt::art::Color peaks;
    rt::art::Color flanks;
};

namespace daylight {

using rt::art::Color;

inline constexpr Daylight morning { Color::of(0x6C9CAC), Color::of(0xF4EACB), Color::of(0xFFF6DC), Color::of(0x1C5474),
    Color::of(0x3C8870) };
inline constexpr Daylight evening { Color::of(0xC87850), Color::of(0xFAE2B0), Color::of(0xE04A2C), Color::of(0x1E4458),
    Color::of(0x4A7468) };
inline constexpr Daylight sunset { Color::of(0x5A2038), Color::of(0xF6B070), Color::of(0xFFE6A8), Color::of(0x30182C),
    Color::of(0x7A3838) };

}

/**
 * A broad river between mountains, with a fortress on the left bank and an army on the right. Sky and water stay plain
 * in the middle, for a title and a line of text.
 */
rt::Ref<rt::Picture> paintVista(int width, int height, const Daylight& light, int seed);
/** Brush writing in black, for a bright sky. */
void inkWriting(rt::art::Pen& pen, std::string_view text, const rt::Rectangle& area);

}
