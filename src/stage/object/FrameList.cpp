/*
 * Expands a compact notation into picture names, one run at a time.
 */
#include "FrameList.h"

#include <sstream>

namespace game {

FrameList frameList(std::string_view prefix, const std::string& numbers, int delay)
{
    FrameList names(delay);
    std::istringstream runs(numbers);
    for (std::string run; runs >> run;) {
        const auto after = [&](char sign, int otherwise) {
            const auto place = run.find(sign);
            return place == run.npos ? otherwise : std::stoi(run.substr(place + 1));
        };
        std::size_t digits = 0;
        // Parsing stops at the first character after the number, so digits is its written width: 2
        // for "00-02x2".
        const int first = std::stoi(run, &digits);
        for (int number = first; number <= after('-', first); ++number) {
            auto written = std::to_string(number);
            // The min avoids an unsigned wrap when a number outgrows that width, as 10 does in
            // "8-10".
            written.insert(0, digits - std::min(digits, written.size()), '0');
            names.insert(names.end(), after('x', 1), std::string(prefix) + written);
        }
    }
    return names;
}

}
