// The everyday work of the player's generals.
#include "OrderNode.h"
#include "families.h"
#include "services/CalculationDate.h"

namespace game {

namespace {

/** Speeds up running work, for ingots. */
class CmdWorkCcelerate final : public OrderNode {
    static constexpr auto memoryKey = "WorkCcelerate";

    // Both begin and finish must take the options from here, or the chosen index would mean
    // another price. Index 1 is 5 ingots for selectType 0, but 30 ingots for the longer practice
    // work.
    static const OperationOptions& optionsOf(const RunningOrder& order)
    {
        return order["selectType"].toInt() == 0 ? order.row() : order.row().practiceOptions;
    }

    void begin(const RunningOrder& order) override
    {
        // The work may have ended before the order starts. Then there is nothing to speed up, and
        // a notice replaces the box.
        const int seconds = order["surplusTime"].toInt();
        if (seconds <= 0)
            return refuse(LanguageInfo::text("genList_order_ccelerate_done"), order.row().title);
        auto question = OrderQuestion::of(order.row(), optionsOf(order).candidateDesc, memoryKey);
        question.with("@surplusTime@", CalculationDate::getTimeStr(seconds));
        // Only the first entry names std::pair; the element type is deduced from it, and the
        // braced entries convert to it.
        for (const auto& [placeholder, key] : { std::pair("@yue@", "time_yue"), { "@s@", "time_seconds" },
                 { "@m@", "time_minutes" }, { "@h@", "time_hour" }, { "@d@", "time_day" } })
            question.with(placeholder, LanguageInfo::text(key));
        ask(question);
    }

    void finish(const RunningOrder& order) override
    {
        remember(memoryKey, order.option());
        if (const int ingots = order.valueOf(optionsOf(order)); ingots > 0) // 0 would stop the work
            proxyComm->FinishWork(order.gid(), false, ingots);
    }
};

// Stops running work after a confirmation. Three orders share FinishWork: the id alone cancels,
// true as the second argument hands in finished work, and false with a number of ingots speeds it
// up.
class CmdWorkCancel final : public OrderNode {
    void begin(const RunningOrder&) override { ask({ LanguageInfo::text("genList_tip_cancleWorkTip") }); }
    void finish(const RunningOrder& order) override { proxyComm->FinishWork(order.gid()); }
};

/** Hands in finished work. */
class CmdWorkPayOrder final : public InstantOrderNode {
    void finish(const RunningOrder& order) override { proxyComm->FinishWork(order.gid(), true); }
};

/** Rests a general until his life is full. */
class CmdRest final : public InstantOrderNode {
    void finish(const RunningOrder& order) override
    {
        // The last value of the row is 99999, the option for resting until life is full. It must
        // stay last in the table, as this order asks nothing and takes it by position.
        proxyComm->DoActRest(order.gid(), order.row().candidateValue.back());
    }
};

/** Restores the life of all tired generals at once, for a price. */
class CmdQuickRest final : public OrderNode {
    void begin(const RunningOrder&) override
    {
        // The price is only shown here; finish sends the ids of the generals without it.
        const auto cost = pubinfo()["relaxAllMoney"];
        ask({ filledText("genList_order_quickrest_desc",
                  { { "@needMoney@", Cost::amount(cost) }, { "@unit@", Cost::unit(cost) } }),
            LanguageInfo::text("genList_quickrestBut") });
    }
    // This order acts on the list of ids in its data, not on the single general of order.gid().
    void finish(const RunningOrder& order) override { proxyComm->QuickRest(order["batchGidArr"]); }
};

// Sends a general out to search without asking anything first.
class CmdSearchGen final : public InstantOrderNode {
    void finish(const RunningOrder& order) override { proxyComm->searchGen(order.gid()); }
};

// Moves a general to a city that the player picks. The pick is accepted as it comes, and finish
// checks it before anything is sent.
class CmdMove final : public OrderNode {
    void begin(const RunningOrder& order) override { askForCity(order, true, "smallmap_move_tip_err"); }

    void onAnswer(const RunningOrder& order) override
    {
        // An answer without a city ends the order. The modules are then started from here, because
        // finish, which starts its own set, does not run.
        if (order.answer()["cityid"])
            return complete(order);
        abandon(order);
        for (const auto* module : { ModuleName::mainuimsg, ModuleName::map, ModuleName::MsgLine })
            StartModule(module);
    }

    void finish(const RunningOrder& order) override
    {
        // The modules start before the checks, so that they are also there when the move is
        // refused with a message.
        for (const auto* module : { ModuleName::mainuimsg, ModuleName::mainuibtn, ModuleName::map })
            StartModule(module);
        // Both city ids are turned into numbers, so that a difference in how they are written
        // cannot hide that they are the same city.
        const int target = numberOfKey(order.answer()["cityid"]);
        if (target == numberOfKey(order["cid"]))
            return AddMsg(LanguageInfo::text("genList_canotMoveToCityByTargetRepeat"));
        // Only a city whose record has the type "0" can be a target; for others the player is told
        // that the city is not his.
        if (cityRecord(target, order.uid)["ctype"].toText() != "0")
            return AddMsg(LanguageInfo::text("genList_canotMoveToCityByNotMine"));
        // The room in a city depends on the player's generals, a privilege setting and his VIP
        // level. The same result supplies the limit for the message, so that the text agrees with
        // the test.
        const auto people = GetCityPeopleNum(target, playerData(Collection::generals, order.uid),
            pubinfo()["privilegeObj"]["privilege43"], ownVipLevel());
        if (people.isFull())
            return AddMsg(LanguageInfo::text("genlist_targetcityFull", { { "@num", std::to_string(people.limit) } }),
                { .title = LanguageInfo::text("genList_expButsName_move") });
        proxyComm->GenMove(order.gid(), target);
    }
};

/** Spies on a city. */
class CmdDiebao final : public OrderNode {
    void begin(const RunningOrder& order) override { askForCity(order, false, "smallmap_intelligence_tip_err"); }
    // Unlike a move, spying starts no modules here, whether a city was picked or not.
    void onAnswer(const RunningOrder& order) override { order.answer()["cityid"] ? complete(order) : abandon(order); }
    void finish(const RunningOrder& order) override
    {
        proxyComm->GetCityInfo(order.gid(), numberOfKey(order.answer()["cityid"]), order.lordForServer());
    }
};

// Sends one general to free another. The list of generals serves as the picker, and the order
// waits until one is picked.
class CmdRescue final : public OrderNode {
    void begin(const RunningOrder& order) override
    {
        auto& picker = openPicker(order);
        picker.control_isCloseAfterSelectGens = false; // or the list would hide right after it is restored
        picker.control_selectGensTip = filledText(
            "genList_tip_selectGen_rescue", { { "@genName@", order["genName"] }, { "@cityName@", order["cityName"] } });
        picker.control_noSelectGensTip = LanguageInfo::text("genList_tip_noGensCanBatchPractice");
        // The refresh comes after the settings above, so that the list is drawn with them.
        view.refreshUi(ModuleName::genList);
    }

    void onAnswer(const RunningOrder& order) override
    {
        // An answer without a picked general is ignored here, and the order stays as it is.
        if (isPicked(order))
            complete(order);
    }

    void finish(const RunningOrder& order) override
    {
        // The list is turned back from a picker before the request goes out.
        restoreList(order);
        // The rescuer, picked in step 1, comes first, and the general to be freed second. Swapping
        // the two ids would still compile.
        proxyComm->DoActToRescue(order.picked(1), order.gid(), order["scityid"].toText(), order["suid"].toText());
    }
};

}

// Of these orders, only speeding up and resting have a row in gensOperationTable, so only their
// nodes may use order.row().
void addWorkOrders(GenListCmdFactory::NodeTable& table)
{
    using namespace genListEventType;
    addNode<CmdWorkCcelerate>(table, Work_ccelerate);
    addNode<CmdWorkCancel>(table, Work_cancel);
    addNode<CmdWorkPayOrder>(table, Work_payOrder);
    addNode<CmdRest>(table, GenOrder_rest);
    addNode<CmdQuickRest>(table, GenList_QuickRest);
    addNode<CmdSearchGen>(table, GenOrder_practice_searchGen);
    addNode<CmdMove>(table, GenOrder_move);
    addNode<CmdDiebao>(table, GenOrder_diebao);
    addNode<CmdRescue>(table, GenOrder_rescue);
}

}
