#pragma once

#include "ChoiceTab.h"
#include "runtime/display/Bitmap.h"

namespace game {

/** Shows the entries of an attack or of a defence with their ring, the rate and the buttons, and tells of taps. */
class ChoicePanel final : public Sprite {
public:
    ChoicePanel(ChoiceKind kind, const Value& texts);

    Signal<std::size_t> onEntry; // with its place in the first level
    Signal<std::size_t> onRingEntry;
    Signal<> onOk;
    Signal<> onAutoControl;

    void setEntries(const std::vector<ChoiceEntry>& entries);
    /** Opens the ring of the group at this place. */
    void showLevel2Menu(std::size_t place, const ChoiceEntry& group);
    void closeRing();
    /** The selected entry and the open group are among the entries, or none. */
    void refreshTab(const std::vector<ChoiceEntry>& entries, const ChoiceEntry* group, const ChoiceEntry* selected);

    // The arrow for beginners points at the entries in step 0, and at the OK button in step 1.
    void showArrow(bool isShown) const { arrow->visible = isShown; }
    void setArrowStep(int step) const;
    void setBlinking(double alpha);

private:
    void tellEntry(Signal<std::size_t>* signal, std::size_t place, TouchEvent& tap);
    void tellButton(Signal<>* signal, TouchEvent& tap);
    void stopTap(TouchEvent& tap) { tap.stop(); }
    void setRate(const ChoiceEntry& skill) const;

    const ChoiceKind kind;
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
