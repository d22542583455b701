#include "Output.h"
#include "duel/FighterFile.h"
#include "makers.h"

namespace sandbox {

void makeFighters(const Output& output)
{
    using enum Warrior::Weapon;
    using enum Warrior::Head;
    using enum Warrior::Beard;
    constexpr auto of = [](std::uint32_t rgb) { return rt::art::Color::of(rgb); };
    const Warrior warriors[] {
        { 8, spear, plume, none, 1, 0.95, of(0xB4C0CC), of(0xEEE8DA), of(0x2C62B0), of(0xF0C8A0) },
        { 9, glaive, headCloth, flowing, 1.1, 1.1, of(0xB08A3C), of(0x2E8A4E), of(0x1F6A44), of(0xCC6A4C) },
        { 10, axe, horns, wild, 1.03, 1.45, of(0x4E4C58), of(0x7A4226), of(0xB42A1C), of(0xB98258) },
        { 11, sabre, feathers, moustache, 0.95, 0.88, of(0xD8A838), of(0x3A2C52), of(0x7E3CA0), of(0xE6B88C) },
    };
    for (const auto& warrior : warriors)
        output.save(
            "res/battleRes/child/fighterg" + std::to_string(warrior.style) + "/fighter.kmf", fighterFile(warrior));
}

}
