/*
 * One tappable control that draws itself from a RowButton and reports taps as a module notice. The
 * event type given at construction fixes both the kind of face and the name of the notice, while
 * setConfig may exchange label, colour and posted type at any time.
 */
#include "MultiButtonItem.h"

#include "app/ModuleName.h"
#include "module/cellarAlchemy/constInfo/CellarAlchemyNames.h"
#include "runtime/text/Markup.h"
#include "services/Drawing.h"
#include "toolkit/BlueBlue.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/FittedText.h"
#include "toolkit/MainFont.h"

namespace game {

MultiButtonItem::MultiButtonItem(const char* eventType, double clickArea, double clickArea_W)
    : eventType(eventType)
    , clickArea(clickArea)
    , clickArea_W(clickArea_W)
{
    // The control stays hidden until its first config. The tap bitmap is added before any face, so
    // it lies behind it.
    name = eventType;
    visible = mouseChildren = false;
    add(eventBm);
    onTap.add(handler(this, &MultiButtonItem::post));
}

void MultiButtonItem::setConfig(const std::optional<RowButton>& config)
{
    visible = config.has_value();
    // Redrawing is skipped when label and colour are unchanged. Type and filters are not compared,
    // so configs that share label and colour must share these too.
    if (!config || (face && config->label == shown.label && config->color == shown.color))
        return;
    shown = *config;
    DisplayUtils::removeFromParent(face);
    face = makeFace(shown);
    add(face);
    // Centres the tap area vertically on the face: with an area of 60 and a face 32 high, it
    // starts 14 above the face and ends 14 below it.
    DisplayUtils::cover(
        *eventBm, { 0, double(-half(clickArea - face->height())), face->width() + clickArea_W, clickArea });
}

Ref<DisplayObject> MultiButtonItem::makeFace(const RowButton& config) const
{
    if (eventType == CellarAlchemyEventType::clickUpdate)
        return BaseFun::GetObjByClassName("CellarAlchemy_lvup");
    if (eventType != CellarAlchemyEventType::clickButton) {
        const double room = eventType == CellarAlchemyEventType::selectVariety ? 185 : 0; // up to the row's button
        return make<Bitmap>(
            fittedText(BaseFun::createStrCacheBmd(escaped(config.label), mainFormat(24, config.color)), room));
    }

    const auto blue = make<BlueBlue>();
    blue->labelFont = ConstInfo::font_changchengzhonglishu.fontName;
    blue->setLabel(config.label);
    blue->setBakcHeight(32);
    blue->setBackFilters(config.filters);
    return blue;
}

void MultiButtonItem::post() { SetNotice(ModuleName::cellarAlchemy, eventType, record({ { "type", shown.type } })); }

}
