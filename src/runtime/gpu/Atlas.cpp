#include "Atlas.h"

#include "runtime/core/Log.h"

#include <pugixml.hpp>

namespace rt::gpu {

namespace {

Rectangle readRectangle(
    const pugi::xml_node& element, const char* x, const char* y, const char* width, const char* height)
{
    const auto number = [&](const char* name) { return element.attribute(name).as_double(); };
    return { number(x), number(y), number(width), number(height) };
}

}

std::vector<AtlasPart> cutAtlas(const Texture& texture, std::string_view description)
{
    std::vector<AtlasPart> parts;
    pugi::xml_document document;
    if (const auto result = document.load_buffer(description.data(), description.size()); !result)
        logLine(std::string("damaged atlas description: ") + result.description());
    for (const auto& element : document.document_element().children("SubTexture")) {
        const auto frame = readRectangle(element, "frameX", "frameY", "frameWidth", "frameHeight");
        parts.push_back({ element.attribute("name").value(),
            texture.part(readRectangle(element, "x", "y", "width", "height"),
                frame.isEmpty() ? std::optional<Rectangle>() : frame, element.attribute("rotated").as_bool()) });
    }
    return parts;
}

Atlas::Atlas(const Ref<Texture>& texture, std::string_view description)
    : texture(texture)
{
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
    for (auto part = parts.lower_bound(prefix); part != parts.end() && part->first.starts_with(prefix); ++part)
        found.push_back(part->second);
    return found;
}

void Atlas::dispose()
{
    texture->dispose();
    for (const auto& [name, part] : parts)
        part->dispose();
}

}
