/*
 * Builds one line for a missing name, logs it and passes it to the single watcher of the process,
 * if one is set.
 */
#include "Unknown.h"

#include "Log.h"

#include <utility>

namespace rt {

namespace {

std::function<void(const std::string&)>& presentWatcher()
{
    static std::function<void(const std::string&)> watcher;
    return watcher;
}

}

void reportUnknown(const std::string& kind, const std::string& name)
{
    const auto line = "no " + kind + " " + name;
    logLine(line);
    if (presentWatcher())
        presentWatcher()(line);
}

std::function<void(const std::string&)> watchUnknown(std::function<void(const std::string&)> watcher)
{
    // Handing back the old watcher lets a caller restore it later.
    return std::exchange(presentWatcher(), std::move(watcher));
}

}
