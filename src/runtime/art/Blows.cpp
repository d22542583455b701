#include "Noise.h"
#include "RecipeTable.h"
#include "Style.h"

#include <numbers>

namespace rt::art {

namespace {

/** Red rays and drops around a white flash. The row's "spread" tells how much of the picture it fills. */
void drawSplash(Pen& pen, const Order& order)
{
    constexpr int rays = 11;
    const double spread = order.row["spread"].toNumber(1);
    const auto at = [](double step, double reach) {
        const double angle = step * 2 * std::numbers::pi / rays;
        return Point { std::cos(angle) * reach, std::sin(angle) * reach };
    };
    pen.enter(middle(order.area()), order.width / 2 * spread, order.height / 2 * spread, spread * 200);
    std::vector<Point> star;
    for (int ray = 0; ray < rays; ++ray) {
        star.push_back(at(ray, 0.55 + 0.43 * chance(ray, 1)));
        star.push_back(at(ray + 0.5, 0.24));
        const auto drop = at(ray + 0.5, 0.6 + 0.3 * chance(ray, 2));
        pen.oval({ drop.x - 0.05, drop.y - 0.05, 0.1, 0.1 }).fill(cinnabar);
    }
    pen.line(star, true)
        .fill({ {}, { 1, 0 }, { { 0.1, white }, { 0.25, paleGold }, { 0.45, Color::of(0xF0401C) }, { 1, vermilion } },
            true });
    pen.leave();
}

/** An arc of light that bulges to the right. */
void drawGuard(Pen& pen, const Order& order)
{
    pen.enter({}, order.width / 70, order.height / 144);
    pen.outline("M14 8 C72 30 72 114 14 136 C50 104 50 40 14 8 Z").shadow(Color::of(0x58B8FF), 6);
    pen.fill({ { 14, 0 }, { 58, 0 }, { { 0, Color::of(0x58B8FF, 0.4) }, { 1, white } } });
    pen.leave();
}

/** Speed lines where a fighter has just stood. */
void drawGust(Pen& pen, const Order& order)
{
    pen.enter({}, order.width / 70, order.height / 144);
    for (int streak = 0; streak < 7; ++streak) {
        const double x = 2 + 22 * chance(streak, 1), y = 10 + streak * 19;
        pen.oval({ x, y, 44, 3.5 }).fill(white.faded(0.85));
    }
    pen.leave();
}

}

const std::vector<Recipe> blows {
    { "splash", drawSplash },
    { "guard", drawGuard },
    { "gust", drawGust },
};

}
