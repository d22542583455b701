/*
 * Tests the start-up sequence that runs through the shell module's Start notices. StartSteps
 * removes the command that answers them and completes the steps by hand, so that order, delays,
 * repeats and restarts can be read as plain text. StartWatch and StartOfPlay keep the command and
 * send single steps themselves, then look at the progress text, the settings, the map and the
 * first fight. The tests step the clock, so delays are checked to the millisecond.
 */
#include "ShellTest.h"

#include "app/Controller.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "module/map/stateswitch/switchMap.h"
#include "module/shell/proxy/ProxyGameState.h"
#include "module/shell/proxy/ProxyLoop.h"
#include "module/sliceheader/stateswitch/switchSliceHeader.h"

namespace game {
namespace {

/** The order of the start-up steps, without anything that executes them. */
class StartSteps : public ShellTest {
protected:
    StartSteps()
    {
        // This has to happen before start(), or the announced steps would also be carried out and
        // could complete themselves in the middle of a test.
        Controller::getInstance().removeCommand(std::string(ModuleName::shell) + ShellEventType::Start);
        Notice::getInstance().AddListener(ModuleName::shell, ShellEventType::Start, handler(steps.get(), &Steps::hear));
        state->start();
    }

    /** The steps that are announced within that time. */
    std::string come(double milliseconds = 0)
    {
        // Taking the record empties it, so a call returns just what came since the last one, with
        // a space after each step, as in "register ".
        app.clock.step(milliseconds);
        return std::exchange(steps->heard, {});
    }
    /** Completes the last step. Returns the next one and its delay in milliseconds; empty when all are done. */
    std::string doStep()
    {
        // Lets an announcement that is still due arrive first, so that last names the open step
        // and not the one before it.
        come();
        state->setStepComplete(steps->last);
        // The first round moves the clock by 0 and each later one by 1 ms, so wait is the whole
        // time since the completion. A step due after 100 ms comes back as "getuserdata 100 ", and
        // 1000 ms of silence count as the end.
        for (int wait = 0; wait <= 1000; ++wait) {
            if (const auto next = come(wait > 0); !next.empty())
                return next + std::to_string(wait) + " ";
        }
        return {};
    }
    // Stops when the step is announced but not yet completed.
    void doStepsUntil(const std::string& step)
    {
        // The assertion leaves this function once no step follows, so a name that never comes
        // fails the test and doesn't loop for ever.
        while (steps->last != step)
            ASSERT_FALSE(doStep().empty());
    }

    struct Steps final : Object {
        void hear(const NoticeEvent& event)
        {
            last = event.body.toText();
            heard += last + " ";
        }
        // come() takes heard but leaves last, which doStep() needs to complete the open step.
        std::string last, heard;
    };
    const Ref<Steps> steps = make<Steps>();
    const Ref<ProxyGameState> state = proxy<ProxyGameState>(ShellProxyName::GameState);
};

TEST_F(StartSteps, comeInOrderAndInTheirTime)
{
    // The expected text has no delay after register, as start() announces it and no completed step
    // leads to it.
    std::string all = come();
    for (auto next = doStep(); !next.empty(); next = doStep())
        all += next;
    EXPECT_EQ(all,
        "register showhead 0 login 0 getfixeddata 0 firstHeartbeat 100 getuserdata 100 initGenList 100 "
        "initCityDetail 100 initShop 100 initGendetails 100 new 100 newok 0 initmap 100 initBaseUI 500 "
        "initChatroom 100 startloop 100 restoreTrans 100 StartBeginners 100 ResLoadStart 100 ");
}

TEST_F(StartSteps, areDoneOnce)
{
    doStepsUntil(ProxyGameState::STEP_NEW);
    for (const auto* step : { "", "initCityList", ProxyGameState::STEP_REGISTER, ProxyGameState::STEP_LOGIN_OK }) {
        state->setStepComplete(step);
        EXPECT_EQ(come(1000), "") << step;
    }
    state->setStepComplete(ProxyGameState::STEP_NEW_OK); // too early: the open step is announced again
    EXPECT_EQ(come(1000), "new ");
    // The early completion of newok still counts: after new the sequence goes straight to initmap,
    // while the test above has newok between them.
    EXPECT_EQ(doStep(), "initmap 100 ");
}

TEST_F(StartSteps, ofAFormerStartNeverCome)
{
    doStepsUntil(ProxyGameState::STEP_INIT_GENDETAILS);
    // This would bring new after 100 ms. The restart comes first, and the next 1000 ms must hold
    // register alone, so the pending announcement is dropped.
    state->setStepComplete(ProxyGameState::STEP_INIT_GENDETAILS);
    state->start();
    EXPECT_EQ(come(1000), "register ");
}

TEST_F(StartSteps, allComeAgainWhenTheFirstHeartbeatEndsTheLogin)
{
    // With the command removed, this listener answers STEP_START by beginning the sequence again.
    struct Restart final : Object {
        void hear(const NoticeEvent& event)
        {
            if (event.body == ProxyGameState::STEP_START)
                proxy<ProxyGameState>(ShellProxyName::GameState)->start();
        }
    };
    const auto restart = make<Restart>();
    Notice::getInstance().AddListener(ModuleName::shell, ShellEventType::Start, handler(restart.get(), &Restart::hear));
    doStepsUntil(ProxyGameState::STEP_FIRST_Heartbeat);
    server.setReply(record({ { "act", list({ "reloginNoTip" }) } }));
    proxy<ProxyLoop>(ShellProxyName::Loop)->RefreshData(true);
    app.step(50);
    // This step was passed once already, on the way to the first heartbeat. It can be reached
    // again only because the heartbeat's act has restarted the sequence.
    doStepsUntil(ProxyGameState::STEP_GET_FIXEDDATA);
    EXPECT_EQ(doStep(), "firstHeartbeat 100 ");
}

/** A start-up that hangs: no reply arrives, as only the clock is stepped. */
class StartWatch : public ShellTest {
protected:
    StartWatch()
    {
        LanguageInfo::getInstance().info.set("shell_progressError", "late");
        // The placeholder stands here twice to prove that both places are filled in.
        LanguageInfo::getInstance().info.set("shell_progressErrorTip", "[errorCode] and [errorCode]");
        // The 90 seconds that the tests below wait for are counted from this notice.
        notice(ShellEventType::Start, ProxyGameState::STEP_GET_FIXEDDATA);
    }

    // A hidden text counts as empty, whatever it still contains.
    std::string shown() const { return text->visible ? text->htmlText : ""; }
    void tap() { finger.tap({ text->x + text->width() / 2, text->y + text->height() / 2 }); }

    const Ref<TextField> text = View::getInstance().debugTextfield;
};

TEST_F(StartWatch, leavesNoBlackScreenAfterANewPlayersSimulatedProgress)
{
    Facade::getInstance().registerModule(ModuleName::progress);
    ConstInfo::getInstance().isNewPlayer = true;
    // The constructor has sent this step already, but before the module was registered and the
    // player was new, so it is sent again.
    notice(ShellEventType::Start, ProxyGameState::STEP_GET_FIXEDDATA);
    notice(ShellEventType::Start, ProxyGameState::STEP_PROGRESSOVER);
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::progress)) << "the tables are still being loaded";
}

TEST_F(StartWatch, tellsHowFarItCame)
{
    app.clock.step(89999);
    EXPECT_EQ(shown(), "");
    app.clock.step(1);
    EXPECT_EQ(shown(), "late");
    EXPECT_NEAR(text->x + text->width() / 2, 480, 1);
    EXPECT_EQ(text->y + text->height(), 640);
    tap();
    EXPECT_EQ(shown(), "0_7_LoadCfgNet and 0_7_LoadCfgNet");
    // A second tap must leave the code as it is and not bring back the first text.
    tap();
    EXPECT_EQ(shown(), "0_7_LoadCfgNet and 0_7_LoadCfgNet");
    notice(ShellEventType::Start, ProxyGameState::STEP_PROGRESSOVER);
    EXPECT_EQ(shown(), "");
}

TEST_F(StartWatch, countsStepsWithoutAProxy)
{
    app.clock.step(90000);
    // A step without a proxy adds no third part: its code is just 0_9, where the test above gets
    // 0_7_LoadCfgNet.
    notice(ShellEventType::Start, ProxyGameState::STEP_FIRST_Heartbeat);
    tap(); // the previous step's text is still shown
    EXPECT_EQ(shown(), "0_9 and 0_9");
}

/** A player with two cities, one of them still to be fought for. */
class StartOfPlay : public ShellTest {
protected:
    StartOfPlay()
    {
        // The city with the ID 3 here has to match city3 of the player data below. Only that match
        // gives the map an entry.
        giveTables(readJson(R"({"pubinfo":{"firstFightCfg":["city1","city3",["g1"]],"NeedShowMCCityArr":[
            {"cityConfID":"3","MCClassName":"Gate","callbackFun":"open","callbackParam":5}]}})"));
        players()->UpData("7", readJson(R"({"0":{"vipLevel":0},"1":{"citys":{
            "city1":{"id":1,"ctype":0},"city3":{"id":3,"ctype":"1"}}}})"),
            "", false);
    }

    static void start(const char* step) { notice(ShellEventType::Start, step); }

    ConstInfo& settings = ConstInfo::getInstance();
};

TEST_F(StartOfPlay, opensTheMap)
{
    start(ProxyGameState::STEP_INIT_MAP);
    EXPECT_TRUE(settings.isLogin);
    EXPECT_EQ(settings.default_advise, -1);
    EXPECT_EQ(writeJson(switchMap::getInstance().mcCitysCtype),
        R"({"city3":{"ctype":1,"mcName":"Gate","callback":"open","callbackParam":5}})");
    // The claim is read when the map step runs, so the step is sent a second time to turn -1 into
    // 12.
    notice(ShellEventType::UpData, list({ "0|aidesClaimID|12" }));
    start(ProxyGameState::STEP_INIT_MAP);
    EXPECT_EQ(settings.default_advise, 12);
}

TEST_F(StartOfPlay, leadsANewPlayerToTheFirstFight)
{
    const auto& fight = switchFightHandle::getInstance();
    start(ProxyGameState::STEP_INIT_BASEUI);
    EXPECT_TRUE(settings.isNewPlayer);
    // The three parts joined are city1, city3 and the player's own ID 7, so the target still
    // belongs to the player's data.
    EXPECT_EQ(fight.departureCityID + fight.targetCityID + fight.targetUID, "city1city37");
    EXPECT_TRUE(fight.movingStatus); // the map isn't there yet
    // A ctype of 0 instead of 1 means that the city is no longer to be fought for, which ends the
    // new player's state at the next run of the step.
    notice(ShellEventType::UpData, list({ "1|citys.city3.ctype|0" }));
    start(ProxyGameState::STEP_INIT_BASEUI);
    EXPECT_FALSE(settings.isNewPlayer);
}

TEST_F(StartOfPlay, comesBackAfterAnError)
{
    start(ProxyGameState::STEP_INIT_MAP);
    // Throws while the modules are told to let go, to show that one failing listener doesn't keep
    // the reset below from being finished.
    struct Faulty final : Object {
        void hear() { throw Error("a module that can't let go"); }
    };
    const auto faulty = make<Faulty>();
    Notice::getInstance().AddListener(
        ModuleName::shell, ShellEventType::RelogGame, handler(faulty.get(), &Faulty::hear));
    settings.activities = record({ { "ico", "festival.png" } });
    notice(ShellEventType::ErrorOrder, {});
    EXPECT_FALSE(settings.isLogin);
    EXPECT_FALSE(settings.activities);
    EXPECT_EQ(settings.uid, "");
    EXPECT_EQ(players()->GetUserData("7", "0"), nullptr);
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::sliceheader));
    EXPECT_EQ(switchSliceHeader::getInstance().type, std::vector { 3 });
}

}
}
