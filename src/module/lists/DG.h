#pragma once

#include "game.h"

#include <algorithm>
#include <string>
#include <vector>

namespace game {

/** The positions and sizes of a list's header and rows, in pixels. */
struct CfgList {
    int titleY = 0;
    int titleH = 60;
    int rowH = 60;
    int maxRowsOnePage = 32;
    int titleAndTableSpacing = -5; // negative: the header overlaps the rows
    int bottomMargin = 100; // the room for the buttons
};

struct DGColumn {
    std::string name = {}; // the title
    int column = 0; // its index in the list's table of columns
    std::string label = {}; // the property of a row that its cells show
    double widthRatio = 0; // share of the grid's width
    bool sortDescending = false;
};

/** A list's data grid: its sizes and its current page. */
struct DG {
    int W = 0;
    int DspW = 0; // the size of the viewport
    int DspH = 0;
    std::vector<DGColumn> columns;
    int rowH = 0;
    int maxRowsOnePage = 0;
    int maxDspRows = 0; // rows that fit into the viewport
    int maxPage = 0; // the number of pages
    int curPage = 0;
    int curPageRows = 0;
    int maxDataRows = 0;

    int firstRow() const { return curPage * maxRowsOnePage; }
    /** The slot on the current page of the row with this index; -1 if it is on another page. */
    int slotOf(int index) const
    {
        return index >= firstRow() && index < firstRow() + curPageRows ? index - firstRow() : -1;
    }
};

}
