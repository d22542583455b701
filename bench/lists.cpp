/*
 * Times opening the list screens by the notice that a main menu button sends, instead of opening
 * the module directly.
 */
#include "PlayedGame.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"

namespace game {

namespace {

/** A full page, with the server's answer and the pictures. */
void listOpens(benchmark::State& state, const char* menuKey, const char* module)
{
    PlayedGame game;
    game.entersAs();
    for (auto _ : state) {
        Notice::getInstance().SetNotice(ModuleName::mainuibtn, MainUiEventType::MainUiOrder, menuKey);
        game.app.step(150);
        // Hides the list again, within the measured time, so that the next notice has a closed
        // module to open.
        View::getInstance().hideUi(module);
    }
}
BENCHMARK_CAPTURE(listOpens, cities, "allcitys", ModuleName::cityList)->Iterations(20)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(listOpens, lords, "gs", ModuleName::userList)->Iterations(20)->Unit(benchmark::kMillisecond);

}

}
