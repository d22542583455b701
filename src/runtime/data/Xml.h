#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace rt {

/** An element of an XML document. One that isn't there is empty, and so is everything in it. */
struct Xml {
    std::string name;
    std::string text; // without that of the elements in it
    std::map<std::string, std::string, std::less<>> attributes;
    std::vector<Xml> children;

    explicit operator bool() const { return !name.empty(); }
    /** The first child of that name. */
    const Xml& operator[](std::string_view name) const;
};

/** The document's root; an empty element, and a log line, for what is no XML. */
Xml readXml(std::string_view document);

}
