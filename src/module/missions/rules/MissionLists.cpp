/*
 * Decides from the tables and the player's nodes whether the screen can open, which missions are
 * current or completed, and how an award reads as text. `handlerMissionList` builds both lists
 * anew on each call, with `taskIsCanDO` to spot the completed missions and `canDoByCondition` to
 * tell unlocked ones from locked ones. The result of the picture check is kept outside the object,
 * in a cookie.
 */
#include "MissionLists.h"

#include "app/LanguageInfo.h"
#include "services/Cookie.h"
#include "services/FileManager.h"
#include "services/Resource.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

std::string missionPicturePath(const Value& task)
{
    const auto name = task["urlid"].toText();
    return name.find_first_of("/\\") == name.npos ? Resource::getInstance().GetTruePath("res/mission/" + name + ".jpg")
                                                  : "";
}

MissionLists::Readiness MissionLists::checkData_ready() const
{
    if (data[Root::profile]["getCityNum"].toInt() < 4)
        return Readiness::no4city;
    if (mostCurrent() <= 0)
        return Readiness::dataerr;
    // The check below looks up a file for each mission, so its success is stored and later calls
    // skip it. A failure isn't stored, and the next call checks again.
    auto& store = Cookie::getInstance();
    if (store.rootCookie["missionCookie"]["filePicOK"])
        return Readiness::ok;
    for (int index = 0; index < taskCount(); ++index)
        if (const auto task = taskAt(index); task && !FileManager::getInstance().IsExists(missionPicturePath(task)))
            return Readiness::dataerr;
    store.rootCookie.set("missionCookie", record({ { "filePicOK", true } }));
    store.FlushCookie();
    return Readiness::ok;
}

void MissionLists::handlerMissionList(int missionType)
{
    current = completed = {};
    std::vector<Entry> locked;
    for (int index = 0; index < taskCount(); ++index) {
        const auto task = taskAt(index);
        if (task["visible"] != 1 || task["sortType"] != missionType)
            continue;
        if (!taskIsCanDO(index))
            completed.push_back({ task });
        else if (canDoByCondition(task["condition"]))
            current.push_back({ task });
        else
            locked.push_back({ task, false });
    }
    // Locked missions go last, so the limit drops them first: with a limit of 5, 4 unlocked and 3
    // locked missions leave 4 and 1.
    current.insert(current.end(), locked.begin(), locked.end());
    current.resize(std::min<std::size_t>(current.size(), std::max(mostCurrent(), 0)));
}

bool MissionLists::taskIsCanDO(int index) const
{
    // One attempt with `evaluate` 1 is enough. With `doTimes` 2, `do0` and `do1` are read.
    const auto tried = data[Root::profile]["taskObj"]["done" + std::to_string(index)];
    for (int attempt = 0; attempt < tried["doTimes"].toInt(); ++attempt)
        if (tried["do" + std::to_string(attempt)]["evaluate"] == 1)
            return false;
    return true;
}

bool MissionLists::canDoByCondition(const Value& condition) const
{
    if (condition["num"].toInt() == 0)
        return true;
    if (condition["c0"]["cType"] != 0)
        return false;
    const auto wanted = condition["c0"]["cDate"];
    const auto generals = data[Root::generals]["gens"].fields();
    // A wanted id and its cities share a field name. One general in service must match both; a
    // first city of "-1" accepts him anywhere.
    return std::ranges::all_of(wanted["id"].fields(), [&](const Field& one) {
        const auto cities = wanted["cityID"][one.name];
        return std::ranges::any_of(generals, [&](const Field& own) {
            const auto& general = own.value;
            return isInService(general) && general["id"] == one.value
                && (cities[0] == "-1" || BaseFun::holds(cities, general["cityID"]));
        });
    });
}

std::string MissionLists::getAwardInfo(const Value& award, bool namesGenerals) const
{
    constexpr std::pair<const char*, const char*> resources[] { { "userMoney", "mission_usermoney" },
        { "gameMoney", "mission_gamemoney" }, { "foods", "mission_foods" } };
    std::string props, others;
    for (int number = 0; number < award["num"].toInt(); ++number) {
        const auto part = award["a" + std::to_string(number)];
        if (part["aType"] == 0) {
            // `num` holds the amounts under the same keys as `propID`, so 3 of a prop named "Key"
            // read "Key*3 ".
            for (const auto& [place, id] : part["propID"].fields())
                if (const auto prop = data["propsConProp.data"][propKey(id)])
                    props += prop["name"].toText() + '*' + part["num"][place].toText() + ' ';
        } else if (part["aType"] == 1) {
            for (const auto& [field, unit] : resources)
                if (isSet(part[field]))
                    others += part[field].toText() + LanguageInfo::text(unit) + ' ';
        } else if (part["aType"] == 2 && namesGenerals) {
            for (const auto& id : part["openGenID"].items())
                if (const auto row = data["generalConProp.data"][generalKey(id)])
                    others += generalName(row) + ' ';
        }
    }
    // Props come first, whatever the order of the parts.
    return props + others;
}

}
