#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

class CProxy;

/** The proxies. A key is the module's name directly followed by the proxy's. */
class Model final : public Object {
public:
    static Model& getInstance() { return single<Model>(); }

    /** False without a proxy or a key. A key that is taken keeps its proxy. */
    bool registerProxy(const Ref<CProxy>& proxy, const std::string& key);
    bool hasProxy(const std::string& key) const { return proxies.contains(key); }
    /** Null when the key holds no proxy of this class. */
    template <class Class = CProxy> Ref<Class> retrieveProxy(const std::string& key) const
    {
        return Ref<Class>(dynamic_cast<Class*>(find(key).get()));
    }
    void removeProxy(const std::string& key);

private:
    Ref<CProxy> find(const std::string& key) const;

    OnlyOne<Model> onlyOne { "Model为单例，请使用静态方法getInstance获取实例引用！" };
    std::unordered_map<std::string, Ref<CProxy>> proxies;
};

}
