// No test opens the machine's web browser, whatever it taps.

extern "C" int SDL_OpenURL(const char*) { return 0; }
