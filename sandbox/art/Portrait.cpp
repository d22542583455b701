/*
 * Paints a general's portrait from the looks that belong to an id, and cuts small portraits from
 * finished ones. One pen draws the layers from back to front. Each goes through a sketch that is
 * flat, bent to the body or bent to the head, so the painters can draw one standard figure and the
 * bends make it personal.
 */
#include "Portrait.h"

#include "Output.h"
#include "portrait/parts.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace portrait;

namespace {

/** Factors on the standard head's measures. */
struct Proportions {
    double skull;
    double jaw;
    double length; // of the face below the eyes
    double shoulders;
};

/** In the order of `Build`. */
constexpr Proportions builds[] { { 0.97, 0.96, 0.93, 0.74 }, { 0.95, 0.98, 1, 0.88 }, { 0.9, 0.92, 1.08, 0.84 },
    { 0.98, 0.96, 1, 0.98 }, { 1.02, 1.06, 1, 1.06 }, { 1.1, 1.12, 0.98, 1.2 }, { 1.08, 1.08, 1, 1.22 } };

/** Rotates a round shape to the right: its centre moves by `turn`, and its sides stay. */
double turned(double x, double radius, double turn) { return x + turn * std::max(0.0, 1 - x * x / (radius * radius)); }

Bend headBend(const Looks& looks, double turn)
{
    // The value of `Build` is the row, so the table needs a row for each value, in the same order.
    const auto build = builds[static_cast<int>(looks.build)];
    const double length = build.length + 0.035 * looks.quirk(1);
    return [=](Point own) {
        // The jaw's factor comes in gradually, from none at the eyes (y = 0) to all of it at y =
        // 55, so the cheeks have no step.
        const double jaw = std::lerp(1, build.jaw, std::clamp(own.y / 55, 0.0, 1.0));
        // With a turn of 10, x = 0 moves to 10, x = 29 to 36.5, and x = 58 stays.
        return Point { turned(own.x, 58, turn) * build.skull * jaw, own.y > 0 ? own.y * length : own.y };
    };
}

Bend bodyBend(const Looks& looks, double turn)
{
    const auto build = builds[static_cast<int>(looks.build)];
    return [=](Point own) { return Point { turned(own.x, 90, turn * 0.6) * build.shoulders - 3, own.y - 2 }; };
}

}

Ref<Picture> paintPortrait(int id)
{
    const auto& looks = looksOf(id);
    const auto picture = make<Picture>(portraitSize, portraitSize, false);
    art::Pen pen(*picture);
    const double turn = 10 + 4 * looks.quirk(2), tilt = (looks.isWoman() ? 6 : 4) * looks.quirk(14);
    const Sketch flat(pen, std::identity()), body(pen, bodyBend(looks, turn)), head(pen, headBend(looks, turn));
    const auto withHead = [&](std::initializer_list<Painter*> painters) {
        pen.enter({}, 1, 1, tilt);
        for (auto* paint : painters)
            paint(head, looks);
        pen.leave();
    };

    paintGround(flat, looks);
    // A negative horizontal scale mirrors the whole figure, weapon included.
    const double scale = looks.isWoman() ? 1.1 : 1.04, facing = looks.quirk(15) > 0 ? 1 : -1;
    pen.enter({ portraitSize / 2 - 3 * facing, 122 }, facing * scale, scale);
    paintWeapon(flat, looks);
    // The head is entered twice: what hangs behind it must lie under the body, and the face, hat
    // and beard over it.
    withHead({ paintBehindHead });
    paintBody(body, looks);
    withHead({ paintFace, paintHat, paintBeard });
    paintHeldThing(flat, looks);
    pen.leave();
    return picture;
}

Ref<Picture> smallPortrait(const Picture& portrait, int size)
{
    // Leaves out 20 pixels at the left and right, 10 at the top and 30 at the bottom.
    constexpr Rectangle head { 20, 10, 216, 216 };
    Picture cut(head.width, head.height, false);
    cut.copyPixels(portrait, head, {});
    return resized(cut, size, size);
}

}
