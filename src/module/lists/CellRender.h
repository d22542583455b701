#pragma once

#include "IRowDB.h"

#include "runtime/display/Picture.h"
#include "runtime/text/TextFormat.h"

namespace game {

/** A text with a black outline, to be painted over a picture. */
Ref<Picture> outlinedText(const std::string& plain, const TextFormat& format);
/** A text for the brown background of the lists. In a dark colour, such as red, it has a lighter outline. */
Ref<Picture> legibleText(const std::string& markup, const TextFormat& format);

/** Paints one cell of a list's page. Its position is fixed, and it is reused for whichever row is at that position. */
class CellRender : public Object {
public:
    // The grid sets these before the first draw.
    int name = 0; // the column's index in the list's table of columns
    int x = 0;
    int y = 0;
    int W = 0;
    int H = 0;
    std::string label; // the property of the row to show
    int row = 0; // the slot on the page
    int column = 0; // the position in the grid

    /** Clears and repaints the cell. The grid may free `canvas` once it no longer shows it. */
    virtual void draw(const Ref<Picture>& canvas, const Ref<IRowDB>& data) = 0;
    /** Forgets the row, and cancels the loads and timers that would paint the cell later. */
    virtual void emptyData() { }

protected:
    /** Fills an area, relative to the cell's corner, with the lists' background. */
    void clear(Picture& canvas, const Rectangle& area) const;
    /** Replaces the cell's line of text. It is centred, and drawn smaller if it is too long. */
    void drawText(Picture& canvas, const std::string& markup, const TextFormat& format, double opacity = 1) const;
};

}
