/*
 * Turns a general's record into the texts, colours and flags of his row. setGenDataObj() derives
 * the stored values in one go, and the text methods read them, so a changed record needs another
 * call before the row is right again. Figures pass through shown(), which puts a placeholder in
 * their place when the player may not see them. Two free functions answer questions about records
 * without needing a row.
 */
#include "genDB.h"

#include "app/LanguageInfo.h"
#include "module/lists/genlist/proxy/ProxyGenList.h"
#include "services/CalculateColor.h"
#include "services/Utilities.h"
#include "toolkit/MainFont.h"
#include "words/figures.h"
#include "words/words.h"

#include <cstdio>
#include <map>

namespace game {

namespace {

// Adds first and shortens last, so that three stats of 10.04 reach shortFigure() as 30.12 and not
// as three shortened parts.
std::string sumToOneDecimal(const Value& figures, std::initializer_list<const char*> names)
{
    double sum = 0;
    for (const auto* name : names)
        sum += figures[name].toNumber();
    return shortFigure(sum);
}

}

double workTimeLeft(const Value& general)
{
    const auto work = general["workObj"];
    // Not 0, which would read as work that ends right now. Comparisons such as < and > with NaN
    // are false.
    if (!work)
        return std::numeric_limits<double>::quiet_NaN();
    const auto start = BaseFun::CreateDate(work["starttime"].toText());
    // `needtime` is in seconds, the rest in milliseconds. A start at 10000 with a needtime of 60
    // ends at 70000, so at 50000 there are 20000 left.
    return start.time + work["needtime"].toNumber() * 1000 - serverMilliseconds();
}

// `key` is the general's field name in `generals`, such as "g12", and keeps him from counting as
// his own replacement. Generals on the move don't count either, although their record still names
// the city.
bool leavesFighterBehind(const std::string& key, const Value& generals, const Value& table)
{
    const auto city = generals[key]["cityID"].toText();
    return std::ranges::any_of(generals.fieldsInPlace(), [&](const Field& field) {
        const auto& other = field.value;
        return field.name != key && other["cityID"].toText() == city && other["unem"].toInt() <= Standing::serving
            && other["workType"].toInt() != ProxyGenList::Work_Move
            && table[generalKey(other["id"])]["styleRes"].toInt() != -1;
    });
}

genDB::genDB(const Value& general, bool isOwnList)
    : isOwnList(isOwnList)
{
    setGenDataObj(general);
}

// The order matters: isShowAllInfo builds on isMyGenInJail, and holdsPost() at the end reads the
// new genDataObj. A value that isn't a record leaves the row as it was.
void genDB::setGenDataObj(const Value& general)
{
    if (!general.isRecord())
        return;
    genDataObj = general;
    config = data.configOf(general);
    // A captive of this kind has the masterID -1 in the player's own data, but the player's id in
    // the data of another lord.
    isMyGenInJail = isLordsGeneral(general) && general["unem"].toInt() == Standing::jailed
        && general["masterID"].toText() == (isOwnList ? "-1" : ownUid());
    const auto city = data.cityOf(general);
    isShowAllInfo = isMyGenInJail || (isOwnList && city["ctype"] == 0) || isSpiedOn(city);

    const auto& pubinfo = data.Data_PubInfo;
    const auto ratios = data.possessedRatio ? data.possessedRatio : list({ 1, 1, 1 });
    equipped = BaseFun::GetGenEquipData(general, data.Data_PropsConf, pubinfo, ratios, data.Data_GensConf);
    curLiObj = BaseFun::GetLigenData(general, data.Data_GensConf, pubinfo["genAddAssistantPer"].toNumber(), pubinfo);
    quality = BaseFun::GetGenNameColor(config);
    // Writes into the shared record, where the status cell reads it to tell a post from other
    // work.
    general.set("appointType", holdsPost() ? 1 : 0);
}

// May be applied twice: attackMix() wraps a text that attack() has already passed through here.
// The outer call replaces the whole, so a hidden pair shows one placeholder and not two.
std::string genDB::shown(const std::string& figure) const
{
    return isShowAllInfo ? figure : LanguageInfo::text("UnKnownPropertyStr");
}

std::string genDB::genName() const { return generalName(config); }

// Tries the listed lord first, then the former lord of a captive, then the general who leads him,
// and falls back to the text for no master. A source without a name passes on to the next.
std::string genDB::master() const
{
    const int side = genDataObj["gtype"].toInt();
    const bool isJailed = side == 0 && genDataObj["unem"].toInt() == Standing::jailed;
    // In a lord's own data, the master -1 is that lord.
    const bool servesListedLord = isInService(genDataObj) || (isJailed && genDataObj["masterID"] == -1);
    if (servesListedLord && data.Data_UserExp["nickName"])
        return decodedName(data.Data_UserExp["nickName"]);
    if (isJailed && genDataObj["oldNickName"])
        return decodedName(genDataObj["oldNickName"]);
    // Leaders are generals in the same data, so the masterID 12 is looked up as "g12".
    if (const auto leader = data.Data_Gens["g" + genDataObj["masterID"].toText()]; leader && side >= 1 && side <= 3)
        return generalName(data.configOf(leader));
    return LanguageInfo::text("genList_noMaster");
}

std::string genDB::genAttribute() const { return elementName(config["attribute"]); }

std::string genDB::GenNickname() const { return decodedName(genDataObj["nickName"]); }

std::string genDB::loyalty() const
{
    const bool isFree = genDataObj["unem"].toInt() == Standing::free;
    return shown(isFree ? LanguageInfo::text("emptyPropertyStr") : genDataObj["loyalty"].toText());
}

std::string genDB::curCombatPower() const
{
    return shown(sumToOneDecimal(equipped, { "pgongji", "pfangyu", "psudu" }));
}

std::string genDB::maxCombatPower() const
{
    return shown(sumToOneDecimal(curLiObj, { "maxgongji", "maxfangyu", "maxsudu" }));
}

std::uint32_t genDB::lifeColor() const
{
    return CalculateColor::GetLifeColor(genDataObj["life"].toInt(), genDataObj["maxLife"].toInt()) & 0xFFFFFF;
}

// For hidden figures the markup is built and then dropped by shown(), so the result is the plain
// placeholder.
std::string genDB::lifeAndMax() const
{
    return shown(mainMarkup(life(), 22, getRGBStr(lifeColor())) + mainMarkup("/" + maxLife(), 22, "#ffffff"));
}

std::string genDB::text(const std::string& label) const
{
    static const std::map<std::string, std::string (genDB::*)() const> byLabel { { "genName", &genDB::genName },
        { "master", &genDB::master }, { "cityName", &genDB::cityName }, { "meritorious", &genDB::meritorious },
        { "life", &genDB::life }, { "loyalty", &genDB::loyalty }, { "attackMix", &genDB::attackMix },
        { "defenseMix", &genDB::defenseMix }, { "speedMix", &genDB::speedMix },
        { "curCombatPower", &genDB::curCombatPower }, { "maxCombatPower", &genDB::maxCombatPower } };
    // at() throws for a label that isn't in the map, so a new text column needs its entry here.
    return (this->*byLabel.at(label))();
}

std::string genDB::getApplintType() const
{
    if (!isLordsGeneral(genDataObj) && genDataObj["unem"].toInt() != Standing::serving)
        return "null";
    const auto posts = data.postListOf(genDataObj);
    return posts.empty() ? "null" : posts;
}

bool genDB::isAllPropertyLimitReached() const
{
    // Compares the stats in the record itself, without what `equipped` adds, so the limits are the
    // "Ori" ones and not those shown in the mixed figures.
    const auto hasReached
        = [&](const char* field, const char* most) { return genDataObj[field].toInt() >= curLiObj[most].toInt(); };
    return hasReached("attack", "maxgongjiOri") && hasReached("defense", "maxfangyuOri")
        && hasReached("speed", "maxsuduOri");
}

bool genDB::isCanAssignedAttribute() const
{
    const auto city = data.cityOf(genDataObj);
    return isOwnList && genDataObj["urplus"].toInt() > 0 && city && isLordsCity(city)
        && genDataObj["unem"].toInt() == Standing::serving && !isAllPropertyLimitReached();
}

}
