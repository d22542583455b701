#pragma once

#include "app/CProxy.h"

namespace game {

/**
 * Sends one kind of order for the generals of a batch, reports the results to the screen, and supplies the rows' texts.
 */
class IProxyBatchNet : public CProxy {
public:
    /**
     * Sends one general's request; an empty key is ignored. After a reply or a refusal, it triggers the next request.
     */
    virtual void startOneServer(const std::string& gid) = 0;
    /** Sends one request for all generals, for the orders that have such a request. */
    virtual void startOneServerNew(const Value& gids) = 0;

    virtual void noticeStartNextNet() const = 0;
    /** Reports the reply to this general's request. */
    virtual void noticeUiCompleteOneNet(const Value& reply, const std::string& gid) const = 0;
    virtual void noticeUiIOErrorOneNet() const = 0;

    // A row's text while it waits, while its request is pending, and when it can't be sent. Each takes a general's
    // record.
    virtual std::string getWaitingDesc(const Value& general) const = 0;
    virtual std::string getNetingDesc(const Value& general) const = 0;
    virtual std::string getCannotDoDesc(const Value& general) const = 0;
};

}
