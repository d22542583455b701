/*
 * Fills one window with a grid of captioned cells, saves it as a PNG for the eye and checks that
 * no cell looks empty. The fixture counts the cells as objects are shown, and that count gives the
 * next cell's place and later the number of cells to check. Objects are shown first and changed
 * afterwards through the returned reference, which works because the picture is not taken before
 * the single step near the end.
 */
#include "GpuTest.h"

#include "runtime/display/Shape.h"
#include "runtime/gpu/Clip.h"
#include "runtime/gpu/Image.h"
#include "runtime/gpu/Particles.h"
#include "runtime/gpu/Quad.h"
#include "runtime/gpu/Text.h"
#include "runtime/text/TextField.h"

#include <filesystem>

using namespace rt;

namespace {

// Eight columns and the window's four rows make 32 cells, and the test fills exactly that many. A
// 33rd object would start at y = 512, below the window, so it needs a further row.
constexpr int columns = 8, cellWidth = 120, cellHeight = 128;

/** A bronze shield with a letter, 64 x 64 with clear corners. */
Ref<Picture> shield(const std::string& letter, std::uint32_t color = 0xB03020)
{
    const auto shape = make<Shape>();
    shape->setFill(0x604020);
    shape->addEllipse({ 1, 1, 62, 62 });
    shape->setFill(Paint::radial({ 26, 22 }, 44, { { 0, 0xFFE0A0 }, { 0.5, color }, { 1, 0x301008 } }));
    shape->addEllipse({ 5, 5, 54, 54 });
    const auto text = make<TextField>();
    text->htmlText = letter;
    text->format.size = 34;
    text->format.color = 0xFFF0C0;
    const auto picture = make<Picture>(64, 64);
    picture->draw(*shape);
    // The text is measured after its size has been set, or it would be centred by other measures
    // than it is drawn with.
    picture->draw(*text, { .tx = 32 - text->width() / 2, .ty = 32 - text->height() / 2 });
    return picture;
}

/** Shows objects in captioned cells, over a striped background. */
class GpuGallery : public GpuTest {
protected:
    GpuGallery() { app.window = make<Window>("Gallery", columns * cellWidth, 4 * cellHeight, app.stage); }

    /** Centres the object in its cell. */
    template <class Object> Ref<Object> show(const std::string& name, const Ref<Object>& object)
    {
        const auto cell = make<gpu::Sprite>();
        cell->x = cells % columns * cellWidth;
        cell->y = cells / columns * cellHeight;
        ++cells;
        for (int stripe = 0; stripe < 6; ++stripe) {
            const auto quad = make<gpu::Quad>(18, 100, stripe % 2 ? 0x405870 : 0x90A0A8);
            quad->x = 6 + stripe * 18;
            quad->y = 4;
            cell->add(quad);
        }
        const auto label = make<gpu::Text>();
        label->field->htmlText = name;
        label->field->format.size = 13;
        label->field->format.color = 0xFFFFFF;
        label->x = 60 - label->width() / 2;
        label->y = 105;
        cell->add(label);
        // The holder's origin is the middle of the stripes, which run from 6 to 114 across and
        // from 4 to 104 down. The object's own position, pivot and scale stay free for the caller.
        const auto holder = make<gpu::Sprite>();
        holder->x = 60;
        holder->y = 54;
        holder->add(object);
        cell->add(holder);
        stage.add(cell);
        return object;
    }
    Ref<gpu::Image> showImage(const std::string& name, const Ref<gpu::Texture>& texture)
    {
        const auto image = make<gpu::Image>(texture);
        image->pivotX = image->size.x / 2;
        image->pivotY = image->size.y / 2;
        return show(name, image);
    }

    /** An empty cell has the same colour from top to bottom. */
    static bool showsSomething(const Picture& picture, int cell)
    {
        // Pixels are compared with row 5 of the same column, because the stripes differ from
        // column to column but not from row to row. The scan ends above the caption at row 105, so
        // a caption alone does not count.
        const int left = cell % columns * cellWidth, top = cell / columns * cellHeight;
        for (int x = left + 30; x < left + 90; ++x)
            for (int y = top + 10; y < top + 90; ++y)
                if (picture.pixel(x, y) != picture.pixel(x, top + 5))
                    return true;
        return false;
    }

    int cells = 0;
};

TEST_F(GpuGallery, showsEveryKindOfObject)
{
    const auto texture = make<gpu::Texture>(*shield("武"));
    showImage("picture", texture);
    showImage("turned", texture)->rotation = 0.5;
    showImage("skewed", texture)->skewX = 0.5;
    showImage("mirrored", texture)->scaleX = -1;
    showImage("tinted", texture)->color = 0x60A0FF;
    showImage("half clear", texture)->alpha = 0.5;
    const auto quad = show("free corners", make<gpu::Quad>(texture));
    // A corner is x, y and then its place in the texture from 0 to 1. The shape is 40 wide above
    // and 100 below, laid around the origin, so it needs no pivot.
    quad->corners = { { { -20, -40, 0, 0 }, { 20, -40, 1, 0 }, { -50, 40, 0, 1 }, { 50, 40, 1, 1 } } };
    const auto text = show("text", make<gpu::Text>());
    text->field->htmlText = "<b>長城</b><br/><font color='#ffd060'>九千</font>";
    text->field->format.size = 30;
    text->pivotX = text->width() / 2;
    text->pivotY = text->height() / 2;

    for (const auto* mode : { "normal", "none", "add", "multiply", "screen", "erase" })
        showImage(mode, texture)->blendMode = gpu::blendMode(mode);
    const auto part = texture->part({ 16, 16, 32, 32 }, Rectangle { -16, -16, 64, 64 });
    showImage("framed part", part);
    showImage("turned part", texture->part({ 0, 0, 64, 32 }, {}, true));

    for (const auto* smoothing : { "none", "bilinear", "trilinear" })
        for (const double scale : { 1.5, 0.3 }) {
            const auto image = showImage(std::string(smoothing) + (scale > 1 ? " large" : " small"), texture);
            image->smoothing = gpu::smoothing(smoothing);
            image->scaleX = image->scaleY = scale;
        }
    Picture mask(64, 64, false);
    const auto shape = make<Shape>();
    shape->setFill(Paint::linear({ 0, 0 }, { 64, 0 }, { { 0, 0xFFFFFF }, { 1, 0 } }));
    shape->addRectangle({ 0, 0, 64, 64 });
    mask.draw(*shape);
    showImage("masked", gpu::Texture::masked(*texture, gpu::Texture(mask)));
    const auto group = make<gpu::Sprite>();
    for (const int place : { 0, 20, 40 }) {
        const auto image = make<gpu::Image>(texture);
        image->x = place;
        group->add(image);
    }
    // The last image starts at 40 and is 64 wide, hence 104. The sprite for the group's shadow is
    // moved back by half of these sizes to be centred.
    showImage("drawn group", gpu::Texture::drawn(*group, 104, 64));

    // In the shadow's four rows of five, only the alpha factor in the last row is set, which gives
    // black at 70 %. It must stay first, as the group's shadow takes filters[0].
    const struct {
        const char* name;
        ColorMatrix colors;
    } filters[] = {
        { "shadow", { 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0.7, 0 } },
        { "brighter", colorMatrix({ .brightness = 0.4 }) },
        { "more contrast", colorMatrix({ .contrast = 0.6 }) },
        { "other hue", colorMatrix({ .hue = 0.6 }) },
        { "grey", colorMatrix({ .saturation = -1 }) },
    };
    for (const auto& [name, colors] : filters)
        showImage(name, texture)->filter = make<ColorMatrixFilter>(colors);
    const auto shadows = make<gpu::Sprite>();
    shadows->x = -52;
    shadows->y = -32;
    for (const int place : { 0, 20, 40 }) {
        const auto image = make<gpu::Image>(texture);
        image->x = place;
        shadows->add(image);
    }
    // The filter is set on the parent. On each image alone, overlaps would come out darker: 1 -
    // 0.3 * 0.3 = 0.91 instead of 0.7.
    show("group's shadow", shadows)->filter = make<ColorMatrixFilter>(filters[0].colors);

    const auto clip = make<gpu::Clip>(std::vector { texture, make<gpu::Texture>(*shield("文", 0x3060A0)) }, 10);
    clip->pivotX = clip->pivotY = 32;
    // At 10 pictures a second the second one is due after 100 ms, and the step of 140 falls
    // between that and 200.
    stage.onFrame.add(handler(clip.get(), &gpu::Clip::advance));
    show("clip after 0.1 s", clip);
    const auto particles = show("particles", make<gpu::Particles>());
    // Particle i lies 0.7 * i from the centre on a spiral, so the last is 41.3 away. Dividing by
    // 70 leaves it an alpha of about 0.16, where 60 would nearly hide it.
    for (int i = 0; i < 60; ++i)
        particles->particles.push_back({ .texture = texture,
            .x = 0.7 * i * std::cos(i * 0.5),
            .y = 0.7 * i * std::sin(i * 0.5),
            .pivotX = 32,
            .pivotY = 32,
            .scaleX = 0.2,
            .scaleY = 0.2,
            .rotation = i * 0.5,
            .alpha = 1 - i / 70.,
            .color = i % 2 ? 0xFFFFFFu : 0xFFD040u });

    app.step(140);
    const auto picture = app.window->picture();
    std::filesystem::create_directories("build/pictures");
    EXPECT_TRUE(picture->savePng("build/pictures/gpu.png"));
    for (int cell = 0; cell < cells; ++cell)
        EXPECT_TRUE(showsSomething(*picture, cell)) << "in cell " << cell;
}

}
