#pragma once

#include "game.h"
#include "runtime/display/Sprite.h"

namespace game {

/** The title of one column, with the arrow that shows how the list is sorted by it. */
class HeaderRender final : public Sprite {
public:
    struct Title {
        std::string textField;
        int labelIndex = 0; // the column's index in the list's table of columns
        double widthRatio = 0; // of the header's width
        std::optional<int> labelOffX = {}; // where the text begins; without, it stands in the middle
        bool restsDescending = false; // its direction while another title is chosen; a tap turns that around
        std::string helpBut = {}; // the art of a button at its right end
        double buttonRatio = 1;
    };

    HeaderRender(const Title& title, Point size);

    const Title data;
    const Point size;
    bool curSortDesc = false;
    Ref<DisplayObject> button;

    void setSelectMark(bool isSelectMark);

private:
    const Ref<DisplayObject> arrow;
};

/** The row of titles above a list. Its owner tells it of taps. Positions count the titles from 0. */
class headerContain final : public Sprite {
public:
    headerContain(const std::vector<HeaderRender::Title>& titles, Point size);

    Handler<int, int> callBackSelectTitle; // with the position and the `labelIndex`, when the direction has turned
    Handler<int> callBackTitleButton; // with the `labelIndex`

    /** Takes a tap at a point of the parent. False when that lies outside. */
    bool tap(Point point);
    HeaderRender& titleAt(int position) const { return *headers.at(position); }
    int curSelectIndex() const { return selected; }

    void setSelectStatusByColumnIndex(int position);
    /** The arrows follow with the next choice. */
    void setSelectSortStatusByColumnIndex(int position, bool descending) { titleAt(position).curSortDesc = descending; }
    bool getColumnSortStatusByColumnIndex(int position) const { return titleAt(position).curSortDesc; }
    /** Marks the title that the list is sorted by, or none for -1. All others rest. */
    void showSort(int position, bool descending);

private:
    void choose(int position);

    std::vector<Ref<HeaderRender>> headers;
    int selected = 0;
};

}
