/*
 * Turns chained calls into cairo drawing on one context. A shape method drops the old path through
 * `start` and builds a new one; the painting methods use that path and leave it in place, so
 * several can follow each other. Cairo keeps path points in device space, so a method can change
 * the matrix while it builds a shape and put it back before a stroke needs an even width. `clip`
 * and `enter` push onto the same stack of saved states, so `unclip` and `leave` must come in
 * reverse order.
 */
#include "Pen.h"

#include "runtime/display/BoxBlur.h"
#include "runtime/display/Picture.h"

#include <pango/pangocairo.h>

#include <charconv>
#include <numbers>

namespace rt::art {

namespace {

constexpr double quarter = std::numbers::pi / 2;

/** Reads numbers and command letters from the front of a path's text. */
class PathText {
public:
    explicit PathText(std::string_view text)
        : rest(text)
    {
    }

    // Gives the next letter, or the last one again when a number comes first, so "L8 -32 8 -14"
    // draws two lines. Returns 0 at the end of the text, which ends the loop in `outline`.
    char command()
    {
        skipBlanks();
        if (rest.empty())
            return 0;
        if (std::isalpha(static_cast<unsigned char>(rest.front()))) {
            last = rest.front();
            rest.remove_prefix(1);
        }
        return last;
    }

    double number()
    {
        skipBlanks();
        double value = 0;
        const auto result = std::from_chars(rest.data(), rest.data() + rest.size(), value);
        // When nothing could be parsed, `ptr` is still at the front and the value 0; one character
        // is dropped all the same, so that a stray sign cannot stall the reader.
        rest.remove_prefix(std::max<std::size_t>(result.ptr - rest.data(), rest.empty() ? 0 : 1));
        return value;
    }

private:
    void skipBlanks()
    {
        while (!rest.empty() && (rest.front() == ' ' || rest.front() == ','))
            rest.remove_prefix(1);
    }

    std::string_view rest;
    char last = 0;
};

void addOval(cairo_t* context, double x, double y, double halfWidth, double halfHeight)
{
    // A zero scale would put the context into an error state that stops all later drawing.
    if (halfWidth <= 0 || halfHeight <= 0)
        return;
    cairo_matrix_t outer;
    cairo_get_matrix(context, &outer);
    cairo_translate(context, x, y);
    cairo_scale(context, halfWidth, halfHeight);
    // Without this, cairo would draw a line from the current point to the start of the arc.
    cairo_new_sub_path(context);
    cairo_arc(context, 0, 0, 1, 0, 4 * quarter);
    cairo_close_path(context);
    cairo_set_matrix(context, &outer);
}

}

Pen::Pen(const Picture& picture)
    : context(cairo_create(picture.surface()))
{
    cairo_set_line_join(context, CAIRO_LINE_JOIN_ROUND);
}

Pen::~Pen() { cairo_destroy(context); }

Pen& Pen::box(const Rectangle& area, double radius)
{
    start();
    // At most half the shorter side, so the arcs cannot overlap: a 100 by 20 box with radius 15
    // gets 10.
    radius = std::min({ radius, area.width / 2, area.height / 2 });
    if (radius <= 0) {
        cairo_rectangle(context, area.x, area.y, area.width, area.height);
        return *this;
    }
    const double left = area.x + radius, top = area.y + radius;
    const double right = area.x + area.width - radius, bottom = area.y + area.height - radius;
    // Clockwise from the top right; cairo adds the straight edges by linking each arc to the end
    // of the one before.
    cairo_arc(context, right, top, radius, -quarter, 0);
    cairo_arc(context, right, bottom, radius, 0, quarter);
    cairo_arc(context, left, bottom, radius, quarter, 2 * quarter);
    cairo_arc(context, left, top, radius, 2 * quarter, 3 * quarter);
    cairo_close_path(context);
    return *this;
}

Pen& Pen::notched(const Rectangle& area, double bite)
{
    start();
    bite = std::min({ bite, area.width / 3, area.height / 3 });
    const double right = area.x + area.width, bottom = area.y + area.height;
    // Centred on the corners themselves and run backwards, so that the arcs bend into the box.
    cairo_arc_negative(context, right, area.y, bite, 2 * quarter, quarter);
    cairo_arc_negative(context, right, bottom, bite, 3 * quarter, 2 * quarter);
    cairo_arc_negative(context, area.x, bottom, bite, 0, -quarter);
    cairo_arc_negative(context, area.x, area.y, bite, quarter, 0);
    cairo_close_path(context);
    return *this;
}

Pen& Pen::oval(const Rectangle& area)
{
    start();
    addOval(context, area.x + area.width / 2, area.y + area.height / 2, area.width / 2, area.height / 2);
    return *this;
}

Pen& Pen::line(const std::vector<Point>& points, bool closed)
{
    start();
    for (const auto& point : points)
        cairo_line_to(context, point.x, point.y);
    if (closed)
        cairo_close_path(context);
    return *this;
}

// Each stretch is a cubic Bézier whose handles follow the line between a point's two neighbours,
// so the direction carries on through the points. The list must hold at least one point.
Pen& Pen::curve(const std::vector<Point>& points, bool closed)
{
    start();
    const int count = static_cast<int>(points.size());
    // A closed curve wraps round, with place -1 of 4 points meaning 3; an open one repeats its end
    // points as their own neighbours.
    const auto at
        = [&](int place) { return points[closed ? (place + count) % count : std::clamp(place, 0, count - 1)]; };
    cairo_move_to(context, at(0).x, at(0).y);
    for (int i = 0; i < (closed ? count : count - 1); ++i) {
        const auto before = at(i - 1), from = at(i), to = at(i + 1), after = at(i + 2);
        // With before (0, 0), from (6, 0) and to (12, 6), the first handle lies at (8, 1).
        cairo_curve_to(context, from.x + (to.x - before.x) / 6, from.y + (to.y - before.y) / 6,
            to.x - (after.x - from.x) / 6, to.y - (after.y - from.y) / 6, to.x, to.y);
    }
    if (closed)
        cairo_close_path(context);
    return *this;
}

Pen& Pen::outline(std::string_view commands)
{
    // Under the even-odd rule, a shape inside another cuts a hole whichever way it runs.
    start(CAIRO_FILL_RULE_EVEN_ODD);
    PathText text(commands);
    // Captures the reader by reference, so the copy that `generate_n` takes still advances the
    // same text.
    const auto number = [&] { return text.number(); };
    while (const char command = text.command()) {
        double values[6] {};
        const int count = command == 'C' ? 6 : command == 'Q' || command == 'O' ? 4 : command == 'Z' ? 0 : 2;
        std::generate_n(values, count, number);
        const auto [a, b, c, d, e, f] = values;
        switch (command) {
        case 'M':
            cairo_move_to(context, a, b);
            break;
        case 'L':
            cairo_line_to(context, a, b);
            break;
        case 'C':
            cairo_curve_to(context, a, b, c, d, e, f);
            break;
        case 'Q': {
            double x = 0, y = 0;
            cairo_get_current_point(context, &x, &y);
            // Turns the quadratic curve into a cubic one, with both handles two thirds of the way
            // to the control point: from 0 over 30 to 60, they are at 20 and 40.
            cairo_curve_to(
                context, x + (a - x) * 2 / 3, y + (b - y) * 2 / 3, c + (a - c) * 2 / 3, d + (b - d) * 2 / 3, c, d);
            break;
        }
        case 'O':
            addOval(context, a, b, c, d);
            break;
        case 'Z':
            cairo_close_path(context);
            break;
        default:
            // An unknown letter, lower case included, ends the path with what has been built so
            // far.
            return *this;
        }
    }
    return *this;
}

// Lays the text out at a fixed size, measures its ink and scales the glyph outlines until the ink
// spans the area in one direction. Text without ink leaves the shape empty.
Pen& Pen::writing(std::string_view text, const Rectangle& area, const char* font)
{
    constexpr int size = 100;
    start();
    auto* layout = pango_cairo_create_layout(context);
    auto* description = pango_font_description_from_string(font);
    pango_font_description_set_absolute_size(description, size * PANGO_SCALE);
    pango_layout_set_font_description(layout, description);
    pango_font_description_free(description);
    pango_layout_set_text(layout, text.data(), static_cast<int>(text.size()));
    PangoRectangle ink;
    pango_layout_get_pixel_extents(layout, &ink, nullptr);
    if (ink.width > 0 && ink.height > 0) {
        // The smaller ratio keeps the proportions: ink of 80 by 90 in an area of 40 by 30 is
        // scaled by 1/3.
        const double scale = std::min(area.width / ink.width, area.height / ink.height);
        cairo_matrix_t outer;
        cairo_get_matrix(context, &outer);
        cairo_translate(context, area.x + area.width / 2, area.y + area.height / 2);
        cairo_scale(context, scale, scale);
        // Puts the centre of the ink, not of the line box, on the origin, which now is the centre
        // of the area.
        cairo_move_to(context, -ink.x - ink.width / 2.0, -ink.y - ink.height / 2.0);
        pango_cairo_layout_path(context, layout);
        cairo_set_matrix(context, &outer);
    }
    g_object_unref(layout);
    return *this;
}

Pen& Pen::shift(Point way)
{
    // The copy holds coordinates, so adding it again under a moved matrix moves the shape.
    auto* path = cairo_copy_path(context);
    cairo_new_path(context);
    cairo_translate(context, way.x, way.y);
    cairo_append_path(context, path);
    cairo_translate(context, -way.x, -way.y);
    cairo_path_destroy(path);
    return *this;
}

void Pen::start(int fillRule)
{
    cairo_new_path(context);
    // Set for each shape, so the rule of an `outline` does not carry over to the next.
    cairo_set_fill_rule(context, static_cast<cairo_fill_rule_t>(fillRule));
}

Pen& Pen::fill(const Color& color)
{
    cairo_set_source_rgba(context, color.red, color.green, color.blue, color.alpha);
    cairo_fill_preserve(context);
    return *this;
}

Pen& Pen::fill(const Shade& shade)
{
    setSource(shade);
    cairo_fill_preserve(context);
    return *this;
}

Pen& Pen::cover(const Picture& texture, double alpha, double scale)
{
    cairo_save(context);
    cairo_clip_preserve(context);
    cairo_set_source_surface(context, texture.surface(), 0, 0);
    auto* pattern = cairo_get_source(context);
    cairo_pattern_set_extend(pattern, CAIRO_EXTEND_REPEAT);
    cairo_matrix_t matrix;
    // A pattern matrix leads from drawing units to texture pixels, hence the inverse: scale 2
    // gives 1/2, and a texture pixel covers two units. The repeats count from the origin of the
    // coordinates, not from the shape.
    cairo_matrix_init_scale(&matrix, 1 / scale, 1 / scale);
    cairo_pattern_set_matrix(pattern, &matrix);
    cairo_paint_with_alpha(context, alpha);
    cairo_restore(context);
    return *this;
}

Pen& Pen::stroke(const Color& color, double width)
{
    cairo_set_source_rgba(context, color.red, color.green, color.blue, color.alpha);
    cairo_set_line_width(context, width);
    cairo_stroke_preserve(context);
    return *this;
}

Pen& Pen::stroke(const Shade& shade, double width)
{
    setSource(shade);
    cairo_set_line_width(context, width);
    cairo_stroke_preserve(context);
    return *this;
}

Pen& Pen::shadow(const Color& color, double blur, Point offset)
{
    throwShadow(color, blur, offset, false);
    return *this;
}

Pen& Pen::hollow(const Color& color, double blur, Point offset)
{
    throwShadow(color, blur, offset, true);
    return *this;
}

// Uses up the shape: the path is empty afterwards, so a new one must be set before painting.
Pen& Pen::clip()
{
    cairo_save(context);
    cairo_clip(context);
    return *this;
}

Pen& Pen::unclip()
{
    cairo_restore(context);
    return *this;
}

// Scaling acts first, then rotation, then the move, so `at` is where the new origin lands.
// Positive angles turn clockwise.
Pen& Pen::enter(Point at, double scaleX, double scaleY, double degrees)
{
    cairo_save(context);
    cairo_translate(context, at.x, at.y);
    cairo_rotate(context, degrees * quarter / 90);
    cairo_scale(context, scaleX, scaleY);
    return *this;
}

Pen& Pen::leave()
{
    cairo_restore(context);
    return *this;
}

// Measures the path alone, without the width of a stroke; an empty path gives zeros.
Rectangle Pen::extent() const
{
    double left = 0, top = 0, right = 0, bottom = 0;
    cairo_path_extents(context, &left, &top, &right, &bottom);
    return { left, top, right - left, bottom - top };
}

void Pen::setSource(const Shade& shade)
{
    const auto& [from, to, stops, round] = shade;
    // The radius is the distance between both points: from (0, 0) to (3, 4) gives 5.
    auto* pattern = round
        ? cairo_pattern_create_radial(from.x, from.y, 0, from.x, from.y, std::hypot(to.x - from.x, to.y - from.y))
        : cairo_pattern_create_linear(from.x, from.y, to.x, to.y);
    for (const auto& [place, color] : stops)
        cairo_pattern_add_color_stop_rgba(pattern, place, color.red, color.green, color.blue, color.alpha);
    cairo_set_source(context, pattern);
    cairo_pattern_destroy(pattern);
}

/** For speed, the shape's mask is blurred at a lower resolution where the blur hides that. */
void Pen::throwShadow(const Color& color, double blur, Point offset, bool inward)
{
    // Kept because the clip below empties the path; it is set again at the end so that the chain
    // can go on.
    auto* path = cairo_copy_path(context);
    const auto area = extent();
    double pixels = 1, unused = 0; // per drawing unit
    cairo_user_to_device_distance(context, &pixels, &unused);
    pixels = std::hypot(pixels, unused);
    // Mask pixels per drawing unit. At one device pixel per unit, a blur of 8 gives 0.5 and one of
    // 16 gives 0.25, so in the mask both are 4 pixels. The 0.1 keeps a blur of 0 from dividing by
    // zero.
    const double detail = pixels * std::clamp(4 / std::max(blur * pixels, 0.1), 0.25, 1.0);
    const double margin = blur * 1.5 + 2 / pixels;
    const int needed = static_cast<int>(std::ceil((area.width + 2 * margin) * detail)) + 1;
    const int width = (needed + 3) / 4 * 4; // a multiple of 4, so that the rows have no padding
    const int height = static_cast<int>(std::ceil((area.height + 2 * margin) * detail)) + 1;
    auto* mask = cairo_image_surface_create(CAIRO_FORMAT_A8, width, height);
    auto* maskContext = cairo_create(mask);
    cairo_scale(maskContext, detail, detail);
    cairo_translate(maskContext, margin - area.x, margin - area.y);
    // For an inner shadow, everything outside the shape is solid, and the blur lets it spill in
    // over the edge; the clip further down hides the rest.
    if (inward) {
        cairo_paint(maskContext);
        cairo_set_operator(maskContext, CAIRO_OPERATOR_CLEAR);
    }
    cairo_append_path(maskContext, path);
    cairo_set_fill_rule(maskContext, cairo_get_fill_rule(context));
    cairo_fill(maskContext);
    cairo_destroy(maskContext);
    // Cairo must finish its own drawing before the bytes are changed directly, and be told of the
    // change afterwards.
    cairo_surface_flush(mask);
    blurBoxes({ cairo_image_surface_get_data(mask), width, height, 1 }, std::max(1.0, blur * detail * 2 / 3), 3);
    cairo_surface_mark_dirty(mask);

    cairo_save(context);
    if (inward)
        cairo_clip(context);
    cairo_translate(context, area.x - margin + offset.x, area.y - margin + offset.y);
    cairo_scale(context, 1 / detail, 1 / detail);
    cairo_set_source_rgba(context, color.red, color.green, color.blue, color.alpha);
    auto* pattern = cairo_pattern_create_for_surface(mask);
    // An offset can bring the edge of the mask into the shape. Padding continues the solid outside
    // there, while a drop shadow just ends.
    cairo_pattern_set_extend(pattern, inward ? CAIRO_EXTEND_PAD : CAIRO_EXTEND_NONE);
    cairo_mask(context, pattern);
    cairo_pattern_destroy(pattern);
    cairo_restore(context);
    cairo_surface_destroy(mask);
    cairo_new_path(context);
    cairo_append_path(context, path);
    cairo_path_destroy(path);
}

}
