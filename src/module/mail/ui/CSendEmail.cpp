/*
 * Shows a form for writing a mail, either to a player, whose name is then fixed, or to the game
 * master, where the same field takes the writer's contact. `openIn` resets the single instance and
 * sets the receiver before the form is built, since the layout depends on it. For the game master,
 * payments and player data are requested; they may arrive in either order, and `refresh` adds the
 * extra texts once both are there. Sending hands the mail to the chat room module as a notice.
 */
#include "CSendEmail.h"

#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/chatRoom/constInfo/ChatroomNames.h"
#include "runtime/data/Unicode.h"
#include "runtime/display/Stage.h"
#include "services/PlatformAPI.h"
#include "toolkit/MainFont.h"
#include "toolkit/ReturnButton.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/StageCover.h"
#include "toolkit/Tints.h"
#include "toolkit/ValueBand.h"
#include "toolkit/button.h"
#include "words/words.h"

namespace game {

namespace {

constexpr Rectangle mailFormPanel { 10, 58, 940, 566 };
constexpr Rectangle mailReceiverLine { 155, 135, 650, 35 };
constexpr Rectangle mailTitleLine { 155, 190, 650, 35 };
constexpr Rectangle mailBodyBox { 155, 245, 650, 320 };
// Tells a total that hasn't arrived from a real total of 0.
constexpr int unknownPayTotal = -1;

TextFormat typedMailFormat() { return { .size = 28 }; }
std::string contactHint() { return LanguageInfo::text("chatroomReceiveNotice"); }
// True for an empty text and for one of spaces alone; a line break counts as content.
bool isBlankText(const std::string& text) { return text.find_first_not_of(' ') == text.npos; }

}

CSendEmail::CSendEmail() { onTap.add(handler(this, &CSendEmail::keepTap)); }
CSendEmail::~CSendEmail() = default;

void CSendEmail::openIn(Sprite& screen, const std::string& receiverName, const std::string& uid)
{
    const Ref<CSendEmail> composer(&getInstance());
    composer->init();
    composer->SetData(receiverName, uid);
    screen.add(composer);
}

void CSendEmail::openForGameMaster(Sprite& screen)
{
    openIn(screen, LanguageInfo::text("default_gm_name"), ConstInfo::GM_UID);
}

void CSendEmail::init()
{
    // The instance may still hold the form of an earlier opening. Without one, this returns at
    // once.
    release();
    CUi::init();
}

void CSendEmail::release()
{
    if (!form)
        return;
    // `form` marks the composer as open. It is cleared before the calls below, so that a release
    // they might trigger stops at the check above.
    form = nullptr;
    HideLoadingTip();
    CUi::release();
    // Taken out of the member, so that it can't run again at a later release. The stage test has
    // to come before `removeFromParent`, after which it would fail.
    const auto onClosed = std::exchange(callback, {});
    if (isOnStage()) // or two fingers have closed it already, and something else may be shown in its place
        onClosed();
    removeFromParent();
    removeAll();
    receiver = title = body = nullptr;
    remaining = notice = nullptr;
    tierTip = nullptr;
}

void CSendEmail::showSending()
{
    // The form is the tip's parent: hiding a tip in the top-level box would remove the form too.
    ShowLoadingTip("", 0x88413131, this);
}

bool CSendEmail::isForGameMaster() const { return receiverUid == ConstInfo::GM_UID; }

void CSendEmail::SetData(const std::string& receiverName, const std::string& uid)
{
    // Must be set before `build`, which asks `isForGameMaster`.
    receiverUid = uid;
    // Replaces everything known about the sender, so that nothing is left over from an earlier
    // mail and both answers are awaited again.
    sender = { .payTotal = unknownPayTotal };
    build();
    if (!isForGameMaster())
        return receiver->setText(receiverName);
    // The listener is in place before the request goes out, so the answer can't be missed.
    AddListener(ModuleName::chatroom, ETChatroom::getPayInfoOK, whileOpen(&CSendEmail::onPayments));
    SetNotice(ModuleName::chatroom, ChatroomCommandName::chatroom, record({ { "type", ETChatroom::getPayInfo } }));
    askData({ .player = "0|4" }, whileOpen(&CSendEmail::onSender));
}

void CSendEmail::build()
{
    removeAll();
    add(stageCover(opaqueBackground()));
    form = make<TapCanvas>(ConstInfo::buildSize);
    form->x = ScreenFrame::offset().x;
    form->y = ScreenFrame::offset().y;
    form->paintArt("CPublic_bk_black", mailFormPanel);
    add(form);

    receiver = addField("mailReceiver", "CComboxMov_TextBack", mailReceiverLine, 20);
    // Read-only at first for both kinds of receiver. `refresh` unlocks the field for the game
    // master, and only then registers it for input.
    receiver->editable = false;
    if (!isForGameMaster())
        addLabel("chatroomMailReceiver", mailReceiverLine);
    title = addField("mailTitle", "CComboxMov_TextBack", mailTitleLine, 8);
    addLabel("chatroomMailTitle", mailTitleLine);
    body = addField("mailBody", "CComboxMov_TextBack_Big", mailBodyBox, MaxInputNum);
    body->multiline = body->wordWrap = true;
    body->onChange.add(handler(this, &CSendEmail::showRemaining));
    for (const auto& field : { title, body })
        PlatformAPI::getInstance().inputListenerHandler(field);

    const double bodyEnd = mailBodyBox.y + mailBodyBox.height;
    form->paintArt(
        "CPublic_bk_xinxi", { mailBodyBox.x + mailBodyBox.width - 172, bodyEnd - 33, 170, 31 }); // behind the count
    remaining = make<Bitmap>();
    notice = make<Bitmap>();
    tierTip = make<ValueBand>(Rectangle { mailBodyBox.x, bodyEnd + 5 }, mainFormat(22, 0xFFD970));
    for (const auto& text : std::initializer_list<Ref<Bitmap>> { remaining, notice, tierTip }) {
        // The count lies over the body box and would otherwise take taps meant for the field.
        text->mouseEnabled = false;
        form->add(text);
    }
    // Draws the full count now, as `onChange` comes only with the first change.
    showRemaining();

    const auto sendButton = make<button>();
    sendButton->setLabel(LanguageInfo::text("chatroomSend"));
    sendButton->setBackFilters(tint::blue());
    sendButton->x = mailBodyBox.x + mailBodyBox.width + 18;
    sendButton->y = bodyEnd - sendButton->height();
    sendButton->onTap.add(handler(this, &CSendEmail::send));
    form->add(sendButton);

    const auto back = returnButton();
    back->onTap.add(handler(this, &CSendEmail::goBack));
    add(back);
}

Ref<InputField> CSendEmail::addField(const char* fieldName, const char* art, const Rectangle& place, std::size_t length)
{
    form->paintArt(art, place);
    const auto field = make<InputField>();
    field->name = fieldName;
    field->format = typedMailFormat();
    field->maximumLength = length;
    // Leaves a margin of 5 on both sides: a box 650 wide holds a field of 640.
    field->x = place.x + 5;
    field->y = place.y;
    field->setWidth(place.width - 10);
    field->setHeight(place.height);
    form->add(field);
    return field;
}

void CSendEmail::addLabel(const char* key, const Rectangle& line)
{
    form->paintText(LanguageInfo::text(key), mainFormat(28), { line.x - 105, line.y, 0, line.height });
}

void CSendEmail::showRemaining()
{
    // The cap keeps the result at 0 if the text is longer than the limit.
    const auto left = MaxInputNum - std::min(MaxInputNum, lengthInUnits(body->text()));
    remaining->picture = BaseFun::createStrCacheBmd(
        LanguageInfo::text("chatroomMailRemaining") + std::to_string(left), mainFormat(22, 0x999999));
    // Aligned to the right edge, so it has to be placed again after each new picture, whose width
    // varies with the digits.
    remaining->x = mailBodyBox.x + mailBodyBox.width - 15 - remaining->width();
    remaining->y = mailBodyBox.y + mailBodyBox.height - remaining->height();
}

void CSendEmail::onPayments(const NoticeEvent& answer)
{
    // Also marks the payments as arrived, even if the answer lists none.
    sender.payTotal = 0;
    for (const auto& [key, payment] : answer.body["returndata"]["8"]["pays"].fields())
        sender.payTotal = Value(sender.payTotal + payment["rmb"].toNumber()).toInt();
    // Refreshes only if the player data came first. In the opposite order `onSender` does it.
    if (sender.record)
        refresh();
}

void CSendEmail::onSender(const Value& all)
{
    sender.record = all[Root::record];
    sender.profile = all[Root::profile];
    if (sender.payTotal != unknownPayTotal)
        refresh();
}

void CSendEmail::refresh()
{
    // Nothing to add when the form is closed or the mail goes to a player.
    if (!form || !isForGameMaster())
        return;
    receiver->editable = true;
    receiver->onFocusIn.add(whileOpen(&CSendEmail::hideHint));
    receiver->onFocusOut.add(whileOpen(&CSendEmail::showHint));
    PlatformAPI::getInstance().inputListenerHandler(receiver);
    // A field in use gets no hint now. `showHint` runs when it loses the focus, and acts if it is
    // empty then.
    if (app().stage->focus().get() != receiver.get())
        showHint();
    showGameMasterTexts();
}

void CSendEmail::showGameMasterTexts()
{
    notice->picture = BaseFun::createStrCacheBmd(
        LanguageInfo::text("chatroomMailNotice"), mainFormat(22), {}, mailReceiverLine.width);
    notice->x = mailReceiverLine.x;
    // The height is known only once the picture is set. The notice ends at the receiver line and
    // grows upwards with its wrapped lines.
    notice->y = mailReceiverLine.y - notice->height();
    // Without a tier, as for a total of 0, the tip isn't set.
    if (const auto tier = PayTier::of(sender.payTotal))
        tierTip->setText(
            LanguageInfo::text("chatroomMailVIPTip", { { "@xs@", tier->level }, { "@lv@", tier->priority } }));
}

void CSendEmail::showHint()
{
    if (!receiver->text().empty())
        return;
    // The hint is real text in the field, only in another format. `hideHint` recognises it by its
    // wording, and leaves a typed contact alone.
    receiver->format = { .size = 24, .color = 0xFF0000 };
    receiver->setText(contactHint());
}

void CSendEmail::hideHint()
{
    receiver->format = typedMailFormat();
    if (receiver->text() == contactHint())
        receiver->setText("");
}

void CSendEmail::send()
{
    if (isBlankText(title->text()) || isBlankText(body->text()))
        return AddMsg(LanguageInfo::text("chatroomMailEmpty"));
    // Added after the check for blank texts, which the body would otherwise always pass.
    WrittenMail mail { title->text(), body->text() + "（from UID：" + ownUid() + "）" };
    if (isForGameMaster()) {
        sender.contact = receiver->text();
        // Gets the body with the uid already in it, so the sender's details follow after that.
        mail = forGameMaster(mail, sender);
    }
    SetNotice(ModuleName::chatroom, ChatroomCommandName::chatroom,
        record({ { "type", ETChatroom::sendEmail }, { "uid", receiverUid }, { "msg", mail.msg },
            { "title", mail.title } }));
}

// Releases first, while the form is still on the stage, because `release` runs the callback only
// then.
void CSendEmail::goBack()
{
    release();
    HideTopLevel();
}

}
