#pragma once

namespace game {

/** Lets go of everything that it holds when nobody needs it any more. */
class IDispose {
public:
    virtual ~IDispose() = default;
    virtual void dispose() = 0;
};

}
