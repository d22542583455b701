#include <cstdlib>

// Benchmarks need neither a display nor a sound card.
static const bool areSet
    = (setenv("SDL_VIDEODRIVER", "offscreen", false), setenv("SDL_AUDIODRIVER", "dummy", false), true);
