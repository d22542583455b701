#pragma once

#include "Recipes.h"

#include <string_view>
#include <vector>

namespace rt::art {

struct Recipe {
    std::string_view name;
    void (*draw)(Pen& pen, const Order& order);
};

extern const std::vector<Recipe> boards; // backgrounds of texts and pictures
extern const std::vector<Recipe> tokens; // icons and marks
extern const std::vector<Recipe> movements; // animations
extern const std::vector<Recipe> blows; // the effects of hits in a duel
extern const std::vector<Recipe> towns;
extern const std::vector<Recipe> faces;
extern const std::vector<Recipe> wheels;

/** The emblem or the written sign of the row, in this area unless the row says where. */
void drawSign(Pen& pen, const Order& order, const Rectangle& area);

}
