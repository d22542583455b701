/*
 * Plays real fighters and scenes against each other and checks that their movements, timing and
 * sounds fit together. Each test brings two fighters in with enter(), runs exchanges between them
 * and sends them out with leave(), so that the next pair finds the stage free. The first test
 * measures distance and length on each frame, and the second runs its exchanges through film(),
 * which can also save them as pictures.
 */
#include "BattlePlayerTest.h"
#include "battle/player/data/DataClassList.h"
#include "runtime/files/Files.h"
#include "runtime/system/Window.h"

#include <filesystem>

using namespace game;

namespace {

/** The fighters and scenes that the sandbox makes. */
class DeliveredFighters : public BattlePlayerTest {
protected:
    // The assertion inside leaves only this method, so a test goes on after a failed entrance.
    void enter(int scene, int left, int right)
    {
        const auto sceneName = "scene" + std::to_string(scene);
        const auto leftName = "fighterg" + std::to_string(left), rightName = "fighterg" + std::to_string(right);
        player->setFighterScale(1.28);
        // onScene replaces standY, which getFighterPos reads.
        player->setScene(sceneName, 960, 640, {}, handler(director.get(), &Director::onScene));
        frames(5);
        // Above 0 rules out both -1, for rounds that didn't end, and 0, for an entrance that took
        // no time.
        ASSERT_GT(
            play({ { { "L", Motion::COME_IN, When::NOW, leftName }, { "R", Motion::COME_IN, When::NOW, rightName } } }),
            0);
        for (const auto& name : { sceneName, leftName, rightName })
            EXPECT_EQ(player->dataClasses().getDataClass(name)->fault(), "") << name;
    }

    // Both exits complete inside playRound, before a single frame is counted.
    void leave() { EXPECT_EQ(play({ { { "L", Motion::GO_OUT } }, { { "R", Motion::GO_OUT } } }), 0); }

    /** With PICTURES set to a folder, every frame is saved there, in a sheet of that name. */
    int film(const std::string& name, const Round& round)
    {
        const char* folder = std::getenv("PICTURES");
        if (!folder)
            return play({ round });
        // Made at the first filming and then kept, so one window serves all the films of a test.
        if (!window)
            window = make<Window>("Duel", 960, 640, app.stage);
        constexpr int columns = 5, width = 390, height = 210;
        // Holds 5 columns and 8 rows, 1950 by 1680, which is room for 40 frames.
        Picture sheet(columns * width, 8 * height, false);
        int count = 0;
        const int length = play({ round }, [&] {
            window->draw();
            const auto frame = window->picture();
            // The sixteenth frame is also saved at full size.
            if (count == 15)
                frame->savePng(folder + ('/' + name) + "-whole.png");
            Picture cell(width, height);
            // Halves the frame and shifts it, so a cell shows x from 90 to 870 and y from 140 to
            // 560. Fighters at x 300 and 660 land at 105 and 285 in the cell.
            cell.draw(*frame, { 0.5, 0, 0, 0.5, -45, -70 }, {});
            // Cells fill row by row: frame 7 goes to column 2 of row 1, at 780, 210.
            sheet.draw(cell, { double(count % columns * width), double(count / columns * height) });
            ++count;
        });
        sheet.savePng(folder + ('/' + name) + ".png");
        return length;
    }

    Ref<Window> window;
};

// Each pair goes through 12 exchanges: two attacks, three answers and both directions. They follow
// one another without a new entrance, so an attacker that didn't return to its place would spoil
// the next measurement.
TEST_F(DeliveredFighters, eachReachesItsEnemyFromBothSidesAgainAndAgain)
{
    for (const auto& [left, right] :
        { std::pair(8, 9), { 9, 10 }, { 10, 11 }, { 11, 8 }, { 12, 13 }, { 14, 15 }, { 16, 17 }, { 18, 15 } }) {
        enter(0, left, right);
        for (const auto* attack : { Motion::ATTACK, Motion::SUPER_COMBO })
            for (const auto* answer : { Motion::HIT, Motion::DEFENSE, Motion::DODGE })
                for (const auto& [attacker, defender] : { std::pair("L", "R"), { "R", "L" } }) {
                    SCOPED_TRACE(std::to_string(left) + attacker + attack + answer);
                    // Starts above any expected distance and shrinks to the smallest one seen. The
                    // fighters stand 360 apart, so a result below 200 means that they came
                    // together.
                    double gap = 1000;
                    bool hasAnswered = false;
                    // Empties the record, so that the property_change looked for below comes from
                    // this exchange.
                    heard();
                    const int length = play({ exchange(attacker, attack, defender, answer, false) }, [&] {
                        gap = std::min(gap, player->getFighterNowXY("R")->x - player->getFighterNowXY("L")->x);
                        // The answer is over before the rounds end, so it has to be caught while
                        // they play.
                        hasAnswered = hasAnswered || fighter(defender)->getNowActName() == answer;
                    });
                    // The lower bound also catches the -1 of rounds that didn't end.
                    EXPECT_TRUE(length > 15 && length < 45) << length;
                    EXPECT_TRUE(gap > 90 && gap < 200) << gap;
                    EXPECT_TRUE(hasAnswered);
                    EXPECT_NE(heard().find("property_change"), std::string::npos);
                }
        EXPECT_LT(play({ { { "L", Motion::POSE } }, exchange("L", Motion::ATTACK, "R", Motion::HIT, true),
                      { { "L", Motion::VICTORY } } }),
            90);
        // Waits another second and a half to show that the last action of each fighter holds after
        // the rounds are over.
        frames(30);
        EXPECT_EQ(fighter("R")->getNowActName() + fighter("L")->getNowActName(), "dievictory");
        leave();
    }
    // Covers the names gathered from all the pairs above.
    for (const auto& sound : director->sounds)
        ASSERT_TRUE(std::filesystem::exists(*Files::resolveAddress("res/sound/effect/" + sound + ".wav"))) << sound;
}

TEST_F(DeliveredFighters, eachSceneShowsAnAttackADefenceAndADeath)
{
    for (const auto& [scene, left, right] : { std::tuple(0, 8, 10), { 1, 11, 9 }, { 9, 10, 8 } }) {
        enter(scene, left, right);
        // The value differs from the initial 500, so it proves that onScene was called.
        EXPECT_EQ(director->standY, 520);
        const auto name = "scene" + std::to_string(scene);
        EXPECT_GT(film(name + "-attack", exchange("L", Motion::SUPER_COMBO, "R", Motion::HIT, false)), 0);
        // Scene 0 shows a dodge and the others a defence, so both answers get filmed.
        EXPECT_GT(
            film(name + "-defence", exchange("R", Motion::ATTACK, "L", scene ? Motion::DEFENSE : Motion::DODGE, false)),
            0);
        // Has to come before the victory of R, as it is L that dies here.
        EXPECT_GT(film(name + "-death", exchange("R", Motion::ATTACK, "L", Motion::HIT, true)), 0);
        EXPECT_GT(film(name + "-victory", { { "R", Motion::VICTORY } }), 0);
        leave();
    }
}

}
