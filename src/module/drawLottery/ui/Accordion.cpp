/*
 * Stacks sections under their headers and animates the change from one open section to another. A
 * tap records the new and the old index and starts a ticker, which calls `updating` every 40 ms
 * until the new content has nearly its full height. Then `updated` sets the exact final positions.
 * During the animation, clipping at the next header makes contents seem to slide out from under
 * it.
 */
#include "Accordion.h"

#include "app/ConstInfo.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/ValueBand.h"

namespace game {

namespace {

constexpr int SPEED = 60; // pixels per tick
constexpr auto ICON = "icon";

TextFormat headerFormat(double size)
{
    return { .font = ConstInfo::font_minijiantie.fontName, .size = size, .color = 0xFFE9B0, .letterSpacing = 5 };
}

}

class Accordion::Ticker final : public Object {
public:
    explicit Ticker(Accordion& owner)
        : owner(owner)
    {
        app().clock.every(40, handler(this, &Ticker::tick));
    }

private:
    void tick()
    {
        if (owner.updating())
            std::erase_if(owner.tickers, [this](const auto& ticker) { return ticker.get() == this; });
    }

    Accordion& owner;
};

Accordion::Accordion(Point size)
    : size(size)
{
}

void Accordion::addContent(const std::string& title, const Ref<DisplayObject>& content)
{
    const int index = numItems();
    const auto header = createHeader(title);
    header->name = "header" + std::to_string(index);
    header->onTap.add(handler(this, &Accordion::onClickHeader, index));
    content->name = "content" + std::to_string(index);
    add(header);
    add(content);
    sections.push_back({ header, content });
    setOpenLook(index, false);
    // While all is folded, the height is that of the headers: 150 for three sections.
    realHeight = numItems() * headerHeight;
    updated();
}

Ref<Sprite> Accordion::createHeader(const std::string& title) const
{
    const auto header = make<TapCanvas>(Point { size.x, headerHeight + 10 });
    header->mouseChildren = false;
    header->paintArt("CDsp_Spr_Line", { 0, headerHeight - 3, size.x, 0 });
    const auto written = header->paintText(title, headerFormat(26), { 0, 0, size.x, headerHeight });
    const auto marker = make<ValueBand>(Rectangle { written.x + written.width, 0, 0, headerHeight }, headerFormat(16));
    marker->setText("&gt;&gt;");
    marker->name = ICON;
    header->add(marker);
    return header;
}

void Accordion::setOpenLook(int index, bool isOpen)
{
    getHeaderAt(index)->alpha = isOpen ? 1 : 0.5;
    getHeaderAt(index)->child(ICON)->visible = !isOpen;
}

void Accordion::onClickHeader(int index)
{
    if (index == selected)
        return;
    // On the first tap `oldIndex` stays -1, which tells `updating` that there is no section to
    // fold.
    oldIndex = std::exchange(selected, index);
    if (oldIndex >= 0)
        setOpenLook(oldIndex, false);
    setOpenLook(selected, true);
    tickers.push_back(make<Ticker>(*this));
}

bool Accordion::updating()
{
    getContentAt(selected)->visible = true;
    if (oldIndex < 0) {
        realHeight += SPEED;
        // The headers below the opened section slide down with the growing height. With three
        // sections and the first one opening, the first step makes the height 210 and puts header
        // 1 at (1 - 3) * 50 + 210 = 110, which is 60 below its old place.
        for (int i = selected + 1; i < numItems(); ++i)
            moveSection(i, (i - numItems()) * headerHeight + realHeight);
    } else {
        // Only the headers between the two sections move: up if the new section is the lower one,
        // down if it is the upper one. From section 0 to 2, headers 1 and 2 move up.
        for (int i = std::min(oldIndex, selected) + 1; i <= std::max(oldIndex, selected); ++i)
            moveSection(i, getHeaderAt(i)->y + (selected > oldIndex ? -SPEED : SPEED));
        clipContent(oldIndex, size.y);
    }
    // Stops within one header's height of the goal. For a size of 460 and three sections the
    // content height is 310, so the steps 60, 120, 180 and 240 go on and 300 ends it; `updated`
    // adds the last 10 pixels.
    if (clipContent(selected, oldIndex < 0 ? realHeight : size.y) <= contentHeight() - headerHeight)
        return false;
    updated();
    clipContent(selected, size.y);
    return true;
}

void Accordion::moveSection(int index, double top)
{
    getHeaderAt(index)->y = top;
    getContentAt(index)->y = top + headerHeight;
}

double Accordion::clipContent(int index, double bottom)
{
    const auto& content = getContentAt(index);
    const double height = (index + 1 < numItems() ? getHeaderAt(index + 1)->y : bottom) - content->y;
    // The clip never gets a negative height, but the caller receives the unclamped value.
    content->clipRectangle = Rectangle { 0, 0, size.x, std::max(height, 0.0) };
    return height;
}

void Accordion::updated()
{
    double top = 0;
    for (int i = 0; i < numItems(); ++i) {
        moveSection(i, top);
        getContentAt(i)->visible = i == selected;
        top += headerHeight + (i == selected ? contentHeight() : 0);
    }
}

}
