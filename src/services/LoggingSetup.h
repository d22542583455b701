#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/system/DebugConsole.h"

namespace game {

/** The logger of a shipped game: it drops every line. */
class BaseLoggin : public Object {
public:
    virtual void log(const std::string&, const std::string&, const Value&, const std::string&) { }
    virtual void initConsole(const Ref<Stage>&) { }
    virtual void initLogger() { }
};

/** Writes to the program's log, and shows that in a console over the game. */
class DebugLoggin final : public BaseLoggin {
public:
    ~DebugLoggin() override;

    void log(
        const std::string& text, const std::string& level, const Value& parameters, const std::string& name) override;
    void initConsole(const Ref<Stage>& stage) override;
    void initLogger() override;

private:
    Weak<DebugConsole> console;
};

/** The client's log. Whether the lines go anywhere is decided when the game starts. */
class LoggingSetup final : public Object {
public:
    static constexpr const char* INFO = "info";
    static constexpr const char* ERROR = "error";
    static constexpr const char* DEBUG = "debug";
    static constexpr const char* WARN = "warn";

    static LoggingSetup& instance() { return single<LoggingSetup>(); }

    void setup(const Ref<Stage>& stage, bool debug = false);
    /** The parameters, a list, fill the placeholders {0}, {1} and so on. */
    void log(const std::string& text, const std::string& level = INFO, const Value& parameters = {},
        const std::string& name = "") const;

private:
    Ref<BaseLoggin> logger; // none before the setup
};

}
