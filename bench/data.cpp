/*
 * Times the handling of game data: looking up keys, reading and writing JSON, copying, opening a
 * server reply, and merging updates into the player data. `playerData` makes the input for most of
 * them, and `nameOf` gives the scattered names by which generals are looked up or updated. The
 * input is mostly prepared before the timed loops. The merging benchmarks work on a `ProxyUser`,
 * which is registered before it takes data and removed at the end.
 */
#include "app/ConstInfo.h"
#include "module/shell/proxy/ProxyUser.h"
#include "runtime/data/ByteArray.h"
#include "runtime/data/Digest.h"
#include "runtime/data/Json.h"
#include "services/Envelope.h"
#include "services/Utilities.h"

#include <benchmark/benchmark.h>
#include <malloc.h>
#include <rapidjson/document.h>

using namespace game;

namespace {

constexpr int generals = 2000;

// Keeps freed memory in the process: returning it to the system and fetching it again would dominate the timings.
[[maybe_unused]] const bool keepsMemory
    = mallopt(M_TRIM_THRESHOLD, 1 << 30) && mallopt(M_MMAP_THRESHOLD, 1 << 30) && mallopt(M_TOP_PAD, 64 << 20);

// Visits the generals in a scattered order: 0, 1, 2 give g0, g1919, g1838. Since 7919 and 2000
// share no factor, 2000 consecutive numbers give 2000 different names. The product fits an `int`
// up to 271181.
std::string nameOf(int general) { return "g" + std::to_string(general * 7919 % generals); }

/** A player's data: records of 27 fields each. */
Value playerData(int count)
{
    // The fixed seed gives the same data in every run, which keeps timings comparable.
    Random random(7);
    const auto all = record();
    for (int i = 0; i < count; ++i) {
        const auto general = record({ { "gid", std::to_string(i) },
            { "note", "keeps the northern gate of the old town" }, { "skills", list({ 17, 231, 5 }) },
            { "work", record({ { "start", "2014-06-03 12:20:11" }, { "time", 900 } }) } });
        for (int field = 0; field < 23; ++field)
            general.set("field" + std::to_string(field), random.below(100000));
        all.set("g" + std::to_string(i), general);
    }
    return record({ { "2", record({ { "gens", all } }) } });
}

const std::string& json10MB()
{
    // Built at the first call and kept, so the benchmarks that use it all read the same text.
    static const auto text = writeJson(playerData(20000));
    return text;
}

void lookUpFourKeys(benchmark::State& state)
{
    const auto tree = playerData(generals);
    // The names are made beforehand, so that building strings doesn't count as part of the lookup.
    std::vector<std::string> names;
    for (int i = 0; i < generals; ++i)
        names.push_back(nameOf(i));
    std::size_t next = 0;
    for (auto _ : state)
        benchmark::DoNotOptimize(tree["2"]["gens"][names[next++ % generals]]["field20"].toNumber());
}
BENCHMARK(lookUpFourKeys);

void jsonToValue(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(readJson(json10MB()));
}
BENCHMARK(jsonToValue)->Unit(benchmark::kMillisecond);

void jsonToRapidJsonDocument(benchmark::State& state)
{
    for (auto _ : state) {
        rapidjson::Document document;
        benchmark::DoNotOptimize(document.Parse(json10MB().data(), json10MB().size()));
    }
}
BENCHMARK(jsonToRapidJsonDocument)->Unit(benchmark::kMillisecond);

void valueToSerialisedBytesAndBack(benchmark::State& state)
{
    const auto data = readJson(json10MB());
    for (auto _ : state)
        benchmark::DoNotOptimize(copy(data));
}
BENCHMARK(valueToSerialisedBytesAndBack)->Unit(benchmark::kMillisecond);

void valueToJsonAndBack(benchmark::State& state)
{
    const auto data = readJson(json10MB());
    for (auto _ : state)
        benchmark::DoNotOptimize(readJson(writeJson(data)));
}
BENCHMARK(valueToJsonAndBack)->Unit(benchmark::kMillisecond);

/** A reply of 10 MB, as the game server sends it. */
std::string reply10MB()
{
    const auto& settings = ConstInfo::getInstance();
    const auto envelope
        = BaseFun::InfoEncode(writeJson(playerData(15000)), settings.BASE64_CHARS_Decode, settings.MD5_CHARS_Decode);
    // Moves the first two characters to the end, as "abcdef" would become "cdefab".
    return envelope.substr(2) + envelope.substr(0, 2);
}

void openReply(benchmark::State& state)
{
    App app(1);
    const auto reply = reply10MB();
    for (auto _ : state)
        benchmark::DoNotOptimize(BaseFun::PhpInfoDecode(reply));
}
BENCHMARK(openReply)->Unit(benchmark::kMillisecond);

void digestOfReply(benchmark::State& state)
{
    App app(1);
    const auto reply = reply10MB();
    for (auto _ : state)
        benchmark::DoNotOptimize(md5(reply));
}
BENCHMARK(digestOfReply)->Unit(benchmark::kMillisecond);

/** As the server sends them, each time with other values. */
Value updates(int count, int round)
{
    const auto texts = list();
    // The field number rises after each 2000 updates, so no path occurs twice until 2000 * 23 =
    // 46000 updates. The value depends on the round: for i = 2001 in round 1 the text is
    // "2|gens.g1919.field1|102001".
    for (int i = 0; i < count; ++i)
        texts.push("2|gens." + nameOf(i) + ".field" + std::to_string(i / generals % 23) + '|'
            + std::to_string(round * 100000 + i));
    return texts;
}

void mergeUpdates(benchmark::State& state)
{
    App app(1);
    const auto players = make<ProxyUser>();
    players->onRegister();
    players->UpData("7", playerData(generals), "", false);
    const int count = static_cast<int>(state.range(0));
    // The loop alternates between two rounds with the same paths but different values. With a
    // single round, every merge after the first would bring only values that are already there.
    const Value rounds[] { updates(count, 0), updates(count, 1) };
    int round = 0;
    for (auto _ : state)
        players->UpDataArr(BaseFun::RemovedDuplicates(rounds[round++ % 2]), "7");
    players->onRemove();
}
BENCHMARK(mergeUpdates)->Arg(10000)->Arg(40000)->Unit(benchmark::kMillisecond);

/** The generals of all cities are counted anew. */
void oneGeneralGoesToWork(benchmark::State& state)
{
    App app(1);
    const auto players = make<ProxyUser>();
    players->onRegister();
    // Spreads 500 generals over 40 cities, 12 or 13 in each. General 4, whom the loop below
    // updates, is in city 4.
    for (int i = 0; i < 500; ++i) {
        const auto city = i % 40;
        players->UpData("7", record({ { "ctype", 0 } }), "1.citys.city" + std::to_string(city), false);
        players->UpData("7", record({ { "cityID", city }, { "gtype", 0 }, { "unem", i % 4 } }),
            "2.gens.g" + std::to_string(i), false);
    }
    int workType = 0;
    // Switches between 1 and 0, so that each update changes the value.
    for (auto _ : state)
        players->UpDataArr(list({ "2|gens.g4.workType|" + std::to_string(workType = 1 - workType) }), "7");
    players->onRemove();
}
BENCHMARK(oneGeneralGoesToWork)->Unit(benchmark::kMicrosecond);

}
