#pragma once

#include "app/CProxy.h"

namespace game {

/** Sends prayers, and posts the god whose blessing is granted. */
class ProxyAskforGod final : public CProxy {
public:
    /** Sends a prayer. The server determines the price. */
    void AskforGod();

private:
    void onAnswered(const Value& reply);
};

}
