#include "CMsgLine.h"

#include "module/mainuibtn/stateswitch/switchMainUi.h"
#include "toolkit/MainFont.h"

namespace game {

namespace {

constexpr int lineWidth = 650;
constexpr int besideLine = 380; // the large buttons of the map's menu, and the margins
enum Align { centered = 1, left = 2 };

}

void CMsgLine::init()
{
    CUi::init();
    mouseEnabled = mouseChildren = false;
    refresh(); // a text may have been added while it was closed
}

void CMsgLine::release()
{
    if (line) {
        line->Release();
        line->removeFromParent();
        line = nullptr;
    }
    CUi::release();
}

void CMsgLine::AppendText(
    const std::string& htmlText, int seconds, std::uint32_t style, const std::optional<TextFormat>& format, int width)
{
    if (!line)
        makeLine();
    line->AppendText(htmlText, seconds, style, format, width);
}

void CMsgLine::makeLine()
{
    line = make<CTextLine>();
    line->Init(lineWidth, mainFormat(22));
    add(line);
    refresh();
}

void CMsgLine::refresh()
{
    if (!line)
        return;
    // A text that comes while the line is closed may still show on the own map.
    const bool isWorld = parent() && switchMainUi::getInstance().Type() == switchMainUi::TYPE_2nd;
    line->SetBkVisible(isWorld);
    line->SetAlign(isWorld ? centered : left);
    line->SetDefaultWidth(isWorld ? lineWidth : std::min(lineWidth, STAGE_WIDTH - besideLine));
    line->x = isWorld ? half(STAGE_WIDTH - lineWidth) : 10;
    line->y = STAGE_HEIGHT - (isWorld ? 146 : 35);
}

void CMsgLine::Unlock()
{
    if (line)
        line->Unlock();
}

}
