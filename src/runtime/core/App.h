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
 * One run of the program: its time, its chance, its single instances and its display tree.
 * The clock makes every call that has to wait for its moment, and a frame is one of them.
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
    Ref<Window> window; // none in a run that nobody watches

    Signal<> onFrame; // for objects inside and outside the display tree
    Signal<> onActivate; // the player comes back to the game
    Signal<> onDeactivate; // the game goes to the background
    Signal<> onExiting;
    /** Puts a call off until the next drawing. Asked for several times, it comes once. */
    void callLater(const Handler<>& call) { putOff.add(call); }
    void setFrameRate(int framesPerSecond);
    int frameRate() const { return framesPerSecond; }

    /** Follows the real time until the player closes the window, or `exit` is called. */
    void run();
    void exit();
    /** Lets time pass in a run that is played by hand; answers that are on their way come first. */
    void step(double milliseconds);

    /** What has left the display tree may still be at work, and so lives until the frame ends. */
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

/** The App that runs now. */
App& app();
bool isAppRunning();

/** The one instance of a class in this run, made at first use and ended with the App. */
template <class Class> Class& single()
{
    auto& instance = app().singles[typeid(Class)];
    if (!instance)
        instance = make<Class>();
    return static_cast<Class&>(*instance);
}

/** Member of a class that may exist only once at a time: a second construction throws the text. */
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
