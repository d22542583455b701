#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/display/Sprite.h"
#include "runtime/text/InputField.h"

#include <optional>

namespace game {

/** A combo box: a text field with a drop-down list. */
class CCombox final : public Sprite {
public:
    static constexpr std::size_t Max_Item_Num = 5; // a limit for callers; `AddItem` doesn't check it
    static constexpr Point textPosition { 10, 2 };
    static constexpr int STYLE_BUTTON_LEFT = 2; // the button stands at the left edge

    CCombox(const std::string& allowedLetters, std::size_t maximumLength, const std::optional<TextFormat>& format = {},
        int style = 0);

    Signal<> onSelect; // also fires when the same item is selected again

    /** Shows the item's "label". Other fields are the caller's own. */
    void AddItem(const Value& item);
    // Both return the removed item, or an absent value.
    Value RemoveItem(const Value& item);
    Value RemoveItemAt(int position);

    /** The selected index; -1 when the text matches no item. */
    int selected() const { return position; }
    void setSelected(int next);

    std::string text() const { return field->text(); }
    void setText(const std::string& text) { field->setText(text); }

    void Release();

private:
    void buildButton(const Ref<DisplayObject>& back, int style);
    void layOutRows();
    void onTyped();
    void onKey(KeyEvent& key);
    void onArrow(TouchEvent& touch);
    void onList(TouchEvent& touch);
    void startListening();
    void stopListening();
    void closeList() { rows->visible = false; }

    const TextFormat format;
    std::vector<Value> items;
    int position = -1;
    Ref<Sprite> rows = make<Sprite>();
    Ref<InputField> field = make<InputField>();
    Ref<Sprite> arrow = make<Sprite>();
};

}
