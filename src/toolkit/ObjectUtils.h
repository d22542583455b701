#pragma once

#include "game.h"
#include "runtime/data/ByteArray.h"
#include "runtime/display/Bitmap.h"
#include "runtime/text/TextField.h"
#include "services/CreateFilters.h"

namespace game::ObjectUtils {

// The filters of display objects.

using CreateFilters::CreateColorMatrixFilter;

/** The highlight of an object under the mouse. It is shared, so never change it. */
const Ref<Filter>& btnMouseOverFilter();

void addFilter(DisplayObject& object, const Ref<Filter>& filter);
/** Removes all filters of a class. */
template <class FilterClass> void clearFilter(DisplayObject& object)
{
    std::erase_if(object.filters, [](const auto& filter) { return dynamic_cast<FilterClass*>(filter.get()); });
}
/** Switching it off takes all other changes of colour away, too. */
void gray(DisplayObject& object, bool on = true);
/** Replaces all other changes of colour. */
void mouseFilter(DisplayObject& object, bool over);

/** A plain area. */
Ref<Bitmap> createBitmap(int width, int height, std::uint32_t color = 0, double alpha = 1);

/** A shared field for measuring texts. */
Ref<TextField> getTextField(const TextFormat& format, const std::string& text = "Test");

// Data.

inline Value clone(const Value& value) { return copy(value); }

/** Null unless the next bytes are what `writeAMF` writes. */
Value readAMF(const Ref<ByteArray>& bytes);
Ref<ByteArray> writeAMF(const Value& value);

/**
 * The records in the order of a field, or the first `count` of them. The given list stays as it is, but each record
 * that is among them gets its "rank", from 1, and "isSort" set.
 */
Value sortByName(const Value& items, const std::string& field, bool descending = true, int count = 0);

}
