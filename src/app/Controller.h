#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

class CCommand;
struct NoticeEvent;

/**
 * The commands, by the type of the notice that each one handles. A command is created once and lives for the whole run.
 */
class Controller final : public Object {
public:
    static Controller& getInstance() { return single<Controller>(); }

    /** False for an empty key, or when `make` returns null. A key that is already taken keeps its command. */
    bool registerCommand(const std::string& key, const std::function<Ref<CCommand>()>& make);
    bool hasCommand(const std::string& key) const { return commands.contains(key); }
    void executeCommand(const NoticeEvent& notice);
    void removeCommand(const std::string& key);

private:
    OnlyOne<Controller> onlyOne { "Controller为单例，请使用静态方法getInstance获取实例引用！" };
    std::unordered_map<std::string, Ref<CCommand>> commands;
};

}
