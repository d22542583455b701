#pragma once

#include "game.h"
#include "runtime/core/Object.h"

namespace game {

/** Holds what a module shows when it opens next. Whoever opens the module fills it first. */
class ISwitch : public Object {
public:
    /** The object whose fields are to be filled; they stand in its property table. */
    virtual Object& getStyleItem() { return *this; }
    /** Back to the defaults. */
    virtual void clearStyle() = 0;
    virtual void release() { }
};

}
