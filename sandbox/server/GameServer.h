#pragma once

#include "Replies.h"

#include <httplib.h>

#include <condition_variable>
#include <mutex>
#include <set>

namespace sandbox {

/**
 * Answers the game's requests over HTTP, in the envelope that both sides know. Tests reach it by a side door, where
 * they hold answers back, change the next one, read and change the world, and read what was asked.
 */
class GameServer {
public:
    GameServer(World& world, const Value& edition, bool hasSideDoor);

    /** The port; 0 takes a free one. Throws when another program has it. */
    int bind(int port);
    void run() { server.listen_after_bind(); }
    /** For the chat server's thread. Empty for a lord without a guild; nothing for one whom the world doesn't know. */
    std::optional<std::string> guildOf(const std::string& uid);

private:
    using Request = httplib::Request;
    using Response = httplib::Response;
    using Lock = std::unique_lock<std::mutex>;

    void answerRequest(const Request& request, Response& response);
    void answerPage(const Request& request, Response& response);
    void fillPage(const std::string& path, const Value& fields, Response& response);
    void openSideDoor();
    Value obey(const Value& order);
    Value reachData(const std::string& owner, const Value& order);

    std::string seal(const Value& reply) const;
    void waitUntilLetGo(Lock& lock, const std::string& name);
    void note(const std::string& name, const Value& fields, const Value& info = {});
    /** What a test has ordered for the next answer of that name; absent when nothing. */
    Value takeOrder(const std::string& name);

    World& world;
    const std::string signingConstant;
    const std::string requestAlphabet;
    httplib::Server server;

    std::mutex mutex; // answers are made in several threads, and all data belongs to one at a time
    std::condition_variable letGo;
    std::set<std::string> held;
    Value orders = record(); // lists by name
    Value asked = list();
    const bool hasSideDoor;
};

}
