/*
 * Sends a batch's requests and turns each outcome into a completeOnePay notice for the screen.
 * startOneServer leads to the subclass's sendFor, which calls request; a reply passes through
 * takeResult and then orders the next turn, while a lost request is only reported. Its key had
 * left the queue before sending, so resuming goes on with the next general, not with the lost one.
 */
#include "ProxyBatchNet.h"

#include "app/ModuleName.h"
#include "module/lists/batchlist/constInfo/BatchListNames.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "module/lists/genlist/proxy/ProxyGenList.h"
#include "module/shell/lookUps.h"
#include "words/words.h"

namespace game {

void ProxyBatchNet::startOneServer(const std::string& gid)
{
    if (!gid.empty())
        sendFor(gid);
}

void ProxyBatchNet::request(int type, const std::string& gid, std::vector<Field> fields)
{
    fields.insert(fields.begin(), { "gid", gid });
    fields.push_back({ "callBackObj", gid });
    request(type, record(std::move(fields)));
}

void ProxyBatchNet::request(int type, const Value& info)
{
    // The key, or the list of keys, is bound to the reply handler from the request itself, so a
    // result finds its row even if the reply doesn't name it.
    send(type, info,
        { .progress = true,
            .handOn = Sending::HandOn::nothing,
            .onReply = handler(this, &ProxyBatchNet::onReply, info["callBackObj"]),
            .unreadableText = "",
            .lostText = "",
            .onFailure = handler(this, &ProxyBatchNet::onLost) });
}

void ProxyBatchNet::onReply(const Value& asked, const Value& reply)
{
    takeResult(asked, reply);
    noticeStartNextNet();
}

void ProxyBatchNet::takeResult(const Value& asked, const Value& reply)
{
    takeReply(reply);
    noticeUiCompleteOneNet(reply, asked.toText());
}

void ProxyBatchNet::noticeStartNextNet() const
{
    SetNotice(ModuleName::batchList, BatchListCommandName::BatchList,
        record({ { "logicName", logicNameOf(ETBatchList::payNextOrder) }, { "start", 1 }, { "startUid", ownUid() } }));
}

void ProxyBatchNet::noticeUiCompleteOneNet(const Value& reply, const std::string& gid) const
{
    const auto result = reply["returndata"];
    report(gid, isSet(result["finishWork"]), reply["hideAct"]);
}

void ProxyBatchNet::report(const Value& gid, bool isDone, const Value& acts) const
{
    // The row shows element 1 of msgArr, so without a message the dots keep that element present.
    const auto message = ProxyGenList::lastMessage(acts);
    SetNotice(ModuleName::batchList, ETBatchList::completeOnePay,
        record({ { "type", BatchOutcome::answered }, { "callBackObj", gid }, { "finishWork", isDone },
            { "msgArr", message.empty() ? list({ "msg", "..." }) : list({ message.begin(), message.end() }) } }));
}

void ProxyBatchNet::noticeUiIOErrorOneNet() const
{
    // Carries no key: the screen applies it to its current row.
    SetNotice(ModuleName::batchList, ETBatchList::completeOnePay, record({ { "type", BatchOutcome::lost } }));
}

void ProxyBatchNet::noticeUiCannotDoOneNet() const
{
    SetNotice(ModuleName::batchList, ETBatchList::completeOnePay, record({ { "type", BatchOutcome::notSent } }));
}

std::string ProxyBatchNet::getGenName(const Value& general)
{
    return tableData("generalConProp") ? generalName(generalRow(general["id"])) : "\t";
}

std::string ProxyBatchNet::getGenWorkName(const Value& general)
{
    if (!pubinfo())
        return "\t";
    // An entry is either one name or a list of names, from which the atype of the general's
    // workObj picks.
    const auto name = pubinfo()["workType_name"][general["workType"]];
    return (name.isList() ? name[general["workObj"]["atype"].toInt()] : name).otherwise(" ").toText();
}

}
