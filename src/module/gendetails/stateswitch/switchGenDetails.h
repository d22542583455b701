#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

class switchGenDetails final : public Object {
public:
    static switchGenDetails& getInstance() { return single<switchGenDetails>(); }
    Value genList;
    int index = 0;
    std::string uid;
    void clearStyle();
};

}
