#pragma once

#include "DetailPage.h"
#include "genHeadDetails.h"

#include "toolkit/InputNum.h"
#include "toolkit/bag/Bag.h"
#include "toolkit/button.h"

namespace game {

/** The props on the equipment tab: the bag, the selected prop's text and buttons, and the button that unequips. */
class EquipmentShelf final : public BasePatterns {
public:
    /** Keeps a reference to `general`, which the screen updates. */
    EquipmentShelf(const Ref<DetailPage>& page, const ShownGeneral& general);
    void release();

    /** Fired with an action's name and its extra fields. */
    Signal<const std::string&, const Value&> onAction;

    /** 0 is the equipment, 1 the tools. */
    void selectList(int index) const;
    /** Shows the selected list. Without `force`, does nothing if that list is already shown. */
    void RefreshBag(bool force = false);
    void onListChosen();
    void OnClickBag(const NoticeEvent& notice);
    void OnUseToolBut();
    void learnTalent();

    /** Shows the unequip button beside the tapped slot of the head panel, and describes the slot's prop. */
    void offerUnwield(const genHeadDetails& head);
    void hideUnwield();
    void hideUseButtons() const;
    /** Called for a tap that no control has handled. */
    void OnClickMainSp();

private:
    int selectedList() const;
    void RefreshDetilProp(const std::string& prop = "") const;
    void RefreshUsePropBut() const;
    void toolUseNumCallBack(const std::string& gid, int count, const Value& params);
    void DoUseTool(const std::string& gid, const std::string& stack, int count, int useType);
    void Unwield(TouchEvent& event);

    const Ref<DetailPage> page;
    const ShownGeneral& general;
    const Ref<Bag> bag = make<Bag>();
    const Ref<InputNum> toolInputNum = make<InputNum>();
    const Ref<button> xieXiaBut = make<button>();
    const Ref<StructPropData> useToolPropData = make<StructPropData>(); // the stack that was tapped last
    int bagShowIndex = -1;
    int xieXiaNum = 0; // the slot that the unequip button (xieXiaBut) is for
    bool isClickBag = false;
};

}
