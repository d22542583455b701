#pragma once

#include "runtime/art/Pen.h"

#include <optional>

namespace sandbox {

/** How a fighter looks. */
struct Warrior {
    enum class Weapon { spear, glaive, axe, sabre, sword };
    enum class Head { plume, headCloth, horns, feathers, cap, tail, bun };
    enum class Beard { none, flowing, wild, moustache };
    enum class Dress { armour, robe };

    int style; // the `styleRes` of the generals who use it
    Weapon weapon; // the sabre comes with a shield, the sword leaves a hand free, the others take both
    Head head;
    Beard beard;
    double height; // 1 is about 145 pixels up to the top of the head
    double girth;
    rt::art::Color armour;
    rt::art::Color cloth;
    rt::art::Color cape;
    rt::art::Color skin;
    Dress dress = Dress::armour;
    rt::art::Color hair = rt::art::Color::of(0x1C1616);
};

/** The joints of a fighter who faces right. The origin is between his feet; elbows and knees are computed. */
struct Pose {
    enum class Face { calm, shouting, hurt };

    rt::Point hip = { 0, -55 };
    double lean = 6; // degrees, forward
    rt::Point frontFoot = { 25, 0 };
    rt::Point backFoot = { -25, 0 };
    rt::Point hand = { 6, -68 }; // the hand that leads the weapon
    double aim = -38; // of the weapon: 0 is forward, -90 up
    double wind = 0.2; // from 0 to 1: how far cape and plume fly out
    double flutter = 0; // their phase, in turns
    double roll = 0; // of the whole body about the origin
    double guard = 0; // from 0 to 1: how far a shield is raised
    Face face = Face::calm;
    std::optional<double> sweptFrom = {}; // the aim at which the trail of a blow begins

    bool operator==(const Pose&) const = default;
};

void paintWarrior(rt::art::Pen& pen, const Warrior& warrior, const Pose& pose);

/** From the leading hand to the weapon's point. */
double reachOf(Warrior::Weapon weapon);

}
