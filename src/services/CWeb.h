#pragma once

#include "CLoader.h"
#include "runtime/core/App.h"

#include <deque>

namespace game {

/**
 * The queue of all HTTP requests. A few workers run them, each one at a time; the last worker is kept for requests to
 * the game server, which so never wait behind pictures. Nothing is ever tried again.
 */
class CWeb final : public Object {
public:
    static CWeb& getInstance() { return single<CWeb>(); }

    /** The number of workers beside the one that is kept. Later calls only set the domain. */
    void Init(int workers = 3, const std::string& domain = "");
    /** What stands before the address of requests with `STYLE_DOMAIN`. */
    void SetURLDomain(const std::string& domain) { this->domain = domain; }
    static std::uint32_t MakeStyle(std::initializer_list<std::uint32_t> bits);

    /**
     * Gives the request's id, from 1 on; -1 when the answer was there already or the request joined another; 0, and
     * asks nothing, when a call-back for success or failure is missing.
     */
    int LoadURL(const Ref<WebRequest>& request, const std::string& type, const CNetItem::Success& success,
        const CNetItem::Failure& failure, const CNetItem::Progress& progress = {}, std::uint32_t style = 0);
    /** A running request fails with "User Cancel", a waiting one is dropped without a call. 1 when there was one. */
    int KillURL(int id);
    /** Drops all that wait, without a call. */
    void CleanQueue() { waiting.clear(); }
    /** How many requests wait for the worker that is kept. */
    int GetSingleNum() const;

private:
    bool answerFromCache(const CNetItem& item);
    /** Adds the call-backs to a request that asks for the same. */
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
