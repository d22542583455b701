/*
 * Carries out file requests one by one on the caller's thread. Reading and writing both go through
 * queue, which makes an item and, unless a run is under way, works off the whole list before it
 * returns. The outcome reaches the caller through one of the two callbacks, and an unknown
 * directory counts as a failure there.
 */
#include "FileManager.h"

#include "runtime/core/Log.h"
#include "runtime/files/Files.h"

#include <filesystem>

namespace game {

namespace {

using Files::Folder;

std::optional<Folder> findFolder(const std::string& directory)
{
    static const std::map<std::string, Folder> folders {
        { FileItem::applicationStorageDirectory, Folder::storage },
        { FileItem::applicationDirectory, Folder::application },
        { FileItem::documentsDirectory, Folder::documents },
        { FileItem::desktopDirectory, Folder::desktop },
        { FileItem::userDirectory, Folder::user },
    };
    const auto folder = folders.find(directory);
    return folder != folders.end() ? std::optional(folder->second) : std::nullopt;
}

/** The content of the file that was read or written; null when that failed. */
Ref<ByteArray> carryOut(const FileItem& item)
{
    const auto folder = findFolder(item.directory);
    if (!folder)
        return {};
    if (item.type == FileItem::WRITE)
        return Files::write(*folder, item.path, item.data->bytes) ? item.data : nullptr;
    if (!Files::exists(*folder, item.path)) // not an error: many files are only created later
        return {};
    auto content = Files::read(*folder, item.path);
    return content ? make<ByteArray>(std::move(*content)) : nullptr;
}

}

bool FileManager::isSupported() const { return !Files::place(Folder::storage).empty(); }

bool FileManager::IsExists(const std::string& path, const std::string& directory) const
{
    if (!isSupported() || path.empty())
        return false;
    const auto folder = findFolder(directory);
    // A directory that is named but unknown ends here with false. Only an empty name lets the path
    // be taken as a whole address.
    if (folder || !directory.empty())
        return folder && Files::exists(*folder, path);
    std::error_code error;
    const auto whole = Files::resolveAddress(path);
    // With the error code, a path that can't be examined gives false instead of an exception.
    return whole && std::filesystem::exists(*whole, error);
}

std::string FileManager::GetFilePath(const std::string& directory) const
{
    const auto folder = findFolder(directory);
    return isSupported() && folder ? Files::place(*folder) : "";
}

bool FileManager::readFile(const std::string& path, const FileItem::Success& success, const FileItem::Failure& failure,
    const std::string& directory)
{
    return queue(FileItem::READ, path, success, failure, {}, directory);
}

bool FileManager::writeFile(const std::string& path, const FileItem::Success& success, const FileItem::Failure& failure,
    const Ref<ByteArray>& bytes, const std::string& directory)
{
    // Without bytes, the request is refused before it is queued, and no callback runs.
    return bytes && queue(FileItem::WRITE, path, success, failure, bytes, directory);
}

bool FileManager::queue(const std::string& type, const std::string& path, const FileItem::Success& success,
    const FileItem::Failure& failure, const Ref<ByteArray>& bytes, const std::string& directory)
{
    if (!isSupported() || path.empty())
        return false;
    const auto item = make<FileItem>();
    item->type = type;
    item->path = path;
    item->successFun = success;
    item->errorFun = failure;
    item->data = bytes;
    item->directory = directory;
    waiting.push_back(item);
    // A request from a callback only joins the list, and the loop that is already running gets to
    // it. If A's callback asks for C while B waits, the order is A, B, C.
    if (!isRunning)
        runAll();
    // True means that the request was accepted, not that it succeeded.
    return true;
}

void FileManager::runAll()
{
    isRunning = true;
    while (!waiting.empty()) {
        const auto item = waiting.front();
        // Taken off before the callback, which may add to the list; the reference held here keeps
        // the item alive.
        waiting.pop_front();
        if (const auto content = carryOut(*item))
            attempt([&] { item->successFun(item->path, content); });
        else
            attempt([&] { item->errorFun(item->path); });
        // The callbacks get the item's own path, so it may be cleared only after they have
        // returned.
        item->Release();
    }
    isRunning = false;
}

}
