/*
 * Has a separate process draw the part of a page around the view, and shows that picture until a
 * better one comes. update() sends the content, the files so far and the wanted part to a worker;
 * onDrawn() takes the answer, which also names the files the page still wants. Each of those that
 * is kept leads to another update(). Only one worker runs at a time, and changes made meanwhile
 * are drawn after it. A bad answer costs the page its newest files if an older picture exists
 * without them, and otherwise the whole page.
 */
#include "WebPage.h"

#include "WebAddress.h"
#include "runtime/core/App.h"
#include "runtime/core/Log.h"
#include "runtime/data/ByteArray.h"
#include "runtime/display/FinePixels.h"
#include "runtime/text/TextLayout.h"

#include <cairo.h>

namespace rt {

namespace {

constexpr std::size_t mostFiles = 200;
constexpr std::size_t filesAtOnce = 6; // each may take the memory of the largest
constexpr std::size_t largestFile = 8 << 20;
constexpr std::size_t mostBytes = 16 << 20; // of all files; what comes after them isn't shown
constexpr double pixelsAtOnce = 8 << 20; // unless that is less than two views
constexpr const char* refusal = "网页打不开";

}

WebPage::WebPage(std::string address, std::string content, Point size)
    : address(std::move(address))
    , content(std::move(content))
    , size(size)
{
    update();
}

WebPage::~WebPage() { stopLoading(); }

/** The query may hold the player's login. */
std::string WebPage::readableAddress() const { return address.substr(0, address.find_first_of("?#")); }

void WebPage::update()
{
    // However many changes come during a drawing, they lead to just one more, which onDrawn()
    // starts.
    isOutdated = bool(worker);
    if (worker)
        return;
    const double density = FinePixels::wantedDensity();
    // At a width of 800 and density 2 this gives floor(8388608 / 3200) = 2621 lines, as long as
    // two views are not higher than that.
    const double height = std::max(2 * size.y, std::floor(pixelsAtOnce / (size.x * density * density)));
    // onFile() replaces `files` instead of changing it, so this stays the set that the running
    // drawing was given.
    askedFiles = files;
    // The view lies in the middle of the part: for top 3000, a view of 600 and a height of 2621,
    // it starts at 1989. Near the page's start it is held at 0.
    asked = { std::max(0.0, std::floor(top - (height - size.y) / 2)), height, density };
    ByteArray order;
    order.writeObject(record({ { "address", address }, { "content", content }, { "files", files }, { "width", size.x },
        { "height", size.y }, { "top", asked.top }, { "part", asked.height }, { "density", asked.density } }));
    worker = single<PageDrawers>().take();
    worker->onDone.add(handler(this, &WebPage::onDrawn));
    worker->order({ order.bytes, bytes });
}

void WebPage::onDrawn(const Ref<MappedFile>& answer)
{
    // Has to come first, as update() and scrollTo() start nothing while a worker is set.
    worker = nullptr;
    single<PageDrawers>().prepare();
    if (!read(answer)) {
        // If the picture was made without the newest files, they get the blame and the picture
        // stays. If the same files were drawn before, or nothing was, the page itself is given up.
        if (picture && !askedFiles.same(drawnFiles))
            dropNewFiles();
        else
            refuse();
    }
    if (isOutdated && !isRefused)
        update();
    onChange();
}

/** A page may have found a fault in the program and written the answer itself, so nothing in it is trusted. */
bool WebPage::read(const Ref<MappedFile>& answer)
{
    if (!answer || answer->content.size() < placeOfPixels)
        return false;
    const auto pixels = answer->content.substr(placeOfPixels);
    const int width = std::ceil(size.x * asked.density), row = width * int(sizeof(std::uint32_t));
    // An answer may hold fewer rows than asked for, so only the whole rows that are there count.
    const int height = std::min<double>(std::ceil(asked.height * asked.density), pixels.size() / row);
    const auto page = ByteArray(std::string(answer->content.substr(0, placeOfPixels))).readObject();
    if (height < 1 || !page.isRecord())
        return false;
    // Members change only after the checks above, so that a refused answer leaves the picture,
    // links and description that dropNewFiles() goes on with.
    description = page;
    links.clear();
    for (const auto& link : page["links"].itemsInPlace())
        links.push_back(
            { { link[0].toNumber(), link[1].toNumber(), link[2].toNumber(), link[3].toNumber() }, link[4] });
    drawnFiles = askedFiles;
    drawn = { asked.top, height / asked.density, asked.density };
    auto* start = reinterpret_cast<unsigned char*>(const_cast<char*>(pixels.data())); // they are only read
    // The surface uses the mapped file's memory directly. Its deleter holds `answer`, so the
    // mapping lasts as long as the surface.
    picture = { cairo_image_surface_create_for_data(start, CAIRO_FORMAT_RGB24, width, height, row),
        [answer](auto* surface) { cairo_surface_destroy(surface); } };
    fetchFiles();
    return true;
}

// The contents of the dropped files stay in `bytes`, but no entry of `files` points to them any
// more.
void WebPage::dropNewFiles()
{
    logLine("a page whose pictures or styles can't be shown: " + readableAddress());
    stopLoading();
    files = drawnFiles;
}

void WebPage::refuse()
{
    logLine("a page that can't be shown: " + readableAddress());
    stopLoading();
    // Makes isDrawn() true without a picture, so that the view takes this page over and draw()
    // shows the refusal.
    isRefused = true;
    description = {};
    links.clear();
    picture = nullptr;
}

// Runs after each good drawing and each ended transfer, so files beyond the limit at once get
// their turn later.
void WebPage::fetchFiles()
{
    for (const auto& wanted : description["wanted"].items())
        if (isLoading && transfers.size() < filesAtOnce && askedAddresses.size() < mostFiles)
            fetch(wanted.toText());
}

void WebPage::fetch(const std::string& file)
{
    const bool isOwn = file.starts_with("file://") && address.starts_with("file://");
    // A page from the web gets no local files. The insertion comes last and doubles as the test
    // for repeats, so a file that failed isn't asked for again.
    if (!(isWebAddress(file) || isOwn) || !askedAddresses.insert(file).second)
        return;
    const auto transfer = Http::getInstance().send({ .url = file, .limit = largestFile });
    transfer->onDone.add(handler(this, &WebPage::onFile, file));
    transfer->onFail.add(handler(this, &WebPage::onEnd, file));
    transfers[file] = transfer;
}

void WebPage::onFile(const std::string& file)
{
    // onEnd() erases the transfer, so the body is taken out before. It runs ahead of the size
    // check to free the place even when this file is left out.
    const auto body = std::move(transfers[file]->body);
    onEnd(file);
    // With 15 MiB held, a file of 2 MiB is left out, but a later one of 1 MiB still fits.
    if (bytes.size() + body.size() > mostBytes)
        return;
    files = copy(files);
    // The start is the length before the body is appended, so these lines can't change places.
    files.set(file, list({ bytes.size(), body.size() }));
    bytes += body;
    update();
}

void WebPage::onEnd(const std::string& file)
{
    transfers.erase(file);
    fetchFiles();
}

void WebPage::stopLoading()
{
    isLoading = false;
    for (const auto& [address, transfer] : transfers)
        transfer->cancel();
}

void WebPage::scrollTo(double line)
{
    top = line;
    // A scroll during a drawing isn't lost, as draw() calls this again with the latest offset.
    if (worker || !picture)
        return;
    // A new part reaches two margins beyond the view on both sides, unless the page starts there.
    // For a part of 2621 and a view of 600 the margin is 505.25, so about 505 lines can be
    // scrolled before the next drawing.
    const double margin = (asked.height - size.y) / 4, end = drawn.top + drawn.height;
    const bool isNearEnd
        = (drawn.top > 0 && top < drawn.top + margin) || (end < height() && top + size.y > end - margin);
    if (isNearEnd || drawn.density != FinePixels::wantedDensity())
        update();
}

/** Until the rest is drawn, the page seems to stop there. */
double WebPage::shownTop() const
{
    // The outer maximum wins when the drawn part is lower than the view, which then starts at the
    // part's top.
    return std::max(drawn.top, std::min(top, std::floor(drawn.top + drawn.height - size.y)));
}

void WebPage::draw(cairo_t* context)
{
    if (!picture) {
        const TextLayout text(refusal, { .font = typeface, .size = 27, .bold = true });
        text.draw(context, { (size.x - text.width) / 2, 20 });
        return;
    }
    cairo_save(context);
    cairo_translate(context, 0, drawn.top - shownTop());
    cairo_matrix_t place;
    cairo_get_matrix(context, &place);
    place.x0 = std::round(place.x0); // between two pixels, the text would lose lines
    place.y0 = std::round(place.y0);
    cairo_set_matrix(context, &place);
    cairo_scale(context, 1 / drawn.density, 1 / drawn.density);
    const bool isExact = std::abs(place.xx - drawn.density) < 1e-6; // not in a window that has shrunk
    cairo_set_source_surface(context, picture.get(), 0, 0);
    cairo_pattern_set_filter(cairo_get_source(context), isExact ? CAIRO_FILTER_NEAREST : CAIRO_FILTER_GOOD);
    cairo_pattern_set_extend(cairo_get_source(context), CAIRO_EXTEND_PAD); // the rounding may leave a gap below it
    cairo_paint(context);
    cairo_restore(context);
    scrollTo(top); // the window may have got another size
}

std::string WebPage::linkAt(Point own) const
{
    // Uses the offset that shows, not the wanted one, so that the link found is the one under the
    // finger.
    const Point place { own.x, own.y + shownTop() };
    const auto found = std::find_if(links.rbegin(), links.rend(), // the last one lies on top
        [&](const auto& link) { return link.box.contains(place); });
    return found == links.rend() ? "" : found->address.toText();
}

std::optional<double> WebPage::placeOf(const std::string& name) const
{
    const auto place = description["places"][name.empty() ? "top" : name];
    return place.isAbsent() ? std::nullopt : std::optional(place.toInt());
}

}
