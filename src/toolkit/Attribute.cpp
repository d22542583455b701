/*
 * Paints a name and its value into one picture, and paints again only when either differs from
 * what was drawn last.
 */
#include "Attribute.h"

#include "MainFont.h"

#include "runtime/data/Unicode.h"
#include "services/Drawing.h"

namespace game {

Attribute::Attribute(double scale)
    : format(mainFormat(18 * scale))
{
}

void Attribute::refresh(const std::string& name, double value)
{
    if (name.empty() || (name == drawnName && value == drawnValue))
        return;
    drawnName = name;
    drawnValue = value;
    // A name of a single letter gets two spaces before its value, a longer one gets one.
    const bool isShort = toLetters(name).size() == 1;
    picture = BaseFun::createStrCacheBmd(name + (isShort ? "  " : " ") + Value(value).toText(), format);
}

}
