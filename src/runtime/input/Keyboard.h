#pragma once

#include "runtime/display/Stage.h"

namespace rt {

class InputField;

/**
 * Turns keys and typed text into events, and performs the keys' default actions. The focused field gets a key first,
 * then the stage.
 */
class Keyboard {
public:
    explicit Keyboard(const Ref<Stage>& stage)
        : stage(stage)
    {
    }

    void press(KeyEvent event);
    void release(KeyEvent event);
    /** What a key or the system's input method has written. */
    void type(std::string_view text);

    /** The focused field, or null. */
    Ref<InputField> field() const;

private:
    Ref<Stage> stage;
};

}
