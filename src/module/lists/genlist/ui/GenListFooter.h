#pragma once

#include "module/lists/genlist/stateswitch/GenListDspItem.h"
#include "toolkit/button.h"

#include <array>

namespace game {

/**
 * The footer of the list of generals: a tip, and the buttons that the list's options enable. The list handles its taps.
 */
class GenListFooter final : public Sprite {
public:
    enum Button { sure, autoSelect, allSelect, BatchPayTo, BatchRest, BatchPractice, QuickRest, BanquetMinisters };

    GenListFooter();

    void showButtons(const GenListStyle& opening, int rowCount);
    void hideButtons();
    void drawSureButByStatus(bool enabled);
    void dimQuickRest(bool isDim) { buttons[QuickRest]->alpha = isDim ? 0.5 : 1; }
    /** An empty text hides the tip. */
    void drawSelectTip(const std::string& text);
    std::optional<Button> buttonAt(Point point) const;

private:
    void placeLeftOf(Button placed, double right) { buttons[placed]->x = right - buttons[placed]->width() - 10; }

    const Point stage;
    const Ref<Picture> tipBack;
    const Ref<Bitmap> selectGensTipBm = make<Bitmap>();
    Ref<button> sureBut;
    std::array<Ref<DisplayObject>, BanquetMinisters + 1> buttons;
    bool isSureEnabled = false;
};

}
