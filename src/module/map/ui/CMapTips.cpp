// Tips about the shown world, and the timers of the player's spy reports.

#include "CMap.h"
#include "WorldTipBars.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/NoticeEvent.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "module/map/CCityDB.h"
#include "module/msgline/constInfo/MsgLineNames.h"
#include "module/msgline/ui/CMsgLine.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

namespace {

constexpr double second = 1000, minute = 60 * second, hour = 60 * minute, day = 24 * hour;
constexpr int usualCities = 42; // in a world, unless `pubinfo` says otherwise

// The style of a text that comes at once, and keeps all others waiting until it is unlocked.
constexpr auto untilUnlocked = CTextLine::TEXTSTYLE_LOCK | CTextLine::TEXTSTYLE_FIRST;

/** Milliseconds until a date as the server writes it; 0 if there is no date. */
double timeUntil(const Value& date)
{
    return date && date != "0" ? BaseFun::CreateDate(date.toText()).time - serverMilliseconds() : 0;
}

/** The player's own cities in his own world need no spies. */
bool isKnown(const Value& city) { return isOwnWorld() && isLordsCity(city); }

}

void CMap::ShowMasterID(const std::string& text, bool force)
{
    isForceNamed = false;
    const bool isStillShown = text == " " || CMsgLine::getInstance().isLocked();
    if (std::exchange(MasterStr, text) == text && isStillShown && !force)
        return;
    SetNotice(ModuleName::MsgLine, MsgLineCommandName, record({ { "type", ETMsgLine::Unlock } }));
    SetNotice(ModuleName::MsgLine, MsgLineCommandName,
        record({ { "type", ETMsgLine::AppendText }, { "text", text }, { "style", text == " " ? 0u : untilUnlocked } }));
}

/** Tells who leads the force whose cities are named. */
void CMap::ShowForce(const Value& general)
{
    StartModule(ModuleName::MsgLine); // closed where there is nothing to tell of the shown lord
    ShowMasterID(masterText(general));
    isForceNamed = true;
}

/** To be called when the names of its cities go. */
void CMap::HideForce()
{
    if (isForceNamed && CMsgLine::getInstance().isLocked() && !tellOfLord())
        ShowMasterID(" ");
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
    if (!otherUserData) // the way back doesn't wait for it
        return;
    const int known = pubinfoConData["canOwnCityNumArr"][otherUserData["isTwo"].toInt()].toInt();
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
    const bool isToday = !last.empty() && serverMilliseconds() - BaseFun::CreateDate(last, true).time <= day;
    const int used = isToday ? userData["attackOtherPlayerTimes"].toInt() : 0;
    return std::max(0, userData["canAttackOtherPlayerTimes"].toInt() - used);
}

void CMap::ShowAtkMsg()
{
    if (View::getInstance().isShown(ModuleName::userList)) // the player has gone back before the lord's data came
        return;
    StartModule(ModuleName::MsgLine);
    if (isOwnWorld())
        return;
    if (!tellOfLord())
        SetNotice(ModuleName::MsgLine, MsgLineCommandName, record({ { "type", ETMsgLine::Close } }));
}

/** Tells whether the shown lord is protected or has long been away. False if there is nothing to tell. */
bool CMap::tellOfLord()
{
    const auto safe = protection(), absent = inactivity();
    if (!safe.empty())
        ShowMasterID(safe);
    if (!absent.empty())
        ShowMasterID(absent, true);
    return !safe.empty() || !absent.empty();
}

/** The text on how long the shown lord is still protected; empty if he isn't. */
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

/** The text on how long the shown lord has been away; empty up to a week. */
std::string CMap::inactivity() const
{
    const auto login = otherUserData["analytics"]["loginTime"].toText();
    if (login.empty())
        return "";
    const double away = serverMilliseconds() - BaseFun::CreateDate(login).time;
    for (const int days : { 40, 20, 7 })
        if (away > days * day)
            return LanguageInfo::text("map_tip_notActivePlayer", { { "@day", std::to_string(days) } });
    return "";
}

void CMap::SetCitySpyState()
{
    spyTime = 0;
    for (const auto& [key, city] : store.cityData.fields()) {
        if (isKnown(city)) {
            city.set("spy", true);
            continue;
        }
        const int left = GetCitySpyTime(key.toText(), ConstInfo::getInstance().currentMapUid);
        const bool isNews = isSpiedOn(city) != (left > 0);
        isNeedRefreshCity |= isNews;
        city.set("spyTime", left);
        city.set("spy", left > 0);
        if (isNews) // for the screens that show the city
            SetNotice(ModuleName::shell, ShellEventType::DataChange,
                make<NoticeData>(std::string(Collection::cities) + '.' + key.toText() + ".spy", left > 0,
                    ConstInfo::getInstance().currentMapUid));
    }
}

/** Seconds until the spy report on the city expires. */
int CMap::GetCitySpyTime(const std::string& key, const std::string& uid) const
{
    const auto world = uid == ownUid() ? "" : uid;
    const auto end = selfCityData["intelligence"][world + "_" + key]["expTime"].toText();
    return end.empty() ? 0 : std::max(0, int(timeUntil(end) / second));
}

}
