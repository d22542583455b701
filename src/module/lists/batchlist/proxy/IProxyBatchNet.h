#pragma once

#include "app/CProxy.h"

namespace game {

/** Sends one kind of order for the generals of a batch, reports to its screen, and words their rows. */
class IProxyBatchNet : public CProxy {
public:
    /** Nothing happens for an empty key. After an answer or a refusal, it asks for the next general. */
    virtual void startOneServer(const std::string& gid) = 0;
    /** One request for all, where the server has one. */
    virtual void startOneServerNew(const Value& gids) = 0;

    virtual void noticeStartNextNet() const = 0;
    /** The key stands in where the reply names no general. */
    virtual void noticeUiCompleteOneNet(const Value& reply, const std::string& gid) const = 0;
    virtual void noticeUiIOErrorOneNet() const = 0;

    // By a general's record.
    virtual std::string getWaitingDesc(const Value& general) const = 0;
    virtual std::string getNetingDesc(const Value& general) const = 0;
    virtual std::string getCannotDoDesc(const Value& general) const = 0;
};

}
