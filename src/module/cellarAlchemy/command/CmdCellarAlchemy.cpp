/*
 * Carries out the orders of the cellar and furnace screen, asking the player first where an action
 * needs consent. `execute` passes the notice to the process controller, which keeps the order that
 * began the action, and calls the method listed under its name. When `isAgreed` shows a box, the
 * method ends without a request; after a yes, `execute` calls the same method again from its start
 * with the same order. Whatever precedes `isAgreed` in a method therefore runs twice and must have
 * no lasting effect.
 */
#include "CmdCellarAlchemy.h"

#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "app/View.h"
#include "module/cellarAlchemy/constInfo/CellarAlchemyNames.h"
#include "module/cellarAlchemy/rules/ProductionTexts.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

namespace {

/** A confirmation box. The second button means yes. */
MsgStyle productionBox(const std::string& title, const char* yes = "buts_sure", const char* no = "buts_cancel")
{
    // The order of the buttons decides the index that comes back: no is 0 and yes is 1, the value
    // that `execute` checks for.
    return { .title = title, .btns = { LanguageInfo::text(no), LanguageInfo::text(yes) } };
}

/** The price depends on it, and it may have changed since the order began. */
int levelNow(int tab, const CityDataStruct& city) { return make<CityDataStruct>(city.cityID)->building(tab).level; }

std::string productionTitle(int tab) { return LanguageInfo::text(ProductionKind::ofTab(tab).questions.title); }

}

void CmdCellarAlchemy::execute(const NoticeEvent& notice)
{
    namespace Type = CellarAlchemyEventType;
    const auto controller = proxyLogic();
    if (!notice.body || !controller->receive(notice.body))
        return;
    auto& flow = *controller->curLogic;
    // An action in progress is waiting for its box. Any answer but the second button drops it, so
    // the next tap starts afresh.
    if (flow.status == ProxyLogicProcessController::Logic_Progress && notice.body["btnSltIndex"] != 1)
        return controller->releaseLogic();
    dispatch<CmdCellarAlchemy>(flow.name, flow.datas[0],
        {
            { Type::close, &CmdCellarAlchemy::close },
            { Type::help, &CmdCellarAlchemy::help },
            { Type::buildCellarAlchemy, &CmdCellarAlchemy::runBuilding },
            { Type::makeCellarAlchemy, &CmdCellarAlchemy::runBuilding },
            { Type::update, &CmdCellarAlchemy::runBuilding },
            { Type::speedup, &CmdCellarAlchemy::runBuilding },
            { Type::buyOthers, &CmdCellarAlchemy::RentOtherCellarAlchemy },
            { Type::multiSpeedUp, &CmdCellarAlchemy::MultiSpeedup },
            { Type::multiMakeUp, &CmdCellarAlchemy::MultiMakeup },
        });
}

void CmdCellarAlchemy::close() { view.hideUi(moduleName); }

void CmdCellarAlchemy::help(const Value& order)
{
    const auto from = order["startPoint"];
    ShowExpound(LanguageInfo::text("cityDetailcellar") + LanguageInfo::text("cityDetailalchemy"),
        LanguageInfo::text("cityDetailHelp_cellar"), HelpType::GetHelpUrl(HelpType::helpType_CellarAlchemy),
        Point { from["x"].toNumber(), from["y"].toNumber() });
}

/** The action depends mainly on the building's state, not on the button that was tapped. */
void CmdCellarAlchemy::runBuilding(const Value& order)
{
    const int tab = order["nowTab"].toInt();
    const auto& city = *order["cData"].as<CityDataStruct>();
    const auto& building = city.building(tab);
    // Work under way is handled first, whatever was tapped. An upgrade, or a production whose time
    // has run out, goes to the proxy without a question; a production with time left leads to the
    // offer to finish it. An idle building of level 0 isn't built yet, so even an order to produce
    // leads to `upgrade`.
    if (building.nowType == ProductionBuilding::upgrading)
        proxyComm()->upgrade(tab, city.cid);
    else if (building.nowType == ProductionBuilding::producing && building.remainTime > 0)
        speedUp(tab, city);
    else if (building.nowType == ProductionBuilding::producing)
        proxyComm()->produce(tab, city.cid, {});
    else if (building.nowType > ProductionBuilding::producing)
        return;
    else if (building.level == 0 || order["type"] == CellarAlchemyEventType::update)
        upgrade(tab, city);
    else if (order["type"] == CellarAlchemyEventType::makeCellarAlchemy)
        produce(tab, city, order["optVal1"][order["optionsSltIndex1"]]);
}

void CmdCellarAlchemy::upgrade(int tab, const CityDataStruct& city)
{
    const ProductionTexts texts(tab);
    const int level = levelNow(tab, city);
    auto question = texts.GetNeedInfoStr(level);
    auto box = productionBox(level == 0 ? productionTitle(tab) : texts.upgradeTitle(), "buts_ok");
    // The question has to be tested before the introduction is put in front of it; otherwise it
    // would no longer be empty, and `isAgreed` couldn't report the absent text.
    if (level == 0 && !question.empty()) {
        const auto& keys = ProductionKind::ofTab(tab).questions;
        question = LanguageInfo::text(keys.hasNone) + question;
        box.options = { BaseFun::ReplaceString({ "@nextLv@" }, { 1 }, LanguageInfo::text(keys.buildOption)) };
    }
    // The terms are the level alone. If it rises from 3 to 4 while the box is open, the player is
    // asked again for level 4; a change in the question's text alone doesn't bring the box back.
    if (isAgreed(question, box, std::to_string(level)))
        proxyComm()->upgrade(tab, city.cid);
}

void CmdCellarAlchemy::produce(int tab, const CityDataStruct& city, const Value& product)
{
    const int level = levelNow(tab, city);
    const auto question = ProductionTexts(tab).makeQuestion(level, product);
    if (isAgreed(question, productionBox(productionTitle(tab), "buts_ok"), std::to_string(level)))
        proxyComm()->produce(tab, city.cid, { .product = propKey(product) });
}

void CmdCellarAlchemy::speedUp(int tab, const CityDataStruct& city)
{
    const ProductionTexts texts(tab);
    const double timeLeft = make<CityDataStruct>(city.cityID)->building(tab).remainTime;
    // The question tells the time left, which goes on falling while the box is open. If that text
    // were the terms, a yes given some seconds later would no longer match and the box would
    // return, so the text for 0 is used.
    const auto price = texts.finishQuestion(0); // whatever time is left
    if (isAgreed(texts.finishQuestion(timeLeft), productionBox(productionTitle(tab)), price))
        proxyComm()->produce(tab, city.cid, { .isCompNow = true });
}

void CmdCellarAlchemy::RentOtherCellarAlchemy(const Value& order)
{
    std::string question;
    // Without a `rentcost` the question stays empty, and `isAgreed` ends the action with its error
    // message.
    if (const auto rent = order["rentcost"]; rent != Value()) {
        const double cost = rent.toNumber();
        question = LanguageInfo::text("citydetail_rentCellAlcCost", { { "@cost", Cost::amount(cost) } })
            + Cost::unit(cost) + "。";
    }
    if (isAgreed(question, productionBox("", "cityDetailRepairMessageSure", "cityDetailRepairMessageCancel")))
        proxyComm()->RentOtherCellarAlchemy(order["cData"].as<CityDataStruct>()->cityID);
}

void CmdCellarAlchemy::MultiSpeedup(const Value& order)
{
    const int tab = order["nowTab"].toInt();
    if (isAgreed(
            ProductionTexts(tab).batchFinishQuestion(), productionBox(LanguageInfo::text("alchemy_batchAccelerate"))))
        proxyComm()->MultiSpeedup(tab);
}

void CmdCellarAlchemy::MultiMakeup(const Value& order)
{
    const int tab = order["nowTab"].toInt();
    const auto title = LanguageInfo::text(ProductionKind::ofTab(tab).labels.batchMake);
    // The question names no cities; the proxy picks out the idle ones after the yes.
    if (isAgreed(LanguageInfo::text("cellarAlchemy_multiMakeTip", { { "@title", title } }), productionBox(title)))
        proxyComm()->MultiMakeup(tab, order["cityArr"], order["cData"]);
}

bool CmdCellarAlchemy::isAgreed(const std::string& question, MsgStyle style, const std::string& terms)
{
    const auto controller = proxyLogic();
    if (question.empty()) {
        controller->releaseLogic();
        AddMsg(LanguageInfo::text("cellarAlchemy_noConfig"));
        return false;
    }
    // Without separate terms, the question's own text must be unchanged. The action is released
    // before returning, so the next tap on the button asks again.
    if (controller->isAgreedTo(terms.empty() ? question : terms)) {
        controller->releaseLogic();
        return true;
    }
    // The box answers with a notice to this same command, so `execute` runs again with the chosen
    // button.
    style.callBackEvtType = CellarAlchemyCommandName::commandName;
    style.callBackModuleName = moduleName;
    style.paramArr = list({ controller->ticket() });
    AddMsg(question, style);
    return false;
}

Ref<ProxyLogicProcessController> CmdCellarAlchemy::proxyLogic() const
{
    return GetProxy<ProxyLogicProcessController>(moduleName, CellarAlchemyProxyName::logicControl);
}

Ref<ProxyCellarAlchemy> CmdCellarAlchemy::proxyComm() const
{
    return GetProxy<ProxyCellarAlchemy>(moduleName, CellarAlchemyProxyName::proxyName);
}

}
