/*
 * Works out which rows are selected after the list opens, after a tap or after a random pick, and
 * builds the texts that go with a selection. The functions take the rows by value or constant
 * reference and return a new result, so the caller must store what it gets back. A bar from
 * `control_noDoGens` stops a tap or a random pick, while the warnings from `selectErrorTip` are
 * just text and change no selection. The limits and today's stock come from the opening and from
 * the data that `GenListData` holds.
 */
#include "selection.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "services/Arithmetic.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game::GenSelection {

namespace {

bool isCanSelectByAppoint(const genDB& row) { return GenListData::getInstance().postListOf(row.genDataObj).empty(); }

// The last line allows the limit itself: with `oneDayAttLowLoyalty` at 3, a recorded count of 3
// still passes and 4 fails. A general without a recorded attack time passes before any date is
// parsed.
bool isCanSelectByAttNum(const genDB& row)
{
    const auto& general = row.genDataObj;
    if (switchFightHandle::getInstance().targetCityType >= int(CityKind::bandits) || !general["attPcRecentTime"])
        return true;
    const double startOfDay = ConstInfo::getInstance().GET_SYSTEMTIME().utcDay() * 86400000;
    const bool wasToday = BaseFun::CreateDate(general["attPcRecentTime"].toText()).time > startOfDay;
    const int limit = GenListData::getInstance().Data_PubInfo["oneDayAttLowLoyalty"].toInt();
    return !wasToday || general["attPcRecentTimes"].toInt() <= limit;
}

}

bool isBarred(const genDB& row, const GenListStyle& opening) { return bool(opening.control_noDoGens[row.key()]); }

GenRows withoutBarred(GenRows rows, const GenListStyle& opening)
{
    std::erase_if(rows, [&](const Ref<genDB>& row) { return isBarred(*row, opening); });
    return rows;
}

std::string getGenTipMsg(const genDB& row, const GenListStyle& opening)
{
    if (!opening.control_noDoGens)
        return "";
    // A reason stored for this general comes first; `tip1` stands in when he has none and his life
    // is full.
    const auto reason = opening.control_noDoGens[row.key()].otherwise(row.life() == row.maxLife() ? "tip1" : "");
    return opening.control_noDoGensTip[reason].toText();
}

GenRows atOpening(const GenRows& rows, const GenListStyle& opening)
{
    GenRows selected;
    const auto& ids = opening.control_defalutSelectGens;
    // The limit counts places in the id list, not rows found. With ids 7, 8, 9 and a limit of 2, a
    // missing 7 leaves just 8 selected, and 9 is not tried. An id that occurs twice is selected
    // once.
    for (int place = 0; place < std::min<int>(ids.size(), opening.control_selectMaxGensNum); ++place) {
        const auto row = std::ranges::find(rows, ids[place].toText(), [](const Ref<genDB>& one) { return one->gid(); });
        if (row != rows.end() && std::ranges::find(selected, *row) == selected.end())
            selected.push_back(*row);
    }
    return selected;
}

GenRows afterTap(GenRows selected, const Ref<genDB>& row, const GenListStyle& opening)
{
    if (std::erase(selected, row) > 0)
        return selected;
    // With a limit of 3 and A, B, C selected, a tap on D leaves B, C, D; with a limit of 1 the tap
    // swaps the general. The check for an empty selection keeps the erase valid when the limit is
    // 0.
    if (!selected.empty() && std::ssize(selected) >= opening.control_selectMaxGensNum)
        selected.erase(selected.begin());
    if (!isBarred(*row, opening))
        selected.push_back(row);
    return selected;
}

GenRows byChance(const GenRows& pageRows, const GenListStyle& opening)
{
    GenRows selected;
    auto candidates = withoutBarred(pageRows, opening);
    while (!candidates.empty() && std::ssize(selected) < opening.control_selectMaxGensNum) {
        // The loop condition guarantees at least one candidate here. Erasing the pick afterwards
        // keeps a general from being drawn twice.
        const auto picked = candidates.begin() + app().random.below(static_cast<int>(candidates.size()));
        selected.push_back(*picked);
        candidates.erase(picked);
    }
    return selected;
}

std::string selectErrorTip(GenSelectRule rule, const genDB& row)
{
    // The post is checked under both fighting rules and takes precedence; the check of the day's
    // attacks below applies to `SelectFightGens` alone.
    if (rule != GenSelectRule::none && !isCanSelectByAppoint(row))
        return filledText("genList_tip_cannotSelectByApoint", { { "@cityName@", row.cityName() } });
    if (rule == GenSelectRule::SelectFightGens && !isCanSelectByAttNum(row))
        return LanguageInfo::text("genList_tip_cannotAttack");
    return "";
}

std::optional<std::string> selectChangeMsg(const GenRows& selected)
{
    const auto& data = GenListData::getInstance();
    if (selected.empty() || !data.Data_PubInfo["warRate0"] || !data.Data_PubInfo["warRate1"])
        return {};
    double couLife = 0;
    for (const auto& row : selected)
        couLife += row->genDataObj["life"].toNumber();
    // The formula is a text with placeholders: two generals with 300 and 200 life put 500 in place
    // of `@couLife@` and 2 in place of `@couNum@` before it is calculated.
    const auto costBy = [&](const char* formula) {
        return Arithmetic::getStrResult(BaseFun::ReplaceString(
            { "@couLife@", "@couNum@" }, { couLife, selected.size() }, data.Data_PubInfo[formula].toText()));
    };
    // A stock that is not known falls back to the cost itself, so it does not count as too small.
    // A stock equal to the cost is enough too.
    const auto colorOf = [&](double cost, const char* store) {
        return cost > data.Data_Zero[store].toNumber(cost) ? "#FF0000" : "#FFEA97";
    };
    const double money = costBy("warRate0"), food = costBy("warRate1");
    return filledText("genList_tip_attackSpending",
        { { "@genNum@", selected.size() }, { "@gameMoney@", money }, { "@food@", food },
            { "@gameMoneyColor@", colorOf(money, "gameMoney") }, { "@foodColor@", colorOf(food, "foods") } });
}

}
