#pragma once

#include "app/CProxy.h"

namespace game {

/** Collects a general, and stores the reply's collected set in the player's data. */
class ProxyCollectgen final : public CProxy {
public:
    /** `gid` is the record's key for one of the player's generals, else the id of the row in the table of generals. */
    void Collectgen(const std::string& gid);

private:
    void LoadPhpOk(const Value& reply);
};

}
