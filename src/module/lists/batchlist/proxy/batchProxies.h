#pragma once

#include "ProxyBatchNet.h"

namespace game {

/** Hands in finished work. */
class ProxyBatchPayTo final : public ProxyBatchNet {
public:
    std::string getWaitingDesc(const Value& general) const override;
    std::string getNetingDesc(const Value& general) const override;

private:
    void sendFor(const std::string& gid) override;
};

class ProxyBatchRest final : public ProxyBatchNet {
public:
    void startOneServerNew(const Value& gids) override;
    std::string getWaitingDesc(const Value& general) const override;
    std::string getNetingDesc(const Value& general) const override;

private:
    void sendFor(const std::string& gid) override;
    void takeResult(const Value& asked, const Value& reply) override;
};

class ProxyBatchSearchGen final : public ProxyBatchNet {
public:
    std::string getWaitingDesc(const Value& general) const override;
    std::string getNetingDesc(const Value& general) const override;

private:
    void sendFor(const std::string& gid) override;
};

/** Starts the work that is set in `switchBatchList`. */
class ProxyBatchPractices final : public ProxyBatchNet {
public:
    std::string getWaitingDesc(const Value& general) const override;
    std::string getNetingDesc(const Value& general) const override;

private:
    void sendFor(const std::string& gid) override;
};

/** Moves generals to the city that is set in `switchBatchList`. */
class ProxyBatchMove final : public ProxyBatchNet {
public:
    /** True if another general who can fight would stay in this general's city. */
    static bool checkGenMove(const std::string& gid);

    std::string getWaitingDesc(const Value& general) const override;
    std::string getNetingDesc(const Value& general) const override;
    std::string getCannotDoDesc(const Value& general) const override;

private:
    void sendFor(const std::string& gid) override;
    void takeResult(const Value& asked, const Value& reply) override;
};

}
