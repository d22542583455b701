#pragma once

#include "runtime/display/DisplayObject.h"

namespace rt {

class HttpTransfer;
class WebPage;

/** Shows web pages and follows their links. A page is scrolled by dragging it. */
class WebView final : public DisplayObject {
public:
    WebView(double width, double height);
    ~WebView() override;

    Signal<const std::string&> onLocationChange; // another address shows, also after a step back or forward
    Signal<> onComplete; // a page is shown, even an error page
    Signal<> onLink; // one is tapped

    /** Takes an address of the web or of a local file. */
    void loadURL(const std::string& address);
    void reload();
    /** Stops loading, and forgets the page and the history. */
    void clear();

    bool canGoBack() const { return place > 0 && !visited.empty(); }
    bool canGoForward() const { return place + 1 < visited.size(); }
    // Does nothing at the end of the history.
    void goBack();
    void goForward();

    /** Of the page that shows; empty before the first. */
    const std::string& location() const { return shown; }
    /** The addresses that redirected to that page. */
    const std::vector<std::string>& senders() const { return journey.senders; }

    Rectangle bounds() const override { return { 0, 0, size.x, size.y }; }
    void paint(Canvas& canvas) const override;
    void tapped(Point own) override;
    Cursor cursorAt(Point own) const override;

protected:
    void signContent(Signature& signature) const override;

private:
    /** A page that is being loaded, and its index in the history. */
    struct Journey {
        std::string address;
        std::size_t place;
        bool isNew; // the history after that index is dropped
        std::string sentAddress = {}; // as the server gets it
        std::vector<std::string> senders = {};
    };

    void visit(const Journey& way);
    void onLoaded();
    void onFailed(const std::string& reason);
    void show(const std::string& address, const std::string& content);
    void onDrawn();
    /** After a redirection, the address differs from the requested one. */
    void arrive(const std::string& address);

    void press(TouchEvent& touch);
    void drag(TouchEvent& touch);
    void scrollTo(double top);
    void change() { version = newVersion(); }
    std::string linkAt(Point own) const;

    const Point size;
    Ref<WebPage> page;
    Ref<WebPage> next; // while it isn't drawn yet
    std::string shown;
    double top = 0; // the scroll offset
    std::uint64_t version = 0;

    std::vector<std::string> visited;
    std::size_t place = 0;

    Journey journey; // the last one
    Ref<HttpTransfer> transfer; // none when it has ended

    double draggedFrom = 0;
    double topBefore = 0;
    std::string pressed; // the link under the finger when it came down; empty once another page shows
    bool isDragged = false;
};

}
