#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace game {

/** One message to or from the chat server. */
struct ChatFrame {
    static constexpr std::size_t PACKAGMAXSIZE = 0xFFFF; // bytes
    static constexpr char PACKAGEFLAG_WUP = 6; // the first byte of every frame

    std::int32_t id = 0;
    std::int32_t time = 0; // seconds since 1970
    int code = 0;
    std::string payload = {};

    /** Empty when it can't be sent: too long, or of a code that doesn't exist. */
    std::string toBytes() const;
};

/** Splits the received bytes into frames. Invalid data is dropped, with everything that arrived with it. */
class ChatFrameReader {
public:
    void add(std::string_view bytes);
    /** No value until the whole frame has arrived. */
    std::optional<ChatFrame> next();
    void clear();

private:
    std::string waiting;
    std::size_t place = 0; // the bytes before it have been read
};

}
