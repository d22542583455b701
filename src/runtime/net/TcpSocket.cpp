/*
 * Opens a TCP connection through curl, which resolves the name and connects, then reads and writes
 * the bare socket itself. `connect` registers this object with the app's outside sources, and the
 * loop drives it from there: `poll` waits for curl first and later sends and receives a portion at
 * a time. `close` ends the registration, so the loop's calls can rely on `connection`. Signals
 * come last in each step, after the state has changed, because a handler may close or reconnect.
 */
#include "TcpSocket.h"

#include "Connections.h"
#include "runtime/core/App.h"
#include "runtime/core/Log.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>

#include <cstring>

namespace rt {

namespace {

constexpr std::size_t mostWaiting = 16 << 20; // bytes that may be buffered in either direction
constexpr std::size_t mostAtOnce = 1 << 16; // bytes: an endless stream must not hold up the loop
constexpr long mostPatience = 20; // seconds to wait for the other end

}

struct TcpSocket::Connection {
    Connection(const std::string& host, int port)
    {
        set(CURLOPT_URL, ("http://" + host + ':' + std::to_string(port)).c_str());
        set(CURLOPT_CONNECT_ONLY, 1L); // only resolves the name and connects
        set(CURLOPT_CONNECTTIMEOUT, mostPatience);
        set(CURLOPT_NOPROXY, "*");
        set(CURLOPT_NOSIGNAL, 1L);
        set(CURLOPT_QUICK_EXIT, 1L); // else a close waits for the name server
        connections.add(curl);
    }

    ~Connection()
    {
        // curl requires that a handle is taken out before it is cleaned up.
        connections.remove(curl);
        curl_easy_cleanup(curl);
    }

    void set(CURLoption option, auto value) { curl_easy_setopt(curl, option, value); }

    bool stands() const { return socket != CURL_SOCKET_BAD; }

    /** Sends as much as the socket takes now. A closed connection is noticed when reading. */
    void sendOutput()
    {
        const auto sent = send(socket, output.data(), output.size(), MSG_NOSIGNAL | MSG_DONTWAIT);
        // A failed send gives -1, which erases nothing, so the output stays for the next try.
        output.erase(0, std::max<ssize_t>(sent, 0));
    }

    Connections connections;
    CURL* curl = curl_easy_init();
    curl_socket_t socket = CURL_SOCKET_BAD; // until it is connected
    std::string output;
};

TcpSocket::TcpSocket() = default;
TcpSocket::~TcpSocket() = default;

bool TcpSocket::isConnected() const { return connection && connection->stands(); }

// While this is false nothing is read, so the system's buffers fill and TCP slows the sender.
bool TcpSocket::hasRoom() const { return input->bytesAvailable() < mostWaiting; }

bool TcpSocket::isSending() const { return connection && !connection->output.empty(); }

void TcpSocket::connect(const std::string& host, int port)
{
    close();
    input->clear();
    connection = std::make_unique<Connection>(host, port);
    app().outside.add(*this);
}

// What has arrived stays in `input` and can still be read.
void TcpSocket::close()
{
    if (!connection)
        return;
    connection = nullptr;
    app().outside.remove(*this);
}

void TcpSocket::write(std::string_view bytes)
{
    if (!isConnected())
        throw Error("nothing can be written to a socket without a connection");
    connection->output += bytes;
    connection->sendOutput();
}

void TcpSocket::watch(std::vector<pollfd>& descriptors) const
{
    if (!connection->stands()) {
        connection->connections.watch(descriptors);
        return;
    }
    // A socket can be written to most of the time, so asking for that with no output would wake
    // the loop again and again.
    const int events = (hasRoom() ? POLLIN : 0) | (connection->output.empty() ? 0 : POLLOUT);
    descriptors.push_back({ connection->socket, static_cast<short>(events), 0 });
}

int TcpSocket::wait() const { return connection->stands() ? OutsideSource::wait() : connection->connections.wait(); }

bool TcpSocket::isExpecting() const
{
    if (!isConnected())
        return connection != nullptr;
    // A timeout of 0 makes this a mere look. It also finds a closed or failed connection.
    pollfd descriptor { connection->socket, POLLIN, 0 };
    return hasRoom() && ::poll(&descriptor, 1, 0) > 0;
}

void TcpSocket::poll()
{
    if (!isConnected())
        takeConnection();
    else if (connection->output.size() > mostWaiting)
        fail("the other side does not read");
    else
        takeInput();
}

void TcpSocket::takeConnection()
{
    connection->connections.poll();
    const auto* message = connection->connections.nextFinished();
    if (!message)
        return;
    if (message->data.result != CURLE_OK) {
        fail(curl_easy_strerror(message->data.result));
        return;
    }
    // The socket still belongs to curl, so nothing here closes it.
    curl_easy_getinfo(connection->curl, CURLINFO_ACTIVESOCKET, &connection->socket);
    constexpr int patience = mostPatience * 1000; // until what was sent is confirmed; by default 15 minutes
    setsockopt(connection->socket, IPPROTO_TCP, TCP_USER_TIMEOUT, &patience, sizeof patience);
    onConnect.each(attempt);
}

void TcpSocket::takeInput()
{
    connection->sendOutput();
    if (!hasRoom())
        return;
    std::string bytes(mostAtOnce, '\0');
    const auto size = recv(connection->socket, bytes.data(), bytes.size(), MSG_DONTWAIT);
    if (size > 0) {
        // Drops what has been read already: with 100 bytes buffered and position 60, 40 stay and
        // the new ones follow.
        input->bytes.erase(0, std::exchange(input->position, 0));
        input->bytes.append(bytes, 0, size);
        onData.each(attempt);
    } else if (size == 0) {
        // Zero bytes mean that the other end has finished. Closing comes first, so that a handler
        // can connect anew.
        close();
        onClose.each(attempt);
    } else if (errno != EAGAIN && errno != EINTR) {
        fail(std::strerror(errno));
    }
}

void TcpSocket::fail(const std::string& reason)
{
    close();
    onFail.each([&](const auto& handler) { attempt([&] { handler(reason); }); });
}

}
