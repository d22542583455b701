#pragma once

#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/lists/genlist/command/CmdLogicProcessController.h"
#include "module/lists/genlist/command/IGenListCmd.h"
#include "module/lists/genlist/command/gensOperationTable.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/shell/lookUps.h"
#include "words/words.h"

namespace game {

class ShowPicItem;

/** What an order has collected so far. It can still be read when the order has been released. */
struct RunningOrder : structLogic {
    /** A field of the data that the order was started with. */
    Value operator[](const char* field) const { return data()[field]; }
    Value data() const { return datas[0]["data"]; }
    std::string gid() const { return data()["gid"].toText(); }
    /** Whose generals the list showed, as the server wants it: "-1" for the player. */
    std::string lordForServer() const { return uid == ownUid() ? "-1" : uid; }
    /** Its row in the table of operations. */
    const Operation& row() const { return gensOperationTable::operationConditions().at(name); }

    /** Which question the newest message answers, from 1. */
    int step() const { return static_cast<int>(datas.size()) - 1; }
    Value answer() const { return datas[step()]; }
    /** The option that was chosen in the box of that step, or else in the last one. */
    int option(int atStep = 0) const { return datas[atStep ? atStep : step()]["optionsSltIndex"].toInt(); }
    /** What that option is worth; 0 for one that was not offered. */
    int valueOf(const OperationOptions& options) const;
    /** The key of the general who was picked at that step. */
    std::string picked(int atStep) const { return generalKey(datas[atStep]["selectGens"][0]); }
};

/** A message box whose answer comes back to the order. */
struct OrderQuestion {
    std::string text;
    std::string title = {};
    std::vector<std::string> options = {};
    int defaultSlt = 0;
    std::string memoryKey = {}; // the option that was confirmed last under this key comes before the default
    std::vector<std::string> buttons = {}; // cancel and confirm when empty

    /** The box of a row of the table of operations. */
    static OrderQuestion of(
        const Operation& row, const std::vector<std::string>& options = {}, const std::string& memoryKey = "");
    /** Fills in each placeholder wherever it stands. */
    OrderQuestion& with(const char* placeholder, const Value& value);
};

/**
 * Base of the nodes, with the steps that they share. A node keeps nothing between calls: it begins an order with a
 * question or a request, and goes on with each answer. By default the first answer is that of a box.
 */
class OrderNode : public CmdLogicProcessController, public IGenListCmd {
public:
    void progress() final;

protected:
    virtual void begin(const RunningOrder& order) = 0;
    virtual void onAnswer(const RunningOrder& order);
    /** The order has been confirmed and released. */
    virtual void finish(const RunningOrder&) { }

    /** Releases the order and calls `finish`, so that nothing which the request causes can reach it. */
    void complete(const RunningOrder& order);
    /** Ends the order, and gives the list back if the order has taken it. */
    void abandon(const RunningOrder& order);
    void refuse(const std::string& text, const std::string& title = "");

    // Each question has a test of its answer, which abandons the order unless it goes on.
    void ask(const OrderQuestion& question) const;
    bool isConfirmed(const RunningOrder& order) { return isConfirmed(order, leadsToShop(order)); }
    bool isConfirmed(const RunningOrder& order, bool firstButtonOpensShop);
    void remember(const std::string& memoryKey, int option) const;

    /** The path is one below "res/showpic/". */
    void askWithPicture(const char* titleKey, const std::string& path) const;
    bool isPictureAccepted(const RunningOrder& order);
    static Ref<ShowPicItem> pictureMessage(const char* titleKey, const std::string& path);
    void show(const Ref<ShowPicItem>& picture) const;

    /** Lets the player pick one of his own cities, or one of the others, on the map. */
    void askForCity(const RunningOrder& order, bool own, const char* noCityKey);

    /** Puts the list's opening aside. The new one picks one serving general; it shows when the list is refreshed. */
    GenListDspItem& openPicker(const RunningOrder& order) const;
    void putListAside(const RunningOrder& order) const;
    /** Has the list answer to the current order. */
    void beOpenerOf(GenListDspItem& item) const;
    static void offerOneServingGeneral(GenListDspItem& item);
    bool isPicked(const RunningOrder& order);
    /** False when the order has put none aside. */
    bool putOpeningBack(const RunningOrder& order) const;
    void restoreList(const RunningOrder& order) const;
    /** That there is no idle official for the work of that name. */
    static std::string noOfficialTip(const std::string& workNameKey);

    /** A text with each placeholder replaced wherever it stands. */
    static std::string filled(std::string_view key, std::initializer_list<std::pair<const char*, Value>> placeholders);
    // The two halves of a price.
    static Value amountOf(const Value& cost) { return std::abs(cost.toNumber()); }
    static std::string unitOf(const Value& cost) { return LanguageInfo::text(Cost::purse(cost.toNumber())); }

private:
    static bool leadsToShop(const RunningOrder& order);
};

/** An order without a question. */
class InstantOrderNode : public OrderNode {
    void begin(const RunningOrder& order) final { complete(order); }
};

}
