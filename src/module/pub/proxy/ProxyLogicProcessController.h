#pragma once

#include "app/CProxy.h"

namespace game {

/** An action of several steps that a player has begun. */
struct structLogic {
    std::string name; // which action it is
    std::string status;
    Value datas = list(); // every notice that it has received, the one that began it first
    std::string uid; // the lord whose data it works on
    std::optional<std::string> terms; // what the player has been asked to agree to
};

/**
 * Tracks the one action that a module runs at a time. The module's command passes it every notice, and then does the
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
     * Identifies the current action, even against an earlier one of the same name. Put it first into a message box's
     * `paramArr`, or use it as a list's `callBackObj`. Fields may be added to it.
     */
    Value ticket() const;

    /**
     * Records the body of a notice. One with { start: 1 } begins a new action and replaces the current one. False for a
     * body that does not belong to the current action, such as a late answer to the previous one.
     */
    bool receive(const Value& body);
    /**
     * Whether the player has agreed to these terms, such as the price that a question names. If not, ask him: the
     * action then waits for his answer. He may be asked twice, as a price can change under the question.
     */
    bool isAgreedTo(const std::string& terms);
    /** True when the body carries the ticket of an action that is over. */
    bool isLate(const Value& body) const;

private:
    int serial = 0;
};

}
