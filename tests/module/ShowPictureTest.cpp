/*
 * Queues picture notices and checks that they come one at a time, answer their opener and pass
 * their orders to the shell. The fixture listens on both channels, so a test can compare the exact
 * answers after each tap. Other tests close notices from outside, open one from within an answer
 * or log in again, and check what becomes of the queue.
 */
#include "AlwaysThereTest.h"

#include "module/showPicture/ShowPicItem.h"
#include "module/showPicture/constInfo/ShowPictureNames.h"

namespace game {
namespace {

class PictureNotices : public AlwaysThereTest {
protected:
    PictureNotices()
    {
        listen("test", "answer");
        listen(ModuleName::shell, ShellEventType::ActOrder);
    }

    // The title doubles as the opener's parameter, so each answer tells which notice it came from.
    // A button is its label, then "[|]" and its orders, joined by "[+]". The close text starts
    // with 1 for a close button or 0 for none, and may carry orders in the same way.
    Ref<ShowPicItem> show(
        const std::string& title, const std::vector<std::string>& buttons, const std::string& close = "")
    {
        const auto item = make<ShowPicItem>();
        item->title = title;
        item->butsArr = buttons;
        item->butClose = close;
        item->openerModuleName = "test";
        item->openerCommandName = "answer";
        item->openerParamsObj = title;
        caller->SetNotice(ModuleName::ShowPicture, ShowPictureCommandName::showPicture,
            record({ { "logicName", ETShowPicture::Start }, { "item", item } }));
        return item;
    }
    // Gives only what has arrived since the previous call, so every expectation covers a single
    // step.
    std::string heard()
    {
        std::string all;
        for (const auto& body : bodies())
            all += writeJson(body) + " ";
        return all;
    }
    static bool isShown() { return View::getInstance().isShown(ModuleName::ShowPicture); }
};

TEST_F(PictureNotices, comeOneAfterAnotherAndDoWhatTheirButtonsSay)
{
    show("one", { "yes[|]x|a[+]x|b", "no" });
    show("two", { "plain", "odd[|]a[|]b" }, "1[|]x|c");
    show("three", { "last" }, "0[|]x|d");
    ASSERT_TRUE(eyes.tap("yes"));
    EXPECT_EQ(heard(), R"({"callBackObj":"one","butName":"yes"} ["x|a","x|b"] )");
    // The place of the close button. Closing answers without a butName but still sends the orders
    // of the close text.
    finger.tap({ 40, 30 });
    EXPECT_EQ(heard(), R"({"callBackObj":"two"} ["x|c"] )");
    finger.tap({ 40, 30 });
    EXPECT_TRUE(isShown()) << "closed without a button for it";
    ASSERT_TRUE(eyes.tap("last"));
    EXPECT_EQ(heard(), R"({"callBackObj":"three","butName":"last"} )");
    EXPECT_FALSE(isShown());
}

TEST_F(PictureNotices, mayOpenTheNextOneWhileTheyAnswer)
{
    struct Opener final : Object {
        // Empties next before running it, so the function may open another notice, and a second
        // answer would throw instead of opening it twice.
        void open() { std::exchange(next, {})(); }
        std::function<void()> next;
    };
    const auto opener = make<Opener>();
    opener->next = [&] { show("second", { "ok" }); };
    Notice::getInstance().AddListener("test", "answer", handler(opener.get(), &Opener::open));
    show("first", { "go" });
    ASSERT_TRUE(eyes.tap("go"));
    // The second notice was queued while the first was still answering, so closing the first must
    // not take it along.
    EXPECT_TRUE(isShown());
    EXPECT_TRUE(eyes.see("ok"));
}

TEST_F(PictureNotices, goOnAfterTwoFingersHaveClosedOne)
{
    show("one", { "yes[|]x|a" }, "1[|]x|b");
    show("two", { "last" });
    // Closing from outside counts like the close button: the order x|b is sent and the next notice
    // follows.
    View::getInstance().CleanUI({});
    app.step(10);
    EXPECT_EQ(heard(), R"({"callBackObj":"one"} ["x|b"] )");
    EXPECT_TRUE(eyes.see("last"));
}

TEST_F(PictureNotices, areForgottenAtANewLogin)
{
    show("one", {}, "1[|]x|b");
    show("two", { "last" });
    View::getInstance().CleanUI({ .force = true, .allLayers = true });
    // Comes before any time passes, so neither the answer for "one" nor the notice "two" may
    // follow in the next step.
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::RelogGame, record());
    app.step(10);
    EXPECT_EQ(heard(), "");
    show("three", { "ok" });
    ASSERT_TRUE(eyes.tap("ok"));
    // If "two" were still queued, it would be showing now.
    EXPECT_FALSE(isShown());
}

TEST_F(PictureNotices, canBeClosedWhenThereIsNone)
{
    caller->StartModule(ModuleName::ShowPicture);
    finger.tap({ 40, 30 });
    EXPECT_FALSE(isShown());
}

TEST_F(PictureNotices, alwaysHaveAWayOut)
{
    // With neither buttons nor a close button the notice could never be left, so the corner tap
    // closes it in spite of the 0.
    show("no button at all", {}, "0[|]x|d");
    finger.tap({ 40, 30 });
    EXPECT_EQ(heard(), R"({"callBackObj":"no button at all"} )");
    EXPECT_FALSE(isShown());
}

TEST_F(PictureNotices, showAPictureWithItsText)
{
    const auto item = show("title", { "确定" }, "1");
    // Answers the notice first, so that the same item can be sent again with a picture and a text.
    ASSERT_TRUE(eyes.tap("确定"));
    item->picUrl = { std::filesystem::absolute("tests/pictures/flag.png").string() };
    item->descStr = "text";
    caller->SetNotice(ModuleName::ShowPicture, ShowPictureCommandName::showPicture,
        record({ { "logicName", ETShowPicture::Start }, { "item", item } }));
    app.step(1000);
    eyes.save("notice");
}

}
}
