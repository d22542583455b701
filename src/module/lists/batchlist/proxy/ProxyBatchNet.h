#pragma once

#include "IProxyBatchNet.h"

namespace game {

/** The base of the batch proxies. A lost request stops the batch until the player resumes it. */
class ProxyBatchNet : public IProxyBatchNet {
public:
    void startOneServer(const std::string& gid) final;
    void startOneServerNew(const Value&) override { }

    void noticeStartNextNet() const final;
    void noticeUiCompleteOneNet(const Value& reply, const std::string& gid) const final;
    void noticeUiIOErrorOneNet() const final;
    void noticeUiCannotDoOneNet() const;

    std::string getCannotDoDesc(const Value&) const override { return ""; }

protected:
    virtual void sendFor(const std::string& gid) = 0;
    /** Applies a reply and reports its results. `asked` is the key, or the list of keys, that the request was for. */
    virtual void takeResult(const Value& asked, const Value& reply);

    /** Adds the general's key as `gid` and as `callBackObj`, which the server echoes. */
    void request(int type, const std::string& gid, std::vector<Field> fields);
    void request(int type, const Value& info);
    void report(const Value& gid, bool isDone, const Value& acts) const;

    static std::string getGenName(const Value& general);
    static std::string getGenWorkName(const Value& general);

private:
    void onReply(const Value& asked, const Value& reply);
    void onLost() { noticeUiIOErrorOneNet(); }
};

}
