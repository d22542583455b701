#pragma once

#include "ProductionKind.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

#include <string>

namespace game {

/** Words the questions about one kind of building. A question is empty when the tables lack what it must tell. */
class ProductionTexts {
public:
    explicit ProductionTexts(int tab);

    std::string upgradeTitle() const;
    /** What the step from this level to the next costs. */
    std::string GetNeedInfoStr(int level) const;
    std::string makeQuestion(int level, const Value& product) const;
    std::string finishQuestion(double millisecondsLeft) const;
    std::string batchFinishQuestion() const;

private:
    std::string needText(const Value& need) const;
    Value materialOf(const Value& product) const;
    bool isFinishingFree() const;

    const bool isCellar;
    const ProductionKind& kind;
    const Value table; // the second of the kind's tables
};

}
