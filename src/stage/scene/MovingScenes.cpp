/*
 * Moves the layers of four scenes as they play. Layers are looked up by the suffix in their table
 * row, so a suffix missing there makes the step throw. Parallax offsets are computed afresh from
 * the row and the camera lens, while drifting things add a small step to a kept value and wrap
 * round or turn back.
 */
#include "MovingScenes.h"

#include "stage/object/CustomDeclare.h"
#include "stage/object/Pulse.h"

namespace game {

namespace {

/** The parallax offset; 0 if the camera has no room to move. */
double slide(double travel, double cameraOffset, double room) { return room == 0 ? 0 : travel * cameraOffset / room; }

}

void declareScenes()
{
    declareObjectClass<Scene1001>("scene1001");
    declareObjectClass<Scene1003>("scene1003");
    declareObjectClass<Scene1004>("scene1004");
    declareObjectClass<Scene3000>("scene3000");
    for (const auto& row : sceneTable())
        declareObjectClass<LayeredScene>(row.objectName());
}

void Scene1001::PlayLoop()
{
    constexpr int cloudSpeedX = -1;
    constexpr double startAlpha = 0, endAlpha = 0.8, halfRange = (endAlpha - startAlpha) / 2;
    const double mainMapWidth = getSceneSize().x, viewWidth = getViewSize().x;
    const auto& lens = getCameraLens();

    // Two copies of the clouds hang one scene width apart. At -1 per step the offset runs down to
    // -viewWidth; the step after that, -2049 for a view 2048 wide, becomes -1.
    cloudOffsetX += cloudSpeedX;
    if (cloudOffsetX > 0)
        cloudOffsetX -= int(viewWidth);
    else if (cloudOffsetX < -viewWidth)
        cloudOffsetX += int(viewWidth);
    layer("Lev20").setCoord({ double(cloudOffsetX), 0 });
    layer("Lev21").setCoord({ cloudOffsetX + mainMapWidth, 0 });

    auto& far = layer("Lev0");
    // The far layer is narrower than the scene: 2048 - 1536 = 512. With the camera at the right
    // end it has moved by all 512, so its right edge meets the scene's.
    const double maxOffsetX = mainMapWidth - far.row().shownSize.x;
    far.setCoord({ slide(maxOffsetX, lens.x, viewWidth - lens.width), 0 });

    autoPlayZone = (autoPlayZone + 1) % pulseLength;
    auto& light = layer("Lev3");
    light.setBlendMode("screen");
    light.setAlpha(startAlpha + halfRange + halfRange * pulse(autoPlayZone));
}

void Scene1003::PlayLoop()
{
    constexpr double maxOffsetZ_1 = 25, maxOffsetZ_2 = 45;
    constexpr Rectangle walkRange { 0, 355, 2048, 285 };
    const double depth = getViewSize().y - getMasterRoleCoord().y;
    // At depth 0 Lev1 stands at -25 and Lev2 at 0; at a depth of 285, the height of the walk
    // range, they reach -50 and -45.
    layer("Lev1").setCoord({ 0, -maxOffsetZ_1 - maxOffsetZ_1 * depth / walkRange.height });
    layer("Lev2").setCoord({ 0, -maxOffsetZ_2 * depth / walkRange.height });
}

void Scene1004::PlayLoop()
{
    struct Slide {
        const char* suffix;
        double travel;
        Coord (Scene1004::*rule)(const SceneLayerRow&, double) const;
    };
    constexpr auto byCamera = &Scene1004::computeSceneLevPosNew, inRange = &Scene1004::computeSceneLevPos;
    static constexpr Slide slides[] {
        { "Lev1", 100, byCamera },
        { "Lev2", 80, byCamera },
        { "Lev3", 120, byCamera },
        { "Lev4", 140, byCamera },
        { "Lev5", 200, inRange },
        { "Lev6", 140, inRange },
        { "Lev7", 240, inRange },
        { "Lev8", 240, inRange },
        { "Lev9", 250, inRange },
    };
    for (const auto& [suffix, travel, rule] : slides) {
        auto& piece = layer(suffix);
        piece.setCoord((this->*rule)(piece.row(), travel));
    }
}

Coord Scene1004::computeSceneLevPosNew(const SceneLayerRow& piece, double travel) const
{
    const auto& lens = getCameraLens();
    return { piece.position.x + slide(travel, lens.x + 10, getViewSize().x - lens.width), 0 };
}

Coord Scene1004::computeSceneLevPos(const SceneLayerRow& piece, double travel) const
{
    const auto& base = piece.position;
    // The camera positions between which the piece can be on screen: from its left edge touching
    // the screen's right edge until its right edge, after the full travel, leaves at the left. For
    // Lev5, 50 + 200 + 411 gives an end of at most 661.
    const double start = std::max(base.x - gameWidth, 0.0);
    const double end = std::min(base.x + travel + piece.shownSize.x, getViewSize().x - gameWidth);
    const double lensX = getCameraLens().x;
    const bool isSeen = lensX >= start && lensX <= end;
    return { isSeen ? base.x + slide(travel, lensX - start, end - start) : 0, base.y };
}

void Scene3000::ObjectOverWriteParam(
    const std::string& tag, const std::string& objectName, BDisplayObject* parent, const Value& param)
{
    // A reused scene must not go on with the pan of its last use.
    sceneX = 0;
    sceneGotoRight = true;
    LayeredScene::ObjectOverWriteParam(tag, objectName, parent, param);
}

void Scene3000::PlayLoop()
{
    driftClouds();
    sail();
    sway();
}

void Scene3000::driftClouds()
{
    constexpr double cloudSpeedX = 0.3;
    auto& clouds = layer("Lev10");
    const double width = clouds.row().shownSize.x;
    double x = clouds.coord.x + cloudSpeedX;
    // Lev10 stays between -width and 0 and Lev11 follows one width to its right, so when Lev10
    // jumps back, Lev11 takes its place without a gap.
    if (x > 0)
        x -= width;
    clouds.setCoord({ x, 0 });
    layer("Lev11").setCoord({ x + width, 0 });
}

void Scene3000::sail()
{
    constexpr double shipSpeedX = 0.1;
    auto& ship = layer("ship");
    const double loopWidth = getSceneSize().x + ship.row().shownSize.x;
    auto shipCoord = ship.coord;
    shipCoord.x += shipSpeedX;
    if (shipCoord.x > loopWidth)
        shipCoord.x -= loopWidth;
    ship.setCoord(shipCoord);
    layer("shipShadow").setCoord(shipCoord);
}

void Scene3000::sway()
{
    constexpr double sceneSpeedX = 0.2;
    const double edge = sceneGotoRight ? 0 : getCameraLens().width - getViewSize().x;
    sceneX += sceneGotoRight ? sceneSpeedX : -sceneSpeedX;
    // Turns at 0 and, on the way left, where the scene's right edge meets the lens's: -960 for a
    // view of 1920 and a lens of 960. The first step goes past 0, so it only turns the pan round.
    if (sceneGotoRight ? sceneX > edge : sceneX < edge) {
        sceneX = edge;
        sceneGotoRight = !sceneGotoRight;
    }
    setCoord({ sceneX, 0 });
}

}
