/*
 * Looks up a row's "draw" name in the recipe tables, calls the recipe and does the same for the
 * row's parts, however deeply they nest. Recipes draw from (0, 0), since `drawRecipe` moves the
 * origin for each part.
 */
#include "Recipes.h"

#include "Emblem.h"
#include "RecipeTable.h"
#include "Style.h"
#include "runtime/core/Log.h"

namespace rt::art {

Color Order::color(const Color& otherwise) const
{
    return colorOf(row["color"], otherwise).faded(row["alpha"].toNumber(1));
}

// A row of 100 by 50 drawn at 200 by 100 turns [10, 5, 20, 10] into (20, 10, 40, 20). The row's
// width and height are divisors and must not be 0.
Rectangle Order::place(const Value& given) const
{
    const double scaleX = width / row["width"].toNumber(), scaleY = height / row["height"].toNumber();
    return { given[0].toNumber() * scaleX, given[1].toNumber() * scaleY, given[2].toNumber() * scaleX,
        given[3].toNumber() * scaleY };
}

// The three are independent; a row with several gets them on top of each other, the word last.
void drawSign(Pen& pen, const Order& order, const Rectangle& area)
{
    const auto given = order.row["signPlace"];
    const auto place = given ? order.place(given) : area;
    if (const auto emblem = order.row["emblem"])
        drawEmblem(pen, emblem.toText(), place);
    if (const auto sign = order.row["sign"])
        brushWriting(pen, sign.toText(), place);
    if (const auto word = order.row["word"])
        clearWriting(pen, word.toText(), place);
}

namespace {

const Recipe* findRecipe(const Value& name)
{
    // The first match wins, so a name in an earlier table hides the same name in a later one.
    for (const auto* table : { &boards, &tokens, &movements, &blows, &towns, &faces, &wheels })
        for (const auto& recipe : *table)
            if (name == recipe.name)
                return &recipe;
    return nullptr;
}

}

void drawRecipe(Pen& pen, const Order& order)
{
    const auto* recipe = findRecipe(order.row["draw"]);
    if (!recipe) {
        logLine("no recipe " + order.row["draw"].toText());
        // The parts of such a row are skipped as well.
        return;
    }
    recipe->draw(pen, order);
    for (const auto& part : order.row["parts"].items()) {
        const auto area = order.place(part["at"]);
        pen.enter({ area.x, area.y });
        drawRecipe(pen, { part, area.width, area.height, order.unit, order.phase });
        pen.leave();
    }
}

}
