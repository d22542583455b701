#pragma once

#include "app/BasePatterns.h"

namespace rt {
class Video;
}

namespace game {

/** Covers the stage when a new chapter opens, with a film or with a picture that a tap closes. */
class ChapterCover final : public BasePatterns {
public:
    Signal<> onEnd;

    /** Being removed from the stage, as when all windows are closed, also fires `onEnd`. */
    ChapterCover() { onRemovedFromStage.add(handler(this, &ChapterCover::end)); }

    void playMovie();
    void showPicture();
    /** Stops the music while the film plays. The listener of `onEnd` has to restart it. */
    void silenceMusic() const;
    /** Stops the film without firing `onEnd`. */
    void close();

private:
    void onPicture(const Value& picture, const Ref<WebRequest>&);
    void end() { onEnd(); }

    Ref<Video> movie;
};

}
