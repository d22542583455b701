/*
 * Turns touches on a page into a drag along one axis and then into flights. A press arms the
 * pager, moves fix the axis and pull the page, and a release, or leaving the touch area, sends it
 * back or off the stage. When a flight off the stage ends, a second one brings the page in from
 * the opposite side. Init sets the resting position from which setSize, the drag and the flights
 * are reckoned, so it has to come before them.
 */
#include "SlideChangeShow.h"

#include "MainFont.h"
#include "UIMakerFunction.h"
#include "fly.h"

#include "runtime/core/App.h"
#include "runtime/display/Picture.h"
#include "services/Drawing.h"

namespace game {

namespace {

constexpr int turningDistance = 200; // pixels to the side; half as many up or down
constexpr double tipGap = 10;

const TextFormat Textformat = mainFormat(30, 0xFFEA97);

}

void SlideChangeShow::Init(Point home)
{
    originalPos = home;
    mouseInArea = {};
    nowSlideDirection = undecided;
    igonreEvent = true;
}

void SlideChangeShow::Release()
{
    // Comes before Init, as the page has to settle at its old resting position, which Init({})
    // overwrites with zero.
    setItem(nullptr);
    for (const auto& tip : tipShowTextArr) {
        tip->picture = nullptr;
        tip->removeFromParent();
    }
    tipShowBmdObj.clear();
    Init({});
}

void SlideChangeShow::setItem(const Ref<Sprite>& page)
{
    if (_item == page)
        return;
    if (_item) {
        _item->onPress.remove(handler(this, &SlideChangeShow::onPress));
        _item->onMove.remove(handler(this, &SlideChangeShow::onMove));
        app().stage->onRelease.capture().remove(handler(this, &SlideChangeShow::onRelease));
        // A page let go in the middle of a drag or flight would otherwise stay displaced, and with
        // its mouse input switched off.
        if (isMoving || flight.lock())
            settle();
        dropFlight();
        changePage = false;
        igonreEvent = true;
    }
    _item = page;
    if (!_item)
        return;
    _item->onPress.add(handler(this, &SlideChangeShow::onPress));
    _item->onMove.add(handler(this, &SlideChangeShow::onMove));
    // At the stage: a swipe may also end beside the page, on the title above it or outside the window.
    app().stage->onRelease.capture().add(handler(this, &SlideChangeShow::onRelease));
}

void SlideChangeShow::setSize(Point size)
{
    const auto stage = ConstInfo::getInstance().gameSize();
    const auto [x, y] = originalPos;
    // A page that ends closer to the stage's far edge than its own offset, or beyond it, takes
    // swipes up to that edge: with x = 100 on a stage 960 wide, widths of 800 and 900 both give
    // 860.
    const double width = x + size.x > stage.x - x ? stage.x - x : size.x;
    const double height = y + size.y > stage.y - y ? stage.y - y : size.y;
    mouseInArea = { x + MOUSEIN * width, y + MOUSEIN * height, (1 - 2 * MOUSEIN) * width, (1 - 2 * MOUSEIN) * height };
}

void SlideChangeShow::setTipArr(const std::array<Tip, 2>& tips)
{
    for (std::size_t i = 0; i < tips.size(); ++i) {
        // A key seen for the first time yields null here and is painted; a different name under a
        // known key doesn't replace the picture until Release empties the map.
        auto& picture = tipShowBmdObj[tips[i].key];
        if (!picture)
            picture = BaseFun::createStrCacheBmd(tips[i].name, Textformat);
        auto& tip = *tipShowTextArr[i];
        tip.picture = picture;
        // While the pager stands at x = 0, both names lie just outside the stage. They come into
        // view as movePage shifts the pager along with the page.
        tip.x = i == 0 ? -(picture->width + tipGap) : ConstInfo::getInstance().STAGEW + tipGap;
        tip.y = half(_item->height() - picture->height);
        if (!tip.parent())
            add(tipShowTextArr[i]);
    }
}

void SlideChangeShow::onPress(TouchEvent& event)
{
    if (event.id != 0) // a second finger would pull the page to itself
        return;
    igonreEvent = false;
    startPos = event.stage;
    nowSlideDirection = undecided;
}

void SlideChangeShow::follow(const TouchEvent& event, bool isReleased)
{
    if (igonreEvent || event.id != 0)
        return;
    const auto [x, y] = event.stage;
    // Leaving the area counts as a release, so the page flies although the finger is still down.
    const bool isEnd = isReleased || !UIMakerFunction::IsMouseInArea(event.stage, mouseInArea);
    Point way { x - startPos.x, y - startPos.y };
    const int offset = static_cast<int>(along(way));
    decideDirection(std::abs(way.x), std::abs(way.y));
    // This holds back a touch only until the swipe begins. After that isMoving lets it through,
    // even if the finger returns to within MOVEMIN of its start.
    if (!isMoving && (nowSlideDirection != _slideType || std::abs(offset) < MOVEMIN)) {
        igonreEvent = isEnd;
        return;
    }
    startSwipe();
    if (!_item) // a listener for the end of the last flight has removed it
        return;
    movePage(offset);
    if (isEnd)
        letGo(offset);
}

void SlideChangeShow::onRelease(TouchEvent& event)
{
    if (igonreEvent)
        return;
    if (_item->isOnStage())
        return follow(event, true);
    igonreEvent = true; // the screen has closed under the finger
    settle();
}

void SlideChangeShow::decideDirection(double dx, double dy)
{
    // The first move of MOVEMIN or more on either axis decides for the whole touch: (15, 25) gives
    // 1, and so does a tie such as (20, 20).
    if (nowSlideDirection == undecided && (dx >= MOVEMIN || dy >= MOVEMIN))
        nowSlideDirection = dx > dy ? 0 : 1;
}

/** A page that still flies in is caught. */
void SlideChangeShow::startSwipe()
{
    // The old flight's end is reported by hand and the page put to rest before the new drag
    // begins.
    if (flight.lock()) {
        dropFlight();
        MoveItemEnd();
    }
    isMoving = true;
}

void SlideChangeShow::movePage(int offset)
{
    auto place = originalPos;
    // Added to the resting position and not to the page's present one, as the offset is counted
    // from the start of the touch and would otherwise add up with each move.
    along(place) += offset;
    slideDirection = offset < 0;
    _item->mouseChildren = false;
    _item->x = place.x;
    _item->y = place.y;
    (_slideType == 0 ? x : y) = along(place);
}

void SlideChangeShow::letGo(int offset)
{
    igonreEvent = true;
    // The shift halves the distance for vertical swipes: the page turns beyond 200 pixels sideways
    // or beyond 100 up or down, while exactly 200 or 100 sends it back.
    changePage = std::abs(offset) > turningDistance >> _slideType;
    auto end = originalPos, stage = ConstInfo::getInstance().gameSize();
    if (changePage)
        along(end) = slideDirection ? -along(stage) : along(stage);
    FlyToDestnation({ _item->x, _item->y }, end);
    // Comes after changePage and slideDirection are set, as listeners read them to choose the next
    // content.
    dispatchEvent(Event(FLYING));
}

void SlideChangeShow::FlyToDestnation(Point start, Point end, double startAlpha)
{
    // Hides the neighbours' names during the flight; settle shows them again.
    visible = false;
    _item->mouseEnabled = false;
    const auto next = fly::getFlyObj(Ref<Sprite>(_item->parent()), _item, { start.x, start.y, 1, startAlpha },
        { end.x, end.y }, handler(this, &SlideChangeShow::MoveItemEnd), 0.5);
    fly::getInstance().addFly(next);
    flight = next.get();
}

void SlideChangeShow::MoveItemEnd()
{
    // Cleared before the event, so that listeners find no flight under way. One of them may also
    // drop the page, hence the test that follows.
    flight = {};
    dispatchEvent(Event(FLYEND));
    if (!_item)
        return;
    settle();
    // The exchange clears the flag before the flight in begins, so the end of that flight doesn't
    // start another.
    if (std::exchange(changePage, false) && _item->parent())
        flyIn();
}

void SlideChangeShow::flyIn()
{
    // On a stage 960 wide, a page that left at x = -960 comes back from 960, and one that left at
    // 960 comes back from minus its own width.
    auto start = originalPos, stage = ConstInfo::getInstance().gameSize();
    Point page { _item->width(), _item->height() };
    along(start) = slideDirection ? along(stage) : -along(page);
    FlyToDestnation(start, originalPos, 0);
}

void SlideChangeShow::dropFlight()
{
    // Parts the flight from the page; the empty reference then tells setItem and startSwipe that
    // nothing flies.
    if (const auto last = flight.lock())
        last->flySpr = nullptr;
    flight = {};
}

/** Puts the page and its neighbours' names back to their resting positions. */
void SlideChangeShow::settle()
{
    isMoving = false;
    visible = true;
    _item->mouseEnabled = _item->mouseChildren = true;
    _item->alpha = 1;
    _item->x = x = originalPos.x;
    _item->y = y = originalPos.y;
}

}
