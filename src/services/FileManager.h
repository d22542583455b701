#pragma once

#include "FileItem.h"
#include "runtime/core/App.h"

#include <deque>

namespace game {

/**
 * Reads and writes whole files, one after another. A request is answered before the call that makes it returns, unless
 * that call comes from the answer to another: then it waits until that answer has been heard.
 */
class FileManager final : public Object {
public:
    static FileManager& getInstance() { return single<FileManager>(); }

    /** False on a platform without files: there nothing exists, and nothing is read or written. */
    bool isSupported() const;
    /** Without a directory, the path is a whole one or a "file://" address. */
    bool IsExists(const std::string& path, const std::string& directory = "") const;
    /** Without a separator at its end; empty for what is no directory. */
    std::string GetFilePath(const std::string& directory) const;

    /** False, without any call, when there is nothing to do. */
    bool readFile(const std::string& path, const FileItem::Success& success = {}, const FileItem::Failure& failure = {},
        const std::string& directory = FileItem::applicationStorageDirectory);
    /** Writes all bytes, wherever their position is. The answer brings them back. */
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
