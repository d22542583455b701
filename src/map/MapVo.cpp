/*
 * Reads one tile's entry and derives its atlas name from the picture's file name.
 */
#include "MapVo.h"

namespace game {

void MapVo::parse(const Value& entry)
{
    scaleX = entry["scaleX"].toNumber();
    scaleY = entry["scaleY"].toNumber();
    x = entry["x"].toNumber();
    y = entry["y"].toNumber();
    index = entry["index"].toInt();
    name = entry["name"].toText();
}

std::string MapVo::getResName() const
{
    constexpr std::string_view picture = ".png";
    auto result = name;
    // Replaces the first ".png", so "hill.png" becomes "hill.gtex"; a name without it is returned
    // unchanged.
    if (const auto place = result.find(picture); place != std::string::npos)
        result.replace(place, picture.size(), ".gtex");
    return result;
}

std::string MapVo::toString() const
{
    return "index = " + Value(index).toText() + ",scaleX = " + Value(scaleX).toText()
        + ",scaleY = " + Value(scaleY).toText() + ",x = " + Value(x).toText() + ",y = " + Value(y).toText();
}

}
