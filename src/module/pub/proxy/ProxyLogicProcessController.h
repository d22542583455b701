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

    void createLogic() { curLogic.emplace(); }
    void releaseLogic() { curLogic.reset(); }

    /**
     * Takes in the body of a notice. One with { start: 1 } begins an action, in place of any other. False for what does
     * not belong to the current action, such as a late answer to the one before.
     */
    bool receive(const Value& body);
};

}
