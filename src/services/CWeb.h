#pragma once

#include "CLoader.h"
#include "runtime/core/App.h"

#include <deque>

namespace game {

/**
 * The queue of all HTTP requests. A few workers run them, each one at a time. The last worker is reserved for requests
 * to the game server, so these never wait behind pictures. Failed requests are not retried.
 */
class CWeb final : public Object {
public:
    static CWeb& getInstance() { return single<CWeb>(); }

    /** `workers` doesn't count the reserved one. Later calls only set the domain. */
    void Init(int workers = 3, const std::string& domain = "");
    /** The prefix of the addresses of requests with `STYLE_DOMAIN`. */
    void SetURLDomain(const std::string& domain) { this->domain = domain; }
    static std::uint32_t MakeStyle(std::initializer_list<std::uint32_t> bits);

    /**
     * Returns the request's id, from 1 on; -1 when the answer was cached or the request joined another; 0, without
     * sending, when the success or failure callback is missing.
     */
    int LoadURL(const Ref<WebRequest>& request, const std::string& type, const CNetItem::Success& success,
        const CNetItem::Failure& failure, const CNetItem::Progress& progress = {}, std::uint32_t style = 0);
    /**
     * A running request fails with "User Cancel"; a waiting one is dropped without a callback. 1 when the id was found.
     */
    int KillURL(int id);
    /** Drops all waiting requests, without callbacks. */
    void CleanQueue() { waiting.clear(); }
    /** How many requests wait for the reserved worker. */
    int GetSingleNum() const;

private:
    bool answerFromCache(const CNetItem& item);
    /** Adds the callbacks to a pending request for the same address. */
    bool join(const CNetItem& item);
    Ref<CNetItem> findSame(const CNetItem& item) const;
    void dispatch();
    void onComplete(const Ref<CNetItem>& item, const Value& result);
    void onError(const Ref<CNetItem>& item, const std::string& message);

    OnlyOne<CWeb> onlyOne { "已经声明过实例的" };
    std::deque<Ref<CNetItem>> waiting;
    std::vector<Ref<CLoader>> workers;
    int lastID = 0;
    std::string domain;
    std::map<std::string, Value> cache;
};

}
