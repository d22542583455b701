/*
 * Keeps a denser copy of a picture and repeats fills and copies on it. Callers give places in the
 * shown picture's pixels; pixelsOf() scales them by the density and snaps them to whole fine
 * pixels, so neighbouring areas still meet. of() makes such a copy from the sharpest source it
 * finds, and copy() uses it when the source has no fine pixels of its own.
 */
#include "FinePixels.h"

#include "Canvas.h"
#include "runtime/core/App.h"

#include <cairo.h>

#include <cstring>

namespace rt {

namespace {

// 25,165,824 pixels, or 96 MiB.
constexpr double mostFinePixels = 24 << 20; // of one picture, four bytes each
constexpr double roundingError = 1e-4; // pixels

double snappedEdge(double edge, int end)
{
    // With an end of 100, an edge at 99.2 moves to 100 instead of 99, so the last pixel isn't left
    // out. The rounding error lets 10.49995 count as 10.5 and become 11.
    return edge > end - 1 + roundingError && edge < end ? end : std::floor(edge + 0.5 + roundingError);
}

bool isOfOneColor(const Picture& picture)
{
    const auto* pixels = picture.pixels();
    const auto count = std::size_t(picture.width) * picture.height;
    // Compares the pixels with themselves moved on by one: if they match, each equals the next.
    // There must be at least one pixel, or count - 1 wraps around.
    return std::memcmp(pixels, pixels + 1, (count - 1) * sizeof *pixels) == 0;
}

void stretchInto(cairo_surface_t* target, const Picture& source, double scale)
{
    auto* context = cairo_create(target);
    // The scale must come before the source, which cairo ties to the coordinates in force when it
    // is set.
    cairo_scale(context, scale, scale);
    cairo_set_source_surface(context, source.surface(), 0, 0);
    cairo_pattern_set_filter(cairo_get_source(context), scale < 1 ? CAIRO_FILTER_GOOD : CAIRO_FILTER_BILINEAR);
    // Repeats the border pixels outwards; otherwise the edges would blend with transparency.
    cairo_pattern_set_extend(cairo_get_source(context), CAIRO_EXTEND_PAD);
    cairo_set_operator(context, CAIRO_OPERATOR_SOURCE);
    cairo_paint(context);
    cairo_destroy(context);
}

}

Rectangle snapped(const Rectangle& area, const Picture& target)
{
    const double left = snappedEdge(area.x, target.width), top = snappedEdge(area.y, target.height);
    return { left, top, snappedEdge(area.x + area.width, target.width) - left,
        snappedEdge(area.y + area.height, target.height) - top };
}

// The app is asked for its stage only once it is known to run.
double FinePixels::wantedDensity() { return isAppRunning() && app().stage ? std::max(1.0, app().stage->density()) : 1; }

Ref<FinePixels> FinePixels::of(const Picture& shown, double density)
{
    // Without the rounding error, 10 * 1.1, slightly above 11 in binary, would become 12.
    const double width = std::ceil(shown.width * density - roundingError),
                 height = std::ceil(shown.height * density - roundingError);
    if (shown.isFree() || width * height <= 0 || width * height > mostFinePixels
        || std::max(width, height) > Picture::longestSide)
        return {};
    const auto picture = make<Picture>(width, height, shown.transparent);
    const auto* present = shown.finePixels();
    const auto& known = present ? *present->picture : shown;
    if (const auto drawn = shown.fitting(width / shown.width, height / shown.height))
        picture->copyPixels(*drawn, { 0, 0, width, height }, {});
    else if (!isOfOneColor(known))
        stretchInto(picture->surface(), known, present ? density / present->density : density);
    else if (const auto color = *known.pixels())
        std::fill_n(picture->pixels(), std::size_t(width * height), color);
    return make<FinePixels>(picture, density);
}

Rectangle FinePixels::pixelsOf(const Rectangle& area) const
{
    return snapped(Matrix { .a = density, .d = density }.apply(area), *picture);
}

std::uint32_t FinePixels::pixel(int x, int y) const
{
    // Takes the fine pixel under the middle of the shown one: at density 2, x 3 leads to 7.
    return picture->pixel(int((x + 0.5) * density), int((y + 0.5) * density));
}

void FinePixels::fill(const Rectangle& area, std::uint32_t color) { picture->fill(pixelsOf(area), color); }

void FinePixels::copy(const Picture& source, const Rectangle& area, Point to, bool merge)
{
    const auto* given = source.finePixels();
    // Owns the pixels made here for as long as the plain pointer is in use.
    Ref<FinePixels> made;
    if (source.hasDetail() && (!given || given->density != density))
        given = (made = of(source, density)).get();
    auto part = area;
    if (!given) { // only the area is stretched: what lies around it must not run into its edges
        const Picture cut(area.width, area.height, source.transparent);
        Canvas(cut).drawPicture(source, { -area.x, -area.y });
        given = (made = of(cut, density)).get();
        part.x = part.y = 0;
    }

    // The same area may take one pixel more here than there. At the source's end, its last pixels are repeated.
    const auto from = given->pixelsOf(part), into = pixelsOf({ to.x, to.y, area.width, area.height });
    const double width = std::min(into.width, given->picture->width - from.x),
                 height = std::min(into.height, given->picture->height - from.y);
    // The first of four copies takes what the source has; the others fill a missing column, row
    // and corner, and are empty when nothing is missing. At density 1.5, the last column of a
    // picture 4 wide is just fine pixel 5, but column 0 of the target takes two, so pixel 5 is
    // used twice.
    for (const double down : { 0, 1 })
        for (const double right : { 0, 1 })
            picture->copyPixels(*given->picture,
                { from.x + right * (width - 1), from.y + down * (height - 1), right ? into.width - width : width,
                    down ? into.height - height : height },
                { into.x + right * width, into.y + down * height }, merge);
}

void FinePixels::shrinkInto(cairo_surface_t* surface) const { stretchInto(surface, *picture, 1 / density); }

}
