/*
 * Keeps the last written lines and shows them in a panel above an input line. The stage's key
 * events toggle it, and the enter key passes the input to run(), which echoes the command through
 * write().
 */
#include "DebugConsole.h"

#include "runtime/core/App.h"
#include "runtime/core/Log.h"

#include <sstream>

namespace rt {

namespace {

constexpr std::size_t mostLines = 15;
constexpr double inputHeight = 24; // pixels

}

DebugConsole::DebugConsole(Stage& stage, char32_t accessKey)
    : accessKey(accessKey)
{
    visible = false;
    output->format = input->format = { .size = 13, .color = 0xFFFFFF };
    output->mouseEnabled = false;
    input->border = true;
    input->allowedLetters = std::string("^") + static_cast<char>(accessKey);
    // The two handlers differ in reach: this one hears the input line, the next one the whole
    // stage.
    input->onKeyDown.add(handler(this, &DebugConsole::onInputKey));
    stage.onKeyDown.add(handler(this, &DebugConsole::onStageKey));
    add(back);
    add(output);
    add(input);
}

void DebugConsole::setSize(double width, double height)
{
    back->clear();
    back->setFill(Paint(0x000000, 0.8));
    back->addRectangle({ 0, 0, width, height });
    output->setWidth(width);
    output->setHeight(height - inputHeight);
    input->setWidth(width);
    input->setHeight(inputHeight);
    input->y = height - inputHeight;
}

void DebugConsole::write(const std::string& line)
{
    lines.push_back(line);
    if (lines.size() > mostLines)
        lines.pop_front();
    std::string text;
    // The lines are joined without a separator, so callers end each one with a line break, as
    // run() does.
    for (const auto& own : lines)
        text += own;
    output->setText(text);
}

void DebugConsole::onStageKey(KeyEvent& key)
{
    const auto typedInto = app().stage->focus();
    // While another object has the focus, the key belongs to that.
    if (key.letter != accessKey || (typedInto && typedInto != input))
        return;
    visible = !visible;
    app().stage->add(Ref(this)); // in front of what has been added since
    app().stage->setFocus(visible ? input : nullptr);
}

void DebugConsole::onInputKey(KeyEvent& key)
{
    if (key.code != KeyEvent::enter)
        return;
    run(input->text());
    input->setText("");
}

void DebugConsole::run(const std::string& command)
{
    std::istringstream words(command);
    std::string first, name;
    words >> first >> name;
    if (first == "clear")
        lines.clear();
    else if (const auto level = Log::findLevel(first))
        Log::named(name).level = *level;
    // Unknown commands are echoed too. After "clear", this also renews the output, which then
    // shows just "> clear".
    write("> " + command + '\n');
}

}
