/*
 * Builds a large portrait in steps as its pictures load: first the face, then the name or frame,
 * then the badge, each painted into the same `picture`. `show` starts the chain and `onPortrait`
 * requests the overlays. Frames and badges go through `fetchMark`, which paints at once if the
 * picture is in `marks` and otherwise waits for `onMark`. Arrival order is not fixed, so
 * `badgeArea` also records that the badge is already painted.
 */
#include "HeadPortrait.h"

#include "runtime/display/Picture.h"
#include "services/Drawing.h"
#include "services/Resource.h"
#include "toolkit/MainFont.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/UIMakerFunction.h"

namespace game {

void HeadPortrait::show(const Look& newLook)
{
    if (newLook.headPic != look.headPic)
        picture = nullptr; // or a general without a portrait would show the last one's face
    look = newLook;
    // Must be empty before the new overlays arrive, because `paintFrame` takes a filled area as
    // proof that the badge is already in this picture.
    badgeArea.reset();
    loads->drop();
    loads->load(bigHeadPath(look.headPic), handler(this, &HeadPortrait::onPortrait));
}

void HeadPortrait::onPortrait(const Ref<Picture>& loaded)
{
    // The overlays are painted into the pixels, so this works on a copy and the loaded picture
    // stays unmarked.
    picture = loaded->clone();
    if (!lock)
        lock = BaseFun::pictureOf(BaseFun::GetObjByClassName("Ccapital_lock"));
    // The lock's place is the bottom right corner. A portrait of 300 by 400 with a lock of 60 by
    // 50 gives x 240, y 350.
    corner = { double(picture->width - lock->width), double(picture->height - lock->height), double(lock->width),
        double(lock->height) };

    if (look.frame.empty())
        loads->load(Resource::getInstance().GetHeroNamePath(Resource::RESTYPE_HERO_NAME, look.id),
            handler(this, &HeadPortrait::paintName));
    else
        fetchMark("res/possessed/" + look.frame + ".png", &HeadPortrait::paintFrame);
    if (!look.badge.empty())
        fetchMark("res/gendetails/" + look.badge + ".png", &HeadPortrait::paintBadge);
}

void HeadPortrait::fetchMark(const std::string& path, Painter painter)
{
    if (marks.contains(path))
        (this->*painter)(marks[path]);
    else
        loads->load(Resource::getInstance().GetTruePath(path), handler(this, &HeadPortrait::onMark, path, painter));
}

void HeadPortrait::onMark(const std::string& path, Painter painter, const Ref<Picture>& mark)
{
    // Stored before painting, so that `paintFrame` finds an early badge here and repaints it
    // without a second load.
    marks[path] = mark;
    (this->*painter)(mark);
}

void HeadPortrait::paintName(const Ref<Picture>& plate)
{
    BaseFun::DrawToCanvas(picture, plate, picture->width - plate->width, picture->height - plate->height);
}

void HeadPortrait::paintFrame(const Ref<Picture>& frame)
{
    picture->draw(*frame);
    // Level 0 draws the lock, level 3 draws the text "3", and a look without a level gets the bare
    // frame.
    if (look.level && *look.level < 1)
        picture->draw(*lock, { corner->x, corner->y });
    else if (look.level)
        picture->draw(*BaseFun::createStrCacheBmd(
                          std::to_string(*look.level), mainFormat(24), { UIMakerFunction::TextGlowfilter }),
            Point { 237, 183 });
    if (badgeArea) // the badge arrived first, and must be drawn on top
        fetchMark("res/gendetails/" + look.badge + ".png", &HeadPortrait::paintBadge);
}

void HeadPortrait::paintBadge(const Ref<Picture>& badge)
{
    picture->draw(*badge);
    badgeArea = { 0, 0, double(badge->width), double(badge->height) };
}

}
