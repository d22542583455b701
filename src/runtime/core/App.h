#pragma once

#include "ClassTable.h"
#include "Clock.h"
#include "Outside.h"
#include "Pools.h"
#include "Random.h"
#include "runtime/display/Stage.h"

#include <typeindex>
#include <unordered_map>

namespace rt {

class Window;

namespace gpu {
class Stage;
}

/**
 * One run of the program: its clock, its random numbers, its single instances and its display tree. The clock makes all
 * timed calls, and a frame is one of them.
 */
class App final : public Object {
public:
    explicit App(std::uint32_t seed = std::random_device()());
    ~App() override;

    Clock clock;
    Random random;
    ClassTable classes;
    Pools pools { classes };
    Outside outside;
    Ref<Stage> stage = make<Stage>();
    Ref<gpu::Stage> gpuStage; // lies under the display tree
    Ref<Window> window; // null when nothing is displayed, as in most tests

    Signal<> onFrame; // for objects inside and outside the display tree
    Signal<> onActivate; // the player comes back to the game
    Signal<> onDeactivate; // the game goes to the background
    Signal<> onExiting;
    /** Defers a call until just before the next drawing. A call that is deferred several times runs once. */
    void callLater(const Handler<>& call) { putOff.add(call); }
    void setFrameRate(int framesPerSecond);
    int frameRate() const { return framesPerSecond; }

    /** Runs in real time until the player closes the window, or `exit` is called. */
    void run();
    void exit();
    /** Advances simulated time, for tests. Pending network answers are waited for first. */
    void step(double milliseconds);

    /**
     * Keeps an object that has left the display tree alive until the frame ends, as its methods may still be running.
     */
    void keepUntilFrameEnd(const Ref<Object>& removed) { kept.push_back(removed); }

private:
    template <class Class> friend Class& single();

    void frame();
    void letGo();

    int framesPerSecond = 0;
    Signal<> putOff;
    std::vector<Ref<Object>> kept;
    std::unordered_map<std::type_index, Ref<Object>> singles;
};

/** The current App. */
App& app();
bool isAppRunning();

/** The one instance of a class in this run, created at first use and destroyed with the App. */
template <class Class> Class& single()
{
    auto& instance = app().singles[typeid(Class)];
    if (!instance)
        instance = make<Class>();
    return static_cast<Class&>(*instance);
}

/** Put this into a class that may exist only once at a time: a second construction throws the text. */
template <class Class> class OnlyOne {
public:
    explicit OnlyOne(const char* text)
    {
        if (exists)
            throw Error(text);
        exists = true;
    }
    ~OnlyOne() { exists = false; }

private:
    static inline bool exists = false;
};

}
