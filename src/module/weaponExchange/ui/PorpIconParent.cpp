/*
 * Keeps one load under way per prop however many icons ask for it, holds their callbacks
 * meanwhile, and answers them together once the picture is stored.
 */
#include "PorpIconParent.h"

#include "runtime/display/Picture.h"
#include "toolkit/PictureLoads.h"

namespace game {

void PorpIconParent::LoadIcon(const std::string& propId, int toolPic, const Arrival& onArrival)
{
    auto& item = propIconObj[propId];
    if (item.propIcon) {
        onArrival(item.propIcon, propId);
        return;
    }
    item.okFunArr.push_back(onArrival);
    if (item.okFunArr.size() == 1)
        LoadResource(propPath(toolPic), handler(this, &PorpIconParent::LoadIconOK, propId),
            handler(this, &PorpIconParent::LoadIconError, propId));
}

void PorpIconParent::LoadIconOK(const std::string& propId, const Value& picture, const Ref<WebRequest>&)
{
    auto& item = propIconObj[propId];
    item.propIcon = Ref<Picture>(picture.as<Picture>());
    // The picture is set and the list emptied before the callbacks run, so one that asks for this
    // prop again is answered at once.
    for (const auto& onArrival : std::exchange(item.okFunArr, {}))
        onArrival(item.propIcon, propId);
}

}
