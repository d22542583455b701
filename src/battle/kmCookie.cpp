/*
 * Keeps duel settings together under "kmShell" in the local store; a write first replaces whatever
 * is there if it is not a record.
 */
#include "kmCookie.h"

#include "services/Cookie.h"

namespace game {

Value readKmCookie(const std::string& key) { return Cookie::getInstance().cookie["kmShell"][key].otherwise(nullptr); }

void writeKmCookie(const std::string& key, const Value& value)
{
    auto& store = Cookie::getInstance();
    if (!store.cookie)
        return;
    if (!store.cookie["kmShell"].isRecord())
        store.cookie.set("kmShell", record());
    store.cookie["kmShell"].set(key, value);
    store.FlushCookie();
}

}
