#pragma once

#include "GenListDspItem.h"

#include "app/ISwitch.h"
#include "runtime/core/App.h"
#include "services/BaseCfg.h"

namespace game {

/**
 * Holds the options of the list of generals. To open the list, get the item, clear it and fill it. For a temporary
 * pick, an order saves `curItem`, calls `emptyItem`, and later restores the saved item with `replaceItem`.
 */
class switchGenDisplay final : public ISwitch {
public:
    static switchGenDisplay& getInstance() { return single<switchGenDisplay>(); }

    /** Returns the current item, after creating a cleared one if there is none. */
    GenListDspItem& getItem();
    Object& getStyleItem() override { return getItem(); }
    Ref<GenListDspItem> curItem() const { return item; }
    /** The previous item is cleared and kept for reuse. A null argument is ignored. */
    void replaceItem(const Ref<GenListDspItem>& other);
    /** Drops the current item without clearing it. */
    void emptyItem() { item = nullptr; }
    void clearStyle() override;

private:
    OnlyOne<switchGenDisplay> onlyOne { BaseCfg::SINGLETON_MSG };
    Ref<GenListDspItem> item;
    std::vector<Ref<GenListDspItem>> spare;
};

}
