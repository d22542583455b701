#pragma once

#include "module/lists/IRowDB.h"
#include "runtime/data/Value.h"

namespace game {

/** One general of a batch, and how far his order has come. */
class BatchDB final : public IRowDB {
public:
    enum Status {
        Status_Waiting,
        Status_PayInOrder, // his request is on its way
        Status_PaySuccess,
        Status_PayFailure,
        Status_IOERROR,
        Status_CANNOTDO, // nothing was sent for him
    };

    BatchDB(std::string key, const Value& general)
        : key(std::move(key))
        , genData(general)
    {
    }

    bool isAnswered() const { return payToStatus == Status_PaySuccess || payToStatus == Status_PayFailure; }
    std::string jobShortDesc() const;
    /** The server's message, as an act. */
    std::string payResultStr() const;

    const std::string key;
    const Value genData;
    Status payToStatus = Status_Waiting;
    Value payResultArr; // the fields of that act
};

}
