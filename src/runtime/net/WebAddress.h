#pragma once

#include <string_view>

namespace rt {

/** Leads to the web, and not to a file or another program of this machine. */
inline bool isWebAddress(std::string_view address)
{
    return address.starts_with("http://") || address.starts_with("https://");
}

}
