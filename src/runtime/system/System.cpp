/*
 * Opens web pages in the player's browser through SDL, after refusing addresses that
 * isWebAddress() rejects.
 */
#include "System.h"

#include "runtime/core/Log.h"
#include "runtime/net/WebAddress.h"

#include <SDL.h>

namespace rt {

bool openInBrowser(const std::string& address)
{
    if (!isWebAddress(address)) {
        logLine("no web address: " + address);
        return false;
    }
    return SDL_OpenURL(address.c_str()) == 0;
}

}
