/*
 * Receives the module's notices and offers each order first to the screen and then to the proxy,
 * where its `type` decides what is done. An order is either the body of the notice itself or comes
 * back inside the answer of a closed message box, together with the chosen option.
 */
#include "CmdUserAccount.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "module/useraccount/constInfo/UserAccountNames.h"
#include "module/useraccount/proxy/ProxyUserAccount.h"
#include "module/useraccount/ui/CUserAccount.h"

namespace game {

namespace {

constexpr int closedWithoutChoice = -1; // the option index of a cancelled message box

}

void CmdUserAccount::execute(const NoticeEvent& notice)
{
    const auto& body = notice.body;
    // `ServerList`, for instance, attaches a `LoadServerList` order to its error message, which
    // arrives here once the player closes it.
    const auto order = body.has("param") ? body["param"][0] : body; // a message box's answer has it in `param`
    const auto type = order["type"];
    if (!type)
        return;
    if (type == UserAccountEventType::Close || type == UserAccountEventType::HIDEME)
        view.hideUi(ModuleName::useraccount);
    toScreen(CUserAccount::getInstance(), order, body["optionsSltIndex"]);
    // Without a registered proxy the order still reaches the screen, and only the proxy's part is
    // left out.
    if (const auto accounts = GetProxy<ProxyUserAccount>(ModuleName::useraccount, UserAccountProxyName::UserAccount))
        toProxy(*accounts, order);
}

void CmdUserAccount::toScreen(CUserAccount& screen, const Value& order, const Value& chosenOption)
{
    const auto type = order["type"];
    if (type == UserAccountEventType::LOGIN2)
        screen.UserLogin(
            order["uid"].toText(), order["account"].toText(), order["password"].toText(), bool(order["savepwd"]));
    if (type == UserAccountEventType::LoadServerList)
        screen.servers->LoadServerList(true);
    if (type == UserAccountEventType::RefreshServerList)
        screen.servers->refresh();
    // A cancelled box has to be sorted out here, or it would fall into one of the two branches
    // below and start the game or the registration unasked.
    if (type != UserAccountEventType::ShOWREGISTER || chosenOption == closedWithoutChoice)
        return;
    if (chosenOption)
        screen.ShowRegister();
    else
        screen.OnClickStartGame();
}

void CmdUserAccount::toProxy(ProxyUserAccount& accounts, const Value& order)
{
    const auto type = order["type"];
    if (type == UserAccountEventType::LOGIN)
        accounts.loadSession(
            order["uid"].toText(), order["account"].toText(), order["password"].toText(), bool(order["savepwd"]));
    if (type == UserAccountEventType::StartCheckNewPlayer)
        accounts.StartCheckNewPlayer();
    if (type == UserAccountEventType::GETUSERDATA)
        accounts.LoadUserData(order["uidArr"], order["modulename"].toText(), order["eventname"].toText());
    if (type == UserAccountEventType::RememberGuide)
        accounts.RememberGuide(order["movieName"].toText());
}

}
