/*
 * Decides whether a guide clip has to play, shows it with black bars and a skip button, and calls
 * back when it is over. `init` settles the matter from the local record if it can; otherwise it
 * asks the server, and `onPlayed` either calls back or goes on to `InitUI`. The clip's end, a tap,
 * a debug key and a new request all lead to `PlayOver`, where `isPlay` lets just the first of them
 * act.
 */
#include "AddGuideMovie.h"

#include "app/AskDataItem.h"
#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/useraccount/constInfo/UserAccountNames.h"
#include "runtime/display/Picture.h"
#include "services/Cookie.h"

namespace game {

namespace {

constexpr double gap = 10; // from the skip button to the edges of the stage

/** On this device; the server keeps a record of its own. */
void setSeen(const std::string& movieName)
{
    auto& store = Cookie::getInstance();
    store.cookie.set(movieName, true);
    store.FlushCookie();
}

}

void AddGuideMovie::init(
    const Ref<Stage>& stage, const Handler<>& callBack, const std::string& movieName, bool isNewPlay)
{
    if (!stage || !callBack || movieName.empty())
        return;
    // Runs the callback of a clip that still plays before the new request is looked at.
    PlayOver();
    auto& store = Cookie::getInstance();
    store.init();
    if ((isNewPlay && !ConstInfo::getInstance().isNewPlayer) || store.cookie[movieName].same(true)) {
        callBack();
        return;
    }
    // Bound to the handler instead of stored in `movie`, which describes the clip that plays; so
    // several requests can wait for answers at once.
    const Movie asked { stage.get(), callBack, movieName };
    SetNotice(ModuleName::shell, ShellEventType::GetUserData,
        make<AskDataItem>(
            AskDataItem::DATA_TYPE_USER, "0.guideRemember", handler(this, &AddGuideMovie::onPlayed, asked)));
}

void AddGuideMovie::onPlayed(const Movie& asked, const Value& answers)
{
    const auto played = answers[0]["data"];
    // Without an answer the clip is skipped but not recorded as seen, so a later call asks again.
    const bool isAnswered = answers.size() > 0;
    if (isAnswered && played[asked.movieName] != 1) {
        InitUI(asked);
        return;
    }
    if (isAnswered)
        setSeen(asked.movieName);
    asked._callBackFunction();
}

void AddGuideMovie::InitUI(const Movie& asked)
{
    PlayOver(); // two clips may have been waiting for the server's answer
    clip = app().classes.get<GuideClip>(asked.movieName);
    const auto stage = asked.stages.lock();
    if (!clip || !stage) {
        asked._callBackFunction();
        return;
    }
    // Both must be set before a handler can fire: `PlayOver` ignores calls while `isPlay` is false
    // and takes the stage and callback from `movie`.
    movie = asked;
    isPlay = true;
    clip->SetCallBack(handler(this, &AddGuideMovie::PlayOver));
    const double width = stage->stageWidth() / stage->scale(), height = stage->stageHeight() / stage->scale();
    addLayers(width, height);
    addSkipButton(width);
    for (const auto& layer : layers)
        stage->add(layer);
    stage->onKeyDown.add(handler(this, &AddGuideMovie::onKeyDown));
    // Recorded at the start, so a clip that is skipped or cut short doesn't come back.
    setSeen(movie.movieName);
    SetNotice(ModuleName::useraccount, UserAccountEventType::UserAccountOrder,
        record({ { "type", UserAccountEventType::RememberGuide }, { "movieName", movie.movieName } }));
}

/** The clip stands in the middle, between two black bars that cover its edges. */
void AddGuideMovie::addLayers(double width, double height)
{
    const auto design = ConstInfo::buildSize;
    // The smaller ratio makes the whole clip fit. If the design were 1000 by 600 and the stage
    // 1500 by 600, the scale would be 1 and x 250.
    const double scale = std::min(width / design.x, height / design.y);
    const Point size { design.x * scale, design.y * scale };
    const bool isWide = width / design.x > height / design.y;
    clip->scaleX = clip->scaleY = scale;
    clip->x = isWide ? half(width - size.x) : 0;
    clip->y = isWide ? 0 : half(height - size.y);
    // Lies behind the clip, so its transparent parts show black instead of the game.
    addBlack({ clip->x, clip->y, size.x, size.y });
    layers.push_back(clip);
    if (isWide) {
        // Both bars overlap the clip slightly to leave no gap: in the example the left one ends at
        // 252 and the right one starts at 1249.
        addBlack({ 0, 0, clip->x + 2, height });
        addBlack({ half(width + size.x) - 1.0, 0, clip->x + 2, height });
    } else {
        addBlack({ 0, 0, width, clip->y + 2 });
        addBlack({ 0, half(height + size.y) - 1.0, width, clip->y + 2 });
    }
}

/** Takes touches, so that none reaches what it hides. */
void AddGuideMovie::addBlack(const Rectangle& area)
{
    const auto black = make<Sprite>();
    // A single pixel, stretched to the area by the scales below.
    black->add(make<Bitmap>(make<Picture>(1, 1, false, 0xFF000000)));
    black->x = area.x;
    black->y = area.y;
    black->scaleX = area.width;
    black->scaleY = area.height;
    layers.push_back(black);
}

void AddGuideMovie::addSkipButton(double width)
{
    const auto passSp = make<Sprite>();
    passSp->mouseChildren = false;
    passSp->add(make<Bitmap>(app().classes.get<Picture>("Cbmd_passMv")));
    // The width comes from the picture, which must have been added by now.
    passSp->x = width - passSp->width() - gap;
    passSp->y = gap;
    passSp->onTap.add(handler(this, &AddGuideMovie::PlayOver));
    layers.push_back(passSp);
}

void AddGuideMovie::onKeyDown(KeyEvent& event)
{
    constexpr int keys[] { 'S', KeyEvent::padZero + 7, KeyEvent::padZero + 8, KeyEvent::padZero + 9 };
    if (ConstInfo::LOCAL_DEBUG && std::find(std::begin(keys), std::end(keys), event.code) != std::end(keys))
        PlayOver();
}

void AddGuideMovie::PlayOver()
{
    if (!std::exchange(isPlay, false))
        return;
    if (const auto stage = movie.stages.lock())
        stage->onKeyDown.remove(handler(this, &AddGuideMovie::onKeyDown));
    clip->stop();
    clip = nullptr;
    for (const auto& layer : std::exchange(layers, {}))
        layer->removeFromParent();
    // Has to stay last, with `movie` already emptied: the callback may call `init` and start the
    // next clip.
    std::exchange(movie, {})._callBackFunction();
}

}
