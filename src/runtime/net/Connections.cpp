/*
 * Lets an outer loop built on poll() drive libcurl. watch() adds the sockets to wait for, wait()
 * limits the sleep, poll() moves the transfers on, and nextFinished() is called until it returns
 * null.
 */
#include "Connections.h"

#include "runtime/core/Error.h"

#include <algorithm>

namespace rt {

Connections::Connections()
{
    // Runs once per process; a failure is remembered and thrown by later constructors too.
    static const auto ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    if (ready != CURLE_OK)
        throw Error(curl_easy_strerror(ready));
    library = curl_multi_init();
}

void Connections::watch(std::vector<pollfd>& descriptors) const
{
    fd_set reads, writes, errors;
    FD_ZERO(&reads);
    FD_ZERO(&writes);
    FD_ZERO(&errors);
    int highest = -1;
    curl_multi_fdset(library, &reads, &writes, &errors, &highest);
    // Without sockets, highest stays -1 and nothing is added. Errors need no flag, as the system
    // reports them unasked.
    for (int descriptor = 0; descriptor <= highest; ++descriptor) {
        const int events = (FD_ISSET(descriptor, &reads) ? POLLIN : 0) | (FD_ISSET(descriptor, &writes) ? POLLOUT : 0);
        if (events)
            descriptors.push_back({ descriptor, static_cast<short>(events), 0 });
    }
}

int Connections::wait() const
{
    constexpr long longest = 1000;
    long milliseconds = -1;
    curl_multi_timeout(library, &milliseconds);
    // libcurl gives -1 when it has no timeout: -1 and 5000 both become 1000, while 20 stays 20.
    return static_cast<int>(milliseconds < 0 ? longest : std::min(milliseconds, longest));
}

void Connections::poll()
{
    int running = 0;
    curl_multi_perform(library, &running);
}

const CURLMsg* Connections::nextFinished()
{
    int left = 0;
    return curl_multi_info_read(library, &left);
}

}
