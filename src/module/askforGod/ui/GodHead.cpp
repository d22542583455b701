/*
 * Draws a god's tile and runs the countdown of his blessing. While the blessing is in force the
 * tile shows his own picture, otherwise a shared background with his name; the owner asks
 * pictureKeys what to load and hands the pictures back to compose in that order.
 */
#include "GodHead.h"

#include "runtime/display/GlowFilter.h"
#include "toolkit/placed.h"

namespace game {

GodHead::GodHead(const std::string& key, const Handler<>& onTimeUp)
    : key(key)
    , onTimeUp(onTimeUp)
{
    name = key;
    compose({});
    add(face);
    countdown->setShowHour_(true);
    countdown->Init({}, false, false);
    countdown->visible = countdown->mouseEnabled = countdown->mouseChildren = false;
    countdown->addEventListener(Countdown::TIMEUP, handler(this, &GodHead::endBlessing));
    add(countdown);
}

void GodHead::setSecondsLeft(int seconds)
{
    countdown->visible = seconds > 0;
    if (seconds <= 0)
        return;
    countdown->restart(Time::ofSeconds(seconds));
    placed(countdown, { 1.0 * half(size.x - countdown->width()), size.y });
}

void GodHead::endBlessing()
{
    // Hidden before onTimeUp, whose receiver composes the head anew and must find the blessing
    // over.
    countdown->visible = false;
    onTimeUp();
}

std::vector<std::string> GodHead::pictureKeys() const
{
    return isInForce() ? std::vector { key } : std::vector<std::string> { "noGodKey", key + "_name" };
}

void GodHead::compose(const std::vector<Ref<Picture>>& pictures)
{
    face->picture = make<Picture>(size.x, size.y);
    for (const auto& picture : pictures) {
        // The background comes first in pictureKeys and is drawn from the corner; the other
        // pictures are centred.
        const bool isShared = !isInForce() && picture == pictures.front();
        face->picture->draw(*picture,
            isShared ? Point() : Point { 1.0 * half(size.x - picture->width), 1.0 * half(size.y - picture->height) });
    }
}

void GodHead::setLit(bool isLit) { face->filters = isLit ? Filters { make<GlowFilter>(0xFF0000, 6, 3) } : Filters(); }

}
