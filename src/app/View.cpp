/*
 * Keeps registered screens as items in stacked layers and passes requests to show, hide or refresh
 * them on to the layer. `Init` must run before `registerUi`, because a screen is placed by its
 * weight in a layer that is built there. Showing or hiding schedules a new decision about touches,
 * which goes from the top layer down and leaves its result in `touchable`. The list of active
 * modules is read from there and passed to the guides. Cleaning closes layers from the top and,
 * unless all layers are meant, brings the map back.
 */
#include "View.h"

#include "ConstInfo.h"
#include "DoubleTapGuard.h"
#include "ModuleName.h"
#include "Notice.h"
#include "PinchTracker.h"
#include "baseInfo.h"

#include "module/guides/all/constInfo/AllGuidesNames.h"
#include "module/guides/beginners/constInfo/BeginnersGuidesNames.h"
#include "module/mainuibtn/stateswitch/switchMainUi.h"
#include "module/useraccount/AccountManager.h"
#include "toolkit/MainFont.h"

#include <ranges>

namespace game {

namespace {

// The rows must stay sorted by weight: `Init` stacks them in this order, `layerFor` searches them
// from the end, and the first row is both the fallback and the layer that the float button
// follows. A name in `showDown` must match a `name` exactly, or that layer loses its touches.
std::vector<LayerRow> levelMap()
{
    return {
        { .name = "map", .pow = 0, .isClean = false },
        { .name = "capitalMenu", .pow = 4, .isClean = false },
        { .name = "mainui", .pow = 5, .isClean = false, .showDown = { "map", "capitalMenu" } },
        { .name = "module", .pow = 10 },
        { .name = "mainuibtn", .pow = 14, .isClean = false, .showDown = { "module", "map", "mainui", "capitalMenu" } },
        { .name = "msgline", .pow = 15, .isEvt = false, .isClean = false },
        { .name = "fight", .pow = 16 },
        { .name = "list", .pow = 17 },
        { .name = "detail", .pow = 18 },
        { .name = "childmodule", .pow = 20 },
        { .name = "spbox", .pow = 25 },
        { .name = "system", .pow = 30 },
        { .name = "msgbox", .pow = 40 },
        { .name = "guides", .pow = 80, .isEvt = false, .isClean = false },
        { .name = "runweb", .pow = 100 },
        { .name = "clickring", .pow = 110, .isEvt = false, .isClean = false, .single = false },
    };
}

void showFloatButton(bool shows)
{
    if (shows)
        AccountManager::getInstance().showFloatButton(0, 50);
    else
        AccountManager::getInstance().hideFloatButton();
}

/** The beginner's guide depends on which screens take touches. */
void tellBeginnersGuide()
{
    if (ConstInfo::getInstance().isNewPlayer)
        Notice::getInstance().SetNotice(ModuleName::BeginnersGuides, BeginnersGuidesCommandName::BeginnersGuides,
            record({ { "logicName", ETBeginners::startNextBeginnersNow } }));
}

}

void View::Init(const Ref<Sprite>& root)
{
    if (!root)
        throw Error("View没有主容器初始不能！");
    for (const auto& row : levelMap())
        root->add(layers.emplace_back(make<ViewContain>(row)));

    debugTextfield->format = mainFormat(24);
    debugTextfield->visible = false;
    // Bound once; `ShowDebugText` only swaps the handler that `callDebug` runs.
    debugTextfield->onTap.add(handler(this, &View::callDebug));
    root->add(debugTextfield);

    pinchTracker = make<PinchTracker>(handler(this, &View::closeWindows));
    single<DoubleTapGuard>();
}

bool View::registerUi(const std::string& moduleName, const Ref<CUi>& screen, int weight)
{
    if (moduleName.empty() || !screen)
        return false;
    if (hasUi(moduleName))
        return true;
    auto& layer = layerFor(weight);
    const auto item = make<ViewItem>(moduleName, screen, weight, layer);
    // Only the sleeping rules are taken from the registry; the weight is the caller's. A screen
    // without a row is released when it is hidden.
    if (const auto* row = baseInfo::findModule(moduleName)) {
        item->keep = row->keep;
        item->never = row->never;
    }
    layer.addView(item);
    uis[moduleName] = item;
    return true;
}

// Searches from the top for the first layer that is not heavier than `weight`: 12 gives "module"
// (10), since "mainuibtn" needs 14. A negative weight fits no layer and gives the map's.
ViewContain& View::layerFor(int weight) const
{
    const auto lies = [&](const auto& layer) { return layer->row.pow <= weight; };
    const auto found = std::find_if(layers.rbegin(), layers.rend(), lies);
    return found == layers.rend() ? *layers.front() : **found;
}

Ref<ViewItem> View::retrieveUi(const std::string& moduleName) const
{
    const auto found = uis.find(moduleName);
    return found == uis.end() ? Ref<ViewItem>() : found->second;
}

bool View::isShown(const std::string& moduleName) const
{
    const auto item = retrieveUi(moduleName);
    return item && item->state() == ViewItem::STATE_WORK;
}

// A screen in "list" (17) is covered by anything open in "detail" (18) or in "list" itself, even
// by the screen's own presence, but not by "fight" (16). Layers that take no touches, such as
// "guides", do not count.
bool View::isCovered(const std::string& moduleName) const
{
    const auto item = retrieveUi(moduleName);
    return item && std::ranges::any_of(layers, [&](const auto& layer) {
        return layer->row.isEvt && layer->row.pow >= item->contain.row.pow && !layer->children().empty();
    });
}

void View::showUi(const std::string& moduleName)
{
    if (const auto item = retrieveUi(moduleName)) {
        // Scheduled before the screen opens, so that touches are worked out again even if opening
        // throws.
        changeContainStateSoon();
        item->contain.showView(*item);
    }
}

void View::hideUi(const std::string& moduleName, bool force)
{
    if (const auto item = retrieveUi(moduleName)) {
        changeContainStateSoon();
        item->contain.hideView(*item, force);
    }
}

void View::refreshUi(const std::string& moduleName)
{
    if (!isShown(moduleName))
        return;
    retrieveUi(moduleName)->instance->refresh();
    tellBeginnersGuide();
}

void View::removeUi(const std::string& moduleName)
{
    // This reference keeps the item alive after the layer and `uis` have dropped theirs.
    if (const auto item = retrieveUi(moduleName)) {
        item->contain.removeView(*item);
        uis.erase(moduleName);
    }
}

void View::CleanUI(const Cleaning& how)
{
    for (const auto& moduleName : how.spared)
        if (isShown(moduleName))
            return;
    // From the topmost, so that a message box which a closing screen opens is left.
    for (const auto& layer : layers | std::views::reverse)
        if (how.allLayers ? layer->name != how.keptLayer : layer->row.isClean)
            layer->CleanView(how.force);
    if (!how.allLayers)
        showMap();
    changeContainStateSoon();
}

void View::closeWindows() { CleanUI({ .spared = { ModuleName::fight, ModuleName::smallmap } }); }

void View::showMap()
{
    switchMainUi::getInstance().setType(switchMainUi::TYPE_1st);
    refreshUi(ModuleName::mainuibtn);
    const auto& player = ConstInfo::getInstance();
    if (player.uid == player.currentMapUid)
        showUi(ModuleName::mainuimsg);
    else // its orders are for the own world
        hideUi(ModuleName::mainuibtn);
    showUi(ModuleName::MsgLine);
    showUi(ModuleName::map); // last, because it hides the others while the player picks a city
}

ViewContain& View::getContainByName(const std::string& layerName) const
{
    for (const auto& layer : layers)
        if (layer->name == layerName)
            return *layer;
    return *layers.front();
}

void View::changeContainStateSoon()
{
    // Deferred, because a caller often opens or closes several screens in a row.
    app().clock.after(1, handler(this, &View::changeContainState, -1));
}

// Goes from the top down, because a decision looks at the touchable layer found last. With
// "mainuibtn", "mainui", "capitalMenu" and "map" filled, the first takes touches as the topmost,
// "mainui" is allowed by it and "capitalMenu" by "mainui"; "map" is refused, since "capitalMenu"
// allows nothing below. A given weight bypasses this chain and picks the layer of exactly that
// weight.
void View::changeContainState(int weight)
{
    touchable.clear();
    for (auto place = layers.rbegin(); place != layers.rend(); ++place) {
        auto& layer = **place;
        // An empty layer must not count as the topmost, or it would block those below. Layers
        // skipped here keep the touch state they had.
        if (!layer.row.isEvt || layer.children().empty())
            continue;
        const bool takes = weight == -1 ? isLeftTouchable(layer) : layer.row.pow == weight;
        layer.takeTouches(takes);
        if (takes)
            touchable.push_back(*place);
        // The float button follows the map's layer, and stays as it was while that layer is empty.
        if (&layer == layers.front().get())
            showFloatButton(takes);
    }
    const auto modules = GetCurrentActiveUI();
    Notice::getInstance().SetNotice(ModuleName::AllGuides, AllGuidesCommandName,
        record({ { "logicName", ETAllGuidesModuleData::ModifyCurPoweredModules },
            { "curPoweredModules", list({ modules.begin(), modules.end() }) } }));
    tellBeginnersGuide();
}

bool View::isLeftTouchable(const ViewContain& layer) const
{
    if (touchable.empty())
        return true;
    const auto& allowed = touchable.back()->row.showDown;
    return std::find(allowed.begin(), allowed.end(), layer.name) != allowed.end();
}

// `touchable` dates from the last `changeContainState`, so a screen opened since then may be
// missing. A layer adds at most one module, the first that is shown.
std::vector<std::string> View::GetCurrentActiveUI() const
{
    std::vector<std::string> modules;
    for (const auto& layer : touchable)
        if (const auto item = layer->GetCurrentActiveViewItem())
            modules.push_back(item->name);
    return modules;
}

void View::ShowDebugText(const std::string& htmlText, double x, double y, const Handler<>& onTap)
{
    debugTextfield->htmlText = htmlText;
    debugTextfield->x = x;
    debugTextfield->y = y;
    debugTextfield->mouseEnabled = bool(onTap);
    debugTextfield->visible = true;
    onDebugTap = onTap;
}

void View::HideDebugText()
{
    onDebugTap = {};
    debugTextfield->visible = false;
}

}
