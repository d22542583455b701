/*
 * Checks which numbered classes of each family are registered with the app, by asking for their
 * full paths.
 */
#include "EngineTest.h"

using namespace game;

namespace {

// "Scene" and 1000 give "customScene.Scene1000.Scene1000".
std::string pathOf(const std::string& family, int number)
{
    const auto name = family + std::to_string(number);
    return "custom" + family + "." + name + "." + name;
}

TEST_F(EngineTest, knowsTheClassesOfItsObjects)
{
    // The count alone would miss one class registered in place of another, so each row also names
    // numbers that must be unknown.
    const struct {
        const char* family;
        int members;
        std::vector<int> strangers;
    } cases[] = {
        { "Scene", 20, { 1000, 1005, 2004, 2013 } },
        { "ShadowMask", 1, { 1 } },
        { "Appendant", 11, { 8, 400 } },
        { "FightEffect", 8, { 4, 100, 105 } },
        { "SkillEffect", 55, { 20, 21, 30, 55, 59 } },
    };
    for (const auto& row : cases) {
        int found = 0;
        // Each known path adds 1 to the count.
        for (int number = 0; number <= 3000; ++number)
            found += app.classes.has(pathOf(row.family, number));
        EXPECT_EQ(found, row.members) << row.family;
        for (const int stranger : row.strangers)
            EXPECT_FALSE(app.classes.has(pathOf(row.family, stranger))) << row.family << stranger;
    }
}

}
