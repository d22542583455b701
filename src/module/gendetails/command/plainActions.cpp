// Actions on the general himself: props, talent, skills, amulet, possession, health and nickname.

#include "DetailFlow.h"

#include "app/DoubleTapGuard.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/gendetails/rules/detailTexts.h"
#include "module/gendetails/rules/skillRules.h"
#include "module/gendetails/stateswitch/switchGenDetails.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "module/lists/genlist/constInfo/GenListNames.h"
#include "module/shell/lookUps.h"
#include "module/shop/stateswitch/switchShop.h"
#include "words/words.h"

namespace game {

namespace {

// The shop's settings are shared, so those of an earlier opening are cleared before this screen is
// entered as the opener. The order matters: the opener has to be set after the clearing and before
// the module starts.
void openShop(DetailFlow& flow)
{
    auto& shop = switchShop::getInstance();
    shop.clearStyle();
    shop.openerModuleName = ModuleName::genDetails;
    shop.openerCommandName = GenDetailsCommandName::gendetails;
    flow.command.StartModule(ModuleName::shop);
    flow.command.StartModule(ModuleName::mainuibtn);
}

// Hands over to a separate process of the general list, with the lord's id and the general as its
// data. No question is asked through this flow, so the action itself ends here.
void startStepDown(DetailFlow& flow)
{
    flow.command.SetNotice(ModuleName::genList, GenListEventType::LogicProcessController,
        record({ { "logicName", logicNameOf(genListEventType::GenOrder_hr_stepDown) }, { "start", 1 },
            { "startUid", switchGenDetails::getInstance().UID },
            { "data", record({ { "gid", flow.gid() }, { "genName", flow.start["genName"] } }) } }));
}

void useOnGeneral(DetailFlow& flow)
{
    flow.proxy.UseTool(flow.start["propsid"], flow.start["num"].toInt(), flow.gid(), flow.start["useToolType"].toInt());
}

void raiseTalent(DetailFlow& flow)
{
    single<DoubleTapGuard>().waitForPause(); // another tap would pay for the next level too, which costs more
    flow.proxy.TalentLvUp(flow.gid());
}

// The final 1 marks the request made after this question; the plain `skillAdvance` action sends 0
// and doesn't ask.
void advanceForIngots(DetailFlow& flow)
{
    if (flow.step == 0)
        flow.confirm(LanguageInfo::text("sm_advanceTip", { { "$m", flow.start["advancedMoney"].toText() } }));
    else
        flow.proxy.SkillAdvance(flow.start["genID"], flow.start["skillID"], 1);
}

// `levelupPropNum` is indexed by the skill's current level, read afresh in each run. If the level
// has changed since the question, the number of props in the text changes as well, and isAgreedTo
// asks again instead of spending a number the player hasn't seen.
void raiseSkill(DetailFlow& flow)
{
    const auto table = tableData("skill"), gid = flow.start["genID"], skill = flow.start["skillID"];
    const auto needed = table["levelupPropNum"][skillRules::GetSkillLevel(skill.toInt(), generalRecord(gid), table)];
    if (!needed // at the highest level, the server refuses
        || flow.isAgreedTo(LanguageInfo::text("sm_levelupTip",
            { { "@n", needed.toText() }, { "@p", propRow(table["levelupPropID"])["name"].toText() } })))
        flow.proxy.SkillLevelup(gid, skill);
}

// Cost and skill name are taken from the start message, so the question can't go out of date
// during the action and the step alone decides.
void forgetOneSkill(DetailFlow& flow)
{
    if (flow.step == 0)
        flow.confirm(filledText("genDetails_forgetSkill",
            { { "@cost", Cost::amount(flow.start["cost"]) }, { "@skillName", flow.start["skillName"] } }));
    else
        flow.proxy.ForgetSkill(flow.gid(), flow.start["skillID"]);
}

// Title and text arrive ready-made in the message. As the second button is the one that confirms,
// "buts_sure" stands first here and only closes the box, while the button that takes the amulet
// off comes second.
void takeAmuletOff(DetailFlow& flow)
{
    if (flow.step == 0)
        flow.confirm(flow.start["info"].toText(),
            { .title = flow.start["title"].toText(),
                .btns = { LanguageInfo::text("buts_sure"), LanguageInfo::text("usetool_btn_xiexia") } });
    else
        flow.proxy.RemoveAmule(flow.gid(), flow.start["protectWarForver"].toInt());
}

// Without `isTwo` the player gets only an explanation at the touch point. Otherwise the level is
// read from the general's record in each run, so the question names the current level and props,
// and a change in either asks again.
void raisePossession(DetailFlow& flow)
{
    const bool isCivil = isOfficial(flow.start); // the order has the `gtype` of his row
    const int level = generalRecord(flow.gid())["possessed"]["level"].toInt();
    const auto kind = LanguageInfo::text(isCivil ? "gendetails_mohua" : "gendetails_kuanghua");
    if (flow.start["isTwo"].toInt() == 0)
        return flow.command.ShowExpound(
            kind, LanguageInfo::text("gendetails_openTwoHurry"), "", startPointOf(flow.start));

    // The entry for the next level holds its price: at level 2 entry 3 is read. If there is none,
    // he has reached the top and the action ends with a message.
    const auto next = pubinfo()[isCivil ? "gensMagic" : "gensCrazy"][level + 1.0];
    if (!next)
        return flow.command.AddMsg(LanguageInfo::text("gendetails_possessedFull", { { "@name", kind } }));
    // Level 0 has a text of its own, as possession is then opened and not raised.
    if (flow.isAgreedTo(
            LanguageInfo::text(level == 0 ? "gendetails_openPossessed" : "gendetails_possessedUp",
                { { "@name", kind }, { "@level", std::to_string(level) },
                    { "@prop", propRow(next["prop"])["name"].toText() }, { "@num", next["num"].toText() } }),
            { .title = kind }))
        flow.proxy.Possessed(flow.gid(), isCivil ? "1" : "0");
}

// The remaining time is the one in the start message, so the question shows it as it was when the
// action began. The cost gives both the amount and its unit.
void healMaimed(DetailFlow& flow)
{
    if (flow.step > 0)
        return flow.proxy.GensbeHealthy(flow.gid());
    const auto cost = flow.start["healthyCost"];
    flow.confirm(filledText("gendetails_behealthyTip",
                     { { "@name", flow.start["genName"] },
                         { "@time", detailTexts::timeLeft(flow.start["remainTime"].toNumber()) },
                         { "@cost", Cost::amount(cost) }, { "@unit", Cost::unit(cost) } }),
        { .title = LanguageInfo::text("gendetails_canfeiTitle") });
}

}

std::span<const DetailAction> plainActions()
{
    using namespace ETGenDetails;
    // Actions of a single request stand here as lambdas, the longer ones as functions above.
    // `setFujiangOK` only shows the screen again, the reverse of `close`. No row sets `opensList`,
    // as none of these actions calls DetailFlow::pick.
    static const DetailAction actions[] {
        { ETGenDetails::close, [](DetailFlow&) { View::getInstance().hideUi(ModuleName::genDetails); } },
        { setFujiangOK, [](DetailFlow&) { View::getInstance().showUi(ModuleName::genDetails); } },
        { buyProps, &openShop },
        { gensXiaye, &startStepDown },
        { tooluse, &useOnGeneral },
        { unwield, [](DetailFlow& flow) { flow.proxy.Unwield(flow.gid(), flow.start["equiid"].toInt()); } },
        { talentLevelup, &raiseTalent },
        { skillLearn, [](DetailFlow& flow) { flow.proxy.SkillLearn(flow.start["genID"]); } },
        { skillRefresh, [](DetailFlow& flow) { flow.proxy.SkillRefresh(flow.start["genID"]); } },
        { skillAdvance,
            [](DetailFlow& flow) { flow.proxy.SkillAdvance(flow.start["genID"], flow.start["skillID"], 0); } },
        { skillAdvanceMessageBox, &advanceForIngots },
        { skillLevelup, &raiseSkill },
        { forgetSkill, &forgetOneSkill },
        { removeAmule, &takeAmuletOff },
        { Possessed, &raisePossession },
        { gensMaimed, &healMaimed },
        { setGenNickname, [](DetailFlow& flow) { flow.proxy.SetNickname(flow.gid(), flow.start["nick"]); } },
    };
    return actions;
}

}
