/*
 * A thread sleeps in poll() over the latest descriptors and an eventfd, and pushes an SDL event
 * when a descriptor is ready. watch() and the destructor store their change under the mutex, then
 * ring the eventfd to interrupt that sleep.
 */
#include "Waker.h"

#include "Error.h"

#include <SDL.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <unistd.h>

namespace rt {

Waker::Waker()
    : bell(eventfd(0, EFD_CLOEXEC))
{
    if (bell < 0)
        throw Error("the system gives no more descriptors");
    thread = std::thread(&Waker::run, this);
}

Waker::~Waker()
{
    {
        const std::lock_guard lock(exchange);
        ended = true;
    }
    ring();
    // The thread polls the bell until it ends, so the bell may close only after the join.
    thread.join();
    close(bell);
}

void Waker::ring() const { eventfd_write(bell, 1); }

void Waker::watch(std::vector<pollfd> descriptors)
{
    {
        const std::lock_guard lock(exchange);
        next = std::move(descriptors);
    }
    ring();
}

void Waker::run()
{
    std::vector<pollfd> watched;
    for (;;) {
        // The bell goes last, so that back() below tells whether it rang.
        watched.push_back({ bell, POLLIN, 0 });
        poll(watched.data(), watched.size(), -1);
        if (!watched.back().revents) {
            SDL_Event wake {};
            wake.type = SDL_USEREVENT;
            SDL_PushEvent(&wake);
            watched.clear(); // until the loop has handled it
            continue;
        }
        eventfd_t rings;
        // Resets the counter: several rings may count as one, and the latest list wins.
        eventfd_read(bell, &rings);
        const std::lock_guard lock(exchange);
        if (ended)
            return;
        watched = next;
    }
}

}
