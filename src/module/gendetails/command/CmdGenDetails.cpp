/*
 * Runs the named actions of the detail screen as flows of steps, where a notice may start a flow
 * or answer its last question. The logic proxy takes in the notice and holds the current action's
 * name, findDetailAction looks that name up, and DetailFlow is what the action works on.
 */
#include "CmdGenDetails.h"

#include "DetailFlow.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/msgbox/constInfo/MsgboxNames.h"

namespace game {

namespace {

/** True for the confirming button of a message box or picture, and for a pick in the list of generals. */
bool isYes(const Value& answer)
{
    if (answer["type"] == MsgboxEventType::MsgBoxCallBack)
        return answer["btnSltIndex"].toInt() == 1;
    if (answer["callBackObj"])
        return answer["butName"] == LanguageInfo::text("default_msg_btn");
    return answer["selectGens"].size() > 0;
}

const DetailAction* findDetailAction(const std::string& name)
{
    // The returned pointer outlives the loop's copies, so the three lists must be views of storage
    // that lasts.
    for (const auto actions : { plainActions(), peopleActions(), petActions() })
        for (const auto& action : actions)
            if (action.name == name)
                return &action;
    return nullptr;
}

}

void CmdGenDetails::execute(const NoticeEvent& notice)
{
    const auto logic
        = GetProxy<ProxyLogicProcessController>(ModuleName::genDetails, ProxyGenDetailsType::gendetailsLogic);
    const auto proxy = GetProxy<ProxyGenDetails>(ModuleName::genDetails, ProxyGenDetailsType::gendetails);
    if (!logic->receive(notice.body))
        return;

    DetailFlow flow(*this, *logic, *proxy);
    const auto* action = findDetailAction(logic->curLogic->name);
    if (!action) {
        showDetailHelp(*this, flow.start);
        return;
    }
    const bool isFromPicture = bool(notice.body["callBackObj"]); // which lies over the screen, unlike the list
    // Done before the answer is judged, so a cancelled pick also leads back to the screen.
    if (flow.step > 0 && action->opensList && !isFromPicture)
        view.showUi(ModuleName::genDetails);
    // Step 0 needs no answer; a later step runs only on a yes, but endUnlessWaiting follows a no
    // as well.
    if (flow.step == 0 || isYes(notice.body))
        action->run(flow);
    flow.endUnlessWaiting();
}

}
