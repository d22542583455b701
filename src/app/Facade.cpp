/*
 * Turns a module's row in baseInfo into live objects and hands them to the registries that keep
 * them: Model, Controller, View and MasterSwitch. Registering a whole module goes through its
 * proxies and commands first, then its screen and its switch, and marks the module as registered
 * at the very end. The methods for a single member look up the same row, and leave alone a proxy,
 * screen or switch that is already there.
 */
#include "Facade.h"

#include "CCommand.h"
#include "CProxy.h"
#include "CUi.h"
#include "Controller.h"
#include "MasterSwitch.h"
#include "View.h"

#include "runtime/core/Log.h"

namespace game {

namespace {

/** The first row of this name among the module's commands or proxies. */
template <class Row>
const Row* findRow(
    const std::string& moduleName, std::vector<Row> ModuleRow::*rows, std::string Row::*name, const std::string& wanted)
{
    // Pointers to members choose the list and the column to compare, so that one search serves
    // proxies, found by mapName, and commands, found by careNotice.
    const auto* module = baseInfo::findModule(moduleName);
    if (module)
        for (const auto& row : module->*rows)
            if (row.*name == wanted)
                return &row;
    return nullptr;
}

// Creates a member and tells it the names it is registered under. A null from the class registry
// is passed on, for the caller to treat as a missing class.
template <class Member>
Ref<Member> makeMember(const std::string& className, const std::string& moduleName, const std::string& markName)
{
    const auto member = app().classes.get<Member>(className);
    if (member) {
        member->moduleName = moduleName;
        member->markName = markName;
    }
    return member;
}

/** Null when the instance can't be created. */
template <class Member> Ref<Member> reachSingle(const std::string& className)
{
    Ref<Member> member;
    attempt([&] { member = app().classes.get<Member>(className); });
    return member;
}

}

Facade::Facade()
    : model(Model::getInstance())
    , controller(Controller::getInstance())
    , view(View::getInstance())
    , masterSwitch(MasterSwitch::getInstance())
{
}

bool Facade::registerModule(const std::string& moduleName)
{
    const auto* row = baseInfo::findModule(moduleName);
    // The pointer becomes the result: false without a row, true for a module that is registered
    // already.
    if (!row || hasModule(moduleName))
        return row;
    for (const auto& proxy : row->proxy)
        if (!add(moduleName, proxy))
            throw Error(moduleName + "注册proxy未找到类定义" + proxy.className);
    for (const auto& command : row->command)
        if (!add(moduleName, command))
            throw Error(moduleName + "注册command未找到类定义" + command.className);
    // Both results are ignored, since a row may name no screen or no switch. A screen or switch
    // that can't be created still ends the registration with an exception.
    registerUi(moduleName);
    registerSwitch(moduleName);
    // Comes last, so a module that threw halfway doesn't count as registered, and the next call
    // goes through its row again.
    runModuleMap.insert(moduleName);
    return true;
}

bool Facade::registerProxy(const std::string& moduleName, const std::string& proxyName)
{
    const auto* row = findRow(moduleName, &ModuleRow::proxy, &ProxyRow::mapName, proxyName);
    return model.hasProxy(moduleName + proxyName) || (row && add(moduleName, *row));
}

bool Facade::registerCommand(const std::string& moduleName, const std::string& noticeName)
{
    const auto* row = findRow(moduleName, &ModuleRow::command, &CommandRow::careNotice, noticeName);
    return controller.hasCommand(moduleName + noticeName) || (row && add(moduleName, *row));
}

bool Facade::add(const std::string& moduleName, const ProxyRow& row)
{
    const auto key = moduleName + row.mapName;
    // The key is checked first so that no second instance is created for it. A missing class makes
    // a null proxy, which Model refuses, and the result is false.
    return model.hasProxy(key) || model.registerProxy(makeMember<CProxy>(row.className, moduleName, row.mapName), key);
}

bool Facade::add(const std::string& moduleName, const CommandRow& row)
{
    // The lambda holds references to the name and the row, not copies, so it must not outlive
    // them.
    return controller.registerCommand(
        moduleName + row.careNotice, [&] { return makeMember<CCommand>(row.className, moduleName, row.careNotice); });
}

bool Facade::registerUi(const std::string& moduleName)
{
    const auto* row = baseInfo::findModule(moduleName);
    if (!row)
        return false;
    if (row->ui.empty() || view.hasUi(moduleName))
        return true;
    // Checked apart from the creation below, so that the message tells an unknown class from one
    // that failed to be created.
    if (!app().classes.has(row->ui))
        throw Error(moduleName + "注册UI获取类" + row->ui + "失败");
    const auto screen = reachSingle<CUi>(row->ui);
    if (!screen)
        throw Error(moduleName + "注册UI获取类" + row->ui + "的实例失败");
    // Set before View gets the screen, so the screen knows its module from then on.
    screen->moduleName = moduleName;
    return view.registerUi(moduleName, screen, row->pow);
}

bool Facade::registerSwitch(const std::string& moduleName)
{
    if (masterSwitch.hasSwitch(moduleName))
        return true;
    const auto* row = baseInfo::findModule(moduleName);
    if (!row || row->swtch.empty() || !app().classes.has(row->swtch))
        return false;
    // A module with a switch has returned above, so a refusal here means that the instance is
    // null.
    if (!masterSwitch.registerSwitch(reachSingle<ISwitch>(row->swtch), moduleName))
        throw Error(moduleName + "注册swch未找到类定义" + row->swtch);
    return true;
}

}
