#pragma once

#include "IDispose.h"

namespace game {

/** Can wait in a pool for its next use. */
class IPool : public IDispose {
public:
    /** Makes it ready to wait. */
    virtual void reset() = 0;
};

}
