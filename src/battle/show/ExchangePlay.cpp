/*
 * Turns a resolved exchange into motions, clips and floating texts, then lets the duel go on. Each
 * script step is passed to the `play` overload for its kind, which adds to the round, starts clips
 * or creates a text. Two flags record whether the round and the clips are still awaited. Their
 * ends arrive separately, in `playRoundListCom` and `playMovieCom`, and whichever comes last moves
 * the duel on.
 */
#include "ExchangePlay.h"

#include "placing.h"

namespace game {

ExchangePlay::ExchangePlay(const Ref<Duel>& duel, const Ref<DuelField>& field, const Ref<FloatingTexts>& texts)
    : duel(duel)
    , field(field)
    , texts(texts)
    , player(*field->player)
{
}

// Points into the duel's own record, so changes made through it are kept there. It is null while
// that side has no record, and only `createDamageGrain` checks for this.
ExchangeSide* ExchangePlay::sideOf(PlaySide side) const
{
    auto& record = side == PlaySide::attack ? duel->attackSkillObj : duel->defenseSkillObj;
    return record ? &*record : nullptr;
}

/** The attack's script plus the defence's. A skill without a script counts as having an empty one. */
PlayScript ExchangePlay::script() const
{
    const auto scriptOf = [](const ExchangeSide& side) {
        const auto found = pubSkillObj().find(side.skillIndex);
        return found == pubSkillObj().end() ? PlayScript() : found->second;
    };
    auto whole = scriptOf(*duel->attackSkillObj);
    if (duel->defenseSkillObj->skillObj)
        whole.replacePlayObj(scriptOf(*duel->defenseSkillObj));
    return whole;
}

void ExchangePlay::playMovieAttackDefense(bool success)
{
    round = {};
    awaitsRound = awaitsClips = false;
    // If no clip can be had, the awaited time stays at this minimum and `playMovieCom` still runs.
    playMovieAllZone = shortestClipTime;

    const auto steps = script();
    // All steps must be handled before anything is scheduled below, because they set the flags,
    // the round's delay and the time the clips take.
    preparePlayMovie(steps.playMovie0, PlaySide::attack, success);
    preparePlayMovie(steps.playMovie1, PlaySide::defense, success);

    if (awaitsRound)
        player.createDelayFun(round.playRoundDelay, handler(this, &ExchangePlay::startRound));
    if (awaitsClips)
        player.createDelayFun(playMovieAllZone, handler(this, &ExchangePlay::playMovieCom));
    // Texts alone set no flag, so nothing would report an end. This delay moves the duel on and
    // leaves time to read them.
    if (!awaitsRound && !awaitsClips)
        player.createDelayFun(timeWithoutMotion, handler(this, &ExchangePlay::checkGoToNext));
}

void ExchangePlay::preparePlayMovie(const std::vector<PlayStep>& steps, PlaySide side, bool success)
{
    for (const auto& step : steps)
        if (step.caseTerm(success))
            std::visit([&](const auto& action) { play(action, side); }, step.action);
}

void ExchangePlay::play(const PlayMotion& step, PlaySide side)
{
    awaitsRound = true;
    round.createSingleRoundUnit(step, *sideOf(side), *duel->defenseSkillObj);
}

void ExchangePlay::play(const ShowMovie& step, PlaySide)
{
    awaitsClips = true;
    for (const auto& layer : clipPubObj().at(step.skill))
        showEffectClip(layer);
}

void ExchangePlay::play(const ShowGrain& step, PlaySide)
{
    const auto& fighter = *sideOf(step.posType);
    const auto point = field->getFighterDamagePos(fighter);
    if (step.isSkillName)
        texts->createSNameGrain(step.delay, step.grainName, point);
    else
        texts->createStatsGrain(step.delay, step.grainName, point, fighter.teamIndex);
}

void ExchangePlay::showEffectClip(const ClipLayer& layer)
{
    const auto clip = BattlePlayer::getClassObj<Clip>(layer.className);
    if (!clip)
        return;
    skillClipObj.push_back(clip);
    // The longest clip decides: clips of 12 and 20 frames are cleared together after 20.
    playMovieAllZone = std::max(playMovieAllZone, clip->totalFrames());

    const auto anchor = field->getFighterPos(sideOf(layer.posType)->teamIndex);
    // Follows the attacker's team even for a clip that is placed at the defender.
    const int facing = -DuelField::outward(duel->attackSkillObj->teamIndex);
    moveTo(*clip, { anchor.x + layer.offset.x, anchor.y + layer.offset.y });
    clip->scaleX = layer.scale().x * facing * field->clipScale();
    clip->scaleY = layer.scale().y * field->clipScale();
    clip->gotoAndPlay(1);
    if (layer.levelType == ClipLevel::up)
        player.addFighterUpLevel(clip);
    else
        player.createDelayFun(0, handler(this, &ExchangePlay::addBelowFighters, clip));
    if (const auto& sound = layer.sound)
        player.createDelayFun(sound->delay, handler(this, &ExchangePlay::playMovieSound, sound->className));
}

void ExchangePlay::clearEffectClip()
{
    // The list is emptied first, so a second call finds nothing to return. Each clip is stopped at
    // its first frame before it goes back to the pool.
    for (const auto& clip : std::exchange(skillClipObj, {})) {
        clip->removeFromParent();
        clip->gotoAndStop(1);
        BattlePlayer::returnObject(clip);
    }
}

void ExchangePlay::createDamageGrain(int delay, PlaySide side)
{
    auto* fighter = sideOf(side);
    // Taking the change also sets it to zero, so it is shown once, by a script step or by
    // `RoundProPertyChange`, whichever comes first. A change of 20 reads "+20" and one of -35
    // reads "-35"; zero or a missing fighter shows nothing.
    if (const int change = fighter ? std::exchange(fighter->HPChange, 0) : 0)
        texts->createHPGrain(delay, (change > 0 ? "+" : "") + std::to_string(change),
            field->getFighterDamagePos(*fighter), fighter->teamIndex);
}

void ExchangePlay::RoundProPertyChange()
{
    createDamageGrain(0, PlaySide::attack);
    createDamageGrain(0, PlaySide::defense);
    onPropertyChange();
}

void ExchangePlay::playMovieCom()
{
    // Must precede `checkGoToNext`, which may move the duel on to other attack and defence
    // records.
    RoundProPertyChange();
    awaitsClips = false;
    clearEffectClip();
    checkGoToNext();
}

void ExchangePlay::playRoundListCom()
{
    awaitsRound = false;
    checkGoToNext();
}

void ExchangePlay::checkGoToNext()
{
    if (!awaitsRound && !awaitsClips)
        duel->goNewAttAndDef();
}

}
