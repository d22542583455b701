#pragma once

#include "services/CreateFilters.h"

/** Filters that recolour red art, above all the background of a `button`. */
namespace game::tint {

/** For yes, and for what is ready. */
inline Filters green() { return { CreateFilters::CreateColorMatrixFilter(100, 0, 40, 0) }; }
/** For no, and for plain orders. */
inline Filters blue() { return { CreateFilters::CreateColorMatrixFilter(-150, 0, 40, 12) }; }
/** A light grey, for a button that can't be used. */
inline Filters pale() { return { CreateFilters::CreateColorMatrixFilter(0, -100, 50, 0) }; }
/** Without colour, and as bright as before. */
inline Filters grey() { return { CreateFilters::CreateColorMatrixFilter(0, -100, 0, 0) }; }

}
