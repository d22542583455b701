#pragma once

#include "app/CProxy.h"

#include <deque>

namespace game {

/** Leads from an account to a session at the game server, and finds out whether the player is new there. */
class ProxyUserAccount final : public CProxy {
public:
    void onRegister() override;

    /** While a login is under way, another one only changes whom it is for. */
    void loadSession(const std::string& uid = "", const std::string& account = "", const std::string& password = "",
        bool savepwd = true);
    void StartCheckNewPlayer();
    /** Brings a list of players to that notice, or nothing. */
    void LoadUserData(const Value& users, const std::string& module, const std::string& notice);
    /** The player has seen this clip, on whatever device he plays next. */
    void RememberGuide(const std::string& movieName);

private:
    struct Login {
        std::string uid;
        std::string account;
        std::string password;
        bool savepwd = true;
    };

    void onRelogin();

    // A server has up to three addresses. The first that answers serves the player.
    void CheckLine();
    void StartCheckLine();
    void onLine(int attempt, const Value& answer, const Ref<WebRequest>&);
    void onLineFailed(int attempt);
    void ResetServerData();

    void StartLoadSession();
    void loadSessionOk(int attempt, const Value& text, const Ref<WebRequest>&);
    void refuse(const Value& reply, std::size_t length);
    void loadSessionError(int attempt);
    void endLogin(const std::string& message);

    void LoadDataOk(const Value& reply);
    void LoadDataError();
    void CheckNewPlayer(const Value& player);

    void onUserData(const std::string& module, const std::string& notice, const Value& text, const Ref<WebRequest>&);
    void onNoUserData(const std::string& module, const std::string& notice);
    void onRemembered(const Value& reply);
    void ignore() { }

    bool isLogining = false;
    int attempt = 0; // answers to earlier ones are late
    Login login;
    std::deque<std::string> lineArr; // still to be tried
    std::string curLineUrl;
    Value checkedServer; // whose addresses are tried
};

}
