/*
 * Lays out a bottom corner of the stage from its `Corner` record: the ring, the buttons over it,
 * the plate and, on top, the loading clip. The clip's visibility is also the request's state:
 * `ask` turns it on, `endLoading` turns it off, and a subclass has to test `isLoading` in its own
 * tap handlers, since the buttons stay active.
 */
#include "HudCorner.h"

#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "runtime/display/Picture.h"
#include "services/Drawing.h"
#include "toolkit/DisplayUtils.h"

namespace game {

namespace {

constexpr double plateOverhang = 17; // below the ring
constexpr double loadingClipDrop = 20; // from the ring's middle

Rectangle areaOf(const MainUIMsgConstInfo::Corner& corner)
{
    const auto& settings = ConstInfo::getInstance();
    const double size = corner.ringSize;
    return { corner.isRight ? settings.STAGEW - size : 0, settings.STAGEH - corner.ringBottom - size, size, size };
}

Ref<Clip> makeClip(const char* name)
{
    const auto clip = app().classes.get<Clip>(name);
    // Neither the ring nor the loading clip may catch touches meant for the buttons.
    clip->mouseEnabled = clip->mouseChildren = false;
    return clip;
}

}

HudCorner::HudCorner(const HudData& data, const MainUIMsgConstInfo::Corner& corner)
    : data(data)
    , ring(makeClip("CPublic_count_down"))
    , corner(corner)
    , ringArea(areaOf(corner))
    , loadingClip(makeClip(corner.loadingClip))
{
    DisplayUtils::cover(*ring, ringArea);
    ring->gotoAndStop(ring->totalFrames());

    loadingClip->x = ringArea.x + (ringArea.width - loadingClip->width()) / 2;
    loadingClip->y = ringArea.y + (ringArea.height - loadingClip->height()) / 2 + loadingClipDrop;
    loadingClip->visible = false;
    loadingClip->stop();

    add(ring);
    add(buttons);
    add(plate);
    add(loadingClip);
}

Ref<Sprite> HudCorner::addButton(const Slot& slot, const Handler<TouchEvent&>& onTap, const Ref<DisplayObject>& picture)
{
    const auto& settings = ConstInfo::getInstance();
    const auto button = make<Sprite>();
    button->name = slot.name;
    button->mouseChildren = false;
    button->add(picture ? picture : BaseFun::GetObjByClassName(slot.art));
    if (!picture) {
        button->setWidth(slot.width);
        button->setHeight(slot.height);
    }
    // In a right corner `slot.x` is the distance from the stage's right edge to the button's left
    // edge, so it has to include the button's width.
    button->x = corner.isRight ? settings.STAGEW - slot.x : slot.x;
    button->y = settings.STAGEH - slot.top;
    button->onTap.add(onTap);
    buttons->add(button);
    return button;
}

void HudCorner::showPlate(const Ref<Picture>& picture)
{
    plate->picture = picture;
    plate->x = ringArea.x + (ringArea.width - picture->width) / 2;
    // Fixes the plate's lower edge 17 below the ring; a taller picture grows upwards.
    plate->y = ringArea.y + ringArea.height + plateOverhang - picture->height;
}

void HudCorner::ask(const char* order)
{
    // Shown before the order is posted, so that an answer arriving during the call can still hide
    // it.
    loadingClip->visible = true;
    loadingClip->play();
    SetNotice(ModuleName::mainuimsg, CmdMainUIMsgName::MainUIMsgName, record({ { "type", order } }));
}

void HudCorner::endLoading()
{
    loadingClip->visible = false;
    loadingClip->stop();
}

}
