#pragma once

#include "app/BasePatterns.h"

namespace rt {
class Video;
}

namespace game {

/** Celebrates a new chapter over the whole stage, with a film or with a picture that goes when it is tapped. */
class ChapterCover final : public BasePatterns {
public:
    Signal<> onEnd;

    /** It ends as well when all windows are closed. */
    ChapterCover() { onRemovedFromStage.add(handler(this, &ChapterCover::end)); }

    void playMovie();
    void showPicture();
    /** The film has its own. Whoever ends the cover starts the music again. */
    void silenceMusic() const;
    /** Ends it without a call. */
    void close();

private:
    void onPicture(const Value& picture, const Ref<WebRequest>&);
    void end() { onEnd(); }

    Ref<Video> movie;
};

}
