/*
 * Times the shop with a full bag: opening it, changing its tab and tapping a prop. All three start
 * from enterFullShop, which prepares the player's data and leaves the shop open.
 */
#include "PlayedGame.h"
#include "module/shop/stateswitch/switchShop.h"

namespace game {

namespace {

/** Opens the player's own props, 300 stacks of them. */
void enterFullShop(PlayedGame& game)
{
    // The stacks must be in the sandbox before the game is entered. They share 16 props: stack 16
    // is of "prop1" and stack 17 of "prop2".
    const auto stacks = record();
    for (int stack = 1; stack <= 300; ++stack)
        stacks.set("p" + std::to_string(stack),
            record({ { "id", "prop" + std::to_string(1 + stack % 16) }, { "number", stack } }));
    game.sandbox.set(Sandbox::player, "3.props", stacks);
    game.entersAs();
    // Set before opening, so that the shop starts with the player's own items.
    switchShop::getInstance().moduleType = switchShop::myItems;
    game.open(ModuleName::shop);
    game.app.step(1000);
}

void shopOpens(benchmark::State& state)
{
    PlayedGame game;
    enterFullShop(game);
    for (auto _ : state) {
        View::getInstance().hideUi(ModuleName::shop);
        game.open(ModuleName::shop);
    }
}
BENCHMARK(shopOpens)->Iterations(20)->Unit(benchmark::kMillisecond);

void shopChangesItsTab(benchmark::State& state)
{
    PlayedGame game;
    enterFullShop(game);
    int tab = 0;
    // The first tap goes to x = 200, the next to 90, so each one chooses the tab that is not
    // showing.
    for (auto _ : state)
        game.finger.tap({ ++tab % 2 ? 200.0 : 90.0, 90 });
}
BENCHMARK(shopChangesItsTab)->Iterations(20)->Unit(benchmark::kMillisecond);

void shopShowsAProp(benchmark::State& state)
{
    PlayedGame game;
    enterFullShop(game);
    int cell = 0;
    // Goes round five cells, at x = 177, 274, 371, 468 and 80, so that no two taps in a row hit
    // the same prop.
    for (auto _ : state)
        game.finger.tap({ 80 + 97.0 * (++cell % 5), 180 });
}
BENCHMARK(shopShowsAProp)->Iterations(20)->Unit(benchmark::kMillisecond);

}

}
