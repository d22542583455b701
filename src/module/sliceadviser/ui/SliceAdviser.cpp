/*
 * Leads a new player through head, name and adviser, one step after another. onPlayer() starts the
 * chain once both parts of his data are there; chooseHead() and chooseName() each skip ahead if
 * theirs is already settled. A choice goes out through order() to CmdAdvise and ProxyAdvise, and
 * only the success notice, heard in onAnswer(), removes the panel and opens the next step. When
 * the guide movie ends, end() asks for the screen to be closed; if it is closed earlier, release()
 * starts a timer to open it again.
 */
#include "SliceAdviser.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/sliceadviser/constInfo/AdviseEventType.h"
#include "module/sliceadviser/proxy/ProxyAdvise.h"
#include "runtime/display/Picture.h"
#include "toolkit/AddGuideMovie.h"
#include "toolkit/StageCover.h"

namespace game {

namespace {

constexpr double reopenDelay = 500; // milliseconds until the screen reopens

/** Interleaves the two lists. */
std::vector<int> alternate(const Value& first, const Value& second)
{
    // The lists [1, 2] and [3, 4] give 1, 3, 2, 4. As ImageHead fills two rows column by column,
    // the first list makes the upper row and the second the lower.
    std::vector<int> heads;
    for (std::size_t index = 0; index < first.size() + second.size(); ++index)
        heads.push_back((index % 2 == 0 ? first : second)[index / 2].toInt());
    return heads;
}

}

void SliceAdviser::init()
{
    CUi::init();
    // The instance is shared, so the value of an earlier run would otherwise remain and stop
    // release() from reopening the screen.
    isOver = false;
    const auto cover = stageCover(opaqueBackground());
    cover->alpha = 0.95;
    add(cover);
    arrow = make<ArrowOne>();
    arrow->init();
    // Deaf to touches, so that it doesn't catch taps meant for what lies under it.
    arrow->visible = arrow->mouseEnabled = arrow->mouseChildren = false;
    add(arrow);
    AddListener(ModuleName::SliceAdvise, ProxyAdvise::inforBack, whileOpen(&SliceAdviser::onAnswer));
    // What this cancels is the timer that release() starts, so it concerns a screen already
    // closed.
    AddListener(ModuleName::shell, ShellEventType::RelogGame, handler(this, &SliceAdviser::cancelReopening));
    getUserInfo(AskDataItem::DATA_TYPE_FIXED, "pubinfo.data", whileOpen(&SliceAdviser::onTable));
    askForPlayer();
}

void SliceAdviser::release()
{
    arrow->release();
    arrow = nullptr;
    headChooser = nullptr;
    namePanel = nullptr;
    // Emptied so that onPlayer() can't take data of an earlier run for new answers.
    settings = profile = person = {};
    removeAll();
    CUi::release();
    // Only end() sets isOver, so a screen closed before the last step comes back.
    if (!isOver)
        app().clock.after(reopenDelay, handler(this, &SliceAdviser::reopen));
}

/** Reopens the screen after another has replaced it: the player can't enter the game without these steps. */
void SliceAdviser::reopen() { StartModule(ModuleName::SliceAdvise); }

/** Cancels the reopening at a new login, which opens the screen itself. */
void SliceAdviser::cancelReopening() { app().clock.stop(handler(this, &SliceAdviser::reopen)); }

void SliceAdviser::askForPlayer()
{
    getUserInfo(AskDataItem::DATA_TYPE_USER, "4|0", whileOpen(&SliceAdviser::onPlayer));
}

void SliceAdviser::onTable(const Value& answers) { settings = answers[0]["data"]; }

void SliceAdviser::onPlayer(const Value& answers)
{
    // Goes by the path and not by the position, so the two answers may come in either order.
    for (const auto& answer : answers.items())
        (answer["nodePath"] == "4" ? profile : person) = answer["data"];
    if (profile && person)
        chooseHead();
    else
        AddMsg(LanguageInfo::text("shell_load_php_error"), { .onAnswer = whileOpen(&SliceAdviser::askForPlayer) });
}

void SliceAdviser::order(const char* type, const char* name, const Value& value) const
{
    const auto body = record({ { "type", type } });
    // An empty name means an order without data, as for closing.
    if (*name)
        body.set(name, value);
    SetNotice(ModuleName::SliceAdvise, AdviseEventType::AdviseOrder, body);
}

void SliceAdviser::onAnswer(const NoticeEvent& notice)
{
    const auto type = notice.body["type"];
    // The same notice is sent when the head is changed elsewhere; without the panel it must not
    // start the naming step.
    if (type == "image" && headChooser) {
        headChooser->removeFromParent();
        headChooser->ReleaseImage();
        headChooser = nullptr;
        chooseName();
    }
    if (type == "getnick" && namePanel)
        namePanel->suggest(notice.body["data"].toText());
    if (type == "nick" && namePanel) {
        namePanel->removeFromParent();
        namePanel = nullptr;
        meetAdviser();
    }
}

void SliceAdviser::chooseHead()
{
    if (profile["headPic"] != nullptr && profile["userSex"] != nullptr) {
        chooseName();
        return;
    }
    heads = alternate(settings["userHeadArr0"], settings["userHeadArr1"]);
    headChooser = make<ImageHead>(heads, whileOpen(&SliceAdviser::onHead));
    // Index 1 lies above the cover and below the arrow, which has to stay visible over the panel.
    addAt(headChooser, 1);
}

void SliceAdviser::onHead(const std::string& kind, int index)
{
    if (kind == "pic" && !arrow->visible) {
        const auto confirm = headChooser->confirmArea();
        arrow->x = confirm.x + confirm.width; // above the button it would cover the number of the page
        arrow->y = confirm.y + confirm.height / 2;
        arrow->visible = true;
        arrow->play(ArrowOne::FACE_LEFT);
    }
    // The confirm button reports taps before any choice too, with -1, which would reach outside
    // `heads`.
    if (kind == "but" && index >= 0) {
        arrow->visible = false;
        order(AdviseEventType::imageChose, "headPic", std::to_string(heads[index]));
    }
}

void SliceAdviser::chooseName()
{
    if (profile["nickName"]) {
        meetAdviser();
        return;
    }
    namePanel = make<NamePanel>();
    namePanel->onRandom.add(whileOpen(&SliceAdviser::askForName));
    namePanel->onConfirm.add(whileOpen(&SliceAdviser::onName));
    add(namePanel);
    // Asks for a first suggestion at once, without waiting for the dice.
    askForName();
}

void SliceAdviser::askForName() { order(AdviseEventType::randomNick, "sex", profile["userSex"].toInt()); }

void SliceAdviser::onName(const std::string& name)
{
    if (name.empty())
        AddMsg(LanguageInfo::text("niChenErreo"));
    else
        order(AdviseEventType::fristNick, "nameStr", name);
}

void SliceAdviser::meetAdviser()
{
    // Skipped for a player who has claimed an adviser. The movie below doesn't wait for the reply,
    // and onAnswer() does nothing on "advise".
    if (person["aidesClaimID"].toInt() == 0 && settings["adviseName"])
        order(AdviseEventType::advise, "gid", settings["adviseName"].toText());
    AddGuideMovie::getInstance().init(app().stage, whileOpen(&SliceAdviser::end), "AdviserNewPlayer");
}

void SliceAdviser::end()
{
    // Must precede the order: closing leads to release(), which would otherwise set the timer to
    // reopen.
    isOver = true;
    order(AdviseEventType::adviseClose);
}

}
