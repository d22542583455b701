/*
 * Makes three battlefields for duels, each with a small data record, a texture and music in a
 * folder named by its id, and one tutorial picture of two fighters. The loop composes and saves
 * one scene at a time. The tutorial picture reuses the second scene's field, but without the
 * enlargement that the textures get.
 */
#include "Composer.h"
#include "Output.h"
#include "duel/BattleFiles.h"
#include "duel/Battlefield.h"
#include "duel/Warrior.h"
#include "makers.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Gtex.h"

namespace sandbox {

using namespace rt;

namespace {

// Enlarges both the texture and the pen's scale, so that paintBattlefield keeps to its own units.
// With two different factors the field would not fit the picture.
constexpr double sharpness = 1.25;

struct Scene {
    int id;
    Battlefield field;
    Piece music;
};

/** Two fighters on guard, for the tutorials. */
Ref<Picture> paintDuel(const Battlefield& field)
{
    constexpr auto of = [](std::uint32_t rgb) { return art::Color::of(rgb); };
    const auto picture = make<Picture>(Battlefield::width, Battlefield::height, false);
    art::Pen pen(*picture);
    paintBattlefield(pen, field);
    paintWarrior(pen.enter({ 320, 470 }, 1.3, 1.3),
        { 0, Warrior::Weapon::spear, Warrior::Head::plume, Warrior::Beard::none, 1, 0.95, of(0xB4C0CC), of(0xEEE8DA),
            of(0x2C62B0), of(0xF0C8A0) },
        {});
    // leave() has to come first, or this placement would build on the first fighter's. The
    // negative horizontal scale mirrors a fighter who faces right, so the two face each other.
    paintWarrior(pen.leave().enter({ 640, 470 }, -1.3, 1.3),
        { 0, Warrior::Weapon::axe, Warrior::Head::horns, Warrior::Beard::wild, 1, 1.3, of(0x4E4C58), of(0x7A4226),
            of(0xB42A1C), of(0xB98258) },
        {});
    return picture;
}

}

void makeBattlefields(const Output& output)
{
    using enum Battlefield::Place;
    constexpr auto of = [](std::uint32_t rgb) { return art::Color::of(rgb); };
    const Scene scenes[] {
        { 0, { camp, of(0x7FB0D8), of(0x4E7466), of(0xB59A68), 3 }, { 392, 126, 0, true, 41 } },
        { 1, { river, of(0x8CB8BC), of(0x3A6462), of(0x8E9460), 8 }, { 349, 116, 1, true, 59 } },
        { 9, { cityGate, of(0xC8785A), of(0x5A4660), of(0x9C7C56), 14 }, { 294, 138, 4, true, 73 } },
    };
    for (const auto& [id, field, music] : scenes) {
        const Picture picture(Battlefield::width * sharpness, Battlefield::height * sharpness, false);
        art::Pen pen(picture);
        paintBattlefield(pen.enter({}, sharpness, sharpness), field);
        const auto folder = "res/battleRes/scene/1024_512/scene" + std::to_string(id) + '/';
        output.save(folder + "scene.dat", dataRecord("sceneData", record({ { "standY", Battlefield::standY } })));
        output.save(folder + "sceneBack.kiv", gpu::writeGtex(picture, false));
        // This is MP3 data, in spite of the name's ending.
        output.save(folder + "sceneSou.jpg", writeMp3(compose(music)));
    }
    output.save("res/guide/duel.jpg", *paintDuel(scenes[1].field));
}

}
