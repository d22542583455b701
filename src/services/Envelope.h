#pragma once

#include "game.h"
#include "runtime/data/Value.h"

/**
 * The envelope of requests, replies and stored data: a signature, then the text in Base64. An envelope that is damaged
 * or wrongly signed gives null or an empty text.
 */
namespace game::BaseFun {

/** Puts data for the game server into the envelope; empty for data that count as false. */
std::string PhpInfoEncode(const Value& data);
/** Opens a reply of the game server, or a request of our own. */
Value PhpInfoDecode(std::string_view text, bool isRequest = false);

std::string InfoEncode(std::string_view text, std::string_view alphabet, std::string_view signingConstant);
std::string InfoDecode(std::string_view envelope, std::string_view alphabet, std::string_view signingConstant);

std::string Base64Encode(std::string_view text, std::string_view alphabet);
std::string Base64Decode(std::string_view text, std::string_view alphabet);
std::string MD5Encode(std::string_view text, std::string_view suffix);

/** Empty for data that count as false, and for data that contain themselves. */
std::string JSONEncode(const Value& data);
/** Null for a text that is not JSON. */
Value JSONDecode(std::string_view text);

/** The form in which requests name a path: its root, a bar and the rest. */
std::string VerEncode(std::string_view root, std::string_view path = "");

}
