/*
 * Builds the table behind `pulse` once, on the first call, and returns the same array from then
 * on.
 */
#include "Pulse.h"

#include <cmath>
#include <numbers>

namespace game {

const std::array<double, pulseLength>& COS_DATA_LIST()
{
    // Entries that differ from the formula: at the start, the peaks and the zero crossings.
    constexpr std::pair<int, double> tuned[] {
        { 0, 0.0695548142841146 },
        { 1, 0.1351957459955698 },
        { 23, 0.9999949269133752 },
        { 46, 0.03797250255368881 },
        { 47, -0.026015430579440828 },
        { 70, -0.999941918343082 },
        { 93, -0.04955398434859957 },
    };
    static const auto wave = [&] {
        std::array<double, pulseLength> entries;
        // Entry 10, for example, is the sine of 2π · 10.9 / 94.7, about 0.662.
        for (int i = 0; i < pulseLength; ++i)
            entries[i] = std::sin(2 * std::numbers::pi * (i + 0.9) / 94.7);
        // Runs after the formula has filled the table, so entry 46 changes from about 0.030 to
        // 0.038.
        for (const auto& [index, entry] : tuned)
            entries[index] = entry;
        return entries;
    }();
    return wave;
}

}
