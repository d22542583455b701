/*
 * Paints the values that a record has under the listed keys into one picture, so a row needs a
 * single bitmap however many texts it shows. Keys, places, widths and colours belong together by
 * their position in the lists. A click flips the selected flag before the handler is called.
 */
#include "LabelListItem.h"

#include "CompConfig.h"
#include "Label.h"

#include "runtime/display/Picture.h"
#include "toolkit/FittedText.h"

namespace game {

namespace {

constexpr double textTop = 10;
constexpr double textHeight = 40;

}

LabelListItem::LabelListItem()
{
    add(row);
    onTap.add(handler(this, &LabelListItem::onClick));
}

void LabelListItem::setData(const Value& data)
{
    shown = data;
    redrawLater();
}

void LabelListItem::onClick()
{
    selected = !selected;
    clickHandler(*this);
}

void LabelListItem::redraw()
{
    if (!shown || labelName.empty())
        return;
    // A new picture for each redraw, so nothing of the former texts shows through. Without places
    // or widths it stays blank.
    row->picture = make<Picture>(size.x, size.y);
    if (position.empty() || labelWidth.empty())
        return;
    const auto keys = kit::commaList(labelName), colors = kit::commaList(labelsColor);
    const auto places = kit::commaList(position), widths = kit::commaList(labelWidth);
    for (std::size_t i = 0; i < keys.size(); ++i)
        if (const int width = widths[i].toInt(); width > 0)
            drawText(shown[keys[i]], places[i].toInt(), width, colors[i].toNumber(0xFFFFFF));
}

void LabelListItem::drawText(const Value& text, double x, double width, double color)
{
    const auto field = make<TextField>();
    field->htmlText = text.isAbsent() ? "0" : text.toText();
    field->format = { .font = CompConfig::labelFont,
        .size = Value(*labelsSize).toNumber(),
        .color = static_cast<std::uint32_t>(color),
        .align = kit::alignOf(*allLabelAlign) };
    const double scale = scaleToFit(field->textWidth() + 2 * TextField::gutter, width);
    // Made wider by what the scale takes away, so that the alignment holds: at scale 0.5 a width
    // of 100 needs a field of 200.
    field->setWidth(width / scale);
    field->setHeight(textHeight);
    // Centres a shrunk text in its line: at scale 0.5 the field is drawn 20 high and starts at 10
    // + 0.5 * 40 / 2 = 20.
    row->picture->draw(*field, { .a = scale, .d = scale, .tx = x, .ty = textTop + (1 - scale) * textHeight / 2 });
}

}
