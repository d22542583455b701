/*
 * Sends the card's requests to the server and turns the replies into notices under the module's
 * name. Removing a debuff and handling VIP share one reply handler, while a rename also resets the
 * name used in chat.
 */
#include "ProxyUserDetail.h"

#include "app/BusinessType.h"
#include "module/details/userdetail/constInfo/UserDetailNames.h"
#include "module/shell/lookUps.h"
#include "services/Stream.h"
#include "words/words.h"

namespace game {

void ProxyUserDetail::GetUserExpData(int usetype, const std::string& honorNum)
{
    // Outside 0 to 2 nothing is sent, so no notice follows either.
    if (usetype >= 0 && usetype <= 2)
        send(BusinessType::honour,
            record({ { "usetype", usetype }, { "honorNum", honorNum }, { "callBackObj", usetype } }),
            { .progress = true,
                .handOn = Sending::HandOn::nothing,
                .onReply = handler(this, &ProxyUserDetail::onStatus),
                .quiet = true });
}

void ProxyUserDetail::loadToChangeUserName(const std::string& name)
{
    // An empty name goes out as null. Failure leads to the same handler as success, so
    // Net_ChangeNameComp is posted in both cases.
    send(BusinessType::ChangeUserName, record({ { "nickName", name.empty() ? Value(nullptr) : codedName(name) } }),
        { .onReply = handler(this, &ProxyUserDetail::onRenamed),
            .onFailure = handler(this, &ProxyUserDetail::onRenamed) });
}

void ProxyUserDetail::HandleVip(int level)
{
    // For -1 the record stays empty; level 3 sends vipLevel 3.
    send(BusinessType::HandleVip, level == -1 ? record() : record({ { "vipLevel", level } }),
        { .onReply = handler(this, &ProxyUserDetail::onSettled) });
}

void ProxyUserDetail::RemoveDebuff()
{
    send(BusinessType::RemoveAfflictions, record(), { .onReply = handler(this, &ProxyUserDetail::onSettled) });
}

void ProxyUserDetail::onStatus(const Value& reply)
{
    SetNotice(moduleName, ETUserDetail::Net_LoadUserStatusDescComp, record({ { "desc", reply["returndata"] } }));
}

void ProxyUserDetail::onRenamed()
{
    ResetChatRoomName();
    SetNotice(moduleName, ETUserDetail::Net_ChangeNameComp);
}

void ProxyUserDetail::onSettled() { SetNotice(moduleName, ETUserDetail::Net_HandleVip); }

void ProxyUserDetail::ResetChatRoomName() const
{
    // Without a nickname in the player's data the chat account is not reset.
    if (const auto name = playerData("4.nickName"))
        Stream::getInstance().ResetAccount(ownUid(), decodedName(name), "-1", 1);
}

}
