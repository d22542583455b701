#pragma once

#include "Label.h"

#include "runtime/text/InputField.h"

namespace game::kit {

/** A text that the player types. */
class TextInput final : public Label {
public:
    TextInput();

    Setting<int> maxChars { this }; // 0 sets no end
    Setting<bool> multiline { this };

    const PropertyTable& properties() const override;

protected:
    void redraw() override;
    void placeLines(Point room) override; // they scroll instead

private:
    void onChange() { text = field->text(); }

    InputField& input;
};

}
