/*
 * Fills a city's record from separate sources: `parse3` reads the fixed texts, `copyParse1` takes
 * them and the position from another record, and `parse2` reads the changing state. They write
 * different fields, except that `parse3` and `parse2` both set `id`.
 */
#include "CityVo.h"

#include "words/words.h"

namespace game {

std::string CityVo::getID(std::string_view key)
{
    constexpr auto digits = "0123456789";
    const auto last = key.find_last_of(digits);
    if (last == std::string_view::npos)
        return {};
    // In "city12" the last digit is at 5 and the last other character before it at 3, so the
    // number starts at 4. A key of digits alone has no such character and starts at 0.
    const auto before = key.find_last_not_of(digits, last);
    const auto first = before == std::string_view::npos ? 0 : before + 1;
    return std::string(key.substr(first, last + 1 - first));
}

void CityVo::parse3(const Value& city, const std::string& key)
{
    intro = city["intro"].toText();
    name = city["name"].toText();
    traffic = city["traffic"].toText();
    id = getID(key);
}

void CityVo::parse2(const Value& city)
{
    status = city["status"].toText();
    joblessGenArr = city["joblessGenArr"];
    spyTime = city["spyTime"].toInt();
    level = city["level"].toText();
    prisonGenArr = city["prisonGenArr"];
    masterID = city["masterID"].toText();
    id = city["id"].toText();
    onJobGenArr = city["onJobGenArr"];
    timeRe = city["timeRe"].toInt();
    workGenArr = city["workGenArr"];
    pNum = city["pNum"].toText();
    cid = city["cid"].toText();
    ctype = city["ctype"].toText();
    life = city["life"].toInt();
    maxLife = city["maxLife"].toInt();
    spy = isSpiedOn(city);
    isWar = city["isWar"].toInt();
    timeAll = city["timeAll"].toInt();
}

void CityVo::copyParse1(const CityVo& other)
{
    x = other.x;
    y = other.y;
    w = other.w;
    h = other.h;
    name = other.name;
    traffic = other.traffic;
    intro = other.intro;
}

void CityVo::clear()
{
    // An empty `cid` is enough for `CityLook` to draw no tower. The other state stays as it was
    // until the next `parse2`.
    cid.clear();
    ctype.clear();
}

std::string CityVo::toString() const
{
    return "cityId = " + id + ",x = " + Value(x).toText() + ",y = " + Value(y).toText() + ",name = " + name;
}

}
