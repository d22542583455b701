#pragma once

#include "World.h"

/** A file in `replies/` registers itself by defining `Replies`, `Branch` or hook objects at namespace scope. */
namespace sandbox {

/** One request and its reply. Changes made through `lord` are added to the reply automatically. */
struct Call {
    World& world;
    Lord& lord; // the sender
    const Value info; // the request's parameters
    /** For fields beside "returndata". They are also sent with a refusal. */
    const Value reply = record({ { "msg", "ok" }, { "returndata", record() } });
    const Value acts = list();
    bool isPlain = false; // send plain JSON, without the envelope

    void answer(const Value& returndata) const { reply.set("returndata", returndata); }
    void act(const std::string& act) const { acts.push(act); }
    /** Shows the text in a message box. */
    void say(const std::string& text, const std::string& title = "") const { act(messageAct(text, title)); }
    /** Shows the text in the message line, for requests from the map: all other screens cover the line. */
    void mention(const std::string& text) const { act("msgline|" + withoutBars(text) + "|3"); }

    static std::string messageAct(const std::string& text, const std::string& title = "");
    static std::string withoutBars(const std::string& text);
};

using Reply = void (*)(Call&);
/** Returns the text of a URL path. `fields` are those of the query or the form. */
using Page = std::string (*)(World&, const Value& fields);
/** The same, for a path whose answer is sent in the envelope. */
using Form = Value (*)(World&, const Value& fields);

/** Registers replies by request type, and pages and forms by path. A duplicate stops the server's start. */
class Replies {
public:
    Replies(std::vector<std::pair<int, Reply>> replies, std::vector<std::pair<std::string, Page>> pages = {},
        std::vector<std::pair<std::string, Form>> forms = {});

    /** Throws if a type or path was registered twice. */
    static void check();
    /** Handles a request and returns the whole reply. Sets `isPlain` if it must be sent without the envelope. */
    static Value answer(World& world, int type, const std::string& uid, const Value& info, bool& isPlain);
    static Page findPage(const std::string& path);
    static Form findForm(const std::string& path);
};

/** Handles those requests of a type for which `applies` is true, instead of the type's usual reply. */
struct Branch {
    Branch(int type, bool (*applies)(const Call&), Reply reply);
};

/** Registers a function to be called on an occasion: `const OnTimePassed brews { &endBrews };`. */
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
        static std::vector<void (*)(Arguments...)> all; // a local static, as files are initialised in any order
        return all;
    }
};

/**
 * At every start: build tables and the initial `shared`. Saved parts of `shared` replace the initial ones afterwards.
 */
using OnWorldBegin = Hook<struct WorldBegins, World&>;
/**
 * When a lord's tree has been built, with its cities and generals. Change only that tree, as a saved one may replace
 * it.
 */
using OnLordBegin = Hook<struct LordBegins, Lord&>;
/** When a request first accesses a lord: finish whatever has expired. */
using OnTimePassed = Hook<struct TimePassed, Lord&>;
/** On each heartbeat: add to its reply, such as `call.reply["numbs"].set("msgNumber", 3)`. */
using OnHeartbeat = Hook<struct HeartBeats, Call&>;
/** Called by `Lord::notify`. */
using OnEvent = Hook<struct EventHappened, Lord&, Event>;
/** Called by `Lord::receive`; the file that keeps the mailboxes uses it. */
using OnMail = Hook<struct MailSent, Lord&, const Mail&>;

}
