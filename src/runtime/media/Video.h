#pragma once

#include "runtime/display/DisplayObject.h"

namespace rt {

class MediaStream;
class Sound;
class SoundChannel;

/** Shows a video file, stretched to its own size, with the file's sound. Touches on it belong to the sprite around it.
 */
class Video final : public DisplayObject {
public:
    Video(double width, double height);
    ~Video() override;

    Signal<> onEnd; // it has played to its end, or can't be played

    /** Takes the address of a local file, whatever its ending says. Never calls back from within. */
    void play(const std::string& address);
    void setPaused(bool paused);
    /** Ends it without a call, and shows nothing. */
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
