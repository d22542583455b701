/*
 * Carries an action of the detail screen through the questions it puts to the player. Each answer
 * is one more message in the current logic, and the action's function starts again from the top
 * with it, so `step` tells the function how far it has come. A question hands over the ticket for
 * the answer to bring back and marks the flow as waiting. If a run asks nothing, endUnlessWaiting
 * releases the logic.
 */
#include "DetailFlow.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/showPicture/ShowPicItem.h"
#include "module/showPicture/constInfo/ShowPictureNames.h"
#include "services/Resource.h"
#include "words/words.h"

namespace game {

// The current logic must already hold the message that began the action. With three messages in
// it, `step` is 2.
DetailFlow::DetailFlow(const BasePatterns& command, ProxyLogicProcessController& logic, ProxyGenDetails& proxy)
    : command(command)
    , proxy(proxy)
    , start(logic.curLogic->datas[0])
    , step(static_cast<int>(logic.curLogic->datas.size()) - 1)
    , logic(logic)
    , messages(logic.curLogic->datas)
    , ticket(logic.ticket())
{
    ticket.set("type", start["type"]);
}

// Takes the first message that holds a selection, since later confirmations add messages without
// one: in appointDeputy the pick is message 1 and the answer to the question is message 2. Without
// a pick the key is empty.
std::string DetailFlow::picked() const
{
    for (const auto& message : messages.items())
        if (message["selectGens"].size() > 0)
            return generalKey(message["selectGens"][0]);
    return "";
}

void DetailFlow::confirm(const std::string& text, MsgStyle style)
{
    if (style.btns.empty())
        style.btns = { LanguageInfo::text("buts_cancel"), LanguageInfo::text("buts_sure") };
    style.callBackModuleName = ModuleName::genDetails;
    style.callBackEvtType = GenDetailsCommandName::gendetails;
    style.paramArr = list({ ticket });
    waitForAnswer();
    command.AddMsg(text, style);
}

// Agreement is tied to the text itself, so callers build the text again in each run; a price that
// has moved gives another text and thus another question.
bool DetailFlow::isAgreedTo(const std::string& text, MsgStyle style)
{
    const bool isAgreed = logic.isAgreedTo(text);
    if (!isAgreed)
        confirm(text, std::move(style));
    return isAgreed;
}

void DetailFlow::showPicture(const std::string& title, const std::string& path)
{
    const auto item = make<ShowPicItem>();
    item->title = title;
    item->picUrl = { Resource::getInstance().GetTruePath(path) };
    item->butsArr = { LanguageInfo::text("default_msg_btn") };
    item->butClose = "1";
    item->openerModuleName = ModuleName::genDetails;
    item->openerCommandName = GenDetailsCommandName::gendetails;
    item->openerParamsObj = ticket;
    waitForAnswer();
    command.SetNotice(ModuleName::ShowPicture, ShowPictureCommandName::showPicture,
        record({ { "logicName", ETShowPicture::Start }, { "item", item } }));
}

void DetailFlow::pick(GenListStyle filters)
{
    filters.UID = ownUid();
    filters.switch_showCity = list({ start["genCity"].toInt() });
    filters.switch_hideWorking = true;
    filters.control_selectMaxGensNum = 1;
    filters.sort_SortPowClass = GenSort::csort_ByCurCombatPower;
    filters.openerModuleName = ModuleName::genDetails;
    filters.openerCommandName = GenDetailsCommandName::gendetails;
    filters.openerParamsArr = list({ ticket });
    // Overwrites every filter in the shared item, so none from an earlier list stays in force.
    static_cast<GenListStyle&>(switchGenDisplay::getInstance().getItem()) = filters;
    waitForAnswer();
    View::getInstance().hideUi(ModuleName::genDetails); // first, as an empty list may answer at once
    command.StartModule(ModuleName::genList);
}

void DetailFlow::waitForAnswer()
{
    isWaiting = true;
    // With a late ticket the status of curLogic stays as it is; endUnlessWaiting makes the same
    // test before it releases.
    if (!logic.isLate(ticket))
        logic.curLogic->status = ProxyLogicProcessController::Logic_Progress;
}

void DetailFlow::endUnlessWaiting() const
{
    if (!isWaiting && !logic.isLate(ticket))
        logic.releaseLogic();
}

}
