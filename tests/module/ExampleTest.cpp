#include "GameTest.h"

#include "app/Facade.h"
#include "app/ModuleName.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "module/example/stateswitch/switchExamplet.h"
#include "module/example/ui/CExample.h"
#include "support/GameServer.h"
#include "support/TemporaryFolders.h"

namespace game {
namespace {

/** The example's screen on the stage, and the shell's answers to what it asks for. */
class Example : public GameTest, public Object {
public:
    void answer(const NoticeEvent& notice)
    {
        const auto* ask = notice.body.as<AskDataItem>();
        ask->callBackFun(list({ record({ { "nodePath", ask->nodePath }, { "data", data[ask->nodePath] } }) }));
    }

protected:
    Example()
    {
        View::getInstance().Init(app.stage);
        Facade::getInstance().registerModule(ModuleName::shell);
        notice.AddListener(ModuleName::shell, ShellEventType::GetUserData, handler(this, &Example::answer));
    }

    void open() { notice.SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::example); }
    std::string shown() const { return dynamic_cast<TextField&>(*CExample::getInstance().childAt(2)).text(); }

    Notice& notice = Notice::getInstance();
    const Value data = record({
        { "pubinfo.data", record({ { "sexStr", list({ "女", "男" }) } }) },
        { "4", record({ { "userSex", "1" }, { "nickName", "6LW15LqR" } }) },
    });
};

TEST_F(Example, showsWhatItsSwitchSays)
{
    open();
    EXPECT_EQ(shown(), "男");
    switchExamplet::getInstance().type = 1;
    open();
    EXPECT_EQ(shown(), "赵云");
}

TEST_F(Example, followsTheChangeOfData)
{
    open();
    const auto change = [&](const std::string& path, const Value& value) {
        notice.SetNotice(ModuleName::shell, ShellEventType::DataChange, make<NoticeData>(path, value, ""));
    };
    change("0.heartbeatTime", 1425535200);
    change("0.gameMoney", 7);
    EXPECT_EQ(shown(), "1425535200");
}

TEST_F(Example, asksTheServerWhenItsTextIsTapped)
{
    const TemporaryFolders folders;
    GameServer server;
    open();
    app.step(10);
    finger.tap({ 480, 320 });
    app.step(10);
    const auto requests = server.asked();
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_EQ(requests[0]["type"], 10);
    EXPECT_EQ(requests[0]["info"]["key"], "value");
}

TEST_F(Example, closesWithItsButton)
{
    open();
    app.clock.step(10);
    finger.tap({ 20, 20 });
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::example));
}

}
}
