/*
 * Paints small named pictures from a built-in table of outlines. A name selects one row, whose
 * pieces are drawn in table order on a field of 100 x 100 that is scaled and centred in the
 * caller's rectangle. Each piece names a material, and that material decides both its colour and
 * whether it is a thin line or a shaded solid. The pen's transforms nest: one for the picture, one
 * for each piece, and both are left again before the function returns.
 */
#include "Emblem.h"

#include "Style.h"
#include "runtime/core/Log.h"

namespace rt::art {

namespace {

// The order is tied to the colour array in colorOf, which is indexed by the numeric value. A new
// material needs its colour at the same position there. The two line materials are stroked by
// drawPiece, the others are filled.
enum class Material { gold, steel, wood, red, green, blue, white, dark, fresh, line, brightLine };

/** One piece of an emblem, on a field of 100 x 100. */
struct Piece {
    // Selects the colour and also the way of painting, so changing it from gold to line turns a
    // solid shape into a bare stroke.
    Material material;
    // Path text: M, L, C and Z move, draw a line, draw a curve and close, while O takes a centre
    // and two radii, so "O50 50 43 43" is a circle across most of the field. The pointer does not
    // own its text, so it must refer to something lasting, such as a literal.
    const char* outline;
    // Flips the piece left to right about x = 50, so one half of a symmetric picture can be
    // written once and listed a second time with true.
    bool mirrored = false;
};

// The name is a view and must outlive the row; the literals in the table do.
struct Emblem {
    std::string_view name;
    // Painted from first to last, so later pieces cover earlier ones. In "letter" the red seal
    // lies on the flap and the bright cross on the seal.
    std::vector<Piece> pieces;
};

// The table is a local static, built on the first call and then shared, so other static objects
// can ask for it during start-up without depending on the order of initialisation.
const std::vector<Emblem>& emblems()
{
    using enum Material;
    // Long outlines are split into neighbouring literals that the compiler joins without a
    // separator. Keep the space at the end of each part: without it "M78 " and "45 L78 55" in the
    // coin would run together as M7845. Curve control points may lie outside 0 to 100, as in
    // "flagCloth", because they bend the curve without being points on it.
    static const std::vector<Emblem> table {
        { "coin",
            { { gold, "O50 50 43 43 M36 36 L64 36 L64 64 L36 64 Z" }, { line, "O50 50 36 36" },
                { line,
                    "M46 21 L54 21 M50 18 L50 28 M46 72 L54 72 M46 79 L54 79 M21 45 L21 55 M27 45 L27 55 M73 50 L82 50 "
                    "M78 "
                    "45 L78 55" } } },
        { "ingot",
            { { gold,
                  "M6 40 C16 46 24 44 30 38 C36 22 64 22 70 38 C76 44 84 46 94 40 C92 66 76 82 50 82 C24 82 8 66 6 40 "
                  "Z" },
                { gold, "M29 41 C34 20 66 20 71 41 C66 52 34 52 29 41 Z" }, { brightLine, "M38 32 C42 28 48 27 54 27" },
                { brightLine, "M18 60 C26 72 38 76 50 76" } } },
        { "rice",
            { { white, "M14 50 C18 28 36 17 50 17 C64 17 82 28 86 50 Z" },
                { line,
                    "M30 38 L35 33 M44 28 L50 30 M58 36 L63 32 M70 43 L74 39 M42 44 L47 40 M25 46 L29 46 M56 46 L61 "
                    "45" },
                { blue, "M9 49 L91 49 C89 70 76 82 63 85 L63 92 L37 92 L37 85 C24 82 11 70 9 49 Z" },
                { brightLine, "M18 58 C22 70 30 76 38 79 M9 50 L91 50" } } },
        { "sack",
            { { wood, "M34 30 C10 44 6 92 22 92 L78 92 C94 92 90 44 66 30 Z" },
                { red, "M32 24 L68 24 L66 34 L34 34 Z" },
                { wood, "M34 24 C28 14 36 8 44 14 C48 6 54 6 58 14 C66 8 72 14 66 24 Z" },
                { gold, "O50 62 17 17 M44 56 L56 56 L56 68 L44 68 Z" } } },
        { "swords",
            { { steel, "M8 6 L20 10 L70 62 L62 70 L10 20 Z" }, { brightLine, "M12 11 L63 64" },
                { wood, "M68 72 L74 66 L92 84 L86 92 Z" }, { gold, "M54 78 L78 54 L83 59 L59 83 Z" },
                { steel, "M8 6 L20 10 L70 62 L62 70 L10 20 Z", true }, { brightLine, "M12 11 L63 64", true },
                { wood, "M68 72 L74 66 L92 84 L86 92 Z", true }, { gold, "M54 78 L78 54 L83 59 L59 83 Z", true } } },
        { "flag",
            { { wood, "M20 6 L27 6 L27 96 L20 96 Z" }, { gold, "O23.5 7 6 6" },
                { red, "M27 12 C44 4 58 22 88 12 C80 26 80 38 88 54 C60 62 46 44 27 54 Z" },
                { gold, "M48 24 L66 24 L66 42 L48 42 Z M53 29 L61 29 L61 37 L53 37 Z" } } },
        { "flagCloth", { { white, "M3 10 C30 -6 60 30 97 8 L72 52 L97 92 C60 108 30 70 3 92 Z" } } },
        { "gate",
            { { white, "M12 92 L17 54 L83 54 L88 92 Z" }, { dark, "M39 92 L39 74 C39 62 61 62 61 74 L61 92 Z" },
                { red, "M26 34 L74 34 L74 50 L26 50 Z" },
                { green, "M3 54 C18 50 26 42 28 34 L72 34 C74 42 82 50 97 54 L90 59 L10 59 Z" },
                { red, "M38 20 L62 20 L62 30 L38 30 Z" },
                { green, "M20 34 C32 30 38 22 41 11 L59 11 C62 22 68 30 80 34 L75 38 L25 38 Z" },
                { gold, "M40 12 L60 12 L57 7 L43 7 Z" } } },
        { "scroll",
            { { white, "M20 22 L80 22 L80 78 L20 78 Z" },
                { line, "M68 32 L68 68 M57 32 L57 60 M46 32 L46 68 M35 32 L35 54" },
                { wood, "M11 14 L22 14 L22 86 L11 86 Z" }, { wood, "M78 14 L89 14 L89 86 L78 86 Z" },
                { gold, "O16.5 13 7 5 O16.5 87 7 5 O83.5 13 7 5 O83.5 87 7 5" } } },
        { "letter",
            { { white, "M8 22 L92 22 L92 80 L8 80 Z" }, { line, "M8 80 L40 50 M92 80 L60 50" },
                { white, "M8 22 L92 22 L50 60 Z" }, { red, "O50 55 13 13" },
                { brightLine, "M45 50 L55 60 M55 50 L45 60" } } },
        { "talk",
            { { white,
                  "M50 12 C80 12 94 28 94 46 C94 66 76 78 52 78 L28 94 L32 74 C14 70 6 58 6 46 C6 28 22 12 50 12 Z" },
                { dark, "O30 46 6 6 O50 46 6 6 O70 46 6 6" } } },
        { "lock",
            { { steel, "M26 46 L26 32 C26 2 74 2 74 32 L74 46 L62 46 L62 33 C62 18 38 18 38 33 L38 46 Z" },
                { gold, "M16 44 L84 44 L84 92 L16 92 Z" }, { dark, "O50 62 7 7 M47 64 L53 64 L56 80 L44 80 Z" },
                { brightLine, "M21 49 L79 49" } } },
        { "jar",
            { { wood, "M34 26 C8 38 8 84 30 93 L70 93 C92 84 92 38 66 26 Z" },
                { brightLine, "M22 52 C20 66 24 78 32 84" }, { red, "M26 14 C38 4 62 4 74 14 L70 30 L30 30 Z" },
                { gold, "M28 27 L72 27 L72 32 L28 32 Z" }, { red, "M50 42 L70 62 L50 82 L30 62 Z" },
                { gold, "M50 52 L60 62 L50 72 L40 62 Z" } } },
        { "gourd",
            { { wood,
                  "M46 14 C48 6 58 4 64 2 L67 7 C60 9 56 12 55 18 C68 22 68 40 60 45 C82 54 80 94 50 94 C20 94 18 54 "
                  "40 45 C32 "
                  "40 32 22 46 18 Z" },
                { red, "M36 42 L64 42 L64 49 L36 49 Z" },
                { brightLine, "M34 60 C30 70 32 80 40 86 M42 26 C40 30 41 34 44 37" } } },
        { "cauldron",
            { { dark, "M22 66 L34 66 L28 96 L18 96 Z M78 66 L66 66 L72 96 L82 96 Z" },
                { green, "M12 34 L88 34 C92 66 78 80 50 80 C22 80 8 66 12 34 Z" },
                { line, "M18 48 L82 48 M20 58 L80 58" }, { gold, "M8 28 L92 28 L92 37 L8 37 Z" },
                { green,
                    "M18 28 L18 12 L34 12 L34 28 L28 28 L28 18 L24 18 L24 28 Z M82 28 L82 12 L66 12 L66 28 L72 28 L72 "
                    "18 L76 18 "
                    "L76 28 Z" } } },
        { "dice",
            { { white, "M50 6 L92 26 L92 72 L50 94 L8 72 L8 26 Z" }, { line, "M8 26 L50 47 L92 26 M50 47 L50 94" },
                { red, "O50 26 11 6" }, { dark, "O22 48 5 7 O37 72 5 7 O64 74 5 7 O78 46 5 7 O71 60 5 7" } } },
        { "gift",
            { { red, "M14 44 L86 44 L86 92 L14 92 Z" }, { red, "M8 28 L92 28 L92 46 L8 46 Z" },
                { gold, "M43 28 L57 28 L57 92 L43 92 Z" }, { gold, "M50 28 C20 26 22 4 36 8 C46 12 50 20 50 28 Z" },
                { gold, "M50 28 C20 26 22 4 36 8 C46 12 50 20 50 28 Z", true } } },
        { "helmet",
            { { red, "M50 2 C60 8 58 20 54 24 L46 24 C42 20 40 8 50 2 Z" },
                { steel, "M18 66 C14 30 34 20 50 20 C66 20 86 30 82 66 Z" },
                { gold, "M14 60 L86 60 L88 72 L12 72 Z M46 20 L54 20 L56 60 L44 60 Z" },
                { wood, "M14 70 L34 70 L32 96 L16 90 Z M86 70 L66 70 L68 96 L84 90 Z" },
                { brightLine, "M26 50 C26 38 32 31 39 28" } } },
        { "people",
            { { blue, "M34 92 C34 66 46 56 64 56 C82 56 96 66 96 92 Z" }, { white, "O65 36 16 18" },
                { dark, "M48 32 C48 10 82 10 82 32 C74 24 56 24 48 32 Z O65 12 6 6" },
                { red, "M4 96 C4 70 16 60 34 60 C52 60 66 70 66 96 Z" }, { white, "O35 42 16 18" },
                { dark, "M18 38 C18 16 52 16 52 38 C44 30 26 30 18 38 Z O35 18 6 6" } } },
        { "mountains",
            { { green, "M2 88 L34 24 L50 54 L64 34 L98 88 Z" }, { white, "M34 24 L44 43 L36 40 L31 46 L26 41 Z" },
                { blue, "M2 86 C20 78 30 94 50 86 C70 78 80 94 98 86 L98 96 L2 96 Z" }, { red, "O78 20 10 10" } } },
        { "menu",
            { { gold, "M16 20 L84 20 L84 33 L16 33 Z M16 44 L84 44 L84 57 L16 57 Z M16 68 L84 68 L84 81 L16 81 Z" } } },
        { "tick",
            { { fresh,
                "M8 54 C20 56 28 66 34 78 C46 48 66 24 94 10 C72 36 54 62 42 94 L32 94 C26 76 18 64 8 54 Z" } } },
        { "cross",
            { { red,
                "M14 22 L26 10 C36 26 44 36 51 42 C60 30 70 20 84 10 L92 20 C78 30 68 42 60 52 C70 64 80 74 92 82 L80 "
                "94 C68 86 "
                "58 74 50 63 C40 76 30 86 16 94 L8 82 C22 74 32 64 41 52 C32 42 24 34 14 22 Z" } } },
        { "minus", { { white, "M12 41 L88 41 L88 59 L12 59 Z" } } },
        { "plus",
            { { white, "M41 12 L59 12 L59 41 L88 41 L88 59 L59 59 L59 88 L41 88 L41 59 L12 59 L12 41 L41 41 Z" } } },
        { "back", { { white, "M44 12 L44 32 C78 32 94 50 92 88 C84 68 70 60 44 60 L44 80 L6 46 Z" } } },
        { "again",
            { { white,
                "M82 40 C74 8 30 4 14 34 C-2 70 34 100 66 86 L60 72 C38 80 20 62 28 42 C38 24 62 28 68 44 L54 48 L82 "
                "66 L96 34 "
                "Z" } } },
        { "rise", { { green, "M50 4 L90 46 L66 46 L66 70 L34 70 L34 46 L10 46 Z M34 78 L66 78 L66 94 L34 94 Z" } } },
        { "down", { { gold, "M8 26 L92 26 L50 82 Z" } } },
        { "up", { { gold, "M8 74 L92 74 L50 18 Z" } } },
        { "book",
            { { blue, "M14 10 L80 6 L88 88 L22 94 Z" }, { white, "M26 18 L42 17 L45 58 L29 59 Z" },
                { line, "M20 10 L28 93" }, { brightLine, "M34 24 L37 52" } } },
        { "jadeSeal",
            { { green, "M10 52 L90 52 L90 92 L10 92 Z" }, { gold, "M8 78 L92 78 L92 94 L8 94 Z" },
                { green, "M24 54 C16 34 30 16 48 20 C58 8 82 16 78 34 C90 36 86 52 78 54 Z" },
                { line, "M34 44 C28 34 38 26 44 34 C48 42 38 46 38 40 M58 44 C54 32 70 28 70 38 C70 46 60 46 62 40" },
                { brightLine, "M16 60 L84 60" }, { red, "O28 66 6 4 O50 66 6 4 O72 66 6 4" } } },
        { "star",
            { { gold, "M50 4 L63 36 L97 38 L71 60 L80 94 L50 75 L20 94 L29 60 L3 38 L37 36 Z" },
                { brightLine, "M47 18 L38 41 L16 43" } } },
        { "fan",
            { { white, "M50 92 L4 40 C28 4 72 4 96 40 Z" },
                { line, "M50 92 L20 25 M50 92 L40 15 M50 92 L60 15 M50 92 L80 25" },
                { wood, "M50 94 L24 64 C38 50 62 50 76 64 Z" }, { gold, "O50 90 5 5" } } },
        { "moon", { { gold, "M62 6 C30 12 20 60 52 82 C66 92 84 88 92 78 C60 84 44 40 62 6 Z" } } },
        { "banner",
            { { wood, "M46 4 L54 4 L54 98 L46 98 Z" }, { red, "M14 14 L86 14 L86 70 L50 84 L14 70 Z" },
                { gold, "M10 10 L90 10 L90 18 L10 18 Z" } } },
    };
    return table;
}

// Turns a material into its base colour; drawPiece then fades it or builds a gradient from it.
Color colorOf(Material material)
{
    // One entry for each Material, in the order of the enum: gold is first, line is 0x4A3020 at
    // index 9 and brightLine is 0xFFF4D8 at index 10.
    constexpr Color colors[] { Color::of(0xE2AE48), Color::of(0xB4BEC4), Color::of(0x8A5A34), Color::of(0xB5331F),
        Color::of(0x3C8468), Color::of(0x3A6E9A), Color::of(0xEFE4CA), Color::of(0x2A1A16), Color::of(0x62CC90),
        Color::of(0x4A3020), Color::of(0xFFF4D8) };
    // There is no range check, so an enumerator without an entry in the array would read past its
    // end.
    return colors[static_cast<int>(material)];
}

// Expects the pen to be in the 100 x 100 field already, since the widths and offsets here are in
// those units and grow with the emblem.
void drawPiece(Pen& pen, const Piece& piece)
{
    using enum Material;
    // Within this function gold and white mean materials, because the using enum hides the colours
    // of the same names in the namespace. Colours for the piece therefore come through colorOf.
    const auto color = colorOf(piece.material);
    pen.outline(piece.outline);
    // Line pieces are often open paths, such as the two points of "M12 11 L63 64", which enclose
    // no area to fill. The coin's inner ring is closed, but a fill would cover the gold beneath
    // it.
    if (piece.material == line || piece.material == brightLine) {
        // The fade lets a little of the piece below show through the line.
        pen.stroke(color.faded(0.85), 2.6);
        return;
    }
    // Taken after the outline is set, because the gradient below has to be fitted to this piece
    // and not to the whole field.
    const auto area = pen.extent();
    // The dark stroke is issued before the fill, so the fill goes on top of it and the edge does
    // not eat into the shape.
    pen.shadow(ink.faded(0.5), 5, { 0, 2.5 }).stroke(ink.faded(0.85), 4.5);
    // Gold and steel get the metal gradient; wood, cloth and the other solids get the one shaded
    // with 1.3 and 0.62.
    pen.fill(piece.material == gold || piece.material == steel ? sheen(area, color) : upright(area, color, 1.3, 0.62));
    pen.hollow(ink.faded(0.35), 5, { -1.5, -2 });
}

}

// Finds the row, fits the field into the area, then paints piece by piece. The name is used during
// the call alone, so a temporary text is fine.
void drawEmblem(Pen& pen, std::string_view name, const Rectangle& area)
{
    const auto& table = emblems();
    // A linear search with an exact, case-sensitive match. If two rows had the same name, the
    // first would win.
    const auto emblem = std::find_if(table.begin(), table.end(), [&](const auto& row) { return row.name == name; });
    // This return comes before any enter, so an unknown name leaves a log line and an unchanged
    // pen.
    if (emblem == table.end()) {
        logLine("no emblem " + std::string(name));
        return;
    }
    // The shorter side sets the scale, which keeps the picture undistorted. An area of 200 x 100
    // gives size 1.
    const double size = std::min(area.width, area.height) / 100;
    // Half of the leftover space goes to each side. With x = 10, y = 0 and 200 x 100, the field
    // starts at 10 + (200 - 100) / 2 = 60 across and 0 down.
    pen.enter({ area.x + (area.width - 100 * size) / 2, area.y + (area.height - 100 * size) / 2 }, size, size);
    for (const auto& piece : emblem->pieces) {
        // A mirrored piece starts at x = 100 and counts backward, so x becomes 100 - x: the sword
        // tip at 8 6 lands on 92 6. Other pieces enter an unchanged field, which keeps enter and
        // leave paired in both cases.
        pen.enter({ piece.mirrored ? 100.0 : 0, 0 }, piece.mirrored ? -1 : 1, 1);
        drawPiece(pen, piece);
        pen.leave();
    }
    // Closes the enter that placed the whole field, so the caller continues in its own
    // coordinates.
    pen.leave();
}

}
