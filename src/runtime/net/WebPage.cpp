#include "WebPage.h"

#include "WebAddress.h"
#include "runtime/core/Log.h"
#include "runtime/display/PictureFile.h"
#include "runtime/text/TextLayout.h"

#include <cairo.h>
#include <curl/curl.h>
#include <litehtml/el_anchor.h>
#include <litehtml/el_body.h>
#include <litehtml/el_break.h>
#include <litehtml/el_div.h>
#include <litehtml/el_font.h>
#include <litehtml/el_image.h>
#include <litehtml/el_para.h>
#include <litehtml/el_table.h>
#include <litehtml/el_td.h>
#include <litehtml/el_tr.h>

#include <charconv>
#include <set>

namespace rt {

namespace {

constexpr std::size_t mostFiles = 200;
constexpr std::size_t largestFile = 8 << 20;
constexpr int deepestNesting = 200;
// A help page of the game has some hundred tags and ten thousand bytes.
constexpr std::size_t longestPage = 256 << 10; // bytes, also of a style sheet
constexpr std::clock_t longestWork = CLOCKS_PER_SEC; // at one time; a page of the game takes some milliseconds
constexpr int mostSpannedCells = 100;
constexpr int largestLetter = 200; // pixels
constexpr const char* face = "长城中隶体"; // as in the rest of the game, whatever a page asks for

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

/** These need no end tag, and so don't nest. */
const std::set<std::string, std::less<>> flatTags { "area", "base", "br", "col", "dd", "dt", "embed", "hr", "img",
    "input", "li", "link", "meta", "option", "p", "source", "td", "th", "tr", "wbr" };

/** litehtml recurses into nested tags, so a very deep page would overflow the stack. */
bool isTooLarge(std::string_view page)
{
    if (page.size() > longestPage)
        return true;
    int depth = 0;
    for (std::size_t at = page.find('<'); at != std::string_view::npos; at = page.find('<', at + 1)) {
        const bool ends = page.substr(at + 1).starts_with('/');
        std::string name;
        for (std::size_t i = at + 1 + ends; i < page.size() && std::isalnum(static_cast<unsigned char>(page[i])); ++i)
            name += static_cast<char>(std::tolower(page[i]));
        if (name.empty() || flatTags.contains(name))
            continue;
        depth = ends ? std::max(depth - 1, 0) : depth + 1;
        if (depth > deepestNesting)
            return true;
    }
    return false;
}

/** A table cell with limited spans, as litehtml allocates every cell that it claims to span. */
class Cell : public litehtml::el_td {
public:
    using el_td::el_td;

    void set_attr(const char* name, const char* value) override
    {
        const std::string_view span = name;
        const bool isSpan = span == "colspan" || span == "rowspan";
        el_td::set_attr(name, isSpan ? std::to_string(limited(value)).c_str() : value);
    }

private:
    static int limited(std::string_view text)
    {
        int span = 1;
        const auto result = std::from_chars(text.data(), text.data() + text.size(), span);
        return result.ec == std::errc::result_out_of_range ? 1 : std::clamp(span, 1, mostSpannedCells);
    }
};

/** A list's item, which knows its number. */
class ListItem : public litehtml::html_tag {
public:
    using html_tag::html_tag;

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

/**
 * Stops the work on its page when that takes too long. Tables and floats lay out their content several times, and style
 * rules look at all parents and neighbours, so a small page could take longer than anybody waits.
 */
template <class Element> class Timed final : public Element {
public:
    Timed(const std::shared_ptr<litehtml::document>& page, TimeLimit& limit)
        : Element(page)
        , limit(limit)
    {
    }

    int render(int x, int y, int width, bool isSecond) override
    {
        limit.check();
        return Element::render(x, y, width, isSecond);
    }

    using Element::select;
    int select(const litehtml::css_element_selector& selector, bool hasState) override
    {
        limit.check();
        return Element::select(selector, hasState);
    }

private:
    TimeLimit& limit;
};

using Maker = std::shared_ptr<litehtml::element> (*)(const std::shared_ptr<litehtml::document>& page, TimeLimit& limit);

template <class Element>
std::shared_ptr<litehtml::element> timed(const std::shared_ptr<litehtml::document>& page, TimeLimit& limit)
{
    return std::make_shared<Timed<Element>>(page, limit);
}

/** Null for tags whose elements only the library can make; they are not shown. */
Maker makerOf(std::string_view tag)
{
    static const std::set<std::string_view> others { "base", "link", "script", "style", "title" };
    static const std::map<std::string_view, Maker> makers { { "a", timed<litehtml::el_anchor> },
        { "body", timed<litehtml::el_body> }, { "br", timed<litehtml::el_break> }, { "div", timed<litehtml::el_div> },
        { "font", timed<litehtml::el_font> }, { "img", timed<litehtml::el_image> }, { "li", timed<ListItem> },
        { "p", timed<litehtml::el_para> }, { "table", timed<litehtml::el_table> }, { "td", timed<Cell> },
        { "th", timed<Cell> }, { "tr", timed<litehtml::el_tr> } };
    const auto found = makers.find(tag);
    return others.contains(tag) ? nullptr : found == makers.end() ? timed<litehtml::html_tag> : found->second;
}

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

void TimeLimit::start() { end = std::clock() + longestWork; }

void TimeLimit::check()
{
    constexpr int step = 16; // as reading the clock takes longer than most of the work
    if (++calls % step != 0 || end == 0 || std::clock() <= end)
        return;
    stop();
    throw Exceeded();
}

/** Caches the words that it has measured or drawn, as every drawing needs them again. */
struct WebPage::Font {
    TextFormat format;
    std::map<std::pair<std::uint32_t, std::string>, std::unique_ptr<TextLayout>> words;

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

WebPage::WebPage(std::string address, const std::string& content, double width, double height)
    : base(std::move(address))
    , content(content)
    , roomWidth(static_cast<int>(width))
    , roomHeight(static_cast<int>(height))
{
    styles.load_master_stylesheet(usualStyle);
    if (isTooLarge(content))
        refuse("too large a page");
    else
        layOut();
}

WebPage::~WebPage()
{
    document = nullptr; // first, as it deletes its fonts through this object
    for (const auto& [address, transfer] : files)
        transfer->cancel();
}

void WebPage::layOut()
{
    work([&] { document = litehtml::document::createFromUTF8(content.c_str(), this, &styles); });
    arrange();
}

void WebPage::arrange()
{
    if (document)
        work([&] { document->render(roomWidth); });
}

void WebPage::work(const std::function<void()>& step)
{
    limit.start();
    try {
        step();
        limit.stop();
    } catch (const TimeLimit::Exceeded&) {
        refuse("a page that would take too long");
    }
}

void WebPage::refuse(const std::string& reason)
{
    logLine(reason + ": " + base);
    for (const auto& [address, transfer] : files)
        transfer->cancel();
    document = litehtml::document::createFromUTF8("<center><h2>网页打不开</h2></center>", this, &styles);
    document->render(roomWidth);
}

std::string WebPage::resolve(const std::string& address, const std::string& from) const
{
    const auto& start = from.empty() ? base : from;
    if (address.empty() || address.starts_with('#')) // the library takes the page's own name off
        return start.substr(0, start.find('#')) + address;
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), curl_url_cleanup);
    char* whole = nullptr;
    if (curl_url_set(parts.get(), CURLUPART_URL, start.c_str(), CURLU_ALLOW_SPACE) != CURLUE_OK
        || curl_url_set(parts.get(), CURLUPART_URL, address.c_str(), CURLU_ALLOW_SPACE) != CURLUE_OK
        || curl_url_get(parts.get(), CURLUPART_URL, &whole, 0) != CURLUE_OK)
        return address; // a scheme that names no page
    const std::unique_ptr<char, decltype(&curl_free)> owner(whole, curl_free);
    return whole;
}

bool WebPage::fetch(const std::string& address, void (WebPage::*onLoaded)(const std::string& address))
{
    const bool isOwn = address.starts_with("file://") && base.starts_with("file://");
    if (files.contains(address) || files.size() >= mostFiles || !(isWebAddress(address) || isOwn))
        return false;
    const auto transfer = Http::getInstance().send({ .url = address, .limit = largestFile });
    transfer->onDone.add(handler(this, onLoaded, address));
    files[address] = transfer;
    return true;
}

void WebPage::onPicture(const std::string& address)
{
    pictures[address] = readPicture(std::exchange(files[address]->body, {}));
    arrange();
    onChange();
}

void WebPage::onStyle(const std::string& address)
{
    const auto style = std::exchange(files[address]->body, {});
    sheets[address] = style.size() <= longestPage ? style : "";
    layOut();
    onChange();
}

const Picture* WebPage::findPicture(const std::string& source, const std::string& from) const
{
    const auto found = pictures.find(resolve(source, from));
    return found == pictures.end() ? nullptr : found->second.get();
}

void WebPage::draw(cairo_t* context, double top)
{
    if (!document)
        return;
    canvas = context;
    const litehtml::position room(0, 0, roomWidth, roomHeight);
    document->draw(reinterpret_cast<litehtml::uint_ptr>(context), 0, -static_cast<int>(top), &room);
    canvas = nullptr;
}

std::string WebPage::linkAt(Point own) const
{
    const int x = static_cast<int>(own.x), y = static_cast<int>(own.y);
    auto element = document && document->root() ? document->root()->get_element_by_point(x, y, x, y) : nullptr;
    for (; element; element = element->parent())
        if (const char* address = element->get_attr("href"); address && element->get_tagName() == std::string("a"))
            return resolve(address, "");
    return {};
}

std::optional<double> WebPage::placeOf(const std::string& name) const
{
    const bool isPlain = std::all_of(name.begin(), name.end(),
        [](unsigned char letter) { return std::isalnum(letter) || letter == '-' || letter == '_' || letter >= 0x80; });
    if (!document || !document->root() || name.empty() || !isPlain)
        return {};
    for (const auto& selector : { "#" + name, "[name=" + name + "]" })
        if (const auto element = document->root()->select_one(selector))
            return element->get_placement().y;
    return {};
}

litehtml::uint_ptr WebPage::create_font(
    const char*, int size, int weight, litehtml::font_style style, unsigned decoration, litehtml::font_metrics* metrics)
{
    constexpr int boldWeight = 600;
    auto* font = new Font { { .font = face,
                                .size = double(std::clamp(size, 1, largestLetter)),
                                .bold = weight >= boldWeight,
                                .italic = style == litehtml::fontStyleItalic,
                                .underline = (decoration & litehtml::font_decoration_underline) != 0 },
        {} };
    if (metrics) {
        metrics->height = static_cast<int>(std::ceil(font->word("永").height));
        metrics->descent = metrics->height / 5;
        metrics->ascent = metrics->height - metrics->descent;
        metrics->x_height = static_cast<int>(font->format.size / 2);
        metrics->draw_spaces = font->format.underline;
    }
    return reinterpret_cast<litehtml::uint_ptr>(font);
}

void WebPage::delete_font(litehtml::uint_ptr font) { delete reinterpret_cast<Font*>(font); }

int WebPage::text_width(const char* text, litehtml::uint_ptr font)
{
    return font ? static_cast<int>(std::lround(reinterpret_cast<Font*>(font)->word(textOf(text)).width)) : 0;
}

void WebPage::draw_text(litehtml::uint_ptr context, const char* text, litehtml::uint_ptr font,
    litehtml::web_color color, const litehtml::position& place)
{
    const std::uint32_t rgb = color.red << 16 | color.green << 8 | color.blue;
    if (font)
        reinterpret_cast<Font*>(font)
            ->word(textOf(text), rgb)
            .draw(reinterpret_cast<cairo_t*>(context), { double(place.x), double(place.y) });
}

void WebPage::draw_list_marker(litehtml::uint_ptr context, const litehtml::list_marker& marker)
{
    const auto& place = marker.pos;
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

void WebPage::load_image(const char* source, const char* from, bool)
{
    if (source && *source)
        fetch(resolve(source, textOf(from)), &WebPage::onPicture);
}

void WebPage::get_image_size(const char* source, const char* from, litehtml::size& size)
{
    const auto* picture = findPicture(textOf(source), textOf(from));
    size.width = picture ? picture->width : 0;
    size.height = picture ? picture->height : 0;
}

void WebPage::draw_background(litehtml::uint_ptr context, const litehtml::background_paint& place)
{
    const auto& box = place.clip_box;
    if (place.color.alpha > 0)
        fill(reinterpret_cast<cairo_t*>(context),
            { double(box.x), double(box.y), double(box.width), double(box.height) }, place.color);
    const auto* picture = place.image.empty() ? nullptr : findPicture(place.image, place.baseurl);
    if (picture && place.image_size.width > 0 && place.image_size.height > 0)
        drawPicture(*picture, place);
}

void WebPage::drawPicture(const Picture& picture, const litehtml::background_paint& place) const
{
    using namespace litehtml;
    const bool inRows = place.repeat == background_repeat_repeat || place.repeat == background_repeat_repeat_x;
    const bool inColumns = place.repeat == background_repeat_repeat || place.repeat == background_repeat_repeat_y;
    const Rectangle one { double(place.position_x), double(place.position_y), double(place.image_size.width),
        double(place.image_size.height) };
    const auto& box = place.clip_box;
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
    cairo_pattern_set_extend(cairo_get_source(canvas), inRows || inColumns ? CAIRO_EXTEND_REPEAT : CAIRO_EXTEND_PAD);
    cairo_paint(canvas);
    cairo_restore(canvas);
}

void WebPage::draw_borders(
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

void WebPage::set_base_url(const char* address)
{
    const auto wanted = resolve(textOf(address), "");
    if (isWebAddress(wanted))
        base = wanted;
}

void WebPage::transform_text(std::string& text, litehtml::text_transform kind)
{
    if (kind == litehtml::text_transform_uppercase)
        std::transform(text.begin(), text.end(), text.begin(),
            [](char letter) { return letter >= 'a' && letter <= 'z' ? letter - 32 : letter; });
    if (kind == litehtml::text_transform_lowercase)
        std::transform(text.begin(), text.end(), text.begin(),
            [](char letter) { return letter >= 'A' && letter <= 'Z' ? letter + 32 : letter; });
}

/** A style sheet that isn't loaded yet is requested, and the page is laid out again when it arrives. */
void WebPage::import_css(std::string& text, const std::string& address, std::string& from)
{
    const auto whole = resolve(address, from);
    const auto found = sheets.find(whole);
    if (found == sheets.end())
        fetch(whole, &WebPage::onStyle);
    else
        text = found->second;
    from = whole;
}

void WebPage::set_clip(const litehtml::position& place, const litehtml::border_radiuses&, bool validX, bool validY)
{
    if (!canvas)
        return;
    cairo_save(canvas);
    cairo_rectangle(canvas, validX ? place.x : 0, validY ? place.y : 0, validX ? place.width : roomWidth,
        validY ? place.height : roomHeight);
    cairo_clip(canvas);
}

void WebPage::del_clip()
{
    if (canvas)
        cairo_restore(canvas);
}

void WebPage::get_client_rect(litehtml::position& client) const { client = { 0, 0, roomWidth, roomHeight }; }

std::shared_ptr<litehtml::element> WebPage::create_element(
    const char* tag, const litehtml::string_map&, const std::shared_ptr<litehtml::document>& page)
{
    const auto maker = makerOf(tag);
    return maker ? maker(page, limit) : nullptr;
}

void WebPage::get_media_features(litehtml::media_features& media) const
{
    media.type = litehtml::media_type_screen;
    media.width = media.device_width = roomWidth;
    media.height = media.device_height = roomHeight;
    media.color = 8;
    media.monochrome = 0;
    media.color_index = 256;
    media.resolution = 96;
}

void WebPage::get_language(std::string& language, std::string& culture) const
{
    language = "zh";
    culture = "zh-CN";
}

}
