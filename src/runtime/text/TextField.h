#pragma once

#include "TextLayout.h"
#include "runtime/display/DisplayObject.h"

namespace rt {

/**
 * Shows a text with markup. It is as large as its text until it is given a width or a height.
 * Pictures among the words are art by class name: `<img src='class_CIcon_wx'>`.
 */
class TextField : public DisplayObject {
public:
    /** Which edge stays fixed when a field that was given a size still resizes with its text. */
    enum class AutoSize { none, left, center, right };

    static constexpr double gutter = 2; // pixels around the text

    std::string htmlText;
    TextFormat format;
    AutoSize autoSize = AutoSize::none;
    bool wordWrap = false; // lines end at the width that was given
    bool multiline = false; // Enter begins a new line where the player types

    Signal<const std::string&> onLink; // a link was tapped; passes the text after "event:"

    /** The text without markup. */
    std::string text() const { return plainText(htmlText); }
    void setText(const std::string& text) { htmlText = escaped(text); }
    void appendText(std::string_view text) { htmlText += escaped(text); }

    double textWidth() const { return layout().width; }
    double textHeight() const { return layout().height; }

    /** Gives the field a size of its own; the letters are not stretched. */
    void setWidth(double width) override;
    void setHeight(double height) override;

    Rectangle bounds() const override { return boundsOf(layout()); }
    void paint(Canvas& canvas) const override;
    Cursor cursorAt(Point own) const override;
    void tapped(Point own) override;

    const PropertyTable& properties() const override;

protected:
    /** What the field shows, piece by piece. */
    virtual std::vector<TextBlock> content() const { return readMarkup(htmlText, format); }
    virtual void signText(Signature& signature) const;
    void signContent(Signature& signature) const override;

    const TextLayout& layout() const;
    /** The layout in its place within the bounds. */
    const TextLayout& placedLayout() const;
    /** Where the text begins. */
    virtual Point textAt() const;
    Rectangle boundsOf(const TextLayout& text) const;

private:
    std::string autoSizeName() const;
    void setAutoSizeName(const std::string& name);
    // Layout tables set these, but they have no effect here: all faces are available and always antialiased.
    bool embedFonts() const { return true; }
    void setEmbedFonts(bool) { }
    std::string antiAliasType() const { return "advanced"; }
    void setAntiAliasType(const std::string&) { }

    void makePictures(std::vector<TextBlock>& blocks) const;
    std::string linkAt(Point own) const;

    Point size; // 0 where none was given
    mutable std::unique_ptr<TextLayout> made;
    mutable Signature madeFrom;
    mutable std::vector<Ref<DisplayObject>> pictures; // in the order of the text; empty where there is no such art
};

}
