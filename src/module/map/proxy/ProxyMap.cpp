#include "ProxyMap.h"

#include "app/BusinessType.h"
#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/map/constInfo/MapNames.h"
#include "module/shell/proxy/ProxyUser.h"
#include "services/Split.h"

namespace game {

namespace {

/** The text between a prefix and a suffix; nullopt if either is missing, or nothing is between them. */
std::optional<std::string> between(std::string_view text, std::string_view start, std::string_view end)
{
    if (!text.starts_with(start) || !text.ends_with(end) || text.size() <= start.size() + end.size())
        return {};
    return std::string(text.substr(start.size(), text.size() - start.size() - end.size()));
}

/** The number that the text begins with; nullopt if it doesn't begin with a digit. */
std::optional<double> leadingNumber(const std::string& text)
{
    const auto digits = text.substr(0, text.find_first_not_of("0123456789"));
    if (digits.empty())
        return {};
    return Value(digits).toNumber();
}

/** The new amounts of food and copper in a reply's updates. */
struct Gains {
    Value city = nullptr; // the last city whose timer was reset
    std::optional<double> foods;
    std::optional<double> gameMoney;

    /** An update is written "root|path|value". */
    void read(const std::string& update)
    {
        const auto parts = BaseFun::split(update, '|');
        if (parts.size() < 3)
            return;
        const auto path = parts[0] + '|' + parts[1];
        if (const auto id = between(path, "1|citys.city", ".timeRe"))
            city = *id;
        else if (path == "0|foods")
            replace(foods, parts[2]);
        else if (path == "0|gameMoney")
            replace(gameMoney, parts[2]);
    }

private:
    static void replace(std::optional<double>& number, const std::string& text)
    {
        if (const auto next = leadingNumber(text))
            number = next;
    }
};

void addRise(const Value& rises, const char* type, const std::optional<double>& now, const Value& before)
{
    const double rise = now.value_or(0) - std::trunc(before.toNumber());
    if (now && rise > 0)
        rises.push(record({ { "type", type }, { "value", rise } }));
}

}

void ProxyMap::CityUpOrGetMoney(int cityId, bool isAuto, bool hide, bool showProgress)
{
    if (cityId < 0)
        return;
    const auto info = record({ { "cityid", cityId } });
    if (hide)
        info.set("hide", 1);
    send(BusinessType::CITY_UP_OR_MONEY, info,
        { .progress = showProgress, .before = handler(this, &ProxyMap::UpDataUserInfo), .quiet = isAuto });
}

void ProxyMap::CitysUpOrGetMoney(const Value& cityIds, bool isAuto)
{
    if (cityIds.size() == 0)
        return;
    const auto cities = list();
    for (const auto& city : cityIds.items())
        cities.push(city.toInt());
    send(BusinessType::CITY_TAX, record({ { "cityArr", cities } }),
        { .once = true, .before = handler(this, &ProxyMap::UpDataUserInfo), .quiet = isAuto });
}

/** Posts the player's gains to the map. Must run before the updates are merged, while the old amounts are cached. */
void ProxyMap::UpDataUserInfo(const Value& reply)
{
    const auto users = GetProxy<ProxyUser>(ModuleName::shell, ShellProxyName::UserData);
    if (!users)
        return;
    const auto& own = ConstInfo::getInstance().uid;
    Gains gains;
    for (const auto& update : reply["update"].items())
        gains.read(update.toText());
    const auto rises = list();
    addRise(rises, "foods", gains.foods, users->GetUserData(own, "0.foods"));
    addRise(rises, "gameMoney", gains.gameMoney, users->GetUserData(own, "0.gameMoney"));
    if (rises.size() > 0)
        SetNotice(ModuleName::map, MapEventType::ModifyFoodOrGameMoney,
            record({ { "cityID", gains.city }, { "modify", rises } }));
}

}
