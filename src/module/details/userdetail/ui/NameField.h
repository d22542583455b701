#pragma once

#include "game.h"
#include "runtime/display/Sprite.h"
#include "runtime/text/InputField.h"

namespace game {

/** A lord's name, editable on the player's own card, with the button that submits a new one. */
class NameField final : public Sprite {
public:
    explicit NameField(const Handler<const std::string&>& onNewName);

    void show(const std::string& name, bool isEditable);

    std::string nickName; // the name that the server has

private:
    void markEditing(bool isEditing);
    void notePress();
    void onButton();

    const Handler<const std::string&> onNewName;
    const Ref<DisplayObject> back;
    const Ref<InputField> field = make<InputField>();
    const Ref<DisplayObject> renameButton;
    bool wasEditing = false;
};

}
