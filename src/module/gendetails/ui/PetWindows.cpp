/*
 * Runs the pet's two windows, which are built on first use and then reused. Button notices enter
 * through `PetEventCallback`, which either reopens the cached list of opponents or passes the
 * action on through `onAction`. A list from the server enters through `GetUserInfoOK`, which
 * filters it, stamps its time and shows it.
 */
#include "PetWindows.h"

#include "app/LanguageInfo.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/shell/lookUps.h"
#include "services/Envelope.h"
#include "toolkit/DisplayUtils.h"
#include "words/words.h"

namespace game {

void PetWindows::RefreshPetDetail(const ShownGeneral& general)
{
    // The pet's own row is looked up with `generalRow`, like a general's. Without a pet or a row,
    // nothing is opened or changed.
    const auto pet = general.equipment["wochong"], row = pet ? generalRow(pet["id"]) : Value();
    if (!row)
        return;
    if (!detail)
        detail = make<CPetDetail>();
    detail->Refresh(pet, row, pubinfo()["wochongExpArr"], general.record["wochong"]["hurtType0"].toInt() > 0);
    add(detail);
}

void PetWindows::hideFightList() const { DisplayUtils::removeFromParent(fight); }

void PetWindows::PetEventCallback(const NoticeEvent& notice)
{
    constexpr double listLasts = 60000;
    DisplayUtils::removeFromParent(detail);
    const auto action = notice.body["type"].toText();
    // A list 45000 ms old is shown again at once; one of 60001 ms, or none yet, sends the action
    // on like the others.
    if (action == ETGenDetails::pet_chuzhan && pet_fightUserData.isList()
        && app().clock.date().time - pet_getDataTime <= listLasts)
        RefreshPetFight();
    else
        onAction(action, {});
}

void PetWindows::GetUserInfoOK(const NoticeEvent& notice)
{
    // A failed answer leaves the previous list and its time as they were.
    if (notice.body["type"] != "ok")
        return AddMsg(LanguageInfo::text("shell_load_php_error"));
    const auto text = notice.body["data"];
    auto lords = BaseFun::JSONDecode(text.text()).items();
    // Drops the player himself and lords without a pet, neither of whom can be chosen as
    // opponents.
    std::erase_if(lords, [](const Value& lord) { return lord["uid"] == ownUid() || lord["wochongNum"].toInt() <= 0; });
    pet_fightUserData = list(lords);
    pet_getDataTime = app().clock.date().time;
    RefreshPetFight();
}

void PetWindows::RefreshPetFight()
{
    if (pet_fightUserData.size() == 0)
        return AddMsg(LanguageInfo::text("genDetails_petFightNoUsers"));
    if (!fight) {
        fight = make<CPetFight>();
        // Connected only when the window is built; doing it at each refresh would start one fight
        // several times.
        fight->onStart.add(handler(this, &PetWindows::PetStartfight));
    }
    fight->Refresh(pet_fightUserData);
    add(fight);
}

void PetWindows::PetStartfight()
{
    // Without a selected opponent the start button does nothing.
    if (const auto opponent = fight->nowSelectUserData())
        onAction(ETGenDetails::pet_startfight, record({ { "pet_targetUID", opponent["uid"] } }));
}

}
