/*
 * Decides which orders the action bar offers for a general. categoryOf() puts the row into one
 * category by city, standing, work and post. buttonsFor() then takes the table's entries for a
 * category, drops those whose condition fails and sorts the rest. The category is passed in
 * separately, so a caller can also ask for one that categoryOf() doesn't return, such as
 * FIEL_MYPRACTICE. The results point into a static table, so they stay valid and must not be
 * freed.
 */
#include "cfg_But_DspTree.h"

#include "app/LanguageInfo.h"
#include "module/gendetails/rules/genRules.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "words/words.h"

namespace game::cfg_But_DspTree {

namespace {

bool lacksLife(const genDB& row) { return row.life() != row.maxLife(); }
// Loyalty counts as full from 100 on, and a reward is then no longer offered to an idle general.
bool lacksLoyalty(const genDB& row) { return row.genDataObj["loyalty"].toNumber() < 100; }
bool hasMeritForPost(const genDB& row) { return row.hasMeritForNextPost(); }
bool isOfficial(const genDB& row) { return game::isOfficial(row.config); }
bool isOfficer(const genDB& row) { return !isOfficial(row); }
bool isJailedOwn(const genDB& row) { return row.isMyGenInJail; }
bool isPirate(const genDB& row) { return genRules::isWohuaGen(row.genDataObj); }
bool isNoPirate(const genDB& row) { return !isPirate(row); }
bool isMalePirate(const genDB& row) { return !isWoman(row.config) && isPirate(row); }
bool isMaleNoPirate(const genDB& row) { return !isWoman(row.config) && !isPirate(row); }
// Fails in one case: the general is jailed and this is not the player's own world.
bool canBePersuaded(const genDB& row) { return row.genDataObj["unem"].toInt() != Standing::jailed || isOwnWorld(); }
// Keeps an entry in the table but out of the bar.
bool isNeverOffered(const genDB&) { return false; }

const std::vector<Button>& configure_Obj_GdisplayTree()
{
    using namespace genListEventType;
    // Each entry gives its name, its category, its showPower, the order, the label, the background
    // and an optional condition; without a condition it applies to the whole category. showPower
    // matters just among entries that appear together, so 7 can serve both "owndetails" and
    // "ccelerate". Entries of one category that share a value, such as "pirates" and "youhuo" with
    // 14, have conditions that exclude each other.
    static const std::vector<Button> rows {
        { "rest", FIEL_MYFREE, 0, GenOrder_rest, "genList_expButsName_rest", Back::green, lacksLife },
        { "move", FIEL_MYFREE, 1, GenOrder_move, "genList_expButsName_move", Back::blue },
        { "hr_reward", FIEL_MYFREE, 2, GenOrder_hr_reward, "genList_expButsName_hr_reward", Back::red, lacksLoyalty },
        { "hr_appointment", FIEL_MYFREE, 4, GenOrder_hr_appointment, "genList_expButsName_hr_appointment", Back::red,
            hasMeritForPost },
        { "diebao", FIEL_MYFREE, 5, GenOrder_diebao, "genList_expButsName_diebao", Back::blue, isOfficer },
        { "practice", FIEL_MYFREE, 6, GenOrder_practice, "genList_expButsName_practice", Back::blue },
        { "owndetails", FIEL_MYFREE, 7, GenOrder_details, "genList_expButsName_owndetail", Back::red },
        { "ccelerate", FIEL_MYWORKING, 7, Work_ccelerate, "genList_expButsName_ccelerate", Back::green },
        { "cancel", FIEL_MYWORKING, 8, Work_cancel, "genList_expButsName_cancel", Back::pale },
        { "payOrder", FIEL_MYWORKEND, 9, Work_payOrder, "genList_expButsName_payOrder", Back::red },
        { "zhaomu", FIEL_NOTMYINMYCITY, 12, GenOrder_zhaomu, "genList_expButsName_zhaomu", Back::red },
        { "amnesty", FIEL_JAILINMYCITY, 13, GenOrder_amnesty, "genList_expButsName_amnesty", Back::blue, isNoPirate },
        { "pirates", FIEL_JAILINMYCITY, 14, domestication, "genList_expButsName_pirates", Back::red, isPirate },
        { "youhuo", FIEL_JAILINMYCITY, 14, GenOrder_youhuo, "genList_expButsName_youhuo", Back::blue, isNoPirate },
        { "zhemo", FIEL_JAILINMYCITY, 15, GenOrder_zhemo, "genList_expButsName_zhemo", Back::blue, isMaleNoPirate },
        { "chusi", FIEL_JAILINMYCITY, 17, GenOrder_chusi, "genList_expButsName_chusi", Back::blue, isMaleNoPirate },
        { "chusiwokou", FIEL_JAILINMYCITY, 17, GenOrder_chusiwokou, "genList_expButsName_chusi", Back::blue,
            isMalePirate },
        { "released", FIEL_JAILINMYCITY, 18, GenOrder_released, "genList_expButsName_released", Back::blue,
            isNoPirate },
        { "alienate", FIEL_NOTMYANDNOTMYCITY, 10, GenOrder_alienate, "genList_expButsName_alienate", Back::green,
            canBePersuaded },
        { "recruit", FIEL_NOTMYANDNOTMYCITY, 11, GenOrder_recruit, "genList_expButsName_recruit", Back::red,
            canBePersuaded },
        { "pk", FIEL_NOTMYANDNOTMYCITY, 19, singlePK, "genlist_dantiao", Back::blue, isNeverOffered },
        { "trypk", FIEL_NOTMYANDNOTMYCITY, 20, trySinglePK, "genlist_qiecuo", Back::blue, isNeverOffered },
        { "rescue", FIEL_MYINJAILIN, 16, GenOrder_rescue, "genList_expButsName_hr_rescue", Back::blue, isJailedOwn },
        { "practice_back", FIEL_MYPRACTICE, 4, GenOrder_practice_back, "", Back::red },
        { "practice_business", FIEL_MYPRACTICE, 5, GenOrder_practice_business, "genList_expButsName_practice_business",
            Back::blue, isOfficial },
        { "practice_bandits", FIEL_MYPRACTICE, 6, GenOrder_practice_bandits, "genList_expButsName_practice_bandits",
            Back::blue, isOfficer },
        { "practice_increasePopulation", FIEL_MYPRACTICE, 7, GenOrder_practice_increasePopulation,
            "genList_expButsName_practice_increasePop", Back::blue, isOfficial },
        { "practice_collectionForage", FIEL_MYPRACTICE, 8, GenOrder_practice_collectionForage,
            "genList_expButsName_practice_collectionForage", Back::blue, isOfficer },
        { "practice_lectures", FIEL_MYPRACTICE, 9, GenOrder_practice_lecture, "genList_expButsName_practice_lecture",
            Back::blue, isOfficial },
        { "practice_treasure", FIEL_MYPRACTICE, 10, GenOrder_practice_treasure, "genList_expButsName_practice_treasure",
            Back::blue, isOfficer },
        { "practice_teach", FIEL_MYPRACTICE, 11, GenOrder_practice_teach, "genList_expButsName_practice_teach",
            Back::blue, isOfficer },
        { "practice_exercise", FIEL_MYPRACTICE, 12, GenOrder_practice_exercise, "genList_expButsName_practice_exercise",
            Back::blue },
        { "practice_searchGen", FIEL_MYPRACTICE, 13, GenOrder_practice_searchGen,
            "genList_expButsName_practice_SearchGen", Back::blue, isOfficial },
        { "details", FIEL_DETAIL, 10000, GenOrder_details, "genList_expButsName_detail", Back::blue },
        { "cancleAppoint", FIEL_APPOINT, 9999, GenOrder_appointcancel, "genList_expButsName_weiren_cancel",
            Back::green },
        { "appoint_a", FIEL_APPOINT, 20001, GenOrder_details, "genList_expButsName_detail", Back::blue },
        { "appoint_b", FIEL_APPOINT, 20002, GenOrder_hr_reward, "genList_expButsName_hr_reward", Back::red },
        { "appoint_c", FIEL_APPOINT, 20003, GenOrder_hr_appointment, "genList_expButsName_hr_appointment", Back::red,
            hasMeritForPost },
    };
    return rows;
}

// The order of the tests matters, as each relies on those before it. Jail is checked first and
// wins over gtype, so a jailed general gets the prison orders whoever he belongs to. FIEL_NONE has
// no entries in the table, which leaves him with the details button alone.
Category categoryInOwnCity(const genDB& row)
{
    const auto& general = row.genDataObj;
    if (general["unem"] == Standing::jailed)
        return FIEL_JAILINMYCITY;
    if (general["gtype"] != 0 && general["unem"] == Standing::free)
        return FIEL_NOTMYINMYCITY;
    // From here on the general is serving, so the remaining tests concern whom he serves and what
    // he is doing.
    if (general["unem"] != Standing::serving)
        return FIEL_NONE;
    if (general["gtype"] != 0)
        return FIEL_NOTMYANDNOTMYCITY;
    if (general["masterID"] != -1)
        return FIEL_NONE;
    // With 0 left the work still counts as running here, and with -1 it has ended. In the player's
    // own list, GenList::browse() sends the pay order from 0 downwards, before it opens the bar.
    if (isAtWork(general))
        return workTimeLeft(general) >= 0 ? FIEL_MYWORKING : FIEL_MYWORKEND;
    // This is reached by idle generals alone: work takes precedence over a post.
    return row.holdsPost() ? FIEL_APPOINT : FIEL_MYFREE;
}

/** By the ids, as a player may bear the name of one of his generals. */
bool isRuler(const Value& general) { return !isLordsGeneral(general) && general["gid"] == general["masterID"]; }

/** True if the general serves the ruler of a legendary city; such generals can't be recruited. */
bool guardsLegendaryCity(const Value& general, const Value& city)
{
    const auto cities = GenListData::getInstance().Data_PubInfo["unofficialHistoryCitys"].items();
    // Three things must hold: the city isn't the lord's, the general has the same master as the
    // city, and the city's id is on the list of legendary cities.
    return !isLordsCity(city) && general["masterID"] == city["masterID"]
        && std::ranges::any_of(cities, [&](const Value& entry) { return entry["id"] == city["id"]; });
}

}

Category categoryOf(const genDB& row)
{
    const auto& general = row.genDataObj;
    const auto city = GenListData::getInstance().cityOf(general);
    // The city is tested for being present before it is examined; a general without one falls
    // through to the tests below.
    if (row.isOwnList && city && isLordsCity(city))
        return categoryInOwnCity(row);
    // Comes before the remaining tests, so that rulers and guards of legendary cities get the
    // details and no offer to recruit them.
    if (isRuler(general) || guardsLegendaryCity(general, city))
        return FIEL_DETAIL;
    if (row.isMyGenInJail)
        return FIEL_MYINJAILIN;
    // In the player's own list the general must be serving, in a city that is not a special one.
    // In another list, isLordsGeneral() decides.
    const bool servesAnother = row.isOwnList ? !isSpecialCity(city) && general["unem"].toInt() == Standing::serving
                                             : isLordsGeneral(general);
    return servesAnother ? FIEL_NOTMYANDNOTMYCITY : FIEL_DETAIL;
}

std::vector<const Button*> buttonsFor(const genDB& row, Category category)
{
    // In the player's own world a general with a post is limited to two buttons, both of
    // FIEL_APPOINT. In another category none of his entries pass: if he is at work, for example,
    // he is left with the details button added below.
    const bool isBoundByPost = isOwnWorld() && row.holdsPost();
    const auto& all = configure_Obj_GdisplayTree();
    std::vector<const Button*> shown;
    for (const auto& button : all)
        if (button.pow == category && (!button.showFun || button.showFun(row))
            && (!isBoundByPost || button.name == "cancleAppoint" || button.name == "appoint_a"))
            shown.push_back(&button);
    // These two categories have their own entry for the details, "owndetails" and "appoint_a", so
    // a second one would be a duplicate.
    const bool hasOwnDetails = category == FIEL_MYFREE || category == FIEL_APPOINT;
    // The details button is added to most other bars. FIEL_DETAIL already has it, and
    // FIEL_MYPRACTICE gets it just when nothing else is shown. The search result is used
    // unchecked, so the table must keep an entry named "details".
    if (!hasOwnDetails && (shown.empty() || (category != FIEL_DETAIL && category != FIEL_MYPRACTICE)))
        shown.push_back(&*std::ranges::find(all, "details", &Button::name));
    // Sorts in ascending order, so the details with 10000 come last. A jailed man who is no pirate
    // gets amnesty 13, youhuo 14, zhemo 15, chusi 17, released 18 and then the details.
    std::ranges::stable_sort(shown, {}, &Button::showPower);
    return shown;
}

Value helpFor(Category category)
{
    // The key is built from the category's number, for example "h3" for 3, so renumbering the
    // categories would attach the wrong help texts.
    return LanguageInfo::getInstance().info["configure_Obj_FielHelp"]["h" + std::to_string(category)];
}

}
