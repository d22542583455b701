#pragma once

namespace game {

/** An object that has to free its resources explicitly. */
class IDispose {
public:
    virtual ~IDispose() = default;
    virtual void dispose() = 0;
};

}
