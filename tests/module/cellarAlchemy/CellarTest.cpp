/*
 * Plays the production of wine and pills in a whole game against a sandbox server, from building
 * and brewing to speeding up and serving. A test usually writes the player's state into the
 * sandbox first, then logs in with enter, taps rows and confirms boxes by their text. Results are
 * read from the screen, from the client's own data and from the server, and citiesAsked shows
 * which requests really went out and in what order. Long waits are skipped by putting the
 * sandbox's clock forward.
 */
#include "app/BusinessType.h"
#include "module/cellarAlchemy/proxy/ProxyCellarAlchemy.h"
#include "module/cellarAlchemy/rules/ProductChoices.h"
#include "module/cellarAlchemy/rules/ProductionTexts.h"
#include "module/shell/lookUps.h"
#include "sandbox/WholeGameTest.h"
#include "services/Cookie.h"

namespace game {

namespace {

class CellarWalk : public WholeGameTest {
protected:
    // The position in the list is the city's number: { 1, 2 } gives city0 level 1 and city1 level
    // 2, and cities beyond the list keep what they have. The tests call it before enter, so the
    // login already brings these levels.
    void setLevels(const std::string& field, const std::vector<int>& levels)
    {
        for (std::size_t city = 0; city < levels.size(); ++city)
            sandbox.set(Sandbox::player, "1.citys.city" + std::to_string(city) + "." + field, levels[city]);
    }
    void enter()
    {
        // A failed assertion here leaves only enter itself. The test that called it goes on.
        ASSERT_TRUE(entersAs());
        open();
    }
    void open()
    {
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::cellarAlchemy);
        app.step(500);
    }
    // Rows are 60 apart and the first is at y 90, so row 7 is tapped at 510. A row is a place in
    // the sorted list and not a city's number.
    void tapRow(int row, double x)
    {
        finger.tap({ x, 90.0 + 60 * row });
        app.step(1000);
    }
    /** Confirms the box that contains this text. */
    bool agreesTo(const std::string& question) { return eyes.see(question) && eyes.tap("确定", 1); }
    // Looks for the text first, so a box with another question is never confirmed by mistake.
    int onServer(const std::string& path) { return sandbox.get(Sandbox::player, path).toInt(); }
    /** The cities of the requests to build and to make since the last call. */
    std::string citiesAsked()
    {
        // Joins the numbers without a separator, which stays readable only for cities 0 to 9.
        // Requests without a cityID are left out. Calls that ignore the result just clear what was
        // asked before.
        std::string cities;
        for (const auto& request : sandbox.asked())
            if (const auto city = request["info"]["cityID"])
                cities += city.toText();
        return cities;
    }

    static constexpr double upgradeMark = 60, firstSelector = 470, secondSelector = 620, action = 810;
};

TEST_F(CellarWalk, waitsWhileAnUpgradedCellarIsFittedOut)
{
    setLevels("cellarLv", { 1 });
    enter();
    tapRow(0, upgradeMark);
    ASSERT_TRUE(eyes.tap("确定", 1) && eyes.waitFor("整备中", 8));
    eyes.save("cellar-fitting-out");
    // Sent straight to the server, past the client's own checks, so the server itself has to
    // refuse while the cellar is fitted out and agree once it is idle.
    const auto brew = R"({"cityID":"0","vintageProducs":"prop110"})";
    EXPECT_EQ(sandbox.ask(Sandbox::player, BusinessType::cellarMake, brew)["msg"], "err");
    ASSERT_TRUE(eyes.waitFor("空闲中", 70));
    EXPECT_EQ(own("1.citys.city0.cellarLv"), 2);
    EXPECT_EQ(sandbox.ask(Sandbox::player, BusinessType::cellarMake, brew)["msg"], "ok");
}

TEST_F(CellarWalk, buildsBrewsAndServesTheWine)
{
    enter();
    eyes.save("cellars-empty");
    tapRow(0, action);
    eyes.save("cellar-build");
    ASSERT_TRUE(agreesTo("建造1级酒窖需要木材2个（您当前持有数量200）和2000铜钱。"));
    ASSERT_TRUE(eyes.waitFor("正在建造1级酒窖", 1));
    ASSERT_TRUE(eyes.waitFor("1级酒窖建造完成", 3));
    ASSERT_TRUE(eyes.waitFor("高粱·攻击>>", 3));

    // The second round must add to the wine of the first, so the count held is 1 and then 2.
    for (const int wines : { 1, 2 }) {
        tapRow(0, action);
        ASSERT_TRUE(agreesTo("粮草500和高粱1份"));
        ASSERT_TRUE(eyes.waitFor("完成后可得一年陈高粱酒", 3));
        ASSERT_TRUE(eyes.waitFor("生产中", 3));
        // The page is left before the clock jumps and opened afresh afterwards. It must still show
        // the brewing and then see it end by itself.
        ASSERT_TRUE(eyes.tap("返回"));
        sandbox.putForward(590.4); // so the clock ends within a second
        open();
        EXPECT_TRUE(eyes.see("生产中"));
        ASSERT_TRUE(eyes.waitFor("空闲中", 15));
        app.step(1000);
        heartbeat();
        EXPECT_EQ(propsHeld(110), wines);
    }

    const auto stacks = own("3.props").fields();
    // Stacks are stored under keys of their own, with the item's id inside. Use_Tool wants the
    // key, so it has to be searched for.
    const auto wine = std::ranges::find_if(stacks, [](const Field& stack) { return stack.value["id"] == "prop110"; });
    const int attack = onServer("2.gens.g1050.attack");
    sandbox.ask(Sandbox::player, BusinessType::Use_Tool,
        writeJson(record({ { "propsid", wine->name }, { "num", 1 }, { "gid", "g1050" } })));
    EXPECT_EQ(onServer("2.gens.g1050.attack"), attack + 5);
}

TEST_F(CellarWalk, aGeneralTakesOnlySoMuchWineAndSoManyPillsADay)
{
    for (const auto* id : { "110", "201" }) {
        sandbox.set(Sandbox::player, std::string("3.props.p9") + id,
            record({ { "id", std::string("prop") + id }, { "number", 99 } }));
        const auto order = record({ { "propsid", std::string("p9") + id }, { "num", 1 }, { "gid", "g1050" } });
        const auto serve
            = [&] { return writeJson(sandbox.ask(Sandbox::player, BusinessType::Use_Tool, writeJson(order))); };
        int served = 0;
        // Serves until the refusal for today appears. The limit of 50 ends the loop if it never
        // does, and the check below then fails.
        while (served < 50 && serve().find("今日不能再服用") == std::string::npos)
            ++served;
        EXPECT_TRUE(served > 0 && served < 50) << id << ": " << served;
        // The refused serving must cost nothing. If 5 were served, 94 would be left, and one more
        // a day later would leave 93.
        EXPECT_EQ(onServer(std::string("3.props.p9") + id + ".number"), 99 - served);
        sandbox.putForward(86400);
        serve();
        EXPECT_EQ(onServer(std::string("3.props.p9") + id + ".number"), 98 - served);
    }
}

TEST_F(CellarWalk, choicesAreKeptAndFeedTheBatch)
{
    // Rows are sorted by level, so city 3 comes first, then 1 and 2, and city 0 last. City 3 is a
    // rented one and takes part like the others.
    setLevels("cellarLv", { 1, 2, 2, 5 });
    sandbox.set(Sandbox::player, "1.citys.city3.rentCellarAlchemy", 1);
    enter();
    const ProductOptions options(0, 2);
    EXPECT_EQ(writeJson(options.products), "[120,121,122,110,111,112]");
    EXPECT_EQ(options.first, (std::vector<std::string> { "三年陈", "一年陈", "关闭" }));

    tapRow(0, upgradeMark); // the highest level has none
    EXPECT_FALSE(eyes.see("建造酒坊"));
    // Row 1 is city 1: the first selector moves it from 120 to 110, the second from 110 to 111.
    // The tap on row 3 switches city 0 off, since level 1 offers one age only.
    tapRow(1, firstSelector);
    tapRow(1, secondSelector);
    tapRow(3, firstSelector);
    // Leaving the page and opening it again shows that the choices are kept beyond the view.
    ASSERT_TRUE(eyes.tap("返回"));
    open();
    app.step(4000);
    eyes.save("cellars");
    citiesAsked();
    ASSERT_TRUE(eyes.tap("批量酿造"));
    app.step(1000);
    ASSERT_TRUE(agreesTo("批量酿造吗"));
    app.step(5000);
    // The batch follows the rows and leaves out city 0, which was switched off.
    EXPECT_EQ(citiesAsked(), "312");
    eyes.save("cellars-brewing");

    const int ingots = onServer("0.userMoney");
    ASSERT_TRUE(eyes.tap("批量加速"));
    app.step(1000);
    ASSERT_TRUE(agreesTo("20元宝"));
    app.step(3000);
    EXPECT_EQ(onServer("0.userMoney"), ingots - 20);
    // One product for each city: 150 from city 3, 111 from city 1 as chosen, and 120 from city 2,
    // which was left as it was.
    EXPECT_EQ(std::tuple(propsHeld(150), propsHeld(111), propsHeld(120)), std::tuple(1, 1, 1));
    ASSERT_TRUE(eyes.tap("批量加速"));
    EXPECT_TRUE(eyes.waitFor("不需要加速", 2));
}

TEST_F(CellarWalk, upgradesAFurnaceAndHastensIt)
{
    setLevels("alchemyLv", { 1 });
    sandbox.set(Sandbox::player, "0.myGodData.godData.god9", "2030-01-01 00:00:00");
    enter();
    ASSERT_TRUE(eyes.tap("丹炉"));
    tapRow(0, upgradeMark);
    ASSERT_TRUE(agreesTo("石料4个（您当前持有数量200）、图纸1个（您当前持有数量100）和8000铜钱"));
    ASSERT_TRUE(eyes.waitFor("聚气丹>>", 70));
    tapRow(0, action);
    ASSERT_TRUE(agreesTo("朱砂3份（现有60份）"));
    ASSERT_TRUE(eyes.waitFor("生产中", 5));
    tapRow(0, action);
    ASSERT_TRUE(agreesTo("花费10元宝")); // the blessing only applies to cellars
    ASSERT_TRUE(eyes.waitFor("得到聚气丹", 3));
    EXPECT_EQ(propsHeld(202), 1);
    // The same blessing does make finishing free for a cellar, so the price above is not just a
    // blessing that failed to load.
    EXPECT_NE(ProductionTexts(0).finishQuestion(5000).find("免费"), std::string::npos);
}

TEST_F(CellarWalk, choicesStayAfterAnUpgrade)
{
    enter();
    for (const int tab : { ProductionTab::cellar, ProductionTab::furnace }) {
        ProductChoices choices;
        choices.arrSort(tab, InitCityData(tab));
        // Level 1 has a single choice, so one step leads to off, and off must remain off at level
        // 2. There the next step leaves off, another reaches the second choice, and level 3 must
        // still show that choice.
        choices.getCellarAlchemyVariety(0, 1);
        choices.step(0, false);
        EXPECT_TRUE(choices.getCellarAlchemyVariety(0, 1).isOff);
        EXPECT_TRUE(choices.getCellarAlchemyVariety(0, 2).isOff);
        choices.step(0, false);
        EXPECT_FALSE(choices.getCellarAlchemyVariety(0, 2).isOff);
        choices.step(0, false);
        const auto chosen = choices.getCellarAlchemyVariety(0, 2).first->text;
        EXPECT_EQ(choices.getCellarAlchemyVariety(0, 3).first->text, chosen);
    }
}

TEST_F(CellarWalk, keepsOffWhatAnEarlierVersionHasSavedAsOff)
{
    enter();
    for (const int tab : { ProductionTab::cellar, ProductionTab::furnace }) {
        const auto rows = InitCityData(tab);
        const auto entry = list({ 1, -1, 1, 0, rows[0]->cid }); // without the number of products
        // Saved before the choices are created, so they start from this older entry.
        Cookie::getInstance().cookie.set("getCellarAlchemyVariety", list({ entry }));
        ProductChoices choices;
        choices.arrSort(tab, rows);
        EXPECT_TRUE(choices.getCellarAlchemyVariety(0, 2).isOff);
    }
}

TEST_F(CellarWalk, namesTheTimeThatIsLeft)
{
    setLevels("cellarLv", { 1 });
    enter();
    tapRow(0, action);
    ASSERT_TRUE(eyes.tap("确定", 1) && eyes.waitFor("生产中", 5));
    app.step(300000);
    tapRow(0, action);
    EXPECT_TRUE(eyes.see("酿造还需要约5分钟，花费5元宝"));
    // The question stays open for two more minutes while the price changes. Confirming it must not
    // buy on the old terms but ask again with the new time and price.
    app.step(120000);
    pubinfo()["cellarConfv2"].set("vintageCompNow", -20);
    ASSERT_TRUE(eyes.tap("确定", 1));
    EXPECT_TRUE(eyes.waitFor("酿造还需要约2分钟，花费20元宝", 2));
}

TEST_F(CellarWalk, tellsWhatWasBuiltWhileTheOtherTabIsShown)
{
    enter();
    tapRow(0, action);
    // Keeps the server's answer back, so the tab is changed before the building is confirmed. The
    // message must appear although the cellars are no longer in view.
    sandbox.hold(BusinessType::cellarUpgrade);
    const auto patience = std::exchange(app.outside.patience, 0);
    ASSERT_TRUE(eyes.tap("确定", 1) && eyes.tap("丹炉"));
    sandbox.letGo(BusinessType::cellarUpgrade);
    app.outside.patience = patience;
    EXPECT_TRUE(eyes.waitFor("1级酒窖建造完成", 4));
}

TEST_F(CellarWalk, rentsAForeignCity)
{
    enter();
    tapRow(7, action);
    ASSERT_TRUE(agreesTo("20元宝。"));
    app.step(1000);
    ASSERT_TRUE(agreesTo("租用成功"));
    app.step(1000);
    // Renting brings only the city. The same button now offers to build, because no cellar is
    // there yet.
    tapRow(7, action);
    ASSERT_TRUE(agreesTo("还没有酒窖"));
    EXPECT_TRUE(eyes.waitFor("1级酒窖建造完成", 3));
}

TEST_F(CellarWalk, singleOrdersComeFirstAndARefusalEndsTheQueue)
{
    // City 3 has no cellar, so brewing there has to be refused, while 0, 1, 2 and 4 could brew.
    setLevels("cellarLv", { 1, 1, 1, 0, 1 });
    enter();
    const auto proxy = Model::getInstance().retrieveProxy<ProxyCellarAlchemy>("cellarAlchemyCellarAlchemyProxyName");
    citiesAsked();
    sandbox.answer(BusinessType::cellarMake, 500); // the first request fails, and the rest continue
    for (const auto* city : { "0", "3", "4" })
        proxy->produce(0, city, { .product = "prop110", .isBatch = true });
    proxy->upgrade(0, "5");
    for (const auto* city : { "1", "2" })
        proxy->produce(0, city, { .product = "prop110" });
    app.step(3000);
    // City 0 goes first and fails. The single orders then overtake the waiting batch, the later
    // one, 2, before 1. City 3 follows and is refused, so city 4 is never asked.
    EXPECT_EQ(citiesAsked(), "0213");
    ASSERT_TRUE(agreesTo("网络连接失败"));
    EXPECT_TRUE(eyes.waitFor("不归主公使用", 2));
    EXPECT_EQ(onServer("3.props.p250.number"), 58);
}

TEST_F(CellarWalk, nothingIsAskedWithoutItsPrice)
{
    setLevels("cellarLv", { 1 });
    sandbox.set(Sandbox::player, "1.citys.city1.jiu", record({ { "nowType", 0 } })); // idle, but never built
    enter();
    // With these two entries gone, none of the upgrade, the brewing and the building in the loop
    // below can be priced. Each must say so in a box instead of sending a request.
    pubinfo()["cellarConfv2"].erase("upgradeNeedMoney");
    tableData("propsConProp").erase("prop250");
    citiesAsked();
    for (const auto& [row, x] : { std::pair(0, upgradeMark), { 0, action }, { 1, action } }) {
        tapRow(row, x);
        ASSERT_TRUE(agreesTo("缺少这项生产的配置"));
        app.step(1000);
    }
    EXPECT_EQ(citiesAsked(), "");
}

TEST_F(CellarWalk, theFurnacesHaveABatchOfTheirOwn)
{
    setLevels("cellarLv", { 1, 1, 1 });
    // City 2 has cellars but no furnace, so the furnace batch must ask for cities 0 and 1 only.
    setLevels("alchemyLv", { 2, 1, 0 });
    enter();
    ASSERT_TRUE(eyes.tap("丹炉"));
    app.step(4000);
    citiesAsked();
    ASSERT_TRUE(eyes.tap("批量炼制"));
    app.step(1000);
    ASSERT_TRUE(agreesTo("批量炼制吗"));
    app.step(5000);
    eyes.save("furnaces-working");
    EXPECT_EQ(citiesAsked(), "01");
    EXPECT_EQ(onServer("1.citys.city1.dan.nowType"), 2);
    // Cellar and furnace of one city are kept apart: the furnace is working while the cellar
    // beside it stays idle.
    EXPECT_EQ(onServer("1.citys.city1.jiu.nowType"), 0);

    ASSERT_TRUE(eyes.tap("批量加速"));
    app.step(1000);
    ASSERT_TRUE(agreesTo("立即完成"));
    app.step(5000);
    EXPECT_FALSE(eyes.see("生产中"));
    EXPECT_EQ(std::tuple(propsHeld(201), propsHeld(202)), std::tuple(1, 1));
}

}

}
