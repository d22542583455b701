#pragma once

// The doors of modules that nobody has built yet, as far as the start-up and the server's acts go through them. Whoever
// builds one gives it a file of its own and takes it out of here.

#include "app/CProxy.h"
#include "app/CUi.h"
#include "app/ConstInfo.h"
#include "app/ISwitch.h"

namespace game {

/** Stands for a screen that nobody has built yet. */
class PendingScreen : public CUi { };

/** True when the module has no screen of its own yet. The player is told so. */
bool tellIfPending(const std::string& module);

constexpr auto GenListProxyName = "proxygenorder";

class ProxyGenList final : public CProxy {
public:
    void FinishWork(const std::string& general, bool isFinished = false, int acceleration = 0, bool hide = false,
        bool showProgress = true);

private:
    void onReply(const Value& reply);
    void onFailure() { }
};

class switchCityDetail final : public ISwitch {
public:
    static switchCityDetail& getInstance() { return single<switchCityDetail>(); }
    Value cityid; // keys of the cities to page through
    int cityIndex = 0; // the one that shows first
    std::string UID; // whose cities
    void clearStyle() override;
};

namespace CityDetailCommandName {
constexpr auto cityDetail = "citydetail";
}

/** Actions of the city's screen, which others start as well. */
namespace ETCityDetail {
constexpr auto diebao = "diebao"; // sends a spy
constexpr auto repairs = "repairs";
constexpr auto updateCity = "updatecity";
constexpr auto active = "active";
}

/** What others ask of the city's screen. */
class cityDetail final : public Object {
public:
    static cityDetail& getInstance() { return single<cityDetail>(); }
    /** The notice that starts an action. */
    Value GetEventStartObj(const std::string& action, const Value& number, const Value& city, const Value& cityConfData,
        const std::string& uid) const;
    /**
     * Seconds until a special city can be attacked again: `interval` and `vipMinus` are seconds too. -1 when there is
     * nothing to count.
     */
    int GetFightCountdownTime(const Value& city, int loginDays, int interval, int attackTimes, int attackLimit,
        int vipMinus, const Value& godData) const;
};

class switchChallenge final : public Object {
public:
    static switchChallenge& getInstance() { return single<switchChallenge>(); }
    std::string cityID; // the key of the city whose activities show
};

class switchShop final : public Object {
public:
    static switchShop& getInstance() { return single<switchShop>(); }
    int moduleType = 0; // 0 the shop, 1 the player's own props
    int propType = 0;
    void clearStyle() { moduleType = propType = 0; }
};

class switchGenDetails final : public Object {
public:
    static switchGenDetails& getInstance() { return single<switchGenDetails>(); }
    Value genList;
    int index = 0;
    std::string uid;
    void clearStyle();
};

constexpr auto FightHandleCommandName = "cmdfighthandle";

/** What the attack wizard knows already. */
class switchFightHandle final : public Object {
public:
    static switchFightHandle& getInstance() { return single<switchFightHandle>(); }

    std::string departureCityID;
    std::string targetCityID;
    std::string targetUID;
    Value dispatchGensArr = list();
    bool movingStatus = true;
    int isMatchFightConditions = -1;
    /** "-1" stands for the player. */
    void configureSwitch(const std::string& departure, const std::string& target, const std::string& uid,
        const Value& generals, bool moving = true, int conditions = -1);
};

class CFight final : public PendingScreen {
public:
    static CFight& getInstance() { return single<CFight>(); }
    /** Makes the battle engine, once. */
    void InitFight(const Ref<Sprite>& stage, const Handler<>& onReady);
};

class switchChatroom final : public Object {
public:
    static switchChatroom& getInstance() { return single<switchChatroom>(); }
    std::string UID;
    bool fir = false; // the chat opens for the first time
};

class ChatRoom final : public PendingScreen {
public:
    static ChatRoom& getInstance() { return single<ChatRoom>(); }
    /** Without an event, only makes sure that the chat listens. */
    void OnRecieve();
    void SetFilterKeys(const std::string& words);
    void ReleaseAll();
};

constexpr auto ChatroomProxyName = "proxychatroom";

class ProxyChatroom final : public CProxy {
public:
    /** Mode 0 follows the player, 1 stops following. */
    void AddAttention(const std::string& uid, int mode = 0);

private:
    void onReply(const Value& reply);
    void onFailure() { HideLoadingTip(); }
};

class CMailUi final : public PendingScreen {
public:
    static CMailUi& getInstance() { return single<CMailUi>(); }
    int newMsgNum = 0; // -1: the list is fetched anew when the screen opens
};

}
