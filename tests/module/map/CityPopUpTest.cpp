/*
 * Checks the pop-up that appears beside a city on the map, and the texts that describe a city. The
 * pop-up works from one record of data: a refresh decides which buttons are offered, and a tap on
 * one fills the shared state of the next screen, sends its notice and closes the pop-up. The tests
 * show it for differing cities, read the buttons from the screen and compare the state and the
 * notices. Its placing and the choice of texts are checked without showing it.
 */
#include "module/AlwaysThereTest.h"

#include "module/challengeActive/stateswitch/switchChallenge.h"
#include "module/citydetail/stateswitch/switchCityDetail.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/map/constInfo/MapNames.h"
#include "module/map/rules/describeCity.h"
#include "module/map/ui/SCityDetail.h"

namespace game {

namespace {

class CityPopUp : public AlwaysThereTest {
protected:
    CityPopUp()
    {
        auto& player = ConstInfo::getInstance();
        player.uid = player.currentMapUid = "7";
        for (const auto* module : { ModuleName::map, ModuleName::cityDetail, ModuleName::fightHandle })
            Facade::getInstance().registerModule(module);
        // The pop-up and its usual data are members with initializers, so both exist before this
        // body runs.
        popUp->init();
        popUp->moduleName = ModuleName::map;
        popUp->dbItem = usual;
    }

    /** Shows the pop-up for a city, as the map does. */
    void show(const Value& city, const std::string& uid = "7")
    {
        auto& shown = popUp->dbItem;
        shown.UID = ConstInfo::getInstance().currentMapUid = uid;
        // The city's data are made anew at each call, so changes by an earlier case do not leak.
        // The other fields of dbItem, such as the activities and the cities that can be attacked,
        // stay as a test has set them.
        shown.cData = record({ { "id", 3 }, { "cid", 3 }, { "ctype", 0 }, { "masterID", "12" }, { "level", 4 },
            { "life", 100 }, { "maxLife", 100 }, { "pNum", 900 }, { "timeRe", 3725 }, { "status", 0 } });
        for (const auto& [name, value] : city.fields())
            shown.cData.set(name, value);
        caller->AddDisObjInTopLevel(popUp);
        popUp->refresh();
        app.step(100);
    }
    bool isShown() const { return popUp->isOnStage(); }
    /** The labels of the buttons that show. */
    std::string buttons() const
    {
        // Joins the labels in the order of this array, not in their order on the screen, so
        // expected strings have to follow the array too.
        std::string all;
        for (const auto* label : { "武将", "详情", "出征", "攻打", "讨伐", "掠夺", "刺探", "修缮", "升级", "活动" })
            if (std::ranges::count(eyes.texts(), label))
                all += label;
        return all;
    }

    // The numbers set the limits for the cases: city 3 can be plundered, an upgrade needs 500
    // people and 25 is the highest level. The default city has 900 people, level 4 and full life,
    // so it is offered an upgrade.
    const SCDDB usual { .UID = "7",
        .cID = "city3",
        .cName = "洛阳",
        .cityConfData = record({ { "name", "洛阳" } }),
        .globalCenterPos = { 400, 200, 120, 36 },
        .cMsg = "百姓安居乐业，都念主公的恩德。",
        .canAttackOther = list({ 3 }),
        .genJogs = 12,
        .genOpps = 3,
        .loginDays = 9,
        .fightTimes = 5,
        .fightNeedtime = 1800,
        .limitFightTimes = 2,
        .cityUpdatePeople = 500,
        .maxCityLevel = 25 };
    const Ref<SCityDetail> popUp = make<SCityDetail>();
};

TEST_F(CityPopUp, offersWhatCanBeDoneWithTheCity)
{
    struct Case {
        const char* picture;
        Value city;
        const char* buttons;
        std::string uid = "7";
    };
    // A city with 400 people still offers the upgrade, as the refusal comes only with the tap.
    // Damage puts the repair in its place, while a running upgrade or the highest level removes
    // it. A city that is already spied on loses the spying button. The same city in world 8 can be
    // plundered instead of attacked.
    const Case cases[] {
        { "own", {}, "武将详情出征升级" },
        { "ownPoor", record({ { "pNum", 400 } }), "武将详情出征升级" },
        { "ownDamaged", record({ { "life", 40 } }), "武将详情出征修缮" },
        { "ownUpgrading", record({ { "status", 1 } }), "武将详情出征" },
        { "ownHighest", record({ { "level", 25 } }), "武将详情出征" },
        { "foreign", record({ { "ctype", 1 } }), "武将详情攻打刺探" },
        { "foreignSpied", record({ { "ctype", 1 }, { "spy", true } }), "武将详情攻打" },
        { "special", record({ { "ctype", 2 }, { "fieldWarTime", "2015-03-05 05:50:00" } }), "武将详情讨伐刺探" },
        { "specialLong", record({ { "ctype", 2 }, { "fieldWarTime", "2015-03-05 07:30:00" } }), "武将详情讨伐刺探" },
        { "specialFree", record({ { "ctype", 3 } }), "武将详情讨伐刺探" },
        { "otherWorld", {}, "武将详情掠夺刺探", "8" },
    };
    for (const auto& [picture, city, expected, uid] : cases) {
        show(city, uid);
        EXPECT_EQ(buttons(), expected) << picture;
        eyes.save(std::string("cityPopUp-") + picture);
        popUp->close();
    }
    // City 3 is no longer on the list, so plundering disappears while spying stays.
    popUp->dbItem.canAttackOther = list({ 4 });
    show({}, "8");
    EXPECT_EQ(buttons(), "武将详情刺探");
}

TEST_F(CityPopUp, leadsToTheActivitiesOfTheCity)
{
    const auto activity = [](int type, const char* city) {
        return record({ { "type", type }, { "activeCity", list({ city }) } });
    };
    struct Case {
        Value activities;
        int kind;
        bool isOffered;
    };
    // An activity counts only if it names this city and its type suits the kind of city: type 4 is
    // offered for kind 2 but not for kind 0. In the last case one entry has the wrong type, one
    // names another city and one names none.
    const Case cases[] {
        { list({ activity(1, "city3") }), 0, true },
        { list({ activity(4, "city3") }), 0, false },
        { list({ activity(4, "city3") }), 2, true },
        { list({ activity(0, "city3"), activity(1, "city4"), record({ { "type", 1 } }) }), 1, false },
    };
    for (const auto& [activities, kind, isOffered] : cases) {
        popUp->dbItem.actWarConData = activities;
        show(record({ { "ctype", kind } }));
        EXPECT_EQ(eyes.see("活动"), isOffered);
    }
    popUp->dbItem.actWarConData = cases[0].activities;
    show({});
    eyes.save("cityPopUp-activity");
    listen(ModuleName::shell, ShellEventType::StartModule);
    EXPECT_TRUE(eyes.tap("活动"));
    EXPECT_EQ(switchChallenge::getInstance().cityID, "city3");
    EXPECT_EQ(bodies(), std::vector<Value>({ ModuleName::challenge }));
    EXPECT_FALSE(isShown());
}

TEST_F(CityPopUp, closesByATapBesideIt)
{
    show({});
    // The title ends at x 400 + 120 = 520 and the panel begins there, so this tap lies just inside
    // it and must not close it.
    finger.tap({ 530, 460 }); // on the panel, between its buttons
    EXPECT_TRUE(isShown());
    finger.tap({ 400, 100 });
    EXPECT_FALSE(isShown());
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::spbox));
}

// 400 people are fewer than the 500 needed. The refusal must leave the pop-up open and send no
// order.
TEST_F(CityPopUp, refusesAnUpgradeWithTooFewPeople)
{
    listen(ModuleName::cityDetail, "citydetail");
    show(record({ { "pNum", 400 } }));
    eyes.tap("升级");
    EXPECT_TRUE(eyes.see("升级需要人口500，现在只有400"));
    EXPECT_TRUE(isShown());
    EXPECT_TRUE(bodies().empty());
}

TEST_F(CityPopUp, ordersTheUpgradeThatItHasOffered)
{
    listen(ModuleName::cityDetail, "citydetail");
    show(record());
    // The data change after the buttons were made, without a refresh. The order still goes out, so
    // the tap follows what was offered and does not test the people again.
    popUp->dbItem.cData.set("pNum", 400);
    eyes.tap("升级");
    EXPECT_EQ(bodies().size(), 1u);
}

// The same pop-up is shown three times. A countdown that ran out in the second showing must leave
// nothing behind, so the third picture has to equal the first byte for byte.
TEST_F(CityPopUp, showsTheTimeLeftAtOnceAfterAnotherHasRunOut)
{
    const auto look = [&] {
        show(record({ { "status", 1 } }));
        Picture picture(960, 640);
        picture.draw(*popUp);
        popUp->close();
        return picture.png();
    };
    const auto usualLook = look();
    show(record({ { "status", 1 }, { "timeRe", 1 } }));
    // Two seconds let the one second that is left run out while the pop-up is open.
    app.step(2000);
    popUp->close();
    EXPECT_TRUE(look() == usualLook);
}

TEST_F(CityPopUp, startsTheActionsOfTheCitysScreen)
{
    listen(ModuleName::cityDetail, "citydetail");
    show(record({ { "ctype", 1 } }), "8");
    eyes.tap("刺探");
    const auto started = bodies();
    ASSERT_EQ(started.size(), 1u);
    // Compares only the fields named here, so the command may carry more. The city goes out as the
    // text "3", without the prefix that other screens use.
    for (const auto& [name, value] : record(
             { { "type", "diebao" }, { "cid", "3" }, { "cityName", "洛阳" }, { "start", 1 }, { "startUid", "8" },
                 { "cityLevel", 4 },
                 { "donotback", true } }).fields())
        EXPECT_EQ(started[0][name], value) << name.toText();
    EXPECT_FALSE(isShown());
}

TEST_F(CityPopUp, opensTheListOfGeneralsAndTheCitysScreen)
{
    app.classes.add<CUi>("module.lists.genlist.ui.GenList"); // the real one needs generals to show
    show({}, "8");
    listen(ModuleName::shell, ShellEventType::StartModule);
    eyes.tap("武将");
    const auto& generals = switchGenDisplay::getInstance().getItem();
    EXPECT_EQ(generals.UID, "8");
    // The list of generals takes the bare number, while the city's screen below takes the full key
    // "city3".
    EXPECT_EQ(writeJson(generals.switch_showCity), R"(["3"])");
    EXPECT_FALSE(generals.switch_hideAppoint);
    EXPECT_EQ(generals.control_selectGensTip, "洛阳的武将");
    EXPECT_EQ(bodies(), std::vector<Value>({ ModuleName::genList }));
    EXPECT_FALSE(isShown());

    show({}, "8");
    // Empties what has been heard so far, so that the next check sees only the notice of the
    // second tap.
    bodies();
    eyes.tap("详情");
    EXPECT_EQ(writeJson(switchCityDetail::getInstance().cityid), R"(["city3"])");
    EXPECT_EQ(switchCityDetail::getInstance().UID, "8");
    EXPECT_EQ(bodies(), std::vector<Value>({ ModuleName::cityDetail }));
}

// An own city becomes the start of the march and leaves the target open. An attacked city becomes
// the target and leaves the start open. When plundering, the player's city of the same name is the
// start and the one in world 8 the target.
TEST_F(CityPopUp, startsTheAttackFromOrAgainstTheCity)
{
    struct Case {
        Value city;
        const char* button;
        std::string uid, departure, target, targetUid;
    };
    const Case cases[] {
        { {}, "出征", "7", "city3", "", "7" },
        { record({ { "ctype", 1 } }), "攻打", "7", "", "city3", "7" },
        { {}, "掠夺", "8", "city3", "city3", "8" },
    };
    // Gives the player city 3 in his own world, without which plundering is refused.
    notice(ShellEventType::UpData, list({ "1|citys.city3.ctype|0" }));
    listen(ModuleName::fightHandle, "cmdfighthandle");
    for (const auto& [city, button, uid, departure, target, targetUid] : cases) {
        show(city, uid);
        eyes.tap(button);
        const auto& wizard = switchFightHandle::getInstance();
        EXPECT_EQ(wizard.departureCityID, departure);
        EXPECT_EQ(wizard.targetCityID, target);
        EXPECT_EQ(wizard.targetUID, targetUid);
        EXPECT_FALSE(wizard.movingStatus);
        EXPECT_EQ(bodies().size(), 1u);
        EXPECT_FALSE(isShown());
        // The wizard's message has to be confirmed in each round, or it would still lie over the
        // pop-up of the next case.
        EXPECT_TRUE(eyes.tap("确定")); // the wizard finds no roads and no generals here
        app.step(1000);
    }
}

// The two refusals come one after the other. At first the player does not hold city 3 in his own
// world; once he does, the city in world 8 has the master -1 and counts as empty. Neither may
// start the wizard.
TEST_F(CityPopUp, plundersOnlyFromAnOwnCityAndNoEmptyOne)
{
    listen(ModuleName::fightHandle, "cmdfighthandle");
    show({}, "8");
    eyes.tap("掠夺");
    EXPECT_TRUE(eyes.see("主公尚未占领自己天下的洛阳"));
    eyes.tap("确定");
    notice(ShellEventType::UpData, list({ "1|citys.city3.ctype|0" }));
    show(record({ { "ctype", 1 }, { "masterID", "-1" } }), "8");
    eyes.tap("掠夺");
    EXPECT_TRUE(eyes.see("这是一座空城"));
    EXPECT_TRUE(bodies().empty());
}

TEST(CityPopUpPlace, staysInItsRoomBesideTheTitle)
{
    struct Case {
        Rectangle title;
        Point corner;
    };
    // The room reaches from 135 to 825 across and from 95 to 495 down. For a panel of 220 by 285
    // the lowest corner is therefore y 495 - 285 = 210.
    const Rectangle room { 135, 95, 690, 400 };
    // The usual place is right of the title: 300 + 120 = 420. If there is no room, it goes to the
    // left: 700 - 220 = 480. A title above the room gets the panel beneath it, at 80 + 36 = 116,
    // and a corner that would fall outside is moved to the edge, as 20 + 36 = 56 becomes 95.
    const Case cases[] {
        { { 300, 150, 120, 36 }, { 420, 150 } },
        { { 300, 80, 120, 36 }, { 300, 116 } }, // below, for a city at the upper edge
        { { 300, 20, 120, 36 }, { 300, 95 } },
        { { 600, 80, 120, 36 }, { 605, 116 } },
        { { 300, 400, 120, 36 }, { 420, 210 } }, // up from the lower edge
        { { 700, 150, 100, 36 }, { 480, 150 } }, // to the left
        { { -40, 150, 100, 36 }, { 135, 150 } },
    };
    for (const auto& [title, corner] : cases) {
        const auto found = SCityDetail::placeBeside(title, { 220, 285 }, room);
        EXPECT_EQ(found, corner) << title.x << "," << title.y << ": " << found.x << "," << found.y;
    }
}

class CityTexts : public AlwaysThereTest {
protected:
    CityTexts()
    {
        auto& player = ConstInfo::getInstance();
        player.uid = player.currentMapUid = "7";
        // City 3 is the only one that can be attacked in another world, and city 9 the only one
        // with a text of its own.
        giveTables(record({ { "pubinfo",
            record(
                { { "canAttCityArr", list({ 3 }) }, { "smallCitydetailTip", record({ { "city9", "龙门" } }) } }) } }));
        auto& texts = LanguageInfo::getInstance().info;
        // Every pool gets a single text that is its own name, so a result tells directly which
        // pool it came from.
        texts = record();
        for (const auto* pool : { "generic", "bandit", "god", "my_AI", "my_myHosted", "my_myControl", "other_AI",
                 "other_canAttack", "other_cannotAttack" }) {
            const auto key = std::string("sCityDetail_") + pool;
            // The number of texts for bandits is kept under a key spelled gandit, while the texts
            // themselves are under bandit; both spellings are needed for this pool to be found.
            texts.set((pool == std::string("bandit") ? "sCityDetail_gandit" : key) + "_descNum", "1");
            texts.set(key + "_desc0", pool);
        }
    }
};

TEST_F(CityTexts, suitTheCityAndWhoeverLooksAtIt)
{
    struct Case {
        Value city;
        std::vector<std::string> own, foreign;
    };
    const auto city = [](int id, int kind, int hosted = 0) {
        return record({ { "id", id }, { "cid", id }, { "ctype", kind }, { "isHosted", hosted } });
    };
    // The text of its own is used for city 9 only when it is of kind 1 and seen in the player's
    // own world. A hosted city has its own pool at home, and abroad the list of attackable cities
    // decides. Kinds 2 and 3 draw from two pools wherever they are seen, and an unknown kind gives
    // an empty text.
    const Case cases[] {
        { city(3, 0), { "my_myControl" }, { "other_canAttack" } },
        { city(4, 0, 1), { "my_myHosted" }, { "other_cannotAttack" } },
        { city(9, 0), { "my_myControl" }, { "other_cannotAttack" } },
        { city(9, 1), { "龙门" }, { "other_AI" } },
        { city(5, 1), { "my_AI" }, { "other_AI" } },
        { city(5, 2), { "bandit", "generic" }, { "bandit", "generic" } },
        { city(5, 3), { "generic", "god" }, { "generic", "god" } },
        { city(5, 7), { "" }, { "" } },
    };
    // The text is drawn at random, so 50 draws are gathered to meet both pools where there are
    // two. The set drops repeats and sorts, which is why the expected names stand in alphabetical
    // order.
    const auto heard = [](const std::string& uid, const Value& city) {
        std::set<std::string> texts;
        for (int i = 0; i < 50; ++i)
            texts.insert(describeCity::getInstance().describeCityByCityData(uid, city).toText());
        return std::vector(texts.begin(), texts.end());
    };
    for (const auto& [city, own, foreign] : cases) {
        EXPECT_EQ(heard("7", city), own);
        EXPECT_EQ(heard("8", city), foreign);
    }
}

}

}
