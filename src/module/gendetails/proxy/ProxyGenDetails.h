#pragma once

#include "app/CProxy.h"

namespace game {

/** The requests of the detail screen. Generals are passed by key. Results arrive as changes of the player's data. */
class ProxyGenDetails final : public CProxy {
public:
    /** `useToolType` selects the sound: 1 for a tool, 0 for equipment. */
    void UseTool(const Value& propsid, int num, const Value& gid, int useToolType = 0);
    void Unwield(const Value& gid, int equiid);
    void RemoveAmule(const Value& gid, int proct);
    void TalentLvUp(const Value& gid);

    void SkillLearn(const Value& playerID);
    void SkillLearnBase(const Value& playerID, const Value& skillID);
    void SkillRefresh(const Value& playerID);
    void SkillLevelup(const Value& playerID, const Value& skillID);
    void SkillAdvance(const Value& playerID, const Value& skillID, int useMoney);
    void ForgetSkill(const Value& genID, const Value& skillID);

    // `type` is the request type, which differs for lieutenants, deputies, wives and concubines.
    void SetLigen(int type, const Value& gid, const Value& ligid);
    void RemoveLigen(const Value& gid, int index, int type);
    /** `type` is 0 for the wife, 1 for a concubine. */
    void RemoveWifes(const Value& gid, int type);

    /** `mhtype` is "0" for frenzy, "1" for magic. */
    void Possessed(const Value& gid, const std::string& mhtype);
    void SetNickname(const Value& gid, const Value& nickname);
    void GensbeHealthy(const Value& gid);

    // Requests for the pet: execute, feed, heal, release, fight.
    void RemoveWochong(const Value& gid);
    void DevourOther(const Value& gid0, const Value& gid1);
    void Liaoshang(const Value& gid);
    void Bingqi(const Value& gid);
    void PetStartFight(const Value& gid, const Value& targetUID);
    /** Requests the opponents for a pet fight. The reply is posted as the notice "getUserInfoOK". */
    void GetList(int type = 0, int num = 50, int stamp = 1);

private:
    /** Without the progress bar. */
    void sendQuietly(int type, std::vector<Field> info, const std::string& soundOfSuccess = "");
    void sendPlainly(int type, std::vector<Field> info);
    void sendEquipment(int type, std::vector<Field> info, const std::string& soundOfSuccess);
    void soundIfOk(const std::string& sound, const Value& reply);
    void onList(const Value& reply);
    void onListLost();
};

}
