#pragma once

#include "COperateBox.h"
#include "toolkit/IOSScrollArea.h"

#include <array>

namespace game {

/** Two tabs at the right edge that list the followed and the blocked players. It also stores the block list. */
class UserNameList final : public CUi {
public:
    static UserNameList& getInstance() { return single<UserNameList>(); }

    enum List { ATTENTION, BLACKLIST };

    /** Removes the widget from any screen that still shows it. */
    void init() override;
    void release() override;
    /** Releases the widget only if that screen is still its parent. */
    void releaseFrom(const Sprite& screen);

    /** Bit n of the mask shows the tab of `List` n. */
    void SetShowTab(int mask = 3);
    /** Sets the buttons that `COperateBox` shows for a followed player. */
    void SetShowButton(int type = -1) { showType = type < 0 ? COperateBox::attentionShowType : type; }
    void HideNameList();

    bool GetBlackByUid(const std::string& uid) const;
    /** Refuses a followed player. */
    void AddBlackListByUID(const std::string& uid, const std::string& playerName);
    /** Takes the player off the block list. */
    void OnClickBlackList(const std::string& uid);
    void RemoveAllBlackList() { storeBlocked({}); }

private:
    struct Entry {
        std::string uid;
        std::string name;
    };

    static std::vector<Entry> followed();
    static std::vector<Entry> blocked();
    void storeBlocked(const std::vector<Entry>& players);

    void addTab(List which, const char* tabName, const char* labelKey);
    Ref<TapCanvas> draw(List which);
    void show(List which);
    void redrawList(List which);
    void onDeleted(const NoticeEvent& notice);
    void onTab(List which, TouchEvent& tap);
    void onBeside(TouchEvent& tap);
    void keepTap(TouchEvent& tap) { tap.stop(); }
    void onRow(List which, const Entry& entry);

    std::optional<List> openList;
    int showType = COperateBox::attentionShowType;
    std::array<Ref<TapCanvas>, 2> tabs;
    std::array<Ref<TapCanvas>, 2> pictures; // by list; null until the list is shown
    Ref<TapCanvas> scrolled; // the picture that is in the scroll area
    Ref<DisplayObject> catcher;
    Ref<DisplayObject> marker;
    Ref<Sprite> listArea;
    Ref<IOSScrollArea> scrollArea;
};

}
