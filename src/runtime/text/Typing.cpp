/*
 * Passes SDL's key and text events to the stage's keyboard and the focused field, and keeps SDL's
 * text input in step with the focus. play() handles single events; followFocus() compares the
 * current field and caret with those last reported, so it can be called repeatedly and tells SDL
 * only of changes.
 */
#include "Typing.h"

#include "InputField.h"
#include "runtime/system/Screen.h"

#include <SDL.h>

namespace rt {

namespace {

constexpr std::pair<SDL_Keycode, int> codes[] = {
    { SDLK_BACKSPACE, KeyEvent::backspace },
    { SDLK_TAB, KeyEvent::tab },
    { SDLK_RETURN, KeyEvent::enter },
    { SDLK_KP_ENTER, KeyEvent::enter },
    { SDLK_LSHIFT, KeyEvent::shiftKey },
    { SDLK_RSHIFT, KeyEvent::shiftKey },
    { SDLK_LCTRL, KeyEvent::controlKey },
    { SDLK_RCTRL, KeyEvent::controlKey },
    { SDLK_LALT, KeyEvent::altKey },
    { SDLK_RALT, KeyEvent::altKey },
    { SDLK_SPACE, KeyEvent::space },
    { SDLK_END, KeyEvent::end },
    { SDLK_HOME, KeyEvent::home },
    { SDLK_LEFT, KeyEvent::left },
    { SDLK_UP, KeyEvent::up },
    { SDLK_RIGHT, KeyEvent::right },
    { SDLK_DOWN, KeyEvent::down },
    { SDLK_DELETE, KeyEvent::remove },
    { SDLK_AC_BACK, KeyEvent::back },
    { SDLK_ESCAPE, KeyEvent::back },
    { SDLK_MENU, KeyEvent::menu },
    { SDLK_KP_0, KeyEvent::padZero },
};

int codeOf(SDL_Keycode key)
{
    for (const auto& [system, code] : codes)
        if (system == key)
            return code;
    // SDL numbers the pad's 1 to 9 in a row but puts 0 after 9, so 0 is in the table above. Pad 3
    // gives padZero + 3.
    if (key >= SDLK_KP_1 && key <= SDLK_KP_9)
        return KeyEvent::padZero + 1 + key - SDLK_KP_1;
    if (key >= SDLK_F1 && key <= SDLK_F12)
        return KeyEvent::firstF + key - SDLK_F1;
    // SDL names letter keys in lower case, while the codes are capitals: "c", 99, becomes 67.
    if (key >= 'a' && key <= 'z')
        return key - 'a' + 'A';
    return key >= '0' && key <= '9' ? key : 0;
}

KeyEvent keyOf(const SDL_Keysym& told)
{
    KeyEvent key;
    key.code = codeOf(told.sym);
    // Only ASCII keys below Delete, 0x7F, carry a letter, without regard to Shift. The pad's Enter
    // lies outside that range and gets the "\r" that Return has by itself.
    key.letter = told.sym < 0x7F ? static_cast<char32_t>(told.sym) : key.code == KeyEvent::enter ? U'\r' : 0;
    key.control = told.mod & KMOD_CTRL;
    key.shift = told.mod & KMOD_SHIFT;
    key.alt = told.mod & KMOD_ALT;
    return key;
}

}

Typing::Typing(const Screen& screen, const Ref<Stage>& stage)
    : screen(screen)
    , keyboard(stage)
{
    SDL_StopTextInput(); // SDL starts it with the video system, but no field has the focus yet
}

void Typing::play(const SDL_Event& event)
{
    const auto& key = event.key.keysym;
    const auto field = keyboard.field();
    switch (event.type) {
    case SDL_KEYDOWN:
        // A set, so the repeats of a key held down count once.
        held.insert(key.scancode);
        keyboard.press(keyOf(key));
        break;
    case SDL_KEYUP:
        // A release counts only if its press was seen here.
        if (held.erase(key.scancode))
            keyboard.release(keyOf(key));
        break;
    case SDL_TEXTINPUT:
        keyboard.type(event.text.text);
        break;
    case SDL_TEXTEDITING:
        if (field)
            field->compose(event.edit.text);
        break;
    }
}

void Typing::followFocus()
{
    const auto field = keyboard.field();
    if (served.lock() != field) {
        served = field.get();
        // Forgets the last rectangle, so that the new field's caret is reported.
        caret = {};
        field ? SDL_StartTextInput() : SDL_StopTextInput();
    }
    if (!field)
        return;
    const auto line = field->caretArea();
    const auto from = screen.toWindow(field->toStage({ line.x, line.y }));
    // Both corners are converted, so the scale of the field and the window goes into the size.
    const auto to = screen.toWindow(field->toStage({ line.x + 1, line.y + line.height }));
    const Rectangle next { from.x, from.y, to.x - from.x, to.y - from.y };
    if (next == caret)
        return;
    caret = next;
    // Whole pixels are cut off, so the added one keeps a caret 0.5 wide from becoming 0.
    const SDL_Rect area { int(next.x), int(next.y), int(next.width) + 1, int(next.height) };
    SDL_SetTextInputRect(&area);
}

}
