/*
 * Builds a row of buttons from comma-separated lists and reuses those it made before. Each redraw
 * makes the missing buttons, displays one for each label, then hands out skins, places and sizes.
 * A click reports the button's name, which is its index as text.
 */
#include "ButtonListItem.h"

namespace game {

void ButtonListItem::changeList()
{
    const auto labels = kit::commaList(btnName), skins = kit::commaList(btnSkin);
    makeButtons(labels.size());
    // The vector still holds the buttons taken off here: three labels after five show three and
    // keep two for later.
    removeAll();
    for (std::size_t i = 0; i < labels.size(); ++i) {
        buttons[i]->label = labels[i].toText();
        add(buttons[i]);
    }
    for (std::size_t i = 0; i < buttons.size() && skins.size() > 0; ++i)
        buttons[i]->skin = skins[i].toText();
    if (!position->empty() && !btnWidth->empty() && !btnHeight->empty())
        placeButtons();
    // Otherwise the buttons would wait for their own queued redraws.
    for (const auto& button : buttons)
        button->redrawNow();
}

void ButtonListItem::makeButtons(std::size_t count)
{
    while (buttons.size() < count) {
        const auto button = make<kit::Button>();
        button->name = std::to_string(buttons.size());
        button->clickHandler = handler(this, &ButtonListItem::onButton);
        buttons.push_back(button);
    }
}

void ButtonListItem::placeButtons()
{
    const auto x = kit::commaList(position), y = kit::commaList(positionY);
    const auto widths = kit::commaList(btnWidth), heights = kit::commaList(btnHeight);
    for (std::size_t i = 0; i < buttons.size(); ++i) {
        auto& button = *buttons[i];
        button.x = x[i].toInt();
        if (y.size() > 0)
            button.y = y[i].toInt();
        button.setWidth(widths[i].toInt());
        button.setHeight(heights[i].toInt());
    }
}

}
