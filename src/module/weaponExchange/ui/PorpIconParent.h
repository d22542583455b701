#pragma once

#include "app/BasePatterns.h"

#include <map>

namespace game {

/** Loads the picture of each prop once, for all icons that show it. It lives as long as they do. */
class PorpIconParent final : public BasePatterns {
public:
    using Arrival = Handler<const Ref<Picture>&, const std::string&>; // with the prop's id

    /** Calls back at once when the picture is at hand. A load that has failed is tried again by the next call. */
    void LoadIcon(const std::string& propId, int toolPic, const Arrival& onArrival);

private:
    struct PropIconItem {
        Ref<Picture> propIcon;
        std::vector<Arrival> okFunArr; // who waits; it is loading while there are any
    };

    void LoadIconOK(const std::string& propId, const Value& picture, const Ref<WebRequest>&);
    void LoadIconError(const std::string& propId) { propIconObj[propId].okFunArr.clear(); }

    std::map<std::string, PropIconItem> propIconObj;
};

}
