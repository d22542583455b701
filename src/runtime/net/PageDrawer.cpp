/*
 * Lays out an HTML page with litehtml and paints it with cairo, using just the files handed over
 * in the order. The constructor parses and lays out; meanwhile the library calls back for fonts,
 * word widths, style sheets and picture sizes, and a file that isn't there is noted in `wanted`.
 * `describe` then walks the finished layout for links and anchors, while `draw` sets `canvas` for
 * one pass of the drawing callbacks. Fonts, word layouts and pictures stay cached between these
 * steps.
 */
#include "PageDrawer.h"

#include "WebAddress.h"
#include "WebPage.h"
#include "runtime/core/Log.h"
#include "runtime/display/PictureFile.h"
#include "runtime/text/TextLayout.h"

#include <cairo.h>
#include <curl/curl.h>

namespace rt {

namespace {

constexpr std::size_t mostPixels = 2 * mostPixelsInFile; // of all pictures together; what comes after them isn't shown
constexpr int largestLetter = 200; // pixels

constexpr const char* usualStyle = R"(
html, body, div, p, h1, h2, h3, h4, h5, h6, ul, ol, dl, dt, dd, blockquote, pre, form, fieldset, center, address,
header, footer, section, article, nav, main, aside, figure, figcaption, hr { display: block }
head, script, style, title, meta, link, template, noscript, object, iframe { display: none }
body { margin: 8px; line-height: 1.4 }
p, ul, ol, dl, blockquote, pre, figure { margin-top: 1em; margin-bottom: 1em }
h1 { font-size: 2em; margin: 0.6em 0 } h2 { font-size: 1.5em; margin: 0.7em 0 } h3 { font-size: 1.2em; margin: 0.9em 0 }
h4, h5, h6 { margin: 1em 0 }
h1, h2, h3, h4, h5, h6, b, strong, th, dt { font-weight: bold }
i, em, cite, var, address { font-style: italic }
u, ins { text-decoration: underline }
small { font-size: 0.8em } big { font-size: 1.2em }
a { color: #1A4FA0; text-decoration: underline }
center { text-align: center }
ul, ol { padding-left: 40px } ul { list-style-type: disc } ol { list-style-type: decimal } li { display: list-item }
dd, blockquote { margin-left: 40px }
pre { white-space: pre }
hr { border-top: 1px solid #999999; margin: 0.5em 0 }
img, br { display: inline-block }
table { display: table; border-collapse: separate; border-spacing: 2px; text-indent: 0 }
tr { display: table-row } td, th { display: table-cell; padding: 1px; vertical-align: middle } th { text-align: center }
thead { display: table-header-group } tbody { display: table-row-group } tfoot { display: table-footer-group }
caption { display: table-caption } col { display: table-column } colgroup { display: table-column-group }
)";

/** A list's item, which knows its number. */
class ListItem : public litehtml::html_tag {
public:
    using html_tag::html_tag;

    // Counts the list items before this one, beginning with the list's `start`: with a start of 3
    // and two items before it, the number is 5. Other children don't count. The result stays in an
    // attribute, so a second layout doesn't count again.
    int render(int x, int y, int width, bool isSecond) override
    {
        if (const auto list = parent(); list && !get_attr("list_index")) {
            std::int64_t number = std::atoi(list->get_attr("start", "1"));
            const int count = static_cast<int>(list->get_children_count());
            for (int place = 0; place < count && list->get_child(place).get() != this; ++place)
                number += list->get_child(place)->get_display() == litehtml::display_list_item;
            set_attr("list_index", std::to_string(number).c_str());
        }
        return html_tag::render(x, y, width, isSecond);
    }
};

void setColor(cairo_t* context, const litehtml::web_color& color)
{
    cairo_set_source_rgba(context, color.red / 255.0, color.green / 255.0, color.blue / 255.0, color.alpha / 255.0);
}

void fill(cairo_t* context, const Rectangle& area, const litehtml::web_color& color)
{
    setColor(context, color);
    cairo_rectangle(context, area.x, area.y, area.width, area.height);
    cairo_fill(context);
}

std::string textOf(const char* text) { return text ? text : ""; }

}

/** Caches the words that it has measured, as the drawing needs them again. */
struct PageDrawer::Font {
    TextFormat format;
    std::map<std::pair<std::uint32_t, std::string>, std::unique_ptr<TextLayout>> words;

    // The colour is part of a layout, hence of the key. Measuring uses colour 0, so black text is
    // drawn from the layout that measured it, while another colour makes a second one.
    const TextLayout& word(const std::string& text, std::uint32_t color = 0)
    {
        auto& word = words[{ color, text }];
        if (!word) {
            format.color = color;
            TextBlock block;
            block.add(text, { .format = format });
            word = std::make_unique<TextLayout>(std::vector { block }, format);
        }
        return *word;
    }
};

PageDrawer::PageDrawer(const Value& order)
    : base(order["address"].toText())
    , files(order["files"])
    , width(order["width"].toInt())
    , height(order["height"].toInt())
{
    styles.load_master_stylesheet(usualStyle);
    document = litehtml::document::createFromUTF8(order["content"].toText().c_str(), this, &styles);
    document->render(width);
}

PageDrawer::~PageDrawer() { document = nullptr; } // first, as it deletes its fonts through this object

Value PageDrawer::describe()
{
    describe(*document->root(), "");
    placeNames(document->height());
    names = { "top" }; // unless the page has an anchor of that name
    placeNames(0);
    return record({ { "height", document->height() }, { "links", links }, { "places", places }, { "wanted", wanted } });
}

// `link` is passed by value, so what is inside an anchor inherits its address, but what follows it
// doesn't. The walk goes in document order, which lets waiting names take the place of the next
// element that has one.
void PageDrawer::describe(litehtml::element& element, std::string link)
{
    using namespace litehtml;
    const auto display = element.get_display();
    if (display == display_none)
        return;
    const bool isAnchor = element.get_tagName() == std::string("a");
    for (const auto* name : { element.get_attr("id"), isAnchor ? element.get_attr("name") : nullptr })
        if (name && *name)
            names.emplace_back(name);
    if (const char* address = element.get_attr("href"); address && isAnchor)
        link = resolve(address, "");

    // The library doesn't place the others, only what is in them.
    const bool isPlaced
        = display != display_inline && (display < display_table_column || display > display_table_row_group);
    // The placement covers the content alone. With padding 5 and border 1 on each side, content at
    // x 50 of width 100 gives a box at x 44 of width 112.
    auto box = element.get_placement();
    box += element.get_paddings();
    box += element.get_borders();
    if (isPlaced && !element.skip())
        placeNames(box.y);
    if (!link.empty() && element.is_visible() && display != display_inline_text) {
        position::vector boxes { box };
        if (!isPlaced) {
            boxes.clear();
            element.get_inline_boxes(boxes);
            // Inline boxes count from the parent's content, the placement from the page's corner,
            // so the two are added. An inline link that runs over two lines yields two boxes.
            const auto outer = element.parent()->get_placement();
            for (auto& part : boxes)
                part.move_to(part.x + outer.x, part.y + outer.y);
        }
        for (const auto& part : boxes)
            links.push(list({ part.x, part.y, part.width, part.height, link }));
    }
    for (std::size_t i = 0; i < element.get_children_count(); ++i)
        describe(*element.get_child(static_cast<int>(i)), link);
}

// `exchange` empties the waiting list, so a name is placed once. Where two elements share a name,
// the first keeps it.
void PageDrawer::placeNames(int y)
{
    for (const auto& name : std::exchange(names, {}))
        if (!places.has(name))
            places.set(name, y);
}

// `top` is in page pixels, and `density` says how many picture pixels make one of them: a picture
// 800 high at density 2 shows 400 page pixels.
void PageDrawer::draw(const Picture& picture, double top, double density)
{
    canvas = cairo_create(picture.surface());
    cairo_scale(canvas, density, density);
    drawnHeight = static_cast<int>(picture.height / density);
    const litehtml::position room(0, 0, width, drawnHeight);
    // The negative offset moves the page up, so that `top` falls on the picture's upper edge. Its
    // fraction is cut off: 120.7 becomes 120.
    document->draw(reinterpret_cast<litehtml::uint_ptr>(canvas), 0, -static_cast<int>(top), &room);
    cairo_destroy(std::exchange(canvas, nullptr));
}

std::string PageDrawer::resolve(const std::string& address, const std::string& from) const
{
    const auto& start = from.empty() ? base : from;
    // The old fragment goes first: from `page.html#one`, `#two` leads to `page.html#two`, and an
    // empty address to `page.html`.
    if (address.empty() || address.starts_with('#')) // the library takes the page's own name off
        return start.substr(0, start.find('#')) + address;
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), curl_url_cleanup);
    char* whole = nullptr;
    // Setting an address on a handle that already has one resolves it against that one: `c.png`
    // after `/a/b.html` gives `/a/c.png`. So the start has to be set first.
    if (curl_url_set(parts.get(), CURLUPART_URL, start.c_str(), CURLU_ALLOW_SPACE) != CURLUE_OK
        || curl_url_set(parts.get(), CURLUPART_URL, address.c_str(), CURLU_ALLOW_SPACE) != CURLUE_OK
        || curl_url_get(parts.get(), CURLUPART_URL, &whole, 0) != CURLUE_OK)
        return address; // a scheme that names no page
    const std::unique_ptr<char, decltype(&curl_free)> owner(whole, curl_free);
    return whole;
}

Value PageDrawer::file(const std::string& address)
{
    const auto content = files[address];
    if (content.isAbsent())
        wanted.push(address);
    return content;
}

// Each resolved address is tried once. If that gives no picture, the null stays cached. The cache
// owns the pictures, so the pointer lasts as long as this object.
const Picture* PageDrawer::findPicture(const std::string& source, const std::string& from)
{
    const auto [place, isNew] = pictures.try_emplace(resolve(source, from));
    auto& [address, picture] = *place;
    // An empty source resolves to the page's own address, which is no picture. The limit is
    // checked before the size is known, so the last picture may take the sum past it.
    if (isNew && !source.empty() && pixels < mostPixels)
        if (const auto content = file(address); !content.isAbsent())
            picture = readPicture(content.text());
    if (isNew && picture)
        pixels += std::size_t(picture->width) * picture->height;
    return picture.get();
}

// The face that the page names is ignored. The library keeps the font as a number, which is the
// pointer itself, until it calls `delete_font`.
litehtml::uint_ptr PageDrawer::create_font(
    const char*, int size, int weight, litehtml::font_style style, unsigned decoration, litehtml::font_metrics* metrics)
{
    constexpr int boldWeight = 600;
    auto* font = new Font { { .font = WebPage::typeface,
                                .size = double(std::clamp(size, 1, largestLetter)),
                                .bold = weight >= boldWeight,
                                .italic = style == litehtml::fontStyleItalic,
                                .underline = (decoration & litehtml::font_decoration_underline) != 0 },
        {} };
    if (metrics) {
        // One character's layout gives the height for all text in the font. A fifth of it, rounded
        // down, lies below the baseline: of 24 pixels, 4 below and 20 above.
        metrics->height = static_cast<int>(std::ceil(font->word("永").height));
        metrics->descent = metrics->height / 5;
        metrics->ascent = metrics->height - metrics->descent;
        metrics->x_height = static_cast<int>(font->format.size / 2);
        metrics->draw_spaces = font->format.underline;
    }
    return reinterpret_cast<litehtml::uint_ptr>(font);
}

void PageDrawer::delete_font(litehtml::uint_ptr font) { delete reinterpret_cast<Font*>(font); }

// Blanks go to `onBlank` one by one, the runs between them to `onWord`: a part `a b` gives the
// word `a`, a blank and the word `b`. The pointers are valid during the call alone.
void PageDrawer::split_text(
    const char* text, const std::function<void(const char*)>& onWord, const std::function<void(const char*)>& onBlank)
{
    constexpr auto blanks = " \t\n\r\f";
    for (const auto& part : unbreakableParts(text))
        for (std::size_t start = 0, end; start < part.size(); start = end) {
            // Without a further blank, `find_first_of` gives npos, which becomes the part's end.
            // At a blank, `end` still moves one on, else the loop would stand still.
            const auto blank = std::min(part.find_first_of(blanks, start), part.size());
            end = std::max(blank, start + 1);
            (blank == start ? onBlank : onWord)(std::string(part.substr(start, end - start)).c_str());
        }
}

int PageDrawer::text_width(const char* text, litehtml::uint_ptr font)
{
    return font ? static_cast<int>(std::lround(reinterpret_cast<Font*>(font)->word(textOf(text)).width)) : 0;
}

void PageDrawer::draw_text(litehtml::uint_ptr context, const char* text, litehtml::uint_ptr font,
    litehtml::web_color color, const litehtml::position& place)
{
    const std::uint32_t rgb = color.red << 16 | color.green << 8 | color.blue;
    if (font)
        reinterpret_cast<Font*>(font)
            ->word(textOf(text), rgb)
            .draw(reinterpret_cast<cairo_t*>(context), { double(place.x), double(place.y) });
}

void PageDrawer::draw_list_marker(litehtml::uint_ptr context, const litehtml::list_marker& marker)
{
    const auto& place = marker.pos;
    // The library's enumeration has the shapes before `armenian` and the counting styles from
    // there on. The latter all appear as decimal numbers with a dot, the shapes as a filled
    // circle.
    if (marker.marker_type >= litehtml::list_style_type_armenian) {
        draw_text(context, (std::to_string(marker.index) + ".").c_str(), marker.font, marker.color, place);
        return;
    }
    auto* target = reinterpret_cast<cairo_t*>(context);
    setColor(target, marker.color);
    cairo_new_path(target);
    cairo_arc(target, place.x + place.width / 2.0, place.y + place.height / 2.0, place.width / 2.0, 0, 2 * M_PI);
    cairo_fill(target);
}

void PageDrawer::get_image_size(const char* source, const char* from, litehtml::size& size)
{
    // The library asks during layout, which is when a missing picture gets into `wanted`. Its size
    // counts as 0 by 0 then.
    const auto* picture = findPicture(textOf(source), textOf(from));
    size.width = picture ? picture->width : 0;
    size.height = picture ? picture->height : 0;
}

void PageDrawer::draw_background(litehtml::uint_ptr context, const litehtml::background_paint& place)
{
    const auto& box = place.clip_box;
    if (place.color.alpha > 0)
        fill(reinterpret_cast<cairo_t*>(context),
            { double(box.x), double(box.y), double(box.width), double(box.height) }, place.color);
    const auto* picture = place.image.empty() ? nullptr : findPicture(place.image, place.baseurl);
    // A size of 0 would make a scale that cairo can't invert; the context would then stay in an
    // error state and draw nothing more.
    if (picture && place.image_size.width > 0 && place.image_size.height > 0)
        drawPicture(*picture, place);
}

void PageDrawer::drawPicture(const Picture& picture, const litehtml::background_paint& place) const
{
    using namespace litehtml;
    const bool inRows = place.repeat == background_repeat_repeat || place.repeat == background_repeat_repeat_x;
    const bool inColumns = place.repeat == background_repeat_repeat || place.repeat == background_repeat_repeat_y;
    const Rectangle one { double(place.position_x), double(place.position_y), double(place.image_size.width),
        double(place.image_size.height) };
    const auto& box = place.clip_box;
    // The strip that the copies may fill. A 20 by 10 copy at 5, 7, repeated in rows across a 100
    // by 50 box at 0, 0, gets x 0, y 7, width 100 and height 10.
    const Rectangle room { inRows ? box.x : one.x, inColumns ? box.y : one.y, inRows ? box.width : one.width,
        inColumns ? box.height : one.height };

    cairo_save(canvas);
    for (const auto& area :
        { Rectangle { double(box.x), double(box.y), double(box.width), double(box.height) }, room }) {
        cairo_rectangle(canvas, area.x, area.y, area.width, area.height);
        cairo_clip(canvas);
    }
    cairo_translate(canvas, one.x, one.y);
    cairo_scale(canvas, one.width / picture.width, one.height / picture.height);
    cairo_set_source_surface(canvas, picture.surface(), 0, 0);
    // Cairo repeats in both directions; the strip cuts off the unwanted one. For a single copy,
    // padding keeps scaled edges from blending with transparency.
    cairo_pattern_set_extend(cairo_get_source(canvas), inRows || inColumns ? CAIRO_EXTEND_REPEAT : CAIRO_EXTEND_PAD);
    cairo_paint(canvas);
    cairo_restore(canvas);
}

// Each side is a plain rectangle of full length, whatever its visible style. At the corners top
// and bottom win, as they are drawn last.
void PageDrawer::draw_borders(
    litehtml::uint_ptr context, const litehtml::borders& borders, const litehtml::position& place, bool)
{
    const double x = place.x, y = place.y, width = place.width, height = place.height;
    const auto draw = [&](const litehtml::border& border, const Rectangle& area) {
        if (border.width > 0 && border.style > litehtml::border_style_hidden)
            fill(reinterpret_cast<cairo_t*>(context), area, border.color);
    };
    const double left = borders.left.width, right = borders.right.width;
    const double top = borders.top.width, bottom = borders.bottom.width;
    draw(borders.left, { x, y, left, height });
    draw(borders.right, { x + width - right, y, right, height });
    draw(borders.top, { x, y, width, top });
    draw(borders.bottom, { x, y + height - bottom, width, bottom });
}

// Takes effect for addresses resolved from now on. A missing address resolves to the present base
// without its fragment, and a result that isn't a web address changes nothing. The local `wanted`
// hides the member list.
void PageDrawer::set_base_url(const char* address)
{
    const auto wanted = resolve(textOf(address), "");
    if (isWebAddress(wanted))
        base = wanted;
}

// Changes ASCII letters alone. The bytes of other letters in UTF-8 lie outside these ranges, so
// they stay whole.
void PageDrawer::transform_text(std::string& text, litehtml::text_transform kind)
{
    if (kind == litehtml::text_transform_uppercase)
        std::transform(text.begin(), text.end(), text.begin(),
            [](char letter) { return letter >= 'a' && letter <= 'z' ? letter - 32 : letter; });
    if (kind == litehtml::text_transform_lowercase)
        std::transform(text.begin(), text.end(), text.begin(),
            [](char letter) { return letter >= 'A' && letter <= 'Z' ? letter + 32 : letter; });
}

// `from` enters as the address of the importing sheet and leaves as that of the imported one, so
// that addresses within it resolve against its own place.
void PageDrawer::import_css(std::string& text, const std::string& address, std::string& from)
{
    from = resolve(address, from);
    text = file(from).toText();
}

// Each save needs the restore in `del_clip`; both test `canvas`, so they stay paired. On an axis
// without a limit the clip spans the whole drawn area. Rounded corners are ignored.
void PageDrawer::set_clip(const litehtml::position& place, const litehtml::border_radiuses&, bool validX, bool validY)
{
    if (!canvas)
        return;
    cairo_save(canvas);
    cairo_rectangle(canvas, validX ? place.x : 0, validY ? place.y : 0, validX ? place.width : width,
        validY ? place.height : drawnHeight);
    cairo_clip(canvas);
}

void PageDrawer::del_clip()
{
    if (canvas)
        cairo_restore(canvas);
}

void PageDrawer::get_client_rect(litehtml::position& client) const { client = { 0, 0, width, height }; }

// Null leaves the element to the library, which then makes its own kind.
std::shared_ptr<litehtml::element> PageDrawer::create_element(
    const char* tag, const litehtml::string_map&, const std::shared_ptr<litehtml::document>& page)
{
    return tag == std::string_view("li") ? std::make_shared<ListItem>(page) : nullptr;
}

void PageDrawer::get_media_features(litehtml::media_features& media) const
{
    media.type = litehtml::media_type_screen;
    media.width = media.device_width = width;
    media.height = media.device_height = height;
    media.color = 8;
    media.monochrome = 0;
    media.color_index = 256;
    media.resolution = 96;
}

void PageDrawer::get_language(std::string& language, std::string& culture) const
{
    language = "zh";
    culture = "zh-CN";
}

}
