/*
 * Reads and writes the system's clipboard through SDL while SDL's video part runs, else a string
 * of the process.
 */
#include "Clipboard.h"

#include "runtime/core/Log.h"

#include <SDL.h>

#include <memory>

namespace rt {

namespace {

bool hasSystem() { return SDL_WasInit(SDL_INIT_VIDEO); }

std::string withoutSystem;

}

std::string clipboardText()
{
    if (!hasSystem())
        return withoutSystem;
    // SDL hands over the text's memory, which has to be released with `SDL_free`.
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
    return text ? text.get() : "";
}

void setClipboardText(const std::string& text)
{
    if (!hasSystem())
        withoutSystem = text;
    else if (SDL_SetClipboardText(text.c_str()) != 0)
        logLine(std::string("the clipboard takes no text: ") + SDL_GetError());
}

}
