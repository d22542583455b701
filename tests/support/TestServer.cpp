/*
 * Answers requests on the HTTP library's threads from a table of pages that the test fills from
 * its own thread. One mutex guards the pages, the held paths and the log of requests, and a
 * condition variable parks the requests for held paths. A page's function runs with that mutex
 * locked, so it must not call this server's `answer`, `asked`, `hold` or `letGo`, which would lock
 * it again.
 */
#include "TestServer.h"

#include <httplib.h>

#include <condition_variable>
#include <set>
#include <thread>

namespace game {

struct TestServer::Inside {
    void answer(const httplib::Request& request, httplib::Response& response)
    {
        // "/ok.txt" becomes "ok.txt", the form in which pages are registered.
        Question question { request.method, request.path.substr(1), {}, request.body };
        for (const auto& [name, value] : request.params)
            question.fields[name] = value;

        std::unique_lock lock(mutex);
        // Logged before the wait, so a test can see that a held request has arrived.
        asked.push_back(question.path);
        // Waiting unlocks the mutex, so other requests go on. The page is looked up afterwards, so
        // an answer registered during the hold counts.
        change.wait(lock, [&] { return !held.contains(question.path); });
        const auto page = pages.find(question.path);
        const auto answer = page != pages.end() ? page->second(question) : Answer { "nothing here", 404 };
        response.status = answer.status;
        response.set_content(answer.body, "text/plain");
        if (!answer.location.empty())
            response.set_header("Location", answer.location);
    }

    httplib::Server server;
    int port = 0;
    std::thread thread;
    std::mutex mutex;
    std::condition_variable change;
    std::map<std::string, std::function<Answer(const Question&)>> pages;
    std::set<std::string> held;
    std::vector<std::string> asked;
};

TestServer::TestServer()
    : inside(std::make_unique<Inside>())
{
    const auto answer = [this](const auto& request, auto& response) { inside->answer(request, response); };
    inside->server.Get(".*", answer);
    inside->server.Post(".*", answer);
    inside->server.set_keep_alive_max_count(1); // otherwise stopping waits for idle connections
    inside->port = inside->server.bind_to_any_port("127.0.0.1");
    inside->thread = std::thread([this] { inside->server.listen_after_bind(); });
    // `stop` affects only a running server, so a destructor that came too early would wait for the
    // thread forever.
    while (!inside->server.is_running())
        std::this_thread::yield();
}

TestServer::~TestServer()
{
    {
        const std::lock_guard lock(inside->mutex);
        // Stopping waits for requests in progress, so the held ones must be free to finish first.
        inside->held.clear();
    }
    inside->change.notify_all();
    inside->server.stop();
    inside->thread.join();
}

std::string TestServer::address(const std::string& path) const
{
    return "http://127.0.0.1:" + std::to_string(inside->port) + '/' + path;
}

void TestServer::answer(const std::string& path, std::function<Answer(const Question&)> answer)
{
    const std::lock_guard lock(inside->mutex);
    inside->pages[path] = std::move(answer);
}

void TestServer::answer(const std::string& path, const std::string& body)
{
    answer(path, [body](const Question&) { return Answer { body }; });
}

std::vector<std::string> TestServer::asked() const
{
    const std::lock_guard lock(inside->mutex);
    return inside->asked;
}

void TestServer::hold(const std::string& path)
{
    const std::lock_guard lock(inside->mutex);
    inside->held.insert(path);
}

void TestServer::letGo(const std::string& path)
{
    {
        const std::lock_guard lock(inside->mutex);
        inside->held.erase(path);
    }
    // Requests for different paths wait on the same condition, so waking just one could pick one
    // that is still held.
    inside->change.notify_all();
}

}
