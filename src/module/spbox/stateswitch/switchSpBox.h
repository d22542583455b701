#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

/** What the top-level box shows next. */
class switchSpBox final : public Object {
public:
    static switchSpBox& getInstance() { return single<switchSpBox>(); }

    Ref<DisplayObject> displayObj;
};

}
