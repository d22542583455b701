#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <array>

namespace game {

/** One way, drawn by chance, to spend a general's free points on attack, defence and speed. */
class PointProposal {
public:
    struct Figure {
        int now = 0;
        int max = 0;
        int add = 0;
    };

    explicit PointProposal(const Value& general);

    /** His new attack, defence and speed, and his highest life. */
    Value ability() const;
    /** What the double allocation costs. */
    std::string priceText() const;

    std::array<Figure, 3> figures;

private:
    void RefreshAddPointNum(int left);

    int maxLife;
};

}
