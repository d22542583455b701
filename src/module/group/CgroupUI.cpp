/*
 * Runs the guild screen. init asks for the data, onData hands them to a GroupView that is reused
 * if it exists, and followMembership keeps guildId in step with the player's guild. The view's
 * requests come to onRequest, which passes them on at once or asks for a confirmation first. A
 * question is tied to the guild in which it was asked, so an answer given after leaving that guild
 * does nothing.
 */
#include "CgroupUI.h"

#include "app/BusinessType.h"
#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "app/Model.h"
#include "app/ShellNames.h"
#include "constInfo/GroupNames.h"
#include "module/challengeActive/stateswitch/switchChallenge.h"
#include "module/group/proxy/ProxyGroup.h"
#include "module/shell/lookUps.h"
#include "services/Utilities.h"
#include "toolkit/kit/UIEvent.h"
#include "view/AllGroupView.h"
#include "view/GroupView.h"
#include "view/MyGroupView.h"

namespace game {

namespace {

constexpr int welfareAmounts[] { 9, 99, 999 }; // ingots for each member

// Unlike other costs, a guild's cost is in ingots when it is above 0.
std::string unitOf(const Value& cost) { return LanguageInfo::text(cost.toNumber() > 0 ? "userMoney" : "gameMoney"); }

}

CgroupUI::CgroupUI()
{
    // Set up here and not in init, so that reopening the screen does not add the listener again.
    AddListener(ModuleName::shell, ShellEventType::RelogGame, handler(this, &CgroupUI::forgetLogin));
}

CgroupUI::~CgroupUI() = default;

void CgroupUI::init()
{
    CUi::init();
    removeAll();
    askData({ .player = "0|8", .tables = "group.data" }, whileOpen(&CgroupUI::onData));
    // This can fire before onData has made the view. followMembership ignores that, and onData
    // calls it later.
    watchData({ "0.group" }, whileOpen(&CgroupUI::followMembership));
}

void CgroupUI::onData(const Value& all)
{
    // If one part is missing, the screen closes instead of opening half filled.
    if (!all["group.data"] || !all["0"] || !all["8"]) {
        close();
        AddMsg(LanguageInfo::text("shell_load_php_error"));
        return;
    }
    if (!rootView)
        makeRootView(all["group.data"]);
    rootView->groupCfg = all["group.data"];
    rootView->userData8 = all["8"];
    // Sets guildId, by which showFirstPage chooses the page, so it must come first.
    followMembership();
    add(rootView);
    showFirstPage();
}

void CgroupUI::showFirstPage()
{
    rootView->closeDialogs();
    guildId.empty() ? rootView->showAllGroupUI() : rootView->showMyGroupUI();
}

void CgroupUI::makeRootView(const Value& configuration)
{
    rootView = make<GroupView>(configuration, Value());
    rootView->addEventListener(UIEvent::UICLOSED, handler(this, &CgroupUI::close));
    rootView->addEventListener(UIEvent::PHPHANDLER, handler(this, &CgroupUI::onRequest));
    rootView->addEventListener(UIEvent::TOHELP, handler(this, &CgroupUI::showHelp));
    for (const auto* type : { UIEvent::TOHUOYUE, UIEvent::TOGONGXIAN })
        rootView->addEventListener(type, handler(this, &CgroupUI::showActivities));
}

void CgroupUI::forgetLogin()
{
    removeAll();
    rootView = nullptr;
    guildId.clear();
}

void CgroupUI::followMembership()
{
    if (!rootView)
        return;
    rootView->myGroup = playerData("0.group");
    // Stores the new id and keeps the former one for the comparison; a change that leaves the id
    // alone ends at the next test.
    const auto former = std::exchange(guildId, rootView->ownGuildId());
    if (guildId == former)
        return;
    if (rootView->_myGroupUI->isOnStage()) // another lord may have expelled him
        showFirstPage();
    else if (rootView->_allGroupUI->isOnStage()) // only who has no guild can apply there
        rootView->_allGroupUI->showPage();
}

void CgroupUI::renew(const Value& lostTypes)
{
    const auto isOrder = [](const Value& type) {
        // Both ends count, so a type belongs to the guild if its number lies from group_create to
        // group_email.
        return type.toInt() >= BusinessType::group_create && type.toInt() <= BusinessType::group_email;
    };
    if (!rootView || std::ranges::none_of(lostTypes.items(), isOrder))
        return;
    const bool isMember = !rootView->ownGuildId().empty();
    if (rootView->_myGroupUI->isOnStage()) {
        isMember ? rootView->_myGroupUI->createUI() : rootView->showAllGroupUI();
    } else if (rootView->_allGroupUI->isOnStage()) {
        // A member who is still on the list of guilds moves to his own page if he has just founded
        // one; otherwise the list is refreshed.
        const bool hasFounded = isMember && BaseFun::holds(lostTypes, BusinessType::group_create);
        hasFounded ? rootView->showMyGroupUI() : rootView->_allGroupUI->refreshPage();
    }
}

void CgroupUI::onRequest(Event& event)
{
    const auto& request = event.data;
    const auto& configuration = rootView->groupCfg;
    // A request without a case of its own is sent without a question.
    switch (request["name"].toInt()) {
    case BusinessType::group_disband:
        return confirm(LanguageInfo::text("group_disMissAttention"), request);
    case BusinessType::group_quit:
        return confirm(LanguageInfo::text("group_quitAttention"), request);
    case BusinessType::group_dispatchMoney1:
        return prepareWelfare(request);
    case BusinessType::group_transfer:
        // The cost, as an amount with its unit, becomes the one option of the question.
        return confirm(LanguageInfo::text("group_transferCostT"), request,
            { Cost::amount(configuration["transferCost"]) + unitOf(configuration["transferCost"]) });
    case BusinessType::group_cuanwei:
        return confirm(configuration["cuanweiT"].toText(), request);
    default:
        pass(request);
    }
}

/** The server charges for all members, so those who have joined since the page was opened must be counted. */
void CgroupUI::prepareWelfare(const Value& request)
{
    // The present count of welfare questions travels with the request, so that askForWelfare can
    // recognise a late reply.
    Model::getInstance()
        .retrieveProxy<ProxyGroup>(moduleName + GroupProxyType::group)
        ->upPhpHandler(record({ { "name", BusinessType::group_getAll }, { "id", guildId }, { "type", "id" } }),
            whileOpen(&CgroupUI::askForWelfare, request, welfareQuestions));
}

void CgroupUI::askForWelfare(const Value& request, int question)
{
    // If two quick taps both carry a count of 0, the first reply raises it to 1 and the second is
    // dropped.
    if (question != welfareQuestions || !rootView->_myGroupUI->isOnStage()) // asked already, or expelled
        return;
    ++welfareQuestions;
    const int receivers = rootView->_myGroupUI->getDispatchNum();
    if (receivers == 0) {
        AddMsg(LanguageInfo::text("group_noReceivers"));
        return;
    }
    const auto tax = rootView->groupCfg["taxEveryMemberCost"];
    std::vector<std::string> options;
    // Made in the order of welfareAmounts, since onWelfare uses the chosen option as its index.
    for (const int amount : welfareAmounts)
        options.push_back(std::to_string(amount) + LanguageInfo::text("group_yuanbao"));
    ask(LanguageInfo::text("group_dispatch0",
            { { "[num]", std::to_string(receivers) }, { "[tax]", Cost::amount(tax) }, { "[taxName]", unitOf(tax) } }),
        handler(this, &CgroupUI::onWelfare, request), options);
}

void CgroupUI::confirm(const std::string& text, const Value& request, const std::vector<std::string>& options)
{
    ask(text, handler(this, &CgroupUI::pass, request), options);
}

void CgroupUI::ask(
    const std::string& text, const Handler<const MsgAnswer&>& onSure, const std::vector<std::string>& options)
{
    // guildId is bound as it is now, for onAnswer to compare with the later one.
    AddMsg(text,
        { .btns = { LanguageInfo::text("buts_sure"), LanguageInfo::text("buts_cancel") },
            .onAnswer = handler(this, &CgroupUI::onAnswer, guildId, onSure),
            .options = options });
}

void CgroupUI::onAnswer(const std::string& guild, const Handler<const MsgAnswer&>& onSure, const MsgAnswer& answer)
{
    // Button 0 is the sure button in ask. The request is dropped if the player has left or changed
    // his guild meanwhile.
    if (answer.button == 0 && guild == guildId)
        onSure(answer);
}

void CgroupUI::onWelfare(const Value& request, const MsgAnswer& answer)
{
    // Keeps the option within the indices of welfareAmounts.
    const int type = std::clamp(answer.option, 0, 2);
    request.set("type", type);
    // A negative tax is paid in copper, so it does not change the total of ingots.
    const double each = 1.0 * welfareAmounts[type] + std::max(0, rootView->groupCfg["taxEveryMemberCost"].toInt());
    // With option 1, a tax of 2 and 30 receivers this is (99 + 2) * 30 = 3030; a tax of -500 would
    // leave 99 * 30 = 2970.
    const Value total = each * rootView->_myGroupUI->getDispatchNum();
    confirm(LanguageInfo::text("group_dispatch1", { { "[num]", total.toText() } }), request);
}

void CgroupUI::pass(const Value& request) { SetNotice(moduleName, GroupCommandName::GroupBusinessLogic, request); }

// Closing is a request too, but its name is a text where onRequest expects a number, so it goes
// straight to pass.
void CgroupUI::close() { pass(record({ { "name", "return" } })); }

void CgroupUI::showHelp() { ShowWeb(HelpType::GetHelpUrl(HelpType::helpType_group)); }

void CgroupUI::showActivities()
{
    // Set before the module starts, so that it finds the flag.
    switchChallenge::getInstance().showGroup = true;
    StartModule(ModuleName::challenge);
}

}
