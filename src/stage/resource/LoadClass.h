#pragma once

#include "LoadEntry.h"

/**
 * Downloads the engine's files and decodes its pictures. Equal loads that run at the same time are merged. An address
 * without a host is a file in the game's folder.
 */
namespace game::LoadClass {

inline constexpr const char* LOAD_TYPE_URLLOADER = "Load_Type_UrlLoader"; // gives the bytes
inline constexpr const char* LOAD_TYPE_LOADER = "Load_Type_Loader"; // gives a Bitmap
inline constexpr const char* LOAD_TYPE_LOADER_LIMIT = "Load_Type_Loader_Limit"; // the same, but never cached
inline constexpr const char* LOAD_TYPE_LOADER_LOADBYTES = "Load_Type_Loader_loadBytes"; // a Bitmap from given bytes

// These build the entries for `LoadResourceList` and `LoadBatchList`.

LoadEntry createLoadUnit(
    const std::string& loadType, const Value& loadInfo, const std::string& resName = "", bool needBuff = false);
LoadEntry createUrlLoader(const std::string& url, const std::string& resName = "", bool needBuff = false);
LoadEntry createLoader(const std::string& url, const std::string& resName = "", bool needBuff = false);
LoadEntry createLoaderLimit(const std::string& url, const std::string& resName = "", bool needBuff = false);
LoadEntry createLoadBytes(const Ref<ByteArray>& bytes, const std::string& resName = "", bool needBuff = false);

// Single loads. Cached bytes are delivered within the call.

void LoadText(const std::string& url, const LoadHandlers& handlers);
void LoadLoaderRes(const std::string& url, const LoadHandlers& handlers);
void LoadLoaderLimitRes(const std::string& url, const LoadHandlers& handlers);
void LoadByteArray(const Ref<ByteArray>& bytes, const LoadHandlers& handlers);

/** Loads one entry at a time. `complete` receives the whole list, with `error` set in the entries that failed. */
void LoadResourceList(
    const LoadEntries& list, const Handler<LoadEntries&>& complete, const Handler<double>& progress = {});
/** Loads in batches of thirty. A batch starts when all loads of the previous one have ended. */
void LoadBatchList(
    const LoadEntries& list, const Handler<LoadEntries&>& complete, const Handler<double>& progress = {});

// The cache. Downloads are stored in the group LOAD_TYPE_URLLOADER, under the MD5 digest of their address.

void saveBuffer(const std::string& group, const std::string& key, const Value& value);
Value getBuffer(const std::string& group, const std::string& key);
void clearBuffer(const std::string& group, const std::string& url);
std::string MD5Encode(const std::string& text);

}
