/*
 * Pins down how formula texts are turned into numbers, including the operator order, unfinished
 * formulas and texts that give NaN. Each table row is evaluated separately and compared exactly.
 */
#include "services/Arithmetic.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace game;

namespace {

TEST(Arithmetic, computesFormulas)
{
    // Here < takes the smaller and > the larger operand, both before + and -: "2-3<1" is 2-1=1,
    // and "5+3>10" is 5+10=15. Powers group from the left, so "2^3^2" is 8^2=64. The backslash
    // divides to a 32-bit integer: 5000000000 wraps to 705032704.
    const std::pair<const char*, double> cases[] = {
        { "1+2*3", 7 },
        { "(1+2)*3", 9 },
        { "2*3%2", 2 },
        { "7\\2", 3 },
        { "-7\\2", -3 },
        { "1\\0", 0 },
        { "5000000000\\1", 705032704 },
        { "10/4", 2.5 },
        { "-7%3", -1 },
        { "5.5 % 2", 1.5 },
        { "2-3<1", 1 },
        { "(2-3)<1", -1 },
        { "10<3*2", 6 },
        { "5+3>10", 15 },
        { "(-3)", -3 },
        { "2*(-3)", -6 },
        { "4-(-2)", 6 },
        { "((-3))*2", -6 },
        { "(-2+5)*2", 6 },
        { "2^3^2", 64 },
        { "8/2/2", 2 },
        { "1-2-3", -4 },
        { "-2^2", -4 },
        { "-3+5", 2 },
        { "+.5+1.", 1.5 },
        { "  1 + 2 ", 3 },
        { "2*((1+3)*(2+1)-(4))", 16 },
        { "(2+3", 5 },
        { "3+", 3 },
        { "2+3*", 5 },
        { "3*4\n", 12 },
    };
    for (const auto& [formula, result] : cases)
        EXPECT_EQ(Arithmetic::getStrResult(formula), result) << formula;
    EXPECT_EQ(Arithmetic::getStrResult("1/0"), INFINITY);
}

TEST(Arithmetic, takesNegativeNumbersThatWereFilledIn)
{
    // A minus after an operator belongs to the number, so "2*-3^2" is 2*9=18, while a leading one
    // in "-2^2" applies after the power.
    const std::pair<const char*, double> cases[] = { { "2*-3", -6 }, { "0>-4", 0 }, { "7%-3", 1 }, { "5--3", 8 },
        { "2*-3^2", 18 }, { "2*-(1+2)", -6 }, { "10-(4*-1)", 14 } };
    for (const auto& [formula, result] : cases)
        EXPECT_EQ(Arithmetic::getStrResult(formula), result) << formula;
}

TEST(Arithmetic, givesNoNumberForOtherTexts)
{
    // NaN must survive a comparison: "0/0<1" may not yield 1.
    for (const char* text : { "", " ", "()", "@level@*2", "1.2.3", "0/0", "0/0<1", "5>(0/0)", "base" })
        EXPECT_TRUE(std::isnan(Arithmetic::getStrResult(text))) << text;
}

}
