/*
 * Plays through the list of generals in the running game, with a sandbox in the server's place.
 * The fixture logs in, writes the wanted style into the shared display item and starts the module
 * by a notice; the tests then tap and drag at stage coordinates and check the text on the screen,
 * the rows and the list's bitmap. Changes of the data come in as shell notices, and the picks go
 * back by a notice that the fixture's listener records. Since the display item outlives a single
 * opening, its fields must be set before the module starts.
 */
#include "sandbox/WholeGameTest.h"

#include "app/BusinessType.h"
#include "app/ModuleName.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "module/lists/genlist/ui/GenList.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"
#include "module/shell/lookUps.h"
#include "words/words.h"

namespace game {

namespace {

class GenListWalk : public WholeGameTest {
protected:
    struct Opener final : Object {
        // Keeps the body as JSON text, so that a test can compare a whole answer with a literal or
        // parse it again.
        void hear(const NoticeEvent& notice) { heard.push_back(writeJson(notice.body)); }
        std::vector<std::string> heard;
    };

    void SetUp() override
    {
        WholeGameTest::SetUp();
        // A failed assertion in SetUp keeps the test body from running, so the tests can count on
        // a player who is logged in.
        ASSERT_TRUE(entersAs());
        // These two names must match the opener fields that open() sets, or no answer arrives
        // here.
        Notice::getInstance().AddListener("opener", "picked", handler(opener.get(), &Opener::hear));
    }

    static GenList& screen() { return GenList::getInstance(); }
    static bool isShown() { return View::getInstance().isShown(ModuleName::genList); }
    static GenListDspItem& item() { return switchGenDisplay::getInstance().getItem(); }
    void post(const char* module, const char* notice, const Value& body)
    {
        Notice::getInstance().SetNotice(module, notice, body);
        app.step(500);
    }
    void open(const GenListStyle& style)
    {
        // Replaces the style part of the item and nothing else. Fields which a test leaves out of
        // the style fall back to their defaults, so one opening doesn't inherit the options of the
        // one before.
        static_cast<GenListStyle&>(item()) = style;
        item().UID = style.UID.empty() ? ownUid() : style.UID;
        item().openerModuleName = "opener";
        item().openerCommandName = "picked";
        // Comes back untouched as "param" in the answer, which shows that the list returns its
        // opener's own parameters.
        item().openerParamsArr = list({ "why" });
        post(ModuleName::shell, ShellEventType::StartModule, ModuleName::genList);
    }
    // A change is written as node, path and value with bars between them:
    // "2|gens.g1001.loyalty|13" sets the loyalty of g1001 under node 2 to 13.
    void update(const std::string& change) { post(ModuleName::shell, ShellEventType::UpData, list({ change })); }
    void tap(Point point)
    {
        finger.tap(point);
        app.step(200);
    }
    // The slot counts rows on the screen from the top, whatever the scroll position. Rows are 60
    // high, so slot 0 is tapped at y 85 and slot 6 at 445.
    void tapRow(int slot) { tap({ 400, 85.0 + 60 * slot }); }
    // A negative distance moves the finger up and the list towards its end. The finger rests for
    // 600 before it lets go, so the list stays where it was dragged instead of running on.
    void drag(Point from, double down)
    {
        finger.press(from);
        finger.move({ from.x, from.y + down });
        app.step(600);
        finger.release({ from.x, from.y + down });
        app.step(2000);
    }
    void scrollToTheEnd()
    {
        // Five drags of 400 make 2000, which is a little more than 33 rows of 60.
        for (int times = 0; times < 5; ++times)
            drag({ 400, 500 }, -400);
    }

    static constexpr Point back { 50, 25 };
    const Ref<Opener> opener = make<Opener>();
};

TEST_F(GenListWalk, sortsScrollsAndPages)
{
    // Opens the list from the main interface instead of by open(), so the style is the game's own
    // and the hint of the first visit appears.
    post(ModuleName::mainuibtn, MainUiEventType::MainUiOrder, "gensall");
    ASSERT_TRUE(eyes.waitFor("可以分类查看", 2));
    ASSERT_TRUE(eyes.tap("确定"));
    app.step(1000);
    eyes.save("generals-all");
    EXPECT_TRUE(eyes.see("宴请群臣"));

    // Reads the merit from the row's data by its place in the sorted list, which needs more than
    // 40 rows here.
    const auto merit = [](int place) { return screen().rows()[place]->genDataObj["mer"].toInt(); };
    eyes.tap("功勋");
    EXPECT_TRUE(eyes.see("按功勋排序"));
    EXPECT_GT(merit(0), merit(40));
    // A second tap on the same title turns the order round, from descending to ascending.
    eyes.tap("功勋");
    EXPECT_LT(merit(0), merit(40));

    // Eleven is a very short way, yet it must already count as a drag and open nothing.
    drag({ 400, 300 }, -11);
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::spbox)) << "a drag is no tap";
    scrollToTheEnd();
    EXPECT_TRUE(eyes.see("1/3"));
    eyes.save("generals-end");
    // The pager's button for the next page, which lies here once the list is at its end. The label
    // counts pages from 1 and curPage from 0, so "1/3" turns into curPage 1.
    tap({ 590, 505 });
    EXPECT_EQ(screen().grid().dg.curPage, 1);
    EXPECT_EQ(screen().grid().iosScrollArea->itemScrolY(), 0);
    // The new page starts at its top, so the same point now lies on a row instead of the pager.
    tap({ 590, 505 });
    EXPECT_FALSE(View::getInstance().isShown(ModuleName::spbox)) << "a double tap hits none of the new rows";

    tap({ 113, 57 }); // the button's rim
    EXPECT_FALSE(isShown());
    post(ModuleName::mainuibtn, MainUiEventType::MainUiOrder, "gensall");
    // Merit in ascending order is what the two taps on the title left behind. Another direction
    // here would mean that the closing tap had reached the title as well.
    EXPECT_EQ(item().sort_SortPowClass, GenSort::csort_ByMer) << "the way back lies on a title, and must not sort";
    EXPECT_FALSE(item().sort_IsDescending);
    EXPECT_FALSE(eyes.see("可以分类查看"));
}

TEST_F(GenListWalk, keepsItsPageWhileAnOrderPicksAnotherGeneral)
{
    // 34 generals fill one page and leave a few for a second, which is too short to scroll.
    const auto keys = list();
    for (const auto& [key, general] : own("2.gens").fields())
        if (keys.size() < 34)
            keys.push(key);
    open({ .switch_hideAppoint = false, .switch_showTheseGens = keys });
    // A reference, so the checks below read the grid's present state and not a copy from before
    // the order.
    const auto& grid = screen().grid();
    scrollToTheEnd();
    tap({ 590, 505 });
    ASSERT_EQ(grid.dg.curPage, 1);
    const int rows = grid.dg.curPageRows;
    drag({ 400, 500 }, -400);
    EXPECT_EQ(grid.iosScrollArea->itemScrolY(), 0) << "there is nothing to scroll to";

    // The order needs a second general, so the list turns into a selection that starts on page 0.
    // Going back must restore both the page and its number of rows.
    screen().noticeServer(logicNameOf(genListEventType::GenOrder_rescue), screen().rows().back());
    app.step(500);
    ASSERT_TRUE(item().isSelecting());
    EXPECT_EQ(grid.dg.curPage, 0);
    tap(back);
    EXPECT_EQ(grid.dg.curPage, 1);
    EXPECT_EQ(grid.dg.curPageRows, rows);
}

TEST_F(GenListWalk, theBarOpensForEachKindOfGeneral)
{
    update("2|gens.g1040.workObj.msg|途中遇雨，明日方归");
    // g1000 has to be the last one, because the steps after the loop go on with his open bar.
    for (const auto& [key, offered] : { std::pair { "g1040", "加速" }, { "g1036", "卸任" }, { "g3000", "招募" },
             { "g3010", "招安" }, { "g101", "详情" }, { "g1000", "休息" } }) {
        open({ .switch_hideAppoint = false, .switch_showTheseGens = list({ key }) });
        tapRow(0);
        app.step(500);
        EXPECT_TRUE(eyes.see(offered)) << key;
        eyes.save(std::string("generals-bar-") + key);
    }
    eyes.tap("修行");
    EXPECT_TRUE(eyes.see("历练"));
    eyes.save("generals-bar-practice");
    // The first tap leaves the choice of practices for the orders. The second falls on the same
    // spot, where an order now lies, and must not give it.
    for (int taps = 0; taps < 2; ++taps)
        tap({ 170, 135 });
    EXPECT_TRUE(eyes.see("调动")) << "a double tap doesn't send him to rest";
    tap({ 930, 135 });
    EXPECT_TRUE(eyes.see("可对空闲武将进行一系列操作")) << "the help of these orders";
    tap({ 400, 500 });
    // With one general listed, slot 6 is empty ground; a tap there closes the bar.
    tapRow(6);
    EXPECT_FALSE(eyes.see("调动"));

    tapRow(0);
    ASSERT_TRUE(eyes.see("调动"));
    // He is the only one listed, so his removal has to take away the bar, bring up the message and
    // close the list.
    post(ModuleName::shell, ShellEventType::ActOrder, list({ "delobj|2.gens.g1000" }));
    EXPECT_FALSE(eyes.see("调动")) << "he has vanished under his bar";
    EXPECT_TRUE(eyes.see("没有符合条件的武将"));
    EXPECT_FALSE(isShown());
}

// Compares three pictures of a single row: before the change, after it was updated in place, and
// after the list was opened anew. The new one must differ from the first, or the case proves
// nothing, and equal the second, or the update missed a part of the row.
TEST_F(GenListWalk, aRowShowsAllThatAChangeConcerns)
{
    const struct {
        const char* change;
        const char* key;
        std::vector<std::string> fields;
    } cases[] {
        { "he is exhausted", "g1000", { "life|9" } },
        { "a prisoner is released", "g3010", { "gtype|1", "unem|1", "masterID|-1" } },
        { "he has left the enemy's jail", "g3014", { "unem|0" } },
        { "he has no use for his free points", "g1034", { "attack|9999", "defense|9999", "speed|9999" } },
        { "he may rise beyond the early ranks", "g1000", { "post|40", "mer|9999999", "level|25" } },
    };
    update("0|isTwo|1");
    for (const auto& [change, key, fields] : cases) {
        const GenListStyle style { .switch_hideAppoint = false, .switch_showTheseGens = list({ key }) };
        open(style);
        // A clone is needed because the list goes on drawing into the same bitmap.
        const auto before = screen().grid().listBmd()->clone();
        for (const auto& field : fields)
            update("2|gens." + std::string(key) + '.' + field);
        const auto changed = screen().grid().listBmd()->clone();
        eyes.save(std::string("generals-changed-") + key);
        open(style);
        const auto& anew = *screen().grid().listBmd();
        const auto* end = anew.pixels() + anew.width * anew.height;
        // std::equal takes its length from the first range, so the other picture must have at
        // least as many pixels.
        EXPECT_FALSE(std::equal(anew.pixels(), end, before->pixels())) << change;
        EXPECT_TRUE(std::equal(anew.pixels(), end, changed->pixels())) << change;
    }
}

TEST_F(GenListWalk, theBarColoursTheIconsOfWornEquipment)
{
    open({ .switch_hideAppoint = false, .switch_showTheseGens = list({ "g0" }) });
    tapRow(0);
    app.step(500);
    eyes.save("generals-bar-equipment");
    // Draws the whole stage into a picture and counts the colourful pixels in one icon's cell of
    // 22 by 20. Icon 1 covers x from 782 to 803.
    const auto colouredPixels = [this](int icon) {
        const auto picture = make<Picture>(app.stage->stageWidth(), app.stage->stageHeight());
        Canvas(*picture).drawContent(*app.stage);
        int count = 0;
        for (int y = 6; y < 26; ++y)
            for (int x = 760 + 22 * icon; x < 782 + 22 * icon; ++x) {
                const auto color = picture->pixel(x, y);
                const int red = color >> 16 & 255, green = color >> 8 & 255, blue = color & 255;
                // Grey has equal channels and a spread of 0, while 200, 120, 90 has a spread of
                // 110 and adds one to the count.
                count += std::max({ red, green, blue }) - std::min({ red, green, blue }) > 60;
            }
        return count;
    };
    for (int icon = 0; icon < 4; ++icon)
        EXPECT_EQ(colouredPixels(icon) > 200, icon < 2) << "he wears a weapon and armour; icon " << icon;
}

TEST_F(GenListWalk, picksGeneralsForItsOpener)
{
    // At most two can be picked, and the list stays open after the answer. The reason "tired" is
    // looked up in the second record for the text to show, and @maxDspGens@ becomes the number of
    // listed generals, here 5.
    open({ .switch_hideAppoint = false,
        .switch_showTheseGens = list({ "g1000", "g1001", "g1002", "g1003", "g1036" }),
        .control_selectMaxGensNum = 2,
        .control_isCloseAfterSelectGens = false,
        .control_noDoGens = record({ { "g1001", "tired" } }),
        .control_noDoGensTip = record({ { "tired", "他走不动了" } }),
        .control_selectGensTip = "共@maxDspGens@名",
        .control_showQuickRest = true,
        .control_selectClass = GenSelectRule::SelectFightGens });
    EXPECT_TRUE(eyes.see("共5名"));
    // Nothing is picked yet, so this must not send an answer; the opener is later found to have
    // heard exactly one.
    eyes.tap("确定");
    tapRow(1);
    EXPECT_TRUE(eyes.see("他走不动了"));
    // Slot 4 is g1036, who is refused because of his office. The other two are picked in the order
    // g1003, g1000, and the answer keeps that order.
    for (const int slot : { 4, 3, 0 })
        tapRow(slot);
    EXPECT_TRUE(eyes.see("须先卸任"));
    EXPECT_TRUE(eyes.see("2名武将出征"));
    eyes.save("generals-pick");
    // News about a picked general must not undo the pick.
    update("2|gens.g1003.life|7");
    app.step(3000);
    EXPECT_FALSE(eyes.see("他走不动了"));

    const auto city = sandbox.get(Sandbox::player, "2.gens.g1003.cityID");
    eyes.tap("确定");
    eyes.tap("确定");
    ASSERT_EQ(opener->heard.size(), 1u);
    const auto answer = readJson(opener->heard[0]);
    EXPECT_EQ(answer["selectGens"].items(), std::vector<Value>({ 1003, 1000 }));
    EXPECT_EQ(answer["data"]["cityID"], city);
    EXPECT_TRUE(isShown());
    // Leaving without a choice also answers, but with the opener's parameters alone.
    tap(back);
    EXPECT_EQ(opener->heard.back(), R"({"param":["why"]})");

    open({ .switch_showTheseGens = list({ "g1000", "g1001" }), .control_selectMaxGensNum = 2 });
    // selectIndex is the place in the selection counted from 0, and -1 stands for not selected.
    // The button therefore switches between all and none; the pause keeps the taps from counting
    // as a double tap.
    for (const int place : { 1, -1, 1 }) {
        eyes.tap("全选");
        EXPECT_EQ(screen().rows()[1]->selectIndex, place);
        app.step(300);
    }
    eyes.tap("确定");
    EXPECT_FALSE(isShown());
}

TEST_F(GenListWalk, aDoubleTapPicksAGeneral)
{
    open({ .switch_showTheseGens = list({ "g1000", "g1001" }), .control_selectMaxGensNum = 2 });
    tapRow(0);
    // Comes 200 after the first tap and is ignored. The third comes 500 after the second and
    // counts again.
    tapRow(0);
    EXPECT_EQ(screen().rows()[0]->selectIndex, 0);
    app.step(300);
    tapRow(0);
    EXPECT_EQ(screen().rows()[0]->selectIndex, -1) << "a later tap takes it back";
}

TEST_F(GenListWalk, followsNewsOfSingleGenerals)
{
    open({ .switch_showTheseGens = list({ "g1000", "g1001" }), .control_showBatchPractice = true });
    const auto page = screen().grid().listBmd();
    const auto before = page->clone();
    update("2|gens.g1001.loyalty|13");
    EXPECT_TRUE(eyes.see("13"));
    Rectangle changed;
    for (int y = 0; y < 130; ++y)
        for (int x = 0; x < page->width; ++x)
            if (page->pixel(x, y) != before->pixel(x, y))
                changed = changed.joined({ double(x), double(y), 1, 1 });
    // The box around all the changed pixels must lie within one cell of the second row, so the
    // news may not redraw anything else there.
    EXPECT_EQ(changed.overlap({ 783, 60, 57, 59 }), changed);

    const auto queue = Model::getInstance().retrieveProxy<ProxyGensTipLine>("genlistgenstipline");
    queue->pushMsg("-1", "g1001", "先说的");
    queue->pushMsg("-1", "g1001", "后说的");
    // Sent after both messages are queued. The one pushed last is shown first, and the earlier one
    // follows when its time is over.
    post(ModuleName::genList, genListEventType::acceptNewMsg, record({ { "gid", "g1001" } }));
    EXPECT_TRUE(eyes.see("后说的"));
    app.step(3000);
    EXPECT_TRUE(eyes.see("先说的"));
    tapRow(1);
    EXPECT_FALSE(eyes.see("先说的") || eyes.see("调动"));

    eyes.tap("批量修行");
    EXPECT_TRUE(eyes.see("剿匪"));
    eyes.save("generals-batch-practice");
    tapRow(0);
    EXPECT_FALSE(eyes.see("剿匪") || eyes.see("调动"));
}

TEST_F(GenListWalk, showsGeneralsWhoAreFetchedAnew)
{
    open({ .switch_showTheseGens = list({ "g1000", "g1001" }) });
    int loyalty = 960; // no other text has such a number
    for (const std::string node : { "2.gens.g1001", "2.gens", "2" }) {
        // Changes the sandbox without telling the game, which learns of it by fetching the node
        // anew. Each round has its own number, 961 to 963, so an old text can't pass for a new
        // one.
        sandbox.set(ownUid(), "2.gens.g1001.loyalty", ++loyalty);
        post(ModuleName::shell, ShellEventType::ActOrder, list({ "refobj|" + node }));
        EXPECT_TRUE(eyes.waitFor(std::to_string(loyalty), 3)) << node;
    }
}

TEST_F(GenListWalk, staysInPlaceWhenAGeneralGoesWhileItIsScrolled)
{
    open({ .switch_hideAppoint = false });
    const auto& area = *screen().grid().iosScrollArea;
    const auto moveTo = [&](double y) {
        finger.move({ 400, y });
        app.step(70);
    };
    const auto lose = [&](const std::string& key) {
        const auto rows = screen().rows().size();
        // Sent directly, as post() would let 500 pass and the scrolling would be over. The row
        // must be gone before the next step.
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ "delobj|2.gens." + key }));
        EXPECT_EQ(screen().rows().size(), rows - 1);
        app.step(70);
    };
    finger.press({ 400, 500 });
    moveTo(100);
    app.step(600);
    lose("g1000");
    finger.release({ 400, 100 });
    app.step(2000);
    EXPECT_EQ(area.itemScrolY(), -400);

    finger.press({ 400, 500 });
    moveTo(400);
    moveTo(300);
    // Let go just 70 after the last move, so the list runs on beyond -400 - 200 = -600. The loss
    // of a row then has to stop it where it is.
    finger.release({ 400, 300 });
    app.step(70);
    const double place = area.itemScrolY();
    EXPECT_LT(place, -600) << "it runs on";
    lose("g1001");
    app.step(2000);
    EXPECT_EQ(area.itemScrolY(), place);
}

TEST_F(GenListWalk, showsAnotherLordWithoutTrustingHisData)
{
    // Markup in a name has to appear letter by letter. The two odd numbers below must neither drop
    // a row nor keep its bar from opening.
    sandbox.set("1001", "4.nickName", codedName("<b>曹孟德"));
    sandbox.set("1001", "2.gens.g0.id", 987654);
    sandbox.set("1001", "2.gens.g1.cityID", 987654);
    open({ .UID = "1001", .switch_hideAppoint = false, .switch_showTheseGens = list({ "g0", "g1", "g2" }) });
    EXPECT_EQ(screen().rows().size(), 3u);
    EXPECT_TRUE(eyes.see("<b>曹孟德"));
    EXPECT_TRUE(eyes.see("???"));
    eyes.save("generals-other-lord");
    for (int slot = 0; slot < 3; ++slot) {
        tapRow(slot);
        EXPECT_TRUE(eyes.see("详情")) << slot;
        tap({ 480, 620 });
    }

    const auto usualPatience = std::exchange(app.outside.patience, 0);
    // The hold comes before the request, so the answer about 1002 is still out when the player
    // opens his own list. It must not replace his generals when it arrives.
    sandbox.hold(BusinessType::GETINFO_USER);
    open({ .UID = "1002" });
    open({ .switch_showTheseGens = list({ "g1000" }) });
    sandbox.letGo(BusinessType::GETINFO_USER);
    app.outside.patience = usualPatience;
    app.step(1000);
    EXPECT_TRUE(GenListData::getInstance().Data_Gens.same(playerData("2.gens"))) << "the late answer is dropped";
}

}

}
