#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/display/Picture.h"

namespace game {

/** Object pools and clean-up helpers for a duel. All battle players share the pools. */
class BattlePools {
public:
    /** Returns the most recently returned object, without resetting it, or a new one. */
    template <class Class> static Ref<Class> getObject() { return app().pools.take<Class>(); }
    /** The caller must release the object first. Returning it twice is harmless. */
    static void returnObject(const Ref<Object>& object) { app().pools.giveBack(object); }
    /** Null if the class table has no such name. Art is cheap to make, so it is not pooled. */
    template <class Class = DisplayObject> static Ref<Class> getClassObj(const std::string& name)
    {
        return app().pools.take<Class>(name);
    }
    static Ref<Picture> getClassBmd(const std::string& name) { return getClassObj<Picture>(name); }

    static void removeFromParent(const Ref<DisplayObject>& object);
    static void returnClip(const Ref<DisplayObject>& clip);

    /**
     * Disposes textures and pictures, clears byte arrays, empties display objects and lists, and sets the fields of
     * records to null. Depth 0 releases only the value itself, 1 also its elements, and so on. Fields named "0" and
     * objects of other classes are never released.
     */
    static void releaseDataLevel(const Value& value, int depth = 9999);
    static void releaseData(const Value& value, int depth = 9999) { releaseDataLevel(value, depth); }
};

}
