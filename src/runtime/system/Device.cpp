/*
 * Finds a network card's hardware address in the system's list of interfaces, and asks SDL to hold
 * off the screen saver.
 */
#include "Device.h"

#include <SDL.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <netpacket/packet.h>

#include <algorithm>
#include <functional>
#include <memory>

namespace rt::Device {

namespace {

/** The first network address of the machine that fits. */
bool findAddress(const std::function<bool(const ifaddrs& address)>& fits)
{
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0)
        return false;
    // Frees the list on every way out, so `fits` must not keep the entry it is given.
    const std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> owner(first, freeifaddrs);
    // An interface may have no address at all, hence the test for null.
    for (auto* address = first; address; address = address->ifa_next)
        if (address->ifa_addr && !(address->ifa_flags & IFF_LOOPBACK) && fits(*address))
            return true;
    return false;
}

}

std::string hardwareAddress()
{
    std::string text;
    findAddress([&](const ifaddrs& address) {
        if (address.ifa_addr->sa_family != AF_PACKET)
            return false;
        const auto& card = reinterpret_cast<const sockaddr_ll&>(*address.ifa_addr);
        const auto* bytes = card.sll_addr;
        constexpr int size = 6;
        // Returning false moves the search on to the next card. The text is written only for the
        // accepted one.
        if (card.sll_halen != size || std::all_of(bytes, bytes + size, [](auto byte) { return byte == 0; }))
            return false;
        for (int i = 0; i < size; ++i) {
            constexpr auto digits = "0123456789ABCDEF";
            text += i ? ":" : "";
            // One digit for each half of the byte: 0x3C gives '3' and 'C'.
            text += { digits[bytes[i] >> 4], digits[bytes[i] & 15] };
        }
        return true;
    });
    return text;
}

void keepAwake()
{
    // Before SDL's video has started, the call has no effect.
    if (SDL_WasInit(SDL_INIT_VIDEO))
        SDL_DisableScreenSaver();
}

}
