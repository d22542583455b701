/*
 * Shows marked-up text with pictures among the words. layout() makes blocks, pictures and line
 * breaks, and keeps them until the signature from signText() changes. placedLayout() builds on it,
 * aligning the text and moving the pictures to their places; painting and finding links start from
 * there. The kept layout and pictures are mutable and belong together, so they are renewed only in
 * layout().
 */
#include "TextField.h"

#include "runtime/art/Art.h"
#include "runtime/core/App.h"
#include "runtime/core/PropertyTable.h"
#include "runtime/display/Canvas.h"
#include "runtime/display/Writings.h"

#include <cairo.h>

namespace rt {

namespace {

constexpr double pictureSize = 24; // pixels each way, where the markup gives no other
constexpr double largestPicture = 128;
constexpr std::string_view artPrefix = "class_";
constexpr std::string_view eventPrefix = "event:";

// In the order of the AutoSize values, as both conversions cast between value and index.
constexpr const char* autoSizes[] = { "none", "left", "center", "right" };

/** Null unless the source names art. Players write markup too, so it must not be able to create any other class. */
Ref<DisplayObject> artOf(std::string_view source)
{
    const std::string name(source.starts_with(artPrefix) ? source.substr(artPrefix.size()) : "");
    return isArt(name) ? app().classes.get<DisplayObject>(name) : nullptr;
}

/** The share of the spare width that lies left of the text. */
double shareOnTheLeft(TextField::AutoSize autoSize)
{
    // The right edge stays fixed when all the spare width lies on the left, hence 1 for `right`.
    return autoSize == TextField::AutoSize::center ? 0.5 : autoSize == TextField::AutoSize::right ? 1 : 0;
}

/** Long lists show only a few rows, and drawing text is slow, so rows outside are skipped. */
bool isOutside(const Rectangle& area, const Rectangle& seen)
{
    const double margin = area.height; // letters may reach out of their lines
    return area.x > seen.x + seen.width + margin || area.y > seen.y + seen.height + margin
        || area.x + area.width < seen.x - margin || area.y + area.height < seen.y - margin;
}

}

const PropertyTable& TextField::properties() const
{
    // One table serves all fields and builds on the inherited properties.
    static const PropertyTable table(DisplayObject::properties(),
        {
            { "htmlText", &TextField::htmlText },
            { "text", &TextField::text, &TextField::setText },
            { "wordWrap", &TextField::wordWrap },
            { "multiline", &TextField::multiline },
            { "autoSize", &TextField::autoSizeName, &TextField::setAutoSizeName },
            { "embedFonts", &TextField::embedFonts, &TextField::setEmbedFonts },
            { "antiAliasType", &TextField::antiAliasType, &TextField::setAntiAliasType },
        });
    return table;
}

std::string TextField::autoSizeName() const { return autoSizes[static_cast<int>(autoSize)]; }

void TextField::setAutoSizeName(const std::string& name)
{
    // An unknown name leaves the setting as it was.
    const auto found = std::find(std::begin(autoSizes), std::end(autoSizes), name);
    if (found != std::end(autoSizes))
        autoSize = static_cast<AutoSize>(found - autoSizes);
}

void TextField::setWidth(double width)
{
    // The size is kept unscaled: a width of 200 at scale 2 is stored as 100. A scale of 0 can't be
    // divided by, so the call is ignored, and a negative width ends as 0, which means none given.
    if (scaleX != 0)
        size.x = std::max(0.0, width / std::abs(scaleX));
}

void TextField::setHeight(double height)
{
    if (scaleY != 0)
        size.y = std::max(0.0, height / std::abs(scaleY));
}

// Signs what the line breaks and looks depend on. Whatever else content() or the layout comes to
// use must be added here, or layout() would go on returning the old one.
void TextField::signText(Signature& signature) const
{
    signature.add(std::string_view(htmlText));
    signature.add(std::string_view(format.font));
    // The width counts only with wrapping; without it, resizing keeps the layout.
    for (const double field : { format.size, format.leading, format.letterSpacing, wordWrap ? size.x : 0 })
        signature.add(field);
    signature.add(format.color);
    // Bits 0 to 2 are the styles and the alignment starts at bit 3, so bold and centred gives 1 +
    // 8 = 9.
    signature.add(format.bold | format.italic << 1 | format.underline << 2 | static_cast<int>(format.align) << 3);
}

void TextField::signContent(Signature& signature) const
{
    signText(signature);
    signature.add(size.x);
    signature.add(size.y);
    signature.add(static_cast<int>(autoSize));
    if (pictures.empty())
        return;
    // May replace the pictures and moves them, so it must run before they are signed. Signing them
    // lets a change within a picture change the field's signature.
    placedLayout();
    for (const auto& picture : pictures)
        if (picture)
            picture->sign(signature);
}

const TextLayout& TextField::layout() const
{
    Signature signature;
    signText(signature);
    if (!made || madeFrom != signature) {
        auto blocks = content();
        // Must come before the layout is made, as it writes the final picture sizes into the
        // blocks.
        makePictures(blocks);
        // A width of 100 leaves 96 for the text. The minimum of 1 keeps a very narrow field from
        // reaching 0, the value for no wrapping.
        const double wrapWidth = wordWrap && size.x > 0 ? std::max(1.0, size.x - 2 * gutter) : 0;
        made = std::make_unique<TextLayout>(std::move(blocks), format, wrapWidth);
        madeFrom = signature;
    }
    return *made;
}

void TextField::makePictures(std::vector<TextBlock>& blocks) const
{
    pictures.clear();
    for (auto& block : blocks)
        for (auto& run : block.runs) {
            if (run.picture.empty())
                continue;
            const auto art = artOf(run.picture);
            // Unknown art is stored as null, so that the numbering still matches the places that
            // the layout reports.
            pictures.push_back(art);
            if (!art) {
                run.pictureSize = {};
                continue;
            }
            // These are references into the run, so the layout sees the limited sizes. Each side
            // is treated alone: 200 becomes 128, and 0 becomes 24.
            auto& [width, height] = run.pictureSize;
            width = width > 0 ? std::min(width, largestPicture) : pictureSize;
            height = height > 0 ? std::min(height, largestPicture) : pictureSize;
            art->setWidth(width);
            art->setHeight(height);
        }
}

// A given width holds without auto-sizing or with wrapping, a given height only without
// auto-sizing; otherwise the text decides. With a width of 100 and text 56 wide, the box is 60
// wide and begins at 20 when centred, at 40 when `right`.
Rectangle TextField::boundsOf(const TextLayout& text) const
{
    const double ownWidth = text.width + 2 * gutter, ownHeight = text.height + 2 * gutter;
    const bool keeps = autoSize == AutoSize::none;
    const double width = size.x > 0 && (keeps || wordWrap) ? size.x : ownWidth;
    const double x = size.x > 0 ? (size.x - width) * shareOnTheLeft(autoSize) : 0;
    return { x, 0, width, size.y > 0 && keeps ? size.y : ownHeight };
}

// Uses bounds(), which needs only layout(). Going through placedLayout() would never end, as that
// calls this method.
Point TextField::textAt() const { return { bounds().x + gutter, gutter }; }

const TextLayout& TextField::placedLayout() const
{
    const auto area = boundsOf(layout());
    // Repeated on each call, because the box can change while the layout is kept. The places of
    // the pictures are read afterwards.
    made->alignIn(area.width - 2 * gutter);
    if (pictures.empty())
        return *made;
    const auto at = textAt();
    const auto places = made->pictures();
    for (std::size_t number = 0; number < pictures.size(); ++number)
        if (const auto& picture = pictures[number]) {
            picture->x = at.x + places[number].x;
            picture->y = at.y + places[number].y;
        }
    return *made;
}

void TextField::paint(Canvas& canvas) const
{
    const auto& text = placedLayout();
    const auto area = boundsOf(text);
    if (isOutside(area, canvas.seenArea()))
        return;
    constexpr double room = 2 * gutter - 1; // the box of a text that just fits may be cut to whole pixels
    // Clipping starts once the text is over a pixel larger than its room: in a box 100 wide, when
    // it is wider than 97.
    const bool overflows = text.width + room > area.width || text.height + room > area.height;
    if (overflows) {
        cairo_save(canvas.context());
        cairo_rectangle(canvas.context(), area.x, area.y, area.width, area.height);
        cairo_clip(canvas.context());
    }
    canvas.drawText(text, textAt());
    // text() reads the markup again, so it is called only when writings are kept. The local `text`
    // is the layout, hence `this->`.
    if (Writings::areKept)
        canvas.noteText(this->text(), area);
    for (const auto& picture : pictures)
        if (picture)
            canvas.draw(*picture);
    // Comes after the pictures, so that they are clipped as well. The test must be the same as
    // above to pair each save with a restore.
    if (overflows)
        cairo_restore(canvas.context());
}

std::string TextField::linkAt(Point own) const
{
    // Without a listener, links do nothing and show no hand.
    if (onLink.isEmpty())
        return {};
    const auto at = textAt();
    return placedLayout().linkAt({ own.x - at.x, own.y - at.y });
}

Cursor TextField::cursorAt(Point own) const
{
    return linkAt(own).empty() ? DisplayObject::cursorAt(own) : Cursor::hand;
}

void TextField::tapped(Point own)
{
    // A copy of its own, so a listener may change the field's text meanwhile. "event:buy" is
    // passed on as "buy", other links whole.
    const auto link = linkAt(own);
    if (!link.empty())
        onLink(link.starts_with(eventPrefix) ? link.substr(eventPrefix.size()) : link);
}

}
