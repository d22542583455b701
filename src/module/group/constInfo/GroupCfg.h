#pragma once

#include <string>

namespace game::GroupCfg {

// The size that the guild's pages are laid out for.
constexpr int stageW = 960;
constexpr int stageH = 640;

/** The result of the fights against another guild, as markup: a coloured word and the score. */
inline std::string getBattleStr(int score)
{
    constexpr int thresholds[] { -1500, -200, 200, 1500 };
    constexpr std::pair<const char*, const char*> grades[] { { "大败", "#b60f00" }, { "小负", "#b60f00" },
        { "一般", "#FFFFFF" }, { "小胜", "#fff600" }, { "完胜", "#fff600" } };
    int grade = 0;
    for (const int threshold : thresholds)
        grade += score > threshold;
    const auto [word, color] = grades[grade];
    return std::string("<font color='") + color + "'>" + word + "</font>  " + std::to_string(score);
}

}
