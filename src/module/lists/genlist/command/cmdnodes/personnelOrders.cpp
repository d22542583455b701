// Orders that manage a general: rewards, rank, lieutenants, posts and free points.
#include "OrderNode.h"
#include "families.h"
#include "module/allocatedproperty/stateswitch/allocated.h"
#include "module/citydetail/constInfo/CityDetailNames.h"
#include "module/citydetail/proxy/ProxyCityDetail.h"
#include "module/gendetails/stateswitch/switchGenDetails.h"
#include "module/lists/genlist/api/GenListData.h"
#include "module/lists/genlist/api/genDB.h"

namespace game {

namespace {

/** Rewards a general, which raises his loyalty. */
class CmdHrReword final : public OrderNode {
    // The question and remember() must use the same key, or the option chosen last time would not
    // be offered again.
    static constexpr auto memoryKey = "HrReword";

    void begin(const RunningOrder& order) override
    {
        ask(OrderQuestion::of(order.row(), gensOperationTable::caculateSpending(order.name, order.data()), memoryKey)
                .with("@genName@", order["genName"])
                .with("@curLoyalty@", order["loyalty"]));
    }

    void finish(const RunningOrder& order) override
    {
        remember(memoryKey, order.option());
        proxyComm->HrReward(order.gid(), order.valueOf(order.row()));
    }
};

/** Promotes a general to the highest rank that his merit allows. */
class CmdHrAppointment final : public OrderNode {
    void begin(const RunningOrder& order) override
    {
        // The general is barred from ranks above highestEarlyRank if he is too young or his isTwo
        // is 0. When both hold, the text about his age is shown.
        const int rank = order["curMaxPostIndex"].toInt();
        const bool isTooYoung = order["genLevel"].toInt() < levelOfHighRanks;
        const bool isBarred = isTooYoung || order["isTwo"].toInt() == 0;
        if (isBarred && rank > highestEarlyRank)
            return refuse(LanguageInfo::text(isTooYoung ? "genList_tip_appointmentLv" : "genList_tip_appointmentTwo",
                { { "@name", order["curMaxPostName"].toText() } }));
        // Here the rank on offer is within the early ranks while the one he holds is above them,
        // so going on would ask for a lower rank than he has.
        if (isBarred && order["curGenPost"].toInt() > highestEarlyRank)
            return refuse(LanguageInfo::text("genList_tip_appointmentnotTip"));
        appoint(order);
    }

    void onAnswer(const RunningOrder& order) override
    {
        // A confirmation goes through appoint again instead of completing at once. The terms are
        // built anew, and the order completes only if isAgreedTo accepts them; otherwise the
        // player is asked again.
        if (isConfirmed(order))
            appoint(order);
    }

    void appoint(const RunningOrder& order)
    {
        const int rank = order["curMaxPostIndex"].toInt();
        // The table is stored by column: each property holds an array that is indexed by rank.
        const auto ranks = tableData("postConProp");
        auto question = OrderQuestion::of(order.row());
        // The text has to be swapped before the with() calls below, or the free wording would keep
        // its placeholders unfilled.
        if (ownPrivilege("privilege14").toInt() != 0) // it is free at this VIP level
            question.text = LanguageInfo::text("genList_order_appointment_desc1");
        question.with("@nextAppoint@", order["curMaxPostName"])
            .with("@needMoney@", ranks["needGameMoney"][rank])
            .with("@needFood@", ranks["needFoods"][rank])
            .with("@level@", ownVipLevel());
        // Compares the filled text, so a change in rank, price or VIP level that shows in it
        // counts as new terms.
        proxyLogic->isAgreedTo(question.text) ? complete(order) : ask(question);
    }

    void finish(const RunningOrder& order) override
    {
        proxyComm->HrAppointment(order.gid(), order["curMaxPostIndex"].toInt());
    }
};

/** Dismisses a general from the player's service. */
class CmdHrStepDown final : public OrderNode {
    void begin(const RunningOrder& order) override
    {
        // One price for every general, taken from the public info. The text has separate places
        // for the amount and its unit.
        const auto cost = pubinfo()["downManMoney"];
        ask({ filledText("genList_order_stepDwon_desc",
                  { { "@genName@", order["genName"] }, { "@needMoney@", Cost::amount(cost) },
                      { "@uint@", Cost::unit(cost) } }),
            LanguageInfo::text("genList_order_stepDown_title") });
    }
    void finish(const RunningOrder& order) override { proxyComm->HrStepDown(order.gid()); }
};

// Holds a banquet for the ministers at one of several prices. The options are built in the order
// of awardAllMoneyArr, so the index of the chosen option also finds its amount in finish. If the
// array held 10, 50 and 100, option 1 would send 50.
class CmdBanquetMinisters final : public OrderNode {
    static constexpr auto memoryKey = "BanquetMinisters";

    void begin(const RunningOrder&) override
    {
        std::vector<std::string> prices;
        for (const auto& cost : pubinfo()["awardAllMoneyArr"].items())
            prices.push_back(Cost::text(cost.toNumber()));
        ask({ .text = LanguageInfo::text("genList_order_banquetMinissters_desc"),
            .title = LanguageInfo::text("genList_banquetMinistersBut"),
            .options = prices,
            .memoryKey = memoryKey,
            .buttons = { LanguageInfo::text("buts_gainUserMoney"), LanguageInfo::text("buts_sure") } });
    }

    void onAnswer(const RunningOrder& order) override
    {
        if (isConfirmed(order, true))
            complete(order);
    }

    void finish(const RunningOrder& order) override
    {
        remember(memoryKey, order.option());
        // The request carries the amount itself, not the index, while the memory above keeps the
        // index.
        proxyComm->banquetMinisters(pubinfo()["awardAllMoneyArr"][order.option()].toInt());
    }
};

/** Removes a general from his city's post. The first of two holders can't be removed without the second. */
class CmdCancelAppoint final : public OrderNode {
    static constexpr auto memoryKey = "CancelAppoint";

    void begin(const RunningOrder& order) override
    {
        const auto holders = order["appointArr"];
        // Keeps the holders as they were before the change. It must come before complete(), which
        // leads to the request that alters them.
        GenListData::getInstance().appointArrOld = list(holders.items());
        // The question is needed only if there are exactly two holders and this general is the
        // first. In other cases the order completes while its step is still 0, which is how finish
        // knows that nothing was asked.
        if (holders.size() != 2 || holders[0] != order["gid"])
            return complete(order);
        ask({ .text = LanguageInfo::text("genList_tip_cancleAppoint"),
            .options = { LanguageInfo::text("genList_tip_cancleAppointOne"),
                LanguageInfo::text("genList_tip_cancleAppointBoth") },
            .memoryKey = memoryKey });
    }

    void finish(const RunningOrder& order) override
    {
        const bool wasAsked = order.step() > 0;
        if (wasAsked)
            remember(memoryKey, order.option());
        // Works out who stays in the post, since the request takes the remaining holders and not
        // the removed one. With holders A and B, option 1 clears the list and option 0 drops B,
        // leaving A. Removing B is not asked about and also leaves A. A sole holder leaves an
        // empty list.
        auto holders = order["appointArr"].items();
        if (wasAsked && order.option() != 0)
            holders.clear();
        else if (!holders.empty())
            holders.pop_back();
        GetProxy<ProxyCityDetail>(ModuleName::cityDetail, CityDetailProxyType::citydetail)
            ->CityAppointGens(order["appointtype"].toText(), list(holders), order["cityid"].toText());
    }
};

/** Opens the screen on which the player spends a general's free points. */
class CmdAllocatedProperty final : public OrderNode {
    void begin(const RunningOrder& order) override
    {
        // The screen's shared settings have to be filled before StartModule. The parent fields
        // tell it which module, command and order opened it, so that its answer can find the way
        // back to this node.
        auto& opening = allocated::getInstance();
        opening.gid = order.gid();
        opening.parentModeName = ModuleName::genList;
        opening.parentCommandType = GenListEventType::LogicProcessController;
        opening.parentEventType = order.name;
        StartModule(ModuleName::assignedAttribute);
    }
    // An answer without an ability value means that there is nothing to allocate, so the order is
    // dropped and no request goes out.
    void onAnswer(const RunningOrder& order) override { order.answer()["ability"] ? complete(order) : abandon(order); }
    void finish(const RunningOrder& order) override
    {
        proxyComm->AllocatedProperty(
            order.gid(), order.answer()["ability"], false, true, order.answer()["dou"].toInt());
    }
};

/** Opens the detail screen, which pages through the generals of the list's page. */
class CmdDetails final : public OrderNode {
    void begin(const RunningOrder& order) override
    {
        auto& opening = switchGenDetails::getInstance();
        // Wipes what an earlier opening left behind. It has to come first, or it would also wipe
        // the values set below.
        opening.clearStyle();
        opening.defaultShowSelect = order["defaultSelt"].toInt();
        opening.UID = order.uid;
        opening.gid = order["detailsGidArr"];
        // The position of the general to show first within detailsGidArr. The two values belong
        // together and must come from the same list.
        opening.gidIndex = order["detailsGidIndex"].toInt();
        StartModule(ModuleName::genDetails);
    }
    // The screen only shows generals, so the order sends no request and expects no answer.
    void onAnswer(const RunningOrder&) override { }
};

/** Gives a general a lieutenant from his city. */
class CmdHrLieutenant final : public OrderNode {
    // Sets the lowest level on offer. A general of level 25 gets lieutenants from level 15 up; for
    // one of level 6 the difference is -4, which is raised to 0.
    static constexpr int mostLevelsBelow = 10;

    void begin(const RunningOrder& order) override { ask(OrderQuestion::of(order.row())); }

    void onAnswer(const RunningOrder& order) override
    {
        // Step 1 answers the question and later steps bring the pick. Refusing the question puts
        // the list back, whereas a later answer without a pick does nothing.
        if (order.step() == 1)
            isConfirmed(order) ? pickLieutenant(order) : restoreList(order);
        else if (isPicked(order))
            complete(order);
    }

    void pickLieutenant(const RunningOrder& order) const
    {
        auto& picker = openPicker(order);
        // Generals who are at work stay on offer.
        picker.switch_hideWorking = false;
        picker.switch_showCity = list({ order["cidNoPerFix"] });
        // Keeps the general from becoming his own lieutenant. The filter takes the number in his
        // gid, written as text.
        picker.switch_hideGensById = list({ std::to_string(numberOfKey(order["gid"])) });
        picker.switch_hideHasLieutenant = true;
        picker.switch_hideGenLowerLevel = std::max(0, order["genLevel"].toInt() - mostLevelsBelow);
        // The pick does not close the list; finish puts it back with restoreList.
        picker.control_isCloseAfterSelectGens = false;
        picker.control_selectGensTip = LanguageInfo::text("genList_tip_selectGen_lieutenant");
        picker.control_noSelectGensTip = LanguageInfo::text("genList_tip_noGenMatchDisplay_lieutenant_desc");
        view.showUi(ModuleName::genList);
    }

    void finish(const RunningOrder& order) override
    {
        // The lieutenant was picked in the second step, after the question, hence picked(2).
        proxyComm->HrLieutenant(order.gid(), order.picked(2));
        StartModule(ModuleName::genDetails);
        restoreList(order);
    }
};

// Needs neither a question nor a request: it just hides the shop.
class CmdEequipped final : public InstantOrderNode {
    void finish(const RunningOrder&) override { view.hideUi(ModuleName::shop); }
};

}

void addPersonnelOrders(GenListCmdFactory::NodeTable& table)
{
    using namespace genListEventType;
    addNode<CmdHrReword>(table, GenOrder_hr_reward);
    addNode<CmdHrAppointment>(table, GenOrder_hr_appointment);
    addNode<CmdHrStepDown>(table, GenOrder_hr_stepDown);
    addNode<CmdBanquetMinisters>(table, GenList_BanquetMinisters);
    addNode<CmdCancelAppoint>(table, GenOrder_appointcancel);
    addNode<CmdAllocatedProperty>(table, GenOrder_allocatedProperty);
    addNode<CmdDetails>(table, GenOrder_details);
    addNode<CmdHrLieutenant>(table, GenOrder_hr_lieutenant);
    addNode<CmdEequipped>(table, GenOrder_equipped);
}

}
