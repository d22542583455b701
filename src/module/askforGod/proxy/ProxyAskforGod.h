#pragma once

#include "app/CProxy.h"

namespace game {

class ProxyAskforGod final : public CProxy {
public:
    /** Prays. The server settles the price. */
    void AskforGod();

private:
    void onAnswered(const Value& reply);
};

}
