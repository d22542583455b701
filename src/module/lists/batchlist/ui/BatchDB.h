#pragma once

#include "module/lists/IRowDB.h"
#include "runtime/data/Value.h"

namespace game {

/** One general of a batch, and the status of his order. */
class BatchDB final : public IRowDB {
public:
    enum Status {
        Status_Waiting,
        Status_PayInOrder, // the request is pending
        Status_PaySuccess,
        Status_PayFailure,
        Status_IOERROR,
        Status_CANNOTDO, // refused by the client, so not sent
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
    Value payResultArr; // the fields of the server's "msg" act
};

}
