/*
 * Records figures as lists of cairo steps and replays them whenever they are painted, measured or
 * tested for a hit. Rectangles, ellipses and `moveTo` begin a new figure, while lines, curves and
 * closing extend the last one. Each recorded step renews the version that goes into the signature
 * and drops the remembered bounds, which are measured again when next asked for.
 */
#include "Shape.h"

#include "Canvas.h"

#include <cairo.h>

#include <numbers>

namespace rt {

namespace {

/** For measuring only; it has no pixels. */
class Ruler {
public:
    Ruler()
        : surface(cairo_image_surface_create(CAIRO_FORMAT_A8, 0, 0))
        , context(cairo_create(surface))
    {
    }
    ~Ruler()
    {
        cairo_destroy(context);
        cairo_surface_destroy(surface);
    }
    Ruler(const Ruler&) = delete;

private:
    cairo_surface_t* surface;

public:
    cairo_t* const context;
};

}

void Shape::addRectangle(const Rectangle& area)
{
    add([area](cairo_t* context) { cairo_rectangle(context, area.x, area.y, area.width, area.height); });
}

void Shape::addEllipse(const Rectangle& area)
{
    // A width or height of zero would give cairo a scale that can't be inverted, and the context
    // would stay in error from then on.
    if (area.isEmpty())
        return;
    add([area](cairo_t* context) {
        // The arc is a unit circle stretched to the area. Restoring brings back the matrix but
        // keeps the path, so later steps aren't stretched.
        cairo_save(context);
        cairo_translate(context, area.x + area.width / 2, area.y + area.height / 2);
        cairo_scale(context, area.width / 2, area.height / 2);
        cairo_arc(context, 0, 0, 1, 0, 2 * std::numbers::pi);
        cairo_close_path(context);
        cairo_restore(context);
    });
}

void Shape::moveTo(Point start)
{
    add([start](cairo_t* context) { cairo_move_to(context, start.x, start.y); });
}

void Shape::lineTo(Point end)
{
    continueWith([end](cairo_t* context) { cairo_line_to(context, end.x, end.y); });
}

void Shape::curveTo(Point control, Point end)
{
    continueWith([control, end](cairo_t* context) {
        double x, y;
        // The start of the curve is known only during the replay. From 0 to 6 with the control at
        // 3, the two cubic control points are 2 and 4.
        cairo_get_current_point(context, &x, &y);
        // The same curve with two control points.
        const auto towards = [](double from, double to) { return from + (to - from) * 2 / 3; };
        cairo_curve_to(context, towards(x, control.x), towards(y, control.y), towards(end.x, control.x),
            towards(end.y, control.y), end.x, end.y);
    });
}

void Shape::close() { continueWith(cairo_close_path); }

void Shape::clear()
{
    figures.clear();
    changes = newVersion();
    knownBounds = {};
}

void Shape::add(const Step& whole)
{
    // The figure copies the present fill, so a later `setFill` leaves it as it is.
    figures.push_back({ fill, {} });
    continueWith(whole);
}

/** A line without a `moveTo` begins at the origin. */
void Shape::continueWith(const Step& step)
{
    // This comes back here through `add`, but by then there is a figure, so it goes no deeper.
    if (figures.empty())
        moveTo({});
    figures.back().steps.push_back(step);
    changes = newVersion();
    knownBounds = {};
}

void Shape::Figure::trace(cairo_t* context) const
{
    // Cairo keeps a path until it is filled or replaced; without this, a figure that was only
    // measured would be joined to the next.
    cairo_new_path(context);
    for (const auto& step : steps)
        step(context);
}

void Shape::Figure::paint(cairo_t* context) const
{
    if (!fill)
        return;
    trace(context);
    cairo_set_source(context, fill.pattern.get());
    cairo_fill(context);
}

Rectangle Shape::Figure::bounds() const
{
    if (!fill)
        return {};
    const Ruler ruler;
    trace(ruler.context);
    double left, top, right, bottom;
    cairo_fill_extents(ruler.context, &left, &top, &right, &bottom);
    return { left, top, right - left, bottom - top };
}

Rectangle Shape::bounds() const
{
    if (!knownBounds) {
        knownBounds.emplace();
        for (const auto& figure : figures)
            knownBounds = knownBounds->joined(figure.bounds());
    }
    return *knownBounds;
}

bool Shape::covers(Point own) const
{
    // Spares replaying the figures for points that are clearly outside.
    if (!bounds().contains(own))
        return false;
    const Ruler ruler;
    return std::any_of(figures.begin(), figures.end(), [&](const auto& figure) {
        figure.trace(ruler.context);
        return figure.fill && cairo_in_fill(ruler.context, own.x, own.y);
    });
}

void Shape::paint(Canvas& canvas) const
{
    canvas.drawFaded(bounds(), [&] {
        for (const auto& figure : figures)
            figure.paint(canvas.context());
    });
}

}
