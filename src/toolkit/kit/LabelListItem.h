#pragma once

#include "Setting.h"

#include "runtime/display/Bitmap.h"

namespace game {

/**
 * A row of texts from a record, painted into one picture. Its settings are comma-separated lists with an entry for each
 * text.
 */
class LabelListItem final : public kit::Component {
public:
    LabelListItem();

    // These take effect with the next redrawing, as the row's size does.
    std::string labelName; // the record's keys
    std::string position; // each text's x
    std::string labelWidth; // a text without one doesn't show

    kit::Setting<std::string> labelsColor { this }; // white where there is none
    kit::Setting<std::string> labelsSize { this, "24" };
    kit::Setting<std::string> allLabelAlign { this, "center" }; // of each text in its width

    const Value& data() const { return shown; }
    /** The values may hold markup. One that is missing shows as 0. */
    void setData(const Value& data);

    bool selected = false; // changes with each click
    Handler<LabelListItem&> clickHandler;

    void setWidth(double width) override { size.x = width; }
    void setHeight(double height) override { size.y = height; }

private:
    void redraw() override;
    void drawText(const Value& text, double x, double width, double color);
    void onClick();

    Value shown;
    Ref<Bitmap> row = make<Bitmap>();
};

}
