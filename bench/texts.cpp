/*
 * Times 2000 formatted texts, once only measuring their widths and once painting them as a list.
 * Both use the same font and the same two-coloured names.
 */
#include "runtime/core/App.h"
#include "runtime/display/Picture.h"
#include "runtime/text/TextField.h"

#include <benchmark/benchmark.h>

using namespace rt;

namespace {

constexpr int rows = 2000;

// The number makes each row's text different, so a result for one row cannot serve for the next.
std::string nameOf(int row) { return "<font color='#ffff00'>赵云</font> 武将" + std::to_string(row); }

Ref<Sprite> listOfTexts(int pitch)
{
    const auto list = make<Sprite>();
    for (int row = 0; row < rows; ++row) {
        const auto text = make<TextField>();
        text->format = { .font = "长城中隶体", .size = 24 };
        text->htmlText = nameOf(row);
        text->y = row * pitch;
        list->add(text);
    }
    return list;
}

void measure2000Texts(benchmark::State& state)
{
    const App app(1);
    const auto text = make<TextField>();
    text->format = { .font = "长城中隶体", .size = 24 };
    for (auto _ : state)
        for (int row = 0; row < rows; ++row) {
            // One field takes all the texts in turn; asking for the width after each change makes
            // it lay out the new text.
            text->htmlText = nameOf(row);
            benchmark::DoNotOptimize(text->textWidth());
        }
}
BENCHMARK(measure2000Texts)->Unit(benchmark::kMillisecond);

/** With a row height of 0 all texts are visible, with 30 only the first 21. */
void paint2000Texts(benchmark::State& state)
{
    const App app(1);
    // Built before the loop, so that creating the fields is not measured. The argument is the
    // distance between rows.
    const auto list = listOfTexts(static_cast<int>(state.range()));
    const auto screen = make<Picture>(960, 640, false);
    for (auto _ : state)
        screen->draw(*list);
}
BENCHMARK(paint2000Texts)->Arg(0)->Arg(30)->Unit(benchmark::kMillisecond);

}
