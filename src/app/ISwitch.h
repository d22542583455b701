#pragma once

#include "game.h"
#include "runtime/core/Object.h"

namespace game {

/** The parameters with which a module's screen opens next. The caller fills them before opening the module. */
class ISwitch : public Object {
public:
    /** The object that holds the parameters; its property table lists them. */
    virtual Object& getStyleItem() { return *this; }
    /** Back to the defaults. */
    virtual void clearStyle() = 0;
    virtual void release() { }
};

}
