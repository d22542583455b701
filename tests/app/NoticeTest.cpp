/*
 * Posts notices and checks who hears them, in what order, and what becomes of a post when a
 * listener throws or nobody listens. The fixture is itself the listener: its handlers append to
 * one string, so comparing that string checks the calls and their order together.
 */
#include "app/Notice.h"
#include "runtime/core/Log.h"

#include <gtest/gtest.h>

namespace game {
namespace {

class Notices : public testing::Test, public Object {
public:
    void hear(const NoticeEvent& event) { heard += event.type + "=" + event.body.toText() + " "; }
    void hearOnce()
    {
        // Both removals take effect while Start is still being delivered, so the second listener
        // is passed over. The inner post is heard before this call returns.
        heard += "once ";
        notice.RemoveListener("shell", "Start", handler(this, &Notices::hearOnce));
        notice.RemoveListener("shell", "Start", handler(this, &Notices::hear));
        notice.SetNotice("shell", "Next", 2);
    }
    void fail() { throw Error("failed"); }

protected:
    App app { 1 };
    Notice& notice = Notice::getInstance();
    std::string heard;
};

TEST_F(Notices, reachTheirListenersBeforeThePosterGoesOn)
{
    notice.AddListener("shell", "Start", handler(this, &Notices::hear));
    notice.AddListener("shell", "Start", handler(this, &Notices::hear));
    notice.SetNotice("shell", "Start", 1);
    // The two parts are joined into one name, so shel and lStart also reach the listeners of
    // shellStart. The posts with an empty part are not heard. The listener was added twice but is
    // called once for a post.
    notice.SetNotice("shel", "lStart", 2);
    notice.SetNotice("", "shellStart", 3);
    notice.SetNotice("shellStart", "", 4);
    EXPECT_EQ(heard, "shellStart=1 shellStart=2 ");
}

TEST_F(Notices, mayChangeTheirListenersAndPostOthersOnTheWay)
{
    notice.AddListener("shell", "Start", handler(this, &Notices::hearOnce));
    notice.AddListener("shell", "Start", handler(this, &Notices::hear));
    notice.AddListener("shell", "Next", handler(this, &Notices::hear));
    notice.SetNotice("shell", "Start", 1);
    notice.SetNotice("shell", "Start", 3);
    EXPECT_EQ(heard, "once shellNext=2 ");
}

TEST_F(Notices, areLoggedWhenTheyAreOrdersThatNobodyHandles)
{
    std::string lines;
    Log::copyTo([&](const std::string& line) { lines += line; });
    const auto order = record({ { "type", "buy" } });
    notice.SetNotice("shop", "cmdshopbye", order);
    notice.SetNotice("shop", "sold", 7); // news that no screen wants
    notice.SetNotice("pushnotifications", "cmdpushnotifications", order); // a publisher's module
    notice.AddListener("shop", "cmdshopbuy", handler(this, &Notices::hear));
    notice.SetNotice("shop", "cmdshopbuy", order);
    // The copying function refers to a local string, so it must be taken away before the test
    // returns.
    Log::copyTo({});
    EXPECT_EQ(lines, "nobody handles the order cmdshopbye of shop\n");
}

TEST_F(Notices, bringAnErrorToThePosterUnlessTheyAreNewsForAll)
{
    notice.AddListener("shell", "Start", handler(this, &Notices::fail));
    notice.AddListener("shell", "Start", handler(this, &Notices::hear));
    EXPECT_THROW(notice.SetNotice("shell", "Start", 1), Error);
    // A post stops at the listener that throws, so the 1 is never heard. An announcement goes on
    // to the next listener, which gets the 2.
    notice.announce("shell", "Start", 2);
    EXPECT_EQ(heard, "shellStart=2 ");
}

}
}
