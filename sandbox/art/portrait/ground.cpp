/*
 * Paints the ground behind a portrait in layers. paintGround gets a colour from groundColor, fills
 * the 256 by 256 square with it, lets one motif painter draw over the fill, and spreads paper over
 * both. The motifs take that same colour and vary it with lit and faded. They share no state, so
 * just the order of the layers matters.
 */
#include "parts.h"

#include "runtime/art/Noise.h"
#include "runtime/art/Style.h"
#include "runtime/art/Texture.h"

namespace sandbox::portrait {

using namespace rt::art;

namespace {

constexpr std::uint32_t grounds[] { 0xB04430, 0x48889C, 0xCCA450, 0x6C5C94, 0x64905C, 0x94A4B0, 0x3A5C90, 0xC07438,
    0x4C9884, 0x883C48, 0xC0B490 };

double distance(const Color& one, const Color& other)
{
    return std::hypot(one.red - other.red, one.green - other.green, one.blue - other.blue);
}

/** Differs between neighbouring ids, and contrasts with the hat and the dress. */
Color groundColor(const Looks& looks)
{
    constexpr double leastDistance = 0.3;
    Color color;
    // Steps of 4 through 11 colours reach each colour once, because 4 and 11 share no factor: id 3
    // tries places 3, 7, 0, 4 and so on. A list of even length would leave some colours out. If
    // none is far enough from both clothes, the last one tried is kept.
    for (std::size_t tried = 0; tried < std::size(grounds); ++tried) {
        color = Color::of(grounds[(looks.id + tried * 4) % std::size(grounds)]);
        if (std::min(distance(color, looks.hatColor), distance(color, looks.dressColor)) > leastDistance)
            break;
    }
    return color;
}

void paintRays(const Sketch& sketch, const Color& color)
{
    // A ray is 44 wide at a length of 220, about 11 degrees, so 15 of them at steps of 24 degrees
    // leave gaps slightly wider than the rays. The length reaches past the corners, at most 183
    // away.
    const Path ray = "M0 0 L-22 -220 L22 -220 Z";
    for (int place = 0; place < 15; ++place)
        sketch.fill(ray.at({ 128, 130 }, 1, place * 24), color.lit(1.5).faded(0.3));
}

void paintFlames(const Sketch& sketch, const Color& color)
{
    sketch.brush(Path("M-10 290 C40 200 -30 150 20 60 M250 290 C300 200 220 150 262 50").fanned(9, 70),
        color.lit(0.7).faded(0.6), 40);
    sketch.brush(
        Path("M0 290 C40 230 -10 190 24 130 M240 290 C280 230 220 190 250 120").fanned(8, 50), paleGold.faded(0.4), 24);
}

void paintMountains(const Sketch& sketch, const Color& color)
{
    sketch.fill("O204 52 30 30", ivory.faded(0.65));
    sketch.fill("M0 130 Q16 70 34 84 Q50 120 80 130 L190 140 Q216 96 232 104 L256 140 L256 256 L0 256 Z",
        color.lit(0.75).faded(0.6));
    sketch.fill("M0 170 Q24 136 50 170 L200 190 Q234 140 256 164 L256 256 L0 256 Z", color.lit(0.55).faded(0.6));
}

void paintClouds(const Sketch& sketch, const Color& color)
{
    const Path cloud = "M-50 12 C-30 8 -34 -10 -16 -8 C-14 -28 16 -28 18 -10 C38 -14 42 12 22 14 Z";
    for (const auto& at : { Point { 26, 56 }, { 232, 96 }, { 20, 160 }, { 216, 22 }, { 240, 180 } })
        sketch.area(cloud.at(at)).stroke(color.lit(0.7).faded(0.5), 2).fill(color.lit(1.5).faded(0.6));
}

void paintBamboo(const Sketch& sketch, const Color& color)
{
    const auto dark = color.lit(0.5).faded(0.6);
    const Path leaves = "M0 0 L34 8 M0 0 L26 26 M0 0 L6 32 M0 0 L-28 16";
    sketch.brush("M16 280 L28 -40 M40 280 L34 -40 M238 280 L226 -40", dark, 7);
    for (const auto& at : { Point { 26, 24 }, { 22, 110 }, { 228, 40 }, { 232, 128 } })
        sketch.brush(leaves.at(at), dark, 7);
}

void paintMoon(const Sketch& sketch, const Color& color)
{
    sketch.fill("O128 108 104 104", color.lit(1.55).faded(0.75));
}

void paintBranches(const Sketch& sketch, const Color& color)
{
    sketch.brush("M-10 130 Q30 80 20 30 Q40 10 80 -4 M266 150 Q220 100 240 50 L206 10", color.lit(0.4).faded(0.7), 5);
    for (const auto& at : { Point { 18, 88 }, { 26, 36 }, { 54, 12 }, { 234, 104 }, { 236, 52 }, { 212, 20 } })
        paintBlossom(sketch, at, 10, color.lit(1.6));
}

}

void paintGround(const Sketch& sketch, const Looks& looks)
{
    using Motif = void(const Sketch&, const Color&);
    constexpr Motif* ofWar[] { paintRays, paintFlames, paintMountains, paintClouds };
    constexpr Motif* ofPeace[] { paintBamboo, paintMoon, paintMountains, paintClouds };
    constexpr Motif* ofLadies[] { paintBranches, paintMoon, paintBranches, paintClouds };
    const auto color = groundColor(looks);
    const Path all = "M0 0 L256 0 L256 256 L0 256 Z";
    sketch.area(all).fill({ { 140, 100 }, { 330, 100 },
        { { 0, color.mixed(ivory, 0.6) }, { 0.55, color }, { 1, color.lit(0.45) } }, true });
    // Gown is tested first; the other dresses are split by their order in the enum. The three
    // lists need equal lengths: they then share one type, and std::size can still count the chosen
    // list.
    const auto& motifs = looks.dress == Dress::gown ? ofLadies : looks.dress <= Dress::court ? ofPeace : ofWar;
    // chance has to stay below 1: 0.6 leads to place 2, but 1 would read past the list.
    motifs[static_cast<int>(chance(looks.id, 21) * std::size(motifs))](sketch, color);
    sketch.area(all).cover(paperTexture(), 0.4);
}

}
