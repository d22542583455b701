/*
 * Builds load entries and starts loads through the shared loader, marking them as the battle's.
 * Single loads go to `LoadUnit` and lists to `LoadList`, and `Release` uses the mark to stop both
 * kinds.
 */
#include "MainLoadClass.h"

#include "stage/resource/LoadClass.h"
#include "stage/resource/LoadList.h"
#include "stage/resource/LoadUnit.h"

namespace game {

namespace {

// An entry that lacked this mark would not be among the loads that `Release` asks to stop.
LoadEntry ofBattle(LoadEntry entry)
{
    entry.client = LoadClient::battle;
    return entry;
}

void loadList(
    LoadEntries entries, std::size_t atOnce, const Handler<LoadEntries&>& complete, const Handler<double>& progress)
{
    // Marks the entries even if they were built elsewhere; for those from this class it changes
    // nothing. The list was passed by value, so a caller that keeps its own list does not see the
    // mark.
    std::ranges::transform(entries, entries.begin(), ofBattle);
    LoadList::loadList(entries, atOnce, complete, progress);
}

}

// This and the next three differ only in the `LoadClass` function that builds the entry; the mark
// is put on its result.
LoadEntry MainLoadClass::createUrlLoader(const std::string& url, const std::string& resName, bool needBuff)
{
    return ofBattle(LoadClass::createUrlLoader(url, resName, needBuff));
}

LoadEntry MainLoadClass::createLoader(const std::string& url, const std::string& resName, bool needBuff)
{
    return ofBattle(LoadClass::createLoader(url, resName, needBuff));
}

LoadEntry MainLoadClass::createLoaderLimit(const std::string& url, const std::string& resName, bool needBuff)
{
    return ofBattle(LoadClass::createLoaderLimit(url, resName, needBuff));
}

LoadEntry MainLoadClass::createLoadBytes(const Ref<ByteArray>& bytes, const std::string& resName, bool needBuff)
{
    return ofBattle(LoadClass::createLoadBytes(bytes, resName, needBuff));
}

void MainLoadClass::LoadText(const std::string& url, const LoadHandlers& handlers)
{
    // The default arguments apply here and in the three functions below: the resource name is
    // empty and `needBuff` is false.
    LoadUnit::createLoad(createUrlLoader(url), handlers);
}

void MainLoadClass::LoadLoaderRes(const std::string& url, const LoadHandlers& handlers)
{
    LoadUnit::createLoad(createLoader(url), handlers);
}

void MainLoadClass::LoadLoaderLimitRes(const std::string& url, const LoadHandlers& handlers)
{
    LoadUnit::createLoad(createLoaderLimit(url), handlers);
}

void MainLoadClass::LoadByteArray(const Ref<ByteArray>& bytes, const LoadHandlers& handlers)
{
    LoadUnit::createLoad(createLoadBytes(bytes), handlers);
}

void MainLoadClass::LoadResourceList(
    LoadEntries entries, const Handler<LoadEntries&>& complete, const Handler<double>& progress)
{
    loadList(std::move(entries), 1, complete, progress);
}

void MainLoadClass::LoadBatchList(
    LoadEntries entries, const Handler<LoadEntries&>& complete, const Handler<double>& progress)
{
    loadList(std::move(entries), LoadList::CONCURRENCY_NUM, complete, progress);
}

void MainLoadClass::Release()
{
    // Both calls are needed, because the single loads above are handed to `LoadUnit` directly and
    // are in no list.
    LoadList::stopAll(LoadClient::battle);
    LoadUnit::stopAll(LoadClient::battle);
}

}
