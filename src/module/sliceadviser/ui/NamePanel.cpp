/*
 * Builds a panel of fixed size in the middle of the stage, with a title, hints, an input field, a
 * dice button and a confirm button. It neither checks a name nor asks the server for one: the two
 * buttons only raise onRandom and onConfirm, and the owner answers the first by calling suggest()
 * when a name has come.
 */
#include "NamePanel.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "runtime/core/App.h"
#include "services/Drawing.h"
#include "services/PlatformAPI.h"
#include "toolkit/MainFont.h"
#include "toolkit/SureButton.h"
#include "toolkit/button.h"

namespace game {

namespace {

constexpr Point size { 640, 360 };
constexpr double fieldTop = 180;

}

NamePanel::NamePanel()
{
    // On a stage of 960 x 640 the panel stands at 160, 140. Everything below is placed relative to
    // the panel, not to the stage.
    x = half(ConstInfo::getInstance().STAGEW - size.x);
    y = half(ConstInfo::getInstance().STAGEH - size.y);
    const auto back = BaseFun::GetObjByClassName("CPublic_bk_black");
    back->setWidth(size.x);
    back->setHeight(size.y);
    add(back);
    const auto plate = BaseFun::GetObjByClassName("CPublic_title_bk");
    plate->x = half(size.x - plate->width());
    plate->y = 10;
    add(plate);
    const auto title = BaseFun::createStrCacheBmd(
        LanguageInfo::text("niChenTitle"), { ConstInfo::font_minijiantie.fontName, 38, 0xFFFFFF });
    const auto titleBitmap = make<Bitmap>(title);
    titleBitmap->x = half(size.x - title->width);
    // Centres the title on its plate, so the plate has to be placed first.
    titleBitmap->y = plate->y + half(plate->height() - title->height);
    add(titleBitmap);

    addText("adviseDis", 22, { 87, 95 }, 466);
    addText("niChenMoudle", 28, { 60, fieldTop + 2 });
    buildField();
    addText("niChenXianZhi", 22, { 190, fieldTop + 48 });

    const auto sure = sureButton(LanguageInfo::text("buts_sure"));
    sure->x = half(size.x - sure->width());
    sure->y = size.y - sure->height() - 20;
    sure->onTap.add(handler(this, &NamePanel::confirm));
    add(sure);
}

void NamePanel::addText(const char* key, double letterSize, Point at, double wrapWidth)
{
    const auto text
        = make<Bitmap>(BaseFun::createStrCacheBmd(LanguageInfo::text(key), mainFormat(letterSize), {}, wrapWidth));
    text->x = at.x;
    text->y = at.y;
    add(text);
}

void NamePanel::buildField()
{
    const auto back = BaseFun::GetObjByClassName("CPublic_bk_Input_Mid");
    back->x = 190;
    back->y = fieldTop;
    add(back);
    field->format = { ConstInfo::font_Tahoma.fontName, 26 };
    field->maximumLength = 12;
    // Leaves a margin of 8 at each side and 2 above and below, matching the offsets of the field.
    field->setWidth(back->width() - 16);
    field->setHeight(back->height() - 4);
    field->x = back->x + 8;
    field->y = back->y + 2;
    PlatformAPI::getInstance().inputListenerHandler(field);
    add(field);

    const auto dice = BaseFun::GetObjByClassName("CPublic_but_random");
    dice->scaleX = dice->scaleY = 1.3;
    dice->x = back->x + back->width() + 14;
    dice->y = back->y + half(back->height() - dice->height());
    dice->onTap.add(handler(this, &NamePanel::askForName));
    add(dice);
}

void NamePanel::suggest(const std::string& name)
{
    // An empty suggestion leaves what the player has typed.
    if (name.empty())
        return;
    field->setText(name);
    // Takes the focus, so that the next key goes to the field and replaces the selected name.
    app().stage->setFocus(field);
    field->selectAll();
}

}
