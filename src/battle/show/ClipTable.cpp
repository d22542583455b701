/*
 * Keeps the effect clips of the skills as a compact constant table and expands it on first use.
 * layerOf() turns a row into a ClipLayer with its resource names, and clipPubObj() groups the
 * layers by skill. The clips of the elements are not in the table; fiveElementObj() builds their
 * names from the number.
 */
#include "ClipTable.h"

namespace game {

namespace clipRows {

using enum PlaySide;

// Marks a row without sound. Zero cannot serve for this, as it is a real delay and the default.
constexpr int silent = -1;

// Rows are filled by position, so a new field belongs at the end. A row that sets a late field
// must also spell out those before it, as skill 32 does to reach its multiScaleX.
struct Row {
    int skill;
    const char* suffix;
    PlaySide side;
    Point offset;
    double scale;
    int soundDelay = 0;
    ClipLevel level = ClipLevel::up;
    double multiScaleX = 1;
};

// Rows of one skill keep their order in its group. A skill without a row, such as 35, gets no
// entry in the map, so a lookup must allow for that.
constexpr Row rows[] {
    { 3, "", defense, { 0, 0 }, 1 },
    { 4, "", defense, { 0, 0 }, 1 },
    { 5, "", defense, { 0, 0 }, 1 },
    { 6, "_up", attack, { 0, -180 }, 0.7 },
    { 6, "_down", attack, { 0, 0 }, 0.7, silent, ClipLevel::down },
    { 7, "", attack, { 0, 0 }, 0.7 },
    { 8, "_a", attack, { 0, -50 }, 0.7 },
    { 8, "_b", defense, { 0, -180 }, 0.7, 10 },
    { 9, "", attack, { 0, -80 }, 0.7 },
    { 10, "", attack, { 0, -20 }, 0.7 },
    { 11, "", attack, { 0, -20 }, 0.7 },
    { 12, "", attack, { 0, 20 }, 0.7 },
    { 13, "", attack, { 0, 0 }, 0.7 },
    { 14, "", attack, { 0, 0 }, 0.7 },
    { 15, "", attack, { 0, 0 }, 0.7 },
    { 16, "", attack, { 0, -200 }, 0.7 },
    { 17, "", attack, { 0, -200 }, 0.7 },
    { 18, "", attack, { 0, 0 }, 0.7 },
    { 19, "", attack, { 0, 0 }, 0.7 },
    { 20, "", attack, { 0, 0 }, 0.7 },
    { 21, "", attack, { 0, 0 }, 0.7 },
    { 22, "", attack, { 0, -50 }, 0.7 },
    { 23, "", attack, { 0, -50 }, 0.5 },
    { 24, "", attack, { 0, -30 }, 0.5 },
    { 25, "", attack, { 0, -150 }, 0.74 },
    { 26, "_down", defense, { 0, 0 }, 0.7, 7 },
    { 26, "_up", attack, { 0, -150 }, 0.7 },
    { 27, "", attack, { 0, -150 }, 0.7 },
    { 28, "", attack, { 0, -10 }, 0.42 },
    { 29, "", attack, { 0, -50 }, 0.8 },
    { 30, "_a", attack, { 0, -80 }, 0.5 },
    { 30, "_b", defense, { 0, 0 }, 0.7, 7 },
    { 31, "_a", defense, { 0.8, 0.8 }, 1 },
    { 31, "_b", defense, { 0, -200 }, 0.5, 10 },
    { 32, "", attack, { 0, -80 }, 1, 0, ClipLevel::up, 0.8 },
    { 33, "", attack, { 0, -80 }, 1, 0, ClipLevel::up, 0.8 },
    { 34, "", attack, { 0, -110 }, 1 },
    { 36, "", attack, { 0, -80 }, 1 },
    { 37, "", attack, { 0, -80 }, 0.8 },
    { 38, "", attack, { 0, -50 }, 0.45 },
};

ClipLayer layerOf(const Row& row)
{
    const auto name = "kmB_skill" + std::to_string(row.skill) + row.suffix;
    // The two scales multiply in ClipLayer::scale(): skill 32 with 0.8 and 1 is drawn at 8 * 0.8 *
    // 1 = 6.4 across and 8 down.
    ClipLayer layer { name + "_res", row.side, row.offset, row.multiScaleX, { row.scale, row.scale }, row.level };
    // The second clip of skill 8 becomes "kmB_skill8_b_res", with the sound "kmB_skill8_b_sou_res"
    // after 10 frames.
    if (row.soundDelay != silent)
        layer.sound = ClipSound { name + "_sou_res", row.soundDelay };
    return layer;
}

}

const std::map<int, std::vector<ClipLayer>>& clipPubObj()
{
    // Built by the first call and then kept, so the returned reference stays valid for later
    // callers.
    static const auto table = [] {
        std::map<int, std::vector<ClipLayer>> groups;
        for (const auto& row : clipRows::rows)
            groups[row.skill].push_back(layerOf(row));
        return groups;
    }();
    return table;
}

std::optional<ElementClip> fiveElementObj(int element)
{
    if (element < 0 || element >= elementCount)
        return {};
    return ElementClip { "kmB_fiveElements" + std::to_string(element) + "_res" };
}

}
