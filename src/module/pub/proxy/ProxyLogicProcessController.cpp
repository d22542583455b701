/*
 * Keeps the state of one multi-step action and decides which notices belong to it. receive()
 * starts an action or matches an answer by serial and name, then stores the body; isAgreedTo()
 * moves the status on.
 */
#include "ProxyLogicProcessController.h"

#include "app/ConstInfo.h"

#include <utility>

namespace game {

namespace {

/** The action's name, from an order's record or from a plain text. */
Value nameOf(const Value& order)
{
    return order.isRecord() ? order["curLogic"].otherwise(order["logicName"]).otherwise(order["type"]) : order;
}

/** An answer carries its action's name in the parameters that were given to the message box or list. */
Value actionOf(const Value& body)
{
    return nameOf(body["callBackObj"]).otherwise(nameOf(body["param"][0])).otherwise(nameOf(body));
}

}

void ProxyLogicProcessController::createLogic()
{
    curLogic.emplace();
    ++serial;
}

void ProxyLogicProcessController::releaseLogic() { curLogic.reset(); }

Value ProxyLogicProcessController::ticket() const
{
    return record({ { "curLogic", curLogic ? curLogic->name : "" }, { "serial", serial } });
}

bool ProxyLogicProcessController::isAgreedTo(const std::string& terms)
{
    // Needs a current action. The first call finds no earlier terms and so asks. If "100" was
    // asked and "100" comes again, the action ends; if "120" comes, that is stored and asked
    // instead.
    const bool isAgreed = std::exchange(curLogic->terms, terms) == terms;
    curLogic->status = isAgreed ? Logic_End : Logic_Progress;
    return isAgreed;
}

bool ProxyLogicProcessController::isLate(const Value& body) const
{
    const auto brought = body["callBackObj"]["serial"].otherwise(body["param"][0]["serial"]).otherwise(body["serial"]);
    // A body without a serial is not late; receive() then relies on the name alone. After a
    // restart raises the serial from 3 to 4, a ticket with 3 is refused.
    return brought && (!curLogic || brought != serial);
}

bool ProxyLogicProcessController::receive(const Value& body)
{
    if (body["start"].toInt() == 1) {
        createLogic();
        curLogic->status = Logic_Start;
        curLogic->name = nameOf(body).toText();
        curLogic->uid = body["startUid"].otherwise(ConstInfo::getInstance().uid).toText();
    } else if (!curLogic || isLate(body) || actionOf(body).toText() != curLogic->name) {
        return false;
    }
    curLogic->datas.push(body);
    return true;
}

}
