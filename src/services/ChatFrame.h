#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace game {

/** What goes over the line to and from the chat server at once. */
struct ChatFrame {
    static constexpr std::size_t PACKAGMAXSIZE = 0xFFFF; // bytes
    static constexpr char PACKAGEFLAG_WUP = 6; // how each one begins

    std::int32_t id = 0;
    std::int32_t time = 0; // seconds since 1970
    int code = 0;
    std::string payload = {};

    /** Empty when it can't be sent: too long, or of a code that doesn't exist. */
    std::string toBytes() const;
};

/** Cuts what comes over the line into frames. What is no frame is dropped, with all that has come with it. */
class ChatFrameReader {
public:
    void add(std::string_view bytes);
    /** Nothing until the rest of the frame has come. */
    std::optional<ChatFrame> next();
    void clear();

private:
    std::string waiting;
    std::size_t place = 0; // up to which it is cut
};

}
