#pragma once

#include "runtime/display/DisplayObject.h"

namespace rt {

class MediaStream;
class Sound;
class SoundChannel;

/** Shows a video file, stretched to this object's size, with the file's sound. Touches on it go to its parent. */
class Video final : public DisplayObject {
public:
    Video(double width, double height);
    ~Video() override;

    Signal<> onEnd; // it has played to its end, or can't be played

    /** Takes the address of a local file, with any extension. Never fires `onEnd` within this call. */
    void play(const std::string& address);
    void setPaused(bool paused);
    /** Stops without firing `onEnd`, and shows nothing. */
    void close();
    bool isPlaying() const { return film != nullptr; }

    Rectangle bounds() const override;
    void paint(Canvas& canvas) const override;

protected:
    void signContent(Signature& signature) const override;

private:
    struct Film;

    void advance();
    void end();
    void startSound();

    const Ref<Picture> picture;
    bool hasPicture = false;
    std::unique_ptr<Film> film; // none unless one plays
};

}
