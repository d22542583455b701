/*
 * Ends the screen of free points when it reports a confirmation or a close. The answer is
 * addressed with the opener's details in allocated, so these must stay unchanged while the screen
 * is open.
 */
#include "CmdAssignedAttribute.h"

#include "app/View.h"
#include "module/allocatedproperty/constInfo/AssignedAttributeNames.h"
#include "module/allocatedproperty/stateswitch/allocated.h"

namespace game {

void CmdAssignedAttribute::execute(const NoticeEvent& notice)
{
    const auto& body = notice.body;
    const bool isConfirmed = body["logicType"] == ETAssignedAttribute::sureAssigned;
    if (!isConfirmed && body["logicType"] != ETAssignedAttribute::close)
        return;
    view.hideUi(moduleName);
    const auto& opener = allocated::getInstance();
    const auto answer = record({ { "logicName", opener.parentEventType } });
    if (isConfirmed) {
        answer.set("ability", body["ability"]);
        answer.set("dou", body["dou"]);
    }
    // A confirmation is passed on in every case, but a close only if CallBack is set; otherwise
    // the screen is just hidden.
    if (isConfirmed || body["CallBack"])
        SetNotice(opener.parentModeName, opener.parentCommandType, answer);
}

}
