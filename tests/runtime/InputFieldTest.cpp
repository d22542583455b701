/*
 * Drives an InputField the way a user would, through a Keyboard and a Finger that act on the
 * stage, and checks its text, caret and focus. The fixture puts a field of 200 by 30 on the stage
 * and gives it the focus, without which typed keys would not reach it. It is also an Object, so
 * its own methods can be handlers: count tallies changes and write notes key codes. Each test gets
 * a new fixture, and later steps within a test build on the text and caret left by earlier ones.
 */
#include "runtime/text/InputField.h"
#include "runtime/core/App.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"
#include "runtime/input/Clipboard.h"
#include "runtime/input/Finger.h"
#include "runtime/input/Keyboard.h"

#include <gtest/gtest.h>

using namespace rt;

namespace {

class Typed : public testing::Test, public Object {
public:
    void count() { ++changes; }
    void write(KeyEvent& key) { heard += std::to_string(key.code) + " "; }

protected:
    Typed()
    {
        field->format.size = 20;
        field->setWidth(200);
        field->setHeight(30);
        field->onChange.add(handler(this, &Typed::count));
        app.stage->add(field);
        app.stage->setFocus(field);
    }
    // Sends the key down and up again as one event, so handlers for either half get to hear it.
    void press(int code, bool shift = false, bool control = false)
    {
        KeyEvent key;
        key.code = code;
        key.shift = shift;
        key.control = control;
        keyboard.press(key);
        keyboard.release(key);
    }

    // The app has to come first, as the keyboard and the finger are built from its stage.
    App app { 1 };
    Keyboard keyboard { app.stage };
    Finger finger { app.stage };
    Ref<InputField> field = make<InputField>();
    int changes = 0;
    std::string heard;
};

TEST_F(Typed, takesOnlyWhatItAllows)
{
    struct Case {
        const char* allowed;
        std::size_t maximum;
        bool multiline;
        const char* typed;
        const char* taken;
    };
    // A maximum of 0 sets no limit, and a leading ^ turns the list into what is refused. With a
    // maximum of 2, "赵𠀀" would count 1 + 2 = 3, so the second character is left out whole rather
    // than split. In "0-9-" the last hyphen stands for itself.
    for (const auto& [allowed, maximum, multiline, typed, taken] : {
             Case { "", 0, false, "赵云 <b>&", "赵云 <b>&" },
             { "A-Z0-9a-z_@.", 0, false, "a-b c@d.e赵", "abc@d.e" },
             { "^ 。", 0, false, "赵 云。", "赵云" },
             { "", 4, false, "赵云马超张飞", "赵云马超" },
             { "", 4, false, "赵𠀀云马", "赵𠀀云" }, // the second character counts as two
             { "", 2, false, "赵𠀀", "赵" },
             { "", 0, false, "one\r\ntwo", "onetwo" },
             { "", 0, true, "one\r\ntwo\n\n", "one\rtwo\r\r" },
             { "0-9-", 0, false, "1-2+3", "1-23" },
         }) {
        field->setText("");
        field->allowedLetters = allowed;
        field->maximumLength = maximum;
        field->multiline = multiline;
        keyboard.type(typed);
        EXPECT_EQ(field->text(), taken) << typed;
    }
}

TEST_F(Typed, isEditedByKeys)
{
    keyboard.type("abcd");
    // The caret now stands between c and d, so backspace takes the c.
    press(KeyEvent::left);
    press(KeyEvent::backspace);
    EXPECT_EQ(field->text(), "abd");
    press(KeyEvent::home);
    press(KeyEvent::remove);
    EXPECT_EQ(field->text(), "bd");
    // Shift selects the b on the way, and the typed letter replaces it.
    press(KeyEvent::right, true);
    keyboard.type("赵");
    EXPECT_EQ(field->text(), "赵d");
    press('A', false, true);
    press('X', false, true);
    EXPECT_EQ(field->text(), "");
    press('V', false, true);
    press('V', false, true);
    EXPECT_EQ(field->text(), "赵d赵d");
    press('A', false, true);
    // A single-line field refuses the line break, and the refusal must not delete the selected
    // text either.
    keyboard.type("\r");
    EXPECT_EQ(field->text(), "赵d赵d");
    field->setText("赵");
    press(KeyEvent::backspace);
    EXPECT_EQ(field->text(), "");
    const int before = changes;
    // Deleting at the end of an empty field alters nothing, so onChange must stay silent.
    press(KeyEvent::end);
    press(KeyEvent::remove);
    EXPECT_EQ(changes, before);
}

TEST_F(Typed, movesFromLineToLine)
{
    field->multiline = true;
    field->setHeight(100);
    keyboard.type("abc");
    press(KeyEvent::enter);
    keyboard.type("def");
    // Up leads to the end of "abc", where the 1 goes. Down then finds a shorter line and stops
    // behind "def", so one step left puts the 2 before the f.
    press(KeyEvent::up);
    keyboard.type("1");
    press(KeyEvent::down);
    press(KeyEvent::left);
    keyboard.type("2");
    EXPECT_EQ(field->text(), "abc1\rde2f");
}

TEST_F(Typed, keepsAPasswordToItself)
{
    field->password = true;
    keyboard.type("secret");
    setClipboardText("other");
    press('A', false, true);
    // Copying from a password field must leave the clipboard as it was.
    press('C', false, true);
    EXPECT_EQ(clipboardText(), "other");
    const auto picture = make<Picture>(200, 30), stars = make<Picture>(200, 30);
    app.stage->setFocus(nullptr);
    const double width = field->textWidth();
    EXPECT_EQ(field->text(), "secret");
    field->password = false;
    field->setText("******");
    // The hidden word is as wide as six stars, one for each letter of "secret".
    EXPECT_EQ(field->textWidth(), width);
}

TEST_F(Typed, isEnteredAndLeftByTouches)
{
    app.stage->setFocus(nullptr);
    field->setText("abcdef");
    finger.tap({ 3, 10 });
    keyboard.type("1");
    finger.tap({ 190, 10 });
    keyboard.type("2");
    EXPECT_EQ(field->text(), "1abcdef2");
    // Dragging from the left edge to beyond the last letter selects the whole text, which the x
    // then replaces.
    finger.press({ 3, 10 });
    finger.move({ 190, 10 });
    finger.release({ 190, 10 });
    keyboard.type("x");
    EXPECT_EQ(field->text(), "x");
    // A tap outside the field takes the focus away, so the 3 goes nowhere.
    finger.tap({ 500, 500 });
    EXPECT_FALSE(app.stage->focus());
    keyboard.type("3");
    EXPECT_EQ(field->text(), "x");

    field->editable = false;
    finger.tap({ 3, 10 });
    EXPECT_FALSE(app.stage->focus());
}

TEST_F(Typed, losesTheKeysWithItsPlaceOnTheStage)
{
    field->removeFromParent();
    EXPECT_FALSE(app.stage->focus());
}

TEST_F(Typed, hearsOfKeysBeforeTheStage)
{
    field->onKeyUp.add(handler(this, &Typed::write));
    app.stage->onKeyDown.add(handler(this, &Typed::write));
    // The stage hears enter going down and the field hears it coming up, which gives 13 twice. The
    // first back only ends the typing and is noted by neither; the second reaches the stage.
    press(KeyEvent::enter);
    press(KeyEvent::back); // ends the typing first
    press(KeyEvent::back);
    EXPECT_EQ(heard, "13 13 " + std::to_string(KeyEvent::back) + " ");
}

TEST_F(Typed, showsTheEndOfALongText)
{
    keyboard.type(std::string(100, 'm'));
    EXPECT_GT(field->textWidth(), 400);
    // The text scrolls to keep the caret in view, 2 short of the right edge at 200.
    EXPECT_LE(field->caretArea().x, 198);
    field->setText("m"); // as after sending a message
    // The scrolling for the long text must be undone here, or the caret would lie far left of the
    // field.
    EXPECT_LT(field->caretArea().x, 30);
    EXPECT_GT(field->caretArea().x, 2);
    press(KeyEvent::home);
    EXPECT_EQ(field->caretArea().x, 2);
}

TEST_F(Typed, showsUnfinishedWordsWithoutTakingThem)
{
    keyboard.type("ab");
    press(KeyEvent::left);
    const double width = field->textWidth();
    field->compose("zhao");
    EXPECT_GT(field->textWidth(), width);
    EXPECT_EQ(field->text(), "ab");
    // The finished letter goes in at the caret between a and b, and nothing of "zhao" stays in the
    // text.
    keyboard.type("赵");
    EXPECT_EQ(field->text(), "a赵b");
}

}
