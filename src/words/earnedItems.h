#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

constexpr int itemsPerWord = 31;

/** The numbers whose bits are set in words such as "4.collects" and "4.honors", the lowest first. */
inline std::vector<int> earnedItems(const Value& words)
{
    std::vector<int> items;
    int first = 0;
    for (const auto& word : words.items()) {
        for (int bit = 0; bit < itemsPerWord; ++bit)
            if (word.toInt() >> bit & 1)
                items.push_back(first + bit);
        first += itemsPerWord;
    }
    return items;
}

}
