/*
 * Small helpers for dates, texts, lists, bytes and points. They take their input as arguments, and
 * where it is missing or unusable they mostly answer with an empty, null or zero result. Only
 * `CountTime` keeps something between calls: the time of its last call.
 */
#include "Utilities.h"

#include "TextPlaces.h"
#include "runtime/core/App.h"
#include "runtime/data/Unicode.h"
#include "runtime/data/ValueNumbering.h"

namespace game::BaseFun {

namespace {

// Starts at 0, so the first interval that `CountTime` returns equals the clock's full reading.
struct LastCount final : Object {
    double time = 0;
};

}

Date CreateDate(std::string_view text, bool dateOnly)
{
    if (text.empty())
        return app().clock.date();
    TextPlaces places { text };
    // Fields are read by fixed position and the separators aren't checked: in "2014-03-05" the
    // month starts at 5 and the day at 8.
    CalendarTime fields { places.read(0, 4), places.read(5, 2), places.read(8, 2) };
    if (!dateOnly) {
        fields.hour = places.read(11, 2);
        fields.minute = places.read(14, 2);
        fields.second = places.read(17, 2);
    }
    return places.areNumbers ? Date::fromUtc(fields) : Date();
}

std::string GetDatebyFormat(double time, std::string_view pattern, bool isUtc)
{
    const Date date { time };
    const auto fields = isUtc ? date.utc() : date.local();
    const std::pair<char, int> letters[] { { 'y', fields.year }, { 'm', fields.month }, { 'd', fields.day },
        { 'h', fields.hour }, { 'i', fields.minute }, { 's', fields.second } };
    std::string text;
    for (const char letter : pattern) {
        // Other characters are copied as they are. With "y-m-d", the fields 2014, 3 and 5 give
        // "2014-03-05".
        const auto* found = std::ranges::find(letters, letter, &std::pair<char, int>::first);
        text += found == std::end(letters) ? std::string(1, letter) : AddZeroStr(found->second);
    }
    return text;
}

std::string AddZeroStr(const Value& value) { return (value.toInt() < 10 ? "0" : "") + value.toText(); }

std::string ReplaceString(const std::vector<Value>& keys, const std::vector<Value>& values, std::string_view text)
{
    std::string filled(text);
    for (std::size_t i = 0; i < std::min(keys.size(), values.size()); ++i) {
        const auto key = keys[i].toText(), value = values[i].toText();
        // `find` matches an empty key at every position, so the loop below might never end.
        if (key.empty())
            continue;
        // Goes on behind the inserted value, so a value that contains its own key isn't replaced
        // again: "a" by "aa" ends after one step.
        for (auto place = filled.find(key); place != filled.npos; place = filled.find(key, place + value.size()))
            filled.replace(place, key.size(), value);
    }
    return filled;
}

std::string randomKey() { return "?k=" + Value(app().random.fraction()).toText(); }

bool holds(const Value& list, const Value& item)
{
    const auto items = list.itemsInPlace();
    return std::find(items.begin(), items.end(), item) != items.end();
}

Value RemovedDuplicates(const Value& list)
{
    if (!list.isList())
        return nullptr;
    ValueNumbering different;
    for (const auto& item : list.itemsInPlace())
        different.add(item);
    return rt::list(std::move(different.values));
}

Ref<ByteArray> ChangeStrToByteArray(std::string_view text, const std::string& characterSet)
{
    const auto bytes = converted(text, "utf-8", characterSet);
    return text.empty() || !bytes ? Ref<ByteArray>() : make<ByteArray>(*bytes);
}

std::optional<std::string> ChangeByteArrayToStr(
    const Ref<ByteArray>& bytes, std::size_t length, const std::string& characterSet)
{
    // Checked before reading, so a request that is too long reads nothing.
    if (!bytes || length > bytes->bytesAvailable())
        return {};
    return converted(bytes->readBytes(length), characterSet, "utf-8");
}

std::optional<Point> GetMidPos(const std::optional<Point>& one, const std::optional<Point>& other)
{
    // Without either point the result is empty too.
    if (!one || !other)
        return one ? one : other;
    return Point { (one->x + other->x) / 2, (one->y + other->y) / 2 };
}

double GetPosDistance(const std::optional<Point>& one, const std::optional<Point>& other)
{
    return one && other ? std::hypot(one->x - other->x, one->y - other->y) : 0;
}

double CountTime(bool total)
{
    const auto now = app().clock.now();
    // Also runs for a total, so that call starts a new interval as well. Calls at 100 and 250 make
    // the second return 150.
    const auto last = std::exchange(single<LastCount>().time, now);
    return total ? now : now - last;
}

}
