#pragma once

#include <functional>
#include <string>

namespace rt {

/** Logs that the program asked for a name that its own tables lack: "no art CPublic_bk". The program goes on. */
void reportUnknown(const std::string& kind, const std::string& name);
/** The watcher gets each such line too; tests use it to fail. Returns the previous watcher. */
std::function<void(const std::string&)> watchUnknown(std::function<void(const std::string&)> watcher);

}
