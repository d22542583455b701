#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

/** What others ask of the city's screen. */
class cityDetail final : public Object {
public:
    static cityDetail& getInstance() { return single<cityDetail>(); }
    /** The notice that starts an action. */
    Value GetEventStartObj(const std::string& action, const Value& number, const Value& city, const Value& cityConfData,
        const std::string& uid) const;
    /**
     * Seconds until a special city can be attacked again: `interval` and `vipMinus` are seconds too. -1 when there is
     * nothing to count.
     */
    int GetFightCountdownTime(const Value& city, int loginDays, int interval, int attackTimes, int attackLimit,
        int vipMinus, const Value& godData) const;
};

}
