#pragma once

#include "IDispose.h"

namespace game {

/** An object that can be kept in `UtilsPool` for reuse. */
class IPool : public IDispose {
public:
    /** Called when the object is put into the pool. */
    virtual void reset() = 0;
};

}
