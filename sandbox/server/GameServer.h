#pragma once

#include "Replies.h"

#include <httplib.h>

#include <condition_variable>
#include <mutex>
#include <set>

namespace sandbox {

/**
 * Answers the game's requests over HTTP, in the signed envelope. With `hasTestControl`, tests can also hold back or
 * override replies, read and change the world, and list the requests, all through the page "/control".
 */
class GameServer {
public:
    GameServer(World& world, const Value& edition, bool hasTestControl);

    /** Returns the bound port; 0 picks a free one. Throws if the port is in use. */
    int bind(int port);
    void run() { server.listen_after_bind(); }
    /**
     * Called from the chat server's thread. Returns "" for a lord without a guild, and no value for an unknown lord.
     */
    std::optional<std::string> guildOf(const std::string& uid);

private:
    using Request = httplib::Request;
    using Response = httplib::Response;
    using Lock = std::unique_lock<std::mutex>;

    void answerRequest(const Request& request, Response& response);
    void answerPage(const Request& request, Response& response);
    void fillPage(const std::string& path, const Value& fields, Response& response);
    void openTestControl();
    Value control(const Value& order);
    Value accessData(const std::string& owner, const Value& order);

    std::string seal(const Value& reply) const;
    void waitWhileHeld(Lock& lock, const std::string& name);
    void logRequest(const std::string& name, const Value& fields, const Value& info = {});
    /** Removes and returns the next override that a test has queued for this type or page; absent if there is none. */
    Value takeOverride(const std::string& name);

    World& world;
    const std::string signingConstant;
    const std::string requestAlphabet;
    httplib::Server server;

    std::mutex mutex; // requests are handled in several threads; guards all data
    std::condition_variable heldChanged;
    std::set<std::string> held;
    Value overrides = record(); // the queued overrides: a list for each type or page
    Value requestLog = list();
    const bool hasTestControl;
};

}
