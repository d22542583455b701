/*
 * Draws one city and keeps its time bar running. `setVo` leads to `update`, which derives a
 * `CityLook` and passes it to `draw` if it differs from `shown`. Title and time bar are then
 * refreshed in any case, as name and time are not part of the look. A frame function counts
 * `curTime` down between two updates, so it has to be stopped before the view is given up.
 */
#include "CityView.h"

#include "CitySigns.h"
#include "CityViewManager.h"
#include "MapContain.h"
#include "ScrollImage.h"
#include "app/ConstInfo.h"
#include "module/map/CCityDB.h"
#include "runtime/core/Log.h"
#include "runtime/gpu/Image.h"
#include "runtime/gpu/Text.h"
#include "services/EnterFrame.h"
#include "toolkit/MainFont.h"

namespace game {

namespace {

constexpr double barWidth = 60;
constexpr double barHeight = 14;
constexpr auto anyTower = "city/CMap_city16";

Ref<gpu::Texture> texture(const char* name) { return CityViewManager::instance().getResource(name); }

Ref<gpu::Texture> towerTexture(const std::string& name)
{
    // Tower names depend on the city's data and may be missing from the atlas, so they get a
    // substitute. The fixed names go through `texture`, which throws.
    if (const auto found = CityViewManager::instance().findResource(name))
        return found;
    logLine("no picture for a city: " + name);
    return texture(anyTower);
}

/** The icon's bottom edge is on the city's base line; by default it is centred. */
Ref<gpu::Image> makeIcon(const char* name, std::optional<double> x = {})
{
    const auto icon = make<gpu::Image>(texture(name));
    icon->x = x.value_or(-icon->width() / 2);
    icon->y = -icon->height();
    return icon;
}

void putBar(gpu::Node& bar)
{
    bar.setWidth(barWidth);
    bar.setHeight(barHeight);
    bar.x = -barWidth / 2;
    // At a height of 14, the bar reaches from 6 units above the city's base line to 8 below it.
    bar.y = -6;
}

}

CityView::CityView(const MapContain& map)
    : map(map)
    , tower(makeIcon(anyTower))
    , flagStick(make<gpu::Image>(texture("city/flagstick")))
    , flag(make<gpu::Image>(texture("city/fiag")))
    , taxIcon(makeIcon("city/tax"))
    , levelIcon(makeIcon("city/lvup"))
    , timeBack(make<gpu::Image>(texture("city/jdd")))
    , timeBar(make<ScrollImage>(texture("city/jdt")))
    , warIcon(makeIcon("city/fight"))
    , spyIcon(makeIcon("city/hong", 10))
    , attackMark(makeIcon("city/zhan", 10))
    , plate(make<gpu::Image>(texture("city/di")))
    , title(make<gpu::Text>())
{
    putBar(*timeBack);
    putBar(*timeBar);
    for (const auto& part : std::initializer_list<Ref<gpu::Node>> {
             tower, flagStick, flag, titleSp, taxIcon, levelIcon, timeBack, timeBar, warIcon, spyIcon, attackMark }) {
        // The parts take no touches themselves; `touched` answers for the whole city.
        part->touchable = false;
        add(part);
    }
    title->field->format = mainFormat(25);
    titleSp->add(plate);
    titleSp->add(title);
    titleSp->visible = false;
    // Draws the default look, without tower and flag, so that the picture agrees with `shown`
    // before the first comparison in `update`.
    draw(shown);
    showBar(false);
}

CityView::~CityView() = default;

void CityView::setVo(const Ref<CityVo>& city)
{
    this->city = city;
    update();
}

void CityView::update()
{
    if (!city)
        return;
    // This discards what `setState` has set: after an update the title is half transparent for an
    // own city and off for others.
    clickState = CitySigns::isOwn(*city) ? 1 : 0;
    // The title gets the city's position too, because in the map's title layer it no longer moves
    // with this view.
    x = titleSp->x = city->x;
    y = titleSp->y = city->y;
    if (const auto look = CityLook::of(*city); look != shown)
        draw(look);
    // Must follow `draw`, since the title's height above the ground depends on the tower's current
    // size.
    refreshTitleTxt();
    followTime();
    if (!shown.tower.empty())
        showTitle();
}

void CityView::draw(const CityLook& look)
{
    shown = look;
    // The tower goes first: the flag is placed relative to its corner.
    drawTower(look);
    drawFlag(look);
    warIcon->visible = look.state == CCityDB::State_War;
    levelIcon->visible = look.state == CCityDB::State_LvUp;
    taxIcon->visible = look.state == CCityDB::State_Tax;
    spyIcon->visible = look.mark == CCityDB::State_Spy;
    attackMark->visible = look.mark == CCityDB::State_canAttact;
    timeBar->setTexture(texture(look.line == CCityDB::State_Line_LvUp ? "city/jdth" : "city/jdths"));
}

void CityView::drawTower(const CityLook& look)
{
    tower->visible = !look.tower.empty();
    if (!tower->visible)
        return;
    tower->texture = towerTexture(look.tower);
    // Pictures differ in size, and both offsets below are computed from it.
    tower->takeSize();
    tower->x = -tower->width() / 2;
    tower->y = -tower->height();
    tower->color = look.towerColor;
}

void CityView::drawFlag(const CityLook& look)
{
    flag->visible = flagStick->visible = look.flagColor.has_value();
    if (!look.flagColor)
        return;
    flag->color = *look.flagColor;
    flag->scaleX = flag->scaleY = look.flagScale;
    flag->x = tower->x + look.flagAt.x;
    // At scale 1.5 the flag is raised by a quarter of `height()`; at scale 1 the term is 0.
    flag->y = tower->y + look.flagAt.y - (look.flagScale - 1) * flag->height() / 2;
    flagStick->x = flag->x - 1;
    flagStick->y = flag->y;
}

void CityView::followTime()
{
    // Removes the previous countdown first; otherwise its key would be overwritten and it could no
    // longer be stopped.
    stopTime();
    showBar(shown.line != CCityDB::State_Line_Nomal);
    if (!timeBar->visible)
        return;
    curTime = std::max(city->timeRe, 0);
    showTime(curTime);
    if (city->isWar) // which stops the city's timer
        return;
    // The second argument is the number of frames in a second, because each call takes one second
    // off `curTime`.
    timeKey = EnterFrame::getInstance().addFrameFun(
        handler(this, &CityView::updateTimeProgressBarFun), ConstInfo::getInstance().FPS());
}

void CityView::stopTime()
{
    EnterFrame::getInstance().removeFrameFun(timeKey);
    timeKey.clear();
}

void CityView::updateTimeProgressBarFun()
{
    showTime(--curTime);
    if (curTime > 0)
        return;
    // The icon for collecting does not appear here. It needs a `setVo` with a city whose `timeRe`
    // is 0.
    stopTime();
    showBar(false);
}

void CityView::showBar(bool isOn) { timeBack->visible = timeBar->visible = isOn; }

void CityView::showTime(int left) { timeBar->setClipMaskRight(barWidth * CitySigns::GetLinePct(city->timeAll, left)); }

void CityView::refreshTitleTxt()
{
    if (_oldTitleTxt != city->name) {
        _oldTitleTxt = city->name;
        title->field->setText(city->name);
        // The plate keeps a margin in proportion to the text: a name 190 wide gets a plate of 250.
        if (const double width = title->field->textWidth(); width > plate->texture->width() - 40)
            plate->setWidth(width * 125 / 95);
        title->x = -title->width() / 2;
        plate->x = -plate->width() / 2;
    }
    // The flagstick's height is included even if no flag is shown.
    plate->y = -tower->height() - plate->height() - flagStick->height();
    title->y = plate->y + 5;
}

void CityView::setState(int state)
{
    clickState = state;
    showTitle();
}

void CityView::showTitle()
{
    titleSp->visible = clickState != 0;
    titleSp->alpha = clickState == 1 ? 0.5 : 1;
}

Rectangle CityView::getRctLocalToGlobal() const
{
    // Adds up the offsets of city, plate and map without any scale. Needs a city, so `setVo` must
    // have been called.
    return { city->x + plate->x + map.x, city->y + plate->y + map.y, plate->width(), plate->height() };
}

gpu::Node* CityView::touched(Point own)
{
    if (!map.bolChildEnabled || !visible || !touchable)
        return nullptr;
    // The touch area is a circle around the tower's middle. A tower 80 high gives a radius of 40,
    // one 30 high the minimum of 25.
    const double middle = tower->height() / 2, radius = tower->height() > 2 * RADIUS ? middle : RADIUS;
    return std::hypot(own.x, own.y + middle) < radius ? this : nullptr;
}

void CityView::dispose()
{
    stopTime();
    titleSp->removeAll();
    // The title may have another parent by now, so removing this view's children would not take it
    // off the map.
    titleSp->removeFromParent();
    removeAll();
}

}
