#include "cityDetail.h"

#include "module/citydetail/constInfo/CityDetailNames.h"
#include "module/shell/proxy/ProxyFixedData.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

Value cityDetail::GetEventStartObj(const std::string& action, const Value& number, const Value& city,
    const Value& cityConfData, const std::string& uid) const
{
    const auto pubinfo = ProxyFixedData::lookUp("pubinfo.data");
    const auto start
        = record({ { "type", action }, { "cid", number }, { "cityName", cityConfData["name"] }, { "start", 1 },
            { "startUid", uid }, { "cityLevel", city["level"] }, { "cityActGenNumArr", pubinfo["cityActGenNumArr"] } });
    if (action == ETCityDetail::diebao)
        start.set("genDBLevel", pubinfo["intelligenceLevel"][isOwnWorld() ? 0 : 1]);
    return start;
}

int cityDetail::GetFightCountdownTime(const Value& city, int loginDays, int interval, int attackTimes, int attackLimit,
    int vipMinus, const Value& godData) const
{
    const int kind = city["ctype"].toInt();
    if (!isOwnWorld() || loginDays <= 1 || (kind != 2 && kind != 3))
        return -1;
    if (attackTimes <= attackLimit)
        return 0;
    const auto lastFight = city["fieldWarTime"];
    if (!lastFight || lastFight == "0")
        return -1;
    int wait = interval - vipMinus;
    if (isBlessed(kind == 2 ? "god1" : "god2", godData))
        wait >>= 1;
    const double passed = serverMilliseconds() - BaseFun::CreateDate(lastFight.toText()).time;
    return std::max(static_cast<int>(wait - passed / 1000), 0);
}

}
