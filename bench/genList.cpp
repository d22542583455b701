/*
 * Times the list of generals with hundreds or thousands of entries: opening it, turning its pages
 * and sorting it. `listManyGenerals` enters the game first, then enlarges the player's data and
 * opens the list, so the benchmarks start with it shown.
 */
#include "module/lists/genlist/ui/GenList.h"
#include "PlayedGame.h"
#include "module/shell/lookUps.h"

namespace game {

namespace {

/** Opens the list with `count` generals added to the sample's. */
void listManyGenerals(PlayedGame& game, std::int64_t count)
{
    game.entersAs();
    const auto generals = playerData("2.gens");
    for (int gid = 10000; gid < 10000 + count; ++gid) {
        // Builds a new record from the fields of one of g1000 to g1029, so that each copy can get
        // its own `gid`: 10000 % 30 = 10, so general 10000 is modelled on g1010.
        const auto general = record(generals["g" + std::to_string(1000 + gid % 30)].fields());
        general.set("gid", gid);
        generals.set("g" + std::to_string(gid), general);
    }
    switchGenDisplay::getInstance().clearStyle();
    game.open(ModuleName::genList);
    game.app.step(1000);
}

void genListOpens(benchmark::State& state)
{
    PlayedGame game;
    listManyGenerals(game, state.range());
    for (auto _ : state) {
        View::getInstance().hideUi(ModuleName::genList);
        game.open(ModuleName::genList);
    }
}
BENCHMARK(genListOpens)->Arg(500)->Arg(2000)->Iterations(10)->Unit(benchmark::kMillisecond);

void genListTurnsAPage(benchmark::State& state)
{
    PlayedGame game;
    listManyGenerals(game, 500);
    int page = 0;
    // Runs through pages 1 to 9, then 0, so each call asks for a different page than the one
    // before.
    for (auto _ : state)
        GenList::getInstance().grid().setCurPageListData(++page % 10);
}
BENCHMARK(genListTurnsAPage)->Iterations(20)->Unit(benchmark::kMillisecond);

void genListSorts(benchmark::State& state)
{
    PlayedGame game;
    listManyGenerals(game, 500);
    for (auto _ : state) {
        game.finger.tap({ 510, 30 }); // sorts by combat power in the next frame
        game.app.step(67);
    }
}
BENCHMARK(genListSorts)->Iterations(20)->Unit(benchmark::kMillisecond);

}

}
