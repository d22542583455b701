#pragma once

#include "app/LanguageInfo.h"
#include "module/gendetails/proxy/ProxyGenDetails.h"
#include "module/lists/genlist/stateswitch/GenListDspItem.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"

namespace game {

/** One step of an action. It asks the player a question, or else the action ends with it. */
class DetailFlow {
public:
    DetailFlow(const BasePatterns& command, ProxyLogicProcessController& logic, ProxyGenDetails& proxy);

    const BasePatterns& command;
    ProxyGenDetails& proxy;
    const Value start; // the message that began the action
    const int step; // how often the player has said yes since

    Value gid() const { return start["gid"]; }
    /** The key of the general whom the player has picked in this action. */
    std::string picked() const;

    /** A box whose second button is the yes; without buttons of its own, with cancel and OK. */
    void confirm(const std::string& text, MsgStyle style = {});
    void showPicture(const std::string& title, const std::string& path);
    /** Hides the screen for a choice of one idle general of the city, in a list with these further filters. */
    void pick(GenListStyle filters);

    void endUnlessWaiting() const;

private:
    void waitForAnswer();

    ProxyLogicProcessController& logic;
    const Value messages;
    const Value ticket;
    bool isWaiting = false;
};

struct DetailAction {
    std::string_view name;
    void (*run)(DetailFlow&);
    bool opensList = false; // so every answer brings the screen back first
};

std::span<const DetailAction> plainActions();
std::span<const DetailAction> peopleActions();
std::span<const DetailAction> petActions();

/** Shows the pop-up or the page of a message that asks for help. Any other does nothing. */
void showDetailHelp(const BasePatterns& command, const Value& message);
/** Where the player has touched, if the message tells it. */
std::optional<Point> startPointOf(const Value& message);
/** A cost without its sign. */
inline std::string amountOf(const Value& cost) { return Value(std::abs(cost.toNumber())).toText(); }

}
