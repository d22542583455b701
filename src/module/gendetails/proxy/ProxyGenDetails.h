#pragma once

#include "app/CProxy.h"

namespace game {

/** The requests of the detail screen. Generals are named by their keys. Results come as changes of the player's data.
 */
class ProxyGenDetails final : public CProxy {
public:
    /** With a `useToolType` of 1 it sounds like a tool, with 0 like equipment. */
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

    // The `type` is that of the request, which tells lieutenants from deputies, wives and concubines.
    void SetLigen(int type, const Value& gid, const Value& ligid);
    void RemoveLigen(const Value& gid, int index, int type);
    /** 0 is the wife, 1 a concubine. */
    void RemoveWifes(const Value& gid, int type);

    /** "0" is frenzy, "1" magic. */
    void Possessed(const Value& gid, const std::string& mhtype);
    void SetNickname(const Value& gid, const Value& nickname);
    void GensbeHealthy(const Value& gid);

    // His pet: execute, feed, heal, release, fight.
    void RemoveWochong(const Value& gid);
    void DevourOther(const Value& gid0, const Value& gid1);
    void Liaoshang(const Value& gid);
    void Bingqi(const Value& gid);
    void PetStartFight(const Value& gid, const Value& targetUID);
    /** The other lords come to the screen as the notice "getUserInfoOK". */
    void GetList(int type = 0, int num = 50, int stamp = 1);

private:
    /** Without the progress bar, and without a message when it is lost. */
    void sendQuietly(int type, std::vector<Field> info, const std::string& soundOfSuccess = "");
    void sendPlainly(int type, std::vector<Field> info);
    void sendEquipment(int type, std::vector<Field> info, const std::string& soundOfSuccess);
    void soundIfOk(const std::string& sound, const Value& reply);
    void onList(const Value& reply);
    void onListLost();
};

}
