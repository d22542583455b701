#pragma once

#include "toolkit/ScreenFrame.h"
#include "toolkit/ScrollCanvas.h"
#include "toolkit/button.h"

namespace game {

/**
 * The page that the codex and the honours share: a grid of squares, the percentage earned, and a strip that describes
 * the selected square.
 */
class CollectionPage final : public Sprite {
public:
    static constexpr int square = 84;

    CollectionPage(
        const std::string& title, const Rectangle& gridWindow, const std::string& actionLabel, const Handler<>& onBack);

    void showShare(const std::string& percent);
    /** No cell removes the selection frame. */
    void select(const std::optional<Rectangle>& cell);
    /** Hides the button. The mark, a language key, stands in its place. */
    void describe(const std::string& markup, const char* mark = nullptr);

    const Ref<ScreenFrame> frame;
    const Ref<ScrollCanvas> grid;
    const Ref<button> action = make<button>();

private:
    Ref<ValueBand> share;
    Ref<ScrollCanvas> strip;
    Ref<DisplayObject> selection;
};

}
