/*
 * Shows a text as a picture centred on a bar of fixed height, whose width is either fixed too or
 * set anew with each text.
 */
#include "SingleMsg.h"

#include "MainFont.h"

#include "services/Drawing.h"

namespace game {

namespace {

constexpr Point backSize { 870, 55 };
constexpr double margins = 20; // of a bar that follows its text, both together

}

SingleMsg::SingleMsg(bool autoBackSize)
    : autoBackSize(autoBackSize)
    , _msg_back(BaseFun::GetObjByClassName("CPublic_bk_topLineNoAlpha"))
{
    _msg_back->setWidth(backSize.x);
    _msg_back->setHeight(backSize.y);
    _msg_back->mouseEnabled = false;
    add(_msg_back);
    add(_msgBm);
}

void SingleMsg::setMsg(const std::string& text)
{
    _msgBm->picture = BaseFun::createStrCacheBmd(text, mainFormat(24));
    // A text 200 wide gets a bar of 220 and starts at x = 10; on the fixed bar it starts at 335.
    const double width = autoBackSize ? _msgBm->width() + margins : backSize.x;
    _msg_back->setWidth(width);
    _msgBm->x = (width - _msgBm->width()) / 2;
    _msgBm->y = (backSize.y - _msgBm->height()) / 2;
}

void SingleMsg::release()
{
    // setMsg doesn't add these two children again, so a text set after this stays out of sight.
    _msg_back->removeFromParent();
    _msgBm->removeFromParent();
    _msgBm->picture = nullptr;
}

}
