/*
 * Fills the screen from the current item of switchShowPicture. The picture is loaded separately,
 * and the text is laid over its lower edge once its size is known. A press or a close changes
 * nothing here: it sends an order notice, and the command that receives it hides the screen,
 * passes on the acts and starts the next item. If the screen is released without an answer, a
 * delayed check closes the item in the same manner.
 */
#include "ShowPicture.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/showPicture/constInfo/ShowPictureNames.h"
#include "module/showPicture/stateswitch/switchShowPicture.h"
#include "runtime/display/Picture.h"
#include "services/Drawing.h"
#include "services/Split.h"
#include "toolkit/MainFont.h"
#include "toolkit/ReturnButton.h"
#include "toolkit/StageCover.h"
#include "toolkit/SureButton.h"

namespace game {

namespace {

constexpr int marginTop = 90;
constexpr int marginBottom = 102;
constexpr int marginSide = 32;
constexpr int titleTop = 5;
constexpr int titleMargin = 70;
constexpr int buttonGap = 10;
constexpr int buttonBottom = 80;
constexpr std::uint32_t bandColor = 0xAA000000;

/** The acts in "name[|]act[+]act"; absent unless there is exactly one "[|]". */
Value actsOf(const std::string& control)
{
    const auto parts = BaseFun::split(control, "[|]");
    if (parts.size() != 2)
        return {};
    const auto acts = BaseFun::split(parts.back(), "[+]");
    return list({ acts.begin(), acts.end() });
}

// Without a separator the whole text is the name: "Go[|]a[+]b" and "Go" both give "Go".
std::string nameOf(const std::string& control) { return BaseFun::split(control, "[|]").front(); }

bool isWanted(const std::string& closeFlag)
{
    // Acts may follow the flag, so "0[|]a" is unwanted just like "0".
    const auto flag = nameOf(closeFlag);
    return !flag.empty() && flag != "0";
}

}

void ShowPicture::init()
{
    CUi::init();
    add(stageCover(ConstInfo::getInstance().BACKGROUND_ARGB));
    closeButton = returnButton();
    closeButton->onTap.add(handler(this, &ShowPicture::close));
    add(closeButton);
    title = make<Bitmap>();
    picture = make<Bitmap>();
    text = make<Bitmap>();
    buttons = make<Sprite>();
    for (const auto& part : std::initializer_list<Ref<DisplayObject>> { title, picture, text, buttons })
        add(part);
    refresh();
}

void ShowPicture::release()
{
    HideLoadingTip();
    removeAll();
    item = nullptr;
    CUi::release();
    // CmdShowPicture hides the screen before it empties curItem, so a check made at once could
    // take an answered notice for an unanswered one.
    app().clock.after(1, handler(this, &ShowPicture::closeUnanswered));
}

/** After two fingers have closed the screen: the notice is answered as by the close button, and the next one comes. */
void ShowPicture::closeUnanswered()
{
    // If the screen is open again, it belongs to a notice that must not be closed here.
    if (isOpen() || !switchShowPicture::getInstance().curItem)
        return;
    // release() cleared the member, and close() needs it to find the acts.
    item = switchShowPicture::getInstance().curItem;
    close();
}

void ShowPicture::refresh()
{
    item = switchShowPicture::getInstance().curItem;
    if (!item)
        return;
    closeButton->visible = isWanted(item->butClose) || item->butsArr.empty(); // the player must be able to leave
    showTitle();
    // The old words go at once; showText sets the new ones when the picture's place is known.
    text->picture = nullptr;
    loadPicture();
    showButtons();
}

void ShowPicture::showTitle()
{
    const auto words
        = BaseFun::createStrCacheBmd(item->title.empty() ? LanguageInfo::text("default_msg_title") : item->title,
            { ConstInfo::font_minijiantie.fontName, 40, 0xFFFFFF });
    const auto art = BaseFun::GetObjByClassName("CPublic_title_bk");
    // If the art is 300 wide, words of 250 exceed the 230 left by the margin and widen the plate
    // to 320, while words of 200 leave it at 300.
    const double width = words->width > art->width() - titleMargin ? words->width + titleMargin : art->width();
    title->picture = BaseFun::pictureOf(art, width);
    BaseFun::DrawToCanvas(title->picture, words, half(width - words->width), half(art->height() - words->height));
    title->x = half(STAGE_WIDTH - width);
    title->y = titleTop;
}

void ShowPicture::loadPicture()
{
    if (item->picUrl.empty())
        return;
    ShowLoadingTip("", 0);
    LoadResource(item->picUrl.front(), whileOpen(&ShowPicture::onPicture), whileOpen(&ShowPicture::onNoPicture));
}

void ShowPicture::onPicture(const Value& loaded, const Ref<WebRequest>& request)
{
    HideLoadingTip();
    const Ref<Picture> art(loaded.as<Picture>());
    // A picture may arrive after refresh() has moved to another item; the url tells whether it
    // still belongs to this one.
    if (!art || item->picUrl.empty() || request->url != item->picUrl.front())
        return;
    const int roomX = STAGE_WIDTH - 2 * marginSide, roomY = STAGE_HEIGHT - marginTop - marginBottom;
    int width = roomX, height = roomY;
    if (art->width != roomX && art->height != roomY) {
        // The smaller ratio keeps the whole picture inside the room with its proportions: in a
        // room of 700 by 400, one of 1400 by 600 has the ratios 0.5 and 0.67 and becomes 700 by
        // 300.
        const double scale = std::min(double(roomX) / art->width, double(roomY) / art->height);
        width = static_cast<int>(art->width * scale);
        height = static_cast<int>(art->height * scale);
    }
    const auto canvas = BaseFun::pictureOf(make<Bitmap>(art), width, height);
    drawCorners(canvas);
    picture->picture = canvas;
    picture->x = half(STAGE_WIDTH - width);
    picture->y = marginTop + half(roomY - height);
    showText({ picture->x, picture->y, double(width), double(height) });
}

/** The ornament is drawn for the top right corner. */
void ShowPicture::drawCorners(const Ref<Picture>& canvas) const
{
    const auto corner = BaseFun::GetObjByClassName("CPublic_bk_corner");
    // A scale of -1 mirrors the ornament and makes it extend back from the given point. One 40
    // wide is therefore drawn at x 40 to reach the left edge, and the lower two are drawn at the
    // full height to end at the bottom edge.
    const int left = static_cast<int>(corner->width()), right = canvas->width - left;
    const int top = 0, bottom = canvas->height;
    BaseFun::DrawToCanvas(canvas, corner, right, top);
    BaseFun::DrawToCanvas(canvas, corner, left, top, -1, 1);
    BaseFun::DrawToCanvas(canvas, corner, right, bottom, 1, -1);
    BaseFun::DrawToCanvas(canvas, corner, left, bottom, -1, -1);
}

void ShowPicture::showText(const Rectangle& area)
{
    if (item->descStr.empty())
        return;
    // The words wrap at the picture's width, and a half-transparent band as tall as they are rests
    // on its lower edge.
    const auto words = BaseFun::createStrCacheBmd(mainMarkup(item->descStr, 26, "#ffffff"), {}, {}, area.width);
    const auto band = make<Picture>(area.width, words->height, true, bandColor);
    BaseFun::DrawToCanvas(band, words, half(area.width - words->width), 0);
    text->picture = band;
    text->x = area.x;
    text->y = area.y + area.height - band->height;
}

void ShowPicture::showButtons()
{
    buttons->removeAll();
    double width = 0;
    for (const auto& control : item->butsArr) {
        const auto next = sureButton(nameOf(control));
        next->x = width;
        next->onTap.add(handler(this, &ShowPicture::press, nameOf(control)));
        width += next->width() + buttonGap;
        buttons->add(next);
    }
    // The loop adds a gap after the last button too: two of 100 make 220, of which 210 are
    // centred.
    buttons->x = half(STAGE_WIDTH - (width - buttonGap));
    buttons->y = STAGE_HEIGHT - buttonBottom;
}

void ShowPicture::press(const std::string& name)
{
    if (!item)
        return;
    const auto isPressed = [&](const std::string& control) { return nameOf(control) == name; };
    // The name alone identifies the button, so of two with equal names the first supplies the
    // acts.
    const auto control = std::find_if(item->butsArr.begin(), item->butsArr.end(), isPressed);
    const auto data = record({ { "butName", name } });
    if (const auto acts = actsOf(*control))
        data.set("act", acts);
    order(ETShowPicture::ButClick, data);
}

void ShowPicture::close()
{
    const auto data = record();
    // With an empty flag or "0" the close order goes out without acts.
    if (const auto acts = item && isWanted(item->butClose) ? actsOf(item->butClose) : Value())
        data.set("act", acts);
    order(ETShowPicture::Close, data);
}

void ShowPicture::order(const char* name, const Value& data) const
{
    SetNotice(ModuleName::ShowPicture, ShowPictureCommandName::showPicture,
        record({ { "logicName", name }, { "start", 1 }, { "data", data } }));
}

}
