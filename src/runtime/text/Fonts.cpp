#include "Fonts.h"

#include "runtime/core/Log.h"

#include <pango/pangocairo.h>

#include <set>

namespace rt {

namespace {

struct Row {
    std::string_view name;
    const char* family;
    double drop = 0;
    bool bold = false;
};

constexpr Row faces[] = {
    { "长城中隶体", "LXGW WenKai", 0.025 }, // titles, buttons and most texts
    { "隶书", "AR PL UKai CN", -0.015, true }, // broad brush
    { "迷你简铁筋隶书", "LXGW WenKai", 0.025, true },
    { "方正粗圆", "WenQuanYi Micro Hei", 0, true }, // round and strong
    { "Tahoma", "WenQuanYi Micro Hei" },
    { "", "WenQuanYi Micro Hei" },
};

/** Pango replaces an unknown font silently, and with it every measure. */
void checkFamily(const std::string& family)
{
    static std::set<std::string> checked;
    if (checked.insert(family).second && !pango_font_map_get_family(pango_cairo_font_map_get_default(), family.c_str()))
        logLine("no font " + family);
}

}

FontFace fontFace(std::string_view name)
{
    FontFace face { std::string(name) };
    for (const auto& row : faces)
        if (row.name == name)
            face = { row.family, row.bold, row.drop };
    checkFamily(face.family);
    return face;
}

}
