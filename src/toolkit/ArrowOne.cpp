/*
 * Copies the frames of a clip into pictures once, then flips through those pictures on the app's
 * frame signal. Playing only sets a rotation and a counter; the frame handler that `init` connects
 * does the showing, and a negative counter makes it idle. `release` disconnects the handler and
 * drops the pictures.
 */
#include "ArrowOne.h"

#include "runtime/core/App.h"
#include "runtime/display/Clip.h"
#include "runtime/display/Picture.h"

namespace game {

namespace {

constexpr Point pictureSize { 85, 56 };
constexpr Point drawnAt { 20, 3 };
constexpr double axis = 18; // pixels from the top of a picture to the arrow's middle

}

void ArrowOne::init()
{
    const auto art = app().classes.get<Clip>("CClickMeMC");
    totalSpFrames = art->totalFrames();
    arrowBmdVct.clear();
    for (int number = 1; number <= totalSpFrames; ++number) {
        art->gotoAndStop(number);
        const auto picture = make<Picture>(pictureSize.x, pictureSize.y);
        picture->draw(*art, { .tx = drawnAt.x, .ty = drawnAt.y });
        arrowBmdVct.push_back(picture);
    }
    // Puts the arrow's middle line at y 0, so that a rotation turns the arrow about that line
    // instead of the picture's corner.
    arrowBm->y = -axis;
    add(arrowBm);
    app().onFrame.add(handler(this, &ArrowOne::onFrame));
}

void ArrowOne::play(int face)
{
    if (turn(face))
        frame = 0;
}

void ArrowOne::playFromFrame(int face, int startFrame)
{
    // Without a start frame, the counter goes on from where it is; after `stop` it is -1 and
    // begins at 0.
    if (turn(face))
        frame = startFrame >= 0 ? startFrame : std::max(frame, 0);
}

bool ArrowOne::turn(int face)
{
    // The art points left, so the other angles are turns from there.
    switch (face) {
    case FACE_RIGHT:
        rotation = 180;
        return true;
    case FACE_DOWN:
        rotation = -90;
        return true;
    case FACE_LEFT:
        rotation = 0;
        return true;
    case FACE_UP:
        rotation = 90;
        return true;
    default:
        return false;
    }
}

void ArrowOne::onFrame()
{
    // The counter keeps growing and wraps only here: with 9 pictures, counter 10 shows index 1.
    if (frame >= 0)
        arrowBm->picture = arrowBmdVct[frame++ % totalSpFrames];
}

void ArrowOne::release()
{
    stop();
    app().onFrame.remove(handler(this, &ArrowOne::onFrame));
    removeFromParent();
    arrowBm->picture = nullptr;
    arrowBm->removeFromParent();
    arrowBmdVct.clear();
}

}
