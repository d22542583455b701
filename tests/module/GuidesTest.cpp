/*
 * Checks how the guides learn about the other modules and how they lead a player by the hand.
 * Screens report their status, areas and data by notices, which end up in the shared
 * ModulesManager; the beginners' guide reads from there which module is in front and where to
 * point. The tutorial clips are played on the stage instead, with taps at each frame where they
 * wait, until they report their end.
 */
#include "AlwaysThereTest.h"

#include "app/LanguageInfo.h"
#include "module/guides/all/constInfo/AllGuidesNames.h"
#include "module/guides/all/proxy/ProxyAllGuidesModuleData.h"
#include "module/guides/beginners/proxy/ProxyBeginnersGuide.h"
#include "toolkit/GuideClip.h"

namespace game {
namespace {

class Guides : public AlwaysThereTest {
protected:
    template <class Class> static Ref<Class> proxyOf(const std::string& module)
    {
        // Proxies are registered under the module's name written twice.
        return Model::getInstance().retrieveProxy<Class>(module + module);
    }
    // The Ref that proxyOf returns is gone after this line, so the reference is good only while
    // the model keeps the proxy.
    ModulesManager& modules() { return *proxyOf<ProxyAllGuidesModuleData>(ModuleName::AllGuides)->modulesStatus; }
    void report(const GuideReport& report) { caller->NotifierModuleData(report); }
};

TEST_F(Guides, knowWhatTheModulesTell)
{
    using namespace ETAllGuidesModuleData;
    const auto& city = modules().getModuleItemByName("city");
    report({ .logicName = ModifyModuleStatus, .moduleName = "city", .moduleStatus = -1 });
    report({ .logicName = ModifyModuleDspAreaItem_Add,
        .moduleName = "city",
        .dspKey = "a",
        .dspArea = Rectangle { 1, 2, 3, 4 } });
    report({ .logicName = ModifyModuleDspAreaItem_Add,
        .moduleName = "city",
        .dspKey = "b",
        .dspArea = Rectangle { 5, 6, 7, 8 } });
    // A key without an area removes the entry, and an area without a key is ignored. So the
    // dictionary goes from a and b to a alone, and stays there.
    report({ .logicName = ModifyModuleDspAreaItem_Add, .moduleName = "city", .dspKey = "b" });
    report({ .logicName = ModifyModuleDspAreaItem_Add, .moduleName = "city", .dspArea = Rectangle { 1, 1, 1, 1 } });
    EXPECT_EQ(city.curStatus, -1);
    ASSERT_EQ(city.areaDict.size(), 1u);
    EXPECT_EQ(city.areaDict.at("a"), (Rectangle { 1, 2, 3, 4 }));

    // This copy is taken before the reports and must still show them. The manager therefore has to
    // merge into the same record, and to empty it on clearing, instead of putting a new one in its
    // place.
    const auto data = modules().getModuleDataByName("city");
    report({ .logicName = ModifyModuleData,
        .moduleName = "city",
        .moduleData = record({ { "x", record({ { "a", 1 } }) } }) });
    report({ .logicName = ModifyModuleData,
        .moduleName = "city",
        .moduleData = record({ { "x", record({ { "b", 2 } }) } }) });
    EXPECT_EQ(writeJson(data), R"({"x":{"a":1,"b":2}})");
    report({ .logicName = ModifyModuleData_Clear, .moduleName = "city" });
    EXPECT_EQ(writeJson(data), "{}");
}

TEST_F(Guides, pointANewPlayerToHisCities)
{
    const auto guide = proxyOf<ProxyBeginnersGuide>(ModuleName::BeginnersGuides);
    auto& layer = View::getInstance().getContainByName("guides");
    guide->startBeginnersGuide();
    EXPECT_TRUE(layer.children().empty()) << "for an old player";
    ConstInfo::getInstance().isNewPlayer = true;
    modules().curPoweredModules = { { "map" } };
    modules().modifyModuleItemByName("map", 0, false, "city27", Rectangle { 100, 200, 10, 10 });
    guide->startBeginnersGuide();
    // The Ref keeps the step alive after releaseGuide(), so that the last line can still ask it.
    // If the layer holds something other than a sprite, the inner cast throws; if that sprite's
    // child does, the outer one gives null for the assertion.
    const auto step = Ref<Sprite>(dynamic_cast<Sprite*>(dynamic_cast<Sprite&>(*layer.childAt(0)).childAt(0).get()));
    ASSERT_TRUE(step);
    EXPECT_FALSE(step->childAt(0)->visible);
    EXPECT_EQ(step->childAt(1)->x, 160);
    EXPECT_EQ(step->childAt(1)->y, 120);

    finger.tap({ 510, 130 });
    EXPECT_TRUE(step->childAt(2)->visible) << "an edge does not count";
    finger.tap({ 480, 130 });
    EXPECT_FALSE(step->childAt(2)->visible);
    // When another module comes to the front, the step is only hidden; releaseGuide() is what
    // takes it off the stage.
    modules().curPoweredModules = { { "shop" } };
    app.step(100);
    EXPECT_FALSE(step->visible);
    guide->releaseGuide();
    EXPECT_FALSE(step->isOnStage());
}

struct ClipCase {
    const char* name;
    int stops;
};

class TutorialClips : public Guides, public testing::WithParamInterface<ClipCase> {
protected:
    /** What a line tells the player to tap, in quotation marks, is written where the tap counts. */
    void expectNamedButtonInTarget(const std::string& line)
    {
        const std::string opening = "点击“";
        const auto target = eyes.findNamed("tutorialTarget");
        const auto found = line.find(opening);
        if (!target || found == std::string::npos)
            return;
        const auto start = found + opening.size();
        // Positions and sizes are all in bytes, so the multibyte quotation marks do no harm. From
        // 点击“确定” this takes 确定; without a closing mark the length becomes huge and substr stops at
        // the end of the line.
        const auto label = eyes.find(line.substr(start, line.find("”", start) - start));
        ASSERT_TRUE(label) << line;
        // The distance is measured straight: 27 across and 36 down make 45, which is already too
        // far.
        EXPECT_LT(std::hypot(label->x - target->x, label->y - target->y), 45) << line;
    }
};

TEST_P(TutorialClips, playToTheirEndWithTheRightTaps)
{
    struct Listener final : Object {
        void end() { ++ends; }
        int ends = 0;
    };
    const auto listener = make<Listener>();
    const auto clip = app.classes.get<GuideClip>(GetParam().name);
    clip->SetCallBack(handler(listener.get(), &Listener::end));
    app.stage->add(clip);
    int stops = 0;
    // The limit stops a clip that never ends: 3000 rounds of a fifteenth of a second are 200
    // seconds, not counting the steps between taps.
    for (int frame = 0, last = 0; listener->ends == 0 && frame < 3000; ++frame) {
        app.step(1000.0 / 15);
        // A frame that equals the one of the round before means that the clip has stopped;
        // otherwise it is still playing and must not be tapped.
        if (std::exchange(last, clip->currentFrame()) != clip->currentFrame())
            continue;
        expectNamedButtonInTarget(LanguageInfo::getInstance().info[GetParam().name][stops].toText());
        ++stops; // it waits
        if (stops == 12 || stops == 3)
            eyes.save(std::string(GetParam().name) + std::to_string(stops));
        // Taps go over the stage in a grid of 24 by 16, until one moves the clip on. If none of
        // the 384 does, the next round counts the same wait once more, and the number of stops at
        // the end no longer fits.
        for (int y = 20; y < 640 && clip->currentFrame() == last; y += 40)
            for (int x = 20; x < 960 && clip->currentFrame() == last; x += 40) {
                finger.tap({ double(x), double(y) });
                app.step(1000.0 / 15);
            }
    }
    EXPECT_EQ(listener->ends, 1);
    EXPECT_EQ(stops, GetParam().stops);
}

// The names become parts of the test names, so they may hold only letters, digits and underscores,
// and no two may be the same.
INSTANTIATE_TEST_SUITE_P(Clips, TutorialClips,
    testing::Values(ClipCase { "AdviserNewPlayer", 51 }, ClipCase { "AdviserCapitalMenu", 16 },
        ClipCase { "AdviserSkill", 19 }, ClipCase { "AdviserCellarAlchemy", 17 }, ClipCase { "AfterAttackJN", 57 }),
    [](const auto& info) { return info.param.name; });

}
}
