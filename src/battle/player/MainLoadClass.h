#pragma once

#include "stage/resource/LoadEntry.h"

namespace game {

/**
 * Loads a battle's files and decodes its pictures, with the engine's loader and its buffer (LoadClass.h). Unlike the
 * engine's loads, these end with the battle, and one that has shown progress waits for the rest without a limit.
 */
class MainLoadClass {
public:
    // For lists.

    /** Gives a ByteArray. */
    static LoadEntry createUrlLoader(const std::string& url, const std::string& resName = "", bool needBuff = false);
    /** This and the next two give a Bitmap. */
    static LoadEntry createLoader(const std::string& url, const std::string& resName = "", bool needBuff = false);
    static LoadEntry createLoaderLimit(const std::string& url, const std::string& resName = "", bool needBuff = false);
    static LoadEntry createLoadBytes(
        const Ref<ByteArray>& bytes, const std::string& resName = "", bool needBuff = false);

    // Bytes that the buffer holds come within the call.

    static void LoadText(const std::string& url, const LoadHandlers& handlers);
    static void LoadLoaderRes(const std::string& url, const LoadHandlers& handlers);
    static void LoadLoaderLimitRes(const std::string& url, const LoadHandlers& handlers);
    static void LoadByteArray(const Ref<ByteArray>& bytes, const LoadHandlers& handlers);

    /** One after another. The list comes back whole, with an error in each entry that has failed. */
    static void LoadResourceList(
        LoadEntries entries, const Handler<LoadEntries&>& complete, const Handler<double>& progress = {});
    /** Thirty at a time. */
    static void LoadBatchList(
        LoadEntries entries, const Handler<LoadEntries&>& complete, const Handler<double>& progress = {});

    /** Stops all of these loads; nobody hears of them again. The buffer stays. */
    static void Release();
};

}
