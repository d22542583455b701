/*
 * Runs the fight's screen from loading to reward. init takes the war from switchFight and asks for
 * the tables, onData keeps them, and refresh starts the engine once; if the war is unusable or the
 * data comes too late, giveUp ends the fight. During the duel the engine calls the host functions
 * for paths, reports, messages and sound. FightOver then leads to the cards or to closing, which
 * is asked for by orders. release resets the screen for the next fight, together with the frame
 * rate and the stage quality that other screens share.
 */
#include "CFight.h"

#include "GiftBox.h"
#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "battle/kelmarShell.h"
#include "module/fight/constInfo/FightNames.h"
#include "module/fight/stateswitch/switchFight.h"
#include "runtime/core/Log.h"
#include "services/FileManager.h"
#include "services/Resource.h"
#include "services/SoundManager.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

namespace {

// If the duel has not started 30 seconds after init, giveUp closes the fight.
constexpr double duelDataTimeout = 30000; // milliseconds
// After the cards of such a fight, onGiftClosed asks for the next fight instead of closing. It is
// text because curFightType is kept as text.
constexpr auto repeatableFightType = "1";

// Requires at least two teams, and for both t0 and t1 either no members or a first member with its
// start and present records. A side with memNum 3 but no memNow0 fails, and so does a negative
// memNum.
bool hasTwoSides(const Value& war)
{
    const auto teams = war["teamObj"];
    return teams["teamNum"].toInt() >= 2 && std::ranges::all_of(std::array { "t0", "t1" }, [&](const auto* side) {
        const auto team = teams[side];
        return team["memNum"] == 0 // the duel ends at once, and tells the server so
            || (team["memNum"].toInt() > 0 && team["memStart0"].isRecord() && team["memNow0"].isRecord());
    });
}

/** Without digits every drawn number would be 0, and the server could not replay the duel. */
bool hasRandomDigits(const Value& war)
{
    // "40721" passes; "40a21" and an empty text fail.
    const auto digits = war["rndStr"].toText();
    return !digits.empty() && digits.find_first_not_of("0123456789") == digits.npos;
}

}

CFight::CFight() = default;
CFight::~CFight() = default;

// --- From the opening to the duel

void CFight::init()
{
    // A second init while the screen is open must not replace the running war or start another
    // timeout.
    if (isOpen())
        return;
    CUi::init();
    AddListener(ModuleName::fight, FightEventType::Order_closeGift, whileOpen(&CFight::onGiftClosed));
    auto& fight = switchFight::getInstance();
    fightData = fight.fightData();
    // ProxyFight starts the module this way when a won fight's report was sent again from the map:
    // the duel is over and only the cards are due.
    if (!fightData)
        return offerCards();
    fight.isFightMovie = true;
    InitFight();
    add(engine);
    // Started before the data is asked for, so that refresh finds a timer to stop even if the data
    // is there at once.
    app().clock.after(duelDataTimeout, whileOpen(&CFight::giveUp));
    askData({ .player = "2.gens|0",
                .tables = "fightParObj.data|pubinfo.data|generalConProp.data|cityConProp.data|backStyleCon.data" },
        whileOpen(&CFight::onData));
}

void CFight::InitFight(const Ref<Sprite>& stage, const Handler<>& onReady)
{
    // The engine may exist already from an earlier warm-up with a stage; it is then used as it is.
    if (!engine)
        engine = make<kelmarShell>();
    if (stage)
        engine->tryRunGpu(onReady);
}

void CFight::onData(const Value& all)
{
    // One empty part makes the whole answer count as not arrived. data stays absent, refresh can't
    // start, and the timeout set in init ends the fight.
    if (!fightData || !std::ranges::all_of(all.fields(), [](const Field& part) { return bool(part.value); }))
        return;
    data = all;
    refresh();
}

void CFight::refresh()
{
    // A call before the data has arrived returns without touching hasStarted, so it does not use
    // up the one start. After that the flag is set before the engine is tried, so a failed start
    // is not repeated either.
    if (!data || std::exchange(hasStarted, true))
        return;
    removeGift();
    const int fps = ConstInfo::getInstance().FPS();
    startCountDown(fightLoadingKey, 2 * fps, fps); // the request has already filled half of the bar
    curFightType = fightData["fightType"].toText();
    // The war is checked before the engine sees it, and attempt turns a failing start into false.
    // giveUp then runs through the clock, so that refresh has returned before the closing orders
    // go out.
    if (hasTwoSides(fightData) && hasRandomDigits(fightData) && attempt([&] { startEngine(); }))
        app().clock.stop(whileOpen(&CFight::giveUp));
    else
        app().clock.after(1, whileOpen(&CFight::giveUp));
}

void CFight::startEngine()
{
    const auto& settings = ConstInfo::getInstance();
    engine->setDecodeFormat(1);
    engine->setNeedDelayProgress(false, 4 * settings.FPS());
    engine->setSmoothingMode("trilinear");
    engine->setFighterScale(settings.HighQuality() ? 1.28 : 1.618);
    if (!settings.HighQuality())
        engine->setControlScale(1.68);
    engine->SetBgmState(GetBgmState());
    engine->SetSoundState(GetSoundState());
    // The duel raises the stage's quality whatever the player has set; releaseEngine puts the
    // player's setting back.
    app().stage->highQuality = true;
    // Comes after the settings above, as it hands over the war and the tables. FightOver is the
    // way back when the duel has ended.
    engine->Init(*this, STAGE_WIDTH, STAGE_HEIGHT, fightData, data["pubinfo.data"], data["fightParObj.data"],
        whileOpen(&CFight::FightOver), data["generalConProp.data"], data["cityConProp.data"]);
}

void CFight::giveUp()
{
    AddMsg(LanguageInfo::text("fight_cannotStart"));
    // The end of the duel is announced before the closing, as FightOver does after a defeat.
    order(FightEventType::Order_finishFightMovie);
    order(FightEventType::Order_close);
}

void CFight::startCountDown(const std::string& key, int frames, int framesLeft)
{
    // A countdown that is still running is replaced, so only the newest one moves the bar.
    countDown = { key, frames, framesLeft };
    startEnterFrame();
}

void CFight::OnEnterFrame()
{
    if (!countDown || countDown->countNum <= 0)
        return hideProgressDelay();
    // With 60 frames and 30 left, the first call leaves 29 and shows 100 * 31 / 60, about 51.7
    // percent. The call that leaves 0 shows the full bar, and the one after it hides the bar.
    --countDown->countNum;
    ShowPct(100.0 * (countDown->countAll - countDown->countNum) / countDown->countAll, countDown->pctKeyName);
}

void CFight::hideProgressDelay()
{
    // Reached from the last frame, from the engine and from release. Taking the countdown out
    // makes a second call do nothing.
    if (!std::exchange(countDown, std::nullopt))
        return;
    HidePct();
    stopEnterFrame();
    // These messages waited so as not to cover the loading duel. They are taken out of switchFight
    // as they are sent, so they appear once.
    if (const auto held = std::exchange(switchFight::getInstance().msgArr, {}); held.size())
        SetNotice(ModuleName::shell, ShellEventType::ActOrder, held);
}

// --- The host's functions for the duel engine

std::string CFight::getFighterPath(int styleRes, const std::vector<std::string>& files)
{
    // The table can name another style for a fighter. If it has no entry for style 12, for
    // example, 12 is passed twice.
    const auto substitute = data["backStyleCon.data"]["style"][std::to_string(styleRes)];
    return Resource::getInstance().GetFighterPath(
        Resource::RESTYPE_FIGHTER, styleRes, substitute.isAbsent() ? styleRes : substitute.toInt(), files);
}

std::string CFight::getScenePath(int sceneId, const std::vector<std::string>& files)
{
    return Resource::getInstance().GetScenePath(Resource::RESTYPE_SCENE, sceneId, files);
}

bool CFight::IsExists(const std::string& path) { return FileManager::getInstance().IsExists(path); }

void CFight::SendData(const Value& report, const Handler<>& callBack, bool isLast, bool caseFallBack)
{
    report.set("caseFallBack", caseFallBack);
    // The fields match what ProxyFight::SendFightData takes. The engine's callback is bound to the
    // open screen, so that an answer that comes later does not reach a released engine.
    order(FightEventType::Order_sendData,
        record({ { "data", report }, { "isLast", isLast },
            { "callBackFun", whileOpen(&CFight::onReportAccepted, callBack) } }));
}

void CFight::FightAddMsg(const Handler<>& retry, const Handler<>& close)
{
    AddMsg(LanguageInfo::text("shell_load_php_fighterror"),
        { .btns = { LanguageInfo::text("systemAgain"), LanguageInfo::text("buts_cancel") },
            .onAnswer = whileOpen(&CFight::onRetryAnswer, retry, close) });
}

/** Closing the box without a button counts as cancel; otherwise the ended duel would stay on screen. */
void CFight::onRetryAnswer(const Handler<>& retry, const Handler<>& close, const MsgAnswer& answer)
{
    // Button 0 is the first in FightAddMsg's list, systemAgain.
    answer.button == 0 ? retry() : close();
}

std::string CFight::getTimeStamp() { return BaseFun::GetDatebyFormat(serverMilliseconds(), "y-m-d h:i:s", true); }

void CFight::FightShowExpound(const std::string& title, const std::string& text, std::optional<Point> position)
{
    ShowExpound(title, text, "", position, false);
}

void CFight::GetHeroIcon(const std::string& headPic, const HeroIconHandler& callBack)
{
    const auto path = Resource::getInstance().GetHeroHeadPath(Resource::RESTYPE_HEROHEAD_MINI, Value(headPic).toInt());
    // Stored before the load starts, so that a picture that is ready at once finds its request.
    headMap[path] = { headPic, callBack };
    LoadResource(path, whileOpen(&CFight::onHeadLoaded, path), whileOpen(&CFight::onHeadMissing, path));
}

void CFight::onHeadLoaded(const std::string& path, const Value& picture, const Ref<WebRequest>&)
{
    // A missing picture ends here too: the engine gets the id with an empty picture and need not
    // wait. The request is copied because the callback may ask for another head and so change
    // headMap.
    const auto request = headMap[path];
    attempt([&] { request.callBackFun(request.id, Ref<Picture>(picture.as<Picture>())); });
}

void CFight::setProgress(bool show, int percent) { show ? ShowPct(percent, "fight") : HidePct(); }

int CFight::caseVipPlayer() { return data[Root::record]["vipLevel"].toInt(); }

/** The duel waits while something covers it that the player must close. */
bool CFight::caseFightPermit()
{
    const auto& view = View::getInstance();
    return !view.isShown(ModuleName::msgbox) && !view.isShown(ModuleName::ShowPicture);
}

void CFight::SetBgmState(bool isOn)
{
    SoundManager::getInstance().SaveSoundState(SoundManager::SOUND_TYPE_FIGHT_BMG, isOn);
}

void CFight::SetSoundState(bool isOn)
{
    SoundManager::getInstance().SaveSoundState(SoundManager::SOUND_TYPE_FIGHT_YX, isOn);
}

bool CFight::GetBgmState() { return SoundManager::getInstance().GetSoundState(SoundManager::SOUND_TYPE_FIGHT_BMG); }

bool CFight::GetSoundState() { return SoundManager::getInstance().GetSoundState(SoundManager::SOUND_TYPE_FIGHT_YX); }

// --- After the duel

void CFight::FightOver(bool win, bool)
{
    switchFight::getInstance().isFightMovie = false;
    order(FightEventType::Order_finishFightMovie);
    // A defeat closes the screen. After a win only the engine goes, and the screen stays open to
    // hold the cards.
    if (!win)
        return order(FightEventType::Order_close);
    releaseEngine();
    offerCards();
}

void CFight::offerCards()
{
    // gift is set before init, since the window may ask to be closed as soon as its data shows
    // that there are no cards; removeGift then has to find it.
    gift = Ref<GiftBox>(&GiftBox::getInstance());
    add(gift);
    gift->init();
}

void CFight::GetGift(const Value& buyArr, const Value& callBack, int all)
{
    order(FightEventType::Order_getGift, record({ { "buyArr", buyArr }, { "callBackFun", callBack }, { "all", all } }));
}

void CFight::onGiftClosed()
{
    removeGift();
    // curFightType is set only in refresh, so it is empty when the screen was opened just for the
    // cards, and the fight closes.
    if (curFightType == repeatableFightType)
        order(FightEventType::Order_keepOnFight, record({ { "start", true } }));
    else
        order(FightEventType::Order_close);
}

void CFight::removeGift()
{
    // The member is emptied first, so that a call that comes back during the release finds nothing
    // to remove.
    if (const auto window = std::exchange(gift, nullptr)) {
        window->removeFromParent();
        window->release();
    }
}

void CFight::releaseEngine()
{
    if (const auto ended = std::exchange(engine, nullptr)) {
        ended->Release();
        ended->removeFromParent();
        app().stage->highQuality = ConstInfo::getInstance().HighQuality();
    }
}

void CFight::release()
{
    if (!isOpen())
        return;
    removeGift();
    releaseEngine();
    // The engine does not restore the frame rate, and a new login closes the screen without the order that does.
    ConstInfo::getInstance().setFPS(ConstInfo::FrameRate_Nomal);
    fightData = data = {};
    // The screen is a single object that lives on after closing; without this reset the next duel
    // would never start.
    hasStarted = false;
    switchFight::getInstance().releaseData();
    headMap.clear();
    curFightType.clear();
    // If the duel was still loading, this hides the bar and sends the held messages. releaseData
    // leaves msgArr alone, so they are still there.
    hideProgressDelay();
    CUi::release();
}

void CFight::order(const char* type, const Value& fields) const { postOrder(FightEventType::FightOrder, type, fields); }

}
