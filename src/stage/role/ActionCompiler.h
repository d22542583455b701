#pragma once

#include "RoleValues.h"
#include "TimedEvents.h"

namespace game {

class Role;

/**
 * Plans one action of a role from its start to its end, as timed events. Each act shows the base act "baseKey" at
 * "actCoord" and "angle", may "move", sets off its "extras", and tells in "gotoNext" when the next one starts.
 * "actionInfo" tells how the acts go round for several targets and several blows.
 */
class ActionCompiler {
public:
    /** An action that is late has a delay below 0. */
    ActionCompiler(Role& role, const std::string& name, double angle, int delay);

    /** Gives the course for the caller: records of "node" and "delay", from ["start"] to ["end"]. */
    Value compile(const Value& targets);
    /** When the last act ends. */
    TimedEvents::Steps endTime() const { return nowTime; }

private:
    std::vector<int> getParseRepeatActKey() const;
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
    const Value nodes = list();
};

}
