/*
 * Runs the lottery's screen. `init` asks for the data, and `onData` stores them, builds the frame
 * and shows the first tab; later changes of the player's data only refresh the shown page. Draws
 * and exchanges go out as orders to the command, and the replies come back as notices. A draw's
 * reply first turns the wheel, and its message waits in `result` until `showResult` tells it.
 */
#include "DrawLottery.h"

#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "app/Model.h"
#include "module/drawLottery/constInfo/ETDrawLottery.h"
#include "module/drawLottery/proxy/ProxyDrawLottery.h"
#include "module/shell/lookUps.h"
#include "toolkit/MainFont.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/placed.h"
#include "words/words.h"

namespace game {

namespace {

constexpr auto lotteryPath = "8.activity.choujiang", pubinfoPath = "pubinfo.data";

}

void DrawLottery::init()
{
    CUi::init();
    AddListener(moduleName, ETDrawLottery::GetRecordYesterdayOK, whileOpen(&DrawLottery::GetRecordYesterdayOKHandler));
    AddListener(moduleName, ETDrawLottery::ReturnOK, whileOpen(&DrawLottery::returnOKHandler));
    askData({ .player = "0|8", .tables = "generalConProp.data|propsConProp.data|pubinfo.data" },
        whileOpen(&DrawLottery::onData));
    watchData({ lotteryPath, "0.vipLevel" }, whileOpen(&DrawLottery::onLottery));
    // Asked for on opening, so that the text is usually ready when the player taps the record
    // button.
    order(ETDrawLottery::GetRecordYesterday);
}

void DrawLottery::release()
{
    // Comes first, so that a prize still held back by the turning wheel is told before the screen
    // goes.
    showResult();
    removeAll();
    // The screen may close while the wheel turns and taps are blocked. This single instance would
    // stay blocked when it opens again.
    mouseChildren = true;
    tabs = nullptr;
    helpCaption = nullptr;
    page = nullptr;
    wheel = nullptr;
    data = {};
    duihuanInfoArr = {};
    recordMsg = actType = "";
    CUi::release();
}

void DrawLottery::onData(const Value& all)
{
    if (!all[Root::record] || !all["8"] || !all[pubinfoPath]) { // without root 8, the price would be the first one's
        AddMsg(LanguageInfo::text("shell_load_php_error"));
        // Deferred, because the screen may still be opening.
        app().clock.after(0, whileOpen(&DrawLottery::order, ETDrawLottery::Close));
        return;
    }
    data = all;
    // The lottery's part is stored under its own path, where `refresh` reads it and `onLottery`
    // replaces it.
    data.set(lotteryPath, playerData(lotteryPath));
    duihuanInfoArr = lotteryRules::initDuihuanInfo(
        all[pubinfoPath], all["generalConProp.data"], all["propsConProp.data"], app().clock.date());
    build();
    showTab(0);
}

void DrawLottery::build()
{
    const auto [left, top] = ScreenFrame::offset();
    const auto frame = make<ScreenFrame>("", whileOpen(&DrawLottery::order, ETDrawLottery::Close));
    frame->paintArt("CPublic_bk_black", { left, top + 60, 960, 560 });
    add(frame);

    tabs = placed(make<ItemSelectTab>(), { left + 140, top + 10 });
    tabs->init({ .type = "shoptable",
        .noselectstr = { lotteryText("drawLottery_tabLabels", 0), lotteryText("drawLottery_tabLabels", 1) },
        .jiangex = -5 });
    tabs->onTap.add(whileOpen(&DrawLottery::onClickTabBtnArr));
    add(tabs);

    helpCaption = make<ValueBand>(Rectangle { left + 790, top + 12, 0, 40 }, mainFormat(22));
    frame->add(helpCaption);
    const auto help = placed(BaseFun::GetObjByClassName("CPublic_btn_help"), { left + 895, top + 12 });
    help->name = "help";
    help->onTap.add(whileOpen(&DrawLottery::onClickHelpBtn));
    add(help);
}

void DrawLottery::showTab(int index)
{
    DisplayUtils::removeFromParent(page);
    tabSelectedIndex = index;
    if (index == 0) {
        const auto wheelPage = make<WheelPage>(data[pubinfoPath]["lotteryCost9chou"]);
        wheelPage->onDraw.add(whileOpen(&DrawLottery::chou));
        wheelPage->onRecordTap().add(whileOpen(&DrawLottery::onClickRecordBtn));
        // Kept apart from `page`, as `returnOKHandler` needs the wheel itself and takes null as
        // the sign that the other tab is shown.
        wheel = wheelPage->wheel;
        page = wheelPage;
    } else {
        const auto pointsPage = make<PointsPage>(duihuanInfoArr);
        pointsPage->onExchange.add(whileOpen(&DrawLottery::duihuan));
        wheel = nullptr;
        page = pointsPage;
    }
    // Not added on top, so that the tabs and the help button stay above a page that is created
    // after them.
    addAt(placed(page, ScreenFrame::offset()), 1);
    helpCaption->setText(lotteryText("drawLottery_shuomings", index));
    refresh();
}

void DrawLottery::refresh()
{
    // There is no page until the data have arrived.
    if (!page)
        return;
    if (const auto chouCostArr = data[pubinfoPath]["lotteryCost"])
        page->show(lotteryRules::initChouInfo(
            data[Root::record], data[lotteryPath], chouCostArr, ConstInfo::getInstance().GET_SYSTEMTIME()));
}

void DrawLottery::onClickTabBtnArr()
{
    // A tap on the tab already shown is ignored, as `showTab` would rebuild its page and lose the
    // open section and selection.
    if (tabs->nowSelected() != tabSelectedIndex)
        showTab(tabs->nowSelected());
}

void DrawLottery::onClickHelpBtn()
{
    ShowWeb(HelpType::GetHelpUrl(tabSelectedIndex == 0 ? HelpType::helpType_choujiang : HelpType::helpType_duihuan));
}

void DrawLottery::onClickRecordBtn(TouchEvent& event)
{
    ShowExpound(LanguageInfo::text("drawLottery_jilu"), recordMsg, "", event.stage, false);
}

void DrawLottery::GetRecordYesterdayOKHandler(const NoticeEvent& notice)
{
    if (const auto counts = notice.body["returndata"])
        recordMsg = lotteryRules::recordText(counts);
}

void DrawLottery::order(const char* type) { postOrder(ETDrawLottery::COMMANDNAME, type); }

Ref<ProxyDrawLottery> DrawLottery::proxy() const
{
    return Model::getInstance().retrieveProxy<ProxyDrawLottery>(moduleName + ETDrawLottery::PROXYNAME);
}

void DrawLottery::chou(const char* type)
{
    // An exchange counts as busy too, because it has the same request type. Otherwise `actType`
    // could be overwritten while its reply is still due.
    if (proxy()->isBusy())
        return;
    actType = type;
    order(type);
}

void DrawLottery::duihuan(const Value& item)
{
    if (proxy()->isExchanging(item)) // the same order would not be sent again
        return;
    actType = ETDrawLottery::DuiHuan;
    // The order is sent only after the player confirms. The message box passes `paramArr` to the
    // command, which reads the order's name from element 0 and the item's id from element 1.
    AddMsg(LanguageInfo::text(
               "drawLottery_message", { { "@cost@", item["cost"].toText() }, { "@name@", item["name"].toText() } }),
        { .btns = { LanguageInfo::text("buts_cancel"), LanguageInfo::text("buts_sure") },
            .callBackEvtType = ETDrawLottery::COMMANDNAME,
            .callBackModuleName = moduleName,
            .paramArr = list({ ETDrawLottery::DuiHuan, item["id"] }) });
}

void DrawLottery::returnOKHandler(const NoticeEvent& notice)
{
    const auto returndata = notice.body["returndata"];
    // A cancelled exchange arrives here with a null `returndata` and shows nothing.
    if (!returndata)
        return;
    showResult(); // of the draw before, if its second isn't over yet
    const auto type = std::exchange(actType, "");
    result = returndata["msg"].toText();
    // Without a wheel to turn, after an exchange or a change of tab during the request, the
    // message appears at once.
    if (!wheel || (type != ETDrawLottery::Chou && type != ETDrawLottery::Chou9))
        return showResult();
    // `below(2)` gives 0 or 1, so a single draw has a minimum of 2 or 3 and a maximum of 4 or 5.
    // For nine draws they are 4 or 5 and 6 or 7.
    wheel->minQuanshu = (type == ETDrawLottery::Chou ? 2 : 4) + app().random.below(2);
    wheel->maxQuanshu = wheel->minQuanshu + 2;
    wheel->whitchBox = returndata["r"].toInt();
    wheel->addEventListener(ZhuanPan::STOP, whileOpen(&DrawLottery::stopHandler));
    // Blocks taps until the wheel stops, so that the player can't change the tab and remove the
    // turning wheel.
    mouseChildren = false;
    wheel->start();
}

void DrawLottery::stopHandler()
{
    // Leaves the player a second to see where the wheel stopped. Taps work again meanwhile, so a
    // new draw may begin before the message.
    app().clock.after(1000, whileOpen(&DrawLottery::showResult));
    // Each draw adds this listener anew.
    wheel->removeEventListener(ZhuanPan::STOP, whileOpen(&DrawLottery::stopHandler));
    mouseChildren = true;
}

void DrawLottery::showResult()
{
    // Also called before the second is over. A timer left running could then tell the next prize
    // while the wheel still turns.
    app().clock.stop(whileOpen(&DrawLottery::showResult));
    // Emptying `result` makes sure that a prize is told only once.
    AddMsg(std::exchange(result, ""));
}

/** The price of the next draw shows at once, as the player may pay it before he has been told the prize. */
void DrawLottery::onLottery()
{
    // The player's data may change before `onData` has run; there is nothing to update then.
    if (data)
        data.set(lotteryPath, playerData(lotteryPath));
    refresh();
}

}
