#pragma once

#include "app/CCommand.h"

namespace game {

/** Takes the game from the splash to the running map, one step for each notice. */
class CmdStart final : public CCommand {
public:
    /** The body names the step, or is a message box's answer whose first parameter does. */
    void execute(const NoticeEvent& notice) override;

private:
    struct Logic {
        const char* name;
        void (CmdStart::*handler)();
        const char* proxy = nullptr; // the proxy that knows the step's progress
    };
    /** In the order by which the watchdog counts them. */
    static const std::vector<Logic>& LogicData();
    static int indexOf(const std::string& step);

    void watch();
    void checkProgress();
    void onErrorTextTap();
    void showDebugText(const std::string& text, const Handler<>& onTap = {});

    void SetStepState(const char* step);
    /** One of the shell's own proxies. Throws when there is none. */
    template <class Class> Ref<Class> needProxy(const char* key, const char* className, const char* function) const;
    Value userData(const std::string& path, const char* function) const;
    Value fixedData(const std::string& path, const char* function) const;

    void StartGame();
    void RegisterBaseModule();
    void ShowMovie();
    void ShowLogin();
    void LoginSuccess();
    void InitConData();
    void FirstHeartbeat();
    void InitUserData();
    void InitGenList();
    void InitCityDetail();
    void InitShop();
    void InitGendetails();
    void NewPlayerAct();
    void NewPlayerActFinish();
    void EnterGame();
    void ProgressOver();
    void InitBaseUI();
    void InitChatroom();
    void StartHeartbeat();
    void RestoreTrans();
    void StartBeginners();
    void ResLoadStart();

    void prebuild(const char* module, const char* step);
    bool IsNeedNewPlayerAct() const;
    void InitCityType(const Value& cities);
    void StartFirstFight();
    bool IsStartFirstFight() const;
    void StreamLoginOK(Event& response);
    void onDataChange(const NoticeEvent& notice);
    void tellVipLevel() const;
    void ShowFakePct(int percent, const std::string& tip);
    void ignore() { }

    std::string curStepName;
    int curChildSetpIndex = 0; // the progress within the step
    bool isProgress = false; // the progress screen shows simulated progress for a new player
    struct {
        int percent = 0;
        std::string tip;
    } loading; // what the progress screen tells otherwise; 0 percent while nothing is being loaded
};

}
