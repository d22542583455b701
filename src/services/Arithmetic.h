#pragma once

#include <string_view>

/**
 * Computes the formulas of the configuration tables. From the lowest precedence to the highest: + and -; *, / and \
 * (whole division); ^ (power) and % (remainder); < (the smaller of two) and > (the larger). Equal ones go from left to
 * right.
 */
namespace game::Arithmetic {

/** Not-a-number for a text that is not a formula. The caller has filled in the placeholders. */
double getStrResult(std::string_view formula);

/** Cut toward zero, but 0.29 * 100, which a computer takes for 28.999999999999996, is 29. */
int wholePart(double number);

}
