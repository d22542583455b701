// Orders that send one of the player's generals to recruit another, lower his loyalty or tame him.
#include "OrderNode.h"
#include "families.h"

namespace game {

namespace {

/** The player picks an official, and then the amount to spend. */
class Persuasion : public OrderNode {
protected:
    /** `word` is the suffix of the keys of the order's texts. */
    Persuasion(const char* word, const char* memoryKey, int atype)
        : word(word)
        , memoryKey(memoryKey)
        , atype(atype)
    {
    }

    // Lets an order adjust the picker. It runs after the common settings and before the view is
    // refreshed, so an override can replace any of them and still be seen.
    virtual void arrange(GenListDspItem&, const RunningOrder&) const { }

    /** Two cities without a road between them count as far apart as two lords' worlds. */
    virtual Value distanceOf(const RunningOrder& order) const
    {
        const auto abroad = pubinfo()["toOtherUserDistance"];
        if (order.uid != ownUid())
            return abroad;
        const int target = order["cityID"].toInt(), home = order.answer()["data"]["cityID"].toInt();
        // The smaller city id comes first, so a road has one key for both directions: cities 12
        // and 5 give "r5_12" either way.
        const auto key = "r" + std::to_string(std::min(target, home)) + "_" + std::to_string(std::max(target, home));
        const auto road = tableData("cityRoadConProp")[key].toText();
        // A city has no road to itself, so the same city counts as distance 1 here.
        if (road.empty())
            return target == home ? 1 : abroad;
        // The distance is the part before the first bar: "7|3" gives "7". Without a bar, find
        // returns npos and substr keeps the whole text.
        return road.substr(0, road.find('|'));
    }

    void onAnswer(const RunningOrder& order) override
    {
        // Step 1 brings the pick of the official, which is handled here. Later answers belong to
        // the question about the amount and go to the base class.
        if (order.step() > 1)
            return OrderNode::onAnswer(order);
        if (!isPicked(order))
            return;
        // The distance must be in the order's data before the spending is calculated from that
        // data. It depends on the official's city, so it can't be known before the pick.
        order.data().set("distance", distanceOf(order));
        const auto actor = generalRecord(order.picked(1));
        ask(OrderQuestion::of(
            order.row(), gensOperationTable::caculateSpending(order.name, order.data(), actor), memoryKey));
    }

private:
    void begin(const RunningOrder& order) override
    {
        auto& picker = openPicker(order);
        picker.switch_hideMilitaryPost = true;
        picker.control_selectGensTip = LanguageInfo::text("genList_tip_selectGen_" + word);
        picker.control_noSelectGensTip = noOfficialTip("genList_expButsName_" + word);
        arrange(picker, order);
        view.refreshUi(ModuleName::genList);
    }

    void finish(const RunningOrder& order) override
    {
        remember(memoryKey, order.option());
        restoreList(order);
        // The official comes first and the target second. He is read from step 1, because the
        // latest answer is the one about the amount.
        proxyComm->DoActToGen(order.picked(1), order.gid(), order.valueOf(order.row()), order.lordForServer(), atype);
    }

    const std::string word;
    // The pointer is kept without copying the text, so it must outlive the node. The derived
    // classes pass string literals, which do.
    const char* const memoryKey;
    const int atype;
};

/** Persuades another lord's general to defect. */
struct CmdRecruit final : Persuasion {
    CmdRecruit()
        : Persuasion("recruit", "Recruit", ProxyGenList::Atype_amnesty)
    {
    }
};

/** Enlists a free general. */
struct CmdZhaomu final : Persuasion {
    CmdZhaomu()
        : Persuasion("zhaomu", "Zhaomu", ProxyGenList::Atype_zhaomu)
    {
    }
    void arrange(GenListDspItem& picker, const RunningOrder& order) const override
    {
        picker.control_isCloseAfterSelectGens = false;
        picker.sort_SortPowClass = GenSort::csort_BySameCity;
        // Gives the sort by same city the city to compare with.
        picker.fixCityID = order["cidNoPerFix"].toText();
    }
    // Distance plays no part in this order, so no road is looked up and the value is the same as
    // within one city.
    Value distanceOf(const RunningOrder&) const override { return 1; }
};

/** Lowers a general's loyalty to his lord. */
struct CmdAlienate final : Persuasion {
    CmdAlienate()
        : Persuasion("alienate", "Alienate", ProxyGenList::Atype_alienate)
    {
    }
    void arrange(GenListDspItem& picker, const RunningOrder&) const override
    {
        picker.control_isCloseAfterSelectGens = false;
    }
    void onAnswer(const RunningOrder& order) override
    {
        // An answer to step 1 without generals ends the order here, where the base class would
        // ignore it. Later answers skip this test, as they come from the question and not from the
        // list.
        if (order.step() > 1 || order.answer()["selectGens"])
            return Persuasion::onAnswer(order);
        // The logic is released first; then the list gets its opening settings back, and the
        // refresh must come last to show them.
        proxyLogic->releaseLogic();
        putOpeningBack(order);
        view.refreshUi(ModuleName::genList);
    }
};

/** Tames a captured pirate. The steps are a picture, the pick of a male tamer from that city, and a confirmation. */
class CmdDomestication final : public OrderNode {
    static constexpr auto tamingProp = "prop673";

    void begin(const RunningOrder& order) override
    {
        // The recorded tamer blocks the order only if he is still doing this work and on this same
        // pirate. An outdated beingXunhua therefore does no harm, and without one an empty value
        // is tested.
        const auto tamer = order["beingXunhua"] ? generalRecord(order["beingXunhua"]) : Value();
        if (tamer["workType"].toInt() == ProxyGenList::Work_Domestication
            && tamer["workObj"]["targetGid_xh"] == order["gid"])
            return refuse(LanguageInfo::text("genList_beingXunhua"));
        askWithPicture("genList_expButsName_pirates", "xunhua.jpg");
    }

    void onAnswer(const RunningOrder& order) override
    {
        // Each step accepts one kind of answer: the picture, the pick, then the confirmation. Any
        // other answer matches no branch, and nothing happens.
        if (order.step() == 1 && isPictureAccepted(order))
            pickTamer(order);
        else if (order.step() == 2 && isPicked(order))
            ask({ termsOf(order), LanguageInfo::text("genList_xunhua") });
        else if (order.step() == 3 && isConfirmed(order))
            complete(order);
    }

    void pickTamer(const RunningOrder& order) const
    {
        auto& picker = openPicker(order);
        picker.switch_hideGirl = true;
        picker.switch_showCity = list({ order["genCityID"] });
        picker.control_selectGensTip = LanguageInfo::text("genList_xunhuaSelectTip");
        picker.control_noSelectGensTip = LanguageInfo::text("genList_tip_noGensCanBatchPractice");
        view.refreshUi(ModuleName::genList);
    }

    static std::string termsOf(const RunningOrder& order)
    {
        const auto lastTamer = order["lastGenID"].toText();
        // A pirate without an earlier tamer counts as having the same one. The comparison uses the
        // id in the picked general's record, not the key by which he was picked.
        const bool isSame = lastTamer.empty() || lastTamer == generalRecord(order.picked(2))["id"].toText();
        std::string terms;
        if (isSame)
            terms = filledText("genList_xunhuaSameG", { { "@propName", GetPropName(tamingProp) }, { "@num", 1 } });
        else
            terms = filledText(
                "genList_xunhuaNotSameG", { { "@wcname", order["genName"] }, { "@name", order["lastGenName"] } });
        // Integer division makes the cost rise by 10 for each full ten levels: level 9 costs 10,
        // level 10 costs 20 and level 35 costs 40.
        const int stamina = 10 * (order["petLevel"].toInt() / 10 + 1);
        return terms + "\n" + LanguageInfo::text("genDetails_pet_xunhuatili", { { "@life", std::to_string(stamina) } });
    }

    void finish(const RunningOrder& order) override
    {
        // The latest answer is the confirmation, so the tamer is read from the entry of step 2,
        // where he was picked.
        proxyComm->DomesticationGen(order.gid(), order.datas[2]["selectGens"][0].toText());
        restoreList(order);
    }
};

}

void addPersuasionOrders(GenListCmdFactory::NodeTable& table)
{
    using namespace genListEventType;
    addNode<CmdRecruit>(table, GenOrder_recruit);
    addNode<CmdZhaomu>(table, GenOrder_zhaomu);
    addNode<CmdAlienate>(table, GenOrder_alienate);
    addNode<CmdDomestication>(table, domestication);
}

}
