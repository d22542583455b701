// What the client itself does with the player's data: it counts generals, and collects finished work and due taxes.

#include "ProxyFixedData.h"
#include "ProxyUser.h"

#include "app/ConstInfo.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "module/lists/genlist/proxy/ProxyGenList.h"
#include "module/map/constInfo/MapNames.h"
#include "module/map/proxy/ProxyMap.h"
#include "services/CWeb.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

namespace {

// A count of calls to OnEnterFrame, not a time: at a rate of 30 it would be 150, and slower frames
// stretch the wait.
constexpr int framesBetweenActs = 5 * ConstInfo::FrameRate_Nomal;

/** Which post of the city the general holds, from 1; 0 for none. */
int postOf(const Value& key, const Value& city)
{
    int post = 0;
    // The order of the names gives the number: a key found in "arr1" yields 2. A key held in two
    // of the lists gets the lower number.
    for (const auto* appointed : { "arr0", "arr1", "arr2" }) {
        ++post;
        if (BaseFun::holds(city[appointed], key))
            return post;
    }
    return 0;
}

/** Whether the general works for the lord whose city this is. */
bool isOfTheCity(const Value& general, const Value& city)
{
    if (general["unem"].toInt() != Standing::serving)
        return false;
    // In the lord's own city isLordsGeneral decides. Elsewhere the general and the city must name
    // the same master, compared as text.
    return isLordsCity(city) ? isLordsGeneral(general) : general["masterID"].toText() == city["masterID"].toText();
}

}

void ProxyUser::OnEnterFrame()
{
    // Stands before the frame count so that covering goes on at every frame, not just when the
    // cities get their turn.
    if (isCovering)
        coverOldFigures();
    // The count is tested before it is raised, so with a limit of 150 the first 150 calls return
    // here and the 151st acts.
    if (frames++ < framesBetweenActs)
        return;
    frames = 0;
    AppointCityAct();
}

// Works in two passes: the first sorts the generals' keys by city and list, the second compares
// the result with the lists the cities hold. Although const, it writes into the player's records,
// and it returns just the lists whose contents it replaced.
std::vector<BaseFun::Change> ProxyUser::Statistics(const std::string& uid) const
{
    const auto cities = GetUserData(uid, Collection::cities);
    std::unordered_map<std::string, std::vector<Value>> counted; // as in "city3.onJobGenArr"
    for (const auto& [key, general] : GetUserData(uid, Collection::generals).fields()) {
        // Must give the same text as the key of the city's record, because the second pass looks
        // the lists up by that key.
        const auto cityKey = "city" + general["cityID"].toText();
        const auto city = cities[cityKey];
        // A general whose city is not among this user's cities is not counted and keeps the
        // appointType it had.
        if (!city.isRecord() || !general.isRecord())
            continue;
        general.set("appointType", postOf(key, city));
        const auto count = [&](const char* name) { counted[cityKey + '.' + name].push_back(key); };
        const int state = general["unem"].toInt();
        if (state == Standing::free)
            count("joblessGenArr");
        else if (state == Standing::jailed)
            count("prisonGenArr");
        else if (state != Standing::hidden && isOfTheCity(general, city)) {
            // A working general is counted twice, here and in "workGenArr", so the second list is
            // always a part of the first.
            count("onJobGenArr");
            if (general["workType"].toInt() != 0)
                count("workGenArr");
        }
    }

    std::vector<BaseFun::Change> changes;
    for (const auto& [key, city] : cities.fields())
        for (const auto* name : { "onJobGenArr", "workGenArr", "prisonGenArr", "joblessGenArr" }) {
            const auto path = key.toText() + '.' + name;
            // The lookup creates an empty list for a path that no general reached, so a city that
            // lost its last general has its old list emptied.
            const auto& now = counted[path];
            if (const auto generals = city[name]; !generals.isList()) {
                // A list that was missing is filled in without being reported as a change.
                city.set(name, list(now));
            } else if (generals.items() != now) {
                // Refills the list that was read from the city instead of setting a new one, and
                // hands that same value to the change.
                generals.clear();
                for (const auto& general : now)
                    generals.push(general);
                changes.push_back({ "1.citys." + path, generals });
            }
        }
    return changes;
}

void ProxyUser::AppointCityAct()
{
    const auto& player = ConstInfo::getInstance();
    if (!player.isLogin || app().clock.now() < restsUntil || View::getInstance().isShown(ModuleName::fight))
        return;
    // Comes before the check below, so finished work is collected even when that check holds the
    // cities back.
    AutoFinishWork();
    if (CWeb::getInstance().GetSingleNum() > 0)
        return;
    const auto cities = GetUserData(player.uid, "1.citys");
    if (!cities)
        return;
    // Stops at the first city that led to a call on the map, so one round handles at most one city
    // and the others wait for later rounds.
    for (const auto& [key, city] : cities.fields())
        if (isLordsCity(city) && CityGetTaxOrLvUpOver(city))
            return;
}

// Returns true once it has called the map, which ends the caller's search; false lets the caller
// try the next city.
bool ProxyUser::CityGetTaxOrLvUpOver(const Value& city)
{
    if (city["timeRe"].toInt() != 0 || city["arr0"].size() != 2)
        return false;
    const auto map = GetProxy<ProxyMap>(ModuleName::map, MapProxyName::Map);
    if (!map)
        return false;
    const int id = city["cid"].toInt();
    if (city["status"].toInt() == CityStatus::collecting)
        map->CitysUpOrGetMoney(list({ id }), true);
    else
        map->CityUpOrGetMoney(id, true, true, false);
    return true;
}

void ProxyUser::AutoFinishWork()
{
    const auto& settings = ConstInfo::getInstance();
    const auto player = GetUserData(settings.uid, "0");
    const auto pubinfo
        = GetProxy<ProxyFixedData>(ModuleName::shell, ShellProxyName::FixedData)->GetFixedData("pubinfo.data");
    const auto granted = pubinfo["privilegeObj"]["privilege22"]["ratio"];
    // The player's VIP level picks the entry of the privilege table, and a ratio of 0 turns
    // automatic finishing off.
    if (!player || granted[player["vipLevel"].toInt()].toInt() == 0)
        return;
    const auto orders = GetProxy<ProxyGenList>(ModuleName::genList, GenListProxyName::GenOrder);
    if (!orders)
        return;
    for (const auto& [key, general] : GetUserData(settings.uid, "2.gens").fields()) {
        const auto work = general["workObj"];
        if (!isInService(general) || general["workType"].toInt() != ProxyGenList::Work_Rest || !work)
            continue;
        // The start is parsed to milliseconds while needtime is in seconds, so a needtime of 90
        // adds 90000.
        const auto end = BaseFun::CreateDate(work["starttime"].toText()).time + work["needtime"].toNumber() * 1000;
        // Work that ends at this very moment counts as finished. The loop carries on afterwards,
        // so several generals can be finished in one round.
        if (end <= settings.GET_SYSTEMTIME().time)
            orders->FinishWork(key.toText(), true, 0, true, false);
    }
}

}
