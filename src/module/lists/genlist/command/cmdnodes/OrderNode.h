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

/** A copy of the running order's state. It stays valid after the order has been released. */
struct RunningOrder : structLogic {
    /** A field of the data that the order was started with. */
    Value operator[](const char* field) const { return data()[field]; }
    Value data() const { return datas[0]["data"]; }
    std::string gid() const { return data()["gid"].toText(); }
    /** The listed lord's uid in the server's form: "-1" for the player. */
    std::string lordForServer() const { return uid == ownUid() ? "-1" : uid; }
    /** Its row in the table of operations. */
    const Operation& row() const { return gensOperationTable::operationConditions().at(name); }

    /** The number of answers so far, which is also the step that the newest message answers. */
    int step() const { return static_cast<int>(datas.size()) - 1; }
    Value answer() const { return datas[step()]; }
    /** The index of the option chosen at that step; 0 means the newest step. */
    int option(int atStep = 0) const { return datas[atStep ? atStep : step()]["optionsSltIndex"].toInt(); }
    /** The value of the option chosen last; 0 if its index is out of range. */
    int valueOf(const OperationOptions& options) const;
    /** The key of the general who was picked at that step. */
    std::string picked(int atStep) const { return generalKey(datas[atStep]["selectGens"][0]); }
};

/** A message box whose answer is sent to the order. */
struct OrderQuestion {
    std::string text;
    std::string title = {};
    std::vector<std::string> options = {};
    int defaultSlt = 0;
    std::string memoryKey = {}; // the option last confirmed under this key replaces the default
    std::vector<std::string> buttons = {}; // cancel and confirm when empty

    /** The message box for a row of the table of operations. */
    static OrderQuestion of(
        const Operation& row, const std::vector<std::string>& options = {}, const std::string& memoryKey = "");
    /** Replaces every occurrence of the placeholder in the text. */
    OrderQuestion& with(const char* placeholder, const Value& value);
};

/**
 * Base of the nodes, with the steps that they share. A node has no state between calls: `begin` asks a question or
 * sends a request, and `onAnswer` continues. By default `onAnswer` expects a message box's answer.
 */
class OrderNode : public CmdLogicProcessController, public IGenListCmd {
public:
    void progress() final;

protected:
    virtual void begin(const RunningOrder& order) = 0;
    virtual void onAnswer(const RunningOrder& order);
    /** Called after the order has been confirmed and released. */
    virtual void finish(const RunningOrder&) { }

    /** Releases the order before calling `finish`, so that notices caused by the request can't reach the order. */
    void complete(const RunningOrder& order);
    /** Ends the order, and restores the list if the order has replaced its options. */
    void abandon(const RunningOrder& order);
    void refuse(const std::string& text, const std::string& title = "");

    // Each kind of question has a check of its answer, which abandons the order and returns false on a cancel.
    void ask(const OrderQuestion& question) const;
    bool isConfirmed(const RunningOrder& order) { return isConfirmed(order, leadsToShop(order)); }
    bool isConfirmed(const RunningOrder& order, bool firstButtonOpensShop);
    void remember(const std::string& memoryKey, int option) const;

    /** The path is relative to "res/showpic/". */
    void askWithPicture(const char* titleKey, const std::string& path) const;
    bool isPictureAccepted(const RunningOrder& order);
    static Ref<ShowPicItem> pictureMessage(const char* titleKey, const std::string& path);
    void show(const Ref<ShowPicItem>& picture) const;

    /** Lets the player pick a city on the map: one of his own if `own`, else one of the others. */
    void askForCity(const RunningOrder& order, bool own, const char* noCityKey);

    /**
     * Saves the list's options and returns new ones for picking one serving general. They apply at the next refresh.
     */
    GenListDspItem& openPicker(const RunningOrder& order) const;
    void putListAside(const RunningOrder& order) const;
    /** Makes the list send its pick to the current order. */
    void beOpenerOf(GenListDspItem& item) const;
    static void offerOneServingGeneral(GenListDspItem& item);
    bool isPicked(const RunningOrder& order);
    /** Restores the options that `putListAside` saved. Returns false if there are none. */
    bool putOpeningBack(const RunningOrder& order) const;
    void restoreList(const RunningOrder& order) const;
    /** The message that there is no idle official for that work. */
    static std::string noOfficialTip(const std::string& workNameKey);

private:
    static bool leadsToShop(const RunningOrder& order);
};

/** An order without a question. */
class InstantOrderNode : public OrderNode {
    void begin(const RunningOrder& order) final { complete(order); }
};

}
