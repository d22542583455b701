#pragma once

#include "module/lists/genlist/api/genDB.h"
#include "module/lists/genlist/stateswitch/GenListDspItem.h"

namespace game {

/** Checks an order from the list of generals, and collects the data that its node needs. */
class OrderDraft {
public:
    /** The list's state at the time of the order. */
    struct Scene {
        const GenListStyle& opening;
        const GenRows& rows;
        GenRows pageRows = {};
        bool isFromIdleBar = false; // the action bar showed the orders of an idle general
    };
    struct Refusal {
        std::string text;
        std::string title = {};
    };

    /** The payload is a general's row (`genDB`), the order's data, or absent. */
    OrderDraft(const std::string& logicName, const Value& payload, Scene scene);

    /** Set when the order must not be sent. */
    std::optional<Refusal> refusal;
    Value body() const;

private:
    struct Step;
    static const std::vector<Step>& steps();

    void refuse(const char* textKey);
    void copy(const char* field, const char* as = nullptr) const { data.set(as ? as : field, general[field]); }

    void checkWorkLimit();
    void addTimeLeft();
    void addCityKey();
    void checkCompanion();
    void addCityId();
    void checkLieutenants();
    void addJail();
    void checkTired();
    void addLife() { copy("life"); }
    void addTax();
    void checkEnoughGenerals();
    void addExercise();
    void addLoyalty() { copy("loyalty"); }
    void addSex() { data.set("sex", row->config["xb"]); }
    void checkEnoughCities();
    void addHighestPost();
    void addEquippable();
    void addDetails();
    void addPosts();
    void addFinished();
    void addTired();
    void addExecutions();
    void addOpponent();
    void addTarget();
    void addPet();
    void addPage(const char* field, const GenRows& rows) const;
    void addBatch(const Value& keys, const char* emptyKey);

    const GenListData& loaded = GenListData::getInstance();
    const std::string logicName;
    const Scene scene;
    const Ref<genDB> row;
    const Value general;
    const Value data;
    std::string key; // the logic name without its prefix
};

/** The keys of the listed generals who are idle, hold no post and have lost life. */
Value checkQuickRestGidArr(const GenRows& rows);

}
