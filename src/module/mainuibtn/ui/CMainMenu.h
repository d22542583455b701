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

    /** Gets the key of the pressed button, and whether it has only dropped down its list. */
    Handler<const std::string&, bool> callBackFun;

    const std::string& curType() const { return current.now; }
    void setCurType(const std::string& type);
    /** The key of the list of lords that is shown. Only the world has one. */
    const std::string& worldType() const { return world.now; }
    void setWorldType(const std::string& key);

    /** The button of this key, made if need be; it may stand in no set. */
    Ref<CMenuBtnView> GetBtnView(const std::string& key, const MenuBtnData& data = {}, bool create = true);
    void GetInfoOk(const Value& received);
    /** Goes back to what was shown before. */
    void UnResetType(bool restoreSet = false, bool restoreWorld = false);
    void Release();

private:
    /** What is shown, and what was shown before. */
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
    std::map<std::string, Ref<CMenuBtnView>> buttons; // every one that was shown so far
    std::map<std::string, Value> lists; // what the buttons drop down
    Ref<DisplayObject> bar;
    Ref<DisplayObject> mark; // on the button of the shown list; made at its first use
    Ref<Sprite> dropLayer; // takes the taps beside the list
    Ref<CcapitalList> dropList;
    Value answers = record(); // by the path that was asked for
};

}
