/*
 * Sets up the pictures, draw order and touch areas of static stage objects. The setCoord overrides
 * let the base class place the object and then set its weight, by which the stage sorts it. The
 * other setters turn string keys into picture names or colour filters.
 */
#include "StillAppendants.h"

#include "stage/display/WeightinessClass.h"

namespace game {

void Appendant5::setUp(const Value&)
{
    becomePicture({ 64, 0, -128 }, getTexture());
    setScale(170. / 128, 238. / 256, gameObjectScale);
}

void Appendant5::setCoord(const Coord& coordinate)
{
    Appendant::setCoord(coordinate);
    setWeightiness(WeightinessClass::WEIGHTINESS_ABOVE_ALL - 1);
}

void Appendant6::setUp(const Value&)
{
    becomePicture({});
    setIndex();
    setColor();
}

void Appendant6::setCoord(const Coord& coordinate)
{
    using namespace WeightinessClass;
    Appendant::setCoord(coordinate);
    // The weight is computed from the member coord, so the base call has to come first. Adding 1
    // sorts the tile in front of an entry with exactly the computed weight.
    setWeightiness(getObjectWeightiness(GET_WEIGHTINESS_TYPE_EQUAL_ABOVE_SCENE, coord) + 1.);
}

/** The tiles are painted red. */
void Appendant6::setColor(std::string_view color)
{
    using namespace GameFilters;
    setAlpha(color == "pink" ? 0.5 : 1);
    // Red is the picture's own colour, so red and pink remove the filter; they differ only in
    // alpha.
    if (color == "red" || color == "pink")
        setFilter();
    else if (color == "blue")
        setFilter(ADJUST_COLOR, createAdjustColor(30, 100, 180, 0));
    else if (color == "yellow")
        setFilter(ADJUST_COLOR, createAdjustColor(60, 100, 60, 0));
    else
        setFilter(ADJUST_COLOR, createAdjustColor(60, 100, 0, -100));
}

void Appendant7::setCoord(const Coord& coordinate)
{
    Appendant::setCoord(coordinate);
    weigh(WeightinessClass::GET_WEIGHTINESS_TYPE_EQUAL_ABOVE_SCENE);
}

void Appendant200::setUp(const Value&)
{
    becomePicture({ 22, 0, -28 });
    setDisplayRect(-22, -28, 44, 56);
}

void Appendant200::setActIcon(std::string_view key)
{
    // The index is the picture number, so the order matters: QIZHEN, at index 2, selects tb2.
    constexpr std::array keys { "DAOJU", "YIZHAN", "QIZHEN", "YUPAI", "LIEMING", "ZHUANGBEI" };
    if (const auto found = std::ranges::find(keys, key); found != keys.end())
        setImageData(getPicture("tb" + std::to_string(found - keys.begin())));
}

void Appendant300::setUp(const Value&)
{
    becomePicture({ 25, 0, -25 });
    setDisplayRect(-25, -25, 50, 50);
}

void Appendant300::setMissSign(std::string_view key)
{
    if (key == "WENHAO")
        setImageData(getPicture("fh1"));
    else
        setImageData(key == "TANHAO" ? getPicture("fh0") : nullptr);
}

}
