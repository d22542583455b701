#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <filesystem>

namespace httplib {
class Client;
}

namespace game {

/**
 * Starts the sandbox's servers on free ports, and points the client's settings at them. A `name` is a request's type
 * number or a page's path. The servers follow the App's clock.
 */
class Sandbox {
public:
    /** The uid of the first account that is registered. */
    static constexpr auto player = "2001";

    /** The world is saved only if a `storage` folder is given. */
    explicit Sandbox(const std::string& storage = "");
    ~Sandbox();

    const std::string& address() const { return serverAddress; } // ends in a slash
    /** For pages without the game. It waits for an answer as long as a busy machine may need. */
    std::unique_ptr<httplib::Client> browser() const;

    /** Holds back the replies of that name until `letGo`. */
    void hold(const Value& name) { order("hold", name); }
    void letGo(const Value& name) { order("let go", name); }
    /** Queues an override for one reply: a record of fields to change, a whole text, or an HTTP status code. */
    void answer(const Value& name, const Value& answer) { order("answer", name, { { "answer", answer } }); }
    /** Releases all held replies and drops all queued overrides. */
    void calmDown() { order("calm down", ""); }
    /** Merges a record into a player's data; a null removes the field. */
    void change(const std::string& uid, const Value& changes) { order("change", uid, { { "changes", changes } }); }
    /**
     * The owner is a uid, "tables" or "shared", and the path is like "0.gameMoney". An absent value removes the field.
     * A running client gets a lord's change with its next reply.
     */
    void set(const std::string& owner, const std::string& path, const Value& value);
    Value get(const std::string& owner, const std::string& path);
    /** Sends a request as that lord, without a client, and returns the whole reply. `info` is JSON. */
    Value ask(const std::string& uid, int type, const std::string& info = "{}");
    /** Advances the date of the App and the servers, without firing timers. */
    void putForward(double seconds);
    /** The requests since the last call: { name, fields, info }. */
    std::vector<Value> asked();

private:
    class SharedClock;

    void start(const std::string& storage);
    void makeSettings();
    Value order(const char* what, const Value& name, std::vector<Field> details = {});

    Ref<SharedClock> clock;
    int process = 0;
    int input = 0; // the servers' standard input; closing it ends them
    std::string serverAddress;
    std::filesystem::path folder; // the client's temporary application folder
    std::string usualFolder;
};

}
