/*
 * Keeps the fighters in slots that are looked up by tag. A tag is first entered without a fighter
 * while its data loads; later a fighter is taken from the pool, set up and put into the same slot.
 * Removing one fighter clears its slot but leaves the list's length and the other indices as they
 * are, so a removal during the frame loop disturbs no neighbour. Both ways of removal end with
 * `releaseClassFree`, since a data class may have lost its last user.
 */
#include "FighterList.h"

#include "PleaseWait.h"
#include "battle/player/BattlePlayer.h"
#include "battle/player/RoundRunner.h"
#include "battle/player/data/DataClassList.h"
#include "gpuViewer.h"

namespace game {

std::size_t FighterList::indexOf(const std::string& tag) const
{
    const auto found = std::ranges::find_if(fighterList, [&](const Slot& slot) { return slot && slot->tag == tag; });
    return static_cast<std::size_t>(found - fighterList.begin());
}

void FighterList::pushNewEmptyFighter(const std::string& tag, const std::string& className)
{
    if (indexOf(tag) < fighterList.size())
        return;
    // Reuses the first cleared slot and grows the list only if there is none: with A, empty, C in
    // the list, a new tag goes to index 1.
    const auto free = std::ranges::find_if(fighterList, [](const Slot& slot) { return !slot; });
    (free == fighterList.end() ? fighterList.emplace_back() : *free) = Entry { tag, className };
    player.pleaseWait().showPleaseWait(tag, player.getFighterPos(tag));
}

void FighterList::setNewFighter(const std::string& tag, std::string className, int angle, Point standPoint)
{
    // A second call for a fighter on the stage changes nothing, not even its angle or position.
    if (getFighterByTag(tag))
        return;
    if (className.empty())
        className = getFighterClassNameByTag(tag).value_or("");
    const auto data = player.dataClasses().getDataClass<FighterData>(className);
    if (!data || !player.view()) {
        player.traceMsg("no fighter can be made for ", tag, " of the class \"", className, "\"");
        return removeFighter(tag); // otherwise every round would wait for it
    }
    const auto fighter = BattlePools::getObject<fighterBase>();
    fighter->overWriteParam(player, *player.view()->getFighterSpr(),
        { data, className, tag, fighterScale, angle, standPoint, fighterSmoothingMode });
    if (const auto index = indexOf(tag); index < fighterList.size())
        fighterList[index]->classPointer = fighter;
    else
        fighterList.push_back(Entry { tag, className, fighter });
}

void FighterList::empty(Slot& slot)
{
    // The slot is cleared before the fighter is released, so that lookups made during `Release`
    // neither find it nor count its class as used.
    const auto entry = std::exchange(slot, {});
    if (!entry || !entry->classPointer)
        return;
    entry->classPointer->Release();
    BattlePools::returnObject(entry->classPointer);
}

void FighterList::removeFighter(const std::string& tag)
{
    if (const auto index = indexOf(tag); index < fighterList.size())
        empty(fighterList[index]);
    player.rounds().releaseClassFree();
}

void FighterList::fighterRelease()
{
    for (auto& slot : std::exchange(fighterList, {}))
        empty(slot);
    player.rounds().releaseClassFree();
}

void FighterList::fighterFrameMove()
{
    // A fighter's step may begin the next round, which changes the list.
    for (std::size_t i = 0; i < fighterList.size(); ++i)
        if (const auto fighter = fighterList[i] ? fighterList[i]->classPointer : nullptr)
            fighter->runFrameFun();
}

Ref<fighterBase> FighterList::getFighterByTag(const std::string& tag) const
{
    // Null both for an unknown tag and for one that is still loading; `getFighterClassNameByTag`
    // tells the two apart.
    const auto index = indexOf(tag);
    return index < fighterList.size() ? fighterList[index]->classPointer : nullptr;
}

std::optional<std::string> FighterList::getFighterClassNameByTag(const std::string& tag) const
{
    const auto index = indexOf(tag);
    return index < fighterList.size() ? std::optional(fighterList[index]->className) : std::nullopt;
}

bool FighterList::allFighterReady() const
{
    // Cleared slots are skipped, but one loading fighter is enough for false. An empty list counts
    // as ready.
    return std::ranges::all_of(
        fighterList, [](const Slot& slot) { return !slot || (slot->classPointer && slot->classPointer->IsReady()); });
}

bool FighterList::caseClassFree(const std::string& className) const
{
    // A loading entry counts as a user too, so its class is not free while the fighter is still to
    // come.
    return std::ranges::none_of(fighterList, [&](const Slot& slot) { return slot && slot->className == className; });
}

}
