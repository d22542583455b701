/*
 * Two input dialogs, one for a number and one for text, are worked by finger, keyboard and frames.
 * Their callbacks write the result into answer, so an empty answer means that the dialog has not
 * replied since it was last cleared. The number dialog has to be opened with a limit before it
 * counts; the text dialog takes its settings through Show or Refresh. What the player would see is
 * read from the input field among the dialog's parts, or compared as a picture.
 */
#include "GameTest.h"

#include "runtime/display/Picture.h"
#include "runtime/input/Keyboard.h"
#include "toolkit/InputNum.h"
#include "toolkit/InputString_v1.h"

namespace game {
namespace {

// Stage points written as sums: 65 and 205 are common to all of them, and the remaining numbers
// lead to a place inside the button or field. plusButton comes to 464, 360.
constexpr Point minusButton { 65 + 184 + 30, 205 + 130 + 25 }, plusButton { 65 + 369 + 30, 205 + 130 + 25 },
    maxButton { 65 + 439 + 30, 205 + 130 + 25 }, sureButton { 65 + 540 + 30, 205 + 130 + 25 },
    cancelButton { 65 + 30 + 50, 205 + 20 + 25 }, countField { 65 + 256 + 50, 205 + 132 + 22 };

// Looks at the direct children alone and takes the first that fits. Throwing when there is none
// lets callers use the reference without a test for null.
template <class Class> Class& partOf(const Sprite& parent)
{
    for (const auto& child : parent.children()) {
        if (auto* found = dynamic_cast<Class*>(child.get()))
            return *found;
    }
    throw Error("no such part");
}

class NumberDialog : public GameTest, public Object {
public:
    // Joins the number to the first callback parameter. The parameter begins with a space, so 5
    // and " shop" give "5 shop", and one comparison checks both.
    void onResult(int result, const Value& parameters) { answer = std::to_string(result) + parameters[0].toText(); }

protected:
    NumberDialog()
    {
        app.stage->add(dialog);
        dialog->callBackResult = handler(this, &NumberDialog::onResult);
        dialog->callBackParams = list({ " shop" });
    }

    // The limit has to be set before refresh starts the count, which begins at 1, or with an empty
    // field if the limit is 0.
    void open(int limit)
    {
        dialog->setMaxInputNum(limit);
        dialog->refresh();
    }
    // The text of the field and not a number, so a count of zero reads as "".
    std::string count() const { return partOf<InputField>(*dialog).text(); }
    void frames(int number)
    {
        for (; number > 0; --number)
            app.onFrame();
    }

    /** The dialog's price line for three props. */
    std::string priceLine(const std::string& kind, int price, int money = 0)
    {
        // Sets the price before the dialog opens, then taps the maximum to reach three props.
        dialog->SetSellMoney(kind, price, money, "回城令");
        open(3);
        finger.tap(maxButton);
        // Relies on the price line being the last child. The cast is to a reference, so another
        // kind of part there would throw.
        return dynamic_cast<Bitmap&>(*dialog->children().back()).picture->png();
    }

    Ref<InputNum> dialog = make<InputNum>();
    Keyboard keyboard { app.stage };
    std::string answer;
};

// Counting starts at 1, so two taps on plus and one on minus give 2. Cancel and a tap outside the
// dialog both answer -1, while a limit of 0 is still answered with 0 by the sure button.
TEST_F(NumberDialog, countsWithItsButtonsAndAnswers)
{
    open(5);
    finger.tap(plusButton);
    finger.tap(plusButton);
    finger.tap(minusButton);
    EXPECT_EQ(count(), "2");
    finger.tap(maxButton);
    finger.tap({ 65 + 429, 205 + 180 }); // the corner belongs to the button
    EXPECT_EQ(count(), "5");
    EXPECT_EQ(answer, "");
    finger.tap(sureButton);
    EXPECT_EQ(answer, "5 shop");
    for (const Point elsewhere : { cancelButton, Point { 20, 20 } }) {
        answer.clear();
        open(5);
        finger.tap(elsewhere);
        EXPECT_EQ(answer, "-1 shop");
    }
    open(0);
    EXPECT_EQ(count(), "");
    finger.tap(sureButton);
    EXPECT_EQ(answer, "0 shop");
}

// The density is set before the new dialog is made, so that the dialog is laid out for it. Its
// sides have to stay within the stage width of 960.
TEST_F(NumberDialog, staysOnTheStageOfADenseScreen)
{
    dialog->removeFromParent();
    app.stage->dotsPerInch = 300;
    dialog = make<InputNum>();
    const auto area = dialog->bounds();
    EXPECT_GE(area.x, 0);
    EXPECT_LE(area.x + area.width, 960);
}

// A held button waits 16 frames and then counts once a frame, so five more frames lead from 1 to
// 6.
TEST_F(NumberDialog, repeatsWhileAButtonIsHeld)
{
    open(20);
    finger.press(plusButton);
    frames(16);
    EXPECT_EQ(count(), "1");
    frames(5);
    EXPECT_EQ(count(), "6");
    // Leaving the button ends the repeating for this press: back on it, 50 frames add nothing. The
    // release there still counts as a tap and makes 7.
    finger.move({ plusButton.x, plusButton.y + 100 });
    frames(5);
    finger.move(plusButton);
    frames(50);
    EXPECT_EQ(count(), "6");
    finger.release(plusButton);
    EXPECT_EQ(count(), "7");
    finger.press(plusButton);
    // The 16 frames of waiting and four repeats lead from 7 to 11. The message then covers the
    // button, so the release neither adds a tap nor lets the repeating go on.
    frames(20);
    const auto message = make<Sprite>();
    message->add(make<Bitmap>(make<Picture>(960, 640)));
    app.stage->add(message);
    finger.release(plusButton);
    message->removeFromParent();
    frames(5);
    EXPECT_EQ(count(), "11");
    finger.press(plusButton);
    finger.move({ plusButton.x, -50 }); // out of the window
    frames(20);
    finger.release({ plusButton.x, -50 });
    EXPECT_EQ(count(), "11");
    finger.press(plusButton);
    frames(100);
    EXPECT_EQ(count(), "20");
    // The finger is still down here. Taking the dialog off the stage has to end the repeating, or
    // the newly opened count would climb from 1.
    dialog->removeFromParent();
    app.stage->add(dialog);
    open(99);
    frames(100);
    EXPECT_EQ(count(), "1");
}

// Three rounds of typing, each ended in another way: by a tap, by the back key and by the plus
// button.
TEST_F(NumberDialog, takesTypedNumbers)
{
    open(500);
    finger.tap(countField);
    // Removes the 1 that the dialog starts with. A leading 0 is not kept, so the field stays empty
    // until 42 is typed.
    keyboard.press({ .code = KeyEvent::backspace });
    keyboard.type("0");
    EXPECT_EQ(count(), "");
    keyboard.type("42");
    EXPECT_EQ(count(), "42");
    finger.tap(sureButton); // only ends the typing
    EXPECT_EQ(answer, "");
    finger.tap(sureButton);
    EXPECT_EQ(answer, "42 shop");

    open(500);
    finger.tap(countField);
    // The 3 goes behind the starting 1, which gives 13.
    keyboard.type("3");
    keyboard.press({ .code = KeyEvent::back });
    app.clock.step(1);
    finger.tap(sureButton); // the key has ended the typing already
    EXPECT_EQ(answer, "13 shop");

    open(500);
    finger.tap(countField);
    // The number is too large for a 32-bit integer, yet has to end at the limit of 500 and not at
    // an overflowed value.
    keyboard.type("99999999999");
    EXPECT_EQ(count(), "500");
    // Control and A select the whole text, so the x replaces it and is then dropped as no digit.
    // Plus counts on from the empty field to 1.
    keyboard.press({ .code = 'A', .control = true });
    keyboard.type("x");
    EXPECT_EQ(count(), "");
    finger.tap(plusButton);
    EXPECT_EQ(count(), "1");
}

// Buying stops at 999 and selling at 99, however high the limit is; any other kind, here "use",
// goes up to the limit itself.
TEST_F(NumberDialog, capsWhatIsTradedAtOnce)
{
    struct Case {
        const char* kind;
        int limit;
        const char* end;
    };
    for (const auto& [kind, limit, end] :
        { Case { "buy", 5000, "999" }, { "sell", 250, "99" }, { "use", 250, "250" } }) {
        dialog->SetSellMoney(kind, 1, 0);
        open(limit);
        finger.tap(maxButton);
        EXPECT_EQ(count(), end) << kind;
    }
}

// Sale prices take saleDiscount alone: three props at 150 with 0.5 cost 225, just like three at 75
// with 1, whatever userSaleDiscount says. The dialog's own discount acts on buying alone: 150 at
// 0.8 is the 120 of the first picture.
TEST_F(NumberDialog, tellsTheWholePrice)
{
    dialog->GetData(record({ { "saleDiscount", 0.5 }, { "userSaleDiscount", 0.1 } }));
    const auto bought = priceLine("buy", 120), sold = priceLine("sell", 150);
    dialog->GetData(record({ { "saleDiscount", 1 }, { "userSaleDiscount", 0.5 } }));
    EXPECT_EQ(priceLine("sell", 75), sold);
    EXPECT_NE(priceLine("sell", 150, 1), sold); // in another currency
    dialog->discount = 0.8;
    EXPECT_EQ(priceLine("sell", 75), sold);
    EXPECT_EQ(priceLine("buy", 150), bought);
}

// The dialog is released while its field has the typing. Later keys and taps must find nothing to
// act on, so no answer comes.
TEST_F(NumberDialog, endsWhileThePlayerTypes)
{
    open(5);
    finger.tap(countField);
    dialog->release();
    keyboard.type("3");
    finger.tap(sureButton);
    EXPECT_EQ(answer, "");
    EXPECT_TRUE(dialog->children().empty());
}

class TextDialog : public GameTest, public Object {
public:
    // Reads clickSureButton during the callback, since the text alone does not tell OK from
    // cancel.
    void onText(const std::string& text) { answer = (dialog->clickSureButton ? "OK " : "cancel ") + text; }

protected:
    TextDialog()
    {
        dialog->Init();
        dialog->inputCallBackFun = handler(this, &TextDialog::onText);
    }

    // Relies on the content being the second child of the dialog; the reference cast throws if
    // something else stands there.
    const Sprite& content() const { return dynamic_cast<Sprite&>(*dialog->childAt(1)); }
    InputField& field() const { return partOf<InputField>(content()); }
    /** Number 0 is cancel, 1 is OK. */
    void tapButton(int number)
    {
        // The number is lowered for buttons alone, because the cast is tested first. The button
        // that finds it at 0 is tapped; after that it is negative, so no second one is.
        for (const auto& part : content().children())
            if (dynamic_cast<button*>(part.get()) && number-- == 0)
                finger.tap(part->toStage({ 20, 20 }));
    }

    Ref<InputString_v1> dialog = make<InputString_v1>();
    Keyboard keyboard { app.stage };
    std::string answer;
};

// The hyphens are not among the allowed letters, and of ab1234567 the first six stay: ab1234. The
// tap at 5, 5 ends the typing without an answer. The later answers carry no text, so nothing typed
// before is left over.
TEST_F(TextDialog, answersWithWhatWasTyped)
{
    dialog->Show(
        app.stage.get(), { .title = "礼包码", .multiline = false, .allowedLetters = "A-Za-z0-9", .maximumLength = 6 });
    finger.tap(field().toStage({ 10, 10 }));
    keyboard.type("ab-12-34567");
    finger.tap({ 5, 5 });
    EXPECT_EQ(answer, "");
    tapButton(1);
    EXPECT_EQ(answer, "OK ab1234");
    tapButton(0);
    EXPECT_EQ(answer, "cancel ");
    dialog->Refresh({ .title = "昵称" });
    tapButton(1);
    EXPECT_EQ(answer, "OK ");
    dialog->Hide();
    EXPECT_FALSE(dialog->isOnStage());
}

// As with the number dialog, releasing it during typing has to cut it off from keys and taps.
TEST_F(TextDialog, endsWhileThePlayerTypes)
{
    dialog->Show(app.stage.get(), { .title = "昵称" });
    finger.tap(field().toStage({ 10, 10 }));
    dialog->Release();
    keyboard.type("3");
    finger.tap({ 480, 500 });
    EXPECT_EQ(answer, "");
    EXPECT_TRUE(dialog->children().empty());
}

// A single line is 35 high and the larger field 280, which is the 245 in the comparison; the 40
// allows 20 for each of the two added texts. Going back to a single line has to restore the first
// height exactly.
TEST_F(TextDialog, makesRoomForItsTexts)
{
    dialog->Refresh({ .title = "昵称", .multiline = false, .text = "子龙" });
    EXPECT_EQ(field().text(), "子龙");
    EXPECT_EQ(field().height(), 35);
    EXPECT_EQ(field().y, 75 + 30);
    const double height = content().height();
    dialog->Refresh({ .title = "昵称", .above = "请输入新的昵称", .below = "最多六个字" });
    EXPECT_EQ(field().height(), 280);
    EXPECT_GT(field().y, 75 + 30 + 20);
    EXPECT_GT(content().height(), height + 245 + 40);
    dialog->Refresh({ .title = "昵称", .multiline = false });
    EXPECT_EQ(content().height(), height);
}

}
}
