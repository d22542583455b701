#pragma once

#include "game.h"
#include "runtime/data/Base64.h"
#include "runtime/data/ByteArray.h"

/** Base64 with an alphabet that the caller gives: 64 digits and a pad. The game uses `Base64` itself today. */
namespace game::Base64v3 {

constexpr std::string_view BASE64_CHARS = Base64::standard;
constexpr const char* version = "1.0.0";

inline std::string encodeString(std::string_view text, std::string_view alphabet = BASE64_CHARS)
{
    return Base64::of(alphabet).encode(text);
}
inline std::string decodeToString(std::string_view text, std::string_view alphabet = BASE64_CHARS)
{
    return Base64::of(alphabet).decode(text);
}
inline std::string encodeByteArray(const ByteArray& bytes, std::string_view alphabet = BASE64_CHARS)
{
    return encodeString(bytes.bytes, alphabet);
}
inline Ref<ByteArray> decodeToByteArray(std::string_view text, std::string_view alphabet = BASE64_CHARS)
{
    return make<ByteArray>(decodeToString(text, alphabet));
}

}
