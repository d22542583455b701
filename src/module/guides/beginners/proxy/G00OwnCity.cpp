/*
 * Draws three hints over the map: two arrows that follow city areas reported by the map, and a
 * money picture at a fixed place. init makes the pictures and must run before
 * isMatchGuideConditions, which is called repeatedly to update them. The money hint goes its own
 * way: a touch released in its zone hides it and removes the listener.
 */
#include "G00OwnCity.h"

#include "module/guides/all/proxy/ModulesManager.h"
#include "runtime/core/App.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"

namespace game {

namespace {

constexpr Point moneyPlace { 5, 55 };
constexpr Point zoneOffset { 455, 55 };
constexpr double zoneSide = 50;
constexpr Point arrowOffset { 60, -80 };

/** Hides the arrow when the map has not reported the city's area. */
void pointAt(DisplayObject& arrow, const ModuleItem& map, const std::string& city)
{
    const auto area = map.areaDict.find(city);
    arrow.visible = area != map.areaDict.end();
    if (!arrow.visible)
        return;
    // A city area at 300, 200 puts the arrow at 360, 120.
    arrow.x = area->second.x + arrowOffset.x;
    arrow.y = area->second.y + arrowOffset.y;
}

}

void G00OwnCity::init()
{
    const auto addPicture = [&](const char* art) -> Ref<DisplayObject> {
        const auto picture = make<Bitmap>(app().classes.get<Picture>(art));
        add(picture);
        return picture;
    };
    ownCity = addPicture("CBegin_City");
    nextCity = addPicture("CBegin_Coupter");
    money = addPicture("CBegin_Money");
    money->x = moneyPlace.x;
    money->y = moneyPlace.y;
    // Listening on the stage in the capture phase lets the step notice releases although its
    // parent mask takes no touches.
    if (isOnStage())
        app().stage->onRelease.capture().add(handler(this, &G00OwnCity::onRelease));
}

void G00OwnCity::isMatchGuideConditions(ModulesManager& modules)
{
    // An unset list counts as no screens, so the step stays hidden until the map is reported as
    // powered.
    const auto screens = modules.curPoweredModules.value_or(std::vector<std::string>());
    visible = std::find(screens.begin(), screens.end(), matchModuleName()) != screens.end();
    const auto& map = modules.getModuleItemByName(matchModuleName());
    const bool hasFirst = map.moduleDataObj["mycity27"] == 1, hasSecond = map.moduleDataObj["mycity6"] == 1;
    if (hasFirst && hasSecond) {
        ownCity->visible = nextCity->visible = false;
        return;
    }
    pointAt(*ownCity, map, "city0");
    // While mycity27 is not 1 the hint points at city27, even if mycity6 is 1 already; after that
    // it points at city6.
    pointAt(*nextCity, map, hasFirst ? "city6" : "city27");
}

void G00OwnCity::onRelease(TouchEvent& touch)
{
    if (!isOnStage() || !visible)
        return;
    // The zone starts at 5 + 455 = 460 and 55 + 55 = 110, so releases count between x 460 and 510
    // and y 110 and 160, edges excluded.
    const double x = touch.stage.x - moneyPlace.x - zoneOffset.x, y = touch.stage.y - moneyPlace.y - zoneOffset.y;
    if (x <= 0 || x >= zoneSide || y <= 0 || y >= zoneSide)
        return;
    money->visible = false;
    app().stage->onRelease.capture().remove(handler(this, &G00OwnCity::onRelease));
}

void G00OwnCity::release()
{
    app().stage->onRelease.capture().remove(handler(this, &G00OwnCity::onRelease));
    removeAll();
}

}
