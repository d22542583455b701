#pragma once

#include "NoticeEvent.h"

#include "runtime/core/App.h"

namespace game {

/** Carries notices. A notice has reached every listener when the call that posts it returns. */
class Notice final : public Object {
public:
    using Listener = Handler<const NoticeEvent&>;

    static Notice& getInstance() { return single<Notice>(); }

    /** Nothing happens without a module and a notice. An error of a listener reaches the poster. */
    void SetNotice(const std::string& module, const std::string& notice, const Value& body = {},
        const std::string& sender = "") const;
    /** For news that many screens listen to: the error of one is logged, and the others hear it all the same. */
    void announce(const std::string& module, const std::string& notice, const Value& body) const;

    void AddListener(const std::string& module, const std::string& notice, const Listener& listener);
    void RemoveListener(const std::string& module, const std::string& notice, const Listener& listener);

private:
    OnlyOne<Notice> onlyOne { "Notice为单例，请使用静态方法getInstance获取实例引用" };
    std::unordered_map<std::string, Signal<const NoticeEvent&>> listeners; // by type; rows stay where they are
};

}
