/*
 * Turns the names that acts use into numbers, coordinates and records. getReKeyData is the way in:
 * it picks a resolver by kind, and the resolvers call it again for the names inside their own
 * entries, so one request may walk a whole chain. Results are cached by kind and name, so after a
 * change to the action's state, names that are already resolved keep their old value until
 * startGetPubData. The role, the state and the grain counter are held by reference and must
 * outlive the object.
 */
#include "RoleValues.h"

#include "AngleClass.h"
#include "MoveClass.h"
#include "RoleData.h"
#include "services/Arithmetic.h"
#include "services/Utilities.h"
#include "stage/BasePlayer.h"

namespace game {

using RoleData::typeOf;

namespace {

// Each nested name adds several calls to the stack, so a chain is cut off here even if it isn't
// circular.
constexpr int deepestReference = 100; // the limit for names that refer to other names

bool isNumber(const Value& entry) { return entry.kind() == Value::Kind::number; }
// 3.0 passes and 3.5 doesn't; resolveNum, for example, turns the latter into 0.
bool isWhole(const Value& entry) { return isNumber(entry) && std::trunc(entry.toNumber()) == entry.toNumber(); }
bool isCoord(const Value& entry) { return entry.has("x") && entry.has("y") && entry.has("z"); }
int truncated(double number) { return Value(number).toInt(); }
// The long long constant keeps the sum from overflowing for a large angle. 270 gives 90, but a
// negative sum stays negative: -270 gives -90.
int opposite(int angle) { return int((angle + 180LL) % 360); }

Coord positionOf(RoleFigure& role) { return role.getCoord(); }
// The offset is the raw value from the data, without the role's scale that
// RoleFigure::getEffectCoord applies.
Coord effectPointOf(RoleFigure& role) { return role.getCoord() + Coord(role.getExtrasData("effectCoord")); }

}

RoleValues::RoleValues(const RoleFigure& role, const ActionState& state, int& grainIndex)
    : role(role)
    , state(state)
    , grainIndex(grainIndex)
    , reKeyData(role.getFighterData()["reKeyData"])
{
}

RoleValues::Resolver RoleValues::resolverOf(std::string_view kind)
{
    static constexpr std::pair<std::string_view, Resolver> resolvers[] {
        { "coord", &RoleValues::resolveCoord },
        { "angle", &RoleValues::resolveAngle },
        { "time", &RoleValues::resolveTime },
        { "term", &RoleValues::resolveTerm },
        { "num", &RoleValues::resolveNum },
        { "speed", &RoleValues::resolveSpeed },
        { "distance", &RoleValues::resolveDistance },
        { "coordOffset", &RoleValues::resolveCoordOffset },
        { "angleOffset", &RoleValues::resolveAngleOffset },
        { "node", &RoleValues::resolveNode },
        { "alpha", &RoleValues::resolveAlpha },
        { "sound", &RoleValues::resolveSound },
        { "grain", &RoleValues::resolveGrain },
    };
    for (const auto& [name, resolver] : resolvers)
        if (name == kind)
            return resolver;
    return nullptr;
}

// An unknown kind gives 0. For an absent entry, or at the depth limit, the resolver runs with an
// empty request, which makes it return its default; that result is neither scaled nor cached.
Value RoleValues::getReKeyData(std::string_view kind, const Value& key, int baseAngle)
{
    const auto resolve = resolverOf(kind);
    if (!resolve)
        return 0;
    const auto entry = reKeyData[kind][key];
    if (entry.isAbsent() || depth >= deepestReference)
        return (this->*resolve)({});
    // The empty entry goes in before resolving and marks the name as in progress. If "a" needs "b"
    // and "b" needs "a", the second request for "a" finds its entry still empty, which reveals the
    // circle. Nested requests add entries meanwhile, but a std::map keeps `known` valid.
    const auto [known, isNew] = temPubData.try_emplace({ std::string(kind), key.toText() });
    if (isNew) {
        ++depth;
        known->second = inScale(kind, key, (this->*resolve)({ entry, key, baseAngle }));
        --depth;
    }
    if (known->second)
        return *known->second;
    // Only the inner request gets the default. The outer one goes on, and caches a result that was
    // computed with it.
    ErrorReportClass::ReportError(ErrorReportClass::ROLE_FIGHTDATA_ERROR, key.toText() + " refers to itself");
    return (this->*resolve)({});
}

bool RoleValues::caseScaleData(std::string_view kind, const Value& key) const
{
    return std::ranges::count(reKeyData["scaleData"][kind].itemsInPlace(), key) > 0;
}

Value RoleValues::inScale(std::string_view kind, const Value& key, const Value& value) const
{
    if (!caseScaleData(kind, key))
        return value;
    const double scale = role.getRoleScale();
    if (kind == "speed" || kind == "distance")
        return value.toNumber() * scale;
    const Coord place(value);
    return kind == "coord" ? Value(Coord(place.x * scale, place.y * scale, place.z * scale)) : value;
}

Value RoleValues::resolveTerm(const Asked& asked)
{
    using namespace ConstDataClass;
    // Only the first target decides, even if the action has several.
    const bool succeeds(state.targets[0]["success"]);
    return typeOf(asked.entry) == (succeeds ? TERM_TYPE_ACTION_SUCCESS : TERM_TYPE_ACTION_FAIL);
}

Value RoleValues::resolveNum(const Asked& asked)
{
    if (typeOf(asked.entry) == ConstDataClass::NUM_TYPE_CALC)
        return calculate(asked.entry, reKeyData["num"]["reKey"]);
    return isWhole(asked.entry) ? asked.entry : 0;
}

Value RoleValues::resolveTime(const Asked& asked)
{
    if (typeOf(asked.entry) == ConstDataClass::TIME_TYPE_CALC)
        return calculate(asked.entry, reKeyData["time"]["reKey"]);
    return isWhole(asked.entry) ? asked.entry : 0;
}

// With "num1" resolved to 30, the formula "num1*2" becomes "30*2" and gives 60. A fraction in the
// result is dropped, so calculated times and numbers are whole.
int RoleValues::calculate(const Value& entry, const Value& names)
{
    return truncated(Arithmetic::getStrResult(getReplaceStr(entry["calc"].toText(), names)));
}

/** Names are replaced as plain substrings: "time1" also matches in "time10". */
std::string RoleValues::getReplaceStr(std::string formula, const Value& names)
{
    for (const auto& [kind, keys] : names.fields())
        for (const auto& key : keys.items()) {
            const auto name = key.toText();
            // The list of names is shared by all formulas of the kind, so a name is resolved only
            // if this formula contains it. Without the check, a formula whose own name is in the
            // list would count as circular.
            if (!name.empty() && formula.find(name) != formula.npos)
                formula = BaseFun::ReplaceString({ name }, { getReKeyData(kind.toText(), key) }, formula);
        }
    return formula;
}

// Accepts fractions, unlike times and numbers, but converts them to an int; resolveAlpha keeps
// them.
Value RoleValues::resolveSpeed(const Asked& asked) { return isNumber(asked.entry) ? asked.entry.toInt() : 0; }

Value RoleValues::resolveAlpha(const Asked& asked) { return isNumber(asked.entry) ? asked.entry : 0; }

Value RoleValues::resolveNode(const Asked& asked) { return asked.entry.isList() ? asked.entry : list(); }

Value RoleValues::resolveDistance(const Asked& asked)
{
    const auto& entry = asked.entry;
    if (typeOf(entry) != ConstDataClass::DISTANCE_TYPE_BETWEEN_TWO_COORDS)
        return isWhole(entry) ? entry : 0;
    const auto start = coord(entry["startCoord"]), end = coord(entry["endCoord"]);
    return truncated(MoveClass::getDistanceBetweenCoords(start, end));
}

// An entry with x, y and z is final, and its "coordOffset" is ignored. Only a place computed from
// a type gets the offset added.
Value RoleValues::resolveCoord(const Asked& asked)
{
    if (isCoord(asked.entry))
        return Coord(asked.entry);
    const auto place = coordOfType(typeOf(asked.entry));
    const auto offset = asked.entry["coordOffset"];
    return offset ? place + Coord(getReKeyData("coordOffset", offset)) : place;
}

Coord RoleValues::coordOfType(int type)
{
    using namespace ConstDataClass;
    switch (type) {
    case COORD_TYPE_FIGHTER_NOW_COORD:
        return state.nowCoord;
    case COORD_TYPE_FIGHTER_INITAL_COORD:
        return state.initialCoord;
    case COORD_TYPE_FACE_ENEMIES: // a little nearer to the viewer, so that the attacker is drawn in front
        return meanOfTargets([this](RoleFigure& target) { return placeBefore(target); }) + Coord(0, 1, 0);
    case COORD_TYPE_ENEMYS_NOW_COORD:
        return meanOfTargets(positionOf);
    case COORD_TYPE_ENEMYS_EFFECT_COORD:
        return meanOfTargets(effectPointOf);
    default:
        return {};
    }
}

Coord RoleValues::meanOfTargets(const std::function<Coord(RoleFigure&)>& placeOf) const
{
    Coord sum;
    for (const auto& target : state.targets.items())
        if (const auto found = RoleFigure::find(target["tag"]))
            sum = sum + placeOf(*found);
    // The lower limit of 1 avoids a division by zero: without targets the mean is the origin.
    const double count = std::max<double>(state.targets.size(), 1);
    return { sum.x / count, sum.y / count, sum.z / count };
}

// Keeps the attacker on the side where it already stands. With an aim at x 500, an effectAreaDis
// of 50 and an attack radius of 30, the gap is 80: an attacker at x 100 goes to 420, one at 600 to
// 580. Equal x counts as the right side. The place is at z 0, whatever the height of the target.
Coord RoleValues::placeBefore(RoleFigure& target)
{
    const auto aim = effectPointOf(target);
    const double gap = target.getExtrasData("effectAreaDis").toNumber() + getNowParseAttackDis();
    return { state.nowCoord.x < aim.x ? aim.x - gap : aim.x + gap, aim.y, 0 };
}

// Only a circle around the current position widens the gap; any other area adds nothing.
double RoleValues::getNowParseAttackDis()
{
    const auto area = state.action["actionInfo"]["actionEffectArea"];
    if (typeOf(area) != ConstDataClass::EFFECT_AREA_TYPE_CIRCLE_NOW_COORD_RADIUS)
        return 0;
    return getReKeyData("distance", area["radius"]).toNumber();
}

Value RoleValues::resolveCoordOffset(const Asked& asked)
{
    using namespace ConstDataClass;
    if (isCoord(asked.entry))
        return Coord(asked.entry);
    const int type = typeOf(asked.entry);
    // Relies on the order of the constants: every type that is handled must lie between these two.
    if (type < COORD_OFFSET_TYPE_MORMAL || type > COORD_OFFSET_TYPE_FIGHTER_BACKWARD)
        return Coord();
    auto offset = coord(asked.entry["coord"]);
    // Offsets are written for a role that faces right, and only x is mirrored. With x 40, a
    // forward offset stays 40 at angle 0 and becomes -40 at 180; a backward one does the reverse.
    const bool facesRight = state.nowAngle % 360 >= 270 || state.nowAngle % 360 < 90;
    if (type == (facesRight ? COORD_OFFSET_TYPE_FIGHTER_BACKWARD : COORD_OFFSET_TYPE_FIGHTER_FORWARD))
        offset.x = -offset.x;
    return offset;
}

Value RoleValues::resolveAngle(const Asked& asked)
{
    if (isWhole(asked.entry))
        return asked.entry;
    const int base = angleOfType(asked.entry);
    // The base goes along because the sign of an angle offset can depend on which way the base
    // points.
    return base + getReKeyData("angleOffset", asked.entry["angleOffset"], base).toNumber();
}

int RoleValues::angleOfType(const Value& entry)
{
    using namespace ConstDataClass;
    using namespace AngleClass;
    // A lambda, so that the two coordinates are resolved only for the types that use them.
    const auto startToEnd = [&](int plane) {
        const auto start = coord(entry["startCoord"]), end = coord(entry["endCoord"]);
        return truncated(getAngle(plane, start, end));
    };
    switch (typeOf(entry)) {
    case ANGLE_TYPE_DIRECT_EQUAL_FIGHTER_INITAL_ANGLE:
        return truncated(state.initialAngle);
    case ANGLE_TYPE_DIRECT_OPPOSITE_FIGHTER_INITAL_ANGLE:
        return opposite(truncated(state.initialAngle));
    case ANGLE_TYPE_DIRECT_EQUAL_FIGHTER_NOW_ANGLE:
        return state.nowAngle;
    case ANGLE_TYPE_DIRECT_OPPOSITE_FIGHTER_NOW_ANGLE:
        return opposite(state.nowAngle);
    case ANGLE_TYPE_DIRECT_START_COORD_TO_END_COORD:
        return startToEnd(SIGHT_DIRECT_TYPE_OPPOSITE_Z);
    case ANGLE_TYPE_ROTATION_START_COORD_TO_END_COORD:
        return startToEnd(SIGHT_DIRECT_TYPE_OPPOSITE_Y);
    case ANGLE_TYPE_DIRECT_FACE_ENEMYS:
        return truncated(getAngle(SIGHT_DIRECT_TYPE_OPPOSITE_Z, state.nowCoord, meanOfTargets(positionOf)));
    case ANGLE_TYPE_OFFSET_FROM_ANGLE:
        return angle(entry["angle"]);
    default:
        return 0;
    }
}

Value RoleValues::resolveAngleOffset(const Asked& asked)
{
    using namespace ConstDataClass;
    if (isWhole(asked.entry))
        return asked.entry;
    const int type = typeOf(asked.entry);
    if (type < ANGLE_OFFSET_NORMAL || type > ANGLE_OFFSET_LOWER_HEAD)
        return 0;
    const int offset = angle(asked.entry["angle"]) % 360;
    // Rising and lowering turn opposite ways on the two sides, so one of them is negated. A rise
    // of 30 gives -30 for a base of 0 and +30 for a base of 180; a normal offset keeps its sign.
    // Here 90 counts as rightward and 270 doesn't, the reverse of the limits in
    // resolveCoordOffset.
    const bool isRightward = asked.baseAngle % 360 > 270 || asked.baseAngle % 360 <= 90;
    return type == (isRightward ? ANGLE_OFFSET_RISE_HEAD : ANGLE_OFFSET_LOWER_HEAD) ? -offset : offset;
}

Value RoleValues::resolveSound(const Asked& asked)
{
    // Other types give an empty string instead of a record.
    if (typeOf(asked.entry) != ConstDataClass::SOUND_TYPE_PLAY_BY_NAME)
        return "";
    return record({ { "sound", theEngine().getSoundRes(asked.entry["className"].toText()) },
        { "volume", asked.entry["volume"].toNumber(1) } });
}

Value RoleValues::resolveFields(const Value& source, NamedFields fields)
{
    const auto resolved = record();
    if (source.has("type"))
        resolved.set("type", source["type"]);
    for (const auto& [field, kind] : fields)
        if (source[field])
            resolved.set(field, getReKeyData(kind, source[field]));
    return resolved;
}

// The counter advances each time a grain is resolved, not each time it is asked for: within a pass
// the cache returns the same record with the same tag. For a role tagged "r1", the key "fire" and
// a counter of 7, the tag is "r1_grain_fire_7".
Value RoleValues::resolveGrain(const Asked& asked)
{
    const auto& recipe = asked.entry;
    if (recipe.isAbsent())
        return "";
    const auto grain = resolveFields(recipe, { { "actCoord", "coord" }, { "num", "num" } });
    if (!grain.has("num"))
        grain.set("num", 1);
    // Set even if the recipe has no life, while "weightiness" is copied without being resolved.
    grain.set("life", time(recipe["life"]));
    grain.set("weightiness", recipe["weightiness"]);
    if (recipe["move"])
        grain.set("move",
            resolveFields(recipe["move"],
                { { "speed", "speed" }, { "time", "time" }, { "startCoord", "coord" }, { "endCoord", "coord" } }));
    if (recipe["autoPlay"])
        grain.set("autoPlay", resolveAutoPlay(recipe["autoPlay"]));
    grain.set("tag", role.tag + "_grain_" + asked.key.toText() + "_" + std::to_string(grainIndex++));
    return grain;
}

// Each nested record is resolved on its own, as its fields have their own kinds. The grain key is
// copied as it is, and the role's tag is stored beside it.
Value RoleValues::resolveAutoPlay(const Value& source)
{
    const auto play = resolveFields(source, {});
    if (const auto pictures = source["resData"]) {
        play.set("resData", resolveFields(pictures, { { "angle", "angle" } }));
        play["resData"].set("roleTag", role.tag);
        if (pictures["grainKey"])
            play["resData"].set("grainKey", pictures["grainKey"]);
    }
    if (const auto fade = source["alphaPlay"])
        play.set("alphaPlay", resolveFields(fade, { { "startAlpha", "alpha" }, { "endAlpha", "alpha" } }));
    if (const auto turn = source["rotationPlay"])
        play.set("rotationPlay", resolveFields(turn, { { "startRotation", "angle" }, { "endRotation", "angle" } }));
    return play;
}

}
