#pragma once

#include "runtime/text/TextField.h"
#include "services/WebRequest.h"
#include "toolkit/ArrowOne.h"
#include "toolkit/GuideClip.h"

#include <optional>

namespace game {

/** Where a tutorial waits for a touch: anywhere, or on the thing that it shows. */
struct TutorialStop {
    int frame;
    std::optional<Rectangle> area = {};
};

/** What lies behind, from one stop on. */
struct TutorialScene {
    std::size_t firstStop;
    const char* picture;
    bool showsTargets = false; // they need only a frame
};

struct Tutorial {
    const char* name;
    int lastFrame;
    std::vector<TutorialStop> stops;
    std::vector<TutorialScene> scenes = { { 0, "res/logo/logobk.jpg" } };
};

/** The adviser explains something line by line, and shows what to tap. */
class TutorialClip final : public GuideClip {
public:
    /** A line for each stop; after a bar, it names what is to be tapped. */
    TutorialClip(const Tutorial& tutorial, const Value& lines);

    void SetCallBack(const Handler<>& fun) override { callBack = fun; }

private:
    void build();
    void start();
    void leave();
    /** Shows what belongs to the next stop. */
    void prepare();
    const TutorialScene& sceneOfStop() const;
    void showScene();
    void showTarget(const Rectangle& area, const std::string& label);
    void speak();
    void waitForTouch() { stop(); }
    void touch(TouchEvent& event);
    void end();
    void onScene(const Value& picture, const Ref<WebRequest>& request);
    void onHead(const Value& picture, const Ref<WebRequest>& request);
    void ignore() { }

    const Tutorial& tutorial;
    const Value lines;
    Handler<> callBack;
    std::size_t next = 0; // the stop that the clip plays to, or waits at

    std::u32string line;
    std::string scenePath;
    Ref<Bitmap> scene = make<Bitmap>();
    Ref<Sprite> balloon = make<Sprite>(); // the adviser and what he says
    Ref<TextField> speech = make<TextField>();
    Ref<TextField> goOn = make<TextField>(); // asks for a touch anywhere
    Ref<Bitmap> head = make<Bitmap>();
    Ref<Sprite> target = make<Sprite>(); // what is to be tapped
    Ref<ArrowOne> arrow = make<ArrowOne>();
};

/** Adds the tutorials to the classes, under their names. */
void registerTutorials();

}
