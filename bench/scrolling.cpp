/*
 * Compares three ways to show a long list: painting all its rows, moving a painted page in a
 * scroll area, and copying the visible part directly with cairo. All use the same page, 900 wide
 * and 30 * 66 = 1980 high, of which 500 are visible. The two scrolling benchmarks paint it once
 * before the loop and move by the same steps, so their times can be compared.
 */
#include "runtime/core/App.h"
#include "runtime/display/Canvas.h"
#include "runtime/display/Picture.h"
#include "runtime/text/TextField.h"
#include "toolkit/IOSScrollArea.h"

#include <benchmark/benchmark.h>
#include <cairo.h>

using namespace game;

// A frame of a scrolled list, compared with only copying its window (the minimum) and with painting its rows.

namespace {

constexpr int rows = 30, rowHeight = 66, pageHeight = rows * rowHeight;
constexpr Rectangle window { 0, 0, 900, 500 };

// Fills six columns of 150 with one reused text field, which is drawn at the place given by the
// matrix. Row 2, column 3 shows number 15 at x = 450, y = 132.
void paintRows(Picture& page)
{
    const auto text = make<TextField>();
    text->format = { .font = "长城中隶体", .size = 24 };
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < 6; ++column) {
            text->htmlText = "武将" + std::to_string(row * 6 + column);
            page.draw(*text, { 1, 0, 0, 1, column * 150.0, double(row * rowHeight) });
        }
}

void paintListPage(benchmark::State& state)
{
    const App app(1);
    for (auto _ : state)
        paintRows(*make<Picture>(window.width, pageHeight));
}
BENCHMARK(paintListPage)->Unit(benchmark::kMicrosecond);

void scrollListPage(benchmark::State& state)
{
    const App app(1);
    const auto screen = make<Picture>(960, 640, false), page = make<Picture>(window.width, pageHeight);
    paintRows(*page);
    const auto list = make<Sprite>();
    const auto content = make<Bitmap>(page);
    const auto area = make<IOSScrollArea>();
    list->add(content);
    list->add(area);
    area->setWidth(window.width);
    area->setHeight(window.height);
    area->setItem(content);
    area->IOSScrollInit();
    area->setItemSize(0, 0, page->width, page->height);

    // Remembered after the painting, to prove below that scrolling left the page's pixels alone.
    const auto painted = page->version();
    int way = 0;
    for (auto _ : state) {
        // Wraps at 1980 - 500 = 1480, so the window never passes the end of the page: after 1440
        // the next position is 0.
        way = (way + 40) % (pageHeight - int(window.height));
        area->setItemScrolY(-way);
        screen->draw(*list);
    }
    // A changed version means that rows were painted during the loop, and then the time would not
    // be that of scrolling.
    if (page->version() != painted)
        state.SkipWithError("scrolling has painted rows");
}
BENCHMARK(scrollListPage)->Unit(benchmark::kMicrosecond);

void copyWindowByCairo(benchmark::State& state)
{
    const App app(1);
    const auto screen = make<Picture>(960, 640, false), page = make<Picture>(window.width, pageHeight);
    paintRows(*page);
    int way = 0;
    for (auto _ : state) {
        way = (way + 40) % (pageHeight - int(window.height));
        Canvas canvas(*screen);
        // The negative offset brings row `way` of the page to the top of the screen: with 40, the
        // page's rows 40 to 539 are copied. The rectangle limits the copy to the window.
        cairo_set_source_surface(canvas.context(), page->surface(), 0, -way);
        cairo_rectangle(canvas.context(), 0, 0, window.width, window.height);
        cairo_fill(canvas.context());
    }
}
BENCHMARK(copyWindowByCairo)->Unit(benchmark::kMicrosecond);

}
