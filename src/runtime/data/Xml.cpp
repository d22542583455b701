/*
 * Parses XML text with pugixml and copies the tree into Xml elements that own their strings, so
 * the parser's document can go when readXml returns. A lookup that finds no child gives one shared
 * empty element, so lookups can be chained without checks.
 */
#include "Xml.h"

#include "Value.h"
#include "runtime/core/Log.h"

#include <pugixml.hpp>

#include <algorithm>

namespace rt {

namespace {

// An atlas of the game has some hundred elements in some ten thousand bytes.
constexpr std::size_t longestDocument = 4 << 20; // bytes
constexpr std::ptrdiff_t mostTags = 250000;

/** Leaves out what is nested too deeply. */
Xml elementFrom(const pugi::xml_node& node, int depth)
{
    Xml element { node.name(), {}, {}, {} };
    // emplace keeps the first of two attributes with one name.
    for (const auto& attribute : node.attributes())
        element.attributes.emplace(attribute.name(), attribute.value());
    for (const auto& child : node.children()) {
        // Text before and after a child element is joined into one string.
        if (child.type() != pugi::node_element)
            element.text += child.value();
        else if (depth < deepestNesting)
            element.children.push_back(elementFrom(child, depth + 1));
    }
    return element;
}

}

const Xml& Xml::operator[](std::string_view name) const
{
    static const Xml none;
    const auto found = std::ranges::find(children, name, &Xml::name);
    return found == children.end() ? none : *found;
}

Xml readXml(std::string_view document)
{
    // Checked before parsing, as each tag costs a node.
    if (document.size() > longestDocument || std::ranges::count(document, '<') > mostTags) {
        logLine("too large an XML document");
        return {};
    }
    pugi::xml_document parsed;
    const auto result = parsed.load_buffer(document.data(), document.size());
    if (result)
        return elementFrom(parsed.document_element(), 1);
    logLine(std::string("damaged XML: ") + result.description());
    return {};
}

}
