#pragma once

#include "ProductionKind.h"
#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

#include <string>

namespace game {

/**
 * Builds the confirmation texts for one kind of building. A text is empty when the tables lack a value that it needs.
 */
class ProductionTexts {
public:
    explicit ProductionTexts(int tab);

    std::string upgradeTitle() const;
    /** The cost of upgrading from this level to the next. */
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
    const Value table; // the kind's `confv2` in "pubinfo"
};

}
