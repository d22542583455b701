/*
 * Builds a page of captioned cells and finds those that look different from a stored picture.
 * add() puts content on a gradient, with its caption below, in the next free cell; changes() draws
 * the whole page, saves it, and then compares it cell by cell. Captions and cells share their
 * order, so a cell's number also finds its caption.
 */
#include "Gallery.h"

#include "runtime/display/PictureFile.h"
#include "runtime/display/Shape.h"
#include "runtime/files/File.h"
#include "runtime/text/TextField.h"

#include <filesystem>

namespace rt {

namespace {

Ref<Shape> ground()
{
    const auto shape = make<Shape>();
    const double right = Gallery::cellWidth;
    shape->setFill(Paint::linear({}, { right, 0 }, { { 0, 0x203040 }, { 0.5, 0x7A6A50 }, { 1, 0xE8E0D0 } }));
    shape->addRectangle({ 1, 1, right - 2, Gallery::contentHeight - 2 });
    return shape;
}

// Cells fill rows of eight: cell 10 is in column 2 of row 1, at (240, 100). The division must stay
// one of integers, to drop the column.
Point placeOf(int cell)
{
    return { double(cell % Gallery::columns * Gallery::cellWidth),
        double(cell / Gallery::columns * Gallery::cellHeight) };
}

/** The mean difference of the channels in one cell, from 0 to 255. */
double difference(const Picture& one, const Picture& other, int cell)
{
    // Only the content's 80 rows count; the caption in the 20 below them may look different.
    const auto [left, top] = placeOf(cell);
    double sum = 0;
    for (int y = 0; y < Gallery::contentHeight; ++y)
        for (int x = 0; x < Gallery::cellWidth; ++x)
            for (const int shift : { 0, 8, 16 }) {
                const auto channel = [&](const Picture& picture) {
                    return double(picture.pixel(int(left) + x, int(top) + y) >> shift & 255);
                };
                sum += std::abs(channel(one) - channel(other));
            }
    return sum / (3 * Gallery::contentHeight * Gallery::cellWidth);
}

}

void Gallery::add(const std::string& caption, const Ref<DisplayObject>& content)
{
    const auto cell = make<Sprite>();
    // The number of captions is the new cell's number, so the caption must be added after this.
    const auto place = placeOf(int(captions.size()));
    cell->x = place.x;
    cell->y = place.y;
    cell->add(ground());
    cell->add(content);
    const auto label = make<TextField>();
    label->htmlText = caption;
    label->format = { .size = 12, .color = 0xFFFFFF };
    label->y = contentHeight;
    cell->add(label);
    page->add(cell);
    captions.push_back(caption);
}

std::vector<std::string> Gallery::changes(const std::string& name) const
{
    // The last cell's row sets the height: nine cells need two rows, 200 pixels.
    const auto picture = make<Picture>(columns * cellWidth, placeOf(int(captions.size()) - 1).y + cellHeight, false);
    picture->draw(*page);
    std::filesystem::create_directories("build/gallery");
    picture->savePng("build/gallery/" + name + ".png");

    // Without a stored picture, every cell counts as changed, and the saved page can become the
    // first reference.
    const auto former = readPicture(readFile("tests/gallery/" + name + ".png"));
    std::vector<std::string> changed;
    for (int cell = 0; cell < int(captions.size()); ++cell)
        if (constexpr double unseen = 0.5; !former || difference(*picture, *former, cell) > unseen)
            changed.push_back(captions[cell]);
    return changed;
}

}
