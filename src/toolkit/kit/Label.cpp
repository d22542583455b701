/*
 * Shows a text, with or without a skin behind it, and fits it to the control's size. Each redraw
 * sets the format and the text before it measures them. A single line is shrunk to the width and
 * centred, while wrapped text is tried at smaller and smaller scales until its lines fit the
 * height.
 */
#include "Label.h"

#include "CompConfig.h"

#include "runtime/core/PropertyTable.h"
#include "toolkit/FittedText.h"

namespace game::kit {

namespace {

constexpr double skinEdge = 8;

}

TextAlign alignOf(std::string_view name)
{
    return name == "center" ? TextAlign::center : name == "right" ? TextAlign::right : TextAlign::left;
}

Label::Label(const Ref<TextField>& field)
    : field(field)
{
    add(field);
}

const PropertyTable& Label::properties() const
{
    static const PropertyTable table(Image::properties(),
        { { "text", &Label::text }, { "isHtml", &Label::isHtml }, { "color", &Label::color }, { "size", &Label::size },
            { "align", &Label::align }, { "bold", &Label::bold }, { "wordWrap", &Label::wordWrap } });
    return table;
}

void Label::redraw()
{
    Image::redraw();
    field->format
        = { .font = CompConfig::labelFont, .size = *size, .color = *color, .bold = *bold, .align = alignOf(*align) };
    field->wordWrap = wordWrap;
    if (isHtml)
        field->htmlText = *text;
    else if (field->text() != *text)
        field->setText(*text);
    placeText();
}

/** Fits a single line into the width, centres it vertically, and keeps the text off the edges of a skin. */
void Label::placeText()
{
    // The plain name `size` means the font size here.
    const auto [width, height] = Component::size;
    const double edge = back ? skinEdge : 0;
    field->x = edge;
    if (wordWrap) {
        field->y = edge;
        placeLines({ width - 2 * edge, height - 2 * edge });
        return;
    }
    shrinkText(*field, width - 2 * edge);
    field->setHeight(0);
    // A text 30 high in a label of 40 starts at 5; one that is higher than the label starts at 0.
    field->y = std::max(0.0, (height - field->height()) / 2);
}

void Label::placeLines(Point room)
{
    // Markup keeps its breaks. If the second try fails too, the text stays at the smallest scale
    // tried.
    if (!shrinkLines(room) && !isHtml) {
        field->setText(withoutBreaks(*text));
        shrinkLines(room);
    }
    field->setHeight(room.y);
}

/** False if the lines are still too many. */
bool Label::shrinkLines(Point room)
{
    for (int percent = 100; percent >= 100 * smallestScale; percent -= 5) {
        field->scaleX = field->scaleY = percent / 100.0;
        field->setWidth(room.x); // a smaller text has longer lines
        // Without a height there is no limit, so the full size is taken at once. The text's height
        // is measured unscaled: 120 at 80 percent takes up 96.
        if (room.y <= 0 || (field->textHeight() + 2 * TextField::gutter) * field->scaleY <= room.y)
            return true;
    }
    return false;
}

}
