#pragma once

#include "runtime/display/Shape.h"
#include "runtime/text/InputField.h"

#include <deque>

namespace rt {

class Stage;

/**
 * Shows the last lines of the log over the game. One key shows and hides it. Its own line takes the commands "clear"
 * and "LEVEL [NAME]", which sets what the log of that name writes.
 */
class DebugConsole final : public Sprite {
public:
    DebugConsole(Stage& stage, char32_t accessKey);

    void setSize(double width, double height);
    void write(const std::string& line);

private:
    void onStageKey(KeyEvent& key);
    void onInputKey(KeyEvent& key);
    void run(const std::string& command);

    const char32_t accessKey;
    const Ref<Shape> back = make<Shape>();
    const Ref<TextField> output = make<TextField>();
    const Ref<InputField> input = make<InputField>();
    std::deque<std::string> lines;
};

}
