#pragma once

#include "TextField.h"
#include "runtime/data/Unicode.h"
#include "runtime/input/KeyEvent.h"

namespace rt {

/** A text that the player can edit. It takes keys while it has the stage's focus, which a touch gives it. */
class InputField final : public TextField {
public:
    InputField();

    bool editable = true;
    bool password = false; // shows a star for each letter
    // These two limit what the player types, not what the program sets.
    std::string allowedLetters; // "A-Za-z0-9_@", or "^ ." for all but these; empty allows all
    std::size_t maximumLength = 0; // in UTF-16 units; 0 for no limit

    bool border = false;
    bool background = false;
    std::uint32_t backgroundColor = 0xFFFFFF;

    Signal<> onChange; // the player has changed the text
    EventSignal<KeyEvent> onKeyDown;
    EventSignal<KeyEvent> onKeyUp;
    // A phone's on-screen keyboard appears or disappears. Never fired on a desktop.
    Signal<> onKeyboardShown;
    Signal<> onKeyboardHidden;

    void selectAll();
    void putCaretAtEnd();

    /** Replaces the selection with the typed text. */
    void type(std::string_view typed);
    /** Shows what the system's input method has not finished yet. */
    void compose(std::string_view unfinished);
    /** Handles an editing key. */
    void press(const KeyEvent& key);

    /** The caret's rectangle, in the field's own coordinates. */
    Rectangle caretArea() const;

    void paint(Canvas& canvas) const override;
    Cursor cursorAt(Point own) const override;

    const PropertyTable& properties() const override;

protected:
    std::vector<TextBlock> content() const override;
    void signText(Signature& signature) const override;
    void signContent(Signature& signature) const override;
    Point textAt() const override;

private:
    void startTyping();
    void endTyping();
    void leaveStage();
    void touch(TouchEvent& event);
    void drag(TouchEvent& event);

    std::u32string letters() const { return toLetters(text()); }
    std::u32string shownLetters() const;
    std::size_t selectionStart() const { return std::min(caret, anchor); }
    std::size_t selectionEnd() const { return std::max(caret, anchor); }
    std::size_t letterAt(Point own) const;

    bool allows(char32_t letter) const;
    /** The part of the typed text that is allowed, given the length of the rest of the text. */
    std::u32string accepted(std::string_view typed, std::size_t lengthOfRest) const;
    void keepCaretInText();
    void change(const std::u32string& text, std::size_t newCaret);
    void removeOr(std::size_t otherEnd);
    void moveCaret(std::size_t place, bool selects);
    void moveLine(int direction, bool selects);
    void pressWithControl(const KeyEvent& key);
    void showCaret();
    bool caretShows() const;
    Point shownScroll() const;

    bool typing = false;
    // Positions between characters. The selection lies between the two.
    std::size_t caret = 0;
    std::size_t anchor = 0;
    std::u32string composed;
    Point scroll; // how far the text is moved so that the caret shows
    double movedAt = 0;
};

}
