/*
 * Sets redraws through the display tree against hand-written Cairo calls that paint the same
 * content. `redrawPictures` and `redrawTable` each have a twin whose name ends in `ByCairo`;
 * sizes, positions and texts must stay equal within a pair, or the comparison means nothing. The
 * trees and text layouts are built before the timed loops. The last benchmark draws nothing and
 * only takes the signature of a large tree that stays the same.
 */
#include "runtime/core/App.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Canvas.h"
#include "runtime/display/Picture.h"
#include "runtime/text/TextField.h"

#include <benchmark/benchmark.h>
#include <cairo.h>

using namespace rt;

// The cost of a redraw compared with the same calls made directly on Cairo, and the cost of detecting that nothing has
// changed.

namespace {

constexpr int rows = 60, textsInRow = 4;
// Not a whole number, about 10.67, so both table versions round the top of a row down: row 1
// starts at 10 and row 2 at 21.
constexpr double rowHeight = 640.0 / rows;

/** 90 pictures that fill the screen. */
Ref<Sprite> pictures(const Ref<Picture>& picture)
{
    const auto root = make<Sprite>();
    for (int i = 0; i < 90; ++i) {
        const auto bitmap = make<Bitmap>(picture);
        // Ten columns and nine rows: picture 37 is at x = 7 * 96 = 672 and y = 3 * 70 = 210. The
        // integer division must come before the multiplication. The pictures are 72 high, so
        // neighbouring rows overlap by 2.
        bitmap->x = i % 10 * 96;
        bitmap->y = i / 10 * 70;
        root->add(bitmap);
    }
    return root;
}

void redrawPictures(benchmark::State& state)
{
    const App app;
    const auto screen = make<Picture>(960, 640, false);
    const auto root = pictures(make<Picture>(96, 72, true, 0xC0804020));
    for (auto _ : state)
        screen->draw(*root);
}
BENCHMARK(redrawPictures)->Unit(benchmark::kMicrosecond);

void redrawPicturesByCairo(benchmark::State& state)
{
    const App app;
    const auto screen = make<Picture>(960, 640, false), picture = make<Picture>(96, 72, true, 0xC0804020);
    for (auto _ : state) {
        // Made anew in each pass, so its setup counts as part of the redraw.
        Canvas canvas(*screen);
        for (int i = 0; i < 90; ++i) {
            cairo_set_source_surface(canvas.context(), picture->surface(), i % 10 * 96, i / 10 * 70);
            // The filter belongs to the source pattern, and `cairo_set_source_surface` makes a new
            // one each time. It must therefore be set after that call and again for each picture.
            cairo_pattern_set_filter(cairo_get_source(canvas.context()), CAIRO_FILTER_NEAREST);
            cairo_paint(canvas.context());
        }
    }
}
BENCHMARK(redrawPicturesByCairo)->Unit(benchmark::kMicrosecond);

// Numbers the texts row by row: row 2, place 3 gives "General 11". Both table versions take their
// texts from here, so they draw the same words.
std::string textOf(int row, int place) { return "General " + std::to_string(row * textsInRow + place); }

/** A list that fills the screen. Each row has a background, a head and some texts. */
Ref<Sprite> table(const Ref<Picture>& back, const Ref<Picture>& head)
{
    const auto root = make<Sprite>();
    for (int i = 0; i < rows; ++i) {
        const auto row = make<Sprite>();
        row->y = std::floor(i * rowHeight);
        // The order of adding is the order of painting: the head and the texts come after the
        // background so that they lie on top of it.
        row->add(make<Bitmap>(back));
        row->add(make<Bitmap>(head));
        for (int place = 0; place < textsInRow; ++place) {
            const auto text = make<TextField>();
            text->htmlText = textOf(i, place);
            text->x = 100 + place * 200;
            row->add(text);
        }
        root->add(row);
    }
    return root;
}

void redrawTable(benchmark::State& state)
{
    const App app;
    const auto screen = make<Picture>(960, 640, false);
    const auto root = table(make<Picture>(960, rowHeight, true, 0xC0804020), make<Picture>(40, rowHeight, true, ~0u));
    for (auto _ : state)
        screen->draw(*root);
}
BENCHMARK(redrawTable)->Unit(benchmark::kMicrosecond);

void redrawTableByCairo(benchmark::State& state)
{
    const App app;
    const auto screen = make<Picture>(960, 640, false);
    const auto back = make<Picture>(960, rowHeight, true, 0xC0804020), head = make<Picture>(40, rowHeight, true, ~0u);
    std::vector<std::unique_ptr<TextLayout>> texts;
    // Laid out once before the timing, so the loop only draws them. Division and remainder split
    // the index into row and place, the reverse of `i * textsInRow + place` in the loop.
    for (int i = 0; i < rows * textsInRow; ++i)
        texts.push_back(std::make_unique<TextLayout>(textOf(i / textsInRow, i % textsInRow), TextFormat()));
    for (auto _ : state) {
        Canvas canvas(*screen);
        for (int i = 0; i < rows; ++i) {
            const double y = std::floor(i * rowHeight);
            for (const auto& picture : { back, head }) {
                cairo_set_source_surface(canvas.context(), picture->surface(), 0, y);
                cairo_pattern_set_filter(cairo_get_source(canvas.context()), CAIRO_FILTER_NEAREST);
                cairo_paint(canvas.context());
            }
            // Each text starts 2 to the right of and 2 below the corner at which `table` puts its
            // field: 100 + 2 = 102 for the first place.
            for (int place = 0; place < textsInRow; ++place)
                texts[i * textsInRow + place]->draw(canvas.context(), { 102.0 + place * 200, y + 2 });
        }
    }
}
BENCHMARK(redrawTableByCairo)->Unit(benchmark::kMicrosecond);

/** 200 rows of eight pictures and a text. */
Ref<Sprite> manyObjects()
{
    const auto root = make<Sprite>();
    const auto picture = make<Picture>(64, 30);
    for (int i = 0; i < 200; ++i) {
        const auto row = make<Sprite>();
        for (int j = 0; j < 8; ++j)
            row->add(make<Bitmap>(picture));
        const auto text = make<TextField>();
        text->htmlText = "General " + std::to_string(i);
        row->add(text);
        root->add(row);
    }
    return root;
}

void signatureOf2000Objects(benchmark::State& state)
{
    const App app;
    // Each row counts ten objects: the row itself, eight bitmaps and a text. 200 rows make 2000,
    // besides the root.
    const auto root = manyObjects();
    for (auto _ : state) {
        Signature signature;
        root->sign(signature);
        benchmark::DoNotOptimize(signature);
    }
}
BENCHMARK(signatureOf2000Objects)->Unit(benchmark::kMicrosecond);

}
