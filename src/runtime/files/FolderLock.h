#pragma once

#include "Files.h"

namespace rt {

/**
 * Keeps the other games on this device from changing the files of a folder, as long as it exists and its process runs.
 * There can be only one at a time in a process. It locks the folder itself, because that works in a folder that can't
 * be written to, too. A folder that can't be locked counts as locked.
 */
class FolderLock {
public:
    explicit FolderLock(Files::Folder folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;

    /** False when another game, perhaps a stopped one, has not given the folder free. */
    explicit operator bool() const { return isHeld; }

private:
    int place;
    bool isHeld;
};

}
