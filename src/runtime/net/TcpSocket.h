#pragma once

#include "runtime/core/Outside.h"
#include "runtime/data/ByteArray.h"

namespace rt {

/** A stream of bytes to and from a server. Its signals fire from the loop, never from within a call. */
class TcpSocket final : public OutsideSource {
public:
    TcpSocket();
    ~TcpSocket() override;

    Signal<> onConnect;
    Signal<> onData; // more bytes are in `input`
    Signal<> onClose; // by the other side
    Signal<const std::string&> onFail; // with the reason: no connection, or a broken one

    /** The received bytes. Read from its position on; bytes before that are dropped from time to time. */
    const Ref<ByteArray> input = make<ByteArray>();

    /** An open connection is closed first, without a signal. */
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
