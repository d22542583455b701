#pragma once

#include "TutorialScene.h"
#include "runtime/text/TextField.h"
#include "toolkit/ArrowOne.h"
#include "toolkit/GuideClip.h"
#include "toolkit/PortraitView.h"

#include <optional>

namespace game {

/** A frame at which a tutorial waits for a tap: in `area`, or anywhere if there is none. */
struct TutorialStop {
    int frame;
    std::optional<Rectangle> area = {};
};

struct Tutorial {
    const char* name;
    int lastFrame;
    std::vector<TutorialStop> stops;
};

/** The adviser explains something line by line, and shows what to tap. */
class TutorialClip final : public GuideClip {
public:
    /** `lines` holds one text for each stop. */
    TutorialClip(const Tutorial& tutorial, const Value& lines);

    void SetCallBack(const Handler<>& fun) override { callBack = fun; }

private:
    void build();
    void start();
    void leave();
    /** Shows the scene and the target of the next stop. */
    void prepare();
    void showTarget(const Rectangle& area);
    void speak();
    void waitForTouch() { stop(); }
    void touch(TouchEvent& event);
    void end();

    const Tutorial& tutorial;
    const Value lines;
    Handler<> callBack;
    std::size_t next = 0; // index of the stop that the clip is playing to, or waiting at

    std::u32string line;
    Ref<TutorialScene> scene;
    Ref<Sprite> shade = make<Sprite>(); // dims everything but the target
    Ref<Sprite> balloon = make<Sprite>(); // the adviser and what he says
    Ref<TextField> speech = make<TextField>();
    Ref<TextField> goOn = make<TextField>(); // asks for a touch anywhere
    Ref<PortraitView> head;
    Ref<Sprite> target = make<Sprite>(); // the frame around what is to be tapped
    Ref<ArrowOne> arrow = make<ArrowOne>();
};

/** Adds the tutorials to the class table, under their names. */
void registerTutorials();

}
