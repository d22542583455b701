/*
 * Plays a tutorial as a clip with stops, each with its own scene, spoken line and optional tap
 * target. `next` is the index of the stop being played to, and it ties the steps together: prepare
 * sets up that stop, speak reveals its line on each frame, and touch moves on to the one after it.
 * Once `next` equals the number of stops, the clip runs to its last frame, where end reports back
 * through callBack. Stage and frame listeners exist only between start and leave.
 */
#include "TutorialClip.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "runtime/core/App.h"
#include "runtime/data/Unicode.h"
#include "toolkit/MainFont.h"
#include "toolkit/UIMakerFunction.h"
#include "toolkit/placed.h"

namespace game {

namespace {

// In the clip's 960 x 640 units.
constexpr Rectangle balloonArea { 0, 536, 960, 104 }; // below all tap targets
constexpr double headSize = 84;
constexpr double margin = 10;

// Stretches a single translucent black pixel over the area.
Ref<Bitmap> shadeOver(const Rectangle& area)
{
    const auto shade = make<Bitmap>(make<Picture>(1, 1, true, 0x58000000));
    DisplayUtils::cover(*shade, area);
    return shade;
}

}

TutorialClip::TutorialClip(const Tutorial& tutorial, const Value& lines)
    : GuideClip(std::vector<Frame>(tutorial.lastFrame))
    , tutorial(tutorial)
    , lines(lines)
    , scene(make<TutorialScene>(tutorial.name))
    , head(make<PortraitView>(Rectangle { margin, margin, headSize, headSize }))
{
    build();
    onAddedToStage.add(handler(this, &TutorialClip::start));
    onRemovedFromStage.add(handler(this, &TutorialClip::leave));
    for (const auto& stop : tutorial.stops)
        onReached(stop.frame).add(handler(this, &TutorialClip::waitForTouch));
    onReached(tutorial.lastFrame).add(handler(this, &TutorialClip::end));
}

void TutorialClip::build()
{
    add(scene);
    add(shade);
    target->name = "tutorialTarget";
    add(target);
    balloon->y = balloonArea.y;
    balloon->add(ornament("CPublic_bk_xinxi", { 0, 0, balloonArea.width, balloonArea.height }));
    balloon->add(head);
    speech->format = mainFormat(28);
    speech->wordWrap = true;
    speech->mouseEnabled = false;
    // The text starts at 84 + 30 = 114, right of the portrait, and is 960 - 114 - 20 = 826 wide.
    speech->x = headSize + 3 * margin;
    speech->y = margin;
    speech->setWidth(balloonArea.width - speech->x - 2 * margin);
    balloon->add(speech);
    goOn->format = mainFormat(20, 0xFFEA97);
    goOn->mouseEnabled = false;
    goOn->setText(LanguageInfo::text("tutorial_goOn"));
    // The text must be set before this, as its measured size decides the position.
    goOn->x = balloonArea.width - goOn->textWidth() - 2 * margin;
    goOn->y = balloonArea.height - goOn->textHeight() - margin;
    balloon->add(goOn);
    add(balloon);
    arrow->init();
    arrow->mouseEnabled = arrow->mouseChildren = false;
    add(arrow);
}

void TutorialClip::start()
{
    app().stage->onTap.add(handler(this, &TutorialClip::touch));
    app().onFrame.add(handler(this, &TutorialClip::speak));
    head->showHead(Value(LanguageInfo::text("default_hero_picid")).toInt());
    prepare();
    play();
}

void TutorialClip::leave()
{
    app().stage->onTap.remove(handler(this, &TutorialClip::touch));
    app().onFrame.remove(handler(this, &TutorialClip::speak));
    arrow->release();
}

// Clears the last stop's shade and target before setting up the next. Needs one entry in `lines`
// for each stop.
void TutorialClip::prepare()
{
    shade->removeAll();
    target->removeAll();
    target->visible = arrow->visible = false;
    if (next == tutorial.stops.size())
        return;
    scene->show(next);
    line = rt::toLetters(lines[next].toText());
    if (const auto& area = tutorial.stops[next].area)
        showTarget(*area);
}

// Leaves the target bright by shading four strips around it. The area is first cut to the clip's
// sides and to the top of the balloon, so the frame does not run under the text.
void TutorialClip::showTarget(const Rectangle& area)
{
    const auto [width, height] = ConstInfo::buildSize;
    const double left = std::max(0.0, area.x), right = std::min(width, area.x + area.width);
    const double top = area.y, bottom = std::min(balloonArea.y, area.y + area.height);
    // The strips do not overlap, which would darken the shade twice. On a 960 x 640 clip, a target
    // at 400, 200 of 100 x 80 gets 200 high above, 360 high below, 400 wide to the left and 460
    // wide to the right.
    for (const auto& beside : { Rectangle { 0, 0, width, top }, { 0, bottom, width, height - bottom },
             { 0, top, left, bottom - top }, { right, top, width - right, bottom - top } })
        shade->add(shadeOver(beside));
    target->add(ornament("CPublic_bk_select", { left, top, right - left, bottom - top }));
    target->visible = true;
    arrow->x = (left + right) / 2;
    arrow->y = top;
    arrow->play(ArrowOne::FACE_DOWN);
}

/** Reveals the line letter by letter while the clip plays to its next stop. */
void TutorialClip::speak()
{
    if (next == tutorial.stops.size())
        return;
    // Stop frames must rise strictly from above 0, because their distance is the divisor below.
    const int from = next == 0 ? 0 : tutorial.stops[next - 1].frame, to = tutorial.stops[next].frame;
    // Between stops at 10 and 30, a line of 40 letters shows 40 * 10 / 20 = 20 letters at frame
    // 20. The max keeps a frame before `from` from turning into a huge unsigned count.
    const auto spoken = line.size() * static_cast<std::size_t>(std::max(0, currentFrame() - from)) / (to - from);
    speech->setText(rt::toText(std::u32string_view(line).substr(0, spoken)));
    const bool isWaiting = currentFrame() == to;
    arrow->visible = isWaiting && tutorial.stops[next].area;
    goOn->visible = isWaiting && !tutorial.stops[next].area;
}

void TutorialClip::touch(TouchEvent& event)
{
    // Taps during playback are ignored, so a line cannot be skipped before it is fully shown.
    if (next == tutorial.stops.size() || currentFrame() != tutorial.stops[next].frame)
        return;
    const auto& area = tutorial.stops[next].area;
    // A stop with an area accepts taps inside it alone; one without an area accepts a tap
    // anywhere.
    if (area && !UIMakerFunction::IsMouseInArea(toLocal(event.stage), *area))
        return;
    ++next;
    prepare();
    play();
}

void TutorialClip::end()
{
    stop();
    // Listeners are removed before callBack, so no further tap or frame reaches a finished clip.
    leave();
    callBack();
}

}
