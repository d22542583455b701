/*
 * Fills one tab's art with an entry's texts and recolours it by state. The constructor puts three
 * text fields into the art; setEntry then changes what they say, and setState how the tab looks.
 * Neither one touches tap handling, so a dimmed tab still receives taps.
 */
#include "ChoiceTab.h"

#include "choiceParts.h"
#include "toolkit/MainFont.h"

namespace game {

namespace {

Ref<TextField> addSmallText(const Sprite& tab, const char* holderName, std::uint32_t color)
{
    auto& holder = dynamic_cast<Sprite&>(*tab.child(holderName));
    // Measured before the text is added, which could widen the holder's bounds.
    const auto area = holder.bounds();
    return choiceParts::addCentredText(holder, { area.x + area.width / 2, area.y + area.height / 2 }, area.width,
        { .font = ConstInfo::font_Tahoma.fontName, .size = 10, .color = color });
}

}

ChoiceTab::ChoiceTab(const Ref<Sprite>& art, Level level)
    : art(art)
    , level(level)
    , name(level == Level::first ? choiceParts::addCentredText(*art, middleOfBigTab, 92, mainFormat(25))
                                 : choiceParts::addCentredText(*art, {}, 52, mainFormat(22)))
    , rate(addSmallText(*art, "smallRate", choiceParts::white))
    , uses(addSmallText(*art, "useNum", 0))
{
    art->mouseChildren = false;
    art->useHandCursor = true;
    if (const auto sign = art->child("lockedSign"))
        art->add(sign); // above the name
}

void ChoiceTab::setEntry(const ChoiceEntry& entry) const
{
    name->setText(entry.name);
    rate->setText(std::to_string(entry.rate));
    uses->setText(std::to_string(entry.nowUseNum) + "/" + std::to_string(entry.maxUseNum));
    // Hiding the parent, which is the holder in the art, hides the text with it.
    rate->parent()->visible = entry.isSkill();
    uses->parent()->visible = entry.maxUseNum > 0;
    if (const auto sign = art->child("lockedSign"))
        sign->visible = entry.canBlockVisible;
}

void ChoiceTab::setState(State state) const
{
    const bool isSelected = state == STATE_SELECTED, isDimmed = state == STATE_CANNOT_CLICK;
    art->child("yellowBottom")->visible = isSelected;
    const auto back = art->child("blackBottom");
    back->visible = !isSelected;
    back->alpha = isDimmed ? 0.3 : 1;

    // Only a selected ring tab glows, with black text on white; a selected first-level tab keeps
    // white text. Otherwise the filters are emptied, which clears an earlier glow.
    const bool glows = isSelected && level == Level::ring;
    name->format.color = glows ? 0 : isDimmed ? choiceParts::grey : choiceParts::white;
    name->filters = glows ? Filters { make<GlowFilter>(choiceParts::white, 3, 100) } : Filters();
}

}
