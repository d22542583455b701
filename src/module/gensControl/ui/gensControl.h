#pragma once

#include "app/CUi.h"
#include "runtime/core/App.h"
#include "runtime/text/InputField.h"
#include "toolkit/ShopTabs.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/button.h"

namespace game {

/** The dialog that searches the player's generals by name, and toggles their protection. */
class gensControl final : public CUi {
public:
    static gensControl& getInstance() { return single<gensControl>(); }

    void init() override;
    void release() override;
    void refresh() override;

    /** The message why the player may not set the protection; empty if he may. */
    static std::string CheckIsCanSetProtect();

private:
    enum Tab { searchTab, protectionTab };

    void paint(const std::string& upperLine);
    void onTab(int chosen);
    void onOk();
    void SearchGens(const std::string& typed);
    void onHelp();
    void close();

    OnlyOne<gensControl> onlyOne { "gensControl为单例，使用getInstance方法获取实例引用！" };
    int tab = searchTab;
    Ref<TapCanvas> panel;
    Ref<ShopTabs> tabs;
    Ref<InputField> input;
    Ref<button> okButton;
};

}
