/*
 * Upgrades a fighter's data to the newest version, then rewrites them so that each frame can be
 * drawn without further lookups. `fighterDataInit` leads through the steps: limit the size,
 * upgrade, fill the units with defaults, copy units and offsets into the frames of base acts and
 * grains, and erase the tables that have served their purpose. All of this changes the given data
 * in place, because a `Value` obtained from a record refers to the same record. A failure throws
 * midway and leaves the data partly changed. The remaining functions serve playback, which picks
 * frames by the nearest angle.
 */
#include "RoleData.h"

#include "runtime/data/Limits.h"
#include "stage/ErrorReportClass.h"
#include "stage/PlayerBaseFun.h"

#include <cmath>

namespace game::RoleData {

using namespace ConstDataClass;
using PlayerBaseFun::CopyObject;
using PlayerBaseFun::DeleteKeyData;

namespace {

// A fighter has some thousand elements and units of twenty values. Shared parts let a few bytes ask for any amount.
constexpr std::size_t mostElements = 20000;
// A unit is copied into each element that names it, so its size multiplies. A count of 100 is
// already refused.
constexpr std::size_t largestUnit = 100; // values

constexpr std::array offsetKeys { "bodyOffset", "shadowOffset", "headNameOffset" };
// Unlike `unitDefaults`, this leaves out `baseCoord`, which stays in the element because it is
// needed to draw it.
constexpr std::array bodyMeasures { "effectCoord", "effectAreaDis", "effectBottomDis", "bodyRect" };
constexpr std::array unitDefaults { "baseCoord", "effectCoord", "effectAreaDis", "effectBottomDis", "bodyRect" };

// A missing field fails as well, since its kind differs from the one asked for. What is returned
// is still part of the data, so callers may change it in place.
Value required(const Value& holder, const Value& key, Value::Kind kind = Value::Kind::record)
{
    if (holder[key].kind() != kind)
        throw Error("the fighter data lack " + key.toText());
    return holder[key];
}

Value requiredList(const Value& holder, const Value& key) { return required(holder, key, Value::Kind::list); }

int countIn(const Value& holder, const char* key)
{
    // Compared as a number before the conversion to an integer, so a huge value is caught: 1000
    // passes, 1001 throws. Negative counts become 0.
    if (holder[key].toNumber() > greatestCount)
        throw Error(std::string("the fighter data have too great a ") + key);
    return std::max(holder[key].toInt(), 0);
}

// Asks only whether the key exists, so a field that holds 0 is kept.
void setIfAbsent(const Value& holder, const Value& key, const Value& value)
{
    if (!holder.has(key))
        holder.set(key, value);
}

// Returns the stored value, so that what callers add to it ends up in the data.
Value setIfEmpty(const Value& holder, const Value& key, const Value& value)
{
    holder.set(key, holder[key].otherwise(value));
    return holder[key];
}

void addOffset(const Value& holder, const Value& key, const Value& offset)
{
    holder.set(key, PlayerBaseFun::getCoordAddition(holder[key], offset));
}

/** Adds the entry to a table of named values under the first unused name, and returns that name. */
std::string addNamedValue(const Value& data, const char* kind, const Value& entry)
{
    const auto table = setIfEmpty(required(data, "reKeyData"), kind, record());
    int number = 0;
    while (table[numbered(kind, number)])
        ++number;
    table.set(numbered(kind, number), entry);
    return numbered(kind, number);
}

Value typed(int type) { return record({ { "type", type } }); }

/** In version 1.00, every act played once at the fighter's position, and every action looped. */
void upDataVer100To11(const Value& data)
{
    data.set("ver", "1.1");
    setIfEmpty(data, "actionName", record());
    data.set("reKeyData",
        record({
            { "coord", record({ { "coord0", typed(COORD_TYPE_FIGHTER_INITAL_COORD) } }) },
            { "angle", record({ { "angle0", typed(ANGLE_TYPE_DIRECT_EQUAL_FIGHTER_INITAL_ANGLE) } }) },
        }));
    for (const auto& [name, action] : required(data, "action").fields()) {
        // An action without acts gets no successor either.
        if (!action.has("actNum"))
            continue;
        for (int i = 0; i < countIn(action, "actNum"); ++i) {
            const auto act = required(action, numbered("act", i));
            // These are names of the entries put into `reKeyData` above, not values.
            act.set("angle", "angle0");
            act.set("actCoord", "coord0");
            act.set("gotoNext", typed(GOTO_NEXT_TYPE_PLAY_COMPLETE));
        }
        // An action that names itself as its successor repeats, which keeps the old looping.
        action.set("nextAction", name);
    }
}

/** In version 1.1, a dodge could have no sound. */
void upDataVer11To12(const Value& data)
{
    data.set("ver", "1.2");
    const auto act = data["action"]["dodge"]["act0"];
    if (!act.isRecord())
        return;
    const auto extras = setIfEmpty(act, "extras", list());
    // A dodge that already plays some sound is left as it is.
    if (std::ranges::any_of(extras.items(), [](auto& extra) { return typeOf(extra) == OPERATE_TYPE_PLAY_SOUND; }))
        return;
    const auto sound
        = addNamedValue(data, "sound", record({ { "type", SOUND_TYPE_PLAY_BY_NAME }, { "className", "sou_dodge" } }));
    // The operation refers to its delay by name, so even a delay of 0 needs an entry in the table.
    const auto time = addNamedValue(data, "time", 0);
    extras.push(record({ { "delay", time }, { "type", OPERATE_TYPE_PLAY_SOUND }, { "key", sound } }));
}

std::string unitListKey(const Value& group) { return group.toText() + "_UnitList"; }

// The default is written into the data and not just returned, because `framesNear` later reads
// "angleList" directly.
std::vector<Value> anglesOf(const Value& animation)
{
    return setIfEmpty(animation, "angleList", list({ 0, 180 })).items();
}

void checkUnit(const Value& unit)
{
    if (countValues(unit, largestUnit) >= largestUnit)
        throw Error("the fighter data have too large a unit");
}

/** Throws if the data would grow too large when they are prepared. */
void checkSize(const Value& data)
{
    std::size_t elements = 0;
    const auto add = [&](std::size_t more) {
        // Checked after each addition, so the count stops soon after the limit instead of adding
        // up the whole data.
        elements += more;
        if (elements > mostElements)
            throw Error("the fighter data are too large");
    };
    // A negative count would turn into a huge unsigned number, hence the lower bound.
    for (const auto& [name, action] : data["action"].fields())
        add(std::clamp(action["actNum"].toInt(), 0, greatestCount));
    for (const auto* kind : { "baseAct", "grain" })
        for (const auto& [name, animation] : data[kind].fields())
            for (const auto& angle : anglesOf(animation)) {
                add(1);
                // A frame counts its body and shadow as well as its parts: one with 3 parts adds
                // 5.
                for (const auto& frame : animation[numbered("show_", angle)].items())
                    add(fighterPartKeyList.size() + countIn(frame, "partNum"));
            }
    for (const auto& group : data["fNameList"].items()) {
        const auto units = data[unitListKey(group)].items();
        add(units.size() + data["bodyfList"].size());
        if (units.size() > greatestCount)
            throw Error("the fighter data have too many units");
        std::ranges::for_each(units, checkUnit);
    }
    // The defaults are copied into units, so the same limit applies to them.
    for (const auto* key : unitDefaults)
        checkUnit(data[key]);
}

void prepareBodyUnits(const Value& data)
{
    const auto bodies = requiredList(data, "bodyfList").items();
    for (const auto& group : requiredList(data, "fNameList").items()) {
        // Only the groups of bodies take defaults; units of other groups keep just their own
        // fields.
        if (std::ranges::find(bodies, group) == bodies.end())
            continue;
        for (const auto& unit : requiredList(data, unitListKey(group)).items())
            for (const auto* key : unitDefaults) {
                if (!unit.has(key) && !data.has(key))
                    throw Error(std::string("the fighter data lack ") + key);
                // Each unit gets its own copy, so a later change to one doesn't reach the others.
                setIfAbsent(unit, key, CopyObject(data[key]));
            }
    }
}

// Returns the first unit with this index, or an empty value, which `prepareElement` reports.
Value getFNameIndexResInfo(const Value& data, const Value& group, const Value& index)
{
    for (const auto& unit : data[unitListKey(group)].itemsInPlace())
        if (unit["index"] == index)
            return unit;
    return {};
}

/** Copies the fields of the element's unit into the element. Returns false if there is no such unit. */
bool prepareElement(const Value& data, const Value& element)
{
    const auto group = element["fName"], index = element["unitIndex"];
    if (group.isAbsent() && element.has("textureKey")) // already prepared: frames may share an element
        return true;
    // Built while the group and the index are still there, as both are deleted below. Group "arm"
    // with index 3 gives "arm/arm3".
    element.set("textureKey", group.toText() + "/" + group.toText() + index.toText());
    const auto unit = getFNameIndexResInfo(data, group, index);
    if (!unit) {
        ErrorReportClass::ReportError(ErrorReportClass::ROLE_FIGHTDATA_ERROR,
            "can not get Unit fName is " + group.toText() + " uIndex is " + index.toText());
        return false;
    }
    // The unit's fields replace those of the same name in the element.
    for (const auto& [key, value] : unit.fields())
        element.set(key, CopyObject(value));
    for (const auto* key : { "index", "fName", "unitIndex" })
        DeleteKeyData(element, key, false);
    // Set after the copying, so a scale from the element or its unit takes precedence over 1.
    setIfAbsent(element, "scaleX", 1);
    setIfAbsent(element, "scaleY", 1);
    return true;
}

/** Moves the body's measures into the frame's extras. A missing one stays missing, so the role uses its default. */
void moveBodyMeasures(const Value& body, const Value& extras)
{
    // Works on a copy, so the turned signs don't get into the body's own records.
    const auto measures = CopyObject(body), point = measures["effectCoord"], area = measures["bodyRect"];
    const bool isMirrored = body["scaleX"].toNumber() < 0;
    if (isMirrored && point.isRecord())
        point.set("x", -point["x"].toNumber());
    // The mirrored rectangle starts at the former right edge. With x -20 and width 50 it covers
    // -20 to 30; mirrored it covers -30 to 20, so x becomes -30.
    if (isMirrored && area.isRecord())
        area.set("x", -(area["x"].toNumber() + area["width"].toNumber()));
    for (const auto* key : bodyMeasures) {
        // A measure that the frame already has in its extras wins over the unit's.
        if (measures.has(key))
            setIfAbsent(extras, key, measures[key]);
        DeleteKeyData(body, key, false);
    }
}

void prepareFrame(const Value& data, const Value& frame, const Value& offsets)
{
    setIfAbsent(frame, "extras", record());
    setIfAbsent(frame, "partNum", 0);
    const auto extras = required(frame, "extras");
    // The sums for the angle already include the fighter's own offsets. With an x of 5 for the
    // fighter, 3 for the angle and 1 in the frame, the frame ends up with 9.
    for (const auto* key : offsetKeys)
        addOffset(extras, key, offsets[key]);
    std::vector<std::string> elements(fighterPartKeyList.begin(), fighterPartKeyList.end());
    for (int i = 0; i < countIn(frame, "partNum"); ++i) {
        elements.push_back(numbered("part", i));
        // `drawParts` reads an offset for each part it shows, so a part without one gets zero.
        setIfAbsent(extras, numbered("part", i, "Offset"), Coord());
    }
    for (const auto& key : elements)
        if (frame[key] && prepareElement(data, required(frame, key))) {
            setIfAbsent(frame[key], "rotation", 0);
            setIfAbsent(frame[key], "alpha", 1);
        }
    // Has to follow the loop, which copies the measures from the unit into the body.
    if (frame["body"])
        moveBodyMeasures(frame["body"], extras);
}

void prepareBaseAct(const Value& data, const Value& baseAct)
{
    for (const auto& angle : anglesOf(baseAct)) {
        const auto offsets = record();
        for (const std::string key : offsetKeys) {
            const auto ofAngle = numbered(key + "_", angle);
            offsets.set(key, PlayerBaseFun::getCoordAddition(baseAct[ofAngle], data[key]));
            // The frames take over this offset through `offsets`, so the act no longer needs it.
            baseAct.erase(ofAngle);
        }
        for (const auto& frame : requiredList(baseAct, numbered("show_", angle)).items())
            prepareFrame(data, frame, offsets);
    }
}

void prepareGrain(const Value& data, const Value& grain)
{
    for (const auto& angle : anglesOf(grain)) {
        // Builds keys such as "part2Offset_180", for part 2 at an angle of 180.
        const auto ofAngle = [&](int part) { return numbered("part", part, "Offset_") + angle.toText(); };
        for (const auto& frame : requiredList(grain, numbered("show_", angle)).items())
            for (int i = 0; i < countIn(frame, "partNum"); ++i) {
                if (!prepareElement(data, required(frame, numbered("part", i))))
                    continue;
                setIfAbsent(frame, "extras", record());
                // Stored in the grain, so the next line finds an offset even if the data gave
                // none.
                setIfAbsent(grain, ofAngle(i), Coord());
                addOffset(required(frame, "extras"), numbered("part", i, "Offset"), grain[ofAngle(i)]);
            }
        // Erased only after the last frame, since all frames of this angle read the same offsets.
        // The loop ends at the first number that has no entry.
        for (int i = 0; grain.has(ofAngle(i)); ++i)
            grain.erase(ofAngle(i));
    }
}

// Must come last, as the preparation reads these tables. Since the version and the lists are gone
// afterwards, preparing the same data a second time throws.
void dropWhatFramesHoldNow(const Value& data)
{
    for (const auto& group : data["fNameList"].items())
        data.erase(unitListKey(group));
    for (const auto* key : { "fNameList", "bodyfList", "baseCoord", "ver" })
        data.erase(key);
    for (const auto* key : bodyMeasures)
        data.erase(key);
    for (const auto* key : offsetKeys)
        data.erase(key);
}

}

Value getNewVerFighterData(const Value& data)
{
    constexpr std::array upgrades { upDataVer100To11, upDataVer11To12 }; // in the order of NOW_VER_LIST
    const auto version = data["ver"];
    const auto known = std::ranges::find(NOW_VER_LIST, version.text());
    if (known == NOW_VER_LIST.end())
        throw Error("the fighter data have the unknown version " + version.toText());
    // Starts at the place of the data's version: "1.00" runs both upgrades, "1.1" only the second,
    // "1.2" none. A new version therefore needs an entry in both arrays.
    for (std::size_t index = known - NOW_VER_LIST.begin(); index < upgrades.size(); ++index)
        upgrades[index](data);
    return data;
}

void fighterDataInit(const Value& data)
{
    // Comes before the upgrade and the copying, so data that are too large fail before they grow.
    checkSize(data);
    getNewVerFighterData(data);
    for (const auto* key : { "actionName", "reKeyData", "action" })
        required(data, key);
    prepareBodyUnits(data);
    for (const auto& [name, baseAct] : required(data, "baseAct").fields())
        prepareBaseAct(data, baseAct);
    for (const auto& [name, grain] : data["grain"].fields())
        prepareGrain(data, grain);
    dropWhatFramesHoldNow(data);
}

int typeOf(const Value& holder)
{
    const auto type = holder["type"];
    // A type of 2.5 converts to 2, which differs from it, so the result is -1.
    return type == type.toInt() ? type.toInt() : -1;
}

std::string numbered(std::string_view before, const Value& number, std::string_view after)
{
    return std::string(before).append(number.toText()).append(after);
}

double getNearestAngle(double angle, const Value& angleList)
{
    // Brings the angle into the range from 0 up to 360: -90 becomes 270. An infinite angle or NaN
    // counts as 0.
    angle = std::isfinite(angle) ? angle - 360 * std::floor(angle / 360) : 0;
    double nearest = 0, least = INFINITY;
    for (const auto& listed : angleList.itemsInPlace()) {
        // Takes the shorter way round: 350 and 0 are 350 apart, so their distance is 10.
        const double apart = std::abs(listed.toNumber() - angle), distance = apart < 180 ? apart : 360 - apart;
        // Strictly less, so the earlier angle keeps a tie: 90 between 0 and 180 gives 0.
        if (distance < least) {
            least = distance;
            nearest = listed.toNumber();
        }
    }
    return nearest;
}

Value framesNear(const Value& animation, double angle)
{
    // The key is built from the listed angle and not the requested one: for 170 with the angles 0
    // and 180, it is "show_180".
    return animation[numbered("show_", getNearestAngle(angle, animation["angleList"]))];
}

}
