#pragma once

#include "IProxyBatchNet.h"

namespace game {

/** What all kinds of batches share. A lost request halts the batch, until the player lets it go on. */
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
    /** Takes in a reply and reports its rows. It was asked for one key, or for a list of them. */
    virtual void takeResult(const Value& asked, const Value& reply);

    /** Adds the general, whom the server names again in its reply. */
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
