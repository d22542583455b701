#pragma once

#include "runtime/core/Outside.h"
#include "runtime/data/ByteArray.h"

namespace rt {

/** A stream of bytes to and from a server. Everything is told by the loop, never from within a call. */
class TcpSocket final : public OutsideSource {
public:
    TcpSocket();
    ~TcpSocket() override;

    Signal<> onConnect;
    Signal<> onData; // more bytes stand in `input`
    Signal<> onClose; // by the other side
    Signal<const std::string&> onFail; // with the reason: no connection, or a broken one

    /** What has come and is not read yet. Reading takes from its place on; what lies before is dropped in time. */
    const Ref<ByteArray> input = make<ByteArray>();

    /** A connection that stands is closed first, without a call. */
    void connect(const std::string& host, int port);
    bool isConnected() const;
    /** Throws when there is no connection. */
    void write(std::string_view bytes);
    /** Something written has not gone out yet. */
    bool isSending() const;
    void close();

    void watch(std::vector<pollfd>& descriptors) const override;
    int wait() const override;
    void poll() override;
    bool isExpecting() const override;

private:
    struct Connection;

    bool hasRoom() const;
    void takeConnection();
    void takeInput();
    void fail(const std::string& reason);

    std::unique_ptr<Connection> connection; // none when closed
};

}
