#pragma once

#include <curl/curl.h>
#include <poll.h>

#include <vector>

namespace rt {

/** Wraps libcurl's multi handle, which runs connections in parallel, for the loop. */
class Connections {
public:
    Connections();
    ~Connections() { curl_multi_cleanup(library); }
    Connections(const Connections&) = delete;

    void add(CURL* connection) { curl_multi_add_handle(library, connection); }
    void remove(CURL* connection) { curl_multi_remove_handle(library, connection); }

    void watch(std::vector<pollfd>& descriptors) const;
    /** Milliseconds until libcurl must be polled even without activity. */
    int wait() const;
    void poll();
    /** The next connection that has ended or, if it was only to connect, is established. */
    const CURLMsg* nextFinished();

private:
    CURLM* library;
};

}
