/*
 * Checks that texts longer than their box can be dragged to the very end in the vip and the
 * challenge module. The sandbox's tables get a text of twenty lines that closes with purple
 * squares. Each module is opened and dragged, and a search of the drawn stage for a purple pixel
 * tells whether the end came into view.
 */
#include "sandbox/PacedWalk.h"

#include "module/challengeActive/stateswitch/switchChallenge.h"
#include "toolkit/MainFont.h"

namespace game {

namespace {

class LongTexts : public PacedWalk<1000> {
protected:
    /** Whether something purple shows only after dragging far up at that place. */
    bool reachesPurple(Point place)
    {
        const auto isThere = [&] {
            const auto shown = make<Picture>(960, 640);
            shown->draw(*app.stage);
            return std::find(shown->pixels(), shown->pixels() + 960 * 640, 0xFFFF00FF) != shown->pixels() + 960 * 640;
        };
        // Purple must be out of sight before the first drag, or finding it later would say nothing
        // about scrolling.
        EXPECT_FALSE(isThere());
        for (int drags = 0; drags < 8; ++drags) {
            finger.press(place);
            // Ten moves of 10 with time between them make a slow drag of 100, so the eight drags
            // cover a finger path of 800.
            for (int up = 10; up <= 100; up += 10) {
                finger.move({ place.x, place.y - up });
                app.step(50);
            }
            finger.release({ place.x, place.y - 100 });
            app.step(1000);
        }
        return isThere();
    }
    static void open(const char* module)
    {
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, module);
    }
};

TEST_F(LongTexts, canBeReadToTheirEnd)
{
    std::string text; // its end is purple
    for (int line = 1; line <= 20; ++line)
        text += "第" + std::to_string(line) + "条<br>";
    text = mainMarkup(text, 22, "#ffffff") + mainMarkup("■■■", 22, "#ff00ff");
    sandbox.set("tables", "pubinfo.privilegeInfo.lv2", text);
    auto activities = sandbox.get("tables", "actWarCon.con");
    activities[0].set("msgShow", text);
    sandbox.set("tables", "actWarCon.con", activities);
    sandbox.change(
        Sandbox::player, readJson(R"({"0":{"vipLevel":2},"8":{"pays":{"p1":{"rmb":100,"addMoney":1000}}}})"));
    ASSERT_TRUE(entersAs());

    open(ModuleName::vip);
    ASSERT_TRUE(eyes.waitFor("第1条"));
    EXPECT_TRUE(reachesPurple({ 400, 410 }));
    eyes.save("longText-vip");
    pinch();

    switchChallenge::getInstance().cityID = "city34";
    open(ModuleName::challenge);
    ASSERT_TRUE(eyes.waitFor("第1条"));
    EXPECT_TRUE(reachesPurple({ 650, 560 }));
    eyes.save("longText-challenge");
}

}

}
