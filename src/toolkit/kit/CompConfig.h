#pragma once

#include "app/ConstInfo.h"

/** The typefaces of the kit's texts. */
namespace game::CompConfig {

constexpr auto labelFont = ConstInfo::font_changchengzhonglishu.fontName;
constexpr auto buttonFont = ConstInfo::font_lishu.fontName;

}
