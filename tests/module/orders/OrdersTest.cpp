/*
 * Runs the list's orders end to end in a sandboxed game: a test posts an order, taps through the
 * boxes that follow and compares the requests which reached the sandbox with the expected JSON
 * text. The log of requests is shared state that `sent` empties, so whatever a test leaves unread
 * turns up in its next check. Several tests change the server's data in the middle of an order and
 * call `heartbeat` so that the client hears of it. Others leave the boxes aside and check option
 * texts, the server's rules for work, or batches that run on by themselves.
 */
#include "sandbox/WholeGameTest.h"

#include "app/BusinessType.h"
#include "module/lists/batchlist/constInfo/BatchListNames.h"
#include "module/lists/genlist/command/CmdLogicProcessController.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "module/lists/genlist/command/gensOperationTable.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/map/stateswitch/switchMap.h"
#include "module/shell/lookUps.h"
#include "module/shop/stateswitch/switchShop.h"
#include "module/showPicture/constInfo/ShowPictureNames.h"
#include "services/Cookie.h"
#include "services/Utilities.h"
#include "words/words.h"

#include <regex>

namespace game {

using namespace genListEventType;

/** Starts orders as the list does, and answers their boxes by taps. */
class Orders : public WholeGameTest {
protected:
    void SetUp() override
    {
        ASSERT_TRUE(entersAs());
        // Reading the log empties it, so the requests made while entering don't show up in the
        // first `sent` of a test.
        sandbox.asked();
    }

    // A new order, a general picked in the list and a city picked on the map all arrive by this
    // same notice and differ only in the fields of the body.
    static void post(const Value& body)
    {
        Notice::getInstance().SetNotice(ModuleName::genList, GenListEventType::LogicProcessController, body);
    }

    // `json` holds what an order needs beyond the general; gid, genName and the formula fields are
    // added on top of it. Orders for a batch or the whole list pass an empty gid.
    void start(const char* order, const std::string& gid, const std::string& json = "{}")
    {
        const auto data = readJson(json);
        data.set("gid", gid);
        data.set("genName", generalName(generalRow(generalRecord(gid)["id"])));
        gensOperationTable::addFormulaFields(logicNameOf(order), data, generalRecord(gid), playerData("0"));
        // Only the batch move brings selectGens and destcity in its JSON. For the other orders of
        // these tests the two lookups find nothing.
        post(record({ { "logicName", logicNameOf(order) }, { "start", 1 }, { "startUid", ownUid() }, { "data", data },
            { "selectGens", data["selectGens"] }, { "destcity", data["destcity"] } }));
        app.step(600);
    }

    /** Each step is a text to tap, or "=" and the id of the general to pick in the list. */
    void answer(const std::vector<std::string>& steps)
    {
        // A step like "=1034" sends selectGens ["1034"], without the "g" that the request will
        // have, together with the parameters the picking list was opened with. A text that isn't
        // found ends only this function: the steps left over are dropped and the calling test goes
        // on to its own checks.
        for (const auto& step : steps) {
            if (step.starts_with('='))
                post(record({ { "param", switchGenDisplay::getInstance().getItem().openerParamsArr },
                    { "selectGens", list({ step.substr(1) }) }, { "data", record({ { "cityID", 0 } }) } }));
            else
                ASSERT_TRUE(eyes.tap(step, 3)) << step;
            app.step(600);
        }
    }

    // Five taps are the limit, so a box that keeps coming back can't hang the test.
    void closeBoxes()
    {
        for (int box = 0; box < 5 && View::getInstance().isShown(ModuleName::msgbox); ++box)
            answer({ "确定" });
    }

    /** The orders that were sent since the last call, as "35 {...}". */
    std::vector<std::string> sent()
    {
        std::vector<std::string> orders;
        // Requests of other types are read off and dropped, so one call clears the whole log. The
        // info is compared as text later, which makes the order of its fields part of what is
        // checked.
        for (const auto& request : sandbox.asked())
            if (const int type = request["name"].toInt(); (type >= 26 && type <= 39) || type == 300 || type > 3000)
                orders.push_back(std::to_string(type) + " " + writeJson(request["info"]));
        return orders;
    }
    using Sent = std::vector<std::string>;
};

// The rows share one game and run from top to bottom, so a later row meets what earlier ones left
// behind. The second youhuo, for example, no longer offers the option remembered from the first.
// Moving a row can therefore change which steps it needs.
TEST_F(Orders, EachEndsInItsRequest)
{
    const std::string yes = "确定";
    // A null `request` means that the order must send nothing. The money sent takes its sign from
    // the currency: 50元宝 for the banquet becomes -50, 1000铜钱 for the recruit becomes 1000. An
    // option can also travel as its index: 炮烙 is the second entry of prisoner_kill_name, so
    // killType is 1.
    const struct {
        const char* order;
        const char* gid;
        const char* data;
        std::vector<std::string> steps;
        const char* request;
    } cases[] {
        { Work_ccelerate, "g1040", R"({"surplusTime":900,"selectType":0})", { "2分半", yes },
            R"(35 {"gid":"g1040","accelerate":5})" },
        { Work_ccelerate, "g1042", R"({"surplusTime":9000,"selectType":1})", { yes }, // the second option again
            R"(35 {"gid":"g1042","accelerate":30})" },
        { Work_ccelerate, "g1041", R"({"surplusTime":0})", { "无需加速" }, nullptr },
        { Work_cancel, "g1044", "{}", { yes }, R"(35 {"gid":"g1044","working":"stop"})" },
        { Work_cancel, "g1040", "{}", { "取消" }, nullptr },
        { Work_payOrder, "g1043", "{}", {}, R"(35 {"gid":"g1043"})" },
        { GenOrder_rest, "g1000", "{}", {}, R"(34 {"gid":"g1000","workType":1,"time":99999})" },
        { GenOrder_practice_increasePopulation, "g1047", "{}", { "16小时", yes },
            R"(34 {"gid":"g1047","workType":103,"time":16})" },
        { GenOrder_practice_teach, "g1048", "{}", { yes }, R"(34 {"gid":"g1048","workType":107,"time":1})" },
        { GenOrder_practice_treasure, "g1049", "{}", { yes }, R"(34 {"gid":"g1049","workType":106})" },
        { GenOrder_practice_exercise, "g2", "{}", { yes }, R"(34 {"gid":"g2","workType":108,"time":48})" },
        { GenOrder_practice_compilation, "g1035", "{}", { yes }, R"(34 {"gid":"g1035","workType":109,"time":0})" },
        { GenOrder_practice_buildingBridges, "g1050", "{}", { "20元宝", yes }, R"(34 {"gid":"g1050","workType":111})" },
        { GenOrder_practice_searchGen, "g1030", "{}", { "开始寻访" },
            R"(34 {"gid":"g1030","workType":4,"callBackObj":"g1030","hide":1})" },
        { GenOrder_hr_reward, "g1035", "{}", { yes }, R"(31 {"gid":"g1035","money":1000})" },
        { GenOrder_hr_appointment, "g1034", R"({"curMaxPostIndex":15,"genLevel":18})", { "3000铜钱", yes },
            R"(33 {"gid":"g1034","post":15})" },
        { GenOrder_hr_appointment, "g1034", R"({"curMaxPostIndex":41,"genLevel":25,"isTwo":0})", { "第二章" },
            nullptr },
        { GenOrder_hr_stepDown, "g1046", "{}", { yes }, R"(30 {"gid":"g1046"})" },
        { GenList_BanquetMinisters, "", "{}", { "50元宝", yes }, R"(37 {"money":-50})" },
        { GenList_QuickRest, "", R"({"batchGidArr":["g1001"]})", { "20元宝", yes }, R"(39 {"reArr":["g1001"]})" },
        { GenOrder_zhaomu, "g3000", "{}", { "=1034", yes },
            R"(34 {"gid":"g1034","agid":"g3000","workType":5,"money":-20,"auid":"-1","atype":1})" },
        { GenOrder_recruit, "g2141", R"({"cityID":14})", { "=1020", "1000铜钱", yes },
            R"(34 {"gid":"g1020","agid":"g2141","workType":5,"money":1000,"auid":"-1","atype":2})" },
        { GenOrder_rescue, "g3014", R"({"scityid":11,"suid":"-1"})", { "=588" },
            R"(34 {"gid":"g588","sgid":"g3014","scityid":"11","suid":"-1","workType":7})" },
        { domestication, "g3013", R"({"lastGenID":"","genCityID":0,"petLevel":35})", { yes, "=109", "40点体力", yes },
            R"(34 {"target":"g3013","gid":"g109","workType":8})" },
        { GenOrder_youhuo, "g3010", "{}", { "美人计(10元宝)", yes }, R"(300 {"gid":"g3010","dotype":3,"money":0})" },
        { GenOrder_youhuo, "g3011", R"({"sex":1})", { yes, "20元宝", yes }, // the remembered option is not offered
            R"(300 {"gid":"g3011","dotype":1,"money":-20})" },
        { GenOrder_zhemo, "g3010", "{}", { "凌辱", yes }, R"(300 {"gid":"g3010","dotype":4,"money":0})" },
        { GenOrder_amnesty, "g3011", "{}", { yes, "99元宝", yes }, R"(300 {"gid":"g3011","dotype":0,"money":-99})" },
        { GenOrder_released, "g3012", "{}", { yes }, R"(300 {"gid":"g3012","dotype":6,"money":0})" },
        { GenOrder_chusi, "g3010", R"({"prisoner_kill_name":["斩首","炮烙"]})", { "炮烙(0铜钱)", yes, yes },
            R"(300 {"gid":"g3010","dotype":5,"money":0,"killType":1})" },
        { GenOrder_chusiwokou, "g3013", "{}", { yes, yes }, R"(3001 {"gid":"g3013"})" },
        { GenOrder_appointcancel, "g1036", R"({"appointtype":"arr1","appointArr":["g1036","g1037"],"cityid":0})",
            { "两人一同卸任", yes }, R"(26 {"apendName":"arr1","apendArr":[],"cityID":"0"})" },
        { GenOrder_appointcancel, "g1037", R"({"appointtype":"arr1","appointArr":["g1036","g1037"],"cityid":0})", {},
            R"(26 {"apendName":"arr1","apendArr":["g1036"],"cityID":"0"})" },
    };
    sandbox.set(Sandbox::player, "2.gens.g109.level", 29); // only such a general can keep a pet
    // Some rows swap in another list to pick a general from. Each row has to end with this item in
    // place again.
    const auto opening = switchGenDisplay::getInstance().curItem();
    for (const auto& [order, gid, data, steps, request] : cases) {
        SCOPED_TRACE(std::string(order) + " " + gid);
        start(order, gid, data);
        answer(steps);
        // Boxes that report the outcome would otherwise still be open when the next row starts
        // tapping.
        closeBoxes();
        // Checked after the boxes are closed, so a request that one of those last taps sets off
        // counts as well.
        EXPECT_EQ(sent(), request ? Sent { request } : Sent {});
        EXPECT_EQ(switchGenDisplay::getInstance().curItem(), opening);
    }
    // Fails as soon as an order is added to the table or taken out of it, even one that no row
    // above covers.
    EXPECT_EQ(GenListCmdFactory::LogicalProcessorsClassTable().size(), 49u);

    // The server has accepted them too.
    EXPECT_EQ(own("2.gens.g1034.post").toInt(), 15);
    EXPECT_EQ(own("2.gens.g1035.loyalty").toInt(), 35 + 6 + 10);
    EXPECT_EQ(own("2.gens.g3011.unem").toInt(), 0);
    // Each of these was the target of an order that removes the general: stepDown for g1046, chusi
    // for g3010, released for g3012 and chusiwokou for g3013.
    for (const auto* gone : { "g1046", "g3010", "g3012", "g3013" })
        EXPECT_FALSE(generalRecord(gone)) << gone;
    // A workType of 0 means idle. g588 and g109 were never the general an order was started on;
    // they were picked in the list, and the work falls to the one picked.
    for (const auto* busy : { "g1000", "g1047", "g1048", "g1049", "g2", "g1035", "g1050", "g1034", "g588", "g109" })
        EXPECT_NE(generalRecord(busy)["workType"].toInt(), 0) << busy;
}

// The second order starts while the box of the first is still open. The first 确定 must send
// nothing, neither for g3010, whom the box named, nor for g3011, whom the player hasn't been asked
// about yet. Only the next 确定 releases g3011.
TEST_F(Orders, AYesForOneGeneralNeverReachesAnother)
{
    start(GenOrder_released, "g3010");
    start(GenOrder_released, "g3011");
    answer({ "确定" });
    EXPECT_EQ(sent(), Sent {});
    answer({ "确定" });
    EXPECT_EQ(sent(), Sent { R"(300 {"gid":"g3011","dotype":6,"money":0})" });
}

// The options depend on the tax level, so a level that changes while the box is open makes the
// player's answer outdated. The first 确定 after the change sends nothing and brings the box back
// with level 1; the second one sends the order. The 24 hours aren't tapped again, as they are
// remembered from the first order.
TEST_F(Orders, TradeNamesTheTaxThatItCanRaise)
{
    // The taxlevel of 0 is a copy handed over with the order. It stays 0 when the server's value
    // rises, so the second order begins with an outdated figure.
    const auto data = record({ { "life", 300 }, { "taxlevel", 0 }, { "cityName", "洛阳" },
        { "needProp", pubinfo()["businessNeedProp"] }, { "levelupRatio", pubinfo()["businessTaxRatio"] } });
    start(GenOrder_practice_business, "g1034", writeJson(data));
    EXPECT_TRUE(eyes.see("洛阳的铜钱税收为0级（最高5级）"));
    eyes.save("orders/trade");
    answer({ "24小时", "确定" });
    EXPECT_EQ(sent(), Sent { R"(34 {"gid":"g1034","workType":101,"time":24})" });

    start(GenOrder_practice_business, "g1028", writeJson(data));
    sandbox.set(Sandbox::player, "1.citys.city0.moneyTaxLevel", 1); // the next level costs more
    // `set` changes the data on the server; the client learns of it by the heartbeat.
    heartbeat();
    answer({ "确定" });
    EXPECT_TRUE(eyes.see("洛阳的铜钱税收为1级"));
    EXPECT_EQ(sent(), Sent {});
    answer({ "确定" });
    EXPECT_EQ(sent(), Sent { R"(34 {"gid":"g1028","workType":101,"time":24})" });
}

// The window for the free points belongs to one general. When the server's data loses him, the
// next heartbeat has to close it, or points could be spent on somebody who is gone.
TEST_F(Orders, ALostGeneralTakesHisFreePointsAlong)
{
    const auto isSpending = [] { return View::getInstance().isShown(ModuleName::assignedAttribute); };
    start(GenOrder_allocatedProperty, "g1034");
    ASSERT_TRUE(isSpending());
    sandbox.set(Sandbox::player, "2.gens.g1034", {});
    heartbeat();
    EXPECT_FALSE(isSpending());
}

// 获取元宝 leads out of the box into the shop in the middle of an order. That has to count as giving
// the order up: the first list returns, nothing is sent and the option just tapped isn't
// remembered.
TEST_F(Orders, TheShopButtonEndsTheOrderAndGivesTheListBack)
{
    const auto opening = switchGenDisplay::getInstance().curItem();
    start(GenOrder_alienate, "g2140", R"({"cityID":14})");
    // Proves that the order did swap in a list to pick from; without this the later comparison
    // with `opening` would hold even if nothing had been restored.
    EXPECT_NE(switchGenDisplay::getInstance().curItem(), opening);
    answer({ "=1034", "50元宝" });
    eyes.save("orders/alienate");
    answer({ "获取元宝" });
    EXPECT_EQ(switchShop::getInstance().propType, 2);
    EXPECT_EQ(switchGenDisplay::getInstance().curItem(), opening);
    EXPECT_EQ(sent(), Sent {});
    // Chosen options are kept in the cookie under a name for each kind of order. 50元宝 was tapped
    // but not confirmed, so no entry may exist.
    EXPECT_FALSE(Cookie::getInstance().cookie["defaultSelect"].has("genList_Alienate"));
}

// `picks` plays both sides: it starts an order that asks the map for a city, then posts the notice
// by which the map replies, and returns what was sent.
TEST_F(Orders, TheMapAnswersWithACity)
{
    const auto picks = [&](const char* order, const char* city) {
        start(order, "g1047", R"({"cid":"city29"})");
        // The city given as cid must not be offered as a choice.
        EXPECT_FALSE(BaseFun::holds(switchMap::getInstance().sltCityArr, "city29"));
        // callBackObj is what the order left with the map. It goes back unchanged beside the
        // chosen city.
        post(record({ { "callBackObj", switchMap::getInstance().callBackObj }, { "cityid", city } }));
        app.step(600);
        closeBoxes();
        return sent();
    };
    sandbox.set(Sandbox::player, "0.vipLevel", 0); // the capital has more generals than that allows
    heartbeat();
    // The order must also hold out against replies the map shouldn't give: no city at all, the cid
    // itself, and the capital while it is over its limit. city7 is refused for a move but accepted
    // for diebao below.
    for (const auto* refused : { "", "city29", "city7", "city0" })
        EXPECT_EQ(picks(GenOrder_move, refused), Sent {}) << refused;
    // The key "city1" is sent as the number 1.
    EXPECT_EQ(picks(GenOrder_move, "city1"), Sent { R"(34 {"gid":"g1047","workType":2,"destcity":1})" });
    EXPECT_EQ(picks(GenOrder_diebao, "city7"), Sent { R"(34 {"gid":"g1047","workType":6,"cityid":7,"iuid":"-1"})" });
}

// Cancelling the choice of hours leads back to the picking and doesn't end the batch, so g1048 can
// be taken after g1047 was dropped. The pType of the order becomes the workType of the request.
TEST_F(Orders, ABatchOfPracticeAsksAgainWhenItsHoursAreCancelled)
{
    const auto opening = switchGenDisplay::getInstance().curItem();
    start(GenList_BatchPractice, "", R"({"pType":102})");
    answer({ "=1047", "取消", "=1048", "8小时", "确定" });
    EXPECT_EQ(sent(), Sent { R"(34 {"gid":"g1048","workType":102,"time":8,"hide":1,"callBackObj":"g1048"})" });
    EXPECT_EQ(switchGenDisplay::getInstance().curItem(), opening);
}

// 确定 alone doesn't carry out an execution: a picture opens first, and the request waits for the
// answer given there. Closing the picture has to drop the order.
TEST_F(Orders, AnExecutionIsSparedByClosingItsPicture)
{
    start(GenOrder_chusi, "g3010", R"({"prisoner_kill_name":["斩首"]})");
    answer({ "确定" });
    eyes.save("orders/execution");
    ASSERT_TRUE(View::getInstance().isShown(ModuleName::ShowPicture));
    Notice::getInstance().SetNotice(ModuleName::ShowPicture, ShowPictureCommandName::showPicture,
        record({ { "logicName", ETShowPicture::Close } }));
    app.step(600);
    EXPECT_EQ(sent(), Sent {});
}

// Works out the option texts straight from formulas, without opening a box. In the rest row 5
// minutes are 300 seconds, and 300 / 7 is cut to 42. The reward of 1000铜钱 would add 1000 / 200 = 5
// to a loyalty of 98, but the text stops at 100.
TEST_F(Orders, OptionsTellWhatTheyCostAndBring)
{
    // Both tables are read at the next level. At taxlevel 0 entry 1 asks for 2 of prop331 and
    // gives 29%. At taxlevel 1 there is no entry 2, so the text speaks of the coins earned
    // instead.
    const std::string taxes = R"("needProp":[{},{"3h":{"prop331":2}}],"levelupRatio":{"3h":0.29},)";
    // The last digit of a rate's name tells the currency: 0 for 铜钱, 1 for 元宝, whose amounts are
    // negative. For zhaomu, 500铜钱 gives 500 / 20 = 25%, and 50元宝 gives 0 - (-50) * 2 = 100, shown
    // as 99%. For recruit, 20元宝 gives 80 - 20 = 60%.
    const std::string hiring
        = R"({"distance":7,"aloyalty":80,"loyalty":100,"formulaStruct":{"needLife":"@level@+@distance@",
        "rate0":"50","rate10":"@money@/20","rate11":"0-(@money@)*2","rate20":"1","rate21":"@aloyalty@+@money@"}})";
    const struct {
        const char* order;
        std::string data;
        int option;
        const char* text;
        bool isAbroad = false;
    } cases[] {
        { GenOrder_rest, R"({"formulaStruct":{"getLife":"@opt@/7"}})", 1, "5分钟(42体力)" },
        { GenOrder_rest, R"({"formulaStruct":{"getLife":"@opt@/7"}})", 4, "直到体力全满" },
        { GenOrder_rest, "{}", 0, "2分钟" },
        { GenOrder_hr_reward, R"({"loyalty":"35","formulaStruct":{"get20":"@opt@/200"}})", 3, "9元宝(约加至80)" },
        { GenOrder_hr_reward, R"({"loyalty":98,"formulaStruct":{"get20":"@opt@/200"}})", 2, "1000铜钱(约加至100)" },
        { GenOrder_practice_business, "{" + taxes + R"("taxlevel":0,"formulaStruct":{"needLife":"@opt@"}})", 1,
            "3小时(需3体力，木材2个，成功率约为29%)" },
        { GenOrder_practice_business, "{" + taxes + R"("taxlevel":1,"formulaStruct":{"needLife":"x"}})", 1,
            "3小时(需0体力，约获得getMoney铜钱)" },
        { GenOrder_zhaomu, hiring, 0, "500铜钱(最多需37体力方可执行，成功率约25%)" },
        { GenOrder_zhaomu, hiring, 3, "50元宝(最多需46体力方可执行，成功率约99%)" },
        { GenOrder_alienate, hiring, 2, "20元宝(最多需37体力方可执行，成功率约3%)" },
        { GenOrder_recruit, hiring, 2, "20元宝(最多需37体力方可执行，成功率约60%)" },
        { GenOrder_recruit, hiring, 2, "20元宝(最多需37体力方可执行，成功率约30%)", true },
        { GenOrder_recruit, hiring, 0, "500铜钱(最多需37体力方可执行，成功率约1%)", true },
        { GenOrder_amnesty, R"({"formulaStruct":{"rate00":"4","rate01":"9"}})", 2, "20元宝(成功概率约9%)" },
    };
    for (const auto& [order, data, option, text, isAbroad] : cases) {
        // On another lord's map the recruit's 60% is halved to 30%, while the 1% of the coins
        // stays at 1%. The uid is set anew for each row, so a row abroad doesn't affect the next.
        ConstInfo::getInstance().currentMapUid = isAbroad ? "1101" : ownUid();
        const auto options = gensOperationTable::caculateSpending(
            logicNameOf(order), readJson(data), readJson(R"({"level":37})"), CmdLogicProcessController::GetPropName);
        // The texts carry markup in angle brackets. Only what the player reads is compared.
        EXPECT_EQ(std::regex_replace(options.at(option), std::regex("<[^>]*>"), ""), text);
    }
}

// Talks to the server directly and takes one general through every row: the start, a second start
// that is refused, a finish that comes too early, and the real one once the time is over.
TEST_F(Orders, EveryWorkTakesItsTimeAndChangesTheWorld)
{
    // `order` is a piece of JSON without braces, and `changed` a path in the player's data whose
    // value the finished work must alter.
    const struct {
        const char* order;
        const char* changed; // null for work that may fail
    } cases[] {
        { R"("workType":1,"time":99999)", "2.gens.g1034.life" },
        { R"("workType":3,"money":99999,"cityid":"0")", "1.citys.city0.life" },
        { R"("workType":4)", "2.gens.g3006.unem" },
        { R"("workType":5,"atype":0,"agid":"g2141","auid":"-1","money":-99)", nullptr },
        { R"("workType":5,"atype":1,"agid":"g3000","auid":"-1","money":-50)", nullptr },
        { R"("workType":5,"atype":2,"agid":"g109","auid":"1101","money":-99)", nullptr },
        { R"("workType":6,"cityid":7,"iuid":"-1")", "1.intelligence._city7" },
        { R"("workType":7,"sgid":"g3014","scityid":"11","suid":"-1")", nullptr },
        { R"("workType":8,"target":"g3013")", "2.gens.g3013.level" },
        { R"("workType":8,"target":"g3013")", "2.gens.g1034.wochong.liNum" },
        { R"("workType":101,"time":24)", "1.citys.city0.moneyTaxLevel" },
        { R"("workType":102,"time":1)", "2.gens.g1034.mer" },
        { R"("workType":103,"time":1)", "1.citys.city0.pNum" },
        { R"("workType":104,"time":2)", "0.foods" },
        { R"("workType":105,"time":1)", "2.gens.g1034.mer" },
        { R"("workType":106)", "3.selfNums" },
        { R"("workType":107,"time":1)", "0.gameMoney" },
        { R"("workType":108,"time":48)", "2.gens.g1034.exp" },
        { R"("workType":109,"time":0)", "3.selfNums" },
        { R"("workType":110)", "0.renown" },
        { R"("workType":111)", "0.renown" },
        { R"("workType":2,"destcity":1)", "2.gens.g1034.cityID" },
    };
    // The pieces are joined as text, so `fields` has to be empty or begin with a comma:
    // ,"workType":4 becomes {"gid":"g1034","workType":4}.
    const auto asks = [&](int type, const std::string& fields) {
        return sandbox.ask(Sandbox::player, type, R"({"gid":"g1034")" + fields + "}")["msg"] == "ok";
    };
    EXPECT_FALSE(asks(BusinessType::Gen_StartWork, R"(,"workType":8,"target":"g3013")"))
        << "his screen wouldn't show the pet yet";
    // With this level the pet order that was just refused is accepted in the rows below.
    sandbox.set(Sandbox::player, "2.gens.g1034.level", 29);
    for (const auto& [order, changed] : cases) {
        SCOPED_TRACE(order);
        // Comparing written JSON treats numbers and nested values alike. Must not be called while
        // `changed` is null, which both uses check first.
        const auto state = [&] { return writeJson(list({ sandbox.get(Sandbox::player, changed) })); };
        // Every row begins with the same life, so none fails for what the one before used up, and
        // the row for resting still has something to refill.
        sandbox.set(Sandbox::player, "2.gens.g1034.life", 150);
        ASSERT_TRUE(asks(BusinessType::Gen_StartWork, std::string(",") + order));
        EXPECT_FALSE(asks(BusinessType::Gen_StartWork, std::string(",") + order)) << "he is busy";
        EXPECT_FALSE(asks(BusinessType::Gen_FinishWork, "")) << "not done yet";
        // Taken after the start, so a price paid at the start can't pass for the effect of the
        // finished work.
        const auto before = changed ? state() : "";
        // The duration is read from the running work itself, as it differs from row to row.
        sandbox.putForward(sandbox.get(Sandbox::player, "2.gens.g1034.workObj.needtime").toInt());
        ASSERT_TRUE(asks(BusinessType::Gen_FinishWork, ""));
        EXPECT_TRUE(!changed || state() != before);
        EXPECT_FALSE(asks(BusinessType::Gen_FinishWork, "")) << "paid once";
    }

    // The figures before any point is spent; both the requests and the expected result are
    // reckoned from them.
    const auto general = sandbox.get(Sandbox::player, "2.gens.g1034");
    const auto spends = [&](int points) {
        const auto figures = list({ general["attack"].toInt() + points, general["defense"], general["speed"], 1 });
        return asks(BusinessType::Gen_allocatedProperty, R"(,"dou":1,"ability":)" + writeJson(figures));
    };
    // One point more than the general has free must be refused as a whole.
    EXPECT_FALSE(spends(general["urplus"].toInt() + 1));
    EXPECT_TRUE(spends(10));
    // The request asked for 10 points more, and with dou set to 1 the stored attack ends 20
    // higher.
    EXPECT_EQ(sandbox.get(Sandbox::player, "2.gens.g1034.attack").toInt(), general["attack"].toInt() + 20);
}

// The five ids lead to four requests in all: one at once, one more before the halt and two after
// going on.
TEST_F(Orders, ABatchKeepsItsPaceHaltsAtALostRequestAndGoesOn)
{
    // Two prepared replies, used in turn: the first request gets an empty record and the batch
    // goes on, the second gets 500, which counts as lost and halts it.
    sandbox.answer(BusinessType::Gen_FinishWork, record());
    sandbox.answer(BusinessType::Gen_FinishWork, 500);
    start(GenList_BatchPayTo, "", R"({"batchGidArr":["g1041","g1043","g77777","g1042","g1045"]})");
    EXPECT_EQ(sent(), Sent { R"(35 {"gid":"g1041","hide":1,"callBackObj":"g1041"})" });
    app.step(5000);
    EXPECT_EQ(sent().size(), 1u);
    EXPECT_TRUE(eyes.see(LanguageInfo::text("shell_load_php_error")));
    // A general whose turn hasn't come still waits in the list, which shows that the batch halted
    // and didn't run through.
    EXPECT_TRUE(eyes.see("（经商）等待交令"));

    // The halted batch doesn't resume by itself; pausing it and going on sets it running again.
    answer({ "暂停", "继续" });
    ASSERT_TRUE(eyes.waitFor("确定", 5));
    EXPECT_EQ(sent().size(), 2u);
    EXPECT_TRUE(eyes.see("还没有完成"));
    eyes.save("orders/batch");
    answer({ "休息完毕" });
    // That tap must leave the box open. It takes a 确定 to answer it, and after another one the
    // batch list is gone too.
    EXPECT_TRUE(View::getInstance().isShown(ModuleName::msgbox));
    answer({ "确定", "确定" });
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::batchList));
}

TEST_F(Orders, ABatchLeavesAFighterInTheCity)
{
    // Gathers everyone in city 1 whose unem is 0, and thereby also the one who can't be moved. He
    // gets a line in the list but no request, hence one request fewer than names.
    const auto all = list();
    for (const auto& [key, general] : own("2.gens").fields())
        if (general["cityID"] == 1 && general["unem"] == 0)
            all.push(key);
    start(GenList_BatchMove, "", R"({"destcity":"29","selectGens":)" + writeJson(all) + "}");
    // 确定 appears when the batch is through, so the requests are counted only after the last one.
    ASSERT_TRUE(eyes.waitFor("确定"));
    EXPECT_EQ(sent().size(), all.size() - 1);
    EXPECT_TRUE(eyes.see("不可移动"));
    EXPECT_TRUE(eyes.see("开始调动"));
}

// One request covers the whole group, and the result for each general has to be told separately,
// whatever the reply looks like.
TEST_F(Orders, ARestForAllTellsWhoWasRefusedOrLost)
{
    // Notes one digit for each notice in the order they arrive: "101" means that the second of
    // three generals was refused.
    struct Results final : Object {
        void hear(const NoticeEvent& notice) { done += notice.body["finishWork"] ? '1' : '0'; }
        std::string done;
    };
    const auto results = make<Results>();
    Notice::getInstance().AddListener(
        ModuleName::batchList, ETBatchList::completeOnePay, handler(results.get(), &Results::hear));
    start(GenList_BatchRest, "", R"({"batchGidArr":["g1000","g588","g1001"]})");
    EXPECT_EQ(results->done, "101");
    answer({ "确定" });

    sandbox.answer(BusinessType::RestAll, "unreadable");
    start(GenList_BatchRest, "", R"({"batchGidArr":["g1002","g1003"]})");
    ASSERT_TRUE(eyes.waitFor("确定", 5));
    // A reply that can't be read fails for the whole group, so the error has to stand once for
    // each of the two generals.
    EXPECT_EQ(std::ranges::count(eyes.texts(), LanguageInfo::text("shell_load_php_error")), 2);
    answer({ "确定" });

    // The digits of the earlier batches would otherwise stand in front of the new ones.
    results->done.clear();
    // callBackObj and isokArr belong together by position, and g1005 is in neither. He has to be
    // reported as not done, or the batch would never end.
    sandbox.answer(BusinessType::RestAll, readJson(R"({"returndata":{"callBackObj":["g1004"],"isokArr":[1]}})"));
    start(GenList_BatchRest, "", R"({"batchGidArr":["g1004","g1005"]})");
    EXPECT_TRUE(eyes.waitFor("确定", 5));
    EXPECT_EQ(results->done, "10") << "the reply doesn't name the second one";
}

TEST_F(Orders, ABatchStopsWhenTwoFingersCloseIt)
{
    start(GenList_BatchPayTo, "", R"({"batchGidArr":["g1041","g1043","g1042","g1045"]})");
    pinch();
    ASSERT_FALSE(View::getInstance().isShown(ModuleName::batchList));
    // Drops what was sent before the list closed. From here on, time alone must not bring any
    // further request.
    sent();
    app.step(5000);
    EXPECT_TRUE(sent().empty());
}

}
