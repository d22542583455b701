/*
 * Builds one table with the texts, options and formulas of the orders, and prepares an order's
 * data for computing the numbers in its option texts. The table's constructor fills the rows group
 * by group: add creates a row under its logic name, and the chained calls of OperationRow complete
 * it. Readers share that single table through operationConditions and find. When an order starts,
 * addFormulaFields copies the formulas named in its row, and the fields they need, into the
 * order's data. Labels and values are parallel lists, so an option's index must mean the same in
 * both.
 */
#include "gensOperationTable.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "genListEventType.h"
#include "module/shell/lookUps.h"
#include "words/words.h"

namespace game {

namespace {

// Only opens the tag; the caller must add the closing one.
std::string orderFontTag(int size)
{
    return "<font size=\"" + std::to_string(size) + "\" face=\"" + ConstInfo::font_changchengzhonglishu.fontName
        + "\" color=\"#FFFFFF\">";
}

/** The texts "genList_estimate_<word>", in one font tag of a small size. */
std::vector<std::string> estimate(const std::vector<std::string>& words)
{
    std::vector<std::string> pieces;
    for (const auto& word : words)
        pieces.push_back(LanguageInfo::text("genList_estimate_" + word));
    // The first piece opens the tag and the last one closes it, so the pieces are only complete
    // when joined in order. A single word gets both ends. The list must not be empty, as front and
    // back need an element.
    pieces.front().insert(0, orderFontTag(20));
    pieces.back() += "</font>";
    return pieces;
}

// Wraps each label in its own tag, since the labels are shown separately. The values stay as they
// are.
OperationOptions inLargeFont(OperationOptions options)
{
    for (auto& label : options.candidateDesc)
        label = orderFontTag(30) + label + "</font>";
    return options;
}

// Each price is both the value that is sent and the source of its label. Negative prices are
// ingots.
OperationOptions priceOptions(const std::vector<int>& prices)
{
    OperationOptions options { .candidateValue = prices };
    for (const int price : prices)
        options.candidateDesc.push_back(Cost::text(price));
    return options;
}

// The label is the value divided by valuesPerUnit, rounded down, while the stored value keeps its
// own unit: 300 with 60 per unit is labelled as 5 minutes but stays 300 seconds.
OperationOptions timeOptions(const std::vector<int>& values, const char* unitKey = "time_hour", int valuesPerUnit = 1)
{
    OperationOptions options { .candidateValue = values };
    for (const int value : values)
        options.candidateDesc.push_back(std::to_string(value / valuesPerUnit) + LanguageInfo::text(unitKey));
    return inLargeFont(options);
}

OperationOptions speedUpOptions(const std::vector<int>& prices, int secondsPerIngot)
{
    OperationOptions options { .candidateValue = prices };
    // Prices are positive here because that is what the order sends, so the sign is turned for
    // Cost::text, which takes ingots as negative. The saved time picks the text: 5 ingots at 30
    // seconds each need the key "genList_ccelerate_time_150s", so a new price needs a new language
    // text.
    for (const int ingots : prices)
        options.candidateDesc.push_back(Cost::text(-ingots)
            + LanguageInfo::text("genList_ccelerate_time_" + std::to_string(ingots * secondsPerIngot) + "s"));
    return options;
}

// The values equal the indexes, because these options are ways of acting and not prices.
OperationOptions twoWays(const char* firstKey, const char* secondKey)
{
    return { { LanguageInfo::text(firstKey), LanguageInfo::text(secondKey) }, { 0, 1 } };
}

/** A builder for one row of the table. */
struct OperationRow {
    // A reference into the map, which stays valid while further rows are added. Copies of the
    // builder therefore all change the same row.
    Operation& operation;

    // Turns the cancel button into one that leads to the shop. It needs the two buttons that add
    // has set.
    OperationRow& withShop()
    {
        operation.buts[0] = LanguageInfo::text("buts_gainUserMoney");
        operation.leadsToShop = true;
        return *this;
    }
    OperationRow& offers(const OperationOptions& options, int defaultSlt = 0)
    {
        // Assigns only the options part of the row; its texts and formulas are left alone.
        static_cast<OperationOptions&>(operation) = options;
        operation.defaultSlt = defaultSlt;
        return *this;
    }
    OperationRow& computes(const char* group, const OperationFormulas& formulas)
    {
        // The group names the place in "pubinfo" where addFormulaFields finds the formulas.
        operation.formulaStruct = group;
        static_cast<OperationFormulas&>(operation) = formulas;
        return *this;
    }
};

class OperationTable final : public Object {
public:
    // The four properties at the end of the class are initialised before this body runs, so the
    // rows can use them.
    OperationTable()
    {
        addWork();
        addPractices();
        addPersuasions();
        addPrisonerOrders();
    }

    std::map<std::string, Operation> rows;

private:
    /**
     * The text's key is "genList_order_<word>_desc"; the title's is `titleKey`, or else "genList_order_<word>_title".
     */
    OperationRow add(const char* order, const std::string& word, const char* titleKey = nullptr)
    {
        // Naming an order twice would reach the same row and replace its texts and buttons.
        auto& operation = rows[logicNameOf(order)];
        operation.title = LanguageInfo::text(titleKey ? titleKey : "genList_order_" + word + "_title");
        operation.desc = LanguageInfo::text("genList_order_" + word + "_desc");
        operation.buts = { LanguageInfo::text("buts_cancel"), LanguageInfo::text("buts_sure") };
        return { operation };
    }

    void addWork()
    {
        using namespace genListEventType;
        auto speedUp = add(Work_ccelerate, "ccelerate").withShop().offers(speedUpOptions({ 1, 5, 10, 20, 60 }, 30));
        // Work that takes hours gets larger steps: 240 ingots at 360 seconds each save 86400
        // seconds, a whole day, whereas the 60 ingots above save half an hour.
        speedUp.operation.practiceOptions = speedUpOptions({ 10, 30, 80, 240 }, 360);

        auto rests = timeOptions({ 120, 300, 600, 1200 }, "time_minutes", 60);
        rests.candidateDesc.push_back(LanguageInfo::text("genList_order_rest_op"));
        rests.candidateValue.push_back(99999); // until life is full
        // Default 4 is the fifth option, resting until life is full, since the four times take the
        // indexes 0 to 3. CmdRest also relies on it being last.
        add(GenOrder_rest, "rest")
            .offers(rests, 4)
            .computes("w1", { { "getLife" }, { { option } }, estimate({ "getLife" }) });

        // The two lists differ only in the number of days, which addFormulaFields takes from the
        // lord's analytics.
        const std::vector byDay { option, baseLoyalty, { "@day@", "zerodays", "days" } }, plain { option, baseLoyalty };
        add(GenOrder_hr_reward, "reward")
            .withShop()
            .offers(inLargeFont(priceOptions({ 200, 500, 1000, -9 })), 2)
            .computes("w31",
                { { "get00", "get01", "get10", "get11", "get20" }, { byDay, plain, byDay, plain },
                    estimate({ "loyalty" }) });
        // A row without options or formulas supplies only its texts and buttons.
        add(GenOrder_hr_appointment, "appointment", "genList_expButsName_hr_appointment");
        add(GenOrder_hr_lieutenant, "lieutenant", "genList_expButsName_hr_lieutenant");
    }

    void addPractices()
    {
        using namespace genListEventType;
        const std::vector byLevel { option, level };
        // Each practice costs life and yields one thing. Both numbers depend on the chosen hours
        // and the general's level, except merit, which depends on the hours alone.
        const auto yields = [&](const std::string& project) -> OperationFormulas {
            return { { "needLife", project }, { byLevel, project == "getMer" ? std::vector { option } : byLevel },
                estimate({ "needLife", project }) };
        };
        const auto copper = yields("getMoney"), merit = yields("getMer");
        // An alternative set for trading and foraging, kept beside the normal formulas of those
        // rows. Its last three placeholders name no data field, so nothing is copied for them.
        const OperationFormulas raisesTax { { "needLife", "propname", "@num", "ratio" },
            { byLevel, { { "@propname@" } }, { { "@num" } }, { { "@ratio" } } },
            estimate({ "needLife", "propname", "num", "ratio" }) };
        const auto hours = timeOptions({ 1, 3, 8, 16, 24 });

        add(GenOrder_practice_business, "business").offers(hours).computes("w101", copper).operation.taxFormulas
            = raisesTax;
        add(GenOrder_practice_collectionForage, "collectionForage")
            .offers(timeOptions({ 1, 2, 5, 8, 16 }))
            .computes("w104", yields("getFood"))
            .operation.taxFormulas
            = raisesTax;
        add(GenOrder_practice_bandits, "bandits").offers(hours).computes("w102", merit);
        add(GenOrder_practice_increasePopulation, "increasePop")
            .offers(timeOptions({ 1, 3, 6, 8, 16 }))
            .computes("w103", yields("getNum"));
        add(GenOrder_practice_lecture, "lecture").offers(hours).computes("w105", merit);
        add(GenOrder_practice_teach, "teach", "genList_expButsName_practice_teach")
            .offers(hours)
            .computes("w107", copper);
        add(GenOrder_practice_treasure, "treasure");
        add(GenOrder_practice_exercise, "exercise", "genList_expButsName_practice_exercise");
        add(GenOrder_practice_compilation, "compilation", "genList_expButsName_practice_compilation");
        add(GenOrder_practice_giveLessons, "giveLessons", "genList_expButsName_practice_GiveLessons");
        add(GenOrder_practice_buildingBridges, "buildingBridges", "genList_expButsName_practice_buildingBridges");
    }

    void addPersuasions()
    {
        using namespace genListEventType;
        // The distance has no data field because it belongs to the order and not to the general;
        // the level is copied from him.
        const std::vector<FormulaProperty> journey { { "@distance@" }, level };
        const auto chance = estimate({ "needLifeAtMost", "rate" });
        add(GenOrder_alienate, "alienate")
            .withShop()
            .offers(inLargeFont(priceOptions({ -1, -5, -20, -50, -99 })))
            .computes("w5", { { "needLife", "rate0" }, { journey, { { "@usermoney@" } } }, chance });
        // Default 2 is -20, the first price in ingots, after the two in money.
        add(GenOrder_recruit, "recruit")
            .withShop()
            .offers(inLargeFont(priceOptions({ 500, 1000, -20, -50, -99 })), 2)
            .computes("w5", { { "needLife", "rate20", "rate21" }, { journey, { { "@money@" }, loyalty } }, chance });
        add(GenOrder_zhaomu, "zhaomu")
            .withShop()
            .offers(inLargeFont(priceOptions({ 500, 1000, -20, -50 })), 2)
            .computes("w5", { { "needLife", "rate10", "rate11" }, { journey, { { "@money@" }, level } }, chance });
    }

    void addPrisonerOrders()
    {
        using namespace genListEventType;
        add(GenOrder_amnesty, "amnesty")
            .offers(priceOptions({ 500, 1000, -20, -50, -99 }))
            .computes("w300", { { "rate00", "rate01" }, { { option, loyalty } }, estimate({ "chance" }) });

        // The order "youhuo" has these formulas only so that its second box, the one for inducements, can use them.
        const OperationFormulas bribe { { "rate1" }, { { option, baseLoyalty } }, estimate({ "chance" }) };
        add(GenOrder_inducements, "inducements").offers(priceOptions({ -1, -5, -20, -50 })).computes("w300", bribe);
        // The order of the ways is fixed: CmdYouhuo opens the second box for index 0 and removes
        // or prices the last one.
        add(GenOrder_youhuo, "youhuo", "genList_expButsName_youhuo")
            .withShop()
            .offers(twoWays("genList_expButsName_inducements", "genList_expButsName_honeyTrap"))
            .computes("w300", bribe);
        add(GenOrder_zhemo, "zhemo", "genList_expButsName_zhemo")
            .withShop()
            .offers(twoWays("genList_expButsName_zheru", "genList_expButsName_lingru"));
        // The pictures are matched to the methods by index, and the first one also serves methods
        // without a picture.
        add(GenOrder_chusi, "chusi", "genList_expButsName_chusi").operation.pics
            = { "behead", "baoluo", "cut", "stickdeath", "cutinpieces", "tying" };
    }

    const FormulaProperty option { "@opt@" };
    const FormulaProperty level { "@level@", "level", "level" };
    // The two loyalties have different sources: this one is the general's current field, while
    // baseLoyalty is read from his row in the configuration.
    const FormulaProperty loyalty { "@aloyalty@", "aloyalty", "loyalty" };
    const FormulaProperty baseLoyalty { "@loy@", "confloy", "loyalty" };
};

}

const std::map<std::string, Operation>& gensOperationTable::operationConditions()
{
    return single<OperationTable>().rows;
}

const Operation* gensOperationTable::find(const std::string& logicName)
{
    // The result points into the shared table and is not a copy.
    const auto found = operationConditions().find(logicName);
    return found == operationConditions().end() ? nullptr : &found->second;
}

void gensOperationTable::addFormulaFields(
    const std::string& logicName, const Value& data, const Value& general, const Value& lordsRecord)
{
    const auto* operation = find(logicName);
    // Without a row or a group of formulas, the data stays untouched.
    if (!operation || operation->formulaStruct.empty())
        return;
    // The record holds the group's name and only the formulas that the row lists. For trading
    // these are "needLife" and "getMoney" of "w101".
    const auto formulas = record({ { "name", operation->formulaStruct } });
    for (const auto& project : operation->formulaProject)
        formulas.set(project, pubinfo()["work"][operation->formulaStruct][project]);
    data.set("formulaStruct", formulas);

    for (const auto& properties : operation->formulaNeedProperty)
        for (const auto& [placeholder, dataField, sourceField] : properties) {
            // Two fields have special sources and are set anew each time. Other fields are copied
            // from the general only if the data lacks them, so a value that the caller has set
            // wins. A property without a data field, such as the option, is skipped.
            if (dataField == "confloy")
                data.set(dataField, generalRow(general["id"])[sourceField]);
            else if (dataField == "zerodays")
                data.set(dataField, lordsRecord["analytics"][sourceField]);
            else if (!dataField.empty() && !data.has(dataField))
                data.set(dataField, general[sourceField]);
        }
}

}
