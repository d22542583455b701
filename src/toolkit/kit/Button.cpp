/*
 * Draws a skin with a label on it and turns touches into skin frames and clicks. Presses and
 * changed settings only store state and ask for a redraw. The redraw lets Image build and stretch
 * the skin, picks the frame, formats the caption and places it last, because placing measures the
 * finished text. A selected button swallows clicks unless it has several states; then each click
 * swaps its look before the handler runs.
 */
#include "Button.h"

#include "CompConfig.h"

#include "runtime/core/App.h"
#include "runtime/core/PropertyTable.h"
#include "runtime/display/GlowFilter.h"

namespace game::kit {

namespace {

constexpr double pressedTime = 150; // milliseconds that a short touch shows
constexpr double labelGap = 10; // on each side of a label that the button grows with

}

Button::Button()
{
    mouseChildren = false;
    add(caption);
    onPress.add(handler(this, &Button::onPressed));
    onTap.add(handler(this, &Button::onClicked));
}

const PropertyTable& Button::properties() const
{
    static const PropertyTable table(Image::properties(),
        { { "label", &Button::label }, { "labelSize", &Button::labelSize }, { "labelColors", &Button::labelColors },
            { "labelStroke", &Button::labelStroke }, { "labelBold", &Button::labelBold },
            { "labelMargin", &Button::labelMargin }, { "autoSize", &Button::autoSize },
            { "isMultiState", &Button::isMultiState }, { "selected", &Button::selected, &Button::setSelected } });
    return table;
}

void Button::setSelected(bool selected)
{
    if (std::exchange(isSelected, selected) == selected)
        return;
    currentLook = 1;
    redrawLater();
}

void Button::onPressed()
{
    isPressed = true;
    redrawLater();
    app().clock.after(pressedTime, handler(this, &Button::showReleased));
}

void Button::showReleased()
{
    isPressed = false;
    redrawLater();
}

void Button::onClicked()
{
    if (isSelected && !isMultiState)
        return;
    if (isSelected) {
        // Swaps the two looks: 3 - 1 = 2 and 3 - 2 = 1.
        currentLook = 3 - currentLook;
        redrawLater();
    }
    clickHandler(*this);
}

// Once selected, a press no longer matters: look 1 gives frame 2 and look 2 gives frame 3.
int Button::frame() const { return isSelected ? 1 + currentLook : isPressed ? 2 : 1; }

void Button::redraw()
{
    Image::redraw();
    showFrame(frame());
    const auto colors = commaList(labelColors);
    // Frames count from 1, entries from 0. With two colours, frame 3 asks for entry 2, finds none
    // and takes entry 0.
    const auto color = colors[frame() - 1].otherwise(colors[0]);
    caption->htmlText = *label;
    caption->format = { .font = CompConfig::buttonFont,
        .size = *labelSize,
        .color = static_cast<std::uint32_t>(color.toInt()),
        .bold = *labelBold };
    caption->filters.clear();
    if (!labelStroke->empty())
        caption->filters = { make<GlowFilter>(Value(*labelStroke).toInt(), 3, 10) };
    placeLabel();
}

/** In the middle, and no wider than the button. */
void Button::placeLabel()
{
    const auto margin = commaList(labelMargin);
    const auto side = [&](int number) { return margin[number].toNumber(); };
    // Back to full size first, or the shrinking of the last redraw would distort the width
    // measured next.
    caption->scaleX = caption->scaleY = 1;
    const double needed = caption->width(), sides = side(0) + side(2);
    // Without margins, a text 100 wide on a skin 80 wide stretches the skin to 100 + 2 * 10 = 120.
    // A skin that is wide enough keeps its width.
    if (back && autoSize && size.x <= 0)
        back->setWidth(std::max(back->width(), needed + sides + 2 * labelGap));
    const double width = (back ? back->width() : std::max(size.x, needed + sides)) - sides;
    const double height = (back ? back->height() : std::max(size.y, caption->height())) - side(1) - side(3);
    if (needed > width)
        caption->scaleX = caption->scaleY = width / needed;
    caption->x = side(0) + (width - caption->width()) / 2;
    caption->y = side(1) + (height - caption->height()) / 2;
}

}
