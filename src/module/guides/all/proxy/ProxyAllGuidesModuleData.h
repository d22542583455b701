/*
 * One ModulesManager is made with the proxy and kept for its whole life, so writers and readers
 * share it.
 */
#pragma once

#include "ModulesManager.h"

#include "app/CProxy.h"

namespace game {

/** Holds the `ModulesManager`. */
class ProxyAllGuidesModuleData final : public CProxy {
public:
    const Ref<ModulesManager> modulesStatus = make<ModulesManager>();
};

}
