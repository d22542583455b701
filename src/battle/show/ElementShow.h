#pragma once

#include "FloatingTexts.h"

#include "battle/rules/Duel.h"
#include "runtime/display/Clip.h"

namespace game {

/** Shows a fighter's element and the effects of other elements on him, then resumes the duel. */
class ElementShow final : public Object {
public:
    ElementShow(const Ref<Duel>& duel, const Ref<DuelField>& field, const Ref<FloatingTexts>& texts);

    Signal<int, int> onHelper; // passes the team and member whose element strengthens the fighter

    void showFiveElement(const DuelMember& fighter, int element);
    void showFiveElementAffect(const std::vector<ElementEffect>& effects);
    void clearClip();

private:
    void showEffect(const ElementEffect& effect, int start);
    void markHelper(int team, int member) { onHelper(team, member); }
    void removeFElement();
    void goOn() { duel->setFightPause(false); }

    const Ref<Duel> duel;
    const Ref<DuelField> field;
    const Ref<FloatingTexts> texts;
    Ref<Clip> clip;
};

}
