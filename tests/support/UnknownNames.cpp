/*
 * Turns each unknown name into a test failure, except for those that a living `ExpectUnknown`
 * lists.
 */
#include "UnknownNames.h"

#include "runtime/core/Unknown.h"

#include <gtest/gtest.h>

namespace game {

namespace {

const bool isWatched = (rt::watchUnknown([](const std::string& line) { ADD_FAILURE() << line; }), true);

}

ExpectUnknown::ExpectUnknown(const std::vector<std::string>& lines)
    : missing(lines)
{
    // The former watcher is kept, so unlisted lines still reach it and nested expectations work. A
    // listed line may occur repeatedly.
    before = rt::watchUnknown([this, lines](const std::string& line) {
        std::erase(missing, line);
        if (std::ranges::find(lines, line) == lines.end())
            before(line);
    });
}

ExpectUnknown::~ExpectUnknown()
{
    rt::watchUnknown(before);
    for (const auto& line : missing)
        ADD_FAILURE() << "expected in vain: " << line;
}

}
