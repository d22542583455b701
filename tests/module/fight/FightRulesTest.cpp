/*
 * Checks the rules around fights: who may attack what, what the server accepts and pays, and how
 * arena lists and activities are presented. Server tests send requests straight to the sandbox as
 * the player, without the screens. A war begins with GoToFight, is fought to its end by the
 * headless duel, and its report goes back through FightSendOver, after which the kept data is
 * read. Other tests enter the game or fill a rules object by hand and compare its answers with
 * tables of cases.
 */
#include "sandbox/WholeGameTest.h"

#include "app/BusinessType.h"
#include "app/LanguageInfo.h"
#include "battle/rules/HeadlessDuel.h"
#include "module/arena/rules/arenaRules.h"
#include "module/challengeActive/rules/ActivityRules.h"
#include "module/fight/ui/CGiftGrid.h"
#include "module/fightHandle/rules/attackRules.h"
#include "module/shell/lookUps.h"
#include "runtime/text/Markup.h"
#include "words/words.h"

namespace game {

namespace {

class FightRules : public WholeGameTest {
protected:
    Value ask(int type, const Value& info) { return sandbox.ask(Sandbox::player, type, writeJson(info)); }
    // The generals come as JSON text, so a case can name none, several or the same one twice.
    Value attack(int type, const char* city, const char* generals)
    {
        return ask(type, record({ { "warcityid", city }, { "attackgidarr", readJson(generals) }, { "waruid", "-1" } }));
    }
    Value kept(const std::string& path) { return sandbox.get(Sandbox::player, path); }
    // Fights with the server's own tables, which lets the server accept the outcome as a genuine
    // report. The war must come from a server answer, fresh or resumed.
    Value finalReportOf(const Value& war)
    {
        return HeadlessDuel::fight(
            war, sandbox.get("tables", "pubinfo"), sandbox.get("tables", "fightParObj"), app.random);
    }
};

TEST_F(FightRules, theWizardFindsCitiesPrerequisitesAndHindrances)
{
    ASSERT_TRUE(entersAs());
    EXPECT_EQ(writeJson(AttackRules::targets("city0")), R"(["city7"])");
    EXPECT_EQ(writeJson(AttackRules::departures("city19")), R"(["city4","city27"])");
    EXPECT_EQ(AttackRules::departures("city8").size(), 0u);

    // The tip belongs to the last blocked link of the chain. City8 needs city9, which needs
    // city10; city10 is free because city0 fulfils its condition, so city8 shows tip 9 and not its
    // own. City12 has no entry, so city11 shows its own tip. City13 and city14 need each other,
    // and that circle must end as free rather than run on.
    pubinfo().set("attackCityPreCfg", readJson(R"({
        "city8": {"preCity":"city9","noPreTip":"8"}, "city9": {"preCity":"city10","noPreTip":"9"},
        "city10": {"preCity":"city0","noPreTip":"10"}, "city11": {"preCity":"city12","noPreTip":"11"},
        "city13": {"preCity":"city14","noPreTip":"13"}, "city14": {"preCity":"city13","noPreTip":"14"}})"));
    for (const auto& [target, tip] : { std::pair("city8", "9"), { "city9", "9" }, { "city10", "free" },
             { "city11", "11" }, { "city13", "free" }, { "city7", "free" } })
        EXPECT_EQ(AttackRules::missingPrerequisite(target).value_or("free"), tip) << target;

    // This entry makes city6 special. General 1 gets tip4 there although his life is low too, so
    // that check comes first; general 3 passes it and is stopped by his life.
    pubinfo().set("unofficialHistoryCitys", readJson(R"([{"id":6,"shuxing":3}])"));
    // A life of 89 out of 300 is too low, yet 100 out of 900 is enough, so the share of full life
    // does not decide alone. Ten attacks dated 5 March block city7 but not city34, and the same
    // ten dated 4 March no longer count. Attacks outside the own world have a counter of their
    // own: 4 pass, 5 do not.
    const struct {
        const char *general, *target;
        bool isOwnWorld;
        const char* hindrance;
    } cases[] {
        { R"({"id":1,"life":10,"maxLife":300})", "city6", true, "tip4" },
        { R"({"id":3,"life":89,"maxLife":300})", "city6", true, "tip2" },
        { R"({"id":1,"life":100,"maxLife":900})", "city7", true, "" },
        { R"({"id":1,"attPcRecentTime":"2015-03-05 00:00:01","attPcRecentTimes":10})", "city7", true, "tip3" },
        { R"({"id":1,"attPcRecentTime":"2015-03-05 00:00:01","attPcRecentTimes":10})", "city34", true, "" },
        { R"({"id":1,"attPcRecentTime":"2015-03-04 23:00:00","attPcRecentTimes":10})", "city7", true, "" },
        { R"({"id":1,"attotherNewtime":"2015-03-05 00:00:01","attotherNew":5})", "city7", false, "tip3" },
        { R"({"id":1,"attotherNewtime":"2015-03-05 00:00:01","attotherNew":4})", "city7", false, "" },
    };
    for (const auto& each : cases)
        EXPECT_EQ(AttackRules::hindrance(readJson(each.general), each.target, each.isOwnWorld), each.hindrance)
            << each.general;
}

TEST_F(FightRules, theServerRefusesWhatCannotMarch)
{
    // Each case differs from the accepted march below in its city or its generals. One unfit
    // general, or the same one named twice, refuses the whole march.
    for (const auto& [city, generals] : { std::pair("8", R"(["g588"])"), { "28", R"(["g588"])" }, { "7", "[]" },
             { "7", R"(["g588","g588"])" }, { "7", R"(["g588","g2"])" }, { "7", R"(["g101"])" } })
        EXPECT_EQ(attack(BusinessType::FightCheckCondition, city, generals)["msg"], "err") << city << generals;
    EXPECT_EQ(attack(BusinessType::FightCheckCondition, "7", R"(["g588"])")["returndata"]["canWar"], 1);
}

TEST_F(FightRules, aWinPaysOnceAndItsCardsAreTakenOnce)
{
    const auto report
        = finalReportOf(attack(BusinessType::GoToFight, "7", R"(["g588","g109"])")["returndata"]["main7"]);
    // The rest presumes a win, so a lost fight ends the test here.
    ASSERT_EQ(report["isFail"], 0);
    const auto cards = ask(BusinessType::FightSendOver, report)["returndata"]["garbageArr"];
    // Taken after the first report has paid, and as text, so that later changes on the server
    // cannot alter it. Sending the same report again must return the same cards and leave this
    // unchanged.
    const auto purse = writeJson(kept("0"));
    EXPECT_EQ(kept("1.citys.city7.ctype"), 0);
    EXPECT_EQ(kept("2.gens.g588.cityID"), 7);
    EXPECT_EQ(writeJson(ask(BusinessType::FightSendOver, report)["returndata"]["garbageArr"]), writeJson(cards));
    EXPECT_EQ(writeJson(kept("0")), purse);

    const int ingots = kept("0.userMoney").toInt();
    const auto choice = readJson(R"({"sec":2,"buyArr":[1,0]})");
    EXPECT_EQ(ask(BusinessType::FightOverGetGift, choice)["msg"], "ok");
    // The cards may be taken once. The repeat is refused and costs nothing more, so 69 ingots are
    // gone in total.
    EXPECT_EQ(ask(BusinessType::FightOverGetGift, choice)["msg"], "err");
    EXPECT_EQ(kept("0.userMoney"), ingots - 69) << "only what the question names";
}

TEST_F(FightRules, aWarGoesOnFromItsLastReportAndNoFalseWinCounts)
{
    const auto war = attack(BusinessType::GoToFight, "7", R"(["g588"])")["returndata"]["main7"];
    // Values share their content, so these changes reach the war itself although it is declared
    // const. The odd numbers make it plain later that the resumed war comes from this report.
    for (const auto& [field, value] : { std::pair("life", 3), { "stopTimes", 2 }, { "attack", 777 } })
        war["teamObj"]["t1"]["memNow0"].set(field, value);
    war.set("rndIndex", 9);
    EXPECT_EQ(ask(BusinessType::FightSendData, war)["msg"], "ok");
    // Set after the progress was stored: a war that is merely marked as won must be refused, and
    // the refusal must leave the stored war open to be resumed.
    war.set("isFail", 0);
    EXPECT_EQ(ask(BusinessType::FightSendOver, war)["msg"], "err");

    const auto resumed = ask(BusinessType::GETINFO_USER, readJson(R"({"p":["7|"]})"))["returndata"]["7"];
    const auto foe = resumed["teamObj"]["t1"]["memNow0"];
    EXPECT_EQ(writeJson(list({ foe["life"], foe["stopTimes"], foe["attack"] })), "[3,2,777]");
    EXPECT_EQ(resumed["rndIndex"], 9);
    // Fought on from the stored state, the same war yields a report that the server accepts.
    EXPECT_EQ(ask(BusinessType::FightSendOver, finalReportOf(resumed))["msg"], "ok");
}

TEST_F(FightRules, cardsAndArenaListsAreCutToSize)
{
    // A name that is too long loses its bracketed note, in either style of bracket, and is cut to
    // six characters. A number above one is added as X3. The five characters of the last name fit,
    // so its note stays.
    EXPECT_EQ(CGiftGrid::shortName("一二三四五六七八（注）", 3), "一二三四五六X3");
    EXPECT_EQ(CGiftGrid::shortName("一二(三四五六七)", 1), "一二");
    EXPECT_EQ(CGiftGrid::shortName("一二（三）", 1), "一二（三）");

    const auto answer = list();
    // Forty places arrive in reverse order. They are sorted by rank, cut to 30 and numbered on
    // from the first: place 1 has rank 7, so the thirtieth shows 7 + 29 = 36 instead of its own 5
    // + 2 * 30 = 65.
    for (int place = 40; place > 0; --place)
        answer.push(record({ { "id", place }, { "rank", 5 + 2 * place } }));
    const auto rows = ArenaRules::rankListOf(answer);
    ASSERT_EQ(rows.size(), 30u);
    EXPECT_EQ(writeJson(rows.back()), R"({"id":30,"rank":36})");

    // Fractions are cut off: 600 - 30.2 = 569.8 gives 569. The result stays between 0 and 600,
    // even for a start that lies in the future.
    for (const auto& [ago, left] : { std::pair(599.5, 0), { 30.2, 569 }, { -50, 600 }, { 1e9, 0 } })
        EXPECT_EQ(ArenaRules::secondsLeft(serverSeconds() - ago, 600), left);
}

TEST_F(FightRules, activitiesTellTheirTermsAndRefuse)
{
    // Four seconds before 6:00 UTC, which is 14:00 in Beijing. The window that ends at 14:00 is
    // already refused and the one that begins then is already open, so both edges are judged
    // slightly ahead of the clock.
    const double now = Date::fromUtc({ 2015, 3, 4, 5, 59, 56 }).time / 1000; // a Wednesday
    ActivityRules rules;
    rules.now = now;
    rules.player
        = readJson(R"({"userMoney":15,"gameMoney":99,"vipLevel":0,"group":{"groupID":"1_7","groupName":"A"}})");
    rules.ranking = readJson(R"({"gongxian":{"groupName":"A"},"huoyue":{"groupName":"<B>"}})");
    const auto attempt = [&](int count, double ago) {
        return record({ { "cycleNum", count }, { "lastS", now - ago } });
    };
    // The keys are s plus the activity's id. The three attempts of s2 are 28 days old: they no
    // longer count by default, but do count for a term that began before them, as with the start
    // 1420000000 below.
    rules.attempts = record({ { "s1", attempt(3, 60) }, { "s2", attempt(3, 28 * 86400) }, { "s3", attempt(1, 60) },
        { "s4", attempt(1, 7 * 3600) } });

    const auto text = [](const char* key) { return LanguageInfo::text(key); };
    // Starts are seconds from midnight UTC for way 5 and from Monday midnight UTC for way 2. Thus
    // 216000 is 60 hours, Wednesday 12:00 UTC, shown as 20:00 Beijing time. The price list 10, 20,
    // 50 moves with the attempts: after one attempt the next costs 20, more than the 15 the player
    // has.
    const struct {
        const char* activity;
        std::string ActivityTerms::*field;
        std::string shown, refusal;
    } cases[] {
        { R"({"activeWay":5,"activeTime":[{"s":16200,"as":5400}]})", &ActivityTerms::time,
            "每天12:30~14:00（北京时间）", text("challenge_time_msg") },
        { R"({"activeWay":5,"activeTime":[{"s":21600,"as":60}]})", &ActivityTerms::time, "每天14:00~14:01（北京时间）",
            "" },
        { R"({"activeWay":2,"activeTime":[{"s":0,"as":9},{"s":216000,"as":7200}]})", &ActivityTerms::time,
            "周三20:00~22:00（北京时间）", text("challenge_time_msg") },
        // From yesterday 20:00 until today 6:01 UTC, and the second of two windows on one day.
        { R"({"id":4,"cycleNum":2,"activeWay":5,"activeTime":[{"s":72000,"as":36060}]})", &ActivityTerms::count, "1/2",
            "" },
        { R"({"activeWay":2,"activeTime":[{"s":176400,"as":3600},{"s":194400,"as":3600}]})", &ActivityTerms::time,
            "周三14:00~15:00（北京时间）", "" },
        { R"({"activeWay":7})", &ActivityTerms::time, "没读取到", text("challenge_time_msg") },
        { R"({"id":1,"cycleNum":3})", &ActivityTerms::count, "3/3", text("challenge_num_msg") },
        { R"({"id":2,"cycleNum":3})", &ActivityTerms::count, "0/3", "" },
        { R"({"id":2,"cycleNum":4,"activeWay":1,"activeTime":[{"s":1420000000,"as":9000000}]})", &ActivityTerms::count,
            "3/4", "" },
        { R"({"id":3,"cycleNum":3,"userMoneyArr":[10,20,50]})", &ActivityTerms::cost, "20元宝",
            text("challenge_money_msg") },
        { R"({"userMoney":"0"})", &ActivityTerms::cost, text("challenge_free"), "" },
        { R"({"moneyArr":{"userMoney":5,"gameMoney":100}})", &ActivityTerms::costDetails,
            "每次挑战需要：5元宝 100铜钱 ", text("challenge_money_msg") },
        { R"({"vip":1,"name":"a—b—c"})", &ActivityTerms::name, "c", "vip用户才可参加此活动!" },
        { R"({"type":5,"bangpai":{"gongxi":1}})", &ActivityTerms::count, "A", "" },
        { R"({"type":5,"bangpai":{"gongxi":1},"activeWay":2,"activeTime":[{"s":158400,"as":36060}]})",
            &ActivityTerms::count, "A", "" }, // began yesterday
        { R"({"type":5,"bangpai":{"huoyue":1}})", &ActivityTerms::count, "<B>",
            text("noActiveGroup") + escaped("<B>") },
    };
    // Each row checks one chosen field of the terms, and also the refusal, where an empty text
    // means that the player may take part.
    for (const auto& each : cases) {
        EXPECT_EQ(plainText(rules.termsOf(readJson(each.activity)).*each.field), each.shown) << each.activity;
        EXPECT_EQ(rules.refusal(readJson(each.activity)).value_or(""), each.refusal) << each.activity;
    }

    rules.cityKey = "city1";
    rules.cities = readJson(R"({"city1":{"ctype":0}})");
    rules.player.set("isTwo", 1);
    const auto table
        = readJson(R"([{"id":1,"type":2,"cycleNum":3},{"id":2,"type":2,"cycleNum":3},{"id":3,"type":9,"typeConfirm":1},
        {"type":4},{"type":3,"isActive":-1},{"type":3,"isTwo":2},{"type":3,"isTwoMust":0},{"type":9,"typeConfirm":5}])");
    // Puts every row in the player's present city, so the rows that drop out do so for other
    // reasons.
    for (const auto& activity : table.items())
        activity.set("activeCity", list({ "city1" }));
    auto kinds = rules.select(table);
    // Two kinds remain: the one with activity 3 comes first although it stands third in the table,
    // then type 2 with activities 1 and 2. The last five rows are left out.
    ASSERT_EQ(kinds.size(), 2u);
    EXPECT_EQ(kinds[0].activities.front()["id"], 3);
    // Reorders the list in place. Activity 2, with 0 of 3 attempts counted, is then in front of
    // activity 1, which has used its 3.
    rules.rotate(kinds[1].activities);
    EXPECT_EQ(kinds[1].activities.front()["id"], 2);
}

}

}
