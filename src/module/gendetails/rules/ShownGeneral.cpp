/*
 * Looks up a general by key and owner and computes once what the detail screen shows of him. The
 * constructor does the work, and the methods then read its results together with the settings. The
 * object is a snapshot, so build a new one after his data change.
 */
#include "ShownGeneral.h"

#include "module/shell/lookUps.h"
#include "words/words.h"

namespace game {

namespace {

bool isHasDB(const Value& general, const Value& city)
{
    const bool isJailed = isLordsGeneral(general) && general["unem"].toInt() == Standing::jailed;
    // In the player's own world a city of his or a jailed general is enough; elsewhere the general
    // must be jailed and have the player as master. Spying opens the figures in either case.
    const bool isKnown
        = isOwnWorld() ? (city && isLordsCity(city)) || isJailed : isJailed && general["masterID"] == ownUid();
    return isKnown || isSpiedOn(city);
}

}

ShownGeneral::ShownGeneral(const std::string& key, const std::string& owner)
    : key(key)
    , owner(owner)
    , record(playerData(Collection::generals, owner)[key])
{
    // All other members keep their defaults, so check `record` first.
    if (!record)
        return;
    row = generalRow(record["id"]);
    const auto city = cityRecord(record["cityID"].toInt(), owner);
    genDetailShowMyGen = city && isLordsCity(city) && owner == ownUid();
    isShowMyGen = genDetailShowMyGen && isInService(record);
    genDetailDB = isHasDB(record, city);

    const auto settings = pubinfo(), generals = tableData("generalConProp");
    talent = genRules::GetGenTalentInfo(record, settings);
    quality = BaseFun::GetGenNameColor(row);
    equipment = BaseFun::GetGenEquipData(
        record, tableData("propsConProp"), settings, playerData(Root::generals, owner)["possessedRatio"], generals);
    people = BaseFun::GetLigenData(record, generals, settings["genAddAssistantPer"].toNumber(), settings);
    // Needs `people`, so it comes after GetLigenData.
    awakening = BaseFun::GetGenAwaken(record, people, settings);
}

bool ShownGeneral::hasReached(const char* setting) const
{
    // Levels are stored from 0: a stored 9 meets a setting of 10.
    return record["level"].toNumber() + 1 >= pubinfo()[setting].toNumber();
}

int ShownGeneral::slotsOf(int page) { return page == 0 ? 2 : pubinfo()["pianjiangMaxNum"].toInt(); }

std::string ShownGeneral::follower(int page, int slot) const
{
    return people[(page == 0 ? "li" : "pian") + std::to_string(slot)].otherwise("").toText();
}

int ShownGeneral::lastFilledSlot(int page) const
{
    int slot = slotsOf(page) - 1;
    while (slot >= 0 && follower(page, slot).empty())
        --slot;
    return slot;
}

}
