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
    /** Waits for so many bytes; fewer when the client has gone. */
    std::string receive(std::size_t size);
    void close();
    /** No more clients get in, as if the server were gone. */
    void stop();

private:
    int listener;
    int client = -1;
};

}
