/*
 * Registers modules, or single parts of them, through the Facade and checks which proxies,
 * commands and screens come of it. Classes are found by name in the app's registry, so a test can
 * put its own there before it registers the module. Those classes write to `made`, which shows
 * both how often and in which order they were used.
 */
#include "GameTest.h"

#include "app/CCommand.h"
#include "app/CProxy.h"
#include "app/Facade.h"
#include "app/ShellNames.h"
#include "app/View.h"

namespace game {
namespace {

std::string made; // what was constructed, in order

class Proxy final : public CProxy {
public:
    void onRegister() override { made += moduleName + "." + markName + " "; }
};

class Command final : public CCommand {
public:
    Command() { made += "command "; }
    void execute(const NoticeEvent& notice) override { made += markName + "=" + notice.body.toText() + " "; }
};

class Modules : public GameTest {
protected:
    Modules()
    {
        // The text is global and outlives each fixture, so the entries of an earlier test must go.
        made.clear();
        View::getInstance().Init(app.stage);
    }

    Facade& facade = Facade::getInstance();
    Notice& notice = Notice::getInstance();
};

TEST_F(Modules, comeToLifeOnceFromTheirRows)
{
    app.classes.add<Proxy>("module.challengeActive.proxy.ProxyChallenge");
    app.classes.add<Command>("module.challengeActive.command.CmdChallenge");
    // The second registration also succeeds but must make nothing anew.
    for (int time = 0; time < 2; ++time)
        EXPECT_TRUE(facade.registerModule(ModuleName::challenge));
    notice.SetNotice(ModuleName::challenge, "challengeCmd", 1);
    notice.SetNotice(ModuleName::challenge, "challengeCmd", 2);
    // "command" stands here once: the same object has carried out both notices, in the order they
    // were sent.
    EXPECT_EQ(made, "challengeActive.challengeProxyName command challengeCmd=1 challengeCmd=2 ");
    EXPECT_FALSE(facade.registerModule("nothing"));
    EXPECT_FALSE(facade.registerModule(""));
}

TEST_F(Modules, allHaveTheirClasses)
{
    for (const auto& [name, row] : baseInfo::MODULE_MAP())
        if (name != ModuleName::appointment) {
            EXPECT_TRUE(facade.registerModule(name)) << name;
            EXPECT_EQ(View::getInstance().hasUi(name), !row.ui.empty()) << name;
        }
}

TEST_F(Modules, nameTheClassThatIsMissing)
{
    const auto message = [&](const std::string& module) -> std::string {
        try {
            facade.registerModule(module);
        } catch (const Error& error) {
            return error.what();
        }
        return "";
    };
    const std::string text = "appointment注册command未找到类定义module.appointment.command.CmdAppointMent";
    EXPECT_EQ(message(ModuleName::appointment), text);
    // The second try must fail in the same way, so the first may not leave the module marked as
    // registered.
    EXPECT_EQ(message(ModuleName::appointment), text);
    EXPECT_FALSE(facade.hasModule(ModuleName::appointment));

    // This class is found but cannot be made, which has a message of its own.
    app.classes.add("module.mail.ui.CMailUi", []() -> Ref<Object> { throw Error("broken"); });
    EXPECT_EQ(message(ModuleName::mail), "mail注册UI获取类module.mail.ui.CMailUi的实例失败");
    // The proxy was registered before the screen failed, and it stays.
    EXPECT_TRUE(Model::getInstance().hasProxy("mailmail"));
}

TEST_F(Modules, registerOnePartByItself)
{
    EXPECT_TRUE(facade.registerProxy(ModuleName::useraccount, "ProxyMainUi"));
    EXPECT_TRUE(facade.registerProxy(ModuleName::mainuimsg, "ProxyMainUi"));
    const auto& model = Model::getInstance();
    // The module's name is part of the key, so the same proxy name in two modules gives two
    // proxies.
    EXPECT_NE(model.retrieveProxy("useraccountProxyMainUi"), model.retrieveProxy("mainuimsgProxyMainUi"));
    EXPECT_FALSE(facade.registerProxy(ModuleName::useraccount, "misspelt"));
    EXPECT_FALSE(facade.registerCommand(ModuleName::appointment, "commandappointment"));
    // One proxy alone does not make the module count as registered.
    EXPECT_FALSE(facade.hasModule(ModuleName::useraccount));
}

TEST_F(Modules, openByTheirName)
{
    ASSERT_TRUE(facade.registerModule(ModuleName::shell));
    // The shell itself, an empty name and an unknown one must neither throw nor close the screen
    // opened first.
    for (const auto* name : { ModuleName::clickring, ModuleName::shell, ModuleName::AllGuides, "", "nothing" })
        notice.SetNotice(ModuleName::shell, ShellEventType::StartModule, name);
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::clickring));
}

}
}
