// Practices: work in a general's own city that takes hours.
#include "OrderNode.h"
#include "families.h"

namespace game {

namespace {

// Returns the same question it was given, so the caller's object must still exist when the result
// is used.
OrderQuestion& aboutGeneral(OrderQuestion& question, const RunningOrder& order)
{
    return question.with("@life@", order["life"]).with("@genName@", order["genName"]);
}

/** The player chooses the hours. */
class TimedPractice : public OrderNode {
protected:
    using Request = void (ProxyGenList::*)(const std::string& gid, int hours, bool hide, bool progress);

    // The request may be null only if the derived class overrides send, which is the one place
    // that calls it.
    TimedPractice(const char* memoryKey, Request request)
        : memoryKey(memoryKey)
        , request(request)
    {
    }

    /** Brings up to date what the price depends on, as it may have changed under the question. */
    virtual void update(const RunningOrder&) const { }
    // Changes the text only. As propose compares the options, a different tip alone does not make
    // it ask again.
    virtual void addTip(std::string&, const RunningOrder&) const { }
    // Calls the member function given to the constructor on the object that proxyComm points to.
    virtual void send(const std::string& gid, int hours) const { (*proxyComm.*request)(gid, hours, false, true); }

private:
    void begin(const RunningOrder& order) override { propose(order); }

    void onAnswer(const RunningOrder& order) override
    {
        // A confirmation does not complete the order directly. It refreshes the data and proposes
        // again, so a price that changed in the meantime is shown to the player instead of being
        // charged unseen.
        if (!isConfirmed(order))
            return;
        // Must come before propose, which builds the next question with the same memory key.
        remember(memoryKey, order.option());
        update(order);
        propose(order);
    }

    void propose(const RunningOrder& order)
    {
        auto question = OrderQuestion::of(
            order.row(), gensOperationTable::caculateSpending(order.name, order.data(), {}, GetPropName), memoryKey);
        addTip(question.text, order);
        // The agreed terms are all the options joined together. The text is left out, so its tip
        // and the general's life and name have no influence on whether the player is asked again.
        std::string terms;
        for (const auto& option : question.options)
            terms += option;
        // On the first pass this normally asks; after a confirmation with unchanged options it
        // completes.
        proxyLogic->isAgreedTo(terms) ? complete(order) : ask(aboutGeneral(question, order));
    }

    // The value of the chosen option is the number of hours.
    void finish(const RunningOrder& order) override { send(order.gid(), order.valueOf(order.row())); }

    const char* const memoryKey;
    const Request request;
};

/** Raises the level of one of the city's taxes. Only at the highest level does it yield copper or food. */
class TaxPractice : public TimedPractice {
protected:
    TaxPractice(
        const char* memoryKey, Request request, const char* levelKey, const char* yieldKey, const char* normalTipKey)
        : TimedPractice(memoryKey, request)
        , levelKey(levelKey)
        , yieldKey(yieldKey)
        , normalTipKey(normalTipKey)
    {
    }

private:
    void update(const RunningOrder& order) const override
    {
        // The level is read under the key of this tax but stored as "taxlevel", so the check and
        // the tip work alike for both taxes. If the city isn't found, the order keeps the level it
        // had.
        if (const auto city = cityRecord(generalRecord(order.gid())["cityID"]))
            order.data().set("taxlevel", city[levelKey].toInt());
    }

    void addTip(std::string& text, const RunningOrder& order) const override
    {
        constexpr std::string_view placeholder = "@tip";
        // Replaces the first placeholder only. A text without one is left as it is, and tipOf is
        // not called.
        if (const auto found = text.find(placeholder); found != text.npos)
            text.replace(found, placeholder.size(), tipOf(order));
    }

    std::string tipOf(const RunningOrder& order) const
    {
        // When the tax can't be raised, the tip is the normal text of this practice; otherwise it
        // tells how far the level is from the highest.
        if (!gensOperationTable::canRaiseTax(order.data()))
            return LanguageInfo::text(normalTipKey);
        return filledText("genList_order_citytaxTip_desc",
            { { "@cityName", order["cityName"] }, { "@type", LanguageInfo::text(yieldKey) },
                { "@nowLV", order["taxlevel"] }, { "@maxLV", order["needProp"].size() - 1 },
                { "@xxtype", order.row().title } });
    }

    const char* const levelKey; // in the city's record
    const char* const yieldKey;
    const char* const normalTipKey;
};

// Works on the money tax, whose yield is named by the gameMoney text.
struct CmdPracticeBusiness final : TaxPractice {
    CmdPracticeBusiness()
        : TaxPractice("PracticeBusiness", &ProxyGenList::PracticeBusiness, "moneyTaxLevel", "gameMoney",
            "genList_order_businessNormal_desc")
    {
    }
};

// Works on the food tax in the same way.
struct CmdPracticeCollectionForage final : TaxPractice {
    CmdPracticeCollectionForage()
        : TaxPractice("PracticeCollectionForage", &ProxyGenList::PracticeCollectionForage, "foodsTaxLevel", "foods",
            "genList_order_collectionForageNormal_desc")
    {
    }
};

struct CmdPracticeBandits final : TimedPractice {
    CmdPracticeBandits()
        : TimedPractice("PracticeBandits", &ProxyGenList::PracticeBandits)
    {
    }
};

struct CmdPracticeIncreasePopulation final : TimedPractice {
    CmdPracticeIncreasePopulation()
        : TimedPractice("PracticeIncreasePopulation", &ProxyGenList::PracticeIncreasePopulation)
    {
    }
};

struct CmdPracticeLecture final : TimedPractice {
    CmdPracticeLecture()
        : TimedPractice("PracticeLecture", &ProxyGenList::PracticeLecture)
    {
    }
};

// Has no request of its own, so it passes null to the base class and starts the work through
// StartWork. Without the override of send, the null pointer would be called.
struct CmdPracticeTeach final : TimedPractice {
    CmdPracticeTeach()
        : TimedPractice("PracticeTeach", nullptr)
    {
    }
    void send(const std::string& gid, int hours) const override
    {
        proxyComm->StartWork(gid, ProxyGenList::Work_Teach, hours);
    }
};

/** A practice whose duration the server sets. */
class FixedPractice : public OrderNode {
protected:
    // Fills in what a practice's text needs beyond the general's life and name. It runs before the
    // question is shown.
    virtual void addNeeds(OrderQuestion&, const RunningOrder&) const { }

private:
    // Offers no choice of hours, so unlike TimedPractice it asks once and does not compare terms
    // again.
    void begin(const RunningOrder& order) override
    {
        auto question = OrderQuestion::of(order.row());
        addNeeds(question, order);
        ask(aboutGeneral(question, order));
    }
};

class CmdPracticeTreasure final : public FixedPractice {
    void finish(const RunningOrder& order) override { proxyComm->PracticeTreasure(order.gid()); }
};

class CmdPracticeExercise final : public FixedPractice {
    void addNeeds(OrderQuestion& question, const RunningOrder& order) const override
    {
        question.with("@needLife@", order["needLife"]);
    }
    void finish(const RunningOrder& order) override
    {
        // The hours are fixed at 48 here, where CmdPracticeTeach passes the player's choice.
        proxyComm->StartWork(order.gid(), ProxyGenList::Work_Exercise, 48);
    }
};

class CmdPracticeCompilation final : public FixedPractice {
    void finish(const RunningOrder& order) override
    {
        proxyComm->StartWork(order.gid(), ProxyGenList::Work_Compilation, 0);
    }
};

/** Costs ingots and brings renown. */
template <int workType> class PricedPractice final : public FixedPractice {
    void addNeeds(OrderQuestion& question, const RunningOrder&) const override
    {
        // The template argument selects the entry in the public info, so type 12 would read "w12".
        // The same number is sent in finish, which keeps the price shown and the work started in
        // step.
        const auto work = pubinfo()["work"]["w" + std::to_string(workType)];
        question.with("@needLife@", work["needLife"])
            .with("@needUserMoney@", work["needUserMoney"])
            .with("@addRenown@", work["addRenown"]);
    }
    void finish(const RunningOrder& order) override { proxyComm->StartWork(order.gid(), workType); }
};

using CmdPracticeGiveLessons = PricedPractice<ProxyGenList::Work_GiveLessons>;
using CmdPracticeBuildingBridges = PricedPractice<ProxyGenList::Work_BuildingBridges>;

}

void addPracticeOrders(GenListCmdFactory::NodeTable& table)
{
    using namespace genListEventType;
    addNode<CmdPracticeBusiness>(table, GenOrder_practice_business);
    addNode<CmdPracticeCollectionForage>(table, GenOrder_practice_collectionForage);
    addNode<CmdPracticeBandits>(table, GenOrder_practice_bandits);
    addNode<CmdPracticeIncreasePopulation>(table, GenOrder_practice_increasePopulation);
    addNode<CmdPracticeLecture>(table, GenOrder_practice_lecture);
    addNode<CmdPracticeTeach>(table, GenOrder_practice_teach);
    addNode<CmdPracticeTreasure>(table, GenOrder_practice_treasure);
    addNode<CmdPracticeExercise>(table, GenOrder_practice_exercise);
    addNode<CmdPracticeCompilation>(table, GenOrder_practice_compilation);
    // This node and the next are one template with different work types. Another such work needs
    // its own alias, a "w" entry in the public info and a line here.
    addNode<CmdPracticeGiveLessons>(table, GenOrder_practice_giveLessons);
    addNode<CmdPracticeBuildingBridges>(table, GenOrder_practice_buildingBridges);
}

}
