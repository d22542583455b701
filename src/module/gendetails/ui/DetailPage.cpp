/*
 * Builds a tab's controls from a layout, then indexes its refreshable text rows by key so that
 * write can fill and centre them.
 */
#include "DetailPage.h"

#include "app/LanguageInfo.h"
#include "module/shell/lookUps.h"
#include "toolkit/FittedText.h"

namespace game {

DetailPage::DetailPage(const LayoutRow& layout, const UIMakerFunction::ClickFunction& onTapped)
{
    mouseEnabled = false;
    UIMakerFunction::MakeUIByConfig({ layout }, *this, nullptr, &controls, onTapped);
    GetShowLimit(layout);
}

void DetailPage::GetShowLimit(const LayoutRow& row)
{
    for (const auto& child : row.child)
        GetShowLimit(child);
    if (row.refresh && row.type == "dytext")
        texts[row.key] = { Ref<TextField>(&get<TextField>(row.key)), row.center, row.diebao, get(row.key).y };
}

void DetailPage::write(const std::string& key, const std::string& text) const
{
    const auto found = texts.find(key);
    if (found == texts.end())
        return;
    const auto& [field, center, diebao, top] = found->second;
    field->htmlText = text;
    if (!center || text.empty())
        return;
    fitText(*field, center->y);
    field->x = center->x + half(center->y - field->width());
    // `center` holds the band's left edge in x and its width in y. If fitting shrinks a text from
    // height 20 to 16, it moves down by 2 to stay centred on its line. Starting from the stored
    // `top` keeps repeated writes from drifting.
    field->y = top + half(field->height() / field->scaleY - field->height());
}

void DetailPage::showGated(const LevelGate& gate, const ShownGeneral& general, bool isConcerned) const
{
    const bool isOpen = general.hasReached(gate.setting);
    auto& tip = get(gate.tip);
    get(gate.area).visible = isConcerned && isOpen;
    tip.visible = isConcerned && !isOpen;
    // The tip is written before the help button is placed, because that place depends on the tip's
    // width.
    if (tip.visible)
        write(gate.tip, LanguageInfo::text(gate.textKey, { { "@lv", pubinfo()[gate.setting].toText() } }));
    if (!gate.help)
        return;
    get(gate.help).x = isOpen ? gate.helpPlace.x : tip.x + tip.width() + 5;
    get(gate.help).y = isOpen ? gate.helpPlace.y : tip.y;
}

}
