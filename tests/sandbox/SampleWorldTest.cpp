/*
 * Tests the sandbox's sample world, first by sending requests to the servers directly and then by
 * playing the whole game against them. The direct tests read and prepare the lord's data by path,
 * ask with a type and a JSON text, and move the clock forward to see what time brings about. Their
 * numbers belong to the sample world, so a change to its data can require changes here. The tests
 * at the end run the game twice on one storage folder, or start the servers on a folder that is
 * unreadable or in use.
 */
#include "WholeGameTest.h"

#include "app/BusinessType.h"
#include "app/HelpType.h"
#include "module/details/userdetail/rules/vipOffers.h"
#include "portrait/Looks.h"
#include "services/GeneralStats.h"
#include "support/MenuTaps.h"
#include "support/TemporaryFolders.h"
#include "words/words.h"

#include <httplib.h>

namespace game {
namespace {

/** The servers alone. */
class SampleWorld : public GameTest {
protected:
    // Paths begin with the number of a data area, followed by keys separated by dots. of() reads
    // what the servers hold now, so a value needed for a comparison must be read before the
    // request that changes it.
    Value of(const std::string& path) { return sandbox.get(Sandbox::player, path); }
    Value ask(int type, const std::string& info = "{}") { return sandbox.ask(Sandbox::player, type, info); }

    // Each test has its own Sandbox, since GoogleTest creates a new fixture object per test;
    // changes made in one test therefore don't pass through this object to the next.
    Sandbox sandbox;
};

TEST_F(SampleWorld, showsWomenAsWomenInPortraitsAndDuels)
{
    for (const auto& [key, row] : sandbox.get("tables", "generalConProp").fields()) {
        SCOPED_TRACE(key.toText());
        const auto& looks = ::sandbox::portrait::looksOf(row["headPic"].toInt());
        const int figure = row["styleRes"].toInt();
        // A different id would mean that someone else's portrait is shown, and the comparisons
        // below would then judge the wrong looks.
        EXPECT_EQ(looks.id, row["headPic"].toInt()) << "no portrait of his own";
        EXPECT_EQ(looks.isWoman(), row["xb"] == 1);
        // Figures 15 and 16 are the women's, so a woman must have one of them and a man neither.
        // With -1 there is no figure to compare.
        EXPECT_TRUE(figure == -1 || looks.isWoman() == (figure == 15 || figure == 16));
    }
}

TEST_F(SampleWorld, addsUpForEveryKindOfLord)
{
    const auto rows = sandbox.get("tables", "generalConProp"), pubinfo = sandbox.get("tables", "pubinfo");
    // Covers the player and a selection of other lords. The trace names the lord, because the same
    // expectations run for each of them.
    for (const auto* uid : { "2001", "1001", "1002", "1003", "1011", "1013", "1101", "1140" }) {
        SCOPED_TRACE(uid);
        const auto cities = sandbox.get(uid, "1.citys"), generals = sandbox.get(uid, "2.gens");
        int ownCities = 0, ownGenerals = 0;
        for (const auto& [key, city] : cities.fields()) {
            ownCities += city["ctype"] == 0;
            // City and general refer to each other, and both sides must agree: the general under
            // the city's masterID has to carry the same masterID. "-1" means that nobody holds the
            // post.
            if (city["ctype"] == 1 && city["masterID"] != "-1") {
                EXPECT_EQ(generals["g" + city["masterID"].toText()]["masterID"], city["masterID"]) << key.toText();
            }
            // An empty entry is a vacant post. An officer who is named must be stationed in this
            // very city.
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
            // Level and experience of a pet are stored separately, so the level is worked out
            // again from the experience table and compared.
            if (const auto pet = general["wochong"]; pet["liNum"] == 1) {
                EXPECT_EQ(BaseFun::GetLevel(pet["li0exp"], pubinfo["wochongExpArr"]), pet["li0level"].toInt());
            }
            if (const auto possession = general["possessed"]; possession["level"].toInt() > 0) {
                EXPECT_EQ(possession["type"], row["gtype"]);
            }
            // For a general whose unem is 0, the kind of his city must match his own kind; an own
            // general (0) can't sit in a city of another kind.
            if (general["unem"] == 0) {
                EXPECT_EQ(city["ctype"], general["gtype"]);
            }
        }
        // The lord's record repeats these totals as plain numbers, so they are counted again from
        // the cities and generals themselves.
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
    // Puts a blessing in force until seven o'clock. It is active now and over after one hour,
    // which means that the sandbox's clock begins between six and seven on that day.
    sandbox.set(Sandbox::player, "0.myGodData.godData.god13", "2015-03-05 07:00:00");
    const int copper = of("0.gameMoney").toInt(), food = of("0.foods").toInt();
    const auto preview = ask(BusinessType::CITY_UP_OR_MONEY, R"({"cityid":4,"getTax":1})")["returndata"];
    // With the blessing the tax is 600 * 11 = 6600. The preview must name this sum without paying
    // it, hence the look at the purse right after.
    EXPECT_EQ(preview["getMoney"], 600 * 11);
    EXPECT_EQ(of("0.gameMoney"), copper);
    // The second round must bring nothing, because the tax has just been taken; the purse may grow
    // by 6600 only once.
    for (int times = 0; times < 2; ++times)
        ask(BusinessType::CITY_TAX, R"({"cityArr":["city4"]})");
    EXPECT_EQ(of("0.gameMoney"), copper + 600 * 11);
    EXPECT_EQ(of("0.foods"), food + preview["getFoods"].toInt());

    sandbox.putForward(3600); // the blessing ends
    // The hour and this request together add another 600, the sum without the blessing: 6600 + 600
    // = 600 * 12.
    ask(BusinessType::CITY_UP_OR_MONEY, R"({"cityid":"4"})");
    EXPECT_EQ(of("0.gameMoney"), copper + 600 * 12);
}

TEST_F(SampleWorld, sellsOnlyTheMinutesThatAreLeft)
{
    const int ingots = of("0.userMoney").toInt();
    ask(BusinessType::CITY_UP_OR_MONEY, R"({"cityid":"2","accelerate":10,"getTax":0})");
    EXPECT_EQ(of("1.citys.city2.timeRe"), 900);
    // After ten minutes were bought, 900 seconds or 15 minutes are left. Although 60 are ordered,
    // just these are charged: 10 + 15 = 25 ingots in all.
    ask(BusinessType::CITY_UP_OR_MONEY, R"({"cityid":"2","accelerate":60,"getTax":0})");
    EXPECT_EQ(of("1.citys.city2.level"), 13);
    EXPECT_EQ(of("0.userMoney"), ingots - 25);
}

TEST_F(SampleWorld, takesBackWhatARefusedRequestHasChanged)
{
    // Both areas are compared as text, since the tax of the first city could already have changed
    // the lord's money and the city's clock when the second city makes the request fail.
    const auto before = writeJson(of("0")) + writeJson(of("1"));
    const auto reply = ask(BusinessType::CITY_TAX, R"({"cityArr":[4,11]})"); // the second city isn't the lord's
    EXPECT_EQ(reply["msg"], "err");
    EXPECT_TRUE(reply["act"][0].toText().starts_with("msg|"));
    EXPECT_EQ(writeJson(of("0")) + writeJson(of("1")), before);
    EXPECT_EQ(ask(987654)["msg"], "err");
    // A lord's id has to be a plain one; an id in the form of a path gets an error, even though a
    // lord 2001 exists.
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
    // Stops one second short of the moment when the work is done, so that the next step of a
    // single second shows the exact limit of 1500.
    sandbox.putForward(1499);
    EXPECT_EQ(finished(), 3);
    sandbox.putForward(1);
    EXPECT_EQ(finished(), 4);
    // The gift is refused 1500 seconds after the first one and given after 1800, so the wait
    // between two gifts lies between these.
    EXPECT_EQ(ask(BusinessType::GetGift)["msg"], "err");
    sandbox.putForward(300);
    EXPECT_EQ(ask(BusinessType::GetGift)["msg"], "ok");
}

TEST_F(SampleWorld, endsItsWars)
{
    EXPECT_EQ(of("1.citys.city28.isWar"), 1);
    sandbox.putForward(1200);
    EXPECT_EQ(of("1.citys.city28.isWar"), 0);
}

TEST_F(SampleWorld, listsTheLordsWhoseCitiesAreSpiedOn)
{
    const auto order = R"({"gid":"g0","workType":6,"iuid":"1101","cityid":"7"})";
    ASSERT_EQ(ask(BusinessType::Gen_StartWork, order)["msg"], "ok");
    sandbox.putForward(3600);
    ASSERT_EQ(ask(BusinessType::Gen_FinishWork, R"({"gid":"g0"})")["msg"], "ok");
    EXPECT_EQ(of("5.intelligence.u1101.nickName"), sandbox.get("1101", "4.nickName"));
    // What was learnt about the lord is kept for a limited time; a day later his entry must be
    // gone.
    sandbox.putForward(86400);
    EXPECT_FALSE(of("5.intelligence.u1101"));
}

TEST_F(SampleWorld, namesTheLordsWhoseRelationsItBeginsWith)
{
    for (const auto* area : { "attention", "enemy", "fans" }) {
        const auto related = sandbox.get(Sandbox::player, std::string("5.") + area);
        EXPECT_FALSE(related.fields().empty()) << area;
        // The nickname is stored in coded form, so it is decoded before the check.
        for (const auto& [key, lord] : related.fields())
            EXPECT_FALSE(decodedName(lord["nickName"]).empty()) << area << ' ' << key.toText();
    }
}

TEST_F(SampleWorld, hasAFigureForEachCityLevel)
{
    const auto pubinfo = sandbox.get("tables", "pubinfo");
    // These lists are indexed by the city's level. One that is too short would leave the highest
    // levels without a value.
    for (const auto* table : { "cityGenDoWorkNum", "cityActGenNumArr", "cityMaxLife", "cityUpdatePeopleArr",
             "cityUpdateMoney", "cityUpdateFoods", "cityUpdateMinutes", "taxBaseValue" })
        EXPECT_EQ(pubinfo[table].size(), pubinfo["MAXCITYLEVEL"].toInt() + 1) << table; // levels begin at 0
}

TEST_F(SampleWorld, givesTheDaysGiftOnce)
{
    const int wine = of("3.selfNums.prop13").toInt(), onStack = of("3.props.p13.number").toInt();
    EXPECT_EQ(ask(BusinessType::GetUserListGift)["msg"], "ok");
    EXPECT_EQ(ask(BusinessType::GetUserListGift)["msg"], "err");
    // Eighteen hours are less than a full day, so the second gift shows that the limit goes by the
    // calendar day and isn't a wait of 24 hours. The refused request in between must add no wine:
    // both counts rise by four in all.
    sandbox.putForward(18 * 3600);
    EXPECT_EQ(ask(BusinessType::GetUserListGift)["msg"], "ok");
    EXPECT_EQ(of("3.selfNums.prop13"), wine + 4);
    EXPECT_EQ(of("3.props.p13.number"), onStack + 4);
}

TEST_F(SampleWorld, opensTheSecondChapterWithItsCities)
{
    EXPECT_EQ(ask(BusinessType::openChapterTwo)["msg"], "err"); // too few cities
    // The lord gets exactly 100 ingots and has none at the end, which fixes the price.
    sandbox.set("1011", "0.userMoney", 100);
    ASSERT_EQ(sandbox.ask("1011", BusinessType::openChapterTwo)["msg"], "ok");
    // The new city names its ruler and the ruler names his city. Both directions must be set, or
    // the sums of this lord would no longer add up.
    const auto ruler = sandbox.get("1011", "1.citys.city46.masterID");
    EXPECT_EQ(sandbox.get("1011", "2.gens.g" + ruler.toText() + ".cityID"), 46);
    EXPECT_EQ(sandbox.get("1011", "0.userMoney"), 0);
}

TEST_F(SampleWorld, keepsTheFollowersOfAGeneralWhoLeaves)
{
    const auto follow = [&](const char* follower, const char* general) {
        return ask(
            BusinessType::Gen_Lieutenant, writeJson(record({ { "gid", general }, { "ligid", follower } })))["msg"];
    };
    // Searches by the general's id instead of his key, so the result doesn't depend on the key
    // under which he comes back.
    const auto find = [&](int id) {
        for (const auto& [key, general] : of("2.gens").fields())
            if (general["id"] == id)
                return general;
        return Value();
    };
    // The order matters: g588 already has a follower when he becomes one himself. He must then
    // give up his own follower, who has to be among the generals again with his level.
    ASSERT_TRUE(follow("g1034", "g588") == "ok" && follow("g588", "g1") == "ok");
    EXPECT_EQ(find(5)["level"], 18) << "a follower has no followers";
    // When g1 leaves, his follower must return to the lord with level and equipment, and the
    // record of the departed must no longer count him.
    ASSERT_EQ(ask(BusinessType::Gen_Hr_StepDown, R"({"gid":"g1"})")["msg"], "ok");
    EXPECT_EQ(find(588)["level"], 24);
    EXPECT_EQ(find(588)["props0"]["id"], "prop2");
    EXPECT_EQ(of("8.backG.g1.lieutenant.liNum"), 0);
}

TEST_F(SampleWorld, keepsTheEquipmentOfWhomAPetDevours)
{
    const auto swords = [&] { return sandbox.get("1003", "3.selfNums.prop2").toInt(); };
    // Counted before the sword is written straight into the general's data. That sword doesn't
    // come from the stock, so its return must raise the count by exactly one.
    const int before = swords();
    sandbox.set("1003", "2.gens.g3013.props0.id", "prop2");
    ASSERT_EQ(sandbox.ask("1003", BusinessType::PetDevour, R"({"gid0":"g1","gid1":"g3013"})")["msg"], "ok");
    EXPECT_EQ(swords(), before + 1);
}

TEST_F(SampleWorld, sellsNothingThatWouldBringNothing)
{
    constexpr auto alienation = R"({"gid":"g1034","workType":5,"atype":0,"auid":"-1","agid":"g2070","money":-5})";
    // Prepares a world in which the orders below would have no effect, such as raising a loyalty
    // that is already at 100. Each must then be refused rather than charged.
    for (const auto& [key, general] : of("2.gens").fields())
        sandbox.set(Sandbox::player, "2.gens." + key.toText() + ".loyalty", general["unem"] == 3 ? 0 : 100);
    sandbox.set(Sandbox::player, "2.gens.g2070.loyalty", 0);
    sandbox.change(Sandbox::player,
        readJson(R"({"1":{"citys":{"city1":{"timeRe":0,"pNum":99999}}},"2":{"gens":{"g0":{"exp":30000}}}})"));
    for (const auto& [type, order] : { std::pair(BusinessType::BanquetMinisters, R"({"money":-50})"),
             { BusinessType::CITY_UPDATE, R"({"cityid":1})" }, // its tax is due, and would be lost
             { BusinessType::Gen_StartWork, R"({"gid":"g0","workType":108})" },
             { BusinessType::SetGenNickname, R"({"gid":"g0","nickname":"IA=="})" },
             { BusinessType::Sale_Props, R"({"propsid":"p33","num":1})" },
             { BusinessType::group_Integrated, R"({"type":2,"select":0})" },
             { BusinessType::Gen_QuickRest, R"({"reArr":["g0","g1"]})" },
             { BusinessType::Gen_Act_To_Cell, R"({"gid":"g3010","dotype":1,"money":-50})" },
             { BusinessType::Gen_Act_To_Cell, R"({"gid":"g3010","dotype":4})" },
             { BusinessType::Gen_StartWork, alienation } })
        EXPECT_EQ(ask(type, order)["msg"], "err") << order;
    // With a wounded general and some loyalty left to undermine, two of the same orders now have
    // an effect and must be accepted. This shows that they were refused for their uselessness and
    // not for their form.
    sandbox.set(Sandbox::player, "2.gens.g0.life", 1);
    sandbox.set(Sandbox::player, "2.gens.g2070.loyalty", 50);
    EXPECT_EQ(ask(BusinessType::Gen_QuickRest, R"({"reArr":["g0","g1"]})")["msg"], "ok");
    EXPECT_EQ(ask(BusinessType::Gen_StartWork, alienation)["msg"], "ok");

    // The order names 99 jars, but two are enough to restore him; the rest must stay, which leaves
    // 97.
    sandbox.set(Sandbox::player, "2.gens.g0.life", 201);
    ask(BusinessType::Use_Tool, R"({"gid":"g0","propsid":"p13","num":99})");
    EXPECT_EQ(of("3.props.p13.number"), 97) << "two would do";
}

TEST_F(SampleWorld, givesBackWhatALateGeneralTookAlong)
{
    // Meets the conditions of the three orders that follow: a tax level that can still rise, a
    // general whose loyalty can be undermined, and a stack of 25 props.
    sandbox.change(Sandbox::player, readJson(R"({"1":{"citys":{"city0":{"moneyTaxLevel":4}}},
        "2":{"gens":{"g1034":{"cityID":0,"life":150},"g1035":{"cityID":0,"life":150},"g2070":{"loyalty":5}}},
        "3":{"props":{"p1":{"id":"prop335","number":25}}}})"));
    const int ingots = of("0.userMoney").toInt();
    for (const auto* order : { R"({"gid":"g1034","workType":5,"atype":0,"auid":"-1","agid":"g2070","money":-50})",
             R"({"gid":"g0","workType":5,"atype":1,"auid":"-1","agid":"g3000","money":-50})",
             R"({"gid":"g1035","workType":101,"time":24})" })
        ASSERT_EQ(ask(BusinessType::Gen_StartWork, order)["msg"], "ok") << order;
    // The costs are taken at the start, 50 ingots for each of two orders and the whole stack of
    // props. Without this check, the comparison at the end would also pass if nothing had ever
    // been charged.
    ASSERT_TRUE(of("0.userMoney") == ingots - 100 && of("3.props.p1.number") == 0);
    // Takes away the purpose of all three orders while the generals are under way, so each comes
    // back without success and must return what he took.
    sandbox.change(Sandbox::player, readJson(R"({"1":{"citys":{"city0":{"moneyTaxLevel":5}}},
        "2":{"gens":{"g2070":{"loyalty":0},"g3000":{"gtype":0,"unem":0,"masterID":"-1"}}}})")); // others were faster
    sandbox.putForward(86400);
    for (const auto* gid : { R"({"gid":"g1034"})", R"({"gid":"g0"})", R"({"gid":"g1035"})" })
        ask(BusinessType::Gen_FinishWork, gid);
    EXPECT_EQ(of("0.userMoney"), ingots);
    EXPECT_EQ(of("3.props.p1.number"), 25);
}

TEST_F(SampleWorld, sellsNoArenaFightWhileOneIsFree)
{
    const auto opponent = ask(BusinessType::Arena_myrank)["returndata"][3];
    const auto order = record({ { "ontherUid", opponent["id"] }, { "targetRank", opponent["rank"] } });
    const int fights = of("2.jjcNum").toInt(), ingots = of("0.userMoney").toInt();
    // Although the request is the one for buying a fight, a free fight must be used up first: the
    // count falls by one and the ingots stay.
    ASSERT_EQ(ask(BusinessType::Arena_buyfighttime, writeJson(order))["msg"], "ok");
    EXPECT_EQ(of("2.jjcNum"), fights - 1);
    EXPECT_EQ(of("0.userMoney"), ingots);
}

TEST_F(SampleWorld, chargesForThePointsThatAreSpent)
{
    const auto most = sandbox.get("tables", "generalConProp.g72");
    sandbox.set(Sandbox::player, "2.gens.g1047.urplus", 90);
    // The ability list holds the values to be reached, not the points to be added. Defense and
    // speed are passed as they stand, so only attack changes.
    const int attack = most["maxatk"].toInt(), defense = of("2.gens.g1047.defense").toInt(),
              speed = of("2.gens.g1047.speed").toInt(), ingots = of("0.userMoney").toInt();
    sandbox.set(Sandbox::player, "2.gens.g1047.attack", attack - 10);
    const auto order = record({ { "gid", "g1047" }, { "dou", 1 }, { "ability", list({ attack, defense, speed, 0 }) } });
    EXPECT_EQ(ask(BusinessType::Gen_allocatedProperty, writeJson(order))["msg"], "ok");
    // Ten points of attack use just five of the 90 free points, because `dou` doubles them, and
    // the doubling costs two ingots.
    EXPECT_EQ(of("0.userMoney"), ingots - 2);
    EXPECT_EQ(of("2.gens.g1047.urplus"), 85);

    // The same order now asks for a single point, since its target is the highest attack.
    sandbox.set(Sandbox::player, "2.gens.g1047.attack", attack - 1);
    EXPECT_EQ(ask(BusinessType::Gen_allocatedProperty, writeJson(order))["msg"], "err") << "one point has no double";
}

TEST_F(SampleWorld, keepsTheLifeThatASetHasGivenAtAPromotion)
{
    const int before = of("2.gens.g1.maxLife").toInt();
    sandbox.set(Sandbox::player, "2.gens.g1.mer", 20000);
    // The set comes before the promotion on purpose. A promotion that worked out the life anew
    // would lose what the set has given; both together must add 5 + 15 = 20.
    ASSERT_EQ(ask(BusinessType::collectCmd, R"({"type":"d2","mode":1})")["msg"], "ok");
    ASSERT_EQ(ask(BusinessType::Gen_Hr_Appointment, R"({"gid":"g1","post":11})")["msg"], "ok");
    EXPECT_EQ(of("2.gens.g1.maxLife"), before + 5 + 15);
}

TEST_F(SampleWorld, keepsTheNameThatARenameBrings)
{
    ask(BusinessType::ChangeUserName, R"({"nickName":"6LW15LqR"})");
    for (const auto* refused : { "{}", R"({"firstNickName":"ICAg"})", R"({"nickName":"44CA"})", // blanks
             R"({"nickName":"546J6Ziz55yf5Lq66aOe6b6Z546L"})" }) // seven characters
        EXPECT_EQ(ask(BusinessType::ChangeUserName, refused)["msg"], "err") << refused;
    // Asks for the name and for the servers' private area in one request. The comparison covers
    // the whole answer, so it also shows that the private area is left out.
    const auto nodes = ask(BusinessType::GETINFO_USER, R"({"uid":"-1","p":["4|nickName","server|"]})")["returndata"];
    EXPECT_EQ(writeJson(nodes), R"({"4":{"nickName":"6LW15LqR"}})");
}

TEST_F(SampleWorld, letsNoNameAddLinksToItsMessages)
{
    const auto name = codedName("<a href='event:relogin'>刘</a>");
    // Written directly into the data, so that the names reach the messages without passing through
    // the rename request.
    for (const auto* uid : { "1101", "1140" })
        sandbox.set(uid, "4.nickName", name);
    const std::pair<int, const char*> cases[] { { BusinessType::AddAttention, R"({"uid":"1140"})" },
        { BusinessType::AddAttention, R"({"uid":"1140","act":1})" }, { BusinessType::CurseLord, R"({"uid":"1140"})" },
        { BusinessType::GrudgeLord, R"({"uid":"1140"})" }, { BusinessType::Arena_despise, R"({"uid":"1140"})" } };
    for (const auto& [type, info] : cases) {
        // Lord 1101 acts on lord 1140, and both bear the name, so it doesn't matter which of the
        // two a message mentions.
        const auto reply = sandbox.ask("1101", type, info);
        EXPECT_EQ(reply["msg"], "ok") << type << writeJson(reply);
        EXPECT_EQ(writeJson(reply["act"]).find("<a"), std::string::npos) << type;
    }
    // The newest mail must still show the readable part of the name while the markup around it is
    // gone.
    const auto mail = sandbox.get("1140", "server.mails").items().back()["msg"].toText();
    EXPECT_NE(mail.find("刘"), std::string::npos);
    EXPECT_EQ(mail.find("<a"), std::string::npos);
}

TEST_F(SampleWorld, ticksOffTheFirstMissionsOfABeginner)
{
    EXPECT_NE(sandbox.ask("1013", BusinessType::Get_AI_Tip)["act"][0].toText().find("税收"), std::string::npos);
    sandbox.ask("1013", BusinessType::GetGift);
    // Makes the city's tax due at once, so that the request below can collect it without moving
    // the clock.
    sandbox.set("1013", "1.citys.city0.timeRe", 0);
    sandbox.ask("1013", BusinessType::CITY_TAX, R"({"cityArr":[0]})");
    // The gift and the tax tick off the first and third mission. The tip must then go on to a
    // mission that the lord can fulfil, and passes over the second.
    EXPECT_EQ(writeJson(sandbox.get("1013", "4.mission.newPlayerMission")), "[1,0,1,0]");
    EXPECT_NE(sandbox.ask("1013", BusinessType::Get_AI_Tip)["act"][0].toText().find("占领一座"), std::string::npos)
        << "his one city has no posts yet";
}

TEST_F(SampleWorld, hostsOwnCitiesOnly)
{
    EXPECT_EQ(ask(BusinessType::CITY_APPOINT, R"({"cityid":[11]})")["msg"], "err");
    // City 4 is the lord's own but isn't hosted yet, so there is nothing to cancel.
    EXPECT_EQ(ask(BusinessType::CITY_APPOINT_CANCEL, R"({"cityid":[4]})")["msg"], "err");
    ask(BusinessType::CITY_APPOINT, R"({"cityid":[4]})");
    EXPECT_EQ(of("1.citys.city4.isHosted"), 1);
    ask(BusinessType::CITY_APPOINT_CANCEL, R"({"cityid":[4]})");
    EXPECT_EQ(of("1.citys.city4.isHosted"), 0);
}

TEST_F(SampleWorld, explainsThePrivilegesOfAllVipLevels)
{
    const auto help = sandbox.browser()->Get("/helplocation.php?type=" + std::to_string(HelpType::helpType_vip));
    ASSERT_TRUE(help);
    // The borders between cells are part of the search, so each piece checks the values of
    // neighbouring levels and their order, not merely that the numbers occur somewhere.
    for (const auto* row : { "累计充值（元）</td><td>6</td><td>30<", "每名武将每日多饮X坛美酒</td><td>1</td><td>2<",
             "封官不再花费铜钱和粮草</td><td>－</td><td>－</td><td>－</td><td>√<" })
        EXPECT_NE(help->body.find(row), std::string::npos) << row;
    const auto highest = sandbox.get("tables", "pubinfo.privilegeInfo.lv12").toText();
    EXPECT_NE(highest.find("每日可攻打其他主公不限次"), std::string::npos) << highest;
}

TEST_F(SampleWorld, answersWhatItsHelpLinksPromise)
{
    for (const auto& [type, answer] : { std::pair { HelpType::helpType_allMission, "辕门射戟：吕布在麾下" },
             { HelpType::helpType_detailhelp1, "升级" }, { HelpType::helpType_detailhelp2, "忠诚" },
             { HelpType::helpType_detailhelp3, "功勋" } }) {
        const auto help = sandbox.browser()->Get("/helplocation.php?type=" + std::to_string(type));
        ASSERT_TRUE(help);
        // A page that is served may still say nothing about its subject, so one phrase from the
        // expected explanation is looked for.
        EXPECT_NE(help->body.find(answer), std::string::npos) << type;
    }
}

TEST_F(SampleWorld, rentsAVipLevelAtThePriceThatTheGameShows)
{
    const auto pubinfo = sandbox.get("tables", "pubinfo");
    // The price comes from the client's own rules: the first offer to a lord of level 2, and the
    // last one to a lord who has level 12 with 30 days left.
    const auto offer = vipOffers(pubinfo, true, 2, 0).front(), renewal = vipOffers(pubinfo, true, 12, 30).back();
    ASSERT_TRUE(offer.level == 12 && offer.curPrice > 0 && offer.curPrice < offer.oldPrice);
    EXPECT_EQ(ask(BusinessType::HandleVip)["msg"], "err"); // nothing to renew, and nothing earned
    EXPECT_EQ(ask(BusinessType::HandleVip, R"({"vipLevel":13})")["msg"], "err");
    ask(BusinessType::HandleVip, R"({"vipLevel":12})");
    // Without fields the request renews the rented level. The lord begins with 5000 ingots, and
    // the refused orders above must have cost nothing.
    ask(BusinessType::HandleVip);
    EXPECT_EQ(of("0.userMoney"), 5000 - offer.curPrice - renewal.curPrice);
    // Rent and renewal last 60 days together. The level holds after 59 and returns to 2 when the
    // last day is over.
    sandbox.putForward(59 * 86400);
    EXPECT_EQ(of("0.vipLevel"), 12);
    sandbox.putForward(86400);
    EXPECT_EQ(of("0.vipLevel"), 2);
}

TEST_F(SampleWorld, teachesABasicSkillOnce)
{
    const auto learn = [&](int skill) {
        return ask(BusinessType::SkillLearnBase, writeJson(record({ { "playerID", "g1050" }, { "skillID", skill } })));
    };
    // Empties both skill slots first, so that the refusals come from the skill asked for and not
    // from a lack of room.
    sandbox.set(Sandbox::player, "2.gens.g1050.skill", list({ 0, 0 }));
    const int tokens = of("3.selfNums.prop322").toInt();
    EXPECT_EQ(learn(5)["msg"], "err");
    EXPECT_EQ(learn(0)["msg"], "ok");
    EXPECT_EQ(learn(0)["msg"], "err");
    // Of the three requests one succeeded, so exactly one token may be gone.
    EXPECT_EQ(of("3.selfNums.prop322"), tokens - 1);
}

TEST_F(SampleWorld, redeemsTheInvitationCodeThatItsMailsName)
{
    const std::string_view marker = "邀请码";
    std::string code;
    for (const auto& mail : of("server.mails").items()) {
        const auto text = mail["msg"].toText();
        // The code lies between the marker and the next Chinese comma, and sizes are in bytes, as
        // find() and substr() count them. If no comma follows, the length becomes huge and
        // substr() takes the rest of the text. With several such mails, the last one wins.
        if (const auto found = text.find(marker); found != std::string::npos)
            code = text.substr(found + marker.size(), text.find("，", found) - found - marker.size());
    }
    const auto redeem = [&] {
        return ask(BusinessType::UseActivationCode, writeJson(record({ { "invitationCode", code } })))["msg"];
    };
    EXPECT_EQ(redeem(), "ok");
    EXPECT_EQ(redeem(), "err");
}

TEST_F(SampleWorld, opensItsPurseAndGiftBox)
{
    const auto open = [&](const char* prop) {
        // Replaces whatever is at p1 by a single piece of the prop, so each call opens exactly
        // what it names.
        sandbox.set(Sandbox::player, "3.props.p1", record({ { "id", prop }, { "number", 1 } }));
        return ask(BusinessType::Use_Tool, R"({"propsid":"p1","num":1})")["msg"];
    };
    const int copper = of("0.gameMoney").toInt();
    EXPECT_EQ(open("prop25"), "ok");
    EXPECT_EQ(of("0.gameMoney"), copper + 1000);
    // Read after the purse has been opened, so that the count covers the gift box alone.
    const int wine = of("3.selfNums.prop13").toInt();
    EXPECT_EQ(open("prop1001"), "ok");
    EXPECT_EQ(of("3.selfNums.prop13"), wine + 5);
}

TEST_F(SampleWorld, countsForcedCurses)
{
    const auto curse = [&](const char* uid, int force) {
        // Ends the curse in force before each attempt. A refusal can then only come from the
        // number of curses, which is what is tested here: three plain ones and one that is forced.
        sandbox.set(uid, "0.analytics.hasCursed.endTime", 0);
        return ask(BusinessType::CurseLord, writeJson(record({ { "uid", uid }, { "force", force } })))["msg"];
    };
    for (int times = 0; times < 3; ++times)
        ASSERT_EQ(curse("1001", 0), "ok");
    EXPECT_EQ(curse("1001", 0), "err");
    EXPECT_EQ(curse("1001", 1), "ok");
    EXPECT_EQ(curse("1001", 1), "err"); // VIP 2 may force one a month
}

TEST_F(SampleWorld, sellsNoGrudgeAndNoContemptWhileOneIsInForce)
{
    // The opponent is taken from the ranking as the lord sees it, because contempt is for someone
    // listed there.
    const auto below = ask(BusinessType::Arena_myrank)["returndata"][5]["id"];
    for (const auto& [type, uid] :
        { std::pair(BusinessType::GrudgeLord, Value("1001")), { BusinessType::Arena_despise, below } }) {
        const auto answer = [&] { return ask(type, writeJson(record({ { "uid", uid } })))["msg"]; };
        ASSERT_EQ(answer(), "ok") << type;
        EXPECT_EQ(answer(), "err") << type;
        // After two days neither is in force any more, so the same request must be accepted again.
        sandbox.putForward(2 * 86400);
        EXPECT_EQ(answer(), "ok") << type;
    }
}

TEST_F(SampleWorld, raisesTheTaxByResearchAndThePeopleByTheirPost)
{
    const auto preview = [&] {
        return ask(BusinessType::CITY_UP_OR_MONEY, R"({"cityid":4,"getTax":1})")["returndata"]["getMoney"].toInt();
    };
    // Both values are read before the change below, as they are the basis of the comparison.
    const int tax = preview(), people = of("1.citys.city4.pNum").toInt();
    // The officer is entered on both sides, in the city's post and in the general's cityID, as the
    // world's own data has it.
    sandbox.change(Sandbox::player, readJson(R"({"1":{"citys":{"city4":{"scientificLevelUp":5,"arr2":["g0"]}}},
        "2":{"gens":{"g0":{"cityID":4}}}})"));
    // Five levels of research add a tenth. Multiplying before dividing keeps whole numbers exact:
    // 600 becomes 6600 / 10 = 660, while 11 / 10 alone would be 1.
    EXPECT_EQ(preview(), tax * 11 / 10);
    ask(BusinessType::CITY_TAX, R"({"cityArr":[4]})");
    EXPECT_EQ(of("1.citys.city4.pNum"), people + 10);
}

TEST_F(SampleWorld, givesAGuildWhatItsPointsBuy)
{
    // Sets three counters of fights to five, dated earlier on the day on which the sandbox's clock
    // begins, so that they still count for today. The two purchases must lower each of them by
    // one.
    sandbox.change(
        Sandbox::player, readJson(R"({"8":{"actWarRecord":{"s4":{"cycleNum":5,"lastS":"2015-03-05 05:00:00"}}},
        "0":{"attackOtherPlayerTimes":5,"attackOtherPlayerTime":"2015-03-05 05:00:00"},
        "2":{"gens":{"g0":{"attotherNew":5,"attotherNewtime":"2015-03-05 05:00:00"}}}})"));
    ask(BusinessType::group_Integrated, R"({"type":2,"select":0})");
    ask(BusinessType::group_Integrated, R"({"type":3,"select":0})");
    EXPECT_EQ(of("2.gens.g0.attotherNew"), 4);
    EXPECT_EQ(of("0.attackOtherPlayerTimes"), 4);
    EXPECT_EQ(of("8.actWarRecord.s4.cycleNum"), 4);
}

TEST_F(SampleWorld, letsOnlyTheBestGuildFightItsBoss)
{
    const auto roads = sandbox.get("tables", "cityConProp.city38.traffic").toText();
    // std::stoi reads the leading number and stops at the first other character, so this is the
    // first city with a road to city 38.
    const int neighbour = std::stoi(roads);
    // Gives the lord the neighbouring city and places his general there, so the attack is possible
    // as far as the map is concerned.
    sandbox.set(Sandbox::player, "1.citys.city" + std::to_string(neighbour) + ".ctype", 0);
    sandbox.set(Sandbox::player, "2.gens.g0.cityID", neighbour);
    const auto check = [&] {
        return ask(BusinessType::FightCheckCondition,
            R"({"warcityid":"city38","attackgidarr":["g0"],"waruid":"-1","activetyID":"86400125"})")["msg"];
    };
    EXPECT_EQ(check(), "ok");
    // Nothing but the contribution to another guild changes between the two checks, so the refusal
    // is due to the ranking of the guilds.
    sandbox.set("shared", "guilds.1_1.member.1101.totalcontri", 1000000);
    EXPECT_EQ(check(), "err");
}

TEST_F(SampleWorld, paysForATradeOnce)
{
    const auto browser = sandbox.browser();
    const auto open = [&](const std::string& page) { return browser->Get("/zopay/" + page)->body; };
    const int ingots = of("0.userMoney").toInt();
    // A prop that isn't for sale here, a number of zero and an unknown lord each get an empty page
    // instead of a trade.
    for (const auto* refused :
        { "uid=2001&propsid=prop1&num=1", "uid=2001&propsid=prop35&num=0", "uid=9&propsid=prop35&num=1" })
        EXPECT_EQ(open(std::string("trade.php?") + refused), "") << refused;
    const auto trade = open("trade.php?uid=2001&propsid=prop35&num=2");
    EXPECT_NE(open("ask.php?trade=" + trade).find("60元"), std::string::npos);
    // Neither opening the trade nor asking for its price may credit anything; the ingots come with
    // the payment.
    EXPECT_EQ(of("0.userMoney"), ingots);
    for (int times = 0; times < 2; ++times)
        open("pay.php?trade=" + trade);
    // The trade was paid twice but counts once: two pieces at 300 ingots each make 600.
    EXPECT_EQ(of("0.userMoney"), ingots + 600);
}

class SampleWorldInTheGame : public WholeGameTest { };

TEST_F(SampleWorldInTheGame, changesArriveAsTheyAre)
{
    ASSERT_TRUE(entersAs("1003"));
    // Picks the values that are easiest to lose on the way: a list with an empty entry, a number
    // kept as text, a message with "|" and "{" in it, a removed general and a single element of a
    // list.
    const std::pair<const char*, Value> changes[] { { "1.citys.city0.arr0", list({ "", "g1" }) }, { "0.foods", "0" },
        { "2.gens.g1040.workObj", record({ { "msg", "a|b{" } }) }, { "2.gens.g1000", nullptr },
        { "4.mission.newPlayerMission.1", 0 } };
    for (const auto& [path, value] : changes)
        sandbox.set("1003", path, value == nullptr ? Value() : value);
    heartbeat();
    // Compared as JSON because this keeps types apart: the text "0" and the number 0 are written
    // differently.
    for (const auto& [path, value] : changes)
        EXPECT_EQ(writeJson(own(path)), writeJson(value)) << path;
    // Changing one element must leave the others in place, so the list still has four.
    EXPECT_EQ(own("4.mission.newPlayerMission").size(), 4u);
}

/** One run of the game with its servers, from launch to exit. */
class OneStart : public WholeGameTest {
public:
    // Public, because the tests create these objects themselves instead of leaving that to
    // GoogleTest. The storage folder is what two runs have in common.
    explicit OneStart(const std::string& storage)
        : WholeGameTest(storage)
    {
    }

    // EXPECT is used instead of ASSERT, since GoogleTest's ASSERT macros can't be used in a
    // function that returns a value. The gift of 200 is collected from the servers directly, and
    // the sum returned is what the next start must find.
    int winTheFirstBattleAndDrink()
    {
        becomeALord();
        EXPECT_TRUE(fightsToTheEnd());
        const int before = own("0.gameMoney").toInt();
        EXPECT_EQ(sandbox.ask(Sandbox::player, BusinessType::GetGift)["msg"], "ok");
        return before + 200;
    }

    void quitInTheFirstBattle()
    {
        becomeALord();
        EXPECT_TRUE(eyes.waitFor("托", 30));
    }

    void loseTheFirstBattle()
    {
        // Takes the battle that the servers have on record, marks it as lost with its first
        // fighter dead, and sends it back as the report of its end.
        quitInTheFirstBattle();
        const auto report = sandbox.get(Sandbox::player, "server.war.object");
        report.set("isFail", 1);
        report["teamObj"]["t0"]["memNow0"].set("life", 0);
        EXPECT_EQ(sandbox.ask(Sandbox::player, BusinessType::FightSendOver, writeJson(report))["msg"], "ok");
    }

    void resumeTheBattle()
    {
        // Nothing is tapped between the map and the battle, so the game has to take up the
        // unfinished fight by itself.
        ASSERT_TRUE(reachesTheMap());
        winTheCity();
    }

    void sendOtherGenerals()
    {
        ASSERT_TRUE(reachesTheMap());
        // The defeated generals are too weak to fight again. The game must say so and then offer
        // others, which are chosen automatically.
        ASSERT_TRUE(eyes.waitFor("体力不足") && eyes.tap("确定"));
        app.step(1000);
        ASSERT_TRUE(eyes.tap("自动选择") && eyes.tap("确定"));
        winTheCity();
    }

    void comeBack(int copper)
    {
        ASSERT_TRUE(reachesTheMap()); // would fail if the game asked for a head again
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
    // GoogleTest declares this as pure virtual, so without a body no OneStart could be created.
    // The work is done by the methods above.
    void TestBody() override { }

    void becomeALord()
    {
        EXPECT_TRUE(passesTheStartScreen() && eyes.tap("进入游戏") && eyes.waitFor("注册成功") && eyes.tap("确定"));
        app.step(3000);
        EXPECT_TRUE(becomesALord());
    }

    void winTheCity()
    {
        ASSERT_TRUE(fightsToTheEnd() && eyes.waitFor("战利品") && eyes.tap("返回"));
        app.step(10000); // a second battle would have begun by now
        EXPECT_EQ(own("1.citys.city1.ctype"), 0);
        EXPECT_FALSE(View::getInstance().isShown(ModuleName::fight));
    }
};

TEST(SecondStart, findsTheLordAndHisMoney)
{
    const TemporaryFolders folders;
    const auto storage = Files::place(Files::Folder::storage);
    // Each OneStart is a temporary that is destroyed at the end of its statement. The first game
    // has therefore exited before the second one starts on the same folder.
    const int copper = OneStart(storage).winTheFirstBattleAndDrink();
    OneStart(storage).comeBack(copper);
}

TEST(SecondStart, staysAwayFromAWorldThatCantBeRead)
{
    const TemporaryFolders folders;
    const std::filesystem::path world = Files::place(Files::Folder::storage) + "/sandbox";
    for (const auto* name : { "shared.json", "2001.json" }) {
        std::filesystem::create_directories(world);
        // The link points to its own name in the same folder and so never leads to a file. Missing
        // permissions wouldn't do, because they don't stop root.
        std::filesystem::create_symlink(name, world / name); // can't be read even by root
        const App app;
        // The constructor must refuse to start, and the link must still be there afterwards: a new
        // world may not take the place of one that can't be read.
        EXPECT_THROW(Sandbox(world.parent_path()), Error) << name;
        EXPECT_TRUE(std::filesystem::is_symlink(world / name)) << name;
        std::filesystem::remove_all(world);
    }
}

TEST(SecondStart, ofTheServersEndsWithItsInputWhileTheFirstOnesRun)
{
    const TemporaryFolders folders;
    const auto dataFolder = Files::place(Files::Folder::storage);
    const App app;
    const Sandbox first(dataFolder + "/lords-and-generals");
    // Expects the servers' program in the same folder as the running test, whose path Linux
    // provides under /proc/self/exe.
    const auto program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "servers";
    // longestWait is in milliseconds, while timeout takes seconds. Servers that don't end are
    // stopped and give a status other than 0, so the test fails instead of hanging.
    const auto limit = " timeout " + std::to_string(longestWait / 1000) + ' ';
    const auto start = "XDG_DATA_HOME='" + dataFolder + '\'' + limit + '\'' + program.string() + "' </dev/null ";
    // Two runs are needed because a pipeline returns the status of its last command. This one
    // tells whether grep found the message; the next one tells whether the servers themselves
    // ended with 0.
    EXPECT_EQ(std::system((start + "2>&1 | grep -q Another").c_str()), 0);
    EXPECT_EQ(std::system((start + "2>/dev/null").c_str()), 0);
}

TEST(SecondStart, resumesAnUnfinishedFirstBattle)
{
    const TemporaryFolders folders;
    const auto storage = Files::place(Files::Folder::storage);
    OneStart(storage).quitInTheFirstBattle();
    OneStart(storage).resumeTheBattle();
}

TEST(SecondStart, offersALostFirstBattleAgain)
{
    const TemporaryFolders folders;
    const auto storage = Files::place(Files::Folder::storage);
    OneStart(storage).loseTheFirstBattle();
    OneStart(storage).sendOtherGenerals();
}

}
}
