#pragma once

#include "toolkit/IOSScrollArea.h"
#include "toolkit/kit/ButtonListItem.h"
#include "toolkit/kit/Label.h"
#include "toolkit/kit/LabelListItem.h"
#include "toolkit/kit/SinglePageComps.h"

namespace game {

/** A scrolling list of text rows, sixteen per page. The selected row can show a message and buttons below it. */
class GroupList final : public kit::Component {
public:
    // Each field is a comma-separated list with one entry per cell or button.
    struct Columns {
        std::string labelName; // the records' keys
        std::string labelPosition;
        std::string labelWidth;
        std::string labelsColor = {};
    };
    struct Buttons {
        std::string btnName = {};
        std::string btnPosition = {};
        std::string btnPositionY = {};
        std::string btnWidth = {};
        std::string btnHeight = {};
        std::string btnSkin = {};
    };

    GroupList(Columns labelObj, Point scrollSize);

    /** The selected slot stays selected, even if it gets another record. */
    void setData(const Value& records);
    void setBtnObj(const Buttons& buttons);
    void setBkHeight(double height) { highlight->setHeight(height); }
    void setAlign(const std::string& align);
    void setLabelsSize(const std::string& size);

    /** The selected slot on the current page; -1 for none. */
    int selectedIndex() const { return selected; }
    void setSelectedIndex(int slot);
    Value selectedData() const { return selected < 0 ? Value() : rows[selected]->data(); }
    /** The row on the current page whose record has that value; null if there is none. */
    LabelListItem* getItemByNode(const std::string& key, const Value& value) const;

    bool selectedEnable = true;
    Handler<> onSelected; // also called when the selection is cleared
    Handler<int> onButton;
    Handler<> renderHandler; // called after every redraw

private:
    void redraw() override { changeData(); }
    void changeData();
    void showPager(double contentHeight);
    void onRow(int slot, LabelListItem&);
    void onHighlight();
    void onArrow(int side);
    void onRowButton(const std::string& index, kit::Button&) { onButton(Value(index).toInt()); }
    double listWidth() const { return size.x > 0 ? size.x : 920; }

    const Columns columns;
    const Point view;
    Value data;
    int page = 0;
    int selected = -1;

    const Ref<Sprite> content = make<Sprite>();
    const Ref<Bitmap> room; // transparent; takes drags beside the rows
    const Ref<IOSScrollArea> scrollArea = make<IOSScrollArea>();
    std::vector<Ref<LabelListItem>> rows;
    std::vector<Ref<kit::Image>> lines;
    const Ref<kit::Image> highlight = make<kit::Image>();
    const Ref<kit::Label> reviewLabel = make<kit::Label>();
    const Ref<ButtonListItem> buttonRow = make<ButtonListItem>();
    const Ref<SinglePageComps> pager = make<SinglePageComps>();
};

}
