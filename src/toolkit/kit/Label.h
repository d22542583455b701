#pragma once

#include "Image.h"

#include "runtime/text/TextField.h"

namespace game::kit {

/** "center" and "right"; anything else is the left. */
TextAlign alignOf(std::string_view name);

/** A read-only text. */
class Label : public Image {
public:
    explicit Label(const Ref<TextField>& field = make<TextField>());

    Setting<std::string> text { this };
    Setting<bool> isHtml { this }; // the text holds markup
    Setting<std::uint32_t> color { this, 0xFFFFFF };
    Setting<double> size { this, 24 };
    Setting<std::string> align { this, "left" }; // in the label's width
    Setting<bool> bold { this };
    Setting<bool> wordWrap { this };

    const PropertyTable& properties() const override;

protected:
    void redraw() override;
    /** Fits the lines into the room: many are drawn smaller, and far too many run on in one paragraph. */
    virtual void placeLines(Point room);

    const Ref<TextField> field;

private:
    void placeText();
    bool shrinkLines(Point room);
};

}
