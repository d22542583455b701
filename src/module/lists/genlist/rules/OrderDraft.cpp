/*
 * Prepares an order for a general or a batch: collects the data that goes with it, or finds a
 * reason to refuse it. The constructor takes either a row of the list or a plain record, strips
 * the prefix from the logic name and runs the steps whose keys contain the rest. A step writes
 * fields into `data`, sets `refusal`, or both, and the first refusal stops the steps after it.
 * `body()` wraps the data into the message without looking at `refusal`, so callers have to test
 * that first; after a refusal `data` may be half filled.
 */
#include "OrderDraft.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "module/lists/genlist/command/gensOperationTable.h"
#include "module/lists/genlist/proxy/ProxyGenList.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

namespace {

// Keeps the order of `rows`, which `addPage` relies on for its index.
Value keysOfRowsWhere(const GenRows& rows, auto isWanted)
{
    const auto keys = list();
    for (const auto& row : rows)
        if (isWanted(row->genDataObj))
            keys.push(row->key());
    return keys;
}

/** The number of generals in this general's city, himself included, for which `counts` is true. */
int countInCityOf(const Value& general, auto counts)
{
    const auto city = general["cityID"].toText();
    return static_cast<int>(std::ranges::count_if(GenListData::getInstance().Data_Gens.fields(),
        [&](const Field& other) { return other.value["cityID"].toText() == city && counts(other.value); }));
}

}

// Picks those who can rest now: in service, below full life, idle and without an entry in
// `postListOf`. With life 60 of 80 a general can qualify, with 80 of 80 he can't.
Value checkQuickRestGidArr(const GenRows& rows)
{
    return keysOfRowsWhere(rows, [](const Value& general) {
        return isInService(general) && general["life"].toInt() < general["maxLife"].toInt() && !isAtWork(general)
            && GenListData::getInstance().postListOf(general).empty();
    });
}

// Ties a method to the short keys, without prefix, of the orders that need it. With `needsRow`
// false, as for batches, a record as payload is enough.
struct OrderDraft::Step {
    void (OrderDraft::*run)();
    std::vector<std::string> keys;
    bool needsRow = true;
};

/** The steps in the order in which they run, each with the orders that it applies to. */
const std::vector<OrderDraft::Step>& OrderDraft::steps()
{
    using namespace genListEventType;
    // The sequence decides which refusal the player sees. `GenOrder_practice_exercise`, for
    // example, goes through `checkWorkLimit`, `addLife`, `checkEnoughGenerals` and `addExercise`,
    // so a full city is reported before a lack of generals.
    static const std::vector<Step> all {
        { &OrderDraft::checkWorkLimit,
            { GenOrder_rest, GenOrder_diebao, GenOrder_practice_business, GenOrder_practice_bandits,
                GenOrder_practice_increasePopulation, GenOrder_practice_collectionForage, GenOrder_practice_lecture,
                GenOrder_practice_treasure, GenOrder_practice_teach, GenOrder_practice_exercise,
                GenOrder_practice_compilation } },
        { &OrderDraft::addTimeLeft, { Work_ccelerate } },
        { &OrderDraft::addCityKey, { GenOrder_move, GenOrder_diebao } },
        { &OrderDraft::checkCompanion, { GenOrder_move } },
        { &OrderDraft::addCityId, { GenOrder_zhaomu } },
        { &OrderDraft::checkLieutenants, { GenOrder_hr_lieutenant } },
        { &OrderDraft::addJail, { GenOrder_rescue } },
        { &OrderDraft::checkTired, { GenOrder_rest } },
        { &OrderDraft::addLife,
            { GenOrder_practice_bandits, GenOrder_practice_business, GenOrder_practice_collectionForage,
                GenOrder_practice_increasePopulation, GenOrder_practice_lecture, GenOrder_practice_teach,
                GenOrder_practice_exercise, GenOrder_practice_compilation, GenOrder_practice_giveLessons,
                GenOrder_practice_buildingBridges, GenOrder_practice_treasure } },
        { &OrderDraft::addTax, { GenOrder_practice_business, GenOrder_practice_collectionForage } },
        { &OrderDraft::checkEnoughGenerals, { GenOrder_practice_treasure, GenOrder_practice_exercise } },
        { &OrderDraft::addExercise, { GenOrder_practice_exercise } },
        { &OrderDraft::addLoyalty, { GenOrder_hr_reward } },
        { &OrderDraft::addSex, { GenOrder_youhuo } },
        { &OrderDraft::checkEnoughCities, { GenOrder_diebao } },
        { &OrderDraft::addHighestPost, { GenOrder_hr_appointment } },
        { &OrderDraft::addEquippable, { GenOrder_equipped } },
        { &OrderDraft::addDetails, { GenOrder_details } },
        { &OrderDraft::addPosts, { GenOrder_appointcancel } },
        { &OrderDraft::addFinished, { GenList_BatchPayTo }, false },
        { &OrderDraft::addTired, { GenList_BatchRest, GenList_QuickRest }, false },
        { &OrderDraft::addExecutions, { GenOrder_chusi } },
        { &OrderDraft::addOpponent, { singlePK, trySinglePK } },
        { &OrderDraft::addTarget, { GenOrder_alienate, GenOrder_recruit } },
        { &OrderDraft::addPet, { domestication } },
    };
    return all;
}

// `general` and `data` are built from `row`, so `row` has to be declared before them in the class.
// `min` keeps `substr` from throwing when the name is shorter than the prefix; `key` is then
// empty.
OrderDraft::OrderDraft(const std::string& logicName, const Value& payload, Scene shown)
    : logicName(logicName)
    , scene(std::move(shown))
    , row(payload.as<genDB>())
    , general(row ? row->genDataObj : Value())
    , data(row ? record({ { "gid", row->key() }, { "genName", row->genName() } }) : payload)
    , key(logicName.substr(std::min(logicName.size(), logicNameOf("").size())))
{
    // The refusal is tested again before each step, so a later check can't overwrite the first
    // reason.
    for (const auto& step : steps())
        if (!refusal && (step.needsRow ? bool(row) : data.isRecord()) && std::ranges::count(step.keys, key))
            (this->*step.run)();
    if (row && !refusal)
        gensOperationTable::addFormulaFields(logicName, data, general, loaded.Data_Zero);
}

Value OrderDraft::body() const
{
    const auto order = record({ { "logicName", logicName }, { "start", 1 }, { "startUid", scene.opening.UID } });
    if (data)
        order.set("data", data);
    return order;
}

void OrderDraft::refuse(const char* textKey) { refusal = Refusal { LanguageInfo::text(textKey) }; }

void OrderDraft::checkWorkLimit()
{
    const auto limits = loaded.Data_PubInfo["cityGenDoWorkNum"];
    // Without limits there is nothing to check, and `clamp` below would get an upper bound of -1,
    // which is undefined.
    if (limits.size() == 0)
        return;
    // The level is an index from 0 and is shown to the player as one more. With 5 limits, level 7
    // becomes 4 and is shown as 5.
    const int level = std::clamp(loaded.cityOf(general)["level"].toInt(), 0, static_cast<int>(limits.size()) - 1);
    // The order would add one more worker: with a limit of 3, two at work pass and three are
    // refused.
    if (countInCityOf(general, isAtWork) >= limits[level].toInt())
        refusal = Refusal { LanguageInfo::text("genList_tip_cannotwork",
            { { "@cityName@", row->cityName() }, { "@cityLv@", std::to_string(level + 1) },
                { "@maxWorkingGens@", limits[level].toText() } }) };
}

void OrderDraft::addTimeLeft()
{
    const auto work = general["workObj"];
    // Milliseconds, while `needtime` is in seconds: 600000 ms passed of 3600 s leave 3000. Overdue
    // work gives 0, not a negative time.
    const double passed = serverMilliseconds() - BaseFun::CreateDate(work["starttime"].toText()).time;
    copy("workType");
    data.set("surplusTime", std::max(0.0, double(work["needtime"].toInt()) - Value(passed / 1000).toInt()));
    data.set("selectType", general["workType"].toInt() < ProxyGenList::firstPractice ? 0 : 1);
}

// `cid` takes the city's key, the form that indexes `Data_MyCitys`; `addCityId` passes the plain
// id.
void OrderDraft::addCityKey() { data.set("cid", cityKey(general["cityID"])); }

void OrderDraft::checkCompanion()
{
    if (!leavesFighterBehind(row->key(), loaded.Data_Gens, loaded.Data_GensConf))
        refuse("genList_tip_cannotMove");
}

void OrderDraft::addCityId()
{
    copy("cityID", "cidNoPerFix");
    copy("cityID");
}

void OrderDraft::checkLieutenants()
{
    copy("cityID", "cidNoPerFix");
    copy("level", "genLevel");
    // Tested before the rank, so with two lieutenants the message is about the full staff,
    // whatever the post.
    if (general["lieutenant"]["liNum"].toInt() >= 2)
        refuse("genList_tip_lieutenant_full_desc");
    else if (general["post"].toInt() < lowestRankWithFollowers)
        refuse("genList_tip_lieutenant_notPost_desc");
}

void OrderDraft::addJail()
{
    copy("cityID", "scityid");
    // "-1" is the uid of the player's own world. `DoActToRescue` sends nothing for an empty one.
    data.set("suid", scene.opening.isOwnList() ? "-1" : scene.opening.UID);
    data.set("cityName", row->cityName());
}

void OrderDraft::checkTired()
{
    copy("life");
    copy("maxLife");
    if (general["life"].toInt() >= general["maxLife"].toInt())
        refusal = Refusal { filledText("genList_order_rest_notNeed", { { "@genName@", row->genName() } }) };
}

void OrderDraft::addTax()
{
    // One step serves two orders: business reads "businessNeedProp" and the money tax, forage
    // "collectionNeedProp" and the food tax. Without such props no tax field is set.
    const bool isTrade = key == genListEventType::GenOrder_practice_business;
    const std::string work = isTrade ? "business" : "collection";
    const auto props = loaded.Data_PubInfo[work + "NeedProp"];
    if (!props)
        return;
    const auto city = loaded.Data_MyCitys["citys"][cityKey(general["cityID"])];
    data.set("taxlevel", city[isTrade ? "moneyTaxLevel" : "foodsTaxLevel"].toInt());
    data.set("needProp", props);
    data.set("levelupRatio", loaded.Data_PubInfo[work + "TaxRatio"]);
    data.set("cityName", row->cityName());
}

void OrderDraft::checkEnoughGenerals()
{
    constexpr int needed = 24;
    if (loaded.Data_MyUserExp["genTotalNum"].toInt() >= needed)
        return;
    const auto name = LanguageInfo::text(key == genListEventType::GenOrder_practice_treasure
            ? "genList_expButsName_practice_treasure"
            : "genList_expButsName_practice_exercise");
    refusal = Refusal { filledText("genList_tip_tooFewGens", { { "@num", needed }, { "@name", name } }), name };
}

void OrderDraft::addExercise()
{
    // "w108" matches `Work_Exercise`, which is 108 in `ProxyGenList`.
    const auto exercise = loaded.Data_PubInfo["work"]["w108"];
    data.set("needTime", exercise["needtime"]);
    data.set("needLife", exercise["needLife"]);
}

void OrderDraft::checkEnoughCities()
{
    if (loaded.Data_UserExp["getCityNum"].toInt() <= 3)
        refusal = Refusal { LanguageInfo::text("getList_tip_cannotDiebao"),
            LanguageInfo::text("genList_expButsName_diebao") };
}

void OrderDraft::addHighestPost()
{
    const int post = general["post"].toInt(), merit = general["mer"].toInt();
    const auto thresholds = loaded.Data_PostsConf["needMer"].items();
    int best = 0;
    // Finds the last threshold that the merit meets. They must rise, since the first unmet one
    // ends the search: with 0, 100 and 300, a merit of 150 gives index 1.
    for (int index = 0; index < std::ssize(thresholds) && merit >= thresholds[index].toNumber(); ++index)
        best = index;
    const auto& player = loaded.Data_MyZero;
    // While `isTwo` is 0 or the general is below `levelOfHighRanks`, the offer is capped at
    // `highestEarlyRank`. A general who already holds that post or a higher one is exempt.
    if ((player["isTwo"].toInt() == 0 || general["level"].toInt() < levelOfHighRanks) && post < highestEarlyRank)
        best = std::min(best, highestEarlyRank);
    // Index 0 counts as no post to offer, and the fields below stay unset.
    if (best == 0)
        return refuse("genList_canotSetPostByNoMer");

    data.set("curMaxPostIndex", best);
    data.set("curGenMer", merit);
    data.set("curGenPost", post);
    data.set("curMaxPostName", loaded.Data_PostsConf["pt" + row->config["gtype"].toText()][best]);
    data.set("isTwo", player["isTwo"]);
    copy("level", "genLevel");
}

// Stores the keys and this row's position among them. Both come from the same unfiltered `rows`,
// so index and list match; a row that is not there gives 0.
void OrderDraft::addPage(const char* field, const GenRows& rows) const
{
    const auto his = std::ranges::find(rows, row);
    data.set(field, keysOfRowsWhere(rows, [](const Value&) { return true; }));
    data.set("detailsGidIndex", his == rows.end() ? 0 : his - rows.begin());
}

void OrderDraft::addEquippable()
{
    // Filtered before the index is taken: of A, B and C with B another player's, C gets 1 instead
    // of 2. It is a copy, as the scene's page must keep its rows.
    auto own = scene.pageRows;
    std::erase_if(own, [](const Ref<genDB>& other) { return !other->isOwnList || !isInService(other->genDataObj); });
    addPage("equippedGidArr", own);
}

void OrderDraft::addDetails()
{
    addPage("detailsGidArr", scene.pageRows);
    data.set("defaultSelt", scene.isFromIdleBar ? 0 : 2);
}

void OrderDraft::addPosts()
{
    data.set("appointtype", row->getApplintType());
    data.set("appointArr", row->getApplintArr(row->getApplintType()));
    copy("cityID", "cityid");
}

void OrderDraft::addBatch(const Value& keys, const char* emptyKey)
{
    data.set("batchGidArr", keys);
    if (keys.size() == 0)
        refuse(emptyKey);
}

void OrderDraft::addFinished()
{
    // A time left of exactly 0 already counts as finished.
    addBatch(keysOfRowsWhere(scene.rows, [](const Value& one) { return isAtWork(one) && workTimeLeft(one) <= 0; }),
        "genList_tip_cannotBatchPayTo");
}

void OrderDraft::addTired()
{
    // Both orders pick the same generals and differ only in the text for an empty batch.
    addBatch(checkQuickRestGidArr(scene.rows),
        key == genListEventType::GenList_BatchRest ? "genList_tip_cannotBatchRest" : "genList_tip_cannotQuickRest");
}

void OrderDraft::addExecutions()
{
    data.set("prisoner_kill_name", loaded.Data_PubInfo["prisoner_kill_name"]);
    // Falls back to an empty list when the setting is missing, so that the receiver still gets a
    // list.
    data.set("everyKillNeedArr", loaded.Data_PubInfo["newEveryKillNeedArr"].otherwise(list()));
}

void OrderDraft::addOpponent()
{
    copy("cityID");
    data.set("cityName", row->cityName());
    data.set("quality", row->quality.index);
    data.set("qualityName", row->quality.name);
    data.set("targetUID", ConstInfo::getInstance().currentMapUid);
    data.set("isTry", key == genListEventType::trySinglePK);
}

void OrderDraft::addTarget()
{
    copy("cityID");
    copy("loyalty");
}

void OrderDraft::addPet()
{
    const auto pet = loaded.Data_MyGens[row->key()];
    const auto taming = pet["beDomestication"];
    // Set first so that the field exists for a pet without `lastid`; `lastGenName` is added only
    // along with an id.
    data.set("lastGenID", "");
    data.set("genCityID", pet["cityID"]);
    data.set("petLevel", pet["level"].toInt());
    if (taming["lastid"]) {
        data.set("lastGenID", taming["lastid"]);
        data.set("lastGenName", generalName(loaded.Data_GensConf[generalKey(taming["lastid"])]));
    }
    // `has` tests for presence, so a value of 0 is passed on too.
    if (taming.has("beingXunhua"))
        data.set("beingXunhua", taming["beingXunhua"]);
}

}
