/*
 * Draws a full-stage panel of heads and reports taps through one callback. The constructor builds
 * ten fixed slots once; turning a page only fills them anew, through showPage(). Pictures arrive
 * later and find their slot by its path. Taps on heads, the confirm button and the back button are
 * not heard by those objects but by tap(), which compares the position with their areas. The
 * fields `page` and `chosen` are independent: the choice is an index into the whole list and
 * outlives a change of page.
 */
#include "ImageHead.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "runtime/display/Picture.h"
#include "services/Drawing.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/ReturnButton.h"
#include "toolkit/StageCover.h"
#include "toolkit/SureButton.h"

namespace game {

namespace {

constexpr int perPage = 10;
constexpr double pictureSize = 128;
constexpr Point frameSize { 147.5, 160 };
constexpr std::uint32_t dim = 0x40000000;
constexpr int pageTextWidth = 140;

double stageWidth() { return ConstInfo::getInstance().STAGEW; }
double stageHeight() { return ConstInfo::getInstance().STAGEH; }

// Changes only the look. A dimmed button still takes taps, so whoever receives them has to check
// for a choice.
void dimButton(DisplayObject& button, bool isDim)
{
    auto& colors = button.colorTransform;
    colors.redMultiplier = colors.greenMultiplier = colors.blueMultiplier = isDim ? 0.5 : 1;
}

/** An edge does not belong to the area. */
bool isInside(const Rectangle& area, Point at)
{
    // The fraction is dropped first: for an area that starts at 55 and is 128 wide, 55.9 becomes
    // 55 and is outside, while 56 to 182 are inside.
    const int x = static_cast<int>(at.x), y = static_cast<int>(at.y);
    return x > area.x && x < area.x + area.width && y > area.y && y < area.y + area.height;
}

}

// The layout is centred: a stage 1136 wide leaves 176 over, so origin.x is 88. showPage() has to
// come last, as it writes to the slots, the ring, the confirm button and the page bar which the
// calls before it create.
ImageHead::ImageHead(const std::vector<int>& heads, const CallBack& callBack, int mode)
    : heads(heads)
    , callBack(callBack)
    , origin { double(half(stageWidth() - 960)), double(half(stageHeight() - 640)) }
{
    paintBack();
    buildSlots();
    buildButtons(mode);
    buildPageBar();
    onTap.add(handler(this, &ImageHead::tap));
    showPage(0);
}

void ImageHead::paintBack()
{
    const auto canvas = make<Picture>(stageWidth(), stageHeight(), false, opaqueBackground());
    const auto paint = [&](const char* name, const Rectangle& place) {
        BaseFun::drawInto(canvas, BaseFun::GetObjByClassName(name), place);
    };
    paint("CPublic_bk_topLine", { 0, 0, stageWidth(), 55 });
    const auto title = BaseFun::createStrCacheBmd(LanguageInfo::text("adviseImageTitle"), mainFormat(35));
    BaseFun::DrawToCanvas(canvas, title, half(stageWidth() - title->width), 8);
    paint("CPublic_bk_xinxi", { 0, origin.y + 80, stageWidth(), 45 });
    const auto about = BaseFun::createStrCacheBmd(LanguageInfo::text("adviseImageXinxi"), mainFormat(20), {}, 890);
    BaseFun::DrawToCanvas(canvas, about, static_cast<int>(origin.x) + 32, static_cast<int>(origin.y) + 92);
    paint("CPublic_btn_bk", { double(half(stageWidth() - 200)), stageHeight() - 45, 200, 42 });
    paint("CPublic_kirin", { 10, stageHeight() - 140 });
    BaseFun::DrawToCanvas(canvas, BaseFun::GetObjByClassName("CPublic_kirin"), static_cast<int>(stageWidth()) - 10,
        static_cast<int>(stageHeight()) - 140, -1, 1);
    add(make<Bitmap>(canvas));
}

void ImageHead::buildSlots()
{
    // One pixel is enough: all ten dimmers share it and are stretched to the size of a picture.
    const auto shade = make<Picture>(1, 1, true, dim);
    const auto addBitmap = [&](const Ref<Picture>& picture, const Rectangle& area) {
        const auto bitmap = make<Bitmap>(picture);
        bitmap->x = area.x;
        bitmap->y = area.y;
        add(bitmap);
        return bitmap;
    };
    for (int place = 0; place < perPage; ++place) {
        // Fills column by column, two rows deep. Place 5 is column 2, row 1, and so stands at 406,
        // 320 from the origin.
        const Point at { origin.x + 46 + 180 * (place / 2), origin.y + 150 + 170 * (place % 2) };
        const auto frame = BaseFun::GetObjByClassName("CPublic_head_bk");
        frame->mouseEnabled = false;
        DisplayUtils::cover(*frame, { at.x, at.y, frameSize.x, frameSize.y });
        add(frame);
        const Rectangle area { at.x + 9, at.y + 20, pictureSize, pictureSize };
        slots.push_back({ area, addBitmap({}, area), {}, "" });
    }
    ring = BaseFun::GetObjByClassName("CPublic_Sp_HongQuan");
    ring->mouseEnabled = false;
    add(ring);
    // A second loop, because the order of adding is the order of drawing: pictures, then the ring,
    // then the dimmers on top. Until here the slots have no dimmer.
    for (auto& slot : slots) {
        slot.dimmer = addBitmap(shade, slot.area);
        slot.dimmer->setWidth(pictureSize);
        slot.dimmer->setHeight(pictureSize);
    }
}

void ImageHead::buildButtons(int mode)
{
    confirm = sureButton(LanguageInfo::text("default_msg_btn"));
    confirm->x = half(stageWidth() - confirm->pos.width);
    confirm->y = stageHeight() - 80;
    dimButton(*confirm, true);
    add(confirm);
    // Leaves `back` null, which tap() checks for.
    if (mode == 0)
        return;
    back = returnButton();
    add(back);
}

void ImageHead::buildPageBar()
{
    pageBar = make<Sprite>();
    pageBar->x = origin.x + 330;
    pageBar->y = origin.y + 505;
    add(pageBar);
    previous = BaseFun::GetObjByClassName("CPublic_but_yellowPre");
    next = BaseFun::GetObjByClassName("CPublic_but_yellowNext");
    previous->onTap.add(handler(this, &ImageHead::turnPage, -1));
    next->onTap.add(handler(this, &ImageHead::turnPage, 1));
    pageText = make<TextField>();
    pageText->format = mainFormat(28);
    pageText->format.align = TextAlign::center;
    pageText->mouseEnabled = false;
    pageText->setWidth(pageTextWidth);
    pageText->x = previous->width();
    pageText->y = 6;
    next->x = pageText->x + pageTextWidth;
    for (const auto& part : std::initializer_list<Ref<DisplayObject>> { previous, pageText, next })
        pageBar->add(part);
}

void ImageHead::showPage(int wanted)
{
    page = wanted;
    // Rounds up: 10 heads make one page, 11 make two. An empty list still counts as one page.
    const int pages = heads.empty() ? 1 : (static_cast<int>(heads.size()) - 1) / perPage + 1;
    pageBar->visible = pages > 1;
    pageText->setText(std::to_string(page + 1) + "/" + std::to_string(pages));
    // The alpha is also the switch: turnPage() acts only on an arrow whose alpha is 1, which keeps
    // `page` within the list.
    previous->alpha = page == 0 ? 0.5 : 1;
    next->alpha = page == pages - 1 ? 0.5 : 1;

    for (std::size_t place = 0; place < slots.size(); ++place) {
        auto& slot = slots[place];
        // With 23 heads, place 3 of page 2 gives index 23, which is past the end and leaves the
        // slot empty, just as a 0 in the list does.
        const auto index = static_cast<std::size_t>(page) * perPage + place;
        const int head = index < heads.size() ? heads[index] : 0;
        // Cleared at once, so that the former page's head doesn't stand here while the new one
        // loads.
        slot.picture->picture = nullptr;
        // Must be set before the load starts, since onPicture() recognises the slot by it.
        slot.path = head ? bigHeadPath(head) : "";
        if (head)
            LoadResource(slot.path, handler(this, &ImageHead::onPicture), handler(this, &ImageHead::ignore));
    }
    markChosen();
}

void ImageHead::turnPage(int direction, TouchEvent& touch)
{
    // Keeps the tap from going on to tap(), which listens on the whole panel.
    touch.stop();
    if ((direction < 0 ? previous : next)->alpha == 1)
        showPage(page + direction);
}

// A picture that arrives after its page was left matches no path and is dropped. The loop doesn't
// stop at the first match, so a head that is listed twice on a page appears in both slots.
void ImageHead::onPicture(const Value& picture, const Ref<WebRequest>& request)
{
    for (const auto& slot : slots)
        if (slot.path == request->url)
            DisplayUtils::show(*slot.picture, picture, { pictureSize, pictureSize });
}

void ImageHead::tap(TouchEvent& touch)
{
    if (!callBack)
        return;
    const auto at = toLocal(touch.stage);
    for (std::size_t place = 0; place < slots.size(); ++place)
        if (!slots[place].path.empty() && isInside(slots[place].area, at)) {
            // Turns the place on the page into an index of the list: place 3 of page 1 is head 13.
            // The choice is stored before the callback reports it.
            choose(page * perPage + static_cast<int>(place));
            callBack("pic", chosen);
            return;
        }
    if (isInside(confirmArea(), at))
        callBack("but", chosen);
    else if (back && isInside(back->outerBounds(), at))
        callBack("return", chosen);
}

void ImageHead::choose(int index)
{
    chosen = index;
    markChosen();
}

/** Dims all heads but the chosen one, and puts the ring on it. */
void ImageHead::markChosen()
{
    dimButton(*confirm, chosen < 0);
    // The test for a choice is needed, because -1 / 10 is 0 in C++ and would pass for a head on
    // page 0, with -1 as its place.
    ring->visible = chosen >= 0 && chosen / perPage == page;
    // Without the chosen head on this page, all ten places are dimmed.
    for (std::size_t place = 0; place < slots.size(); ++place)
        slots[place].dimmer->visible = !ring->visible || chosen % perPage != static_cast<int>(place);
    if (!ring->visible)
        return;
    // Aligns the ring with the lower right corner of the picture.
    const auto& area = slots[chosen % perPage].area;
    ring->x = area.x + area.width - ring->width();
    ring->y = area.y + area.height - ring->height();
}

// Turns to the page of the head without calling back. A 0 is refused even if the list has one,
// since it marks an empty slot. If a head is listed twice, the first is taken.
void ImageHead::SetNowNum(int head)
{
    const auto found = std::find(heads.begin(), heads.end(), head);
    if (head == 0 || found == heads.end())
        return;
    chosen = static_cast<int>(found - heads.begin());
    showPage(chosen / perPage);
}

Rectangle ImageHead::confirmArea() const { return { confirm->x, confirm->y, confirm->pos.width, confirm->pos.height }; }

void ImageHead::ReleaseImage()
{
    // With no callback tap() returns at once, and with empty paths a picture still on its way
    // finds no slot.
    callBack = {};
    for (auto& slot : slots)
        slot.path = "";
    removeAll();
}

}
