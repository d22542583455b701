#pragma once

#include "game.h"
#include "runtime/display/Picture.h"
#include "runtime/system/Window.h"

#include <deque>
#include <filesystem>
#include <future>
#include <set>

namespace game::tour {

/** Saves numbered pictures of a window of this size, and records which modules' screens they show. */
class Album {
public:
    Album(const std::filesystem::path& folder, int width, int height);

    void add(const std::string& name);
    /** Waits until every file is written. Returns the paths of those that failed. */
    std::vector<std::string> finish();

    int size() const { return count; }
    bool shows(const std::string& module) const { return modules.contains(module); }

private:
    /** A picture being saved by another thread, because saving takes longer than playing on to the next picture. */
    struct Job {
        std::string path;
        Ref<Picture> picture;
        std::future<bool> isWritten;
    };

    void finishOldest();

    const std::filesystem::path folder;
    const Ref<Window> window; // not the App's, which would draw every frame
    int count = 0;
    std::set<std::string> modules;
    std::deque<Job> jobs;
    std::vector<std::string> unwritten;
};

}
