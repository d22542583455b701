/*
 * Puts a message in the middle of the stage, on a band 200 high and as wide as the stage.
 */
#include "FailureNotice.h"

#include "Drawing.h"

#include "app/ConstInfo.h"
#include "runtime/display/Bitmap.h"
#include "toolkit/MainFont.h"

namespace game {

void BaseFun::showFailure(Sprite& screen, const std::string& markup)
{
    const auto& settings = ConstInfo::getInstance();
    // The band is only decoration: without its class, the text appears alone. It is added first so
    // that the text lies over it.
    if (const auto back = GetObjByClassName("CShop_Tip")) {
        back->setWidth(settings.STAGEW);
        back->setHeight(200);
        back->y = (settings.STAGEH - 200) / 2;
        screen.add(back);
    }
    const auto label = make<Bitmap>(createStrCacheBmd("<p align='center'>" + markup + "</p>", mainFormat(24)));
    label->x = (settings.STAGEW - label->width()) / 2;
    label->y = (settings.STAGEH - label->height()) / 2;
    screen.add(label);
}

}
