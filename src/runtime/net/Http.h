#pragma once

#include "runtime/core/Handler.h"
#include "runtime/core/Outside.h"

#include <string>
#include <vector>

namespace rt {

class Connections;

struct HttpRequest {
    std::string url; // of a web server, or the address of a local file
    std::string method = "GET";
    std::vector<std::pair<std::string, std::string>> fields = {}; // a GET adds them to the address, a POST sends a form
    std::string body = {}; // of a POST without fields
    std::string contentType = {}; // of that body
    std::size_t limit = 256 << 20; // bytes; a longer answer fails
};

/** One pending request. It ends with exactly one call of `onDone` or `onFail`, unless it is cancelled. */
class HttpTransfer final : public Object {
public:
    HttpTransfer();
    ~HttpTransfer() override;

    Signal<> onProgress;
    Signal<> onDone;
    Signal<const std::string&> onFail; // with the reason; also for answers of status 400 and above

    std::string url; // where the answer came from, after all redirections
    std::vector<std::string> senders; // the addresses that have redirected the request
    int status = 0; // 0 for a local file
    std::string body;
    double received = 0; // bytes
    double total = 0; // bytes; 0 while unknown

    bool isOpen() const { return connection != nullptr; }
    /** No signal fires after this. */
    void cancel();

private:
    friend class Http;

    struct Connection;
    std::unique_ptr<Connection> connection; // none once it has ended
};

/** Sends requests side by side. Answers come from the loop, never from within `send`. */
class Http final : public OutsideSource {
public:
    static Http& getInstance();

    Http();
    ~Http() override;

    Ref<HttpTransfer> send(const HttpRequest& request);

    void watch(std::vector<pollfd>& descriptors) const override;
    int wait() const override;
    void poll() override;
    bool isExpecting() const override;

private:
    void tellNews(HttpTransfer& transfer);
    void readLocalFile(HttpTransfer& transfer);
    void endFinished();
    /** An empty error means success. */
    void end(HttpTransfer& transfer, const std::string& error = "");

    const std::unique_ptr<Connections> connections;
    std::vector<Ref<HttpTransfer>> transfers;
};

}
