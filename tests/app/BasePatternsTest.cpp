/*
 * Tests BasePatterns, the frame loop of CUi and the keeper of a running action. The fixture
 * listens where the message box and the popup box would: it collects the body of each message in
 * `heard` and counts the objects sent to the box, so most checks look at the notices sent and at
 * the display tree.
 */
#include "GameTest.h"

#include "app/CUi.h"
#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "module/mail/ui/CSendEmail.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"
#include "toolkit/LoadingTip.h"

namespace game {
namespace {

/** Counts its frames. */
class Moving final : public CUi {
public:
    void OnEnterFrame() override { ++frames; }

    int frames = 0;
};

class Patterns : public GameTest, public Object {
public:
    void hear(const NoticeEvent& notice) { heard.push_back(notice.body); }
    void showInBox(const NoticeEvent& notice)
    {
        // The latest notice decides: any type but this one counts as closing the box.
        isBoxOpen = notice.body["type"] == "cmdshowsp";
        if (auto* object = notice.body["displayObj"].as<DisplayObject>()) {
            // Gives the object a parent, as the box would, which the mail form's test later takes
            // away.
            app.stage->add(Ref<DisplayObject>(object));
            ++shownInBox;
        }
    }

protected:
    Patterns()
    {
        Notice::getInstance().AddListener(ModuleName::spbox, "cmdspbox", handler(this, &Patterns::showInBox));
        Notice::getInstance().AddListener(ModuleName::msgbox, "AddMsg", handler(this, &Patterns::hear));
        patterns->moduleName = "example";
    }

    const Ref<BasePatterns> patterns = make<BasePatterns>();
    std::vector<Value> heard;
    int shownInBox = 0;
    bool isBoxOpen = false;
};

// An adviser of -100 ends as gid -1, and one of 12 as 12, unless the message names its own, here
// 3. A preselected option 7 among three falls back to 0, while 2 stays. An event without a module
// does not count: both names then take their defaults.
TEST_F(Patterns, fillWhatAMessageLeavesOpen)
{
    struct Case {
        MsgStyle given;
        int playersAdviser;
        int gid;
        int defSlt;
        const char* links;
    };
    const std::vector<std::string> three { "a", "b", "c" };
    for (const auto& [given, playersAdviser, gid, defSlt, links] : {
             Case { {}, -100, -1, 0, "shellHtmlAct" },
             Case { { .options = three, .defSlt = 7, .htmlCallBackEvtType = "link" }, 12, 12, 0, "shellHtmlAct" },
             Case { { .gid = -5, .options = three, .defSlt = 2 }, -100, -1, 2, "shellHtmlAct" },
             Case {
                 { .gid = 3, .htmlCallBackModuleName = "shop", .htmlCallBackEvtType = "link" }, 12, 3, 0, "shoplink" },
         }) {
        ConstInfo::getInstance().default_advise = playersAdviser;
        patterns->AddMsg("Hello", given);
        const auto& item = *heard.back().as<MsgItem>();
        EXPECT_EQ(item.gid, gid);
        EXPECT_EQ(item.defSlt, defSlt);
        // Joined so that one text checks both names: "shop" and "link" give "shoplink".
        EXPECT_EQ(item.htmlCallBackModuleName + item.htmlCallBackEvtType, links);
        EXPECT_EQ(item.title, "提示");
        EXPECT_EQ(item.btns, std::vector<std::string> { "确定" });
    }
    patterns->AddMsg("");
    // The empty text has sent nothing, so only the four cases are counted.
    EXPECT_EQ(heard.size(), 4u);
}

TEST_F(Patterns, tellOfALostNetworkOnce)
{
    const auto fail = [&](int times) {
        while (times-- > 0)
            patterns->NetErr();
        // This is the total since the test began, not the messages of this call alone.
        return heard.size();
    };
    EXPECT_EQ(fail(7), 0u);
    patterns->NetOk();
    EXPECT_EQ(fail(7), 0u);
    // These 9 follow the last 7 without a success between them, and 16 failures in a row still
    // give one message.
    EXPECT_EQ(fail(9), 1u);
    patterns->NetOk();
    // Eight in a row are enough where seven were not, so the message comes with the eighth.
    EXPECT_EQ(fail(8), 2u);
}

TEST_F(Patterns, openTheMailFormAgainOnlyWhenItIsGone)
{
    patterns->ShowSendEmail("赵云", "7");
    patterns->ShowSendEmail("赵云", "7");
    EXPECT_EQ(shownInBox, 1);
    CSendEmail::getInstance().removeFromParent(); // as the box does when something else hides it
    patterns->ShowSendEmail("赵云", "7");
    EXPECT_EQ(shownInBox, 2);
}

TEST_F(Patterns, coverOnePlaceWhileThePlayerWaits)
{
    // Hiding a tip that was never shown must do no harm.
    patterns->HideLoadingTip();
    patterns->ShowLoadingTip();
    EXPECT_TRUE(isBoxOpen);
    const auto panel = make<Sprite>();
    patterns->ShowLoadingTip("", 0, panel.get());
    // Showing the tip in a panel has taken it out of the box, for it covers one place at a time.
    EXPECT_FALSE(isBoxOpen);
    EXPECT_EQ(LoadingTip::getInstance().parent(), panel.get());

    make<BasePatterns>()->HideLoadingTip(); // this caller never showed the tip
    EXPECT_EQ(panel->children().size(), 1u);
    patterns->HideLoadingTip();
    EXPECT_EQ(panel->children().size(), 0u);
}

TEST_F(Patterns, moveOnlyWhileTheyAreOpenAndStarted)
{
    const auto screen = make<Moving>();
    const auto framesOf = [&](int count) {
        screen->frames = 0;
        // Lets the time of `count` frames pass at 15 a second: 3 frames take 200 milliseconds.
        app.step(1000.0 / 15 * count);
        return screen->frames;
    };
    // Started before init, so it must have no effect.
    screen->startEnterFrame();
    EXPECT_EQ(framesOf(3), 0);
    screen->init();
    screen->startEnterFrame();
    // A second start must not add a second call for each frame, or 3 frames would count 6.
    screen->startEnterFrame();
    EXPECT_EQ(framesOf(3), 3);
    screen->stopEnterFrame();
    EXPECT_EQ(framesOf(3), 0);
    screen->startEnterFrame();
    EXPECT_EQ(framesOf(3), 3);
    screen->removeEnterFrame();
    screen->startEnterFrame();
    EXPECT_EQ(framesOf(3), 3);
    // The screen is still running here, so release has to end its frames by itself.
    screen->release();
    EXPECT_EQ(framesOf(3), 0);
}

TEST_F(Patterns, keepOneActionAndDropAnswersToOthers)
{
    const auto keeper = make<ProxyLogicProcessController>();
    const auto answer = [](const Value& param) {
        return record({ { "type", "MsgBoxCallBack" }, { "btnSltIndex", 1 }, { "param", list({ param }) } });
    };
    // No action is kept yet, so the answer belongs to nothing.
    EXPECT_FALSE(keeper->receive(answer("buy")));

    const auto order = record({ { "type", "buy" }, { "start", "1" }, { "startUid", "7" } });
    EXPECT_TRUE(keeper->receive(order));
    EXPECT_TRUE(keeper->receive(answer("buy")));
    EXPECT_TRUE(keeper->receive(answer(order)));
    EXPECT_TRUE(keeper->receive(record({ { "callBackObj", record({ { "curLogic", "buy" } }) } })));
    // The order itself and three answers, which name the action by its text, by the whole order
    // and through `callBackObj`.
    EXPECT_EQ(keeper->curLogic->datas.size(), 4u);
    EXPECT_EQ(keeper->curLogic->uid, "7");

    const auto whoAsked = record({ { "curLogic", "choose" } }); // another module's data for its own action
    EXPECT_TRUE(keeper->receive(record({ { "logicName", "sell" }, { "start", 1 }, { "callBackObj", whoAsked } })));
    // The start of "sell" has replaced "buy", so a late answer to "buy" is dropped.
    EXPECT_FALSE(keeper->receive(answer("buy")));
    EXPECT_EQ(keeper->curLogic->name, "sell");
    EXPECT_EQ(keeper->curLogic->datas.size(), 1u);
}

}
}
