#pragma once

#include "ListGrid.h"
#include "PressTracker.h"
#include "headerContain.h"

namespace game {

/** A full-screen list with only a header, rows and a back button. */
class ListPage final : public Sprite {
public:
    ListPage(const ListGrid::Setup& setup, const std::vector<HeaderRender::Title>& titles);

    Handler<> onClose;
    Handler<int> onRow; // called with the tapped slot

    const Ref<ListGrid> grid;
    const Ref<headerContain> header;

private:
    void onTapAt(Point point);

    const Ref<DisplayObject> closeBut;
    const Ref<PressTracker> presses;
};

}
