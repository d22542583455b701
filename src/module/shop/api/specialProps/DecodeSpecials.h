#pragma once

#include "game.h"
#include "runtime/core/Date.h"
#include "runtime/data/Value.h"

#include <optional>

namespace game {

/** A time window in which an offer is open. `ms` is its start, in milliseconds from the start of the offer's period. */
struct AMS {
    double ms = -1;
    double ams = -1; // its length

    bool contains(double offset) const { return ms != -1 && ams != -1 && offset >= ms && offset - ms < ams; }
};

/** What the player has bought of one offer. */
struct BSP {
    std::string name;
    double lastBuyMs;
    std::uint32_t cycleBuyNum;
};

/** One special offer. */
struct SPropConf {
    std::string name = "error"; // the key of its purchases in the player's data
    std::string id; // the prop's key
    int isPromo = 0; // -1 switched off, 0 at the prop's own price, else by `cyclePrice`
    int effectiveWay = 0; // when it is open: 0 always, 1 between dates, 2 weekly, 3 monthly, 4 yearly
    std::vector<AMS> effectiveTime;
    int salesPromotion = 0; // when `cyclePrice` restarts: 0 daily, 1 weekly, 2 monthly, 3 never
    int packageNum = 1;
    int cyclePriceType = 0; // the currency: 0 by the price's sign, 1 the prop's own, else real money
    std::vector<double> cyclePrice; // the prices of the first purchase in a cycle, the second, and so on

    void upConfData(const Value& row);
};

/** An amount in a `Currency`. */
struct ShopPrice {
    double amount = 0; // 0 for an offer that is closed or sold out
    int currency = 0;

    bool operator==(const ShopPrice&) const = default;
};

/** Computes which special offers are open, and what the next purchase of one costs. */
class DecodeSpecials {
public:
    /** Reads the offers. Once it has a table, further calls are ignored. */
    void upSPropConfData(const Value& table);
    void upBuySpacialPropData(const Value& records = {});

    int sPropConfVctLength() const { return offers ? static_cast<int>(offers->size()) : 0; }
    std::vector<int> searchCurrSpecialsIndexId(Date now) const;
    static bool isActiveSpecial(const SPropConf& offer, Date now);
    /** Null for an invalid index, and for an offer that is switched off. */
    const SPropConf* searchSpecialByIndexID(int index) const;
    ShopPrice searchCurrSpecialPrice(const SPropConf& offer, Date now, int ownCurrency = 0, int ownPrice = 0) const;
    /** The index of the first offer of this prop; -1 for none. */
    int isSpecialProp(const std::string& id) const;

private:
    double nextListedPrice(const SPropConf& offer, Date now) const;

    std::optional<std::vector<SPropConf>> offers;
    std::vector<BSP> purchases;
};

}
