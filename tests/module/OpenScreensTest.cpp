#include "sandbox/PacedWalk.h"

#include "app/BusinessType.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"

namespace game {

namespace {

class OpenScreens : public PacedWalk<1000> {
protected:
    void post(const char* module, const char* notice, const Value& body = {})
    {
        Notice::getInstance().SetNotice(module, notice, body);
        app.step(1000);
    }
    void choose(const char* menuKey) { post(ModuleName::mainuibtn, MainUiEventType::MainUiOrder, menuKey); }
    void open(const char* module) { post(ModuleName::shell, ShellEventType::StartModule, module); }
    /** The server makes the client fetch all its data again. */
    void fetchAnew()
    {
        post(ModuleName::shell, ShellEventType::ActOrder,
            list({ "refobj|0", "refobj|1", "refobj|2", "refobj|3", "refobj|4", "refobj|5" }));
    }
};

TEST_F(OpenScreens, workOnWhenTheirDataAreFetchedAnew)
{
    ASSERT_TRUE(entersAs());
    const struct {
        const char* menuKey;
        Point tap;
        const char* shows;
    } cases[] {
        { MainUiEventType::Btn_Type_GensCivilian, { 400, 325 }, "赏赐" },
        { MainUiEventType::Btn_Type_Citylist, { 700, 25 }, "襄阳" },
        { MainUiEventType::Btn_Type_Shop, { 80, 160 }, "出售" },
    };
    for (const auto& [menuKey, tap, shows] : cases) {
        choose(menuKey);
        fetchAnew();
        tapAt(tap);
        EXPECT_TRUE(eyes.see(shows)) << shows;
        pinch();
    }
}

TEST_F(OpenScreens, theArenaKeepsItsTeamWhenThatIsFetchedAnew)
{
    ASSERT_TRUE(entersAs());
    open(ModuleName::arena);
    fetchAnew();
    tapAt({ 500, 530 });
    EXPECT_TRUE(eyes.findNamed("removeMygen"));
}

TEST_F(OpenScreens, aBatchEndsWithTheLogin)
{
    ASSERT_TRUE(entersAs());
    post(ModuleName::genList, "logicprocesscontroller",
        readJson(
            R"({"logicName":"lorq_dict@searchGen","start":1,"selectGens":["g1020","g1021","g1022","g1023","g1024"]})"));
    app.step(300); // the next general is still queued
    sandbox.asked();
    post(ModuleName::shell, ShellEventType::ErrorOrder);
    app.step(3000);
    for (const auto& request : sandbox.asked())
        EXPECT_NE(request["name"], BusinessType::Gen_StartWork);
}

}

}
