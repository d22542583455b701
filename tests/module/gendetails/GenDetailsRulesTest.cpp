/*
 * Checks the rules behind the page of one general apart from the running game: his skills, the
 * course of a skill draw, the counts that end with the day, and the wording of props and figures.
 * The rules are fed small JSON tables and their answers compared with exact numbers or texts,
 * while the portrait and the opponents' window need time stepped before they can be looked at. The
 * last test asks the sandboxed server instead and compares the player's money and props before and
 * after a series of refused orders.
 */
#include "GameTest.h"
#include "app/BusinessType.h"
#include "app/LanguageInfo.h"
#include "module/gendetails/rules/SkillDraw.h"
#include "module/gendetails/rules/detailTexts.h"
#include "module/gendetails/rules/skillRules.h"
#include "module/gendetails/ui/CPetFight.h"
#include "module/gendetails/ui/HeadPortrait.h"
#include "runtime/data/Json.h"
#include "runtime/text/Markup.h"
#include "services/CWeb.h"
#include "services/Drawing.h"
#include "services/Utilities.h"
#include "support/Sandbox.h"

namespace game {

namespace {

using GenDetailRules = GameTest; // it is 5 March 2015, 6:00 UTC

TEST_F(GenDetailRules, groupSkillsAndReadTheirState)
{
    // Numbers arrive as figures or as text, as in groupID 2 and "2", and both must land in the
    // same group.
    const auto table = readJson(R"({"skill":{"s0":{},"s4":{"type":1,"groupID":2,"groupIndex":3},
        "s5":{"type":1,"groupID":"2","groupIndex":0,"levelup":0},"s30":{"type":1},"s31":{"type":2,"groupID":-1}}})");
    const auto duel = readJson(R"({"skillNum":7,"skill0":{"canuse":31},"skill1":{"canuse":-1},"skill2":{"canuse":4},
        "skill3":{"canuse":5},"skill4":{"canuse":0},"skill5":{"canuse":30},"skill6":{"canuse":9}})");
    // The group is ordered by groupIndex, so 5 (index 0) precedes 4 (index 3) although the duel
    // names 4 first. The last list keeps the duel's order, 31 before 30. The -1 and the 9, which
    // have no entry in the table, are dropped.
    const auto [base, groups, super] = skillRules::GetSkillGroupData(duel, table);
    EXPECT_EQ(base, std::vector { 0 });
    EXPECT_EQ(groups, (std::vector<std::vector<int>> { { 5, 4 } }));
    EXPECT_EQ(super, (std::vector { 31, 30 }));

    // Each number in skill holds 31 skills as bits. 1073741829 is 2^30 + 4 + 1, so skills 30, 2
    // and 0 are set, and the 1 in the second number is skill 31.
    const auto general = readJson(R"({"skill":[1073741829,1],"skillDetail":{"s5":{"level":2},"s30":{"level":"3"}}})");
    // Skill, state and level. The state is the bare bit and not 1, hence 1 << 30 for skill 30.
    // Skill 2 has its bit set but no table entry and gives 0; skill 5 answers level -1 in spite of
    // the 2 in its record.
    const std::array<int, 3> cases[] { { 0, 1, 0 }, { 2, 0, 0 }, { 5, 0, -1 }, { 30, 1 << 30, 3 }, { 31, 1, 0 },
        { -1, 0, 0 } };
    for (const auto& [skill, state, level] : cases) {
        EXPECT_EQ(skillRules::GetSkillState(skill, general, table), state) << skill;
        EXPECT_EQ(skillRules::GetSkillState(skill, general, table, 1), 0) << skill;
        EXPECT_EQ(skillRules::GetSkillLevel(skill, general, table), level) << skill;
    }
}

TEST_F(GenDetailRules, aDrawSlowsDownAndEndsOnItsFrame)
{
    // A draw without candidates must keep the same rhythm and still end; it has -1 lit where the
    // other has its first candidate.
    for (const auto& candidates : { std::vector { 7, 8 }, std::vector<int> {} }) {
        SkillDraw draw(candidates);
        std::vector<int> lights;
        int frame = 1;
        // The frame number counts calls of nextFrame, including the one that answers ends, so it
        // stands at 46 after the last light on 45.
        for (auto step = draw.nextFrame(app.random); step != SkillDraw::Step::ends;
             step = draw.nextFrame(app.random), ++frame) {
            if (step == SkillDraw::Step::lights)
                lights.push_back(frame);
            EXPECT_TRUE(frame > 2 || draw.lit() == (candidates.empty() ? -1 : 7));
        }
        // The gap grows by one frame each time: 2 frames from 1 to 3, then 3, up to 9 from 36 to
        // 45.
        EXPECT_EQ(lights, (std::vector { 1, 3, 6, 10, 15, 21, 28, 36, 45 }));
        EXPECT_EQ(frame, 46);
    }
}

TEST_F(GenDetailRules, showNoFaceRatherThanAnothers)
{
    constexpr int known = 2, missing = 9999;
    CWeb::getInstance().Init();
    const auto portrait = make<HeadPortrait>();
    portrait->show({ .headPic = known });
    app.step(500);
    EXPECT_TRUE(portrait->picture);
    portrait->show({ .headPic = missing });
    app.step(500);
    EXPECT_FALSE(portrait->picture);

    // Shows the faces one after another in one new window and returns a pixel of the last. The
    // first comparison below proves that this pixel tells a known face from a missing one; without
    // it the second would prove nothing.
    const auto opponentsFace = [&](std::initializer_list<int> heads) {
        const auto opponents = make<CPetFight>();
        for (const int head : heads) {
            opponents->Refresh(list({ record({ { "headPic", head } }) }));
            app.step(500);
        }
        return BaseFun::pictureOf(opponents)->pixel(120, 200);
    };
    EXPECT_NE(opponentsFace({ known }), opponentsFace({ missing }));
    EXPECT_EQ(opponentsFace({ known, missing }), opponentsFace({ missing }));
}

TEST_F(GenDetailRules, countByTheServersDay)
{
    // Prop 110 stands in both lists and the cellar's wins, hence jiu. 201 stands in the alchemy
    // list alone.
    const auto settings = readJson(R"({"everyDayCanEatFruitNums":3,"privilegeObj":{"privilege1":{"ratio":[0,1]}},
        "cellarConfv1":{"vintageProducs":[[],[110]]},"alchemyConfv1":{"alchemyProducs":[[110,201]]}})");
    EXPECT_EQ(detailTexts::GetClickPropType(110, settings), "jiu");
    EXPECT_EQ(detailTexts::GetClickPropType(201, settings), "dan");
    // The clock is at 6:00 on 5 March, so these are the first second of today and the last of
    // yesterday. Four eaten today use up the allowance for jiu but not for dan; yesterday's four
    // block neither.
    const std::tuple<const char*, const char*, bool> cases[] { { "2015-03-05 00:00:00", "4，4", false },
        { "2015-03-04 23:59:59", "0，0", true } };
    for (const auto& [date, attacks, mayDrink] : cases) {
        const auto general = record({ { "eatFruitTime", date }, { "eatFruitNum", "4" }, { "attPcRecentTime", date },
            { "attPcRecentTimes", 4 }, { "attotherNewtime", date }, { "attotherNew", 4 } });
        EXPECT_EQ(genRules::attacksOfToday(general), attacks);
        EXPECT_EQ(detailTexts::GetIsJiuDanEnough("jiu", general, settings, 1).empty(), mayDrink);
        EXPECT_EQ(detailTexts::GetIsJiuDanEnough("dan", general, settings, 1), "");
    }
    // The answer is the seconds left: 7:02:05 is 3600 + 125 after 6:00. A date that can't be read
    // gives 0, the same as not maimed.
    EXPECT_EQ(genRules::IsGenMaimed(record({ { "canfeiEndTime", "2015-03-05 07:02:05" } })), 3725);
    EXPECT_EQ(genRules::IsGenMaimed(record({ { "canfeiEndTime", "soon" } })), 0);
    // The 5 seconds beyond two minutes are left out, whereas below a minute even the fraction is
    // kept.
    EXPECT_EQ(detailTexts::timeLeft(3725), "1小时2分钟");
    EXPECT_EQ(detailTexts::timeLeft(59.5), "59.5秒");
}

TEST_F(GenDetailRules, weakenASoulAfterTheLastCaptureThatItBears)
{
    const auto table = readJson(R"({"maxBearestTimes":3})");
    // Reaching the limit already weakens the soul: strong at 2 of 3, no longer at 3 of 3.
    EXPECT_TRUE(genRules::hasStrongSoul(readJson(R"({"bearestTimes":2})"), table));
    EXPECT_FALSE(genRules::hasStrongSoul(readJson(R"({"bearestTimes":3})"), table));
}

TEST_F(GenDetailRules, describePropsAndFigures)
{
    // Strips the markup and turns line breaks into bars, so that a whole description compares as
    // one string.
    const auto lines = [](const std::string& markup) {
        return BaseFun::ReplaceString({ "\n", "\r" }, { "|", "|" }, plainText(markup));
    };
    // The stored level counts from 0, so 9 reads as 10. An attack of 12 and a speed of -13 both
    // read +2, and a defense of 4 gets no line.
    EXPECT_EQ(lines(detailTexts::propDetail(readJson(
                  R"({"name":"剑","level":9,"par1":2,"addAttack":12,"addDefense":4,"addSpeed":-13,"miniIntr":"好"})"))),
        "剑|限制：等级10、女|攻击 +2|速度 +2|好");
    // With addExp the text speaks of experience alone, and the attack of 50 goes unmentioned.
    EXPECT_EQ(lines(detailTexts::propDetail(readJson(R"({"name":"书","addExp":5,"addAttack":50,"miniIntr":"好"})"))),
        "书|经验 +5%|好");

    ShownGeneral general;
    general.record = readJson(R"({"life":5,"maxLife":0,"possessed":{"level":1}})");
    // The ratio multiplies base and equipment but not the pet's share: (10 + 2) * 1.15 = 13.8,
    // while 10 * 1.15 + 1 = 12.5. The brackets appear where equipment is added.
    general.equipment = readJson(R"({"pgongji":13.8,"origongji":"10.0","addgongji":2,"pfangyu":12.5,"orifangyu":"10.0",
        "psudu":0,"orisudu":"0.0","possessed":{"type":0,"level":1,"ratio":1.15},"wochong":{"addfangyu":1}})");
    EXPECT_EQ(lines(detailTexts::attributeDetails(general)),
        "攻击13.8 = (基础10.0 + 装备2) * 狂化1.15|防御12.5 = 基础10.0 * 狂化1.15 + 倭宠1|速度0 = 基础0.0 * 狂化1.15");
    EXPECT_EQ(lines(detailTexts::getGenDetailInfoByType("pointlimit", general)), "狂化1级115%");
    EXPECT_EQ(lines(detailTexts::getGenDetailInfoByType("tili", general)), "5/0");
}

TEST_F(GenDetailRules, theServerRefusesAndTakesNothing)
{
    Sandbox sandbox;
    const std::pair<int, const char*> requests[] {
        { BusinessType::Use_Tool, R"({"gid":"g0","propsid":"p3","num":1})" }, // above his level
        { BusinessType::Use_Tool, R"({"gid":"g0","propsid":"p13","num":1})" }, // he is not tired
        { BusinessType::Use_Tool, R"({"gid":"g3010","propsid":"p1","num":1})" }, // a prisoner
        { BusinessType::Gen_Unloading_equipped, R"({"gid":"g0","equiid":3})" },
        { BusinessType::Gen_Lieutenant, R"({"gid":"g0","ligid":"g588"})" }, // his rank is too low
        { BusinessType::Gen_Lieutenant, R"({"gid":"g1","ligid":"g1"})" },
        { BusinessType::Gendetails_getMarried, R"({"gid":"g1","ligid":"g588"})" },
        { BusinessType::RemoveLigen, R"({"gid":"g1","liIndex":"1"})" },
        { BusinessType::SkillAdvance, R"({"playerID":"g1","skillID":0,"useMoney":1})" },
        { BusinessType::SkillLevelup, R"({"playerID":"g1","skillID":-7})" },
        { BusinessType::SkillForget, R"({"genID":"g1","skillID":0})" },
        { BusinessType::RaisePossession, R"({"gid":"g1","mhtype":"0"})" }, // in the first chapter
        { BusinessType::HealMaimed, R"({"gid":"g1"})" },
        { BusinessType::PetExecute, R"({"gid":"g1"})" },
    };
    const auto belongings = [&] {
        return writeJson(list({ sandbox.get("1001", "0.userMoney"), sandbox.get("1001", "0.gameMoney"),
            sandbox.get("1001", "3.props") }));
    };
    // Taken before the first request and compared after the last, so an order that answers err but
    // still charges for it shows up too.
    const auto before = belongings();
    for (const auto& [type, info] : requests)
        EXPECT_EQ(sandbox.ask("1001", type, info)["msg"], "err") << type << info;
    EXPECT_EQ(belongings(), before);
}

}

}
