/*
 * Builds the questions that the player confirms before an upgrade, a production or an early
 * finish. The constructor picks the kind's names and table once, and the public methods look up
 * amounts there, turn needs and prices into words and fill them into the kind's texts. They hand
 * back an empty string rather than a question with a gap, so callers have to check for that.
 */
#include "ProductionTexts.h"

#include "app/LanguageInfo.h"
#include "module/cellarAlchemy/constInfo/CellarAlchemyNames.h"
#include "module/shell/lookUps.h"
#include "services/CalculationDate.h"
#include "services/Utilities.h"
#include "words/words.h"

#include <cmath>

namespace game {

namespace {

/** Fills in a text's separate placeholders for amount and unit. */
std::string withPrice(const std::string& text, const Value& price)
{
    // The amount is shown without its sign, while `Cost::unit` gets the signed number to choose
    // the unit.
    const double cost = price.toNumber();
    return BaseFun::ReplaceString({ "@needMoney@", "@unit@" }, { std::abs(cost), Cost::unit(cost) }, text);
}

std::string durationInWords(double milliseconds)
{
    const auto text = [](const char* key) { return LanguageInfo::text(key); };
    // `getTimeStr` leaves placeholders for the units, which are replaced here. Fractions of a
    // second are dropped: 90500 milliseconds count as 90 seconds.
    return BaseFun::ReplaceString({ "@yue@", "@s@", "@m@", "@h@", "@d@" },
        { text("time_yue"), text("time_seconds"), text("time_minutes"), text("time_hour"), text("time_day") },
        CalculationDate::getTimeStr(static_cast<int>(milliseconds / 1000)));
}

std::string GetNeedPropString(const Value& prop, const Value& needed)
{
    return BaseFun::ReplaceString({ "@propName", "@propNum", "@num" },
        { propRow(prop)["name"], needed, propsHeld(prop) }, LanguageInfo::text("cellarAlchemy_makeNeedProp"));
}

}

// `table` is looked up through `kind`, so `kind` must stay declared before it in the class.
ProductionTexts::ProductionTexts(int tab)
    : isCellar(tab == ProductionTab::cellar)
    , kind(ProductionKind::ofTab(tab))
    , table(pubinfo()[kind.tables.confv2])
{
}

std::string ProductionTexts::upgradeTitle() const
{
    return LanguageInfo::text(isCellar ? "cellarAlchemy_buildWinery" : "alchemy_buildStove");
}

std::string ProductionTexts::GetNeedInfoStr(int level) const
{
    // The tables are indexed by the level to be reached: a level 4 building reads entry 5. Where
    // they have no such entry, the text is empty.
    const int next = level + 1;
    const auto needs = pubinfo()[kind.tables.confv1]["upgradeNeedMaterialArr"][next];
    const auto price = table["upgradeNeedMoney"][next];
    if (!needs || price == Value())
        return "";

    std::string listed;
    for (std::size_t i = 0; i < needs.size(); ++i) {
        const auto need = needText(needs[i]);
        // One need that can't be named empties the whole text, so that the player never confirms
        // an incomplete cost.
        if (need.empty())
            return "";
        // Three needs A, B and C are joined as "A、B", the word for "and", then "C"; two get only
        // the word.
        if (i > 0)
            listed += i + 1 < needs.size() ? "、" : LanguageInfo::text("alchemy_and");
        listed += need;
    }
    return withPrice(BaseFun::ReplaceString(
                         { "@needProps@", "@nextLv@" }, { listed, next }, LanguageInfo::text(kind.questions.cost)),
        price);
}

std::string ProductionTexts::needText(const Value& need) const
{
    // Money has no row among the props, so it is handled before the lookup.
    if (need["key"] == "money")
        return Cost::text(need["value"].toNumber());
    const auto prop = propRow(need["key"]);
    if (!prop)
        return "";
    return prop["name"].toText() + need["value"].toText() + LanguageInfo::text("alchemy_number") + "（"
        + LanguageInfo::text("alchemy_currentNum") + std::to_string(propsHeld(need["key"])) + "）";
}

/** Each column of the wine table has its own material; all pills use the same one. */
Value ProductionTexts::materialOf(const Value& product) const
{
    if (!isCellar)
        return table[kind.tables.materials][0];
    // Searches the wines of all levels, since the product alone doesn't tell its column. The
    // material then comes from "cellarConf", not from the table searched here. A product that
    // isn't found gives an empty value, for which `makeQuestion` returns no text.
    for (const auto& wines : table[kind.tables.products].items())
        for (const auto& [column, wine] : wines.fields())
            if (wine == product)
                return pubinfo()["cellarConf"][kind.tables.materials][column];
    return {};
}

std::string ProductionTexts::makeQuestion(int level, const Value& product) const
{
    const auto material = materialOf(product);
    // Food and material count depend on the building's present level, not on the next one as for
    // an upgrade.
    const auto food = table[kind.tables.food][level], needed = table[kind.tables.materialCount][level];
    if (!product || !material || !propRow(material) || food == Value() || needed == Value())
        return "";
    return LanguageInfo::text(kind.questions.make,
        { { kind.questions.foodPlaceholder, food.toText() }, { "@needprop", GetNeedPropString(material, needed) } });
}

bool ProductionTexts::isFinishingFree() const { return isBlessed(kind.god, playerData("0.myGodData")); }

std::string ProductionTexts::finishQuestion(double millisecondsLeft) const
{
    // The blessing is tested before the price, so the free question appears even if the table has
    // no price.
    if (isFinishingFree())
        return LanguageInfo::text(kind.questions.finishFree);
    const auto price = table[kind.tables.finishPrice];
    if (price == Value())
        return "";
    return withPrice(BaseFun::ReplaceString({ "@needHour@" }, { durationInWords(millisecondsLeft) },
                         LanguageInfo::text(kind.questions.finish)),
        price);
}

std::string ProductionTexts::batchFinishQuestion() const
{
    // Both kinds share the batch texts; only the price and the god come from the kind.
    if (isFinishingFree())
        return LanguageInfo::text("cellarAlchtmy_multiSpeedTipFree");
    const auto price = table[kind.tables.batchFinishPrice];
    if (price == Value())
        return "";
    return LanguageInfo::text("cellarAlchtmy_multiSpeedTip", { { "@cost", Cost::text(price.toNumber()) } });
}

}
