#pragma once

#include "runtime/core/Handler.h"
#include "runtime/display/Picture.h"
#include "services/WebRequest.h"

namespace game {

/** The address of a general's or lord's head, 84 pixels each way. `Resource` has those of the other sizes. */
std::string headPath(int headPic);
/** The same head at 256 pixels. */
std::string bigHeadPath(int headPic);
std::string propPath(int toolPic);

/** The pictures that one page waits for, such as the heads of a grid. A load that fails calls nothing. */
class PictureLoads final : public Object {
public:
    using Arrival = Handler<const Ref<Picture>&>;

    /** Bind to the handler what it needs to place the picture: `handler(this, &CGrid::onHead, cell)`. */
    void load(const std::string& path, const Arrival& onArrival);
    /** Cancels all pending loads. */
    void drop();

private:
    void onLoaded(int round, const Arrival& onArrival, const Value& picture, const Ref<WebRequest>&);
    void ignore() { }

    int presentRound = 0;
    std::vector<int> requests;
};

}
