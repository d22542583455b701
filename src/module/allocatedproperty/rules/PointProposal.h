#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <array>

namespace game {

/** A random distribution of a general's free points over attack, defence and speed. */
class PointProposal {
public:
    struct Figure {
        int now = 0;
        int max = 0;
        int add = 0;
    };

    explicit PointProposal(const Value& general);

    /** The list [attack, defence, speed, maximum life] after the points are spent. */
    Value ability() const;
    /** The message that gives the price of the double allocation. */
    std::string priceText() const;

    std::array<Figure, 3> figures;

private:
    void RefreshAddPointNum(int left);

    int maxLife;
};

}
