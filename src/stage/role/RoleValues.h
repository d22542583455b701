#pragma once

#include "RoleFigure.h"

#include <map>

namespace game {

/** The state of an action while it is being compiled. */
struct ActionState {
    Value action;
    double initialAngle = 0;
    Coord initialCoord;
    int nowAngle = 0;
    Coord nowCoord;
    Value targets = list(); // the targets of the current pass
};

/**
 * Resolves the named values that acts use instead of numbers. "reKeyData" has a table for each kind of value. An entry
 * is a plain value, or a record whose type says how to compute it from the action's state. A missing or circular name
 * gives the kind's default.
 */
class RoleValues {
public:
    /** `grainIndex` is the role's counter for unique grain tags. */
    RoleValues(const RoleFigure& role, const ActionState& state, int& grainIndex);

    /** Begins a pass. Within a pass each name is resolved once, and then cached. */
    void startGetPubData() { temPubData.clear(); }
    /**
     * A sound resolves to a record of "sound" and "volume", a grain to the info for `FightGrain`. `baseAngle` is only
     * used for angle offsets.
     */
    Value getReKeyData(std::string_view kind, const Value& key, int baseAngle = 0);

    Coord coord(const Value& key) { return Coord(getReKeyData("coord", key)); }
    int time(const Value& key) { return getReKeyData("time", key).toInt(); }
    int angle(const Value& key) { return getReKeyData("angle", key).toInt(); }

private:
    struct Asked {
        Value entry; // absent gives the default
        Value key;
        int baseAngle = 0;
    };
    using Resolver = Value (RoleValues::*)(const Asked&);

    static Resolver resolverOf(std::string_view kind);
    bool caseScaleData(std::string_view kind, const Value& key) const;
    Value inScale(std::string_view kind, const Value& key, const Value& value) const;

    Value resolveTerm(const Asked& asked);
    Value resolveNum(const Asked& asked);
    Value resolveTime(const Asked& asked);
    Value resolveSpeed(const Asked& asked);
    Value resolveDistance(const Asked& asked);
    Value resolveCoord(const Asked& asked);
    Value resolveCoordOffset(const Asked& asked);
    Value resolveNode(const Asked& asked);
    Value resolveAngle(const Asked& asked);
    Value resolveAngleOffset(const Asked& asked);
    Value resolveAlpha(const Asked& asked);
    Value resolveSound(const Asked& asked);
    Value resolveGrain(const Asked& asked);

    int calculate(const Value& entry, const Value& names);
    std::string getReplaceStr(std::string formula, const Value& names);
    Coord coordOfType(int type);
    int angleOfType(const Value& entry);
    /** The mean over the targets. A target whose role is gone counts as the origin. */
    Coord meanOfTargets(const std::function<Coord(RoleFigure&)>& placeOf) const;
    Coord placeBefore(RoleFigure& target);
    double getNowParseAttackDis();

    using NamedFields = std::initializer_list<std::pair<const char*, const char*>>; // each field with its kind
    /** A record with the source's type and the resolved values of those listed fields that the source has. */
    Value resolveFields(const Value& source, NamedFields fields);
    Value resolveAutoPlay(const Value& source);

    const RoleFigure& role;
    const ActionState& state;
    int& grainIndex;
    const Value reKeyData;
    // The cache; an entry is empty while it is being resolved.
    std::map<std::pair<std::string, std::string>, std::optional<Value>> temPubData;
    int depth = 0;
};

}
