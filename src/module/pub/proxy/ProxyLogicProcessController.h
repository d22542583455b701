#pragma once

#include "app/CProxy.h"

namespace game {

/** An action of several steps that a player has begun. */
struct structLogic {
    std::string name; // which action it is
    std::string status;
    Value datas = list(); // every notice that it has received, the one that began it first
    std::string uid; // the player whose data it works on
};

/**
 * Keeps the one action that a module runs at a time. The module's command gives it every notice, and goes on with the
 * step that the status names: "start" asks the player, "progress" reads the answer, "end" sends the request.
 */
class ProxyLogicProcessController final : public CProxy {
public:
    static constexpr auto Logic_Start = "start";
    static constexpr auto Logic_Progress = "progress";
    static constexpr auto Logic_End = "end";

    std::optional<structLogic> curLogic;

    void createLogic();
    void releaseLogic();

    /**
     * Names the current action, and tells it from an earlier one of the same name. It goes first into a message box's
     * `paramArr`, or is a list's `callBackObj`. Fields may be added to it.
     */
    Value ticket() const;
    /** For a call-back that must not come once the current action is over. */
    template <class Bound> Bound whileCurrent(Bound bound) const
    {
        bound.condition = current.get();
        return bound;
    }

    /**
     * Takes in the body of a notice. One with { start: 1 } begins an action, in place of any other. False for what does
     * not belong to the current action, such as a late answer to the one before.
     */
    bool receive(const Value& body);
    /** The body brings back the ticket of an action that is over. */
    bool isLate(const Value& body) const;

private:
    int serial = 0;
    Ref<Object> current; // lives as long as the action
};

}
