#pragma once

#include "NoticeEvent.h"

#include "runtime/core/App.h"

namespace game {

/** The message bus between modules. Posting is synchronous: all listeners have run when the call returns. */
class Notice final : public Object {
public:
    using Listener = Handler<const NoticeEvent&>;

    static Notice& getInstance() { return single<Notice>(); }

    /**
     * Does nothing when the module or the notice is empty. An exception in a listener reaches the poster. An order (a
     * notice with a `type` or a `logicName`) that nobody has ever listened to is logged, as its name may be misspelt.
     */
    void SetNotice(const std::string& module, const std::string& notice, const Value& body = {},
        const std::string& sender = "") const;
    /** Like `SetNotice`, but an exception in one listener is logged, and the other listeners still run. */
    void announce(const std::string& module, const std::string& notice, const Value& body) const;

    void AddListener(const std::string& module, const std::string& notice, const Listener& listener);
    void RemoveListener(const std::string& module, const std::string& notice, const Listener& listener);

private:
    OnlyOne<Notice> onlyOne { "Notice为单例，请使用静态方法getInstance获取实例引用" };
    std::unordered_map<std::string, Signal<const NoticeEvent&>> listeners; // by type; entries are never removed
};

}
