/*
 * Feeds acts to the shell and checks which notices they cause. An act is a short text command, a
 * name and its arguments parted by "|", which can come from a server's reply, a message's button
 * or a link. `Order` writes down every notice it hears, and `run` posts acts, returns that text
 * and empties it. Tests that post a notice themselves read `heard` directly. They send the
 * paramArr of the last message back to play the player's choice.
 */
#include "ShellTest.h"

#include "app/BusinessType.h"
#include "app/MsgItem.h"
#include "module/fight/constInfo/FightNames.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "module/shop/stateswitch/switchShop.h"

namespace game {
namespace {

class Acts : public ShellTest {
protected:
    Acts()
    {
        // `order` is declared further down but already made when this body runs, as members are
        // initialised first.
        for (const auto& [module, name] : std::initializer_list<std::pair<const char*, const char*>> {
                 { ModuleName::msgbox, "AddMsg" }, { ModuleName::MsgLine, "MsgLineOrder" },
                 { ModuleName::shell, ShellEventType::StartModule }, { ModuleName::shell, ShellEventType::ErrorOrder },
                 { ModuleName::runweb, "RunwebOrder" }, { ModuleName::fightHandle, "cmdfighthandle" } })
            Notice::getInstance().AddListener(module, name, handler(order.get(), &Order::hear));
    }

    /** The notices that the acts post, with their bodies. */
    std::string run(const std::vector<Value>& acts)
    {
        notice(ShellEventType::ActOrder, list(acts));
        // No time is stepped in between, so the result holds only what the acts cause at once.
        return std::exchange(order->heard, {});
    }

    struct Order final : Object {
        void hear(const NoticeEvent& event)
        {
            // Becomes null with each notice that isn't a message box, so a test that needs the box
            // again has to keep its own reference.
            message = Ref<MsgItem>(event.body.as<MsgItem>());
            heard += event.type + ":"
                + (message                      ? message->info
                        : event.body.isRecord() ? writeJson(event.body)
                                                : event.body.toText())
                + " ";
        }
        std::string heard;
        Ref<MsgItem> message;
    };
    const Ref<Order> order = make<Order>();
};

// The repeated act runs once, the unknown one and changeServer leave no trace, and a time that
// isn't given counts as 0.
TEST_F(Acts, areDoneOnceAndInOrder)
{
    EXPECT_EQ(run({ "msgline|A|3", "unknown|x", "changeServer|x", "msgline|B", "msgline|A|3" }),
        R"(msglineMsgLineOrder:{"type":"appendtext","text":"A","style":0,"time":3} )"
        R"(msglineMsgLineOrder:{"type":"appendtext","text":"B","style":0,"time":0} )");
}

// An act with too few arguments, an unknown module or an address that isn't a web one does
// nothing. startWar is ignored until the game is ready. Its "5@6" becomes the list 5, 6, and an
// empty field clears the list of the act before.
TEST_F(Acts, openWhatTheServerWants)
{
    EXPECT_EQ(run({ "openshop|1" }), "");
    EXPECT_EQ(run({ "openshop|1|2" }), "shellStartModule:shop ");
    EXPECT_EQ(switchShop::getInstance().propType, 2);
    EXPECT_EQ(run({ R"(runModule|{"moduleName":"nowhere"})" }), "");
    EXPECT_EQ(run({ "runweb|https://example.test/a" }), // https addresses work too
        R"(runwebRunwebOrder:{"type":"showWeb","url":"https://example.test/a"} )");
    EXPECT_EQ(run({ "runweb|../../secret" }), "");
    EXPECT_EQ(run({ "startWar|12|34||" }), "");
    ConstInfo::getInstance().isGameReady = true;
    EXPECT_EQ(run({ "startWar|12|34|5@6|9" }), "fightHandlecmdfighthandle: ");
    EXPECT_EQ(writeJson(switchFightHandle::getInstance().dispatchGensArr), R"(["5","6"])");
    EXPECT_EQ(run({ "startWar|12|34||" }), "fightHandlecmdfighthandle: ");
    EXPECT_EQ(switchFightHandle::getInstance().dispatchGensArr.size(), 0u);
    EXPECT_EQ(switchFightHandle::getInstance().targetUID, "7");
    EXPECT_EQ(switchFightHandle::getInstance().departureCityID, "12");
}

// The same act works before and fails after the uid is emptied, so nothing else can be the reason.
TEST_F(Acts, openNoModuleWhileNobodyIsLoggedIn)
{
    const char* act = R"(runModule|{"moduleName":"map"})";
    EXPECT_EQ(run({ act }), "shellStartModule:map ");
    ConstInfo::getInstance().uid = "";
    EXPECT_EQ(run({ act }), "");
}

// fightHandle is refused here although startWar reaches it, by a notice of its own.
TEST_F(Acts, openNothingThatThePlayerCantClose)
{
    for (const std::string module : { ModuleName::spbox, ModuleName::progress, ModuleName::sliceheader,
             ModuleName::useraccount, ModuleName::SliceAdvise, ModuleName::fight, ModuleName::fightHandle })
        EXPECT_EQ(run({ R"(runModule|{"moduleName":")" + module + R"("})" }), "");
}

TEST_F(Acts, beginNoFightDuringAnother)
{
    Notice::getInstance().AddListener(
        ModuleName::fight, FightEventType::FightOrder, handler(order.get(), &Order::hear));
    ConstInfo::getInstance().isGameReady = true;
    const std::vector<Value> acts { "gotoWar", "startWar|12|34||" };
    EXPECT_EQ(run(acts), R"(fightFightOrder:{"type":"getFightData"} fightHandlecmdfighthandle: )");
    // A bare window under the fight's name is enough: the acts are dropped because that module is
    // shown.
    const auto fight = make<CUi>();
    fight->moduleName = ModuleName::fight;
    View::getInstance().registerUi(ModuleName::fight, fight, 17);
    View::getInstance().showUi(ModuleName::fight);
    EXPECT_EQ(run(acts), "");
}

// Buttons and their acts are both split at "@" and matched by position, so Yes has an act and No
// an empty one. Inside a button's act "-" takes the place of "|".
TEST_F(Acts, followFromTheButtonsOfAMessage)
{
    run({ "msg|Follow this lord?|||||Yes@No|msgline-followed-1@" });
    ASSERT_TRUE(order->message);
    EXPECT_EQ(order->message->btns, (std::vector<std::string> { "Yes", "No" }));
    const auto press = [&](int button) {
        order->heard.clear();
        notice(ShellEventType::ActMsgOrder,
            record({ { "type", "MsgBoxCallBack" }, { "btnSltIndex", button }, { "param", order->message->paramArr } }));
        return order->heard.find("followed") != std::string::npos;
    };
    // The msgline that follows Yes is a notice too and overwrites `order->message`, so the box is
    // put back before each further press.
    const auto message = order->message;
    EXPECT_TRUE(press(0));
    order->message = message;
    EXPECT_FALSE(press(1));
    order->message = message;
    EXPECT_FALSE(press(-1)); // closed without a button
}

TEST_F(Acts, standInLinksToo)
{
    // In a link "[@]" stands for the "|" inside an act, while a plain "@" parts the acts. This
    // text means openshop|0|2 and then close.
    notice(ShellEventType::HtmlAct, record({ { "type", "msg_content" }, { "text", "openshop[@]0[@]2@close@" } }));
    EXPECT_EQ(order->heard, "shellStartModule:shop ");
}

// The act hangs on the second option, not on the button, so it takes both indexes to reach it. Its
// cbType becomes the type of the request, and the acts in the server's reply are then run in turn.
TEST_F(Acts, sendWhatABoxHasTiedToAChoice)
{
    run({ R"(msgex|{"info":"?","btns":[{"name":"a"}],"options":[{"info":"x"},
        {"info":"y","act":{"type":"updata","cbType":151,"callBackValue":[{"key":"act","value":1}]}}]})" });
    ASSERT_TRUE(order->message);
    EXPECT_EQ(order->message->options.size(), 2u);
    server.setReply(record({ { "msg", "ok" }, { "act", list({ "msgline|done" }) } }));
    notice(ShellEventType::ActMsgOrderEx,
        record({ { "type", "MsgBoxCallBack" }, { "btnSltIndex", 0 }, { "optionsSltIndex", 1 },
            { "param", order->message->paramArr } }));
    app.step(50);
    EXPECT_NE(order->heard.find("done"), std::string::npos);
    EXPECT_EQ(server.asked().at(0)["type"], BusinessType::AddAttention);
}

}
}
