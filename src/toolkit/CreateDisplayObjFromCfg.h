#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/display/Sprite.h"

#include <map>

namespace game {

/** One object of a widget. */
struct DisplayRow {
    struct Listener {
        TouchSignal DisplayObject::*event = &DisplayObject::onTap;
        std::string handler = {}; // a method among the owner's properties
    };

    std::string className = {}; // in full
    std::string key = {}; // names the object; empty: the row's key in the table
    std::vector<Value> attributes = {}; // paths: list({ "label", "Go" })
    std::vector<Listener> events = {};
    std::optional<int> dspIndex = {}; // its index among the parent's children; without one it goes in front

    // For widgets that choose which of their objects to show.
    std::string desc = {};
    int menuLevel = 0;
    int showPower = 0; // they stand in this order
    int pow = 0;
    std::string showFun = {}; // a method of the owner that must return true
};

/**
 * Makes the display objects of a widget from a table, and keeps them in a dictionary of the widget. No screen uses it
 * today: those that are laid out in a table call `UIMakerFunction::MakeUIByConfig`.
 */
namespace CreateDisplayObjFromCfg {

using DisplayTable = std::map<std::string, DisplayRow>;
/** The objects by the keys of their rows, with `perFixDictKey` before them. */
using DisplayDictionary = std::map<std::string, Ref<Object>>;

/** Creates them all, connects the owner's handlers and adds them to the parent. */
void resolveDisplayObjCfg(Object& owner, Sprite* parent, DisplayDictionary* dictionary, const DisplayTable& table);

void createDisplayObjByCfg(DisplayDictionary& dictionary, const DisplayTable& table);
void addEventToDisplayObjCfg(Object& owner, const DisplayDictionary* dictionary, const DisplayTable& table);
void removeEventFromDisplayObjCfg(Object& owner, const DisplayDictionary* dictionary, const DisplayTable& table);

Ref<Object> getDisplayObjByCfgKey(const DisplayDictionary& dictionary, const std::string& key);
/** Null when there is none, or it is of another class. */
template <class Class> Ref<Class> getDisplayObjByCfgKey(const DisplayDictionary& dictionary, const std::string& key)
{
    return Ref<Class>(dynamic_cast<Class*>(getDisplayObjByCfgKey(dictionary, key).get()));
}

}

}
