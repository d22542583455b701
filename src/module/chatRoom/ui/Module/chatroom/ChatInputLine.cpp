/*
 * Builds the input line and turns taps and keys into edits of the field or the signal onSend; it
 * sends nothing itself. The face picker is one picture with a fixed grid, so a tap is mapped to a
 * face by arithmetic with the same pitch that placed the faces. The channel list and the face
 * picker close each other. Their buttons stop the tap, because ModulechatroomEntry closes both
 * pop-ups on a tap that reaches the page.
 */
#include "ChatInputLine.h"

#include "app/DoubleTapGuard.h"
#include "module/chatRoom/rules/ChatText.h"
#include "runtime/core/App.h"
#include "runtime/data/Unicode.h"
#include "runtime/display/Clip.h"
#include "runtime/display/Stage.h"
#include "services/Drawing.h"
#include "services/PlatformAPI.h"

namespace game {

namespace {

constexpr int NUMPERLINE = 9;
constexpr int ICONSIZE = 55;
constexpr int ICONJIANGE = 5; // the gap between two faces
constexpr int facePitch = ICONSIZE + ICONJIANGE;

Point faceBoxSize()
{
    // Rounds up, so a last row that is partly filled counts in full: 20 faces take 3 rows, and the
    // box is 9 * 60 - 2 = 538 wide and 3 * 60 - 5 = 175 high.
    const auto rows = (ChatText::iconFace().size() + NUMPERLINE - 1) / NUMPERLINE;
    return { NUMPERLINE * facePitch - 2, double(rows) * facePitch - ICONJIANGE };
}

Ref<Clip> stillFace(std::string_view id)
{
    const auto face = app().classes.get<Clip>("CIcon_" + std::string(id));
    face->gotoAndStop(1);
    return face;
}

}

ChatInputLine::ChatInputLine(const Setup& setup)
    : channels(make<ComboBox>(setup.selectTabName))
{
    const auto& line = setup.inputConfig;
    channels->x = line.x;
    channels->y = line.y;
    channels->onToggled.add(handler(this, &ChatInputLine::HideFaceback));
    add(channels);

    const auto sendButton = BaseFun::GetObjByClassName("CChatroomSendButton");
    sendButton->name = "send";
    sendButton->useHandCursor = true;
    sendButton->x = line.x + line.width - sendButton->width();
    sendButton->y = line.y - half(sendButton->height() - line.height);
    sendButton->onTap.add(handler(this, &ChatInputLine::OnClickSend));
    add(sendButton);

    InitTextFieldInput(setup);
    // Must follow InitTextFieldInput, since the face button is centred between the field's right
    // end and the send button, and the field's x is set there.
    InitFaceIcon(setup, sendButton->x);
}

void ChatInputLine::InitTextFieldInput(const Setup& setup)
{
    field->name = "chatInput";
    field->x = setup.inputConfig.x + ComboBox::comboBoxItemConfig.x + 10;
    field->y = setup.inputConfig.y + 5;
    field->setWidth(setup.inputWidth);
    field->setHeight(setup.inputConfig.height);
    field->format = setup.inputFormat;
    field->maximumLength = MSGMAXSIZE;
    field->onKeyUp.add(handler(this, &ChatInputLine::KeyEventFun));
    add(field);
    PlatformAPI::getInstance().inputListenerHandler(field);
}

void ChatInputLine::InitFaceIcon(const Setup& setup, double sendButtonX)
{
    const double fieldEnd = field->x + setup.inputWidth;
    const auto faceIconButton = stillFace("wx");
    faceIconButton->name = "showBack";
    faceIconButton->useHandCursor = true;
    faceIconButton->setWidth(ICONSIZE);
    faceIconButton->setHeight(ICONSIZE);
    faceIconButton->x = fieldEnd + half(sendButtonX - fieldEnd - ICONSIZE);
    faceIconButton->y = setup.inputConfig.y + half(setup.inputConfig.height - ICONSIZE);
    faceIconButton->onTap.add(handler(this, &ChatInputLine::OnClickFaceIcon));
    add(faceIconButton);

    faceIconBack->visible = false;
    faceIconBack->x = setup.maxWidth - faceBoxSize().x;
    faceIconBack->y = faceIconButton->y - 10 - faceBoxSize().y;
    faceIconBack->onTap.add(handler(this, &ChatInputLine::OnClickFaceBox));
    add(faceIconBack);
}

void ChatInputLine::InitFaceBox()
{
    const auto [boxWidth, boxHeight] = faceBoxSize();
    const auto picture = make<Picture>(boxWidth, boxHeight, false, 0xFF000000);
    BaseFun::drawInto(picture, BaseFun::GetObjByClassName("CChatroomIconBack"), { 0, 0, boxWidth, boxHeight });
    int index = 0;
    for (const auto id : ChatText::iconFace()) {
        // Face 11 is in column 2 of row 1, so it is drawn at (120, 60). OnClickFaceBox reverses
        // this, and the two must change together.
        const double left = index % NUMPERLINE * facePitch, top = index / NUMPERLINE * facePitch;
        BaseFun::drawInto(picture, stillFace(id), { left, top, ICONSIZE, ICONSIZE });
        ++index;
    }
    faceIconBack->add(make<Bitmap>(picture));
}

void ChatInputLine::OnClickSend()
{
    single<DoubleTapGuard>().skipSecondTap(); // it would complain that there is nothing to send
    onSend();
}

void ChatInputLine::KeyEventFun(KeyEvent& key)
{
    if (key.letter == U'\r' || key.code == KeyEvent::enter)
        onSend();
}

void ChatInputLine::OnClickFaceIcon(TouchEvent& tap)
{
    tap.stop();
    // The picture is drawn when the picker is first opened, and is kept from then on.
    if (faceIconBack->children().empty())
        InitFaceBox();
    single<DoubleTapGuard>().skipSecondTap(); // it would undo this
    faceIconBack->visible = !faceIconBack->visible;
    // The stopped tap no longer reaches the page, so the channel list has to be closed here.
    channels->HideSelect();
}

void ChatInputLine::OnClickFaceBox(TouchEvent& tap)
{
    const auto point = tap.local();
    const int column = static_cast<int>(point.x / facePitch), row = static_cast<int>(point.y / facePitch);
    // A tap at (130, 70) is in column 2, row 1 and gives face 11. At x = 57 it is past the 55
    // pixels of the first face, so it hits the gap. A tap on a gap or an empty cell is not stopped
    // and goes on to the page.
    const bool isInGap = column * facePitch + ICONSIZE < point.x || row * facePitch + ICONSIZE < point.y;
    const std::size_t index = row * NUMPERLINE + column;
    if (isInGap || index >= ChatText::iconFace().size())
        return;
    tap.stop();
    HideFaceback();
    ChangeInputTextIcon("/" + std::string(ChatText::iconFace()[index]));
}

void ChatInputLine::ChangeInputTextIcon(const std::string& code)
{
    // Tested before the code is added, so a text of exactly 64 units still passes.
    if (lengthInUnits(field->text()) > MSGMAXSIZE)
        return;
    field->appendText(code);
    // Raised by hand, so that the field's listeners learn of a change that was not typed.
    field->onChange();
    app().stage->setFocus(field);
    field->putCaretAtEnd();
}

}
