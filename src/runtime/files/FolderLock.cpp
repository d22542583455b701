/*
 * Locks a folder with `flock` on a descriptor of its own, which the destructor closes to give it
 * free. The constructor tries every 2 ms until it has the lock or its patience ends. Whether the
 * last attempt failed is remembered for the whole process and shortens the next wait.
 */
#include "FolderLock.h"

#include "runtime/core/Log.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <thread>

namespace rt {

namespace {

using namespace std::chrono_literals;

constexpr auto patience = 1000ms; // a write to a busy disk takes a fraction of it
constexpr auto patienceWithStopped = 20ms; // or a stopped game would slow down every use

}

FolderLock::FolderLock(Files::Folder folder)
{
    static bool isStuck = false;
    std::error_code error;
    std::filesystem::create_directories(Files::place(folder), error);
    place = ::open(Files::place(folder).c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // Only EWOULDBLOCK means that someone else holds the lock. Other failures, also that of a
    // folder that couldn't be opened, count as held.
    const auto isFree = [&] { return ::flock(place, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK; };
    const auto end = std::chrono::steady_clock::now() + (isStuck ? patienceWithStopped : patience);
    while (!(isHeld = isFree()) && std::chrono::steady_clock::now() < end)
        std::this_thread::sleep_for(2ms);
    if (!isHeld && !isStuck)
        logLine("another game blocks " + Files::place(folder));
    isStuck = !isHeld;
}

FolderLock::~FolderLock()
{
    if (place >= 0)
        ::close(place);
}

}
