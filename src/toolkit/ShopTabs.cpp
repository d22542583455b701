/*
 * Lays out one tab for each label at a fixed pitch and passes the index of a tapped tab to the
 * owner's handler, which has to call select to move the highlight.
 */
#include "ShopTabs.h"

namespace game {

ShopTabs::ShopTabs(const std::vector<std::string>& labels, double pitch, const Handler<int>& onTab)
    : onTab(onTab)
{
    for (const auto& label : labels) {
        // Read before the tab is added, so the first one gets 0, stands at x = 0 and starts
        // selected.
        const int place = static_cast<int>(tabs.size());
        const auto& tab = tabs.emplace_back(make<ShopTable>());
        tab->x = pitch * place;
        tab->setLabel(label);
        tab->setSelectStatus(place == 0);
        tab->onTap.add(handler(this, &ShopTabs::tell, place));
        add(tab);
    }
}

void ShopTabs::select(int selected) const
{
    for (int place = 0; place < std::ssize(tabs); ++place)
        tabs[place]->setSelectStatus(place == selected);
}

}
