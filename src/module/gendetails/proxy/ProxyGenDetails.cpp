/*
 * Turns each action of the detail screen into a request: the public methods pack their arguments
 * into named fields and pass them to one of three senders. `sendQuietly` and `sendEquipment` can
 * play a sound once the reply is ok, and `sendPlainly` and `sendEquipment` ask for the progress
 * bar. `GetList` goes round the senders, calling ServerInterface with its own loading tip and its
 * own handlers for reply and failure.
 */
#include "ProxyGenDetails.h"

#include "app/BusinessType.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"

namespace game {

void ProxyGenDetails::UseTool(const Value& propsid, int num, const Value& gid, int useToolType)
{
    // Without an item or a general nothing is sent, and the caller is not told. A `num` below 1 is
    // raised to 1.
    if (propsid && gid)
        sendEquipment(BusinessType::Use_Tool, { { "propsid", propsid }, { "num", std::max(num, 1) }, { "gid", gid } },
            useToolType ? "CSound_useTool" : "CSound_equip");
}

void ProxyGenDetails::Unwield(const Value& gid, int equiid)
{
    // Slots run from 0 to 3; any other index is dropped without a message.
    if (gid && equiid >= 0 && equiid <= 3)
        sendEquipment(BusinessType::Gen_Unloading_equipped, { { "gid", gid }, { "equiid", equiid } }, "CSound_equip");
}

void ProxyGenDetails::RemoveAmule(const Value& gid, int proct)
{
    sendPlainly(BusinessType::removeAmule, { { "gid", gid }, { "proct", proct } });
}

void ProxyGenDetails::TalentLvUp(const Value& gid) { sendQuietly(BusinessType::TalentLvUp, { { "gid", gid } }); }

void ProxyGenDetails::SkillLearn(const Value& playerID)
{
    sendQuietly(BusinessType::SkillLearn, { { "playerID", playerID } });
}

void ProxyGenDetails::SkillLearnBase(const Value& playerID, const Value& skillID)
{
    sendQuietly(BusinessType::SkillLearnBase, { { "playerID", playerID }, { "skillID", skillID } });
}

void ProxyGenDetails::SkillRefresh(const Value& playerID)
{
    sendQuietly(BusinessType::SkillRefresh, { { "playerID", playerID } });
}

void ProxyGenDetails::SkillLevelup(const Value& playerID, const Value& skillID)
{
    // The sound waits for an ok reply, so a refused request stays silent.
    sendQuietly(BusinessType::SkillLevelup, { { "playerID", playerID }, { "skillID", skillID } }, "CSound_cityLvUp");
}

void ProxyGenDetails::SkillAdvance(const Value& playerID, const Value& skillID, int useMoney)
{
    sendQuietly(BusinessType::SkillAdvance,
        { { "playerID", playerID }, { "skillID", skillID }, { "useMoney", useMoney } }, "CSound_cityGetTax");
}

void ProxyGenDetails::ForgetSkill(const Value& genID, const Value& skillID)
{
    sendPlainly(BusinessType::SkillForget, { { "genID", genID }, { "skillID", skillID } });
}

void ProxyGenDetails::SetLigen(int type, const Value& gid, const Value& ligid)
{
    // Here `type` chooses the request itself and is not one of its fields, unlike in
    // `RemoveWifes`.
    sendPlainly(type, { { "gid", gid }, { "ligid", ligid } });
}

void ProxyGenDetails::RemoveLigen(const Value& gid, int index, int type)
{
    // The index travels as text, so slot 0 is sent as "0".
    sendQuietly(type, { { "gid", gid }, { "liIndex", std::to_string(index) } });
}

void ProxyGenDetails::RemoveWifes(const Value& gid, int type)
{
    sendPlainly(BusinessType::RemoveWife, { { "gid", gid }, { "type", type } });
}

void ProxyGenDetails::Possessed(const Value& gid, const std::string& mhtype)
{
    sendPlainly(BusinessType::RaisePossession, { { "gid", gid }, { "mhtype", mhtype } });
}

void ProxyGenDetails::SetNickname(const Value& gid, const Value& nickname)
{
    sendPlainly(BusinessType::SetGenNickname, { { "gid", gid }, { "nickname", nickname } });
}

void ProxyGenDetails::GensbeHealthy(const Value& gid) { sendPlainly(BusinessType::HealMaimed, { { "gid", gid } }); }

void ProxyGenDetails::RemoveWochong(const Value& gid) { sendPlainly(BusinessType::PetExecute, { { "gid", gid } }); }

void ProxyGenDetails::DevourOther(const Value& gid0, const Value& gid1)
{
    sendPlainly(BusinessType::PetDevour, { { "gid0", gid0 }, { "gid1", gid1 } });
}

void ProxyGenDetails::PetStartFight(const Value& gid, const Value& targetUID)
{
    sendPlainly(BusinessType::PetFight, { { "gid", gid }, { "targetUID", targetUID } });
}

void ProxyGenDetails::Liaoshang(const Value& gid)
{
    sendPlainly(BusinessType::PetHeal, { { "gid", gid }, { "newVer", 1 } });
}

void ProxyGenDetails::Bingqi(const Value& gid) { sendPlainly(BusinessType::PetRelease, { { "gid", gid } }); }

void ProxyGenDetails::GetList(int type, int num, int stamp)
{
    // The tip goes up before the request leaves, and both handlers take it down. A new way out of
    // this request must do so too, or the tip stays on screen.
    ShowLoadingTip();
    ServerInterface(BusinessType::GetList, record({ { "type", type }, { "num", num }, { "stamp", stamp } }),
        handler(this, &ProxyGenDetails::onList), handler(this, &ProxyGenDetails::onListLost), true);
}

void ProxyGenDetails::onList(const Value& reply)
{
    HideLoadingTip();
    // The notice is posted for an empty reply as well, marked "err", so the receiver has to check
    // `type` before it uses `data`.
    SetNotice(ModuleName::genDetails, ETGenDetails::getUserInfoOK,
        record({ { "type", reply ? "ok" : "err" }, { "data", reply["returndata"] } }));
}

void ProxyGenDetails::onListLost()
{
    // No notice is posted on this path; the player just sees the message.
    HideLoadingTip();
    HidePct();
    AddMsg(LanguageInfo::text("shell_load_php_error"));
}

void ProxyGenDetails::sendQuietly(int type, std::vector<Field> info, const std::string& soundOfSuccess)
{
    // An empty sound needs no special case here, as `soundIfOk` ignores it.
    send(type, record(std::move(info)), { .onReply = handler(this, &ProxyGenDetails::soundIfOk, soundOfSuccess) });
}

void ProxyGenDetails::sendPlainly(int type, std::vector<Field> info)
{
    send(type, record(std::move(info)), { .progress = true });
}

void ProxyGenDetails::sendEquipment(int type, std::vector<Field> info, const std::string& soundOfSuccess)
{
    // The sound is hooked in as `before` and not as `onReply`, unlike in `sendQuietly`.
    send(type, record(std::move(info)),
        { .progress = true,
            .before = handler(this, &ProxyGenDetails::soundIfOk, soundOfSuccess),
            .handOn = Sending::HandOn::actsThenUpdates });
}

void ProxyGenDetails::soundIfOk(const std::string& sound, const Value& reply)
{
    // The sound was bound when the request was sent; the reply is added as the second argument
    // when it arrives.
    if (isOk(reply) && !sound.empty())
        PlaySound(sound);
}

}
