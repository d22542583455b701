/*
 * Builds a badge with a row of digit pictures to its right, and redraws the digits only when the
 * level differs from the one drawn last. init must come before refresh, because the digits go into
 * the bitmap that init makes. release takes everything down again, so that a later init can build
 * it anew.
 */
#include "Vip.h"

#include "services/CreateFilters.h"
#include "services/Drawing.h"

namespace game {

namespace {

constexpr double overlap = 8; // of the digits, in pixels

}

void Vip::init()
{
    if (levelBitmap)
        return;
    const auto badge = BaseFun::GetObjByClassName("CDsp_Spr_Vip");
    add(badge);
    levelBitmap = make<Bitmap>();
    levelBitmap->x = badge->x + badge->width();
    add(levelBitmap);
    refresh(0);
}

void Vip::refresh(unsigned level, bool isActive)
{
    if (level != drawnLevel)
        drawLevel(level);
    filters.clear();
    if (!isActive)
        filters.push_back(CreateFilters::CreateColorMatrixFilter(0, -100, -65));
}

void Vip::drawLevel(unsigned level)
{
    const auto digitArt
        = [](char digit) { return BaseFun::GetObjByClassName(std::string("CDsp_Spr_Vip_Num_") + digit); };
    const auto cell = digitArt('0');
    const auto digits = std::to_string(level);
    levelBitmap->picture = make<Picture>(cell->width() * digits.size(), cell->height());
    // Each digit starts one cell less the overlap after the one before: with cells 30 wide, the
    // digits start at 0, 22 and 44.
    for (std::size_t place = 0; place < digits.size(); ++place)
        BaseFun::DrawToCanvas(levelBitmap->picture, digitArt(digits[place]), (cell->width() - overlap) * place);
    drawnLevel = level;
}

void Vip::release()
{
    removeAll();
    levelBitmap = nullptr;
    // If level 0 were still remembered here, the next init would skip the drawing and leave its
    // new bitmap blank.
    drawnLevel.reset();
    filters.clear();
}

}
