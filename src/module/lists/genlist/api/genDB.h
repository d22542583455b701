#pragma once

#include "GenListData.h"

#include "module/lists/IRowDB.h"
#include "services/GeneralStats.h"

namespace game {

// Takes a general's record.
inline bool isAtWork(const Value& general) { return general["workType"].toInt() != 0; }

/** Milliseconds until the general's work ends; negative if it is overdue, NaN if unknown. */
double workTimeLeft(const Value& general);
/** True if another of `generals` who can fight stays in this general's city. `table` is the table of generals. */
bool leavesFighterBehind(const std::string& key, const Value& generals, const Value& table);

/** One row of the list. It always belongs to the same general. Its texts are plain, without markup. */
class genDB final : public IRowDB {
public:
    genDB(const Value& general, bool isOwnList);

    /** Recomputes all values from the record. */
    void setGenDataObj(const Value& general);

    const bool isOwnList;
    Value genDataObj; // the record in the cached player data, not a copy
    Value config; // his row in the table of generals
    Value curLiObj; // his maximum stats, from GetLigenData
    BaseFun::Quality quality;
    bool isShowAllInfo = true; // false if his figures are hidden from the player
    bool isMyGenInJail = false;
    int selectIndex = -1; // his position in the selection, or -1

    std::string gid() const { return genDataObj["gid"].toText(); }
    std::string key() const { return "g" + gid(); }
    std::string genName() const;
    std::string master() const;
    std::string cityName() const { return data.cityNameOf(genDataObj); }
    std::string genAttribute() const;
    std::string GenNickname() const;
    /** His level by his experience, counted from 0. It is shown even if his figures are hidden. */
    int levelByExp() const { return BaseFun::GetLevel(genDataObj["exp"], data.Data_PubInfo["levelExp"]); }

    // The figures.
    std::string meritorious() const { return shown(genDataObj["mer"].toText()); }
    std::string attack() const { return shown(equipped["pgongji"].toText()); }
    std::string defense() const { return shown(equipped["pfangyu"].toText()); }
    std::string speed() const { return shown(equipped["psudu"].toText()); }
    std::string attackMix() const { return shown(attack() + "/" + curLiObj["maxgongji"].toText()); }
    std::string defenseMix() const { return shown(defense() + "/" + curLiObj["maxfangyu"].toText()); }
    std::string speedMix() const { return shown(speed() + "/" + curLiObj["maxsudu"].toText()); }
    std::string life() const { return shown(genDataObj["life"].toText()); }
    std::string maxLife() const { return shown(genDataObj["maxLife"].toText()); }
    std::string loyalty() const;
    std::string curCombatPower() const;
    std::string maxCombatPower() const;
    /** Unlike the others this returns markup, with the life coloured. */
    std::string lifeAndMax() const;
    std::uint32_t lifeColor() const;

    /** The text that a column's label names. */
    std::string text(const std::string& label) const;

    /** The post that he holds in his city ("arr0", "arr1" or "arr2"), or "null". */
    std::string getApplintType() const;
    Value getApplintArr(const std::string& key) const { return list(data.cityOf(genDataObj)[key].items()); }
    bool holdsPost() const { return getApplintType() != "null"; }

    /** True if he serves the player in an own city, has free points, and has a stat below its maximum. */
    bool isCanAssignedAttribute() const;
    /** The merit that his next rank needs; 0 when there is none. */
    int meritForNextPost() const { return data.Data_PostsConf["needMer"][genDataObj["post"].toInt() + 1].toInt(); }
    bool hasMeritForNextPost() const
    {
        return meritForNextPost() != 0 && genDataObj["mer"].toInt() >= meritForNextPost();
    }

private:
    std::string shown(const std::string& figure) const;
    bool isAllPropertyLimitReached() const;

    const GenListData& data = GenListData::getInstance();
    Value equipped; // his current stats, from GetGenEquipData
};

using GenRows = std::vector<Ref<genDB>>;

}
