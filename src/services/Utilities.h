#pragma once

#include "game.h"
#include "runtime/data/ByteArray.h"
#include "runtime/display/Geometry.h"

#include <optional>

/** Small helpers for texts, dates, lists and points. */
namespace game::BaseFun {

/** Reads "2014-03-05 07:08:09" as a moment in UTC; the present moment for an empty text. */
Date CreateDate(std::string_view text, bool dateOnly = false);
/** Fills in year, month, day, hour, minute and second for the letters y, m, d, h, i and s. */
std::string GetDatebyFormat(double time, std::string_view pattern = "y-m-d h:i:s", bool isUtc = false);
/** With a 0 before a number below 10. */
std::string AddZeroStr(const Value& value);

/** Replaces each key by its value, one pair after the other, also in values that came in before. */
std::string ReplaceString(const std::vector<Value>& keys, const std::vector<Value>& values, std::string_view text);
/** A new list with each element once, in the order of first appearance. */
Value RemovedDuplicates(const Value& list);
bool holds(const Value& list, const Value& item);

/** Appended to an address, it makes it unique, so that no cache answers it. */
std::string randomKey();

/** Empty when the text is empty, or can't be written in that character set. */
Ref<ByteArray> ChangeStrToByteArray(std::string_view text, const std::string& characterSet = "utf-8");
/** Reads so many bytes from the array's position; no value when they are missing or not valid text. */
std::optional<std::string> ChangeByteArrayToStr(
    const Ref<ByteArray>& bytes, std::size_t length, const std::string& characterSet = "utf-8");

/** The other point when one is missing. */
std::optional<Point> GetMidPos(const std::optional<Point>& one, const std::optional<Point>& other);
double GetPosDistance(const std::optional<Point>& one, const std::optional<Point>& other);

/** Milliseconds since the last call, or since the start of the app. */
double CountTime(bool total = false);

}
