/*
 * Writes one file for each fighter style, built by fighterFile from a table of looks. The style
 * number names the folder, so it must be unique in the table, or two fighters would share a path.
 */
#include "Output.h"
#include "duel/FighterFile.h"
#include "makers.h"

namespace sandbox {

void makeFighters(const Output& output)
{
    using enum Warrior::Weapon;
    using enum Warrior::Head;
    using enum Warrior::Beard;
    using enum Warrior::Dress;
    constexpr auto of = [](std::uint32_t rgb) { return rt::art::Color::of(rgb); };
    // The values follow the order of Warrior's fields: style, weapon, head, beard, height, girth,
    // then the colours of armour, cloth, cape and skin. Dress and hair may be left out and then
    // keep their defaults. Style 13 names its armour dress only because the white hair comes after
    // it. The four with a sword wear robes.
    const Warrior warriors[] {
        { 8, spear, plume, none, 1, 0.95, of(0xB4C0CC), of(0xEEE8DA), of(0x2C62B0), of(0xF0C8A0) },
        { 9, glaive, headCloth, flowing, 1.1, 1.1, of(0xB08A3C), of(0x2E8A4E), of(0x1F6A44), of(0xCC6A4C) },
        { 10, axe, horns, wild, 1.03, 1.45, of(0x4E4C58), of(0x7A4226), of(0xB42A1C), of(0xB98258) },
        { 11, sabre, feathers, moustache, 0.95, 0.88, of(0xD8A838), of(0x3A2C52), of(0x7E3CA0), of(0xE6B88C) },
        { 12, spear, plume, moustache, 1.02, 1.1, of(0x6C7686), of(0x2A4C9E), of(0xB42A1C), of(0xDCA272) },
        { 13, glaive, plume, flowing, 1, 1.15, of(0xB8863C), of(0xDE7426), of(0xE0B030), of(0xDCA272), armour,
            of(0xE8E6E0) },
        { 14, glaive, feathers, none, 1.1, 1.05, of(0xE2AE3E), of(0x34303C), of(0xBE2A24), of(0xF2C9A2) },
        { 15, spear, tail, none, 0.94, 0.76, of(0xC6D0DC), of(0xF0E4DC), of(0xD22C30), of(0xFBE0CA) },
        { 16, sword, bun, none, 0.92, 0.74, of(0xF3ECDC), of(0xF0A0B8), of(0xB02C58), of(0xFBE0CA), robe },
        { 17, sword, cap, flowing, 0.98, 0.95, of(0x5A5460), of(0xE4E0D4), of(0x2A4C9E), of(0xF2C9A2), robe },
        { 18, sword, cap, none, 0.98, 0.86, of(0xF3ECDC), of(0x3E9CB4), of(0x34303C), of(0xF6D6B8), robe },
        { 19, sword, cap, moustache, 1.02, 1, of(0xBE2A24), of(0xE8BC30), of(0xD89A28), of(0xF2C9A2), robe },
    };
    for (const auto& warrior : warriors)
        output.save(
            "res/battleRes/child/fighterg" + std::to_string(warrior.style) + "/fighter.kmf", fighterFile(warrior));
}

}
