#pragma once

#include "RoleFigure.h"

#include <map>

namespace game {

/** How far the planning of an action has come. */
struct ActionState {
    Value action;
    double initialAngle = 0;
    Coord initialCoord;
    int nowAngle = 0;
    Coord nowCoord;
    Value targets = list(); // of this pass
};

/**
 * Acts hold no numbers, but names of values. "reKeyData" has a table for each kind of them, whose entries are plain
 * values, or records with a type that tells how the value follows from the state of the action. A name that is missing,
 * or needs itself, gives the kind's default.
 */
class RoleValues {
public:
    /** The index counts the grains of the role, which are named by it. */
    RoleValues(const RoleFigure& role, const ActionState& state, int& grainIndex);

    /** Begins a pass. Within one, each name keeps the value that it had when it was first asked for. */
    void startGetPubData() { temPubData.clear(); }
    /** A sound is a record of "sound" and "volume", a grain what FightGrain takes. Angle offsets need the base. */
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
    /** The mean over the targets. One whose role is gone adds nothing, but counts. */
    Coord meanOfTargets(const std::function<Coord(RoleFigure&)>& placeOf) const;
    Coord placeBefore(RoleFigure& target);
    double getNowParseAttackDis();

    using NamedFields = std::initializer_list<std::pair<const char*, const char*>>; // each field with its kind
    /** A record with the source's type, and the values of those fields that name one. */
    Value resolveFields(const Value& source, NamedFields fields);
    Value resolveAutoPlay(const Value& source);

    const RoleFigure& role;
    const ActionState& state;
    int& grainIndex;
    const Value reKeyData;
    std::map<std::pair<std::string, std::string>, std::optional<Value>> temPubData; // empty while it is worked out
    int depth = 0;
};

}
