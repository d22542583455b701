/*
 * Builds a whole scene from drawn shapes, taps on it and saves it as a picture. The functions at
 * the top draw vector shapes into textures; Spearman turns one such texture into a group of
 * weighted parts, and the fixture puts these groups and plain pictures into the view. After enough
 * frames to sort them, taps go through TouchCapture to the body in front and climb to its group,
 * which lights up. The test checks who is lit and that the picture could be saved, not how it
 * looks.
 */
#include "ViewTest.h"

#include "runtime/display/Shape.h"
#include "runtime/text/TextField.h"
#include "stage/display/BMouseEvent.h"
#include "stage/display/TouchCapture.h"
#include "stage/display/WeightinessClass.h"

#include <filesystem>

using namespace game;

namespace {

constexpr int width = 960, height = 640;

// The drawing keeps its own coordinates, so whatever lies outside 0 to width and 0 to height is
// cut off.
Ref<gpu::Texture> textureOf(const DisplayObject& drawing, double width, double height)
{
    Picture picture(width, height);
    picture.draw(drawing);
    return make<gpu::Texture>(picture);
}

/** A spearman, 100 x 140, who stands at (50, 132). */
Ref<gpu::Texture> spearman(std::uint32_t robe)
{
    // Later fills cover earlier ones: the spear comes first so that the robe hides part of it, and
    // the shield comes last, in front of everything.
    const auto shape = make<Shape>();
    shape->setFill(0x5A3A1A);
    shape->moveTo({ 82, 6 });
    shape->lineTo({ 86, 6 });
    shape->lineTo({ 80, 132 });
    shape->lineTo({ 76, 132 });
    shape->setFill(0xD8DCE0);
    shape->moveTo({ 84, 0 });
    shape->lineTo({ 90, 16 });
    shape->lineTo({ 78, 16 });
    shape->close();
    // The shift halves all three channels at once, and the mask clears the bit that each would
    // pass down to its neighbour: 0xA03020 fades to 0x501810.
    shape->setFill(Paint::linear({ 20, 50 }, { 80, 50 }, { { 0, robe }, { 1, robe >> 1 & 0x7F7F7F } }));
    shape->moveTo({ 36, 48 });
    shape->lineTo({ 64, 48 });
    shape->lineTo({ 80, 132 });
    shape->lineTo({ 20, 132 });
    shape->close();
    shape->setFill(0xF0C8A0);
    shape->addEllipse({ 35, 19, 30, 30 });
    shape->setFill(0xB08030);
    shape->moveTo({ 32, 32 });
    // The curve doesn't touch its control point: halfway it is at y 32 / 4 - 4 / 2 + 32 / 4 = 14,
    // just above the head, which starts at 19.
    shape->curveTo({ 50, -4 }, { 68, 32 });
    shape->close();
    shape->setFill(Paint::radial({ 32, 78 }, 24, { { 0, 0xFFE0A0 }, { 1, 0x804010 } }));
    shape->addEllipse({ 20, 66, 36, 36 });
    return textureOf(*shape, 100, 140);
}

Ref<gpu::Texture> ground()
{
    const auto shape = make<Shape>();
    shape->setFill(Paint::linear({ 0, 0 }, { 0, 260 }, { { 0, 0x7090B0 }, { 1, 0xF0D8B0 } }));
    shape->addRectangle({ 0, 0, width, 260 });
    // The land starts at 250 and covers the last ten rows of the sky, so no gap can open between
    // the two.
    shape->setFill(Paint::linear({ 0, 250 }, { 0, height }, { { 0, 0x8A9A50 }, { 1, 0x4A5A28 } }));
    shape->addRectangle({ 0, 250, width, height - 250. });
    return textureOf(*shape, width, height);
}

Ref<gpu::Texture> bush()
{
    const auto shape = make<Shape>();
    // Naming the type of the first circle is enough for the others. The outer two would reach down
    // to 114 and 116, so the height of 110 gives the bush a flat foot.
    for (const auto& [x, y, radius] : { std::array { 50., 70., 44. }, { 110., 50., 50. }, { 170., 74., 42. } }) {
        shape->setFill(Paint::radial({ x - 12, y - 16 }, radius, { { 0, 0x5A8A38 }, { 1, 0x1C3414 } }));
        shape->addEllipse({ x - radius, y - radius, 2 * radius, 2 * radius });
    }
    return textureOf(*shape, 220, 110);
}

Ref<gpu::Texture> eveningLight()
{
    const auto shape = make<Shape>();
    // The colour stays the same and the alpha falls to 0 at the rim, so the light has no visible
    // border when it is added to the scene.
    shape->setFill(Paint::radial({ 128, 128 }, 128, { { 0, 0xFFC060, 0.6 }, { 1, 0xFFC060, 0 } }));
    shape->addEllipse({ 0, 0, 256, 256 });
    return textureOf(*shape, 256, 256);
}

Ref<gpu::Texture> line(const std::string& text, int size)
{
    const auto field = make<TextField>();
    field->htmlText = text;
    field->format.size = size;
    field->format.color = 0xFFF0C0;
    // The size is asked for after text and format are set, because it depends on both.
    return textureOf(*field, field->width(), field->height());
}

/** A group of a shadow, a body and a name, which lights up when it is touched. */
class Spearman final : public BDisplayObjectContainer {
public:
    void SpearmanOverWriteParam(const std::string& name, BDisplayObject* parent, const Coord& at, std::uint32_t robe)
    {
        BDOCOverWriteParam(name, parent);
        setCoord(at);
        // Whoever stands lower on the screen is nearer and larger: y 330 gives about 0.92, y 560
        // gives 1.275.
        const double scale = 0.4 + at.y / 640;
        setScale(scale, scale);
        const auto texture = spearman(robe);
        const auto shadow = addPart("shadow", texture, { 50, 132 }, WeightinessClass::getWeightiness("RoleShadow", at));
        shadow->setFilter(GameFilters::CMF_ROLE_SHADOW);
        // These values must follow addPart, which sets the scale to 1.
        shadow->setScale(1, 0.4);
        shadow->setSkew(-50);
        // The group is drawn z higher, and its scale applies to the parts too. For z 60 and scale
        // 1.15 the shadow moves down by about 52.2, which the scale turns back into 60.
        shadow->setCoord({ 0, at.z / scale }); // it stays on the ground
        shadow->setAlpha(0.6);
        body = addPart("body", texture, { 50, 132 }, WeightinessClass::getWeightiness("RoleBody", at));
        // Measured from the anchor at the feet: 30 to each side and 115 up. The other parts get no
        // such rectangle.
        body->setDisplayRect(-30, -115, 60, 115);
        const auto label = line(name, 20);
        // Half the width centres the name, and 160 lifts its top 28 above the top of the picture,
        // whose feet are at 132.
        addPart("name", label, { label->width() / 2, 160 }, WeightinessClass::getWeightiness("RoleName", at));
        // The tap hits the body. The listener sits on the group, which hears the click as it
        // climbs.
        addEventListener(BMouseEvent::CLICK, handler(this, &Spearman::lightUp));
    }

    bool isLit = false;

private:
    Ref<BDisplayObjectContainer> addPart(
        const std::string& part, const Ref<gpu::Texture>& texture, const Coord& anchor, double weight)
    {
        const auto node = ObjectPool::GetObject<BDisplayObjectContainer>();
        // The spearman's name goes in front, so that the parts of different spearmen keep
        // different names among the view's entries.
        node->BDOCOverWriteParam(name + " " + part, this);
        node->setKeyNode();
        node->setImageData(texture);
        node->setBaseCoord(anchor);
        node->setWeightiness(weight);
        node->setScale(1, 1);
        return node;
    }
    void lightUp()
    {
        isLit = true;
        // The filter goes on the body alone, so the shadow keeps its own filter and the name its
        // colour.
        body->setFilter(GameFilters::ADJUST_COLOR, GameFilters::createAdjustColor(30, 40, 0, 0));
    }

    Ref<BDisplayObjectContainer> body;
};

class StageScene : public ViewTest {
protected:
    // The base class has already set up the view on the small window. The larger one takes over
    // the same stage, and the view with it.
    StageScene() { app.window = make<Window>("Scene", width, height, app.stage); }

    Ref<Spearman> addSpearman(const std::string& name, const Coord& at, std::uint32_t robe)
    {
        const auto role = ObjectPool::GetObject<Spearman>();
        role->SpearmanOverWriteParam(name, view.get(), at, robe);
        return role;
    }
    void addPicture(const std::string& name, const Ref<gpu::Texture>& texture, const Coord& at, double weight,
        const std::string& blendMode = "")
    {
        const auto node = addGroup(name);
        node->setKeyNode();
        node->setImageData(texture);
        node->setCoord(at);
        node->setScale(1, 1);
        node->setWeightiness(weight);
        node->setBlendMode(blendMode);
    }
};

TEST_F(StageScene, showsAFieldOfTouchedAndUntouchedSpearmen)
{
    using namespace WeightinessClass;
    const auto title = make<gpu::Image>(line("長坂坡", 40));
    title->x = 420;
    title->y = 14;
    // The title gets a weight far above all others and the land the weight 0, so everything else
    // is drawn between them.
    view->addSpecialDisplay("title", title, title, 100000000);
    const auto land = make<gpu::Image>(ground());
    view->addSpecialDisplay("land", land, land, 0);
    addPicture("bush", bush(), { 690, 520 }, getObjectWeightiness(GET_WEIGHTINESS_TYPE_EQUAL_FOREGROUND));
    addPicture(
        "light", eveningLight(), { 80, 150 }, getObjectWeightiness(GET_WEIGHTINESS_TYPE_EQUAL_SHADOWMASK), "add");

    const auto front = addSpearman("趙雲", { 470, 560 }, 0x3060B0);
    const auto back = addSpearman("張飛", { 530, 470 }, 0xA03020);
    const auto jumping = addSpearman("黃忠", { 240, 480, 60 }, 0xB09020);
    const auto hidden = addSpearman("魏延", { 800, 600 }, 0x605080);
    // The soldiers stand 140 apart in two staggered rows: odd ones get 1 x 25 added and stand at y
    // 355, even ones at 330.
    for (int i = 0; i < 6; ++i)
        addSpearman("兵" + std::to_string(i + 1), { 130. + i * 140, 330. + i % 2 * 25 }, 0x407040);
    // A level of n entries needs at most n - 1 sorting passes, and each frame makes one, so 20
    // frames settle up to 21 entries.
    for (int frame = 0; frame < 20; ++frame)
        passFrame();

    const auto capture = make<TouchCapture>();
    capture->start(app.stage);
    Finger finger(app.stage);
    // The front body covers about x 432 to 508 and y 413 to 560, the back one x 496 to 564 and y
    // 340 to 470. Both hold this point, and the greater y gives the front one the greater weight.
    finger.tap({ 500, 440 }); // both stand here
    EXPECT_TRUE(front->isLit);
    EXPECT_FALSE(back->isLit);
    // The feet are drawn at y 480 - 60 = 420, and the body reaches up to about 288.
    finger.tap({ 240, 370 });
    EXPECT_TRUE(jumping->isLit);
    EXPECT_FALSE(hidden->isLit);

    // The scene is drawn once more, so that the saved picture shows the spearmen lit by the taps.
    app.window->draw();
    std::filesystem::create_directories("build/pictures");
    EXPECT_TRUE(app.window->picture()->savePng("build/pictures/stage.png"));
}

}
