#pragma once

#include "GenListData.h"

#include "module/lists/IRowDB.h"
#include "services/GeneralStats.h"

namespace game {

/** A general's `unem`. */
enum GenState { genEmployed, genFree, genHidden, genJailed };

// By a general's record.
inline bool isAtWork(const Value& general) { return general["workType"].toInt() != 0; }
/** He serves the listed lord. */
inline bool servesHisLord(const Value& general)
{
    return general["gtype"].toInt() == 0 && general["unem"].toInt() == genEmployed;
}
/** Milliseconds from now to the end of his work; below 0 when that is past, no number when it can't be told. */
double workTimeLeft(const Value& general);

/** One general as the list shows him. A row stays with its general for life. Its texts are plain, without markup. */
class genDB final : public IRowDB {
public:
    genDB(const Value& general, bool isOwnList);

    /** Computes everything anew. */
    void setGenDataObj(const Value& general);

    const bool isOwnList;
    Value genDataObj; // the record in the lord's tree itself
    Value config; // his row in the table of generals
    Value curLiObj; // the most that he can reach
    BaseFun::Quality quality;
    bool isShowAllInfo = true; // else his figures are hidden, as nobody has spied on his city
    bool isMyGenInJail = false;
    int selectIndex = -1; // his place in the selection

    std::string gid() const { return genDataObj["gid"].toText(); }
    std::string key() const { return "g" + gid(); }
    std::string genName() const;
    std::string master() const;
    std::string cityName() const { return data.cityNameOf(genDataObj); }
    std::string genAttribute() const;
    std::string GenNickname() const;
    /** From 0, by his experience; it shows even when his figures don't. */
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
    /** This one is markup, with the life in its colour. */
    std::string lifeAndMax() const;
    std::uint32_t lifeColor() const;

    /** The text that a column's label names. */
    std::string text(const std::string& label) const;

    /** The list of posts of his city that holds him, or "null". */
    std::string getApplintType() const;
    Value getApplintArr(const std::string& key) const { return list(data.cityOf(genDataObj)[key].items()); }
    bool holdsPost() const { return getApplintType() != "null"; }

    /** He has free points, and something to spend them on. */
    bool isCanAssignedAttribute() const;
    /** The merit that his next rank needs; 0 when there is none. */
    int meritForNextPost() const { return data.Data_PostsConf["needMer"][genDataObj["post"].toInt() + 1].toInt(); }

private:
    std::string shown(const std::string& figure) const;
    bool isAllPropertyLimitReached() const;

    const GenListData& data = GenListData::getInstance();
    Value equipped; // his present figures
};

using GenRows = std::vector<Ref<genDB>>;

}
