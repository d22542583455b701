#include "System.h"

#include "Log.h"

#include <SDL.h>

namespace rt {

bool openInBrowser(const std::string& address)
{
    if (!address.starts_with("http://") && !address.starts_with("https://")) {
        logLine("no web address: " + address);
        return false;
    }
    return SDL_OpenURL(address.c_str()) == 0;
}

}
