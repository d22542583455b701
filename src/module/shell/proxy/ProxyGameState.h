#pragma once

#include "app/CProxy.h"

namespace game {

/** The steps from the launch to the running game. When one is completed, the first incomplete one starts. */
class ProxyGameState final : public CProxy {
public:
    static constexpr auto STEP_START = "start";
    static constexpr auto STEP_REGISTER = "register";
    static constexpr auto STEP_SHOWHEAD = "showhead";
    static constexpr auto STEP_LOGIN = "login";
    static constexpr auto STEP_LOGIN_OK = "loginok";
    static constexpr auto STEP_GET_FIXEDDATA = "getfixeddata";
    static constexpr auto STEP_FIRST_Heartbeat = "firstHeartbeat";
    static constexpr auto STEP_GET_USERDATA = "getuserdata";
    static constexpr auto STEP_INIT_GENLIST = "initGenList";
    static constexpr auto STEP_INIT_CITYDETAIL = "initCityDetail";
    static constexpr auto STEP_INIT_SHOP = "initShop";
    static constexpr auto STEP_INIT_GENDETAILS = "initGendetails";
    static constexpr auto STEP_NEW = "new";
    static constexpr auto STEP_NEW_OK = "newok";
    static constexpr auto STEP_INIT_MAP = "initmap";
    static constexpr auto STEP_PROGRESSOVER = "progressOver";
    static constexpr auto STEP_INIT_BASEUI = "initBaseUI";
    static constexpr auto STEP_INIT_CHATROOM = "initChatroom";
    static constexpr auto STEP_START_LOOP = "startloop";
    static constexpr auto STEP_RestoreTrans = "restoreTrans";
    static constexpr auto STEP_StartBeginners = "StartBeginners";
    static constexpr auto STEP_ResLoadStart = "ResLoadStart";

    ProxyGameState();

    /** Begins again from the first step. */
    void start();
    /** Other names, and steps that are done already, change nothing. */
    void setStepComplete(const std::string& step);

private:
    struct Step {
        const char* name;
        int delay; // milliseconds
        bool state = false; // done
    };

    void runCurrentStep();
    void post(const char* step);

    std::vector<Step> executeArr;
};

}
