#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

/** The parameters with which the detail screen opens next. */
class switchGenDetails final : public Object {
public:
    static switchGenDetails& getInstance() { return single<switchGenDetails>(); }

    // The tabs.
    static constexpr int EQUIP = 0;
    static constexpr int SKILL = 1;
    static constexpr int DETAIL = 2;

    Value gid = list({ "g0" }); // the keys to page through
    int gidIndex = 0;
    std::string UID;
    bool hideEquip = false;
    bool hideSkill = false;
    bool hideDetail = false;
    int defaultShowSelect = EQUIP;
    int defaultBagSelect = 0; // 0 equipment, 1 consumables
    int defaultLigen = 0; // 0 lieutenants, 1 deputies

    void clearStyle();
};

}
