/*
 * Opens a module on an act's order once the checks on login, fight and module name have passed.
 * The module's switch is cleared and then filled from the act, and the start notice goes out last,
 * so the module opens with this act's values and none left from an earlier opening. A module
 * without a switch is opened all the same, and its values are dropped.
 */
#include "ActModule.h"

#include "app/ConstInfo.h"
#include "app/Facade.h"
#include "app/MasterSwitch.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "runtime/core/PropertyTable.h"

namespace game {

namespace {

/** These are steps of something that the game itself has begun. Opened alone, they cover or replace the HUD. */
bool needsOwner(const std::string& module)
{
    constexpr std::string_view steps[] { ModuleName::spbox, ModuleName::progress, ModuleName::sliceheader,
        ModuleName::useraccount, ModuleName::SliceAdvise, ModuleName::fight, ModuleName::fightHandle };
    return std::ranges::find(steps, module) != std::end(steps);
}

// Skips an entry when the item has no property of that name, when the value is missing, or when
// typeNeeded is set and the entry has no type. The other entries still apply.
void fill(Object& item, const Value& values, bool typeNeeded)
{
    for (const auto& entry : values.items()) {
        const auto value = entry["value"];
        const auto* property = item.properties().find(entry["key"].toText());
        if (!property || !value || (typeNeeded && !entry["type"]))
            continue;
        // Here the value is the name of a class, and the property gets the class found under that
        // name, not the text.
        if (entry["type"] == "class")
            property->set(item, app().classes.get(value.toText()));
        else
            property->set(item, value);
    }
}

}

void openModuleByAct(const std::string& module, const Value& values, bool typeNeeded)
{
    const bool isAtLogin = ConstInfo::getInstance().uid.empty(); // there a module could replace the start screen
    if (isAtLogin || View::getInstance().isShown(ModuleName::fight) || !baseInfo::findModule(module)
        || needsOwner(module))
        return;
    Facade::getInstance().registerModule(module);
    if (const auto swtch = MasterSwitch::getInstance().retrieveSwitch(module)) {
        const Ref<Object> item(&swtch->getStyleItem());
        swtch->clearStyle();
        fill(*item, values, typeNeeded);
    }
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::StartModule, module);
}

}
