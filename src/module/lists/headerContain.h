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
        double widthRatio = 0; // share of the header's width
        std::optional<int> labelOffX = {}; // the text's x; centred if empty
        bool restsDescending = false; // its direction while another title is selected; a tap reverses it
        std::string helpBut = {}; // the art of an optional button at its right end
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

/** The row of titles above a list. Its owner passes taps to it. A "position" is a title's index. */
class headerContain final : public Sprite {
public:
    headerContain(const std::vector<HeaderRender::Title>& titles, Point size);

    Handler<int, int> callBackSelectTitle; // called with position and `labelIndex`, after the direction is reversed
    Handler<int> callBackTitleButton; // called with `labelIndex`

    /** Handles a tap at a point in the parent. Returns false if the point is outside the header. */
    bool tap(Point point);
    HeaderRender& titleAt(int position) const { return *headers.at(position); }
    int curSelectIndex() const { return selected; }

    void setSelectStatusByColumnIndex(int position);
    /** The arrow is updated only at the next selection. */
    void setSelectSortStatusByColumnIndex(int position, bool descending) { titleAt(position).curSortDesc = descending; }
    bool getColumnSortStatusByColumnIndex(int position) const { return titleAt(position).curSortDesc; }
    /** Marks the title that the list is sorted by, or none for -1, and resets the directions of the others. */
    void showSort(int position, bool descending);

private:
    void choose(int position);

    std::vector<Ref<HeaderRender>> headers;
    int selected = 0;
};

}
