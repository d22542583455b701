#pragma once

#include "game.h"
#include "runtime/display/Sprite.h"
#include "runtime/text/InputField.h"

namespace game {

/** Where a new player writes the name of his lord, or has one suggested. */
class NamePanel final : public Sprite {
public:
    NamePanel();

    Signal<> onRandom;
    Signal<const std::string&> onConfirm; // the name as it was typed

    /** Fills in the name and selects it, so that typing replaces it. */
    void suggest(const std::string& name);

private:
    void addText(const char* key, double size, Point at, double wrapWidth = 0);
    void buildField();
    void askForName() { onRandom(); }
    void confirm() { onConfirm(field->text()); }

    Ref<InputField> field = make<InputField>();
};

}
