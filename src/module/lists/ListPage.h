#pragma once

#include "ListGrid.h"
#include "PressTracker.h"
#include "headerContain.h"

namespace game {

/** The stage of a list that has no more than titles, rows and the way back. */
class ListPage final : public Sprite {
public:
    ListPage(const ListGrid::Setup& setup, const std::vector<HeaderRender::Title>& titles);

    Handler<> onClose;
    Handler<int> onRow; // with its slot

    const Ref<ListGrid> grid;
    const Ref<headerContain> header;

private:
    void onTapAt(Point point);

    const Ref<DisplayObject> closeBut;
    const Ref<PressTracker> presses;
};

}
