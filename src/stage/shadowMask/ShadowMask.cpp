/*
 * Sets up a light picture and animates it by alpha and rotation. A play step derives the alpha
 * from a step counter and the angle from the camera's place in the world, so the angle needs no
 * state of its own.
 */
#include "ShadowMask.h"

#include "stage/ErrorReportClass.h"
#include "stage/display/WeightinessClass.h"
#include "stage/object/Pulse.h"

namespace game {

namespace {

constexpr double startAlpha = 0.6;
constexpr double endAlpha = 1;
constexpr double startAngle = 40; // with the camera at the world's left end
constexpr double endAngle = -20;

}

bool ShadowMask::ShadowMaskOverWriteParam(const std::string& tag, const std::string& name, BDisplayObject* parent)
{
    return takeResource({ "ShadowMask", "shadowMaskData", ErrorReportClass::SHADOWMASK_RES_CLASS_PREPARED_DATA_NULL },
        tag, name, parent);
}

void ShadowMask0::ObjectOverWriteParam(const std::string& tag, const std::string& name, BDisplayObject*, const Value&)
{
    if (!ShadowMaskOverWriteParam(tag, name))
        return;
    BaseObjectOverWriteParam();
    autoPlayZone = 0;
    setCameraLens({}); // the first play step runs before the engine sets the lens
    setCoord({ 800, 0, 0 });
    setImageData(getTexture());
    setBaseCoord({ 814, 0, -632 });
}

void ShadowMask0::setCoord(const Coord& coordinate)
{
    using namespace WeightinessClass;
    ShadowMask::setCoord(coordinate);
    // The weight is derived from the coordinate, so it is worked out again at each move.
    setWeightiness(getObjectWeightiness(GET_WEIGHTINESS_TYPE_EQUAL_SHADOWMASK, coord));
}

void ShadowMask0::PlayLoop()
{
    constexpr double swing = (endAlpha - startAlpha) * 0.5;
    // Centred on 0.8 with a swing of 0.2: pulses of -1 and 1 give 0.6 and 1.
    setAlpha(startAlpha + swing + swing * pulse(++autoPlayZone));
    const double room = getViewSize().x - getCameraLens().width, progress = room == 0 ? 0 : getCameraLens().x / room;
    // Halfway across, the angle is 40 - 60 * 0.5 = 10; without room to move it stays at 40.
    setRotation(startAngle + (endAngle - startAngle) * progress);
}

}
