/*
 * Runs commands in answer to notices: registering a key also adds a listener for it, and
 * `executeCommand` finds the command by the notice's type.
 */
#include "Controller.h"

#include "CCommand.h"
#include "Notice.h"

namespace game {

bool Controller::registerCommand(const std::string& key, const std::function<Ref<CCommand>()>& make)
{
    if (key.empty())
        return false;
    if (hasCommand(key))
        return true;
    const auto command = make();
    if (!command)
        return false;
    commands[key] = command;
    Notice::getInstance().AddListener("", key, handler(this, &Controller::executeCommand));
    return true;
}

void Controller::executeCommand(const NoticeEvent& notice)
{
    const auto command = commands.at(notice.type); // keeps the command alive if it is removed while it runs
    command->execute(notice);
}

void Controller::removeCommand(const std::string& key)
{
    // The listener goes first, since `executeCommand` looks commands up with `at`, which throws
    // for an erased key.
    Notice::getInstance().RemoveListener("", key, handler(this, &Controller::executeCommand));
    commands.erase(key);
}

}
