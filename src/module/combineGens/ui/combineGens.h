#pragma once

#include "app/CUi.h"
#include "module/combineGens/rules/CombiningSlots.h"
#include "runtime/core/App.h"
#include "toolkit/ShopTabs.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** The screen that combines two generals of one quality into one of the next. */
class combineGens final : public CUi {
public:
    static combineGens& getInstance() { return single<combineGens>(); }

    void init() override;
    void release() override;
    void wakeup() override { refresh(); }
    void refresh() override;
    void renew(const Value& lostTypes) override;

    /** Whether it shows the generals that are being combined. After it was closed and opened again, it doesn't. */
    bool showsChoice() const { return slots.canCombine(); }

private:
    enum class State { choosing, result };

    void paintChoice();
    void paintResult();
    void paintSubtitle(const char* key, Point at);
    void setGenInfo(int slot, Point at);
    void setVictimInfo(int slot, Point at);
    void addButton(const char* label, Point at, bool isEnabled, const Handler<TouchEvent&>& onTap);
    void addPicture(const std::string& path, const Rectangle& area);
    std::string getNewTip() const;

    void choose(int slot);
    void onClickTabBtnArr(int tab);
    void onClickResetBtn();
    void onClickCombineBtn();
    void onClickBackBtn();
    void onClickHelpBar();
    void onClickAboutVictimBtn(Point at);
    void genSelectedHandler(const NoticeEvent& notice);
    void genCombinedHandler(const NoticeEvent& notice);

    OnlyOne<combineGens> onlyOne { "CUi Singleton already constructed!" };
    State currentState = State::choosing;
    int tabSelectedIndex = 0; // the quality
    int genSpSelectedIndex = -1; // the slot for which the list is open
    CombiningSlots slots;
    Value gifts; // counts by prop key
    Ref<ShopTabs> tabs;
    Ref<TapCanvas> board; // the part that `refresh` repaints
};

}
