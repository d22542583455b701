#pragma once

#include <curl/curl.h>
#include <poll.h>

#include <vector>

namespace rt {

/** Connections that the transfer library keeps going side by side, as the loop wants to know them. */
class Connections {
public:
    Connections();
    ~Connections() { curl_multi_cleanup(library); }
    Connections(const Connections&) = delete;

    void add(CURL* connection) { curl_multi_add_handle(library, connection); }
    void remove(CURL* connection) { curl_multi_remove_handle(library, connection); }

    void watch(std::vector<pollfd>& descriptors) const;
    /** Milliseconds until the library has to look after them even when nothing comes. */
    int wait() const;
    void poll();
    /** The next connection that has ended or, where nothing more was wanted, stands. */
    const CURLMsg* nextFinished();

private:
    CURLM* library;
};

}
