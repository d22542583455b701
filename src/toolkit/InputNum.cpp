/*
 * Lets the player choose a count by tapping, holding a step button or typing, and hands it to
 * callBackResult. The background and the fixed buttons are painted into one canvas picture, so
 * taps are matched against rectangles instead of child objects. Every change of the count ends in
 * refreshInput, which applies the limits, dims the step buttons and redraws the number and the
 * price. Before each showing the owner calls SetSellMoney, setMaxInputNum and refresh in that
 * order; close resets the limit for the next one.
 */
#include "InputNum.h"

#include "MainFont.h"
#include "StageCover.h"
#include "SureButton.h"
#include "UIMakerFunction.h"

#include "app/LanguageInfo.h"
#include "runtime/core/PropertyTable.h"
#include "services/Drawing.h"
#include "services/SoundManager.h"

namespace game {

namespace {

// Places on the canvas. All of them are larger where the screen is dense.
constexpr Rectangle all { 0, 0, 829, 230 };
constexpr Rectangle titleArea { (829 - 200) / 2.0, 20, 200, 50 };
constexpr Rectangle closeArea { 30, 20, 110.5, 55.5 };
constexpr Rectangle minusArea { 184, 130, 60, 50 };
constexpr Rectangle plusArea { 369, 130, 60, 50 };
constexpr Rectangle maxArea { 439, 130, 60, 50 };
constexpr Rectangle sureArea { 540, 130, 105, 50 };
constexpr Rectangle inputArea { 256, 132, 100, 45 };
constexpr Point pricePlace { 185, 85 };

constexpr int maxInputNumByThis = 999;
constexpr int framesBeforeRepeat = 16;
constexpr double dimmed = 0.3;

struct Purse {
    const char* name;
    const char* saleFactor; // its key in `pubinfo`; null when nothing is sold for this currency
};
// moneyType is an index into this table, so the order of the rows matters.
constexpr Purse purses[]
    = { { "gameMoney", "saleDiscount" }, { "userMoney", "userSaleDiscount" }, { "rmbMoney", nullptr } };

std::string plain(std::string_view key) { return mainMarkup(LanguageInfo::text(key), 24, "#ffffff"); }
std::string marked(const std::string& text) { return mainMarkup(text, 28, "#ffff00"); }

void playClick() { SoundManager::getInstance().PlaySound("CSound_btnClick"); }

}

// Minus, plus and maximum have objects of their own on the canvas, yet their taps are also found
// through this table.
const InputNum::Spot InputNum::spots[] = {
    { plusArea, &InputNum::increase },
    { minusArea, &InputNum::decrease },
    { closeArea, &InputNum::cancel },
    { maxArea, &InputNum::takeMaximum },
    { sureArea, &InputNum::answer },
};

/** 1.5 on dense screens, but never so much that the dialog is wider than the stage. */
double InputNum::fittingScale()
{
    // With HighQuality the width of the stage plays no part. Otherwise a stage of 995 gives 995 /
    // 829, about 1.2, and one of 1400 gives 1.5.
    const auto& settings = ConstInfo::getInstance();
    return settings.HighQuality() ? 1 : std::min(1.5, settings.STAGEW / all.width);
}

InputNum::InputNum()
    : scale(fittingScale())
{
    const auto& settings = ConstInfo::getInstance();
    add(stageCover());
    canvas->x = half(settings.STAGEW - all.width * scale);
    canvas->y = half(settings.STAGEH - all.height * scale);
    drawCanvas();
    add(canvas);
    // These three stay separate objects because refreshInput changes their alpha, which a painted
    // button could not follow.
    minus = addStepButton("CPublic_Btn_Minus", minusArea);
    plus = addStepButton("CPublic_Btn_Plus", plusArea);
    max = addStepButton("CPublic_But_Max", maxArea);
    input->format = mainFormat(32, 0x4B372E);
    input->scaleX = input->scaleY = scale;
    add(input);
    priceLine->x = canvas->x + pricePlace.x * scale;
    priceLine->y = canvas->y + pricePlace.y * scale;
    add(priceLine);

    onTap.add(handler(this, &InputNum::onClick));
    onPress.add(handler(this, &InputNum::onHold));
    // A dialog hidden under a pressed finger would otherwise go on counting.
    onRemovedFromStage.add(handler(this, &InputNum::endHold));
    input->onFocusIn.add(handler(this, &InputNum::onTypingStart));
    input->onChange.add(handler(this, &InputNum::onTyped));
    input->onFocusOut.add(handler(this, &InputNum::onTypingEnd));
}

void InputNum::drawCanvas()
{
    // The picture is made at its final size and is not stretched, so each place and size is
    // multiplied by the scale, here and again in isOn.
    canvas->picture = make<Picture>(all.width * scale, all.height * scale);
    drawArt("CPublic_bk_black", all);
    drawArt("CPublic_title_bk", titleArea);
    BaseFun::DrawStrToCanvas(canvas->picture, LanguageInfo::text("xuanZheShuLiang"), mainFormat(32 * scale),
        titleArea.x * scale, titleArea.y * scale,
        { .alignX = 0, .alignY = 0, .width = titleArea.width * scale, .height = titleArea.height * scale });

    const auto draw = [&](const Ref<DisplayObject>& button, const Rectangle& area) {
        BaseFun::DrawToCanvas(canvas->picture, button, area.x * scale, area.y * scale, scale, scale);
    };
    const auto cancelButton = BaseFun::GetObjByClassName("CDsp_But_Return");
    // The label must be set before the button is drawn, as the canvas keeps only its image.
    setProperty(*cancelButton, "label", LanguageInfo::text("buts_cancel"));
    draw(cancelButton, closeArea);
    draw(sureButton(LanguageInfo::text("default_msg_btn")), sureArea);
    drawArt("CWhiteBack", inputArea);
}

void InputNum::drawArt(const std::string& className, const Rectangle& area) const
{
    BaseFun::drawInto(canvas->picture, BaseFun::GetObjByClassName(className),
        { area.x * scale, area.y * scale, area.width * scale, area.height * scale });
}

Ref<DisplayObject> InputNum::addStepButton(const std::string& className, const Rectangle& area)
{
    const auto button = BaseFun::GetObjByClassName(className);
    // The button takes no touches itself, so presses and taps are handled by the dialog.
    button->mouseEnabled = false;
    button->scaleX = button->scaleY = scale;
    button->x = canvas->x + area.x * scale;
    button->y = canvas->y + area.y * scale;
    add(button);
    return button;
}

void InputNum::SetSellMoney(const std::string& kind, int unitPrice, int money, const std::string& propName)
{
    leiStr = kind;
    price = unitPrice;
    // Keeps the index inside the table: -1 becomes 0 and 7 becomes 2.
    moneyType = std::clamp(money, 0, int(std::size(purses)) - 1);
    styleName = propName;
}

void InputNum::setMaxInputNum(int limit)
{
    // Buying allows at most 999 and selling at most maxSellNum, while any other kind takes the
    // limit as it is: 5000 gives 999, 99 or 5000. This reads leiStr, hence the order after
    // SetSellMoney.
    const int end = leiStr == "buy" ? maxInputNumByThis : leiStr == "sell" ? maxSellNum : limit;
    _maxInputNum = std::min(limit, end);
}

void InputNum::refresh()
{
    curInputNum = 1;
    // A negative limit means that none was set since the last close, and 999 then holds for every
    // kind, selling included.
    if (_maxInputNum < 0)
        _maxInputNum = maxInputNumByThis;
    refreshInput();
}

void InputNum::refreshInput()
{
    // While the player types, the count may be 0 so that the field can be empty. The upper limit
    // comes last and wins: with a limit of 0 the count is 0 even without typing.
    if (!isInputing)
        curInputNum = std::max(curInputNum, 1);
    curInputNum = std::min(curInputNum, _maxInputNum);
    minus->alpha = curInputNum <= 1 ? dimmed : 1;
    plus->alpha = max->alpha = curInputNum >= _maxInputNum ? dimmed : 1;

    input->setText(curInputNum == 0 ? "" : std::to_string(curInputNum));
    // The input is scaled itself, so it is centred in unscaled canvas units and the result is
    // multiplied once.
    input->x = canvas->x + (inputArea.x + half(inputArea.width - input->bounds().width)) * scale;
    input->y = canvas->y + (inputArea.y + half(inputArea.height - input->bounds().height)) * scale;
    if (!leiStr.empty())
        drawPrice();
}

void InputNum::drawPrice()
{
    const bool buys = leiStr == "buy", sells = leiStr == "sell";
    auto line = plain(buys ? "shop_buyPropTip" : sells ? "shop_sellPropTip" : "shop_usePropTip") + marked(styleName);
    // Only buying and selling show a total and a currency; using shows just the prop's name.
    if (buys || sells)
        line += plain(buys ? "shop_buyPropTotalCoat" : "shop_buyPropTotalGet") + marked(Value(total()).toText())
            + plain(purses[moneyType].name);
    priceLine->picture = BaseFun::createStrCacheBmd(line);
}

double InputNum::total() const
{
    // Fractions are dropped. Three props at 25 with a sale factor of 0.5 bring 37, not 37.5.
    // Bought with a discount of 0.9 they cost 67, since 75 * 0.9 is 67.5; the discount doesn't
    // touch sales.
    const auto* saleFactor = leiStr == "sell" ? purses[moneyType].saleFactor : nullptr;
    const double factor = saleFactor ? publicData[saleFactor].toNumber() : 1;
    const double sum = std::trunc(curInputNum * factor * price);
    return leiStr == "buy" ? std::trunc(sum * discount) : sum;
}

bool InputNum::isOn(const Rectangle& area, Point inCanvas) const
{
    return UIMakerFunction::IsMouseInArea(
        inCanvas, { area.x * scale, area.y * scale, area.width * scale, area.height * scale });
}

void InputNum::onClick(TouchEvent& event)
{
    // The press that ended typing was only meant to leave the field, so its tap neither cancels
    // nor counts.
    if (isInputFinish)
        return;
    const auto at = canvas->toLocal(event.stage);
    playClick();
    // A tap beside the dialog cancels it, while one on the dialog but on no spot only makes the
    // sound.
    if (!isOn(all, at)) {
        cancel();
        return;
    }
    const auto spot = std::find_if(std::begin(spots), std::end(spots), [&](const auto& s) { return isOn(s.area, at); });
    if (spot != std::end(spots))
        (this->*spot->act)();
}

void InputNum::changeBy(int step)
{
    // The sum may leave the range for a moment; refreshInput brings it back, so 999 plus 1 stays
    // 999.
    curInputNum += step;
    refreshInput();
}

void InputNum::takeMaximum()
{
    curInputNum = _maxInputNum;
    refreshInput();
}

void InputNum::close(int result)
{
    // Reset before the callback runs, so that a limit the owner sets inside it for the next
    // showing is kept.
    _maxInputNum = -1;
    const auto tell = callBackResult; // a copy: the owner may set another, or release the dialog
    const auto parameters = callBackParams;
    tell(result, parameters);
}

void InputNum::onHold(TouchEvent& event)
{
    // Typing that ended at this very clock time was ended by this press. The exchange clears the
    // mark, so a later press can't match it.
    isInputFinish = std::exchange(typingEnd, -1) == app().clock.now();
    pointer = event.stage;
    const auto at = canvas->toLocal(pointer);
    const bool isPlus = isOn(plusArea, at);
    if (!isPlus && !isOn(minusArea, at))
        return;
    aSType = isPlus ? 1 : -1;
    frameNum = 0;
    app().onFrame.add(handler(this, &InputNum::onHeldFrame));
    // At the stage: a message may have come up under the finger, or the finger may leave the window.
    app().stage->onMove.capture().add(handler(this, &InputNum::onHoldMove));
    app().stage->onRelease.capture().add(handler(this, &InputNum::endHold));
}

void InputNum::onHeldFrame()
{
    // Nothing is added during the first 16 frames, which leaves a short press to the tap handler;
    // from the 17th on, each frame adds one step.
    if (++frameNum <= framesBeforeRepeat)
        return;
    // Sliding off the button ends the hold for good, and coming back needs a new press.
    if (!isOn(aSType > 0 ? plusArea : minusArea, canvas->toLocal(pointer))) {
        endHold();
        return;
    }
    // At a limit the hold goes on without a sound or a redraw.
    const bool isAtEnd = aSType > 0 ? curInputNum >= _maxInputNum : curInputNum <= 1;
    if (isAtEnd)
        return;
    playClick();
    changeBy(aSType);
}

void InputNum::endHold()
{
    app().onFrame.remove(handler(this, &InputNum::onHeldFrame));
    app().stage->onMove.capture().remove(handler(this, &InputNum::onHoldMove));
    app().stage->onRelease.capture().remove(handler(this, &InputNum::endHold));
}

void InputNum::onTyped()
{
    // The limit is applied before the conversion to 32 bits, which would wrap a long number.
    const double typed = Value(input->text()).toNumber();
    curInputNum = Value(std::min(typed, double(_maxInputNum))).toInt();
    refreshInput();
}

void InputNum::onTypingEnd()
{
    // Cleared before onTyped, so that refreshInput raises a count of 0 to 1 once typing is over.
    isInputing = false;
    typingEnd = app().clock.now();
    onTyped();
}

void InputNum::release()
{
    // The frame and stage handlers hang on objects outside the dialog, so a hold still going on
    // has to end here.
    endHold();
    onTap.remove(handler(this, &InputNum::onClick));
    removeAll();
    canvas->picture = priceLine->picture = nullptr;
    callBackResult = {};
    callBackParams = {};
}

}
