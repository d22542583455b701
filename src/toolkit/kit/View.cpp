/*
 * Turns a layout's XML into a tree of controls. Each child's tag is looked up in the class
 * registry, and the new control is added to its parent before its own attributes and children are
 * worked through. Tags must therefore be registered before a layout uses them.
 */
#include "View.h"

#include "RadioGroup.h"
#include "TextInput.h"

#include "runtime/core/PropertyTable.h"
#include "runtime/data/Xml.h"
#include "services/CreateInstance.h"

namespace game::kit {

namespace {

Value valueOf(const std::string& attribute)
{
    if (attribute == "true" || attribute == "false")
        return attribute == "true";
    return attribute;
}

}

void View::registerComponents()
{
    registerComponent<Component>("Box");
    registerComponent<Image>("Image");
    registerComponent<Label>("Label");
    registerComponent<TextInput>("TextInput");
    registerComponent<Button>("Button");
    registerComponent<Tab>("Tab");
    registerComponent<RadioGroup>("RadioGroup");
}

// The root element describes the view itself, so its own tag is not looked up.
void View::createView(std::string_view layout) { build(*this, readXml(layout)); }

void View::build(Component& control, const Xml& element)
{
    for (const auto& [name, text] : element.attributes)
        if (name == "var")
            controls.set(text, Ref<DisplayObject>(&control));
        else if (!setProperty(control, name, valueOf(text)))
            throw Error("no property " + name + " in " + element.name);
    for (const auto& child : element.children) {
        const auto made = CreateInstance::getObjectByName<Component>(tagPrefix + child.name);
        control.add(made);
        build(*made, child);
    }
}

}
