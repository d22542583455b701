/*
 * Builds the requests and row texts for handing in work, resting, searching, practising and
 * moving. The base class calls sendFor with one key at a time and routes the reply to takeResult,
 * which resting and moving replace because they read their replies differently. Practices and
 * moves take their parameters from switchBatchList when each request is built, so these must stay
 * unchanged until the batch ends. A row text joins the general's name, for some orders the work in
 * brackets, and a text for the status.
 */
#include "batchProxies.h"

#include "app/BusinessType.h"
#include "app/LanguageInfo.h"
#include "module/lists/batchlist/stateswitch/switchBatchList.h"
#include "module/lists/genlist/api/genDB.h"
#include "module/lists/genlist/proxy/ProxyGenList.h"
#include "module/shell/lookUps.h"
#include "words/words.h"

namespace game {

namespace {

constexpr int untilFresh = 9999; // seconds

std::string practiceInBrackets()
{
    return "（" + ProxyGenList::getWorkName(switchBatchList::getInstance().workType) + "）";
}

}

void ProxyBatchPayTo::sendFor(const std::string& gid) { request(BusinessType::Gen_FinishWork, gid, { { "hide", 1 } }); }

std::string ProxyBatchPayTo::getWaitingDesc(const Value& general) const
{
    return getGenName(general) + "（" + getGenWorkName(general) + "）" + LanguageInfo::text("batchList_waitForPay");
}

std::string ProxyBatchPayTo::getNetingDesc(const Value& general) const
{
    return getGenName(general) + "（" + getGenWorkName(general) + "）" + LanguageInfo::text("batchList_paying");
}

void ProxyBatchRest::sendFor(const std::string& gid)
{
    request(BusinessType::Gen_StartWork, gid,
        { { "time", untilFresh }, { "hide", 1 }, { "workType", ProxyGenList::Work_Rest } });
}

void ProxyBatchRest::startOneServerNew(const Value& gids)
{
    // The queue yields null when it is suspended or empty, and then nothing is sent. callBackObj
    // holds the whole list, so takeResult gets that list as `asked`.
    if (gids.size() > 0)
        request(BusinessType::RestAll,
            record({ { "workType", ProxyGenList::Work_Rest }, { "callBackObj", gids }, { "gidArr", gids } }));
}

// Handles one general or many. The reply's callBackObj maps names to keys, and the same name
// selects the general's entries in isokArr and reArr: with { 0: g7, 1: g9 }, g9 has the name 1 and
// takes isokArr[1] and reArr[1]. If neither side has a list, the base class reports the result.
void ProxyBatchRest::takeResult(const Value& asked, const Value& reply)
{
    const auto result = reply["returndata"], named = result["callBackObj"];
    if (!asked.isList() && !named.isList())
        return ProxyBatchNet::takeResult(asked, reply);
    takeReply(reply);
    for (const auto& gid : asked.isList() ? asked.items() : std::vector { asked }) {
        const auto answers = named.fields();
        const auto found = std::ranges::find(answers, gid, &Field::value);
        // A general whom the reply leaves out counts as failed and shows the reply's common
        // message.
        if (found == answers.end()) {
            report(gid, false, reply["hideAct"]);
            continue;
        }
        // An entry of 0 means failure; a missing one counts as done.
        const auto isOk = result["isokArr"][found->name];
        report(gid, isOk == Value() || isOk.toNumber(1) != 0, list({ result["reArr"][found->name] }));
    }
}

std::string ProxyBatchRest::getWaitingDesc(const Value& general) const
{
    return getGenName(general) + LanguageInfo::text("batchList_waitForRest");
}

std::string ProxyBatchRest::getNetingDesc(const Value& general) const
{
    return getGenName(general) + LanguageInfo::text("batchList_resting");
}

void ProxyBatchSearchGen::sendFor(const std::string& gid)
{
    request(BusinessType::Gen_StartWork, gid, { { "hide", 1 }, { "workType", ProxyGenList::Work_SearchGen } });
}

std::string ProxyBatchSearchGen::getWaitingDesc(const Value& general) const
{
    return getGenName(general) + LanguageInfo::text("batchList_waitForSearch");
}

std::string ProxyBatchSearchGen::getNetingDesc(const Value& general) const
{
    return getGenName(general) + LanguageInfo::text("batchList_searching");
}

void ProxyBatchPractices::sendFor(const std::string& gid)
{
    const auto& batch = switchBatchList::getInstance();
    request(batch.cbType, gid, { { "workType", batch.workType }, { "time", batch.workTime }, { "hide", 1 } });
}

std::string ProxyBatchPractices::getWaitingDesc(const Value& general) const
{
    return getGenName(general) + practiceInBrackets() + LanguageInfo::text("batchList_waitForPractice");
}

std::string ProxyBatchPractices::getNetingDesc(const Value& general) const
{
    return getGenName(general) + practiceInBrackets() + LanguageInfo::text("batchList_practising");
}

bool ProxyBatchMove::checkGenMove(const std::string& gid)
{
    return leavesFighterBehind(gid, playerData(Collection::generals), tableData("generalConProp"));
}

void ProxyBatchMove::sendFor(const std::string& gid)
{
    const auto general = generalRecord(gid);
    if (!general || !isInService(general) || checkGenMove(gid)) // of one who is lost, the server says so
        return request(BusinessType::Gen_StartWork, gid,
            { { "workType", ProxyGenList::Work_Move }, { "destcity", switchBatchList::getInstance().destcity } });
    // Refused without a request. The report has no key and concerns the screen's current row, so
    // it must come before the order for the next turn.
    noticeUiCannotDoOneNet();
    noticeStartNextNet();
}

/** A move request has no `hide` option, so its acts are not run here; their message is shown in the row. */
void ProxyBatchMove::takeResult(const Value& asked, const Value& reply)
{
    // The report reads its message from hideAct, so it is put there in both cases: as the error's
    // own acts, or as one act such as msg|Arrived.
    ReturnUpData(reply["update"]);
    if (reply["msg"] == "err")
        reply.set("hideAct", reply["act"]);
    else if (const auto tip = reply["userAndGenObj"])
        reply.set("hideAct", list({ "msg|" + tip["msg"].toText() }));
    noticeUiCompleteOneNet(reply, asked.toText());
}

std::string ProxyBatchMove::getWaitingDesc(const Value& general) const
{
    return getGenName(general) + LanguageInfo::text("batchList_waitForMove");
}

std::string ProxyBatchMove::getNetingDesc(const Value& general) const
{
    return getGenName(general) + LanguageInfo::text("batchList_moving");
}

std::string ProxyBatchMove::getCannotDoDesc(const Value& general) const
{
    return getGenName(general) + LanguageInfo::text("batchList_cannotMove");
}

}
