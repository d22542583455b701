#pragma once

#include "RoleValues.h"
#include "TimedEvents.h"

namespace game {

class Role;

/**
 * Compiles one action of a role into timed events. Each act shows the animation "baseKey" at "actCoord" and "angle",
 * may "move", triggers its "extras", and says in "gotoNext" when the next act starts. "actionInfo" says how acts repeat
 * for several targets and several blows.
 */
class ActionCompiler {
public:
    /** A negative delay means that the action should have started that many steps ago. */
    ActionCompiler(Role& role, const std::string& name, double angle, int delay);

    /** Returns the timeline (the "course"): records of "node" and "delay", from ["start"] to ["end"]. */
    Value compile(const Value& targets);
    /** When the last act ends. */
    TimedEvents::Steps endTime() const { return nowTime; }

private:
    std::vector<int> getParseRepeatActKey() const;
    /** Adds to the size of the action. Returns false once that exceeds the limit. */
    bool spend(std::size_t size);
    void parseAct(int index, const Value& act);
    void parseMove(const Value& move);
    void parseExtras(const Value& extra);
    void parseGotoNext(const Value& act);

    void addOwnNode(const char* node);
    void placeAt(TimedEvents::Steps time, const Coord& place);
    template <class Field> void setRoleData(TimedEvents::Kind kind, Field RoleFigure::*field, Field value);

    Role& role;
    TimedEvents& events;
    const std::string name;
    ActionState state;
    RoleValues values;
    TimedEvents::Steps nowTime;
    std::size_t size = 0; // acts, steps of moves, and extras with the targets that each notes
    const Value nodes = list();
};

}
