#pragma once

#include "AwakeningPicture.h"
#include "EquipmentShelf.h"
#include "PeoplePanels.h"
#include "PetWindows.h"

#include "toolkit/ItemSelectTab.h"
#include "toolkit/Pager.h"

namespace game {

/** The detail screen of one of the generals in `switchGenDetails`: the head panel, and three tabs beside it. */
class genDetails final : public CUi {
public:
    static genDetails& getInstance() { return single<genDetails>(); }

    void init() override;
    void release() override;
    void sleep() override;
    void wakeup() override;
    void refresh() override;

    /** Starts the action of that name on the general who is shown. */
    void SetEventNotice(const std::string& key, std::optional<Point> startpoint = {}, const Value& extra = {});

private:
    void InitUI();
    void AddRemoveDataChange();
    void DataChange(const NoticeData& change);
    void onPropsChanged();
    void onGeneralGone();

    /** False when the owner has no such general. */
    bool InitCurGenData();
    void loadUserInfoComplete(const Value& nodes);
    void showGeneral(bool keepsTabs);
    void RefreshTurnPage();
    void ChangePage(int index);

    void applyTabRules();
    void SetSelectTab(const std::vector<bool>& shownTabs, int index);
    void InitTabUI();
    void showTab();
    void PlayMcEnd() { HideTopLevel(); }
    void RefreshSkill() const;
    void RefreshGenDetail();
    void RefreshDataByKey(const std::string& key);
    void RefreshPossessHelpBut() const;
    void RefreshTalentShow() const;
    std::string GetMasterName(const std::string& uid);
    void GetMasterNameComplete(const std::string& uid, const Value& nodes);

    void OnClickButton(TouchEvent& event);
    void OnClickMainSp();
    void OnClickWeapen();
    void onHeadAction(const std::string& key, Point at, const Value& extra) { SetEventNotice(key, at, extra); }
    void onPartsAction(const std::string& key, const Value& extra) { SetEventNotice(key, {}, extra); }
    void OnClickBag(const NoticeEvent& notice);
    void onOpponents(const NoticeEvent& notice) { pets->GetUserInfoOK(notice); }
    void onPetButton(const NoticeEvent& notice) { pets->PetEventCallback(notice); }
    void goBack();
    void explainAttributes(Point at) const;
    void explainTalent(Point at) const;

    OnlyOne<genDetails> onlyOne { "CUi Singleton already constructed!" };
    ShownGeneral general;
    std::string lastShowUID; // the lord whose data were last requested
    bool hasOwnersData = false;
    std::map<std::string, std::string> userNameObj; // lords' names by uid, as markup
    int nowShowSelectTab = 0;
    int ligenChangeTabIndex = 0;

    Ref<Sprite> genDetailsMainSp;
    Ref<ItemSelectTab> mainSelect;
    Ref<Pager> pager;
    Ref<genHeadDetails> head;
    Ref<PetWindows> pets;
    // Each is built when its tab is first shown.
    std::array<Ref<DetailPage>, 3> pages;
    Ref<EquipmentShelf> shelf;
    Ref<PeoplePanels> people;
    Ref<AwakeningPicture> awakening;
};

}
