// The player picks a city for another module.

#include "CMap.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "map/MapContain.h"
#include "module/map/CCityDB.h"
#include "module/map/constInfo/MapNames.h"
#include "services/Utilities.h"
#include "toolkit/ReturnButton.h"

namespace game {

namespace {

constexpr const char* coveringModules[] { ModuleName::mainuimsg, ModuleName::mainuibtn, ModuleName::MsgLine };

}

// Adds the hidden button that ends a selection without a city. Press and tap are both stopped at
// the button, so neither is handled as a touch on the map as well.
void CMap::addSelectReturnBtn()
{
    selectReturnBtn = returnButton();
    selectReturnBtn->visible = false;
    selectReturnBtn->onPress.add(handler(this, &CMap::stopTouch));
    selectReturnBtn->onTap.add(handler(this, &CMap::SelectReturnFun));
    addAt(selectReturnBtn, 0);
}

// Starts from a clean view, then goes by the number of cities on offer. None gives only the error
// tip, a single one is answered at once without asking the player, and two or more open the mask.
void CMap::RefreshMapMask()
{
    mapContain->hideMapMask();
    selectReturnBtn->visible = false;
    if (mapSwitch.type != switchMap::MAPTYPE_SELECT)
        return;
    const auto& keys = mapSwitch.sltCityArr;
    if (keys.size() == 0)
        AddMsg(mapSwitch.errTip);
    else if (keys.size() == 1)
        SelectTargrtCity(keys[0].toText());
    else
        showSelection();
}

void CMap::showSelection()
{
    selectReturnBtn->visible = true;
    for (const auto* module : coveringModules)
        View::getInstance().hideUi(module);
    mapMask->clear();
    if (const auto place = store.cityFixedData[mapSwitch.markCityArr[0]])
        mapContain->moveTo(Point { place["x"].toNumber(), place["y"].toNumber() });
    PushAreaItemData(mapSwitch.sltCityArr, MaskAreaItem::Type_show);
    PushAreaItemData(mapSwitch.markCityArr, MaskAreaItem::Type_mark);
    mapMask->refresh();
    mapContain->showMapMask();
    RefreshCityName(NameState::faint, NameState::shown);
}

// Adds a square for each key that has a `CCity`; other keys are skipped. An area 45 wide and 60
// high gets a side of 75 and starts 7.5 left of the area, before the conversion to `int`, and 10
// above it.
void CMap::PushAreaItemData(const Value& keys, const char* type)
{
    for (const auto& key : keys.items())
        if (const auto found = city(key.toText())) {
            const auto& area = found->rct;
            const int size = int(std::max(area.width, area.height)) + 15;
            mapMask->addItem(
                type, int(area.x + half(area.width - size) + 7.5), int(area.y - 10), size, size, key.toText());
        }
}

// A key in both lists counts as marked, because `markCityArr` is checked first. Cities in neither
// list lose their names.
void CMap::RefreshCityName(int markState, int selectState)
{
    const auto stateOf = [&](const std::string& key) {
        if (BaseFun::holds(mapSwitch.markCityArr, key))
            return markState;
        return BaseFun::holds(mapSwitch.sltCityArr, key) ? selectState : NameState::hidden;
    };
    for (const auto& [key, city] : allCitys)
        setNameState(key, stateOf(key));
}

void CMap::pickCity(const std::string& key)
{
    if (BaseFun::holds(mapSwitch.sltCityArr, key))
        SelectTargrtCity(key);
}

void CMap::SelectReturnFun(TouchEvent& event)
{
    event.stop();
    SelectTargrtCity();
}

// Ends the selection and answers the module that asked; an empty key means that the player went
// back. The type returns to normal before the notice goes out, so whoever handles it finds the map
// out of selection mode.
void CMap::SelectTargrtCity(const std::string& key)
{
    mapContain->hideMapMask();
    mapSwitch.type = switchMap::MAPTYPE_NORMAL;
    clickMap(); // hides the names
    selectReturnBtn->visible = false;
    SetNotice(ModuleName::map, MapEventType::MapOrder, record({ { "type", ETSCityDetail::back }, { "sltCity", key } }));
}

}
