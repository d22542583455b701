/*
 * Checks the lists of cities and of lords, first through a few rules alone and then by walking
 * through a running app whose server is played by a sandbox. A walk opens a list with the notice
 * of a menu key, lets the app step, and taps by position or by the words on the screen. It then
 * looks at the screen, at the player's data in the client or at the sandbox's own data. Answers
 * and redraws arrive only while the app steps, so a check has to follow a step or a wait.
 */
#include "app/BusinessType.h"
#include "app/LanguageInfo.h"
#include "module/citydetail/stateswitch/switchCityDetail.h"
#include "module/lists/citylist/api/cityDB.h"
#include "module/lists/userlist/api/userDB.h"
#include "module/lists/userlist/command/CmdUserList.h"
#include "module/lists/userlist/constInfo/UserListNames.h"
#include "module/lists/userlist/stateswitch/switchUserlist.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"
#include "module/map/stateswitch/switchMap.h"
#include "module/shell/lookUps.h"
#include "sandbox/PacedWalk.h"
#include "support/MenuTaps.h"
#include "words/cityTax.h"

namespace game {

namespace {

using ListRules = GameTest;

TEST_F(ListRules, eachBlessingRaisesItsOwnTax)
{
    const auto table = readJson(R"({"cityGetMoneyFoodsProportion":0.5})"), city = readJson(R"({"cid":1,"level":0})");
    const auto farming = taxOfCity(city, record(), table, { .isFarmingBlessed = true });
    EXPECT_EQ(farming.copper, 10);
    EXPECT_EQ(farming.food, 55);
}

// The index counts from 0 and the rank shown counts from 1, so index 0 gives "1".
TEST_F(ListRules, ranksBeginAtOne)
{
    EXPECT_EQ(userDB(readJson(R"({"index":0})"), UserListItem::Type::Type_Ace, 0).ranking(), "1");
}

class ListWalk : public PacedWalk<700> {
protected:
    // Sends the menu's notice directly instead of tapping, so a test can also change lists while
    // another one is open.
    void choose(const char* menuKey)
    {
        // A test that needs a certain player calls entersAs with his number first; the login here
        // is then skipped and that player stays. A failed ASSERT leaves only this helper, and the
        // calling test goes on.
        if (!isReady()) {
            ASSERT_TRUE(entersAs());
            app.step(3000);
        }
        Notice::getInstance().SetNotice(ModuleName::mainuibtn, MainUiEventType::MainUiOrder, menuKey);
        app.step(1000);
    }
    /** As the list of cities shows it. */
    static std::string promisedTax(const char* city)
    {
        // The row is built from the player's data at the moment of the call, so after an upgrade
        // this gives the new amount and not what the screen showed before.
        const ListedLord lord { ownUid(), playerData(Collection::generals), playerData(Root::profile) };
        return cityDB(cityRecord(city), lord).wordsOf(CityColumn::tax).text;
    }
    // Slots count from 0 at the top of the screen and are 60 apart: slot 0 is tapped at y 85, slot
    // 2 at y 205.
    void tapRow(int slot) { tapAt({ 400, 85.0 + 60 * slot }); }

    static constexpr Point back { 50, 25 };
};

// One row is asked again and again while the data around it change. The tax goes from 150 to 575
// without a call of upCityData, so wordsOf has to read the player's data at each call and must not
// keep an earlier result.
TEST_F(ListWalk, aCityShowsWhatThePlayerKnows)
{
    ASSERT_TRUE(entersAs());
    pubinfo().erase("taxBaseValue");
    pubinfo().set("cityAppend", readJson(R"({"arr0":[0.5,2]})"));
    const auto city = readJson(R"({"cid":90,"ctype":0,"level":3,"pNum":9000000,"masterID":"","arr0":["g1","g2"]})");
    cityDB row(city, { ownUid(), readJson(R"({"g1":{"cityID":90},"g2":{"cityID":90,"workType":1}})"), {} });
    EXPECT_EQ(row.wordsOf(CityColumn::tax).text, "150");
    playerData("0.analytics").set("beGrudged", record({ { "endTime", serverSeconds() + 9 } }));
    playerData("0.myGodData.godData").set("god13", "2015-03-06 00:00:00");
    EXPECT_EQ(row.wordsOf(CityColumn::tax).text, "575");
    // The value to sort by is larger than 32 bits can hold, so a narrower type would put populous
    // cities in the wrong place.
    EXPECT_EQ(row.obtainPow(CityColumn::population), 9000000100);

    // With this kind of city the player has no knowledge to show: the tax becomes question marks,
    // and the population sorts as 0 so that the order of the rows does not give it away.
    city.set("ctype", 2);
    row.upCityData(city);
    EXPECT_EQ(row.wordsOf(CityColumn::tax).text, "???");
    EXPECT_EQ(row.wordsOf(CityColumn::master).text, "无主");
    EXPECT_EQ(row.obtainPow(CityColumn::population), 0);
    playerData("1.intelligence").set("_city90", record({ { "expTime", "2015-03-06 00:00:00" } }));
    row.upCityData(city);
    EXPECT_EQ(row.obtainPow(CityColumn::cityName), 4000);
    EXPECT_EQ(CmdUserList::GetCurseTimes(list({ 1394000000, 1425535200, 1420000000 })), 2);
}

// Holds the number in the list against what is really credited. 240 * 1.16 is 278.4, shown and
// paid as 278; the balance is read from the sandbox, so a client that only displayed the gain
// would not pass.
TEST_F(ListWalk, theCitysTaxIsPaidAsPromised)
{
    sandbox.change(Sandbox::player,
        readJson(R"({"1":{"citys":{"city4":{"timeRe":0,"scientificLevelUp":3,"moneyTaxLevel":1,"level":7}}}})"));
    choose("citylist");
    const int copper = own("0.gameMoney").toInt();
    EXPECT_EQ(promisedTax("city4"), "278"); // 240 and 16 %
    sandbox.ask(Sandbox::player, BusinessType::CITY_TAX, R"({"cityArr":[4]})");
    EXPECT_EQ(sandbox.get(Sandbox::player, "0.gameMoney"), copper + 278);
}

TEST_F(ListWalk, sortsCitiesAndCompletesAnUpgrade)
{
    sandbox.change(Sandbox::player, readJson(R"({"1":{"citys":{"city4":{"status":1,"timeAll":60,"timeRe":40}}}})"));
    choose("citylist");
    eyes.save("cities-own");
    EXPECT_TRUE(eyes.see("治下共有城池7座") && eyes.see("升级中"));
    const int level = own("1.citys.city4.level").toInt();
    // Outlasts the 40 seconds that the upgrade still needs. The level is read before this step,
    // because afterwards it is already one higher.
    app.step(60000);
    ASSERT_TRUE(taps({ "襄阳" }));
    EXPECT_EQ(own("1.citys.city4.level"), level + 1);
    EXPECT_TRUE(eyes.see(promisedTax("city4"))) << "the whole row is new";
    tapAt({ 113, 57 }); // the rim of the way back
    EXPECT_FALSE(shows(ModuleName::cityList));

    choose("allcitys");
    ASSERT_TRUE(taps({ "人口" }));
    eyes.save("cities-all");
    EXPECT_TRUE(eyes.see("按人口排序"));
    // The second row is tapped after sorting by people. The city's screen gets the whole list of
    // 32 with the index 1, and its first two entries must follow the sorted order, or paging there
    // would not match the list.
    tapRow(1);
    const auto& detail = switchCityDetail::getInstance();
    ASSERT_EQ(detail.cityid.size(), 32u);
    EXPECT_EQ(detail.cityIndex, 1);
    EXPECT_GE(cityRecord(detail.cityid[0])["pNum"].toInt(), cityRecord(detail.cityid[1])["pNum"].toInt());
}

// The first tap opens the city's screen and the second follows 100 ms later at the same place,
// where a button of the new screen has come to lie. The official must still be in office
// afterwards.
TEST_F(ListWalk, aDoubleTapOnACityDismissesNobody)
{
    choose("citylist");
    for (const double pause : { 100, 1000 }) {
        finger.tap({ 934, 313 }); // on 宛城, where the button beside its official comes to lie
        app.step(pause);
    }
    EXPECT_TRUE(shows(ModuleName::cityDetail));
    EXPECT_EQ(own("1.citys.city1.arr0")[1], "g1038");
}

// The count is compared with the one before, since other cells may show a 13 too. One general more
// in city 0 must add exactly one such cell, and his removal must take it away again.
TEST_F(ListWalk, countsTheGeneralsWhoComeAndGo)
{
    choose("allcitys");
    const auto shown = [&](const char* count) { return std::ranges::count(eyes.texts(), count); };
    const auto before = shown("13");
    Notice::getInstance().SetNotice(
        ModuleName::shell, ShellEventType::UpData, list({ R"(2|gens.g9999|{"id":1,"cityID":0,"gtype":0,"unem":0})" }));
    app.step(100);
    EXPECT_EQ(shown("13"), before + 1);
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ "delobj|2.gens.g9999" }));
    app.step(100);
    EXPECT_EQ(shown("13"), before);
}

// Fetches the same city through its own node, through the node of all cities and through the root.
// The length of the node's name makes the number differ each time (8013, 8007, 8001), so what an
// earlier round left on the screen cannot satisfy a later one.
TEST_F(ListWalk, showsCitiesThatAreFetchedAnew)
{
    choose("allcitys");
    for (const std::string node : { "1.citys.city0", "1.citys", "1" }) {
        const auto people = std::to_string(8000 + node.size());
        // This changes the sandbox only; the client learns of it by the refobj order that follows.
        sandbox.set(ownUid(), "1.citys.city0.pNum", people);
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ "refobj|" + node }));
        EXPECT_TRUE(eyes.waitFor(people, 3)) << node;
    }
}

TEST_F(ListWalk, takesTapsAfterAFingerHasEndedOnTheMenuBar)
{
    choose("my");
    // A second finger starts on the list and is lifted at y 590, over the menu bar. If the list
    // went on waiting for that finger, the tap on the way back would not close it.
    Finger second(app.stage, 1);
    second.press({ 300, 300 });
    second.move({ 300, 590 });
    second.release({ 300, 590 });
    app.step(500);
    tapAt(back);
    EXPECT_FALSE(shows(ModuleName::userList));
}

// The tap is given while the list is open but takes effect only after the login has been ended. By
// then the player's data are gone, so the tap must not lead to the map, and a new login must still
// get there.
TEST_F(ListWalk, takesNoTapOnceItHasClosed)
{
    choose("my");
    finger.tap(back); // counts on the next frame
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ErrorOrder);
    app.step(100);
    EXPECT_FALSE(shows(ModuleName::map)) << "there is no player";
    EXPECT_TRUE(reachesTheMap());
}

TEST_F(ListWalk, comesBackFromAVisitAfterTheGiftAndARefusedList)
{
    ASSERT_TRUE(entersAs("1012")); // he is in no guild
    choose("userList");
    // Each of the two keys brings up a message that has to be confirmed. The list must remain
    // usable after both, so that a visit begun from its first row leads back to it.
    for (const auto* key : { MainUiEventType::Btn_Type_Gift, MainUiEventType::Btn_Type_GroupEnemy }) {
        ASSERT_TRUE(MenuTaps(finger).press(key));
        app.step(1000);
        ASSERT_TRUE(taps({ "确定" })) << key;
    }
    tapRow(0);
    ASSERT_TRUE(taps({ "查看" }));
    tapAt(back);
    EXPECT_TRUE(shows(ModuleName::userList));
}

// Follows one lord through the whole round: follow, curse, visit, unfollow and return. The order
// matters, because the second curse is refused only while the first still lasts, and the list of
// followed lords holds him only after the first step.
TEST_F(ListWalk, followsVisitsCursesAndComesHome)
{
    choose("my");
    eyes.save("lords");
    choose("enemy");
    tapRow(0);
    eyes.save("lords-bar");
    // Ties the first row to lord 1123, whose record the later steps check.
    EXPECT_TRUE(eyes.see(decodedName(sandbox.get("1123", "4.nickName"))));
    ASSERT_TRUE(taps({ "关注", "确定" }));
    EXPECT_TRUE(own("5.attention.u1123"));
    tapRow(0);
    ASSERT_TRUE(taps({ "诅咒" }));
    eyes.save("lords-curse");
    ASSERT_TRUE(eyes.see("花费10元宝诅咒这位主公，持续24小时") && taps({ "确定", "确定" }));
    tapRow(0);
    ASSERT_TRUE(taps({ "诅咒" }));
    ASSERT_TRUE(eyes.see("正在被诅咒") && taps({ "确定" }));
    tapRow(1);
    ASSERT_TRUE(taps({ "怨念", "确定", "确定" }));
    EXPECT_TRUE(sandbox.get("1124", "0.analytics.beGrudged.endTime"));

    tapRow(0);
    ASSERT_TRUE(taps({ "查看" }));
    EXPECT_EQ(ConstInfo::getInstance().currentMapUid, "1123");
    // The list is opened while the player is still in the other lord's world. The third row must
    // be lord 1123, as his entry is the one that has to vanish.
    choose("gz");
    tapRow(2);
    ASSERT_TRUE(taps({ "取消关注", "确定" }));
    EXPECT_FALSE(own("5.attention.u1123"));
    choose("Strategy");
    eyes.save("lords-none");
    // The way back does two things here: it closes the list and returns the player from the
    // visited world to his own.
    tapAt(back);
    EXPECT_TRUE(isOwnWorld() && shows(ModuleName::map) && !shows(ModuleName::userList));
}

TEST_F(ListWalk, theWorldsOfTheBestLordsAreClosed)
{
    choose(MainUiEventType::Btn_Type_Gs);
    tapRow(0);
    // The button for a letter proves that the row's buttons are out; without this check the
    // missing visit button would prove nothing.
    EXPECT_TRUE(eyes.see("写信"));
    EXPECT_FALSE(eyes.see("查看"));
}

TEST_F(ListWalk, writesToALordAboveTheMenu)
{
    choose("enemy");
    tapRow(0);
    ASSERT_TRUE(taps({ "写信" }));
    eyes.save("lords-mail");
    const auto active = View::getInstance().GetCurrentActiveUI();
    // Only the letter's box counts as active, though the list stays beneath it. The way back
    // therefore closes the letter alone and shows the list again.
    EXPECT_EQ(active, std::vector<std::string> { ModuleName::spbox });
    tapAt(back);
    EXPECT_TRUE(shows(ModuleName::userList) && !shows(ModuleName::spbox));
}

// A refused list must not replace the current one: the explanation has to belong to the lords on
// the screen. The user type is a bit, 1 shifted by the number of the list.
TEST_F(ListWalk, explainsTheLordsThatItShowsAfterARefusal)
{
    ASSERT_TRUE(entersAs("1003")); // he has no guild
    choose("enemy");
    choose("groupEnemy");
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_EQ(switchUserlist::getInstance().curItem->userType, 1u << UserListItem::Type_Enemy);

    // With no patience the app does not wait for the answer that the sandbox holds back, so the
    // next key can be chosen while the fans are still on their way. The old patience is restored
    // once the answer is let go.
    const auto patience = std::exchange(app.outside.patience, 0);
    sandbox.hold(BusinessType::RefreshDomainData);
    choose("fans");
    choose("groupEnemy"); // while the fans are awaited
    sandbox.letGo(BusinessType::RefreshDomainData);
    app.outside.patience = patience;
    app.step(2000);
    ASSERT_TRUE(taps({ "确定" }));
    EXPECT_EQ(switchUserlist::getInstance().curItem->userType, 1u << UserListItem::Type_Fans) << "as the menu has it";
}

TEST_F(ListWalk, entersAndLeavesTheDeadlyArea)
{
    choose("my");
    const auto item = make<UserListItem>();
    // The command is sent with an item made here, whose type bit selects the list, instead of
    // through a menu key.
    item->userType = 1u << UserListItem::Type_LifeAndDeath;
    Notice::getInstance().SetNotice(
        ModuleName::userList, UserListCommandName, record({ { "type", ETUserList::Start }, { "item", item } }));
    ASSERT_TRUE(taps({ "确定" }));
    tapRow(0);
    ASSERT_TRUE(taps({ "退出", "确定" }));
    EXPECT_EQ(own("0.analytics.isdiearea"), 0);
}

// The answer to the closed list arrives when the next one is already open. It must neither raise
// an error there nor leave it loading, and the player's own name shows that the right list is on
// the screen.
TEST_F(ListWalk, theLateAnswerForAClosedListDoesNotFailTheNextOne)
{
    choose("my");
    const auto patience = std::exchange(app.outside.patience, 0);
    sandbox.hold(BusinessType::GetList);
    choose("gs");
    Notice::getInstance().SetNotice(
        ModuleName::userList, UserListCommandName, record({ { "type", ETUserList::Close } }));
    choose("my");
    sandbox.letGo(BusinessType::GetList);
    app.outside.patience = patience;
    app.step(2000);
    EXPECT_FALSE(eyes.see(LanguageInfo::text("shell_load_php_error")));
    EXPECT_TRUE(eyes.see(decodedName(own("4.nickName"))) && !eyes.see("loading..."));
}

// The two keys load through different requests, and for both the sandbox gives an answer without
// any update. The error must come up, and once it is confirmed no new loading may start, or the
// player would go round in a circle.
TEST_F(ListWalk, anAnswerThatBringsNothingIsNotAskedForAgain)
{
    for (const auto& [type, menuKey] :
        { std::pair { BusinessType::GetList, "gs" }, { BusinessType::RefreshDomainData, "fans" } }) {
        sandbox.answer(
            type, record({ { "msg", "err" }, { "returnType", "" }, { "returnArea", "" }, { "update", list() } }));
        choose(menuKey);
        EXPECT_TRUE(eyes.see(LanguageInfo::text("shell_load_php_error"))) << menuKey;
        ASSERT_TRUE(taps({ "确定" }));
        EXPECT_FALSE(eyes.see("loading..."));
    }
}

// The login ends while a list is being loaded, so its answer never completes it. If the wait
// outlived the login, the next list would stay at its loading text.
TEST_F(ListWalk, aListThatANewLoginCutsOffIsNotAwaitedAnyMore)
{
    choose("my");
    Notice::getInstance().SetNotice(
        ModuleName::userList, UserListCommandName, record({ { "type", ETUserList::getUserInfoStart } }));
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ErrorOrder);
    app.step(1000);
    ASSERT_TRUE(reachesTheMap());
    sandbox.answer(BusinessType::GetList, record({ { "msg", "err" }, { "returnType", "" } }));
    choose("gs");
    EXPECT_FALSE(eyes.see("loading..."));
}

// The attack closes the list and the city's screen and leaves the map in its selecting state.
// Going back from there has to bring the main buttons and messages back.
TEST_F(ListWalk, anAttackFromTheListOfCitiesIsAimedOnTheMap)
{
    choose("citylist");
    ASSERT_TRUE(taps({ "襄阳", "出征" }));
    EXPECT_EQ(switchMap::getInstance().type, switchMap::MAPTYPE_SELECT);
    EXPECT_FALSE(shows(ModuleName::cityList) || shows(ModuleName::cityDetail));
    tapAt(back);
    EXPECT_TRUE(shows(ModuleName::mainuibtn) && shows(ModuleName::mainuimsg));
}

}

}
