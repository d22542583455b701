/*
 * Takes the market's orders, asks the player to confirm the costly ones and passes the confirmed
 * ones to the proxy. An order is first accepted by the flow controller, which holds it while a
 * message box is open. The box's answer comes back through the same execute, where the
 * controller's progress status tells it from a new order. That status is therefore set before the
 * box is posted, and the order is released once its answer is handled.
 */
#include "CmdNecromancy.h"

#include "app/DoubleTapGuard.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/chatRoom/constInfo/ChatroomNames.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/necromancy/constInfo/NecromancyNames.h"
#include "module/necromancy/ui/CNecromancy.h"
#include "module/shell/lookUps.h"
#include "services/Arithmetic.h"
#include "services/Cookie.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

namespace {

constexpr auto lockChoice = "buyGens_lockGen", drawsUnasked = "necromancyNotShow";
// Matches the order in which confirm appends its buttons: cancel is 0 and sure is 1 when the
// caller adds none.
constexpr int sureButton = 1;
// The draw question puts its own button first, which moves cancel to 1 and sure to 2. Index 1 thus
// means the opposite of sureButton.
enum DrawButton { drawAndNeverAsk, dontDraw, drawOnce };

std::string withCostAndUnit(const char* key, double cost)
{
    return LanguageInfo::text(key, { { "@cost", Cost::amount(cost) }, { "@unit", Cost::unit(cost) } });
}

std::string buyingQuestion(const Value& order)
{
    if (order["free"].toInt())
        return BaseFun::ReplaceString({ "@maxtimes", "@times" }, { order["maxFreeTimes"], order["remainFreeTimes"] },
            LanguageInfo::text("necromancy_freeBuyTip"));
    // A missing ratio counts as 1, which selects the plain question without a discount.
    const double cost = order["cost"].toNumber(), ratio = order["zhekou"].toNumber(1);
    const auto unit = Cost::unit(cost), price = Cost::amount(cost) + unit;
    // The old price is worked back from the reduced one: a cost of 50 at ratio 0.5 gives 100. The
    // ratio is shown in tenths, so 0.5 becomes 5 and 0.85 becomes 8.5.
    const auto text = ratio >= 1 ? LanguageInfo::text("necromancy_buyGen", { { "@cost", price } })
                                 : BaseFun::ReplaceString({ "@oldCost", "@lv", "@per", "@cost" },
                                     { std::to_string(Arithmetic::wholePart(std::abs(cost) / ratio)) + unit,
                                         order["vipLevel"], std::round(ratio * 1000) / 100, price },
                                     LanguageInfo::text("necromancy_buyGenVip"));
    // The hint is added only while a higher VIP level is left to reach.
    return order["vipLevel"].toInt() < order["maxVipLv"].toInt() ? text + LanguageInfo::text("necromancy_buyGenVipTip")
                                                                 : text;
}

}

Ref<ProxyLogicProcessController> CmdNecromancy::flow() const
{
    return GetProxy<ProxyLogicProcessController>(ModuleName::genDetails, ProxyGenDetailsType::gendetailsLogic);
}

Ref<ProxyNecromancy> CmdNecromancy::market() const
{
    return GetProxy<ProxyNecromancy>(moduleName, NecromancyProxyName::necromancy);
}

void CmdNecromancy::execute(const NoticeEvent& notice)
{
    using namespace NecromancyEventType;
    if (notice.body["type"] == getuserBackData) // ends no action: a question may be open
        return market()->GetUserBackData(notice.body["uid"].toText());
    if (!flow() || !flow()->receive(notice.body))
        return;
    // Taken before the release below, because the answer carries the pressed button but the order
    // holds what to do.
    const auto order = flow()->curLogic->datas[0];
    // Set by confirm, so this notice is the answer to an open question and not a new order.
    if (flow()->curLogic->status == ProxyLogicProcessController::Logic_Progress) {
        flow()->releaseLogic();
        return takeAnswer(order, notice.body);
    }
    // Both kinds of purchase share one handler; buyingQuestion picks the text by the order's free
    // field.
    dispatch<CmdNecromancy>(order["type"], order,
        { { NecromancyEventType::close, &CmdNecromancy::close }, { attention, &CmdNecromancy::follow },
            { buyGens, &CmdNecromancy::askToBuy }, { buyGensFree, &CmdNecromancy::askToBuy },
            { killGens, &CmdNecromancy::askToKill }, { lockGen, &CmdNecromancy::askToLock },
            { randSomeUser, &CmdNecromancy::askToDraw } });
}

void CmdNecromancy::close() { view.hideUi(moduleName); }

void CmdNecromancy::follow(const Value& order)
{
    SetNotice(ModuleName::chatroom, ChatroomCommandName::chatroom,
        record({ { "type", ETChatroom::guanzhu }, { "uid", order["attUID"] } }));
}

void CmdNecromancy::askToBuy(const Value& order) { confirm(buyingQuestion(order)); }

void CmdNecromancy::askToKill(const Value& order)
{
    confirm(withCostAndUnit("necromancy_killGen", order["cost"].toNumber()));
}

void CmdNecromancy::askToLock(const Value& order)
{
    MsgStyle style;
    // Each choice is a pair of cost and days. The options keep the order of lockConfig, since the
    // selected index itself is what LockGen sends.
    for (const auto& choice : order["lockConfig"].items()) {
        const double cost = choice[0].toNumber();
        style.options.push_back(BaseFun::ReplaceString({ "@cost", "@unit", "@day" },
            { std::abs(cost), Cost::unit(cost), choice[1] }, LanguageInfo::text("necromancy_lockMyGensCostTip")));
    }
    // The remembered index may not fit this list: a stored 3 with two options falls back to 0.
    const int last = GetDefaultSelect(lockChoice);
    style.defSlt = last >= 0 && last < std::ssize(style.options) ? last : 0;
    confirm(LanguageInfo::text("necromancy_lockMyGensTip"), style);
}

void CmdNecromancy::askToDraw(const Value& order)
{
    // Until the player has chosen never to be asked, the question opens with that button in front
    // of cancel and sure.
    if (!Cookie::getInstance().cookie[drawsUnasked])
        return confirm(withCostAndUnit("necromancy_randUserCostTip", order["cost"].toNumber()),
            { .btns = { LanguageInfo::text("buts_neverShow") } });
    // No box will bring an answer on this path, so the order is released here instead of in
    // execute.
    flow()->releaseLogic();
    single<DoubleTapGuard>().waitForPause(); // another tap would pay for other lords before he has seen these
    takeDrawAnswer(order, drawOnce);
}

void CmdNecromancy::confirm(const std::string& text, MsgStyle style)
{
    style.btns.push_back(LanguageInfo::text("buts_cancel"));
    style.btns.push_back(LanguageInfo::text("buts_sure"));
    // These fields address the answer to this module's command, and the ticket travels with it for
    // the flow controller.
    style.callBackModuleName = moduleName;
    style.callBackEvtType = NecromancyEventType::commandName;
    style.paramArr = list({ flow()->ticket() });
    flow()->curLogic->status = ProxyLogicProcessController::Logic_Progress;
    AddMsg(text, style);
}

void CmdNecromancy::takeAnswer(const Value& order, const Value& answer)
{
    const int pressed = answer["btnSltIndex"].toInt();
    // Must come before the check for sureButton, as the draw question numbers its buttons
    // differently.
    if (order["type"] == NecromancyEventType::randSomeUser)
        return takeDrawAnswer(order, pressed);
    if (pressed != sureButton)
        return;
    const auto gid = order["gid"].toText();
    if (order["type"] == NecromancyEventType::killGens) {
        market()->KillGen(gid);
    } else if (order["type"] == NecromancyEventType::lockGen) {
        // Remembered as the preselected option for the next lock question.
        SetDefaultSelect(lockChoice, answer["optionsSltIndex"].toInt());
        // Only a paid purchase is checked against the VIP level, because its price was computed
        // for the level in the order. If the level changed while the box was open, nothing is
        // bought at the old price.
        market()->LockGen(gid, answer["optionsSltIndex"].toInt());
    } else if (order["type"] == NecromancyEventType::buyGens && order["vipLevel"].toInt() != ownVipLevel()) {
        CNecromancy::getInstance().askAgainToBuy(); // he has another price now
    } else {
        market()->BuyGen(gid, order["uid"].toText(), 0, 0, order["free"].toInt());
    }
}

void CmdNecromancy::takeDrawAnswer(const Value& order, int pressed)
{
    // Only stores the choice; the draw itself follows below, as for drawOnce.
    if (pressed == drawAndNeverAsk) {
        Cookie::getInstance().cookie.set(drawsUnasked, 1);
        Cookie::getInstance().FlushCookie();
    }
    // A refusal sends nothing and selects the tab given by the order's nowShow.
    if (pressed == drawAndNeverAsk || pressed == drawOnce)
        market()->LoadRandUser(order["num"].toInt());
    else
        CNecromancy::getInstance().ChangeSelectTab(order["nowShow"].toInt());
}

}
