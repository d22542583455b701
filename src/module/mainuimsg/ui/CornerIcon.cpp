#include "CornerIcon.h"

#include "app/ConstInfo.h"
#include "runtime/Bitmap.h"
#include "services/Drawing.h"

namespace game {

CornerIcon::CornerIcon(const std::string& spareArt)
    : spareArt(spareArt)
{
    mouseChildren = false;
}

void CornerIcon::load(const std::string& address)
{
    wanted = address;
    LoadResource(
        address, handler(this, &CornerIcon::onPicture, address), handler(this, &CornerIcon::onFailure, address));
}

void CornerIcon::onPicture(const std::string& address, const Value& picture, const Ref<WebRequest>&)
{
    if (address == wanted)
        show(make<Bitmap>(Ref<Picture>(picture.as<Picture>())));
}

void CornerIcon::onFailure(const std::string& address)
{
    if (address == wanted && !spareArt.empty())
        show(BaseFun::GetObjByClassName(spareArt));
}

void CornerIcon::show(const Ref<DisplayObject>& picture)
{
    removeAll();
    add(picture);
    x = ConstInfo::getInstance().STAGEW - picture->width();
}

}
