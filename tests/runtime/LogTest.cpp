/*
 * Checks which messages pass a logger's level, and that the copy equals what is written to stderr.
 */
#include "runtime/core/Log.h"

#include <gtest/gtest.h>

using namespace rt;

namespace {

TEST(Log, writesWhatItsLevelLetsThrough)
{
    Log::setFormat("%*\t%v");
    auto& log = Log::named("test");
    std::string copy;
    Log::copyTo([&](const std::string& line) { copy += line; });
    testing::internal::CaptureStderr();
    log.debug("nobody asked");
    log.info("took ", 3, " of ", 2.5);
    log.level = Log::Level::error;
    log.warn("too small");
    log.write(Log::Level::fatal, "{} stays as it is");
    Log::named("other").warn("by its own level");
    log.level = Log::Level::off;
    log.write(Log::Level::fatal, "silence");
    // Format, copier and level outlive the test, so they are set back; the copier also refers to
    // the local copy.
    Log::copyTo({});
    log.level = Log::Level::info;

    Log::setFormat("%v");

    const auto output = testing::internal::GetCapturedStderr();
    EXPECT_EQ(output, "info\ttook 3 of 2.5\nfatal\t{} stays as it is\nwarn\tby its own level\n");
    EXPECT_EQ(output, copy);
}

}
