/*
 * Checks the store of player data: how server updates are merged and announced, when a question is
 * answered from memory or fetched, and how the data is fetched anew after a reply was lost. Tests
 * act mostly through shell notices, as the running game does, then step the clock so that the stub
 * server can answer. Results are read from the store, from the recorded changes or from the
 * requests that went out. Many tests keep a record across an update, because screens hold such
 * records and have to see later changes in them. The order of steps matters, since told() and
 * asked() empty what they return and later cases build on data left by earlier ones.
 */
#include "ShellTest.h"

#include "app/AskDataItem.h"
#include "app/BusinessType.h"
#include "module/map/proxy/ProxyMap.h"
#include "support/LostReplies.h"

namespace game {
namespace {

class PlayerData : public ShellTest {
protected:
    PlayerData()
    {
        // The base class is already listening at this point, so the final false matters: it keeps
        // this seeding out of what told() returns first.
        players()->UpData("7",
            readJson(R"({"0":{"foods":5,"vipLevel":1},"1":{"citys":{"city3":{"ctype":0,"cityID":3,"arr0":["g1"]}}},
                "2":{"gens":{"g1":{"cityID":3,"gtype":0,"unem":0,"workType":1},"g2":{"cityID":3,"unem":3}}}})"),
            "", false);
        server.setReply(record({ { "msg", "ok" } }));
    }

    // Asks the way a screen does, through a notice, and gives the handler 50 ms to be called. The
    // answers pile up in ears and the last one is returned, so a question without an answer yields
    // the one before it.
    Value ask(const std::string& paths, const std::string& uid = "")
    {
        notice(ShellEventType::GetUserData,
            make<AskDataItem>(AskDataItem::DATA_TYPE_USER, paths, handler(ears.get(), &Ears::answer), uid));
        app.step(50);
        return ears->answers.empty() ? Value() : ears->answers.back();
    }
    /** The types of the requests since the last call. */
    std::multiset<int> askedTypes()
    {
        // A multiset keeps repeats, which lets tests count how often one type was sent. Calling
        // this without using the result discards the earlier requests.
        std::multiset<int> types;
        for (const auto& request : server.asked())
            types.insert(request["type"].toInt());
        return types;
    }
};

TEST_F(PlayerData, takesTheServersUpdates)
{
    struct Case {
        std::vector<Value> updates;
        const char* told;
    };
    // An update reads root|path|value. Values that are already stored announce nothing, a change
    // repeated in one batch is announced once, and entries with missing parts are skipped. A
    // record stored under g31 also gets a gid of "31", taken from its key.
    for (const auto& [updates, expected] : std::vector<Case> {
             { { "0|foods|800" }, "0.foods=800 " },
             { { "0|foods|800" }, "" }, // the same again
             { { "0|foods|9", "0|foods|9", "0|vipLevel|2" }, "0.foods=9 0.vipLevel=2 " },
             { { R"(2|gens.g31|{"id":4})", "2|gens.g31.id|5" },
                 R"(2.gens.g31={"id":"5","gid":"31"} 2.gens.g31.id=5 )" }, // merged before any listener is called
             { { "0", "0|foods" }, "" },
         }) {
        notice(ShellEventType::UpData, list(updates));
        EXPECT_EQ(told(), expected);
    }
    // The seeded city has cityID 3 but no cid. An update to an unrelated field of the city is
    // enough to have cid filled in, as text.
    EXPECT_EQ(players()->GetUserData("7", "1.citys.city3.cid"), nullptr);
    notice(ShellEventType::UpData, list({ "1|citys.city3.timeRe|0" }));
    EXPECT_EQ(players()->GetUserData("7", "1.citys.city3.cid"), "3");
}

TEST_F(PlayerData, tellsOfWhatIsDeleted)
{
    const auto general = players()->GetUserData("7", "2.gens.g2");
    notice(ShellEventType::ActOrder, list({ "delobj|2.gens.g2" }));
    EXPECT_EQ(general.size(), 0u);
    const auto rest = R"(2.gens={"g1":{"cityID":3,"gtype":0,"unem":0,"workType":1,"appointType":1,"gid":"1"}} )";
    // The parent's remaining content is expected twice, since Ears listens to both DataChange and
    // DeleteData. It also shows g1 with the derived fields appointType and gid, which the seed
    // lacks.
    EXPECT_EQ(told(), std::string(rest) + rest);
    // Deleting what is already gone, or a path that never existed, must be silent.
    notice(ShellEventType::ActOrder, list({ "delobj|2.gens.g2", "delobj|9.x.y" }));
    EXPECT_EQ(told(), "");
}

TEST_F(PlayerData, isAnsweredAtOnceOrFetched)
{
    EXPECT_EQ(writeJson(ask("0.foods|0.vipLevel")),
        R"([{"nodePath":"0.foods","data":5,"uid":"7"},{"nodePath":"0.vipLevel","data":1,"uid":"7"}])");
    EXPECT_TRUE(server.asked().empty());

    // A question with a known and an unknown path is split: 0.foods comes from memory and just
    // 8.backG is requested, written as "8|backG". The answer still holds both in the order asked.
    server.setReply(readJson(R"({"msg":"ok","returndata":{"8":{"backG":"a"}}})"));
    EXPECT_EQ(writeJson(ask("0.foods|8.backG")),
        R"([{"nodePath":"0.foods","data":5,"uid":"7"},{"nodePath":"8.backG","data":"a","uid":"7"}])");
    EXPECT_EQ(writeJson(server.asked().at(0)["info"]), R"({"p":["8|backG"],"uid":"7"})");

    // When returndata is a list, the position is the root number, so the first element is root 0
    // of player 9.
    server.setReply(readJson(R"({"msg":"ok","returndata":[{"foods":6}]})"));
    EXPECT_EQ(ask("0", "9")[0]["data"]["foods"], 6) << "a list of roots";

    // A refusal still produces an answer, with null as data, so whoever asked is not left waiting.
    server.setReply(record({ { "msg", "err" } }));
    EXPECT_EQ(writeJson(ask("9.x")), R"([{"nodePath":"9.x","data":null,"uid":"7"}])");
}

TEST_F(PlayerData, isFetchedWhereOnlyAPartIsKnown)
{
    const auto dataOf = [&](const char* path, const char* uid = "") { return writeJson(ask(path, uid)[0]["data"]); };
    // An update creates root 8 with a single field. The root must not count as known because of
    // it: a question for all of 8 goes to the server, and when refused gives null rather than the
    // fragment.
    notice(ShellEventType::UpData, list({ "8|activity.points|7" }));
    server.setReply(record({ { "msg", "err" } }));
    EXPECT_EQ(dataOf("8"), "null");
    server.setReply(readJson(R"({"msg":"ok","returndata":{"8":{"activity":{"points":8,"price":20}}}})"));
    EXPECT_EQ(dataOf("8"), R"({"activity":{"points":8,"price":20}})");
    server.asked();
    // Once the whole of root 8 has been fetched, its children are answered without another
    // request.
    EXPECT_EQ(dataOf("8.activity"), R"({"points":8,"price":20})");
    EXPECT_TRUE(server.asked().empty());

    server.setReply(record({ { "msg", "err" } }));
    // The refusing server would expose a needless fetch here. Values from an update stay text,
    // hence "7" and not 7.
    notice(ShellEventType::UpData, list({ "0|news.today.read|7" }));
    EXPECT_EQ(dataOf("0.news"), R"({"today":{"read":"7"}})") << "all of root 0 is known";
    EXPECT_TRUE(server.asked().empty());

    server.setReply(readJson(R"({"msg":"ok","returndata":{"4":{"nickName":"a"}}})"));
    // Fetching one field of another player makes that field known but not root 4, so the next
    // question must fetch again to bring headPic.
    EXPECT_EQ(dataOf("4.nickName", "9"), R"("a")");
    server.setReply(readJson(R"({"msg":"ok","returndata":{"4":{"nickName":"a","headPic":6}}})"));
    EXPECT_EQ(dataOf("4", "9"), R"({"nickName":"a","headPic":6})");

    server.setReply(readJson(R"({"msg":"ok","returndata":[]})"));
    EXPECT_EQ(dataOf("8", "10"), "{}") << "a new player has none";
}

TEST_F(PlayerData, isFetchedWhereAnUpdateHasBroughtSomeFieldsOfARecord)
{
    server.setReply(readJson(R"({"msg":"ok","returndata":{"8":{"points":3},"9":{"activity":{"points":3}}}})"));
    // An empty path, as in 8||, merges the record into the root itself. In both cases the update
    // brings fields other than points, so finding points equal to 3 proves that the rest was
    // fetched.
    for (const auto& [update, path] :
        { std::pair(R"(8||{"pays":[6]})", "8"), { R"(9|activity|{"price":2})", "9.activity" } }) {
        notice(ShellEventType::UpData, list({ update }));
        EXPECT_EQ(ask(path)[0]["data"]["points"], 3) << update;
    }
    server.asked();
    notice(ShellEventType::UpData, list({ R"(2|gens.g31|{"id":4})" }));
    EXPECT_EQ(ask("2.gens.g31")[0]["data"]["id"], 4) << "all of root 2 is known";
    EXPECT_TRUE(server.asked().empty());
}

TEST_F(PlayerData, isFetchedWhereOneNodeWasReplaced)
{
    server.setReply(readJson(R"({"msg":"ok","returndata":{"8":{"activity":{"points":3}}}})"));
    // Renewing 8.activity makes that node complete but says nothing about its siblings, so the
    // later question for root 8 has to fetch pays.
    notice(ShellEventType::ActOrder, list({ "refobj|8.activity" }));
    app.step(50);
    server.asked();
    EXPECT_EQ(ask("8.activity")[0]["data"]["points"], 3);
    EXPECT_TRUE(server.asked().empty());
    server.setReply(readJson(R"({"msg":"ok","returndata":{"8":{"activity":{"points":3},"pays":[6]}}})"));
    EXPECT_EQ(ask("8")[0]["data"]["pays"].size(), 1u);
}

TEST_F(PlayerData, keepsWhatAPlayerHasGotWhereHeHadNothingAtTheLogin)
{
    // Three ways in which a server can say that root 3 is empty. Whichever was used, the record
    // handed out for it must be the one that a later update fills.
    for (const auto* nothing : { "null", "[]", R"({"props":[]})" }) {
        server.setReply(readJson(std::string(R"({"msg":"ok","returndata":{"0":{"foods":5},"3":)") + nothing + "}}"));
        players()->LoadUserData();
        app.step(50);
        const auto shown = ask("3")[0]["data"];
        notice(ShellEventType::UpData, list({ "3|props.p1.number|2" }));
        // The record was taken before the update, so this holds only if the update writes into the
        // same record instead of putting a new one in its place.
        EXPECT_EQ(shown["props"]["p1"]["number"], 2) << "a screen that was open shows it";
        EXPECT_EQ(shown["props"]["p1"]["pid"], "1") << "an order for it names it by this";
        // The fresh copy does not mention root 3 at all. Leaving a root out does not mean that it
        // is empty, so the props just gained must survive.
        server.setReply(readJson(R"({"msg":"ok","returndata":{"0":{"foods":5}}})"));
        notice(ShellEventType::LostReply, BusinessType::Buy_Props);
        app.step(1100);
        EXPECT_EQ(players()->GetUserData("7", "3.props.p1.number"), 2) << nothing;
    }
}

TEST_F(PlayerData, tellsOnlyRealChangesAfterALostReply)
{
    // Replaces the seeded generals with one that already has its derived fields gid and
    // appointType, so that filling them in does not show up as a change.
    players()->DeleteData("7", "2.gens", false);
    players()->UpData("7", readJson(R"({"2":{"gens":{"g1":{"cityID":3,"skill":[3,{"a":4}],"gid":"1","appointType":1}}},
            "5":{"fans":{"u9":{"uid":"9"}}}})"),
        "", false);
    // Cases run in order on the same data. A null for a root or for a field that was absent
    // changes nothing, while null for the stored vipLevel removes it. An empty list empties fans.
    // Numbers and their text count as equal, even inside nested lists, and derived fields missing
    // from the fresh copy are neither removed nor announced.
    for (const auto& [fresh, changes] : {
             std::pair { R"({"0":{"foods":5,"vipLevel":1,"title":null},"5":null})", "" },
             { R"({"0":{"foods":5,"vipLevel":null},"5":{"fans":{"u9":{"uid":"9"}}}})",
                 R"(0={"foods":5} 0={"foods":5} )" },
             { R"({"0":{"foods":6},"5":{"fans":[]}})", "0.foods=6 5.fans={} 5.fans={} " },
             { R"({"1":null,"2":{"gens":{"g1":{"cityID":"3","skill":["3",{"a":"4"}]}}}})", "" },
         }) {
        server.setReply(record({ { "msg", "ok" }, { "returndata", readJson(fresh) } }));
        notice(ShellEventType::LostReply, BusinessType::Buy_Props);
        app.step(1100);
        EXPECT_EQ(told(), changes) << fresh;
    }
}

TEST_F(PlayerData, isFetchedAnewOnlyAfterALostOrder)
{
    server.setReply(nullptr);
    // The type alone does not decide: getTax, usetype or delID in the info tells an order from a
    // mere question. Only a lost order may have changed something at the server, so only then is
    // one GETINFO_USER expected.
    for (const auto& [type, info, isOrder] : std::initializer_list<std::tuple<int, const char*, bool>> {
             { BusinessType::CITY_UP_OR_MONEY, R"({"cityid":3})", true },
             { BusinessType::CITY_UP_OR_MONEY, R"({"cityid":3,"getTax":1})", false },
             { BusinessType::honour, R"({"usetype":1,"honorNum":"2"})", true },
             { BusinessType::honour, R"({"usetype":2,"honorNum":""})", false },
             { BusinessType::Get_Or_Dlt_Msg, R"({"pageNum":5,"delID":"4"})", true },
             { BusinessType::Get_Or_Dlt_Msg, R"({"pageNum":5})", false },
             { BusinessType::Arena_rank, "{\"page\":1}", false },
         }) {
        players()->ReleaseLoads();
        players()->MsgServerInterface(type, readJson(info));
        app.step(1500);
        EXPECT_EQ(askedTypes().count(BusinessType::GETINFO_USER), isOrder ? 1u : 0u) << type << info;
    }
}

TEST_F(PlayerData, isFetchedAnewOnceAtATime)
{
    for (int times = 0; times < 3; ++times)
        players()->FetchAnew(); // a server that was away gets one request
    app.step(500);
    EXPECT_EQ(askedTypes().count(BusinessType::GETINFO_USER), 1);
}

TEST_F(PlayerData, isFetchedAnewAsSoonAsTheServerAnswersAgain)
{
    const auto fetches = [&](double milliseconds) {
        app.step(milliseconds);
        return askedTypes().count(BusinessType::GETINFO_USER);
    };
    server.setReply(nullptr);
    // With the server silent, the first fetch fails as well. Another request that also goes
    // unanswered must not start a second one.
    notice(ShellEventType::LostReply, BusinessType::Buy_Props);
    EXPECT_EQ(fetches(2000), 1u);
    players()->MsgServerInterface(BusinessType::Arena_rank, record());
    EXPECT_EQ(fetches(2000), 0u);
    server.setReply(readJson(R"({"msg":"ok","returndata":{"0":{"foods":6}}})"));
    // The first request to be answered shows that the server is back, and the outstanding fetch
    // follows within 200 ms instead of waiting for a later retry.
    players()->MsgServerInterface(BusinessType::Arena_rank, record());
    EXPECT_EQ(fetches(200), 1u);
    EXPECT_EQ(players()->GetUserData("7", "0.foods"), 6);
    EXPECT_EQ(fetches(12000), 0u) << "once is enough";
}

TEST_F(PlayerData, isRarelyFetchedFromAServerThatAnswersAllButThis)
{
    LostReplies lost;
    lost.type = BusinessType::GETINFO_USER;
    notice(ShellEventType::LostReply, BusinessType::Buy_Props);
    // One other request goes out in each of 60 seconds. If every answer to them set off a new
    // fetch there could be about 60, so the limit of 8 shows that the retries are spaced out.
    for (int second = 0; second < 60; ++second) {
        players()->MsgServerInterface(BusinessType::Arena_rank, record());
        app.step(1000);
    }
    EXPECT_LE(askedTypes().count(BusinessType::GETINFO_USER), 8u);
}

TEST_F(PlayerData, putsAFreshCopyInTheOldOnesPlace)
{
    server.setReply(record({ { "msg", "err" } }));
    notice(ShellEventType::ActOrder, list({ "refobj|0" }));
    app.step(50);
    EXPECT_EQ(players()->GetUserData("7", "0.foods"), 5); // a refusal destroys nothing

    server.setReply(readJson(R"({"msg":"ok","returndata":{"0":{"foods":6}}})"));
    notice(ShellEventType::ActOrder, list({ "refobj|0" }));
    app.step(50);
    // One notice for the whole root, and vipLevel is gone from it: a fresh copy replaces the old
    // content instead of being merged into it.
    EXPECT_EQ(told(), R"(0={"foods":6} )");

    const auto staying = players()->GetUserData("7", "2.gens.g1"), leaving = players()->GetUserData("7", "2.gens.g2");
    server.setReply(readJson(R"({"msg":"ok","returndata":{"2":{"gens":{"g1":{"life":9}}}}})"));
    notice(ShellEventType::ActOrder, list({ "refobj|2" }));
    app.step(50);
    EXPECT_EQ(staying["life"], 9) << "whoever holds a record sees its fresh values";
    // The fresh g1 brings only life, so a held record must also lose the fields that the server no
    // longer sends.
    EXPECT_FALSE(staying.has("cityID"));
    // A general missing from the fresh copy is emptied, so a holder can recognise by its size that
    // it has gone.
    EXPECT_EQ(leaving.size(), 0u);
}

TEST_F(PlayerData, keepsTheNodesThatScreensHoldWhenTheyAreFetchedAnew)
{
    const auto root = players()->GetUserData("7", "1"), cities = root["citys"];
    // The root is renewed first, then the inner node. The reply is wrapped in root 1 both times,
    // and each brings a different city, so a size of 1 proves that the previous one was removed.
    for (const auto& [path, key] : { std::pair { "1", "city4" }, { "1.citys", "city5" } }) {
        const auto fresh = record({ { "citys", record({ { key, record({ { "level", 2 } }) } }) } });
        server.setReply(record({ { "msg", "ok" }, { "returndata", record({ { "1", fresh } }) } }));
        notice(ShellEventType::ActOrder, list({ std::string("refobj|") + path }));
        app.step(50);
        notice(ShellEventType::UpData, list({ std::string("1|citys.") + key + ".level|3" }));
        EXPECT_EQ(cities.size(), 1u) << path;
        EXPECT_EQ(cities[key]["level"], 3) << path;
        // Equal content would not be enough. The held node has to be the very one in the store, or
        // later updates would no longer reach the screen.
        EXPECT_TRUE(root["citys"].same(cities)) << path;
    }
}

// Each city carries lists of general keys derived from the generals' cityID and unem: 0 puts a
// general in onJobGenArr, 1 in joblessGenArr and 3 in prisonGenArr. The steps change one cause at
// a time and check the lists of city3.
TEST_F(PlayerData, countsGeneralsByTheirCity)
{
    notice(ShellEventType::UpData, list({ "2|gens.g1.workType|2" }));
    const auto city = players()->GetUserData("7", "1.citys.city3");
    EXPECT_EQ(writeJson(city["onJobGenArr"]), R"(["g1"])");
    EXPECT_EQ(writeJson(city["workGenArr"]), R"(["g1"])");
    EXPECT_EQ(writeJson(city["prisonGenArr"]), R"(["g2"])");
    EXPECT_EQ(players()->GetUserData("7", "2.gens.g1.appointType"), 1);

    told();
    notice(ShellEventType::UpData, list({ "2|gens.g1.cityID|4" }));
    // Moving g1 away announces the emptied lists of the city it left after the change itself. An
    // empty list has no text, so nothing follows the equals sign.
    EXPECT_EQ(told(), "2.gens.g1.cityID=4 1.citys.city3.onJobGenArr= 1.citys.city3.workGenArr= ");
    EXPECT_EQ(city["workGenArr"].size(), 0u);

    notice(ShellEventType::UpData, list({ R"(2|gens.g5|{"cityID":3,"gtype":0,"unem":0})" }));
    EXPECT_EQ(writeJson(city["onJobGenArr"]), R"(["g5"])") << "a new one";
    notice(ShellEventType::UpData, list({ "1|citys.city3.ctype|1", "1|citys.city3.masterID|9" }));
    EXPECT_EQ(city["onJobGenArr"].size(), 0u) << "the city has another master";
    notice(ShellEventType::ActOrder, list({ "delobj|2.gens.g2" }));
    EXPECT_EQ(city["prisonGenArr"].size(), 0u) << "one who has gone";

    notice(ShellEventType::UpData, list({ "2|gens.g5.unem|1" }));
    EXPECT_EQ(city["joblessGenArr"].size(), 1u);
    // The server's reply has no g5, so renewing that node amounts to deleting it, and the city's
    // list must follow.
    server.setReply(readJson(R"({"msg":"ok","returndata":{"2":{"gens":{}}}})"));
    notice(ShellEventType::ActOrder, list({ "refobj|2.gens.g5" }));
    app.step(50);
    EXPECT_EQ(city["joblessGenArr"].size(), 0u) << "one whom the server no longer knows";
}

TEST_F(PlayerData, collectsWhatIsDue)
{
    ConstInfo::getInstance().isLogin = true;
    notice(ShellEventType::UpData, list({ "1|citys.city3.timeRe|0", R"(1|citys.city3.arr0|["g1","g2",{}])" }));
    players()->GetUserData("7", "1.citys.city3").set("arr0", list({ "g1", "g2" }));
    app.step(5200);
    const auto asked = server.asked();
    ASSERT_EQ(asked.size(), 1u);
    EXPECT_EQ(asked[0]["type"], BusinessType::CITY_TAX);
    // The request names the city by its cityID of 3, not by its key city3.
    EXPECT_EQ(writeJson(asked[0]["info"]), R"({"cityArr":[3]})");
}

TEST_F(PlayerData, collectsNothingForAMinuteAfterThatHasFailed)
{
    ConstInfo::getInstance().isLogin = true;
    const auto city = players()->GetUserData("7", "1.citys.city3");
    city.set("arr0", list({ "g1", "g2" }));
    city.set("timeRe", 0);
    const auto collects = [&](double seconds) {
        // Drops requests from before the interval, so that the result speaks only for the seconds
        // stepped here.
        askedTypes();
        app.step(seconds * 1000);
        return askedTypes().contains(BusinessType::CITY_TAX);
    };
    // A lost reply of another type must not start the pause that a lost CITY_TAX does.
    notice(ShellEventType::LostReply, BusinessType::GET_CITY_TIME);
    EXPECT_TRUE(collects(11));
    notice(ShellEventType::LostReply, BusinessType::CITY_TAX);
    EXPECT_FALSE(collects(59));
    // The pause has now lasted 59 seconds and 7 more follow, enough to pass the minute and reach
    // the next attempt.
    EXPECT_TRUE(collects(7));
    notice(ShellEventType::LostReply, BusinessType::CITY_TAX);
    players()->ReleaseLoads(); // for a new login
    EXPECT_TRUE(collects(11));
}

TEST_F(PlayerData, hearsNothingFromTheLastLogin)
{
    server.setReply(record({ { "msg", "ok" }, { "update", list({ "0|foods|800" }) } }));
    // The reply is still on its way when ErrorOrder ends the login. Restoring the same uid means
    // that a comparison of players alone could not reject it.
    players()->MsgServerInterface(1, record());
    notice(ShellEventType::ErrorOrder, {});
    ConstInfo::getInstance().uid = "7"; // the same player comes back
    app.step(50);
    // Null rules out both 800 from the late reply and 5 from the old login's data.
    EXPECT_EQ(players()->GetUserData("7", "0.foods"), nullptr);
}

TEST_F(PlayerData, collectsAgainAfterANewLogin)
{
    const auto map = make<ProxyMap>();
    // The proxy is made by hand instead of through a module, so the test has to call onRegister
    // itself.
    map->onRegister();
    map->CitysUpOrGetMoney(list({ 3 }));
    // The first collection is still unanswered here. If it were remembered as pending after the
    // new login, the second would be held back and one request counted instead of two.
    CProxy::EndLogin();
    notice(ShellEventType::RelogGame, record());
    app.step(50);
    map->CitysUpOrGetMoney(list({ 4 }));
    app.step(50);
    EXPECT_EQ(server.asked().size(), 2u);
}

}
}
