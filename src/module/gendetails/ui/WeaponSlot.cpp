/*
 * Defines where the equipment slots stand and draws one of them. `weaponSlotsOf` picks the rows
 * that suit a general's class, and `WeaponSlot::show` takes such a row together with the worn
 * prop. The label is always set and lies beneath the icon, so it appears when the icon is cleared.
 */
#include "WeaponSlot.h"

#include "app/LanguageInfo.h"
#include "module/shell/lookUps.h"
#include "services/Drawing.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"

namespace game {

std::vector<WeaponSlotRow> weaponSlotsOf(int gtype)
{
    std::vector<WeaponSlotRow> WEAPENCONFIG {
        { "proack", "genDetailWeapAttackWU", "genDetailWeapAttackDesc", 0, { 0, 355 } },
        { "proack", "genDetailWeapAttackWEN", "genDetailWeapAttackDesc", 1, { 0, 355 } },
        { "profang", "genDetailWeapDefence", "genDetailWeapDefenceDesc", {}, { 75, 355 } },
        { "prospe", "genDetailWeapSpeed", "genDetailWeapSpeedDesc", {}, { 150, 355 } },
        { "probao", "genDetailWeapFabao", "genDetailWeapFabaoDesc", {}, { 225, 355 } },
    };
    // The two attack rows share one position, and exactly one survives. `gtype` 1 keeps the row
    // marked 1, and any other class keeps the row marked 0. Rows without a class stay, which
    // leaves four.
    std::erase_if(WEAPENCONFIG, [&](const auto& row) { return row.gtype && *row.gtype != int(gtype == 1); });
    return WEAPENCONFIG;
}

WeaponSlot::WeaponSlot()
    : caption(make<ValueBand>(Rectangle { 2, 2, size, size }, mainFormat(20)))
    , icon(make<PortraitView>(Rectangle { 0, 0, size - 1, size - 1 }))
    , protection(BaseFun::GetObjByClassName("CIcon_weaponProtected"))
{
    // The slot acts as one target, so its label and icon take no touches of their own.
    mouseChildren = false;
    const auto back = BaseFun::GetObjByClassName("CPublic_bk_prop");
    DisplayUtils::cover(*back, { 0, 0, size, size });
    // Leaves one pixel to the right and bottom edges: a mark 20 wide gets x 43.
    protection->x = size - 1 - protection->width();
    protection->y = size - 1 - protection->height();
    // The order sets the layers: the icon covers the label, and the protection mark lies over the
    // icon.
    add(back);
    add(caption);
    add(icon);
    add(protection);
}

void WeaponSlot::show(const WeaponSlotRow& newRow, const Value& worn)
{
    row = newRow;
    name = row.typeName;
    x = row.pos.x;
    y = row.pos.y;
    caption->setText(LanguageInfo::text(row.type));
    // A missing id and -1 both mean an empty slot. This comes first because the mark and the icon
    // below depend on `weapID`.
    weapID = worn["id"] == nullptr || worn["id"] == -1 ? "" : worn["id"].toText();
    protection->visible = !weapID.empty() && worn["ppp"].toInt() == 1;
    // A worn prop without a row in the prop table also clears the icon, but `weapID` keeps its
    // key.
    if (const auto prop = weapID.empty() ? Value() : propRow(weapID))
        icon->showProp(prop["toolPic"].toInt());
    else
        icon->clear();
}

}
