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
 * Collects what the client and its servers complain of. For the client, these are the warnings and errors in its log,
 * which name every missing text, art and picture. For the servers, it is all their error output, which names every
 * request type that has no reply, and every page that is missing.
 */
class Complaints {
public:
    Complaints();
    Complaints(const Complaints&) = delete;
    ~Complaints();

    /** Their error output comes here. */
    std::unique_ptr<Sandbox> startServers();
    /** The lines since the last call. */
    std::vector<std::string> take();

private:
    std::vector<std::string> lines;
    std::FILE* serverOutput = std::tmpfile();
    long readBytes = 0;
};

}
