#pragma once

#include "game.h"

#include <algorithm>
#include <string>
#include <vector>

namespace game {

/** Where a list has its header and its rows, in pixels. */
struct CfgList {
    int titleY = 0;
    int titleH = 60;
    int rowH = 60;
    int maxRowsOnePage = 32;
    int titleAndTableSpacing = -5; // below 0, the rows begin under the header
    int bottomMargin = 100; // the room for the buttons
};

struct DGColumn {
    std::string name = {}; // the title
    int column = 0; // its index in the list's table of columns
    std::string label = {}; // the property of a row that its cells show
    double widthRatio = 0; // of the grid's width
    bool sortDescending = false;
};

/** The sizes of a list's grid, and the page that it is on. */
struct DG {
    int W = 0;
    int DspW = 0; // the window through which the rows are seen
    int DspH = 0;
    std::vector<DGColumn> columns;
    int rowH = 0;
    int maxRowsOnePage = 0;
    int maxDspRows = 0; // that fit into the window
    int maxPage = 0; // how many there are
    int curPage = 0;
    int curPageRows = 0;
    int maxDataRows = 0;

    int firstRow() const { return curPage * maxRowsOnePage; }
    /** Where on the page the row of this index stands; -1 when it is on another one. */
    int slotOf(int index) const
    {
        return index >= firstRow() && index < firstRow() + curPageRows ? index - firstRow() : -1;
    }
};

}
