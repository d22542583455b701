#pragma once

#include "ChoicePanel.h"

namespace game {

class kelmarShell;

/** The window in which the player chooses his attack or his defence: one tap selects, a second one confirms. */
class skillWinClass final : public Object {
public:
    static constexpr int PULL_BACK_INDEX = SkillTable::PULL_BACK_INDEX;

    /** The window appears in the lower left corner of `layer`. */
    skillWinClass(kelmarShell& engine, const Ref<Sprite>& layer, double scale = 1);

    /** The offer's callback is called one frame after the window has closed. */
    void show(const SkillOffer& offer);
    /** Closes the window without calling back. */
    void hide();
    void Release() { hide(); }
    bool active() const { return bool(panel); }

private:
    Ref<ChoicePanel> makePanel(ChoiceKind kind, double scale);
    void clickOnEntry(std::size_t index);
    void clickOnRingEntry(std::size_t index);
    void clickOnBackground(TouchEvent& tap);
    void clickOnAutoControl();
    void select(const ChoiceEntry& entry);
    void clearSelection();
    void refreshTab() const { panel->refreshTab(entries, openGroup, selected); }
    void choseSkillAndPlay();
    void answer(const Handler<ChoiceKind, int>& receiver, ChoiceKind answered, int skill) { receiver(answered, skill); }
    void blink();

    kelmarShell& engine;
    const Ref<Sprite> layer;
    const Ref<ChoicePanel> attackPanel;
    const Ref<ChoicePanel> defensePanel;

    // Valid while the window is open.
    Ref<ChoicePanel> panel;
    ChoiceKind kind = ChoiceKind::attack;
    Handler<ChoiceKind, int> callBack;
    std::vector<ChoiceEntry> entries;
    const ChoiceEntry* openGroup = nullptr;
    const ChoiceEntry* selected = nullptr;
    int blinkedFrames = 0;
};

}
