#pragma once

#include "game.h"

#include "runtime/core/App.h"

namespace game {

/** Changes fields of display objects over some seconds: fast at first, and gently at the end. */
class Tweens final : public Object {
public:
    struct Goal {
        double DisplayObject::*field;
        double value;
    };

    static Tweens& getInstance() { return single<Tweens>(); }

    /** Takes the place of what the object was doing. */
    void to(const Ref<DisplayObject>& object, double seconds, std::vector<Goal> goals, const Handler<>& done = {});
    /** Equal calls all come. */
    void after(double seconds, const Handler<>& call);
    /** It stays as it is now. */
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
