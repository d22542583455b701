/*
 * Sends the requests of the player list and turns replies into notices for the screen. A reply
 * with a list goes out as getUserInfoOK with the raw reply in its body, which UserList decodes. A
 * reply with relations is stored in the player's data and then announced without its content, so
 * the screen reads it from there. If one of these requests fails, the same notice goes out with
 * the type "err", and the screen takes down its loading tip.
 */
#include "ProxyUserListNet.h"

#include "app/BusinessType.h"
#include "app/ModuleName.h"
#include "module/lists/userlist/constInfo/UserListNames.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"
#include "module/shell/lookUps.h"
#include "module/shell/proxy/ProxyUser.h"

namespace game {

// The plus turns the literal into a plain const char pointer, the type of tell's second parameter.
Handler<> ProxyUserListNet::listFailure()
{
    return handler(this, &ProxyUserListNet::tell, ETUserList::getUserInfoOK, +"err");
}

// Covers the four requests that can fill the screen. UserList asks this when a kind was already
// requested, to tell a reply that is still on its way from one that brought nothing usable.
bool ProxyUserListNet::awaitsList() const
{
    return isWaitingFor(BusinessType::GetList) || isWaitingFor(BusinessType::group_HateList)
        || isWaitingFor(BusinessType::RefreshDomainData) || isWaitingFor(BusinessType::GetDeadlyAreaList);
}

void ProxyUserListNet::GetList(int type, int num, int stamp)
{
    send(BusinessType::GetList, record({ { "type", type }, { "num", num }, { "stamp", stamp } }),
        { .progress = true, .onReply = handler(this, &ProxyUserListNet::onList, false), .onFailure = listFailure() });
}

void ProxyUserListNet::GetGroupEnemyData()
{
    send(BusinessType::group_HateList, record(),
        { .tip = true, .onReply = handler(this, &ProxyUserListNet::onList, true), .onFailure = listFailure() });
}

void ProxyUserListNet::GetLifedeathData()
{
    send(BusinessType::GetDeadlyAreaList, record(),
        { .onReply = handler(this, &ProxyUserListNet::onList, false), .lostText = "", .onFailure = listFailure() });
}

// The guild's reply is marked with groupEnemyData, which the screen tests before returnType. The
// other lists are told apart by returnType alone.
void ProxyUserListNet::onList(bool isOfGuild, const Value& reply)
{
    const auto body = record({ { "type", "ok" }, { "data", reply } });
    if (isOfGuild)
        body.set("groupEnemyData", 1);
    SetNotice(moduleName, ETUserList::getUserInfoOK, body);
}

void ProxyUserListNet::RefreshDomainData(const std::string& areaStr)
{
    // storeRelations has to run ahead of the "ok" notice, because the screen answers that notice
    // by reading the relations again.
    send(BusinessType::RefreshDomainData, record({ { "areaStr", areaStr } }),
        { .progress = true,
            .before = handler(this, &ProxyUserListNet::storeRelations),
            .onReply = handler(this, &ProxyUserListNet::tell, ETUserList::RefreshDomainDataStart, +"ok"),
            .lostText = "",
            .onFailure = handler(this, &ProxyUserListNet::tell, ETUserList::RefreshDomainDataStart, +"err") });
}

// Replaces the one area named by returnArea and leaves the others as they were. If the player's
// data has no relations record, nothing is stored.
void ProxyUserListNet::storeRelations(const Value& reply)
{
    const auto relations = playerData(Root::relations);
    if (!relations.isRecord())
        return;
    if (reply["returnArea"])
        relations.set(reply["returnArea"], reply["returndata"]);
    ProxyUser::DataAddKeyValue(record({ { Root::relations, relations } }));
}

void ProxyUserListNet::CurseMyEnemy(const std::string& uid, int force)
{
    send(BusinessType::CurseLord, record({ { "uid", uid }, { "force", force } }), { .progress = true });
}

void ProxyUserListNet::GrudgeMyEnemy(const std::string& uid)
{
    send(BusinessType::GrudgeLord, record({ { "uid", uid } }), { .progress = true });
}

void ProxyUserListNet::LoadEnemyData(const std::string& uid, const Value& paths)
{
    send(BusinessType::GETINFO_USER, record({ { "p", paths }, { "uid", uid } }),
        { .tip = true, .handOn = Sending::HandOn::nothing, .onOk = handler(this, &ProxyUserListNet::onCurses) });
}

void ProxyUserListNet::onCurses(const Value& reply)
{
    SetNotice(moduleName, ETUserList::loadEnemyDataOK, reply["returndata"]);
}

// Entering is sent as dtype 0 and leaving as 1, so the order of the AreaChange values is part of
// the request.
void ProxyUserListNet::Getindiearea(AreaChange dtype)
{
    send(BusinessType::ChangeDeadlyArea, record({ { "dtype", int(dtype) } }),
        { .tip = true, .onOk = handler(this, &ProxyUserListNet::onAreaChanged, dtype) });
}

// After entering, the area's list is requested at once and its reply fills the screen. After
// leaving, the main menu is ordered to "my" instead.
void ProxyUserListNet::onAreaChanged(AreaChange dtype)
{
    if (dtype == enterArea)
        GetLifedeathData();
    else
        SetNotice(ModuleName::mainuibtn, MainUiEventType::MainUiOrder, "my");
}

}
