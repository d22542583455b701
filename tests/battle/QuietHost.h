/*
 * Connects a duel engine to a test. `start` builds an engine, puts it on the app's stage and
 * passes this object to it as its host; the engine's calls come back as entries in public lists
 * and as stored handlers that the test can call. When the engine reports its end, `onEnd` records
 * the result and then stops it, so `engine` is null once a duel is over. `pubinfo` and
 * `controlScale` are read by `start` and must be set before it, while `accepts` is read at each
 * final report.
 */
#pragma once

#include "battle/kelmarShell.h"
#include "runtime/core/App.h"
#include "runtime/data/ByteArray.h"
#include "runtime/display/PictureFile.h"
#include "runtime/files/Files.h"
#include "runtime/gpu/Stage.h"
#include "stage/BPSingletonClass.h"
#include "stage/BasePlayer.h"

namespace game {

/** Runs duels on the delivered files without a server. It accepts every report and records the calls that it gets. */
class QuietHost final : public Object, public IDuelHost {
public:
    QuietHost()
    {
        app().setFrameRate(20);
        renderer->setGpuParam(app().stage, "baseline", { 960, 640 }, { 1, 1 });
        renderer->BasePlayerOverWriteParam(app().stage, { 960, 640 });
        BPSingletonClass::getInstance().basePlayer = renderer;
    }

    /** Stops the running duel, if any, and starts another. */
    void start(const Value& war, int width = 0, int height = 0)
    {
        // Without this the old engine would stay on the stage when `engine` is overwritten below.
        // `messages` and `askedHeads` are not cleared, so they collect over all duels of one host.
        stop();
        finalReport = {};
        reports.clear();
        results.clear();
        isPermitted = true;
        engine = make<kelmarShell>();
        engine->setDecodeFormat(1);
        engine->setFighterScale(1.28);
        engine->setControlScale(controlScale);
        engine->SetBgmState(false);
        engine->SetSoundState(false);
        app().stage->add(engine);
        engine->Init(*this, width, height, war, pubinfo, {}, handler(this, &QuietHost::onEnd));
    }

    void stop()
    {
        if (!engine)
            return;
        engine->Release();
        // The field is already null when the removal begins, and the returned reference keeps the
        // engine alive until the removal is done.
        std::exchange(engine, nullptr)->removeFromParent();
    }

    Ref<kelmarShell> engine;
    Value pubinfo; // absent: the default settings
    std::string battleFolder = "res/battleRes/";
    bool isPermitted = true; // false pauses the duel's ticks
    bool accepts = true; // false: the final report waits until `accept` is called
    int vipLevel = 1;
    double controlScale = 1;
    Handler<> accept;
    Handler<> retry; // the buttons of the box for an unanswered report
    Handler<> close;
    std::vector<Value> reports;
    Value finalReport;
    std::vector<std::pair<bool, bool>> results; // won, given up
    std::vector<std::string> messages;
    std::vector<std::string> askedHeads;

    std::string getFighterPath(int styleRes, const std::vector<std::string>&) override
    {
        // Style 1 shares the folder of style 8: both give `child/fighterg8/`, while 9 gives
        // `child/fighterg9/`.
        return battleFolder + "child/fighterg" + std::to_string(styleRes == 1 ? 8 : styleRes) + "/";
    }
    std::string getScenePath(int sceneId, const std::vector<std::string>&) override
    {
        return battleFolder + "scene/1024_512/scene" + std::to_string(sceneId) + "/";
    }
    void SendData(const Value& data, const Handler<>& callBack, bool isLast, bool caseFallBack) override
    {
        // A `Value` shares its fields with its other holders, so the caller's report gets this
        // flag too, and the entry in `reports` follows later changes to it. `finalReport` is a
        // copy and keeps the state at the moment of sending.
        data.set("caseFallBack", caseFallBack);
        reports.push_back(data);
        if (!isLast)
            return;
        finalReport = copy(data);
        accept = callBack;
        // `accept` is stored in both cases. When `accepts` is true the clock calls the handler by
        // itself, so a test that also calls `accept` would run it twice.
        if (accepts)
            app().clock.after(100, callBack);
    }
    void GetHeroIcon(const std::string& headPic, const HeroIconHandler& callBack) override
    {
        askedHeads.push_back(headPic);
        const auto path = Files::place(Files::Folder::application) + "/res/herohead/84/" + headPic + ".jpg";
        const auto file = Files::readWhole(path);
        // The answer comes before this method returns, and a missing file gives a null picture.
        callBack(headPic, file ? readPicture(*file) : nullptr);
    }
    void ShowMsg(const std::string& text) override { messages.push_back(text); }
    void FightShowExpound(const std::string&, const std::string& text, std::optional<Point>) override { ShowMsg(text); }
    int caseVipPlayer() override { return vipLevel; }
    bool caseFightPermit() override { return isPermitted; }

    bool IsExists(const std::string&) override { return true; }
    void FightAddMsg(const Handler<>& onRetry, const Handler<>& onClose) override
    {
        retry = onRetry;
        close = onClose;
    }
    std::string getTimeStamp() override { return "0"; }
    void setProgress(bool, int) override { }
    void showProgressDelay(int) override { }
    void hideProgressDelay() override { }
    void SetBgmState(bool) override { }
    void SetSoundState(bool) override { }
    bool GetBgmState() override { return false; }
    bool GetSoundState() override { return false; }

private:
    void onEnd(bool isWon, bool hasGivenUp)
    {
        results.emplace_back(isWon, hasGivenUp);
        stop();
    }

    const Ref<BasePlayer> renderer = make<BasePlayer>();
};

}
