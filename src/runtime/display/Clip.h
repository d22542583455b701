#pragma once

#include "Bitmap.h"
#include "Sprite.h"
#include "runtime/data/Value.h"

#include <map>

namespace rt {

/** Shows one of several frames, counted from 1. While it plays, every frame of the run shows the next. */
class Clip : public Sprite {
public:
    struct Frame {
        Ref<Picture> picture = {};
        std::string label = {};
        /**
         * A record for each child before the picture, from back to front: its class name "art", its "name" and other
         * properties. A child stays while the frames go on naming it, and is set anew only by another record.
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
     * Tells that the clip has come to this frame, before it is drawn. For a frame that was jumped to, and for the first
     * of a new clip, that is in the run's next frame.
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
    bool isTold = false; // that the present frame is reached
};

}
