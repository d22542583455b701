/*
 * Paints two pictures: a general with a spear before a giant with an axe, and a small festival
 * icon with a gift above its caption. The first is layered from back to front: landscape,
 * fighters, shade at the edges, metal frame. Each fighter is drawn between an enter and a leave of
 * the pen, so that his pose stays in its own units.
 */
#include "Landscape.h"
#include "Output.h"
#include "duel/Warrior.h"
#include "makers.h"
#include "runtime/art/Emblem.h"
#include "runtime/art/Style.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

/** For the corner of the map, while the server announces a festival. */
Ref<Picture> paintFestivalIcon()
{
    const auto picture = make<Picture>(100, 100);
    Pen pen(*picture);
    drawEmblem(pen, "gift", { 14, 4, 72, 72 });
    pen.writing("桃园佳节", { 6, 76, 88, 20 }, clearFont).stroke(ink, 4).fill(paleGold);
    return picture;
}

}

/** A general faces a giant. */
void makeChallengePicture(const Output& output)
{
    constexpr int width = 480, height = 280, ground = 262;
    const auto picture = make<Picture>(width, height, false);
    Pen pen(*picture);
    paintLandscape(pen, { width, height, Color::of(0xC8683A), Color::of(0x3A3028), 77 });

    const auto skin = Color::of(0xE6B88C);
    pen.enter({ 130, ground }, 1, 1);
    paintWarrior(pen,
        { 0, Warrior::Weapon::spear, Warrior::Head::plume, Warrior::Beard::moustache, 1, 1, Color::of(0xC0C4CC),
            Color::of(0x2A4A7A), Color::of(0xB42A1C), skin },
        { .hand = { 14, -66 }, .aim = -30 });
    // He measures about 145 * 1.1 * 1.25 = 199 pixels up to the top of the head, against 145 for
    // the general. The minus turns him to the left, and his aim of -110 tips the axe 20 degrees
    // back past upright.
    pen.leave().enter({ 360, ground }, -1.25, 1.25);
    paintWarrior(pen,
        { 0, Warrior::Weapon::axe, Warrior::Head::headCloth, Warrior::Beard::flowing, 1.1, 1.35, Color::of(0x4A4440),
            Color::of(0x3A2420), Color::of(0xD8B030), skin },
        { .hand = { 10, -92 }, .aim = -110 });
    pen.leave();
    pen.box({ 0, 0, width, height }).hollow(ink.faded(0.8), 14);
    metalEdge(pen.box(within({ 0, 0, width, height }, 1.5)), 3);
    output.save("res/showpic/challengeActive/1.jpg", *picture);
    output.save("res/showpic/festival.png", *paintFestivalIcon());
}

}
