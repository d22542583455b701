/*
 * Holds the steps that the orders for generals share. `progress` sends a new order to `begin` and
 * each later message to `onAnswer`, which usually completes or abandons the order. Questions go
 * out as message boxes, pictures, the map or the list itself, and each carries the proxy's ticket
 * so that the answer can find its order. While the list serves as a picker, its former options
 * wait in the order's data.
 */
#include "OrderNode.h"

#include "module/map/stateswitch/switchMap.h"
#include "module/showPicture/ShowPicItem.h"
#include "module/showPicture/constInfo/ShowPictureNames.h"
#include "services/Resource.h"
#include "services/Utilities.h"

namespace game {

namespace {

constexpr auto memoryPrefix = "genList_";
constexpr auto savedOpening = "curGenListItem";

}

int RunningOrder::valueOf(const OperationOptions& options) const
{
    const auto& values = options.candidateValue;
    return option() >= 0 && option() < std::ssize(values) ? values[option()] : 0;
}

OrderQuestion OrderQuestion::of(
    const Operation& row, const std::vector<std::string>& options, const std::string& memoryKey)
{
    return { row.desc, row.title, options, row.defaultSlt, memoryKey, row.buts };
}

OrderQuestion& OrderQuestion::with(const char* placeholder, const Value& value)
{
    text = BaseFun::ReplaceString({ placeholder }, { value }, text);
    return *this;
}

// A node keeps no state of its own, so the order's status alone decides between `begin` and
// `onAnswer`. The exchange marks the order as in progress before either runs, so an answer that
// arrives during `begin` is already treated as an answer.
void OrderNode::progress()
{
    auto& logic = *proxyLogic->curLogic;
    // The nodes read and write fields of this record, so an order that was started without data
    // gets an empty one.
    if (!logic.datas[0]["data"])
        logic.datas[0].set("data", record());
    const bool isNew = std::exchange(logic.status, ProxyLogicProcessController::Logic_Progress)
        == ProxyLogicProcessController::Logic_Start;
    const RunningOrder order { logic };
    isNew ? begin(order) : onAnswer(order);
}

void OrderNode::onAnswer(const RunningOrder& order)
{
    if (isConfirmed(order))
        complete(order);
}

void OrderNode::complete(const RunningOrder& order)
{
    proxyLogic->releaseLogic();
    finish(order);
}

// Only an order that has put the list's options aside opens the list again. After a mere message
// box there is nothing to restore.
void OrderNode::abandon(const RunningOrder& order)
{
    proxyLogic->releaseLogic();
    if (putOpeningBack(order))
        StartModule(ModuleName::genList);
}

void OrderNode::refuse(const std::string& text, const std::string& title)
{
    proxyLogic->releaseLogic();
    AddMsg(text, { .title = title });
}

void OrderNode::ask(const OrderQuestion& question) const
{
    // A negative number means that nothing is remembered. A remembered 0 is a real choice, the
    // first option, and overrides the default.
    const int remembered = question.memoryKey.empty() ? -1 : GetDefaultSelect(memoryPrefix + question.memoryKey);
    AddMsg(question.text,
        { .title = question.title,
            .btns = question.buttons.empty()
                ? std::vector { LanguageInfo::text("buts_cancel"), LanguageInfo::text("buts_sure") }
                : question.buttons,
            .callBackEvtType = GenListEventType::LogicProcessController,
            .callBackModuleName = ModuleName::genList,
            .options = question.options,
            .defSlt = remembered < 0 ? question.defaultSlt : remembered,
            .paramArr = list({ proxyLogic->ticket() }) });
}

bool OrderNode::leadsToShop(const RunningOrder& order)
{
    const auto* row = gensOperationTable::find(order.name);
    return row && row->leadsToShop;
}

bool OrderNode::isConfirmed(const RunningOrder& order, bool firstButtonOpensShop)
{
    // Buttons count from 0, so 1 is the confirming one in the default pair of cancel and sure.
    // Custom buttons must keep that order.
    const auto button = order.answer()["btnSltIndex"];
    if (button == 1)
        return true;
    // The visit to the shop doesn't keep the order waiting; it is abandoned below, just as on a
    // cancel.
    if (button == 0 && firstButtonOpensShop)
        gainUserMoney();
    abandon(order);
    return false;
}

// The prefix must be the one that `ask` uses, or the choice won't be found again.
void OrderNode::remember(const std::string& memoryKey, int option) const
{
    SetDefaultSelect(memoryPrefix + memoryKey, option);
}

Ref<ShowPicItem> OrderNode::pictureMessage(const char* titleKey, const std::string& path)
{
    const auto item = make<ShowPicItem>();
    item->title = LanguageInfo::text(titleKey);
    item->picUrl = { Resource::getInstance().GetTruePath(Resource::RES_ROOT_PATH + ("showpic/" + path)) };
    item->butClose = "1";
    item->butsArr = { LanguageInfo::text("default_msg_btn") };
    return item;
}

void OrderNode::show(const Ref<ShowPicItem>& picture) const
{
    SetNotice(ModuleName::ShowPicture, ShowPictureCommandName::showPicture,
        record({ { "logicName", ETShowPicture::Start }, { "item", picture } }));
}

void OrderNode::askWithPicture(const char* titleKey, const std::string& path) const
{
    const auto item = pictureMessage(titleKey, path);
    item->openerModuleName = ModuleName::genList;
    item->openerCommandName = GenListEventType::LogicProcessController;
    item->openerParamsObj = proxyLogic->ticket();
    show(item);
}

bool OrderNode::isPictureAccepted(const RunningOrder& order)
{
    // A picture's answer names the button by its label, not by an index. The label here must
    // therefore have the same text key as the one in `pictureMessage`.
    if (order.answer()["butName"].toText() == LanguageInfo::text("default_msg_btn"))
        return true;
    abandon(order);
    return false;
}

// For the player's own cities, the one that the order comes from is left out: with cities 1, 2 and
// 3 and the order's `cid` 2, he may pick 1 or 3. If no city is left, the order ends with the
// message and the map doesn't open.
void OrderNode::askForCity(const RunningOrder& order, bool own, const char* noCityKey)
{
    const auto targets = list();
    for (const auto& [key, city] : playerData(Collection::cities).fields())
        if (isLordsCity(city) == own && !(own && key == order["cid"]))
            targets.push(key);
    if (targets.size() == 0)
        return refuse(LanguageInfo::text(noCityKey));

    auto& map = switchMap::getInstance();
    map.clearStyle();
    map.type = switchMap::MAPTYPE_SELECT;
    map.markCityArr = list({ order["cid"] });
    map.sltCityArr = targets;
    map.moduleName = ModuleName::genList;
    map.commandName = GenListEventType::LogicProcessController;
    map.callBackObj = proxyLogic->ticket();
    map.selectFinishOpen = true;
    map.openModuleName = ModuleName::genList;
    map.errTip = LanguageInfo::text(noCityKey);
    StartModule(ModuleName::map);
    if (order.step() == 0) // else the map has picked the only city, and brought the list back already
        view.hideUi(ModuleName::genList);
}

// The options must be stored before the display is emptied, as the order's data is what
// `putOpeningBack` restores them from. The field is written through a copy of the `Value`, which
// relies on both sharing one record.
void OrderNode::putListAside(const RunningOrder& order) const
{
    auto& display = switchGenDisplay::getInstance();
    order.data().set(savedOpening, Ref<GenListDspItem>(&display.getItem()));
    display.emptyItem();
}

void OrderNode::beOpenerOf(GenListDspItem& item) const
{
    item.openerModuleName = ModuleName::genList;
    item.openerCommandName = GenListEventType::LogicProcessController;
    item.openerParamsArr = list({ proxyLogic->ticket() });
}

void OrderNode::offerOneServingGeneral(GenListDspItem& item)
{
    // Clearing comes first, so that it can't undo the settings below.
    item.clearStyle();
    item.switch_showMaster = list({ GenListStyle::servingGenerals });
    item.switch_hideWorking = true;
    item.switch_hideMyGenInJail = true;
    item.control_selectMaxGensNum = 1;
}

GenListDspItem& OrderNode::openPicker(const RunningOrder& order) const
{
    putListAside(order);
    // The item is fetched only now, because before `putListAside` it would still be the saved one.
    // Callers add their own settings to the returned reference.
    auto& item = switchGenDisplay::getInstance().getItem();
    offerOneServingGeneral(item);
    beOpenerOf(item);
    return item;
}

// An empty selection counts as a cancel.
bool OrderNode::isPicked(const RunningOrder& order)
{
    if (order.answer()["selectGens"].size() > 0)
        return true;
    abandon(order);
    return false;
}

bool OrderNode::putOpeningBack(const RunningOrder& order) const
{
    // The options are taken out before the field is erased, and the local reference keeps them
    // alive until the display has them. As the field is gone afterwards, a second call returns
    // false.
    const Ref<GenListDspItem> saved(order[savedOpening].as<GenListDspItem>());
    order.data().erase(savedOpening);
    switchGenDisplay::getInstance().replaceItem(saved);
    return bool(saved);
}

// Unlike `abandon`, this opens the list even if no options were saved, and it doesn't release the
// order.
void OrderNode::restoreList(const RunningOrder& order) const
{
    putOpeningBack(order);
    StartModule(ModuleName::genList);
}

std::string OrderNode::noOfficialTip(const std::string& workNameKey)
{
    return filledText("genList_tip_noGenMatchDisplay_desc",
        { { "@genType@", LanguageInfo::text("genType_civilian") }, { "@workType@", LanguageInfo::text(workNameKey) } });
}

}
