/*
 * Cuts one texture into named pictures by an XML description and looks them up by name or prefix.
 * `cutAtlas` does the parsing and returns the parts in the order of the description; `Atlas` puts
 * them into a sorted map, on which the search by prefix relies.
 */
#include "Atlas.h"

#include "runtime/data/Value.h"
#include "runtime/data/Xml.h"

namespace rt::gpu {

namespace {

std::string_view attribute(const Xml& element, std::string_view name)
{
    // The text is not copied, so it must not outlive the element.
    const auto found = element.attributes.find(name);
    return found == element.attributes.end() ? std::string_view() : found->second;
}

Rectangle readRectangle(const Xml& element, const char* x, const char* y, const char* width, const char* height)
{
    const auto number = [&](const char* name) { return Value(attribute(element, name)).toNumber(); };
    return { number(x), number(y), number(width), number(height) };
}

}

std::vector<AtlasPart> cutAtlas(const Texture& texture, std::string_view description)
{
    std::vector<AtlasPart> parts;
    for (const auto& element : readXml(description).children) {
        if (element.name != "SubTexture")
            continue;
        const auto frame = readRectangle(element, "frameX", "frameY", "frameWidth", "frameHeight");
        // An empty frame is passed as none, which marks a picture that wasn't trimmed.
        parts.push_back({ std::string(attribute(element, "name")),
            texture.part(readRectangle(element, "x", "y", "width", "height"),
                frame.isEmpty() ? std::optional<Rectangle>() : frame, attribute(element, "rotated") == "true") });
    }
    return parts;
}

Atlas::Atlas(const Ref<Texture>& texture, std::string_view description)
    : texture(texture)
{
    // When a name occurs twice, the later part replaces the earlier one.
    for (auto& part : cutAtlas(*texture, description))
        parts[part.name] = std::move(part.texture);
}

Ref<Texture> Atlas::picture(const std::string& name) const
{
    const auto found = parts.find(name);
    return found == parts.end() ? Ref<Texture>() : found->second;
}

std::vector<Ref<Texture>> Atlas::pictures(std::string_view prefix) const
{
    std::vector<Ref<Texture>> found;
    // Names with the same prefix lie side by side in the map. Among "jump", "run1", "run2" and
    // "walk", the prefix "run" starts at "run1" and stops at "walk".
    for (auto part = parts.lower_bound(prefix); part != parts.end() && part->first.starts_with(prefix); ++part)
        found.push_back(part->second);
    return found;
}

void Atlas::dispose()
{
    // The parts stay in the map, so `picture` still returns them afterwards, though disposed.
    texture->dispose();
    for (const auto& [name, part] : parts)
        part->dispose();
}

}
