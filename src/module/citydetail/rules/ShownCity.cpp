/*
 * Decides what the player may see of the city on the screen, which actions he may start there, and
 * how its figures read as markup. The tests build on one another: showMyCityDetail wants a city of
 * the lord in the player's own world, and cityDetailDB widens that to a city he has spied on.
 * Results are worked out from the records at every call and not stored, so a changed record shows
 * at the next call. Although const, dropStaleHolders changes the city's record itself; call it
 * before GetTextstring, which names a seat's holder without testing whether he still serves here.
 */
#include "ShownCity.h"

#include "cityRules.h"

#include "app/LanguageInfo.h"
#include "module/shell/lookUps.h"
#include "runtime/text/Markup.h"
#include "services/CalculateColor.h"
#include "services/Utilities.h"
#include "toolkit/MainFont.h"
#include "words/figures.h"
#include "words/words.h"

#include <algorithm>
#include <cstdio>

namespace game {

Value ShownCity::row() const { return cityRow(city["id"]); }

bool ShownCity::showMyCityDetail() const { return isLordsCity(city) && isOwnWorld(); }

bool ShownCity::hasPeopleToGrow() const
{
    // A level without an entry in the table gives false, however many people live in the city.
    const auto needed = pubinfo()["cityUpdatePeopleArr"][city["level"].toInt()];
    return !needed.isAbsent() && city["pNum"].toInt() >= needed.toInt();
}

bool ShownCity::offersUpgrade() const
{
    // Levels count from 0, so 24 is the city that the screen calls LV25. An upgrade whose
    // remaining time is negative no longer counts as busy.
    constexpr int highestLevel = 24;
    const bool isBusy = isUpgrading() && city["timeRe"].toInt() >= 0;
    return showMyCityDetail() && !isBusy && city["level"].toInt() < highestLevel && !isDamaged();
}

bool ShownCity::offersResearch() const
{
    return showMyCityDetail() && city["scientificLevelUp"].toInt() < pubinfo()["cityResearchMaxLv"].toInt();
}

double ShownCity::researchSecondsLeft() const
{
    // Only the finish time is cut to whole seconds. A finish at 1000.9 with the server's clock at
    // 990.5 leaves 9.5, so callers must expect fractions.
    return std::trunc(city["scientificLevelOverTime"].toNumber()) - serverSeconds();
}

bool ShownCity::IsCanPlunder() const { return BaseFun::holds(pubinfo()["canAttCityArr"], city["cid"].toInt()); }

bool ShownCity::showsPosts() const
{
    // Another lord's city shows its posts at once; the player's own cities show them from a
    // certain number of cities on.
    return uid != ownUid() || profile["getCityNum"].toInt() >= pubinfo()["showAppointMinNum"].toInt();
}

std::string ShownCity::refusalOf(const std::string& action) const
{
    if (action == ETCityDetail::fight && city["onJobGenArr"].size() == 1)
        return LanguageInfo::text("cityDetail_oneGenAtLeast");
    if (action == ETCityDetail::multiMove && GetCityGensNum() <= 1)
        return LanguageInfo::text("cityDetail_oneIdleGenAtLeast");
    if (action == ETCityDetail::plunder && !IsCanPlunder())
        return LanguageInfo::text("cityDetailHelp_canotplunder");
    // Spying and repairs both take up a work place. In another lord's world no generals are passed
    // on, so nobody counts as working and the refusal comes only if the city's level allows no
    // work at all.
    const bool isWork = action == ETCityDetail::diebao || action == ETCityDetail::repairs;
    if (isWork && cityRules::freeWorkPlaces(city, uid == ownUid() ? generals : Value()) == 0)
        return cityRules::noWorkPlaceText(city);
    // Tested after the free places, so a city that is full and also under repair reports the
    // missing place.
    if (action == ETCityDetail::repairs && cityRules::isUnderRepair(city, generals))
        return LanguageInfo::text("cityDetail_tip_repeatRepaire");
    return "";
}

bool ShownCity::IsCanDispatch(const std::string& action) const
{
    // These cases must agree with the texts on the screen: the science level is hidden by
    // GetScienceLevel under the same test, and the levels of the two levies by levyText outside
    // the player's own world.
    if (action == ETCityDetail::scientificNum)
        return cityDetailDB();
    return isOwnWorld() || (action != ETCityDetail::shuishouLvHelp && action != ETCityDetail::zhengliangLvHelp);
}

Value ShownCity::GetMyCitysArr(const std::string& except) const
{
    const auto keys = list();
    for (const auto& [key, other] : cities.fieldsInPlace())
        if (isLordsCity(other) && key != except)
            keys.push(key);
    return keys;
}

int ShownCity::GetCityGensNum() const
{
    // With five generals on the roster and two of them in the work list, the result is 3.
    return static_cast<int>(std::ranges::count_if(
        city["onJobGenArr"].items(), [&](const Value& key) { return !BaseFun::holds(city["workGenArr"], key); }));
}

void ShownCity::dropStaleHolders() const
{
    // An empty seat is not stale. A held one is stale if its general is unknown, out of service or
    // stationed in another city.
    const auto isStale = [&](const Value& key) {
        const auto general = generals[key];
        return key && (!general || !isInService(general) || general["cityID"] != city["cid"]);
    };
    for (const auto& post : cityDetailConstInfo::posts) {
        const auto seats = city[post.key];
        // The civilian's seat depends on the officer's, so it is not kept alone. If only the
        // civilian has left, his seat is blanked and the list keeps its length; cityRules trims
        // such empty seats before it counts holders.
        if (isStale(seats[0]))
            seats.clear();
        else if (isStale(seats[1]))
            seats.set(1, "");
    }
}

std::string ShownCity::nameOf(const Value& gid) const
{
    // The name is escaped because the result goes into markup. An unknown general gives an empty
    // text, which masterText takes as "no master".
    const auto general = generals[generalKey(gid)];
    return general ? escaped(generalName(generalRow(general["id"]))) : "";
}

std::string ShownCity::masterText() const
{
    if (isLordsCity(city))
        return nameInMarkup(profile["nickName"]);
    const auto master = city["masterID"].toText();
    const auto name = master.empty() || master == "-1" ? "" : nameOf(master);
    return name.empty() ? LanguageInfo::text("cityList_noMaster") : name;
}

std::string ShownCity::defenceText() const
{
    constexpr int green = 144, size = 24; // hue in degrees; font size
    const int life = city["life"].toInt(), most = city["maxLife"].toInt();
    // The clamp keeps the hue between 0 and 144, and a city without a maximum gets 0 instead of a
    // division by zero. A life of 500 out of 1000 gives 0.5 and so hue 72.
    const double share = most > 0 ? std::clamp(double(life) / most, 0.0, 1.0) : 0;
    const auto color = getRGBStr(CalculateColor::wheelColor(static_cast<int>(green * share)));
    return mainMarkup(std::to_string(life), size, color) + mainMarkup("/" + std::to_string(most), size, "#ffffff");
}

std::string ShownCity::introduction() const
{
    const auto text = LanguageInfo::text("citydetail_citydetailStr", { { "@str", row()["intro"].toText() } });
    // Unlike the upgrade button, this hint asks for enough people and is not held back by damage.
    const bool mayGrow = showMyCityDetail() && !isUpgrading() && hasPeopleToGrow()
        && city["level"].toInt() < pubinfo()["MAXCITYLEVEL"].toInt();
    return mayGrow ? text + "<br>" + LanguageInfo::text("citydetail_cityUpdateTip") : text;
}

std::string ShownCity::GetScienceLevel() const
{
    return cityDetailDB() ? std::to_string(city["scientificLevelUp"].toInt())
                          : LanguageInfo::text("UnKnownPropertyStr");
}

std::string ShownCity::levyText(const char* levelField, const char* ratios) const
{
    if (!isOwnWorld())
        return LanguageInfo::text("emptyPropertyStr");
    // Level 0 has no ratio to show and reads as a bare "0". For a higher level the ratio is looked
    // up at that index, so an entry of 0.05 appears as 5.
    const int level = city[levelField].toInt();
    if (level == 0)
        return "0";
    return LanguageInfo::text("cityDetail_shuishouLevelTip",
        { { "@level", std::to_string(level) },
            { "@ratio", Value(cityRules::percentOf(pubinfo()[ratios][level])).toText() } });
}

std::string ShownCity::GetTextstring(const cityDetailConstInfo::Post& post, int seat) const
{
    const auto filled = [](const std::string& text) {
        return LanguageInfo::text("cityDetailHasgen", { { "@@", text } });
    };
    const auto free = [](const std::string& text) {
        return LanguageInfo::text("cityDetailHasnogen", { { "@@", text } });
    };
    // The order of the cases matters: hidden city, held seat, seat without a bonus, seat that can
    // be filled next, and last the second seat of a post that has no officer yet.
    if (!showMyCityDetail())
        return filled("    ???    ");
    const auto seats = city[post.key];
    if (seats[seat])
        return filled(nameOf(seats[seat]));
    const double bonus = cityRules::percentOf(pubinfo()["cityAppend"][post.key][seat]);
    if (bonus == 0)
        return free("    --    ");
    // The second seat shows its bonus only once the first is held, because a new holder goes into
    // the first seat while that is empty. An entry of 0.1 for the first seat reads as the
    // officer's label with "↑10%".
    if (seat == 0 || seats[0])
        return free(LanguageInfo::text(seat == 0 ? "genType_militaryAttache" : "genType_civilian") + "↑"
            + Value(bonus).toText() + "%");
    const auto purpose = LanguageInfo::text(post.purpose);
    // This text has its own markup.
    return std::string_view(post.key) == cityDetailConstInfo::nongyeKEY ? purpose : free(purpose);
}

}
