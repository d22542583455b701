#pragma once

#include "app/BusinessType.h"
#include "app/CProxy.h"

namespace game {

/** Sends the request for sets of generals. */
class ProxyHeroCollect final : public CProxy {
public:
    /** Opens the set, or raises it by a level. `mode` 0 pays with props, 1 with money. */
    void upCollect(const std::string& set, int mode = 0)
    {
        if (!isWaitingFor(BusinessType::collectCmd, order(set, 1 - mode))) // it would be paid by both means
            send(BusinessType::collectCmd, order(set, mode));
    }

private:
    static Value order(const std::string& set, int mode) { return record({ { "type", set }, { "mode", mode } }); }
};

}
