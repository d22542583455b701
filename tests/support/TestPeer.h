#pragma once

#include <string>

namespace game {

/** The other end of a TCP connection, played by the test step by step. */
class TestPeer {
public:
    TestPeer(); // listens on a free port of this machine
    ~TestPeer();

    int port() const;
    /** Waits for a client. */
    void accept();
    void send(std::string_view bytes);
    /** Waits for `size` bytes; returns fewer if the client disconnects. */
    std::string receive(std::size_t size);
    void close();
    /** Stops listening, as if the server were down. */
    void stop();

private:
    const int place; // keeps the port, or another test's server could get it after `stop`
    int listener;
    int client = -1;
};

}
