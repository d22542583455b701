#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace game {

/** A real HTTP server on a free port of this machine. It answers from threads of its own: no client objects in there.
 */
class TestServer {
public:
    struct Question {
        std::string method;
        std::string path;
        std::map<std::string, std::string> fields; // of the address and the form
        std::string body;
    };
    struct Answer {
        std::string body;
        int status = 200;
        std::string location = {}; // of a redirection
    };

    TestServer();
    ~TestServer();

    /** A whole address, for a path such as "ok.txt". */
    std::string address(const std::string& path = "") const;
    void answer(const std::string& path, std::function<Answer(const Question&)> answer);
    void answer(const std::string& path, const std::string& body);

    /** Questions so far, in the order in which they came: their paths. */
    std::vector<std::string> asked() const;
    /** Answers to this path wait until it is let go. */
    void hold(const std::string& path);
    void letGo(const std::string& path);

private:
    struct Inside;
    std::unique_ptr<Inside> inside;
};

}
