// What the player is told about the shown world, and what his spies know of its cities.

#include "CMap.h"
#include "WorldTipBars.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/map/CCityDB.h"
#include "module/msgline/constInfo/MsgLineNames.h"
#include "services/Utilities.h"
#include "toolkit/CTextLine.h"

namespace game {

namespace {

constexpr double second = 1000, minute = 60 * second, hour = 60 * minute, day = 24 * hour;
constexpr int usualCities = 42; // of a world, where the rules don't tell

// How the message line shows a text: until another comes, before all that waits.
constexpr auto untilUnlocked = CTextLine::TEXTSTYLE_LOCK | CTextLine::TEXTSTYLE_CLEAR;

/** Milliseconds until the moment that a text tells; 0 for none. */
double timeUntil(const Value& date)
{
    return date && date != "0"
        ? BaseFun::CreateDate(date.toText()).time - ConstInfo::getInstance().GET_SYSTEMTIME().time
        : 0;
}

/** The cities of the world's lord on the own map need no spies. */
bool isKnown(const Value& city)
{
    return ConstInfo::getInstance().currentMapUid == ConstInfo::getInstance().uid && city["ctype"].toInt() == 0;
}

}

void CMap::ShowMasterID(const std::string& text, bool force)
{
    if (std::exchange(MasterStr, text) == text && !force)
        return;
    SetNotice(ModuleName::MsgLine, MsgLineCommandName, record({ { "type", ETMsgLine::Unlock } }));
    SetNotice(ModuleName::MsgLine, MsgLineCommandName,
        record({ { "type", ETMsgLine::AppendText }, { "text", text }, { "style", text == " " ? 0u : untilUnlocked } }));
}

void CMap::RefreshTip()
{
    const auto tipData = mapSwitch.tipData;
    if (!tipData || isOwnWorld()) {
        ReleaseTip();
        return;
    }
    if (!tipBars)
        add(tipBars = make<WorldTipBars>());
    const auto& lord = otherUserData ? otherUserData : userData;
    const int known = pubinfoConData["canOwnCityNumArr"][lord["isTwo"].toInt()].toInt();
    const double canOwnCityNum = known > 0 ? known : usualCities;
    const auto nickName = tipData["nickName"].toText();
    tipBars->RefreshTipData(nickName.empty() ? ConstInfo::getInstance().currentMapUid : nickName,
        tipData["getCityNum"].toInt() / canOwnCityNum * 100);
    tipBars->RefreshAtkNum(GetAtkNum());
    ShowAtkMsg();
}

void CMap::ReleaseTip()
{
    if (const auto shown = std::exchange(tipBars, nullptr))
        remove(*shown);
}

/** Attacks on other lords that are left for today. */
int CMap::GetAtkNum() const
{
    const auto last = userData["attackOtherPlayerTime"].toText();
    const bool isToday
        = !last.empty() && ConstInfo::getInstance().GET_SYSTEMTIME().time - BaseFun::CreateDate(last, true).time <= day;
    const int used = isToday ? userData["attackOtherPlayerTimes"].toInt() : 0;
    return std::max(0, userData["canAttackOtherPlayerTimes"].toInt() - used);
}

void CMap::ShowAtkMsg()
{
    StartModule(ModuleName::MsgLine);
    if (isOwnWorld())
        return;
    const auto safe = protection(), absent = inactivity();
    if (!safe.empty())
        ShowMasterID(safe);
    if (!absent.empty())
        ShowMasterID(absent, true);
    if (safe.empty() && absent.empty())
        SetNotice(ModuleName::MsgLine, MsgLineCommandName, record({ { "type", ETMsgLine::Close } }));
}

/** How long nobody may attack the shown lord. */
std::string CMap::protection() const
{
    for (const auto& [field, text] :
        { std::pair { "canWarTime", "map_safe_tip" }, std::pair { "canWarTimeNew", "map_newsafe_tip" } }) {
        const double left = timeUntil(otherUserData[field]);
        if (left > 0)
            return LanguageInfo::text(text,
                { { "[h]", std::to_string(int(left / hour)) },
                    { "[m]", std::to_string(int(std::fmod(left, hour) / minute)) } });
    }
    return "";
}

/** How long the shown lord has been away. */
std::string CMap::inactivity() const
{
    const auto login = otherUserData["analytics"]["loginTime"].toText();
    if (login.empty())
        return "";
    const double away = ConstInfo::getInstance().GET_SYSTEMTIME().time - BaseFun::CreateDate(login).time;
    for (const int days : { 40, 20, 7 })
        if (away > days * day)
            return LanguageInfo::text("map_tip_notActivePlayer", { { "@day", std::to_string(days) } });
    return "";
}

void CMap::SetCitySpyState()
{
    if (!store.cityData)
        return;
    spyTime = 0;
    for (const auto& [key, city] : store.cityData.fields()) {
        const int left = isKnown(city) ? 0 : GetCitySpyTime(key.toText(), ConstInfo::getInstance().currentMapUid);
        if (!isKnown(city))
            city.set("spyTime", left);
        city.set("spy", isKnown(city) || left > 0);
    }
}

void CMap::SubCitySpyTime()
{
    for (const auto& [key, city] : store.cityData.fields()) {
        const int left = city["spyTime"].toInt();
        if (isKnown(city)) {
            city.set("spy", true);
        } else if (left <= 1) {
            isNeedRefreshCity |= left == 1;
            city.set("spyTime", 0);
            city.set("spy", false);
        } else {
            city.set("spyTime", left - 1);
        }
    }
}

/** Seconds until what the player knows of the city is out of date. */
int CMap::GetCitySpyTime(const std::string& key, const std::string& uid) const
{
    const auto world = uid == ConstInfo::getInstance().uid ? "" : uid;
    const auto end = selfCityData["intelligence"][world + "_" + key]["expTime"].toText();
    return end.empty() ? 0 : std::max(0, int(timeUntil(end) / second));
}

}
