#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <filesystem>

namespace game {

/**
 * The game's servers with their sample world, on ports of their own, and client settings that lead there.
 * Requests are named by the number of their type, pages by their path.
 */
class Sandbox {
public:
    Sandbox();
    ~Sandbox();

    const std::string& address() const { return serverAddress; } // with a slash at its end

    /** Answers of that name wait until they are let go. */
    void hold(const Value& name) { order("hold", name); }
    void letGo(const Value& name) { order("let go", name); }
    /** The next answer that has no order yet: fields to change in it, a whole text, or the number of an HTTP error. */
    void answer(const Value& name, const Value& answer) { order("answer", name, "answer", answer); }
    /** Lets all answers go, and forgets what was ordered for the next ones. */
    void calmDown() { order("calm down", ""); }
    /** Changes a player's data by a record like the data themselves; null takes a field away. */
    void change(const std::string& uid, const Value& changes) { order("change", uid, "changes", changes); }
    /** What was asked since the last call: { name, fields, info }. */
    std::vector<Value> asked();

private:
    void start();
    void makeSettings();
    void order(const char* what, const Value& name, const char* field = "", const Value& value = {});

    int process = 0;
    int input = 0; // the server ends when it is closed
    std::string serverAddress;
    std::filesystem::path folder; // of the client's own application
    std::string usualFolder;
};

}
