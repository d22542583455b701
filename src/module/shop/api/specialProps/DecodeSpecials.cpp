/*
 * Turns the table of offers and the player's purchase records into typed lists, then answers from
 * them which offers are open and what the next purchase costs. The offers are read once, while the
 * purchases are replaced at every update. The two are joined by a name that upConfData builds from
 * four fields of the offer. The caller passes the current time in, and periods are reckoned in UTC
 * milliseconds. Until a table has been read the number of offers is 0, so the searches find
 * nothing.
 */
#include "DecodeSpecials.h"

#include "words/codes.h"

namespace game {

namespace {

constexpr double dayLength = 86400000; // milliseconds

enum PriceCycle { dailyCycle, weeklyCycle, monthlyCycle, endlessCycle }; // an offer's `salesPromotion`

double startOfDay(Date now) { return now.utcDay() * dayLength; }
double startOfWeek(Date now) { return startOfDay(now) - now.utc().weekday * dayLength; }
// Days of the month count from 1, so on the 15th this goes back 14 days.
double startOfMonth(Date now) { return startOfDay(now) - (now.utc().day - 1) * dayLength; }
double startOfYear(Date now) { return Date::fromUtc({ .year = now.utc().year }).time; }

/** Whether `moment` is in the current price cycle; empty for an unknown kind of cycle. */
std::optional<bool> liesInCycle(double moment, int salesPromotion, Date now)
{
    // The start belongs to the cycle and its end does not. A NaN moment fails both comparisons and
    // so lies in no daily, weekly or monthly cycle.
    const auto within
        = [&](double start, int days) { return moment - start >= 0 && moment - start < days * dayLength; };
    switch (salesPromotion) {
    case dailyCycle:
        return within(startOfDay(now), 1);
    case weeklyCycle:
        return within(startOfWeek(now), 7);
    case monthlyCycle:
        // Long enough for the longest month. In a shorter one the span runs past the month's end,
        // which makes no difference to a purchase made before now.
        return within(startOfMonth(now), 31);
    case endlessCycle:
        return true;
    default:
        return {};
    }
}

}

void SPropConf::upConfData(const Value& row)
{
    *this = {};
    if (!row)
        return;
    id = row["id"].toText();
    // Id 12 with isPromo 1, effectiveWay 2 and salesPromotion 0 gives "s12_1_2_0". Purchases are
    // found by this exact text, so the order of the fields and the separators must stay.
    name = "s" + id + '_' + row["isPromo"].toText() + '_' + row["effectiveWay"].toText() + '_'
        + row["salesPromotion"].toText();
    isPromo = row["isPromo"].toInt();
    effectiveWay = row["effectiveWay"].toInt();
    salesPromotion = row["salesPromotion"].toInt();
    packageNum = std::max(1, row["packageNum"].toInt());
    cyclePriceType = row["cyclePriceType"].toInt();
    // Seconds become milliseconds: an "s" of 3600 and an "as" of 7200 open the offer after one
    // hour, for two hours. An empty entry keeps the -1 defaults and so never contains a moment.
    for (const auto& window : row["effectiveTime"].items())
        effectiveTime.push_back(
            window ? AMS { window["s"].toNumber() * 1000, window["as"].toNumber() * 1000 } : AMS {});
    for (const auto& price : row["cyclePrice"].items())
        cyclePrice.push_back(price.toNumber());
}

void DecodeSpecials::upSPropConfData(const Value& table)
{
    if (offers || !table)
        return;
    offers.emplace();
    for (const auto& row : table.items())
        offers->emplace_back().upConfData(row);
}

void DecodeSpecials::upBuySpacialPropData(const Value& records)
{
    purchases.clear();
    // A record without "lastBuyS" gets NaN as its time. Multiplying by 1000.0 keeps the product in
    // floating point, where present-day seconds would overflow a 32-bit integer.
    for (const auto& [name, bought] : records.fields())
        purchases.push_back(
            { name.toText(), bought.has("lastBuyS") ? bought["lastBuyS"].toInt() * 1000.0 : std::nan(""),
                static_cast<std::uint32_t>(bought["cycleBuyNum"].toInt()) });
}

std::vector<int> DecodeSpecials::searchCurrSpecialsIndexId(Date now) const
{
    std::vector<int> open;
    for (int index = 0; index < sPropConfVctLength(); ++index)
        if (isActiveSpecial((*offers)[index], now))
            open.push_back(index);
    return open;
}

bool DecodeSpecials::isActiveSpecial(const SPropConf& offer, Date now)
{
    if (offer.isPromo == -1 || offer.effectiveWay < 0 || offer.effectiveWay > 4)
        return false;
    if (offer.effectiveWay == 0)
        return true;
    // For way 1 the period starts at 0, so its windows are absolute times. For way 2, at 10:00 on
    // weekday 1, the offset is 34 hours, or 122400000 ms.
    const double starts[] { 0, startOfWeek(now), startOfMonth(now), startOfYear(now) };
    const double offset = now.time - starts[offer.effectiveWay - 1];
    return std::ranges::any_of(offer.effectiveTime, [&](const AMS& window) { return window.contains(offset); });
}

const SPropConf* DecodeSpecials::searchSpecialByIndexID(int index) const
{
    if (index < 0 || index >= sPropConfVctLength() || (*offers)[index].isPromo == -1)
        return nullptr;
    // The pointer leads into the stored list, which is not refilled once it has been read.
    return &(*offers)[index];
}

ShopPrice DecodeSpecials::searchCurrSpecialPrice(const SPropConf& offer, Date now, int ownCurrency, int ownPrice) const
{
    if (!isActiveSpecial(offer, now))
        return {};
    if (offer.isPromo == 0)
        return { static_cast<double>(ownPrice), ownCurrency };
    const double price = nextListedPrice(offer, now);
    // The sign carries the currency: -30 means 30 ingots and 30 means 30 copper.
    if (offer.cyclePriceType == 0)
        return { std::abs(price), price < 0 ? Currency::ingots : Currency::copper };
    return { std::abs(price), offer.cyclePriceType == 1 ? ownCurrency : Currency::realMoney };
}

double DecodeSpecials::nextListedPrice(const SPropConf& offer, Date now) const
{
    std::size_t index = 0;
    if (const auto bought = std::ranges::find(purchases, offer.name, &BSP::name); bought != purchases.end()) {
        const auto isThisCycle = liesInCycle(bought->lastBuyMs, offer.salesPromotion, now);
        if (!isThisCycle)
            return 0;
        // With prices 10 and 20, one purchase in this cycle makes the next cost 20, and two give 0
        // for sold out. If the last purchase was in an earlier cycle, the price is 10 again.
        index = *isThisCycle ? bought->cycleBuyNum : 0;
    }
    return index < offer.cyclePrice.size() ? offer.cyclePrice[index] : 0;
}

// Ignores whether the offer is open or switched off, so searchSpecialByIndexID may still return
// null for the index found.
int DecodeSpecials::isSpecialProp(const std::string& id) const
{
    for (int index = 0; index < sPropConfVctLength(); ++index)
        if ((*offers)[index].id == id)
            return index;
    return -1;
}

}
