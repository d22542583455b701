#pragma once

#include "GenListDspItem.h"

#include "app/ISwitch.h"
#include "runtime/core/App.h"
#include "services/BaseCfg.h"

namespace game {

/**
 * Holds the opening of the list of generals. Whoever opens the list takes the item, clears it and fills it. For a
 * choice in between, an order keeps `curItem`, calls `emptyItem`, and brings the kept one back by `replaceItem`.
 */
class switchGenDisplay final : public ISwitch {
public:
    static switchGenDisplay& getInstance() { return single<switchGenDisplay>(); }

    /** Without a current item, a cleared one becomes current. */
    GenListDspItem& getItem();
    Object& getStyleItem() override { return getItem(); }
    Ref<GenListDspItem> curItem() const { return item; }
    /** The item that was current is cleared and used again later. Nothing happens without an item. */
    void replaceItem(const Ref<GenListDspItem>& other);
    /** Leaves the current item as it is to whoever holds it. */
    void emptyItem() { item = nullptr; }
    void clearStyle() override;

private:
    OnlyOne<switchGenDisplay> onlyOne { BaseCfg::SINGLETON_MSG };
    Ref<GenListDspItem> item;
    std::vector<Ref<GenListDspItem>> spare;
};

}
