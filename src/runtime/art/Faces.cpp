/*
 * Draws round chat faces by layering a shaded head, eyes, a mouth and optional extras, all chosen
 * by the fields of the order's row. Eyes and mouths come from two outline tables that share one
 * lookup. The phase drives a sine that moves the whole face, and some extras move a little
 * further, so they seem loosely attached.
 */
#include "Emblem.h"
#include "RecipeTable.h"
#include "Style.h"

#include <numbers>
#include <span>

namespace rt::art {

namespace {

struct Feature {
    std::string_view name;
    const char* outline; // strokes on a face of 100 x 100
    // Filled features are closed shapes; the rest are open strokes that drawFeature draws 5.5
    // wide.
    bool isFilled = false;
};

constexpr Feature eyes[] {
    { "open", "O33 42 6 8 O67 42 6 8", true },
    { "wide", "O32 42 10 11 O68 42 10 11 O33 43 4 5 O67 43 4 5", true },
    { "smile", "M24 45 Q33 32 42 45 M58 45 Q67 32 76 45" },
    { "shut", "M24 42 Q33 50 42 42 M58 42 Q67 50 76 42" },
    { "flat", "M24 44 L42 44 M58 44 L76 44" },
    { "angry", "M22 32 L42 42 M78 32 L58 42 M31 46 L35 47 M65 47 L69 46" },
    { "sad", "M24 44 L41 37 M76 44 L59 37 M32 48 L35 48 M65 48 L68 48" },
    { "dizzy", "M25 35 L41 50 M41 35 L25 50 M59 35 L75 50 M75 35 L59 50" },
    { "wink", "M24 42 Q33 50 42 42 M60 46 L74 40 L60 36" },
    { "up", "O33 42 10 10 O67 42 10 10 O35 36 4 4 O69 36 4 4", true },
    { "heart", "M33 52 C18 42 24 32 33 39 C42 32 48 42 33 52 Z M67 52 C52 42 58 32 67 39 C76 32 82 42 67 52 Z", true },
};

constexpr Feature mouths[] {
    { "smile", "M30 62 Q50 80 70 62" },
    { "laugh", "M27 60 L73 60 Q70 86 50 86 Q30 86 27 60 Z", true },
    { "flat", "M34 70 L66 70" },
    { "sad", "M32 76 Q50 60 68 76" },
    { "round", "O50 71 8 10", true },
    { "small", "M44 68 Q50 73 56 68" },
    { "crooked", "M34 74 Q48 74 66 62" },
    { "wave", "M30 70 Q37 62 44 70 Q51 78 58 70 Q65 62 72 70" },
    { "teeth", "M28 62 L72 62 L70 76 L30 76 Z M39 62 L39 76 M50 62 L50 76 M61 62 L61 76" },
    { "tongue", "M30 62 Q50 74 70 62 M48 68 C46 88 64 88 62 66" },
    { "kiss", "M46 60 Q58 64 48 70 Q58 74 46 80" },
};

// Looks the name up in whichever table is passed, so eyes and mouths can both have a "smile". A
// name that is not found draws nothing and is not logged.
void drawFeature(Pen& pen, std::span<const Feature> features, const Value& name)
{
    const auto feature
        = std::find_if(features.begin(), features.end(), [&](const auto& one) { return name == one.name; });
    if (feature == features.end())
        return;
    constexpr auto line = Color::of(0x4A2410);
    pen.outline(feature->outline);
    if (feature->isFilled)
        pen.fill(line);
    else
        pen.stroke(line, 5.5);
}

/** A round chat face that nods a little while it plays. An emblem shows what it holds. */
void drawFace(Pen& pen, const Order& order)
{
    // The 100-unit face gets 4 units of margin on each side, hence 108. The sine is 0 at phase 0
    // and 1, so the loop closes without a jump.
    const double size = std::min(order.width, order.height) / 108, nod = std::sin(order.phase * 2 * std::numbers::pi);
    // The top margin swings between 2 and 6 units, which uses the margin for the nod.
    pen.enter({ 4 * size, (4 + 2 * nod) * size }, size, size);
    const Rectangle head { 2, 2, 96, 94 };
    const auto skin = order.color(Color::of(0xFFCF4A));
    pen.oval(head).shadow(ink.faded(0.5), 5, { 0, 2 });
    pen.fill({ { 38, 28 }, { 100, 80 }, { { 0, skin.lit(1.5) }, { 0.5, skin }, { 1, skin.lit(0.62) } }, true });
    pen.stroke(Color::of(0x8A4A10), 3);
    if (order.row["blush"])
        for (const double x : { 10.0, 72.0 })
            pen.oval({ x, 52, 18, 11 }).fill(Color::of(0xF0603A, 0.5));
    drawFeature(pen, eyes, order.row["eyes"]);
    drawFeature(pen, mouths, order.row["mouth"]);
    // The drop is drawn around x = 0, so one outline serves both eyes by shifting. Its 4 * nod
    // adds to the nod of the face.
    if (order.row["tears"])
        for (const double x : { 30.0, 70.0 })
            pen.outline("M0 0 C8 12 6 20 0 20 C-6 20 -8 12 0 0 Z")
                .shift({ x, 52 + 4 * nod })
                .fill(Color::of(0x4AA8E0))
                .stroke(white.faded(0.6), 1.5);
    if (order.row["sweat"])
        pen.outline("M82 14 C92 28 90 38 82 38 C74 38 72 28 82 14 Z")
            .fill(Color::of(0x4AA8E0))
            .stroke(white.faded(0.7), 2);
    // Comes after the features, so the emblem covers the lower right of the face as if held in
    // front.
    if (const auto emblem = order.row["emblem"])
        drawEmblem(pen, emblem.toText(), { 50, 50 + 3 * nod, 52, 52 });
    if (const auto sign = order.row["sign"])
        pen.writing(sign.toText(), { 62, 0, 38, 38 }, brushFont).stroke(white, 5).fill(cinnabar);
    pen.leave();
}

}

const std::vector<Recipe> faces {
    { "face", drawFace },
};

}
