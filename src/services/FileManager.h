#pragma once

#include "FileItem.h"
#include "runtime/core/App.h"

#include <deque>

namespace game {

/**
 * Reads and writes whole files, one after another. A request is answered before its call returns, unless it is made
 * from another request's callback: then it waits until that callback has returned.
 */
class FileManager final : public Object {
public:
    static FileManager& getInstance() { return single<FileManager>(); }

    /** False on a platform without files: there nothing exists, and nothing is read or written. */
    bool isSupported() const;
    /** Without a directory, the path is absolute or a "file://" address. */
    bool IsExists(const std::string& path, const std::string& directory = "") const;
    /** Without a trailing separator; empty for an unknown directory. */
    std::string GetFilePath(const std::string& directory) const;

    /** False, without a callback, when there is nothing to do. */
    bool readFile(const std::string& path, const FileItem::Success& success = {}, const FileItem::Failure& failure = {},
        const std::string& directory = FileItem::applicationStorageDirectory);
    /** Writes all bytes, regardless of their position. The success callback gets them back. */
    bool writeFile(const std::string& path, const FileItem::Success& success = {},
        const FileItem::Failure& failure = {}, const Ref<ByteArray>& bytes = {},
        const std::string& directory = FileItem::applicationStorageDirectory);

private:
    bool queue(const std::string& type, const std::string& path, const FileItem::Success& success,
        const FileItem::Failure& failure, const Ref<ByteArray>& bytes, const std::string& directory);
    void runAll();

    OnlyOne<FileManager> onlyOne { "FileManager is singleton!" };
    std::deque<Ref<FileItem>> waiting;
    bool isRunning = false;
};

}
