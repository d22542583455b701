#pragma once

#include <functional>
#include <string>

namespace rt {

/** Logs that the program has asked for a name that its own tables lack: "no art CPublic_bk". It goes on without. */
void reportUnknown(const std::string& kind, const std::string& name);
/** The watcher gets each such line too; tests fail by it. Gives the one who watched before. */
std::function<void(const std::string&)> watchUnknown(std::function<void(const std::string&)> watcher);

}
