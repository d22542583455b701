/*
 * Plays whole orders by finger taps and checks both the screen and the general's record. A test
 * opens the list at an entry of the menu, taps a general's row, and answers the bar and the boxes
 * by their texts. Work that takes time is ended by moving the sandbox's clock on, but it is handed
 * in only by another tap on the general. The helpers build on each other's end state: `leave`
 * needs the list to be open, and `tapGeneral` needs the general among its current rows.
 */
#include "sandbox/WorldMapTest.h"

#include "app/BusinessType.h"
#include "module/lists/genlist/rules/OrderDraft.h"
#include "module/lists/genlist/ui/GenList.h"
#include "module/shell/lookUps.h"
#include "support/MenuTaps.h"
#include "words/words.h"

namespace game {

namespace {

/** Orders from the menu through the list and its bar to the server, and back to the screen. */
class OrdersWalk : public WorldMapTest {
protected:
    // The values are positions in that list and go to `pressEntry` as they are, so their order
    // matters.
    enum Entry { all, working, officers, officials, others }; // of the menu's list

    void SetUp() override
    {
        WorldMapTest::SetUp();
        ASSERT_TRUE(menu.press("genlist")); // the button has a list only after this hint
        // The 1 means that the hint's text is only waited for; the tap goes to 确定, which closes
        // it.
        taps({ "可以分类查看", "确定" }, 1);
        leave();
    }

    static GenList& screen() { return GenList::getInstance(); }
    static bool isShown(const char* module) { return View::getInstance().isShown(module); }
    static int fieldOf(const std::string& key, const char* field) { return generalRecord(key)[field].toInt(); }

    /** Taps the texts in turn. The first `awaited` ones are only waited for. */
    void taps(const std::vector<std::string>& texts, int awaited = 0)
    {
        for (const auto& text : texts) {
            // The counter keeps falling below zero, where the condition stays false, so every text
            // after the awaited ones is tapped.
            ASSERT_TRUE(awaited-- > 0 ? eyes.waitFor(text, 5) : eyes.tap(text, 5)) << text;
            app.step(700);
        }
    }
    void closeBoxes()
    {
        for (int box = 0; box < 5 && isShown(ModuleName::msgbox); ++box)
            taps({ "确定" });
    }
    void open(Entry entry)
    {
        ASSERT_TRUE(menu.press("genlist"));
        app.step(500);
        menu.pressEntry(entry);
        app.step(1000);
        ASSERT_TRUE(isShown(ModuleName::genList));
    }
    void leave()
    {
        // The same spot also leaves a list opened for picking, but then the first list comes back
        // and the check below would fail. The rescue test therefore taps it by hand.
        finger.tap({ 50, 25 });
        app.step(1000);
        ASSERT_FALSE(isShown(ModuleName::genList));
    }
    /** Scrolls to the general's row and taps it. */
    void tapGeneral(const std::string& key)
    {
        const auto row = std::ranges::find(screen().rows(), key, [](const auto& one) { return one->key(); });
        ASSERT_NE(row, screen().rows().end()) << key;
        auto& grid = screen().grid();
        // dbIndex counts through all pages. With 10 rows to a page, for instance, index 23 lies on
        // page 23 / 10 = 2. The page has to be set before the slot is brought into view.
        grid.setCurPageListData((*row)->dbIndex / grid.dg.maxRowsOnePage);
        const int slot = grid.dg.slotOf((*row)->dbIndex);
        // Scrolling moves the row, so its bottom edge is asked for only afterwards. The tap lands
        // 30 above that edge.
        grid.keepInView(slot);
        finger.tap({ 400, grid.bottomOf(slot) - 30.0 });
        app.step(700);
    }
    /** Advances the time until the general's work is finished, on the server and in the client. */
    void waitForWorkOf(const std::string& key)
    {
        ASSERT_NE(fieldOf(key, "workType"), 0) << key;
        // The 5 on top make sure that the time is over and not just about to be. The heartbeat
        // then brings the news to the client.
        sandbox.putForward(generalRecord(key)["workObj"]["needtime"].toInt() + 5);
        heartbeat();
        closeBoxes();
    }

    MenuTaps menu { finger };
};

// Finished work isn't paid yet when `waitForWorkOf` returns. That is why the money is read after
// it, and why the tap in the list of the working ones has to free the general and raise the sum.
TEST_F(OrdersWalk, workPaysWhenItIsHandedIn)
{
    open(officers);
    tapGeneral("g1048");
    taps({ "修行", "授武" });
    eyes.save("orders/walk-teach");
    taps({ "确定" });
    closeBoxes();
    eyes.save("orders/walk-working");
    leave();
    waitForWorkOf("g1048");

    const int money = own("0.gameMoney").toInt();
    open(working);
    tapGeneral("g1048");
    eyes.save("orders/walk-handed-in");
    closeBoxes();
    EXPECT_EQ(fieldOf("g1048", "workType"), 0);
    EXPECT_GT(own("0.gameMoney").toInt(), money);
    leave();
    app.step(3000);
    EXPECT_TRUE(eyes.see(own("0.gameMoney").toText()));
    eyes.save("orders/walk-paid");
}

// 招募 replaces the list by one of officials to pick from. Once one is chosen the first list has to
// return, with its own rows and bar.
TEST_F(OrdersWalk, anOfficialEnlistsAFreeGeneral)
{
    open(others);
    tapGeneral("g3000");
    taps({ "招募" });
    eyes.save("orders/walk-pick");
    // Read before the tap, since the rows belong to another list after it.
    const auto official = screen().rows().front()->key();
    tapGeneral(official);
    taps({ "确定", "50元宝" });
    eyes.save("orders/walk-enlist");
    taps({ "确定" });
    EXPECT_TRUE(eyes.see("开始招募")) << "he is not in the list that is back";
    closeBoxes();
    EXPECT_EQ(fieldOf(official, "workType"), 5);
    tapGeneral("g3010");
    EXPECT_TRUE(eyes.see("招安")) << "the first list is back";
}

// Leaves the picking once without a choice and once with g588. Both ways have to lead back to the
// first list, and no selection may stay pending.
TEST_F(OrdersWalk, theListIsBackAfterARescuerIsPickedOrNot)
{
    switchGenDisplay::getInstance().clearStyle(); // generals in other lords' cities too
    View::getInstance().showUi(ModuleName::genList);
    app.step(1000);
    tapGeneral("g3014");
    taps({ "营救" });
    finger.tap({ 50, 25 });
    app.step(700);
    ASSERT_TRUE(isShown(ModuleName::genList));

    tapGeneral("g3014");
    taps({ "营救" });
    tapGeneral("g588");
    taps({ "确定" });
    closeBoxes();
    EXPECT_EQ(fieldOf("g588", "workType"), 7);
    EXPECT_TRUE(isShown(ModuleName::genList));
    EXPECT_FALSE(switchGenDisplay::getInstance().getItem().isSelecting());
}

// The list hides while the city is picked on the map. The general's cityID is checked only after
// the travel time has passed and he has been tapped among the working ones.
TEST_F(OrdersWalk, aGeneralMovesToTheCityPickedOnTheMap)
{
    open(all);
    tapGeneral("g1000");
    taps({ "调动" });
    app.step(2000);
    eyes.save("orders/walk-move");
    ASSERT_FALSE(isShown(ModuleName::genList));
    tapCity("city4");
    app.step(1000);
    closeBoxes();
    eyes.save("orders/walk-moving");
    leave();
    waitForWorkOf("g1000");
    open(working);
    tapGeneral("g1000");
    EXPECT_EQ(fieldOf("g1000", "cityID"), 4);
}

// The box offers the rank for free at VIP4, and then the level drops to 0 while it is open. The
// first 确定 must not promote him on the outdated terms; it brings a new box with the price, and
// only confirming that one raises the rank.
TEST_F(OrdersWalk, asksAgainWhenARankIsNoLongerFree)
{
    const auto setLevel = [&](int level) {
        sandbox.set(ownUid(), "0.vipLevel", level);
        heartbeat();
    };
    sandbox.set(ownUid(), "2.gens.g1034.urplus", 0); // otherwise the tap would open the free points
    setLevel(4);
    open(all);
    const int rank = fieldOf("g1034", "post");
    tapGeneral("g1034");
    taps({ "封官" });
    EXPECT_TRUE(eyes.see("主公是VIP4，无需任何花费"));
    setLevel(0);
    taps({ "确定" });
    EXPECT_TRUE(eyes.see("粮草。是否封官"));
    EXPECT_EQ(fieldOf("g1034", "post"), rank);
    taps({ "确定" });
    EXPECT_GT(fieldOf("g1034", "post"), rank);
}

// Four generals are handled in one visit to the list. Each order has to leave rows and bar up to
// date, or the next tap would miss. Only the execution at the end closes the list.
TEST_F(OrdersWalk, ranksPostsAndPrisoners)
{
    sandbox.set(ownUid(), "2.gens.g1034.urplus", 0); // otherwise the tap would open the free points
    heartbeat();
    open(all);
    const int rank = fieldOf("g1034", "post");
    tapGeneral("g1034");
    taps({ "封官", "确定" });
    closeBoxes();
    EXPECT_GT(fieldOf("g1034", "post"), rank);

    tapGeneral("g1037");
    taps({ "卸任" });
    closeBoxes();
    tapGeneral("g1037");
    EXPECT_TRUE(eyes.see("修行")) << "he is idle again";
    finger.tap({ 480, 630 });
    app.step(500);

    tapGeneral("g3012");
    taps({ "释放", "确定" });
    closeBoxes();
    EXPECT_FALSE(generalRecord("g3012"));
    tapGeneral("g3010");
    taps({ "处死", "确定", "确定" });
    closeBoxes();
    EXPECT_FALSE(generalRecord("g3010"));
    EXPECT_FALSE(isShown(ModuleName::genList));
}

TEST_F(OrdersWalk, moreThanAPageRestsInTwoBatches)
{
    // With a life of 1 these seven count as tired, which lifts the number above the 32 that go
    // into one batch.
    for (const auto* key : { "g1", "g2", "g109", "g1035", "g1047", "g1048", "g1049" })
        sandbox.set(ownUid(), std::string("2.gens.") + key + ".life", 1);
    heartbeat();
    open(all);
    const auto tired = checkQuickRestGidArr(screen().rows());
    ASSERT_GT(tired.size(), 32u);
    sandbox.asked();
    taps({ "批量休息" });
    ASSERT_TRUE(eyes.waitFor("下一批", 5));
    // Index 31 is the last of the first 32.
    EXPECT_TRUE(eyes.see(generalName(generalRow(generalRecord(tired[31])["id"])) + "开始休息")) << "the last row shows";
    // The closing button must not appear while another batch is waiting.
    EXPECT_FALSE(eyes.see("确定"));
    eyes.save("orders/walk-rest");
    sandbox.set(ownUid(), "2.gens.g588.life", 1); // the next batch is chosen anew
    // Tells the client of the change at once, without a heartbeat.
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::UpData, list({ "2|gens.g588.life|1" }));
    taps({ "下一批", "确定" });
    std::vector<std::size_t> batches;
    for (const auto& request : sandbox.asked())
        if (request["name"] == BusinessType::RestAll)
            batches.push_back(request["info"]["gidArr"].size());
    // The size of the second batch isn't fixed here, but it has to include g588, who was added
    // between the two.
    ASSERT_EQ(batches.size(), 2u);
    EXPECT_EQ(batches[0], 32u);
    EXPECT_EQ(fieldOf("g588", "workType"), 1);
    for (const auto& key : tired.items())
        EXPECT_EQ(fieldOf(key.toText(), "workType"), 1) << key.toText();
    EXPECT_FALSE(isShown(ModuleName::batchList));
    EXPECT_TRUE(isShown(ModuleName::genList));
}

}

}
