/*
 * Plans a role's actions and carries out what the plan triggers. `doAction` is the entry from
 * outside; it resolves the name, waits if asked to, and hands over to `startAction`, which
 * compiles the action into timed events and registers its successor as one more event. That event
 * calls `startAction` again, so actions follow one another without further calls from outside. The
 * remaining methods are event callbacks that start sounds, grains and movies through the engine.
 */
#include "ActionCompiler.h"
#include "Role.h"
#include "stage/BasePlayer.h"
#include "stage/PlayerBaseFun.h"

namespace game {

void Role::doAction(
    const std::string& name, double angle, int delay, const Value& targets, const Handler<const Value&>& onCourse)
{
    const auto played = playedFor(name);
    if (!getFighterData()["action"][played])
        return;
    if (delay > 0) {
        // The targets are copied, as the caller may change them during the wait. The postponed
        // call passes a delay of 0, so it doesn't wait again.
        events.registDelayPlayEvent(TimedEvents::DELAY_RUN_CALLBACK_FUN, delay,
            [this, played, angle, own = PlayerBaseFun::CopyObject(targets), onCourse] {
                doAction(played, angle, 0, own, onCourse);
            });
        return;
    }
    actionChain.clear();
    startAction(played, angle, delay, targets, onCourse);
}

void Role::reSet(const std::string& action, double angle)
{
    // Without this, events of the former action would still fire during the new one.
    events.dropAll();
    doAction(action, angle);
}

std::string Role::playedFor(const std::string& name) const
{
    return getFighterData()["action"][name] ? name : ACTION_NAME_READY;
}

void Role::startAction(
    const std::string& name, double angle, int delay, const Value& targets, const Handler<const Value&>& onCourse)
{
    const auto action = getFighterData()["action"][name];
    if (!action)
        return;
    const Ref<Role> held(this); // `onCourse` may clear the role
    actionChain.push_back(name);
    ActionCompiler compiler(*this, name, angle, delay);
    const auto course = compiler.compile(targets);
    if (const auto next = action["nextAction"])
        planNextAction(playedFor(next.toText()), angle, compiler.endTime());
    onCourse(course);
    // Runs what is due at once. A successor planned for time 0 starts in here, nested, and
    // lengthens `actionChain`.
    events.runDelayPlayFun(false);
}

void Role::planNextAction(const std::string& next, double angle, TimedEvents::Steps time)
{
    // A cycle of actions of zero length would loop forever within one step.
    constexpr std::size_t longestChain = 100;
    // If "a" has no length and names itself as its successor, the chain already holds "a", so the
    // repeat is reported and moved to time 1. The limit of 100 ends long chains of different
    // actions.
    if (time <= 0 && (std::ranges::count(actionChain, next) > 0 || actionChain.size() >= longestChain)) {
        ErrorReportClass::ReportError(ErrorReportClass::ROLE_FIGHTDATA_ERROR, next + " follows itself at once");
        time = 1;
    }
    events.registDelayPlayEvent(
        TimedEvents::DELAY_SET_NEXT_ACTION, time, [this, next, angle] { startAction(next, angle); });
}

void Role::playSound(const Value& sound)
{
    theEngine().playSound(Ref(sound["sound"].as<Sound>()), sound["volume"].toNumber());
}

void Role::createGrain(const Value& grain)
{
    if (grain)
        theEngine().createFightGrain(
            grain["tag"].toText(), PlayerBaseFun::CopyObject(grain), handler(this, &Role::roleFightGrainCreated));
}

void Role::roleFightGrainCreated(const std::string& grainTag)
{
    // The grain is looked up by its tag, and nothing happens if it can't be found.
    if (const auto grain = theEngine().getFightGrain(grainTag))
        grain->setScale(scaleX, scaleX, scaleX);
}

void Role::playPublicMovie(const std::string& key, const Value& param)
{
    // The counter gives each movie its own tag, so the same key can play several times at once.
    const auto effectTag = tag + "_publicMovie_" + key + "_" + std::to_string(publicMovieIndex++);
    theEngine().playFightEffectMovie(effectTag, key, handler(this, &Role::createFightEffectBack), param);
}

void Role::createFightEffectBack(const std::string& effectTag)
{
    if (const auto effect = theEngine().getFightEffect(effectTag))
        effect->setScale(scaleX, scaleX, scaleX);
}

}
