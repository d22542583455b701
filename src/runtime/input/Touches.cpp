/*
 * Translates SDL's input events into calls on `Finger` objects and picks the mouse cursor. The
 * mouse drives one finger, and a second one, `mirror`, joins in when control is held at the press.
 * Fingers on a touch screen take slots in `touches`, matched by SDL's finger id. `isPressed` ties
 * moves and releases of the mouse to a press that was accepted.
 */
#include "Touches.h"

#include "runtime/system/Screen.h"

#include <SDL.h>

#include <algorithm>

namespace rt {

Touches::Touches(const Screen& screen, const Ref<Stage>& stage)
    : screen(screen)
    , stage(stage)
    , mouse(stage)
    , mirror(stage, 1)
    , systemCursor(nullptr, SDL_FreeCursor)
{
}

void Touches::play(const SDL_Event& event)
{
    switch (event.type) {
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        playKey(event);
        break;
    case SDL_MOUSEMOTION:
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        // `which` lies at the same place in SDL's motion and button events, so it can be read here
        // for both.
        if (event.button.which != SDL_TOUCH_MOUSEID) // the touch screen reports its fingers separately
            playMouse(event);
        break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        if (event.tfinger.touchId != SDL_MOUSE_TOUCHID)
            playTouch(event);
        break;
    case SDL_WINDOWEVENT:
        // A drag may go on outside the window, so leaving counts only while no button is down.
        if (event.window.event == SDL_WINDOWEVENT_LEAVE && !isPressed)
            mouse.leave(mouseAt);
        if (event.window.event == SDL_WINDOWEVENT_HIDDEN) { // the system reports no release to a hidden window
            // The taps are forgotten first, so that the forced release ends a drag without tapping
            // anything.
            mouse.forgetTap();
            mirror.forgetTap();
            releaseMouse();
        }
        break;
    }
}

void Touches::playKey(const SDL_Event& event)
{
    const auto key = event.key.keysym.sym;
    if (key != SDLK_LCTRL && key != SDLK_RCTRL)
        return;
    const bool goesDown = event.type == SDL_KEYDOWN;
    // A held key repeats its down event; the pivot stays where the mouse was at the first one.
    if (goesDown && !controlIsHeld)
        pivot = mouseAt;
    controlIsHeld = goesDown;
}

void Touches::playMouse(const SDL_Event& event)
{
    if (event.type == SDL_MOUSEMOTION) {
        mouseAt = screen.toStage(event.motion.x, event.motion.y);
        moveMouse();
    } else if (event.button.button == SDL_BUTTON_LEFT) {
        mouseAt = screen.toStage(event.button.x, event.button.y);
        event.type == SDL_MOUSEBUTTONDOWN ? pressMouse() : releaseMouse();
    }
    showCursor();
}

void Touches::pressMouse()
{
    // A press outside the shown area leaves `isPressed` unset, so its release is ignored too.
    if (!screen.shows(mouseAt))
        return;
    isPressed = true;
    // Fixed at the press: control pressed or let go during a drag neither adds nor drops the
    // second finger.
    isDoubled = controlIsHeld;
    mouse.press(mouseAt);
    if (isDoubled)
        mirror.press(mirrored());
}

void Touches::moveMouse()
{
    if (!isPressed) { // a finger moves only while it touches
        mouse.hover(mouseAt);
        return;
    }
    mouse.move(mouseAt);
    if (isDoubled)
        mirror.move(mirrored());
}

void Touches::releaseMouse()
{
    if (!std::exchange(isPressed, false))
        return;
    mouse.release(mouseAt);
    if (!std::exchange(isDoubled, false))
        return;
    mirror.release(mirrored());
    // Like a lifted finger, the mirror is then over nothing, while the mouse goes on hovering.
    mirror.leave(mirrored());
}

Touches::Touch* Touches::find(const std::optional<std::int64_t>& system)
{
    const auto found
        = std::find_if(touches.begin(), touches.end(), [&](const auto& touch) { return touch.system == system; });
    return found == touches.end() ? nullptr : &*found;
}

void Touches::playTouch(const SDL_Event& event)
{
    const auto& told = event.tfinger;
    // SDL gives fractions of the window: 0.25 of a width of 800 is 200.
    const auto at = screen.toStage(told.x * screen.size().x, told.y * screen.size().y);
    auto* touch = find(told.fingerId);
    if (event.type == SDL_FINGERDOWN && !touch && screen.shows(at)) {
        // A free slot has no system id and is used again. Two fingers get the ids 0 and 1; when
        // the first lifts, the next to come down gets 0.
        if (touch = find({}); !touch)
            touch = &touches.emplace_back(Touch { {}, Finger(stage, static_cast<int>(touches.size())) });
        touch->system = told.fingerId;
        touch->finger.press(at);
    } else if (event.type == SDL_FINGERMOTION && touch) {
        touch->finger.move(at);
    } else if (event.type == SDL_FINGERUP && touch) {
        touch->system = {};
        touch->finger.release(at);
        touch->finger.leave(at);
    }
}

void Touches::showCursor()
{
    auto next = Cursor::arrow;
    const auto target = mouse.target();
    // The arrow stands for no wish of its own, so the nearest object that wants another cursor
    // decides.
    for (DisplayObject* object = target.get(); object && next == Cursor::arrow; object = object->parent())
        next = object->cursorAt(object->toLocal(mouseAt));
    if (std::exchange(cursor, next) == next)
        return;
    // In the order of `Cursor`, whose value serves as the index.
    constexpr SDL_SystemCursor kinds[] = { SDL_SYSTEM_CURSOR_ARROW, SDL_SYSTEM_CURSOR_HAND, SDL_SYSTEM_CURSOR_IBEAM };
    decltype(systemCursor) made(SDL_CreateSystemCursor(kinds[static_cast<int>(next)]), SDL_FreeCursor);
    // The new cursor is set before the assignment below frees the old one, which is in use until
    // then.
    SDL_SetCursor(made.get());
    systemCursor = std::move(made);
}

}
