/*
 * Draws small scenes with the GPU objects and checks single pixels, alone and together with the
 * display tree that lies above them. show() blows a texture up ten times unless told otherwise, so
 * the pixel in column c and row r of fourColors() starts at (10c, 10r) and is probed in its
 * middle. Objects stay on the stage until a test removes them, and later ones cover earlier ones.
 * The last test makes its own app, with an SDL driver that offers no GPU.
 */
#include "GpuTest.h"

#include "runtime/display/Bitmap.h"
#include "runtime/display/Shape.h"
#include "runtime/gpu/Atlas.h"
#include "runtime/gpu/Clip.h"
#include "runtime/gpu/Gtex.h"
#include "runtime/gpu/Image.h"
#include "runtime/gpu/Painter.h"
#include "runtime/gpu/Particles.h"
#include "runtime/gpu/Quad.h"
#include "runtime/gpu/Text.h"

#include <SDL.h>

using namespace rt;

namespace {

class GpuDrawing : public GpuTest {
protected:
    /** A texture of four pixels: red, green, and below them blue and half transparent white. */
    static Ref<gpu::Texture> fourColors()
    {
        Picture picture(2, 2);
        picture.setPixel(0, 0, 0xFFFF0000);
        picture.setPixel(1, 0, 0xFF00FF00);
        picture.setPixel(0, 1, 0xFF0000FF);
        picture.setPixel(1, 1, 0x80FFFFFF);
        return make<gpu::Texture>(picture);
    }
    Ref<gpu::Image> show(const Ref<gpu::Texture>& texture, double scale = 10)
    {
        const auto image = make<gpu::Image>(texture);
        image->scaleX = image->scaleY = scale;
        image->smoothing = gpu::Smoothing::none;
        stage.add(image);
        return image;
    }
};

TEST_F(GpuDrawing, liesUnderTheDisplayTree)
{
    show(fourColors());
    const auto above = make<Bitmap>(make<Picture>(10, 10, true, 0x80000000));
    app.stage->add(above);
    // Black at 0x80 leaves 127 of the 255 red, which is 0x7F; the half white below mixes with
    // black to 0x80.
    EXPECT_TRUE(shows(5, 5, 0xFF7F0000));
    EXPECT_TRUE(shows(15, 5, 0xFF00FF00));
    EXPECT_TRUE(shows(5, 15, 0xFF0000FF));
    EXPECT_TRUE(shows(15, 15, 0xFF808080));
    EXPECT_TRUE(shows(25, 15, 0xFF000000));
}

TEST_F(GpuDrawing, aStretchedDisplayTreeKeepsItsRealPixels)
{
    app.stage->designSize = { 20, 15 };
    app.stage->scaleMode = Stage::ScaleMode::showAll;
    const auto shape = make<Shape>();
    shape->setFill(0xABCDEF);
    // The window is twice the design size, so 2.5 units are 5 real pixels: 4 is covered and 5 is
    // not.
    shape->addRectangle({ 0, 0, 2.5, 10 });
    app.stage->add(shape);
    show(fourColors(), 20);
    EXPECT_TRUE(shows(4, 5, 0xFFABCDEF));
    EXPECT_TRUE(shows(5, 5, 0xFFFF0000)) << "two pixels make a unit, but not a pixel";
    Finger(app.stage).press({ 6, 5 });
    EXPECT_EQ(stage.lastTouch, (Point { 12, 10 })) << "the GPU stage counts in pixels";
}

TEST_F(GpuDrawing, drawsOnlyWhatHasChanged)
{
    const auto image = show(fourColors());
    const auto invisible = show(fourColors());
    invisible->visible = false;
    EXPECT_TRUE(app.window->draw());
    EXPECT_FALSE(app.window->draw());
    invisible->x = 3;
    EXPECT_FALSE(app.window->draw()) << "nobody sees it";
    // The new texture has the same colours, but another texture counts as a change, and so does
    // disposing of it.
    image->texture = fourColors();
    EXPECT_TRUE(app.window->draw());
    image->texture->dispose();
    EXPECT_TRUE(app.window->draw());
    EXPECT_TRUE(shows(5, 5, 0xFF000000));
}

TEST_F(GpuDrawing, spritesOfOneAtlasAreOneCall)
{
    const auto atlas = fourColors();
    for (int i = 0; i < 1000; ++i)
        show(atlas->part({ double(i % 2), 0, 1, 1 }))->x = i % 40;
    gpu::Painter painter(40, 30);
    painter.draw(stage);
    // All parts share one texture, so a thousand images need a single call, with four vertices
    // each.
    EXPECT_EQ(painter.drawing.calls.size(), 1u);
    EXPECT_EQ(painter.drawing.vertices.size(), 4000u);
}

TEST_F(GpuDrawing, blendsAsToldByTheNearestMode)
{
    const struct {
        const char* mode;
        std::uint32_t overGrey; // what half transparent orange makes of 0x406080
    } cases[] = {
        { "normal", 0xFF9F7040 },
        { "", 0xFF9F7040 },
        { "none", 0xFF804000 },
        { "add", 0xFFC0A080 },
        { "multiply", 0xFF404840 },
        { "screen", 0xFFA08880 },
        { "erase", 0xFF203040 },
    };
    stage.add(make<gpu::Quad>(40, 30, 0x406080));
    const auto group = make<gpu::Sprite>();
    const auto orange = make<gpu::Quad>(40, 30, 0xFF8000);
    orange->alpha = 128 / 255.;
    group->add(orange);
    stage.add(group);
    for (const auto& [mode, overGrey] : cases) {
        // The quad has no mode of its own set and takes the group's. For add, red is 64 + 128 =
        // 192, or 0xC0; for erase, 64 * 127 / 255 leaves 32, or 0x20.
        group->blendMode = gpu::blendMode(mode);
        EXPECT_TRUE(shows(5, 5, overGrey)) << mode;
    }
}

TEST_F(GpuDrawing, smoothsWhatIsStretchedWhenAsked)
{
    const auto image = show(fourColors());
    EXPECT_TRUE(shows(9, 0, 0xFFFF0000));
    for (const auto smoothing : { gpu::Smoothing::bilinear, gpu::Smoothing::trilinear }) {
        image->smoothing = smoothing;
        // The middle of pixel 9 lies at 0.95 of the texture's pixels, between the centres 0.5 and
        // 1.5, so it is 55% red and 45% green: 140 and 115, or 0x8C and 0x73.
        EXPECT_TRUE(shows(9, 0, 0xFF8C7300));
    }
    // Shrunk to a quarter, all its colours count.
    image->scaleX = image->scaleY = 0.5;
    // Colours count by their alpha: in each channel one full 255 and the half white's 128 make
    // 383, a quarter of which is 96, or 0x60.
    EXPECT_TRUE(shows(0, 0, 0xFF606060));
}

TEST_F(GpuDrawing, partsStandInTheirFrames)
{
    // Red lies at the left of a frame 4 wide, and a turned part shows green over half white.
    const gpu::Atlas atlas(fourColors(), R"(<TextureAtlas>
        <SubTexture name="b/trimmed" x="0" y="0" width="1" height="1" frameX="-1" frameY="-2" frameWidth="4" frameHeight="3"/>
        <SubTexture name="b/shifted" x="0" y="0" width="1" height="1" frameX="-3" frameY="0"/>
        <SubTexture name="a" x="0" y="0" width="2" height="1" rotated="true"/>
        </TextureAtlas>)");
    // At scale 5 the frame is 20 by 15. The offsets of -1 and -2 move the red pixel to column 1
    // and row 2, which is 5 to 10 across and 10 to 15 down.
    const auto trimmed = show(atlas.picture("b/trimmed"), 5);
    EXPECT_EQ(trimmed->width(), 20);
    EXPECT_EQ(trimmed->height(), 15);
    EXPECT_TRUE(shows(4, 12, 0xFF000000));
    EXPECT_TRUE(shows(7, 12, 0xFFFF0000));
    EXPECT_TRUE(shows(12, 12, 0xFF000000));

    stage.removeAll();
    const auto turned = show(atlas.picture("a"), 10);
    EXPECT_EQ(turned->width(), 10);
    EXPECT_TRUE(shows(5, 5, 0xFF00FF00)) << "its top lies at the right";
    EXPECT_TRUE(shows(5, 15, 0xFFFF0000));

    EXPECT_EQ(atlas.pictures("b/").size(), 2u);
    EXPECT_FALSE(atlas.picture("c"));
}

TEST_F(GpuDrawing, filtersChangeTheWholeOfAnObject)
{
    // Takes away all colour and halves the alpha, which turns what is opaque into half transparent
    // black.
    const auto shadow
        = make<ColorMatrixFilter>(ColorMatrix { 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0.5, 0 });
    stage.add(make<gpu::Quad>(40, 30, 0xFF8040));
    const auto group = make<gpu::Sprite>();
    group->add(make<gpu::Quad>(20, 20, 0xFF0000));
    group->filter = shadow;
    stage.add(group);
    EXPECT_TRUE(shows(5, 5, 0xFF804020));
    group->add(make<gpu::Quad>(10, 10, 0xFF00));
    group->x = 3;
    EXPECT_TRUE(shows(5, 5, 0xFF804020)) << "where it overlaps, the shadow is no darker";
    EXPECT_TRUE(shows(2, 5, 0xFFFF8040));
    EXPECT_TRUE(shows(22, 5, 0xFF804020));
    EXPECT_TRUE(shows(23, 5, 0xFFFF8040));
}

TEST_F(GpuDrawing, masksTexturesAndDrawsObjectsIntoThem)
{
    Picture bright(2, 2, false, 0xFFFFFF);
    bright.setPixel(0, 0, 0xFF800000);
    bright.setPixel(1, 0, 0xFF00FFFF);
    show(gpu::Texture::masked(*fourColors(), gpu::Texture(bright)));
    // Only the red of the mask counts, as the alpha: 0x80 halves the red pixel, and 0x00FFFF hides
    // the green one, though its own green is full.
    EXPECT_TRUE(shows(5, 5, 0xFF800000));
    EXPECT_TRUE(shows(15, 5, 0xFF000000));
    EXPECT_TRUE(shows(5, 15, 0xFF0000FF));

    stage.removeAll();
    const auto small = show(fourColors(), 1);
    // The object is drawn one pixel to the right in a texture of 4 by 2, so the first column stays
    // empty.
    const auto drawn = gpu::Texture::drawn(*small, 4, 2, { 1, 0 });
    stage.removeAll();
    show(drawn);
    EXPECT_TRUE(shows(5, 5, 0xFF000000));
    EXPECT_TRUE(shows(15, 5, 0xFFFF0000));
    EXPECT_TRUE(shows(25, 5, 0xFF00FF00));
}

TEST_F(GpuDrawing, comesBackAfterTheGpuHasLostEverything)
{
    show(gpu::Texture::masked(*fourColors(), *make<gpu::Texture>(Picture(2, 2, false, 0xFFFFFF))));
    show(gpu::Texture::read(gpu::writeGtex(Picture(1, 1, true, 0xFF102030))))->x = 20;
    app.stage->add(make<Bitmap>(make<Picture>(5, 5, true, 0xFFABCDEF)));
    ASSERT_TRUE(shows(15, 5, 0xFF00FF00));

    SDL_Event event {};
    // SDL sends this event when the device and its textures are lost, so each kind shown above has
    // to be made again.
    event.type = SDL_RENDER_DEVICE_RESET;
    SDL_PushEvent(&event);
    app.window->play(app.clock);
    EXPECT_TRUE(shows(15, 5, 0xFF00FF00));
    EXPECT_TRUE(shows(25, 5, 0xFF102030));
    EXPECT_TRUE(shows(2, 2, 0xFFABCDEF));
}

TEST_F(GpuDrawing, quadsHaveFreeCorners)
{
    const auto texture = fourColors()->part({ 0, 0, 2, 1 }); // red and green
    texture->repeat = true;
    const auto quad = make<gpu::Quad>(texture);
    quad->smoothing = gpu::Smoothing::none;
    // Each corner is x, y and the place in the texture, where 1 is the whole part. The 40 pixels
    // run from 0.5 to 2.5, so x 5 reads about 0.75, green, and x 15 about 1.25, which is red
    // again.
    quad->corners = { { { 0, 0, 0.5, 0 }, { 40, 0, 2.5, 0 }, { 0, 10, 0.5, 1 }, { 40, 10, 2.5, 1 } } };
    stage.add(quad);
    EXPECT_TRUE(shows(5, 5, 0xFF00FF00));
    EXPECT_TRUE(shows(15, 5, 0xFFFF0000)) << "begins anew";
    EXPECT_TRUE(shows(25, 5, 0xFF00FF00));
    EXPECT_EQ(quad->width(), 40);

    quad->corners = { { { 0, 0, 0, -1 }, { 40, 0, -2, -1 }, { 20, 30, 0, -2 }, { 40, 30, -2, -2 } } };
    EXPECT_TRUE(shows(5, 1, 0xFF00FF00)) << "mirrored";
    EXPECT_TRUE(shows(15, 1, 0xFFFF0000));
    EXPECT_TRUE(shows(5, 25, 0xFF000000)) << "slanted";
}

TEST_F(GpuDrawing, particlesStandWhereTheirArraySays)
{
    const auto texture = fourColors();
    const auto particles = make<gpu::Particles>();
    particles->smoothing = gpu::Smoothing::none;
    particles->particles
        = { { .texture = texture, .x = 20, .y = 20, .pivotX = 1, .pivotY = 1, .scaleX = 8, .scaleY = 8 },
              { .texture = texture, .x = 20, .y = 20, .scaleX = 0, .color = 0xFF } };
    stage.add(particles);
    // The pivot lies in the middle of the 2 by 2 texture, so at scale 8 it covers 12 to 28 around
    // 20.
    EXPECT_TRUE(shows(15, 15, 0xFFFF0000));
    EXPECT_TRUE(shows(25, 15, 0xFF00FF00));
    EXPECT_TRUE(shows(11, 15, 0xFF000000));
    particles->particles.clear();
    EXPECT_TRUE(shows(15, 15, 0xFF000000));
}

TEST_F(GpuDrawing, gapsInTheDataShowNothing)
{
    // Every ordered comparison with NaN is false, so a plain check for too small or too large lets
    // it through.
    const double none = std::nan("");
    for (const auto& region : { Rectangle { none, 0, 1, 1 }, Rectangle { 0, 0, none, 1 }, Rectangle { 0, 0, 0, 0 } })
        show(fourColors()->part(region));
    const auto group = make<gpu::Sprite>();
    group->filter = make<ColorMatrixFilter>(colorMatrix({ .contrast = 1 }));
    group->add(make<gpu::Image>(fourColors()->part({ 0, none, 1, 1 })));
    group->add(make<gpu::Quad>(none, 5));
    stage.add(group);
    show(fourColors(), none);
    show(nullptr);
    EXPECT_TRUE(shows(5, 5, 0xFF000000));
}

TEST_F(GpuDrawing, snapshotsHoldTheStageWithoutTheDisplayTree)
{
    show(fourColors());
    app.stage->add(make<Bitmap>(make<Picture>(40, 30, true, 0xFFABCDEF)));
    Picture picture(15, 15);
    EXPECT_TRUE(stage.draw(picture));
    EXPECT_TRUE(isColor(picture, 5, 5, 0xFFFF0000));
    // Here the half white keeps its alpha, as no black background is mixed in.
    EXPECT_TRUE(isColor(picture, 14, 14, 0x80FFFFFF));
}

TEST_F(GpuDrawing, textsAreAsLargeAsTheyShow)
{
    const auto text = make<gpu::Text>();
    text->field->htmlText = "■";
    text->field->format.size = 24;
    text->field->format.color = 0xFF0000;
    stage.add(text);
    EXPECT_GT(text->width(), 12);
    EXPECT_TRUE(shows(int(text->width() / 2), int(text->height() / 2), 0xFFFF0000));
}

TEST(Gpu, withoutOneTheDisplayTreeShowsAllTheSame)
{
    // The driver must be chosen before the window is made. The setting holds for the whole
    // process, so the end of the test sets offscreen for whatever follows.
    SDL_setenv("SDL_VIDEODRIVER", "dummy", true);
    App app(1);
    app.window = make<Window>("Test", 40, 30, app.stage);
    app.stage->add(make<Bitmap>(make<Picture>(5, 5, true, 0xFFABCDEF)));
    EXPECT_FALSE(app.gpuStage->isShown());
    EXPECT_TRUE(app.window->draw());
    EXPECT_FALSE(app.window->draw());
    EXPECT_EQ(app.window->picture()->pixel(2, 2), 0xFFABCDEF);
    EXPECT_EQ(app.window->picture()->pixel(7, 7), 0xFF000000);
    SDL_setenv("SDL_VIDEODRIVER", "offscreen", true);
}

}
