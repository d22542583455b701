#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/display/Picture.h"

namespace game {

/** Where a duel's objects come from, and where they go. The pools serve every battle player of the run. */
class BattlePools {
public:
    /** The one that was given back last, just as it was, or a new one. */
    template <class Class> static Ref<Class> getObject() { return app().pools.take<Class>(); }
    /** Whoever gives an object back has released it before. Given back twice, it is kept once. */
    static void returnObject(const Ref<Object>& object) { app().pools.giveBack(object); }
    /** Nothing when no such class has the name. Art is cheap to make, and so is new each time. */
    template <class Class = DisplayObject> static Ref<Class> getClassObj(const std::string& name)
    {
        return app().pools.take<Class>(name);
    }
    static Ref<Picture> getClassBmd(const std::string& name) { return getClassObj<Picture>(name); }

    static void removeFromParent(const Ref<DisplayObject>& object);
    static void returnClip(const Ref<DisplayObject>& clip);

    /**
     * Disposes textures and pictures, clears byte arrays, takes display objects apart, empties lists and sets the
     * fields of records to null. The depth 0 leaves what they held as it is, 1 releases that too, and so on. A field of
     * the name "0" is never released, and neither are objects of other classes.
     */
    static void releaseDataLevel(const Value& value, int depth = 9999);
    static void releaseData(const Value& value, int depth = 9999) { releaseDataLevel(value, depth); }
};

}
