#pragma once

#include "ChoiceTab.h"
#include "runtime/display/Bitmap.h"

namespace game {

/**
 * Draws the skill-choice window for an attack or a defence: the entries, the ring of an open group, the success rate
 * and the buttons. Reports taps by signals.
 */
class ChoicePanel final : public Sprite {
public:
    ChoicePanel(ChoiceKind kind, const Value& texts);

    Signal<std::size_t> onEntry; // passes the index of the top-level entry
    Signal<std::size_t> onRingEntry;
    Signal<> onOk;
    Signal<> onAutoControl;

    void setEntries(const std::vector<ChoiceEntry>& entries);
    /** Opens the ring of a group's skills around the tab with this index. */
    void showLevel2Menu(std::size_t index, const ChoiceEntry& group);
    void closeRing();
    /** `group` (the open one) and `selected` point into `entries` or their children, or are null. */
    void refreshTab(const std::vector<ChoiceEntry>& entries, const ChoiceEntry* group, const ChoiceEntry* selected);

    // The arrow for beginners points at the entries in step 0, and at the OK button in step 1.
    void showArrow(bool isShown) const { arrow->visible = isShown; }
    void setArrowStep(int step) const;
    void setBlinking(double alpha);

private:
    void forwardEntryTap(Signal<std::size_t>* signal, std::size_t index, TouchEvent& tap);
    void forwardButtonTap(Signal<>* signal, TouchEvent& tap);
    void stopTap(TouchEvent& tap) { tap.stop(); }
    void setRate(const ChoiceEntry& skill) const;

    const Ref<Sprite> board;
    const Ref<Sprite> arrow;
    const Ref<Picture> digits;
    const Ref<Bitmap> largeRate = make<Bitmap>();
    Ref<Sprite> okButton;
    Ref<Sprite> autoButton;
    Ref<Sprite> ring;
    std::vector<ChoiceTab> tabs;
    std::vector<ChoiceTab> ringTabs;
};

}
