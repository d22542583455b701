#pragma once

#include "DetailPage.h"
#include "genHeadDetails.h"

#include "toolkit/InputNum.h"
#include "toolkit/bag/Bag.h"
#include "toolkit/button.h"

namespace game {

/** The props on the equipment tab: the bag, the text and the buttons of the chosen one, and the button that unwields.
 */
class EquipmentShelf final : public BasePatterns {
public:
    /** The general is the screen's own, who changes with it. */
    EquipmentShelf(const Ref<DetailPage>& page, const ShownGeneral& general);
    void release();

    /** The action's name and its own fields. */
    Signal<const std::string&, const Value&> onAction;

    /** 0 is the equipment, 1 the tools. */
    void selectList(int index) const;
    /** Shows the list that is selected; without force, only when that is another than before. */
    void RefreshBag(bool force = false);
    void onListChosen();
    void OnClickBag(const NoticeEvent& notice);
    void OnUseToolBut();
    void learnTalent();

    /** Puts the button beside a filled slot of the head panel, and describes the prop. */
    void offerUnwield(const genHeadDetails& head);
    void hideUnwield();
    void hideUseButtons() const;
    /** A tap that no control has taken. */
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
    int xieXiaNum = 0; // the slot beside which that button stands
    bool isClickBag = false;
};

}
