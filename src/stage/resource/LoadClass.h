#pragma once

#include "LoadEntry.h"

/**
 * Downloads the engine's files and decodes its pictures. Equal loads that are on their way at the same time are one.
 * An address without a host is a file of the game.
 */
namespace game::LoadClass {

inline constexpr const char* LOAD_TYPE_URLLOADER = "Load_Type_UrlLoader"; // gives the bytes
inline constexpr const char* LOAD_TYPE_LOADER = "Load_Type_Loader"; // gives a Bitmap
inline constexpr const char* LOAD_TYPE_LOADER_LIMIT = "Load_Type_Loader_Limit"; // the same without the byte buffer
inline constexpr const char* LOAD_TYPE_LOADER_LOADBYTES = "Load_Type_Loader_loadBytes"; // a Bitmap from given bytes

// For lists.

LoadEntry createLoadUnit(
    const std::string& loadType, const Value& loadInfo, const std::string& resName = "", bool needBuff = false);
LoadEntry createUrlLoader(const std::string& url, const std::string& resName = "", bool needBuff = false);
LoadEntry createLoader(const std::string& url, const std::string& resName = "", bool needBuff = false);
LoadEntry createLoaderLimit(const std::string& url, const std::string& resName = "", bool needBuff = false);
LoadEntry createLoadBytes(const Ref<ByteArray>& bytes, const std::string& resName = "", bool needBuff = false);

// What the byte buffer holds comes within the call.

void LoadText(const std::string& url, const LoadHandlers& handlers);
void LoadLoaderRes(const std::string& url, const LoadHandlers& handlers);
void LoadLoaderLimitRes(const std::string& url, const LoadHandlers& handlers);
void LoadByteArray(const Ref<ByteArray>& bytes, const LoadHandlers& handlers);

/** One after another. The list comes back whole, with an error in each entry that has failed. */
void LoadResourceList(
    const LoadEntries& list, const Handler<LoadEntries&>& complete, const Handler<double>& progress = {});
/** Thirty at a time; the next thirty begin when all of them have ended. */
void LoadBatchList(
    const LoadEntries& list, const Handler<LoadEntries&>& complete, const Handler<double>& progress = {});

// The byte buffer. Downloads lie in the group of LOAD_TYPE_URLLOADER, each under the digest of its address.

void saveBuffer(const std::string& group, const std::string& key, const Value& value);
Value getBuffer(const std::string& group, const std::string& key);
void clearBuffer(const std::string& group, const std::string& url);
std::string MD5Encode(const std::string& text);

}
