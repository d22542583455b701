#pragma once

#include "battle/show/widgets/TextButton.h"
#include "battle/show/widgets/TextDisplay.h"
#include "runtime/display/GlowFilter.h"
#include "services/CreateInstance.h"

/** What the two windows of a duel are put together from. */
namespace game::choiceParts {

inline constexpr std::uint32_t white = 0xFFFFFF;
inline constexpr std::uint32_t grey = 0x999999;

inline Ref<Sprite> art(const std::string& name) { return CreateInstance::getObjectByName<Sprite>(name); }

template <class Class> Ref<Class> placed(const Ref<Class>& object, Point place)
{
    object->x = place.x;
    object->y = place.y;
    return object;
}

/** Adds one line of text whose middle lies at this point. */
inline Ref<TextDisplay> addCentredText(
    Sprite& parent, Point middle, double width, TextFormat format, const std::string& text = "")
{
    const double height = format.size * 1.3 + 2 * TextField::gutter;
    format.align = TextAlign::center;
    const auto field = make<TextDisplay>();
    field->overWriteParam({ middle.x - width / 2, middle.y - height / 2 }, { width, height }, format, text);
    parent.add(field);
    return field;
}

inline Ref<TextButton> button(const std::string& artName, Point place, const std::vector<TextButton::Line>& lines)
{
    const auto made = make<TextButton>();
    made->overWriteParam(artName, lines);
    return placed(made, place);
}

}
