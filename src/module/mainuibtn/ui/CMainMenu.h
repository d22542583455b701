#pragma once

#include "CMenuBtnView.h"

#include "app/CUi.h"
#include "toolkit/CcapitalList.h"

#include <map>

namespace game {

/** The buttons at the bottom of the screen: one set for the player's own map, one for the world of other lords. */
class CMainMenu final : public CUi {
public:
    static constexpr auto MenuType_MapMenu_New = "mapMenuNew";
    static constexpr auto MenuType_MapMenu = "mapMenu";
    static constexpr auto MenuType_World = "world";
    static constexpr auto MenuType_WorldTwo = "world2"; // while the player is in the second chapter
    static constexpr int BY = -55; // from the top of the bar to that of the buttons
    static constexpr int BS = 20; // between the buttons of the map, and beside them

    CMainMenu();

    /** Called with the key of the tapped button, and whether the tap only opened its drop-down list. */
    Handler<const std::string&, bool> callBackFun;

    const std::string& curType() const { return current.now; }
    void setCurType(const std::string& type);
    /** The key of the list of lords that is shown. Only used with the world's set of buttons. */
    const std::string& worldType() const { return world.now; }
    void setWorldType(const std::string& key);

    /** The button with this key, even if it is not in the current set. A missing one is created if `create` is set. */
    Ref<CMenuBtnView> GetBtnView(const std::string& key, const MenuBtnData& data = {}, bool create = true);
    void GetInfoOk(const Value& received);
    /** Restores the previous set of buttons, the previous list of lords, or both. */
    void UnResetType(bool restoreSet = false, bool restoreWorld = false);
    void Release();

private:
    /** The current value and the previous one. */
    struct Choice {
        std::string now;
        std::string before;

        void change(const std::string& next) { before = std::exchange(now, next); }
    };

    void addBar();
    void addDropDown();
    void addChannelLists();
    bool isWorld() const;

    void showSet();
    void place(CMenuBtnView& button, int index, int count, double firstWidth, double& used) const;
    void showCapital(CMenuBtnView& button) const;
    double restTop(const CMenuBtnView& button) const;
    void markWorld();

    void press(const std::string& key);
    bool opensList(const std::string& key, const CMenuBtnView& button);
    bool dropDown(const CMenuBtnView& button);
    void onListEntry(const std::string& key);
    void hideDropDown() { dropLayer->visible = false; }
    void report(const std::string& key, bool isListOnly);
    void keep(TouchEvent& touch) { touch.stop(); }

    Choice current;
    Choice world;
    std::map<std::string, Ref<CMenuBtnView>> buttons; // all that were created so far, by key
    std::map<std::string, Value> lists; // the entries of the drop-down lists, by button key
    Ref<DisplayObject> bar;
    Ref<DisplayObject> mark; // marks the button of the shown list; created on first use
    Ref<Sprite> dropLayer; // catches taps beside the drop-down list
    Ref<CcapitalList> dropList;
    Value answers = record(); // by requested path
};

}
