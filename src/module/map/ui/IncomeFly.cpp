/*
 * Shows income as pictures with an icon and a number that fly from a city to the HUD. A notice
 * schedules one flight for each rise. Each flight has two steps, first on the map's `moveContain`
 * to a point beside the city, then, after a pause, on the HUD's own sprite to the counter. The
 * pictures come from the pool `flyBmArr`, and a slot stays taken until `release` gives it back, so
 * a flight that ends early must release its picture too.
 */
#include "IncomeFly.h"

#include "CMap.h"

#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/map/constInfo/MapNames.h"
#include "runtime/display/Picture.h"
#include "services/Drawing.h"
#include "services/EnterFrame.h"
#include "toolkit/MainFont.h"
#include "words/words.h"

namespace game {

namespace {

constexpr int food = 0, money = 1;
constexpr const char* icons[] { "CIcon_food", "CIcon_tongqian" };

constexpr Rectangle iconPart { 30, 0, 44, 34 };
constexpr int iconTop = -5;
constexpr int valueLeft = 80;
constexpr int roomForDigits = 6;

// Delays in frames.
constexpr int beforeFirst = 2, betweenTwo = 12, besideCity = 6;

constexpr double speed = 0.3; // the share of the remaining distance that is covered in each frame
constexpr double edge = 100; // this close to an edge of the stage, the pictures fly away from that edge

}

IncomeFly::IncomeFly()
    : flyBackSp(BaseFun::GetObjByClassName("CDsp_Spr_flyBack"))
{
    Notice::getInstance().AddListener(
        ModuleName::map, MapEventType::ModifyFoodOrGameMoney, handler(this, &IncomeFly::onModifyFoodOrGameMoney));
}

// Pictures may still hang on the map's layer or on the HUD, neither of which belongs to this
// object.
IncomeFly::~IncomeFly()
{
    for (const auto& slot : flyBmArr)
        slot.bm->removeFromParent();
}

// Ignores cities that the map doesn't know. The flights are staggered: with two rises, the first
// starts after 2 frames and the second after 14. Any type other than "foods" counts as money.
void IncomeFly::onModifyFoodOrGameMoney(const NoticeEvent& notice)
{
    const auto city = notice.body["cityID"].toText();
    if (!CMap::getInstance().city(cityKey(city)))
        return;
    int delay = beforeFirst;
    for (const auto& rise : notice.body["modify"].items()) {
        const int type = rise["type"] == "foods" ? food : money;
        EnterFrame::getInstance().addFrameFun(
            handler(this, &IncomeFly::startFly, city, type, std::trunc(rise["value"].toNumber())), 0, delay, 1);
        delay += betweenTwo;
    }
}

/** First step: from the city to a point beside it, on the map. */
void IncomeFly::startFly(const std::string& city, int type, double value)
{
    const auto& map = CMap::getInstance();
    const auto shown = map.city(cityKey(city));
    // Checked again because this runs some frames after the notice, when the map may have been
    // closed or its cities replaced.
    if (!shown || !map.moveContain)
        return;
    const auto picture = getInstanceFromFlyBmVct(type, value);
    const auto area = shown->rct;
    double x0 = std::trunc(area.x + half(area.width - picture->picture->width));
    const double y0 = std::trunc(area.y + half(area.height - picture->picture->height));
    // Food drifts to the left and money to the right, so that the two don't cover each other. From
    // an `x0` of 200 they head for 150 and 250.
    double x1 = x0 - 50 + 100 * type, y1 = y0 - 50;
    const auto onStage = map.moveContain->toStage({ area.x, area.y });
    if (onStage.x < edge)
        x1 = x0 + 50;
    if (onStage.x > ConstInfo::getInstance().STAGEW - edge)
        x0 -= 50;
    if (onStage.y < edge)
        y1 = y0 + 50;
    map.moveContain->visible = true;
    auto& flights = fly::getInstance();
    // The type travels along as the flight's parameter, since the second step needs it to find the
    // right counter.
    flights.addFly(flights.getFlyObj(map.moveContain, picture, { x0, y0, 0.1, 0.5 }, { x1, y1 },
        handler(this, &IncomeFly::onBackFlyStepOne), speed, type));
}

void IncomeFly::onBackFlyStepOne(FlyObj& flight)
{
    // The bound `Ref` keeps the flight alive during the pause.
    EnterFrame::getInstance().addFrameFun(
        handler(this, &IncomeFly::delayCallFlyStepTwo, Ref<FlyObj>(&flight)), 0, besideCity, 1);
}

/** Second step: from beside the city to the HUD's counter. */
void IncomeFly::delayCallFlyStepTwo(const Ref<FlyObj>& flight)
{
    const auto& picture = flight->flySpr;
    const auto counters = View::getInstance().retrieveUi(ModuleName::mainuimsg);
    // Without the HUD, or without the layer of the first step, there is nowhere to fly to or from,
    // and the slot goes straight back to the pool.
    if (!counters || !flight->spr) {
        release(*picture);
        return;
    }
    // Goes through stage coordinates, because the picture changes its parent here and has to carry
    // on from the same spot on the screen.
    const auto start = counters->instance->toLocal(flight->spr->toStage({ picture->x, picture->y }));
    const int type = flight->param.toInt();
    auto& flights = fly::getInstance();
    flights.addFly(flights.getFlyObj(counters->instance, picture, { start.x, start.y },
        { 90.0 + 190 * type, 0, 0.7, 0 }, handler(this, &IncomeFly::flyDone), speed));
}

void IncomeFly::flyDone(FlyObj& flight) { release(*flight.flySpr); }

// The picture's name is its index in the pool, as set by `freeSlot`, so slots must never be
// removed or reordered. The slot keeps its type and its painted icon for the next use.
void IncomeFly::release(const DisplayObject& picture)
{
    auto& slot = flyBmArr.at(std::stoul(picture.name));
    slot.bm->removeFromParent();
    slot.isActive = false;
}

// A reused slot gets a new icon only if its type differs, but its number is painted anew each
// time.
Ref<Bitmap> IncomeFly::getInstanceFromFlyBmVct(int type, double value)
{
    auto& slot = freeSlot();
    slot.isActive = true;
    if (slot.type != type)
        drawIcon(slot, type);
    drawValue(slot, value);
    return slot.bm;
}

// The pool grows only when every slot is in flight.
IncomeFly::Slot& IncomeFly::freeSlot()
{
    for (auto& slot : flyBmArr)
        if (!slot.isActive)
            return slot;
    auto& slot = flyBmArr.emplace_back(Slot { make<Bitmap>(BaseFun::pictureOf(flyBackSp)) });
    slot.bm->name = std::to_string(flyBmArr.size() - 1);
    return slot;
}

void IncomeFly::drawIcon(Slot& slot, int type) const
{
    slot.type = type;
    clearPart(slot, iconPart);
    BaseFun::DrawToCanvas(
        slot.bm->picture, BaseFun::GetObjByClassName(icons[type]), static_cast<int>(iconPart.x), iconTop);
}

void IncomeFly::drawValue(Slot& slot, double value) const
{
    // Numbers differ in width, so the area of the previous one is wiped first; otherwise a short
    // number would leave digits of a longer one standing.
    if (slot.valueRect)
        clearPart(slot, *slot.valueRect);
    const auto digits = Value(value).toText();
    const auto text = BaseFun::createStrCacheBmd(digits, digitsFormat(digits, 24, roomForDigits));
    const auto& canvas = slot.bm->picture;
    slot.valueRect = BaseFun::DrawToCanvas(canvas, text, valueLeft, (canvas->height - text->height) >> 1)->area;
}

/** Restores the background in this part. */
void IncomeFly::clearPart(const Slot& slot, const Rectangle& part) const
{
    // Emptied first, because drawing a background with transparent pixels over the old content
    // would let that show through.
    slot.bm->picture->fill(part, 0);
    BaseFun::DrawToCanvasByClipRect(slot.bm->picture, flyBackSp, 0, 0, part);
}

}
