/*
 * Switches picture and children as soon as the frame changes, but fires the signal for a reached
 * frame later, from follow(), which runs on the game's frame signal. The two meet in isTold:
 * show() clears it and tellReached() sets it. While a signal is still due, go() and onReached()
 * call awaitFrame() so that follow() runs even for a stopped clip.
 */
#include "Clip.h"

#include "runtime/core/App.h"
#include "runtime/core/PropertyTable.h"

namespace rt {

Clip::Clip(std::vector<Frame> frames)
    : frames(std::move(frames))
{
    // With at least one frame, show(1) has a picture to show and the modulo in follow() never
    // divides by zero.
    if (this->frames.empty())
        this->frames.emplace_back();
    add(bitmap);
    show(1);
}

void Clip::play()
{
    playing = true;
    awaitFrame();
}

void Clip::gotoAndPlay(const Value& frame)
{
    go(frame);
    play();
}

void Clip::gotoAndStop(const Value& frame)
{
    stop();
    go(frame);
}

Signal<>& Clip::onReached(int frame)
{
    if (frame == current && !isTold)
        awaitFrame();
    return reached[frame];
}

void Clip::awaitFrame() { app().onFrame.add(handler(this, &Clip::follow)); }

void Clip::follow()
{
    tellReached();
    // A handler that jumped has cleared isTold, so the clip stays on its new frame until the next
    // call. Otherwise frame 3 of 3 leads to 3 % 3 + 1 = 1.
    if (playing && isTold) {
        show(current % totalFrames() + 1);
        tellReached();
    }
    if (!playing && isTold)
        app().onFrame.remove(handler(this, &Clip::follow));
}

void Clip::tellReached()
{
    // The flag is set before the handlers run, so a jump made by one of them can clear it again.
    if (std::exchange(isTold, true))
        return;
    if (const auto found = reached.find(current); found != reached.end())
        found->second();
}

void Clip::go(const Value& frame)
{
    for (int number = 1; number <= totalFrames(); ++number)
        if (frame == number || (frame && frame.same(frames[number - 1].label))) {
            show(number);
            break;
        }
    if (!isTold)
        awaitFrame();
}

void Clip::show(int frame)
{
    if (frame == current)
        return;
    current = frame;
    isTold = false;
    bitmap->picture = frames[frame - 1].picture;
    showChildren(frames[frame - 1].children);
}

void Clip::showChildren(const std::vector<Value>& rows)
{
    std::vector<Child> next;
    for (const auto& row : rows)
        if (const auto object = childFor(row))
            next.push_back({ row, object });
    // childFor() has taken the reused objects out of the old list, so those left in it are gone
    // from this frame.
    for (const auto& left : std::exchange(frameChildren, next))
        if (left.object)
            left.object->removeFromParent();
    // Place 0 belongs to the bitmap, so the first row goes to place 1.
    for (std::size_t i = 0; i < next.size(); ++i) {
        const auto& object = next[i].object;
        if (object->parent() != this)
            addAt(object, i + 1);
        else if (childAt(i + 1) != object)
            setPlace(object, i + 1);
    }
}

/** Reuses the child that the previous frame had under this name. */
Ref<DisplayObject> Clip::childFor(const Value& row)
{
    const auto former = std::find_if(frameChildren.begin(), frameChildren.end(), [&](const auto& child) {
        return child.object && child.row["name"] == row["name"] && child.row["art"] == row["art"];
    });
    const bool isNew = former == frameChildren.end();
    // Taking the object out of the old list keeps a second row with the same name and art from
    // getting it too.
    const auto object
        = isNew ? app().classes.get<DisplayObject>(row["art"].toText()) : std::exchange(former->object, nullptr);
    if (object && (isNew || !former->row.same(row)))
        setProperties(*object, row);
    return object;
}

}
