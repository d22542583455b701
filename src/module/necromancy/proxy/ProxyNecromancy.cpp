/*
 * Sends the market's requests and turns the replies into notices for the screen. Requests other
 * than the random draw go through one helper that sets the common options. The proxy's own state
 * here is the lord asked for last, which decides whether a reply is still wanted.
 */
#include "ProxyNecromancy.h"

#include "app/BusinessType.h"
#include "module/necromancy/constInfo/NecromancyNames.h"

namespace game {

void ProxyNecromancy::LoadRandUser(int num)
{
    const auto onPlayers = handler(this, &ProxyNecromancy::onPlayers);
    // A failure runs the same handler with an empty value, so the screen is still told that the
    // draw has ended, with no players.
    send(BusinessType::necromancy_rand, record({ { "num", num } }),
        { .tip = true, .onReply = onPlayers, .onFailure = handler(this, &ProxyNecromancy::onPlayers, Value()) });
}

void ProxyNecromancy::GetUserBackData(const std::string& uid)
{
    // Set before sending, so that replies to earlier requests can be recognised.
    wantedLord = uid;
    ask(BusinessType::necromancy_getdata, record({ { "uid", uid } }), handler(this, &ProxyNecromancy::onGenerals, uid));
}

void ProxyNecromancy::KillGen(const std::string& gid)
{
    ask(BusinessType::necromancy_kill, record({ { "gid", gid }, { "newV", 1 } }),
        handler(this, &ProxyNecromancy::onKilled));
}

void ProxyNecromancy::BuyGen(const std::string& gid, const std::string& uid, int getAll, int keepPoss, int free)
{
    ask(BusinessType::necromancy_buy,
        record({ { "gid", gid }, { "uid", uid }, { "free", free }, { "getAll", getAll }, { "keepPoss", keepPoss },
            { "newV", 1 } }),
        handler(this, &ProxyNecromancy::onBought));
}

void ProxyNecromancy::LockGen(const std::string& gid, int type)
{
    // Shares the purchase's handler, so a lock is also announced as buyGensOK.
    ask(BusinessType::necromancy_lock, record({ { "gid", gid }, { "type", type } }),
        handler(this, &ProxyNecromancy::onBought));
}

void ProxyNecromancy::ask(int type, const Value& info, const Reply& onReply)
{
    // Only the loading of a lord's generals is sent as quiet.
    send(type, info, { .tip = true, .onReply = onReply, .quiet = type == BusinessType::necromancy_getdata });
}

void ProxyNecromancy::onPlayers(const Value& reply)
{
    SetNotice(moduleName, NecromancyEventType::randSomeUserOK, reply["returndata"]);
}

void ProxyNecromancy::onGenerals(const std::string& uid, const Value& reply)
{
    // If lord A is asked for and then lord B, a late reply for A is dropped and cannot replace B's
    // generals.
    if (uid == wantedLord)
        SetNotice(moduleName, NecromancyEventType::getuserBackDataOK, reply["returndata"]);
}

void ProxyNecromancy::onKilled(const Value& reply)
{
    if (isOk(reply))
        SetNotice(moduleName, NecromancyEventType::killGensOK);
}

void ProxyNecromancy::onBought(const Value& reply)
{
    // A reply that is not ok still counts when it asks for a refresh, so the screen gets the same
    // notice as after a purchase.
    if (isOk(reply) || reply["returndata"]["refresh"] == 1)
        SetNotice(moduleName, NecromancyEventType::buyGensOK);
}

}
