/*
 * Helpers without a common state, save for two shared objects: the highlight filter and the
 * measuring field. The colour helpers edit an object's filter list, where the class of a filter
 * decides what is cleared. The data helpers store a value behind a mark byte, read it back only if
 * that mark is there, and rank records by one of their fields.
 */
#include "ObjectUtils.h"

#include "runtime/core/App.h"
#include "runtime/display/ColorMatrixFilter.h"
#include "runtime/display/Picture.h"

namespace game::ObjectUtils {

namespace {

constexpr int objectMark = 0x11; // before a serialised object

struct Measuring final : Object {
    const Ref<TextField> field = make<TextField>();
};

Ref<Filter> grayFilter()
{
    // The weights add up to 1, so white stays white and black stays black. The three colour rows
    // are the same, which makes every pixel gray, and the last row leaves alpha as it is.
    constexpr float red = 0.3086, green = 0.6094, blue = 0.082;
    return make<ColorMatrixFilter>(ColorMatrixFilter::Rows {
        red, green, blue, 0, 0, red, green, blue, 0, 0, red, green, blue, 0, 0, 0, 0, 0, 1, 0 });
}

/** Texts by their letters, all else as numbers. */
bool isLess(const Value& one, const Value& other)
{
    if (one.isText() && other.isText())
        return one.text() < other.text();
    // Comparisons with NaN are false, so a value that turns into it counts neither as less nor as
    // greater than another.
    constexpr double none = std::numeric_limits<double>::quiet_NaN();
    return one.toNumber(none) < other.toNumber(none);
}

}

const Ref<Filter>& btnMouseOverFilter()
{
    static const auto filter = CreateColorMatrixFilter(180, 20, 20, 20);
    return filter;
}

void addFilter(DisplayObject& object, const Ref<Filter>& filter) { object.filters.push_back(filter); }

void gray(DisplayObject& object, bool on)
{
    if (on)
        addFilter(object, grayFilter());
    else
        clearFilter<ColorMatrixFilter>(object);
}

void mouseFilter(DisplayObject& object, bool over)
{
    clearFilter<ColorMatrixFilter>(object);
    if (over)
        addFilter(object, btnMouseOverFilter());
}

Ref<Bitmap> createBitmap(int width, int height, std::uint32_t color, double alpha)
{
    // A single pixel is enough for a plain colour; the bitmap stretches it to the wanted size.
    const auto bitmap = make<Bitmap>(make<Picture>(1, 1, false, color));
    bitmap->setWidth(width);
    bitmap->setHeight(height);
    bitmap->alpha = alpha;
    return bitmap;
}

Ref<TextField> getTextField(const TextFormat& format, const std::string& text)
{
    // Each call overwrites the same field, so read its measures before asking for the next text.
    const auto& field = single<Measuring>().field;
    field->autoSize = TextField::AutoSize::left;
    field->format = format;
    field->setText(text);
    return field;
}

Value readAMF(const Ref<ByteArray>& bytes)
{
    if (!bytes || bytes->length() == 0 || bytes->readByte() != objectMark)
        return {};
    return bytes->readObject();
}

Ref<ByteArray> writeAMF(const Value& value)
{
    const auto bytes = make<ByteArray>();
    bytes->writeByte(objectMark);
    bytes->writeObject(value);
    return bytes;
}

Value sortByName(const Value& items, const std::string& field, bool descending, int count)
{
    const auto all = items.items();
    // A count of 0 or less means the whole list, and one beyond its end is cut to its size.
    const int places = count > 0 ? std::min(count, int(all.size())) : int(all.size());
    // Records may still carry the mark of an earlier sorting and would be passed over below, so it
    // is reset on all of them, even those that get no rank.
    for (const auto& item : all)
        item.set("isSort", false);
    const auto ranked = list();
    // Each round picks the best record not yet marked. The comparison is strict, so equal records
    // keep their order: with 5, 9, 9 descending, the first 9 gets rank 1, the second 9 rank 2 and
    // the 5 rank 3.
    for (int rank = 1; rank <= places; ++rank) {
        Value best;
        for (const auto& item : all) {
            const bool isBetter = descending ? isLess(best[field], item[field]) : isLess(item[field], best[field]);
            if (!item["isSort"] && (!best || isBetter))
                best = item;
        }
        best.set("isSort", true);
        best.set("rank", rank);
        ranked.push(best);
    }
    return ranked;
}

}
