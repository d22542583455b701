#pragma once

#include "app/CUi.h"
#include "runtime/net/WebView.h"

#include <set>

namespace game {

/** Shows a web page over the game. Trusted pages can trigger acts by words in their addresses, such as "_close_". */
class CRunWeb final : public CUi {
public:
    static CRunWeb& getInstance() { return single<CRunWeb>(); }

    void init() override;
    void release() override;
    /** Loads the page that the switch names. */
    void refresh() override;

private:
    Ref<DisplayObject> addButton(const char* art, double x, double y, void (CRunWeb::*onTap)());
    void drawStrip();
    void close();
    void reload() { web->reload(); }
    void goBack();
    void goForward() { web->goForward(); }
    void onComplete();
    bool mayOrder(const std::string& address) const;
    void dimForward();
    void onLocationChange(const std::string& address);

    OnlyOne<CRunWeb> onlyOne { "CRunWeb单例，请使用getInstance获取实例!" };
    Ref<WebView> web; // null while the screen is closed
    Ref<DisplayObject> forward;
    bool isSenderTrusted = false; // the next navigation comes from a trusted page, or from the game itself
    std::set<std::string> untrustedWords; // acts seen in untrusted addresses; blocked, as the history repeats them
};

}
