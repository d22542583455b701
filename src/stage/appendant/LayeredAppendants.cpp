/*
 * Builds appendants from two child pictures with separate weights, so that roles can stand between
 * them. The parent's setCoord passes its position on as a weight for each child. PlayLoop chooses
 * the children's pictures and FrameLoop their alpha.
 */
#include "LayeredAppendants.h"

#include "stage/display/WeightinessClass.h"
#include "stage/object/Pulse.h"

namespace game {

namespace {

constexpr int pulsingPictures = 13;

// The ring's pictures; each is shown for two steps.
constexpr std::array downplayKeyList { "qz2", "qz3", "qz4", "qz5", "qz6", "qz7", "qz8", "qz9", " " };
// This list and downplayKeyList share the index autoPlayZone / 2, so they need the same length.
// The blank last name goes with alpha 0.
constexpr std::array alphaChange { 1., 0.9, 0.8, 0.7, 0.6, 0.5, 0.3, 0.2, 0. };

}

void LayeredAppendant::createChildren(const char* pair, const Layer& up, const Layer& down)
{
    const auto create = [&](const char* suffix, const Layer& layer) {
        const auto child = makeBranch<AppendantChild>(tag + suffix, this, pair);
        child->setScale(layer.scale, layer.scale);
        child->setBaseCoord(layer.anchor);
        return child;
    };
    upChild = create("_child_up_0", up);
    downChild = create("_child_down_0", down);
}

void LayeredAppendant::setCoord(const Coord& coordinate)
{
    using namespace WeightinessClass;
    Appendant::setCoord(coordinate);
    // The children are missing before createChildren and after Release, and a position may be set
    // then.
    if (downChild)
        downChild->setWeightiness(getObjectWeightiness(GET_WEIGHTINESS_TYPE_EQUAL_ABOVE_SCENE, coord));
    if (upChild)
        upChild->setWeightiness(getObjectWeightiness(GET_WEIGHTINESS_TYPE_EQUAL_ROLE_BODY, coord));
}

void LayeredAppendant::Release()
{
    // Otherwise a pooled appendant would still refer to its old children when it is used again.
    upChild = downChild = nullptr;
    Appendant::Release();
}

void PulsingAppendant::setUp(const Value&)
{
    const Coord anchor { 147.5, 0, -192.5 };
    framesShown = 0;
    createChildren(pair, { 1.3, anchor }, { 1.3 * 1.1, anchor });
}

/** Two pictures in three steps. */
void PulsingAppendant::PlayLoop()
{
    // Steps 1 to 6 show pictures 1, 2, 3, 3, 4 and 5. Step 19 shows picture 13, and step 20 starts
    // again at 1.
    const auto number = std::to_string(int(++autoPlayZone / 1.5) % pulsingPictures + 1);
    downChild->setImageData(getPicture("yuan/yuan" + number));
    upChild->setImageData(getPicture(upperName + number));
}

void PulsingAppendant::FrameLoop()
{
    upChild->setAlpha(0.9 + 0.1 * pulse(framesShown));
    // In 2 * pulseLength frames the light advances by two pulse lengths and the ring by three, so
    // the restart at 0 causes no jump.
    downChild->setAlpha(0.9 + 0.1 * pulse(int(framesShown * 1.5)));
    framesShown = (framesShown + 1) % (2 * pulseLength); // a common period of both pulses
}

void Appendant2::setUp(const Value&)
{
    createChildren("Appendant2Child", { gameObjectScale, { 19, 0, -19.05 } }, { gameObjectScale, { 20, 0, -19.05 } });
    // This also sets isPlay again, which a stop during an earlier use of the pooled object may
    // have cleared.
    start();
}

void Appendant2::start()
{
    isPlay = true;
    autoPlayZone = 0;
}

void Appendant2::PlayLoop()
{
    if (!isPlay)
        return;
    // Nine entries of two steps make a cycle of 18: the count stays within 0 to 17, and the index
    // within 0 to 8.
    autoPlayZone = (autoPlayZone + 1) % (2 * std::ssize(downplayKeyList));
    upChild->setImageData(getPicture("qz1"));
    downChild->setImageData(getPicture(downplayKeyList[autoPlayZone / 2]));
}

void Appendant2::FrameLoop() { downChild->setAlpha(alphaChange[autoPlayZone / 2]); }

}
