/*
 * Turns the HUD's notices into actions. execute finds a method by the order's name and hands it
 * the whole body; the method then sends a request through the proxy, opens a box or starts the
 * shop. A new chapter takes two passes: askForChapter opens a message box, and its answer comes
 * back as a notice that leads to openChapter.
 */
#include "CmdMainUIMsg.h"

#include "app/LanguageInfo.h"
#include "app/ShellNames.h"
#include "module/mainuimsg/constInfo/MainUIMsgNames.h"
#include "module/mainuimsg/proxy/ProxyMainUIMsg.h"
#include "module/mainuimsg/ui/MainUIMsg.h"
#include "module/shell/lookUps.h"
#include "module/shop/stateswitch/switchShop.h"

namespace game {

namespace {

constexpr int ingotGoods = 2;

/** The keys of a new chapter's cost, and of the texts that offer it. */
struct Chapter {
    const char* cost; // in `pubinfo`: a list of ingots, copper and food
    const char* tip;
    const char* freeTip;
};
constexpr Chapter secondChapter { "openSePageNeedNew", "mainuimsg_openChapterTwoTip",
    "mainuimsg_openChapterTwoTipFree" };
constexpr Chapter thirdChapter { "openChaptThree", "mainuimsg_openChapterThreeTip",
    "mainuimsg_openChapterThreeFreeTip" };

// Amounts are matched to names by position, and their sign is dropped. A cost of -100, 0 and 50
// gives 100 of the first and 50 of the third, with a comma between them. If all are zero or
// missing, the text is empty, which askForChapter takes to mean free.
std::string describeCost(const Value& cost)
{
    std::string text;
    int index = 0;
    for (const auto* name : { "userMoney", "gameMoney", "foods" }) {
        const int amount = std::abs(cost[index++].toInt());
        if (amount != 0)
            text += (text.empty() ? "" : "，") + std::to_string(amount) + LanguageInfo::text(name);
    }
    return text;
}

}

void CmdMainUIMsg::execute(const NoticeEvent& notice)
{
    static const std::map<std::string, void (CmdMainUIMsg::*)(const Value&)> actions {
        { MainUIMsgEventType::GETTIP, &CmdMainUIMsg::getTip },
        { MainUIMsgEventType::GETGIFT, &CmdMainUIMsg::getGift },
        { CmdMainUIMsgName::ShowHelp_Foods, &CmdMainUIMsg::explain },
        { CmdMainUIMsgName::ShowHelp_GameMoney, &CmdMainUIMsg::explain },
        { CmdMainUIMsgName::ShowHelp_UserMoney, &CmdMainUIMsg::openShop },
        { CmdMainUIMsgName::VipButLianJie, &CmdMainUIMsg::handleVip },
        { CmdMainUIMsgName::openChapterTwo, &CmdMainUIMsg::askForChapter },
        { CmdMainUIMsgName::openChapterTwoOK, &CmdMainUIMsg::openChapter },
    };
    const auto& order = notice.body;
    // If a body has both, the parameter wins over the type. A name that is not in the table is
    // ignored.
    const auto name = order.has("param") ? order["param"][0] : order["type"];
    const auto action = actions.find(name.toText());
    if (action != actions.end())
        (this->*action->second)(order);
}

Ref<ProxyMainUIMsg> CmdMainUIMsg::proxy() const
{
    return GetProxy<ProxyMainUIMsg>(ModuleName::mainuimsg, MainUIMsgProxyName::ProxyMainUi);
}

void CmdMainUIMsg::getTip(const Value&)
{
    PlaySound("CSound_clickAiHelp");
    proxy()->GetAITip();
}

void CmdMainUIMsg::getGift(const Value&)
{
    PlaySound("CSound_getGift");
    proxy()->GetGift();
}

void CmdMainUIMsg::explain(const Value& order)
{
    const auto data = order["data"], from = data["clickPot"];
    ShowExpound(
        data["title"].toText(), data["desc"].toText(), "", Point { from["x"].toNumber(), from["y"].toNumber() }, false);
}

void CmdMainUIMsg::openShop(const Value&)
{
    auto& shop = switchShop::getInstance();
    // The shop's choice travels in the shared switchShop, so it is set before the module starts.
    // Clearing goes first so that the choice made after it stands.
    shop.clearStyle();
    shop.propType = ingotGoods;
    StartModule(ModuleName::shop);
}

void CmdMainUIMsg::handleVip(const Value&) { proxy()->HandleVip(); }

void CmdMainUIMsg::askForChapter(const Value& order)
{
    const int number = order["openChapter"].toInt();
    // Any number but 1 means the third chapter; openChapter splits the two in the same way.
    const auto& chapter = number == 1 ? secondChapter : thirdChapter;

    const auto cost = describeCost(pubinfo()[chapter.cost]);
    const auto text
        = cost.empty() ? LanguageInfo::text(chapter.freeTip) : LanguageInfo::text(chapter.tip, { { "@cost", cost } });
    // The answer returns to this command under its own notice name. The first parameter is the
    // order that execute looks up, and the second is the chapter that openChapter reads.
    AddMsg(text,
        { .btns = { LanguageInfo::text("mainuimsg_notshowtoday"), LanguageInfo::text("buts_sure") },
            .callBackEvtType = CmdMainUIMsgName::MainUIMsgName,
            .callBackModuleName = ModuleName::mainuimsg,
            .paramArr = list({ CmdMainUIMsgName::openChapterTwoOK, number }) });
}

void CmdMainUIMsg::openChapter(const Value& answer)
{
    const int button = answer["btnSltIndex"].toInt();
    // The index follows the order of the buttons in the box: 0 puts the offer off for today, 1
    // accepts it. Any other value does nothing.
    if (button == 0)
        MainUIMsg::getInstance().NotShowOpenToday();
    if (button != 1)
        return;
    if (answer["param"][1] == 1)
        proxy()->OpenChapterTwo();
    else
        proxy()->OpenChapterThree();
}

}
