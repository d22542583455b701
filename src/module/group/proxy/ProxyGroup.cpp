/*
 * Sends the guild's requests and spreads the replies over the pages under CgroupUI's rootView.
 * upPhpHandler shows the loading tip and sends; onReply drops the reply if the root is off the
 * stage, then hands group_getAll to showGuilds and the rest to showAnswer. The pages hold the
 * data, so this class keeps none between a request and its reply.
 */
#include "ProxyGroup.h"

#include "app/BusinessType.h"
#include "app/LanguageInfo.h"
#include "module/group/CgroupUI.h"
#include "module/group/view/AllGroupView.h"
#include "module/group/view/GroupView.h"
#include "module/group/view/MyGroupView.h"

namespace game {

void ProxyGroup::upPhpHandler(const Value& request, const Handler<const Value&>& onOk)
{
    ShowLoadingTip(LanguageInfo::text("group_loading"));
    const int type = request["name"].toInt();
    // Both before and onFailure hide the tip, so it also goes away when the request fails. A
    // group_getAll without onOk is quiet and not marked again; with onOk it is the reverse.
    send(type, request,
        { .again = bool(onOk),
            .before = handler(this, &ProxyGroup::HideLoadingTip),
            .onReply = handler(this, &ProxyGroup::onReply),
            .onOk = onOk,
            .quiet = !onOk && (type == BusinessType::group_getAll || type == BusinessType::group_rank),
            .onFailure = handler(this, &ProxyGroup::HideLoadingTip) });
}

void ProxyGroup::onReply(const Value& reply)
{
    const auto root = CgroupUI::getInstance().rootView;
    if (!root || !root->isOnStage()) // the next opening fetches everything anew
        return;
    if (reply["errorCode"].toInt() > 0) // the player may have been expelled, which a heartbeat tells
        ReturnAct(list({ "heartbeat" }));
    // Replies with an error come this far too, because some pages must react to them: a failed
    // group_create still hides its dialog, but does not open the player's guild.
    if (const int type = reply["name"].toInt(); type == BusinessType::group_getAll)
        showGuilds(*root, reply);
    else
        showAnswer(*root, type, reply);
}

void ProxyGroup::showGuilds(GroupView& root, const Value& reply)
{
    const auto data = reply["returndata"];
    if (reply["type"] == "list") {
        root._allGroupUI->groupListData = data;
        root._allGroupUI->showPage();
    } else if (reply["type"] == "id") {
        if (data["member"])
            root.setGangMemberList(data);
        else if (!root._allGroupUI->isOnStage()) // else the player has left the page of that guild
            root.close();
    }
}

// Types without a case, such as group_rank, leave the pages as they are.
void ProxyGroup::showAnswer(GroupView& root, int type, const Value& reply)
{
    using namespace BusinessType;
    auto& own = *root._myGroupUI;
    const auto fetchAgain = [&] {
        if (own.isOnStage())
            own.createUI();
    };
    const bool isDone = reply["errorCode"] == 0;
    const auto guild = reply["returndata"];
    switch (type) {
    case group_create:
        root._allGroupUI->createDialog->hide();
        if (isDone)
            root.showMyGroupUI();
        break;
    case group_request:
        root._allGroupUI->refreshPage();
        break;
    case group_requestManager:
        isDone ? root.setGangMemberList(guild) : fetchAgain();
        break;
    case group_setBulletin:
        if (reply["errorCode"].toInt() > 0) {
            fetchAgain();
        } else {
            own.editDialog->hide();
            root.setGangMemberList(guild);
        }
        break;
    case group_dispatchMoney:
    case group_dispatchMoney1:
        // Only the log is replaced in the data that the page already holds; without such data
        // there is nothing to put it into.
        if (reply["log"] && own.groupData) {
            own.groupData.set("log", reply["log"]);
            own.showPage();
        }
        break;
    case group_modifyName:
        own.renameDialog->hide();
        [[fallthrough]];
    case group_letout:
    case group_setPost:
    case group_transfer:
    case group_cuanwei:
        if (isDone)
            root.setGangMemberList(guild);
        break;
    case group_Integrated:
    case group_pray:
        if (isDone) {
            own.showPage(guild);
            own.pointsPanel->showRaioGroup();
        }
        break;
    // After a failure the dialog stays open, so the typed mail is not lost.
    case group_email:
        if (isDone)
            own.mailDialog->hide();
        break;
    case group_lingqujiangli:
        own.showPage();
    }
}

}
