#pragma once

#include "game.h"

#include <optional>
#include <span>
#include <string>

namespace game {

/** One message from the chat server. Its texts are untrusted. */
struct ChatMessage {
    int type;
    std::string msg;
    std::string name = {}; // of the sender
    std::string id = {};
    std::optional<double> time = {}; // milliseconds since 1970
    int mLevel = 0; // the sender's VIP level
    // The receiver of a private message: name, id and VIP level.
    std::string uname = {};
    std::string uid = {};
    int oLevel = 0;
};

/** Converts typed text for sending, and received messages into markup. */
namespace ChatText {

/** The ids of the faces. "/wx" in a message shows the art "CIcon_wx". */
std::span<const std::string_view> iconFace();

/** Escapes a text for sending. */
std::string TranslateHTMLToText(std::string_view text);
/** Turns a received text into markup: tags are escaped, and the first face code becomes a picture. */
std::string TranslateTextToIcon(std::string_view text);
/** The message's line as the player `ownID` sees it; empty for an empty message and for a type without a template. */
std::string lineOf(const ChatMessage& message, const std::string& ownID);

std::string RemoveBlank(std::string text);
// Convert to and from UTF-16, in which the chat's limits are counted. `fromUnits` drops an unpaired surrogate.
std::u16string toUnits(std::string_view text);
std::string fromUnits(std::u16string_view units);
/** The text cut to at most `count` UTF-16 units. */
std::string firstUnits(std::string_view text, std::size_t count);

}

}
