#pragma once

#include "stage/resource/LoadEntry.h"

namespace game {

/**
 * Loads a battle's files and decodes its pictures with the render engine's loader and cache (LoadClass.h). Unlike the
 * engine's own loads, these are cancelled when the battle ends, and they do not time out once they have made progress.
 */
class MainLoadClass {
public:
    // Entries for the list loaders below.

    /** Loads a ByteArray. */
    static LoadEntry createUrlLoader(const std::string& url, const std::string& resName = "", bool needBuff = false);
    /** This and the next two load a Bitmap. */
    static LoadEntry createLoader(const std::string& url, const std::string& resName = "", bool needBuff = false);
    static LoadEntry createLoaderLimit(const std::string& url, const std::string& resName = "", bool needBuff = false);
    static LoadEntry createLoadBytes(
        const Ref<ByteArray>& bytes, const std::string& resName = "", bool needBuff = false);

    // For a cached file the handlers are called within the call.

    static void LoadText(const std::string& url, const LoadHandlers& handlers);
    static void LoadLoaderRes(const std::string& url, const LoadHandlers& handlers);
    static void LoadLoaderLimitRes(const std::string& url, const LoadHandlers& handlers);
    static void LoadByteArray(const Ref<ByteArray>& bytes, const LoadHandlers& handlers);

    /** Loads one file at a time. `complete` gets the whole list, with an error in each entry that failed. */
    static void LoadResourceList(
        LoadEntries entries, const Handler<LoadEntries&>& complete, const Handler<double>& progress = {});
    /** The same, thirty files at a time. */
    static void LoadBatchList(
        LoadEntries entries, const Handler<LoadEntries&>& complete, const Handler<double>& progress = {});

    /** Cancels all of the battle's loads without calling their handlers. The cache is kept. */
    static void Release();
};

}
