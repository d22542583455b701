/*
 * Blurs bytes in place with a sliding box, first along the rows into a buffer and then down the
 * columns back into the rows. Both directions use the same Line code, which keeps a running sum
 * for each byte of a group, so the cost does not grow with the box size.
 */
#include "BoxBlur.h"

#include <vector>

namespace rt {

namespace {

/** The pixels on both sides that count in full, and the weight of the next ones. */
struct Reach {
    // Size 4 gives 1.5 on each side: whole 1 and part 0.5, so the weights 0.5 + 1 + 1 + 1 + 0.5
    // add up to 4 again.
    explicit Reach(double size)
        : whole(static_cast<int>((size - 1) / 2))
        , part(static_cast<float>((size - 1) / 2 - whole))
    {
    }

    int whole;
    float part;
};

/** Averages along one line of groups of bytes: the channels of a pixel, or a whole row. */
class Line {
public:
    Line(int count, int group, double size)
        : count(count)
        , group(group)
        , reach(size)
        , share(static_cast<float>(1 / size))
        , nothing(group)
        , sums(group)
    {
    }

    void blur(const std::uint8_t* from, std::uint8_t* to)
    {
        // Places outside of the line count as zero bytes, so edges fade out.
        const auto at = [&](int place) {
            return place < 0 || place >= count ? nothing.data() : from + std::ptrdiff_t(place) * group;
        };
        sums.assign(group, 0);
        // The last full place is left out here, as it enters in the first step below.
        for (int place = 0; place < reach.whole; ++place)
            for (int i = 0; i < group; ++i)
                sums[i] += at(place)[i];
        for (int place = 0; place < count; ++place, to += group) {
            const auto *entering = at(place + reach.whole), *leaving = at(place - reach.whole);
            const auto *before = at(place - reach.whole - 1), *after = at(place + reach.whole + 1);
            for (int i = 0; i < group; ++i) {
                sums[i] += entering[i];
                const float edges = reach.part * static_cast<float>(before[i] + after[i]);
                to[i] = static_cast<std::uint8_t>((static_cast<float>(sums[i]) + edges) * share + 0.5f);
                sums[i] -= leaving[i];
            }
        }
    }

private:
    int count;
    int group;
    Reach reach;
    float share;
    std::vector<std::uint8_t> nothing;
    std::vector<int> sums;
};

}

void blurBoxes(const ByteRows& rows, double size, int times)
{
    if (size <= 1 || rows.width <= 0 || rows.height <= 0)
        return;
    const std::ptrdiff_t rowSize = std::ptrdiff_t(rows.width) * rows.channels;
    std::vector<std::uint8_t> between(rowSize * rows.height);
    // Down the columns, a whole row is one group, so memory is still read row by row.
    Line across(rows.width, rows.channels, size), down(rows.height, static_cast<int>(rowSize), size);
    for (int time = 0; time < times; ++time) {
        for (int y = 0; y < rows.height; ++y)
            across.blur(rows.bytes + y * rowSize, &between[y * rowSize]);
        down.blur(between.data(), rows.bytes);
    }
}

int reachOfBoxes(double size, int times)
{
    if (size <= 1)
        return 0;
    const Reach reach(size);
    // Size 4 and three passes reach (1 + 1) * 3 = 6 pixels.
    return (reach.whole + (reach.part > 0)) * times;
}

}
