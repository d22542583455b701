/*
 * Times two parts of the chat: taking in new lines while the chat room is open, and filtering
 * forbidden words out of one line. The lines skip the server and go straight to `OnRecieve` as
 * events of the world channel.
 */
#include "PlayedGame.h"
#include "module/chatRoom/ui/ChatRoom.h"

#include <benchmark/benchmark.h>

namespace game {

namespace {

void hearChatLines(int count)
{
    const auto data
        = record({ { "uid", "1101" }, { "name", "北地枪王" }, { "msg", "三日之后，城下相见！/wx 不见不散" } });
    while (count-- > 0)
        ChatRoom::getInstance().OnRecieve(StreamEvent(StreamEvent::WORLDCHANNEL, 0, 0, 0, data));
}

/** Adds the given number of lines at once to a chat history that is full. */
void chatTakesLines(benchmark::State& state)
{
    PlayedGame game;
    game.entersAs();
    game.open(ModuleName::chatroom);
    // Fills the history before the timing starts.
    hearChatLines(100);
    for (auto _ : state)
        hearChatLines(static_cast<int>(state.range()));
}
BENCHMARK(chatTakesLines)->Arg(1)->Iterations(102)->Unit(benchmark::kMillisecond);
BENCHMARK(chatTakesLines)->Arg(1000)->Iterations(3)->Unit(benchmark::kMillisecond);

void chatFiltersALine(benchmark::State& state)
{
    std::string words, line;
    // Word n has n % 20 letters x in front. Word 20 has none, so it is exactly "词20", which the
    // line below contains eight times; the filter thus has real matches to handle.
    for (int word = 0; word < 5000; ++word)
        words += std::string(word % 20, 'x') + "词" + std::to_string(word) + "、";
    for (int word = 0; word < 8; ++word)
        line += "一句话里的词20";
    WordFilter filter;
    filter.SetFilterKeys(words);
    for (auto _ : state)
        benchmark::DoNotOptimize(filter.StringFilter(line));
}
BENCHMARK(chatFiltersALine)->Unit(benchmark::kMicrosecond);

}

}
