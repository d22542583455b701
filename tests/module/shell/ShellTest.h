/*
 * Provides the common ground for the shell tests: a stub server, a running shell module and a
 * listener that records what the shell announces. Tests send notices into the shell or call its
 * proxies, step the clock and compare the recorded text. Recording starts in the base constructor,
 * so it is already active while a derived fixture seeds its data.
 */
#pragma once

#include "GameTest.h"

#include "app/Facade.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "module/shell/proxy/ProxyFixedData.h"
#include "module/shell/proxy/ProxyUser.h"
#include "support/GameServer.h"

namespace game {

/** A player who is logged in at a stub server, with the shell module running. Its data notices are recorded. */
class ShellTest : public GameTest {
protected:
    ShellTest()
    {
        View::getInstance().Init(app.stage);
        Facade::getInstance().registerModule(ModuleName::shell);
        for (const auto* notice : { ShellEventType::DataChange, ShellEventType::DeleteData })
            Notice::getInstance().AddListener(ModuleName::shell, notice, handler(ears.get(), &Ears::hear));
    }

    static Ref<ProxyUser> players() { return proxy<ProxyUser>(ShellProxyName::UserData); }
    template <class Class> static Ref<Class> proxy(const std::string& name)
    {
        /* Proxies are registered under the module's name followed directly by their own, so both
           parts are needed to find one. */
        return Model::getInstance().retrieveProxy<Class>(ModuleName::shell + name);
    }
    static void notice(const char* name, const Value& body)
    {
        Notice::getInstance().SetNotice(ModuleName::shell, name, body);
    }

    /** Makes the shell fetch these configuration tables. */
    void giveTables(const Value& tables)
    {
        /* The version list goes into the record while still empty and is filled afterwards, which
           works because both names refer to the same list. */
        const auto versions = list(), data = record({ { "cfgVerArr", versions } });
        for (const auto& [name, table] : tables.fields()) {
            /* The listed version 1 matches the ver set on the table itself. Both marks are written
               into the caller's own table. */
            versions.push(name.toText() + "|1");
            table.set("finished", 1);
            table.set("ver", 1);
            data.set(name, table);
        }
        server.setReply(record({ { "msg", "ok" }, { "returndata", data } }));
        proxy<ProxyFixedData>(ShellProxyName::FixedData)->InitCftData();
        app.step(300);
        /* Discards the requests made for the tables, so that a test's first count starts at zero. */
        server.asked();
    }

    /** The data changes that were announced since the last call, as "path=value ". */
    std::string told() { return std::exchange(ears->heard, {}); }

    struct Ears final : Object {
        void hear(const NoticeEvent& event)
        {
            /* Both kinds of notice carry a NoticeData, so one handler serves them. Records are
               written as JSON and other values as plain text, lists included. */
            const auto* change = event.body.as<NoticeData>();
            heard += change->name + "=" + (change->data.isRecord() ? writeJson(change->data) : change->data.toText())
                + " ";
        }
        void answer(const Value& value) { answers.push_back(value); }

        std::string heard;
        std::vector<Value> answers;
    };

    GameServer server;
    const Ref<Ears> ears = make<Ears>();
};

}
