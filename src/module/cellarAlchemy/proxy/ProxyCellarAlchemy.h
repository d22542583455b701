#pragma once

#include "app/CProxy.h"

#include <deque>
#include <optional>

namespace game {

/**
 * Sends the requests for cellars and furnaces, one at a time. Upgrades and batches go to the back of the queue, all
 * others to the front; a request that is already running or waiting isn't repeated. A refusal clears the queue. A
 * `cityID` is the city's number as text.
 */
class ProxyCellarAlchemy final : public CProxy {
public:
    /**
     * Without a product, the request finishes the running job: early for a price (`isCompNow`), or because its time is
     * over.
     */
    struct Making {
        Value product = nullptr; // "prop112"
        bool isCompNow = false;
        bool isBatch = false;
    };

    void onRegister() override;

    /** Builds the tab's building in that city, or raises it by a level. */
    void upgrade(int tab, const std::string& cityID);
    void produce(int tab, const std::string& cityID, const Making& making);
    void MultiSpeedup(int tab);
    /** Starts the chosen product in each idle row. Both lists are in the order of `ProductChoices::stored`. */
    void MultiMakeup(int tab, const Value& productLists, const Value& rows);
    void RentOtherCellarAlchemy(const std::string& cityKey);

private:
    struct Request {
        int businessType;
        Value param;
        const char* notice = nullptr; // posted after a success, instead of running the reply's acts
        int tab = 0; // whose buildings it is for, if it has a notice
        std::string cityID = {};
        Value producs = {};

        bool isSameAs(const Request& other) const;
    };

    void RememberLoading(const Request& request, bool isUrgent);
    void LoadNext();
    void LoadPhpOk(const Request& request, const Value& reply);
    void DispatchBuildEvent(const Request& request, const Value& acts);
    void endRequest();
    void onRelogin();

    std::deque<Request> queue;
    std::optional<Request> running;
};

}
