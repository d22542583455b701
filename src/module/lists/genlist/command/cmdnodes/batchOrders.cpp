// Orders for many generals, which the batch list carries out.
#include "OrderNode.h"
#include "app/BusinessType.h"
#include "families.h"
#include "module/lists/batchlist/constInfo/BatchListNames.h"
#include "module/lists/batchlist/proxy/batchProxies.h"
#include "module/lists/batchlist/stateswitch/switchBatchList.h"
#include "module/lists/genlist/ui/GenList.h"

namespace game {

namespace {

// Base of the orders that hand their generals to the batch list. The nodes fill in the shared
// `switchBatchList` through `prepare`, add what their kind of work needs, and then start the
// module. Most have nothing more to do after that, so answers are ignored unless a node overrides
// `onAnswer`.
class BatchOpener : public OrderNode {
protected:
    // Creates the proxy on the first use of its name and finds it again later, so a name must
    // always go with the same `Proxy` type. The settings are cleared here, which means that a
    // caller must add its own afterwards, on the returned reference.
    template <class Proxy> switchBatchList& prepare(const char* proxyName, const char* titleKey, const Value& generals)
    {
        const auto key = std::string(ModuleName::batchList) + proxyName;
        if (!model.hasProxy(key))
            model.registerProxy(make<Proxy>(), key);
        auto& batch = switchBatchList::getInstance();
        batch.clearStyle();
        batch.UID = ownUid();
        batch.title = LanguageInfo::text(titleKey);
        batch.batchNetProxy = model.retrieveProxy<Proxy>(key);
        for (const auto& general : generals.items())
            batch.workingGensList.push_back(generalKey(general));
        return batch;
    }

    // When the batch list sends this notice, `CmdGenListClose` finds the key in `curLogic` and
    // opens the list of generals again. It must run after `prepare`, whose clearing comes before
    // all other settings.
    static void leadBackToList(switchBatchList& batch)
    {
        batch.openerModuleName = ModuleName::genList;
        batch.openerCommandName = GenListEventType::CloseController;
        batch.openerParamsObj = record({ { "curLogic", logicNameOf(genListEventType::GenSelects_ReOpen) } });
    }

    void onAnswer(const RunningOrder&) override { }
};

class CmdBatchMove final : public BatchOpener {
    void begin(const RunningOrder& order) override
    {
        // The generals and the city are fields of the starting message itself, not of its `data`
        // record, which the orders for pay and rest read.
        const auto start = order.datas[0];
        prepare<ProxyBatchMove>(BatchListProxyName::ProxyBatchMove, "batchList_Title_Move", start["selectGens"])
            .destcity
            = start["destcity"].toInt();
        StartModule(ModuleName::batchList);
    }
};

class CmdBatchSearchGen final : public BatchOpener {
    void begin(const RunningOrder& order) override
    {
        prepare<ProxyBatchSearchGen>(
            BatchListProxyName::ProxyBatchSearchGen, "batchList_Title_Micai", order.datas[0]["selectGens"]);
        StartModule(ModuleName::batchList);
    }
};

class CmdBatchPayTo final : public BatchOpener {
    void begin(const RunningOrder& order) override
    {
        leadBackToList(prepare<ProxyBatchPayTo>(
            BatchListProxyName::ProxyBatchPayTo, "batchList_Title_PayTo", order["batchGidArr"]));
        StartModule(ModuleName::batchList);
    }
};

class CmdBatchRest final : public BatchOpener {
    void begin(const RunningOrder& order) override
    {
        auto& batch
            = prepare<ProxyBatchRest>(BatchListProxyName::ProxyBatchRest, "batchList_Title_Rest", order["batchGidArr"]);
        leadBackToList(batch);
        batch.openEventType = order.name;
        // The button for the next batch is offered only when the generals don't fit on one page. A
        // number equal to `maxRowsOnePage` still fits.
        if (std::ssize(batch.workingGensList) > CfgBatchList::maxRowsOnePage) {
            batch.extend_BtnLabel = LanguageInfo::text("batchList_expButsName_next");
            // The handler points to this node. That works after the order has ended because the
            // factory caches its nodes instead of creating one for each order.
            batch.extend_BtnCallBackFun = handler(this, &CmdBatchRest::batchList_CallBackFun);
        }
        StartModule(ModuleName::batchList);
    }

    /** The list of generals is shown again by now, and has the current life of each. */
    void batchList_CallBackFun()
    {
        GenList::getInstance().noticeServer(logicNameOf(genListEventType::GenList_BatchRest), record());
    }
};

/** The player picks generals from the list, and then the hours if the work offers a choice. */
class CmdBatchPractices final : public BatchOpener {
    /** The logic name of the work's single order; empty for work without a choice of hours. */
    static std::string getKeyName(int workType)
    {
        using namespace genListEventType;
        // Work that is missing here has no question about hours: `getKeyName` returns an empty
        // name, and the order is completed as soon as the generals are picked.
        constexpr std::pair<int, const char*> timed[] { { ProxyGenList::Work_Business, GenOrder_practice_business },
            { ProxyGenList::Work_Bandits, GenOrder_practice_bandits },
            { ProxyGenList::Work_IncreasePopulation, GenOrder_practice_increasePopulation },
            { ProxyGenList::Work_CollectionForage, GenOrder_practice_collectionForage },
            { ProxyGenList::Work_Lecture, GenOrder_practice_lecture },
            { ProxyGenList::Work_Teach, GenOrder_practice_teach } };
        for (const auto& [type, order] : timed)
            if (type == workType)
                return logicNameOf(order);
        return "";
    }
    static int workOf(const RunningOrder& order) { return order["pType"].toInt(); }
    // Null means that the work has no choice of hours; `onAnswer` and `getTime` both test for
    // that.
    static const Operation* hoursOf(const RunningOrder& order)
    {
        return gensOperationTable::find(getKeyName(workOf(order)));
    }
    // Each type of work remembers its own hours: type 3 uses "BatchPractices3".
    static std::string memoryKeyOf(const RunningOrder& order)
    {
        return "BatchPractices" + std::to_string(workOf(order));
    }

    // Turns the open list into a picker. The order's data holds the original options until
    // `abandon` or `finish` puts them back.
    void begin(const RunningOrder& order) override
    {
        auto& display = switchGenDisplay::getInstance();
        // The copy is made before the options are put aside, so the picker starts with what the
        // player has been looking at, and the changes below don't touch the original.
        const auto picker = display.getItem().clone();
        putListAside(order);
        display.replaceItem(picker);
        beOpenerOf(*picker);
        // The selection may not exceed what the batch list shows on one page.
        picker->control_selectMaxGensNum = CfgBatchList::maxRowsOnePage;
        // The list stays open after the pick, as the question about hours can still lead back to
        // it.
        picker->control_isCloseAfterSelectGens = false;
        picker->control_selectGensTip = LanguageInfo::text(
            "genList_tip_selectBatchPractice", { { "修行", ProxyGenList::getWorkName(workOf(order)) } });
        picker->control_noSelectGensTip = LanguageInfo::text("genList_tip_noGensCanBatchPractice");
        // The list's other batch buttons are hidden during the pick, since a new order would
        // replace this one.
        picker->control_showBanquetMinisters = picker->control_showBatchPayToBut = false;
        picker->control_showBatchPractice = picker->control_showBatchRest = false;
        picker->sort_SortPowClass = GenSort::csort_ByStatus;
        // The sorting has changed, so the old page and scroll position no longer fit.
        picker->control_curPage = 0;
        picker->control_scrollH = 0;
        view.refreshUi(ModuleName::genList);
    }

    // Step 1 brings the picked generals and step 2 the answer about hours. A cancel at step 1
    // abandons the order, but at step 2 it only leads back to the pick.
    void onAnswer(const RunningOrder& order) override
    {
        if (order.step() > 1)
            order.answer()["btnSltIndex"] == 1 ? complete(order) : pickAgain(order);
        else if (isPicked(order))
            hoursOf(order) ? askForHours(order) : complete(order);
    }

    void askForHours(const RunningOrder& order) const
    {
        auto question = OrderQuestion::of(*hoursOf(order), hoursOf(order)->candidateDesc, memoryKeyOf(order));
        question.text = LanguageInfo::text("batchlist_tip_gensworkTip_desc");
        if (workOf(order) == ProxyGenList::Work_Business)
            question.text += LanguageInfo::text("batchlist_tip_businessTip_desc");
        if (workOf(order) == ProxyGenList::Work_CollectionForage)
            question.text += LanguageInfo::text("batchlist_tip_collectionTip_desc");
        ask(question);
    }

    // Dropping all messages but the first sets the step back to 0, so the next pick is step 1
    // again. The change is made on the running order, because `order` is only a copy. The picker's
    // options stay in place.
    void pickAgain(const RunningOrder& order) const
    {
        proxyLogic->curLogic->datas = list({ order.datas[0] });
        view.refreshUi(ModuleName::genList);
    }

    // The choice is remembered here, and so only once it has been confirmed. Work without a choice
    // of hours gets the time 1. For the rest, `option()` reads the newest message, which is the
    // answer about hours.
    int getTime(const RunningOrder& order) const
    {
        if (!hoursOf(order))
            return 1;
        remember(memoryKeyOf(order), order.option());
        return order.valueOf(*hoursOf(order));
    }

    void finish(const RunningOrder& order) override
    {
        // The original options go back first, so that the list doesn't return as a picker when the
        // batch list leads back to it.
        putOpeningBack(order);
        // The generals come from step 1 by its index, since the newest message may be the answer
        // about hours.
        auto& batch = prepare<ProxyBatchPractices>(
            BatchListProxyName::ProxyBatchPractices, "genList_batchPracticeBut", order.datas[1]["selectGens"]);
        leadBackToList(batch);
        batch.cbType = BusinessType::Gen_StartWork;
        batch.workType = workOf(order);
        batch.workTime = getTime(order);
        StartModule(ModuleName::batchList);
    }
};

}

// An order that is not entered in the table is silently ignored by `progressLogic`.
void addBatchOrders(GenListCmdFactory::NodeTable& table)
{
    using namespace genListEventType;
    addNode<CmdBatchMove>(table, GenList_BatchMove);
    addNode<CmdBatchSearchGen>(table, GenList_BatchSearchGen);
    addNode<CmdBatchPayTo>(table, GenList_BatchPayTo);
    addNode<CmdBatchRest>(table, GenList_BatchRest);
    addNode<CmdBatchPractices>(table, GenList_BatchPractice);
}

}
