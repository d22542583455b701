#pragma once

#include <string>

namespace rt {

/** The system's clipboard; in a run without a window, one of its own. */
std::string clipboardText();
void setClipboardText(const std::string& text);

}
