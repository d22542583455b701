/*
 * Loses or delays the replies to single requests while the sandbox still carries them out, and
 * checks that the client pays once, fetches the true figures and shows neither old content nor a
 * false failure. A test enters the game, names the request in lost, sends the order through a
 * proxy or the screen, and lets time pass for the client to catch up. The server's record is the
 * measure: the client's copy and the visible texts are compared with it. The later tests turn to
 * the loading cover, which must keep the player from acting on old figures without locking him
 * out.
 */
#include "PacedWalk.h"

#include "app/BusinessType.h"
#include "app/Facade.h"
#include "module/arena/constInfo/ArenaNames.h"
#include "module/arena/proxy/ProxyArena.h"
#include "module/cellarAlchemy/constInfo/CellarAlchemyNames.h"
#include "module/cellarAlchemy/proxy/ProxyCellarAlchemy.h"
#include "module/cellarAlchemy/rules/ProductionKind.h"
#include "module/details/userdetail/stateswitch/switchUserDetail.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/gendetails/proxy/ProxyGenDetails.h"
#include "module/lists/genlist/constInfo/GenListNames.h"
#include "module/lists/genlist/proxy/ProxyGenList.h"
#include "module/lists/userlist/constInfo/UserListNames.h"
#include "module/lists/userlist/proxy/ProxyUserListNet.h"
#include "module/mail/ui/CSendEmail.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"
#include "module/missions/stateswitch/SwitchMission.h"
#include "module/necromancy/constInfo/NecromancyNames.h"
#include "module/necromancy/proxy/ProxyNecromancy.h"
#include "module/shell/proxy/ProxyUser.h"
#include "module/shop/constInfo/ShopNames.h"
#include "module/shop/proxy/ProxyShopBuy.h"
#include "runtime/input/Keyboard.h"
#include "support/LostReplies.h"
#include "toolkit/LoadingTip.h"
#include "words/words.h"

namespace game {

namespace {

// Registers the proxy before it is fetched, so that an order can be sent without opening its
// screen. The model knows it by module and name joined together, and the type given must be that
// of the registered proxy.
template <class Proxy> Proxy& proxyOf(const char* module, const char* name)
{
    Facade::getInstance().registerProxy(module, name);
    return *Model::getInstance().retrieveProxy<Proxy>(std::string(module) + name);
}

ProxyGenList& generals() { return proxyOf<ProxyGenList>(ModuleName::genList, GenListProxyName::GenOrder); }
ProxyGenDetails& details() { return proxyOf<ProxyGenDetails>(ModuleName::genDetails, ProxyGenDetailsType::gendetails); }
ProxyCellarAlchemy& production()
{
    return proxyOf<ProxyCellarAlchemy>(ModuleName::cellarAlchemy, CellarAlchemyProxyName::proxyName);
}

/** What the client shows otherwise than the server has it; empty if nothing. It may have more fields. */
std::string difference(const Value& server, const Value& client, const std::string& path)
{
    // Single values are also compared as JSON, which lets lists count as equal by their content.
    if (!server.isRecord())
        return server == client || writeJson(list({ server })) == writeJson(list({ client }))
            ? ""
            : path + ": " + writeJson(list({ server, client })) + ' ';
    std::string all;
    // Goes by the server's fields, so extra ones of the client are ignored. With the path "0", a
    // server's {"a":1,"b":2} and a client's {"a":1,"b":3,"c":4} give "0.b: [2,3] ".
    for (const auto& [name, value] : server.fields())
        all += difference(value, client[name], path + '.' + name.toText());
    return all;
}

/** Every kind of order that costs something, sent through the proxy that the screens use. */
struct PaidOrder {
    const char* name;
    // Must be the type of the request that send causes: the test holds, loses and counts requests
    // by this number.
    int type;
    // A plain function pointer, so the lambdas in the table can't capture anything and have to
    // look up their proxy when they are called.
    void (*send)();
};

// The ids of generals, props and lords have to exist in the sandbox's data for the lord of the
// test that goes through this table, which changes some of them first.
const PaidOrder paidOrders[] {
    { "quick rest", BusinessType::Gen_QuickRest,
        [] {
            generals().QuickRest(list({ "g1000", "g1001" }));
        } },
    { "a banquet", BusinessType::BanquetMinisters, [] { generals().banquetMinisters(5000); } },
    { "a reward", BusinessType::Gen_Hr_Reward, [] { generals().HrReward("g1034", 500); } },
    { "speeding up", BusinessType::Gen_FinishWork, [] { generals().FinishWork("g1040", false, 1); } },
    { "an amnesty", BusinessType::Gen_Act_To_Cell, [] { generals().DoActToCellGen("g3010", 0, 500); } },
    { "possession", BusinessType::RaisePossession, [] { details().Possessed("g1", "0"); } },
    { "a talent", BusinessType::TalentLvUp, [] { details().TalentLvUp("g1"); } },
    { "learning a skill", BusinessType::SkillLearn, [] { details().SkillLearn("g1"); } },
    { "drawing a skill anew", BusinessType::SkillRefresh, [] { details().SkillRefresh("g2"); } },
    { "a pill", BusinessType::Use_Tool, [] { details().UseTool("p13", 1, "g1002", 1); } },
    { "a grudge", BusinessType::GrudgeLord,
        [] { proxyOf<ProxyUserListNet>(ModuleName::userList, UserListProxyName::UserListNet).GrudgeMyEnemy("1101"); } },
    { "a cellar", BusinessType::cellarUpgrade, [] { production().upgrade(ProductionTab::cellar, "0"); } },
    { "a furnace", BusinessType::alchemyUpgrade, [] { production().upgrade(ProductionTab::furnace, "0"); } },
    { "a draw of lords", BusinessType::necromancy_rand,
        [] { proxyOf<ProxyNecromancy>(ModuleName::necromancy, NecromancyProxyName::necromancy).LoadRandUser(12); } },
    { "a purchase", BusinessType::Buy_Props,
        [] { proxyOf<ProxyShopBuy>(ModuleName::shop, ShopProxyName::ProxyShopBuy).buyPropsByIngot("prop1", 1); } },
};

// Adds to the paced walk what these tests share: counting requests, clearing messages away and
// comparing the client's figures with the server's.
class BadConnection : public PacedWalk<700> {
protected:
    // Counts the requests noted since the last call of asked(), and uses them up. Call asked()
    // before the action to be measured.
    int countOf(int type)
    {
        const auto requests = sandbox.asked();
        return static_cast<int>(std::ranges::count(requests, Value(type), [](const auto& one) { return one["name"]; }));
    }
    void closeBoxes()
    {
        // The limit keeps a box that doesn't close from hanging the test.
        for (int box = 0; box < 9 && shows(ModuleName::msgbox); ++box)
            taps({ "确定" });
    }
    std::string wrongFigures(const char* lord)
    {
        std::string all;
        // The same path is used for the sandbox's record of the lord and for the client's own. An
        // empty result means that both agree on the lord's figures, generals and props.
        for (const auto* path : { "0", "2.gens", "3" })
            all += difference(sandbox.get(lord, path), own(path), path);
        return all;
    }

    // While type is set, replies to that request are lost although the server has done the work;
    // -1 loses none. The reply to lateType comes after delay milliseconds.
    LostReplies lost;
};

TEST_F(BadConnection, AnOrderIsPaidOnceAndALostReplyLeavesNoWrongFigures)
{
    constexpr auto lord = "1003";
    // Each order is carried out twice, once with a reply and once without, so there must be enough
    // props for both. It has to be set before the lord enters, so that both sides start out equal.
    sandbox.change(
        lord, readJson(R"({"2":{"gens":{"g1":{"talentID":"1","talentLevel":0},"g2":{"skill":[2147483647,0]}}},
        "3":{"props":{"p26":{"number":9},"p30":{"number":99}}}})"));
    ASSERT_TRUE(entersAs(lord));
    for (const auto& [name, type, send] : paidOrders) {
        SCOPED_TRACE(name);
        const auto belongings = [&] { return writeJson(list({ sandbox.get(lord, "0"), sandbox.get(lord, "3") })); };
        const auto before = belongings();
        sandbox.asked();
        sandbox.hold(type);
        // The reply is held until letGo, so the steps in between must not wait for it; the usual
        // patience returns as soon as it can arrive.
        app.outside.patience = 0;
        send();
        app.step(100);
        // The same order again while the first is still open. The client must drop it, so that the
        // server sees one request.
        send();
        app.step(100);
        sandbox.letGo(type);
        app.outside.patience = longestWait;
        app.step(1000);
        EXPECT_EQ(countOf(type), 1);
        // The server's record must have changed; otherwise a refused order would pass for one that
        // was paid once.
        EXPECT_NE(belongings(), before);
        closeBoxes();

        lost.type = type;
        send();
        app.step(100);
        EXPECT_TRUE(eyes.see("网络连接失败"));
        // Time for the client to fetch the figures that the lost reply would have brought, before
        // they are compared.
        app.step(2000);
        closeBoxes();
        lost.type = -1;
        EXPECT_EQ(wrongFigures(lord), "");
    }
}

TEST_F(BadConnection, NoScreenShowsOldContentUnderANewHeading)
{
    ASSERT_TRUE(entersAs());
    const auto post = [&](const char* module, const char* notice, const Value& body) {
        Notice::getInstance().SetNotice(module, notice, body);
        app.step(1500);
    };
    const auto open = [&](const char* module) { post(ModuleName::shell, ShellEventType::StartModule, module); };

    post(ModuleName::mainuibtn, MainUiEventType::MainUiOrder, "enemy");
    const auto enemy = decodedName(sandbox.get("1123", "4.nickName"));
    EXPECT_TRUE(eyes.see(enemy));
    // The heading changes to the fans but their list doesn't arrive, so the enemy's name must not
    // be left standing under it.
    lost.type = BusinessType::RefreshDomainData;
    post(ModuleName::mainuibtn, MainUiEventType::MainUiOrder, "fans");
    EXPECT_FALSE(eyes.see(enemy));
    ASSERT_TRUE(taps({ "返回" }));

    lost.type = BusinessType::necromancy_rand;
    open(ModuleName::necromancy);
    for (int draw = 0; draw < 2; ++draw) // after the first, the tab is as it was, and can be tapped again
        ASSERT_TRUE(taps({ "随机", "确定", "确定" })) << draw;
    ASSERT_TRUE(taps({ "返回" }));

    open(ModuleName::arena);
    ASSERT_TRUE(taps({ "第40名" }) && eyes.findNamed("fightuser"));
    lost.type = BusinessType::Arena_myrank;
    // The rank changes on the server and the heartbeat leads the client to ask for it, but the
    // reply is lost. The old rank and its opponents must go rather than stay to be fought.
    sandbox.set(Sandbox::player, "2.jjcRank", 30);
    heartbeat();
    EXPECT_FALSE(eyes.see("第40名") || eyes.findNamed("fightuser"));
    ASSERT_TRUE(taps({ "返回" }));

    lost.type = BusinessType::execution_missions;
    SwitchMission::getInstance().optionType = SwitchMission::currentMission();
    open(ModuleName::Missions);
    tapAt({ 110, 280 });
    ASSERT_TRUE(taps({ "执行" }));
    // The server may have carried out the mission, so the player is told of the connection and not
    // that the mission failed.
    EXPECT_TRUE(eyes.see("网络连接失败") && taps({ "确定" }) && !eyes.see("任务执行失败"));
    EXPECT_FALSE(shows(ModuleName::Missions));

    switchUserDetail::getInstance().getItem().UID = Sandbox::player;
    open(ModuleName::userDetail);
    // Unlike a lost reply, this answer means that the order wasn't carried out, so the old name
    // has to stay.
    sandbox.answer(BusinessType::ChangeUserName, 500); // the server doesn't get it
    tapAt(*eyes.findNamed("changeNameButBm"));
    Keyboard(app.stage).type("二");
    tapAt(*eyes.findNamed("changeNameButBm"));
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_TRUE(eyes.see("刘玄德") && !eyes.see("刘玄德二"));
}

TEST_F(BadConnection, AGuildShowsWhatALostReplyWouldHaveTold)
{
    ASSERT_TRUE(entersAs("1003"));
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::group);
    app.step(1500);
    lost.type = BusinessType::group_request;
    ASSERT_TRUE(taps({ "逐鹿中原", "申请", "确定", "确定" }));
    app.step(2000);
    // The application has reached the server, so the guild must be marked as applied for although
    // no reply said so.
    EXPECT_TRUE(eyes.see("已申请"));
    lost.type = BusinessType::group_create;
    ASSERT_TRUE(taps({ "创建帮派" }));
    tapAt({ 480, 236 });
    Keyboard(app.stage).type("再起");
    ASSERT_TRUE(taps({ "确定", "确定" }));
    app.step(2000);
    EXPECT_TRUE(eyes.see("1/20"));
}

TEST_F(BadConnection, GeneralsWhoAreGoneCannotBeCombinedAgain)
{
    ASSERT_TRUE(entersAs());
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::combineGens);
    app.step(1500);
    for (const auto& [left, name] : { std::pair(130, "刘表"), { 570, "刘璋" } }) {
        // Multiplied by 1.0 because braces don't accept a variable int where a double is wanted.
        tapAt({ 1.0 * left, 290 });
        ASSERT_TRUE(taps({ name, "确定" }));
    }
    lost.type = BusinessType::CombineGenerals;
    ASSERT_TRUE(taps({ "合成", "确定" }));
    app.step(2000);
    // Both generals were used up on the server, so neither may be left on the screen to be chosen
    // for another combination.
    EXPECT_FALSE(eyes.see("刘表") || eyes.see("刘璋"));
}

TEST_F(BadConnection, ABoughtGeneralIsNoLongerOffered)
{
    // With one fan as the whole list, the taps below at fixed places are certain to meet him.
    sandbox.set(Sandbox::player, "5.fans", readJson(R"({"u1111":{"uid":1111}})"));
    ASSERT_TRUE(entersAs());
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::necromancy);
    app.step(1500);
    ASSERT_TRUE(taps({ "粉丝" }));
    tapAt({ 90, 160 });
    tapAt({ 100, 300 });
    lost.type = BusinessType::necromancy_buy;
    ASSERT_TRUE(taps({ "招魂", "确定", "确定" }));
    app.step(2000);
    // The general has to be in the client's own record, and the lord who sold him must have none
    // left to offer.
    EXPECT_TRUE(own("2.gens.g5000") && eyes.see("这位主公没有"));
}

TEST_F(BadConnection, TheLotteryNamesThePriceThatItTakes)
{
    const auto open = [&] {
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::drawLottery);
        app.step(1500);
    };
    ASSERT_TRUE(entersAs());
    lost.type = BusinessType::GETINFO_USER; // the draws of today are unknown
    open();
    // Without the number of today's draws the price can't be known, so the screen must not open at
    // all.
    EXPECT_TRUE(eyes.see("网络连接失败") && taps({ "确定" }) && !shows(ModuleName::drawLottery));
    lost.type = BusinessType::LotteryDraw;
    open();
    for (const int price : { 2, 5, 10 }) {
        // Compares whole texts, so that a 2 isn't found in a longer number such as 12.
        EXPECT_TRUE(std::ranges::count(eyes.texts(), std::to_string(price))) << price;
        // Taken from the server and not from the client, because the reply that would tell the
        // client its new sum is lost.
        const int ingots = sandbox.get(Sandbox::player, "0.userMoney").toInt();
        ASSERT_TRUE(taps({ "抽一次", "确定" }));
        EXPECT_EQ(sandbox.get(Sandbox::player, "0.userMoney").toInt(), ingots - price);
        // The client has to find out that the draw took place, or it would name the old price for
        // the next one.
        app.step(2000);
    }
}

TEST_F(BadConnection, AnOpenedChapterIsNotOfferedAgain)
{
    // Lowers the number of cities in the tables before the player enters, so that the second
    // chapter is offered to him at once.
    sandbox.set("tables", "pubinfo.CITYNUM", 3);
    sandbox.set("tables", "pubinfo.canOwnCityNumArr", list({ 3, 59, 59 }));
    ASSERT_TRUE(entersAs());
    const Point offer { 910, 60 };
    tapAt(offer);
    lost.type = BusinessType::openChapterTwo;
    ASSERT_TRUE(taps({ "确定", "确定" }));
    app.step(2000);
    tapAt(offer);
    EXPECT_FALSE(eyes.see("第二章"));
}

/** A prop that the player doesn't see, bought only to lose the reply. */
void buy() { proxyOf<ProxyShopBuy>(ModuleName::shop, ShopProxyName::ProxyShopBuy).buyPropsByIngot("prop1", 1); }

// Counts the DeleteData notices sent after it was made. That is why the test makes it after the
// first, undisturbed heartbeat.
class Deletions final : public Object {
public:
    Deletions()
    {
        Notice::getInstance().AddListener(
            ModuleName::shell, ShellEventType::DeleteData, handler(this, &Deletions::add));
    }
    int count = 0;

private:
    void add() { ++count; }
};

TEST_F(BadConnection, ALostHeartbeatLeavesThePlayerWhereHeIs)
{
    ASSERT_TRUE(entersAs("1003"));
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::necromancy);
    app.step(1500);
    ASSERT_TRUE(taps({ "程普" }) && eyes.see("招魂"));
    heartbeat();
    const auto deletions = make<Deletions>();
    lost.type = BusinessType::GET_CITY_TIME;
    heartbeat();
    // Drops the requests up to the lost heartbeat, so that the count below shows one fetch of the
    // player's data made to catch up.
    sandbox.asked();
    app.step(2000);
    EXPECT_EQ(countOf(BusinessType::GETINFO_USER), 1);
    EXPECT_EQ(deletions->count, 0); // screens would draw anew what was never deleted
    EXPECT_TRUE(eyes.see("招魂"));
}

TEST_F(BadConnection, EveryLossIsToldAndALateOrderIsNoticed)
{
    constexpr auto lord = "1003";
    ASSERT_TRUE(entersAs(lord));
    lost.type = BusinessType::Buy_Props;
    // Two losses 300 ms apart, close enough that the player should be told of them in one message.
    const auto loseTwo = [&] {
        for (int times = 0; times < 2; ++times) {
            buy();
            app.step(300);
        }
    };
    loseTwo();
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_FALSE(shows(ModuleName::msgbox)); // one message for both

    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ "msg|another|" }));
    loseTwo();
    EXPECT_FALSE(eyes.see("网络连接失败")); // it waits behind the other message
    // Clears away the other message and what waited behind it, so that the next losses have to be
    // told anew.
    pinch();
    loseTwo();
    EXPECT_TRUE(eyes.see("网络连接失败") && taps({ "确定" }));

    lost.type = BusinessType::FightCheckCondition; // a question
    proxyOf<ProxyUser>(ModuleName::shell, ShellProxyName::UserData).MsgServerInterface(lost.type, record());
    app.step(300);
    // A question changes nothing on the server, so its loss must not be reported as an order that
    // may have taken effect. The orders lost next must be, although the message about the question
    // is still open.
    EXPECT_FALSE(eyes.see("可能已经生效"));
    lost.type = BusinessType::Buy_Props;
    loseTwo();
    EXPECT_TRUE(taps({ "确定" }) && eyes.see("可能已经生效") && taps({ "确定" }));

    lost.type = -1;
    app.step(3000);
    sandbox.set(lord, "0.userMoney", 77); // a slow server carries out the order after the client has given up
    // Nothing tells the client of the late change, so it must look again by itself well after the
    // first fetch.
    app.step(30000);
    EXPECT_EQ(own("0.userMoney"), 77);
}

TEST_F(BadConnection, NobodyPaysByOldFiguresOrIsKeptWaiting)
{
    ASSERT_TRUE(entersAs("1003"));
    const auto isCovered = [] { return LoadingTip::getInstance().isOnStage(); };
    // Loses the reply to a purchase and also holds back the fetch of the player's data that
    // follows, which is the time during which the screen must stay covered.
    const auto loseAnOrder = [&](double delay) {
        lost.type = BusinessType::Buy_Props;
        lost.lateType = BusinessType::GETINFO_USER;
        lost.delay = delay;
        buy();
        app.step(300);
    };
    loseAnOrder(5000);
    EXPECT_TRUE(taps({ "确定" }) && isCovered());
    const auto other = make<BasePatterns>();
    other->ShowLoadingTip();
    // Asked for while the screen is covered. The letter's window must be there once the fetch is
    // over, not lost because of the cover.
    other->ShowSendEmail("刘备", "1123");
    other->HideLoadingTip();
    app.step(100);
    EXPECT_TRUE(isCovered()) << "the end of another request uncovers nothing";
    app.step(6000);
    EXPECT_TRUE(!isCovered() && CSendEmail::getInstance().isOnStage());
    pinch();

    // A delay of 1e9 milliseconds is more than eleven days, so for the test the fetch gets no
    // reply.
    loseAnOrder(1e9);
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ "refobj|0" })); // comes first
    pinch();
    EXPECT_TRUE(isCovered()) << "two fingers close the message, too";
    app.step(15000);
    EXPECT_FALSE(isCovered()) << "the server is silent";
    lost.delay = 0;
    // With the delay gone, a minute lets the client recover, so that the arena begins with a
    // working connection.
    app.step(60000);

    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::arena);
    app.step(1500);
    lost.type = BusinessType::Arena_fight;
    lost.delay = 3000;
    ASSERT_TRUE(taps({ "第40名" }));
    tapAt(*eyes.findNamed("fightuser"));
    EXPECT_TRUE(taps({ "确定" }) && isCovered());
    app.step(3000); // the duel comes before the fetch
    EXPECT_TRUE(shows(ModuleName::fight) && !isCovered());
}

TEST_F(BadConnection, TheArenaIsCoveredUntilItsTeamIsSet)
{
    ASSERT_TRUE(entersAs("1003"));
    // The first of the two requests below is answered at once and the second after 3 seconds. The
    // end of the first must not take away the cover that the second still needs: it is there after
    // 1.5 seconds and gone after 4.5.
    lost.lateType = BusinessType::Arena_setmygens;
    lost.delay = 3000;
    auto& arena = proxyOf<ProxyArena>(ModuleName::arena, ProxyArenaType::arena);
    arena.LoadMyrankData();
    arena.SetMyGens(own("2.jjcGens.gens"));
    app.step(1500);
    EXPECT_TRUE(LoadingTip::getInstance().isOnStage());
    app.step(3000);
    EXPECT_FALSE(LoadingTip::getInstance().isOnStage());
}

TEST_F(BadConnection, ASilentServerLocksNobodyOut)
{
    ASSERT_TRUE(entersAs("1003"));
    single<Mishaps>().plan = [](const HttpRequest&) -> Mishap { return { .delay = 1e9 }; };
    // The amounts run from 1 to 4, so that no order is taken for a repeat of the one before it.
    for (int number = 1; number < 5; ++number) // given up one after another, before the fetch is sent
        proxyOf<ProxyShopBuy>(ModuleName::shop, ShopProxyName::ProxyShopBuy).buyPropsByIngot("prop1", number);
    app.step(14000);
    EXPECT_TRUE(LoadingTip::getInstance().isOnStage());
    // 29 seconds in all: however many orders were waiting, the cover must be gone by then and not
    // last for each of them in turn.
    app.step(15000);
    EXPECT_FALSE(LoadingTip::getInstance().isOnStage());
}

TEST_F(BadConnection, WelfareIsPaidOnceAndShownInTheGuild)
{
    ASSERT_TRUE(entersAs());
    sandbox.set(Sandbox::player, "0.userMoney", 5000);
    // Brings the new sum to the client before the guild is opened, so that the welfare can be
    // paid.
    heartbeat();
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::group);
    app.step(1500);
    lost.type = BusinessType::group_dispatchMoney1;
    ASSERT_TRUE(taps({ "发福利", "99元宝", "确定", "确定" }));
    ASSERT_TRUE(eyes.see("可能已经生效"));
    app.step(2000);
    // The price is taken once, which leaves 3400; paid twice, it would leave 1800.
    EXPECT_EQ(own("0.userMoney"), 5000 - 16 * 100);
    EXPECT_TRUE(taps({ "确定", "日志" }) && eyes.see("发了99元宝"));
}

TEST_F(BadConnection, AnArenaFightBeginsThoughItsReplyIsLost)
{
    ASSERT_TRUE(entersAs("1003"));
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::arena);
    app.step(1500);
    lost.type = BusinessType::Arena_fight;
    ASSERT_TRUE(taps({ "第40名" }));
    tapAt(*eyes.findNamed("fightuser"));
    // The duel was fought on the server, so the client has to get it in another way than by the
    // lost reply and play it to the end.
    EXPECT_TRUE(fightsToTheEnd());
}

}

}
