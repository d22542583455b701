#pragma once

#include "app/CProxy.h"

#include <deque>

namespace game {

/** Logs an account in at the game server, and finds out whether the player is new there. */
class ProxyUserAccount final : public CProxy {
public:
    void onRegister() override;

    /** A call during a login only replaces that login's account data. */
    void loadSession(const std::string& uid = "", const std::string& account = "", const std::string& password = "",
        bool savepwd = true);
    void StartCheckNewPlayer();
    /** Fetches the names and heads of these users, and posts them in that notice; the body is absent on failure. */
    void LoadUserData(const Value& users, const std::string& module, const std::string& notice);
    /** Records on the server that the player has seen this tutorial, so that no other device shows it again. */
    void RememberGuide(const std::string& movieName);

private:
    struct Login {
        std::string uid;
        std::string account;
        std::string password;
        bool savepwd = true;
    };

    void onRelogin();

    // A server has up to three addresses, called lines. The first that answers is used.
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

    bool isLogining = false;
    int attempt = 0; // counts the logins, so that answers to earlier ones can be dropped
    Login login;
    std::deque<std::string> lineArr; // still to be tried
    std::string curLineUrl;
    Value checkedServer; // the id of the server whose addresses are being tried
};

}
