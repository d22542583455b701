/*
 * Checks the shared machinery beneath the screens and proxies: asking for and watching data, the
 * callbacks of a request, saving on exit and the dropping of outdated answers. A small screen and
 * a small proxy record what reaches them, so that tests can compare both the order and the moment
 * of the calls. The fixture first supplies a configuration table and the player's money, which the
 * recorders then read. Time is stepped between sending and checking, because replies arrive later
 * than the call.
 */
#include "ShellTest.h"

#include "app/BusinessType.h"
#include "app/CUi.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"
#include "module/shell/lookUps.h"
#include "services/Cookie.h"
#include "services/RuntimeAPI.h"

namespace game {
namespace {

class Probe final : public CUi {
public:
    void ask(const WantedData& wanted) { askData(wanted, whileAwake(&Probe::onData)); }
    void watch(const std::string& path, const std::string& uid = "")
    {
        watchData({ path }, whileAwake(&Probe::onChange), uid);
    }

    std::vector<Value> answers;
    std::string changes;

private:
    void onData(const Value& all) { answers.push_back(all); }
    void onChange(const NoticeData& change) { changes += change.name + " "; }
};

class Sender final : public CProxy {
public:
    using CProxy::isWaitingFor;

    bool buy()
    {
        return send(BusinessType::Buy_Props, record(),
            { .once = true,
                .before = handler(this, &Sender::note, "before"),
                .onReply = handler(this, &Sender::note, "reply"),
                .onOk = handler(this, &Sender::note, "ok"),
                .onFailure = handler(this, &Sender::note, "failure") });
    }

    std::string steps;

private:
    // Adds the money at the moment of the call, which shows whether a callback ran before or after
    // the reply's update was stored.
    void note(const char* step) { steps += step + playerData("0.gameMoney").toText() + " "; }
};

class Plumbing : public ShellTest {
protected:
    Plumbing()
    {
        giveTables(record({ { "pubinfo", record({ { "fps", 16 } }) } }));
        players()->UpData("7", record({ { "gameMoney", 9 } }), "0");
        screen->init();
    }

    const Ref<Probe> screen = make<Probe>();
    const Ref<Sender> sender = make<Sender>();
};

TEST_F(Plumbing, answersOnceAndOnlyForTheLordAskedForLast)
{
    server.setReply(readJson(R"({"msg":"ok","returndata":{"0":{"gameMoney":500}}})"));
    screen->ask({ .player = "0", .tables = "pubinfo.data", .uid = "8" });
    EXPECT_TRUE(screen->answers.empty());
    // The second question replaces the first, which was for player 8. Exactly one answer may come,
    // with the stored 9 and not the 500 that the server sends.
    screen->ask({ .player = "0", .tables = "pubinfo.data" });
    app.step(300);
    ASSERT_EQ(screen->answers.size(), 1u);
    EXPECT_EQ(screen->answers[0]["0"]["gameMoney"], 9);
    EXPECT_EQ(screen->answers[0]["pubinfo.data"]["fps"], 16);
}

TEST_F(Plumbing, watchesWholeKeysOfOneLordUntilTheScreenSleeps)
{
    const auto change = [&](const std::string& path, const std::string& uid = "7") {
        notice(ShellEventType::DataChange, make<NoticeData>(path, 1, uid));
    };
    screen->watch("2.gens.g2");
    // Takes the place of the watch above, which is why the change of 2.gens.g2 is not reported.
    // The star stands for any one key, g12 does not match g1, and a change of the parent 2.gens
    // counts because it contains the watched node.
    screen->watch("2.*.g1");
    for (const auto* path : { "2.gens.g1.life", "2.gens.g12.life", "2.gens.g2", "2.gens", "1.citys" })
        change(path);
    change("2.gens.g1", "8");
    screen->fallAsleep();
    change("2.gens.g1.exp");
    screen->awaken();
    // Falling asleep ended the watch for good: waking up does not restore it, so this change goes
    // unheard too.
    change("2.gens.g1.mer");
    EXPECT_EQ(screen->changes, "2.gens.g1.life 2.gens ");
}

TEST_F(Plumbing, takesTheStepsOfARequestInOrder)
{
    // The update is applied between before and reply, hence 9 and then 4, and the money stays at 4
    // for the later cases. A refusal reaches reply but not ok or failure, and a missing reply
    // reaches failure alone.
    const std::pair<const char*, const char*> cases[] {
        { R"({"msg":"ok","update":["0|gameMoney|4"]})", "before9 reply4 ok4 " },
        { R"({"msg":"err"})", "before4 reply4 " },
        { "null", "failure4 " },
    };
    for (const auto& [reply, steps] : cases) {
        server.setReply(readJson(reply));
        EXPECT_TRUE(sender->buy());
        // While the first request is pending, once makes a second send return false. After the
        // reply the next case can send again.
        EXPECT_FALSE(sender->buy());
        app.step(300);
        EXPECT_EQ(std::exchange(sender->steps, {}), steps);
    }
}

TEST_F(Plumbing, keepsWhatWasOnlyNotedWhenTheGameIsLeft)
{
    RuntimeAPI::getInstance().InitNativeEvt();
    auto& store = Cookie::getInstance();
    store.init();
    store.rootCookie.set("option", 8);
    app.onExiting();
    // Throws away the copy in memory, so the value read below must come from what was saved on
    // exit.
    store.rootCookie = nullptr;
    store.init();
    EXPECT_EQ(store.rootCookie["option"], 8);
}

TEST_F(Plumbing, forgetsARequestAtANewLogin)
{
    server.setReply(readJson(R"({"msg":"ok"})"));
    sender->buy();
    CProxy::EndLogin();
    EXPECT_FALSE(sender->isWaitingFor(830));
    app.step(300);
    // The late reply may call nothing at all, not even the failure handler.
    EXPECT_EQ(sender->steps, "");
}

TEST_F(Plumbing, dropsTheAnswerToAnEarlierActionOfTheSameName)
{
    const auto flow = make<ProxyLogicProcessController>();
    const auto begin = [&] {
        // Starting the action again under the same type gives it a new ticket. The returned
        // callback carries the ticket of its own start, so the early one no longer fits once the
        // late one has begun.
        flow->receive(record({ { "type", "sell" }, { "start", 1 } }));
        return record({ { "type", "MsgBoxCallBack" }, { "param", list({ flow->ticket() }) } });
    };
    const auto early = begin(), late = begin();
    EXPECT_FALSE(flow->receive(early));
    EXPECT_TRUE(flow->receive(late));
}

}
}
