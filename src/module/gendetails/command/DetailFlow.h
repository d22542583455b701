#pragma once

#include "app/LanguageInfo.h"
#include "module/gendetails/proxy/ProxyGenDetails.h"
#include "module/lists/genlist/stateswitch/GenListDspItem.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"

namespace game {

/** One step of an action. The action ends with this step unless it asks the player a question. */
class DetailFlow {
public:
    DetailFlow(const BasePatterns& command, ProxyLogicProcessController& logic, ProxyGenDetails& proxy);

    const BasePatterns& command;
    ProxyGenDetails& proxy;
    const Value start; // the message that began the action
    const int step; // the number of confirmations since the start

    Value gid() const { return start["gid"]; }
    /** The key of the general whom the player has picked in this action. */
    std::string picked() const;

    /** Asks with a message box whose second button confirms. The default buttons are cancel and OK. */
    void confirm(const std::string& text, MsgStyle style = {});
    /** Whether the player has agreed to this text, which names a price. If not, or if it has changed since, asks. */
    bool isAgreedTo(const std::string& text, MsgStyle style = {});
    void showPicture(const std::string& title, const std::string& path);
    /** Hides the screen and lets the player pick one idle general of the city who also passes these filters. */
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
    bool opensList = false; // if so, every answer first shows the screen again
};

std::span<const DetailAction> plainActions();
std::span<const DetailAction> peopleActions();
std::span<const DetailAction> petActions();

/** Shows the pop-up or web page for a help message. Does nothing for any other message. */
void showDetailHelp(const BasePatterns& command, const Value& message);
/** The message's touch point, if it has one. */
std::optional<Point> startPointOf(const Value& message);

}
