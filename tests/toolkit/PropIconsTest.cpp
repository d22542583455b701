/*
 * Loads one icon from a local test server through the shared icon store and checks who is told,
 * how often the server is asked and how long the picture is kept. GetUrl registers a need for the
 * path and BackBmd gives one back; LoadPropPic asks for the picture, and killURL withdraws one
 * request by its id. The callbacks append to one string, so the order of the answers is tested
 * along with their number.
 */
#include "GameTest.h"

#include "runtime/display/Picture.h"
#include "services/CWeb.h"
#include "support/TestServer.h"
#include "support/Waiting.h"
#include "toolkit/bag/BagBmdManger.h"

namespace game {
namespace {

/** Requests pictures, and records which callbacks were called. */
class PropIcons : public GameTest, public Object {
public:
    void onIcon(std::string who) { heard += who + ' '; }
    void onNoIcon(std::string who, const std::string& message, const Ref<WebRequest>&)
    {
        heard += who + ':' + message + ' ';
    }

protected:
    PropIcons()
    {
        CWeb::getInstance().Init();
        server.answer("icon.png", make<Picture>(4, 4, false, 0xFF102030)->png());
    }

    int load(const std::string& who)
    {
        return icons.LoadPropPic(
            path, handler(this, &PropIcons::onIcon, who), handler(this, &PropIcons::onNoIcon, who));
    }
    bool hears(const std::string& what)
    {
        return comes([&] { return heard == what; });
    }

    TestServer server;
    // Built from the server's address, so it has to be declared after the server.
    const std::string path = server.address("icon.png");
    BagBmdManger& icons = BagBmdManger::GetInstance();
    std::string heard;
};

TEST_F(PropIcons, areLoadedOnceAndStayAsLongAsSomebodyNeedsThem)
{
    icons.GetUrl(path);
    icons.GetUrl(path);
    const int id = load("first");
    // A second request for a path that is still loading joins the first and gets the same id.
    EXPECT_EQ(load("second"), id);
    EXPECT_FALSE(icons.CheakBmd(path));
    EXPECT_TRUE(hears("first second "));
    EXPECT_EQ(server.asked().size(), 1u);

    const auto picture = icons.GetBmd(path), other = make<Picture>(1, 1);
    EXPECT_EQ(icons.GetBmd(path, other), picture);
    icons.BackBmd(path);
    EXPECT_TRUE(icons.CheakBmd(path));
    icons.BackBmd(path);
    // Two needs were registered, so the picture outlives the first BackBmd and is freed by the
    // second.
    EXPECT_FALSE(icons.CheakBmd(path));
    EXPECT_TRUE(picture->isFree());
    EXPECT_EQ(icons.GetBmd(path, other), nullptr);
    EXPECT_TRUE(other->isFree());
}

TEST_F(PropIcons, comeToThoseWhoStillWait)
{
    icons.GetUrl(path);
    server.hold("icon.png");
    load("gone");
    // Both requests share an id, and one killURL takes back one of them, so the download goes on.
    icons.killURL(load("waiting"));
    server.letGo("icon.png");
    EXPECT_TRUE(hears("gone waiting "));
    EXPECT_TRUE(icons.CheakBmd(path));
}

TEST_F(PropIcons, areAskedForAnewAfterTheLastHasGone)
{
    icons.GetUrl(path);
    server.hold("icon.png");
    icons.killURL(load("gone"));
    load("new");
    server.letGo("icon.png");
    EXPECT_TRUE(hears("new "));
}

TEST_F(PropIcons, areNotKeptWhenNobodyNeedsThem)
{
    load("somebody");
    EXPECT_TRUE(hears("somebody "));
    // Without GetUrl the picture is delivered but not kept.
    EXPECT_FALSE(icons.CheakBmd(path));
}

TEST_F(PropIcons, canFail)
{
    server.answer("icon.png", "no picture");
    load("first");
    EXPECT_TRUE(comes([&] { return heard.starts_with("first:"); }));
    server.answer("icon.png", make<Picture>(4, 4)->png());
    heard.clear();
    load("second");
    EXPECT_TRUE(hears("second "));
}

}
}
