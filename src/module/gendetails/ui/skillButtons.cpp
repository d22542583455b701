/*
 * Draws a skill's button and a counter for a prop. The skill's button fixes its label when it is
 * made, and later changes its tint, its mark and its small texts. The prop's button keeps the
 * prop's key as its own name, by which both its refresh and its tap look the prop up.
 */
#include "skillButtons.h"

#include "module/shell/lookUps.h"
#include "services/Drawing.h"
#include "services/GeneralStats.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"
#include "toolkit/Tints.h"
#include "words/words.h"

namespace game {

CSkillItemBut::CSkillItemBut(const std::string& label)
    : back(BaseFun::GetObjByClassName("CDsp_Spr_BlueBack"))
    , invalidMark(BaseFun::GetObjByClassName("InvalidSkillIcon"))
    , levelText(make<ValueBand>(Rectangle { 69, 10 }, mainFormat(15)))
    , indexText(make<ValueBand>(Rectangle { 3, 0 }, mainFormat(15)))
{
    constexpr Rectangle area { 0, 0, 85, 32 };
    mouseChildren = false;
    DisplayUtils::cover(*back, area);
    const auto text = make<ValueBand>(area, mainFormat(24));
    text->setText(label);
    // Centres the mark on the point 5, 5: at a width of 20 its x is -5.
    invalidMark->x = 5 - invalidMark->width() / 2;
    invalidMark->y = 5 - invalidMark->height() / 2;
    invalidMark->visible = false;
    // Later parts lie above earlier ones, so the background comes first and the mark last.
    for (const auto& part : std::initializer_list<Ref<DisplayObject>> { back, text, levelText, indexText, invalidMark })
        add(part);
}

void CSkillItemBut::setLook(Look look)
{
    // The exchange stores the new look and returns the former one, so an unchanged look leaves the
    // filters alone.
    if (std::exchange(presentLook, look) == look)
        return;
    // Look::plain has no filter of its own and needs just this clearing.
    back->filters.clear();
    if (look == Look::notOwned)
        back->filters = { CreateFilters::CreateColorMatrixFilter(0, -100, -10, 0) };
    else if (look == Look::precious)
        back->filters = { CreateFilters::CreateColorMatrixFilter(-160, 50, 0, 0) };
}

CSkillPropItemBut::CSkillPropItemBut(const std::string& prop)
    : icon(make<PortraitView>(Rectangle { 0, 0, 23, 23 }))
    , count(make<ValueBand>(Rectangle { 42, -5 }, mainFormat(24)))
{
    name = prop;
    mouseChildren = false;
    const auto frame = BaseFun::GetObjByClassName("CPublic_bk_prop");
    DisplayUtils::cover(*frame, { 0, 0, 24, 24 });
    add(frame);
    add(icon);
    add(count);
    onTap.add(handler(this, &CSkillPropItemBut::explain));
}

void CSkillPropItemBut::Refresh()
{
    count->setText(std::to_string(BaseFun::GetPropNum(name, playerData(Collection::props))));
    // An unknown prop leaves the icon as it was.
    if (const auto row = propRow(name))
        icon->showProp(row["toolPic"].toInt());
}

void CSkillPropItemBut::explain(TouchEvent& event)
{
    const auto row = propRow(name);
    ShowExpound(row["name"].otherwise("").toText(), row["maxIntr"].otherwise("").toText(), "", event.stage, false);
}

}
