/*
 * Shows a dialog with a text field, cancel and OK, and reports the answer through
 * inputCallBackFun. Init builds the parts once, and Refresh fills them from a request and stacks
 * them from top to bottom, so Init has to come first. Show does the same with an empty field and
 * adds the dialog to a container. Parts take their places inside content, which is then centred as
 * a whole, and onClick finds the tapped button by its area there.
 */
#include "InputString_v1.h"

#include "MainFont.h"
#include "StageCover.h"
#include "SureButton.h"
#include "UIMakerFunction.h"

#include "app/LanguageInfo.h"
#include "services/Drawing.h"
#include "services/PlatformAPI.h"

namespace game {

namespace {

constexpr int TF_ROW_W = 560;
constexpr int TF_ROW_H = 35;
constexpr int TF_MAX_ROWS = 8;
constexpr int partGap = 15; // between the parts, from top to bottom
constexpr int buttonGap = 20;
constexpr int paperEdge = 6; // around the field, so that no letter touches the frame
constexpr int indent = 50; // of the text below the field, and of the note from the right

double endOf(const DisplayObject& part) { return part.y + part.height(); }

}

void InputString_v1::Description::show(const std::string& text)
{
    // Making the picture of a text is skipped when the text is the same as last time.
    if (text == shown)
        return;
    shown = text;
    bitmap->picture = text.empty() ? nullptr : BaseFun::createStrCacheBmd(text, mainFormat(22), {}, TF_ROW_W + 100);
}

void InputString_v1::Init()
{
    W = ConstInfo::getInstance().STAGEW;
    H = ConstInfo::getInstance().STAGEH;
    add(stageCover());
    content = make<Sprite>();
    // Content and its buttons take no touches, so taps are left to the dialog's own onTap.
    content->mouseEnabled = false;
    add(content);

    back = addArt("C_CountDownBack");
    back->y = 30;
    back->setWidth(W);
    title = make<Title>();
    title->setSize(300, 75, 40);
    content->add(title);

    // Later children lie in front, so the paper is added before the field and the note after the
    // decoration.
    fieldBack = addArt("CPublic_bk_Input_Mid");
    field = make<InputField>();
    field->format = mainFormat(24, 0);
    field->x = half(W - TF_ROW_W);
    content->add(field);
    PlatformAPI::getInstance().inputListenerHandler(field);

    _upTfDesc.bitmap->x = field->x;
    _downTfDesc.bitmap->x = field->x + indent;
    content->add(_upTfDesc.bitmap);
    content->add(_downTfDesc.bitmap);
    decoration = addArt("CPublic_kirin");
    addButtons();
    content->add(_moreInfoDesc.bitmap);
    onTap.add(handler(this, &InputString_v1::onClick));
}

Ref<DisplayObject> InputString_v1::addArt(const std::string& className)
{
    const auto art = BaseFun::GetObjByClassName(className);
    art->mouseEnabled = false;
    content->add(art);
    return art;
}

void InputString_v1::addButtons()
{
    cancelButton = make<button>();
    cancelButton->setLabel(LanguageInfo::text("buts_cancel"));
    okButton = sureButton(LanguageInfo::text("buts_ok"));
    // Centres both buttons and their gap as one group: on a stage of 960 with buttons 120 wide,
    // cancel is at 350 and OK at 490.
    cancelButton->x = half(W - cancelButton->pos.width - okButton->pos.width - buttonGap);
    okButton->x = cancelButton->x + cancelButton->pos.width + buttonGap;
    for (const auto& own : { cancelButton, okButton }) {
        own->mouseEnabled = false;
        content->add(own);
    }
}

void InputString_v1::Refresh(const InputRequest& request)
{
    // The label comes before the place, because centring needs the width of the new title.
    title->setLabel(request.title);
    title->x = half(W - title->width());
    _upTfDesc.show(request.above);
    // Each part starts 15 below the end of the one above it, so the parts must be filled and
    // placed in this order.
    _upTfDesc.bitmap->y = endOf(*title) + partGap;
    setField(request);
    _downTfDesc.show(request.below);
    _downTfDesc.bitmap->y = endOf(*field) + partGap;
    cancelButton->y = okButton->y = endOf(*_downTfDesc.bitmap) + partGap;
    // The back starts at 30, so that much is taken off: when OK ends at 400, the height is 385 and
    // the back ends at 415.
    back->setHeight(endOf(*okButton) - back->y + partGap);

    _moreInfoDesc.show(request.note);
    auto& note = *_moreInfoDesc.bitmap;
    // The note and the decoration are set from the bottom of the back, so they wait for its height
    // and don't add to it.
    note.x = back->x + back->width() - note.width() - indent;
    note.y = endOf(*back) - note.height() - partGap;
    decoration->y = endOf(*back) - decoration->height();
    // Only now is the full height known. A stage 645 high and a back ending at 415 put content at
    // 115.
    content->y = half(H - endOf(*back));
}

void InputString_v1::setField(const InputRequest& request)
{
    field->maximumLength = request.maximumLength;
    field->multiline = field->wordWrap = request.multiline;
    field->allowedLetters = request.allowedLetters;
    field->setText(request.text);
    field->y = endOf(*_upTfDesc.bitmap) + partGap;
    field->setWidth(TF_ROW_W);
    // One line gives a height of 35, several lines give 280 whatever the length of the text.
    field->setHeight(TF_ROW_H * (request.multiline ? TF_MAX_ROWS : 1));

    // The paper reaches 6 beyond the field on each side, so it is 572 wide for a field of 560.
    fieldBack->x = field->x - paperEdge;
    fieldBack->y = field->y - paperEdge;
    fieldBack->setWidth(field->width() + 2 * paperEdge);
    fieldBack->setHeight(field->height() + 2 * paperEdge);
}

void InputString_v1::Show(Sprite* container, InputRequest request)
{
    if (!container)
        return;
    // The request is a copy, so clearing its text leaves the caller's own as it was. Refresh
    // called directly keeps the text.
    request.text.clear();
    Refresh(request);
    container->add(Ref<DisplayObject>(this));
}

bool InputString_v1::isOn(const button& target, Point stage) const
{
    // The stage point is turned into content's coordinates, since the buttons are placed there and
    // content itself is shifted.
    return UIMakerFunction::IsMouseInArea(
        content->toLocal(stage), { target.x, target.y, target.pos.width, target.pos.height });
}

void InputString_v1::onClick(TouchEvent& event)
{
    const bool isOk = isOn(*okButton, event.stage);
    if (!isOk && !isOn(*cancelButton, event.stage))
        return;
    // Set before the callback, which can then tell cancel from an OK with an empty field; both
    // pass an empty text.
    clickSureButton = isOk;
    const auto tell = inputCallBackFun; // a copy: the owner may set another, or release the dialog
    tell(isOk ? field->text() : "");
}

void InputString_v1::Release()
{
    // Taps are cut off first, because onClick reads the buttons and the field that are taken apart
    // below.
    onTap.remove(handler(this, &InputString_v1::onClick));
    inputCallBackFun = {};
    cancelButton->release();
    okButton->release();
    content->removeAll();
    removeAll();
    _upTfDesc = _downTfDesc = _moreInfoDesc = {};
}

}
