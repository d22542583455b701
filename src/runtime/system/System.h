#pragma once

#include <string>

namespace rt {

/** Shows a web page in the player's own browser. Other addresses than those of the web open nothing. */
bool openInBrowser(const std::string& address);

}
