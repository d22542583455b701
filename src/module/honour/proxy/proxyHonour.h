#pragma once

#include "app/CProxy.h"

namespace game {

/** Sends the request for honours; `usetype` is a `HonourUse`. */
class proxyHonour final : public CProxy {
public:
    void GetHonourData(int usetype, const std::string& honorNum = "");

private:
    void takeAnswer(int usetype, const Value& reply);
};

}
