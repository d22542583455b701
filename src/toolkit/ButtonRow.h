#pragma once

#include "button.h"
#include "runtime/text/TextFormat.h"

namespace game {

/** Buttons side by side; hidden ones leave no gap. The row's position is its left end, middle or right end. */
class ButtonRow final : public Sprite {
public:
    explicit ButtonRow(TextAlign align, double gap = 15);

    Ref<button> addButton(const std::string& name, const std::string& label, const Filters& tint = {});
    /** Hides all others. The order stays that in which they were added. */
    void show(const std::vector<std::string>& names);
    /** Call it again after hiding a button or changing its label. */
    void lineUp();

    Signal<const std::string&> onChoice; // passes the name of the tapped button

private:
    void choose(const std::string& name) { onChoice(name); }

    const TextAlign align;
    const double gap;
};

}
