// Orders for the generals in the player's jail.
#include "OrderNode.h"
#include "families.h"

namespace game {

namespace {

constexpr auto executionTitleKey = "genList_expButsName_chusi";

// The price stands in brackets after an option's name, so these labels suit costs that are fixed
// by "pubinfo" or the order's data.
std::string priceLabel(const Value& cost) { return "(" + Cost::text(cost.toInt()) + ")"; }

// Frees a prisoner for a fee. The single box offers no choice, so nothing is remembered and only
// the general's id is sent.
class CmdReleased final : public OrderNode {
    void begin(const RunningOrder&) override
    {
        // The fee is read for the text alone; finish sends no price.
        const auto cost = pubinfo()["relaxManMoney"];
        ask({ filledText("genList_order_released_desc",
                  { { "@needMoney@", Cost::amount(cost) }, { "@uint@", Cost::unit(cost) } }),
            LanguageInfo::text("genList_expButsName_released") });
    }
    void finish(const RunningOrder& order) override
    {
        proxyComm->DoActToCellGen(order.gid(), ProxyGenList::Cell_Atype_released);
    }
};

/** Humiliates or tortures a prisoner. */
class CmdZhemo final : public OrderNode {
    static constexpr auto memoryKey = "Zhemo";

    void begin(const RunningOrder& order) override
    {
        // The row's two ways are humiliating at index 0 and torturing at index 1. The prices here
        // and the test in finish rely on that order.
        const auto& ways = order.row().candidateDesc;
        ask(OrderQuestion::of(order.row(),
            { ways[0] + priceLabel(pubinfo()["newEveryInsultNeed"]),
                ways[1] + priceLabel(pubinfo()["newEveryPenaltyNeed"]) },
            memoryKey));
    }

    void finish(const RunningOrder& order) override
    {
        remember(memoryKey, order.option());
        proxyComm->DoActToCellGen(
            order.gid(), order.option() == 0 ? ProxyGenList::Cell_Atype_zheru : ProxyGenList::Cell_Atype_lingru);
    }
};

/** Tempts a prisoner with ingots, whose amount a second box asks for, or a male one with a beauty. */
class CmdYouhuo final : public OrderNode {
    static constexpr auto wayMemoryKey = "Youhuo0", bribeMemoryKey = "Youhuo1";

    static std::string bribery() { return logicNameOf(genListEventType::GenOrder_inducements); }

    void begin(const RunningOrder& order) override
    {
        // This is a copy, because dropping or extending a label must not change the table's row
        // for later orders.
        auto ways = order.row().candidateDesc;
        // The honey trap must stay the last way in the row: it is removed here for sex 1 and given
        // its price otherwise.
        if (order["sex"].toInt() == 1)
            ways.pop_back();
        else
            ways.back() += priceLabel(pubinfo()["newEverySeduceNeed"]);
        ask(OrderQuestion::of(order.row(), ways, wayMemoryKey));
    }

    void onAnswer(const RunningOrder& order) override
    {
        // Step 1 is the choice of the way and step 2 the choice of the bribe. Way 0 leads to the
        // second box, while way 1 completes the order at once.
        const bool isFirstBox = order.step() == 1;
        if (!isConfirmed(order, isFirstBox))
            return;
        // Each box has its own key, so that the bribe's index does not overwrite the index of the
        // way.
        remember(isFirstBox ? wayMemoryKey : bribeMemoryKey, order.option());
        if (!isFirstBox || order.option() != 0)
            return complete(order);
        // The bribes have their own row in the table, which must exist because the result of find
        // is dereferenced. The order's data supplies the numbers for their chances.
        ask(OrderQuestion::of(*gensOperationTable::find(bribery()),
            gensOperationTable::caculateSpending(bribery(), order.data()), bribeMemoryKey));
    }

    void finish(const RunningOrder& order) override
    {
        // The way is asked for by step, because after a second box the latest option is the index
        // of the bribe.
        if (order.option(1) != 0)
            return proxyComm->DoActToCellGen(order.gid(), ProxyGenList::Cell_Atype_honeyTrap);
        // The amount must come from the bribery row: this order's own row holds only 0 and 1 as
        // values. There, index 2 stands for -20, which is 20 ingots.
        proxyComm->DoActToCellGen(
            order.gid(), ProxyGenList::Cell_Atype_inducements, order.valueOf(*gensOperationTable::find(bribery())));
    }
};

/** An order that shows a picture, and then a message box. */
class PictureThenBox : public OrderNode {
    // Called only once the picture is accepted, so the box is built from the data of that moment.
    virtual OrderQuestion questionOf(const RunningOrder& order) const = 0;

    void onAnswer(const RunningOrder& order) override
    {
        // The first answer belongs to the picture and later ones to the box, which the base class
        // handles. If the picture is not accepted, no box follows.
        if (order.step() > 1)
            OrderNode::onAnswer(order);
        else if (isPictureAccepted(order))
            ask(questionOf(order));
    }
};

/** Offers a prisoner a place in the player's service. */
class CmdAmnesty final : public PictureThenBox {
    static constexpr auto memoryKey = "Amnesty";

    void begin(const RunningOrder&) override { askWithPicture("genList_expButsName_amnesty", "shuofu.jpg"); }

    OrderQuestion questionOf(const RunningOrder& order) const override
    {
        // The labels are computed instead of taken from the row, since the chance depends on the
        // prisoner's loyalty as well as on the price.
        return OrderQuestion::of(
            order.row(), gensOperationTable::caculateSpending(order.name, order.data()), memoryKey);
    }

    void finish(const RunningOrder& order) override
    {
        remember(memoryKey, order.option());
        proxyComm->DoActToCellGen(order.gid(), ProxyGenList::Cell_Atype_amnesty, order.valueOf(order.row()));
    }
};

/** Executes a pirate (wokou). */
class CmdChusiWokou final : public PictureThenBox {
    void begin(const RunningOrder&) override { askWithPicture(executionTitleKey, "death/killwokou.jpg"); }

    OrderQuestion questionOf(const RunningOrder& order) const override
    {
        const int cost = pubinfo()["killWokouCost"].toInt();
        // These placeholders have no closing @, unlike those of the release text, and must be
        // spelled as in the language text.
        return { filledText("genLists_killWokouTip",
                     { { "@cost", Cost::amount(cost) }, { "@unit", Cost::unit(cost) }, { "@name", order["genName"] } }),
            LanguageInfo::text(executionTitleKey) };
    }

    void finish(const RunningOrder& order) override { proxyComm->KillWokou(order.gid()); }
};

/** Executes a prisoner. After the method is chosen, its picture asks for a last confirmation. */
class CmdChusi final : public OrderNode {
    static constexpr auto memoryKey = "Chusi";

    void begin(const RunningOrder& order) override
    {
        std::vector<std::string> ways;
        // The size before the push is the index of the current name, so the first name gets price
        // 0, the second price 1, and so on. Both arrays must therefore keep the same order.
        for (const auto& name : order["prisoner_kill_name"].items())
            ways.push_back(name.toText() + priceLabel(order["everyKillNeedArr"][ways.size()]));
        ask(OrderQuestion::of(order.row(), ways, memoryKey));
    }

    void onAnswer(const RunningOrder& order) override
    {
        const auto& pictures = order.row().pics;
        // The method's index comes from the order's data, but the pictures come from the table, so
        // the lengths can differ. With six pictures, index 6 falls back to picture 0, as does a
        // negative index. The row needs at least one picture for this.
        const bool hasPicture = order.option(1) >= 0 && order.option(1) < std::ssize(pictures);
        if (order.step() == 1 && isConfirmed(order))
            askWithPicture(executionTitleKey, "death/" + pictures[hasPicture ? order.option(1) : 0] + ".jpg");
        else if (order.step() == 2 && isPictureAccepted(order))
            complete(order);
    }

    void finish(const RunningOrder& order) override
    {
        // The method is the option of step 1; the latest answer is the one to the picture.
        // Remembering it here means that a declined picture leaves the earlier memory alone.
        remember(memoryKey, order.option(1));
        // The third argument, which carries the price in other orders, is 0 here, and the method
        // travels as its index.
        proxyComm->DoActToCellGen(order.gid(), ProxyGenList::Cell_Atype_chusi, 0, order.option(1));
        view.hideUi(ModuleName::genList);
    }
};

}

// Releasing and executing a pirate have no row in gensOperationTable, so their nodes must not use
// order.row(). Inducements have a row but no node here, because CmdYouhuo asks for them itself.
void addPrisonerOrders(GenListCmdFactory::NodeTable& table)
{
    using namespace genListEventType;
    addNode<CmdReleased>(table, GenOrder_released);
    addNode<CmdZhemo>(table, GenOrder_zhemo);
    addNode<CmdYouhuo>(table, GenOrder_youhuo);
    addNode<CmdAmnesty>(table, GenOrder_amnesty);
    addNode<CmdChusiWokou>(table, GenOrder_chusiwokou);
    addNode<CmdChusi>(table, GenOrder_chusi);
}

}
