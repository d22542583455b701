/*
 * Gives both windows the same way to fetch art, add centred text and make captioned buttons.
 */
#pragma once

#include "battle/show/widgets/TextButton.h"
#include "battle/show/widgets/TextDisplay.h"
#include "runtime/display/GlowFilter.h"
#include "services/CreateInstance.h"
#include "toolkit/placed.h"

/** Helpers shared by the skill-choice window and the skill-pick window. */
namespace game::choiceParts {

inline constexpr std::uint32_t white = 0xFFFFFF;
inline constexpr std::uint32_t grey = 0x999999;

inline Ref<Sprite> art(const std::string& name) { return CreateInstance::getObjectByName<Sprite>(name); }

/** Adds one line of text, centred on this point. */
inline Ref<TextDisplay> addCentredText(
    Sprite& parent, Point middle, double width, TextFormat format, const std::string& text = "")
{
    /* Leaves room for one line plus the field's gutter above and below: size 20 gives 26 plus two
       gutters. */
    const double height = format.size * 1.3 + 2 * TextField::gutter;
    format.align = TextAlign::center;
    const auto field = make<TextDisplay>();
    field->overWriteParam({ middle.x - width / 2, middle.y - height / 2 }, { width, height }, format, text);
    parent.add(field);
    return field;
}

inline Ref<TextButton> button(const std::string& artName, Point place, const std::vector<TextButton::Line>& lines)
{
    /* Unlike the text helper, this one has no parent to add to; the caller must add the button. */
    const auto made = make<TextButton>();
    made->overWriteParam(artName, lines);
    return placed(made, place);
}

}
