#pragma once

#include <cstdio>
#include <memory>
#include <string>
#include <vector>

namespace game {
class Sandbox;
}

namespace game::tour {

/**
 * Collects the faults that the client and the servers report: the warnings and errors in the client's log, such as
 * missing texts, art and pictures, and the servers' error output, such as request types without a reply and missing
 * pages.
 */
class Complaints {
public:
    Complaints();
    Complaints(const Complaints&) = delete;
    ~Complaints();

    /** Starts the servers with their error output redirected to this object. */
    std::unique_ptr<Sandbox> startServers();
    /** The lines since the last call. */
    std::vector<std::string> take();

private:
    std::vector<std::string> lines;
    std::FILE* serverOutput = std::tmpfile();
    long readBytes = 0;
};

}
