#pragma once

#include "app/CProxy.h"
#include "module/lists/genlist/constInfo/GenListNames.h"

namespace game {

/**
 * Sends the orders for generals to the game server. Generals are passed by key, such as "g7". Negative money is ingots.
 * With `hide`, the server puts its message into "hideAct" instead of the acts. Nothing is sent for invalid arguments.
 */
class ProxyGenList final : public CProxy {
public:
    // A general's `workType`. From `firstPractice` on, work takes hours.
    static constexpr int Work_Rest = 1;
    static constexpr int Work_Move = 2;
    static constexpr int Work_Repair = 3;
    static constexpr int Work_SearchGen = 4;
    static constexpr int Work_DoActToGen = 5;
    static constexpr int Work_GetCityInfo = 6;
    static constexpr int Work_Rescue = 7;
    static constexpr int Work_Domestication = 8;
    static constexpr int firstPractice = 100;
    static constexpr int Work_Business = 101;
    static constexpr int Work_Bandits = 102;
    static constexpr int Work_IncreasePopulation = 103;
    static constexpr int Work_CollectionForage = 104;
    static constexpr int Work_Lecture = 105;
    static constexpr int Work_Treasure = 106;
    static constexpr int Work_Teach = 107;
    static constexpr int Work_Exercise = 108;
    static constexpr int Work_Compilation = 109;
    static constexpr int Work_GiveLessons = 110;
    static constexpr int Work_BuildingBridges = 111;

    // The kinds of `DoActToGen`.
    static constexpr int Atype_alienate = 0; // lowers the target's loyalty
    static constexpr int Atype_zhaomu = 1; // enlists a free general
    static constexpr int Atype_amnesty = 2; // recruits another lord's general

    // The kinds of `DoActToCellGen`, which acts on a prisoner.
    static constexpr int Cell_Atype_amnesty = 0;
    static constexpr int Cell_Atype_inducements = 1;
    static constexpr int Cell_Atype_zheru = 2; // humiliation
    static constexpr int Cell_Atype_honeyTrap = 3;
    static constexpr int Cell_Atype_lingru = 4; // torture
    static constexpr int Cell_Atype_chusi = 5; // execution
    static constexpr int Cell_Atype_released = 6;

    /** Empty for work that can't be ordered in a batch. */
    static std::string getWorkName(int workType);
    /** The fields of the last "msg" act, starting with "msg"; empty if there is no such act. */
    static std::vector<std::string> lastMessage(const Value& acts);

    /** Hands in finished work. Unfinished work is sped up for `accelerate` ingots or, with 0, stopped. */
    void FinishWork(
        const std::string& gid, bool finished = false, int accelerate = 0, bool hide = false, bool progress = true);
    /** `ability` lists the new attack, defence, speed and maximum life. */
    void AllocatedProperty(
        const std::string& gid, const Value& ability, bool hide = false, bool progress = true, int dou = 0);
    void HrReward(const std::string& gid, int money);
    void HrAppointment(const std::string& gid, int post, bool hide = false, bool progress = true);
    void HrStepDown(const std::string& gid);
    void HrLieutenant(const std::string& gid, const std::string& ligid);
    void QuickRest(const Value& gids);
    void banquetMinisters(int money);

    void StartWork(
        const std::string& gid, int workType, std::optional<int> time = {}, bool hide = false, bool progress = true);
    void PracticeBusiness(const std::string& gid, int hours, bool hide = false, bool progress = true);
    void PracticeBandits(const std::string& gid, int hours, bool hide = false, bool progress = true);
    void PracticeIncreasePopulation(const std::string& gid, int hours, bool hide = false, bool progress = true);
    void PracticeCollectionForage(const std::string& gid, int hours, bool hide = false, bool progress = true);
    void PracticeLecture(const std::string& gid, int hours, bool hide = false, bool progress = true);
    void PracticeTreasure(const std::string& gid, bool hide = false, bool progress = true);
    void DoActRest(const std::string& gid, int seconds, bool hide = false, bool progress = true);
    void GenMove(const std::string& gid, int destcity);
    void searchGen(const std::string& gid);
    // The uids are "-1" for the player's own world.
    void GetCityInfo(const std::string& gid, int cityid, const std::string& iuid);
    void DoActToGen(const std::string& gid, const std::string& agid, int money, const std::string& auid, int atype);
    void DoActToRescue(
        const std::string& gid, const std::string& sgid, const std::string& scityid, const std::string& suid);
    /** `number` is the tamer's id, without the "g". */
    void DomesticationGen(const std::string& target, const std::string& number);

    void DoActToCellGen(const std::string& gid, int dotype, int money = 0, int killType = -1);
    void KillWokou(const std::string& gid);

private:
    using FollowUp = void (ProxyGenList::*)(const Value& reply);

    void practise(const std::string& gid, int workType, int hours, bool hide, bool progress);
    /** Adds `gid` to the fields; sends nothing if it is empty. */
    void order(int type, const std::string& gid, std::vector<Field> fields = {}, bool hide = false,
        bool progress = true, FollowUp followUp = &ProxyGenList::passTipOn);
    void request(int type, const Value& info, bool progress, FollowUp followUp);

    void passTipOn(const Value& reply);
    void resumeAttack(const Value& reply);
    void showFinding(const Value& reply);
};

}
