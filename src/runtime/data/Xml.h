#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace rt {

/** An element of an XML document. A missing element is empty, and so are its children. */
struct Xml {
    std::string name;
    std::string text; // without the text of child elements
    std::map<std::string, std::string, std::less<>> attributes;
    std::vector<Xml> children;

    explicit operator bool() const { return !name.empty(); }
    /** The first child of that name. */
    const Xml& operator[](std::string_view name) const;
};

/** The document's root; an empty element, and a log line, when the text is not XML. */
Xml readXml(std::string_view document);

}
