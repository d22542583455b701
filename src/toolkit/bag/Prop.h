#pragma once

#include "StructPropData.h"

#include "app/CUi.h"
#include "runtime/display/Bitmap.h"
#include "toolkit/Releasable.h"

namespace game {

/** A cell with the picture of a prop and how many there are: one of a grid, or one that stands alone. */
class Prop final : public CUi, public Releasable {
public:
    // Pixels.
    static constexpr int W = 84;
    static constexpr int H = 84;

    Prop() { Prop::init(); }

    void init() override;
    void release() override;
    void refresh() override;

    /** The cell's own record, which always matches what it shows. */
    const Ref<StructPropData>& data() const { return _data; }
    /** Copies the record. Without one the cell is empty. */
    void setData(const Ref<StructPropData>& data);

    /** Reset whenever the cell gets new data. */
    bool isSelected() const { return frame->visible; }
    void setIsSelected(bool isSelected) { frame->visible = isSelected; }

    /** The address of the picture; empty for none. */
    const std::string& icon() const { return iconBitmap->name; }

    Point nowPoint; // the corner on the stage, as a grid's last touch has found it

private:
    void onPropConf(const Value& answers);
    void showIcon(const std::string& path);
    void onIcon(const Value& picture, const Ref<WebRequest>& request);
    void onNoIcon(const std::string& message, const Ref<WebRequest>& request);
    void showPicture();
    void showCount(const std::string& text);

    const Ref<StructPropData> _data = make<StructPropData>();
    Value Data_PropConf; // the settings of all props
    Ref<DisplayObject> frame;
    Ref<Bitmap> iconBitmap = make<Bitmap>(); // its name is the address of its picture
    Ref<Bitmap> count = make<Bitmap>(); // its name is its text
    int urlNum = 0; // the load that the cell waits for
};

}
