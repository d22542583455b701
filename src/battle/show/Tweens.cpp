/*
 * Keeps a list of running tweens and delayed calls and advances them all from one frame handler.
 * The handler is registered whenever an entry is added and removed once the list is empty. A
 * delayed call is simply a tween without object or goals.
 */
#include "Tweens.h"

namespace game {

void Tweens::to(const Ref<DisplayObject>& object, double seconds, std::vector<Goal> goals, const Handler<>& done)
{
    // The old tween goes without its done call, and the start values below are read from wherever
    // it left the fields.
    stop(object);
    Tween tween { .object = object.get(), .goals = std::move(goals), .done = done };
    for (const auto& goal : tween.goals)
        tween.startValues.push_back(*object.*goal.field);
    add(std::move(tween), seconds);
}

void Tweens::after(double seconds, const Handler<>& call) { add({ .done = call }, seconds); }

void Tweens::stop(const Ref<DisplayObject>& object)
{
    std::erase_if(running, [&](const Tween& tween) { return tween.object == object.get(); });
}

void Tweens::add(Tween tween, double seconds)
{
    tween.start = app().clock.now();
    tween.end = tween.start + seconds * 1000;
    running.push_back(std::move(tween));
    app().onFrame.add(handler(this, &Tweens::step));
}

void Tweens::Tween::show(double now) const
{
    const auto shown = object.lock();
    if (!shown)
        return;
    // Eases out: at half time left is 0.5, so 1 - 0.25 = 0.75 of the way is done. From the end on,
    // left is 0 and the goal is met exactly.
    const double left = now < end ? (end - now) / (end - start) : 0;
    for (std::size_t i = 0; i < goals.size(); ++i)
        *shown.*goals[i].field = std::lerp(startValues[i], goals[i].value, 1 - left * left);
}

void Tweens::step()
{
    const double now = app().clock.now();
    // The done calls wait until the list is settled, because they may start or stop tweens, which
    // would upset the loop. The handler is removed before them too, so that a tween they add can
    // register it again.
    std::vector<Handler<>> ended;
    for (const auto& tween : running) {
        tween.show(now);
        if (tween.end <= now)
            ended.push_back(tween.done);
    }
    std::erase_if(running, [now](const Tween& tween) { return tween.end <= now; });
    if (running.empty())
        app().onFrame.remove(handler(this, &Tweens::step));
    for (const auto& done : ended)
        done();
}

}
