#pragma once

#include "IRowDB.h"

#include "runtime/display/Picture.h"
#include "runtime/text/TextFormat.h"

namespace game {

/** Paints one cell of a list's page. It keeps its place for life, and shows whatever row stands there. */
class CellRender : public Object {
public:
    // The grid sets these before the first draw.
    int name = 0; // the column's index in the list's table of columns
    int x = 0;
    int y = 0;
    int W = 0;
    int H = 0;
    std::string label; // the property of the row to show
    int row = 0; // on the page
    int column = 0; // in the grid

    /** Clears the cell and paints it anew. The grid frees a page that it no longer shows. */
    virtual void draw(const Ref<Picture>& canvas, const Ref<IRowDB>& data) = 0;
    /** Forgets the row, and ends whatever would paint the cell later. */
    virtual void emptyData() { }

protected:
    /** Fills an area, told from the cell's corner, with the background of the lists. */
    void clear(Picture& canvas, const Rectangle& area) const;
    /** Replaces the cell's line of text. It stands in the middle, and one that is too long loses its end. */
    void drawText(Picture& canvas, const std::string& markup, const TextFormat& format, double opacity = 1) const;
};

}
