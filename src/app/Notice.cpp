/*
 * Delivers notices to the listeners stored under the joined names of module and notice, so "shell"
 * and "DataChange" meet at "shellDataChange". Nothing is queued: a notice reaches only those who
 * listen at that moment.
 */
#include "Notice.h"

#include "baseInfo.h"

#include "runtime/core/Log.h"

namespace game {

void Notice::SetNotice(
    const std::string& module, const std::string& notice, const Value& body, const std::string& sender) const
{
    if (module.empty() || notice.empty())
        return;
    const NoticeEvent event { module + notice, body, sender };
    const auto found = listeners.find(event.type);
    // An entry whose listeners have all been removed still counts as found, so nothing is logged
    // for it.
    if (found != listeners.end())
        found->second(event);
    else if ((body["type"] || body["logicName"]) && baseInfo::findModule(module))
        logLine("nobody handles the order " + notice + " of " + module);
}

void Notice::announce(const std::string& module, const std::string& notice, const Value& body) const
{
    const NoticeEvent event { module + notice, body };
    const auto found = listeners.find(event.type);
    if (found != listeners.end())
        found->second.each([&](const Listener& listener) { attempt([&] { listener(event); }); });
}

void Notice::AddListener(const std::string& module, const std::string& notice, const Listener& listener)
{
    // May run while a notice is being delivered: unordered_map keeps its elements in place when it
    // grows, so the Signal in use stays valid.
    listeners[module + notice].add(listener);
}

void Notice::RemoveListener(const std::string& module, const std::string& notice, const Listener& listener)
{
    const auto found = listeners.find(module + notice);
    if (found != listeners.end())
        found->second.remove(listener);
}

}
