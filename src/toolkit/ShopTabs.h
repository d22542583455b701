#pragma once

#include "toolkit/ShopTable.h"

namespace game {

/** A row of wide tabs. Its owner says which one is selected. */
class ShopTabs final : public Sprite {
public:
    ShopTabs(const std::vector<std::string>& labels, double pitch, const Handler<int>& onTab);

    void select(int selected) const;

private:
    void tell(int tab) { onTab(tab); }

    const Handler<int> onTab;
    std::vector<Ref<ShopTable>> tabs;
};

}
