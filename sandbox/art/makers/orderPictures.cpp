/*
 * Paints the pictures for orders about captives and saves them as JPEGs. Each table row gives a
 * path, two characters, a sky colour and a mood, and one function turns a row into a landscape
 * with two warriors and a written panel. The mood alone decides the officer's weapon and stance.
 */
#include "Landscape.h"
#include "Output.h"
#include "duel/Warrior.h"
#include "makers.h"
#include "runtime/art/Style.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

// One row of the table. The path is relative to res/showpic/ and has no extension, and isGrim
// gives the officer a raised axe instead of a spear.
struct OrderScene {
    const char* path;
    const char* words; // two characters
    std::uint32_t sky;
    bool isGrim;
};

constexpr OrderScene orderScenes[] {
    { "shuofu", "招安", 0xD8A060, false },
    { "xunhua", "馴化", 0x6A8A96, false },
    { "help/help_genList", "點將", 0x7A9A7A, false },
    { "death/behead", "斬首", 0xA03A28, true },
    { "death/baoluo", "炮烙", 0xC04A18, true },
    { "death/cut", "腰斬", 0x8A3030, true },
    { "death/stickdeath", "杖斃", 0x7A4A38, true },
    { "death/cutinpieces", "凌遲", 0x6A2028, true },
    { "death/tying", "絞刑", 0x4A4058, true },
    { "death/killwokou", "誅寇", 0x38506A, true },
};

/** An officer stands before a kneeling man, with his weapon raised or at rest. */
Ref<Picture> paintOrderScene(const OrderScene& scene, int seed)
{
    constexpr int width = 600, height = 360, ground = 335;
    const auto picture = make<Picture>(width, height, false);
    Pen pen(*picture);
    paintLandscape(pen, { width, height, Color::of(scene.sky), Color::of(0x4A4034), seed });

    using enum Warrior::Weapon;
    const auto skin = Color::of(0xE6B88C), rags = Color::of(0x8A8070);
    const Warrior officer { 0, scene.isGrim ? axe : spear, Warrior::Head::plume, Warrior::Beard::flowing, 1.05, 1.2,
        Color::of(0xB08A3C), Color::of(0x7A2A20), Color::of(0xB42A1C), skin };
    const Warrior captive { 0, spear, Warrior::Head::headCloth, Warrior::Beard::moustache, 0.95, 0.9, rags, rags,
        rags.lit(0.6), skin };
    // The negative horizontal scale mirrors the captive, so that he and the officer face opposite
    // ways. Both stand on the same ground line at the same size.
    pen.enter({ 370, ground }, -1.4, 1.4);
    paintWarrior(pen, captive,
        { .hip = { 0, -28 }, .lean = 32, .backFoot = { -36, 0 }, .hand = { 22, -14 }, .aim = 172, .wind = 0 });
    // The captive's mirrored frame must be left first, or the officer would be placed inside it.
    pen.leave().enter({ 170, ground }, 1.4, 1.4);
    paintWarrior(pen, officer, { .hand = { 10, scene.isGrim ? -92.0 : -66.0 }, .aim = scene.isGrim ? -110.0 : -88.0 });
    pen.leave();

    const std::string_view words = scene.words;
    pen.box({ 462, 50, 86, 170 }, 4).fill(Color::of(0x1A0F0D, 0.8)).stroke(gold, 2);
    // Each character is three bytes of UTF-8, so place 1 takes bytes 3 to 5 and is written at y
    // 140. Words of another byte length would be cut wrongly.
    for (const int place : { 0, 1 })
        pen.writing(words.substr(place * 3, 3), { 472, 64.0 + place * 76, 66, 66 }, brushFont).fill(gold);
    return picture;
}

}

void makeOrderPictures(const Output& output)
{
    // Raised before each use, so the rows get 41 to 50. A row inserted in the middle changes the
    // seed, and so the landscape, of those after it.
    int seed = 40;
    for (const auto& scene : orderScenes)
        output.save("res/showpic/" + std::string(scene.path) + ".jpg", *paintOrderScene(scene, ++seed));
}

}
