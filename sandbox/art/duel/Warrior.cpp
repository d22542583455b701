/*
 * Paints a warrior in a given pose from simple jointed shapes. The pose fixes the hip, feet and
 * hand, and the elbows and knees are calculated from the limb lengths. WarriorPainter works in
 * units around the point between the feet, with y growing downward and angles in clockwise
 * degrees. Parts are laid over each other from far to near, so the order of the calls decides what
 * hides what. Each part that enters a local frame of the pen leaves it again, because later parts
 * rely on the frame set up in paint().
 */
#include "Warrior.h"

#include "runtime/art/Style.h"

#include <cairo.h>
#include <numbers>

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

constexpr auto steel = Color::of(0xC9D3DC), leather = Color::of(0x3B2A22), tassel = Color::of(0xD8321E);
// Shapes are stroked at twice this width and then filled. The fill covers the inner half of the
// stroke, so only this much shows outside.
constexpr double edge = 1.3; // the width of the ink outline
// Two segments limit how far a hand or foot can be from its joint: 54.5 for a leg and 46 for an
// arm. A pose beyond that still draws, with a straight and stretched lower segment.
constexpr double thigh = 28, shin = 26.5, upperArm = 23, forearm = 23, shoulderHeight = 39;

Point operator+(Point a, Point b) { return { a.x + b.x, a.y + b.y }; }
Point operator-(Point a, Point b) { return { a.x - b.x, a.y - b.y }; }
double radians(double degrees) { return degrees * std::numbers::pi / 180; }
double degreesOf(Point way) { return std::atan2(way.y, way.x) * 180 / std::numbers::pi; }
// With y downward, 0 points ahead, 90 down and -90 up: along(-90, 10) is (0, -10).
Point along(double degrees, double length)
{
    return { std::cos(radians(degrees)) * length, std::sin(radians(degrees)) * length };
}

/** The elbow or knee between two ends. It bends clockwise for 1, and the other way for -1. */
Point jointOf(Point from, Point to, double first, double second, int bend)
{
    const auto way = to - from;
    // The lower limit keeps the division below away from zero when both ends meet. The upper one
    // makes a limb that can't reach go straight towards its target.
    const double span = std::clamp(std::hypot(way.x, way.y), 4.0, first + second);
    // The law of cosines gives the angle at the first end. For a thigh of 28 and a shin of 26.5
    // with the ankle 40 straight below the hip, the cosine is about 0.75 and the angle about 41
    // degrees. With a bend of -1 the thigh points to 49 degrees, which puts the knee about 18
    // ahead of the hip and 21 below it.
    const double cosine = std::clamp((first * first + span * span - second * second) / (2 * first * span), -1.0, 1.0);
    return from + along(degreesOf(way) + bend * std::acos(cosine) * 180 / std::numbers::pi, first);
}

class WarriorPainter {
public:
    WarriorPainter(Pen& pen, const Warrior& warrior, const Pose& pose)
        : pen(pen)
        , look(warrior)
        , pose(pose)
    {
    }

    /** Paints from the far side to the near side. */
    void paint()
    {
        // Size and roll apply to everything painted until the last leave(), with the feet as the
        // fixed point. The parts themselves can ignore both.
        pen.enter({}, look.height, look.height, pose.roll);
        cairo_set_line_cap(pen.context, CAIRO_LINE_CAP_ROUND);
        cairo_set_line_join(pen.context, CAIRO_LINE_JOIN_ROUND);
        // The trail comes first, so that it glows behind the body.
        trail();
        if (!isRobed())
            cape();
        // The far arm and the front leg get less light than the near ones, which sets them apart
        // where they overlap.
        arm(onTorso({ 9 * look.girth, -shoulderHeight }), otherHand(), 0.75);
        leg(pose.hip + Point { 5, 0 }, pose.frontFoot, 0.82);
        leg(pose.hip + Point { -5, 0 }, pose.backFoot, 1);
        if (isRobed())
            robe();
        else
            torso();
        head();
        // The shield hides the hand that holds it, so that hand is painted only without one. Both
        // fists come after the weapon, so that they close around its shaft or grip.
        if (hasShield())
            shield();
        weapon();
        if (!hasShield())
            fist(otherHand());
        arm(onTorso({ -8 * look.girth, -shoulderHeight }), pose.hand, 1);
        fist(pose.hand);
        pen.leave();
    }

private:
    bool hasShield() const { return look.weapon == Warrior::Weapon::sabre; }
    bool isRobed() const { return look.dress == Warrior::Dress::robe; }
    bool isWoman() const { return look.head == Warrior::Head::tail || look.head == Warrior::Head::bun; }
    // Turns the torso's own coordinates, with the hip as origin, into the warrior's. A negative y
    // is towards the head. At a lean of 90 the point (0, -39) lies 39 ahead of the hip, so a
    // positive lean is forward.
    Point onTorso(Point own) const { return pose.hip + along(pose.lean, own.x) + along(pose.lean + 90, own.y); }
    // One full swing while flutter goes from 0 to 1, so looping poses join up. A larger delay
    // makes a part lag behind, which lets a wave run along cloth or hair.
    double wave(double delay) const { return std::sin((pose.flutter - delay) * 2 * std::numbers::pi); }

    Point otherHand() const
    {
        // Spear, glaive and axe take both hands, and the second grips the shaft 24 units further
        // on, whatever the aim. Otherwise the hand is held before the chest, and a guard of 1
        // moves it from (27, -20) to (35, -42).
        const bool isOnWeapon = !hasShield() && look.weapon != Warrior::Weapon::sword;
        return isOnWeapon ? pose.hand + along(pose.aim, 24) : onTorso({ 27 + 8 * pose.guard, -20 - 22 * pose.guard });
    }

    /** Colours the pen's shape, lit from above, with ink around it. */
    void inked(const Color& color) { pen.stroke(ink, 2 * edge).fill(upright(pen.extent(), color, 1.28, 0.68)); }
    void piece(const char* outline, const Color& color)
    {
        pen.outline(outline);
        inked(color);
    }

    /** A segment of a limb, with a thickness for each end. */
    void bone(Point from, Point to, double first, double second, const Color& color)
    {
        const auto way = to - from;
        const double length = std::hypot(way.x, way.y), a = first / 2, b = second / 2;
        // In this frame the limb lies along the x axis, so the outline needs no trigonometry. Its
        // rounded ends run a little past both points, which closes the gaps where two bones meet
        // at an angle.
        pen.enter(from, 1, 1, degreesOf(way));
        pen.curve({ { -a * 0.7, 0 }, { 0, -a }, { length * 0.45, -a }, { length, -b }, { length + b * 0.6, 0 },
                      { length, b }, { length * 0.45, a }, { 0, a } },
            true);
        pen.stroke(ink, 2 * edge)
            .fill({ { 0, -a }, { 0, a }, { { 0, color.lit(1.22) }, { 0.45, color }, { 1, color.lit(0.6) } } });
        pen.leave();
    }

    /** Rows of small plates over the pen's shape. */
    void plates(const Color& color)
    {
        // The area is read first, because the small curves below replace the pen's shape. For the
        // same reason a caller that wants to trim the edge must set its outline again.
        const auto area = pen.extent();
        inked(color);
        // Keeps the plates at the border from spilling over the outline.
        pen.clip();
        // Odd rows start half a plate further right, so that the plates overlap like scales.
        for (int row = 0; row * 4.5 < area.height; ++row)
            for (double x = area.x + row % 2 * 2.5; x < area.x + area.width; x += 5) {
                const double y = area.y + row * 4.5;
                pen.curve({ { x - 2.5, y }, { x, y + 3 }, { x + 2.5, y } }).stroke(ink.faded(0.45), 0.7);
            }
        pen.unclip();
    }

    void leg(Point hip, Point foot, double light)
    {
        const auto ankle = foot + Point { 0, -6 }, knee = jointOf(hip, ankle, thigh, shin, -1);
        // Limbs thicken with the root of the girth, so a girth of 1.44 widens the torso by 44
        // percent but the limbs by only 20.
        const double thick = std::sqrt(look.girth);
        bone(hip, knee, 19 * thick, 15 * thick, look.cloth.lit(light * 0.9));
        // A foot more than 3 above the ground turns its toes down. The limit leaves the running
        // foot, which rests at -1, flat.
        pen.enter(ankle, thick, 1, foot.y < -3 ? 30 : 0);
        piece("M-6 -4 L5 -4 C8 0 13 1 17 -1 C17 4 14 6 10 6 L-7 6 Z", leather.lit(light));
        pen.leave();
        // The shin follows the boot so that it covers the boot's top.
        bone(knee, ankle, 14 * thick, 10 * thick, look.armour.lit(light * 0.85));
        // The robe's skirt hides the knee and thigh, so the armour there is left out.
        if (isRobed())
            return;
        pen.oval({ knee.x - 4, knee.y - 5, 10, 10 });
        inked(gold.lit(light * 0.9));

        pen.enter(hip, look.girth, 1, (degreesOf(knee - hip) - 90) * 0.7); // the plates over the thigh swing with it
        pen.outline("M-11 -4 L11 -4 L14 22 Q0 28 -14 22 Z");
        plates(look.armour.lit(light));
        pen.outline("M14 22 Q0 28 -14 22").stroke(look.cape.lit(light), 2.6);
        pen.leave();
    }

    void arm(Point shoulder, Point hand, double light)
    {
        const auto elbow = jointOf(shoulder, hand, upperArm, forearm, 1);
        const double thick = std::sqrt(look.girth);
        bone(shoulder, elbow, 15 * thick, 13 * thick, look.cloth.lit(light));
        if (isRobed())
            return sleeve(elbow, hand, light);
        bone(elbow, hand, 12 * thick, 8 * thick, look.armour.lit(light * 0.9));
        // The shoulder plate follows the lean and a bit less than half of the arm's swing. An
        // upper arm at -150 gives -240, which the remainder turns into 120 and so into 54 degrees.
        // Without it the plate would turn by -108, the wrong way round.
        pen.enter(shoulder, thick, thick, pose.lean + (std::remainder(degreesOf(elbow - shoulder) - 90, 360)) * 0.45);
        pen.outline("M-11 2 L11 2 L12 13 Q0 17 -12 13 Z");
        plates(look.armour.lit(light));
        piece("M-12 4 C-12 -11 12 -11 12 4 Q0 8 -12 4 Z", gold.lit(light * 0.95));
        pen.leave();
    }

    /** A wide sleeve that hangs from the forearm. */
    void sleeve(Point elbow, Point hand, double light)
    {
        // The sleeve ends 5 units before the hand, so that the fist stays visible.
        const auto wrist = hand - along(degreesOf(hand - elbow), 5);
        const auto tip = wrist + Point { -5 - 10 * pose.wind + wave(0.3), 24 };
        pen.curve({ elbow + Point { -5, 0 }, wrist, wrist + Point { 1, 12 }, tip, elbow + Point { -4, 12 } }, true);
        inked(look.cloth.lit(light * 0.92));
        bone(elbow, wrist, 13, 14, look.cloth.lit(light));
        pen.line({ wrist + Point { 1, -5 }, wrist + Point { 1, 12 } }).stroke(look.cape.lit(light), 3);
    }

    /** Its skirt follows the legs. */
    void robe()
    {
        const auto hem = [&](Point foot, double side) {
            return foot + Point { side * 9 - 5 * pose.wind + wave(0.2), -13 };
        };
        // The same bend and ankle as in leg(), but from the middle of the hips. The skirt's front
        // edge passes 13 units ahead of this knee, so a bent leg pushes the cloth out instead of
        // poking through.
        const auto knee = jointOf(pose.hip, pose.frontFoot + Point { 0, -6 }, thigh, shin, -1);
        const auto front = hem(pose.frontFoot, 1), back = hem(pose.backFoot, -1);
        pen.line({ onTorso({ -13 * look.girth, -6 }), onTorso({ 13 * look.girth, -6 }), knee + Point { 13, -5 }, front,
                     back },
            true);
        inked(look.cloth);
        pen.line({ onTorso({ 6, 0 }), knee + Point { 0, 2 }, front + Point { -14, 0 } }).stroke(look.cape, 3);
        pen.line({ front, back }).stroke(look.cape, 3.4);

        // The skirt was drawn in the warrior's frame, since it has to reach the feet. The upper
        // part leans with the body and covers the skirt's top edge.
        pen.enter(pose.hip, look.girth, 1, pose.lean);
        piece("M-12 0 C-12 -14 -19 -28 -16 -42 Q0 -50 15 -43 C21 -30 15 -14 13 0 Z", look.cloth);
        pen.outline("M-6 -46 L8 -30 M13 -44 Q8 -26 -4 -12").stroke(look.cape, 4);
        pen.curve(
            { { -12, -6 }, { -22, 2 + wave(0.1) }, { -26 - 16 * pose.wind, 22 - 14 * pose.wind + 2 * wave(0.3) } });
        pen.stroke(ink, 5.5).stroke(look.cape, 3.4);
        piece("M-14 -13 Q0 -10 15 -13 L14 -3 Q0 0 -13 -3 Z", look.cape);
        pen.leave();
    }

    void fist(Point at)
    {
        pen.oval({ at.x - 5, at.y - 4.6, 10, 9.2 });
        inked(look.skin);
    }

    void torso()
    {
        pen.enter(pose.hip, look.girth, 1, pose.lean);
        pen.outline("M-12 0 C-12 -14 -19 -28 -16 -42 Q0 -50 15 -43 C21 -30 15 -14 13 0 Z");
        plates(look.armour);
        piece("O7 -29 6.5 7.5", gold); // the mirror on the breast
        pen.outline("O7 -29 3.4 4.2").fill(paleGold).stroke(bronze, 0.8);
        // The hanging cloth starts above the belt's lower edge, and the belt painted next covers
        // its top. The lower points shift back more in the wind than the upper ones.
        pen.curve({ { 0, -2 }, { 11, -2 }, { 11 - 5 * pose.wind, 17 }, { 6 - 9 * pose.wind + wave(0.2), 32 },
                      { -1 - 5 * pose.wind, 17 } },
            true);
        inked(look.cloth);
        piece("M-14 -10 Q0 -7 15 -10 L15 0 Q0 3 -14 0 Z", look.cape.lit(0.85));
        piece("O6 -4 5 5.5", gold);
        piece("M-14 -47 Q0 -52 13 -46 Q10 -37 2 -37 Q-10 -39 -14 -47 Z", look.cape); // the scarf
        pen.leave();
    }

    void cape()
    {
        const auto neck = onTorso({ -8 * look.girth, -45 });
        // The cape hangs from the neck at an angle that ignores the lean. At 90 it would hang
        // straight down: without wind 104 leaves it slightly behind the back, and a wind of 1
        // lifts it to 166, almost level.
        const double out = 104 + 62 * pose.wind;
        // Places a point of the cape by its angle from the middle and its distance from the neck.
        // The delay differs from point to point, so the edge ripples by up to 4 degrees instead of
        // swinging as one stiff sheet.
        const auto at = [&](double turn, double length, double delay) {
            return neck + along(out + turn + 4 * wave(delay), length);
        };
        pen.curve({ neck + Point { 8, 0 }, neck + Point { -6, -1 }, at(22, 38, 0), at(20, 82, 0.3), at(7, 78, 0.45),
                      at(-3, 86, 0.6), at(-16, 78, 0.75), at(-24, 40, 0.3) },
            true);
        inked(look.cape.lit(0.85));
        for (const double turn : { 7.0, -8.0 })
            pen.curve({ at(turn, 16, 0), at(turn + 2, 48, 0.2), at(turn, 76, 0.45) }).stroke(ink.faded(0.3), 1.6);
    }

    void head()
    {
        // The head takes only about a third of the lean, so the fighter keeps looking at the
        // enemy. Pain throws it back by 16 more: a lean of -28 gives -25.8.
        const double tilt = pose.lean * 0.35 - (pose.face == Pose::Face::hurt ? 16 : 0);
        pen.enter(onTorso({ 3, -58 }), 1.08, 1.08, tilt);
        // Plumes and long hair must lie behind the skull, and hair or helmet must cover its upper
        // edge, so they come before and after the face.
        crest();
        piece("M-11 -8 L11 -9 L12 -1 L14.5 3 L12 4.5 C12 11 8 14 3 14 C-5 14 -11 8 -11 -8 Z", look.skin);
        face();
        beard();
        if (isWoman() || look.head == Warrior::Head::cap)
            hairdo();
        else
            helmet();
        pen.leave();
    }

    void face()
    {
        if (pose.face == Pose::Face::hurt) {
            pen.outline("M2 -2.5 L8 0 L2 1.5").stroke(ink, 1.3);
        } else {
            pen.outline("M1.5 -1.8 L9.5 -0.6 Q6 3.2 1.5 -1.8 Z").fill(white).stroke(ink, 0.7);
            pen.outline("O6.8 0 1.3 1.4").fill(ink);
        }
        pen.outline("M0 -5.6 L10.5 -2.2").stroke(look.hair, isWoman() ? 0.9 : 2);
        if (isWoman())
            pen.outline("O2.5 5 3.6 2.4").fill(tassel.faded(0.25));
        // Shouting and hurt faces share the open mouth and differ by the eye.
        if (pose.face == Pose::Face::calm)
            pen.outline("M7 8.4 L11 8").stroke(isWoman() ? tassel : ink, isWoman() ? 2 : 1);
        else
            pen.outline("M5 7 L11.5 6.5 L10.5 11 Q6 12 5 7 Z").fill(Color::of(0x5A1010)).stroke(ink, 0.7);
    }

    void beard()
    {
        using enum Warrior::Beard;
        if (look.beard == flowing) {
            // The tip moves by the full amount and the points above it by about half or less, so
            // the beard bends from the chin. In a wind of 1 the tip goes from 8 back to about -4.
            const double blown = 12 * pose.wind - wave(0.1);
            pen.curve({ { -3, 8 }, { 5, 12 }, { 11.5, 11 }, { 12 - blown * 0.4, 24 }, { 8 - blown, 41 },
                          { 1 - blown * 0.5, 25 } },
                true);
            inked(look.hair);
        } else if (look.beard == wild) {
            piece("M-7 1 L-1 7 L5 12 L12 11.5 L17 15 L12 16 L13 22 L7 19 L4 25 L0 19 L-6 21 L-6 15 L-12 13 L-9 8 Z",
                look.hair);
        }
        if (look.beard != none)
            pen.outline("M12.5 5.5 Q6 4.5 2.5 10").stroke(look.hair, 1.9);
    }

    /** The plumes and ribbons behind the head. */
    void crest()
    {
        const double out = pose.wind * 10, sway = 2.2 * wave(0.15);
        if (look.head == Warrior::Head::plume) {
            pen.curve({ { 0, -23 }, { -4, -35 }, { -17, -35 + sway }, { -28 - out, -18 - out + sway * 1.5 },
                          { -14, -24 + sway } },
                true);
            inked(tassel);
        } else if (look.head == Warrior::Head::feathers) {
            // Two feathers, with the second starting at the same root but curving lower. The three
            // strokes of falling width make the ink rim, the feather and its quill.
            for (const double lower : { 0.0, 9.0 }) {
                pen.curve({ { 4, -18 }, { -2 - out * 0.6, -40 + lower * 0.4 }, { -22 - out, -51 + lower + sway },
                    { -46 - out, -40 + lower * 1.6 + 2 * sway } });
                pen.stroke(ink, 4.2).stroke(amber.lit(1.2), 2.4).stroke(tassel.faded(0.7), 0.8);
            }
        } else if (isWoman()) {
            // The top of the hair is higher for a tail, which is tied up at -27, than for the
            // loose hair below a bun.
            const double top = look.head == Warrior::Head::tail ? -27 : -10;
            pen.curve({ { -5, -16 }, { -14, top }, { -23 - out * 0.6, top + 14 + sway },
                          { -25 - out * 2, 28 - out * 2 + sway }, { -12, 4 } },
                true);
            inked(look.hair);
        } else if (look.head != Warrior::Head::horns) {
            pen.curve({ { -9, -14 }, { -20, -10 + sway }, { -27 - out, 4 - out + sway }, { -16, -2 } }, true);
            inked(look.cloth);
        }
    }

    /** Hair that no helmet covers, with a cap, a band or a flower. */
    void hairdo()
    {
        if (look.head == Warrior::Head::bun) {
            // The pin goes under the bun, so that only its two ends stick out.
            pen.outline("M-18 -26 L10 -22").stroke(ink, 3.4).stroke(gold, 1.8);
            piece("O-4 -23 8.5 8", look.hair);
        }
        piece("M-12 7 C-18 -10 -9 -19 1 -19 C10 -19 14 -13 12.5 -7 C8 -10 2 -10 -2 -6 C-4 -1 -5 5 -12 7 Z", look.hair);
        if (look.head == Warrior::Head::cap) {
            piece("M-14 -9 L-14 -27 L-4 -28 L9 -35 L13 -10 Z", look.cape);
            pen.outline("M-13 -12 L12 -13 M-2 -26 L-1 -14 M4 -29 L5 -14").stroke(gold, 1.2);
        } else if (look.head == Warrior::Head::tail) {
            pen.outline("M-13 -7 Q0 -14 12.5 -11").stroke(look.cape, 2.8);
            piece("O-9 -19 3.4 3.4", gold);
        } else {
            piece("O-8 -13 4.4 4.4", look.cape);
            pen.outline("O-8 -13 1.5 1.5").fill(gold);
        }
    }

    void helmet()
    {
        // The cloth replaces the metal entirely, so it returns before any armour is drawn.
        if (look.head == Warrior::Head::headCloth) {
            piece("O-4 -19 7 6", look.cloth);
            piece("M-14 9 C-18 -10 -10 -19 1 -19 C9 -19 14 -13 13 -6 L-2 -6 C-4 0 -5 8 -14 9 Z", look.cloth);
            pen.outline("M-13 -6 L12.5 -7.5").stroke(gold, 2);
            return piece("O7 -11 2.6 3", tassel);
        }
        // The neck guard comes first, because the bowl and the brim overlap its upper edge.
        pen.outline("M-14 -7 L-2 -6 C-2 2 -1 8 -4 12 L-18 11 Z");
        plates(look.armour.lit(0.85));
        piece("M-2 -19 L0 -28 L2.5 -19 Z", gold);
        piece("M-14 -6 C-15 -25 14 -25 13.5 -7 Z", look.armour);
        piece("M-15 -8 L8 -9 L11 -14 L17 -6 L-15 -4.5 Z", gold);
        if (look.head != Warrior::Head::horns)
            return;
        piece("M-5 -13 C-17 -12 -24 -21 -19 -35 C-17 -25 -12 -21 -4 -19 Z", paper);
        piece("M11 -13 C21 -15 24 -24 19 -35 C18 -26 14 -21 8 -19 Z", paper.lit(0.85));
    }

    void shield()
    {
        // A guard of 1 tilts the shield back by 12 degrees. otherHand() has by then already raised
        // it and moved it forward.
        pen.enter(otherHand() + Point { 4, 0 }, 1, 1, pose.lean * 0.5 - 12 * pose.guard);
        piece("O0 0 15 24", bronze);
        piece("O1 0 11.5 20", look.cape);
        piece("O3 0 5 7.5", gold);
        pen.leave();
    }

    void weapon()
    {
        using enum Warrior::Weapon;
        // The grip is the origin and the weapon points along x, so each outline below is drawn
        // level and the aim turns it.
        pen.enter(pose.hand, 1, 1, pose.aim);
        if (look.weapon != sabre && look.weapon != sword) {
            // The shaft stops short of the reach and its end disappears under the head painted
            // over it. With a reach of 120 it ends at 96, while the spear's blade starts at 88.
            const double end = reachOf(look.weapon) - (look.weapon == axe ? 6 : 24);
            pen.line({ { look.weapon == axe ? -22.0 : -42.0, 0 }, { end, 0 } });
            pen.stroke(ink, 6).stroke(Color::of(0x7A2E1A), 3.6).shift({ 0, -0.8 }).stroke(white.faded(0.25), 1);
        }
        switch (look.weapon) {
        case spear:
            piece("M88 0 L97 -5.5 L120 0 L97 5.5 Z", steel);
            piece("M89 -3 L89 3 L78 11 L79 4 L70 6 L76 0 L72 -6 Z", tassel);
            break;
        case glaive:
            piece("M62 -3 L78 -4 L82 -11 L87 -5 C96 -6 104 -10 112 -17 C110 4 92 14 62 8 Z", steel);
            pen.outline("M66 5 C88 9 102 3 108 -8").stroke(white, 1.4);
            piece("M55 -4 L66 -6 L66 9 L55 4 Z", gold);
            break;
        case axe:
            piece("M60 -3 L66 -17 L73 -3 L76 0 L88 0 L75 4 C76 11 82 15 90 17 C82 35 52 35 44 17 C52 15 58 11 59 3 Z",
                steel.lit(0.85));
            pen.outline("M85 19 C77 31 57 31 49 19").stroke(white, 1.8);
            piece("O67 1 6 6", gold);
            break;
        case sword:
            piece("M7 -2.6 L66 -2.2 L74 0 L66 2.2 L7 2.6 Z", steel);
            piece("M-11 -1.8 L6 -1.8 L6 1.8 L-11 1.8 Z", leather);
            piece("M4 -7 L9 -5 L9 5 L4 7 Z", gold);
            piece("M-11 0 L-22 -3 L-21 5 Z", tassel);
            break;
        case sabre:
            piece("M7 -3 C30 -3 52 -5 72 -14 C68 4 44 8 7 4 Z", steel);
            pen.outline("M12 2.4 C40 5 60 2 68 -8").stroke(white, 1.2);
            piece("M-11 -2 L6 -2 L6 2.5 L-11 2.5 Z", leather);
            piece("O7 0.5 2.2 8", gold);
            piece("O-13 0 3.4 3.4", gold);
        }
        pen.leave();
    }

    /** The weapon's motion trail: an arc for a swing, streaks for a thrust. */
    void trail()
    {
        if (!pose.sweptFrom)
            return;
        const double reach = reachOf(look.weapon), from = *pose.sweptFrom;
        const auto glow = look.cape.mixed(paleGold, 0.6);
        // An exact comparison works here, because a thrust stores a copy of its own aim rather
        // than a calculated angle.
        if (from == pose.aim) {
            pen.enter(pose.hand, 1, 1, pose.aim);
            pen.line({ { reach + 22, 0 }, { 20, -17 }, { 50, -5 }, { -10, 0 }, { 50, 5 }, { 20, 17 } }, true);
            pen.fill({ { reach, 0 }, {}, { { 0, white.faded(0.9) }, { 1, glow.faded(0.1) } } }).leave();
            return;
        }
        constexpr int steps = 16;
        // The outer arc fills the places 0 to 16 and the inner one 33 down to 17, so the points
        // form one closed outline without crossing.
        std::vector<Point> sickle(2 * steps + 2);
        for (int step = 0; step <= steps; ++step) {
            const double share = double(step) / steps, aim = std::lerp(from, pose.aim, share);
            sickle[step] = pose.hand + along(aim, reach + 5);
            // The width grows with the square of the share: nothing at the start, about 14 percent
            // of the reach halfway and 55 percent at the weapon. This gives the trail its pointed
            // tail.
            sickle[2 * steps + 1 - step] = pose.hand + along(aim, reach + 5 - reach * 0.55 * share * share);
        }
        // The colour runs from the tail to the tip of the weapon, faint to bright, so the eye
        // reads the direction of the swing.
        pen.line(sickle, true).fill({ sickle[0], sickle[steps], { { 0, glow.faded(0.25) }, { 1, white.faded(0.9) } } });
    }

    Pen& pen;
    const Warrior& look;
    const Pose& pose;
};

}

void paintWarrior(Pen& pen, const Warrior& warrior, const Pose& pose) { WarriorPainter(pen, warrior, pose).paint(); }

double reachOf(Warrior::Weapon weapon)
{
    // The order must match that of the enumeration, and a new weapon needs its entry here. The
    // values follow the tips drawn in weapon(), such as 120 for the spear. The trail and the
    // distance at which an assault stops depend on them too.
    constexpr double reaches[] { 120, 112, 88, 72, 74 };
    return reaches[static_cast<int>(weapon)];
}

}
