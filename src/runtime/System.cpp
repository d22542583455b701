/*
 * Opens an address in the system's browser, but refuses and logs whatever isWebAddress rejects.
 */
#include "System.h"

#include "Log.h"
#include "WebAddress.h"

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
