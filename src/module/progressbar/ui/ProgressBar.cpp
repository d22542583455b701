/*
 * Draws the loading screen and moves its bar. Progress comes through switchProgressbar: refresh()
 * reads it, showProgress() turns it into a target, and OnEnterFrame() eases the shown value
 * towards that target and calls the owner's callback on arrival. For Type_Imitate a timed list of
 * steps feeds showProgress() instead. Progress of Type_Nomal waits until the tip data has loaded,
 * when onTipData() refreshes again. build() must run before the methods that draw, as they write
 * to its bitmaps.
 */
#include "ProgressBar.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/progressbar/stateswitch/switchProgressbar.h"
#include "module/shell/proxy/ProxyGameState.h"
#include "runtime/core/Log.h"
#include "runtime/data/Json.h"
#include "runtime/display/GlowFilter.h"
#include "runtime/display/Picture.h"
#include "services/Drawing.h"
#include "services/Resource.h"
#include "toolkit/MainFont.h"
#include "toolkit/StageCover.h"

namespace game {

namespace {

constexpr auto tipFile = "res/loadtip/tipnum.txt";
constexpr double barScale = 0.8;
constexpr Point barPlace { 84, 22 }; // within its background art, before both are scaled
constexpr double easingAtEnd = 0.2;

/**
 * A step of the simulated progress. In its text, "a" is replaced by a random number between `from` and `to`, and "a/3"
 * by a third of that number.
 */
struct Step {
    const char* text;
    int seconds;
    int from;
    int to;
};

constexpr Step steps[] {
    { "fakeProgress_msg1", 2, 0, 0 },
    { "fakeProgress_msg2", 3, 30, 50 },
    { "fakeProgress_msg2", 3, 20, 30 },
    { "fakeProgress_msg2", 4, 10, 20 },
    { "fakeProgress_msg3", 5, 3, 8 },
    { "fakeProgress_msg4", 3, 0, 0 },
};
// Must equal the sum of the seconds in `steps`, 2 + 3 + 3 + 4 + 5 + 3, so that the total ends at
// 100.
constexpr int fakeProgress_tolTime = 20; // seconds

void replaceFirst(std::string& text, const std::string& mark, int number)
{
    if (const auto found = text.find(mark); found != text.npos)
        text.replace(found, mark.size(), std::to_string(number));
}

std::string textOf(const Step& step)
{
    auto text = LanguageInfo::text(step.text);
    if (text.find('a') == text.npos)
        return text;
    const int number = step.from + static_cast<int>(app().random.fraction() * (step.to - step.from));
    // "a/3" has to go first, or the second call could take the "a" out of it. With 40 drawn, the
    // marks become 13 and 40.
    replaceFirst(text, "a/3", number / 3);
    replaceFirst(text, "a", number);
    return text;
}

Ref<Picture> drawText(const std::string& text)
{
    return BaseFun::createStrCacheBmd(text, mainFormat(25), { make<GlowFilter>(0x000000, 3, 10) });
}

}

void ProgressBar::init()
{
    CUi::init();
    build();
    loadTipData();
    refresh();
    startEnterFrame();
}

void ProgressBar::release()
{
    switchProgressbar::getInstance().CleanStyle();
    step = -1;
    value = target = 0;
    shownKey = shownPercent = shownTip = picturePath = "";
    picture = bar = percentText = tipText = nullptr;
    isLoadingTips = false;
    removeAll();
    CUi::release();
}

// The emptied style has no type, so refresh() shows nothing until new progress has been set.
void ProgressBar::sleep()
{
    switchProgressbar::getInstance().CleanStyle();
    picture->picture = nullptr;
    picturePath = "";
    shownKey = ""; // the same owner begins anew, too: the next fight's bar is not full already
    target = 0;
    setValue(0);
    stopEnterFrame();
}

void ProgressBar::wakeup()
{
    refresh();
    startEnterFrame();
}

void ProgressBar::build()
{
    mouseChildren = false;
    add(stageCover(ConstInfo::getInstance().BACKGROUND_ARGB));
    picture = make<Bitmap>();
    add(picture);

    const auto back = BaseFun::GetObjByClassName("CProgress_bk");
    back->scaleX = back->scaleY = barScale;
    back->x = half(STAGE_WIDTH - back->width());
    back->y = STAGE_HEIGHT - back->height();
    add(back);

    const auto art = BaseFun::GetObjByClassName("CProgress_bar");
    const auto drawn = BaseFun::pictureOf(art, art->width() * barScale, art->height() * barScale);
    bar = make<Bitmap>(drawn);
    bar->x = back->x + barPlace.x * barScale;
    bar->y = back->y + barPlace.y * barScale;
    // The clip starts with no width; setValue() widens it to uncover the bar.
    bar->clipRectangle = Rectangle { 0, 0, 0, double(drawn->height) };
    add(bar);

    percentText = make<Bitmap>();
    tipText = make<Bitmap>();
    add(percentText);
    add(tipText);
}

void ProgressBar::loadTipData()
{
    // Only one load runs at a time. Success and failure both clear the flag, so after a failure
    // the next refresh() tries again.
    if (std::exchange(isLoadingTips, true))
        return;
    LoadURL(make<WebRequest>(Resource::getInstance().LOCAL_PATH() + tipFile), CNetItem::TYPE_TEXT,
        whileOpen(&ProgressBar::onTipData), whileOpen(&ProgressBar::onTipDataFailed));
}

void ProgressBar::onTipData(const Value& text, const Ref<WebRequest>&)
{
    isLoadingTips = false;
    const auto data = rt::readJson(text.toText());
    if (!data.isRecord())
        return;
    tipData = data;
    if (switchProgressbar::getInstance().type == switchProgressbar::Type_Nomal)
        refresh();
    // An imitation may have started before the data came and found no picture to choose. If
    // refresh() has just chosen one, this does nothing.
    choosePicture(shownKey);
}

void ProgressBar::refresh()
{
    const auto& progress = switchProgressbar::getInstance();
    if (progress.type == switchProgressbar::Type_Imitate && step < 0)
        startImitation();
    if (progress.type != switchProgressbar::Type_Nomal)
        return;
    if (tipData)
        showProgress(progress.pct, progress.tip, progress.url);
    else
        loadTipData();
}

void ProgressBar::showProgress(double percent, const std::string& tip, const std::string& key)
{
    const double next = percent / 100;
    choosePicture(key);
    // Within one owner's progress, 40 after 70 is ignored along with its tip. An equal percentage
    // passes and can still change the tip.
    if (key == shownKey && target > next)
        return; // the bar never moves back
    // A new owner starts from an empty bar. Clearing `shownPercent` as well makes the next
    // setValue() draw its text even if that is 0% again.
    if (key != shownKey) {
        showTip("");
        setValue(0);
        percentText->picture = nullptr;
        shownPercent = "";
    }
    shownKey = key;
    // A percentage of 0 or less sends the bar towards 99%, after which the same owner's 30 is
    // ignored and 99 or more is accepted. Values above 100 end at 1.
    target = next > 0 ? std::min(next, 1.0) : 0.99;
    showTip(tip.empty() ? LanguageInfo::text("loading_Now") : tip);
}

void ProgressBar::choosePicture(const std::string& key)
{
    const auto paths = tipData["purl"];
    // A chosen picture stays, even for another owner, until sleep(), release() or a failed load
    // empties the path.
    if (paths.size() == 0 || !picturePath.empty())
        return;
    const bool isFight = key == "startFight" || key == "fight";
    const int index = isFight && paths.size() > 1 ? 1 : 0;
    // Adds full opacity to the colour: 0x123456 becomes 0xFF123456.
    pictureBack = 0xFF000000 | static_cast<std::uint32_t>(tipData["color"][index].toNumber());
    picturePath = Resource::getInstance().GetTruePath(paths[index].toText());
    LoadResource(picturePath, whileOpen(&ProgressBar::onPicture), whileOpen(&ProgressBar::onNoPicture));
}

void ProgressBar::onNoPicture(const std::string&, const Ref<WebRequest>& request)
{
    if (request->url == picturePath)
        picturePath = ""; // so that the next update tries again
}

void ProgressBar::onPicture(const Value& loaded, const Ref<WebRequest>& request)
{
    const Ref<Picture> art(loaded.as<Picture>());
    if (!art || request->url != picturePath)
        return;
    const double width = art->width, height = art->height;
    // The smaller ratio keeps the whole picture visible, and the background colour fills the rest.
    // On a stage of 800 by 480, a picture of 400 by 400 gets min(2, 1.2) = 1.2 and margins of 160
    // at both sides.
    const double scale = std::min(STAGE_WIDTH / width, STAGE_HEIGHT / height);
    const auto canvas = make<Picture>(STAGE_WIDTH, STAGE_HEIGHT, false, pictureBack);
    BaseFun::DrawToCanvas(
        canvas, art, half(STAGE_WIDTH - width * scale), half(STAGE_HEIGHT - height * scale), scale, scale);
    picture->picture = canvas;
}

void ProgressBar::OnEnterFrame()
{
    if (value == target)
        return;
    // Easing alone would only creep closer, so the last hundredth is taken in one jump. That makes
    // `value` exactly equal to `target`, and the check above then keeps the callback from running
    // again in later frames.
    if (std::abs(target - value) >= 0.01) {
        setValue(value + (target - value) * easing);
        return;
    }
    setValue(target);
    // Runs for each target that is reached, not just at 100%.
    rt::attempt([] { switchProgressbar::getInstance().callBackFun(nullptr); });
}

void ProgressBar::setValue(double next)
{
    value = next;
    bar->clipRectangle->width = value * bar->picture->width;
    // The epsilon keeps 0.29 * 100 from being cut to 28.
    const auto text = std::to_string(static_cast<int>(value * 100 + 1e-9)) + "%";
    // Text is drawn anew only when the whole percentage changes: 0.421 and 0.428 both give 42%.
    if (std::exchange(shownPercent, text) == text)
        return;
    percentText->picture = drawText(text);
    percentText->x = bar->x + half(bar->picture->width - percentText->width());
    percentText->y = bar->y + half(bar->picture->height - percentText->height()) + 5;
}

void ProgressBar::showTip(const std::string& text)
{
    if (std::exchange(shownTip, text) == text)
        return;
    tipText->picture = text.empty() ? nullptr : drawText(text);
    tipText->x = bar->x + half(bar->picture->width - tipText->width());
    tipText->y = bar->y + bar->picture->height;
}

void ProgressBar::startImitation()
{
    easing = 0.05;
    total = 0;
    step = 0;
    runStep();
}

void ProgressBar::runStep()
{
    if (step == static_cast<int>(std::size(steps))) {
        endImitation();
        return;
    }
    const auto& now = steps[step];
    // The total is where the bar should be when this step ends. It runs through 10, 25, 40, 60, 85
    // and 100, so showProgress() never meets a lower target under the shared empty key.
    total += now.seconds * 100 / fakeProgress_tolTime;
    app().clock.after(now.seconds * 1000, whileOpen(&ProgressBar::nextStep));
    showProgress(total, textOf(now), "");
}

void ProgressBar::nextStep()
{
    ++step;
    runStep();
}

void ProgressBar::endImitation()
{
    // Marks the imitation as over. A refresh() while the type is still Type_Imitate would start it
    // from the first step.
    step = -1;
    easing = easingAtEnd;
    SetNotice(ModuleName::shell, ShellEventType::Start, ProxyGameState::STEP_PROGRESSOVER);
}

}
