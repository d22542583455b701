#include "WholeGameTest.h"

#include "app/BusinessType.h"
#include "support/MenuTaps.h"

namespace game {
namespace {

/** The servers alone. */
class SampleWorld : public GameTest {
protected:
    Value of(const std::string& path) { return sandbox.get(Sandbox::player, path); }
    Value ask(int type, const std::string& info = "{}") { return sandbox.ask(Sandbox::player, type, info); }

    Sandbox sandbox;
};

TEST_F(SampleWorld, addsUpForEveryKindOfLord)
{
    const auto rows = sandbox.get("tables", "generalConProp");
    for (const auto* uid : { "2001", "1001", "1002", "1003", "1011", "1013", "1101", "1140" }) {
        SCOPED_TRACE(uid);
        const auto cities = sandbox.get(uid, "1.citys"), generals = sandbox.get(uid, "2.gens");
        int ownCities = 0, ownGenerals = 0;
        for (const auto& [key, city] : cities.fields()) {
            ownCities += city["ctype"] == 0;
            if (city["ctype"] == 1 && city["masterID"] != "-1") {
                EXPECT_EQ(generals["g" + city["masterID"].toText()]["masterID"], city["masterID"]) << key.toText();
            }
            for (const auto* post : { "arr0", "arr1", "arr2" })
                for (const auto& officer : city[post].items())
                    EXPECT_TRUE(!officer || generals[officer]["cityID"] == city["id"]) << key.toText();
        }
        for (const auto& [key, general] : generals.fields()) {
            SCOPED_TRACE(key.toText());
            const auto row = rows["g" + general["id"].toText()], city = cities["city" + general["cityID"].toText()];
            ownGenerals += general["gtype"] == 0;
            EXPECT_TRUE(general["attack"].toInt() > 0 && general["attack"].toInt() <= row["maxatk"].toInt());
            EXPECT_TRUE(general["life"].toInt() > 0 && general["life"].toInt() <= general["maxLife"].toInt());
            if (general["unem"] == 0) {
                EXPECT_EQ(city["ctype"], general["gtype"]);
            }
        }
        EXPECT_EQ(sandbox.get(uid, "4.getCityNum"), ownCities);
        EXPECT_EQ(sandbox.get(uid, "4.genTotalNum"), ownGenerals);
    }
    EXPECT_EQ(rows["g5"]["x"], "诸葛");
    EXPECT_EQ(of("4.getCityNum"), 7);
    EXPECT_EQ(sandbox.get("1003", "4.getCityNum"), 14);
    EXPECT_EQ(sandbox.get("1112", "2.gens.g1.wochong.liNum"), 1);
    EXPECT_EQ(sandbox.get("1113", "2.gens.g1.wochong.liNum"), 0);
}

TEST_F(SampleWorld, paysTheTaxThatItsPreviewNames)
{
    sandbox.set(Sandbox::player, "0.myGodData.godData.god13", "2015-03-05 07:00:00");
    const int copper = of("0.gameMoney").toInt(), food = of("0.foods").toInt();
    const auto preview = ask(BusinessType::CITY_UP_OR_MONEY, R"({"cityid":4,"getTax":1})")["returndata"];
    EXPECT_EQ(preview["getMoney"], 600 * 11);
    EXPECT_EQ(of("0.gameMoney"), copper);
    for (int times = 0; times < 2; ++times)
        ask(BusinessType::CITY_TAX, R"({"cityArr":["city4"]})");
    EXPECT_EQ(of("0.gameMoney"), copper + 600 * 11);
    EXPECT_EQ(of("0.foods"), food + preview["getFoods"].toInt());

    sandbox.putForward(3600); // the blessing ends
    ask(BusinessType::CITY_UP_OR_MONEY, R"({"cityid":"4"})");
    EXPECT_EQ(of("0.gameMoney"), copper + 600 * 12);
}

TEST_F(SampleWorld, sellsOnlyTheMinutesThatAreLeft)
{
    const int ingots = of("0.userMoney").toInt();
    ask(BusinessType::CITY_UP_OR_MONEY, R"({"cityid":"2","accelerate":10,"getTax":0})");
    EXPECT_EQ(of("1.citys.city2.timeRe"), 900);
    ask(BusinessType::CITY_UP_OR_MONEY, R"({"cityid":"2","accelerate":60,"getTax":0})");
    EXPECT_EQ(of("1.citys.city2.level"), 13);
    EXPECT_EQ(of("0.userMoney"), ingots - 25);
}

TEST_F(SampleWorld, takesBackWhatARefusedRequestHasChanged)
{
    const auto before = writeJson(of("0")) + writeJson(of("1"));
    const auto reply = ask(BusinessType::CITY_TAX, R"({"cityArr":[4,11]})"); // the second isn't his
    EXPECT_EQ(reply["msg"], "err");
    EXPECT_TRUE(reply["act"][0].toText().starts_with("msg|"));
    EXPECT_EQ(writeJson(of("0")) + writeJson(of("1")), before);
    EXPECT_EQ(ask(987654)["msg"], "err");
    EXPECT_EQ(sandbox.ask("../2001", BusinessType::GET_CITY_TIME)["msg"], "err");
}

TEST_F(SampleWorld, holdsTheTablesOfTheDuels)
{
    EXPECT_EQ(sandbox.get("tables", "fightParObj.skill35.effect.effectNum").toInt(), 1);
    EXPECT_EQ(sandbox.get("tables", "pubinfo.fiveEleGramArr").size(), 5u);
}

TEST_F(SampleWorld, followsTheClock)
{
    const auto finished = [&] { return ask(BusinessType::GET_CITY_TIME)["numbs"]["workFinishMan"]; };
    EXPECT_EQ(finished(), 3);
    EXPECT_EQ(ask(BusinessType::GetGift)["msg"], "ok");
    sandbox.putForward(1499);
    EXPECT_EQ(finished(), 3);
    sandbox.putForward(1);
    EXPECT_EQ(finished(), 4);
    EXPECT_EQ(ask(BusinessType::GetGift)["msg"], "err");
    sandbox.putForward(300);
    EXPECT_EQ(ask(BusinessType::GetGift)["msg"], "ok");
}

TEST_F(SampleWorld, givesTheDaysGiftOnce)
{
    const int wine = of("3.selfNums.prop13").toInt(), onStack = of("3.props.p13.number").toInt();
    EXPECT_EQ(ask(BusinessType::GetUserListGift)["msg"], "ok");
    EXPECT_EQ(ask(BusinessType::GetUserListGift)["msg"], "err");
    sandbox.putForward(18 * 3600);
    EXPECT_EQ(ask(BusinessType::GetUserListGift)["msg"], "ok");
    EXPECT_EQ(of("3.selfNums.prop13"), wine + 4);
    EXPECT_EQ(of("3.props.p13.number"), onStack + 4);
}

TEST_F(SampleWorld, opensTheSecondChapterWithItsCities)
{
    EXPECT_EQ(ask(BusinessType::openChapterTwo)["msg"], "err"); // he has too few
    sandbox.set("1011", "0.userMoney", 100);
    ASSERT_EQ(sandbox.ask("1011", BusinessType::openChapterTwo)["msg"], "ok");
    const auto ruler = sandbox.get("1011", "1.citys.city46.masterID");
    EXPECT_EQ(sandbox.get("1011", "2.gens.g" + ruler.toText() + ".cityID"), 46);
    EXPECT_EQ(sandbox.get("1011", "0.userMoney"), 0);
}

TEST_F(SampleWorld, keepsTheNameThatARenameBrings)
{
    ask(BusinessType::ChangeUserName, R"({"nickName":"6LW15LqR"})");
    EXPECT_EQ(ask(BusinessType::ChangeUserName)["msg"], "err");
    const auto nodes = ask(BusinessType::GETINFO_USER, R"({"uid":"-1","p":["4|nickName","server|"]})")["returndata"];
    EXPECT_EQ(writeJson(nodes), R"({"4":{"nickName":"6LW15LqR"}})");
}

class SampleWorldInTheGame : public WholeGameTest { };

TEST_F(SampleWorldInTheGame, changesArriveAsTheyAre)
{
    ASSERT_TRUE(entersAs("1003"));
    const std::pair<const char*, Value> changes[] { { "1.citys.city0.arr0", list({ "", "g1" }) }, { "0.foods", "0" },
        { "2.gens.g1040.workObj", record({ { "msg", "a|b{" } }) }, { "2.gens.g1000", nullptr },
        { "4.mission.newPlayerMission.1", 0 } };
    for (const auto& [path, value] : changes)
        sandbox.set("1003", path, value == nullptr ? Value() : value);
    heartbeat();
    for (const auto& [path, value] : changes)
        EXPECT_EQ(writeJson(own(path)), writeJson(value)) << path;
    EXPECT_EQ(own("4.mission.newPlayerMission").size(), 4u);
}

/** One start of the game with its servers, from the launch to its end. */
class OneStart : public WholeGameTest {
public:
    explicit OneStart(const std::string& storage)
        : WholeGameTest(storage)
    {
    }

    int becomeALordAndDrink()
    {
        EXPECT_TRUE(passesTheStartScreen() && eyes.tap("进入游戏") && eyes.waitFor("注册成功") && eyes.tap("确定"));
        app.step(3000);
        EXPECT_TRUE(becomesALord());
        const int before = own("0.gameMoney").toInt();
        EXPECT_EQ(sandbox.ask(Sandbox::player, BusinessType::GetGift)["msg"], "ok");
        return before + 200;
    }

    void comeBack(int copper)
    {
        ASSERT_TRUE(reachesTheMap()); // never, if he were asked for a head again
        app.step(2000);
        EXPECT_EQ(ConstInfo::getInstance().uid, Sandbox::player);
        EXPECT_EQ(own("0.gameMoney"), copper);
        ASSERT_TRUE(MenuTaps(finger).press("Capital"));
        app.step(500);
        EXPECT_TRUE(View::getInstance().isShown(ModuleName::capitalMenu));
        finger.tap({ 890, 33 }); // skips the clip that explains it
        app.step(500);
    }

private:
    void TestBody() override { }
};

TEST(SecondStart, findsTheLordAndHisMoney)
{
    const TemporaryFolders folders;
    const auto storage = Files::place(Files::Folder::storage);
    const int copper = OneStart(storage).becomeALordAndDrink();
    OneStart(storage).comeBack(copper);
}

}
}
