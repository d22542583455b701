#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/text/InputField.h"

#include <limits>

namespace game {

struct MsgAnswer;

/** The client's access to the device that it runs on. */
class PlatformAPI final : public Object {
public:
    static PlatformAPI& getInstance() { return single<PlatformAPI>(); }

    static constexpr int pushType_Start = 1;
    static constexpr int pushType_DeActivate = 2;

    static constexpr const char* RES_BASE = "base"; // the packs that every player needs
    static constexpr const char* RES_MISSION = "mission";

    struct PackList {
        const char* fileName;
        const char* cookieName; // under which the local store remembers its packs
    };
    /** The lists of resource packs. */
    static inline const std::map<std::string, PackList> RES_DATA {
        { RES_BASE, { "androidpackNew.cfg", "respackNew" } },
        { RES_MISSION, { "mission.cfg", "mission" } },
    };

    /** Calls back when the device is ready. */
    void Init(const Ref<Stage>& stage, const Handler<>& callback);
    /** "NotReachable" without a network, "notSupport" where the device doesn't report it. */
    std::string networkInfo() const;
    void StartLoadResPack(const std::string& packs);

    // Requests for push notifications.
    void RegisterNotifiSever();
    void updateToken();
    void pushNotify(int pushType);
    void resetBadge();

    /** Keeps the field in sight while a phone's keyboard covers a part of the screen. */
    void inputListenerHandler(const Ref<InputField>& field);

    /** Sends the game to the background. */
    void Minimize();
    void showGame(int time, const std::string& appID);
    /** The hardware address of the network; empty where there is none. */
    std::string GetMacAdress() const;

    bool canDevSupport() const { return true; }

private:
    /** How a field looked before it was moved to the top of the screen. */
    struct MovedField {
        Ref<InputField> field;
        double x, y, width, height;
        bool border, background;
        std::uint32_t backgroundColor;
    };

    static constexpr int noPushType = std::numeric_limits<int>::max();
    void askForPush(const char* order, int pushType = noPushType) const;

    void onKey(KeyEvent& key);
    void askForExit();
    void onExitAnswer(const MsgAnswer& answer);

    void moveField(const Weak<InputField>& field);
    void moveFieldBack();

    OnlyOne<PlatformAPI> onlyOne { "PlatformAPI is singleton!" };
    std::optional<MovedField> moved;
};

}
