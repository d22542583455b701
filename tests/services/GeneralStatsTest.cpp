/*
 * Feeds small JSON records to the calculations on generals, bags, skills and the player's block
 * list, and compares the results with worked numbers. Many inputs mix numbers with numeric texts,
 * since the calculations must take both. Most cases pass all they need as arguments, but the
 * quality texts come from LanguageInfo and the block list from Cookie, which the tests fill first.
 */
#include "services/GeneralStats.h"

#include "GameTest.h"
#include "services/Cookie.h"

#include <numeric>

namespace game {

using GeneralStats = GameTest;

TEST_F(GeneralStats, levelsFollowTheThresholds)
{
    // A level is the index of the last threshold reached. The repeated 10 makes this visible: "10"
    // gives 2, not 1, while "9.9" stays at 0. A value below the first threshold, an empty list and
    // null give 0 too.
    const auto thresholds = list({ 0, 10, 10, 20 });
    const std::pair<Value, int> cases[] = { { -3, 0 }, { 5, 0 }, { "9.9", 0 }, { "10", 2 }, { 25, 3 } };
    for (const auto& [value, level] : cases)
        EXPECT_EQ(BaseFun::GetLevel(value, thresholds), level) << value.toText();
    EXPECT_EQ(BaseFun::GetLevel(5, list()), 0);
    EXPECT_EQ(BaseFun::GetLevel(5, nullptr), 0);
}

/** Compares only the fields that `expected` names. */
void expectFields(const Value& data, const char* expected)
{
    // Comparing the written JSON keeps types apart: "45.4" as text differs from the number 45.4. A
    // nested object is compared whole, so an extra field inside it fails the test.
    for (const auto& [name, value] : readJson(expected).fields())
        EXPECT_EQ(writeJson(data[name]), writeJson(value)) << name.toText();
}

TEST_F(GeneralStats, highestStatsCountWhoHelps)
{
    const auto generals = readJson(R"({"g1":{"maxatk":"500","maxdfs":401,"maxspd":300},
        "g2":{"maxatk":155,"maxdfs":100,"maxspd":99}})");
    // An id of -1 is an empty place. The lieutenant g2 adds a tenth of its stats, rounded down:
    // 155 gives 15, so the attack is 500 + 15 = 515, and a fifth of that is 103. Defence is (401 +
    // 10) / 5 = 82.2 and speed (300 + 9) / 5 = 61.8.
    const auto general = readJson(R"({"id":1,"lieutenant":{"li0id":-1,"li1id":"2"},"wife":{"li0id":2}})");
    const auto alone = BaseFun::GetLigenData(general, generals, 0.1);
    expectFields(alone, R"({"li0":"","li1":"g2","exit":1,"addmaxgongji":15,"maxgongjiOri":515,"maxgongji":103,
        "maxfangyu":82.2,"maxsudu":61.8})");
    EXPECT_TRUE(alone["wifeNum"].isAbsent());
    // Wives count once the public settings are given. Each share is rounded down before adding: 15
    // from the lieutenant and 77 from half of 155 make 92, where rounding the sum would give 93.
    const auto pubinfo = readJson(R"({"wifeMaxNum":2,"genAddWifePer":0.5,"pianjiangMaxNum":1})");
    expectFields(BaseFun::GetLigenData(general, generals, 0.1, pubinfo),
        R"({"pian0":"","pianNum":0,"wife0":"g2","wife1":"","wifeNum":1,"swifeNum":0,"addmaxgongji":92})");
}

TEST_F(GeneralStats, presentStatsCountEquipmentPossessionAndPet)
{
    const auto props = readJson(R"({"prop7":{"addAttack":"21","addDefense":4}})");
    const auto pubinfo = readJson(R"({"imkingPer":1.5,"gensCrazy":[{},{"ratio":1.2}],"gensMagic":[{},{"ratio":2}],
        "wochongAddPer":[0.1,0.25]})");
    const auto general = readJson(R"({"attack":"227","defense":100,"speed":55,"props0":{"id":"prop7"},
        "props1":{"id":-1},"possessed":{"type":1,"level":1},"wochong":{"liNum":1,"li0id":9,"li0level":1,"li0exp":"30"}})");

    // Stats are shown as a fifth of their value: (227 + 21) / 5 = 49.6, and the addition 21 / 5 is
    // cut to 4. The original values stay texts with one decimal.
    expectFields(BaseFun::GetGenEquipData(general, props), R"({"exit":1,"props0":"prop7","props1":"","props3":"",
        "origongji":"45.4","orifangyu":"20.0","gongji":49.6,"pgongji":49.6,"addgongji":4,"paddgongji":4,"fangyu":20.8,
        "possessed":{"ratio":1}})");
    const auto generals = readJson(R"({"g9":{"x":"白","m":"虎","maxatk":100,"maxdfs":50,"maxspd":9}})");
    // The pet g9 adds a quarter of its highest stats, again divided by five: 100 gives 5, 50 gives
    // 2.5, and 9 gives 0.45, rounded to 0.5. This goes into the fields with a leading p, 49.6 + 5
    // = 54.6, while gongji keeps its value.
    expectFields(BaseFun::GetGenEquipData(general, props, pubinfo, list({ 1, 0.5 }), generals),
        R"({"possessed":{"type":1,"level":1,"ratio":1},"gongji":49.6,"pgongji":54.6,"pfangyu":23.3,"psudu":11.5,
        "wochong":{"id":9,"name":"白虎","level":1,"exp":30,"addPer":0.25,"addPerExtra":0,"ratio":0.25,
        "addgongji":5,"addfangyu":2.5,"addsudu":0.5}})");

    // With king 0 the scale 3 is multiplied by the 2 in gensMagic, with king 1 by the 1.5 in
    // imkingPer. With king 2 the threes have no effect: the result is 10, and a fourth scale of 2
    // doubles it.
    const std::tuple<int, Value, double> kings[] = { { 2, list({ 3, 3, 3 }), 10 }, { 2, list({ 1, 1, 1, 2 }), 20 },
        { 1, list({ 3, 3, 3 }), 4.5 }, { 0, list({ 3, 3, 3 }), 6 } };
    for (const auto& [king, scales, ratio] : kings) {
        general.set("imking", king);
        EXPECT_EQ(BaseFun::GetGenEquipData(general, props, pubinfo, scales)["possessed"]["ratio"], ratio);
    }
}

TEST_F(GeneralStats, qualityFollowsTheHighestStats)
{
    LanguageInfo::getInstance().info = record({ { "gen_type3", "良" }, { "gen_type3_desc", "可用" } });
    const std::pair<int, std::uint32_t> cases[]
        = { { 899, 0xFFFFFF }, { 900, 0x00FF00 }, { 1199, 0x00FF00 }, { 1200, 0x00FFFF }, { 2500, 0xFFFF00 } };
    // The speed is a text, so the sum must be numeric: 899 is 599 + "300". The cases stand on both
    // sides of the limits 900 and 1200, and a limit itself already belongs to the higher quality.
    for (const auto& [sum, color] : cases)
        EXPECT_EQ(BaseFun::GetGenNameColor(record({ { "maxatk", sum - 300 }, { "maxspd", "300" } })).color, color);
    EXPECT_EQ(BaseFun::GetGenNameColor(nullptr).index, 0);
    const auto quality = BaseFun::GetGenNameColor(record({ { "maxatk", 1000 } }));
    EXPECT_EQ(quality.name + quality.desc, "良可用");
}

TEST_F(GeneralStats, awakeningHasItsGrades)
{
    const auto limits = list({ 50, 80, 100 }), names = list({ "a", "b", "c" });
    // The name is that of the first limit above the degree, so exactly 80 already gives "c". A
    // degree over the last limit is cut to 100 and keeps the last name.
    const std::tuple<int, int, const char*> cases[]
        = { { 130, 100, "c" }, { 80, 80, "c" }, { 60, 60, "b" }, { 10, 10, "a" } };
    for (const auto& [degree, shown, name] : cases) {
        const auto awakening = BaseFun::GetGenAwakenByDegree(degree, limits, names);
        EXPECT_EQ(awakening.degree, shown);
        EXPECT_EQ(awakening.name, name);
    }
    const auto pubinfo = record({ { "limitAbility", limits }, { "limitChinise", names } });
    const auto most = readJson(R"({"maxgongjiOri":100,"maxfangyuOri":100,"maxsuduOri":100})");
    // The first general must not be rounded up to 80. The other two guard against binary
    // fractions: 0.29 * 100 and 0.57 * 100 fall just below 29 and 57, and plain truncation would
    // lose one.
    const std::pair<const char*, int> generals[] = { { R"({"attack":"80","defense":80,"speed":79})", 79 },
        { R"({"attack":29,"defense":29,"speed":29})", 29 }, { R"({"attack":57,"defense":57,"speed":57})", 57 } };
    for (const auto& [general, degree] : generals)
        EXPECT_EQ(BaseFun::GetGenAwaken(readJson(general), most, pubinfo).degree, degree);
}

TEST_F(GeneralStats, readBagsAndSkills)
{
    const auto bag = readJson(R"({"p1":{"id":"prop3","number":"2"},"p2":{"id":"prop30","number":9},
        "p3":{"id":"prop3","number":5},"p4":{"id":"x","number":5}})");
    // Items are matched by their whole id, not by their key in the bag: "2" + 5 makes 7, and
    // prop30 is not taken for prop3.
    EXPECT_EQ(BaseFun::GetPropNum("prop3", bag), 7);
    EXPECT_EQ(BaseFun::GetPropNum("x", bag) + BaseFun::GetPropNum("", bag) + BaseFun::GetPropNum("prop3", nullptr), 0);
    // A word holds 31 skills, so skill 30 is the highest bit of the first word and skill 31 the
    // lowest of the second. Skill 62 would need a third word and is refused, as is a negative one.
    const auto words = list({ 1 << 30, 1 });
    EXPECT_TRUE(BaseFun::caseCanUseSkill(words, 30) && BaseFun::caseCanUseSkill(words, 31));
    EXPECT_FALSE(BaseFun::caseCanUseSkill(words, 0) || BaseFun::caseCanUseSkill(words, 62)
        || BaseFun::caseCanUseSkill(words, -1) || BaseFun::caseCanUseSkill(nullptr, 0));
}

TEST_F(GeneralStats, knowWhomThePlayerBlocks)
{
    EXPECT_FALSE(BaseFun::GetBlackByUid("7"));
    // One uid is a text and the other a number; "7" must match the number, while "75" must match
    // neither.
    Cookie::getInstance().cookie = readJson(R"({"chatroomblacklist":[{"uid":"5"},{"uid":7}]})");
    EXPECT_TRUE(BaseFun::GetBlackByUid("7"));
    EXPECT_FALSE(BaseFun::GetBlackByUid("75"));
}

TEST_F(GeneralStats, splitNumbersWhole)
{
    // Most of these counts don't divide 100, so the remainder must be shared out without losing
    // any of it or making a part negative.
    for (int parts = 1; parts < 20; ++parts) {
        const auto numbers = BaseFun::SplitInt(100, parts);
        EXPECT_EQ(int(numbers.size()), parts);
        EXPECT_EQ(std::accumulate(numbers.begin(), numbers.end(), 0), 100);
        EXPECT_GE(*std::min_element(numbers.begin(), numbers.end()), 0);
    }
    EXPECT_THROW(BaseFun::SplitInt(5, 0), Error);
}

}
