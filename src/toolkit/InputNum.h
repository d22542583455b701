#pragma once

#include "Releasable.h"

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/display/Bitmap.h"
#include "runtime/text/InputField.h"

namespace game {

/**
 * Asks how many props the player wants to buy, sell or use. Its owner makes it once, sets it up and calls `refresh`
 * before each showing, and hides it when the answer comes.
 */
class InputNum final : public Sprite, public Releasable {
public:
    InputNum();

    /** Gets the count, or -1 when the player cancels, and the parameters. */
    Handler<int, const Value&> callBackResult;
    Value callBackParams;

    double discount = 1; // on what is bought
    int maxSellNum = 99;
    /** Takes `pubinfo`, which says what share of its price a sold prop brings. */
    void GetData(const Value& publicInfo) { publicData = publicInfo; }

    /** The kind is "buy", "sell" or anything else for using. Money is a `Currency`. */
    void SetSellMoney(const std::string& kind, int unitPrice, int money, const std::string& propName = "");
    /** Call it after `SetSellMoney`, as buying and selling have limits of their own. */
    void setMaxInputNum(int limit);
    /** Starts with a count of 1. */
    void refresh();

    /** The dialog can't be shown again. */
    void release() override;

private:
    /** A part of the canvas that takes taps. */
    struct Spot {
        Rectangle area;
        void (InputNum::*act)();
    };
    static const Spot spots[];

    static double fittingScale();
    void drawCanvas();
    void drawArt(const std::string& className, const Rectangle& area) const;
    Ref<DisplayObject> addStepButton(const std::string& className, const Rectangle& area);

    void onClick(TouchEvent& event);
    bool isOn(const Rectangle& area, Point inCanvas) const;
    void increase() { changeBy(1); }
    void decrease() { changeBy(-1); }
    void changeBy(int step);
    void takeMaximum();
    void cancel() { close(-1); }
    void answer() { close(curInputNum); }
    void close(int result);

    void onHold(TouchEvent& event);
    void onHoldMove(TouchEvent& event) { pointer = event.stage; }
    void onHeldFrame();
    void endHold();

    void onTypingStart() { isInputing = true; }
    void onTyped();
    void onTypingEnd();

    void refreshInput();
    void drawPrice();
    double total() const;

    const double scale;
    const Ref<Bitmap> canvas = make<Bitmap>();
    Ref<DisplayObject> minus, plus, max;
    const Ref<InputField> input = make<InputField>();
    const Ref<Bitmap> priceLine = make<Bitmap>();

    int curInputNum = 1;
    int _maxInputNum = -1;
    std::string leiStr; // the kind; empty without a line about the price
    int price = 0;
    int moneyType = 0;
    std::string styleName;
    Value publicData;

    bool isInputing = false;
    double typingEnd = -1; // when a key or a press has ended it; -1 after the next press
    bool isInputFinish = false; // the last press has, so its tap does nothing else
    int aSType = 0; // what a held button adds each time
    int frameNum = 0; // frames since the button was pressed
    Point pointer; // on the stage
};

}
