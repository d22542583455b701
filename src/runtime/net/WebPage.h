#pragma once

#include "Http.h"
#include "runtime/display/Picture.h"

#include <litehtml/litehtml.h>

#include <ctime>
#include <map>
#include <optional>

typedef struct _cairo cairo_t;

namespace rt {

/** Ends work that takes too long, by an exception. */
class TimeLimit {
public:
    struct Exceeded { };

    void start();
    void stop() { end = 0; }
    void check();

private:
    std::clock_t end = 0; // by the processor's time, so that a busy machine doesn't count; 0 while nothing is limited
    int calls = 0;
};

/** A web page, laid out and drawn. Its pictures and styles load while it is shown. Scripts don't run. */
class WebPage final : public Object, private litehtml::document_container {
public:
    WebPage(std::string address, const std::string& content, double width, double height);
    ~WebPage() override;

    Signal<> onChange; // a picture or style has arrived and changed the page

    /** May exceed the view's height. */
    double height() const { return document ? document->height() : 0; }
    /** `top` is the scroll offset. */
    void draw(cairo_t* context, double top);
    /** The whole address of the link at this point of the page; empty when there is none. */
    std::string linkAt(Point own) const;
    /** The y position of the anchor of this name. */
    std::optional<double> placeOf(const std::string& name) const;

private:
    struct Font;

    void layOut();
    void arrange();
    /** Works on the document, and refuses it if that takes too long. */
    void work(const std::function<void()>& step);
    /** Tells the player that this page can't be shown. */
    void refuse(const std::string& reason);
    std::string resolve(const std::string& address, const std::string& from) const;
    /** Requests a file of the page, once; false when the page has reached its limit of files. */
    bool fetch(const std::string& address, void (WebPage::*onLoaded)(const std::string& address));
    void onPicture(const std::string& address);
    void onStyle(const std::string& address);
    const Picture* findPicture(const std::string& source, const std::string& base) const;
    void drawPicture(const Picture& picture, const litehtml::background_paint& place) const;

    // litehtml's callbacks.
    litehtml::uint_ptr create_font(const char* face, int size, int weight, litehtml::font_style style,
        unsigned decoration, litehtml::font_metrics* metrics) override;
    void delete_font(litehtml::uint_ptr font) override;
    int text_width(const char* text, litehtml::uint_ptr font) override;
    void draw_text(litehtml::uint_ptr context, const char* text, litehtml::uint_ptr font, litehtml::web_color color,
        const litehtml::position& place) override;
    int pt_to_px(int points) const override { return points * 4 / 3; }
    int get_default_font_size() const override { return 18; }
    const char* get_default_font_name() const override { return ""; }
    void draw_list_marker(litehtml::uint_ptr context, const litehtml::list_marker& marker) override;
    void load_image(const char* source, const char* base, bool redraw) override;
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
    const std::string content;
    const int roomWidth;
    const int roomHeight;

    litehtml::context styles;
    std::shared_ptr<litehtml::document> document;
    TimeLimit limit; // for the running `work`
    cairo_t* canvas = nullptr; // while the page is drawn

    std::map<std::string, Ref<HttpTransfer>> files; // by address, as soon as they are asked for
    std::map<std::string, Ref<Picture>> pictures;
    std::map<std::string, std::string> sheets;
};

}
