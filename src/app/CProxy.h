#pragma once

#include "BasePatterns.h"
#include "Model.h"

namespace game {

/** Base of every proxy. It keeps what a module knows, and talks to the game server for it. */
class CProxy : public BasePatterns {
public:
    virtual void onRegister() { }
    virtual void onRemove() { }

protected:
    /** Registers the proxy first if need be. Nothing when there is none of this class under the name. */
    template <class Class = CProxy> Ref<Class> GetProxy(const std::string& module, const std::string& proxy) const
    {
        registerProxy(module, proxy);
        return Model::getInstance().retrieveProxy<Class>(module + proxy);
    }

private:
    static void registerProxy(const std::string& module, const std::string& proxy);
};

}
