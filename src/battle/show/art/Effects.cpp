/*
 * Paints the skill and element effects of the duel and lists them in one table. For each frame of
 * a clip, `EffectFrame` calls the table entry's painter with a new brush in the effect's colour
 * and a frame number that counts from 1. The painters work out positions, sizes and opacities from
 * that number alone and keep nothing between frames. Skills of several grades share a painter that
 * reads `grade`, and painters for hits on an opponent time their steps around `hit`. A painter
 * that shifts or turns the pen with `enter` has to undo it with `leave`, since the caller has its
 * own transforms on the pen.
 */
#include "Effects.h"

#include "runtime/art/Noise.h"

namespace game {

namespace {

using Sign = EffectBrush::Sign;
using art::chance;

// 360 pixels / 1.2 = 300 units.
constexpr double apart = 360 / effectUnit; // from fighter to fighter
constexpr double chest = -95;
constexpr double head = -175;
// The y axis points down, so heights above the feet are negative.
constexpr Point hand { 45, -110 };
constexpr int up = -1, down = 1;

// Each area sets the size of the picture and is the part of the painting that lands on it. This
// one runs from -150 to 150 across and from -310 to 50 down; `atBoth` extends the right edge to
// 450, which leaves 150 units beyond the opponent at 300.
constexpr Rectangle atFighter { -150, -310, 300, 360 };
constexpr Rectangle atBoth { -150, -310, 300 + apart, 360 };
constexpr Rectangle fromTheSky { -190, -470, 380, 530 };
constexpr Rectangle atElement { -140, -190, 280, 365 };

// The last frame has the number `effect.frames`, where `swell` is back at 0, so whatever is
// painted with this strength has faded out when the clip stops.
double lifeOf(const Effect& effect, double frame) { return swell(frame, 0, effect.frames); }

// Skills that a fighter uses on himself.

void slipAway(EffectBrush& brush, const Effect& effect, double frame)
{
    // Grade 1 has 7 lines and grade 3 has 13.
    const double strength = lifeOf(effect, frame);
    for (int line = 0; line < 4 + 3 * effect.grade; ++line) {
        // `way` starts again every 9 frames, at a different moment for each line. The line fades
        // with `1 - way`, so it is invisible when it jumps back. x goes from -140 to 40, and with
        // the length of 100 the tip stays within the area's right edge of 150.
        const double way = std::fmod(chance(line) + frame / 9, 1), x = way * 180 - 140, y = -8 + chance(line, 1) * head;
        brush.streak({ x, y }, { x + 100, y }, 5, strength * (1 - way));
    }
    // The arcs follow each other 26 units apart: in frame 22 they are at 44, 18 and -8.
    for (int arc = 0; arc < effect.grade; ++arc)
        brush.sweep({ frame * 2 - arc * 26, chest }, { 62, 92 }, 0.3, 0.7, 12, strength * 0.8);
}

void focus(EffectBrush& brush, const Effect& effect, double frame)
{
    // The square root makes the ring close in fast and then settle: in frame 3 a quarter of the
    // time has passed, but the radius is already halfway, at 83.
    const double strength = lifeOf(effect, frame), radius = std::lerp(120, 46, std::sqrt(progress(frame, 0, 12)));
    const Point eye { 0, -130 };
    brush.ring(eye, radius, 1, 3, strength);
    // The cross makes a quarter turn while the ring shrinks, and so ends upright again. Each
    // stroke runs across the ring, from 28 outside it to 24 inside.
    brush.pen.enter(eye, 1, 1, 90 * progress(frame, 0, 12));
    for (const Point way : { Point { 1, 0 }, { 0, 1 }, { -1, 0 }, { 0, -1 } })
        brush.streak({ way.x * (radius + 28), way.y * (radius + 28) }, { way.x * (radius - 24), way.y * (radius - 24) },
            9, strength);
    brush.pen.leave();
    // Here `swell` drives the size, so the star flares up as the ring comes to rest and shrinks
    // away again.
    brush.sign(Sign::star, eye, 90 * swell(frame, 11, 21), strength);
}

/** Shared by all skills that raise an ability. */
void raise(EffectBrush& brush, const Effect& effect, double frame, Sign sign)
{
    // The sign climbs 1.5 units a frame, from -125 to -167 by frame 28. The number of chevrons is
    // the grade.
    const double strength = lifeOf(effect, frame);
    brush.groundCircle({}, 70 + 12 * effect.grade, frame / 60, strength);
    brush.sign(sign, { 85, -125 - frame * 1.5 }, 70 + 8 * effect.grade, strength);
    brush.chevrons({ -90, -110 }, effect.grade, up, frame, strength);
}

// The flames come first so that the circle, sign and chevrons of `raise` lie on top of them. At
// grade 3 they are 175 wide and 265 high.
void fury(EffectBrush& brush, const Effect& effect, double frame)
{
    brush.flames({ 0, 6 }, 130 + 15 * effect.grade, 160 + 35 * effect.grade, frame, lifeOf(effect, frame));
    raise(brush, effect, frame, Sign::sword);
}

// The bell drops onto the fighter from 70 units above within 6 frames; in frame 3 it is still 35
// too high.
void armour(EffectBrush& brush, const Effect& effect, double frame)
{
    const double strength = lifeOf(effect, frame);
    brush.pen.enter({ 0, -70 * (1 - progress(frame, 0, 6)) });
    // The gradient runs from the left edge to the right one and is almost clear near the middle,
    // so that the fighter can be seen inside.
    brush.pen.outline("M-92 0 Q-74 -30 -72 -110 C-70 -230 70 -230 72 -110 Q74 -30 92 0 Q0 44 -92 0 Z")
        .fill({ { -92, 0 }, { 92, 0 },
            { { 0, brush.color.faded(0.7 * strength) }, { 0.45, brush.color.faded(0.1 * strength) },
                { 1, brush.color.faded(0.7 * strength) } } })
        .stroke(brush.color.lit(1.6).faded(strength), 3);
    // The bands lie at -48, -90 and -132. Written as 48.0, the sum is a double; an int that is not
    // a constant would not compile inside these braces.
    for (int band = 0; band < effect.grade; ++band)
        brush.sweep({ 0, -48.0 - band * 42 }, { 75, 20 }, 0, 0.5, 6, strength);
    // This has to come before `raise`, or the circle and sign would drop together with the bell.
    brush.pen.leave();
    raise(brush, effect, frame, Sign::shield);
}

// Width and height of the whirlwind grow with the grade, up to 200 by 195 at grade 3, and `raise`
// paints over it.
void swiftness(EffectBrush& brush, const Effect& effect, double frame)
{
    brush.whirlwind({}, 140 + 20 * effect.grade, 120 + 25 * effect.grade, frame, lifeOf(effect, frame));
    raise(brush, effect, frame, Sign::wing);
}

void healing(EffectBrush& brush, const Effect& effect, double frame)
{
    // The pillar starts 14 below the feet. At grade 3 it is 305 high and so reaches -291, just
    // inside the area's top of -310; 15 crosses rise in it.
    const double strength = lifeOf(effect, frame);
    brush.groundCircle({}, 65 + 12 * effect.grade, frame / 80, strength);
    brush.pillar({ 0, 14 }, 100 + 20 * effect.grade, 200 + 35 * effect.grade, strength);
    brush.rising(Sign::cross, { -75, -230, 150, 220 }, 3 + 4 * effect.grade, frame, strength);
}

void blessing(EffectBrush& brush, const Effect& effect, double frame)
{
    // The pillar ends at 14 - 320 = -306, 4 units below the area's top, so it can't be made much
    // taller. The stars run on a clock 1.6 times as fast, which keeps them out of step with the
    // crosses.
    const double strength = lifeOf(effect, frame);
    brush.pillar({ 0, 14 }, 170, 320, strength);
    brush.ring({ 0, head - 30 }, 46, 0.3, 5, strength);
    brush.rising(Sign::cross, { -90, -270, 180, 260 }, 12, frame, strength);
    brush.rising(Sign::star, { -110, -280, 220, 270 }, 9, frame * 1.6, strength);
}

void lotus(EffectBrush& brush, const Effect& effect, double frame)
{
    // The petals open like a fan around a point below the feet, from nearly one upright petal to
    // steps of 27 degrees, so that the outermost lie at 81 degrees to either side by frame 12.
    const double strength = lifeOf(effect, frame);
    for (int petal = -3; petal <= 3; ++petal) {
        brush.pen.enter({ 0, 10 }, 1, 1, petal * 27 * progress(frame, 0, 12));
        brush.pen.outline("M0 0 C-44 -36 -22 -96 0 -124 C22 -96 44 -36 0 0 Z")
            .fill(brush.color.faded(0.45 * strength))
            .stroke(brush.color.lit(1.7).faded(strength), 2);
        brush.pen.leave();
    }
    brush.groundCircle({}, 125, frame / 80, strength);
}

// The burst fills the first 8 frames, and the smoke's animation starts in frame 4, while the burst
// is still running.
void vanish(EffectBrush& brush, const Effect& effect, double frame)
{
    brush.smoke({ 0, chest + 10 }, 135, progress(frame, 4, effect.frames));
    brush.burst({ 0, -20 }, 65, progress(frame, 0, 8));
}

// Skills used on the opponent. If a skill has two clips, one shows the throw and the other the impact.

void hurl(EffectBrush& brush, const Effect& effect, double frame)
{
    // The glow in the hand is gone at 60% of the way to the hit.
    brush.glow(hand, 30 + 8 * effect.grade, swell(frame, 0, effect.hit * 0.6));
    // The bows are 30, 85 and -25 for the balls 0, 1 and 2, so the first flies nearly straight and
    // the others pass above and below it. Each starts one frame after the last, but all arrive at
    // `hit`: for a hit in frame 15 they leave at 4.5, 5.5 and 6.5.
    for (int ball = 0; ball < effect.grade; ++ball)
        brush.missile(hand, { apart, chest }, 30 + 55 * ((ball + 1) % 3 - 1), 34,
            progress(frame, effect.hit * 0.3 + ball, effect.hit));
}

/** Shared by all skills that lower an ability. */
void lower(EffectBrush& brush, const Effect& effect, double frame, Sign sign)
{
    // Everything here is painted around the origin, so the opponent has to stand there, either
    // because `thrown` has moved the pen or because the clip is placed at him. The sign shows from
    // `hit - 2` but breaks only from `hit + 2`, which leaves a moment to recognise it whole.
    const double strength = swell(frame, effect.hit - 2, effect.frames);
    brush.burst({ 0, chest }, 80 + 18 * effect.grade, progress(frame, effect.hit - 1, effect.hit + 8));
    brush.brokenSign(sign, { -85, -135 }, 90, progress(frame, effect.hit + 2, effect.hit + 9), strength);
    brush.chevrons({ 90, -110 }, effect.grade, down, frame, strength);
}

void blunted(EffectBrush& brush, const Effect& effect, double frame)
{
    brush.smoke({ 0, -50 }, 80, progress(frame, effect.hit - 1, effect.frames));
    lower(brush, effect, frame, Sign::sword);
}

void pierced(EffectBrush& brush, const Effect& effect, double frame)
{
    // The bolts start evenly spread around the middle: at 0 for grade 1, at -40 and 40 for grade
    // 2, and at -80, 0 and 80 for grade 3. Dividing by 2.0 keeps the half step of grade 2. The
    // factor 3 in the seed gives up to three bolts seeds of their own, new in every frame.
    for (int bolt = 0; bolt < effect.grade; ++bolt)
        brush.lightning({ (bolt - (effect.grade - 1) / 2.0) * 80, -300 }, { 0, chest }, int(frame) * 3 + bolt,
            swell(frame, effect.hit - 2, effect.hit + 7));
    lower(brush, effect, frame, Sign::shield);
}

void frozen(EffectBrush& brush, const Effect& effect, double frame)
{
    // The ice shoots up in the 4 frames around the hit. At grade 3 it is 116 high, and half of
    // that in the frame of the hit.
    brush.spikes({}, 90 + 15 * effect.grade, (50 + 22 * effect.grade) * progress(frame, effect.hit - 2, effect.hit + 2),
        swell(frame, effect.hit - 3, effect.frames));
    lower(brush, effect, frame, Sign::wing);
}

void dizzy(EffectBrush& brush, const Effect& effect, double frame)
{
    const double strength = swell(frame, effect.hit - 3, effect.frames);
    brush.smoke({ 0, head + 25 }, 70, progress(frame, effect.hit - 3, effect.frames));
    brush.ring({ 0, head }, 56, 0.3, 2, strength);
    // The colour stays changed for the rest of this brush's life, so the smoke and the ring in the
    // effect's own colour have to come before it. The next frame gets a new brush.
    brush.color = art::Color::of(0xFFD84A);
    for (int star = 0; star < 4; ++star) {
        // 1.57 is about a quarter turn, so the four stars are evenly spaced, and a round takes
        // about 12.6 frames. The radii 56 and 17 match the ring above, whose height is 0.3 * 56 =
        // 16.8.
        const double angle = frame * 0.5 + star * 1.57;
        brush.sign(Sign::star, { std::cos(angle) * 56, head + std::sin(angle) * 17 }, 32, strength, frame * 12);
    }
}

void sealed(EffectBrush& brush, const Effect& effect, double frame)
{
    const double strength = swell(frame, effect.hit - 3, effect.frames);
    // Circle, chains and talisman all take their size from `reach`, so they tighten together, from
    // 125 to 70 around the hit.
    const double reach = std::lerp(125, 70, progress(frame, effect.hit - 3, effect.hit + 3));
    brush.groundCircle({}, reach + 20, frame / 40, strength);
    for (const double slant : { -28.0, 28.0 }) {
        brush.pen.enter({ 0, chest }, 1, 1, slant);
        // Odd links are painted narrow and even ones wide, like a chain seen from the side. For
        // negative odd numbers `link % 2` is -1, which also counts as true. The outer links end up
        // at 3 * 70 / 3.4, about 62 from the chest.
        for (int link = -3; link <= 3; ++link)
            brush.ring({ link * reach / 3.4, 0 }, 13, link % 2 ? 0.25 : 0.6, 3, strength);
        brush.pen.leave();
    }
    brush.sign(Sign::talisman, { 0, chest }, reach * 1.3, strength);
}

// Joins the throw and the impact in one clip. The pen is moved to the opponent's feet for
// `arrive`, which can therefore be the same painter that serves a clip placed at him. Both read
// the same `hit`, so the balls land as the impact begins. As a template argument, `arrive` leaves
// a plain function that fits `Effect::Painter`.
template <Effect::Painter arrive> void thrown(EffectBrush& brush, const Effect& effect, double frame)
{
    hurl(brush, effect, frame);
    brush.pen.enter({ apart, 0 });
    arrive(brush, effect, frame);
    brush.pen.leave();
}

void drain(EffectBrush& brush, const Effect& effect, double frame)
{
    brush.streak(hand, { std::lerp(hand.x, apart, progress(frame, 2, 10)), chest }, 12, swell(frame, 0, effect.hit));
    brush.burst({ apart, chest }, 90, progress(frame, effect.hit - 5, effect.hit + 4));
    // The drops fly back to the user, 10 frames each and 1.5 frames apart. With a hit at 15 the
    // first travels from 11 to 21 and the last from 18.5 to 28.5; the glow that receives them
    // begins at 18.
    for (int drop = 0; drop < 6; ++drop)
        brush.missile({ apart, chest }, { 0, chest }, chance(drop) * 170 - 60, 20,
            progress(frame, effect.hit - 4 + drop * 1.5, effect.hit + 6 + drop * 1.5));
    brush.glow({ 0, chest }, 105, 0.7 * swell(frame, effect.hit + 3, effect.frames));
}

void balance(EffectBrush& brush, const Effect& effect, double frame)
{
    const Point pivot { apart / 2, -170 };
    // The scales swing once in about 18 frames and come to rest at frame 22. In frame 9 the tilt
    // is about -27, which puts the left pan 27 below chest height and the right one as far above
    // it.
    const double strength = lifeOf(effect, frame), tilt = 45 * std::cos(frame * 0.35) * (1 - progress(frame, 0, 22));
    for (const double side : { -1.0, 1.0 }) {
        const Point pan { pivot.x + side * apart / 2, chest + side * tilt };
        brush.streak(pivot, pan, 9, strength);
        brush.glow(pan, 62, 0.8 * strength);
    }
    brush.glow(pivot, 100, 0.7 * strength);
    brush.yinYang(pivot, 56 * progress(frame, 0, 6), frame * 16, strength);
}

void shout(EffectBrush& brush, const Effect& effect, double frame)
{
    for (int wave = 0; wave < 5; ++wave) {
        // The waves start 3 frames apart and take `hit + 4` frames each. With a hit at 12 the last
        // one runs from 12 to 28, exactly to the end of the clip, so a later hit also needs more
        // frames.
        const double age = progress(frame, wave * 3, effect.hit + 4 + wave * 3), size = 25 + 95 * age;
        brush.sweep(
            { 20 + age * (apart - 20), -125 }, { size * 0.55, size }, -0.2, 0.2, 6 + 12 * age, swell(age, 0, 1));
    }
    brush.burst({ apart, -135 }, 85, progress(frame, effect.hit - 1, effect.hit + 9));
}

void gale(EffectBrush& brush, const Effect& effect, double frame)
{
    const double x = std::lerp(50, apart, progress(frame, 2, effect.hit)), strength = lifeOf(effect, frame);
    for (int line = 0; line < 7; ++line) {
        // The height depends only on the line and stays the same, while the tip is drawn anew from
        // the frame number, so the lines flicker behind the whirlwind without jumping up or down.
        const double y = -20 + chance(line, 1) * head, tip = x - chance(line, int(frame)) * 60;
        brush.streak({ tip - 130, y }, { tip, y }, 5, 0.7 * strength);
    }
    brush.whirlwind({ x, 0 }, 210, 210, frame * 1.5, strength);
}

void sacrifice(EffectBrush& brush, const Effect& effect, double frame)
{
    brush.flames({ 0, 6 }, 160, 250, frame, swell(frame, 0, effect.hit + 10));
    // The flight takes the last 8 frames before the hit. The opponent's flames flare up 2 frames
    // before it ends, while the user's own burn on for 10 frames after it.
    brush.missile({ 0, chest }, { apart, chest }, 20, 75, progress(frame, effect.hit - 8, effect.hit));
    brush.flames({ apart, 6 }, 190, 280, frame, swell(frame, effect.hit - 2, effect.frames));
    for (const double x : { 0.0, apart })
        brush.burst({ x, chest }, 140, progress(frame, effect.hit - 1, effect.hit + 10));
}

void doomMark(EffectBrush& brush, const Effect& effect, double frame)
{
    // The circle closes in until the hit, and the pillar comes down 3 frames before that. Its top
    // at -446 is why this effect needs the higher area `fromTheSky`.
    brush.groundCircle({}, std::lerp(170, 105, progress(frame, 0, effect.hit)), frame / 40, lifeOf(effect, frame));
    brush.pillar({ 0, 14 }, 170, 460, swell(frame, effect.hit - 3, effect.frames));
    brush.burst({ 0, chest }, 150, progress(frame, effect.hit - 1, effect.hit + 10));
}

void fallingSword(EffectBrush& brush, const Effect& effect, double frame)
{
    // The sword hovers at -335 until 4 frames before the hit. Squaring `fall` then speeds it up:
    // halfway through the time it has covered only a quarter of the way and is at -280.
    const double fall = progress(frame, effect.hit - 4, effect.hit), strength = swell(frame, 4, effect.frames);
    const Point place { 0, std::lerp(-335, -115, fall * fall) };
    brush.glow(place, 110, 0.6 * strength);
    brush.sign(Sign::sword, place, 240, strength, 180);
}

// The elements.

constexpr Point elementFoot { 0, 130 };

void thunder(EffectBrush& brush, const Effect& effect, double frame)
{
    const double strength = lifeOf(effect, frame);
    brush.glow({}, 115, 0.55 * strength);
    // The bolts spread from 30 apart at the top to 80 at the ground. Halving the frame before it
    // is cut to an int keeps each shape for two frames: 2 and 3 both give the seeds 2, 3 and 4.
    for (int bolt = -1; bolt <= 1; ++bolt)
        brush.lightning({ bolt * 30.0, -175 }, { bolt * 80.0, elementFoot.y }, int(frame / 2) * 3 + bolt, strength);
}

void wind(EffectBrush& brush, const Effect& effect, double frame)
{
    brush.whirlwind(elementFoot, 220, 200, frame * 1.3, lifeOf(effect, frame));
}

void water(EffectBrush& brush, const Effect& effect, double frame)
{
    const double strength = lifeOf(effect, frame);
    for (int wave = 0; wave < 3; ++wave) {
        // The rings start 4 frames apart, the last one ending in frame 20 with the clip. The arcs
        // are a third of a turn apart; `wave / 3` in ints would be 0 for all three and stack them.
        // At a length of 0.3 turns a small gap stays between them.
        const double age = progress(frame, wave * 4, wave * 4 + 12), turns = frame / 16 + wave / 3.0;
        brush.ring(elementFoot, 30 + 95 * age, 0.26, 3, swell(age, 0, 1));
        brush.sweep({ 0, 40 }, { 100, 100 }, turns, turns + 0.3, 22, strength);
    }
    brush.glow({}, 115, 0.4 * strength);
}

void fire(EffectBrush& brush, const Effect& effect, double frame)
{
    brush.flames(elementFoot, 180, 270, frame, lifeOf(effect, frame));
}

void earth(EffectBrush& brush, const Effect& effect, double frame)
{
    brush.smoke({ 0, 95 }, 80, progress(frame, 0, effect.frames));
    // The rocks are fully grown after 6 frames and then only fade.
    brush.spikes(elementFoot, 170, 125 * progress(frame, 0, 6), lifeOf(effect, frame));
}

}

// The clip factories and their frames keep references to the entries, so the table is static and
// const: it is built on the first call, and its entries stay where they are.
const std::vector<Effect>& effects()
{
    constexpr std::uint32_t flame = 0xFF5A1E, gold = 0xFFC63A, breeze = 0x4FE0C8, leaf = 0x4CE05A, curse = 0xA050F0,
                            spark = 0xFFE040, ice = 0x58B8FF, blood = 0xF0203C, mist = 0xC8D0D8;
    // The columns follow the fields of `Effect`; a missing grade is 1 and a missing hit is 0.
    // Painters that time themselves by `hit` need one here. Entries with `thrown` or another
    // painter that reaches the opponent need `atBoth`, since he would be outside `atFighter`. The
    // class name is also the key by which `placingOf` finds a clip's offset and scale.
    static const std::vector<Effect> table {
        { "kmB_skill3_res", slipAway, mist, atFighter, 22, 1 },
        { "kmB_skill4_res", slipAway, ice, atFighter, 22, 2 },
        { "kmB_skill5_res", slipAway, gold, atFighter, 22, 3 },
        { "kmB_skill6_up_res", blessing, 0xB8F060, atFighter, 32 },
        { "kmB_skill6_down_res", lotus, 0xFF8FB8, atFighter, 32 },
        { "kmB_skill7_res", focus, gold, atFighter, 26 },
        { "kmB_skill8_a_res", hurl, curse, atBoth, 16, 1, 15 },
        { "kmB_skill8_b_res", dizzy, curse, atFighter, 32, 1, 16 },
        { "kmB_skill9_res", drain, blood, atBoth, 34, 1, 15 },
        { "kmB_skill10_res", fury, flame, atFighter, 28, 1 },
        { "kmB_skill11_res", fury, flame, atFighter, 28, 2 },
        { "kmB_skill12_res", fury, flame, atFighter, 28, 3 },
        { "kmB_skill13_res", armour, gold, atFighter, 28, 1 },
        { "kmB_skill14_res", armour, gold, atFighter, 28, 2 },
        { "kmB_skill15_res", armour, gold, atFighter, 28, 3 },
        { "kmB_skill16_res", swiftness, breeze, atFighter, 28, 1 },
        { "kmB_skill17_res", swiftness, breeze, atFighter, 28, 2 },
        { "kmB_skill18_res", swiftness, breeze, atFighter, 28, 3 },
        { "kmB_skill19_res", healing, leaf, atFighter, 28, 1 },
        { "kmB_skill20_res", healing, leaf, atFighter, 28, 2 },
        { "kmB_skill21_res", healing, leaf, atFighter, 28, 3 },
        { "kmB_skill22_res", thrown<blunted>, curse, atBoth, 32, 1, 15 },
        { "kmB_skill23_res", thrown<blunted>, curse, atBoth, 32, 2, 15 },
        { "kmB_skill24_res", thrown<blunted>, curse, atBoth, 36, 3, 20 },
        { "kmB_skill25_res", thrown<pierced>, spark, atBoth, 30, 1, 12 },
        { "kmB_skill26_up_res", hurl, spark, atBoth, 20, 2, 19 },
        { "kmB_skill26_down_res", pierced, spark, atFighter, 36, 2, 20 },
        { "kmB_skill27_res", thrown<pierced>, spark, atBoth, 32, 3, 15 },
        { "kmB_skill28_res", thrown<frozen>, ice, atBoth, 32, 1, 15 },
        { "kmB_skill29_res", thrown<frozen>, ice, atBoth, 32, 2, 15 },
        { "kmB_skill30_a_res", hurl, ice, atBoth, 16, 3, 15 },
        { "kmB_skill30_b_res", frozen, ice, atFighter, 32, 3, 15 },
        { "kmB_skill31_a_res", doomMark, blood, fromTheSky, 36, 1, 24 },
        { "kmB_skill31_b_res", fallingSword, gold, fromTheSky, 36, 1, 24 },
        { "kmB_skill32_res", thrown<sealed>, gold, atBoth, 34, 1, 16 },
        { "kmB_skill33_res", balance, 0x9FD8FF, atBoth, 32 },
        { "kmB_skill34_res", shout, 0xFF9A3C, atBoth, 28, 1, 12 },
        { "kmB_skill36_res", vanish, mist, atFighter, 28 },
        { "kmB_skill37_res", gale, 0x9FE8C0, atBoth, 28, 1, 15 },
        { "kmB_skill38_res", sacrifice, flame, atBoth, 36, 1, 18 },
        { "kmB_fiveElements0_res", thunder, 0xB078FF, atElement, 20 },
        { "kmB_fiveElements1_res", wind, 0x62E0A0, atElement, 20 },
        { "kmB_fiveElements2_res", water, 0x3C9CFF, atElement, 20 },
        { "kmB_fiveElements3_res", fire, flame, atElement, 20 },
        { "kmB_fiveElements4_res", earth, 0xB8823C, atElement, 20 },
    };
    return table;
}

}
