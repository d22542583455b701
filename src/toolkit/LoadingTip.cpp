/*
 * Builds the waiting cover at its first showing and keeps the parts, so that later showings only
 * restart the spinner and repaint a changed text or tint. The spinner also marks whether the parts
 * exist: showing builds them without it, while hiding and releasing then do nothing. Releasing
 * forgets the text as well, so the next showing begins anew.
 */
#include "LoadingTip.h"

#include "MainFont.h"
#include "StageCover.h"

#include "runtime/display/Clip.h"
#include "services/Drawing.h"

namespace game {

void LoadingTip::ShowTip(const std::string& text, std::uint32_t color)
{
    if (!spinner)
        build();
    spinner->play();
    if (text == tipStr)
        return;
    tipStr = text;
    if (color != bkColor)
        setTint(color);
    drawTip(text);
}

void LoadingTip::build()
{
    const auto& settings = ConstInfo::getInstance();
    mouseEnabled = mouseChildren = false;
    setTint(DEFAULT_COLOR);
    spinner = app().classes.get<Clip>("CProgress_Zhuang");
    spinner->x = half(settings.STAGEW - spinner->width());
    spinner->y = half(settings.STAGEH - spinner->height());
    add(spinner);
    tipBm = make<Bitmap>();
    add(tipBm);
}

void LoadingTip::setTint(std::uint32_t color)
{
    if (backBm)
        backBm->removeFromParent();
    backBm = stageCover(color);
    bkColor = color;
    // The lowest index keeps a new cover beneath the spinner and the text, which are already there
    // when the tint changes later.
    addAt(backBm, 0);
}

void LoadingTip::drawTip(const std::string& text)
{
    // Cleared first, so that an empty text leaves nothing of the previous one.
    tipBm->picture = nullptr;
    if (text.empty())
        return;
    tipBm->picture = BaseFun::createStrCacheBmd(text, mainFormat(25));
    tipBm->x = spinner->x + half(spinner->width() - tipBm->width());
    tipBm->y = spinner->y + spinner->height();
}

void LoadingTip::HideTip()
{
    if (spinner)
        spinner->stop();
}

void LoadingTip::Release()
{
    if (!spinner)
        return;
    spinner->stop();
    removeAll();
    backBm = tipBm = nullptr;
    spinner = nullptr;
    tipStr.clear();
}

}
