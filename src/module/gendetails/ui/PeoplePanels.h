#pragma once

#include "DetailPage.h"

#include "toolkit/PortraitView.h"

namespace game {

/** The lieutenants or deputies, the wives and the pet's row on the equipment tab. */
class PeoplePanels final : public Object {
public:
    explicit PeoplePanels(const Ref<DetailPage>& page);

    /**
     * Page 0 shows lieutenants, wives and pet, page 1 the deputies. Returns the shown page, which is always 0 for a
     * woman.
     */
    int show(const ShownGeneral& general, int followerPage) const;
    /** The page whose tab is selected. */
    int chosenPage() const;

private:
    void showFollowers(const ShownGeneral& general, int followerPage) const;
    void showWives(const ShownGeneral& general, bool isConcerned) const;
    void showWife(PortraitView& head, const char* nameKey, const Value& wife) const;

    const Ref<DetailPage> page;
    const Ref<PortraitView> wifeHead = make<PortraitView>(Rectangle { 0, 0, 64, 64 });
    const Ref<PortraitView> concubineHead = make<PortraitView>(Rectangle { 0, 0, 64, 64 });
};

}
