/*
 * Holds the data of the scenes: their size, start position, safe line, music and layers. Small
 * helpers build the layer lists, which are then joined into one table that lives as long as the
 * program. The moving scenes find their layers by suffix, so a suffix may not be changed on one
 * side alone.
 */
#include "SceneTable.h"

#include "stage/display/WeightinessClass.h"

namespace game {

namespace {

using Layers = std::vector<SceneLayerRow>;

constexpr auto townMusic = "res/music/zhucheng.jpg";
constexpr auto campaignMusic = "res/music/fuben.jpg";
constexpr auto titleMusic = "res/music/piantou.jpg";

// Texture sizes serve as divisors for the scale: longTexture shown at longScene is scaled by 2048
// / 2048 = 1 and 640 / 512 = 1.25.
constexpr Point usualTexture { 1024, 512 }, longTexture { 2048, 512 }, stripTexture { 1024, 256 };
constexpr Point shortScene { 1440, 640 }, usualScene { 1920, 640 }, longScene { 2048, 640 };

// Lev20 and Lev21 share texture 2, as they are the two copies in one cloud loop; Scene1001 sets
// their coordinates at each step.
Layers cloudyLandscape()
{
    return {
        { "Lev0", 0, longTexture, { 1536, 512 }, 0 },
        { "Lev1", 1, longTexture, longScene, 2 },
        { "Lev20", 2, longTexture, longScene, 1 },
        { "Lev21", 2, longTexture, longScene, 1 },
        { "Lev3", 3, usualTexture, usualTexture, 3, { 568, 0 } },
    };
}

Layers deepLandscape()
{
    // Scene1003 replaces the positions of Lev1 and Lev2 at its first play step. Lev3 at y 128 ends
    // at 128 + 512 = 640, the scene's height.
    return {
        { "Lev0", 0, longTexture, longTexture, 0 },
        { "Lev1", 1, longTexture, longScene, 1, { 0, 0, 50 } },
        { "Lev2", 2, longTexture, longTexture, 2 },
        { "Lev3", 3, longTexture, longTexture, 3, { 0, 128 } },
    };
}

SceneLayerRow animated(const char* suffix, int atlas, const FrameList& keys, Coord anchor, double scale, Coord position)
{
    // With a texture size of 1 by 1 the shown size is the scale itself, so for these layers
    // `shownSize` isn't a size in pixels.
    SceneLayerRow layer { suffix, atlas, { 1, 1 }, { scale, scale }, 5, position, anchor };
    layer.playKeyList = keys;
    return layer;
}

Layers waterfalls()
{
    auto hidden = animated("Lev11_0", 11, frameList("pubu2", "1-12"), { 22, 0 }, 4, { 805, 551 });
    hidden.rotation = 30;
    hidden.visible = false;
    // The three smoke layers differ only in suffix; place, frames and weight are the same.
    const auto smoke = [](const char* suffix) {
        return animated(suffix, 17, frameList("yanwu2", "1-10x3"), { 29, 67 }, 4, { 1455, 211 });
    };
    // The x positions of Lev1 to Lev9 are the bases from which Scene1004 computes its parallax.
    return {
        { "Lev0", 0, longTexture, longScene, 4 },
        { "Lev1", 1, { 128, 256 }, { 177, 294 }, 3, { 30, 6 } },
        { "Lev2", 2, { 512, 256 }, { 694, 274 }, 3, { 726, 0 } },
        { "Lev3", 3, { 256, 256 }, { 517, 322 }, 3, { 250, 0 } },
        { "Lev4", 4, { 128, 128 }, { 294, 272 }, 0, { 1280, 0 } },
        { "Lev5", 5, { 256, 256 }, { 411, 322 }, 1, { 50, 0 } },
        { "Lev6", 6, { 128, 128 }, { 208, 197 }, 2, { 660, 95 } },
        { "Lev7", 7, { 128, 128 }, { 257, 174 }, 1, { 600, 61 } },
        { "Lev8", 8, { 256, 128 }, { 492, 136 }, 0 },
        { "Lev9", 9, { 256, 128 }, { 404, 156 }, 0, { 576, 0 } },
        animated("Lev10", 10, frameList("pubu1", "1-12"), { 92, 5 }, 4, { 520, 565 }),
        hidden,
        animated("Lev12", 12, frameList("pubu3", "1-10"), { 23, 0 }, 8, { 1344, 476 }),
        animated("Lev14", 14, frameList("shuiwen1", "1-7"), { 31, 27 }, 1, { 436, 370 }),
        animated("Lev15", 15, frameList("shuiwen2", "1-7"), { 7, 62 }, 1, { 1213, 395 }),
        smoke("Lev17"),
        smoke("Lev17_1"),
        smoke("Lev17_2"),
    };
}

Layers ship()
{
    // Lev11 starts at 2014, the shown width of Lev10, so the two join. The ship and its shadow
    // share one position and differ in anchor.
    return {
        { "Lev0", 0, stripTexture, { 1920, 522 }, 1, { 0, 118 } },
        { "Lev10", 1, stripTexture, { 2014, 480 }, 0 },
        { "Lev11", 1, stripTexture, { 2014, 480 }, 0, { 2014, 0 } },
        { "ship", 2, { 256, 256 }, { 289, 319 }, 3, { 300, 500 }, { 125, 240 } },
        { "shipShadow", 3, { 256, 64 }, { 271, 86 }, 2, { 300, 500 }, { 128, 10 } },
    };
}

/** A copy of the layer that is half transparent and in front of the roles. */
SceneLayerRow veil(SceneLayerRow layer, const char* suffix)
{
    layer.suffix = suffix;
    layer.weight = WeightinessClass::getObjectWeightiness(WeightinessClass::GET_WEIGHTINESS_TYPE_EQUAL_FOREGROUND);
    layer.alpha = 0.5;
    layer.isForeGround = true;
    return layer;
}

/** A layer behind the roles, and a half-transparent copy of it in front of them. */
Layers around(SceneLayerRow back, const char* frontSuffix)
{
    // The back layer is marked too, so hiding the foreground hides both.
    back.isForeGround = true;
    return { back, veil(back, frontSuffix) };
}

SceneRow still(int number, Point size, Layers more = {}, double safeLineY = 295, Coord defaultCoord = { 100, 500 })
{
    // `more` is a copy, so `growth` can serve two scenes unchanged. Lev0 goes first and stretches
    // its texture over the scene, by 1.875 and 1.25 for usualScene.
    more.insert(more.begin(), { "Lev0", 0, usualTexture, size });
    return { number, size, defaultCoord, safeLineY, campaignMusic, more };
}

std::vector<SceneRow> rows()
{
    const auto growth = around({ "Lev1Down", 1, usualTexture, usualScene, 1 }, "Lev1Up");
    const auto strip = around({ "Lev1", 1, stripTexture, stripTexture, 1, {}, { -100, -385 } }, "Lev2");
    // Unlike in `around`, only Lev2 counts as foreground here; `veil` replaces its empty suffix.
    const Layers twoPictures { { "Lev1", 1, usualTexture, usualScene, 1 },
        veil({ "", 2, usualTexture, usualScene }, "Lev2") };
    return {
        { 1001, longScene, { 100, 500 }, 295, townMusic, cloudyLandscape() },
        { 1002, { 1920, 700 }, { 1500, 450 }, 295, townMusic, { { "Lev0", 0, { 1920, 700 }, { 1920, 700 } } } },
        { 1003, longScene, { 100, 500 }, 295, townMusic, deepLandscape() },
        { 1004, longScene, { 1500, 450 }, 295, townMusic, waterfalls() },
        { 1011, usualScene, { -400, 500 }, 295, townMusic, { { "Lev0", 0, { 32, 32 }, usualScene } } },
        still(2001, usualScene),
        still(2002, usualScene),
        still(2003, usualScene, twoPictures, 285, { 400, 400 }),
        still(2005, usualScene),
        still(2009, usualScene),
        still(2010, usualScene, growth),
        still(2011, usualScene, strip),
        still(2012, usualScene, growth),
        still(2015, usualScene),
        still(2016, usualScene),
        still(2017, usualScene),
        still(2018, shortScene, {}, 270),
        still(2019, shortScene),
        still(2020, shortScene),
        { 3000, usualScene, { 100, 500 }, 295, titleMusic, ship() },
    };
}

}

const std::vector<SceneRow>& sceneTable()
{
    // Built once, on the first call, and never changed, so pointers to its rows stay valid.
    static const auto table = rows();
    return table;
}

}
