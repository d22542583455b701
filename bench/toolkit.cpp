/*
 * Times building a screen from a table of layout rows, as the game's modules do. The table is made
 * once, while each iteration builds a new sprite and new controls from it and also pays for
 * releasing them. A check makes the benchmark fail if the table or the result is not as expected.
 */
#include "runtime/art/Art.h"
#include "runtime/core/App.h"
#include "runtime/display/Picture.h"
#include "toolkit/UIMakerFunction.h"

#include <benchmark/benchmark.h>

using namespace game;

namespace {

/** A screen like that of a general: 60 rows of every type. */
std::vector<LayoutRow> sixtyRows()
{
    const TabBarConfig tabs { .type = "shoptable", .noselectstr = { "装备", "技能", "详情" }, .jiangex = -5 };
    const TurnPageConfig arrows { .pre = "CPublic_but_yellowPre", .next = "CPublic_but_yellowNext", .jiange = 25 };
    const ButtonConfig red { .type = "button", .label = "商城" }, blue { .type = "blue", .label = "卸任" };
    // These 8 rows and the 13 * 4 = 52 of the loop make the 60 that the benchmark checks; whoever
    // changes one part must adapt the other.
    std::vector<LayoutRow> rows {
        { .type = "draw", .className = "CPublic_bk_black", .x = 300, .y = 70, .w = 660, .h = 250 },
        { .type = "draw", .className = "CPublic_bk_black", .x = 300, .y = 330, .w = 660, .h = 300 },
        { .type = "add", .className = "CDsp_But_Return", .key = "close", .mouse = true },
        { .type = "selectTab", .key = "tabs", .x = 300, .refresh = true, .mouse = true, .config = tabs },
        { .type = "turnPage", .key = "pages", .x = 780, .refresh = true, .mouse = true, .config = arrows },
        { .type = "button", .key = "buy", .x = 840, .y = 80, .refresh = true, .mouse = true, .config = red },
        { .type = "button", .key = "use", .x = 840, .y = 260, .refresh = true, .mouse = true, .config = red },
        { .type = "button", .key = "leave", .x = 840, .y = 590, .refresh = true, .mouse = true, .config = blue },
    };
    for (int line = 0; line < 13; ++line) {
        const double x = line % 2 * 320 + 310, y = line / 2 * 40 + 340, width = 120 + line % 7 * 13;
        const auto key = std::to_string(line);
        // Each background comes before the text that lies on it.
        rows.push_back({ .type = "draw", .className = "C_TextFieldBack4", .x = x, .y = y, .w = 85, .h = 36 });
        rows.push_back({ .type = "text", .x = x + 15, .y = y, .text = "攻击" });
        rows.push_back({ .type = "draw", .className = "C_CountDownBack", .x = x + 90, .y = y, .w = width, .h = 36 });
        rows.push_back({ .type = "dytext", .key = key, .x = x + 100, .y = y, .refresh = true, .text = "1520" });
    }
    return rows;
}

void buildScreenOf60Rows(benchmark::State& state)
{
    App app(1);
    // The rows name their pictures by class, so the art has to be registered before the first
    // build.
    registerArt();
    const auto rows = sixtyRows();
    const auto canvas = make<Picture>(960, 640);
    for (auto _ : state) {
        const auto screen = make<Sprite>();
        Controls controls;
        UIMakerFunction::MakeUIByConfig(rows, *screen, canvas.get(), &controls);
        // Guards against a fast but meaningless result, such as a builder that adds nothing to the
        // screen.
        if (rows.size() != 60 || screen->children().empty())
            state.SkipWithError("not the screen that is to be measured");
    }
}
BENCHMARK(buildScreenOf60Rows)->Unit(benchmark::kMillisecond);

}
