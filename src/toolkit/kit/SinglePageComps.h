#pragma once

#include "Button.h"
#include "Label.h"

namespace game {

/** Turns pages: "2/5" between two arrows. */
class SinglePageComps final : public kit::Component {
public:
    SinglePageComps();

    /** From 0, and always one of the pages. */
    int pageIndex() const;
    void setPageIndex(int index);
    /** At least 1. */
    int maxPage() const { return std::max(pages, 1); }
    void setMaxPage(int count);

    kit::Setting<std::string> arrowSkin { this }; // points to the left
    Handler<int> clickHandler; // 0 for the left arrow, 1 for the right one

    /** Called automatically after every change. */
    void changeText();

private:
    void redraw() override;
    void onArrow(int side) { clickHandler(side); }

    const Ref<kit::Label> label = make<kit::Label>();
    const Ref<kit::Button> left = make<kit::Button>();
    const Ref<kit::Button> right = make<kit::Button>();
    int page = 0;
    int pages = 1;

public:
    // Of the text.
    kit::Setting<std::uint32_t>& color { label->color };
    kit::Setting<double>& size { label->size };
};

}
