/*
 * Checks what the map's proxy asks the server for when taxes are collected, and what it tells the
 * rest of the app about the reply. Orders go in either through the proxy's methods or as notices
 * to the map; the server records the requests, and listeners gather the notices that come out.
 * Both sides are read after a short step of the app. The last test covers the way back of a city
 * picked on the map to the module that asked for it.
 */
#include "module/AlwaysThereTest.h"

#include "app/BusinessType.h"
#include "module/map/constInfo/MapNames.h"
#include "module/map/proxy/ProxyMap.h"
#include "module/map/stateswitch/switchMap.h"

namespace game {

namespace {

class CityOrders : public AlwaysThereTest {
protected:
    CityOrders()
    {
        auto& player = ConstInfo::getInstance();
        // Both numbers are equal, so the player is in his own world; the tax test later changes
        // one of them to leave it.
        player.uid = player.currentMapUid = "7";
        Facade::getInstance().registerModule(ModuleName::map);
        notice(ShellEventType::UpData, list({ "0|foods|1000", "0|gameMoney|1000" }));
        // Listening starts after the balances of 1000 are set, so the tests hear only what replies
        // bring.
        listen(ModuleName::map, MapEventType::ModifyFoodOrGameMoney);
    }

    Ref<ProxyMap> map() const
    {
        return Model::getInstance().retrieveProxy<ProxyMap>(std::string(ModuleName::map) + MapProxyName::Map);
    }
    void order(const Value& body) const { caller->SetNotice(ModuleName::map, MapEventType::MapOrder, body); }
    /** The requests since the last call, each with its number and what it asks. */
    std::string asked()
    {
        // Requests are collected after this step, and replies can arrive during it, which also
        // allows the next order of the same kind.
        app.step(50);
        std::string all;
        for (const auto& request : server.asked())
            all += request["type"].toText() + " " + writeJson(request["info"]) + " ";
        return all;
    }
    static Value city(int timeRe, int kind, int status)
    {
        return record({ { "timeRe", timeRe }, { "ctype", kind }, { "status", status } });
    }
};

// Only gains are told, each as the new balance less the one held so far, and the balances carry
// over from case to case. The first reply brings 1500 - 1000 = 500 food, while the fall of copper
// to 900 is left out; the second then brings 1100 - 900 = 200. If several cities are named, the
// last one counts. Losses, deeper paths and incomplete updates tell nothing.
TEST_F(CityOrders, tellsWhatAReplyBringsBeforeItCounts)
{
    struct Case {
        Value updates;
        const char* told;
    };
    const Case cases[] {
        { list({ "0|foods|1500", "0|gameMoney|900", "1|citys.city7.timeRe|600" }),
            R"({"cityID":"7","modify":[{"type":"foods","value":500}]})" },
        { list({ "0|gameMoney|1100" }), R"({"cityID":null,"modify":[{"type":"gameMoney","value":200}]})" },
        { list({ "1|citys.city3.timeRe|600", "0|gameMoney|1101", "1|citys.city4.timeRe|600", "0|foods|1501" }),
            R"({"cityID":"4","modify":[{"type":"foods","value":1},{"type":"gameMoney","value":1}]})" },
        { list({ "0|foods|-5", "1|citys.city3.timeRe|600" }), "" },
        { list({ "0|gameMoney.x|9999", "0|foods", "12" }), "" },
    };
    for (const auto& [updates, told] : cases) {
        server.setReply(record({ { "msg", "err" }, { "update", updates } }));
        map()->CityUpOrGetMoney(3);
        app.step(50);
        const auto heard = bodies();
        EXPECT_EQ(heard.empty() ? "" : writeJson(heard.front()), told);
    }
}

// An empty list and a negative city ask nothing. While one collection is under way a second is
// dropped, not queued: [3] is lost at first and goes out only after the step in asked(). The order
// for a single city is another request and is not held up.
TEST_F(CityOrders, collectsOfManyCitiesOnceAtATime)
{
    map()->CitysUpOrGetMoney(list());
    map()->CityUpOrGetMoney(-1);
    map()->CitysUpOrGetMoney(list({ 1, "2" }));
    map()->CitysUpOrGetMoney(list({ 3 }));
    EXPECT_EQ(asked(), R"(23 {"cityArr":[1,2]} )");
    map()->CitysUpOrGetMoney(list({ 3 }));
    map()->CityUpOrGetMoney(4, true, true, false);
    EXPECT_EQ(asked(), R"(23 {"cityArr":[3]} 20 {"cityid":4,"hide":1} )");

    map()->CitysUpOrGetMoney(list({ 5 }));
    // The end of the login also lifts the block, so the collection for city 6 goes out although
    // the one for city 5 was never answered.
    CProxy::EndLogin(); // the reply must be ignored after a new login
    map()->CitysUpOrGetMoney(list({ 6 }));
    EXPECT_EQ(asked(), R"(23 {"cityArr":[5]} 23 {"cityArr":[6]} )");
}

TEST_F(CityOrders, saysWhenAReplyCannotBeRead)
{
    map()->CityUpOrGetMoney(3);
    app.step(500);
    EXPECT_TRUE(eyes.see("服务器返回的数据有误"));
}

// The columns are time left, kind and status. A city with nothing left to wait for collects for
// the cities listed with it, or for itself as number 12 if none are listed. Time left, another
// kind or missing data stop the order, as does being in another lord's world.
TEST_F(CityOrders, collectsWhatATappedCityHasEarned)
{
    struct Case {
        Value city;
        Value together;
        const char* asked;
    };
    const Case cases[] {
        { city(0, 0, 0), list({ 4, 5, 6 }), R"(23 {"cityArr":[4,5,6]} )" },
        { city(0, 0, 1), {}, R"(20 {"cityid":12} )" },
        { city(5, 0, 0), list({ 4 }), "" },
        { city(0, 1, 0), list({ 4 }), "" },
        { {}, list({ 4 }), "" },
    };
    for (const auto& [city, together, expected] : cases) {
        order(record({ { "type", "shuishou" }, { "cid", "city12" }, { "data", city }, { "auto", false },
            { "taxCityArr", together } }));
        EXPECT_EQ(asked(), expected);
    }
    ConstInfo::getInstance().currentMapUid = "8";
    order(record({ { "type", "shuishou" }, { "cid", "city12" }, { "data", city(0, 0, 0) } }));
    EXPECT_EQ(asked(), "");
}

// The notices must come in this order: the main modules, the module to open, then the command with
// the stored object and the city. An empty pick is delivered too, and the second round shows that
// the first has not used up the stored request.
TEST_F(CityOrders, givesThePickedCityToWhoAskedForIt)
{
    auto& asking = switchMap::getInstance();
    asking.moduleName = ModuleName::userList;
    asking.commandName = "picked";
    asking.callBackObj = record({ { "curLogic", "move" } });
    asking.openModuleName = ModuleName::userList;
    asking.selectFinishOpen = true;
    listen(ModuleName::shell, ShellEventType::StartModule);
    listen(ModuleName::userList, "picked");
    for (const auto* picked : { "city3", "" }) {
        order(record({ { "type", "back" }, { "sltCity", picked } }));
        EXPECT_EQ(writeJson(list(bodies())),
            std::string(
                R"(["mainuimsg","mainuibtn","msgline","userList",{"callBackObj":{"curLogic":"move"},"cityid":")")
                + picked + R"("}])");
        EXPECT_FALSE(View::getInstance().isShown(ModuleName::MsgLine));
    }
}

}

}
