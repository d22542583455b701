// Plays the game against its servers as a player does, and saves a picture of every screen: tour FOLDER [WIDTHxHEIGHT]
// The game and the servers begin with nothing saved, and keep nothing. It runs in the project's top folder.

#include "Complaints.h"
#include "Diary.h"

#include "app/Shell.h"
#include "app/View.h"
#include "app/baseInfo.h"
#include "module/registerModules.h"
#include "runtime/art/Art.h"
#include "services/Split.h"
#include "support/TemporaryFolders.h"
#include "toolkit/registerClasses.h"

#include <iostream>

using namespace game;
using namespace game::tour;

namespace {

/** The screens that no tap can reach, and why. */
const std::map<std::string, const char*> unreachable {
    { ModuleName::appointment, "only a name in the registry: it has no classes, and nothing opens it" },
    { ModuleName::example, "the model for new modules: nothing opens it" },
    { ModuleName::fightHandle, "it draws nothing: the attack wizard asks through the map and the list of generals" },
};

/** The screens that need no back button. The player must have gone back from every other one. */
const std::set<std::string> withoutWayBack {
    ModuleName::sliceheader, ModuleName::useraccount, ModuleName::progress, ModuleName::SliceAdvise, // start-up
    ModuleName::map, ModuleName::mainuimsg, ModuleName::mainuibtn, ModuleName::MsgLine,
    ModuleName::clickring, // always shown
    ModuleName::getWorld, ModuleName::fight, // end by themselves
};

class Tour {
public:
    Tour(const std::string& folder, int width, int height)
        : album(folder, width, height)
    {
    }

    /** Returns false if any fault was found. */
    bool run()
    {
        const auto sandbox = complaints.startServers();
        app().stage->add(make<Shell>());
        Player player(album, *sandbox);
        for (const auto diary : { firstDay, cities, generals, capital, company, laterChapters })
            for (const auto& errand : diary())
                if (!play(errand, player))
                    return false;
        for (const auto& path : album.finish())
            report("the end", "can't write " + path);
        for (const auto& [module, row] : baseInfo::MODULE_MAP())
            if (!row.ui.empty())
                checkScreen(module, player);
        std::cout << album.size() << " pictures, " << faults << " faults" << std::endl;
        return faults == 0;
    }

    /** Reports the collected log lines as faults. Also used when the servers fail to start. */
    void reportComplaints(const std::string& when)
    {
        for (const auto& line : complaints.take())
            report(when, line);
    }

private:
    /** Returns false if a fault has left the player unable to go on. */
    bool play(const Errand& errand, Player& player)
    {
        try {
            errand.run(player);
            player.returnsToTheMap();
        } catch (const std::exception& error) {
            report(errand.name, error.what() + ("; he sees: " + BaseFun::join(player.texts(), " | ")));
            album.add("FAULT");
            View::getInstance().CleanUI({}); // closes all screens, so that the later errands can still run
            player.waits(1000);
        }
        player.takesStock();
        reportComplaints(errand.name);
        return player.isAtTheOwnMap();
    }

    void checkScreen(const std::string& module, const Player& player)
    {
        if (unreachable.contains(module))
            return;
        if (!album.shows(module))
            report("the end", "no picture shows the screen " + module);
        else if (!withoutWayBack.contains(module) && !player.hasReturnedFrom(module))
            report("the end", "the player has never gone back from the screen " + module);
    }

    void report(const std::string& when, const std::string& fault)
    {
        std::cout << "FAULT in " << when << ": " << fault << std::endl;
        ++faults;
    }

    Complaints complaints;
    Album album;
    int faults = 0;
};

}

int main(int count, char** arguments)
{
    int width = 960, height = 640;
    const bool hasSize = count == 3 && std::sscanf(arguments[2], "%4dx%4d", &width, &height) == 2;
    if ((count != 2 && !hasSize) || width <= 0 || height <= 0) {
        std::cerr << "usage: tour FOLDER [WIDTHxHEIGHT]\n";
        return 2;
    }
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    setenv("SDL_AUDIODRIVER", "dummy", true);

    // A fixed date and random seed make every run the same.
    const TemporaryFolders folders;
    App app(1);
    setTimeZone("CST-8");
    app.clock.setDate(Date::fromUtc({ .year = 2015, .month = 3, .day = 5, .hour = 6 }));
    registerArt();
    toolkit::registerClasses();
    registerModules();
    std::optional<Tour> tour;
    try {
        return tour.emplace(arguments[1], width, height).run() ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << "The tour can't start: " << error.what() << '\n';
        if (tour)
            tour->reportComplaints("the start");
        return 1;
    }
}
