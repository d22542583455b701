/*
 * Moves display objects by one step per frame until they arrive, and then calls their end
 * function. The two factory methods put an object at its start and return a flight, which stays
 * idle until addFly puts the object on its sprite and the flight into flyArr. From then on, the
 * frame handler steps each flight by its type: easing covers a share of the way that is left, a
 * uniform flight a fixed distance.
 */
#include "fly.h"

#include "runtime/core/Log.h"

namespace game {

namespace {

Ref<FlyObj> flightOf(const Ref<Sprite>& spr, const Ref<DisplayObject>& flySpr, const fly::Look& start,
    const fly::Look& end, const Handler<FlyObj&>& endFun, const Value& param)
{
    flySpr->x = start.x;
    flySpr->y = start.y;
    flySpr->alpha = start.alpha;
    const auto flight = make<FlyObj>();
    flight->spr = spr;
    flight->flySpr = flySpr;
    flight->endX = end.x;
    flight->endY = end.y;
    flight->endFun = endFun;
    flight->param = param;
    return flight;
}

// Both move an object by one frame and return whether it has arrived.

bool ease(const FlyObj& flight)
{
    auto& object = *flight.flySpr;
    const double dx = flight.endX - object.x, dy = flight.endY - object.y;
    // Each step covers only a share of the rest, for instance 20 and then 16 of 100 pixels at a
    // speed of 0.2, so the exact end may never be reached. Less than 3 pixels on both axes counts
    // as arrived, and the object stays where it is.
    if (std::abs(dx) < 3 && std::abs(dy) < 3)
        return true;
    object.x += dx * flight.speed;
    object.y += dy * flight.speed;
    object.scaleX += (flight.endScale - object.scaleX) * flight.speed;
    object.scaleY = object.scaleX;
    object.alpha += (flight.endAlpha - object.alpha) * flight.speed;
    return false;
}

bool slide(const FlyObj& flight)
{
    auto& object = *flight.flySpr;
    const double dx = std::trunc(flight.endX - object.x), dy = std::trunc(flight.endY - object.y);
    const double distance = std::trunc(std::hypot(dx, dy));
    // A last step that would reach or pass the end lands exactly on it. As the speed is at least
    // 1, a distance of 0 also ends here and never gets to the division below.
    if (distance <= flight.speed) {
        object.x = flight.endX;
        object.y = flight.endY;
        return true;
    }
    Point step { dx * flight.speed / distance, dy * flight.speed / distance };
    // With 30 and 40 pixels to go and a speed of 6, the distance is 50 and the step of 3.6 and 4.8
    // becomes 3 and 4. The direction is worked out anew in each frame, which makes up for the lost
    // fractions.
    if (std::abs(step.x) >= 1 || std::abs(step.y) >= 1) // a slower one would not move in whole pixels
        step = { std::trunc(step.x), std::trunc(step.y) };
    object.x += step.x;
    object.y += step.y;
    return false;
}

}

fly::fly() { app().onFrame.add(handler(this, &fly::flyEnterFrameFun)); }

Ref<FlyObj> fly::getFlyObj(const Ref<Sprite>& spr, const Ref<DisplayObject>& flySpr, const Look& start, const Look& end,
    const Handler<FlyObj&>& endFun, double speed, const Value& param)
{
    const auto flight = flightOf(spr, flySpr, start, end, endFun, param);
    flySpr->scaleX = flySpr->scaleY = start.scale;
    flight->endScale = end.scale;
    flight->endAlpha = end.alpha;
    flight->speed = speed;
    flight->type = TYPE_EASING;
    return flight;
}

Ref<FlyObj> fly::getUniformFlyObj(const Ref<Sprite>& spr, const Ref<DisplayObject>& flySpr, const Look& start,
    const Look& end, const Handler<FlyObj&>& endFun, double factor, const Value& param)
{
    const auto flight = flightOf(spr, flySpr, start, end, endFun, param);
    // The factor is the share of the whole way covered per frame: 500 pixels at 0.05 make 25 per
    // frame. Without the minimum of 1, a short way would give a speed of 0 and the object would
    // never arrive. The scales and the end alpha play no part in this kind of flight.
    flight->speed = std::max(1.0, std::trunc(std::hypot(end.x - start.x, end.y - start.y) * factor));
    flight->type = TYPE_UNIFORM;
    return flight;
}

void fly::addFly(const Ref<FlyObj>& flight)
{
    flight->spr->add(flight->flySpr);
    flyArr.push_back(flight);
}

void fly::flyEnterFrameFun()
{
    // Going from the back keeps the indexes of the flights still to be stepped valid after an
    // erase. A flight that is added meanwhile first moves in the next frame.
    for (auto i = flyArr.size(); i-- > 0;) { // end functions add flights behind the present one
        const auto flight = flyArr[i];
        // A flight whose flySpr has been cleared is dropped without a call of its end function.
        if (flight->flySpr) {
            if (!(flight->type == TYPE_UNIFORM ? slide(*flight) : ease(*flight)))
                continue;
            attempt([&] { flight->endFun(*flight); });
        }
        flyArr.erase(flyArr.begin() + static_cast<std::ptrdiff_t>(i));
    }
}

}
