/*
 * Builds a widget's objects from table rows in three passes: create them and set their attributes,
 * connect the owner's handlers, then add them to the parent. The passes share only the dictionary,
 * in which a row's object is found by its prefixed table key. Listeners can be removed later with
 * the same owner, dictionary and table.
 */
#include "CreateDisplayObjFromCfg.h"

#include "runtime/core/PropertyTable.h"
#include "services/BaseCfg.h"
#include "services/CreateInstance.h"
#include "services/ObjectNodeHandle.h"

namespace game::CreateDisplayObjFromCfg {

namespace {

std::string prefixed(const std::string& key) { return BaseCfg::perFixDictKey + key; }

// Finds a method by its name among the owner's properties. A name that is missing there, or that
// is no touch handler, throws instead of leaving a button without effect.
Handler<TouchEvent&> handlerOf(Object& owner, const std::string& name)
{
    const auto* property = owner.properties().find(name);
    if (!property || !property->touchHandler)
        throw Error("the owner of display objects lists no method " + name);
    return property->touchHandler(owner);
}

/** Calls the visitor with each signal that a row names, and the owner's handler for it. */
template <class Visitor>
void eachListener(Object& owner, const DisplayDictionary* dictionary, const DisplayTable& table, Visitor visit)
{
    if (!dictionary)
        throw Error("请先依据配置信息创建显示对象的实例");
    // Rows without a display object in the dictionary are passed over. The handler is looked up
    // anew on each call, for removing as for adding.
    for (const auto& [key, row] : table)
        if (const auto object = getDisplayObjByCfgKey<DisplayObject>(*dictionary, key))
            for (const auto& [event, handler] : row.events)
                visit((*object).*event, handlerOf(owner, handler));
}

}

void resolveDisplayObjCfg(Object& owner, Sprite* parent, DisplayDictionary* dictionary, const DisplayTable& table)
{
    if (!parent)
        throw Error("list display object hasn't parent contain");
    if (!dictionary)
        throw Error("Please create displayDictionary first");
    // Comes first, because the steps below look the objects up in the dictionary.
    createDisplayObjByCfg(*dictionary, table);
    addEventToDisplayObjCfg(owner, dictionary, table);
    // The map sorts rows by key, so "item10" is added before "item2". An index counts the children
    // present at that moment, and a later row inserted at or before it moves the object on.
    for (const auto& [key, row] : table)
        if (const auto object = getDisplayObjByCfgKey<DisplayObject>(*dictionary, key)) // pictures can't be added
            parent->addAt(object, row.dspIndex ? *row.dspIndex : parent->children().size());
}

void createDisplayObjByCfg(DisplayDictionary& dictionary, const DisplayTable& table)
{
    for (const auto& [key, row] : table) {
        const auto object = CreateInstance::getObjectByName<Object>(row.className);
        // Replaces an object that an earlier call stored under the same key.
        dictionary[prefixed(key)] = object;
        // The row's own key only changes the object's name. Lookups in the dictionary still need
        // the table's key.
        if (auto* shown = dynamic_cast<DisplayObject*>(object.get()))
            shown->name = prefixed(row.key.empty() ? key : row.key);
        // Applied in the order listed, before the object has listeners or a parent.
        for (const auto& path : row.attributes)
            ObjectNodeHandle::setAttributeValue(*object, path);
    }
}

void addEventToDisplayObjCfg(Object& owner, const DisplayDictionary* dictionary, const DisplayTable& table)
{
    eachListener(owner, dictionary, table, [](TouchSignal& signal, const auto& handler) { signal.add(handler); });
}

void removeEventFromDisplayObjCfg(Object& owner, const DisplayDictionary* dictionary, const DisplayTable& table)
{
    eachListener(owner, dictionary, table, [](TouchSignal& signal, const auto& handler) { signal.remove(handler); });
}

Ref<Object> getDisplayObjByCfgKey(const DisplayDictionary& dictionary, const std::string& key)
{
    // Takes the key without its prefix; an unknown key gives null.
    const auto found = dictionary.find(prefixed(key));
    return found == dictionary.end() ? Ref<Object>() : found->second;
}

}
