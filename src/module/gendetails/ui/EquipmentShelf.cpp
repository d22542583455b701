/*
 * Shows the player's equipment or tools in a bag, describes the tapped prop and offers the buttons
 * that fit it. A tap in the bag is copied into useToolPropData, which then decides the
 * description, the visible button and what is used. Using and unequipping change no data here:
 * they fire `onAction` and leave the rest to its listeners. The description is shared with the
 * equipment slots of the head panel, and isClickBag records whether a bag prop was tapped, so that
 * hiding the unequip button doesn't wipe that prop's text.
 */
#include "EquipmentShelf.h"

#include "app/LanguageInfo.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/gendetails/rules/detailTexts.h"
#include "module/shell/lookUps.h"
#include "toolkit/ItemSelectTab.h"
#include "toolkit/Tints.h"
#include "toolkit/bag/Classify.h"
#include "toolkit/bag/ETBag.h"
#include "words/words.h"

namespace game {

namespace {

enum BagList { equipmentList, toolList }; // also selects the sound of using a prop

PropList propsOfList(int index)
{
    PropList all, equipment, tools, neverShown;
    for (const auto& [key, stack] : playerData(Collection::props).fields()) {
        all.push_back(make<StructPropData>());
        StructPropData::abstract(stack, all.back());
        // The field's key identifies the stack, while `id` names the kind of prop. Using a prop
        // needs the stack, so the key is kept as `pid`.
        all.back()->pid = numberOfKey(key);
    }
    Classify::extract(tableData("propsConProp"), all, &equipment, &tools, &neverShown, true);
    return index == equipmentList ? equipment : tools;
}

}

EquipmentShelf::EquipmentShelf(const Ref<DetailPage>& page, const ShownGeneral& general)
    : page(page)
    , general(general)
{
    bag->init();
    bag->cfg = { .rows = 3, .cloums = 4, .spaceW = 11, .spaceH = 11 };
    bag->setStyle(IOSScrollArea::VERTICAL, 380, 230);
    bag->x = 25;
    bag->y = 70;
    page->get<Sprite>("equipSp").add(bag);

    xieXiaBut->name = ETGenDetails::unwield;
    xieXiaBut->setLabel(LanguageInfo::text("usetool_btn_xiexia"));
    xieXiaBut->setBackFilters(tint::green());
    xieXiaBut->onTap.add(handler(this, &EquipmentShelf::Unwield));
}

void EquipmentShelf::release()
{
    // The number input may still be open in the top level, so it is taken down before it is
    // released.
    if (toolInputNum->isOnStage())
        HideTopLevel();
    toolInputNum->release();
    bag->release();
}

int EquipmentShelf::selectedList() const { return page->get<ItemSelectTab>("equipSelect").nowSelected(); }

void EquipmentShelf::selectList(int index) const { page->get<ItemSelectTab>("equipSelect").setNowSelected(index); }

void EquipmentShelf::RefreshBag(bool force)
{
    const int index = selectedList();
    if (!force && bagShowIndex == index)
        return;
    RefreshDetilProp();
    // The scroll position survives only a forced refresh of the same list while the player still
    // has the selected prop. It is worked out before bagShowIndex changes and read before the bag
    // is refilled.
    const bool keepsPlace
        = bagShowIndex == index && BaseFun::GetPropNum(useToolPropData->id, playerData(Collection::props)) > 0;
    const double scrolled = keepsPlace ? bag->scrollX() : 0;
    bag->propDataArr = std::make_shared<PropList>(propsOfList(index));
    bag->refresh();
    bag->setScrollX(scrolled);
    hideUseButtons();
    bagShowIndex = index;
}

void EquipmentShelf::onListChosen()
{
    hideUseButtons();
    // Forgets the prop of the previous list, so its buttons can't act on it any more.
    useToolPropData->empty();
    RefreshBag();
}

void EquipmentShelf::OnClickBag(const NoticeEvent& notice)
{
    const auto* selected = notice.body.as<SelectedProp>();
    if (!selected || !bag->NowData() || bag->NowData()->data() != selected->data) // the shop's bag posts it too
        return;
    // A copy is taken because RefreshBag replaces the list that the tapped stack belongs to.
    useToolPropData->copy(*selected->data);
    isClickBag = true;
    RefreshDetilProp(useToolPropData->id);
    RefreshUsePropBut();
}

void EquipmentShelf::RefreshDetilProp(const std::string& prop) const
{
    const auto row = prop.empty() ? Value() : propRow(prop);
    page->write("equip_detail", row ? detailTexts::propDetail(row) : "");
}

void EquipmentShelf::hideUseButtons() const
{
    for (const auto* key :
        { ETGenDetails::useProps, ETGenDetails::useWeapon, ETGenDetails::wineEnough, ETGenDetails::redEnough })
        page->get(key).visible = false;
}

void EquipmentShelf::RefreshUsePropBut() const
{
    hideUseButtons();
    if (!general.isShowMyGen || !isUsable(propRow(useToolPropData->id)))
        return;
    const char* shown = ETGenDetails::useWeapon;
    if (bagShowIndex == toolList) {
        const auto kind = detailTexts::GetClickPropType(numberOfKey(useToolPropData->id), pubinfo());
        // An empty notice means the prop can be used. Otherwise the notice takes the button's
        // place, in the wine row for the kind "jiu" and in the red row for other kinds.
        const auto notice = detailTexts::GetIsJiuDanEnough(kind, general.record, pubinfo(), ownVipLevel());
        shown = notice.empty() ? ETGenDetails::useProps
            : kind == "jiu"    ? ETGenDetails::wineEnough
                               : ETGenDetails::redEnough;
        page->write(shown, notice);
    }
    page->get(shown).visible = true;
}

void EquipmentShelf::OnUseToolBut()
{
    constexpr int mostAtOnce = 99;
    PlaySound("CSound_btnClick");
    const auto row = propRow(useToolPropData->id);
    const auto stack = stackKey(useToolPropData->pid);
    // A prop that can't be used in bulk is used at once, one at a time, without asking for a
    // number.
    if (row["canUseMore"].toInt() == 0)
        return DoUseTool(general.key, stack, 1, bagShowIndex);
    toolInputNum->SetSellMoney("use", 0, 0, row["name"].toText());
    // At most 99 and never more than the stack holds: 250 gives 99, 12 gives 12.
    toolInputNum->setMaxInputNum(std::min(useToolPropData->number, mostAtOnce));
    toolInputNum->refresh();
    // The general's key and the stack travel with the callback, but the use type is read from
    // bagShowIndex when the answer comes.
    toolInputNum->callBackResult = handler(this, &EquipmentShelf::toolUseNumCallBack, general.key);
    toolInputNum->callBackParams = list({ stack });
    AddDisObjInTopLevel(toolInputNum);
}

void EquipmentShelf::toolUseNumCallBack(const std::string& gid, int count, const Value& params)
{
    HideTopLevel();
    // A count of zero or less just closes the input.
    if (count > 0)
        DoUseTool(gid, params[0].toText(), count, bagShowIndex);
}

void EquipmentShelf::DoUseTool(const std::string& gid, const std::string& stack, int count, int useType)
{
    onAction(ETGenDetails::tooluse,
        record({ { "propsid", stack }, { "num", count }, { "useToolType", useType }, { "gid", gid } }));
}

void EquipmentShelf::learnTalent()
{
    constexpr auto talentBook = "prop317";
    for (const auto& [key, stack] : playerData(Collection::props).fields())
        if (stack["id"] == talentBook && stack["number"].toInt() > 0)
            return DoUseTool(general.key, key.toText(), 1, toolList);
    AddMsg(LanguageInfo::text("usetool_txt_xuexistr"), { .title = LanguageInfo::text("usetool_txt_xuexitltle") });
}

void EquipmentShelf::offerUnwield(const genHeadDetails& head)
{
    const auto& slot = head.clickWeapData;
    // Kept for Unwield, which sends this slot's index when the button is tapped.
    xieXiaNum = slot.index;
    xieXiaBut->x = head.x + slot.point.x - 10;
    xieXiaBut->y = head.y + slot.point.y + 10;
    // The button joins the head panel's parent, so its place is the panel's position plus the
    // slot's. A panel at x 200 with a slot at 30 puts it at 220.
    head.parent()->add(xieXiaBut);
    RefreshDetilProp(slot.weapID);
}

void EquipmentShelf::hideUnwield()
{
    // The slot's text is cleared only if the button was showing and no bag prop was tapped. The
    // parent has to be checked before the button is removed.
    if (xieXiaBut->parent() && !isClickBag)
        RefreshDetilProp();
    xieXiaBut->removeFromParent();
}

void EquipmentShelf::Unwield(TouchEvent& event)
{
    event.stop();
    PlaySound("CSound_btnClick");
    onAction(ETGenDetails::unwield, record({ { "equiid", xieXiaNum } }));
    hideUnwield();
}

void EquipmentShelf::OnClickMainSp()
{
    // hideUnwield reads isClickBag, so the flag is reset only afterwards.
    hideUnwield();
    isClickBag = false;
}

}
