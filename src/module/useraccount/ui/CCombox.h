#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/display/Sprite.h"
#include "runtime/text/InputField.h"

#include <optional>

namespace game {

/** A text that is typed or picked from a list which opens below it. */
class CCombox final : public Sprite {
public:
    static constexpr std::size_t Max_Item_Num = 5; // as many as its callers list
    static constexpr Point textPosition { 10, 2 };
    static constexpr int STYLE_BUTTON_LEFT = 2; // the button stands at the left edge

    CCombox(const std::string& allowedLetters, std::size_t maximumLength, const std::optional<TextFormat>& format = {},
        int style = 0);

    Signal<> onSelect; // another item is selected, or the same one again

    /** The item's "label" is shown; the rest belongs to the caller. */
    void AddItem(const Value& item);
    // Give what was removed, or nothing.
    Value RemoveItem(const Value& item);
    Value RemoveItemAt(int position);

    /** -1 when the text is none of the items. */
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
