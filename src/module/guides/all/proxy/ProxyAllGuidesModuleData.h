#pragma once

#include "ModulesManager.h"

#include "app/CProxy.h"

namespace game {

/** Keeps what the modules tell the guides. */
class ProxyAllGuidesModuleData final : public CProxy {
public:
    const Ref<ModulesManager> modulesStatus = make<ModulesManager>();
};

}
