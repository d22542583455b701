/*
 * Tests the world map as a player meets it: collecting taxes, opening a city's pop-up, picking a
 * city for another module, visiting other lords and reloading data. Most tests act through taps or
 * notices, let app.step run the frames, and then read city views, shown modules, text on the
 * screen or the bodies in answer. Much of the state lives in singletons such as View, switchMap
 * and ConstInfo, so the order of steps within a test matters. The last test has a fixture of its
 * own, because there the map's files must be gone before the login.
 */
#include "WorldMapTest.h"

#include "module/mainuibtn/stateswitch/switchMainUi.h"
#include "module/map/ForcesMap.h"
#include "services/Utilities.h"

namespace game {
namespace {

class WorldMap : public WorldMapTest {
protected:
    /** Visits a lord's world as the list of lords does, with the resources hidden and no way back to the own world. */
    void visit(const char* uid, const Value& lord)
    {
        View::getInstance().hideUi(ModuleName::mainuimsg);
        // An empty lord means the way home: visit("1001", {}) takes the first type, visit("1002",
        // diaochan) the second.
        switchMainUi::getInstance().setType(lord ? switchMainUi::TYPE_2nd : switchMainUi::TYPE_1st);
        // Set before the notice goes out, so that whoever hears of the change already finds the
        // new uid here.
        ConstInfo::getInstance().currentMapUid = uid;
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::WordChange, lord);
        app.step(3000);
    }
    // Gives the system time moved by the given seconds, as a text; a negative number gives a past
    // date. The time counts milliseconds, so inSeconds(600) adds 600000.
    static std::string inSeconds(double seconds)
    {
        return BaseFun::GetDatebyFormat(
            ConstInfo::getInstance().GET_SYSTEMTIME().time + seconds * 1000, "y-m-d h:i:s", true);
    }
    const Point ground { 560, 470 }; // no city is near
    /** Drags the map. */
    void dragsTo(Point end)
    {
        // Goes by way of (250, 175), then on to end. With backButton as the end, the finger is
        // released on the button, and the tests expect that this doesn't count as a tap on it.
        finger.press({ 450, 325 });
        finger.move({ 250, 175 });
        app.step(70);
        finger.move(end);
        app.step(70);
        finger.release(end);
        app.step(3000);
    }
    static constexpr Point backButton { 50, 25 };
    const Value diaochan = record({ { "uid", "1002" }, { "nickName", "貂蝉" }, { "getCityNum", 6 } });
};

TEST_F(WorldMap, letsThePlayerCollectTaxesAndLookAtCities)
{
    eyes.save("map");
    const int money = own("0.gameMoney").toInt();
    tapCity("city4"); // its time has run out
    app.step(2000);
    EXPECT_GT(own("0.gameMoney").toInt(), money);
    EXPECT_GT(own("1.citys.city4.timeRe").toInt(), 0);
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::spbox));

    tapCity("city11"); // a city of another lord
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::spbox));
    // Here clickState is 2 for the tapped city, 1 for another city of its lord and 0 for one of
    // the player's own.
    EXPECT_EQ(map().city("city11")->clickState, 2);
    EXPECT_EQ(map().city("city6")->clickState, 1); // a city of the same lord
    EXPECT_EQ(map().city("city0")->clickState, 0);
    // These views are keyed by the number alone, "11", while map().city takes "city11".
    const auto nameState = [](const char* city) { return map().mapContain->cityViewHashMap.get(city)->clickState; };
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::UpData, list({ "1|citys.city7.life|9" }));
    app.step(2000);
    EXPECT_EQ(nameState("11"), 2) << "after an update";
    EXPECT_EQ(nameState("6"), 1);
    EXPECT_EQ(nameState("0"), 0);
    eyes.save("map-city");
    finger.tap({ 20, 320 }); // beside the pop-up
    app.step(300);
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::spbox));

    Notice::getInstance().SetNotice(ModuleName::mainuibtn, "MainUiOrder", "userList"); // closes the message line
    app.step(1000);
    finger.tap({ 50, 25 });
    app.step(1000);
    tapCity("city11");
    EXPECT_TRUE(eyes.see("曹操(孟德)的势力"));
}

TEST_F(WorldMap, namesAForceOnTheMessageLineOnlyWhileItsCitiesAreNamed)
{
    for (const auto& [key, city] : own("1.citys").fields())
        city.set("timeRe", 9999); // as the end of a timer resets the names, too
    const auto told = "曹操(孟德)的势力";
    const auto post = [](const char* name, const std::string& body) {
        Notice::getInstance().SetNotice(ModuleName::shell, name, list({ body }));
    };
    const auto sendNews = [&](const std::string& news) { post(ShellEventType::ActOrder, "msgline|" + news + "|2"); };
    // Taps only if a pop-up is open, since a tap that reaches the map may itself end the naming,
    // which is what the test is about.
    const auto closePopUp = [&] {
        if (View::getInstance().isShown(ModuleName::spbox))
            finger.tap({ 20, 320 });
        app.step(400);
    };
    const std::pair<const char*, std::function<void()>> ways[] {
        { "a tap on the ground", [&] { finger.tap(ground); } },
        { "a tap on an own city", [&] { tapCity("city0"); } },
        { "an update that resets the names", [&] { post(ShellEventType::UpData, "1|citys.city7.life|9"); } },
        { "two fingers", [&] { pinch(); } },
    };
    for (const auto& [way, go] : ways) {
        tapCity("city11");
        closePopUp();
        // Both pieces of news are sent while the force is named, and must appear one after the
        // other once go() has ended the naming. The tap on city6 between them checks that a second
        // city of the same force doesn't lose the first one.
        sendNews("one");
        tapCity("city6"); // of the same force
        closePopUp();
        sendNews("two");
        app.step(1000);
        EXPECT_TRUE(eyes.see(told)) << way;
        go();
        EXPECT_TRUE(eyes.waitFor("one", 2)) << way;
        app.step(1000);
        EXPECT_FALSE(eyes.see(told)) << way;
        EXPECT_TRUE(eyes.waitFor("two", 2)) << way;
        closePopUp();
        app.step(3000);
    }

    // No step runs between the three taps, so the last one must cancel the name that the first one
    // asked for before it was ever drawn.
    for (const auto& place : { placeOf("city11"), Point { 20, 320 }, ground }) // before the next frame
        finger.tap(place);
    sendNews("three");
    EXPECT_TRUE(eyes.waitFor("three", 3));
    EXPECT_FALSE(eyes.see(told));
}

TEST_F(WorldMap, leadsADoubleTapOnACityToItsPopUp)
{
    const auto tapTwice = [&](const char* city) {
        // Steps 150 between the taps and 1000 after the second. If the second tap were taken as
        // one beside the pop-up, the pop-up would be gone at the end.
        for (const double pause : { 150, 1000 }) {
            finger.tap(placeOf(city));
            app.step(pause);
        }
        return View::getInstance().isShown(ModuleName::spbox) && map().city(city)->clickState == 2;
    };
    EXPECT_TRUE(tapTwice("city11"));
    EXPECT_TRUE(tapTwice("city28")) << "the first tap has closed the other city's pop-up";
}

TEST_F(WorldMap, takesTapsAfterTwoFingersHaveClosedThePopUp)
{
    tapCity("city11");
    ASSERT_TRUE(View::getInstance().isShown(ModuleName::spbox));
    pinch();
    // Has to hold before the next tap, or the last check could pass with the old pop-up still
    // open.
    ASSERT_FALSE(View::getInstance().isShown(ModuleName::spbox));
    tapCity("city11");
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::spbox));
}

TEST_F(WorldMap, takesNoOrdersFromAPopUpUnderTheLoadingTip)
{
    tapCity("city0");
    const auto waiting = make<BasePatterns>();
    waiting->ShowLoadingTip();
    const auto opensTheCity = [&] {
        EXPECT_TRUE(eyes.tap("详情"));
        app.step(1000);
        return View::getInstance().isShown(ModuleName::cityDetail);
    };
    EXPECT_FALSE(opensTheCity());
    waiting->HideLoadingTip();
    EXPECT_TRUE(opensTheCity());
}

TEST_F(WorldMap, closesThePopUpOfACityThatIsFetchedAnew)
{
    for (const auto* act : { "refobj|1.citys.city11", "refobj|1.citys" }) {
        tapCity("city11");
        ASSERT_TRUE(View::getInstance().isShown(ModuleName::spbox));
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ act }));
        app.step(2000);
        EXPECT_FALSE(View::getInstance().isShown(ModuleName::spbox)) << act;
    }
}

TEST_F(WorldMap, opensWhereItWasClosed)
{
    const auto corner = [] { return std::round(map().mapContain->x); };
    const double before = corner();
    finger.press({ 700, 500 });
    // The finger goes from 700 to 450, thus 250 to the left; the check below asks for more than
    // 200 and leaves the rest as slack.
    for (int x = 700; x > 400; x -= 50) {
        finger.move({ double(x), 500 });
        app.step(70);
    }
    finger.release({ 450, 500 });
    app.step(3000);
    const double after = corner();
    EXPECT_LT(after, before - 200);

    View::getInstance().hideUi(ModuleName::map);
    app.step(500);
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::map);
    app.step(5000);
    // The corner is rounded to whole numbers, so a tiny shift can already make a difference of 1.
    EXPECT_NEAR(corner(), after, 1);
    tapCity("city5");
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::spbox));

    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ErrorOrder);
    ASSERT_TRUE(reachesTheMap());
    app.step(5000);
    // The kept place must be forgotten here: the drag took the corner more than 200 to the left,
    // and now it has to be more than 100 to the right of that again.
    EXPECT_GT(corner(), after + 100) << "after a new login, maybe as another lord";
}

TEST_F(WorldMap, letsThePlayerPickACityForAnotherModule)
{
    Notice::getInstance().AddListener(ModuleName::fightHandle, "cmdfighthandle", handler(answer.get(), &Answer::hear));
    // Begins with clearStyle, so that nothing of an earlier question remains, and sends
    // StartModule last, when the question is complete.
    const auto ask = [&] {
        auto& question = switchMap::getInstance();
        question.clearStyle();
        question.type = switchMap::MAPTYPE_SELECT;
        question.sltCityArr = list({ "city6", "city7", "city11" });
        question.markCityArr = list({ "city0" });
        question.moduleName = ModuleName::fightHandle;
        question.commandName = "cmdfighthandle";
        question.callBackObj = record({ { "curSetType", "settargetcityid" } });
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::map);
        app.step(2000);
    };
    ask();
    eyes.save("map-select");
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::MsgLine));
    tapCity("city28"); // can't be picked
    EXPECT_TRUE(answer->bodies.empty());
    tapCity("city11");
    ASSERT_EQ(answer->bodies.size(), 1);
    // The asker gets its callBackObj back unchanged, with the picked city added as cityid.
    EXPECT_EQ(writeJson(answer->bodies[0]), R"({"callBackObj":{"curSetType":"settargetcityid"},"cityid":"city11"})");
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::MsgLine));

    ask();
    dragsTo(backButton);
    EXPECT_EQ(answer->bodies.size(), 1);
    pinch(); // closes all windows, but the question stays
    finger.tap({ 50, 25 }); // goes back
    ASSERT_EQ(answer->bodies.size(), 2);
    // Going back answers as well, but with an empty cityid, and it ends the question: the type is
    // normal again.
    EXPECT_EQ(answer->bodies[1]["cityid"], "");
    EXPECT_EQ(switchMap::getInstance().type, switchMap::MAPTYPE_NORMAL);

    ask();
    // Withdraws the question without an answer, so the count must stay at 2 from here on.
    switchMap::getInstance().clearStyle();
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::map);
    EXPECT_EQ(map().mapContain->cityViewHashMap.get("0")->clickState, 1);
    finger.tap({ 50, 25 }); // the button is gone
    EXPECT_EQ(answer->bodies.size(), 2);

    tapCity("city11");
    EXPECT_TRUE(eyes.see("的势力"));
    auto& question = switchMap::getInstance();
    question.type = switchMap::MAPTYPE_SELECT;
    question.sltCityArr = list({ "city0" }); // the only one is picked at once
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::map);
    app.step(1000);
    EXPECT_FALSE(eyes.see("的势力")) << "its cities aren't named any more";
}

TEST_F(WorldMap, showsTheWorldOfAnotherLord)
{
    Notice::getInstance().AddListener(ModuleName::mainuibtn, "MainUiOrder", handler(answer.get(), &Answer::hear));
    visit("1002", diaochan);
    eyes.save("map-other");
    ASSERT_TRUE(map().city("city3")->cityData);
    // ctype depends on whose world is shown: 0 for city3 here, where it is the visited lord's own,
    // but 1 when the player is home again.
    EXPECT_EQ(map().city("city3")->cityData["ctype"], 0);
    EXPECT_FALSE(map().city("city3")->cityData["spy"]);
    tapCity("city11");
    EXPECT_TRUE(eyes.see("的势力"));
    finger.tap({ 20, 320 });
    app.step(300);

    dragsTo(backButton);
    EXPECT_TRUE(answer->bodies.empty());
    finger.tap(backButton); // to the list of lords
    EXPECT_EQ(answer->bodies.size(), 1);
    visit("1001", {});
    EXPECT_EQ(map().city("city3")->cityData["ctype"], 1);
    EXPECT_EQ(map().city("city12")->cityData["ctype"], 0);
    EXPECT_TRUE(map().city("city12")->cityData["spy"]);

    visit("1002", diaochan);
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ShellAct, record({ { "type", "showMyWorld" } }));
    app.step(3000);
    finger.tap({ 50, 25 }); // the back button is gone
    EXPECT_EQ(answer->bodies.size(), 1);
}

TEST_F(WorldMap, keepsUpWithDataThatAreFetchedAnew)
{
    // Each path renews another part of the data: the cities, the whole node "1" around them, or
    // node "0" beside it. The spy mark of city12 has to be there after each of them.
    for (const std::string path : { "1.citys", "1", "0" }) {
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ "refobj|" + path }));
        app.step(3000);
        tapCity("city11");
        EXPECT_TRUE(View::getInstance().isShown(ModuleName::spbox)) << path;
        EXPECT_TRUE(map().city("city12")->cityData["spy"]) << path;
        finger.tap({ 20, 320 });
        app.step(300);
    }
}

TEST_F(WorldMap, colorsACityThatIsFetchedAnewByItsHolder)
{
    const auto colorOf = [](const char* city) { return ForcesMap::getInstance().getForceColor(city); };
    const auto former = colorOf("11");
    // The loop tells holders apart by color, so it would prove nothing if both colors were the
    // same.
    EXPECT_NE(former, colorOf("0"));
    for (const std::string node : { "1.citys.city11", "1.citys", "1" })
        for (const bool isOwn : { true, false }) {
            // Each node is tried with the city made the player's own and then given back, so the
            // next node starts from the former color again.
            sandbox.set(ownUid(), "1.citys.city11.ctype", isOwn ? 0 : 1);
            Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ "refobj|" + node }));
            app.step(2000);
            EXPECT_EQ(colorOf("11"), isOwn ? colorOf("0") : former) << node;
        }
}

TEST_F(WorldMap, staysWithTheWorldThatWasAskedForLast)
{
    constexpr int playerData = 0;
    // An error in place of the lord's data must not leave the old world standing; the map has to
    // ask once more.
    sandbox.answer(playerData, record({ { "msg", "err" }, { "returndata", nullptr } }));
    visit("1002", diaochan);
    app.step(5000); // asks again
    EXPECT_EQ(map().city("city3")->cityData["ctype"], 0);
    visit("1001", {});

    Notice::getInstance().AddListener(ModuleName::mainuibtn, "MainUiOrder", handler(answer.get(), &Answer::hear));
    app.outside.patience = 0;
    sandbox.hold(playerData);
    visit("1003", record({ { "uid", "1003" } }));
    EXPECT_FALSE(map().mapContain->cityViewHashMap.get("0")->titleSp->visible) << "the name of an own city";
    finger.tap({ 50, 25 }); // the way back doesn't wait for the lord's data
    EXPECT_EQ(answer->bodies.size(), 1);
    // The player goes home while the answer for 1003 is still held. Once let go, it comes too late
    // and must not replace the world that was asked for last.
    visit("1001", {});
    sandbox.letGo(playerData);
    app.outside.patience = longestWait;
    app.step(3000);
    EXPECT_EQ(map().city("city12")->cityData["ctype"], 0); // nobody else has it
}

TEST_F(WorldMap, tellsNothingOfALordWhomThePlayerHasLeftAgain)
{
    constexpr int playerData = 0;
    // The time lies 9000 seconds ahead, so a visit to this lord brings the message about his
    // protection. The first visit is left before his data arrive and must stay silent; the second
    // one must show the message.
    sandbox.change("1102", record({ { "0", record({ { "canWarTime", inSeconds(9000) } }) } }));
    Notice::getInstance().SetNotice(ModuleName::mainuibtn, "MainUiOrder", "userList");
    app.step(3000);
    const auto visitThird = [&] {
        finger.tap({ 300, 200 });
        app.step(1000);
        EXPECT_TRUE(eyes.tap("查看", 0));
        app.step(3000);
    };
    app.outside.patience = 0;
    sandbox.hold(playerData);
    visitThird();
    finger.tap({ 50, 25 });
    app.step(1000);
    sandbox.letGo(playerData);
    app.outside.patience = longestWait;
    app.step(3000);
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::MsgLine)) << "it would lie on the list";
    visitThird();
    EXPECT_TRUE(eyes.see("该主公受到保护"));
}

TEST_F(WorldMap, tellsWhatIsKnownOfLordsAndCities)
{
    // Joins the texts heard since the last call, each followed by a slash, and empties the list in
    // the same go. A call whose result isn't used just clears it.
    const auto texts = [&] {
        std::string all;
        for (const auto& body : std::exchange(answer->bodies, {}))
            all += body["text"].toText() + "/";
        return all;
    };
    Notice::getInstance().AddListener(ModuleName::MsgLine, "MsgLineOrder", handler(answer.get(), &Answer::hear));
    // This is 9040 seconds ahead, 40 more than 2 hours and 30 minutes, so the time that passes
    // during the visit doesn't turn the text into 29 minutes.
    sandbox.change("1002",
        record({ { "0",
            record({ { "canWarTime", inSeconds(2.5 * 3600 + 40) },
                { "analytics", record({ { "loginTime", inSeconds(-25 * 86400) } }) } }) } }));
    visit("1002", diaochan);
    const auto told = texts();
    EXPECT_NE(told.find("2小时30分钟"), told.npos) << told;
    EXPECT_NE(told.find("离开超过20天"), told.npos) << told; // 25 in truth
    // The key joins the lord's uid and the city, as in 1002_city3; for the player's own world the
    // part before the underscore is empty, as in _city11 below.
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::UpData,
        list({ "1|intelligence.1002_city3|" + writeJson(record({ { "expTime", inSeconds(600) } })) }));
    app.step(2000);
    EXPECT_TRUE(map().mapContain->cityViewHashMap.get("3")->vo()->spy);
    tapCity("city11");
    EXPECT_TRUE(eyes.waitFor("的势力", 1));
    finger.tap({ 20, 320 }); // beside the pop-up
    app.step(400);
    finger.tap(ground);
    EXPECT_TRUE(eyes.waitFor("离开超过20天", 1));
    tapCity("city3"); // his own
    app.step(1000);
    EXPECT_TRUE(eyes.see("离开超过20天"));
    texts();
    visit("1001", {});
    // Two bodies, one with an empty text and one with a blank, join to "/ /".
    EXPECT_EQ(texts(), "/ /"); // the line is free again, and empty

    EXPECT_FALSE(own("1.citys.city11.spy"));
    // With 4 seconds to go, the mark must be there at once, without a frame in between, and must
    // outlast the fetching of all cities. It has to end in the 8000 that are stepped at the low
    // frame rate.
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::UpData,
        list({ "1|intelligence._city11|" + writeJson(record({ { "expTime", inSeconds(4) } })) }));
    EXPECT_TRUE(own("1.citys.city11.spy"));
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ "refobj|1.citys" }));
    app.step(1000);
    EXPECT_TRUE(own("1.citys.city11.spy"));
    app.setFrameRate(5); // as on a slow device
    app.step(8000);
    EXPECT_FALSE(own("1.citys.city11.spy"));
}

/** A map whose files can't be read yet. */
class MapWithoutFiles : public WholeGameTest { };

TEST_F(MapWithoutFiles, opensWhenTheyAreThere)
{
    const std::filesystem::path files = Files::place(Files::Folder::application) + "/res/mapres",
                                away = files.string() + "-";
    // Renamed before the login, so that the map's first try to load already finds nothing.
    std::filesystem::rename(files, away);
    isKnownAs("1001");
    reachesTheMap();
    EXPECT_TRUE(eyes.tap("确定", 40)); // the message after ten more tries
    EXPECT_FALSE(CMap::getInstance().isReady);

    std::filesystem::rename(away, files);
    // With the files back in place, opening the map again must be enough to load them; no new
    // login is made.
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, ModuleName::map);
    app.step(5000);
    EXPECT_TRUE(CMap::getInstance().isReady);
}

}
}
