#pragma once

#include "game.h"
#include "runtime/core/App.h"

/**
 * The pools from which the engine takes its objects, one for each class:
 *
 * 1. `GetObject<Class>()` returns a new object, or a used one that still has its old state;
 * 2. the object's `...OverWriteParam` initialises every field;
 * 3. its `Release` drops its references, and ends with `ReturnObject`.
 *
 * Classes that are named in data (scenes, effects, art, sounds) are looked up in `app().classes`. Such an object is
 * used only through the virtual methods of the requested base class; no method is called by name.
 */
namespace game::ObjectPool {

template <class Class> Ref<Class> GetObject() { return app().pools.take<Class>(); }

/** By the full class name. Logs a line and returns null if the class is unknown or isn't a `Class`. */
template <class Class = Object> Ref<Class> GetClassObj(const std::string& name)
{
    return app().pools.take<Class>(name);
}

/** Returning an object twice is harmless. */
inline void ReturnObject(const Ref<Object>& object) { app().pools.giveBack(object); }

}
