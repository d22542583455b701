/*
 * Loads pages and keeps the old one on view until the new one is drawn. A journey goes from
 * visit() through onLoaded() or onFailed() to show(), then onDrawn() swaps the pages and arrive()
 * records the result. Apart from clear(), only arrive() changes the history and the location, so a
 * journey that is replaced on its way leaves no trace in them. What shows is repainted after
 * change() gives it a new version.
 */
#include "WebView.h"

#include "Http.h"
#include "WebAddress.h"
#include "WebPage.h"
#include "runtime/core/App.h"
#include "runtime/core/Log.h"
#include "runtime/display/Canvas.h"
#include "runtime/text/Markup.h"

#include <cairo.h>
#include <glib.h>

namespace rt {

namespace {

constexpr std::size_t largestPage = 1 << 20; // bytes
constexpr double tolerance = 10; // pixels that a finger may move during a tap

std::string withoutPart(const std::string& address) { return address.substr(0, address.find('#')); }

std::string partOf(const std::string& address)
{
    const auto at = address.find('#');
    return at == std::string::npos ? "" : address.substr(at + 1);
}

std::string withoutQuery(const std::string& address) { return address.substr(0, address.find_first_of("?#")); }

/** The address for the loader: a local file's has no query. */
std::string fileAddress(const std::string& address) { return isWebAddress(address) ? address : withoutQuery(address); }

/** Older Chinese pages use the GB encoding. */
std::string toUtf8(const std::string& text)
{
    // Text that is valid UTF-8 is kept as it is, whatever encoding the page claims.
    if (g_utf8_validate(text.data(), static_cast<gssize>(text.size()), nullptr))
        return text;
    gsize size = 0;
    gchar* converted = g_convert_with_fallback(
        text.data(), static_cast<gssize>(text.size()), "UTF-8", "GB18030", "?", nullptr, &size, nullptr);
    // The conversion gives null when the bytes are no valid GB18030 either. Then the unreadable
    // bytes are replaced and the rest is kept.
    if (!converted)
        converted = g_utf8_make_valid(text.data(), static_cast<gssize>(text.size()));
    const std::unique_ptr<gchar, decltype(&g_free)> owner(converted, g_free);
    return converted;
}

}

WebView::WebView(double width, double height)
    : size { width, height }
{
    onPress.add(handler(this, &WebView::press));
    onMove.add(handler(this, &WebView::drag));
}

WebView::~WebView()
{
    if (transfer)
        transfer->cancel();
}

void WebView::loadURL(const std::string& address)
{
    const bool isPath = address.starts_with('/');
    // The new entry goes right behind the current one: at index 1 of three pages it gets index 2,
    // and arrive() overwrites the third.
    visit({ isPath ? "file://" + address : address, visited.empty() ? 0 : place + 1, true });
}

void WebView::reload()
{
    // The same index without isNew is how visit() recognises a reload.
    if (!visited.empty())
        visit({ visited[place], place, false });
}

void WebView::goBack()
{
    if (canGoBack())
        visit({ visited[place - 1], place - 1, false });
}

void WebView::goForward()
{
    if (canGoForward())
        visit({ visited[place + 1], place + 1, false });
}

void WebView::clear()
{
    if (transfer)
        transfer->cancel();
    transfer = nullptr;
    page = next = nullptr;
    shown = "";
    visited.clear();
    place = 0;
    change();
}

void WebView::visit(const Journey& way)
{
    // The latest journey wins: an open transfer and a page that isn't drawn yet are both given up.
    if (transfer)
        transfer->cancel();
    transfer = nullptr;
    next = nullptr;
    journey = way;
    const auto& address = journey.address;
    const bool isReload = !way.isNew && way.place == place;
    // From x#a to x#b the page only scrolls. An address without a # is loaded, even if its page
    // shows already, and so is a reload.
    if (page && !isReload && address.find('#') != std::string::npos && withoutPart(address) == withoutPart(shown)) {
        arrive(address);
        return;
    }
    transfer = Http::getInstance().send({ .url = fileAddress(address), .limit = largestPage });
    // Redirections are judged against this and not against journey.address, which for a local file
    // may still have the query that fileAddress() cuts off.
    journey.sentAddress = transfer->url;
    transfer->onDone.add(handler(this, &WebView::onLoaded));
    transfer->onFail.add(handler(this, &WebView::onFailed));
}

void WebView::onLoaded()
{
    const auto loaded = std::exchange(transfer, {});
    journey.senders = loaded->senders;
    const bool isElsewhere = loaded->url != journey.sentAddress; // the server has redirected
    show(isElsewhere ? loaded->url : journey.address, toUtf8(loaded->body));
}

// The error page takes the same way as a loaded one. It enters the history under the failed
// address, so reload() tries that again.
void WebView::onFailed(const std::string& reason)
{
    transfer = nullptr;
    const auto address = journey.address, readable = withoutQuery(address); // the query may hold the player's login
    logLine("no page " + readable + ": " + reason);
    show(address,
        "<body style='background: #413131; color: #ffe9b0; font-size: 22px'><center><h2>网页打不开</h2><p>"
            + escaped(readable) + "</p></center></body>");
}

void WebView::show(const std::string& address, const std::string& content)
{
    next = make<WebPage>(address, content, size);
    next->onChange.add(handler(this, &WebView::onDrawn));
}

void WebView::onDrawn()
{
    // Also runs when the page on view is drawn anew, perhaps while `next` still waits. Only a
    // `next` that is drawn, or refused, takes over.
    if (!next || !next->isDrawn()) {
        scrollTo(top); // the page may have become shorter
        return;
    }
    page = std::exchange(next, {});
    pressed = "";
    top = 0;
    arrive(page->address);
}

void WebView::arrive(const std::string& address)
{
    place = journey.place;
    // Drops the entries after the new index and makes room for it: with four entries and a new
    // index of 2, three remain and the last is overwritten.
    if (journey.isNew)
        visited.resize(place + 1);
    visited[place] = address;
    // An anchor that the page doesn't have leaves the offset as it is.
    if (const auto line = page->placeOf(partOf(address)))
        scrollTo(*line);
    change();
    // `shown` is set before the signals, so that their handlers get the new address from
    // location(). A reload fires only onComplete.
    if (std::exchange(shown, address) != address)
        onLocationChange(address);
    onComplete();
}

std::string WebView::linkAt(Point own) const { return page ? page->linkAt(own) : ""; }

void WebView::tapped(Point own)
{
    const auto link = linkAt(own);
    // A tap counts only if the finger came down on the same link and hasn't dragged the page
    // since.
    if (isDragged || link.empty() || link != pressed)
        return;
    onLink();
    if ((transfer || next) && journey.address == link)
        return; // it may buy something, and would do so twice
    // A page from the web must not link to the player's files.
    if (isWebAddress(link) || (link.starts_with("file://") && !isWebAddress(shown)))
        loadURL(link);
    else
        logLine("a link that leads to no page: " + link);
}

Cursor WebView::cursorAt(Point own) const { return linkAt(own).empty() ? Cursor::arrow : Cursor::hand; }

void WebView::press(TouchEvent& touch)
{
    draggedFrom = toLocal(touch.stage).y;
    topBefore = top;
    pressed = linkAt(toLocal(touch.stage));
    isDragged = false;
}

void WebView::drag(TouchEvent& touch)
{
    const double way = toLocal(touch.stage).y - draggedFrom;
    // Once set, this holds until the next press, so a finger that returns to its start doesn't
    // tap. Dragging from 200 down by 30 scrolls to 170.
    isDragged |= std::abs(way) > tolerance;
    if (isDragged)
        scrollTo(topBefore - way);
}

void WebView::scrollTo(double line)
{
    // A page of 2000 in a view of 600 scrolls from 0 to 1400. For a shorter page the maximum keeps
    // the upper bound at 0, as std::clamp needs bounds in order.
    const double lowest = page ? std::max(0.0, page->height() - size.y) : 0;
    top = std::floor(std::clamp(line, 0.0, lowest));
    if (page)
        page->scrollTo(top);
    change();
}

void WebView::paint(Canvas& canvas) const
{
    canvas.drawFaded(bounds(), [&] {
        auto* context = canvas.context();
        cairo_save(context);
        cairo_set_antialias(context, CAIRO_ANTIALIAS_NONE); // white would shine through at half-covered edges
        cairo_rectangle(context, 0, 0, size.x, size.y);
        cairo_clip(context);
        cairo_set_source_rgb(context, 1, 1, 1);
        cairo_paint(context);
        // May start another drawing, as WebPage::draw() ends by scrolling to its offset again.
        if (page)
            page->draw(context);
        cairo_restore(context);
    });
}

// The signature holds the version and not the page, so whatever alters the look has to call
// change().
void WebView::signContent(Signature& signature) const { signature.add(version); }

}
