/*
 * Plays a server with plain blocking sockets in the test's own thread, so each call waits without
 * a time limit. `accept` has to come before `send` and `receive`, which use the connection it
 * stores.
 */
#include "TestPeer.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

namespace game {

TestPeer::TestPeer()
    : place(socket(AF_INET, SOCK_STREAM, 0))
    , listener(socket(AF_INET, SOCK_STREAM, 0))
{
    // Two sockets can share a port only if both have this option before they are bound.
    const int yes = 1;
    for (const int both : { place, listener })
        setsockopt(both, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    sockaddr_in address {};
    socklen_t size = sizeof address;
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    bind(place, reinterpret_cast<sockaddr*>(&address), size);
    // The system chose a free port for the requested 0. Reading it back into `address` binds the
    // listener to the same one.
    getsockname(place, reinterpret_cast<sockaddr*>(&address), &size);
    bind(listener, reinterpret_cast<sockaddr*>(&address), size);
    listen(listener, 5);
}

TestPeer::~TestPeer()
{
    close();
    stop();
    ::close(place);
}

int TestPeer::port() const
{
    sockaddr_in address {};
    socklen_t size = sizeof address;
    getsockname(place, reinterpret_cast<sockaddr*>(&address), &size);
    return ntohs(address.sin_port);
}

void TestPeer::accept() { client = ::accept(listener, nullptr, nullptr); }

// Without the flag, writing to a client that has gone would end the whole test process by a
// signal.
void TestPeer::send(std::string_view bytes) { ::send(client, bytes.data(), bytes.size(), MSG_NOSIGNAL); }

std::string TestPeer::receive(std::size_t size)
{
    std::string bytes(size, '\0');
    const auto got = recv(client, bytes.data(), size, MSG_WAITALL);
    // An error gives -1 and a closed connection 0; both become an empty string.
    bytes.resize(got > 0 ? got : 0);
    return bytes;
}

void TestPeer::close()
{
    if (client >= 0)
        ::close(client);
    client = -1;
}

void TestPeer::stop()
{
    if (listener >= 0)
        ::close(listener);
    listener = -1;
}

}
