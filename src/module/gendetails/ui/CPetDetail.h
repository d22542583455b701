#pragma once

#include "app/BasePatterns.h"
#include "toolkit/ButtonRow.h"
#include "toolkit/PortraitView.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/ValueBand.h"

namespace game {

/** The pop-up with a pet's figures and actions. Its buttons post the notice "pet_setnotice". */
class CPetDetail final : public BasePatterns {
public:
    CPetDetail();
    /** `pet` comes from GetGenEquipData; `row` is the pet's row in the table of generals. */
    void Refresh(const Value& pet, const Value& row, const Value& wochongExpArr, bool isHurt);

private:
    void addValues();
    void addButtons();
    void choose(const std::string& action);
    void showHelp();
    void hide() { removeFromParent(); }

    const Ref<TapCanvas> panel;
    const Ref<PortraitView> portrait;
    const Ref<ButtonRow> buttons;
    std::vector<Ref<ValueBand>> values;
};

}
