#pragma once

#include "Signature.h"
#include "runtime/core/Object.h"

#include <vector>

namespace rt {

class Picture;

/** Changes the finished pixels of a display object. Objects may share one. */
class Filter : public Object {
public:
    /** Pixels that it needs around the content. */
    virtual int margin() const { return 0; }
    /** It changes colours only: no pixel depends on its neighbours. */
    virtual bool isOfColors() const { return false; }
    /** With a scale, the picture is so many times larger than the object that it shows. */
    virtual void apply(Picture& picture, double scale = 1) const = 0;
    virtual void sign(Signature& signature) const = 0;
};

using Filters = std::vector<Ref<Filter>>;

}
