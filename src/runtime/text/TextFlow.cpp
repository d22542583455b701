/*
 * Stacks one text field per paragraph and measures the whole from them. append() adds and places
 * just the new one, while setWidth() can change all line breaks and so places everything again
 * from the top. textHeight() relies on these positions.
 */
#include "TextFlow.h"

namespace rt {

void TextFlow::append(const std::string& markup)
{
    const auto paragraph = make<TextField>();
    paragraph->htmlText = markup;
    paragraph->format = format;
    paragraph->wordWrap = wordWrap;
    paragraph->onLink.add(handler(this, &TextFlow::tellLink));
    // Must come before placing, which lays out the text. A width of 0 leaves the paragraph as wide
    // as its text.
    paragraph->setWidth(size.x);
    add(paragraph);
    placeFrom(children().size() - 1);
}

void TextFlow::clear(std::size_t kept)
{
    // Removing from the end leaves the kept paragraphs where they are.
    while (children().size() > kept)
        remove(*children().back());
}

/** Positions the paragraphs from this one on. */
void TextFlow::placeFrom(std::size_t number)
{
    for (; number < children().size(); ++number) {
        auto& paragraph = fieldAt(number);
        const auto* before = number ? &fieldAt(number - 1) : nullptr;
        // A paragraph at 0 that is 30 high with a leading of 2 puts the next at 32.
        paragraph.y = before ? before->y + before->textHeight() + before->format.leading : 0;
    }
}

double TextFlow::textWidth() const
{
    double widest = 0;
    for (std::size_t number = 0; number < children().size(); ++number)
        widest = std::max(widest, fieldAt(number).textWidth());
    return widest;
}

double TextFlow::textHeight() const
{
    const auto count = children().size();
    return count ? fieldAt(count - 1).y + fieldAt(count - 1).textHeight() : 0;
}

void TextFlow::setWidth(double width)
{
    size.x = width;
    for (const auto& paragraph : children())
        paragraph->setWidth(width);
    placeFrom(0);
}

void TextFlow::setHeight(double height) { size.y = height; }

Rectangle TextFlow::bounds() const
{
    constexpr double gutters = 2 * TextField::gutter;
    return { 0, 0, size.x > 0 ? size.x : textWidth() + gutters, size.y > 0 ? size.y : textHeight() + gutters };
}

}
