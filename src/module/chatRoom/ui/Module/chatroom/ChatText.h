#pragma once

#include "game.h"

#include <optional>
#include <span>
#include <string>

namespace game {

/** One message from the chat server. All its texts are a stranger's. */
struct ChatMessage {
    int type;
    std::string msg;
    std::string name = {}; // of the sender
    std::string id = {};
    std::optional<double> time = {}; // milliseconds since 1970
    int mLevel = 0; // the sender's VIP level
    // The addressee of a private one.
    std::string uname = {};
    std::string uid = {};
    int oLevel = 0;
};

/** The way from what a player types to a line of the record. */
namespace ChatText {

/** The ids of the faces. "/wx" in a message shows the art "CIcon_wx". */
std::span<const std::string_view> iconFace();

/** Escapes a text for sending. */
std::string TranslateHTMLToText(std::string_view text);
/** The markup of a received text: its first face code is a face, and it has no tags of its own. */
std::string TranslateTextToIcon(std::string_view text);
/** The line for the record of the player with that id; empty for an empty message and for a type without lines. */
std::string lineOf(const ChatMessage& message, const std::string& ownID);

std::string RemoveBlank(std::string text);
// Limits and rules count 16-bit units. Half a letter is dropped on the way back.
std::u16string toUnits(std::string_view text);
std::string fromUnits(std::u16string_view units);

}

}
