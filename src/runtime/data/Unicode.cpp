/*
 * Leaves checking and converting text to GLib, and hands each string that GLib allocates to a
 * unique_ptr that frees it with g_free. Decoding goes through validText first, because
 * g_utf8_next_char and g_utf8_get_char need valid UTF-8.
 */
#include "Unicode.h"

#include <glib.h>

#include <memory>

namespace rt {

std::string validText(std::string_view text)
{
    // A zero byte within the text counts as damage too.
    if (g_utf8_validate_len(text.data(), text.size(), nullptr))
        return std::string(text);
    const std::unique_ptr<char, decltype(&g_free)> valid(
        g_utf8_make_valid(text.data(), static_cast<gssize>(text.size())), g_free);
    return valid.get();
}

std::optional<std::string> converted(std::string_view text, const std::string& from, const std::string& to)
{
    gsize size = 0;
    const std::unique_ptr<char, decltype(&g_free)> result(
        g_convert(text.data(), static_cast<gssize>(text.size()), to.c_str(), from.c_str(), nullptr, &size, nullptr),
        g_free);
    // The size is passed on because the result may contain zero bytes, as UTF-16 does.
    return result ? std::optional(std::string(result.get(), size)) : std::nullopt;
}

std::u32string toLetters(std::string_view text)
{
    const auto valid = validText(text);
    std::u32string letters;
    for (const char* place = valid.data(); place < valid.data() + valid.size(); place = g_utf8_next_char(place))
        letters += g_utf8_get_char(place);
    return letters;
}

std::string toText(std::u32string_view letters)
{
    std::string text;
    for (const char32_t letter : letters) {
        // GLib asks for room for six bytes.
        char bytes[6];
        text.append(bytes, static_cast<std::size_t>(g_unichar_to_utf8(letter, bytes)));
    }
    return text;
}

std::size_t lengthInUnits(std::string_view text)
{
    std::size_t length = 0;
    // The letter "a" and one above 0xFFFF give 1 + 2 = 3.
    for (const char32_t letter : toLetters(text))
        length += unitsOf(letter);
    return length;
}

}
