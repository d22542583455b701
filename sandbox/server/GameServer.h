#pragma once

#include "Replies.h"

#include <httplib.h>

#include <condition_variable>
#include <mutex>
#include <set>

namespace sandbox {

/**
 * Answers the game's requests over HTTP, in the envelope that both sides know. Tests reach it by a side door, where
 * they hold answers back, change the next one, change a player's data and read what was asked.
 */
class GameServer {
public:
    GameServer(World& world, const Value& edition, bool hasSideDoor);

    /** The port; 0 takes a free one. Throws when another program has it. */
    int bind(int port);
    void run() { server.listen_after_bind(); }

private:
    using Request = httplib::Request;
    using Response = httplib::Response;
    using Lock = std::unique_lock<std::mutex>;

    void answerRequest(const Request& request, Response& response);
    void answerPage(const Request& request, Response& response);
    void openSideDoor();
    void obey(const Value& order);

    Value reply(const std::string& type, const Question& question, const Value& changes);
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
