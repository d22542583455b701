/*
 * Checks the rules of the list of generals on one small world: who is listed, what a row reveals,
 * how rows are sorted and selected, and which orders are offered, refused or filled in. The
 * fixture puts ten generals into the shared GenListData; a test alters single fields and then
 * builds rows, because rows and orders are made from the data as it stands at that moment. What
 * the player may see or do follows from whose list is open, whose map is shown, and the kind of
 * city a general is in, so tests switch those too. Results are mostly compared as strings of ids
 * or button names.
 */
#include "GameTest.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "module/lists/genlist/api/conditionals.h"
#include "module/lists/genlist/api/displayConditions.h"
#include "module/lists/genlist/command/GenListCmdFactory.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "module/lists/genlist/rules/OrderDraft.h"
#include "module/lists/genlist/rules/selection.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/lists/genlist/ui/cfg_But_DspTree.h"
#include "runtime/data/Json.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

namespace {

/** Ten generals of every kind, in two own cities and two others, of which one is spied on. */
class GenListRules : public GameTest {
protected:
    // General 3 holds the post arr1 in city 1, and 4 works in city 2. Generals 8 and 20 are in
    // city 6, without a spy, and 9 is in city 5, with one. The same kind of number stands here as
    // text and there as a figure, so the rules must read both.
    GenListRules()
    {
        ConstInfo::getInstance().uid = ConstInfo::getInstance().currentMapUid = "7";
        item.UID = "7";
        // The three maxima of g10 add up to 1800 and those of g11 to 1799, which puts them on
        // either side of a quality limit.
        data.Data_GensConf = readJson(R"({
            "g10": {"x":"关","m":"羽","gtype":0,"xb":0,"ct":1,"maxatk":600,"maxdfs":600,"maxspd":600,"styleRes":8},
            "g11": {"x":"蔡","m":"琰","gtype":1,"xb":1,"ct":2,"maxatk":600,"maxdfs":600,"maxspd":599,"styleRes":-1},
            "g12": {"x":"关","m":"平","gtype":0,"xb":0,"ct":1,"maxatk":9,"maxdfs":9,"maxspd":9,"styleRes":8}})");
        data.Data_CitysConf = readJson(R"({"city1":{"name":"许昌"},"city2":{"name":"洛阳"}})");
        data.Data_Citys = data.Data_MyCitys = readJson(R"({"citys":{"city1":{"ctype":"0","level":1,"arr1":["g3"]},
            "city2":{"ctype":0,"level":9},"city5":{"ctype":1,"spy":1},"city6":{"ctype":2,"spy":"0"}}})");
        data.Data_PostsConf = readJson(R"({"needMer":[0,100,300],"pt0":["兵","伍长","什长"]})");
        data.Data_PubInfo = readJson(R"({"levelExp":[0,100,300],"cityGenDoWorkNum":[1,2,3],"oneDayAttLowLoyalty":3,
            "warRate0":"@couLife@*2+@couNum@","warRate1":"@couNum@"})");
        data.Data_UserExp = data.Data_MyUserExp
            = readJson(R"({"genTotalNum":23,"getCityNum":3,"nickName":"5YiY5aSH"})");
        data.Data_Zero = data.Data_MyZero = readJson(R"({"gameMoney":"362","foods":1})");
        // Both names refer to one object, so the generals added below through Data_Gens are the
        // player's generals as well.
        data.Data_Gens = data.Data_MyGens = readJson(R"({"possessedRatio":[1,1,1]})");
        for (const auto* general : { R"({"gid":1,"id":10,"level":25,"exp":300,"mer":250,"workType":"0"})",
                 R"({"gid":2,"id":11,"life":80,"loyalty":60,"exp":100,"lieutenant":{"liNum":1}})",
                 R"({"gid":3,"life":50})", R"({"gid":4,"workType":101,"cityID":2})", R"({"gid":5,"gtype":1,"unem":1})",
                 R"({"gid":6,"gtype":1,"unem":2})", R"({"gid":7,"gtype":1,"unem":3,"imking":2})",
                 R"({"gid":8,"unem":3,"cityID":6})",
                 R"({"gid":9,"id":10,"gtype":1,"masterID":"20","cityID":5,"exp":300})",
                 R"({"gid":20,"gtype":1,"masterID":"20","cityID":6})" }) {
            // What a general has unless his own line says otherwise: he is the player's, free, in
            // city 1 and in full health.
            const auto whole = readJson(R"({"id":12,"cityID":1,"gtype":"0","unem":0,"masterID":"-1","level":0,
                "life":100,"maxLife":100,"loyalty":100})");
            for (const auto& [name, value] : readJson(general).fields())
                whole.set(name, value);
            data.Data_Gens.set(generalKey(whole["gid"]), whole);
        }
        // General 4 has a workType, but needs times as well before the time left can be told.
        workFor(60);
    }

    // Returns a handle and not a copy: setting a field through it changes the data that the rules
    // read.
    Value general(int gid) const { return data.Data_Gens[generalKey(gid)]; }
    Ref<genDB> row(int gid) const { return make<genDB>(general(gid), item.isOwnList()); }
    GenRows rows(std::initializer_list<int> gids) const
    {
        GenRows made;
        for (const int gid : gids)
            made.push_back(row(gid));
        return made;
    }
    static std::string idsOf(const GenRows& rows)
    {
        std::string ids;
        for (const auto& one : rows)
            ids += one->gid() + " ";
        return ids;
    }
    static std::string dateIn(double seconds)
    {
        return BaseFun::GetDatebyFormat(serverMilliseconds() + seconds * 1000, "y-m-d h:i:s", true);
    }
    /** General 4 began 100 seconds ago. */
    void workFor(int moreSeconds) const
    {
        // Began 100 seconds ago and needs 100 more than moreSeconds, so moreSeconds remain; a
        // negative value means that the work is already done.
        general(4).set("workObj", record({ { "starttime", dateIn(-100) }, { "needtime", 100 + moreSeconds } }));
    }
    /** The order's data, or the text of its refusal. */
    Value order(const char* key, const Value& payload) const
    {
        // Generals 1 to 5 are the ones a batch order can choose from.
        const auto listed = rows({ 1, 2, 3, 4, 5 });
        const OrderDraft draft(logicNameOf(key), payload, { item, listed });
        return draft.refusal ? Value(draft.refusal->text) : draft.body()["data"];
    }
    std::string buttonsOf(int gid, std::optional<cfg_But_DspTree::Category> level = {}) const
    {
        const auto his = row(gid);
        const auto category = level.value_or(cfg_But_DspTree::categoryOf(*his));
        const auto& orders = GenListCmdFactory::LogicalProcessorsClassTable();
        std::string names;
        for (const auto* button : cfg_But_DspTree::buttonsFor(*his, category)) {
            const bool isSubmenu = button->name == "practice" || button->name == "practice_back";
            // The two submenu buttons merely change the bar. The others need an entry in the table
            // of orders, which is checked here for each bar that a test looks at.
            EXPECT_TRUE(isSubmenu || orders.contains(logicNameOf(button->key))) << button->name << " does nothing";
            names += button->name + " ";
        }
        return names;
    }

    GenListData& data = GenListData::getInstance();
    GenListStyle item;
};

TEST_F(GenListRules, filtersLetTheRightGeneralsPass)
{
    // An opening without switches leaves out 3, who holds a post, and 6. In switch_showCity -1
    // stands for the player's own cities, and in switch_showMaster for the player himself, so it
    // finds nobody once the list belongs to 8.
    const std::pair<GenListStyle, std::string> cases[] = {
        { {}, "1 2 4 5 7 8 9 20 " },
        { { .switch_hideAppoint = false }, "1 2 3 4 5 7 8 9 20 " },
        { { .switch_hideWorking = true, .switch_hideCivilian = true }, "1 5 7 8 9 20 " },
        { { .switch_hideNoWorking = true }, "4 " },
        { { .switch_hideMilitaryPost = true, .switch_hideBoy = true }, "2 " },
        { { .switch_hideGirl = true, .switch_hideMyGenInJail = true }, "1 4 5 7 9 20 " },
        { { .switch_hideHasLieutenant = true, .switch_showCity = list({ -1 }) }, "1 4 5 7 " },
        { { .switch_hideGenLowerLevel = 25 }, "1 " },
        { { .switch_showTheseGens = list({ -1, "g9" }) }, "9 " },
        { { .switch_showTheseConfGens = list({ "10" }), .switch_hideGensById = list({ "9" }) }, "1 " },
        { { .switch_showByQuality = list({ 4 }) }, "1 9 " },
        { { .switch_showByFirstname = "关", .switch_hideGensByConfId = list({ 12 }) }, "1 9 " },
        { { .switch_showGensByChapter = list({ 2 }) }, "2 " },
        { { .switch_showCity = list({ 2, "5" }) }, "4 9 " },
        { { .switch_showMaster = list({ -2, -4 }) }, "5 7 8 " },
        { { .switch_showMaster = list({ -1, 20 }) }, "1 2 4 9 20 " },
        { { .UID = "8", .switch_showMaster = list({ -1 }) }, "" },
        { { .openerCommandName = FightHandleCommandName, .switch_showCity = list({ 1 }) }, "1 5 7 " },
        { { .switch_showCity = list({ 1 }), .control_selectMaxGensNum = 1 }, "1 2 7 " },
    };
    // Maimed for 50 more seconds. He stays in a plain list but drops out of the last case, where a
    // general is to be selected.
    general(5).set("canfeiEndTime", dateIn(50));
    // Taken by value, because the missing UID is filled in on the copy.
    for (auto [opening, expected] : cases) {
        if (opening.UID.empty())
            opening.UID = "7";
        auto shown = extractDisplayGensData(opening);
        checkNoShowGens(shown, opening);
        std::string ids;
        for (const auto& one : shown)
            ids += one["gid"].toText() + " ";
        EXPECT_EQ(ids, expected);
    }
}

TEST_F(GenListRules, whatLacksItsKindDoesNotCountAsThePlayers)
{
    general(3).erase("gtype");
    // The usual eight and general 3, who no longer counts as the player's and so isn't hidden for
    // his post.
    EXPECT_EQ(extractDisplayGensData(item).size(), 9u) << "his post doesn't hide him";
    general(5).erase("gtype");
    EXPECT_EQ(buttonsOf(5), "zhaomu details ");
    data.Data_Citys["citys"]["city1"].erase("ctype");
    // A city of unknown kind isn't the player's own, and the figures of those in it are hidden.
    EXPECT_EQ(row(1)->life(), "???");
}

TEST_F(GenListRules, figuresShowOnlyWhereThePlayerHasEyes)
{
    EXPECT_EQ(row(1)->maxCombatPower(), "360");
    // He serves no lord, so there is no loyalty to show.
    EXPECT_EQ(row(5)->loyalty(), "--");
    EXPECT_EQ(row(8)->life(), "100") << "the own general in a jail";
    EXPECT_EQ(row(9)->life(), "100") << "spied on";
    EXPECT_EQ(row(20)->life(), "???");
    general(8).set("oldNickName", codedName("曹操"));
    EXPECT_EQ(row(8)->master(), "刘备") << "whom he once served doesn't count";
    general(8).set("masterID", "30");
    // The lord's id matches no general here, so the old nickname is used. General 9 has none, and
    // once g20 is erased his lord reads 无.
    EXPECT_EQ(row(8)->master(), "曹操");
    EXPECT_EQ(row(9)->master(), "关平");
    data.Data_Gens.erase("g20");
    EXPECT_EQ(row(9)->master(), "无");
    general(1).set("urplus", 5);
    EXPECT_TRUE(row(1)->isCanAssignedAttribute());
    // The rows that follow belong to another lord's list: figures are hidden, but the name stays.
    item.UID = "8";
    EXPECT_EQ(row(1)->curCombatPower(), "???");
    EXPECT_EQ(row(1)->genName(), "关羽");
    EXPECT_FALSE(row(1)->isCanAssignedAttribute()) << "another lord's general";
}

TEST_F(GenListRules, sortsWeighAndKeepTheChoice)
{
    using enum GenSort;
    // Used by the sort by attacks alone, which puts 2 before 1 when descending. The fixed city
    // below serves the sort by same city.
    general(2).set("isAtt", 1);
    general(1).set("isAtt", 2);
    item.fixCityID = "1";
    // By level the player's own generals lead in both directions, and the order turns round within
    // each part: 1 2 4, then 9 20 5 descending; 4 2 1, then 5 20 9 ascending.
    const std::tuple<GenSort, bool, std::string> cases[] = { { csort_ByStatus, true, "4 1 2 9 5 20 " },
        { csort_ByLevel, true, "1 2 4 9 20 5 " }, { csort_ByLevel, false, "4 2 1 5 20 9 " },
        { csort_ByLife, true, "2 1 4 9 5 20 " }, { csort_ByLoyalty, false, "5 20 2 9 1 4 " },
        { csort_ByAttStatus, true, "2 1 4 9 5 20 " }, { csort_ByCity, true, "9 4 1 2 5 20 " },
        { csort_ByMaxCombatPower, true, "1 9 2 4 5 20 " }, { csort_BySameCity, true, "1 2 4 5 20 9 " } };
    for (const auto& [sort, descending, expected] : cases) {
        // Built anew for each case, so that the order left by the last sort can't decide between
        // equals.
        auto sorted = rows({ 1, 2, 4, 5, 9, 20 });
        sortWithSwitchClass(sorted, sort, descending, item);
        EXPECT_EQ(idsOf(sorted), expected) << storedNameOf(sort);
        // The choice is kept in the style as a stored name, which must lead back to the same sort.
        EXPECT_EQ(genSortNamed(storedNameOf(item.sort_SortPowClass)), sort);
    }
}

TEST_F(GenListRules, aChoiceInBetweenGivesTheOpeningBack)
{
    auto& openings = switchGenDisplay::getInstance();
    openings.getItem().switch_showCity = list({ 1 });
    const auto kept = openings.curItem();
    openings.emptyItem();
    // The clone needs a list of its own. Were the list shared, pushing 2 would change the kept
    // opening as well, and [1, 2] would come back.
    openings.replaceItem(kept->clone());
    openings.getItem().switch_showCity.push(2);
    openings.replaceItem(kept);
    EXPECT_EQ(writeJson(openings.getItem().switch_showCity), "[1]");
    openings.emptyItem();
    // Emptying puts a fresh item in place, free of the choice just restored.
    EXPECT_FALSE(openings.getItem().switch_showCity);
}

TEST_F(GenListRules, theSelectionIsAQueue)
{
    const auto all = rows({ 1, 2, 3, 4 });
    item.control_selectMaxGensNum = 2;
    // 99 isn't in the list, yet the 1 behind it isn't taken either, although two may be selected.
    item.control_defalutSelectGens = list({ 99, "2", 1 });
    item.control_noDoGens = record({ { "g4", "tip2" } });
    auto selected = GenSelection::atOpening(all, item);
    EXPECT_EQ(idsOf(selected), "2 ");
    // The first number is an index into the rows. At the limit of 2 the oldest makes room: 2 1
    // becomes 1 3. General 4 is barred, and a tap on him pushes out 1 without adding him; a tap on
    // 3, who is selected, removes him.
    for (const auto& [tapped, expected] : { std::pair { 0, "2 1 " }, { 2, "1 3 " }, { 3, "3 " }, { 2, "" } }) {
        selected = GenSelection::afterTap(selected, all[tapped], item);
        EXPECT_EQ(idsOf(selected), expected);
    }
    // Leaves out the barred general even when there is room for both.
    EXPECT_EQ(idsOf(GenSelection::byChance({ all[3], all[0] }, item)), "1 ");
}

TEST_F(GenListRules, attacksWarnAndTellTheirCost)
{
    const auto warns = [&](int gid, GenSelectRule rule = GenSelectRule::SelectFightGens) {
        return !GenSelection::selectErrorTip(rule, *row(gid)).empty();
    };
    EXPECT_TRUE(warns(3, GenSelectRule::SelectFightGensToOthers));
    // More than three attacks in a day bring the warning: 3 today don't, 4 do, and 9 a day ago no
    // longer count.
    for (const auto& [seconds, count, expected] :
        { std::tuple { 1, 3, false }, { -86400, 9, false }, { 1, 4, true } }) {
        general(1).set("attPcRecentTime", dateIn(seconds));
        general(1).set("attPcRecentTimes", count);
        EXPECT_EQ(warns(1), expected) << count;
    }
    EXPECT_FALSE(warns(1, GenSelectRule::SelectFightGensToOthers));
    // The same general with his four attacks passes when the target is a city of this type.
    switchFightHandle::getInstance().targetCityType = 2;
    EXPECT_FALSE(warns(1));

    // Lives of 100 and 80 make 180 * 2 + 2 = 362 coins, just what the player has, and 2 foods, of
    // which he has 1. What he can't afford is red.
    EXPECT_EQ(GenSelection::selectChangeMsg(rows({ 1, 2 })),
        "2名武将出征，需铜钱<font color='#FFEA97'>362</font>、粮草<font color='#FF0000'>2</font>");
    EXPECT_FALSE(GenSelection::selectChangeMsg({}));
}

TEST_F(GenListRules, ordersAreCheckedAndFilled)
{
    using namespace genListEventType;
    const std::tuple<const char*, int, const char*> refused[]
        = { { GenOrder_move, 4, "genList_tip_cannotMove" }, { GenOrder_diebao, 1, "getList_tip_cannotDiebao" },
              { GenOrder_hr_appointment, 3, "genList_canotSetPostByNoMer" },
              { GenOrder_hr_lieutenant, 1, "genList_tip_lieutenant_notPost_desc" } };
    for (const auto& [key, gid, text] : refused)
        EXPECT_EQ(order(key, row(gid)), LanguageInfo::text(text));
    // The message asks for at least 24 generals and the player has 23.
    EXPECT_EQ(order(GenOrder_practice_treasure, row(1)), "主公万安，必须至少拥有24个武将才能进行寻宝!");
    EXPECT_EQ(order(GenOrder_move, row(1))["cid"], "city1");
    // 250 merit passes the 100 of the second post but not the 300 of the third.
    EXPECT_EQ(order(GenOrder_hr_appointment, row(1))["curMaxPostName"], "伍长");
    // General 3 is found in arr1 of city 1; the order needs that post's name and its holders
    // besides the general.
    EXPECT_EQ(writeJson(order(GenOrder_appointcancel, row(3))),
        R"({"gid":"g3","genName":"关平","appointtype":"arr1","appointArr":["g3"],"cityid":1})");
    EXPECT_EQ(order(Work_ccelerate, row(4))["surplusTime"], 60);
    EXPECT_EQ(writeJson(order(GenList_BatchRest, record())), R"({"batchGidArr":["g2"]})");
    // The work of general 4 has 60 seconds to run, so there is nobody to pay yet. Once it is over
    // he is the whole batch.
    EXPECT_EQ(order(GenList_BatchPayTo, record()), LanguageInfo::text("genList_tip_cannotBatchPayTo"));
    workFor(-1);
    EXPECT_EQ(writeJson(order(GenList_BatchPayTo, record())), R"({"batchGidArr":["g4"]})");

    // Two men at work in city 1, one with his workType as a number and one as text. Its level
    // counts from 0, so 1 reads as 2级 and allows cityGenDoWorkNum[1] = 2; a third is refused.
    general(2).set("workType", 1);
    general(3).set("workType", "101");
    EXPECT_TRUE(order(GenOrder_rest, row(1)).toText().starts_with("许昌现为2级，最多只能有2名"));
    EXPECT_EQ(order(GenOrder_practice_giveLessons, row(1))["life"], 100);
}

TEST_F(GenListRules, theBarOffersWhatFitsAGeneral)
{
    // General 3 gets the buttons of his post, 4 those of work in progress, and 8 can just be
    // rescued. General 7 changes his bar further down when his imking becomes 0.
    const std::pair<int, const char*> cases[]
        = { { 1, "move hr_appointment diebao practice owndetails " }, { 2, "rest move hr_reward practice owndetails " },
              { 3, "cancleAppoint appoint_a " }, { 4, "ccelerate cancel details " }, { 5, "zhaomu details " },
              { 6, "details " }, { 7, "pirates chusiwokou details " }, { 8, "rescue details " },
              { 9, "alienate recruit details " }, { 20, "details " } };
    for (const auto& [gid, expected] : cases)
        EXPECT_EQ(buttonsOf(gid), expected) << gid;
    // The player now bears the same name as general 8, which must not turn a captive into
    // something else.
    data.Data_UserExp.set("nickName", codedName("关平"));
    EXPECT_EQ(buttonsOf(8), "rescue details ") << "a captive who bears his lord's name";
    EXPECT_EQ(buttonsOf(2, cfg_But_DspTree::FIEL_MYPRACTICE),
        "practice_back practice_business practice_increasePopulation practice_lectures practice_exercise "
        "practice_searchGen ");
    EXPECT_EQ(buttonsOf(1, cfg_But_DspTree::FIEL_MYPRACTICE),
        "practice_back practice_bandits practice_collectionForage practice_treasure practice_teach practice_exercise ");
    // Once the time is up, payment replaces speeding up and cancelling.
    workFor(-5);
    EXPECT_EQ(buttonsOf(4), "payOrder details ");
    general(7).set("imking", 0);
    EXPECT_EQ(buttonsOf(7), "amnesty youhuo zhemo chusi released details ");
    // On another lord's map the appointed general gets appoint_b as well.
    ConstInfo::getInstance().currentMapUid = "8";
    EXPECT_EQ(buttonsOf(3), "cancleAppoint appoint_a appoint_b ");
}

}

}
