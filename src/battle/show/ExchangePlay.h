#pragma once

#include "ExchangeRound.h"
#include "FloatingTexts.h"

#include "battle/rules/Duel.h"
#include "runtime/display/Clip.h"

namespace game {

/** Plays the scripts of an exchange, and lets the duel go on when its motions and its clips have ended. */
class ExchangePlay final : public Object {
public:
    ExchangePlay(const Ref<Duel>& duel, const Ref<DuelField>& field, const Ref<FloatingTexts>& texts);

    Signal<const Round&> onRound; // asks for the motions to be played; answer with `playRoundListCom`
    Signal<> onPropertyChange; // the displayed life and abilities need updating

    /** Plays the exchange that the duel has resolved. */
    void playMovieAttackDefense(bool success);
    /** Called when a round has ended. After an entrance or an exit the duel resumes at once. */
    void playRoundListCom();
    /** Shows the changes of life that haven't been shown yet. */
    void RoundProPertyChange();
    void clearEffectClip();

private:
    static constexpr int shortestClipTime = 2; // frames
    static constexpr int timeWithoutMotion = 30;

    ExchangeSide* sideOf(PlaySide side) const;
    PlayScript script() const;
    void preparePlayMovie(const std::vector<PlayStep>& steps, PlaySide side, bool success);
    void play(const PlayMotion& step, PlaySide side);
    void play(const ShowMovie& step, PlaySide);
    void play(const ShowGrain& step, PlaySide);
    void play(const ShowHPChange& step, PlaySide) { createDamageGrain(step.delay, step.HPType); }
    void showEffectClip(const ClipLayer& layer);
    void addBelowFighters(Ref<Clip> clip) { player.addFighterDownLevel(clip); }
    void playMovieSound(std::string className) { player.PlaySound(className); }
    void createDamageGrain(int delay, PlaySide side);
    void startRound() { onRound(round.playMovieRound); }
    void playMovieCom();
    void checkGoToNext();

    const Ref<Duel> duel;
    const Ref<DuelField> field;
    const Ref<FloatingTexts> texts;
    BattlePlayer& player;

    ExchangeRound round;
    std::vector<Ref<Clip>> skillClipObj;
    int playMovieAllZone = 0; // frames until all clips have ended
    bool awaitsRound = false;
    bool awaitsClips = false;
};

}
