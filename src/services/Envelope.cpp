/*
 * Packs data for the game server and opens what comes back. Packing turns a value into JSON, codes
 * it in Base64 with the configured alphabet and puts an MD5 signature of the coded text and a
 * signing constant in front. Opening goes the other way and decodes only when the signature
 * matches. Replies use another alphabet and constant than requests and arrange the signature
 * differently. A failure travels on as an empty text and ends as null.
 */
#include "Envelope.h"

#include "MD5.h"
#include "app/ConstInfo.h"
#include "runtime/data/Base64.h"
#include "runtime/data/Digest.h"
#include "runtime/data/Json.h"

#include <array>

namespace game::BaseFun {

namespace {

// The length of an MD5 hash in hex digits.
constexpr std::size_t signatureSize = 32;

/** The decoded content when the signature matches, else an empty text. */
std::string open(
    std::string_view signature, std::string_view coded, std::string_view alphabet, std::string_view signingConstant)
{
    return md5(coded, signingConstant) == signature ? Base64::of(alphabet).decode(coded) : "";
}

std::string openReply(std::string_view text)
{
    if (text.size() <= signatureSize)
        return "";
    // The server has moved the first two letters to the end.
    const auto* end = text.data() + text.size() - 2;
    // Only 30 letters of the signature are left in front. In a reply of 36 letters, 0 to 29 are
    // its rest, 30 to 33 the coded text, and 34 and 35 its first two letters.
    const auto* coded = text.data() + signatureSize - 2;
    const auto signature = std::string(end, 2) + std::string(text.data(), coded);
    const auto& settings = ConstInfo::getInstance();
    return open(signature, { coded, end }, settings.BASE64_CHARS_Decode, settings.MD5_CHARS_Decode);
}

Value orNull(const Value& data) { return data.isAbsent() ? nullptr : data; }

std::string openRequest(std::string_view text)
{
    const auto& settings = ConstInfo::getInstance();
    return InfoDecode(text, settings.BASE64_CHARS_Encode, settings.MD5_CHARS_Encode);
}

/** The text without line breaks, blanks and other characters that are in no Base64 alphabet. */
std::string withoutStrangers(std::string_view text)
{
    const auto& settings = ConstInfo::getInstance();
    std::array<bool, 256> isKnown {};
    // Both alphabets count, since this serves replies and requests alike.
    for (const char letter : settings.BASE64_CHARS_Decode + settings.BASE64_CHARS_Encode)
        isKnown[static_cast<std::uint8_t>(letter)] = true;
    std::string known(text);
    // The cast matters where char is signed: a letter above 127 would give a negative index.
    std::erase_if(known, [&](char letter) { return !isKnown[static_cast<std::uint8_t>(letter)]; });
    return known;
}

}

std::string PhpInfoEncode(const Value& data)
{
    const auto& settings = ConstInfo::getInstance();
    return InfoEncode(JSONEncode(data), settings.BASE64_CHARS_Encode, settings.MD5_CHARS_Encode);
}

Value PhpInfoDecode(std::string_view text, bool isRequest)
{
    const auto open = isRequest ? openRequest : openReply;
    auto json = open(text);
    // The signature covers the exact letters, so a single added line break makes it fail. Cleaning
    // is the second try, which spares intact texts the extra work.
    if (json.empty())
        json = open(withoutStrangers(text));
    return orNull(readJsonInPlace(json));
}

std::string InfoEncode(std::string_view text, std::string_view alphabet, std::string_view signingConstant)
{
    const auto coded = Base64Encode(text, alphabet);
    // Without this check, an empty text would become an envelope that holds nothing but a
    // signature.
    return coded.empty() ? "" : md5(coded, signingConstant) + coded;
}

std::string InfoDecode(std::string_view envelope, std::string_view alphabet, std::string_view signingConstant)
{
    // An envelope no longer than its signature has no content.
    if (envelope.size() <= signatureSize || alphabet.empty())
        return "";
    return open(envelope.substr(0, signatureSize), envelope.substr(signatureSize), alphabet, signingConstant);
}

std::string Base64Encode(std::string_view text, std::string_view alphabet)
{
    return text.empty() || alphabet.empty() ? "" : Base64::of(alphabet).encode(text);
}

std::string Base64Decode(std::string_view text, std::string_view alphabet)
{
    return text.empty() || alphabet.empty() ? "" : Base64::of(alphabet).decode(text);
}

std::string MD5Encode(std::string_view text, std::string_view suffix)
{
    // An empty text gives no hash, whatever the suffix is.
    return text.empty() ? "" : MD5::hash(std::string(text) + std::string(suffix));
}

std::string JSONEncode(const Value& data)
{
    if (!data)
        return "";
    try {
        return writeJson(data);
    } catch (const Error&) {
        return "";
    }
}

Value JSONDecode(std::string_view text) { return orNull(readJson(text)); }

std::string VerEncode(std::string_view root, std::string_view path)
{
    // The bar is there even without a path: "a" and "b/c" give "a|b/c", "a" alone gives "a|".
    return root.empty() ? "" : std::string(root) + '|' + std::string(path);
}

}
