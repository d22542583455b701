/*
 * Draws display objects, blend modes and filters side by side and expects no cell to differ from
 * the stored page. Most cells show the same small landscape: landscapePicture() paints the shape
 * on a picture, changed() wraps that in a new bitmap and applies one change, and filtered() uses
 * changed() to set a single filter. The gallery gathers the cells and compares them all at the
 * end, so one run names every caption that differs.
 */
#include "Gallery.h"

#include "runtime/core/App.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Clip.h"
#include "runtime/display/ColorMatrixFilter.h"
#include "runtime/display/DropShadowFilter.h"
#include "runtime/display/Picture.h"
#include "runtime/display/Shape.h"
#include "runtime/display/SimpleButton.h"
#include "runtime/input/Finger.h"

#include <gtest/gtest.h>

using namespace rt;

namespace {

/** A small landscape with clear colours and a transparent sky. */
Ref<Shape> landscape()
{
    const auto shape = make<Shape>();
    // The gradient's centre and radius match the ellipse's box, from 58 to 82 across, so its last
    // colour falls on the rim.
    shape->setFill(Paint::radial({ 70, 16 }, 12, { { 0, 0xFFF0A0 }, { 1, 0xF08030 } }));
    shape->addEllipse({ 58, 4, 24, 24 });
    shape->setFill(0x3060C0);
    shape->moveTo({ 0, 50 });
    shape->lineTo({ 25, 10 });
    // The outline is left open here; filling closes it along the bottom.
    shape->lineTo({ 50, 50 });
    shape->setFill(0x309050);
    // Painted last, it covers the foot of the triangle from 42 down, and ends at 90 by 60, the
    // size of the picture made from it.
    shape->addRectangle({ 0, 42, 90, 18 });
    return shape;
}

Ref<Picture> landscapePicture()
{
    const auto picture = make<Picture>(90, 60);
    picture->draw(*landscape());
    return picture;
}

// Moves the object it is given and returns it with its own type. The defaults centre 90 by 60
// pixels in a cell's 120 by 80: 15 are left on each side, 10 above and below.
template <class Object> Ref<Object> placed(const Ref<Object>& object, double x = 15, double y = 10)
{
    object->x = x;
    object->y = y;
    return object;
}

Ref<Bitmap> changed(const std::function<void(Bitmap&)>& change)
{
    // The bitmap is placed before the change, so a change can still move it. Each call paints its
    // own picture, and no cell affects another.
    const auto bitmap = placed(make<Bitmap>(landscapePicture()));
    change(*bitmap);
    return bitmap;
}

Ref<Bitmap> filtered(const Ref<Filter>& filter)
{
    return changed([&](auto& bitmap) { bitmap.filters = { filter }; });
}

TEST(Gallery, showsEveryKindOfDisplayObject)
{
    App app(1);
    Gallery gallery;
    gallery.add("bitmap", changed([](auto&) {}));
    gallery.add("shape", placed(landscape()));

    const auto figures = make<Shape>();
    figures->setFill(0xC03020);
    // Open curves and overlapping half-transparent figures show how fills are closed and blended.
    figures->moveTo({ 10, 70 });
    figures->curveTo({ 30, 0 }, { 60, 40 });
    figures->curveTo({ 90, 80 }, { 110, 10 });
    figures->setFill({ 0x40A0E0, 0.5 });
    figures->addEllipse({ 60, 45, 50, 25 });
    figures->addRectangle({ 10, 10, 20, 20 });
    gallery.add("figures", figures);

    gallery.add("scaled", changed([](auto& bitmap) { bitmap.setWidth(45); }));
    gallery.add("enlarged", changed([](auto& bitmap) {
        // Enlarged, the picture measures 108 by 72, which fits into the cell only when it starts
        // near the corner.
        bitmap.scaleX = bitmap.scaleY = 1.2;
        bitmap.x = bitmap.y = 4;
    }));
    gallery.add("mirrored", changed([](auto& bitmap) {
        bitmap.scaleX = -1;
        // Mirroring extends the bitmap to the left of its x, so from 105 it covers 15 to 105, the
        // same place as the others.
        bitmap.x = 105;
    }));
    gallery.add("rotated", changed([](auto& bitmap) {
        bitmap.rotation = 20;
        // Turning about the upper left corner swings the lower left one about 20 pixels to the
        // left, so the bitmap starts further right.
        bitmap.x = 30;
        bitmap.y = 0;
    }));
    gallery.add("turned", changed([](auto& bitmap) { bitmap.rotationY = 60; }));
    gallery.add("faded", changed([](auto& bitmap) { bitmap.alpha = 0.5; }));
    gallery.add("clipped", changed([](auto& bitmap) { bitmap.clipRectangle = { 20, 5, 50, 50 }; }));
    gallery.add("masked", changed([](auto& bitmap) {
        const auto mask = make<Shape>();
        mask->setFill(0);
        mask->addEllipse({ 10, 0, 60, 60 });
        bitmap.setMask(mask);
    }));
    gallery.add("colour transform", changed([](auto& bitmap) {
        bitmap.colorTransform = { .greenMultiplier = 0.5, .blueMultiplier = 0.5, .redOffset = 255 };
    }));

    const std::pair<const char*, BlendMode> modes[]
        = { { "multiply", BlendMode::multiply }, { "screen", BlendMode::screen }, { "add", BlendMode::add },
              { "lighten", BlendMode::lighten }, { "overlay", BlendMode::overlay }, { "erase", BlendMode::erase } };
    for (const auto& [caption, mode] : modes)
        gallery.add(caption, changed([mode = mode](auto& bitmap) { bitmap.blendMode = mode; }));

    gallery.add("outline", filtered(make<GlowFilter>(0x000000, 3, 10)));
    gallery.add("glow", filtered(make<GlowFilter>(0xFFFFFF, 10, 2)));
    // Both this glow and the one before have the same size and strength, but this one has a higher
    // quality.
    const auto smooth = make<GlowFilter>(0xFF4000, 10, 2);
    smooth->quality = 3;
    gallery.add("smooth glow", filtered(smooth));
    const auto inner = make<GlowFilter>(0xFFE000, 10, 2);
    inner->inner = true;
    gallery.add("inner glow", filtered(inner));
    const auto rim = make<GlowFilter>(0xFF0000, 30, 1.32);
    rim->inner = rim->knockout = true;
    gallery.add("inner rim alone", filtered(rim));
    gallery.add("drop shadow", filtered(make<DropShadowFilter>()));
    gallery.add("grey", filtered(ColorMatrixFilter::adjusting(0, -100)));
    gallery.add("hue", filtered(ColorMatrixFilter::adjusting(100, 0, 40)));
    gallery.add("hue, contrast", filtered(ColorMatrixFilter::adjusting(-150, 0, 40, 12)));

    // The first frame is empty, so the landscape shows only if the clip really went to the second.
    const auto clip = make<Clip>(std::vector<Clip::Frame> { {}, { .picture = landscapePicture() } });
    clip->gotoAndStop(2);
    gallery.add("clip", placed(clip));

    // The two landscapes overlap. The sprite has to fade as a whole, or the rear one would shine
    // through the front one.
    const auto group = make<Sprite>();
    group->add(placed(landscape(), 0, 0));
    group->add(placed(landscape(), 20, 10));
    group->alpha = 0.6;
    gallery.add("faded sprite", placed(group, 5, 5));

    const auto button = make<SimpleButton>(landscape(), nullptr, changed([](auto& bitmap) { bitmap.alpha = 0.5; }));
    app.stage->add(button);
    // The point lies on the green ground, since the sky is transparent. The button has to be
    // pressed while it is on the stage, before the gallery takes it into a cell.
    Finger(app.stage).press({ 45, 50 });
    gallery.add("pressed button", button);

    EXPECT_EQ(gallery.changes("display"), std::vector<std::string>());
}

}
