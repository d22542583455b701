/*
 * Renders the registered art to PNG files for viewing. main makes one sheet for each file in
 * resources/art: Sheet first gives every named entry a place, using the sizes in the JSON, and
 * save then creates the objects and draws them with captions. A last picture shows a grid of
 * portraits. The path to resources is relative, so the working directory matters.
 */
#include "Portrait.h"
#include "runtime/art/Art.h"
#include "runtime/core/App.h"
#include "runtime/data/Json.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Canvas.h"
#include "runtime/display/Picture.h"
#include "runtime/display/Sprite.h"
#include "runtime/files/File.h"
#include "runtime/text/TextLayout.h"

#include <filesystem>
#include <iostream>

using namespace rt;

namespace {

constexpr double sheetWidth = 1900;
constexpr double gap = 14;
constexpr double captionHeight = 16;

/** Puts art side by side, row by row, each with its name under it. */
class Sheet {
public:
    void add(const std::string& name, const Value& row)
    {
        const double width = std::max(row["width"].toNumber(), 70.0), height = row["height"].toNumber();
        // Three pieces 600 wide start at 14, 628 and 1242; a fourth at 1856 would pass 1900 and
        // opens a new row. The height of the finished row is known by then, so y can move below
        // its tallest piece and the caption.
        if (x + width > sheetWidth) {
            x = gap;
            y += rowHeight + gap + captionHeight;
            rowHeight = 0;
        }
        places.push_back({ name, { x, y } });
        x += width + gap;
        rowHeight = std::max(rowHeight, height);
    }

    void save(const std::string& path) const
    {
        const Picture picture(sheetWidth, y + rowHeight + gap + captionHeight, false, 0x413131);
        Canvas canvas(picture);
        for (const auto& [name, at] : places) {
            const auto made = app().classes.get(name);
            // The class may yield a display object or a bare picture. The cast gives null for the
            // latter, which is then wrapped in a bitmap so that both can be drawn alike.
            auto object = Ref<DisplayObject>(dynamic_cast<DisplayObject*>(made.get()));
            if (!object)
                object = make<Bitmap>(Ref<Picture>(dynamic_cast<Picture*>(made.get())));
            object->x = at.x;
            object->y = at.y;
            canvas.draw(*object);
            const TextLayout text(name, { .font = "LXGW WenKai", .size = 11, .color = 0xD8C8A8 });
            canvas.drawText(text, { at.x, at.y + object->height() + 1 });
        }
        picture.savePng(path);
    }

private:
    struct Place {
        std::string name;
        Point at;
    };

    std::vector<Place> places;
    double x = gap;
    double y = gap;
    double rowHeight = 0;
};

void savePortraits(const std::string& path)
{
    constexpr int columns = 7, rows = 4;
    Picture picture(columns * sandbox::portraitSize, rows * sandbox::portraitSize, false);
    // Ids start at 1: i = 9 is id 10, in column 2 of row 1, both counted from 0.
    for (int i = 0; i < columns * rows; ++i)
        picture.draw(*sandbox::paintPortrait(i + 1),
            Point { double(i % columns * sandbox::portraitSize), double(i / columns * sandbox::portraitSize) });
    picture.savePng(path);
}

}

/** Saves pictures of all art sheets and of some portraits, to be looked at: showArt FOLDER */
int main(int count, char** arguments)
{
    if (count != 2) {
        std::cerr << "showArt FOLDER\n";
        return 2;
    }
    const std::filesystem::path folder = arguments[1];
    std::filesystem::create_directories(folder);
    // save looks up classes through app(), so the App and the registered art have to exist before
    // the first sheet is saved.
    App app;
    registerArt();
    for (const auto& file : std::filesystem::directory_iterator("resources/art")) {
        Sheet sheet;
        for (const auto& [name, row] : readJson(readFile(file.path())).fields())
            sheet.add(name.toText(), row);
        sheet.save(folder / file.path().stem().concat(".png"));
    }
    savePortraits(folder / "portraits.png");
}
