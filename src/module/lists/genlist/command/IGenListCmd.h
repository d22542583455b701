#pragma once

namespace game {

/** Carries out one kind of order, step by step. */
class IGenListCmd {
public:
    /** Takes the next step of the current order, which has just received a message. */
    virtual void progress() = 0;

protected:
    ~IGenListCmd() = default;
};

}
