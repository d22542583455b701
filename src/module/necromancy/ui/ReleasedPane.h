#pragma once

#include "module/gendetails/ui/genHeadDetails.h"
#include "module/necromancy/rules/ReleasedGeneral.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** A modal pane with one released general's details, and the buttons to buy, kill or lock him. */
class ReleasedPane final : public Sprite {
public:
    using Order = Handler<const std::string&, const Value&>; // with the order's type and fields

    ReleasedPane(const ReleasedGeneral& released, const Order& onOrder, const Handler<>& onTappedBeside);
    void release() { head->release(); }
    /** Gives this order for the general. */
    void give(const std::string& type) { onOrder(type, released.order(type)); }

private:
    void paintLines();
    void RefreshButtons();
    void onTapped(TouchEvent& touch);

    const ReleasedGeneral released;
    const Order onOrder;
    const Handler<> onTappedBeside;
    const Ref<TapCanvas> panel;
    const Ref<genHeadDetails> head = make<genHeadDetails>();
};

}
