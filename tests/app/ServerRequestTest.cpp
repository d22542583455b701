/*
 * Sends requests through a small proxy to a test server and checks what is asked, how replies and
 * failures come back, and which requests are held back. The proxy writes replies, failures and the
 * notices they cause into one string. Nothing is answered until the application steps, so a test
 * sets the server's reply, asks, and then calls the fixture's happened, which steps and empties
 * the string.
 */
#include "GameTest.h"

#include "app/BusinessType.h"
#include "app/CProxy.h"
#include "app/Facade.h"
#include "app/ModuleName.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "services/Cookie.h"
#include "support/GameServer.h"
#include "support/TemporaryFolders.h"

namespace game {
namespace {

/** Records the replies. */
class Asking final : public CProxy {
public:
    int ask(const Value& info, bool showProgress = false)
    {
        return ServerInterface(BusinessType::CITY_TAX, info, handler(this, &Asking::onReply),
            handler(this, &Asking::onFailure), showProgress);
    }
    bool order(int city, bool once = false)
    {
        // Requests count as the same by their content: city 4 may be ordered while city 3 is
        // pending. With once set, a pending order for another city is enough to refuse this one.
        return send(BusinessType::CITY_UPDATE, record({ { "cityid", city } }), { .once = once });
    }
    std::string happened() { return std::exchange(heard, {}); }

    void hear(const NoticeEvent& notice) { heard += notice.type + " "; }

private:
    void onReply(const Value& reply)
    {
        // A reply that can't be parsed arrives here as a null value, not at onFailure. The two
        // calls below then get nulls and post no notice.
        heard += reply ? reply["msg"].toText() + " " : "unreadable ";
        ReturnUpData(reply["update"]);
        ReturnAct(reply["act"]);
    }
    void onFailure(const std::string& message, const Ref<WebRequest>&) { heard += message + " "; }

    std::string heard;
};

class BrokenScreen final : public CUi {
public:
    void init() override { throw Error("broken"); }
};

class ServerRequests : public GameTest {
protected:
    ServerRequests()
    {
        // The proxy hears the notices that its own replies cause, so the string shows them after
        // the message of the reply.
        for (const auto* name : { ShellEventType::UpData, ShellEventType::ActOrder })
            Notice::getInstance().AddListener(ModuleName::shell, name, handler(proxy.get(), &Asking::hear));
    }

    std::string happened()
    {
        app.step(10);
        return proxy->happened();
    }

    TemporaryFolders folders;
    GameServer server;
    const Ref<Asking> proxy = make<Asking>();
};

TEST_F(ServerRequests, tellWhoAsksForWhat)
{
    server.setReply(record({ { "msg", "ok" }, { "update", list({ "0|foods|5" }) }, { "act", list({ "relogin|" }) } }));
    EXPECT_EQ(proxy->ask(record({ { "cityArr", list({ 3 }) } })), 1);
    EXPECT_EQ(happened(), "ok shellUpData shellActOrder ");

    const auto form = server.asked().at(0);
    for (const auto& [name, value] : { Field { "type", 23 }, { "uid", 7 }, { "mark", "today" },
             { "version", "1.3.2.a" }, { "kivsource", ConstInfo::getInstance().GET_Source() } })
        EXPECT_EQ(form[name].toText(), value.toText()) << name.toText();
    EXPECT_EQ(writeJson(form["info"]), R"({"cityArr":[3]})");
}

TEST_F(ServerRequests, sayWhatWentWrong)
{
    // Without a record to send, the request is refused at once with -1. An empty record is
    // accepted.
    EXPECT_EQ(proxy->ask({}), -1);
    server.setReply(record({ { "msg", "err" }, { "update", list() } }));
    proxy->ask(record());
    EXPECT_EQ(happened(), "err ");
    server.server.answer("cb.php", "not what a server says");
    proxy->ask(record());
    EXPECT_EQ(happened(), "unreadable ");
    // Nothing is expected to listen on this port, so the connection itself fails. The wording
    // depends on the platform, so the test asks just for some message.
    CWeb::getInstance().SetURLDomain("http://127.0.0.1:1/");
    proxy->ask(record());
    EXPECT_FALSE(happened().empty());
}

TEST_F(ServerRequests, endWithTheLogin)
{
    server.setReply(record({ { "msg", "ok" } }));
    proxy->ask(record());
    // The request has already been started, so the server still gets it, but its reply no longer
    // reaches the proxy. A request made after the end is answered as usual.
    CProxy::EndLogin(); // the same player may come back with the same session
    EXPECT_EQ(happened(), "");
    EXPECT_EQ(server.asked().size(), 1u);
    proxy->ask(record());
    EXPECT_EQ(happened(), "ok ");
}

TEST_F(ServerRequests, areNotRepeatedWhileTheyArePending)
{
    server.setReply(record({ { "msg", "ok" } }));
    EXPECT_TRUE(proxy->order(3));
    EXPECT_FALSE(proxy->order(3));
    EXPECT_TRUE(proxy->order(4));
    EXPECT_FALSE(proxy->order(5, true));
    happened();
    EXPECT_EQ(server.asked().size(), 2u);
    EXPECT_TRUE(proxy->order(3));
    CProxy::EndLogin();
    // The end of the login also forgets what was pending; otherwise this order would be refused as
    // a repetition of the one above.
    EXPECT_TRUE(proxy->order(3));
}

TEST_F(ServerRequests, countANewPlayersStepOnce)
{
    server.setReply(record({ { "msg", "ok" } }));
    const auto count = [&](bool newPlayerOnly) {
        proxy->AddStatistics(75, newPlayerOnly);
        app.step(10);
        // Reading the server's list also empties it, so the result is the number of requests since
        // the last count: 0, 1, 0 and 1 below.
        return server.asked().size();
    };
    Cookie::getInstance().cookie = record();
    EXPECT_EQ(count(true), 0u);
    ConstInfo::getInstance().isNewPlayer = true;
    EXPECT_EQ(count(true), 1u);
    EXPECT_EQ(count(true), 0u);
    EXPECT_EQ(count(false), 1u);
}

TEST_F(ServerRequests, reportAScreenThatDoesNotOpen)
{
    std::string report;
    server.server.answer("trade.php", [&](const TestServer::Question& question) -> TestServer::Answer {
        report += question.fields.at("str");
        return {};
    });
    ConstInfo::getInstance().edition.set("reportHost", server.server.address());
    app.classes.add<BrokenScreen>("module.shop.ui.Shop");
    View::getInstance().Init(app.stage);
    Facade::getInstance().registerModule(ModuleName::shell);
    // The screen throws from its init, and the error's text ends up in the msg field of the report
    // instead of reaching this test.
    proxy->StartModule(ModuleName::shop);
    app.step(10);
    EXPECT_EQ(report, "&source=&ver=1.3.2.a&type=3&info=&moduleName=shop&msg=broken");
}

TEST_F(ServerRequests, rememberChoicesForEachPlayer)
{
    // Without a cookie the choice is dropped, so the one set here doesn't turn up once there is a
    // cookie. -1 means that nothing was chosen, which keeps it apart from the choice 0.
    proxy->SetDefaultSelect("sell", 1);
    EXPECT_EQ(proxy->GetDefaultSelect("sell"), -1);
    Cookie::getInstance().cookie = record();
    EXPECT_EQ(proxy->GetDefaultSelect("sell"), -1);
    proxy->SetDefaultSelect("sell", 0);
    EXPECT_EQ(proxy->GetDefaultSelect("sell"), 0);
}

}
}
