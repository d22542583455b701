#pragma once

#include "TextField.h"
#include "runtime/display/Sprite.h"

namespace rt {

/**
 * A text that grows paragraph by paragraph, like a chat record. Only what is new is laid out.
 * Each paragraph is a text field in `children()`.
 */
class TextFlow final : public Sprite {
public:
    TextFormat format; // for the paragraphs that are added from now on
    bool wordWrap = true; // likewise

    Signal<const std::string&> onLink; // as of a text field

    void append(const std::string& markup);
    /** Takes away all paragraphs but the first ones. */
    void clear(std::size_t kept = 0);

    double textWidth() const;
    double textHeight() const;

    // A size of its own, as for a text field.
    void setWidth(double width) override;
    void setHeight(double height) override;
    Rectangle bounds() const override;

private:
    TextField& fieldAt(std::size_t number) const { return dynamic_cast<TextField&>(*children()[number]); }
    void placeFrom(std::size_t number);
    void tellLink(const std::string& text) { onLink(text); }

    Point size; // 0 where none was given
};

}
