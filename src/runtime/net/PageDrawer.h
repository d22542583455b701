#pragma once

#include "runtime/data/Value.h"
#include "runtime/display/Picture.h"

#include <litehtml/litehtml.h>

#include <map>

typedef struct _cairo cairo_t;

namespace rt {

/**
 * Lays out and draws a web page. Anybody can write a page that takes the library hours or all memory, so this works in
 * a process of its own, with limits: see drawPage.cpp.
 */
class PageDrawer final : private litehtml::document_container {
public:
    /** Takes the page's `address` and `content`, the view's `width` and `height`, and the loaded `files` by address. */
    explicit PageDrawer(const Value& order);
    ~PageDrawer();

    /**
     * The page's `height`, its `links` as lists of x, y, width, height and address, the `places` of its anchors, and
     * the addresses of the files that it `wanted` but lacks.
     */
    Value describe();
    /** Draws the part of the page that starts at `top`. */
    void draw(const Picture& picture, double top, double density);

private:
    struct Font;

    /** Adds the element and all within it to `links` and `places`. */
    void describe(litehtml::element& element, std::string link);
    /** All names that wait for their place get this one. */
    void placeNames(int y);
    std::string resolve(const std::string& address, const std::string& from) const;
    Value file(const std::string& address);
    const Picture* findPicture(const std::string& source, const std::string& base);
    void drawPicture(const Picture& picture, const litehtml::background_paint& place) const;

    // litehtml's callbacks.
    litehtml::uint_ptr create_font(const char* face, int size, int weight, litehtml::font_style style,
        unsigned decoration, litehtml::font_metrics* metrics) override;
    void delete_font(litehtml::uint_ptr font) override;
    void split_text(const char* text, const std::function<void(const char*)>& onWord,
        const std::function<void(const char*)>& onBlank) override;
    int text_width(const char* text, litehtml::uint_ptr font) override;
    void draw_text(litehtml::uint_ptr context, const char* text, litehtml::uint_ptr font, litehtml::web_color color,
        const litehtml::position& place) override;
    int pt_to_px(int points) const override { return points * 4 / 3; }
    int get_default_font_size() const override { return 18; }
    const char* get_default_font_name() const override { return ""; }
    void draw_list_marker(litehtml::uint_ptr context, const litehtml::list_marker& marker) override;
    void load_image(const char*, const char*, bool) override { }
    void get_image_size(const char* source, const char* base, litehtml::size& size) override;
    void draw_background(litehtml::uint_ptr context, const litehtml::background_paint& place) override;
    void draw_borders(litehtml::uint_ptr context, const litehtml::borders& borders, const litehtml::position& place,
        bool root) override;
    void set_caption(const char*) override { }
    void set_base_url(const char* address) override;
    void link(const std::shared_ptr<litehtml::document>&, const litehtml::element::ptr&) override { }
    void on_anchor_click(const char*, const litehtml::element::ptr&) override { }
    void set_cursor(const char*) override { }
    void transform_text(std::string& text, litehtml::text_transform kind) override;
    void import_css(std::string& text, const std::string& address, std::string& base) override;
    void set_clip(
        const litehtml::position& place, const litehtml::border_radiuses& radius, bool validX, bool validY) override;
    void del_clip() override;
    void get_client_rect(litehtml::position& client) const override;
    std::shared_ptr<litehtml::element> create_element(const char* tag, const litehtml::string_map& attributes,
        const std::shared_ptr<litehtml::document>& document) override;
    void get_media_features(litehtml::media_features& media) const override;
    void get_language(std::string& language, std::string& culture) const override;

    std::string base; // the base of relative addresses
    const Value files;
    const Value wanted = list();
    const Value links = list();
    const Value places = record();
    std::vector<std::string> names; // of anchors without a place of their own: they lead to what comes next
    const int width;
    const int height;

    litehtml::context styles;
    std::shared_ptr<litehtml::document> document;
    std::map<std::string, Ref<Picture>> pictures;
    std::size_t pixels = 0; // of all of them
    cairo_t* canvas = nullptr; // while the page is drawn
    int drawnHeight = 0;
};

}
