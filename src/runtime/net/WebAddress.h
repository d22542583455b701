#pragma once

#include <cctype>
#include <string>
#include <string_view>

namespace rt {

/** An http or https address, as opposed to a file or another program of this machine. */
inline bool isWebAddress(std::string_view address)
{
    return address.starts_with("http://") || address.starts_with("https://");
}

/** The host with scheme and port; empty unless the address is a plain web address. */
inline std::string hostOf(const std::string& address)
{
    if (!isWebAddress(address))
        return "";
    const auto host = address.substr(0, address.find_first_of("/?#", address.find("://") + 3));
    return host.find_first_of("@\\") == host.npos ? host : "";
}

/** Escapes as %XX every byte that is not allowed in an address; the delimiters of its parts stay. */
inline std::string escapedUri(std::string_view text)
{
    constexpr std::string_view marks = "-_.!~*'();/?:@&=+$,#", digits = "0123456789ABCDEF";
    std::string escaped;
    for (const unsigned char byte : text) {
        if ((byte < 128 && std::isalnum(byte)) || marks.find(byte) != marks.npos)
            escaped += byte;
        else
            escaped += { '%', digits[byte >> 4], digits[byte & 15] };
    }
    return escaped;
}

}
