/*
 * Runs web requests and reads of local files behind the same HttpTransfer interface, driven by a
 * loop that calls watch(), wait() and poll(). send() only prepares a transfer; its handlers hear
 * nothing before poll(). There libcurl's callbacks first store bytes and counts, then tellNews()
 * reports progress, serves local files and ends silent transfers, and endFinished() ends those
 * that libcurl is done with. end() and cancel() drop the Connection, and poll() finally removes
 * the transfers that are no longer open.
 */
#include "Http.h"

#include "Connections.h"
#include "Mishaps.h"
#include "WebAddress.h"
#include "runtime/core/App.h"
#include "runtime/core/Log.h"
#include "runtime/files/Files.h"

namespace rt {

namespace {

constexpr double longestSilence = 60000; // milliseconds without a byte, after which a transfer is lost
constexpr long mostRedirections = 10;
constexpr int firstFailure = 400; // of the status codes

std::string escape(std::string_view text)
{
    char* escaped = curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size()));
    const std::string result = escaped ? escaped : "";
    curl_free(escaped);
    return result;
}

// Fields a = "1 2" and b = "x&y" become a=1%202&b=x%26y, so separators within a value can't split
// it.
std::string joinFields(const HttpRequest& request)
{
    std::string joined;
    for (const auto& [name, value] : request.fields)
        joined += (joined.empty() ? "" : "&") + escape(name) + '=' + escape(value);
    return joined;
}

/** Escapes spaces, control characters and non-ASCII characters. */
std::string cleanAddress(std::string_view address)
{
    // Works byte by byte, so a UTF-8 é becomes %C3%A9. Percent signs stay, which keeps existing
    // escapes intact.
    std::string clean;
    for (const char letter : address)
        clean += letter > ' ' && letter < '\x7F' ? std::string(1, letter) : escape({ &letter, 1 });
    return clean;
}

std::string webAddress(const HttpRequest& request)
{
    // The fragment goes first, or the fields would end up behind it: /a?x=1#top with y = 2 becomes
    // /a?x=1&y=2.
    auto address = request.url.substr(0, request.url.find('#'));
    if (request.method == "GET" && !request.fields.empty())
        address += (address.find('?') == std::string::npos ? '?' : '&') + joinFields(request);
    return cleanAddress(address);
}

}

/** libcurl's side of a transfer. A transfer from a local file has none. */
struct HttpTransfer::Connection {
    Connection(HttpTransfer& transfer, const HttpRequest& request, Connections& connections)
        : transfer(transfer)
        , connections(connections)
        , limit(request.limit)
        , lastSign(app().clock.now())
        , form(request.fields.empty() ? request.body : joinFields(request))
    {
        // From here on, a null curl marks a local file, which readLocalFile() serves in the next
        // poll().
        if (!isWebAddress(transfer.url))
            return;
        curl = curl_easy_init();
        set(CURLOPT_URL, transfer.url.c_str());
        set(CURLOPT_PROTOCOLS_STR, "http,https");
        set(CURLOPT_FOLLOWLOCATION, 1L);
        set(CURLOPT_MAXREDIRS, mostRedirections);
        set(CURLOPT_NOSIGNAL, 1L);
        set(CURLOPT_QUICK_EXIT, 1L); // else a cancel waits for the name server
        set(CURLOPT_PRIVATE, &transfer);
        set(CURLOPT_WRITEDATA, this);
        set(CURLOPT_WRITEFUNCTION, &takeBytes);
        set(CURLOPT_HEADERDATA, this);
        set(CURLOPT_HEADERFUNCTION, &takeHeader);
        set(CURLOPT_NOPROGRESS, 0L);
        set(CURLOPT_XFERINFODATA, this);
        set(CURLOPT_XFERINFOFUNCTION, &takeCounts);
        if (request.method == "POST")
            setForm(request);
        // Must come before startWhenDue(), which looks at the delay.
        if (const auto& plan = single<Mishaps>().plan)
            mishap = plan(request);
        startWhenDue();
    }

    ~Connection()
    {
        if (!curl)
            return;
        // A handle has to leave the multi handle before its cleanup, and the header list must
        // outlive the handle that uses it. A delayed transfer may never have been added.
        if (isStarted)
            connections.remove(curl);
        curl_easy_cleanup(curl);
        curl_slist_free_all(headers);
    }

    // lastSign still holds the time of creation here: made at 1000 with a delay of 300, the
    // transfer waits until the clock shows 1300.
    bool isDelayed() const { return curl && !isStarted && app().clock.now() < lastSign + mishap.delay; }

    // Called by the constructor and again by each tellNews(); isStarted makes sure that the handle
    // is added only once.
    void startWhenDue()
    {
        if (curl && !isDelayed() && !std::exchange(isStarted, true))
            connections.add(curl);
    }

    // The size is given explicitly, so a body with zero bytes in it is sent whole. Joined fields
    // need no content type, since libcurl's default is the one for forms.
    void setForm(const HttpRequest& request)
    {
        set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(form.size()));
        set(CURLOPT_POSTFIELDS, form.c_str());
        // A name without a value makes libcurl leave the header out.
        headers = curl_slist_append(headers, "Expect:"); // many servers never answer that question
        if (request.fields.empty() && !request.contentType.empty())
            headers = curl_slist_append(headers, ("Content-Type: " + request.contentType).c_str());
        set(CURLOPT_HTTPHEADER, headers);
        // On a connection that was used before, the library may send a form twice.
        set(CURLOPT_FRESH_CONNECT, 1L);
        set(CURLOPT_FORBID_REUSE, 1L);
    }

    // The value reaches a variadic C function with its own type, so numbers must be passed as long
    // or curl_off_t, hence 1L and the cast.
    void set(CURLoption option, auto value) { curl_easy_setopt(curl, option, value); }

    static std::size_t takeBytes(const char* bytes, std::size_t, std::size_t size, Connection* connection)
    {
        auto& body = connection->transfer.body;
        // With a limit of 1000 and 900 bytes stored, another 200 are refused and none of them is
        // kept. libcurl then reports a mere write error, so endFinished() looks at this flag
        // first.
        connection->isTooLong = body.size() + size > connection->limit;
        if (connection->isTooLong)
            return 0; // this aborts the transfer
        body.append(bytes, size);
        return size;
    }

    // Collects the addresses that answer with a redirection. libcurl follows it only after the
    // headers, so the effective address is still the sender's. Returning anything but the size
    // would abort the transfer.
    static std::size_t takeHeader(const char* line, std::size_t, std::size_t size, Connection* connection)
    {
        constexpr std::string_view name = "location:";
        const char* sender = nullptr;
        if (size >= name.size() && curl_strnequal(line, name.data(), name.size())
            && curl_easy_getinfo(connection->curl, CURLINFO_EFFECTIVE_URL, &sender) == CURLE_OK)
            connection->transfer.senders.push_back(sender);
        return size;
    }

    // libcurl also calls this when nothing moves, so only changed counts renew lastSign. Sent
    // bytes keep a long upload from seeming silent, but only received ones are news for
    // onProgress. A result other than 0 would abort the transfer.
    static int takeCounts(Connection* connection, curl_off_t total, curl_off_t received, curl_off_t, curl_off_t sent)
    {
        auto& transfer = connection->transfer;
        if (received != transfer.received || sent != connection->sent)
            connection->lastSign = app().clock.now();
        connection->hasNews |= received != transfer.received;
        connection->sent = sent;
        transfer.received = received;
        transfer.total = total;
        return 0;
    }

    HttpTransfer& transfer;
    Connections& connections;
    CURL* curl = nullptr;
    curl_slist* headers = nullptr;
    const std::size_t limit;
    double lastSign; // when the last byte was sent or received
    double sent = 0;
    Mishap mishap;
    bool isStarted = false;
    bool hasNews = false;
    bool isTooLong = false;
    const std::string form; // the library reads from it
};

HttpTransfer::HttpTransfer() = default;
HttpTransfer::~HttpTransfer() = default;

void HttpTransfer::cancel()
{
    // This also takes the handle away from libcurl. The transfer itself stays in Http's list until
    // the next poll().
    connection = nullptr;
    onProgress.removeAll();
    onDone.removeAll();
    onFail.removeAll();
}

Http& Http::getInstance() { return single<Http>(); }

Http::Http()
    : connections(std::make_unique<Connections>())
{
}

Http::~Http()
{
    // Others may still hold a transfer, whose Connection refers to the connections destroyed here.
    for (const auto& transfer : transfers)
        transfer->cancel();
}

Ref<HttpTransfer> Http::send(const HttpRequest& request)
{
    const auto transfer = make<HttpTransfer>();
    // Must be set before the Connection is made, as its constructor reads the address from the
    // transfer.
    transfer->url = isWebAddress(request.url) ? webAddress(request) : request.url;
    transfer->connection = std::make_unique<HttpTransfer::Connection>(*transfer, request, *connections);
    transfers.push_back(transfer);
    app().outside.add(*this);
    return transfer;
}

void Http::watch(std::vector<pollfd>& descriptors) const { connections->watch(descriptors); }

int Http::wait() const
{
    // A local file has no socket that could wake the loop, so the loop mustn't sleep.
    const auto isLocal = [](const auto& transfer) { return transfer->isOpen() && !transfer->connection->curl; };
    return std::any_of(transfers.begin(), transfers.end(), isLocal) ? 0 : connections->wait();
}

bool Http::isExpecting() const
{
    // A transfer that is still held back by its delay doesn't count.
    const auto isOnItsWay
        = [](const auto& transfer) { return transfer->isOpen() && !transfer->connection->isDelayed(); };
    return std::any_of(transfers.begin(), transfers.end(), isOnItsWay);
}

void Http::poll()
{
    connections->poll();
    // A handler may call send(), which appends to the list, so the loop runs over a copy. It may
    // also cancel a later transfer, hence the check of each one.
    const auto now = transfers;
    for (const auto& transfer : now)
        if (transfer->isOpen())
            tellNews(*transfer);
    // Comes after the news, so the last bytes are reported as progress before onDone fires.
    endFinished();
    std::erase_if(transfers, [](const auto& transfer) { return !transfer->isOpen(); });
    if (transfers.empty())
        app().outside.remove(*this);
}

// At most one branch runs, and nothing follows it, because a handler or end() may drop the
// connection. Silence is judged only without news: after a last sign at 5000, the transfer is lost
// once the clock passes 65000.
void Http::tellNews(HttpTransfer& transfer)
{
    transfer.connection->startWhenDue();
    if (!transfer.connection->curl)
        readLocalFile(transfer);
    else if (std::exchange(transfer.connection->hasNews, false))
        transfer.onProgress.each(attempt);
    else if (app().clock.now() - transfer.connection->lastSign > longestSilence)
        end(transfer, "the connection has gone silent");
}

void Http::readLocalFile(HttpTransfer& transfer)
{
    const auto path = Files::resolveAddress(transfer.url);
    auto content = path ? Files::readWhole(*path) : std::nullopt;
    if (!content) {
        end(transfer, "cannot read " + transfer.url);
        return;
    }
    transfer.body = std::move(*content);
    // Both counts are equal, so handlers see one complete step of progress and then the end, as
    // with a short download. If one of them cancels, end() has no handlers left to call.
    transfer.received = transfer.total = transfer.body.size();
    transfer.onProgress.each(attempt);
    end(transfer);
}

void Http::endFinished()
{
    // end() removes the handle, after which libcurl's message is no longer valid, so each branch
    // reads it before that call.
    while (const auto* message = connections->nextFinished()) {
        HttpTransfer* transfer = nullptr;
        const char* url = nullptr;
        long status = 0;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        curl_easy_getinfo(message->easy_handle, CURLINFO_EFFECTIVE_URL, &url);
        curl_easy_getinfo(message->easy_handle, CURLINFO_RESPONSE_CODE, &status);
        // After redirections this is the final address.
        transfer->url = url;
        transfer->status = static_cast<int>(status);
        if (const auto& spoil = transfer->connection->mishap.spoil)
            spoil(*transfer);
        // Read back because spoil may have changed the status: if it turns 200 into 500, the
        // transfer fails.
        status = transfer->status;
        if (transfer->connection->isTooLong)
            end(*transfer, "the answer is too long");
        else if (message->data.result != CURLE_OK)
            end(*transfer, curl_easy_strerror(message->data.result));
        else
            end(*transfer, status < firstFailure ? "" : "the server answers with status " + std::to_string(status));
    }
}

// An empty error means success: a status of 399 leads to onDone, 404 to onFail with a message.
void Http::end(HttpTransfer& transfer, const std::string& error)
{
    // Keeps the transfer alive until the last line, even if its handlers let go of it.
    const Ref<HttpTransfer> held(&transfer);
    // Dropped before the handlers run, so they find the transfer already off libcurl.
    transfer.connection = nullptr;
    if (error.empty())
        transfer.onDone.each(attempt);
    else
        transfer.onFail.each([&](const auto& handler) { attempt([&] { handler(error); }); });
    transfer.cancel(); // breaks reference cycles through the handlers
}

}
