/*
 * Loads a picture by address and sets it flush with the stage's right edge, falling back to spare
 * art if there is any.
 */
#include "CornerIcon.h"

#include "app/ConstInfo.h"
#include "runtime/display/Picture.h"

namespace game {

CornerIcon::CornerIcon(const std::string& spareArt)
    : spareArt(spareArt)
{
    mouseChildren = false;
    add(bitmap);
}

void CornerIcon::load(const std::string& address)
{
    wanted = address;
    LoadResource(
        address, handler(this, &CornerIcon::onPicture, address), handler(this, &CornerIcon::onFailure, address));
}

void CornerIcon::onPicture(const std::string& address, const Value& picture, const Ref<WebRequest>&)
{
    // Both answers carry the address they were asked with, so a slow answer to an earlier `load`
    // can't replace the picture wanted now.
    if (address == wanted)
        show(Ref<Picture>(picture.as<Picture>()));
}

void CornerIcon::onFailure(const std::string& address)
{
    if (address == wanted && !spareArt.empty())
        show(app().classes.get<Picture>(spareArt));
}

void CornerIcon::show(const Ref<Picture>& picture)
{
    bitmap->picture = picture;
    x = ConstInfo::getInstance().STAGEW - picture->width;
}

}
