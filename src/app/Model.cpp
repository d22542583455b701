/*
 * Keeps the proxies by key and tells them when they come and go.
 */
#include "Model.h"

#include "CProxy.h"

namespace game {

bool Model::registerProxy(const Ref<CProxy>& proxy, const std::string& key)
{
    if (!proxy || key.empty())
        return false;
    // onRegister runs after the insertion, so the proxy can already be found. For a taken key the
    // new proxy is dropped without a call.
    if (proxies.try_emplace(key, proxy).second)
        proxy->onRegister();
    return true;
}

Ref<CProxy> Model::find(const std::string& key) const
{
    const auto found = proxies.find(key);
    return found == proxies.end() ? Ref<CProxy>() : found->second;
}

void Model::removeProxy(const std::string& key)
{
    if (const auto removed = proxies.extract(key))
        removed.mapped()->onRemove();
}

}
