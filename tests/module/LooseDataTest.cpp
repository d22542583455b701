/*
 * Checks that the rules read loosely typed data in one way. Absent, null, false, 0, "0" and the
 * empty string all switch a flag off, while true, 1 and "1" switch it on, tried on four readers
 * from different rules. A null field must also act like a missing one, which differs from 0.
 */
#include "GameTest.h"

#include "battle/rules/SkillTable.h"
#include "battle/rules/WarObject.h"
#include "module/challengeActive/rules/ActivityRules.h"
#include "module/missions/rules/MissionLists.h"
#include "words/words.h"

namespace game {

namespace {

using LooseData = GameTest;

TEST_F(LooseData, everyWayToWriteAFlagIsUnderstood)
{
    const auto isForVips = [](const Value& flag) {
        return ActivityRules().refusal(record({ { "vip", flag } })) == "vip用户才可参加此活动!";
    };
    const auto isRewarded = [](const Value& copper) {
        const auto part = record({ { "aType", 1 }, { "gameMoney", copper } });
        return !MissionLists(record()).getAwardInfo(record({ { "num", 1 }, { "a0", part } }), true).empty();
    };
    const auto hidesTactics = [](const Value& flag) {
        return WarObject(record({ { "hideTactics", flag } })).caseHideTactics();
    };
    const auto isKnown = [](const Value& flag) { return isSpiedOn(record({ { "spy", flag } })); };

    // The readers are kept as plain function pointers, which works only while their lambdas
    // capture nothing.
    const struct {
        const char* flag;
        bool (*isOn)(const Value& flag);
    } readers[] { { "a challenge's vip", isForVips }, { "a mission's copper", isRewarded },
        { "a duel's hideTactics", hidesTactics }, { "a city's spy", isKnown } };
    for (const auto& [flag, isOn] : readers) {
        for (const auto& no : { Value(), Value(nullptr), Value(false), Value(0), Value("0"), Value("") })
            EXPECT_FALSE(isOn(no)) << flag << ": " << writeJson(no);
        for (const auto& yes : { Value(true), Value(1), Value("1") })
            EXPECT_TRUE(isOn(yes)) << flag << ": " << writeJson(yes);
    }
}

TEST_F(LooseData, aNullIsAMissingField)
{
    const auto skills = [](const char* better) {
        return SkillTable(readJson(R"({"skillNum":2,"skill0":{"canuse":0},"skill1":{"canuse":1,"hide":)"
                              + std::string(better) + "}}"))
            .selectSkillList(list({ 3 }));
    };
    // With null, skill1 counts as having no hide field and is listed beside skill0; with 0 the
    // field exists and skill1 drops out.
    EXPECT_EQ(skills("null"), (SkillList { 0, 1 }));
    EXPECT_EQ(skills("0"), SkillList { 0 });
}

}

}
