/*
 * Lays out one set of generals once, then restyles it through show(). The constructor ends with
 * show(false), so a new cell starts unselected. Levels and owned generals are read again on each
 * show(), which a caller has to repeat after the player's data changes.
 */
#include "SetCell.h"

#include "module/shell/lookUps.h"
#include "runtime/display/GlowFilter.h"
#include "toolkit/MainFont.h"
#include "toolkit/PortraitView.h"
#include "toolkit/Tints.h"
#include "toolkit/placed.h"

namespace game {

SetCell::SetCell(const GeneralSet& set)
    : set(set)
{
    constexpr std::size_t mostHeads = 5;
    const Filters outline { make<GlowFilter>(0x000000, 2, 20) };
    // Taps are handled by the area that the list registers over the cell.
    mouseEnabled = mouseChildren = false;
    for (const auto& id : set.row["gens"].items()) {
        if (slots.size() == mostHeads)
            break;
        // The third portrait's frame starts at 85 * 2 + 7 = 177.
        const double x = headPitch * slots.size() + 7;
        const auto head = make<PortraitView>(Rectangle { x + 2, 32, 66, 66 });
        // A general without a table row still takes up a slot, with no portrait set.
        if (const auto row = generalRow(id))
            head->showHead(row["headPic"].toInt());
        const auto& slot = slots.emplace_back(Slot { id, ornament("CDsp_Spr_genHeadBack", { x, 30, 70, 70 }), head,
            make<ValueBand>(Rectangle { x, 96, 70, 24 }, mainFormat(18), outline) });
        add(slot.frame);
        add(slot.head);
        add(slot.name);
    }
    title = make<ValueBand>(Rectangle { 0, 2, headPitch * set.row["num"].toInt(), 28 }, mainFormat(22), outline);
    add(title);
    mark = ornament("CPublic_Sp_SltMark", { -22, 52, 28, 28 });
    add(mark);
    show(false);
}

void SetCell::show(bool isSelected)
{
    mark->visible = isSelected;
    title->setText(set.displayName(), isSelected ? 0xFFFF00 : 0xFFFFFF);
    for (const auto& slot : slots) {
        slot.frame->alpha = isSelected ? 1 : 0.5;
        // Grey depends only on ownership, while the frame's strength shows the selection.
        slot.head->filters = isGenExist(slot.id) ? Filters() : tint::grey();
        slot.name->setText(isSelected ? generalName(generalRow(slot.id)) : "");
    }
}

}
