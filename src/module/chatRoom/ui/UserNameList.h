#pragma once

#include "COperateBox.h"
#include "toolkit/IOSScrollArea.h"

#include <array>

namespace game {

/** Two tabs at the right edge, with the players who are followed and those who are blocked. It keeps the block list. */
class UserNameList final : public CUi {
public:
    static UserNameList& getInstance() { return single<UserNameList>(); }

    enum List { ATTENTION, BLACKLIST };

    /** A screen that still shows it loses it. */
    void init() override;
    void release() override;
    /** Only when it is still that screen's. */
    void releaseFrom(const Sprite& screen);

    /** A bit for each list. */
    void SetShowTab(int mask = 3);
    /** What `COperateBox` offers for a followed player. */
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
    void drawAnew(List which);
    void onDeleted(const NoticeEvent& notice);
    void onTab(List which, TouchEvent& tap);
    void onBeside(TouchEvent& tap);
    void keepTap(TouchEvent& tap) { tap.stop(); }
    void onRow(List which, const Entry& entry);

    std::optional<List> openList;
    int showType = COperateBox::attentionShowType;
    std::array<Ref<TapCanvas>, 2> tabs;
    std::array<Ref<TapCanvas>, 2> pictures; // none until a list shows
    Ref<TapCanvas> scrolled; // the one that has shown last
    Ref<DisplayObject> catcher;
    Ref<DisplayObject> marker;
    Ref<Sprite> listArea;
    Ref<IOSScrollArea> scrollArea;
};

}
