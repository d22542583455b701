/*
 * Carries out what a lord's card asks for. A notice names its action with a prefix; once the logic
 * controller accepts it, the action either starts another module or goes to a handler that calls
 * the proxy, shows help or asks a question. Removing a debuff and handling VIP take two passes
 * through the same command: the first asks, and the answer comes back as a second notice, told
 * apart by the status of the current logic. A separate command hides the card.
 */
#include "CmdUserDetail.h"

#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/details/userdetail/constInfo/UserDetailNames.h"
#include "module/details/userdetail/rules/ShownLord.h"
#include "module/details/userdetail/rules/vipOffers.h"
#include "module/shell/lookUps.h"
#include "module/useraccount/AccountManager.h"
#include "services/BaseCfg.h"
#include "services/Cookie.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

namespace {

// Index of the second button that ask() lists; index 0 is cancel.
constexpr int yesButton = 1;

constexpr std::pair<const char*, const char*> modulesByAction[] {
    { ETUserDetail::Honour, ModuleName::Honour },
    { ETUserDetail::Collectgen, ModuleName::collectgen },
    { ETUserDetail::MoononceAssessment, ModuleName::assess },
};

/** Strips the prefix; returns empty if the name lacks it. */
std::string actionNamed(const std::string& logicName)
{
    const std::string_view prefix = BaseCfg::perFixDictKey;
    return logicName.starts_with(prefix) ? logicName.substr(prefix.size()) : "";
}

}

void CmdUserDetail::execute(const NoticeEvent& notice)
{
    logic = GetProxy<ProxyLogicProcessController>(moduleName, UserDetailProxyName::ProxyLogic);
    proxy = GetProxy<ProxyUserDetail>(moduleName, UserDetailProxyName::ProxyUserDetail);
    if (notice.body["logicName"] == ETUserDetail::Net_LoadUserStatusDescStart) // ends no action: a question may be open
        return proxy->GetUserExpData(2, "SDFSDF"); // a filler: the status needs no honour
    // A refused notice goes no further, and curLogic is read below only after an accepted one.
    if (!logic->receive(notice.body))
        return;

    const auto action = actionNamed(logic->curLogic->name);
    for (const auto& [name, module] : modulesByAction)
        if (action == name) {
            logic->releaseLogic();
            return StartModule(module);
        }
    dispatch<CmdUserDetail>(action, notice.body,
        {
            { ETUserDetail::ChangeName, &CmdUserDetail::rename },
            { ETUserDetail::AccountSet, &CmdUserDetail::openAccountCentre },
            { ETUserDetail::Helps_UserInfo, &CmdUserDetail::showUserInfoHelp },
            { ETUserDetail::removeDebuff, &CmdUserDetail::RemoveDebuff },
            { ETUserDetail::HandleVip, &CmdUserDetail::handleVip },
        });
}

void CmdUserDetail::rename(const Value& body) { proxy->loadToChangeUserName(body["data"]["targetName"].toText()); }

void CmdUserDetail::openAccountCentre() { AccountManager::getInstance().EnterUserCenter(); }

void CmdUserDetail::showUserInfoHelp(const Value& body)
{
    // The level picks the entry, so vipLevel 3 shows privilegeInfo.lv3. A helpType other than
    // these two shows nothing.
    const auto data = body["data"];
    if (data["helpType"] == ETUserDetail::Help_Renown)
        AddMsg(LanguageInfo::text("userDetail_Help_renow"));
    else if (data["helpType"] == ETUserDetail::Help_Vip)
        ShowExpound(LanguageInfo::text("userDetail_Vip_Title"),
            pubinfo()["privilegeInfo"]["lv" + data["vipLevel"].toText()].toText(),
            HelpType::GetHelpUrl(HelpType::helpType_vip));
}

void CmdUserDetail::ask(
    const std::string& text, const char* title, const char* yes, const std::vector<std::string>& options)
{
    // The message sends its answer to this same command. Were the status left at the start,
    // isStart() would hold again and the question would be repeated instead of answered.
    logic->curLogic->status = ProxyLogicProcessController::Logic_Progress;
    AddMsg(text,
        { .title = LanguageInfo::text(title),
            .btns = { LanguageInfo::text("buts_cancel"), LanguageInfo::text(yes) },
            .callBackEvtType = UserDetailCommandName::CmdUserDetail,
            .callBackModuleName = moduleName,
            .options = options,
            .paramArr = list({ logic->curLogic->name }) });
}

void CmdUserDetail::RemoveDebuff(const Value& body)
{
    if (isStart())
        return askForRemoval(body);
    // Both answers end the action; yes alone goes on to send the request.
    logic->releaseLogic();
    if (body["btnSltIndex"] == yesButton)
        proxy->RemoveDebuff();
}

void CmdUserDetail::askForRemoval(const Value& start)
{
    // An affliction that has lapsed adds no text, so an empty result below means that neither is
    // in force.
    const auto describe = [](const Value& affliction, const char* key, const char* placeholder, const char* stop) {
        if (!isInForce(affliction))
            return std::string();
        // Seconds become milliseconds: 1700000000 gives 1700000000000.
        const auto end = BaseFun::GetDatebyFormat(affliction["endTime"].toNumber() * 1000);
        return LanguageInfo::text(key, { { placeholder, end } }) + stop;
    };
    const auto afflictions = describe(start["curseTime"], "userdetail_removedebuffTip0", "@time0", "，")
        + describe(start["beGrudged"], "userdetail_removedebuffTip1", "@time1", "。");
    if (afflictions.empty()) {
        // No question is asked here, so no answer will come to release the logic later.
        logic->releaseLogic();
        return AddMsg(LanguageInfo::text("userdetail_canotRemovedebuf"));
    }
    const double cost = start["removeCost"].toInt();
    const auto price = LanguageInfo::text(
        "userdetail_removedebuffTip2", { { "@cost", Cost::amount(cost) }, { "@unit", Cost::unit(cost) } });
    ask(afflictions + price, "userdetail_removeDebuffTitle", "buts_sure");
}

void CmdUserDetail::handleVip(const Value& body)
{
    if (isStart())
        return offerVip(body);
    // Read before the release, while curLogic is still the one that was asked about. offerVip()
    // stored the levels in the same order as the options, so the chosen index finds its level.
    const auto level = logic->curLogic->datas[0]["optionValue"][body["optionsSltIndex"]];
    logic->releaseLogic();
    // A choice that finds no level sends nothing; -1 passes through as a renewal.
    if (body["btnSltIndex"] == yesButton && !level.isAbsent())
        proxy->HandleVip(level.toInt());
}

void CmdUserDetail::offerVip(const Value& start)
{
    const auto data = start["data"], levels = list();
    const bool isVip = data["isVip"] != false; // true if the field is missing
    const int level = data["vipLevel"].toInt();
    std::vector<std::string> lines;
    // With level 3 and a maximum of 5, a VIP sees 5, 4 and the renewal, so levels becomes 5, 4, -1
    // and option index 2 renews.
    for (const auto& offer : vipOffers(pubinfo(), isVip, level, data["endDay"])) {
        const auto* wording = offer.level == VipOffer::renewal ? "userDetail_Vip_Keep_Option"
            : isVip                                            ? "userDetail_Vip_Up_Option"
                                                               : "userDetail_Vip_Open_Option";
        lines.push_back(filledText(wording,
            { { "@viplv@", offer.level }, { "@oldPrice@", offer.oldPrice }, { "@curPrice@", offer.curPrice },
                { "@pct@", std::to_string(offer.discount()) + "%" } }));
        levels.push(offer.level);
    }
    // Kept with the start notice because the answer brings back just an index into this list.
    start.set("optionValue", levels);
    ask(filledText(isVip ? "userDetail_Vip_Up_Desc" : "userDetail_Vip_Open_Desc",
            { { "@curLv@", level }, { "@endDay@", data["endDay"] }, { "@keepday@", pubinfo()["vipKeeyTime"] } }),
        "userDetail_Vip_Title", "buts_ok", lines);
}

void CmdUserDetailUIDsp::execute(const NoticeEvent& notice)
{
    // A name without the prefix comes out empty and so closes nothing.
    if (actionNamed(notice.body["logicName"].toText()) != ETUserDetail::Close)
        return;
    view.hideUi(moduleName);
    if (Cookie::getInstance().getUserCookies()["newPlayerHelpClick"] == 2)
        view.refreshUi(ModuleName::mainuibtn);
}

}
