/*
 * Builds the frame lists for a duel fighter from a few key poses. fencingOf() picks the stance and
 * blows that suit the weapon, and sequencesOf() strings them together with shared poses,
 * in-between poses and small shifts into named sequences. The helpers take and return poses and
 * beats by value, so the constant poses are never altered. Names tie the tables together:
 * assaults() refers to the blow sequences by name, and the chain built from it continues only if
 * sequencesOf() lists the same names.
 */
#include "Choreography.h"

#include <numbers>

namespace sandbox {

using rt::Point;
using enum Beat::Effect;
using enum Pose::Face;
using End = Sequence::End;

namespace {

// Every number is interpolated, but a face can't be, so it switches at the halfway point: a share
// of 0.5 already shows the face of b. The result leaves out sweptFrom, so an in-between pose has
// no trail even when a or b has one.
Pose between(const Pose& a, const Pose& b, double share)
{
    const auto mix = [share](double one, double other) { return std::lerp(one, other, share); };
    const auto place = [&](Point one, Point other) { return Point { mix(one.x, other.x), mix(one.y, other.y) }; };
    return { place(a.hip, b.hip), mix(a.lean, b.lean), place(a.frontFoot, b.frontFoot), place(a.backFoot, b.backFoot),
        place(a.hand, b.hand), mix(a.aim, b.aim), mix(a.wind, b.wind), mix(a.flutter, b.flutter), mix(a.roll, b.roll),
        mix(a.guard, b.guard), share < 0.5 ? a.face : b.face };
}

// An angle equal to the pose's own aim marks a thrust, which the painter shows as streaks. Another
// angle gives an arc from there to the aim.
Pose swept(Pose pose, double from)
{
    pose.sweptFrom = from;
    return pose;
}

/** The pose at this phase of a breath. */
Pose breathing(Pose pose, double phase)
{
    // The cosine starts and ends the breath at rest: sink is 0 at phase 0 and 2.6 at phase 0.5,
    // where the hand is 3.38 lower. Since phase 1 equals phase 0, the breath loops without a jump.
    const double sink = 1.3 - 1.3 * std::cos(phase * 2 * std::numbers::pi);
    pose.hip.y += sink;
    pose.hand.y += sink * 1.3;
    pose.aim += sink * 0.7;
    pose.flutter = phase;
    return pose;
}

// hip, lean, front foot, back foot, hand, aim, wind, flutter, roll, guard, face
const Pose raised { { -8, -54 }, -12, { 26, 0 }, { -28, 0 }, { -12, -122 }, -150, 0.15, 0.3 };
const Pose cut { { 16, -44 }, 26, { 46, 0 }, { -30, 0 }, { 48, -66 }, 14, 0.8, 0.6, 0, 0, shouting };
const Pose low { { 8, -42 }, 24, { 42, 0 }, { -30, 0 }, { 18, -48 }, 24, 0.5, 0.9 };
const Pose risen { { 14, -58 }, -4, { 36, 0 }, { -18, -2 }, { 32, -108 }, -62, 0.6, 0.2, 0, 0, shouting };
const Pose drawn { { -10, -50 }, -6, { 28, 0 }, { -30, 0 }, { -34, -72 }, -6, 0.2, 0.3 };
const Pose thrust { { 18, -44 }, 24, { 50, 0 }, { -30, 0 }, { 52, -76 }, -3, 0.9, 0.6, 0, 0, shouting };
const Pose highThrust { { 16, -50 }, 14, { 46, 0 }, { -26, 0 }, { 46, -88 }, -14, 0.8, 0.1, 0, 0, shouting };
// The raised feet belong to the pose. A beat's shift lifts the whole picture on top of that, so
// one painted pose serves a complete jump.
const Pose aloft { { 0, -58 }, -10, { 20, -22 }, { -24, -14 }, { -6, -126 }, -160, 0.7, 0.5, 0, 0, shouting };
const Pose leaping { { 0, -56 }, -8, { 24, -12 }, { -14, -16 }, { 6, -78 }, -50, 0, 0.5 };
const Pose crouched { { -4, -44 }, 16, { 25, 0 }, { -25, 0 }, { 10, -56 }, -26, 0.1, 0.8 };
const Pose struck { { -8, -54 }, -28, { 26, -6 }, { -24, 0 }, { -16, -76 }, -84, 0, 0.4, 0, 0, hurt };
const Pose braced { { -8, -46 }, 10, { 26, 0 }, { -32, 0 }, { 24, -66 }, -80, 0.45, 0.2, 0, 1, shouting };
const Pose swerving { { -6, -46 }, -34, { 30, -4 }, { -26, 0 }, { -12, -62 }, -24, 0, 0.7 };
const Pose kneeling { { -4, -30 }, 22, { 22, 0 }, { -34, 0 }, { 26, -50 }, -78, 0, 0.2, 0, 0, hurt };
// An upright body tipped backwards about the feet by the roll. The hip at (14, -52) lands near
// (-52, -15), and the aim of 88 less 89 leaves the weapon almost level with the ground.
const Pose fallen { { 14, -52 }, 0, { 12, -2 }, { 6, 4 }, { 12, -70 }, 88, -0.25, 0.2, -89, 0, hurt };
const Pose proud { { 0, -61 }, -5, { 18, 0 }, { -18, 0 }, { 20, -122 }, -80, 0.55, 0, 0, 0, shouting };

Pose running(double phase)
{
    const double turn = phase * 2 * std::numbers::pi;
    // In the first half of a turn the sine is positive, so the foot slides back along the ground
    // from 34 to -34. In the second half it swings forward, up to 16 higher. The other foot is
    // half a turn away, so one of them carries the body while the other is lifted.
    const auto foot = [](double at) { return Point { 34 * std::cos(at), -16 * std::max(0.0, -std::sin(at)) - 1 }; };
    return { { 6, -53 }, 24, foot(turn), foot(turn + std::numbers::pi), { 10, -62 }, -16, 1, phase };
}

/** The poses that depend on the weapon. A blow is shown first with its trail, then without. */
struct Fencing {
    Pose ready;
    Pose windUp;
    Pose first;
    Pose recoil;
    Pose second;
    const char* sound;
    const char* howl;
};

Fencing fencingOf(Warrior::Weapon weapon)
{
    // The trail angle starts where the preceding wind-up left the weapon, roughly: a cut that ends
    // at 14 sweeps down from -100, while a rising blow that ends at -62 sweeps up from 30 or 40.
    // The spear passes the aim itself and so gets streaks.
    switch (weapon) {
    case Warrior::Weapon::spear:
        return { { .hand = { -2, -66 }, .aim = -18 }, drawn, swept(highThrust, highThrust.aim), drawn,
            swept(thrust, thrust.aim), "sou_attack1", "sou_howl1" };
    case Warrior::Weapon::glaive:
        return { { .hand = { 10, -68 }, .aim = -62 }, low, swept(risen, 30), raised, swept(cut, -105), "sou_attack2",
            "sou_howl" };
    case Warrior::Weapon::axe:
        return { { .hip = { 0, -52 }, .lean = 11, .hand = { 8, -60 }, .aim = -42 }, raised, swept(cut, -70), raised,
            swept(cut, -125), "sou_attack2", "sou_howl" };
    default:
        return { { .hand = { -20, -78 }, .aim = -112 }, raised, swept(cut, -100), low, swept(risen, 40), "sou_attack1",
            "sou_howl1" };
    }
}

// Gives the frame after a blow, with the same body but no trail. It counts as a different pose, so
// it gets a picture of its own.
Pose still(Pose pose)
{
    pose.sweptFrom.reset();
    return pose;
}

/** Each picture shows for two frames. */
std::vector<Beat> breath(const Pose& pose, int pictures, std::vector<Beat> before = {})
{
    // The phase stops short of 1, because that picture would repeat the first one. Eight pictures
    // give phases 0 to 0.875 and 16 beats, appended after the beats passed in.
    for (int picture = 0; picture < pictures; ++picture)
        before.insert(before.end(), 2, { breathing(pose, double(picture) / pictures) });
    return before;
}

std::vector<Beat> entrance(const Pose& ready)
{
    constexpr int frames = 12;
    std::vector<Beat> beats;
    // The shift runs from -420 to -20 over the 12 frames, dividing by 11 so that the last frame
    // reaches the end. The run repeats after four frames, so only four pictures are needed for it.
    for (int frame = 0; frame < frames; ++frame)
        beats.push_back({ running(frame % 4 / 4.0), { -420 + 400.0 * frame / (frames - 1), 0 } });
    beats.front().sound = "sou_wave";
    beats.insert(beats.end(), { { braced, { -8, 0 }, nullptr, smoke }, { braced }, { crouched }, { ready } });
    return beats;
}

}

std::vector<Sequence> sequencesOf(const Warrior& warrior)
{
    // The names bind by position, so they must keep the order of the members of Fencing.
    const auto [ready, windUp, first, recoil, second, sound, howl] = fencingOf(warrior.weapon);
    const auto halfUp = between(ready, windUp, 0.5), turning = between(first, recoil, 0.6);
    const auto reeling = between(struck, ready, 0.5), smash = swept(cut, -125);
    // The opening that "blows" and "combo" share, up to the second blow. The node "hit" sits on
    // the very beat that shows the trail.
    const std::vector<Beat> twoBlows { { windUp }, { first, {}, "hit", none, sound }, { still(first) }, { turning },
        { recoil }, { recoil } };
    const auto then = [](std::vector<Beat> beats, const std::vector<Beat>& more) {
        beats.insert(beats.end(), more.begin(), more.end());
        return beats;
    };
    // Sequences that end with goesOn carry no jump of their own, since the assault's chain decides
    // what follows. The 8 held beats of "victory" and "pose" are exactly one breath of 4 pictures
    // at 2 beats each, so the held part loops smoothly. If the number of pictures changes, the
    // held count must change with it.
    return {
        { "ready", End::loops, breath(ready, 8) },
        { "come_in", End::goesReady, entrance(ready) },
        { windUpName, End::goesOn,
            { { halfUp }, { windUp }, { windUp }, { crouched, {}, nullptr, smoke, "sou_jump" } } },
        { chargeName, End::goesOn, { { running(0) }, { running(0.25) }, { running(0.5) }, { running(0.75) } } },
        { "blows", End::goesOn,
            then(twoBlows,
                { { second, {}, "hit_finish", none, sound }, { still(second) }, { still(second) }, { still(second) },
                    { crouched } }) },
        { "combo", End::goesOn,
            then(twoBlows,
                { { second, {}, "hit", none, "sou_combo1" }, { still(second) }, { crouched, {}, nullptr, smoke, howl },
                    { aloft, { -10, -45 } }, { aloft, { -12, -72 } }, { aloft, { -8, -80 } }, { aloft, { -2, -50 } },
                    { smash, {}, "hit_finish", shake, "sou_combo2" }, { cut }, { cut }, { cut }, { crouched } }) },
        { retreatName, End::goesOn,
            { { leaping, { 0, -22 } }, { leaping, { 0, -38 } }, { leaping, { 0, -42 } }, { leaping, { 0, -34 } },
                { leaping, { 0, -16 } }, { crouched }, { crouched }, { ready } } },
        { "hit", End::goesReady,
            { { struck, { -12, 0 }, nullptr, blood }, { struck, { -24, 0 } }, { struck, { -28, 0 } },
                { struck, { -26, 0 } }, { reeling, { -20, 0 } }, { reeling, { -10, 0 } }, { ready, {}, "end" } } },
        { "defense", End::goesReady,
            { { braced, { -4, 0 }, nullptr, guard, "sou_defense" }, { braced, { -12, 0 }, nullptr, smoke },
                { braced, { -14, 0 } }, { braced, { -12, 0 } }, { braced, { -9, 0 } }, { braced, { -6, 0 } },
                { between(braced, ready, 0.5), { -3, 0 } }, { ready, {}, "end" } } },
        { "dodge", End::goesReady,
            { { swerving, { -64, -10 }, nullptr, gust, "sou_dodge" }, { swerving, { -84, -8 } },
                { swerving, { -90, 0 } }, { swerving, { -88, 0 } }, { crouched, { -80, 0 } }, { crouched, { -70, 0 } },
                { leaping, { -44, -14 } }, { leaping, { -18, -10 } }, { crouched }, { ready, {}, "end" } } },
        { "die", End::holds,
            { { struck, { -14, 0 }, nullptr, none, "sou_die" }, { struck, { -18, 0 } },
                { between(struck, kneeling, 0.5), { -18, 0 } }, { kneeling, { -18, 0 } }, { kneeling, { -18, 0 } },
                { kneeling, { -18, 0 } }, { kneeling, { -18, 0 } }, { between(kneeling, fallen, 0.3), { -12, 0 } },
                { between(kneeling, fallen, 0.65), { -4, 0 } }, { fallen, {}, nullptr, smoke }, { fallen, { 0, -6 } },
                { fallen }, { fallen }, { fallen }, { fallen }, { fallen }, { fallen }, { fallen } } },
        { "victory", End::holds,
            breath(proud, 4,
                breath(proud, 4,
                    { { crouched }, { crouched }, { swept(risen, 30), { 0, -14 }, nullptr, none, "sou_victory" },
                        { proud, { 0, -24 } }, { proud, { 0, -14 } } })),
            8 },
        { "pose", End::holds, breath(raised, 4, { { between(ready, raised, 0.5), {}, nullptr, none, howl } }), 8 },
    };
}

const std::vector<Assault>& assaults()
{
    // The second name of each pair must be a sequence from sequencesOf(). The first must differ
    // from all sequence names, because both kinds are stored in one record under their names.
    static const std::vector<Assault> table { { "attack", "blows" }, { "super_combo", "combo" } };
    return table;
}

}
