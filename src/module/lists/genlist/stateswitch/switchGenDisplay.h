#pragma once

#include "GenListDspItem.h"

#include "runtime/core/App.h"

namespace game {

/** Holds the next opening of the list of generals. Whoever opens the list clears it first. */
class switchGenDisplay final : public Object {
public:
    static switchGenDisplay& getInstance() { return single<switchGenDisplay>(); }

    GenListDspItem& getItem() const { return *item; }

private:
    const Ref<GenListDspItem> item = make<GenListDspItem>();
};

}
