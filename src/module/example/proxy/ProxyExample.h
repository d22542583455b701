#pragma once

#include "app/CProxy.h"

namespace game {

/** Talks to the game server for the example. */
class ProxyExample final : public CProxy {
public:
    void NetTest();
};

}
