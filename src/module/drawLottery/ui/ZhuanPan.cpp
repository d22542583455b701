/*
 * Turns a pointer over six sectors, one step per clock tick. start() fills in lap counts left at
 * zero and registers run(), which moves the pointer, adjusts its speed, lights its sector, counts
 * laps and tests for the end. stop() resets the request fields before it sends STOP, so a listener
 * can set up the next spin.
 */
#include "ZhuanPan.h"

#include "services/Drawing.h"
#include "toolkit/placed.h"

#include <algorithm>

namespace game {

namespace {

// Each end is exclusive: 35 is in sector 0, 36 in sector 1. The narrowest sector is 36 degrees,
// equal to topSpeed, so no step can jump over one.
constexpr int angleRange[] { 36, 72, 108, 144, 216, 360 }; // the angle at which each sector ends
constexpr int topSpeed = 36, runUp = 6, slowestBraked = 18;

}

ZhuanPan::ZhuanPan()
    : zhuanqq(placed(BaseFun::GetObjByClassName("ZhuanQuanQuan"), { 240, 240 }))
{
    mouseChildren = false;
    add(BaseFun::GetObjByClassName("ZhuanPanXianKuang"));
    add(zhuanqq);
    for (std::size_t i = 1; i <= std::size(angleRange); ++i) {
        const auto art = "shan" + std::to_string(i);
        shanArr.push_back(BaseFun::GetObjByClassName(art));
        shanArr.back()->name = art;
        add(shanArr.back());
    }
    add(BaseFun::GetObjByClassName("BaoXiang"));
    onRemovedFromStage.add(handler(this, &ZhuanPan::release));
}

void ZhuanPan::start()
{
    if (minQuanshu == 0)
        minQuanshu = 2 + app().random.below(2);
    if (maxQuanshu == 0)
        maxQuanshu = minQuanshu + 2;
    speed = nowQuanshu = 0;
    oldQusnshu = -1;
    app().clock.every(100, handler(this, &ZhuanPan::run));
}

void ZhuanPan::release() { app().clock.stop(handler(this, &ZhuanPan::run)); }

int ZhuanPan::sector() const
{
    return static_cast<int>(std::ranges::upper_bound(angleRange, static_cast<int>(zhuanqq->rotation)) - angleRange);
}

void ZhuanPan::run()
{
    zhuanqq->rotation = (static_cast<int>(zhuanqq->rotation) + speed) % 360;
    if (speed < topSpeed && nowQuanshu <= minQuanshu)
        speed += runUp;
    // Braking ends at 17, because 18 still passes this test; the pointer then creeps on until a
    // stop condition holds.
    if (whitchBox != -1 && nowQuanshu > minQuanshu && speed >= slowestBraked)
        --speed;

    const int now = sector();
    for (const auto& light : shanArr)
        light->visible = light == shanArr[now];
    countLap(now);
    if ((now == whitchBox && nowQuanshu > minQuanshu) || nowQuanshu >= maxQuanshu)
        stop();
}

void ZhuanPan::countLap(int now)
{
    // From 0 laps and -1, the first tick in sector 0 sets both to 1; leaving it drops oldQusnshu
    // to 0, so the next entry counts lap 2.
    if (now == 0 && oldQusnshu != nowQuanshu)
        oldQusnshu = ++nowQuanshu;
    else if (now != 0 && oldQusnshu == nowQuanshu)
        --oldQusnshu;
}

void ZhuanPan::stop()
{
    app().clock.stop(handler(this, &ZhuanPan::run));
    minQuanshu = maxQuanshu = 0;
    whitchBox = -1;
    dispatchEvent(Event(STOP));
}

}
