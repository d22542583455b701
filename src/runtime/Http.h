#pragma once

#include "Handler.h"
#include "Outside.h"

#include <string>
#include <vector>

namespace rt {

struct HttpRequest {
    std::string url; // of a web server, or the path of a local file
    std::string method = "GET";
    std::vector<std::pair<std::string, std::string>> fields = {}; // a GET adds them to the address, a POST sends a form
    std::string body = {}; // of a POST without fields
    std::string contentType = {}; // of that body
};

/** One request on its way. It ends with exactly one call of `onDone` or `onFail`, unless it is cancelled. */
class HttpTransfer final : public Object {
public:
    Signal<> onProgress;
    Signal<> onDone;
    Signal<const std::string&> onFail; // with the reason; also for answers of status 400 and above

    int status = 0; // 0 for a local file
    std::string body;
    double received = 0; // bytes
    double total = 0; // bytes; 0 while the answer has not told

    /** Nothing is called any more. */
    void cancel();

private:
    friend class Http;

    bool isOpen = false;
    void* connection = nullptr;
};

/** Sends requests side by side. Answers come from the loop, never from within `send`. */
class Http final : public OutsideSource {
public:
    static Http& getInstance();

    Http();
    ~Http() override;

    Ref<HttpTransfer> send(const HttpRequest& request);

    void watch(std::vector<pollfd>& descriptors) const override;
    void poll() override;
    bool isExpecting() const override;

private:
    friend class HttpTransfer;

    struct Connections;
    std::unique_ptr<Connections> connections;
};

}
