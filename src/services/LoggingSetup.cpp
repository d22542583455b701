/*
 * Routes the client's log lines to a logger chosen at setup. With debug on, a line has its
 * placeholders filled and goes to the program's log, which also copies it to a console on the
 * stage; otherwise the line is dropped.
 */
#include "LoggingSetup.h"

#include "app/ConstInfo.h"
#include "runtime/core/Log.h"

namespace game {

namespace {

constexpr const char* LOG_FORMAT = "%T.%e %*\t%v"; // the time, the level, the message
constexpr char32_t accessKey = U'`';
constexpr double consoleHeight = 300;

/** Fills {0}, {1} and so on; placeholders inside a parameter are not filled. */
std::string fillPlaces(std::string_view text, const Value& parameters)
{
    // Moves through the text one character or one placeholder at a time. "{0} of {1}" with only
    // "a" in the list gives "a of {1}", as a placeholder without a parameter stays as it stands.
    std::string filled;
    while (!text.empty()) {
        const auto end = text.starts_with('{') ? text.find('}') : std::string_view::npos;
        const auto parameter = end != std::string_view::npos ? parameters[text.substr(1, end - 1)] : Value();
        const auto isFilled = !parameter.isAbsent();
        filled += isFilled ? parameter.toText() : std::string(1, text.front());
        text.remove_prefix(isFilled ? end + 1 : 1);
    }
    return filled;
}

}

DebugLoggin::~DebugLoggin()
{
    const auto open = console.lock();
    if (open && open->parent())
        open->parent()->remove(*open);
}

void DebugLoggin::log(
    const std::string& text, const std::string& level, const Value& parameters, const std::string& name)
{
    // A line with an unknown level name is dropped.
    if (const auto known = Log::findLevel(level))
        Log::named(name).write(*known, fillPlaces(text, parameters));
}

void DebugLoggin::initConsole(const Ref<Stage>& stage)
{
    const auto made = make<DebugConsole>(*stage, accessKey);
    // Dividing by the scale turns the width into the stage's own units: 1280 at scale 2 is 640.
    made->setSize(stage->stageWidth() / stage->scale(), consoleHeight);
    stage->add(made);
    console = made.get();
    // Captures a weak reference and not the logger, so lines that arrive after the console is gone
    // are ignored.
    Log::copyTo([console = console](const std::string& line) {
        if (const auto open = console.lock())
            open->write(line);
    });
}

void DebugLoggin::initLogger()
{
    Log::setFormat(LOG_FORMAT);
    Log::setLevel(Log::Level::debug);
    log("the log of version {0} is set up", LoggingSetup::INFO, list({ ConstInfo::GET_AppVersion }), "");
}

void LoggingSetup::setup(const Ref<Stage>& stage, bool debug)
{
    logger = debug ? make<DebugLoggin>() : make<BaseLoggin>();
    // The console comes first, so that the line initLogger writes shows up in it.
    logger->initConsole(stage);
    logger->initLogger();
}

void LoggingSetup::log(
    const std::string& text, const std::string& level, const Value& parameters, const std::string& name) const
{
    if (logger)
        logger->log(text, level, parameters, name);
}

}
