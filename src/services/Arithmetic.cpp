/*
 * Evaluates a formula in one pass with two stacks, one of numbers and one of waiting operators. An
 * operator first applies the waiting ones that bind at least as tightly, then waits itself; what
 * is left at the end is applied from the top. Parentheses are not stacked: they only raise the
 * level of the operators inside them. A malformed number goes on the stack as not-a-number.
 */
#include "Arithmetic.h"

#include "runtime/data/Value.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <string>
#include <vector>

namespace game::Arithmetic {

namespace {

constexpr double notANumber = std::numeric_limits<double>::quiet_NaN();
constexpr int tightest = 13;
// More than the span from 10 to 13, so that the weakest operator inside parentheses, 10 + 12 = 22,
// still binds tighter than the tightest outside, 13.
constexpr int group = 12; // added to the precedence of operators in parentheses

bool isSign(char letter) { return letter == '+' || letter == '-'; }
bool isOfNumber(char letter) { return (letter >= '0' && letter <= '9') || letter == '.'; }

/** An operator's precedence; 0 for any other character. */
int levelOf(char letter)
{
    switch (letter) {
    case '+':
    case '-':
        return 10;
    case '*':
    case '/':
    case '\\':
        return 11;
    case '^':
    case '%':
        return 12;
    case '<':
    case '>':
        return tightest;
    }
    return 0;
}

double compute(double a, char operation, double b)
{
    switch (operation) {
    case '+':
        return a + b;
    case '-':
        return a - b;
    case '*':
        return a * b;
    case '/':
        return a / b;
    case '\\':
        return rt::Value(a / b).toInt();
    case '^':
        return std::pow(a, b);
    case '%':
        return std::fmod(a, b);
    case '<':
        // A comparison with not-a-number is false, which already picks b when b is the invalid
        // one; only a needs the test.
        return a < b || std::isnan(a) ? a : b;
    default:
        return a > b || std::isnan(a) ? a : b;
    }
}

class Evaluation {
public:
    double result(std::string_view formula)
    {
        for (std::size_t place = 0; place < formula.size();) {
            const char letter = formula[place];
            if (isOfNumber(letter))
                place += readNumber(formula.substr(place));
            else if (!readOther(letter, ++place == formula.size()))
                return notANumber;
        }
        while (!operators.empty())
            applyLast();
        return values.empty() ? notANumber : values.front();
    }

private:
    struct Operator {
        char letter;
        int level;
    };

    std::size_t readNumber(std::string_view text)
    {
        const auto end = std::find_if_not(text.begin(), text.end(), isOfNumber);
        const std::size_t length = end - text.begin();
        double number = 0;
        const auto read = std::from_chars(text.data(), text.data() + length, number);
        // Of a run like 1.2.3 only 1.2 can be read, and the leftover makes the whole operand
        // invalid.
        values.push_back(read.ptr == text.data() + length ? number : notANumber);
        previous = '0';
        return length;
    }

    /** False for a character that is not allowed in a formula. */
    bool readOther(char letter, bool isLast)
    {
        if (letter == ')')
            depth = std::max(depth - 1, 0);
        else if (isLast)
            return true; // a trailing operator has no operand
        else if (letter == '(')
            ++depth;
        else if (levelOf(letter) == 0)
            return false;
        else
            readOperator(letter);
        previous = letter;
        return true;
    }

    void readOperator(char letter)
    {
        const int base = depth * group;
        if (isSign(letter) && levelOf(previous) > 0) {
            // The sign of a number that was filled in: it binds tighter than the operator before it.
            values.push_back(0);
            // The waiting operators stay, as their right operand is only now being built: 2*-3
            // becomes 2*(0-3).
            operators.push_back({ letter, base + tightest });
            return;
        }
        // A leading sign gets a 0 on its left but keeps its normal level, so -3^2 is 0-(3^2) = -9.
        if (isSign(letter) && previous == '(')
            values.push_back(0);
        const int level = base + levelOf(letter);
        // Applying equal levels too makes them go from left to right: 8-3-2 is 5-2 = 3.
        while (!operators.empty() && operators.back().level >= level)
            applyLast();
        operators.push_back({ letter, level });
    }

    void applyLast()
    {
        const char operation = operators.back().letter;
        operators.pop_back();
        // An operator that lacks an operand is dropped: *5 gives 5.
        if (values.size() < 2)
            return;
        const double b = values.back();
        values.pop_back();
        values.back() = compute(values.back(), operation, b);
    }

    std::vector<double> values;
    std::vector<Operator> operators;
    int depth = 0; // of open parentheses
    char previous = '('; // a digit for any number
};

}

double getStrResult(std::string_view formula)
{
    std::string text(formula);
    std::erase_if(text, [](unsigned char letter) { return letter <= ' '; });
    return Evaluation().result(text);
}

// Rounding to six decimals comes before the cut: 28.999999999999996 becomes 29, while 2.9999 stays
// as it is and gives 2.
int wholePart(double number) { return rt::Value(std::round(number * 1e6) / 1e6).toInt(); }

}
