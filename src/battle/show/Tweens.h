#pragma once

#include "game.h"

#include "runtime/core/App.h"

namespace game {

/** Animates fields of display objects over time, with a quadratic ease-out. */
class Tweens final : public Object {
public:
    struct Goal {
        double DisplayObject::*field;
        double value;
    };

    static Tweens& getInstance() { return single<Tweens>(); }

    /** Replaces any running animation of the object. */
    void to(const Ref<DisplayObject>& object, double seconds, std::vector<Goal> goals, const Handler<>& done = {});
    /** A delayed call. Equal calls are not merged. */
    void after(double seconds, const Handler<>& call);
    /** Leaves the fields at their current values. */
    void stop(const Ref<DisplayObject>& object);

private:
    struct Tween {
        Weak<DisplayObject> object;
        double start; // milliseconds
        double end;
        std::vector<Goal> goals;
        std::vector<double> startValues;
        Handler<> done;

        void show(double now) const;
    };

    void add(Tween tween, double seconds);
    void step();

    std::vector<Tween> running;
};

}
