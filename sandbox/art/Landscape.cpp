/*
 * Paints a sky, a glowing sun and six mountain ridges from far to near, so that each ridge covers
 * the foot of the one behind. Sizes scale with the height, taking 256 as the norm.
 */
#include "Landscape.h"

#include "runtime/art/Noise.h"
#include "runtime/art/Style.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

void paintLandscape(Pen& pen, const Scenery& scenery)
{
    const auto& [width, height, sky, hills, seed] = scenery;
    constexpr int count = 6;
    const double unit = height / 256;
    pen.box({ 0, 0, width, height });
    pen.fill({ {}, { 0, height * 0.7 }, { { 0, sky.lit(0.62) }, { 0.6, sky.mixed(paleGold, 0.5) }, { 1, paleGold } } });
    const Rectangle sun { width * 0.66, 34 * unit, 40 * unit, 40 * unit };
    pen.oval(sun).shadow(paleGold, 26 * unit).fill(Color::of(0xE8683A, 0.88));
    for (int ridge = 0; ridge < count; ++ridge) {
        const double near = ridge / (count - 1.0), scale = (60 - 30 * near) * unit;
        // The outline starts and ends 4 pixels outside the picture, so its sides and base stay out
        // of sight. On a height of 256, the ridges' base line sinks from 128 to about 243, and
        // their relief shrinks from 108 to 46.
        std::vector<Point> points { { -4, height + 4 } };
        for (double x = -4; x <= width + 4; x += 2)
            points.push_back({ x,
                height * (0.5 + 0.45 * near)
                    - (108 - 62 * near) * unit * ridges(x / scale + 20, ridge * 5.5, 5, seed) });
        points.push_back({ width + 4, height + 4 });
        const auto peak = hills.lit(0.9 - 0.5 * near).mixed(sky, 0.6 * (1 - near));
        const auto mist = hills.mixed(paleGold, 0.72 * (1 - near) + 0.06);
        pen.line(points, true)
            .fill({ { 0, height * (0.16 + 0.5 * near) }, { 0, height * (0.6 + 0.5 * near) },
                { { 0, peak }, { 1, mist } } });
    }
}

}
