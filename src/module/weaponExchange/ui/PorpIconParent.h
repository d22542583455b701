#pragma once

#include "app/BasePatterns.h"

#include <map>

namespace game {

/** Loads and caches each prop's picture for all icons that show it. The icons keep it alive. */
class PorpIconParent final : public BasePatterns {
public:
    using Arrival = Handler<const Ref<Picture>&, const std::string&>; // with the prop's id

    /** Calls back at once when the picture is cached. A failed load is retried by the next call. */
    void LoadIcon(const std::string& propId, int toolPic, const Arrival& onArrival);

private:
    struct PropIconItem {
        Ref<Picture> propIcon;
        std::vector<Arrival> okFunArr; // the waiting callbacks; not empty while the picture is loading
    };

    void LoadIconOK(const std::string& propId, const Value& picture, const Ref<WebRequest>&);
    void LoadIconError(const std::string& propId) { propIconObj[propId].okFunArr.clear(); }

    std::map<std::string, PropIconItem> propIconObj;
};

}
