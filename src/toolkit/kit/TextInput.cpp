/*
 * Puts an input field inside a label, whose text follows what the player types.
 */
#include "TextInput.h"

#include "runtime/core/PropertyTable.h"

namespace game::kit {

TextInput::TextInput()
    : Label(make<InputField>())
    , input(static_cast<InputField&>(*field))
{
    input.onChange.add(handler(this, &TextInput::onChange));
}

const PropertyTable& TextInput::properties() const
{
    static const PropertyTable table(
        Label::properties(), { { "maxChars", &TextInput::maxChars }, { "multiline", &TextInput::multiline } });
    return table;
}

void TextInput::placeLines(Point room)
{
    input.setWidth(room.x);
    input.setHeight(room.y);
}

void TextInput::redraw()
{
    Label::redraw();
    // A negative limit becomes 0, which sets no end; cast as it is, it would become a huge number.
    input.maximumLength = static_cast<std::size_t>(std::max(*maxChars, 0));
    input.multiline = multiline;
}

}
