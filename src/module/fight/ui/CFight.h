#pragma once

#include "app/CUi.h"
#include "battle/IDuelHost.h"

#include <map>

namespace game {

class GiftBox;
class kelmarShell;

/**
 * The screen of a fight: the host of the duel engine and, after a win, of the reward cards. Without a war in
 * `switchFight` it shows only the cards.
 */
class CFight final : public CUi, public IDuelHost {
public:
    static CFight& getInstance() { return single<CFight>(); }
    CFight();
    ~CFight() override;

    void init() override;
    /** Starts the duel, once, as soon as all its data has arrived. */
    void refresh() override;
    void release() override;

    /** Creates the engine if need be. With a stage it also warms up the engine's GPU view, and then calls `onReady`. */
    void InitFight(const Ref<Sprite>& stage = {}, const Handler<>& onReady = {});
    void FightOver(bool win, bool caseFallBack = false);
    void GetGift(const Value& buyArr, const Value& callBack = {}, int all = 0);

    std::string getFighterPath(int styleRes, const std::vector<std::string>& files) override;
    std::string getScenePath(int sceneId, const std::vector<std::string>& files) override;
    bool IsExists(const std::string& path) override;
    void SendData(const Value& report, const Handler<>& callBack, bool isLast, bool caseFallBack) override;
    void FightAddMsg(const Handler<>& retry, const Handler<>& close) override;
    std::string getTimeStamp() override;
    void ShowMsg(const std::string& text) override { AddMsg(text); }
    void FightShowExpound(const std::string& title, const std::string& text, std::optional<Point> position) override;
    void GetHeroIcon(const std::string& headPic, const HeroIconHandler& callBack) override;
    void setProgress(bool show, int percent) override;
    void showProgressDelay(int frames) override { startCountDown("fightCount", frames, frames); }
    void hideProgressDelay() override;
    int caseVipPlayer() override;
    bool caseFightPermit() override;
    void SetBgmState(bool isOn) override;
    void SetSoundState(bool isOn) override;
    bool GetBgmState() override;
    bool GetSoundState() override;

    void OnEnterFrame() override;

private:
    /** Fills the progress bar frame by frame while the duel loads. */
    struct CountDown {
        std::string pctKeyName;
        int countAll;
        int countNum; // frames left
    };

    struct HeadRequest {
        std::string id;
        HeroIconHandler callBackFun;
    };

    void onData(const Value& all);
    void startEngine();
    void releaseEngine();
    /** Shows an error and returns to the map when the duel can't start. */
    void giveUp();
    void startCountDown(const std::string& key, int frames, int framesLeft);

    void onHeadLoaded(const std::string& path, const Value& picture, const Ref<WebRequest>&);
    void onHeadMissing(const std::string& path) { onHeadLoaded(path, {}, {}); }
    void onReportAccepted(const Handler<>& callBack) { callBack(); }
    void onRetryAnswer(const Handler<>& retry, const Handler<>& close, const MsgAnswer& answer);
    void offerCards();
    void onGiftClosed();
    void removeGift();
    void order(const char* type, const Value& fields = {}) const;

    Ref<kelmarShell> engine;
    Ref<GiftBox> gift;
    Value fightData;
    Value data; // tables and player data by path; absent until all have arrived
    bool hasStarted = false;
    std::string curFightType;
    std::map<std::string, HeadRequest> headMap; // by the picture's path
    std::optional<CountDown> countDown;
};

}
