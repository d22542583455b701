/*
 * Creates the control buttons of a duel, passes their taps to the engine and shows or hides them
 * by its state. The tap handlers do not redraw anything themselves; a change shows at the next
 * refresh(). Surrendering takes two taps on the button, and clickFallBack() listens on the whole
 * stage to follow them. removeControls() ends that listening, while the frame rate buttons stay.
 */
#include "DuelButtons.h"

#include "placing.h"
#include "widgets/TextDisplay.h"

#include "app/DoubleTapGuard.h"
#include "battle/kelmarShell.h"
#include "runtime/core/App.h"
#include "runtime/display/GlowFilter.h"
#include "services/CreateInstance.h"
#include "toolkit/MainFont.h"

namespace game {

namespace {

constexpr double buttonTextSize = 25;
constexpr Point FALL_BACK_TEXT_POS { -97, -12 };
constexpr Point FALL_BACK_SIZE { 165, 45 };
constexpr double CHANG_FPS_Y = 45;

// The highlighted and the dark text share this place, so switching between them does not move the
// words. The box runs from x -97 to 68, which puts the middle of the centred text at -14.5 and not
// at the button's origin.
Ref<TextDisplay> fallBackText(const std::string& text, std::uint32_t color)
{
    auto format = mainFormat(buttonTextSize, color);
    format.align = TextAlign::center;
    const auto field = make<TextDisplay>();
    field->overWriteParam(FALL_BACK_TEXT_POS, FALL_BACK_SIZE, format, text);
    return field;
}

}

DuelButtons::DuelButtons(kelmarShell& engine, double controlScale, Sprite& controlLayer, Sprite& rateLayer)
    : engine(engine)
{
    // Both steps read their texts from engine.constInfoData, which must be filled before this
    // object is made.
    controlModeUIInit();
    autoSurrenderUIInit();
    const double middle = engine.getProWidth() / 2.0;
    // The two buttons share one place near the bottom; refresh() shows each by its own conditions.
    for (const auto& button : { Ref<Sprite>(but_handControl), autoFallBackSpr })
        scaleTo(*put(controlLayer, button, { middle, engine.getProHeight() * 0.9 }), controlScale);

    // Both rate buttons are children of changeFpsSpr, so hiding it hides them together. Unlike the
    // buttons above, they are not scaled by controlScale.
    put(rateLayer, changeFpsSpr, { middle, CHANG_FPS_Y });
    addFpsBut = addRateButton("highFpsBut_res", handler(this, &DuelButtons::accelerateFps));
    reduceFpsBut = addRateButton("normalFpsBut_res", handler(this, &DuelButtons::decelerateFps));
    // Must come last, as it uses the two rate buttons and the surrender button's parts.
    refresh();
}

void DuelButtons::controlModeUIInit()
{
    const auto text = engine.constInfoData["kmB_butText_cancelHandControl"].toText();
    but_handControl->overWriteParam(
        "kmB_cancelHandControl_res", { TextButton::createParam(text, mainFormat(buttonTextSize), { -65, -14 }) });
    but_handControl->onTap.add(handler(this, &DuelButtons::setHandControl));
}

void DuelButtons::autoSurrenderUIInit()
{
    const auto art = put(*autoFallBackSpr, CreateInstance::getObjectByName<Sprite>("kmB_fallBack_res"));
    const auto text = engine.constInfoData["kmB_PULL_BACK_LONG"].toText();
    const auto lightText = fallBackText(text, 0x000000), darkText = fallBackText(text, 0xFFFFFF);
    lightText->filters = { make<GlowFilter>(0xFFFFFF, 3, 100) };
    autoFallBackSpr->add(lightText);
    autoFallBackSpr->add(darkText);
    // Makes the sprite itself the target of a tap on its art or texts. The comparison in
    // clickFallBack() relies on this.
    autoFallBackSpr->mouseChildren = false;
    autoFallBackSpr->useHandCursor = true;
    // Each list pairs the art with its text, so that refresh() can switch them as one.
    fallBackLight = { art->child("light"), lightText };
    fallBackDark = { art->child("dark"), darkText };
    app().stage->onTap.add(handler(this, &DuelButtons::clickFallBack));
}

Ref<DisplayObject> DuelButtons::addRateButton(const char* className, const Handler<TouchEvent&>& onTap)
{
    const auto button = CreateInstance::getObjectByName<Sprite>(className);
    button->name = className;
    button->mouseChildren = false;
    button->useHandCursor = true;
    button->onTap.add(onTap);
    // Centres the button on the parent's origin: one of 80 by 40 goes to -40, -20.
    return put(*changeFpsSpr, button, { -button->width() / 2, -button->height() / 2 });
}

void DuelButtons::refresh()
{
    const auto& control = engine.control();
    // Offered only while a return to manual control makes sense: not under controlAuto, and not
    // when the mode is "hand" already.
    but_handControl->visible = !control.controlAuto && control.getConTrolMode() != "hand";

    autoFallBackSpr->visible = control.autoFallBackPermit && !control.prepareFallBack;
    // Only state 1 is highlighted; any other value shows the dark parts, so exactly one set is
    // visible.
    for (const auto& part : fallBackLight)
        part->visible = control.autoFallBackState == 1;
    for (const auto& part : fallBackDark)
        part->visible = control.autoFallBackState != 1;

    changeFpsSpr->visible = engine.rate().caseShowFpsBut;
    // While the duel is accelerated only the button to slow down shows, otherwise only the one to
    // speed up.
    reduceFpsBut->visible = engine.rate().getFpsAccelerated();
    addFpsBut->visible = !reduceFpsBut->visible;
}

void DuelButtons::removeControls()
{
    but_handControl->removeFromParent();
    autoFallBackSpr->removeFromParent();
    // This listener sits on the stage and not on the sprite removed above, so it has to be taken
    // off separately. The handler must name the same object and method as the one that was added.
    app().stage->onTap.remove(handler(this, &DuelButtons::clickFallBack));
}

/** Listens to every tap on the stage, because a tap beside the button removes its highlight. */
void DuelButtons::clickFallBack(TouchEvent& event)
{
    // The stage reports taps even while the button is hidden, and those must not change the
    // surrender state.
    if (!autoFallBackSpr->visible)
        return;
    if (event.target != autoFallBackSpr)
        return engine.control().fallBackStateDown();
    single<DoubleTapGuard>().waitForPause(); // the next tap on it gives the battle up
    engine.control().fallBackStateUP();
}

void DuelButtons::setHandControl() { engine.control().setHandControl(); }
void DuelButtons::accelerateFps() { engine.accelerateFps(); }
void DuelButtons::decelerateFps() { engine.decelerateFps(); }

}
