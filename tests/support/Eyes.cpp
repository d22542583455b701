/*
 * Finds the texts a player could read by walking down from the stage, carrying each object's
 * placement and the area still visible. Text fields, texts painted into pictures and the up state
 * of buttons all end in one list, the topmost first. find() and texts() gather that list anew at
 * each call.
 */
#include "Eyes.h"

#include "runtime/display/SimpleButton.h"
#include "runtime/display/Writings.h"

#include <ranges>

namespace game {

namespace {

/** Collects the visible texts within an area of the stage, the topmost first. */
void read(const DisplayObject& object, const Matrix& outerPlace, Rectangle seen, std::vector<Writing>& texts)
{
    if (!object.isSeen())
        return;
    const auto place = object.placement().then(outerPlace);
    // `seen` is a copy in stage coordinates, so this clip narrows it for this object and its
    // descendants but not for its siblings.
    if (object.clipRectangle)
        seen = seen.overlap(place.apply(*object.clipRectangle));
    const auto note = [&](const std::string& text, const Rectangle& own) {
        // Keeps the visible part alone: a text from x 90 to 130 in an area that ends at 100 has
        // its middle at 95, where a tap still reaches it.
        if (const auto area = place.apply(own).overlap(seen); !area.isEmpty())
            texts.push_back({ text, area });
    };

    if (const auto* field = dynamic_cast<const TextField*>(&object))
        note(field->text(), field->bounds());
    if (const auto* bitmap = dynamic_cast<const Bitmap*>(&object); bitmap && bitmap->picture) {
        const auto writings = Writings::of(*bitmap->picture);
        // Later writings are painted over earlier ones, so they are read backwards.
        for (const auto& [text, area] : writings | std::views::reverse)
            note(text, area);
    }
    if (const auto* button = dynamic_cast<const SimpleButton*>(&object); button && button->up)
        read(*button->up, place, seen, texts);
    if (const auto* sprite = dynamic_cast<const Sprite*>(&object))
        for (const auto& child : sprite->children() | std::views::reverse)
            read(*child, place, seen, texts);
}

std::vector<Writing> read(const Stage& stage)
{
    std::vector<Writing> texts;
    // The area is in unscaled units: 1920 pixels at a scale of 2 are 960.
    read(stage, {}, { 0, 0, stage.stageWidth() / stage.scale(), stage.stageHeight() / stage.scale() }, texts);
    return texts;
}

}

Eyes::Eyes(App& app, Finger& finger)
    : app(app)
    , finger(finger)
{
    // A static switch, so it isn't bound to this app.
    Writings::areKept = true;
}

std::optional<Point> Eyes::find(const std::string& text) const
{
    const auto texts = read(*app.stage);
    auto found = std::ranges::find(texts, text, &Writing::text);
    // A second pass, so that an exact "OK" further down wins over an "OK then" above it.
    if (found == texts.end())
        found = std::ranges::find_if(texts, [&](const Writing& one) { return one.text.find(text) != text.npos; });
    return found == texts.end() ? std::nullopt : std::optional(found->middle());
}

std::vector<std::string> Eyes::texts() const
{
    std::vector<std::string> all;
    for (const auto& writing : read(*app.stage))
        all.push_back(writing.text);
    return all;
}

}
