#include "SliceHeader.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/sliceheader/constInfo/SliceheaderEventType.h"
#include "module/sliceheader/stateswitch/switchSliceHeader.h"
#include "module/useraccount/AccountManager.h"
#include "runtime/display/GlowFilter.h"
#include "runtime/display/Picture.h"
#include "services/Cookie.h"
#include "services/Drawing.h"
#include "services/FileManager.h"
#include "services/Resource.h"
#include "toolkit/StageCover.h"

namespace game {

namespace {

constexpr auto logoFile = "res/logo/kivlog.png";
constexpr auto introFile = "res/logo/video/sp.jpg"; // a video, despite its extension
constexpr auto backgroundFile = "res/logo/logobk.jpg";
constexpr auto titleFile = "res/logo/startlogo.jpg";
constexpr auto makerFile = "res/logo/kivWhite.png";

constexpr int fadeFrames = 10;
constexpr int introLock = 3; // seconds in which a new player can't skip the intro
constexpr int wipeKey = 'D';
constexpr int wipeHold = 5; // seconds
constexpr double channelPause = 1000; // milliseconds until the channel is asked again
constexpr int promptTop = 500;

std::string truePath(const char* file) { return Resource::getInstance().GetTruePath(file); }

}

SliceHeader::SliceHeader()
    : KeyDownTime(wipeHold * ConstInfo::getInstance().FPS())
{
}

void SliceHeader::init()
{
    CUi::init();
    app().stage->onKeyDown.add(whileOpen(&SliceHeader::onKeyDown));
    app().stage->onKeyUp.add(whileOpen(&SliceHeader::onKeyUp));
    isShowDltMsg = false;
    add(stageCover(0xFF000000));
    refresh();
    startChannel();
}

void SliceHeader::release()
{
    releasePart();
    removeAll();
    CUi::release();
}

void SliceHeader::startChannel()
{
    auto& channel = AccountManager::getInstance();
    if (!AccountManager::isInitSDK() || channel.isReady())
        startEnterFrame();
    else
        channel.initSDK(whileOpen(&SliceHeader::onChannel));
}

void SliceHeader::onChannel(const Value& answer)
{
    if (answer["suc"])
        loginAtChannel();
    else
        app().clock.after(channelPause, whileOpen(&SliceHeader::startChannel));
}

void SliceHeader::loginAtChannel()
{
    AccountManager::getInstance().GetAccount(whileOpen(&SliceHeader::onChannelLogin));
}

void SliceHeader::onChannelLogin(const Value& answer)
{
    if (answer["suc"])
        startEnterFrame();
    else
        app().clock.after(channelPause, whileOpen(&SliceHeader::loginAtChannel));
}

void SliceHeader::refresh()
{
    isKeyDown = isShowLogin = false;
    releasePart();
    nowIndex = 0;
    showTypeArr = switchSliceHeader::getInstance().type;
    cheakArr();
}

void SliceHeader::cheakArr()
{
    constexpr bool (SliceHeader::*parts[])() { &SliceHeader::Init1, &SliceHeader::Init2, &SliceHeader::Init3 };
    while (nowIndex < showTypeArr.size()) {
        releasePart();
        const int code = showTypeArr[nowIndex++];
        if (code >= 1 && code <= 3 && (this->*parts[code - 1])())
            return;
    }
    finish();
}

void SliceHeader::finish()
{
    isShowLogin = true;
    isKeyDown = false;
    if (prompt) {
        prompt->stop();
        prompt->removeFromParent();
        prompt = nullptr;
    }
    SetNotice(ModuleName::sliceheader, SliceheaderEventType::SliceheaderOrder);
}

void SliceHeader::releasePart()
{
    if (video)
        video->close();
    if (part)
        part->removeFromParent();
    part = nullptr;
    video = nullptr;
    canvas = titleLogo = makerLogo = nullptr;
    prompt = nullptr;
    phase = Phase::waiting;
    frameNum = 0;
}

void SliceHeader::OnEnterFrame()
{
    if (phase == Phase::logo)
        fadeLogo();
    else if (phase == Phase::intro)
        playIntro();
    else if (phase == Phase::fading)
        fadeIntro();
    if (isKeyDown && ++keyDownTime == KeyDownTime) {
        isKeyDown = false;
        ShowDltMsg();
    }
}

// The maker's logo.

bool SliceHeader::Init1()
{
    if (!FileManager::getInstance().IsExists(truePath(logoFile)))
        return false;
    part = make<Sprite>();
    canvas = make<Bitmap>(make<Picture>(STAGE_WIDTH, STAGE_HEIGHT, false, 0xFFFFFFFF));
    part->add(canvas);
    add(part);
    LoadResource(truePath(logoFile), whileOpen(&SliceHeader::onLogo), whileOpen(&SliceHeader::ignore));
    phase = Phase::logo;
    return true;
}

void SliceHeader::onLogo(const Value& picture, const Ref<WebRequest>&)
{
    const Ref<Picture> logo(picture.as<Picture>());
    if (phase != Phase::logo || !logo)
        return;
    const double scale = std::min({ 1.0, double(STAGE_WIDTH) / logo->width, double(STAGE_HEIGHT) / logo->height });
    BaseFun::DrawToCanvas(canvas->picture, logo, half(STAGE_WIDTH - logo->width * scale),
        half(STAGE_HEIGHT - logo->height * scale), scale, scale);
}

void SliceHeader::fadeLogo()
{
    const int stands = STARTTIME * ConstInfo::getInstance().FPS();
    ++frameNum;
    if (frameNum > stands)
        canvas->alpha = std::max(0, stands + fadeFrames - 1 - frameNum) * 0.1;
    if (frameNum >= stands + fadeFrames)
        cheakArr();
}

// The intro.

bool SliceHeader::Init2()
{
    if (!FileManager::getInstance().IsExists(truePath(introFile)))
        return false;
    part = make<Sprite>();
    part->mouseEnabled = part->mouseChildren = false;
    part->add(stageCover(0xFFFFFFFF));
    video = make<Video>(STAGE_WIDTH, STAGE_HEIGHT);
    video->onEnd.add(whileOpen(&SliceHeader::endIntro));
    part->add(video);
    part->onTap.add(whileOpen(&SliceHeader::endIntro));
    add(part);
    video->play(truePath(introFile));
    phase = Phase::intro;
    return true;
}

void SliceHeader::playIntro()
{
    const int locked = Cookie::getInstance().isNewUser() ? introLock * ConstInfo::getInstance().FPS() : 0;
    if (++frameNum >= locked)
        part->mouseEnabled = true;
}

void SliceHeader::endIntro()
{
    if (phase != Phase::intro)
        return;
    part->mouseEnabled = false;
    phase = Phase::fading;
    frameNum = 0;
}

void SliceHeader::fadeIntro()
{
    part->alpha = std::max(0, fadeFrames - ++frameNum) * 0.1;
    if (frameNum > fadeFrames)
        cheakArr();
}

// The start screen.

bool SliceHeader::Init3()
{
    part = make<Sprite>();
    for (auto* picture : { &canvas, &titleLogo, &makerLogo }) {
        *picture = make<Bitmap>();
        part->add(*picture);
    }
    prompt = app().classes.get<Clip>("CLogin_start");
    if (prompt) {
        prompt->filters = { make<GlowFilter>(0xFFFFFF, 10, 2) };
        prompt->x = half(STAGE_WIDTH - prompt->width());
        prompt->y = promptTop;
        part->add(prompt);
    }
    part->mouseChildren = false;
    part->onTap.add(whileOpen(&SliceHeader::leaveStartScreen));
    add(part);
    LoadResource(truePath(backgroundFile), whileOpen(&SliceHeader::onBackground), whileOpen(&SliceHeader::loadLogos));
    return true;
}

void SliceHeader::leaveStartScreen()
{
    if (!isShowLogin)
        cheakArr();
}

void SliceHeader::onBackground(const Value& picture, const Ref<WebRequest>&)
{
    const Ref<Picture> background(picture.as<Picture>());
    if (!makerLogo || !background)
        return;
    canvas->picture = make<Picture>(STAGE_WIDTH, STAGE_HEIGHT, false, 0xFF000000);
    BaseFun::drawInto(canvas->picture, make<Bitmap>(background), { 0, 0, double(STAGE_WIDTH), double(STAGE_HEIGHT) });
    loadLogos();
}

void SliceHeader::loadLogos()
{
    LoadResource(truePath(titleFile), whileOpen(&SliceHeader::onTitle), whileOpen(&SliceHeader::ignore));
    LoadResource(truePath(makerFile), whileOpen(&SliceHeader::onMaker), whileOpen(&SliceHeader::ignore));
}

void SliceHeader::onTitle(const Value& picture, const Ref<WebRequest>&)
{
    const Ref<Picture> title(picture.as<Picture>());
    if (!makerLogo || !title)
        return;
    if (!canvas->picture) {
        canvas->picture = make<Picture>(1, 1, false, title->pixel(1, 1));
        canvas->setWidth(STAGE_WIDTH);
        canvas->setHeight(STAGE_HEIGHT);
    }
    titleLogo->picture = title;
    titleLogo->x = half(STAGE_WIDTH - title->width);
    titleLogo->y = half(STAGE_HEIGHT - title->height);
}

void SliceHeader::onMaker(const Value& picture, const Ref<WebRequest>&)
{
    const Ref<Picture> maker(picture.as<Picture>());
    if (!makerLogo || !maker)
        return;
    makerLogo->picture = maker;
    makerLogo->x = STAGE_WIDTH - maker->width;
    makerLogo->y = STAGE_HEIGHT - maker->height;
}

// Holding the key on the start screen offers to delete all data that is saved on the device.

void SliceHeader::onKeyDown(KeyEvent& key)
{
    if (phase != Phase::waiting || isShowLogin || key.code != wipeKey || isKeyDown)
        return;
    isKeyDown = true;
    keyDownTime = 0;
}

void SliceHeader::ShowDltMsg()
{
    if (std::exchange(isShowDltMsg, true))
        return;
    AddMsg(LanguageInfo::text("deleteCookieMsg"),
        { .btns = { LanguageInfo::text("default_msg_btn"), LanguageInfo::text("buts_cancel") },
            .onAnswer = whileOpen(&SliceHeader::DltMsgCallBack) });
}

void SliceHeader::DltMsgCallBack(const MsgAnswer& answer)
{
    isShowDltMsg = false;
    if (answer.button != 0)
        return;
    auto& store = Cookie::getInstance();
    store.reload();
    store.forgetPasswords();
    store.rootCookie = record();
    store.CheckHierarchy();
    store.FlushCookie();
}

}
