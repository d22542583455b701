#pragma once

#include "CPetDetail.h"
#include "CPetFight.h"

#include "app/NoticeEvent.h"
#include "module/gendetails/rules/ShownGeneral.h"

namespace game {

/** The layer with the pet's pop-up and the list of opponents. That list is cached for a minute. */
class PetWindows final : public BasePatterns {
public:
    PetWindows() { mouseEnabled = false; }

    /** Fired with an action's name and its extra fields. */
    Signal<const std::string&, const Value&> onAction;

    /** Opens the pop-up, if the general has a pet. */
    void RefreshPetDetail(const ShownGeneral& general);
    void hideFightList() const;
    void PetEventCallback(const NoticeEvent& notice);
    void GetUserInfoOK(const NoticeEvent& notice);

private:
    void RefreshPetFight();
    void PetStartfight();

    Ref<CPetDetail> detail;
    Ref<CPetFight> fight;
    Value pet_fightUserData;
    double pet_getDataTime = 0; // milliseconds
};

}
