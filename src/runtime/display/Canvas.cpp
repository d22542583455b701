/*
 * Draws display objects, pictures and texts through Cairo into a picture, or into its fine pixels
 * if it has them. For an object, draw() sets the place and alpha, then come blending, clip, mask
 * and filters, and at last the object's own paint(), which may call back into the canvas. Plain
 * moves wait in `moved` until context() hands them to Cairo, so code that uses `cairo` directly
 * must add `moved` or have called context() before. Alpha is multiplied on the way down and
 * applied when pixels are painted.
 */
#include "Canvas.h"

#include "ColorMatrix.h"
#include "DisplayObject.h"
#include "FinePixels.h"
#include "Writings.h"
#include "runtime/text/TextLayout.h"

#include <cairo.h>

namespace rt {

namespace {

/** Cairo's operators, in the order of `BlendMode`. */
constexpr cairo_operator_t operators[] = { CAIRO_OPERATOR_OVER, CAIRO_OPERATOR_MULTIPLY, CAIRO_OPERATOR_SCREEN,
    CAIRO_OPERATOR_ADD, CAIRO_OPERATOR_LIGHTEN, CAIRO_OPERATOR_OVERLAY, CAIRO_OPERATOR_DEST_OUT };

cairo_matrix_t cairoMatrix(const Matrix& m) { return { m.a, m.b, m.c, m.d, m.tx, m.ty }; }

void apply(cairo_t* context, const Matrix& place)
{
    const auto matrix = cairoMatrix(place);
    cairo_transform(context, &matrix);
}

Matrix placeOf(cairo_t* context)
{
    cairo_matrix_t m;
    cairo_get_matrix(context, &m);
    return { m.xx, m.yx, m.xy, m.yy, m.x0, m.y0 };
}

void setPlace(cairo_t* context, const Matrix& place)
{
    const auto matrix = cairoMatrix(place);
    cairo_set_matrix(context, &matrix);
}

bool isUpright(const Matrix& place) { return place.b == 0 && place.c == 0; }

Matrix scaling(double scale) { return { .a = scale, .d = scale }; }

Rectangle pixelsTouchedBy(const Rectangle& area)
{
    // Rounds outwards: from 1.5 with width 2, the area ends at 3.5 and becomes 1 to 4, width 3.
    const double left = std::floor(area.x), top = std::floor(area.y);
    return { left, top, std::ceil(area.x + area.width) - left, std::ceil(area.y + area.height) - top };
}

/** Nothing is drawn outside of these pixels of the picture, and layers are no larger. */
void clipToPixels(cairo_t* context, const Rectangle& area)
{
    // The rectangle is given under the identity matrix, as the area is already in pixels of the
    // surface. The clip stays when the matrix is put back.
    const auto place = placeOf(context);
    const auto touched = pixelsTouchedBy(area);
    cairo_identity_matrix(context);
    cairo_rectangle(context, touched.x, touched.y, touched.width, touched.height);
    cairo_clip(context);
    setPlace(context, place);
}

/** No scaling, and rotation by quarter turns only, so that each pixel maps to exactly one other. */
bool keepsPixels(const Matrix& m)
{
    // The tolerance is for the sines and cosines of quarter turns, which are rarely exact.
    // Mirroring passes too, with a determinant of -1, while doubling fails with 4.
    constexpr double almostNothing = 1e-6;
    const auto isWhole = [](double part) { return std::abs(part - std::round(part)) < almostNothing; };
    return isWhole(m.a) && isWhole(m.b) && isWhole(m.c) && isWhole(m.d)
        && std::abs(std::abs(m.a * m.d - m.b * m.c) - 1) < almostNothing;
}

/** True when the picture is almost opaque all along the middle of the area. */
bool hides(const Picture& picture, const Rectangle& area)
{
    // Alpha is the top byte of a pixel, so 224 of 255 is enough. A sample outside of the picture
    // counts as not hidden.
    constexpr std::uint32_t dense = 0xE0;
    for (const double share : { 0.1, 0.3, 0.5, 0.7, 0.9 }) {
        const Point at { area.x + area.width * share, area.y + area.height / 2 };
        if (!Rectangle { 0, 0, double(picture.width), double(picture.height) }.contains(at)
            || picture.pixel(int(at.x), int(at.y)) >> 24 < dense)
            return false;
    }
    return true;
}

void recolorLayer(cairo_pattern_t* layer, const ColorTransform& transform)
{
    // Cairo must finish its drawing before the bytes are changed directly, and must be told
    // afterwards. The surface still belongs to the pattern, so it is not destroyed here. The count
    // comes from the stride and so includes any padding at the row ends.
    cairo_surface_t* surface = nullptr;
    cairo_pattern_get_surface(layer, &surface);
    cairo_surface_flush(surface);
    auto* pixels = reinterpret_cast<std::uint32_t*>(cairo_image_surface_get_data(surface));
    const std::size_t rows = cairo_image_surface_get_height(surface);
    recolor(pixels, rows * cairo_image_surface_get_stride(surface) / sizeof *pixels, colorMatrix(transform));
    cairo_surface_mark_dirty(surface);
}

}

// `target` stays the picture that texts are noted for, while `pixels` is what Cairo draws on. The
// later initialisers use `pixels` and `density`, so those two must be declared first. The filter
// scale is the square root of the factor by which areas grow: a place that doubles both sides
// gives 2 at density 1.
Canvas::Canvas(const Picture& target, const Matrix& place)
    : target(target)
    , pixels(target.finePixels() ? *target.finePixels()->picture : target)
    , density(target.finePixels() ? target.finePixels()->density : 1)
    , snaps(FinePixels::wantedDensity() > 1)
    , cairo(cairo_create(pixels.surface()))
    , filterScale(std::clamp(std::sqrt(std::abs(place.a * place.d - place.b * place.c)) * density, 1.0, 4.0))
{
    apply(cairo, place.then(scaling(density)));
}

Canvas::~Canvas() { cairo_destroy(cairo); }

cairo_t* Canvas::context()
{
    // Resets the move while handing it over, so that a second call does not apply it again.
    if (moved != Point())
        cairo_translate(cairo, std::exchange(moved.x, 0), std::exchange(moved.y, 0));
    return cairo;
}

Rectangle Canvas::seenArea() const
{
    double left, top, right, bottom;
    cairo_clip_extents(cairo, &left, &top, &right, &bottom);
    // Cairo's extents do not know of the pending move: with a move of 10 to the right, a clip from
    // 0 starts at -10 for the object.
    return { left - moved.x, top - moved.y, right - left, bottom - top };
}

void Canvas::fill(std::uint32_t color)
{
    // The colour holds alpha, red, green and blue from the top byte down, not premultiplied. The
    // paint covers the whole clip and leaves the canvas's alpha aside.
    const auto channel = [&](int shift) { return (color >> shift & 255) / 255.0; };
    cairo_set_source_rgba(context(), channel(16), channel(8), channel(0), channel(24));
    cairo_paint(context());
}

void Canvas::draw(const DisplayObject& object)
{
    const auto place = object.placement();
    if (!object.isSeen() || place.isFlat()) // after one singular matrix, Cairo would draw nothing more
        return;
    // The matrix and the pending move are saved as a pair, since drawing the content may fold the
    // move into the matrix. Putting back just one of them would lose the move or apply it twice.
    const auto outerPlace = placeOf(cairo);
    const auto outerMoved = moved;
    const double outerAlpha = alpha;
    // Nested moves add up without touching Cairo's matrix: 10 and then 5 make 15.
    if (place.isMove())
        moved = { moved.x + place.tx, moved.y + place.ty };
    else
        apply(context(), place);
    // An object at 0.5 inside a parent at 0.5 is painted with 0.25.
    alpha *= object.alpha;
    if (object.blendMode == BlendMode::normal && object.colorTransform.isPlain())
        drawContent(object);
    else
        drawStyled(object.filteredBounds(), { object.colorTransform, object.blendMode }, [&] { drawContent(object); });
    alpha = outerAlpha;
    moved = outerMoved;
    setPlace(cairo, outerPlace);
}

void Canvas::drawContent(const DisplayObject& object)
{
    if (!object.clipRectangle && !object.mask()) {
        drawFiltered(object);
        return;
    }
    // context() applies the pending move before the state is saved. Otherwise the move would be
    // folded into the matrix after the save, and the restore would drop it although `moved` is
    // already zero.
    cairo_save(context());
    if (object.clipRectangle)
        clipTo(*object.clipRectangle);
    if (object.mask())
        drawMasked(object);
    else
        drawFiltered(object);
    cairo_restore(context());
}

void Canvas::clipTo(const Rectangle& area)
{
    // When snapping, an upright clip ends on whole pixels. Other clips go to Cairo as they are,
    // and their edges may cover pixels in part.
    if (const auto place = placeOf(context()); snaps && isUpright(place)) {
        clipToPixels(cairo, snapped(place.apply(area), pixels));
        return;
    }
    cairo_rectangle(cairo, area.x, area.y, area.width, area.height);
    cairo_clip(cairo);
}

/** Filters that change only colours work at the size at which the object is shown, so that it stays sharp. */
Point Canvas::filteredScale(const DisplayObject& object) const
{
    // The pending move can be left out here, as it does not change the scale.
    const auto place = placeOf(cairo);
    const bool isSharp = isUpright(place)
        && std::all_of(
            object.filters.begin(), object.filters.end(), [](const auto& filter) { return filter->isOfColors(); });
    return isSharp ? Point { std::abs(place.a), std::abs(place.d) } : Point { filterScale, filterScale };
}

void Canvas::drawFiltered(const DisplayObject& object)
{
    const auto area = object.filters.empty() ? Rectangle() : object.filteredBounds();
    const auto scale = filteredScale(object);
    // Without filters the area is empty and the object paints itself. It also does so when the
    // filtered picture would have a side longer than a picture may have.
    if (area.isEmpty() || std::max(area.width * scale.x, area.height * scale.y) > Picture::longestSide) {
        object.paint(*this);
        return;
    }
    const auto& picture = object.filtered(scale);
    if (scale == Point { 1, 1 }) {
        drawPicture(picture, { area.x, area.y });
        return;
    }
    const auto place = placeOf(context());
    // Undoes the scale of the filtered picture: one made at scale 2 is drawn at half its size,
    // from the corner of the filtered area.
    apply(context(), { 1 / scale.x, 0, 0, 1 / scale.y, area.x, area.y });
    drawPicture(picture);
    setPlace(context(), place);
}

void Canvas::drawMasked(const DisplayObject& object)
{
    const auto place = object.maskPlacement();
    if (place.isFlat())
        return;
    // Bounds both layers below to the object's pixels.
    clipToPixels(context(), placeOf(context()).apply(object.filteredBounds()));
    // The object gets a layer of its own because DEST_IN keeps what is there only as far as the
    // mask is opaque. Without the layer it would also cut away what was drawn behind the object.
    // The mask's matrix ends with the inner group, and the fade is applied once, to the finished
    // layer.
    drawLayer({}, [&] {
        drawFiltered(object);
        cairo_push_group(context());
        apply(context(), place);
        drawContent(*object.mask());
        cairo_pop_group_to_source(context());
        cairo_set_operator(context(), CAIRO_OPERATOR_DEST_IN);
        cairo_paint(context());
    });
}

void Canvas::drawStyled(const Rectangle& area, const DrawStyle& style, const std::function<void()>& draw)
{
    cairo_save(context());
    // This clip is in pixels of the target, not in the object's coordinates, so just the density
    // scales it.
    if (style.clip)
        clipToPixels(context(), snapped(scaling(density).apply(pixelsTouchedBy(*style.clip)), pixels));
    if (style.isPlain()) {
        draw();
    } else {
        // The layer is as large as the clip, so it is narrowed to the area first.
        clipToPixels(context(), placeOf(context()).apply(area));
        drawLayer(style, draw);
    }
    cairo_restore(context());
}

void Canvas::drawFaded(const Rectangle& area, const std::function<void()>& draw)
{
    // Parts that overlap would show through each other if each were faded alone, so they are drawn
    // in full and faded together.
    if (alpha >= 1) {
        draw();
        return;
    }
    cairo_save(context());
    clipToPixels(context(), placeOf(context()).apply(area));
    drawLayer({}, draw);
    cairo_restore(context());
}

/** Draws into a separate layer first, as large as the clip. */
void Canvas::drawLayer(const DrawStyle& style, const std::function<void()>& draw)
{
    // Alpha is 1 while the layer is filled and is applied once when the layer is painted. The
    // source and the operator stay changed afterwards, so callers must have saved Cairo's state.
    const double layerAlpha = std::exchange(alpha, 1);
    cairo_push_group(context());
    draw();
    auto* layer = cairo_pop_group(context());
    alpha = layerAlpha;
    if (!style.colorTransform.isPlain())
        recolorLayer(layer, style.colorTransform);
    cairo_set_source(context(), layer);
    cairo_set_operator(context(), operators[int(style.blendMode)]);
    cairo_paint_with_alpha(context(), alpha);
    // Cairo holds its own reference to the source, so this one can be given up.
    cairo_pattern_destroy(layer);
}

void Canvas::drawPicture(const Picture& picture, Point at)
{
    if (picture.isFree())
        return;
    if (Writings::areKept)
        noteTextsOf(picture, at);
    const auto place = placeOf(cairo);
    // A picture without fine pixels goes the plain way when nothing snaps or its pixels map one to
    // one. Otherwise upright pictures are fitted to whole pixels, and turned ones look for a
    // sharper version first.
    if (!picture.finePixels() && (!snaps || keepsPixels(place)))
        drawUnsnapped(picture, at);
    else if (isUpright(place))
        drawSnapped(picture, at);
    else
        drawTurned(picture, at);
}

/** Takes the pixels that suit the size best: those of the picture's source, its fine ones, or its plain ones. */
void Canvas::drawSnapped(const Picture& picture, Point at)
{
    const auto place = placeOf(context());
    const Point size { double(picture.width), double(picture.height) };
    const auto exact = place.apply(Rectangle { at.x, at.y, size.x, size.y });
    if (exact.isEmpty())
        return;
    // Rounding may leave a thin picture no pixels at all, so it gets at least one each way.
    auto area = snapped(exact, pixels);
    area.width = std::max(1.0, area.width);
    area.height = std::max(1.0, area.height);

    // The size that is asked of the source must not depend on the place, or a moving picture would be drawn anew.
    const auto whole = [](double length, double scale) { return std::max(1.0, std::round(length * std::abs(scale))); };
    // With a width of 10 and a scale of 1.26, 12.6 is rounded to 13 and the source is asked for
    // scale 1.3.
    if (const auto fitting = picture.fitting(whole(size.x, place.a) / size.x, whole(size.y, place.d) / size.y)) {
        fillSnapped(*fitting, { area.width, area.height }, area, true);
        return;
    }
    const auto* fine = picture.finePixels();
    const auto* source = fine ? fine->picture.get() : &picture;
    // At a scale equal to their density, fine pixels match those of the surface and need no
    // smoothing. The sign is ignored, as fillSnapped mirrors.
    const auto isFine = [&](double scale) { return fine && std::abs(std::abs(scale) - fine->density) < 1e-6; };
    if (isFine(place.a) && isFine(place.d)) {
        fillSnapped(*source, { area.width, area.height }, area, true);
        return;
    }
    // Bilinear scaling reads just the nearest pixels, so large pictures are halved first: 100 wide
    // for an area of 20 goes to 50 and then 25. The area is at least 1 each way, so a side of 1 is
    // not halved again.
    while (source->width >= 2 * area.width && source->height >= 2 * area.height)
        source = &source->halved();
    fillSnapped(*source, { double(source->width), double(source->height) }, area, false);
}

/** Fills an area of the target's pixels with so much of the source. Its last pixels are repeated where it ends. */
void Canvas::fillSnapped(const Picture& source, Point size, const Rectangle& area, bool isSharp)
{
    // The new matrix replaces the old one entirely, so any pending move must be in `area` already,
    // as it is after context() in drawSnapped. A mirrored picture starts at the far edge with a
    // negative scale: 10 pixels into an area from 5 to 25 get scale -2 and origin 25, so the last
    // one ends at 5.
    const auto place = placeOf(cairo);
    const bool isMirrored = place.a < 0, isUpsideDown = place.d < 0;
    cairo_save(cairo);
    clipToPixels(cairo, area);
    setPlace(cairo,
        { (isMirrored ? -area.width : area.width) / size.x, 0, 0, (isUpsideDown ? -area.height : area.height) / size.y,
            area.x + (isMirrored ? area.width : 0), area.y + (isUpsideDown ? area.height : 0) });
    cairo_set_source_surface(cairo, source.surface(), 0, 0);
    cairo_pattern_set_filter(cairo_get_source(cairo), isSharp ? CAIRO_FILTER_NEAREST : CAIRO_FILTER_BILINEAR);
    cairo_pattern_set_extend(cairo_get_source(cairo), CAIRO_EXTEND_PAD);
    cairo_paint_with_alpha(cairo, alpha);
    cairo_restore(cairo);
}

void Canvas::drawTurned(const Picture& picture, Point at)
{
    const auto* fine = picture.finePixels();
    // Without fine pixels, the picture is asked for a version at the wanted density. Either is
    // drawn at 1 / scale and so keeps the picture's size.
    const double scale = fine ? fine->density : FinePixels::wantedDensity();
    const auto sharper = fine ? fine->picture : picture.fitting(scale, scale);
    if (!sharper) {
        drawUnsnapped(picture, at);
        return;
    }
    const auto place = placeOf(context());
    apply(cairo, { 1 / scale, 0, 0, 1 / scale, at.x, at.y });
    drawUnsnapped(*sharper, {});
    setPlace(cairo, place);
}

void Canvas::drawUnsnapped(const Picture& picture, Point at)
{
    // Checked before context() is called, so the usual unscaled picture leaves the move pending.
    if (keepsPixels(placeOf(cairo))) {
        drawPixels(picture, at);
        return;
    }
    const auto place = placeOf(context());
    // The lengths of the transformed axes, which are the scales even when the picture is turned.
    const double scaleX = std::hypot(place.a, place.b), scaleY = std::hypot(place.c, place.d);
    const auto fitting = isUpright(place) ? picture.fitting(scaleX, scaleY) : Ref<Picture>();
    // The fitting picture already has the final size, so 1 / scale cancels the matrix's scale and
    // its pixels are copied unscaled.
    if (fitting) {
        apply(cairo, { 1 / scaleX, 0, 0, 1 / scaleY, at.x, at.y });
        drawPixels(*fitting, {});
        setPlace(cairo, place);
    } else if (std::max(scaleX, scaleY) <= 0.5 && std::min(picture.width, picture.height) > 1) {
        drawHalved(picture, at); // bilinear scaling would skip most of its pixels
    } else {
        drawStretched(picture, at);
    }
}

Matrix Canvas::wholePlace() const
{
    // The pending move comes first, as it lies inside Cairo's matrix. Dividing by the density
    // leads from fine pixels back to those of the target.
    return Matrix { .tx = moved.x, .ty = moved.y }.then(placeOf(cairo)).then(scaling(1 / density));
}

void Canvas::noteText(const std::string& text, const Rectangle& area)
{
    const auto place = wholePlace();
    Writings::add(target, { text, area }, place, place.apply(seenArea()));
}

/** For tests: the picture's recorded texts replace those that it covers. */
void Canvas::noteTextsOf(const Picture& picture, Point at)
{
    const auto place = Matrix { .tx = at.x, .ty = at.y }.then(wholePlace()), back = place.inverse();
    const auto seen = wholePlace().apply(seenArea());
    // A faded picture lets the texts behind it show, so they are kept. Otherwise a text goes when
    // its middle is in the seen area and the picture is dense across it; `back` leads from the
    // target to the picture's own coordinates.
    if (alpha >= 1)
        Writings::eraseIf(target, [&](const auto& writing) {
            return seen.contains(writing.middle()) && hides(picture, back.apply(writing.area));
        });
    for (const auto& writing : Writings::of(picture))
        Writings::add(target, writing, place, seen);
}

/** Keeps the pixels sharp at fractional positions. */
void Canvas::drawPixels(const Picture& picture, Point at)
{
    // Adds the pending move itself, so Cairo's matrix need not change for each picture.
    cairo_set_source_surface(cairo, picture.surface(), moved.x + at.x, moved.y + at.y);
    cairo_pattern_set_filter(cairo_get_source(cairo), CAIRO_FILTER_NEAREST);
    cairo_paint_with_alpha(cairo, alpha);
}

void Canvas::drawHalved(const Picture& picture, Point at)
{
    const auto place = placeOf(context());
    const auto& half = picture.halved();
    // The factors come from the real sizes, as an odd side has no exact half.
    apply(cairo, { double(picture.width) / half.width, 0, 0, double(picture.height) / half.height, at.x, at.y });
    // Goes through the whole choice again, so halving repeats as needed: scale 0.2 becomes 0.4 and
    // then 0.8, which is stretched.
    drawPicture(half);
    setPlace(cairo, place);
}

void Canvas::drawStretched(const Picture& picture, Point at)
{
    cairo_set_source_surface(context(), picture.surface(), at.x, at.y);
    // Cairo's default filter is many times slower when it shrinks.
    cairo_pattern_set_filter(cairo_get_source(context()), CAIRO_FILTER_BILINEAR);
    // Without padding, the picture would fade out at its edges.
    cairo_pattern_set_extend(cairo_get_source(context()), CAIRO_EXTEND_PAD);
    // Padding has no end, so the rectangle is what limits the picture.
    cairo_rectangle(context(), at.x, at.y, picture.width, picture.height);
    if (alpha >= 1) {
        cairo_fill(context());
        return;
    }
    // cairo_fill takes no alpha, so the rectangle becomes a clip for a faded paint, and the
    // restore removes that clip.
    cairo_save(context());
    cairo_clip(context());
    cairo_paint_with_alpha(context(), alpha);
    cairo_restore(context());
}

void Canvas::drawText(const TextLayout& text, Point at)
{
    if (alpha >= 1) {
        text.draw(cairo, { moved.x + at.x, moved.y + at.y });
        return;
    }
    // Leaves room of one text height on both sides, as the layer's clip cuts off what reaches
    // beyond: a text 50 wide and 10 high gets 70.
    const Rectangle area { at.x - text.height, at.y, text.width + 2 * text.height, text.height };
    drawFaded(area, [&] { text.draw(context(), at); });
}

}
