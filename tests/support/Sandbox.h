#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <filesystem>

namespace game {

/**
 * The game's servers with their sample world, on ports of their own, and client settings that lead there.
 * Requests are named by the number of their type, pages by their path. The servers' time is that of the App's clock.
 */
class Sandbox {
public:
    /** The uid of the sample world's `player`: the first who registers. */
    static constexpr auto player = "2001";

    /** Only with a data folder does the world outlast the servers. */
    explicit Sandbox(const std::string& storage = "");
    ~Sandbox();

    const std::string& address() const { return serverAddress; } // with a slash at its end

    /** Answers of that name wait until they are let go. */
    void hold(const Value& name) { order("hold", name); }
    void letGo(const Value& name) { order("let go", name); }
    /** The next answer that has no order yet: fields to change in it, a whole text, or the number of an HTTP error. */
    void answer(const Value& name, const Value& answer) { order("answer", name, { { "answer", answer } }); }
    /** Lets all answers go, and forgets what was ordered for the next ones. */
    void calmDown() { order("calm down", ""); }
    /** Changes a player's data by a record like the data themselves; null takes a field away. */
    void change(const std::string& uid, const Value& changes) { order("change", uid, { { "changes", changes } }); }
    /**
     * The owner is a uid, "tables" or "shared", and the path one like "0.gameMoney". Absent takes a value away. A game
     * that runs learns of a lord's change with its next reply.
     */
    void set(const std::string& owner, const std::string& path, const Value& value);
    Value get(const std::string& owner, const std::string& path);
    /** The server's whole reply to a request of that lord, without any game. `info` is JSON. */
    Value ask(const std::string& uid, int type, const std::string& info = "{}");
    /** Puts the App's date forward, and the servers' with it. No timer runs for it. */
    void putForward(double seconds);
    /** What was asked since the last call: { name, fields, info }. */
    std::vector<Value> asked();

private:
    class SharedClock;

    void start(const std::string& storage);
    void makeSettings();
    Value order(const char* what, const Value& name, std::vector<Field> details = {});

    Ref<SharedClock> clock;
    int process = 0;
    int input = 0; // the server ends when it is closed
    std::string serverAddress;
    std::filesystem::path folder; // of the client's own application
    std::string usualFolder;
};

}
