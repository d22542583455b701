#pragma once

#include "ViewContain.h"

#include "runtime/text/TextField.h"

namespace game {

class PinchTracker;

/** Shows the modules' screens on sixteen layers, and decides which of them take touches. */
class View final : public Object {
public:
    static View& getInstance() { return single<View>(); }

    void Init(const Ref<Sprite>& root);

    /** False without a name or a screen. A name that is taken keeps its screen. */
    bool registerUi(const std::string& moduleName, const Ref<CUi>& screen, int weight = 0);
    bool hasUi(const std::string& moduleName) const { return uis.contains(moduleName); }
    Ref<ViewItem> retrieveUi(const std::string& moduleName) const;
    bool isShown(const std::string& moduleName) const;
    /** Whether the module's screen would now open below another one, or wait for it. */
    bool isCovered(const std::string& moduleName) const;

    // The following do nothing for a name that is not registered.
    /** A screen that is shown already is refreshed. */
    void showUi(const std::string& moduleName);
    /** With `force`, a screen that would sleep is released. */
    void hideUi(const std::string& moduleName, bool force = false);
    /** Only a shown screen is refreshed. */
    void refreshUi(const std::string& moduleName);
    void removeUi(const std::string& moduleName);

    struct Cleaning {
        std::vector<std::string> spared = {}; // nothing happens while one of these screens is shown
        bool force = false;
        bool allLayers = false; // else only the windows are closed, and the map comes back
        std::string keptLayer = {}; // with `allLayers`: the layer that is left as it is
    };
    void CleanUI(const Cleaning& how);

    /** An unknown name gives the map's layer. */
    ViewContain& getContainByName(const std::string& layerName) const;
    /** Decides again which layers take touches: those that the topmost one allows, or all of one weight. */
    void changeContainState(int weight = -1);
    /** The modules that take touches, the topmost first. */
    std::vector<std::string> GetCurrentActiveUI() const;

    /** Shows a text above everything. It takes taps only when it has a handler. */
    void ShowDebugText(const std::string& htmlText, double x = 0, double y = 0, const Handler<>& onTap = {});
    void HideDebugText();
    Ref<TextField> debugTextfield = make<TextField>();

private:
    ViewContain& layerFor(int weight) const;
    void closeWindows();
    void showMap();
    void changeContainStateSoon();
    bool isLeftTouchable(const ViewContain& layer) const;
    void callDebug() { onDebugTap(); }

    OnlyOne<View> onlyOne { "View单例，请使用getInstance获取实例!" };
    std::vector<Ref<ViewContain>> layers; // from the lowest
    std::vector<Ref<ViewContain>> touchable; // from the topmost
    std::unordered_map<std::string, Ref<ViewItem>> uis;
    Ref<PinchTracker> pinchTracker;
    Handler<> onDebugTap;
};

}
