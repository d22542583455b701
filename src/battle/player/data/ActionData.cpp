/*
 * Completes and checks action data in place, then connects it with pictures. `prepare` must run
 * before `link`, which relies on the entry types and shadow entries that it fills in. `zonesOf` is
 * the lookup used during play. Combined actions are passed over in the first two, because their
 * zones belong to other actions and are handled there.
 */
#include "ActionData.h"

#include "FighterData.h"
#include "battle/player/Round.h"
#include "battle/player/Singleton.h"
#include "runtime/data/Limits.h"

namespace game::ActionData {

namespace {

constexpr const char* draw = "draw";
constexpr const char* setShadow = "setShadow";

// A fighter has some thousand entries. Shared zones let a few bytes ask for any amount.
constexpr std::size_t mostEntries = 50000;
constexpr std::size_t largestShadow = 100; // values

void eachZone(const Value& actions, const std::function<void(const Value&)>& visit)
{
    for (const auto& [name, action] : actions.fields())
        if (action["type"] != combined)
            for (const auto& [angleKey, zones] : action["listByAngle"].fields())
                for (const auto& zone : zones.items())
                    visit(zone);
}

void setDefault(const Value& holder, const char* key, const Value& value)
{
    // Writes the key in either case, but a value that is already there is kept.
    holder.set(key, holder[key].otherwise(value));
}

Ref<SmallUnit> unitOf(const Value& entry, const FighterData& data)
{
    return data.getResSmallUnit(entry["bmd"].toText(), entry["rectIndex"].toInt());
}

void createActListUnit(const Value& entry, const FighterData& data)
{
    setDefault(entry, "type", draw);
    setDefault(entry, "rotation", 0);
    if (entry["type"] != draw)
        return;
    setDefault(entry, "bmd", "bmd_fighter");
    // Failing here lets later code use the unit of a drawing entry without a null check.
    if (!unitOf(entry, data))
        throw Error("can't find small unit index = " + entry["rectIndex"].toText());
}

Value newShadowEntry(const FighterData& data)
{
    const auto pattern = data.getTotalData()["shadow"];
    // Each zone gets its own copy, because `link` later writes a "drawUnit" into the entry.
    const auto entry = pattern.isRecord() ? copy(pattern) : record({ { "resName", defResBase::shadowName } });
    entry.set("type", setShadow);
    return entry;
}

EffectAreas getCurZoneEffectArea(const std::vector<Value>& entries, const FighterData& data)
{
    // The first drawing entry alone decides where the fighter can be hit in this zone; without one
    // the zone has no areas.
    const auto first = std::ranges::find_if(entries, [](const Value& entry) { return entry["type"] == draw; });
    return first == entries.end() ? EffectAreas::none() : unitOf(*first, data)->areas;
}

void createZoneUnit(const Value& zone, const FighterData& data)
{
    if (!zone["actList"].isList())
        throw Error("missing Key : actList");
    setDefault(zone, "locked", false);
    // A locked zone ends its action, so it needs no step. Any other zone leads to the one after it
    // by default.
    if (!zone["locked"])
        setDefault(zone, "next", record({ { "type", "offset" }, { "zone", 1 } }));
    // The list is a copy that can grow or shrink, but its entries are still the shared records, so
    // their defaults are written to the original.
    auto entries = zone["actList"].items();
    for (const auto& entry : entries)
        createActListUnit(entry, data);
    const auto isShadow = [](const Value& entry) { return entry["type"] == setShadow; };
    if (zone["hideShadow"])
        std::erase_if(entries, isShadow);
    else if (std::ranges::none_of(entries, isShadow))
        entries.push_back(newShadowEntry(data));
    getCurZoneEffectArea(entries, data).write(zone);
    zone.set("actList", list(std::move(entries)));
}

Ref<SmallUnit> shadowOf(const Value& entry, const FighterData& data)
{
    // A unit from the fighter's own data goes before the default shadow, which is looked up by
    // "resName".
    if (const auto own = unitOf(entry, data))
        return own;
    setDefault(entry, "resName", defResBase::shadowName);
    return Singleton::getSingleton().defaultResBase.getDefaultRes(entry);
}

}

void prepare(const Value& actions, const FighterData& data)
{
    // `controlMode` falls back to "ready" when another action is missing, so this one is required.
    if (!actions[Motion::READY].isRecord())
        throw Error("missing Key : ready");
    // The pattern is copied into each zone that lacks a shadow, so its size is multiplied by the
    // number of zones.
    if (countValues(data.getTotalData()["shadow"], largestShadow) >= largestShadow)
        throw Error("the shadow is too large");
    std::size_t entries = 0;
    eachZone(actions, [&](const Value& zone) {
        // The 1 makes empty zones count too: three zones with four entries each count as 15. A
        // shared zone counts at each visit, and the limit is checked before any work on the zone.
        entries += 1 + zone["actList"].size();
        if (entries > mostEntries)
            throw Error("the actions are too large");
        createZoneUnit(zone, data);
    });
    copy(actions); // throws now, rather than later in `getActionData`, if the data cannot be copied
}

void link(const Value& actions, const FighterData& data)
{
    eachZone(actions, [&](const Value& zone) {
        for (const auto& entry : zone["actList"].items()) {
            if (entry["type"] == draw)
                entry.set("drawUnit", unitOf(entry, data));
            else if (entry["type"] == setShadow)
                entry.set("drawUnit", shadowOf(entry, data));
        }
    });
}

Value zonesOf(const Value& actions, const std::string& name, int angle)
{
    const auto action = actions[name];
    // For "ready" at angle 180 the key is "ready_180". A play list does not depend on the angle
    // passed here, and it is there only after `createCombinePlayList` has run.
    return action["type"] == combined ? action["playList"] : action["listByAngle"][name + '_' + std::to_string(angle)];
}

}
