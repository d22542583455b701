#pragma once

#include "runtime/core/Handler.h"

#include <string>

typedef struct _Mix_Music Mix_Music;

namespace rt {

/** A long sound that is read from its file while it plays. Only one plays at a time. */
class Music final : public Object {
public:
    ~Music() override;

    Signal<> onLoad; // it can play now

    /** Only the first call does anything. What can't be read never loads, and leaves a log line. */
    void load(const std::string& path);

    /** From the beginning; false when nothing can be heard. */
    bool play(int loops = 1, double volume = 1);
    void stop();

private:
    void tellLoaded() { onLoad(); }

    bool isAsked = false;
    Mix_Music* file = nullptr;
};

}
