/*
 * Starts picture loads for one page and remembers their ids for cancelling. Each request carries
 * the number of the round it began in, and dropping starts a new round, so a picture that still
 * arrives from an older one is ignored.
 */
#include "PictureLoads.h"

#include "services/CWeb.h"
#include "services/Resource.h"

namespace game {

std::string headPath(int headPic)
{
    return Resource::getInstance().GetHeroHeadPath(Resource::RESTYPE_HEROHEAD, headPic);
}

std::string bigHeadPath(int headPic)
{
    return Resource::getInstance().GetHeroHeadPath(Resource::RESTYPE_HEROHEAD_BIG, headPic);
}

std::string propPath(int toolPic) { return Resource::getInstance().GetToolPicPath(Resource::RESTYPE_TOOLPIC, toolPic); }

void PictureLoads::load(const std::string& path, const Arrival& onArrival)
{
    if (!path.empty())
        requests.push_back(CWeb::getInstance().LoadURL(make<WebRequest>(path), CNetItem::TYPE_PHOTO,
            handler(this, &PictureLoads::onLoaded, presentRound, onArrival), handler(this, &PictureLoads::ignore)));
}

void PictureLoads::drop()
{
    ++presentRound;
    // The list is emptied before the cancelling, so a load that is started meanwhile lands in the
    // new list and is kept.
    const auto dropped = std::exchange(requests, {});
    for (auto id = dropped.rbegin(); id != dropped.rend(); ++id) // else each ended load would start the next
        CWeb::getInstance().KillURL(*id);
}

void PictureLoads::onLoaded(int round, const Arrival& onArrival, const Value& picture, const Ref<WebRequest>&)
{
    // A reply that holds no picture is passed over silently, like a failed load.
    if (round == presentRound && picture.as<Picture>())
        onArrival(Ref<Picture>(picture.as<Picture>()));
}

}
