/*
 * Lets the monkey play the whole game until the game's clock reaches a limit, and fails on error
 * lines, unknown names, repeated orders, wrong money or a lost way to the map. Each round first
 * finds the map with network faults switched off, checks what is left on the stages and the money
 * there, and then plays with faults on. Callbacks from the network, the log and the watcher feed
 * note and fail, which share the trail of recent events. One seed sets up the monkey, the network
 * and the first lord.
 */
#include "BadNetwork.h"
#include "WayOn.h"

#include "../sandbox/WholeGameTest.h"
#include "runtime/core/Unknown.h"
#include "runtime/gpu/Stage.h"

#include <deque>
#include <malloc.h>

#ifdef __SANITIZE_ADDRESS__
extern "C" std::size_t __sanitizer_get_current_allocated_bytes();
#endif

namespace game {

namespace {

// Text that is not a number gives 0, not the usual value.
int setting(const char* variable, int usual)
{
    const char* text = std::getenv(variable);
    return text ? std::atoi(text) : usual;
}

// The address sanitizer brings its own allocator, which mallinfo2 does not describe. Otherwise
// blocks from the heap and those mapped separately are counted in two fields, and both are needed.
std::size_t heapBytes()
{
#ifdef __SANITIZE_ADDRESS__
    return __sanitizer_get_current_allocated_bytes();
#else
    const auto heap = mallinfo2();
    return heap.uordblks + heap.hblkhd;
#endif
}

// Counts the object itself and all below it, so a group with two leaves gives 3. Group chooses the
// tree: display objects or those of the GPU stage.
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
        network.onRepeat = [this](const std::string& type) { fail("an order is sent twice: " + type); };
        // The copy below looks for the level at the start of the line, so the format must put it
        // there.
        Log::setFormat("%* %v");
        Log::copyTo([this](const std::string& line) {
            if (line.starts_with("error") || line.starts_with("fatal"))
                fail(line);
        });
        // Keeps the watcher it replaces, for the destructor to put back.
        usualWatcher = watchUnknown([this](const std::string& line) {
            if (!network.hasChangedData) // garbled data may name anything
                fail(line);
        });
    }
    // The log and the watcher outlive this test, and their callbacks hold this, so both must be
    // detached here.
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
        // A failure does not stop the play; the set keeps one that recurs in every round from
        // filling the output.
        if (failures.insert(what).second)
            ADD_FAILURE() << what << "\nseed " << seed << ", windows: " << Monkey::windows() << '\n'
                          << std::accumulate(trail.begin(), trail.end(), std::string());
    }

    void playRound()
    {
        network.oneIn = faults;
        monkey.goToRarePlace();
        // At least 8 moves and at most 60; in between, boredom with the open windows ends the
        // round.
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
        const int kind = monkey.dice.below(5);
        if (kind < 2) {
            ++relogins;
            if (monkey.dice.oneIn(2))
                lord = monkey.dice.oneOf(lords);
            // The sandbox has to know the lord before the client is ordered to log in again.
            greetAsLord();
            act(kind == 0 ? "relogin" : "reloginNoTip");
            // Gives up after 12 taps even if the game is not ready; the search for the map after
            // the round carries on from there.
            for (int taps = 0; taps < 12 && !isReady(); ++taps)
                wayOn.tap(taps);
        } else if (kind == 2) {
            note("the game is in the background");
            app.onDeactivate.each(attempt);
            app.step(2000);
            sandbox.putForward(monkey.dice.oneOf(std::array { 5, 600, 4000, 90000 }));
            app.onActivate.each(attempt);
        } else if (isReady()) {
            act(kind == 3 ? "heartbeat" : "refobj|" + std::to_string(monkey.dice.below(5)));
        }
    }

    /** As if a reply had brought it. */
    void act(const std::string& text)
    {
        note("the server orders " + text);
        // Goes straight to the shell as a notice, so the faults of the network can't touch the
        // order itself.
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ text }));
    }

    void greetAsLord()
    {
        sandbox.calmDown();
        isKnownAs(lord);
    }

    bool findsTheMap()
    {
        // The greeting is repeated after every 20 failed tries, in case the client is stuck in its
        // login.
        const auto obstacles = wayOn.search([this] { greetAsLord(); });
        if (obstacles.empty())
            return true;
        eyes.save("monkey/stuck" + std::to_string(seed));
        fail("no way on (see build/pictures/monkey): " + testing::PrintToString(obstacles));
        return false;
    }

    /** At the map, where all that other screens have shown must be gone. */
    void checkGrowth()
    {
        const int objects = countOf<Sprite>(*app.stage), gpuObjects = countOf<gpu::Sprite>(*app.gpuStage);
        if (objects > 300 || gpuObjects > 2000) // about 90 and 900 belong to the map
            fail("too much is left on the stages: " + std::to_string(objects) + " and " + std::to_string(gpuObjects));
        if (minutes() < nextReport)
            return;
        // Counted from the present minute, so a long jump of the clock gives one report and not
        // several.
        nextReport = minutes() + 10;
        const auto heap = heapBytes();
        std::cout << "minute " << minutes() << ": heap " << heap / 1024 << " KB, " << objects << " display objects, "
                  << gpuObjects << " on the GPU stage" << std::endl;
    }

    /** After lost replies, the client fetches what it has missed. Changed ones it can't recognise. */
    void checkMoney()
    {
        // Takes the new count and compares the old one with it. With 3 seen and 5 now, a changed
        // reply may have left wrong values, so this check only orders a refresh; if the count is
        // still 5 next time, the money is compared.
        if (std::exchange(changesSeen, network.changedReplies) != network.changedReplies)
            return act("refobj|0");
        act("heartbeat");
        std::string wrong;
        // Runs at least once, then up to 15 seconds until both amounts agree. The text is rebuilt
        // each second, so only a difference that lasts is reported.
        for (int seconds = 0; seconds < 15 && (seconds == 0 || !wrong.empty()); ++seconds) {
            app.step(1000);
            wrong.clear();
            for (const auto* path : { "0.gameMoney", "0.userMoney" })
                if (const auto has = sandbox.get(ConstInfo::getInstance().uid, path); has != own(path))
                    wrong += std::string(path) + " is " + has.toText() + ", not " + own(path).toText() + ' ';
        }
        if (!wrong.empty())
            fail(wrong);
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

    // Lords listed twice are drawn more often. The seed picks the first one: seed 8 gives 8 % 7 =
    // 1, "1003".
    static constexpr std::array lords { "2001", "1003", "1013", "1003", "2001", "1011", "1012" };
    // Must stay before lord, monkey and network, whose initialisers read it; likewise monkey
    // before wayOn.
    const int seed = setting("MONKEY_SEED", 1);
    const int faults = setting("MONKEY_FAULTS", 20);
    const bool isTraced = setting("MONKEY_TRACE", 0);
    std::string lord = lords[seed % lords.size()];
    std::deque<std::string> trail; // the last things that have happened
    std::set<std::string> failures;
    std::function<void(const std::string&)> usualWatcher;
    Monkey monkey { std::uint32_t(seed), [this](const std::string& what) { note(what); } };
    WayOn wayOn { monkey, [this](const std::string& what) { note(what); } };
    BadNetwork network { std::uint32_t(seed) };
    int relogins = 0;
    int changesSeen = 0;
    int nextReport = 10; // minute
};

}

TEST_F(MonkeyTest, AlwaysFindsTheWayBackToTheMap)
{
    network.oneIn = faults;
    entersAs(lord);
    network.oneIn = 0;
    // The map is sought before the time is checked, so the last round below also starts from the
    // map.
    while (findsTheMap() && minutes() < setting("MONKEY_MINUTES", 4)) {
        checkGrowth();
        checkMoney();
        playRound();
    }
    if (!HasFailure())
        playRound(); // the App ends in the middle of something, and must leak nothing
    report();
}

}
