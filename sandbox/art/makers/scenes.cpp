/*
 * Builds one resource file for each scene in the table and one piece of music for each distinct
 * music path. A still layer goes through paintLayer, which picks a painter by scene and texture
 * number and lets it draw in scene units on a pen scaled to the texture. A layer with play keys
 * goes through paintFrames, which fills an atlas with numbered frames instead. Painters take size,
 * climate and seed from the Canvas they are handed, and some are built from others, so the order
 * of their calls decides what covers what.
 */
#include "Atlas.h"
#include "Landscape.h"
#include "Output.h"
#include "ResourceFile.h"
#include "Synthesizer.h"
#include "makers.h"
#include "runtime/art/Noise.h"
#include "runtime/art/Style.h"
#include "runtime/display/Picture.h"
#include "stage/resource/BPAllocClass.h"
#include "stage/scene/SceneTable.h"

#include <map>
#include <set>

namespace sandbox {

using namespace rt;
using namespace rt::art;
using game::SceneLayerRow;
using game::SceneRow;

namespace {

struct Climate {
    Color sky;
    Color hills;
    Color ground;
};

constexpr Climate climates[] {
    { Color::of(0x6FA8D0), Color::of(0x3E7058), Color::of(0x7C9A4A) },
    { Color::of(0xD89868), Color::of(0x80503A), Color::of(0xC0A068) },
    { Color::of(0x8890B8), Color::of(0x586880), Color::of(0xD8DEE4) },
    { Color::of(0x505888), Color::of(0x34405A), Color::of(0x5A6258) },
    { Color::of(0x98C0B8), Color::of(0x507860), Color::of(0xA08858) },
    { Color::of(0xC86850), Color::of(0x603830), Color::of(0x8A6048) },
    { Color::of(0x80B8E0), Color::of(0x987838), Color::of(0xB0A048) },
};
constexpr Color water = Color::of(0x4888B0);

/** A layer's picture, in the units of the scene. */
struct Canvas {
    Pen& pen;
    double width;
    double height;
    Climate climate;
    int seed;

    // Kind keeps apart the draws made for one item, such as a cloud's size and its place, while
    // the seed keeps apart the layers.
    double random(int index, int kind) const { return chance(index, kind, seed); }
};

void landscape(const Canvas& canvas)
{
    paintLandscape(canvas.pen, { canvas.width, canvas.height, canvas.climate.sky, canvas.climate.hills, canvas.seed });
}

/** A plain from that height down, strewn with patches. */
void plain(const Canvas& canvas, double top, const Color& color)
{
    // Nothing above top is touched, which lets field put a landscape there first.
    const Rectangle area { 0, top, canvas.width, canvas.height - top };
    canvas.pen.box(area).fill(upright(area, color, 1.2, 0.7));
    for (int i = 0; i < 120; ++i) {
        // One draw sets both size and depth: at 0 a patch is 14 wide and lies at the top, at 0.5
        // it is 44 wide and lies halfway down. This gives the plain its perspective.
        const double near = canvas.random(i, 0), size = 14 + 60 * near;
        canvas.pen.oval({ canvas.width * canvas.random(i, 1), top + area.height * near, size, size / 7 });
        canvas.pen.fill(color.lit(i % 2 ? 0.6 : 1.3).faded(0.35));
    }
}

void ground(const Canvas& canvas) { plain(canvas, canvas.height - 345, canvas.climate.ground); }

void field(const Canvas& canvas)
{
    // The landscape reaches down to height - 320 and the ground starts at height - 345, so the two
    // overlap by 25 units and no gap opens. On a canvas 600 high these are 280 and 255.
    landscape({ canvas.pen, canvas.width, canvas.height - 320, canvas.climate, canvas.seed });
    ground(canvas);
}

void bareGround(const Canvas& canvas)
{
    const Rectangle area { 0, 0, canvas.width, canvas.height };
    canvas.pen.box(area).fill(upright(area, canvas.climate.ground));
}

/** Its sky is translucent. */
void hazyField(const Canvas& canvas)
{
    canvas.pen.box({ 0, 0, canvas.width, canvas.height }).fill(canvas.climate.sky.lit(1.3).faded(0.65));
    ground(canvas);
}

void sea(const Canvas& canvas) { plain(canvas, canvas.height * 0.4, water); }

void ridge(const Canvas& canvas)
{
    // The outline starts and ends in the lower corners, so that closing it fills everything below
    // the crest.
    std::vector<Point> points { { 0, canvas.height } };
    for (double x = 0; x <= canvas.width; x += 8)
        points.push_back({ x, canvas.height * (0.7 - 0.35 * ridges(x / 160, 0, 4, canvas.seed)) });
    points.push_back({ canvas.width, canvas.height });
    canvas.pen.line(points, true).fill(canvas.climate.hills.lit(0.6 + 0.5 * canvas.random(0, 0)));
}

void peak(const Canvas& canvas)
{
    const auto &width = canvas.width, &height = canvas.height;
    canvas.pen.line({ { 0, height }, { width * 0.3, height * 0.3 }, { width * 0.5, 2 }, { width * 0.75, height * 0.5 },
                        { width, height } },
        true);
    // The colour fades to nothing at the foot, so the mountain melts into the layers behind it.
    canvas.pen.fill(
        { {}, { 0, height }, { { 0, canvas.climate.ground.lit(1.6) }, { 1, canvas.climate.hills.faded(0) } } });
}

/** No cloud touches an edge, so that the picture tiles. */
void clouds(const Canvas& canvas)
{
    for (int i = 0; i < 30; ++i) {
        const double size = 120 + 160 * canvas.random(i, 0);
        // The place is drawn from width - size, not from the width: a cloud 280 wide on a canvas
        // of 1000 starts at 720 at the latest.
        canvas.pen.oval(
            { (canvas.width - size) * canvas.random(i, 1), 10 + 170 * canvas.random(i, 2), size, size / 6 });
        canvas.pen.fill(white.faded(0.35));
    }
}

void cloudySky(const Canvas& canvas)
{
    const Rectangle area { 0, 0, canvas.width, canvas.height };
    canvas.pen.box(area).fill(upright(area, canvas.climate.sky, 0.8, 1.7));
    clouds(canvas);
}

void rays(const Canvas& canvas)
{
    for (int i = 0; i < 5; ++i) {
        const double foot = canvas.width * i / 5;
        canvas.pen.line({ { canvas.width * 0.7, 0 }, { foot, canvas.height }, { foot + 90, canvas.height } }, true);
        canvas.pen.fill({ {}, { 0, canvas.height }, { { 0, paleGold }, { 1, paleGold.faded(0) } } });
    }
}

/** Along the lower edge. */
void reeds(const Canvas& canvas)
{
    for (int i = 0; i < 160; ++i) {
        // With draws from 0 to 1, a tip leans from 20 left to 30 right of x, so the blades stay
        // between 0 and width - 10.
        const double x = 20 + (canvas.width - 60) * canvas.random(i, 0),
                     top = canvas.height - 50 - 130 * canvas.random(i, 1);
        canvas.pen.line(
            { { x, canvas.height }, { x + 50 * canvas.random(i, 2) - 20, top }, { x + 9, canvas.height } }, true);
        canvas.pen.fill(canvas.climate.hills.lit(0.5 + 0.6 * canvas.random(i, 3)));
    }
}

void ship(const Canvas& canvas)
{
    // These coordinates are fixed and ignore the canvas size; the ship needs about 285 by 305
    // units. The sail is painted over the mast and the hull over both.
    canvas.pen.box({ 141, 10, 7, 250 }).fill(ebony);
    canvas.pen.outline("M 70 40 L 215 20 Q 250 130 230 225 L 55 225 Q 90 130 70 40 Z").fill(vermilion).stroke(ink, 2);
    canvas.pen.outline("M 4 225 L 60 250 L 235 250 L 285 230 L 245 305 L 50 305 Z").fill(ebony).stroke(bronze, 3);
}

void shadow(const Canvas& canvas)
{
    canvas.pen.oval({ 10, 4, canvas.width - 20, canvas.height / 2 }).fill(ink.faded(0.3));
}

using Painter = void (*)(const Canvas&);

// Scene 1003, for example, paints texture 0 as a landscape, 1 and 2 as ridges, and 3 and above as
// ground. A scene without an entry gets a field for texture 0 and reeds for the rest. No list may
// be empty, because the last index is size - 1.
Painter painterOf(const SceneRow& scene, int texture)
{
    // By texture number; the last painter is used for all higher numbers.
    static const std::map<int, std::vector<Painter>> special {
        { 1001, { landscape, ground, clouds, rays } },
        { 1003, { landscape, ridge, ridge, ground } },
        { 1004, { hazyField, peak } },
        { 1011, { bareGround } },
        { 3000, { sea, cloudySky, ship, shadow } },
    };
    static const std::vector<Painter> usual { field, reeds };
    const auto& painters = special.contains(scene.number) ? special.at(scene.number) : usual;
    return painters[std::min<std::size_t>(texture, painters.size() - 1)];
}

Ref<Picture> paintLayer(const SceneRow& scene, const SceneLayerRow& layer)
{
    const auto &texture = layer.textureSize, &shown = layer.shownSize;
    const auto picture = make<Picture>(texture.x, texture.y);
    Pen pen(*picture);
    // From here on the painters count in scene units: a texture 500 wide that is shown 1000 wide
    // gets a scale of 0.5.
    pen.enter({}, texture.x / shown.x, texture.y / shown.y);
    // Scene numbers wrap around the seven climates, so 1001 takes the first and 1003 the third.
    const auto& climate = climates[scene.number % std::size(climates)];
    painterOf(scene, layer.texture)({ pen, shown.x, shown.y, climate, scene.number * 20 + layer.texture });
    pen.leave();
    return picture;
}

/** Rings that widen around the anchor, with the frame's number. */
Atlas paintFrames(const SceneLayerRow& layer)
{
    auto keys = layer.playKeyList;
    keys.erase(std::unique(keys.begin(), keys.end()), keys.end());
    // Here shownSize acts as a scale: at 1.5 the radius is 26.7, rounded up to 27, and the picture
    // is 54 wide.
    const double radius = std::ceil(40 / layer.shownSize.x);
    const Point corner { std::max(layer.anchor.x - radius, 0.0), std::max(layer.anchor.y - radius, 0.0) };
    Atlas atlas;
    for (std::size_t i = 0; i < keys.size(); ++i) {
        const auto picture = make<Picture>(2 * radius, 2 * radius);
        const Rectangle area { 0, 0, 2 * radius, 2 * radius };
        Pen pen(*picture);
        pen.oval(area).fill(water.faded(0.6));
        // The inset shrinks with each frame, which widens the ring; with five frames it runs from
        // 0.6 to 0.2 of the radius.
        pen.oval(within(area, radius * (0.6 - 0.5 * i / keys.size()))).stroke(white.faded(0.7), radius / 10);
        pen.writing(std::to_string(i + 1), within(area, radius * 0.55), clearFont).fill(white);
        // The rectangle begins at minus the corner, so the picture keeps its distance from the
        // origin. An anchor at x 100 with radius 27 gives -73 and a width of 127.
        atlas.add(keys[i], picture, { -corner.x, -corner.y, corner.x + area.width, corner.y + area.height });
    }
    return atlas;
}

/** A few bars of music. */
Recording tune(int seed)
{
    constexpr double scale[] { 294, 330, 392, 440, 523, 587 };
    std::vector<Note> notes;
    for (int beat = 0; beat < 8; ++beat)
        notes.push_back(
            { Instrument::zither, beat * 0.4, scale[int(chance(beat, seed) * std::size(scale))], 0.8, 0.5 });
    // The 3.2 is eight beats of 0.4, so it has to change along with either of them.
    return playInHall(notes, 3.2);
}

}

void makeScenes(const Output& output)
{
    // Kept across all scenes: the first scene that names a piece decides its seed, and later ones
    // reuse the file.
    std::set<std::string> tunes;
    for (const auto& scene : game::sceneTable()) {
        ResourceFile file;
        file.addData("sceneData", record({ { "name", scene.objectName() } }));
        // Layers may share a texture within a scene; the first one decides its size and kind, and
        // the others add nothing.
        std::set<int> painted;
        for (const auto& layer : scene.layers) {
            if (!painted.insert(layer.texture).second)
                continue;
            if (layer.playKeyList.empty())
                file.addTexture("textureData" + std::to_string(layer.texture), *paintLayer(scene, layer));
            else
                paintFrames(layer).addTo(file, layer.texture);
        }
        output.save(game::BPAllocClass::getResClassURL(scene.objectName()), file.bytes());
        if (tunes.insert(scene.music).second)
            output.save(scene.music, writeMp3(tune(scene.number)));
    }
}

}
