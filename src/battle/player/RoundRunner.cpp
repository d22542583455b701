/*
 * Plays queued rounds one after another by asking fighters to act. `roundInit` starts it,
 * `playRound` appends rounds, and `checkRunNextRound` moves on when all fighters are ready. A
 * round first has its new fighters and their data classes prepared, which may wait for the
 * loader's callbacks; then `doRound` starts the immediate units and files the others until a
 * response event triggers them. Listeners can end or advance the run during a dispatch, so the
 * state is checked again afterwards.
 */
#include "RoundRunner.h"

#include "BattlePlayer.h"
#include "data/DataClassList.h"
#include "view/FighterList.h"

namespace game {

void RoundRunner::roundInit()
{
    if (std::exchange(isRunning, true))
        return;
    roundIndex = -1;
    dispatchID = 0;
    player.addEventListener(ResponseEvent::RESPONSE, handler(this, &RoundRunner::responseEventFun));
    // The queue is still empty here, as `playRound` ignores calls while nothing runs. If the
    // fighters are ready, this reports index -1 as complete, and a listener can answer with the
    // first rounds.
    checkRunNextRound();
    player.addEventListener(ResponseEvent::ISREADY, handler(this, &RoundRunner::checkRunNextRound));
}

void RoundRunner::roundRelease()
{
    player.removeEventListener(ResponseEvent::ISREADY, handler(this, &RoundRunner::checkRunNextRound));
    player.removeEventListener(ResponseEvent::RESPONSE, handler(this, &RoundRunner::responseEventFun));
    RPClass.clearResponse();
    totalRoundList.clear();
    needLoadClass.clear();
    curRound = nullptr;
    // Besides allowing a new `roundInit`, this stops the loop in `doRound` and the rest of
    // `checkRunNextRound` if the release came from within them.
    isRunning = false;
}

void RoundRunner::playRound(const std::vector<Round>& rounds)
{
    if (!isRunning)
        return;
    for (const auto& round : rounds)
        totalRoundList.push_back(std::make_shared<Round>(round));
    // Starts the first new round at once if the fighters are at rest. Otherwise nothing happens
    // now, and a later `ISREADY` picks it up.
    checkRunNextRound();
}

void RoundRunner::checkRunNextRound()
{
    if (!player.fighters().allFighterReady())
        return;
    // If a listener calls `playRound` during the dispatch, the nested call may raise the index
    // from 2 to 3; this outer call then sees the difference and does not start another round.
    const int completed = roundIndex;
    player.dispatchEvent(RoundEvent(RoundEvent::ROUND_COMPLETE, roundIndex));
    if (!isRunning || roundIndex != completed) // a listener has ended the duel, or begun the next round
        return;
    // Units of the finished round that were never triggered are dropped, so they cannot react to
    // the next one.
    RPClass.clearResponse();
    if (roundIndex >= std::ssize(totalRoundList) - 1)
        return player.dispatchEvent(RoundEvent(RoundEvent::ROUND_ALL_COMPLETE, roundIndex));
    curRound = totalRoundList[++roundIndex];
    perPlayRound();
}

void RoundRunner::perPlayRound()
{
    pushRoundFighter();
    // The round continues in `roundClassParedFun` once the missing classes are ready.
    if (!caseClassLoaded())
        return player.LoadResourceList(needLoadClass, handler(this, &RoundRunner::roundClassLoaded));
    InitRoundFighter();
    doRound();
}

void RoundRunner::pushRoundFighter()
{
    for (const auto& unit : *curRound)
        if (!unit.className.empty())
            player.fighters().pushNewEmptyFighter(unit.who, unit.className);
}

bool RoundRunner::caseClassLoaded()
{
    needLoadClass.clear();
    for (const auto& unit : *curRound) {
        const auto& name = unit.className;
        // A unit needs no load if it names no class, its fighter is already there, or the class is
        // known.
        const bool isLoaded
            = name.empty() || player.fighters().getFighterByTag(unit.who) || player.dataClasses().getDataClass(name);
        // Two units of the same class share one load.
        if (!isLoaded && std::ranges::find(needLoadClass, name, &LoadEntry::resName) == needLoadClass.end())
            needLoadClass.push_back(player.createUrlLoader(player.getResURL(name), name));
    }
    return needLoadClass.empty();
}

/** A file that failed to load has no data; its data class then uses a stand-in. */
void RoundRunner::roundClassLoaded(LoadEntries& results)
{
    for (const auto& file : results)
        player.dataClasses().dataClassPush(file.resName, file.data, handler(this, &RoundRunner::roundClassParedFun));
}

void RoundRunner::roundClassParedFun()
{
    const auto isPrepared
        = [&](const LoadEntry& file) { return bool(player.dataClasses().getDataClass(file.resName)); };
    // Called for each parsed class: with two missing, the first call returns here and the second
    // goes on. The test for an empty list ignores calls that come after a release or after the
    // round has begun.
    if (needLoadClass.empty() || !std::ranges::all_of(needLoadClass, isPrepared))
        return;
    needLoadClass.clear();
    InitRoundFighter();
    doRound();
}

void RoundRunner::InitRoundFighter()
{
    // The copy of the pointer keeps the units alive if the round is released during the loop.
    for (const auto round = curRound; const auto& unit : *round)
        if (!player.fighters().getFighterByTag(unit.who))
            player.fighters().setNewFighter(
                unit.who, "", player.getFighterAngle(unit.who), player.getFighterPos(unit.who));
}

void RoundRunner::doRound()
{
    const auto round = curRound;
    int asked = 0, acting = 0;
    for (std::size_t i = 0; isRunning && i < round->size(); ++i) {
        auto& unit = (*round)[i];
        // Set before the unit acts, because the events of its action name it by this id. The count
        // runs on across rounds, so ids do not repeat within a run.
        unit.dispatchId = dispatchID++;
        resPonseClass::setDisPatchId(*round, i, unit.dispatchId);
        if (unit.when != When::NOW) {
            // The round goes along with the address of the unit, which points into it.
            RPClass.addResponse({ round, &unit });
            continue;
        }
        ++asked;
        acting += someBodyDoSomething(unit);
    }
    // Two immediate units whose fighters are both missing give `asked` 2 and `acting` 0. The check
    // is delayed, not called directly, so a series of such rounds does not nest ever deeper.
    if (asked > 0 && acting == 0) // no fighter acts, so none would send `ISREADY`
        player.createDelayFun(0, handler(this, &RoundRunner::checkRunNextRound));
}

void RoundRunner::responseEventFun(ResponseEvent& event)
{
    RPClass.responseEvent(event, [this](RoundUnit& unit, const NodeWords& nodes, const Value& extra) {
        someBodyDoSomething(unit, nodes, extra);
    });
}

bool RoundRunner::someBodyDoSomething(RoundUnit& unit, const NodeWords& respondedNodes, const Value& extra)
{
    // Reported before the fighter is looked up, so listeners hear of it even if that fighter is
    // missing.
    if (std::ranges::find(respondedNodes, "hit_finish") != respondedNodes.end())
        player.dispatchEvent(RoundEvent(RoundEvent::ROUND_PROPERTY_CHANGE, roundIndex));
    const auto fighter = player.fighters().getFighterByTag(unit.who);
    if (!fighter)
        return false;
    unit.responsedNode = respondedNodes;
    unit.extra = extra;
    fighter->doAction(unit);
    return true;
}

tarDataClass RoundRunner::GetTargetData(const std::vector<std::string>& tags) const
{
    tarDataClass targets;
    // Tags without a fighter or without target data are skipped, so the result can be shorter than
    // `tags` and must not be matched to it by index.
    for (const auto& tag : tags)
        if (const auto fighter = player.fighters().getFighterByTag(tag))
            if (const auto target = fighter->getDataAsTarget())
                targets.tarDataList.push_back(*target);
    return targets;
}

void RoundRunner::releaseWhenClassFree(const std::string& className, const Value& data)
{
    waitReleaseObj[className].push_back(data);
}

void RoundRunner::releaseClassFree()
{
    // The predicate does the releasing itself. A class that is still in use stays in the map for a
    // later call; for a free one, the kept data goes first and then the class.
    std::erase_if(waitReleaseObj, [&](const auto& waiting) {
        const auto& [className, kept] = waiting;
        if (!player.fighters().caseClassFree(className))
            return false;
        player.releaseData(list(kept));
        player.dataClasses().releaseDataClass(className);
        return true;
    });
}

}
