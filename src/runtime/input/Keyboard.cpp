/*
 * Passes keys to the focused input field and to the stage, then performs the default action unless
 * a handler has prevented it.
 */
#include "Keyboard.h"

#include "runtime/core/App.h"
#include "runtime/text/InputField.h"

namespace rt {

Ref<InputField> Keyboard::field() const { return Ref<InputField>(dynamic_cast<InputField*>(stage->focus().get())); }

void Keyboard::press(KeyEvent event)
{
    const auto typed = field();
    if (typed && event.code == KeyEvent::back) { // as on a phone, the back key first closes the keyboard
        stage->setFocus(nullptr);
        return;
    }
    if (typed)
        typed->onKeyDown.send(event);
    // Both get the same event, so what the field's handlers set carries over. `stopped` keeps it
    // from the stage but does not cancel the default action.
    if (!event.stopped)
        stage->onKeyDown.send(event);
    if (event.prevented)
        return;
    // This is the field that had the focus at the start, even if a handler has moved it since.
    if (typed)
        typed->press(event);
    else if (event.code == KeyEvent::back && app().window)
        app().exit();
}

void Keyboard::release(KeyEvent event)
{
    if (const auto typed = field())
        typed->onKeyUp.send(event);
    if (!event.stopped)
        stage->onKeyUp.send(event);
}

void Keyboard::type(std::string_view text)
{
    if (const auto typed = field())
        typed->type(text);
}

}
