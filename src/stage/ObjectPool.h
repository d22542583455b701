#pragma once

#include "game.h"
#include "runtime/core/App.h"

/**
 * Where the stage's objects come from. Each class has its own pool, which keeps what its objects hold:
 *
 * 1. `GetObject<Class>()` gives one that was used before, just as it was, or a new one;
 * 2. its `...OverWriteParam` sets every field;
 * 3. its `Release` lets go of what it holds, and ends with `ReturnObject`.
 *
 * Classes that data name are in the table `app().classes`: one made by the stage, like a scene, under its full name,
 * and art and sounds under theirs. All that can be done with an object found by name is a virtual method of the class
 * that is asked for, its set-up too, so no method is ever called by a name. A function that shall run later is a
 * Handler, which keeps the arguments given to it.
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
