#include "Monkey.h"
#include "BadNetwork.h"

#include "../sandbox/WholeGameTest.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"
#include "runtime/core/Unknown.h"
#include "runtime/gpu/Stage.h"
#include "support/MenuTaps.h"

#include <deque>
#include <malloc.h>

#ifdef __SANITIZE_ADDRESS__
extern "C" std::size_t __sanitizer_get_current_allocated_bytes();
#endif

namespace game {

namespace {

int setting(const char* variable, int usual)
{
    const char* text = std::getenv(variable);
    return text ? std::atoi(text) : usual;
}

std::size_t heapBytes()
{
#ifdef __SANITIZE_ADDRESS__
    return __sanitizer_get_current_allocated_bytes();
#else
    const auto heap = mallinfo2();
    return heap.uordblks + heap.hblkhd;
#endif
}

template <class Group> int countOf(const auto& object)
{
    int count = 1;
    if (const auto* group = dynamic_cast<const Group*>(&object))
        for (const auto& child : group->children())
            count += countOf<Group>(*child);
    return count;
}

/**
 * Random play on a bad network. Variables ask for other runs: MONKEY_SEED, MONKEY_MINUTES of the game's time,
 * MONKEY_FAULTS (one answer in so many goes wrong; 0 for none), and MONKEY_TRACE=1 to print every move.
 */
class MonkeyTest : public WholeGameTest {
protected:
    MonkeyTest()
    {
        eyes.window = make<Window>("Test", 960, 640, app.stage);
        network.onRequest = [this](const std::string& type) {
            note("  asks " + type);
            monkey.noteRequest(type);
        };
        network.onMishap = [this](const std::string& what) { note("  ! " + what); };
        Log::setFormat("%* %v");
        Log::copyTo([this](const std::string& line) {
            if (line.starts_with("error") || line.starts_with("fatal"))
                fail(line);
        });
        usualWatcher = watchUnknown([this](const std::string& line) {
            if (!network.hasChangedData) // garbled data may name anything
                fail(line);
        });
    }
    ~MonkeyTest() override
    {
        watchUnknown(usualWatcher);
        Log::copyTo({});
        Log::setFormat("%v");
    }

    void note(const std::string& what)
    {
        trail.push_back(std::to_string(int(app.clock.now() / 1000)) + " s: " + what + '\n');
        if (isTraced)
            std::cerr << trail.back();
        if (trail.size() > 25)
            trail.pop_front();
    }

    /** Once for each text, with what has led to it. */
    void fail(const std::string& what)
    {
        if (failures.insert(what).second)
            ADD_FAILURE() << what << "\nseed " << seed << ", windows: " << Monkey::windows() << '\n'
                          << std::accumulate(trail.begin(), trail.end(), std::string());
    }

    void playRound()
    {
        network.oneIn = faults;
        monkey.goToRarePlace();
        for (int moves = 0; moves < 8 || (moves < 60 && !monkey.isBored()); ++moves) {
            monkey.move();
            if (monkey.dice.oneIn(120))
                interrupt();
            if (monkey.dice.oneIn(30))
                eyes.window->draw();
        }
        network.oneIn = 0;
    }

    /** What befalls a player whatever he is doing. */
    void interrupt()
    {
        const int kind = monkey.dice.below(4);
        if (kind < 2) {
            note("the server ends the login");
            ++relogins;
            if (monkey.dice.oneIn(2))
                lord = monkey.dice.oneOf(lords);
            greetAsLord();
            const auto act = list({ kind == 0 ? "relogin" : "reloginNoTip" });
            Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, act);
            for (int taps = 0; taps < 12 && !isReady(); ++taps)
                tapWayOn(taps);
        } else if (kind == 2) {
            note("the game is in the background");
            app.onDeactivate.each(attempt);
            app.step(2000);
            sandbox.putForward(monkey.dice.oneOf(std::array { 5, 600, 4000, 90000 }));
            app.onActivate.each(attempt);
        } else {
            note("a heartbeat");
            heartbeat();
        }
    }

    void greetAsLord()
    {
        sandbox.calmDown();
        isKnownAs(lord);
    }

    /** Empty when the own map takes touches, and a list of the menu bar opens. */
    std::string obstacle()
    {
        const auto& player = ConstInfo::getInstance();
        if (!isReady() || !Monkey::windows().empty())
            return "windows are open, or the start has not ended";
        if (!View::getInstance().isShown(ModuleName::map) || !CMap::getInstance().isReady)
            return "there is no map";
        if (player.currentMapUid != player.uid || switchMap::getInstance().type != switchMap::MAPTYPE_NORMAL)
            return "the map shows another world, or wants a city picked";
        if (!Targets::isOverMap({ 480, 320 }))
            return "the map is covered";
        if (!MenuTaps(finger).press(MainUiEventType::Btn_type_More))
            return "there is no menu bar";
        app.step(300);
        const bool hasOpened = MainUIBtn::getInstance().menu && MenuTaps::dropDown();
        MenuTaps(finger).press(MainUiEventType::Btn_type_More);
        app.step(300);
        return hasOpened ? "" : "the menu does not open";
    }

    /** What a player taps who wants to get on; the longer it fails, the more he tries. He knows no pinch. */
    void tapWayOn(int tries)
    {
        static const std::vector<std::string> words { "取消", "确定", "进入游戏", "托", "关闭", "返回" };
        static const std::vector<Point> corners { { 40, 30 }, { 40, 30 }, { 480, 325 }, { 890, 33 }, { 8, 320 },
            { 915, 600 } };
        auto& dice = monkey.dice;
        const auto targets = Targets::now();
        std::vector<Target> worded;
        std::ranges::copy_if(targets, std::back_inserter(worded), [](const Target& target) {
            return std::ranges::find(words, target.name.substr(target.name.find(':') + 1)) != words.end()
                && Targets::isReachable(target);
        });
        Point place = dice.oneOf(corners);
        if (!worded.empty() && (tries < 5 || dice.oneIn(2)))
            place = dice.oneOf(worded).middle();
        else if (tries > 8 && !targets.empty() && dice.oneIn(2))
            place = dice.in(dice.oneOf(targets).area);
        if (tries < 10 || isTraced)
            note("looks for the way on at " + std::to_string(int(place.x)) + ',' + std::to_string(int(place.y)) + " in "
                + Monkey::windows());
        monkey.hands.tap(place);
        app.step(tries < 40 ? 400 : 1500);
    }

    bool findsTheMap()
    {
        std::map<std::string, int> obstacles;
        for (int tries = 0; tries < 700; ++tries) {
            const auto found = obstacle();
            if (found.empty())
                return true;
            ++obstacles[found];
            if (tries % 20 == 19)
                greetAsLord();
            tapWayOn(tries);
        }
        eyes.save("monkey/stuck" + std::to_string(seed));
        fail("no way on (see build/pictures/monkey): " + testing::PrintToString(obstacles));
        return false;
    }

    /** At the map, where all that other screens have shown must be gone. */
    void checkGrowth()
    {
        const int objects = countOf<Sprite>(*app.stage), gpuObjects = countOf<gpu::Sprite>(*app.gpuStage);
        if (objects > 600 || gpuObjects > 3000)
            fail("too much is left on the stages");
        if (minutes() < nextReport)
            return;
        nextReport = minutes() + 10;
        const auto heap = heapBytes();
        std::cout << "minute " << minutes() << ": heap " << heap / 1024 << " KB, " << objects << " display objects, "
                  << gpuObjects << " on the GPU stage" << std::endl;
    }

    void report() const
    {
        std::cout << "seed " << seed << ": " << minutes() << " minutes, " << monkey.moves << " moves, "
                  << network.mishaps << " mishaps, " << relogins << " relogins\nscreens not reached:";
        for (const auto& [name, row] : baseInfo::MODULE_MAP())
            if (!row.ui.empty() && !monkey.screens.contains(name))
                std::cout << ' ' << name;
        std::cout << '\n' << monkey.requests.size() << " request types:";
        for (const auto& type : monkey.requests)
            std::cout << ' ' << type;
        std::cout << std::endl;
    }

    int minutes() const { return static_cast<int>(app.clock.now() / 60000); }

    static constexpr std::array lords { "2001", "1003", "1013", "1003", "2001", "1011", "1012" };
    const int seed = setting("MONKEY_SEED", 1);
    const int faults = setting("MONKEY_FAULTS", 20);
    const bool isTraced = setting("MONKEY_TRACE", 0);
    std::string lord = lords[seed % lords.size()];
    std::deque<std::string> trail; // the last things that have happened
    std::set<std::string> failures;
    std::function<void(const std::string&)> usualWatcher;
    Monkey monkey { std::uint32_t(seed), [this](const std::string& what) { note(what); } };
    BadNetwork network { std::uint32_t(seed) };
    int relogins = 0;
    int nextReport = 10; // minute
};

}

TEST_F(MonkeyTest, AlwaysFindsTheWayBackToTheMap)
{
    network.oneIn = faults;
    entersAs(lord);
    network.oneIn = 0;
    while (findsTheMap() && minutes() < setting("MONKEY_MINUTES", 4)) {
        checkGrowth();
        playRound();
    }
    if (!HasFailure())
        playRound(); // the App ends in the middle of something, and must leak nothing
    report();
}

}
