#pragma once

#include "app/BasePatterns.h"
#include "toolkit/ButtonRow.h"
#include "toolkit/PortraitView.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/ValueBand.h"

namespace game {

/** A pet's figures, and what can be done with it. Its buttons post "pet_setnotice". */
class CPetDetail final : public BasePatterns {
public:
    CPetDetail();
    /** `pet` as GetGenEquipData gives it, and its row in the table of generals. */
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
