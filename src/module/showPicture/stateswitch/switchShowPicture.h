#pragma once

#include "module/showPicture/ShowPicItem.h"
#include "runtime/core/App.h"
#include "services/BaseCfg.h"

namespace game {

/** The picture notice that is shown; null between two of them. */
class switchShowPicture final : public Object {
public:
    static switchShowPicture& getInstance() { return single<switchShowPicture>(); }

    Ref<ShowPicItem> curItem;

    void clearStyle() { curItem = nullptr; }

private:
    OnlyOne<switchShowPicture> onlyOne { BaseCfg::SINGLETON_MSG };
};

}
