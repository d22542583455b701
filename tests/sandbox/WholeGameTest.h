#pragma once

#include "GameTest.h"

#include "app/ConstInfo.h"
#include "app/Model.h"
#include "app/Notice.h"
#include "app/Shell.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "module/fight/stateswitch/switchFight.h"
#include "module/shell/proxy/ProxyUser.h"
#include "support/Eyes.h"
#include "support/Sandbox.h"

namespace game {

/** The whole game with its servers, played with taps only. */
class WholeGameTest : public GameTest {
protected:
    /** With a folder, the game and its servers save their data there, so that a second fixture can continue with it. */
    explicit WholeGameTest(const std::string& storage = "")
        : sandbox(storage)
    {
        if (!storage.empty())
            Files::setPlace(Files::Folder::storage, storage);
        app.stage->add(make<Shell>());
    }

    /** Logs in and waits for the map. A lord without a name is given one first, which skips a new player's steps. */
    bool entersAs(const std::string& uid = Sandbox::player)
    {
        if (!sandbox.get(uid, "4.nickName"))
            sandbox.change(uid, readJson(R"({"0":{"aidesClaimID":"5"},
                "4":{"nickName":"5YiY546E5b63","headPic":"6","userSex":1}})")); // 刘玄德
        isKnownAs(uid);
        const bool isThere = reachesTheMap();
        app.step(2000);
        return isThere;
    }
    /** Sends a heartbeat, which fetches the server's changes. Screens that suspend the heartbeat must be closed. */
    void heartbeat()
    {
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ "heartbeat" }));
        app.step(200);
    }

    /** Makes the next nine logins succeed as this player. */
    void isKnownAs(const std::string& uid)
    {
        for (int login = 0; login < 9; ++login) {
            sandbox.answer("reg.php", record({ { "reg", "err" } }));
            sandbox.answer("session.php",
                record({ { "login", "ok" }, { "uid", list({ uid }) }, { "session", list({ "today" }) } }));
        }
    }

    /** Taps the start screen until the login shows. */
    bool passesTheStartScreen()
    {
        for (int seconds = 0; seconds < 30 && !eyes.see("进入游戏"); ++seconds) {
            finger.tap({ 480, 325 });
            app.step(1000);
        }
        return eyes.see("进入游戏");
    }
    /** Waits until the loading screen has closed. */
    void waitUntilLoaded()
    {
        do
            app.step(1000);
        while (View::getInstance().isShown(ModuleName::progress));
    }
    bool isReady() const { return ConstInfo::getInstance().isGameReady; }
    /** Taps through all prompts until the game is ready. */
    bool reachesTheMap()
    {
        for (int seconds = 0; seconds < 60 && !isReady(); ++seconds) {
            const bool isAsked
                = (eyes.see("确定") && eyes.tap("确定")) || (eyes.see("进入游戏") && eyes.tap("进入游戏"));
            if (!isAsked)
                finger.tap({ 480, 325 });
            app.step(1000);
        }
        return isReady();
    }
    /** Plays a new player's steps: loading screen, choice of head, name and tutorial. */
    bool becomesALord()
    {
        waitUntilLoaded();
        finger.tap({ 130, 230 });
        app.step(500);
        eyes.save("head");
        finger.tap({ 480, 585 }); // confirms
        if (!eyes.waitFor("确定", 10))
            return false;
        app.step(1000);
        eyes.save("name");
        if (!eyes.tap("确定") || !eyes.waitFor("东汉末年", 10))
            return false;
        finger.tap({ 890, 33 }); // skips the tutorial
        for (int seconds = 0; seconds < 60 && !isReady(); ++seconds)
            app.step(1000);
        return isReady();
    }

    /** Waits for a duel and fights it automatically, until the map is back. With a name, saves a picture of it. */
    bool fightsToTheEnd(const std::string& picture = "")
    {
        const auto isFighting = [] { return switchFight::getInstance().isFightMovie; };
        for (int seconds = 0; seconds < 30 && !isFighting(); ++seconds)
            app.step(1000);
        if (!isFighting())
            return false;
        for (int seconds = 0; seconds < 600 && isFighting(); ++seconds) {
            if (seconds == 4 && !picture.empty())
                eyes.save(picture);
            if (!eyes.tap("托", 0) && !eyes.tap("确定", 0))
                finger.tap({ 480, 320 });
            app.step(1000);
        }
        return !isFighting();
    }

    /** Draws two fingers together, which closes all windows. */
    void pinch()
    {
        Finger other(app.stage, 1);
        finger.press({ 100, 300 });
        other.press({ 800, 300 });
        for (int step = 1; step <= 6; ++step) {
            finger.move({ 100 + 50.0 * step, 300 });
            other.move({ 800 - 50.0 * step, 300 });
            app.step(70);
        }
        finger.release({ 400, 300 });
        other.release({ 500, 300 });
        app.step(1000);
    }

    static Value own(const std::string& path)
    {
        const auto users
            = Model::getInstance().retrieveProxy<ProxyUser>(std::string(ModuleName::shell) + ShellProxyName::UserData);
        return users->GetUserData(ConstInfo::getInstance().uid, path);
    }

    Sandbox sandbox;
    Eyes eyes { app, finger };
};

}
