/*
 * Turns drawing commands into chains of close points, reshapes them, and paints them as inked, lit
 * shapes through a cairo pen. The `Path` methods return changed copies in the path's own
 * coordinates; the sketch's bend comes last, in `trace` or at the centre of a jewel. The pen is
 * shared and holds one current shape, so `area` or `trace` has to come right before the strokes
 * and fills that use it.
 */
#include "Sketch.h"

#include "runtime/art/Noise.h"
#include "runtime/art/Style.h"
#include "runtime/display/Picture.h"

#include <cairo.h>

namespace sandbox::portrait {

using namespace rt;
using namespace rt::art;

namespace {

using Line = std::vector<Point>;

constexpr double longestStep = 3; // between two points of a line
constexpr double inkWidth = 2.6;

Point between(Point from, Point to, double share)
{
    return { std::lerp(from.x, to.x, share), std::lerp(from.y, to.y, share) };
}

// Adds points in equal steps of at most `longestStep`: a distance of 10 gives 4 steps of 2.5, and
// a distance of 0 adds nothing. The line must already have a point. `to` is a copy, which matters
// when a line is closed with its own first point, as the vector may move while it grows.
void extend(Line& line, Point to)
{
    const auto from = line.back();
    const int steps = static_cast<int>(std::ceil(std::hypot(to.x - from.x, to.y - from.y) / longestStep));
    for (int step = 1; step <= steps; ++step)
        line.push_back(between(from, to, double(step) / steps));
}

// The share counts points, not length, and the line needs at least two of them. With 5 points, a
// share of 1 gives place 4, which is held to segment 3 with a rest of 1: the last point.
Point pointOf(const Line& line, double share)
{
    const double place = share * double(line.size() - 1);
    const auto before = std::min(static_cast<std::size_t>(place), line.size() - 2);
    return between(line[before], line[before + 1], place - double(before));
}

/** The outline of a brush stroke along the line. */
Line strokeAlong(const Line& line, double width, double widestAt)
{
    constexpr int steps = 20;
    // One side is filled from the front and the other from the back, so the points run around the
    // stroke: step 20 writes places 20 and 21, which meet at the tip.
    Line outline(2 * steps + 2);
    for (int step = 0; step <= steps; ++step) {
        const double share = double(step) / steps;
        const auto at = pointOf(line, share), from = pointOf(line, std::max(0.0, share - 0.06)),
                   to = pointOf(line, std::min(1.0, share + 0.06));
        // Goes from -1 at the start through 0 at the widest place to 1 at the end, so the square
        // closes both ends to a point. With a width of 10 and `widestAt` 0.4, a share of 0.2 gives
        // -0.5 and a half width of 3.75.
        const double fromWidest = (share - widestAt) / (share < widestAt ? widestAt : 1 - widestAt);
        const double reach = width / 2 * (1 - fromWidest * fromWidest) / std::hypot(to.x - from.x, to.y - from.y);
        const Point side { (from.y - to.y) * reach, (to.x - from.x) * reach };
        outline[step] = { at.x + side.x, at.y + side.y };
        outline[2 * steps + 1 - step] = { at.x - side.x, at.y - side.y };
    }
    return outline;
}

Color inkFor(const Color& color) { return ink.mixed(color, 0.14); }

}

Color shaded(const Color& color) { return { color.red * 0.62, color.green * 0.54, color.blue * 0.62, color.alpha }; }

Path::Path(const char* commands)
{
    const Picture nowhere(1, 1);
    Pen pen(nowhere);
    auto* flat = cairo_copy_path_flat(pen.outline(commands).context);
    for (int place = 0; place < flat->num_data; place += flat->data[place].header.length) {
        const auto* step = &flat->data[place];
        if (step->header.type == CAIRO_PATH_MOVE_TO)
            lines.push_back({ { step[1].point.x, step[1].point.y } });
        else if (step->header.type == CAIRO_PATH_LINE_TO)
            extend(lines.back(), { step[1].point.x, step[1].point.y });
        else
            extend(lines.back(), lines.back().front());
    }
    cairo_path_destroy(flat);
    // Cairo puts a move after each closed subpath, which leaves a line of one point here.
    // `pointOf` could not work on that.
    std::erase_if(lines, [](const Line& line) { return line.size() < 2; });
}

Path Path::bent(const Bend& bend) const
{
    auto result = *this;
    for (auto& line : result.lines)
        for (auto& point : line)
            point = bend(point);
    return result;
}

// Scales and turns around the path's own origin, then moves: with 90 degrees and place 5, 5, the
// point 10, 0 lands on 5, 15.
Path Path::at(Point place, double scale, double degrees) const
{
    const double turn = degrees / 360 * fullCircle, cosine = std::cos(turn) * scale, sine = std::sin(turn) * scale;
    return bent([&](Point own) {
        return Point { place.x + own.x * cosine - own.y * sine, place.y + own.x * sine + own.y * cosine };
    });
}

Path Path::mirrored() const
{
    return bent([](Point own) { return Point { -own.x, own.y }; });
}

Path Path::paired() const
{
    auto result = mirrored();
    result.lines.insert(result.lines.end(), lines.begin(), lines.end());
    return result;
}

// Walks back from the last point to the first with x negated, so the path should start and end on
// x = 0. Otherwise a straight edge joins the halves.
Path Path::whole() const
{
    auto result = *this;
    for (auto& line : result.lines)
        for (auto place = line.size(); place-- > 0;)
            line.push_back({ -line[place].x, line[place].y });
    return result;
}

// Reads just the first two lines and needs a `count` of at least 2, since the share divides by
// `count - 1`. The shift grows from the root: halfway along, a quarter of it applies sideways and
// half of it lengthwise.
Path Path::fanned(int count, double unrest) const
{
    constexpr int steps = 24;
    Path result;
    for (int place = 0; place < count; ++place) {
        const double share = double(place) / (count - 1);
        const Point off { (chance(place, count, 1) - 0.5) * unrest, (chance(place, count, 2) - 0.5) * unrest };
        auto& line = result.lines.emplace_back();
        for (int step = 0; step <= steps; ++step) {
            const double along = double(step) / steps;
            const auto point = between(pointOf(lines[0], along), pointOf(lines[1], along), share);
            line.push_back({ point.x + off.x * along * along, point.y + off.y * along });
        }
    }
    return result;
}

Pen& Sketch::trace(const Path& path, bool isClosed) const
{
    pen.line({});
    for (const auto& line : path.lines) {
        cairo_new_sub_path(pen.context);
        for (const auto& point : line) {
            const auto [x, y] = bend(point);
            cairo_line_to(pen.context, x, y);
        }
        if (isClosed)
            cairo_close_path(pen.context);
    }
    return pen;
}

Pen& Sketch::area(const Path& path) const { return trace(path, true); }

void Sketch::cloth(const Path& path, const Color& color) const
{
    // The box is measured after bending, so the light follows the shape as it appears. Ink goes
    // down before the fill, which then covers the inner part of the line.
    const auto box = area(path).extent();
    pen.shadow(ink.faded(0.4), 4, { -1, 3 }).stroke(inkFor(color), inkWidth);
    pen.fill({ { box.x + box.width * 0.85, box.y }, { box.x + box.width * 0.1, box.y + box.height * 0.8 },
        { { 0, color.lit(1.16) }, { 0.45, color }, { 1, color.mixed(shaded(color), 0.85) } } });
}

void Sketch::metal(const Path& path, const Color& color) const
{
    const auto box = area(path).extent();
    pen.shadow(ink.faded(0.45), 3, { -1, 2.5 }).stroke(inkFor(color), inkWidth);
    pen.fill({ { box.x, box.y + box.height * 0.6 }, { box.x + box.width, box.y + box.height * 0.4 },
        { { 0, color.lit(0.75) }, { 0.16, shaded(color) }, { 0.48, color }, { 0.68, color.lit(1.62) }, { 0.8, color },
            { 1, color.lit(0.72) } } });
}

// Just the centre is bent, so the jewel stays round. Small ones get thinner ink: 1.8 for a radius
// of 3, but 2 for a radius of 5.
void Sketch::jewel(Point at, double radius, const Color& color) const
{
    const auto [x, y] = bend(at);
    const Point light { x + radius * 0.3, y - radius * 0.35 };
    pen.oval({ x - radius, y - radius, 2 * radius, 2 * radius }).stroke(inkFor(color), std::min(2.0, radius * 0.6));
    pen.fill({ light, { light.x + radius * 1.4, light.y },
        { { 0, color.lit(1.8) }, { 0.35, color }, { 1, shaded(color) } }, true });
}

void Sketch::cord(const Path& path, const Color& color, double width) const
{
    cairo_set_line_cap(pen.context, CAIRO_LINE_CAP_ROUND);
    trace(path, false).stroke(inkFor(color), width + 2).stroke(color.lit(0.85), width);
    pen.shift({ width * 0.12, -width * 0.15 }).stroke(color.lit(1.2), width * 0.45);
}

// The strokes are filled together as one shape, so a translucent colour does not build up where
// they cross.
void Sketch::brush(const Path& path, const Color& color, double width, double widestAt) const
{
    Path strokes;
    for (const auto& line : path.lines)
        strokes.lines.push_back(strokeAlong(line, width, widestAt));
    fill(strokes, color);
}

// The ink for the whole group goes down first, so no lock's outline cuts across its neighbours.
// Each lock then gets its own tone, and the more it is darkened, the fainter its highlight.
void Sketch::locks(const Path& path, const Color& color, double width) const
{
    constexpr double widestAt = 0.3;
    brush(path, inkFor(color), width + 2.2, widestAt);
    int place = 0;
    for (const auto& line : path.lines) {
        Path lock;
        lock.lines = { line };
        const double light = chance(++place, 7);
        brush(lock, color.mixed(color.lit(0.7), light * 0.7), width, widestAt);
        brush(lock, color.lit(1.24).faded(0.85 - 0.6 * light), width * 0.22);
    }
}

void Sketch::inside(const Path& path, const std::function<void()>& paint) const
{
    area(path).clip();
    paint();
    pen.unclip();
}

}
