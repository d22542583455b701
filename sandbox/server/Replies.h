#pragma once

#include "World.h"

/** How a file in `replies/` takes part: it makes these at namespace scope, and the server knows them. */
namespace sandbox {

/** One request and its reply. The changes of `lord` are added to the reply by themselves. */
struct Call {
    World& world;
    Lord& lord; // who asks
    const Value info; // what he has sent
    /** For fields beside "returndata". What is set here also goes out with a refusal. */
    const Value reply = record({ { "msg", "ok" }, { "returndata", record() } });
    const Value acts = list();
    bool isPlain = false; // JSON without the envelope

    void answer(const Value& returndata) const { reply.set("returndata", returndata); }
    void act(const std::string& act) const { acts.push(act); }
    /** In a message box. */
    void say(const std::string& text, const std::string& title = "") const { act(messageAct(text, title)); }
    /** In the message line. */
    void mention(const std::string& text) const { act("msgline|" + withoutBars(text) + "|3"); }

    static std::string messageAct(const std::string& text, const std::string& title = "");
    static std::string withoutBars(const std::string& text);
};

using Reply = void (*)(Call&);
/** The text at an address of its own, for the fields of that address or of a form. */
using Page = std::string (*)(World&, const Value& fields);
/** The same for an address whose answer travels in the envelope. */
using Form = Value (*)(World&, const Value& fields);

/** Replies by type, pages and forms by path. The server doesn't start when one is given twice. */
class Replies {
public:
    Replies(std::vector<std::pair<int, Reply>> replies, std::vector<std::pair<std::string, Page>> pages = {},
        std::vector<std::pair<std::string, Form>> forms = {});

    /** Throws when something was given twice. */
    static void check();
    /** The whole reply; `isPlain` is told how it shall travel. */
    static Value answer(World& world, int type, const std::string& uid, const Value& info, bool& isPlain);
    static Page findPage(const std::string& path);
    static Form findForm(const std::string& path);
};

/** Takes those requests of a type that it `applies` to, in place of the reply that another file has for that type. */
struct Branch {
    Branch(int type, bool (*applies)(const Call&), Reply reply);
};

/** Functions that are all called at one occasion: `const OnTimePassed brews { &endBrews };`. */
template <class Occasion, class... Arguments> class Hook {
public:
    Hook(void (*function)(Arguments...)) { functions().push_back(function); }

    static void run(Arguments... arguments)
    {
        for (const auto function : functions())
            function(arguments...);
    }

private:
    static auto& functions()
    {
        static std::vector<void (*)(Arguments...)> all; // made at first use: the files are set up in any order
        return all;
    }
};

/** At every start: make tables, and the first state of `shared`. What was kept of `shared` replaces that afterwards. */
using OnWorldBegin = Hook<struct WorldBegins, World&>;
/** A lord's tree is new, with its cities and generals: add to it. Change nothing else, as a kept tree may replace it.
 */
using OnLordBegin = Hook<struct LordBegins, Lord&>;
/** A request first looks at a lord: end what has run out. */
using OnTimePassed = Hook<struct TimePassed, Lord&>;
/** Add to the heartbeat's reply, such as `call.reply["numbs"].set("msgNumber", 3)`. */
using OnHeartbeat = Hook<struct HeartBeats, Call&>;
/** What `Lord::tell` tells. */
using OnEvent = Hook<struct EventTold, Lord&, Event>;
/** What `Lord::receive` gets: for the file that keeps the mailboxes. */
using OnMail = Hook<struct MailSent, Lord&, const Mail&>;

}
