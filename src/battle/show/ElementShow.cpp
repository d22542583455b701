/*
 * Shows a fighter's element as a clip, and the effects between elements as floating signs. The
 * duel is paused meanwhile, and both public show methods see to it that `goOn` ends the pause,
 * either directly or by a delayed call. The clip is borrowed from the battle player's pool, and
 * `clearClip` gives it back.
 */
#include "ElementShow.h"

#include "ClipTable.h"
#include "placing.h"

namespace game {

namespace {

// Frames.
constexpr int effectDistance = 50;
constexpr int pauseForAnEffect = 25;
constexpr int verdictDelay = 10;
constexpr int shortLife = 15;
constexpr int longLife = 30;

constexpr double verdictGap = 25; // pixels above and below the element's sign

}

ElementShow::ElementShow(const Ref<Duel>& duel, const Ref<DuelField>& field, const Ref<FloatingTexts>& texts)
    : duel(duel)
    , field(field)
    , texts(texts)
{
}

void ElementShow::showFiveElement(const DuelMember& fighter, int element)
{
    const auto entry = fiveElementObj(element);
    clip = entry ? BattlePlayer::getClassObj<Clip>(entry->className) : nullptr;
    // An unknown element or a clip that can't be had must still end the pause, or the duel would
    // stand still.
    if (!clip) {
        goOn();
        return;
    }
    clip->scaleX = entry->scaleMulit.x;
    clip->scaleY = entry->scaleMulit.y;
    moveTo(*clip, field->getFighterFEMoviePos(fighter));
    clip->gotoAndPlay(1);
    field->player->addFighterUpLevel(clip);
    field->player->createDelayFun(clip->totalFrames(), handler(this, &ElementShow::removeFElement));
}

void ElementShow::removeFElement()
{
    clearClip();
    goOn();
}

// Doesn't resume the duel, so it also serves when the screen is released. Without a clip it does
// nothing, which makes repeated calls harmless.
void ElementShow::clearClip()
{
    if (!clip)
        return;
    clip->removeFromParent();
    clip->stop();
    BattlePlayer::returnObject(std::exchange(clip, nullptr));
}

void ElementShow::showFiveElementAffect(const std::vector<ElementEffect>& effects)
{
    const int count = static_cast<int>(effects.size());
    for (int i = 0; i < count; ++i)
        showEffect(effects[i], effectDistance * i);
    field->player->createDelayFun(pauseForAnEffect * count, handler(this, &ElementShow::goOn));
}

void ElementShow::showEffect(const ElementEffect& effect, int start)
{
    const auto& other = effect.other;
    // For "down" the other fighter's sign appears at his place. For other types `onHelper` is
    // signalled instead, 10 frames after the start.
    if (effect.type == "down")
        texts->createFEGrain(
            start, signOfElement(effect.otherEIndex), field->getFighterFEPos(other), shortLife, other.teamIndex);
    else
        field->player->createDelayFun(
            start + verdictDelay, handler(this, &ElementShow::markHelper, other.teamIndex, other.memIndex));

    const int team = effect.self.teamIndex;
    const auto own = field->getFighterFEPos(effect.self);
    // Type "down" with other element 2 and own element 4 gives "kmB_fe_down_24": the other's index
    // comes first.
    const auto relation
        = "kmB_fe_" + effect.type + "_" + std::to_string(effect.otherEIndex) + std::to_string(effect.selfEIndex);
    texts->createFEGrain(start, signOfElement(effect.selfEIndex), own, longLife, team);
    texts->createFEGrain(start + verdictDelay, relation, { own.x, own.y - verdictGap }, shortLife, team);
    texts->createFEGrain(
        start + verdictDelay, "kmB_ablility_" + effect.type, { own.x, own.y + verdictGap }, shortLife, team);
}

}
