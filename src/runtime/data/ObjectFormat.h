#pragma once

#include <cstdint>

namespace rt::ObjectFormat {

/** The byte before each value of the object-serialisation format, version 3. */
enum Marker : std::uint8_t {
    undefined,
    null,
    falseValue,
    trueValue,
    integer,
    real,
    text,
    xmlDocument,
    date,
    array,
    object,
    xml,
    byteArray,
    vectorOfInt,
    vectorOfUint,
    vectorOfDouble,
    vectorOfObject,
    dictionary,
};

// The bits of the header before an object. Without the first it refers to an earlier object, without the second to an
// earlier shape. A shape is what objects of one class have in common: its name and those of its fixed fields.
constexpr std::uint32_t objectFollows = 1;
constexpr std::uint32_t shapeFollows = 2;
constexpr std::uint32_t writesItself = 4;
constexpr std::uint32_t hasFreeFields = 8;

}
