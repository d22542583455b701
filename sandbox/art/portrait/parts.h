#pragma once

#include "Looks.h"

/**
 * The painters of a portrait's parts. They draw a head of usual build from the front: the origin lies between the eyes,
 * the face is 88 wide, the chin at 68 and the top of the skull at -70. The sketch bends this to the build, and turns it
 * to the right.
 */
namespace sandbox::portrait {

inline constexpr Color gilt = Color::of(0xE2AE3E);
inline constexpr Color steel = Color::of(0xB9C5D2);
inline constexpr Color scarlet = Color::of(0xD22C20);
inline constexpr Color jade = Color::of(0x35B48A);
inline constexpr Color ivory = Color::of(0xF3ECDC);

using Painter = void(const Sketch& sketch, const Looks& looks);

/** In the picture's own pixels. */
Painter paintGround;
Painter paintWeapon;
Painter paintBehindHead;
Painter paintBody;
Painter paintFace;
Painter paintBeard;
Painter paintHat;
Painter paintHeldThing;

/** Rows of small plates that fill the path. */
void paintScales(const Sketch& sketch, const Path& path, const Color& color);
void paintBlossom(const Sketch& sketch, Point at, double radius, const Color& color);

}
