/*
 * Shows a lord's card: head, name, rows of figures and a status text. init() builds the display
 * and then calls refresh(), which takes the lord's id from switchUserDetail and asks for his data;
 * refreshUI() stores the reply in lord, watches it for changes and fills the card. The status text
 * comes separately, through a notice that the command answers. Renaming, the account centre,
 * debuff removal and closing go out as notices to the commands. Capturing listeners on the whole
 * card withhold a tap that ends a drag.
 */
#include "UserDetail.h"

#include "app/Facade.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/details/userdetail/constInfo/UserDetailNames.h"
#include "module/details/userdetail/stateswitch/switchUserDetail.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "module/shell/lookUps.h"
#include "module/sliceadviser/constInfo/AdviseEventType.h"
#include "module/useraccount/stateswitch/switchUserAccount.h"
#include "runtime/input/Clipboard.h"
#include "toolkit/MainFont.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/SingleMsg.h"
#include "toolkit/Tints.h"
#include "toolkit/fly.h"
#include "toolkit/placed.h"
#include "words/words.h"

namespace game {

namespace {

// Positions are relative to the stage's centre.
constexpr Rectangle lordHeadFrame { -457, -230, 220, 238 };
constexpr Rectangle statusWindow { -200, -132, 630, 424 };
constexpr Rectangle copyButtonArea { 430, -232, 40, 40 };

struct LordRow {
    const char* label;
    std::string (ShownLord::*value)() const;
    Point place;
    double width;
    double valueWidth;
    int valueSize = 25;
};

// Order matters: refreshFigures() pairs these entries with card.rows by index.
constexpr LordRow lordRows[] {
    { "chatroomContinuousLogin", &ShownLord::continueLoginDays, { -225, -230 }, 315, 180 },
    { "userList_DG_fieldName_gen", &ShownLord::gensNum, { -225, -190 }, 315, 180 },
    { "systemUserId", &ShownLord::userid, { 90, -230 }, 375, 240, 20 },
    { "server", &ShownLord::serverid, { 90, -190 }, 375, 240 },
};

}

void UserDetail::init()
{
    CUi::init();
    add(make<ScreenFrame>(LanguageInfo::text("userDetail_title"), whileOpen(&UserDetail::close)));
    // Its origin is the centre of the stage, which the constants above count from.
    card.middle = placed(make<Sprite>(), { double(half(STAGE_WIDTH)), double(half(STAGE_HEIGHT)) });
    add(card.middle);
    buildHead();
    buildRows();
    buildButtons();
    card.middle->add(ornament("CPublic_bk_black", { -230, -150, 690, 460 }));
    card.status = make<ScrollCanvas>(statusWindow);
    card.middle->add(card.status);

    // Capturing lets the card see a touch before its children, so dropDraggedTap() can stop a tap
    // before it reaches a button.
    onPress.capture().add(whileOpen(&UserDetail::startTouch));
    onMove.capture().add(whileOpen(&UserDetail::followTouch));
    onTap.capture().add(whileOpen(&UserDetail::dropDraggedTap));
    AddListener(moduleName, ETUserDetail::Net_LoadUserStatusDescComp, whileOpen(&UserDetail::onStatus));
    AddListener(moduleName, ETUserDetail::Net_ChangeNameComp, whileOpen(&UserDetail::showName));
    // Comes last because the reply fills the parts built above.
    refresh();
}

void UserDetail::release()
{
    // Must precede the reset of card, which drops the reference that this call needs to release
    // the chooser.
    closeHeadChooser();
    removeAll();
    card = {};
    lord = {};
    CUi::release();
}

void UserDetail::buildHead()
{
    const Rectangle whole { 0, 0, lordHeadFrame.width, lordHeadFrame.height };
    const auto frame
        = placed(make<TapCanvas>(Point { whole.width, whole.height }), { lordHeadFrame.x, lordHeadFrame.y });
    frame->name = "sltUserHead";
    frame->paintArt("CPublic_head_bk", whole);
    frame->onTap.add(whileOpen(&UserDetail::onHeadTap));
    card.head = make<PortraitView>(Rectangle { 13, 29, 192, 192 });
    frame->add(card.head);
    card.curseMark = ornament("CIconButton_curse", { whole.width - 70, whole.height - 70, 60, 60 });
    card.curseMark->name = "curseMark";
    card.curseMark->visible = false;
    frame->add(card.curseMark);
    card.middle->add(frame);

    card.name = placed(make<NameField>(whileOpen(&UserDetail::rename)), { -472, 30 });
    card.middle->add(card.name);
}

void UserDetail::buildRows()
{
    for (const auto& layout : lordRows) {
        const auto row = placed(make<PropertyBitmap>(), layout.place);
        row->W = layout.width;
        row->H = 36;
        row->pW = 150;
        row->pVW = layout.valueWidth;
        row->alignx = -1;
        row->pBitmapData(true, 0, layout.valueSize);
        row->setPropertyName(LanguageInfo::text(layout.label));
        card.middle->add(row);
        card.rows.push_back(row);
    }
    const auto copy = placed(BaseFun::GetObjByClassName("CPublic_copy"), { copyButtonArea.x, copyButtonArea.y });
    copy->name = ETUserDetail::copyuid;
    copy->onTap.add(whileOpen(&UserDetail::copyId));
    card.middle->add(copy);
}

void UserDetail::buildButtons()
{
    const auto addButton = [&](const char* label, double top, void (UserDetail::*onTapped)()) {
        const auto added = make<button>();
        added->setLabel(LanguageInfo::text(label));
        added->onTap.add(whileOpen(onTapped));
        card.middle->add(placed(added, { lordHeadFrame.x + half(lordHeadFrame.width - added->width()), top }));
        return added;
    };
    const auto account = addButton("userDetail_ButsName_AccountSet", 80, &UserDetail::openAccountCentre);
    account->visible = false;
    card.accountButton = account;
    // Placed 20 below the account button, whose space is kept while it is hidden.
    addButton("userDetail_ButsName_ChangeServer", account->y + account->height() + 20, &UserDetail::changeServer)
        ->setBackFilters(tint::blue());
}

void UserDetail::startTouch(TouchEvent& touch)
{
    pressPoint = touch.stage;
    isDragged = false;
}

void UserDetail::followTouch(TouchEvent& touch)
{
    constexpr double slack = 10; // along either axis
    // Once set, the flag holds until the next press, even if the finger returns. From x 100, 110
    // is still a tap and 111 is a drag.
    isDragged
        = isDragged || std::abs(touch.stage.x - pressPoint.x) > slack || std::abs(touch.stage.y - pressPoint.y) > slack;
}

/** A drag presses nothing on the card, even if it ends on the button where it began. */
void UserDetail::dropDraggedTap(TouchEvent& touch)
{
    followTouch(touch);
    // While the head chooser is open, taps pass through even after a drag.
    if (isDragged && !card.headChooser)
        touch.stop();
}

void UserDetail::refresh()
{
    // Starts from the id alone, so the former lord's data is gone until the reply comes.
    lord = { switchUserDetail::getInstance().getItem().UID };
    if (lord.uid.empty())
        throw Error("please set the user id");
    askData({ .player = "0|4", .uid = lord.uid }, whileOpen(&UserDetail::refreshUI));
}

void UserDetail::refreshUI(const Value& data)
{
    // Both parts are needed; if either is missing, the card is not filled.
    if (!data[Root::record] || !data[Root::profile])
        return AddMsg(LanguageInfo::text("shell_load_php_error"));
    lord.Data_Zero = data[Root::record];
    lord.Data_Four = data[Root::profile];
    watchData({ "0.analytics.hasCursed", "0.analytics.beGrudged", "4.headPic" },
        whileOpen(&UserDetail::refreshUserHead), lord.uid);
    watchData({ "4.nickName" }, whileOpen(&UserDetail::showName), lord.uid);
    showName();
    refreshUserHead();
    card.accountButton->visible = isShowMySelf();
    refreshFigures();
}

void UserDetail::refreshFigures() const
{
    for (std::size_t row = 0; row < card.rows.size(); ++row)
        card.rows[row]->setPropertyValue((lord.*lordRows[row].value)());
    // Sent without the prefix, so the command requests the status at once and leaves an open
    // question alone.
    noticeServer(ETUserDetail::Net_LoadUserStatusDescStart);
}

void UserDetail::renew(const Value&)
{
    // Until the first reply Data_Zero is empty and there are no figures to show.
    if (lord.Data_Zero)
        refreshFigures();
}

void UserDetail::refreshUserHead()
{
    card.head->show(bigHeadPath(lord.headPic()));
    card.curseMark->visible = lord.IsBeCursed();
}

/** The content is always higher than its window, so that it can always be dragged. */
void UserDetail::onStatus(const NoticeEvent& notice)
{
    // A reply without text leaves the former status on display.
    const auto markup = notice.body["desc"];
    if (!markup.isText())
        return;
    const auto text = BaseFun::createStrCacheBmd(markup.toText(), mainFormat(24), {}, statusWindow.width - 8);
    // The window is 424 high: text of 300 gets a canvas of 425, text of 900 one of 900.
    card.status->reset({ statusWindow.width, std::max<double>(text->height, statusWindow.height + 1) })
        .paintPicture(text, {});
}

bool UserDetail::isShowMySelf() const { return lord.uid == ownUid(); }

void UserDetail::noticeServer(const std::string& logicName, const Value& fields) const
{
    // Written into the record that was passed in, so callers hand over one they do not reuse.
    fields.set("logicName", logicName);
    fields.set("start", 1);
    fields.set("startUid", lord.uid);
    SetNotice(moduleName, UserDetailCommandName::CmdUserDetail, fields);
}

void UserDetail::close()
{
    SetNotice(moduleName, UserDetailCommandName::CmdUserDetailUIDsp,
        record({ { "logicName", logicNameOf(ETUserDetail::Close) } }));
}

void UserDetail::rename(const std::string& name)
{
    // Nested under data because the command's rename() looks for targetName there.
    noticeServer(logicNameOf(ETUserDetail::ChangeName), record({ { "data", record({ { "targetName", name } }) } }));
}

void UserDetail::openAccountCentre() { noticeServer(logicNameOf(ETUserDetail::AccountSet)); }

void UserDetail::changeServer()
{
    auto& login = switchUserAccount::getInstance();
    // Set before the notice, so that the choice is in place when the shell acts on it.
    login.isSltServer = true;
    login.serverID = ConstInfo::getInstance().SetSelectServer["serverID"].toText();
    SetNotice(ModuleName::shell, ShellEventType::ErrorOrder);
}

void UserDetail::onHeadTap()
{
    if (!isShowMySelf() || card.headChooser)
        return;
    const auto settings = pubinfo();
    // Removing a curse or grudge comes before choosing a head. These fields lie directly in the
    // notice, where askForRemoval() reads them.
    if (lord.IsBeCursed())
        return noticeServer(logicNameOf(ETUserDetail::removeDebuff),
            record({ { "curseTime", lord.curse() }, { "beGrudged", lord.grudge() },
                { "removeCost", settings["removeDebuffCost"] } }));
    if (!settings["userHeadArr0"] || !settings["userHeadArr1"])
        return;
    // Kept as a member because the chooser reports an index, not a picture: with 1, 7, 2 in the
    // list, index 1 means 7.
    heads = mergedHeads(settings["userHeadArr0"], settings["userHeadArr1"]);
    card.headChooser = make<ImageHead>(heads, whileOpen(&UserDetail::onHeadChoice), 1);
    add(card.headChooser);
    card.headChooser->SetNowNum(lord.headPic());
}

void UserDetail::onHeadChoice(const std::string& kind, int index)
{
    // A chosen picture closes the chooser and is sent on, return just closes it, and other events
    // leave it open.
    const bool isChosen = kind == "but" && index >= 0;
    if (isChosen || kind == "return")
        closeHeadChooser();
    if (!isChosen)
        return;
    Facade::getInstance().registerModule(ModuleName::SliceAdvise);
    SetNotice(ModuleName::SliceAdvise, AdviseEventType::AdviseOrder,
        record({ { "type", AdviseEventType::imageChose }, { "headPic", std::to_string(heads[index]) } }));
}

void UserDetail::closeHeadChooser()
{
    // The field is emptied first, so a second call, or one with no chooser open, does nothing.
    if (const auto chooser = std::exchange(card.headChooser, nullptr)) {
        chooser->ReleaseImage();
        chooser->removeFromParent();
    }
}

void UserDetail::copyId()
{
    setClipboardText(lord.uid);
    // The id is copied again, but one message at a time is shown.
    if (card.copyMessage)
        return;
    const auto message = make<SingleMsg>(true);
    message->setMsg(LanguageInfo::text("systemSetCopyMsg"));
    message->mouseEnabled = message->mouseChildren = false;
    card.copyMessage = message;
    // Centred on the button unless that would pass the right edge of the stage. A message 100 wide
    // would start at 430 - 30 = 400.
    const double x = std::min(
        copyButtonArea.x + half(copyButtonArea.width - message->width()), half(STAGE_WIDTH) - message->width());
    const double y = copyButtonArea.y - message->height();
    fly::getInstance().addFly(fly::getFlyObj(
        card.middle, message, { x, y }, { x, y - 50, 1, 0 }, whileOpen(&UserDetail::endCopyMessage), 0.1));
}

// Emptying the field lets the next copy show its message again.
void UserDetail::endCopyMessage() { std::exchange(card.copyMessage, nullptr)->removeFromParent(); }

}
