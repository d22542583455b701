#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace game {

/** A real HTTP server on a free local port. Its handlers run on other threads, so they must not use client objects. */
class TestServer {
public:
    struct Question {
        std::string method;
        std::string path;
        std::map<std::string, std::string> fields; // of the query and the form
        std::string body;
    };
    struct Answer {
        std::string body;
        int status = 200;
        std::string location = {}; // of a redirection
    };

    TestServer();
    ~TestServer();

    /** The full URL of a path such as "ok.txt". */
    std::string address(const std::string& path = "") const;
    void answer(const std::string& path, std::function<Answer(const Question&)> answer);
    void answer(const std::string& path, const std::string& body);

    /** The paths of all requests so far, in order. */
    std::vector<std::string> asked() const;
    /** Holds back the answers to this path until `letGo`. */
    void hold(const std::string& path);
    void letGo(const std::string& path);

private:
    struct Inside;
    std::unique_ptr<Inside> inside;
};

}
