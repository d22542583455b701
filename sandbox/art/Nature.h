#pragma once

#include "runtime/art/Pen.h"

/** The elements of landscapes and of the map. `foot` is an element's bottom centre; the light comes from the left. */
namespace sandbox {

/** A mountain's colours from its top down. It fades out at its foot. */
struct Rock {
    rt::art::Color top;
    rt::art::Color flank;
    rt::art::Color foot;
    double spread = 0.8; // half its width, as a share of its height
    double clearness = 1; // the opacity of its lines and shadows; lower in the distance
};

inline constexpr Rock greenPeak { rt::art::Color::of(0x2A6C8A), rt::art::Color::of(0x4E9A78),
    rt::art::Color::of(0xB8B070) };
inline constexpr Rock barePeak { rt::art::Color::of(0x94603C), rt::art::Color::of(0xBC9058),
    rt::art::Color::of(0xD0B478) };
inline constexpr Rock snowyPeak { rt::art::Color::of(0xFFFFFF), rt::art::Color::of(0x7C9CAC),
    rt::art::Color::of(0xA0A878) };
inline constexpr Rock grassyHill { rt::art::Color::of(0x4A8C68), rt::art::Color::of(0x7CA868),
    rt::art::Color::of(0xA0B070), 1.15 };

/** A main summit with lower ones before it. */
void paintMountain(rt::art::Pen& pen, rt::Point foot, double height, const Rock& rock, int seed);
void paintPine(rt::art::Pen& pen, rt::Point foot, double height, int seed);
void paintLeafTree(rt::art::Pen& pen, rt::Point foot, double height, int seed);
void paintTuft(rt::art::Pen& pen, rt::Point foot);
void paintDune(rt::art::Pen& pen, rt::Point foot, double halfWidth);
/** A slanted piece of farmland around this middle. */
void paintPlot(rt::art::Pen& pen, rt::Point middle, rt::Point size, int seed);
void paintWave(rt::art::Pen& pen, rt::Point foot, double radius, const rt::art::Color& color);
void paintJunk(rt::art::Pen& pen, rt::Point foot, double height);

}
