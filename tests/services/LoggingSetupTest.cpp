/*
 * Captures the standard error output and drives the on-screen console by key presses to check what
 * the log lets through. The logger starts silent, and setup() decides whether it writes and has a
 * console on the stage. Level, format and copying belong to the whole process, so the fixture
 * resets them after each test.
 */
#include "services/LoggingSetup.h"
#include "GameTest.h"
#include "runtime/core/Log.h"
#include "runtime/input/Keyboard.h"
#include "runtime/text/TextField.h"

using namespace game;

namespace {

class LoggingTest : public GameTest {
protected:
    ~LoggingTest() override
    {
        Log::copyTo({});
        Log::setFormat("%v");
        Log::setLevel(Log::Level::info);
    }

    std::string logged(const std::string& text, const char* level, const Value& parameters = {})
    {
        testing::internal::CaptureStderr();
        LoggingSetup::instance().log(text, level, parameters, "fly");
        return testing::internal::GetCapturedStderr();
    }
};

TEST_F(LoggingTest, isSilentInAShippedGame)
{
    EXPECT_EQ(logged("early", "error"), "");
    LoggingSetup::instance().setup(app.stage);
    for (const auto* level : { "debug", "info", "warn", "error", "fatal" })
        EXPECT_EQ(logged("shipped", level), "");
    EXPECT_TRUE(app.stage->children().empty());
}

TEST_F(LoggingTest, writesToTheOutputAndAConsole)
{
    testing::internal::CaptureStderr();
    LoggingSetup::instance().setup(app.stage, true);
    EXPECT_NE(testing::internal::GetCapturedStderr().find("\tthe log of version 1."), std::string::npos);
    // Placeholders are filled in one pass: the "{1}" put in for {0} is not replaced again, and
    // {x}, which names no parameter, stays as it is.
    for (const auto* level : { "debug", "info", "warn", "error", "fatal" })
        EXPECT_TRUE(logged("{1} to {0} {x}", level, list({ "{1}", 2 }))
                        .ends_with(std::string(" ") + level + "\t2 to {1} {x}\n"));
    EXPECT_EQ(logged("x", "loud"), "");

    const auto console = app.stage->childAt(0);
    ASSERT_TRUE(console);
    EXPECT_FALSE(console->visible);
    Keyboard keyboard(app.stage);
    const auto press = [&](int code) {
        KeyEvent key;
        key.code = code;
        key.letter = code == '`' ? U'`' : 0;
        keyboard.press(key);
    };
    press('`');
    // The typed text repeats the backquote that opened the console, and the command must still
    // work. It raises the level for "fly", the name that logged() passes, so a warning is left out
    // and an error passes.
    keyboard.type("`error fly");
    EXPECT_TRUE(console->visible);
    press(KeyEvent::enter);
    EXPECT_EQ(logged("left out", "warn"), "");
    EXPECT_NE(logged("let through", "error"), "");
    press('`');
    EXPECT_FALSE(console->visible);

    // A second setup without the flag also takes the console away.
    LoggingSetup::instance().setup(app.stage);
    EXPECT_TRUE(app.stage->children().empty());
}

}
