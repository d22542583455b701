#pragma once

#include "GuideClip.h"

#include "app/BasePatterns.h"
#include "runtime/core/App.h"

namespace game {

/**
 * Plays a tutorial clip over the whole stage, once for each account. It calls back when the clip ends, when the player
 * skips it, or at once when it need not play.
 */
class AddGuideMovie final : public BasePatterns {
public:
    static AddGuideMovie& getInstance() { return single<AddGuideMovie>(); }

    bool isPlay = false; // a clip is on the stage

    /**
     * The first three arguments are required. A clip that is still playing ends when the next one begins, or with the
     * next call.
     */
    void init(const Ref<Stage>& stage, const Handler<>& callBack, const std::string& movieName, bool isNewPlay = false);

private:
    struct Movie {
        Weak<Stage> stages; // weak, as the stage holds this object
        Handler<> _callBackFunction;
        std::string movieName; // the clip's class, and its key among those that were seen
    };

    void onPlayed(const Movie& asked, const Value& answers);
    void InitUI(const Movie& asked);
    void addLayers(double width, double height);
    void addBlack(const Rectangle& area);
    void addSkipButton(double width);
    void onKeyDown(KeyEvent& event);
    void PlayOver();

    OnlyOne<AddGuideMovie> onlyOne { "AddGuideMovie为单例，请使用静态方法getInstance获取实例引用" };
    Movie movie; // the one that plays
    Ref<GuideClip> clip;
    std::vector<Ref<DisplayObject>> layers; // everything on the stage, from back to front
};

}
