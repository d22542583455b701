// Orders for the list itself (help, close), and the duel between generals, which has no request.
#include "OrderNode.h"
#include "families.h"
#include "module/showPicture/ShowPicItem.h"

namespace game {

namespace {

class CmdHelp final : public InstantOrderNode {
    void finish(const RunningOrder& order) override
    {
        ShowExpound(order["title"].toText(), order["desc"].toText(), order["moreUrl"].toText(), {}, false);
    }
};

class CmdHelpHead final : public InstantOrderNode {
    void finish(const RunningOrder&) override { show(pictureMessage("genType_official", "help/help_genList.jpg")); }
};

/** Hides the list and notifies its opener. */
class CmdClose final : public OrderNode {
    void begin(const RunningOrder&) override
    {
        // Held by value, not by reference, so the opener's names used after hideUi are those that
        // stood before the list was hidden.
        const GenListStyle opening = switchGenDisplay::getInstance().getItem();
        // When it applies, the release comes before the notice, so whatever the opener starts in
        // response finds the logic already released.
        if (!opening.isSelecting())
            proxyLogic->releaseLogic();
        view.hideUi(ModuleName::genList);
        SetNotice(
            opening.openerModuleName, opening.openerCommandName, record({ { "param", opening.openerParamsArr } }));
    }
    // Closing asks nothing, so there is no answer to act on.
    void onAnswer(const RunningOrder&) override { }
};

/** Asks the player to confirm a duel or a sparring, and to pick the fighter. The server has no request for either. */
class CmdSinglePK final : public OrderNode {
    void begin(const RunningOrder& order) override
    {
        if (order["isTry"])
            return ask({ filledText("genlist_qiecuoTip",
                             { { "@cost", LanguageInfo::text("genlist_qiecuoCost") }, { "@times", "2" } }),
                LanguageInfo::text("genlist_qiecuo") });
        // The order of the buttons matters: onAnswer reads the choice by index, 0 for the
        // automatic fight and 1 for the manual one. A sparring names no buttons of its own.
        ask({ .text = filledText("genlist_dantiaoTip",
                  { { "@cost", LanguageInfo::text("genlist_dantiaoCost") }, { "@times", "2" }, { "@ecost", "199" } }),
            .title = LanguageInfo::text("genlist_dantiao"),
            .buttons = { LanguageInfo::text("genlist_autoFight"), LanguageInfo::text("genlist_handleFight") } });
    }

    void onAnswer(const RunningOrder& order) override
    {
        // Both buttons of a duel accept it, but in a sparring only button 1 does, so index 0
        // abandons the order there. Any answer after step 1 abandons it too, as this node has
        // nothing to send.
        const auto button = order.answer()["btnSltIndex"];
        if (order.step() == 1 && (button == 1 || (button == 0 && !order["isTry"])))
            pickFighter(order);
        else
            abandon(order);
    }

    void pickFighter(const RunningOrder& order) const
    {
        // This is the shared display item, taken by reference. It must be fully set before
        // StartModule opens the list that reads it.
        auto& picker = switchGenDisplay::getInstance().getItem();
        offerOneServingGeneral(picker);
        beOpenerOf(picker);
        // The filters take lists, so the single city and the single quality are each wrapped in
        // one.
        picker.switch_showCity = list({ order["cityID"] });
        picker.switch_showByQuality = list({ order["quality"] });
        picker.sort_SortPowClass = GenSort::csort_ByCurCombatPower;
        picker.control_noSelectGensTip = filledText(
            "genlist_noPKgens", { { "@cityName", order["cityName"] }, { "@quality", order["qualityName"] } });
        StartModule(ModuleName::genList);
        view.hideUi(ModuleName::arena);
    }
};

}

void addListOrders(GenListCmdFactory::NodeTable& table)
{
    using namespace genListEventType;
    addNode<CmdHelp>(table, GenList_Help);
    addNode<CmdHelpHead>(table, GenList_HelpHead);
    addNode<CmdClose>(table, GenSelects_close);
    // Both orders use the same node. What tells them apart is the isTry value in the order's data,
    // not the order's name.
    addNode<CmdSinglePK>(table, singlePK);
    addNode<CmdSinglePK>(table, trySinglePK);
}

}
