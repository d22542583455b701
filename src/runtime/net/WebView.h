#pragma once

#include "runtime/display/DisplayObject.h"

namespace rt {

class HttpTransfer;
class WebPage;

/** Shows pages of the web, and follows their links. A page is moved by dragging it. */
class WebView final : public DisplayObject {
public:
    WebView(double width, double height);
    ~WebView() override;

    Signal<const std::string&> onLocationChange; // another address shows, also after a step back or forward
    Signal<> onComplete; // a page shows, be it one that tells of a failure

    /** Takes an address of the web or of a local file. */
    void loadURL(const std::string& address);
    void reload();
    /** Loads nothing more and forgets the page and the way to it. */
    void clear();

    bool canGoBack() const { return place > 0 && !visited.empty(); }
    bool canGoForward() const { return place + 1 < visited.size(); }
    // Nothing when there is no page on that side.
    void goBack();
    void goForward();

    /** Of the page that shows; empty before the first. */
    const std::string& location() const { return shown; }
    /** The addresses that have sent the view on to that page. */
    const std::vector<std::string>& senders() const { return journey.senders; }

    Rectangle bounds() const override { return { 0, 0, size.x, size.y }; }
    void paint(Canvas& canvas) const override;
    void tapped(Point own) override;
    Cursor cursorAt(Point own) const override;

protected:
    void signContent(Signature& signature) const override;

private:
    /** A page that is on its way, and the place that it takes among those that were visited. */
    struct Journey {
        std::string address;
        std::size_t place;
        bool isNew; // what lay behind that place is forgotten
        std::string sentAddress = {}; // as the server gets it
        std::vector<std::string> senders = {};
    };

    void visit(const Journey& next);
    void onLoaded();
    void onFailed(const std::string& reason);
    void show(const std::string& address, const std::string& content);
    /** The address may be another than the one that was asked for. */
    void arrive(const std::string& address);

    void press(TouchEvent& touch);
    void drag(TouchEvent& touch);
    void scrollTo(double top);
    void change() { version = newVersion(); }
    std::string linkAt(Point own) const;

    const Point size;
    Ref<WebPage> page;
    std::string shown;
    double top = 0; // the page's line at the top of the view
    std::uint64_t version = 0;

    std::vector<std::string> visited;
    std::size_t place = 0;

    Journey journey; // the last one
    Ref<HttpTransfer> transfer; // none when it has ended

    double draggedFrom = 0;
    double topBefore = 0;
    bool isDragged = false;
};

}
