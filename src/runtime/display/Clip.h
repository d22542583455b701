#pragma once

#include "Bitmap.h"
#include "Sprite.h"
#include "runtime/data/Value.h"

#include <map>

namespace rt {

/** Shows one of several frames, counted from 1. While it plays, it advances with every frame of the game. */
class Clip : public Sprite {
public:
    struct Frame {
        Ref<Picture> picture = {};
        std::string label = {};
        /**
         * A record for each child in front of the picture, from back to front: its class name "art", its "name" and
         * other properties. A child stays as long as the frames name it, and its properties are set again only by
         * another record.
         */
        std::vector<Value> children = {};
    };

    explicit Clip(std::vector<Frame> frames = {});

    int currentFrame() const { return current; }
    int totalFrames() const { return static_cast<int>(frames.size()); }

    void play();
    void stop() { playing = false; }
    // By number or label. The clip stays where it is when there is no such frame.
    void gotoAndPlay(const Value& frame);
    void gotoAndStop(const Value& frame);

    /**
     * Fires when the clip reaches this frame, before it is drawn. After a jump, and for the first frame of a new clip,
     * it fires in the game's next frame.
     */
    Signal<>& onReached(int frame);

private:
    struct Child {
        Value row;
        Ref<DisplayObject> object;
    };

    void follow();
    void awaitFrame();
    void tellReached();
    void go(const Value& frame);
    void show(int frame);
    void showChildren(const std::vector<Value>& rows);
    Ref<DisplayObject> childFor(const Value& row);

    std::vector<Frame> frames;
    std::map<int, Signal<>> reached;
    Ref<Bitmap> bitmap = make<Bitmap>();
    std::vector<Child> frameChildren;
    int current = 0;
    bool playing = false;
    bool isTold = false; // `onReached` has fired for the current frame
};

}
